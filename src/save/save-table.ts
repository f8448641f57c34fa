/**
 * The table of the save record: one row for each key. A room that adds a key to the record gives it a row in its
 * own save-keys.ts; those of the nested records have a name in two parts, as "player.spec".
 */

import { saveKeys as arena } from "../arena/save-keys";
import { saveKeys as bag } from "../bag/save-keys";
import { own } from "../basics/own-rows";
import { saveKeys as battle } from "../battle/save-keys";
import { saveKeys as dungeons } from "../dungeons/save-keys";
import { saveKeys as figures } from "../figures/save-keys";
import { saveKeys as hero } from "../hero/save-keys";
import { saveKeys as hud } from "../hud/save-keys";
import { saveKeys as online } from "../online/save-keys";
import { saveKeys as orders } from "../orders/save-keys";
import { saveKeys as playerOrders } from "../player-orders/save-keys";
import { saveKeys as progress } from "../progress/save-keys";
import { saveKeys as spires } from "../spires/save-keys";
import { saveKeys as start } from "../start/save-keys";
import { saveKeys as together } from "../together/save-keys";
import { saveKeys as town } from "../town/save-keys";
import { saveKeys as ui } from "../ui/save-keys";
import { saveKeys as world } from "../world/save-keys";
import { type Kind, type Kinds, record, startsAlike, staysHere } from "./kinds";
import { saveKeys as save } from "./save-keys";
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

const rows: SaveTable = {
  ...save,
  ...arena,
  ...bag,
  ...battle,
  ...dungeons,
  ...figures,
  ...hero,
  ...hud,
  ...playerOrders,
  ...online,
  ...orders,
  ...progress,
  ...spires,
  ...start,
  ...together,
  ...town,
  ...ui,
  ...world,
};

/** The rows whose names begin so, by the rest of the name. */
function rowsOf<Name extends keyof Nested>(name: Name) {
  const nested = Object.entries(rows).filter(([key]) => key.startsWith(`${name}.`));
  return record(
    Object.fromEntries(nested.map(([key, kind]) => [key.slice(name.length + 1), kind])) as Kinds<
      Nested[Name]
    >,
  );
}

const ofRecord = Object.fromEntries(Object.entries(rows).filter(([key]) => !key.includes(".")));

const keys = {
  ...ofRecord,
  player: rowsOf("player") as Kind<Player>, // a record without a hero has none
  settings: startsAlike(rowsOf("settings").or({})),
  cosm: rowsOf("cosm").or({}),
  world: staysHere(rowsOf("world").or({})),
} as Kinds<SaveState>;

/** The whole record, as one kind. */
export const saveRecord = record(keys).or({});

/** Also a key that only a newer version of the game knows: the player's other devices may have it. */
export function travels(key: string) {
  return own(keys, key)?.travels !== "never";
}

/** What one device changes reaches the others. */
export function isShared(key: string) {
  return !own(keys, key)?.travels;
}
