/** The Orders of the world. */

import type { Steps } from "../registry";
import * as battleCredit from "./battle-credit";
import * as halls from "./halls";
import * as exchange from "./horizon/exchange";
import * as explorationGroups from "./horizon/exploration-groups";
import * as horizonHall from "./horizon/hall";
import * as imprintPicker from "./horizon/imprint-picker";
import * as horizonPage from "./horizon/page";
import * as horizonStanding from "./horizon/standing";
import * as swornShades from "./horizon/sworn-shades";
import * as horizonWalking from "./horizon/walking";
import * as leaderboard from "./leaderboard";
import * as orderTable from "./order-table";
import * as overview from "./overview";
import * as rewards from "./rewards";
import * as standing from "./standing";
import * as tormentServices from "./torment-services";

/**
 * The values are the install functions themselves, not yet called. The one for rewards walks
 * G.guilds.GUILDS at once to enter the titles, so the table of Orders must be in place before it
 * runs, or Object.values throws. Those for standing and torment services add their functions to
 * G.guilds, which must exist by then. Calls such as G.guilds.ensure are looked up when used, so
 * they need no order among the modules that make them.
 */
export const orders: Steps = {
  orderTable: orderTable.install,
  orderStanding: standing.install,
  orderRewards: rewards.install,
  orderOverview: overview.install,
  tormentServices: tormentServices.install,
  orderLeaderboard: leaderboard.install,
  orderHalls: halls.install,
  battleCredit: battleCredit.install,
  horizonStanding: horizonStanding.install,
  swornShades: swornShades.install,
  horizonWalking: horizonWalking.install,
  explorationGroups: explorationGroups.install,
  horizonPage: horizonPage.install,
  imprintPicker: imprintPicker.install,
  horizonExchange: exchange.install,
  horizonHall: horizonHall.install,
};
