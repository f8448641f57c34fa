/** What the Orders of players keep in the save record. */

import { list, staysHere } from "../save/kinds";
import type { SaveTable } from "../save/save-table";
import { type PlayerOrder, playerOrderKind } from "./record";

export const saveKeys = {
  kingdom: playerOrderKind,
  playerOrders: staysHere(list<PlayerOrder>()),
} satisfies Partial<SaveTable>;
