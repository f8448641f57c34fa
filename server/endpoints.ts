// Everything the server answers beside its pages: one module for each theme.
import * as accounts from "./accounts";
import * as allowances from "./allowances";
import * as characters from "./characters";
import * as eventLog from "./event-log";
import * as friends from "./friends";
import * as inbox from "./inbox";
import * as mapTiles from "./map-tiles";
import * as orderRankings from "./order-rankings";
import * as parties from "./parties";
import * as playerOrders from "./player-orders";
import * as players from "./players";
import * as raids from "./raids";
import * as rankings from "./rankings";
import type { Endpoints } from "./route";
import * as royalBounty from "./royal-bounty";
import * as socialState from "./social-state";
import * as strongholds from "./strongholds";
import * as version from "./version";

/**
 * Each entry is a whole module namespace, so what a module exports is what it contributes: friends
 * brings `routes` and `tables`, the event log only `routes`. The `Endpoints` type checks that
 * shape at compile time. A new module needs both its import and its entry, for the import alone
 * adds nothing here.
 */
export const endpoints: Endpoints[] = [
  accounts,
  allowances,
  characters,
  eventLog,
  friends,
  inbox,
  mapTiles,
  orderRankings,
  parties,
  playerOrders,
  players,
  raids,
  rankings,
  royalBounty,
  socialState,
  strongholds,
  version,
];
