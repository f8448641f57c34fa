// The materials that all places share: one town, one quarry, one kind of lamplight.
import { material } from "../engine/materials";
import * as patterns from "../engine/patterns";

/**
 * Builds one table of ready-made materials when the module loads, so that scenes which take the
 * same key get the same material object. The small helpers and the shared record above the table
 * hold what a family of surfaces has in common, such as pattern, relief or glow; the entries then
 * add mostly colours. Places read the table by key and hand the entries to the mesh as paint, and
 * the type at the end is taken from the table itself.
 */
const rocky = { pattern: patterns.rock, size: 0.9, relief: 0.4, shine: 0.06 };
/**
 * Takes one colour and no dark partner, since a lamp should not fade to a shaded tone. The
 * noShadow flag goes with every glowing entry; an entry made with plain material() would have to
 * set it by hand.
 */
const glowing = (light: string, glow = 1.5) => material({ light, glow, noShadow: true });
/**
 * Flags and garments differ in their two colours alone; weave, fold depth and thinness are set
 * here, so a change reaches all six cloths at once.
 */
const cloth = (light: string, dark: string) =>
  material({ light, dark, pattern: patterns.weave, size: 2, relief: 0.2, thin: 0.25 });
/**
 * Tiles carry no pattern. Their liveliness comes from varied at 0.6, well above the 0.3 to 0.4 of
 * the stones and timbers that set it.
 */
const tiled = (light: string, dark: string) => material({ light, dark, varied: 0.6, shine: 0.12, gloss: 14 });

/**
 * The order inside an entry matters: a later key wins over an earlier one. In paleStone the spread
 * of rocky brings relief 0.4 and the relief after it lowers that to 0.25; with the spread moved to
 * the end, 0.4 would come back.
 */
export const stuff = {
  stone: material({ light: "#b0a89c", dark: "#625c5a", ...rocky, varied: 0.4 }),
  paleStone: material({ light: "#e0d8c4", dark: "#9a9080", ...rocky, relief: 0.25, varied: 0.35 }),
  darkStone: material({ light: "#76707e", dark: "#35313c", ...rocky, varied: 0.4 }),
  mossy: material({ light: "#a8a294", dark: "#565450", ...rocky, top: "#6c8444", topFrom: 0.5 }),
  plaster: material({ light: "#d4c4a4", dark: "#9c8870", pattern: patterns.soil, size: 0.9, varied: 0.1 }),
  timber: material({
    light: "#7c5638",
    dark: "#3c2618",
    pattern: patterns.bark,
    size: 2,
    relief: 0.3,
    varied: 0.3,
  }),
  plank: material({
    light: "#a07a50",
    dark: "#5a3e26",
    pattern: patterns.plank,
    size: 4,
    relief: 0.25,
    varied: 0.3,
  }),
  redTile: tiled("#a84a38", "#561e1c"),
  blueTile: tiled("#4e6a98", "#222f50"),
  greenTile: tiled("#4c7a60", "#1e3c32"),
  violetTile: tiled("#6c4c90", "#2e2044"),
  bronzeTile: tiled("#b47c40", "#5c3418"),
  darkTile: tiled("#5c5666", "#28242e"),
  thatch: material({
    light: "#b0904e",
    dark: "#644824",
    pattern: patterns.bark,
    size: 2.4,
    relief: 0.4,
    varied: 0.4,
  }),
  gold: material({ light: "#ffd070", dark: "#a87028", metal: 1, shine: 0.7, gloss: 20 }),
  copper: material({ light: "#e08a5a", dark: "#7a3c24", metal: 0.9, shine: 0.6, gloss: 18 }),
  iron: material({ light: "#8a8894", dark: "#3c3a44", metal: 0.7, shine: 0.6, gloss: 22 }),
  /** Blades that are seen from afar. */
  steel: material({ light: "#dce4f0", dark: "#8e98ac", metal: 0.2, shine: 0.5, gloss: 20 }),
  bone: material({
    light: "#e8dec0",
    dark: "#a09070",
    pattern: patterns.rock,
    size: 1,
    relief: 0.2,
    shine: 0.12,
  }),
  grass: material({ light: "#5e7c44", dark: "#2c4630", pattern: patterns.soil, size: 1.2, relief: 0.3 }),
  /** Ground without a colour of its own, for the places that the game tints. */
  gravel: material({ light: "#7e7a76", dark: "#3c3a38", pattern: patterns.soil, size: 1.4, relief: 0.4 }),
  earth: material({ light: "#6e5c48", dark: "#382c24", pattern: patterns.soil, size: 1, relief: 0.4 }),
  sand: material({ light: "#cbb48a", dark: "#8c7450", pattern: patterns.soil, size: 1.6, relief: 0.3 }),
  ash: material({ light: "#6a5a58", dark: "#2c2226", pattern: patterns.rock, size: 0.8, relief: 0.5 }),
  leaf: material({ light: "#6c8e46", dark: "#20402c", thin: 0.3, varied: 0.8 }),
  bark: material({ light: "#8a6c50", dark: "#3e2c22", pattern: patterns.bark, size: 2, relief: 0.5 }),
  water: material({
    light: "#3a84a8",
    dark: "#123c60",
    pattern: patterns.soil,
    size: 1.4,
    relief: 0.25,
    shine: 1,
    gloss: 40,
  }),
  red: cloth("#c03a3a", "#701a24"),
  blue: cloth("#4068b4", "#1c2e64"),
  green: cloth("#4a8a5c", "#1c4430"),
  violet: cloth("#7c4ab0", "#381c5c"),
  cream: cloth("#f0e4c8", "#b8a480"),
  yellow: cloth("#e8b840", "#8a601c"),
  black: material({ light: "#0a080e", shine: 0 }),
  window: glowing("#ffb850", 1.5),
  ember: glowing("#ff7a2a", 1.5),
  cyan: glowing("#6ae0ff", 1.2),
  jade: glowing("#5affb0", 1.1),
  amethyst: glowing("#b070ff", 1.3),
  rose: glowing("#ff5a8a", 1.2),
  sun: glowing("#ffe9a0", 1.5),
};

/**
 * Follows the table by itself: a new key is part of the type at once, and a removed key turns up
 * as a type error wherever typed code still asks for it.
 */
export type Stuff = typeof stuff;
