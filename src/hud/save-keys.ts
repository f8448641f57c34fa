/** What the menus keep in the save record. */
import { text, things } from "../save/kinds";
import type { SaveTable } from "../save/save-table";
import type { InboxMessage } from "./inbox";

export const saveKeys = {
  inbox: things<InboxMessage>(
    ({ t, b }) => typeof t === "string" && typeof b === "string",
    ({ t, at }) => `${t} ${at}`,
  ),
  "settings._sTab": text,
} satisfies Partial<SaveTable>;
