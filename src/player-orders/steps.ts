/** The Orders that players found and join. */

import type { Steps } from "../registry";
import * as directory from "./directory";
import * as orderWindow from "./order-window";
import * as research from "./research";
import * as spoils from "./spoils";

/**
 * Gathers the install functions of the Orders' modules under named steps; they are handed over
 * here without being called.
 */
export const playerOrders: Steps = {
  orderResearch: research.install,
  orderDirectory: directory.install,
  orderWindow: orderWindow.install,
  orderSpoils: spoils.install,
};
