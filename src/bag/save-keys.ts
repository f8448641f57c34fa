/** What the bag keeps in the save record. */
import { anyRecord, counts, number, oneOf, table, things } from "../save/kinds";
import type { SaveTable } from "../save/save-table";
import type { Item } from "./item-model";

export const saveKeys = {
  storage: things<Item>(),
  adorns: counts,
  keys: counts,
  hadOnce: table(table(number)),
  filter: anyRecord(),
  "settings.autoDis": anyRecord(),
  "player.preset": oneOf("default", "dungeon", "raids", "pvp"),
} satisfies Partial<SaveTable>;
