/** What playing together keeps in the save record. */
import { names, record, staysHere, text } from "../save/kinds";
import type { SaveTable } from "../save/save-table";
import type { LocalParty } from "./local-party";

export const saveKeys = {
  netId: staysHere(text),
  party: staysHere(record<LocalParty>({ id: text.or(""), leader: text.or(""), members: names.or([]) })),
} satisfies Partial<SaveTable>;
