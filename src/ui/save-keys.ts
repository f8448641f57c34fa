/** What the windows keep in the save record. */

import type { InboxMessage } from "../hud/inbox";
import { flag, staysHere, table, text, things } from "../save/kinds";
import type { SaveTable } from "../save/save-table";

export const saveKeys = {
  seenHints: table(flag),
  inbox: things<InboxMessage>(
    ({ t, b }) => typeof t === "string" && typeof b === "string",
    ({ t, at }) => `${t} ${at}`,
  ),
  musicOff: staysHere(flag),
  "settings._sTab": text,
} satisfies Partial<SaveTable>;
