/** What the hero carries: the rules of things, then the windows in which they are seen. */

import type { Steps } from "../registry";
import * as autoHeal from "./auto-heal";
import * as consumableUse from "./consumable-use";
import * as gearRules from "./gear-rules";
import * as gems from "./gems";
import * as itemDescription from "./item-description";
import * as itemModel from "./item-model";
import * as itemPictures from "./item-pictures";
import * as materialDrops from "./materials-and-drops";
import * as namedGear from "./named-gear";
import * as namedGearStats from "./named-gear-stats";
import * as purse from "./purse";
import * as startingGear from "./starting-gear";
import * as supplies from "./supplies";
import * as suppliesInFights from "./supplies-in-fights";
import * as supplyUse from "./supply-use";
import * as autoDismantle from "./windows/auto-dismantle";
import * as equipment from "./windows/equipment";
import * as inventory from "./windows/inventory";
import * as itemLine from "./windows/item-line";
import * as itemPopup from "./windows/item-popup";
import * as itemsDrawer from "./windows/items-drawer";
import * as sockets from "./windows/sockets";

/**
 * The values are the functions themselves: nothing is installed by loading this list, only when a
 * step is called. `purse.install` gives `G.KEEPERS` a whole new object, so a keeper that was added
 * before it would be lost; it must stay ahead of any step that adds one.
 */
export const rules: Steps = {
  purse: purse.install,
  itemModel: itemModel.install,
  gearRules: gearRules.install,
  itemPictures: itemPictures.install,
  gems: gems.install,
  consumableUse: consumableUse.install,
  autoHeal: autoHeal.install,
  itemDescription: itemDescription.install,
};

/**
 * The names are unique only within one list. `gems` stands in `rules` and again in `catalogued`
 * with another function, so spreading the lists into one object would drop one of the two.
 */
export const windows: Steps = {
  inventory: inventory.install,
  itemPopup: itemPopup.install,
  equipment: equipment.install,
  itemsDrawer: itemsDrawer.install,
  itemLine: itemLine.install,
  sockets: sockets.install,
  autoDismantle: autoDismantle.install,
};

/**
 * Kept apart from `windows`, though both take from the same module: there `autoDismantle.install`
 * is the step, here it is `joinResult`. Whoever removes auto-dismantling has to take out both.
 */
export const results: Steps = {
  dismantledDrops: autoDismantle.joinResult,
};

/** The catalogue's things. */
export const catalogued: Steps = {
  namedGear: namedGear.install,
  namedGearStats: namedGearStats.install,
  startingGear: startingGear.install,
  materialDrops: materialDrops.install,
  supplies: supplies.install,
  supplyUse: supplyUse.install,
  suppliesInFights: suppliesInFights.install,
  gems: gems.joinCatalogue,
  gemsInGear: gems.addToGear,
};
