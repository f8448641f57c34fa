/** What the account keeps in the save record. */

import { flag, list, staysHere, table, text } from "../save/kinds";
import type { SaveTable } from "../save/save-table";
import type { BattleLogEntry } from "./battle-log";

export const saveKeys = {
  battleLog: staysHere(list<BattleLogEntry>()),
  _isStandIn: staysHere(flag),
  _device: staysHere(text),
  _devices: table(text),
} satisfies Partial<SaveTable>;
