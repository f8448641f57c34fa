/**
 * The table of the save record: one row for each key. A room that adds a key to the record gives it a row in its
 * own save-keys.ts; those of the nested records have a name in two parts, as "player.spec".
 */

import { own } from "../basics/own-rows";
import { type Kind, type Kinds, record, startsAlike, staysHere } from "./kinds";
import type { CosmeticsState, Player, SaveState, Settings, WorldMemory } from "./save-record";

/** The nested records to which rooms add keys. */
interface Nested {
  player: Player;
  settings: Settings;
  cosm: CosmeticsState;
  world: WorldMemory;
}

type Within<Name extends keyof Nested> = {
  [Key in keyof Nested[Name] as `${Name}.${Key & string}`]-?: Kind<Nested[Name][Key]>;
};

export type SaveTable = Kinds<Omit<SaveState, keyof Nested>> &
  Within<"player"> &
  Within<"settings"> &
  Within<"cosm"> &
  Within<"world">;

/** The whole record, as one kind. */
export let saveRecord: Kind<SaveState>;
let keys: Kinds<SaveState>;

/** Before anything reads a record: the rows of all rooms. */
export function describeRecord(rows: SaveTable) {
  const ofRecord = Object.fromEntries(Object.entries(rows).filter(([key]) => !key.includes(".")));
  keys = {
    ...ofRecord,
    player: rowsOf(rows, "player") as Kind<Player>, // a record without a hero has none
    settings: startsAlike(rowsOf(rows, "settings").or({})),
    cosm: rowsOf(rows, "cosm").or({}),
    world: staysHere(rowsOf(rows, "world").or({})),
  } as Kinds<SaveState>;
  saveRecord = record(keys).or({});
}

/** The rows whose names begin so, by the rest of the name. */
function rowsOf<Name extends keyof Nested>(rows: SaveTable, name: Name) {
  const nested = Object.entries(rows).filter(([key]) => key.startsWith(`${name}.`));
  return record(
    Object.fromEntries(nested.map(([key, kind]) => [key.slice(name.length + 1), kind])) as Kinds<
      Nested[Name]
    >,
  );
}

/** Also a key that only a newer version of the game knows: the player's other devices may have it. */
export function travels(key: string) {
  return own(keys, key)?.travels !== "never";
}

/** What one device changes reaches the others. */
export function isShared(key: string) {
  return !own(keys, key)?.travels;
}
