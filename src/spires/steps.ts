/** The spires: how their floors are made and painted, the climb, and what the hero raises and forges himself. */

import type { Steps } from "../registry";
import * as boons from "./boons";
import * as chests from "./chests";
import * as climbs from "./climbs";
import * as doors from "./doors";
import * as encounters from "./encounters";
import * as entrance from "./entrance";
import * as figures from "./figures";
import * as build from "./floor/build";
import * as floorMap from "./floor/floor-map";
import * as floorView from "./floor-view";
import * as loot from "./loot";
import * as minimap from "./minimap";
import * as ownSpires from "./own-spires";
import * as painter from "./painter/painter";
import * as sealedDoor from "./seals/door";
import * as shrines from "./shrines";
import * as walking from "./walking";
import * as waysOn from "./ways-on";
import * as workshop from "./workshop/workshop";

export const spires: Steps = {
  spireFloors: floorMap.install,
  spireGenerator: build.install,
  spirePainter: painter.install,
  climbs: climbs.install,
  spireEntrance: entrance.install,
  spireBoons: boons.install,
  spireView: floorView.install, // hears when a copy of the server has come into the record
  spireFigures: figures.install,
  spireMinimap: minimap.install,
  spireWalking: walking.install,
  spireDoors: doors.install,
  spireSeals: sealedDoor.install,
  spireEncounters: encounters.install,
  spireLoot: loot.install,
  spireChests: chests.install,
  spireShrines: shrines.install,
  spireWaysOn: waysOn.install,
  ownSpires: ownSpires.install,
  aeonWorkshop: workshop.install,
};
