/** The Orders of the world. */

import type { Steps } from "../registry";
import * as orderTable from "./order-table";
import * as standing from "./standing";

export const orders: Steps = {
  orderTable: orderTable.install,
  orderStanding: standing.install,
};
