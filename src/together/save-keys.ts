/** What playing together keeps in the save record. */
import { highest, names, number, record, staysHere, table, text, things } from "../save/kinds";
import type { SaveTable } from "../save/save-table";
import type { ExpShare } from "./exp-shares";
import type { LocalParty } from "./local-party";

export const saveKeys = {
  netId: staysHere(text),
  party: staysHere(record<LocalParty>({ id: text.or(""), leader: text.or(""), members: names.or([]) })),
  raidMax: table(highest),
  expGiven: staysHere(things<ExpShare>(({ to }) => Array.isArray(to))),
  expPaid: staysHere(number),
} satisfies Partial<SaveTable>;
