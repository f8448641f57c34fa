/** What the bag keeps in the save record. */
import { anyRecord, counts, list, number, oneOf, table, things } from "../save/kinds";
import type { SaveTable } from "../save/save-table";
import type { Item } from "./item-model";

/** What every stat is measured by. */
const measures = { q: number.or(1), lvl: number.or(1), adorn: list<NonNullable<Item["adorn"]>[number]>() };

export const saveKeys = {
  inventory: things<Item>(({ type, tier }) => typeof type === "string" && tier > 0, undefined, measures).or(
    [],
  ),
  storage: things<Item>(undefined, undefined, measures),
  adorns: counts,
  keys: counts,
  hadOnce: table(table(number)),
  filter: anyRecord(),
  "settings.autoDis": anyRecord(),
  "player.preset": oneOf("default", "dungeon", "raids", "pvp"),
} satisfies Partial<SaveTable>;
