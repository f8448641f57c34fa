/** What playing together keeps in the save record. */

import { highest, list, names, number, record, staysHere, table, text, things } from "../save/kinds";
import type { SaveState } from "../save/save-record";
import type { SaveTable } from "../save/save-table";
import type { ChatMessage } from "./chat";
import type { ExpShare } from "./party/exp-shares";
import type { LocalParty } from "./party/local-party";

/**
 * One kind for all three channels of chatLog, with an empty list to fall back on.
 */
const lines = list<ChatMessage>().or([]);

/**
 * Of these keys, raidMax alone goes without staysHere. The satisfies clause checks them against
 * SaveTable and still keeps the exact type of each entry.
 */
export const saveKeys = {
  netId: staysHere(text),
  party: staysHere(record<LocalParty>({ id: text.or(""), leader: text.or(""), members: names.or([]) })),
  raidMax: table(highest),
  chatLog: staysHere(
    record<NonNullable<SaveState["chatLog"]>>({ local: lines, party: lines, kingdom: lines }),
  ),
  expGiven: staysHere(things<ExpShare>(({ to }) => Array.isArray(to))),
  expPaid: staysHere(number),
} satisfies Partial<SaveTable>;
