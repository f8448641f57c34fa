/** The rows of the save record, from all rooms; the compiler names a key that has none. */

import { saveKeys as arena } from "./arena/save-keys";
import { saveKeys as bag } from "./bag/save-keys";
import { saveKeys as battle } from "./battle/save-keys";
import { saveKeys as dungeons } from "./dungeons/save-keys";
import { saveKeys as figures } from "./figures/save-keys";
import { saveKeys as hero } from "./hero/save-keys";
import { saveKeys as hud } from "./hud/save-keys";
import { saveKeys as online } from "./online/save-keys";
import { saveKeys as orders } from "./orders/save-keys";
import { saveKeys as playerOrders } from "./player-orders/save-keys";
import { saveKeys as progress } from "./progress/save-keys";
import { saveKeys as save } from "./save/save-keys";
import { describeRecord, type SaveTable } from "./save/save-table";
import { saveKeys as spires } from "./spires/save-keys";
import { saveKeys as start } from "./start/save-keys";
import { saveKeys as together } from "./together/save-keys";
import { saveKeys as town } from "./town/save-keys";
import { saveKeys as ui } from "./ui/save-keys";
import { saveKeys as world } from "./world/save-keys";

/**
 * A key given by two rooms would compile, and the later spread would silently win; the test in
 * `rooms.test.ts` guards against that. While the keys stay distinct, the order of the spreads
 * decides no value.
 */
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

/**
 * Importing this module only builds the table. The save code learns of the rows when this runs, so
 * it has to come before anything that relies on the described record.
 */
export function install() {
  describeRecord(rows);
}
