/** The Orders of the world. */

import type { Steps } from "../registry";
import * as battleCredit from "./battle-credit";
import * as halls from "./halls";
import * as leaderboard from "./leaderboard";
import * as orderTable from "./order-table";
import * as overview from "./overview";
import * as rewards from "./rewards";
import * as standing from "./standing";
import * as tormentServices from "./torment-services";

export const orders: Steps = {
  orderTable: orderTable.install,
  orderStanding: standing.install,
  orderRewards: rewards.install,
  orderOverview: overview.install,
  tormentServices: tormentServices.install,
  orderLeaderboard: leaderboard.install,
  orderHalls: halls.install,
  battleCredit: battleCredit.install,
};
