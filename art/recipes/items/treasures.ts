// Materials, runes, gems and the five celestial arms; and the small signs of the Aeon.

import type { Paint } from "../../sculptor/materials";
import type { Recipes } from "../../sculptures";
import {
  aslant,
  BLACK_STEEL,
  BLUE_STEEL,
  COPPER,
  DRAGON_BONE,
  RED_STEEL,
  SILVER,
  upright,
  WHITE_GOLD,
} from "./metals";

// biome-ignore format: the edge of a blade reads best in one line
const celestials: Recipes = {
  cel_greatsword: aslant(["blade", { length: 1.15, edge: [[0, 0.1], [0.1, 0.2], [0.18, 0.13], [0.7, 0.16], [0.8, 0.21], [1, 0]], core: "steel #3a4a9a", coreWide: 0.46, runes: 4, guard: "wings", span: 0.4, grip: 0.32, pommel: "gem" }], { blade: WHITE_GOLD, wing: "gold", glow: "#3ad8ff", leather: "leather #3a4a9a" }),
  cel_staff: aslant(["rod", { head: "wings", size: 1.25, low: 0.85, shaft: "twisted" }], { shaft: WHITE_GOLD, wing: "gold", glow: "#3ad8ff" }),
  cel_scythe: aslant(["reaper", { hook: "scythe", low: -0.66, high: 0.34, ridge: "gold", wings: true }], { blade: WHITE_GOLD, glow: "#3ad8ff", shaft: "steel #3a4a9a", leather: "leather #3a4a9a" }),
  cel_bow: aslant(["bow", { limb: "double", thick: 0.06, back: "feathers", gem: true, arrow: "gem #3ad8ff" }], { shaft: WHITE_GOLD, wing: "gold", glow: "#3ad8ff", leather: "leather #3a4a9a", accent: "#3ad8ff" }),
  cel_aegis: upright(["buckler", { form: "star", emblem: "sun", field: "steel #3a4a9a" }], { shield: WHITE_GOLD, trim: "gold", glow: "#3ad8ff" }),
};

/**
 * Built once and then placed in two tables, as `mat_wood` in `treasures` and as `wood` in `aeon`.
 * Both keys point to the same object, so an edit here shows in both places, and code that changed
 * the recipe through one key would change it for the other. No paints are passed, which leaves
 * `look` undefined and the colours to the builder. It must stand above both tables, because they
 * read it while the module loads.
 */
const WOOD = upright(["treasure", { kind: "logs" }]);
/**
 * Shared in the same way by `mat_stone` and `aeon.stone`. The name stands for a whole recipe, with
 * builder and shape, and not for a paint: the runes further down get their stone from strings such
 * as "stone #5a4a4a", so changing this constant leaves them as they are. To make the two keys look
 * different, give one its own `upright` call instead of altering this object.
 */
const STONE = upright(["treasure", { kind: "blocks" }]);
/**
 * The one recipe of the three shared ones that brings a paint of its own. Only `trim` is named,
 * which is allowed because `upright` takes a partial look; the other paints of the pelt stay with
 * the builder. The colour is written here once for both `mat_hide` and `aeon.hide`. It has no tie
 * to the "hide" paint that `mat_wing` uses for its skin, so the two can be changed separately.
 */
const HIDE = upright(["treasure", { kind: "pelt" }], { trim: "leather #7a4a34" });

/**
 * Keeps the shape of all the metal bars in one place, so that entries differ only in paint.
 * `bars("gold")` gives builder "item", thing "spoil" with kind "bars", and a look whose one key is
 * `metal: "gold"`. The argument may be a string, a shared constant such as COPPER, or an object
 * written on the spot, as platinum has. Each call makes a new recipe, but a constant passed in is
 * still the shared object, so altering BLUE_STEEL in the metals would change the mythril bars
 * along with the blue swords. It must be defined before `spoils`, which calls it while loading.
 */
const bars = (metal: Paint) => upright(["spoil", { kind: "bars" }], { metal });

