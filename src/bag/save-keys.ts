/** What the bag keeps in the save record. */
import { anyRecord, counts, list, number, oneOf, sum, table, text, things } from "../save/kinds";
import type { SaveTable } from "../save/save-table";
import type { Item } from "./item-model";

/** The parts of gear that every stat and every picture is made of. */
const parts = {
  q: number.or(1),
  lvl: number.or(1),
  cid: text,
  adorn: list<NonNullable<Item["adorn"]>[number]>(),
};

export const saveKeys = {
  inventory: things<Item>(({ type, tier }) => typeof type === "string" && tier > 0, undefined, parts).or([]),
  storage: things<Item>(undefined, undefined, parts),
  adorns: counts,
  keys: counts,
  hadOnce: table(table(sum)),
  hadFor: table(table(sum)),
  filter: anyRecord(),
  "settings.autoDis": anyRecord(),
  "player.preset": oneOf("default", "dungeon", "raids", "pvp"),
} satisfies Partial<SaveTable>;
