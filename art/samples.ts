// What a recipe can name, to choose from: every kind of creature, every head, and all that may surround one.

import * as beaks from "./kit/beaks";
import * as belongings from "./kit/belongings";
import * as coiffures from "./kit/coiffures";
import * as crafts from "./kit/crafts";
import * as crowns from "./kit/crowns";
import * as faces from "./kit/faces";
import * as features from "./kit/features";
import * as finery from "./kit/finery";
import * as grounds from "./kit/grounds";
import * as guises from "./kit/guises";
import * as handles from "./kit/handles";
import * as hats from "./kit/hats";
import * as helmets from "./kit/helmets";
import * as helms from "./kit/helms";
import * as instruments from "./kit/instruments";
import * as jaws from "./kit/jaws";
import * as mishaps from "./kit/mishaps";
import * as muzzles from "./kit/muzzles";
import * as props from "./kit/props";
import * as scenery from "./kit/scenery";
import * as tools from "./kit/tools";
import * as trades from "./kit/trades";
import * as visages from "./kit/visages";
import * as wares from "./kit/wares";
import * as weapons from "./kit/weapons";
import * as weather from "./kit/weather";
import type { Picture } from "./picture";
import { KINDS } from "./recipes/kinds";
import { type Recipe, sculptures } from "./sculptures";

/** Where they are painted: they are no part of the game. */
export const SHOTS = "shots";

/**
 * The sheets of heads, hats and hands spread this figure first and then set their own keys, so the
 * later keys win. The spread is shallow: `look: {}` drops the fur skin altogether instead of
 * merging with it, and the sheet of heads, which sets no `look`, keeps the fur.
 */
const BUST = {
  builder: "upright",
  build: { is: "hero", head: 0.3 },
  look: { skin: "fur #b08a5a" },
  wear: ["jerkin"],
};

/** A picture for each name of a kit's module, unless it only helps others. */
function each(sheet: string, modules: object[], show: (name: string) => object) {
  // A module's keys are its runtime exports, since types leave none, so a constant exported from a
  // kit would get a picture too. A name found in two modules ends up as one entry, because
  // `Object.fromEntries` keeps one value a key.
  const names = modules.flatMap((module) => Object.keys(module)).filter((name) => !HELPERS.includes(name));
  // The cast is needed because `show` promises no more than an object. The compiler therefore
  // won't notice a misspelt key in the recipes that the sheets below put together.
  return sculptures(sheet, sheet, Object.fromEntries(names.map((name) => [name, show(name) as Recipe])));
}

/**
 * These names are skipped in whichever module they occur, so a real part called "shaft" would get
 * no picture. The list must be set before `samples` is built, as `each` reads it during that call
 * and a const can't be read before its line has run.
 */
const HELPERS = ["eyes", "shaft"];

/**
 * The list is built once, when the module loads, and follows the kits: a new export in a listed
 * module or a new key in KINDS appears here without an edit. A new module has to be added to one
 * of the arrays by hand.
 */
export const samples: Picture[] = [
  ...sculptures("kinds", "kinds", Object.fromEntries(Object.keys(KINDS).map((is) => [is, { is } as Recipe]))),
  ...each("heads", [muzzles, beaks, jaws, faces, visages], (name) => ({ ...BUST, head: [name] })),
  ...each("hats", [hats, finery, features, mishaps, coiffures, guises, helmets, helms, crowns], (name) => ({
    ...BUST,
    look: {},
    head: [["human", { hair: false }], name],
  })),
  ...each(
    "hands",
    [weapons, handles, wares, props, tools, trades, instruments, crafts, belongings],
    (name) => ({
      ...BUST,
      look: {},
      head: ["human"],
      near: name,
    }),
  ),
  ...each("things", [scenery], (name) => ({ builder: "group", things: [[name]] })),
  ...each("amid", [grounds, weather], (name) => ({ is: "hound", amid: [name] })),
];
