/** The town: its rules, then the windows of its buildings. */

import type { Steps } from "../registry";
import * as buildingLooks from "./building-looks";
import * as buildingRoutes from "./building-routes";
import * as buildingWindow from "./building-window";
import * as classAscension from "./class-ascension";
import * as companions from "./companions";
import * as crowning from "./crowning";
import * as forging from "./forging";
import * as groundPlan from "./ground-plan";
import * as herbDrops from "./herb-drops";
import * as news from "./news";
import * as placing from "./placing";
import * as privateDungeon from "./private-dungeon";
import * as smelting from "./smelting";
import * as socketedGear from "./socketed-gear";
import * as torment from "./torment";
import * as townRecord from "./town-record";
import * as treasury from "./treasury";
import * as upgrades from "./upgrades";
import * as visits from "./visits";
import * as alchemist from "./windows/alchemist";
import * as altarOfApotheosis from "./windows/altar-of-apotheosis";
import * as apothecary from "./windows/apothecary";
import * as astralBeacon from "./windows/astral-beacon";
import * as blacksmith from "./windows/blacksmith";
import * as borderBastion from "./windows/border-bastion";
import * as commissionHall from "./windows/commission-hall";
import * as demonforge from "./windows/demonforge";
import * as directory from "./windows/directory";
import * as dwellings from "./windows/dwellings";
import * as founding from "./windows/founding";
import * as grandAgora from "./windows/grand-agora";
import * as keep from "./windows/keep";
import * as lapidary from "./windows/lapidary";
import * as menagerie from "./windows/menagerie";
import * as oreCrucible from "./windows/ore-crucible";
import * as relicEvaluator from "./windows/relic-evaluator";
import * as sanctum from "./windows/sanctum";
import * as smithBench from "./windows/smith-bench";
import * as townHall from "./windows/town-hall";
import * as upgradeQuestion from "./windows/upgrade-question";
import * as votiveShop from "./windows/votive-shop";
import * as wharf from "./windows/wharf";

/**
 * Maps each step's name to the `install` of its module; the functions are only referred to here,
 * so nothing is installed by loading the table. The order of the entries matters where steps build
 * on each other. `torment` wraps `monsterStats`, `makeItem`, `itemStats` and `boostRewards` by
 * `layer`, which hands it the function as it stood until then. A step that wraps one of these
 * later would lie outside Torment, and its own changes would no longer be raised by it. A new step
 * for gear or monsters therefore belongs above that entry, while a window that only reads them can
 * come after.
 */
export const town: Steps = {
  townRecord: townRecord.install,
  buildingLooks: buildingLooks.install,
  upgrades: upgrades.install,
  buildingRoutes: buildingRoutes.install,
  buildingWindow: buildingWindow.install,
  groundPlan: groundPlan.install,
  placing: placing.install,
  companions: companions.install,
  treasury: treasury.install,
  forging: forging.install,
  smelting: smelting.install,
  crowning: crowning.install,
  privateDungeon: privateDungeon.install,
  classAscension: classAscension.install,
  torment: torment.install, // outermost around gear and monsters
  herbDrops: herbDrops.install,
  socketedGear: socketedGear.install,
  visits: visits.install,
  founding: founding.install,
  directory: directory.install,
  townHall: townHall.install,
  keep: keep.install,
  dwellings: dwellings.install,
  alchemist: alchemist.install,
  blacksmith: blacksmith.install,
  smithBench: smithBench.install,
  upgradeQuestion: upgradeQuestion.install,
  menagerie: menagerie.install,
  apothecary: apothecary.install,
  wharf: wharf.install,
  borderBastion: borderBastion.install,
  astralBeacon: astralBeacon.install,
  commissionHall: commissionHall.install,
  demonforge: demonforge.install,
  altarOfApotheosis: altarOfApotheosis.install,
  votiveShop: votiveShop.install,
  grandAgora: grandAgora.install,
  oreCrucible: oreCrucible.install,
  lapidary: lapidary.install,
  relicEvaluator: relicEvaluator.install,
  sanctum: sanctum.install,
  news: news.install,
};