/** What monsters leave behind. */
const spoils: Recipes = {
  mat_wing: upright(["spoil", { kind: "wing" }], { skin: "hide #5a4058", glow: "#c05a78" }),
  mat_thread: upright(["spoil", { kind: "thread" }], { cloth: "cloth #e8e0ec" }),
  mat_bone: upright(["spoil", { kind: "bones" }]),
  mat_nail: upright(["spoil", { kind: "nails" }], { metal: "steel #b8c4d8" }),
  mat_horn: upright(["spoil", { kind: "horn" }], { horn: "horn #6a4a38" }),
  mat_claw: upright(["spoil", { kind: "claws" }]),
  mat_scale: upright(["spoil", { kind: "scales" }], { glow: "#c8502e" }),
  mat_shell: upright(["spoil", { kind: "shell" }], { glow: "#3a5ab0" }),
  mat_dust: upright(["spoil", { kind: "dust" }], { glow: "#ffe08a", accent: "#a8a0b0" }),
  mat_soul: upright(["spoil", { kind: "soul" }], { glow: "#4ae0c0", accent: "#ffffff", metal: "iron" }),
  mat_vial: upright(["spoil", { kind: "vial" }], { glow: "#c01c34" }),
  mat_core: upright(["spoil", { kind: "core" }], { glow: "#ff8a2a" }),
  mat_light: upright(["spoil", { kind: "star" }], { glow: "#fff0b0" }),
  mat_herb: upright(["spoil", { kind: "herbs" }], {
    glow: "#5aa83a",
    accent: "#8ac04a",
    cloth: "cloth #c8503a",
  }),
  mat_root: upright(["simple", { kind: "root" }], { glow: "#6a9a4a", accent: "#b8a89a" }),
  mat_sun: upright(["simple", { kind: "sun" }], { glow: "#e8a02a", accent: "#ffd84a" }),
  mat_bells: upright(["simple", { kind: "bells" }], { glow: "#6a9a7a", accent: "#dfe8ff" }),
  mat_thorn: upright(["simple", { kind: "thorn" }], { glow: "#4a6a4a", accent: "#7a2ac0" }),
  mat_phial: upright(["flask", { form: "empty" }], { trim: "bronze" }),
  mat_amber: upright(["jewel", { cut: "pear" }], { glow: "#f08a1a" }),
  mat_drops: upright(["spoil", { kind: "drops" }], { metal: SILVER }),
  mat_bars_iron: bars("iron #7a8498"),
  mat_bars_copper: bars(COPPER),
  mat_bars_silver: bars(SILVER),
  mat_bars_gold: bars("gold"),
  mat_bars_platinum: bars({ is: "steel", colour: "#f4e8cc", dark: "#7a6a5a" }),
  mat_bars_mythril: bars(BLUE_STEEL),
  mat_bars_blood: bars(RED_STEEL),
  mat_bars_star: bars(BLACK_STEEL),
};

/**
 * Gathers the smaller tables and its own entries into one flat object. Spreads and entries are
 * applied from top to bottom, and a later key replaces an earlier one of the same name: a
 * `mat_wood` added to `spoils` would win over the one above it. The prefixes `cel_`, `mat_`,
 * `rune_` and `adorn_` keep the groups apart, so give new keys the right one. A paint's key says
 * which part it covers, not what it is made of: every rune has a stone paint under `metal`. The
 * `aeon` signs are not merged in; they form a table of their own, with names that have no prefix.
 */
export const treasures: Recipes = {
  ...celestials,

  mat_ore_iron: upright(["ore", { vein: "steel #a8b8d0", rock: "stone #7a5a4e" }], { glow: "#d8ecff" }),
  mat_crystal_blue: upright("crystals", { glow: "#3a9aff" }),
  mat_crystal_purple: upright(
    [
      "crystals",
      {
        grown: [
          [-0.08, 0.86, 0.22, 0.16],
          [0.16, 0.94, -0.2, 0.15],
          [-0.34, 0.44, 0.7, 0.1],
          [0.38, 0.5, -0.7, 0.11],
        ],
      },
    ],
    { glow: "#a83af0" },
  ),
  mat_wood: WOOD,
  mat_stone: STONE,
  mat_hide: HIDE,
  ...spoils,

  rune_ash: upright(["rune", { slab: "flame", sign: "ash" }], { metal: "stone #5a4a4a", glow: "#ff7a2a" }),
  rune_tide: upright(["rune", { slab: "pebble", sign: "tide" }], { metal: "stone #4a6a8a", glow: "#3ad0ff" }),
  rune_storm: upright(["rune", { slab: "broken", sign: "storm" }], {
    metal: "stone #54507a",
    glow: "#ffe04a",
  }),
  rune_grave: upright(["rune", { slab: "tomb", sign: "grave" }], { metal: "stone #5a6a54", glow: "#9aff5a" }),
  rune_void: upright(["rune", { slab: "triangle", sign: "void" }], {
    metal: "stone #3a2c54",
    glow: "#c04aff",
  }),
  rune_light: upright(["rune", { slab: "star", sign: "light" }], { metal: "stone #d8ccb0", glow: "#ffb82a" }),
  rune_blood: upright(["rune", { slab: "drop", sign: "blood" }], { metal: "stone #6a2a34", glow: "#ff3a4a" }),

  adorn_ruby: upright("jewel", { glow: "#e01c3a" }),
  adorn_sapphire: upright(["jewel", { cut: "pear" }], { glow: "#1c6af0", trim: SILVER }),
  adorn_emerald: upright(["jewel", { cut: "step" }], { glow: "#12b05a" }),
  adorn_creation: upright(["jewel", { cut: "kite", rays: true }], { glow: "#bfe8ff", trim: SILVER }),
  adorn_eye_saturn: upright(["orbEye", { ring: true }], { glow: "#e0a04a", accent: "#f8e0a0", trim: "gold" }),
  adorn_eye_beast: upright("orbEye", { glow: "#ffb01a", accent: "#7a3a5a" }),
  adorn_pinion_ash: aslant(["plumage", { embers: true }], { glow: "#6a6470", trim: "bone" }),
  adorn_feather_blue: aslant("plumage", { glow: "#2a7ae0", trim: "bone" }),
  adorn_heart_ocean: upright("treasure", { glow: "#1a7ad0", trim: SILVER }),
  adorn_contraption: upright(["treasure", { kind: "engine" }], { glow: "#3ae0ff" }),
  adorn_arms_themis: upright(["treasure", { kind: "scales" }], { glow: "#4ad07a" }),
  adorn_scarab: upright(["treasure", { kind: "scarab" }], { glow: "#1a9ab0" }),
  adorn_astrolabe: upright(["treasure", { kind: "astrolabe" }], { metal: "steel #3c5a9a", glow: "#ffe06a" }),
};

/** A material looks the same wherever it is shown. */
export const aeon: Recipes = {
  wood: WOOD,
  stone: STONE,
  hide: HIDE,
  feather: aslant(["plumage", { thread: true }], { glow: "#f0e6d4", trim: "gold" }),
  tome: upright(["tome", { cover: "moon", clasps: 2, ribbon: "#c02634" }], {
    cloth: "leather #5a3a8a",
    trim: "gold",
    glow: "#ffe06a",
  }),
  shard: upright(["treasure", { kind: "splinter" }], { glow: "#e04ad0" }),
  seed: upright(["treasure", { kind: "seed" }], { glow: "#7a7aff" }),
  luck: upright(["treasure", { kind: "clover" }], { glow: "#3ab04a", metal: DRAGON_BONE }),

  chest: upright(["treasure", { kind: "cache" }], { glow: "#3ad8ff" }),
  gnosis: upright(["treasure", { kind: "gnosis" }], { glow: "#a05aff" }),
  gold: upright("coins", { metal: "gold" }),
  hourglass: upright(["focus", { kind: "hourglass" }], { trim: "gold", glow: "#ffb02a" }),
  key: aslant("bigKey", { metal: "gold", trim: "steel #6a5a9a", glow: "#a05aff" }),
  relic: upright(["treasure", { kind: "grail" }], { glow: "#ffb8f0", accent: "#d04ac0" }),
  portal: upright(["treasure", { kind: "portal" }], { glow: "#7a4af0" }),
  flame: upright(["treasure", { kind: "blaze" }], { glow: "#ffd03a" }),
};
