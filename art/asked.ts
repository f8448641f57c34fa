/** Asks a whole game for every picture that it can show. The game must stand: all its tables are read. */
import { readdirSync, readFileSync } from "node:fs";
import { ADORN_WORDS, CONSUMABLE_WORDS, MATERIAL_WORDS, RUNE_WORDS } from "../src/bag/item-pictures";
import type { CodexItemDef } from "../src/bag/named-gear";
import { G } from "../src/registry";
import { STAGES } from "../src/town/building-looks";
import { ASSETS } from "./picture";

/** Names that the code puts together, and that stand in no table. */
const COMPOSED = [
  "aeon/hide.png",
  "heroes/cleric.png",
  "tower/brazier_left_anim.webp",
  "tower/brazier_right_anim.webp",
  ...["door_puzzle", "torch", "trap"].map((name) => `tower/props/${name}.png`),
];

/** Their files below the assets. */
export function askedPictures() {
  return new Set([...ofTables(), ...ofGear(), ...ofWords(), ...ofSources(), ...COMPOSED]);
}

const rows = <Row>(table: Record<string, Row>) => Object.values(table);
const below = (path: string) => path.replace(/^assets\//, "");

function ofTables() {
  const worn = [...rows(G.CLASSES), ...rows(G.SPECS), ...rows(G.COSMETICS.outfit)];
  const looks = worn.map(({ sprite }) => `heroes/${sprite}`);
  const names = [
    ...looks.flatMap((look) => [look, `${look}_side`]),
    ...rows(G.MONSTERS).map(({ sprite }) => (sprite.includes("/") ? sprite : `monsters/${sprite}`)),
    ...[...rows(G.FOLLOWERS), ...rows(G.SUMMONS)].map(({ sprite }) => sprite),
    ...Object.keys(G.FLAP).map((name) => `monsters/${name}_f2`),
    ...rows(G.SPRITE_RIGS).flatMap(({ body, staff, hand }) =>
      [body, staff, hand].map((name) => `monsters/${name}`),
    ),
    ...Object.keys(G.HELL_CHASMS).map((mid) => `places/chasm_${mid}`),
    ...[...rows(G.BUILDINGS), ...rows(G.FACILITIES), ...rows(STAGES)].map(({ sprite }) => `places/${sprite}`),
    ...rows(G.TOWERS).flatMap(({ key }) => ["floor", "wall"].map((side) => `tower/themes/${key}_${side}`)),
    ...G.TOWER_PROP_SPRITES.map((name) => `tower/props/${name}`),
    ...Object.keys(G.SPELL_ICON_COLORS).map((kind) => `icons/spells/${kind}`),
    ...[G.ITEM_TYPES, G.CONSUMABLES, G.MATS].flatMap((table) =>
      rows<{ icon?: string }>(table).flatMap(({ icon }) => (icon ? `items/${icon}` : [])),
    ),
  ];
  return [
    ...names.map((name) => `${name}.png`),
    ...Object.keys(G.battleBg.THEMES).map((theme) => `battle/${theme}.jpg`),
    ...G.LANGS.map(([, , flag]) => `flags/${flag}.svg`),
  ];
}

/** One name for each rule of the resolver. */
const GEAR_NAMES =
  `plain glaive claymore katana rapier sabre sickle whip scythe ankh tentacle claws katar daggers
  kris crossbow flail hammer lyre wand quiver mirror bone tome sigil crown robe vest`.split(/\s+/);
const CELESTIALS = ["Colossus", "Reaping", "Hierophant", "Starlight Recurve", "Aegis Bastion"];

function ofGear() {
  G.itemDef = (item) => item as CodexItemDef; // as if the catalogue had them all
  const files = CELESTIALS.map((name) => G.itemIconSrc({ name }));
  for (const type of Object.keys(G.ITEM_TYPES)) {
    for (const name of GEAR_NAMES) {
      for (const el of ["", "fire", "water", "lightning", "holy", "dark"]) {
        for (let tier = 1; tier <= G.MAX_TIER; tier++) {
          for (let uid = 0; uid < 3; uid++) {
            files.push(G.itemIconSrc({ type, name, el, tier, uid: `${name}${tier}${uid}` }));
          }
        }
      }
    }
  }
  return files.map(below);
}

/** What is not gear goes by words of its id, also in rows that join later. */
function ofWords() {
  const pictures: [Record<string, unknown>, [string, unknown][], (id: string) => string][] = [
    [G.CONSUMABLES, CONSUMABLE_WORDS, G.consumableIconSrc],
    [G.MATS, MATERIAL_WORDS, G.matIconSrc],
    [G.RUNES, RUNE_WORDS, G.runeIconSrc],
    [{ eye_saturn: {} }, ADORN_WORDS, G.adornIconSrc],
  ];
  return pictures.flatMap(([table, words, pictureOf]) =>
    [...Object.keys(table), ...words.flatMap(([some]) => some.split(" "))].map((id) => below(pictureOf(id))),
  );
}

/** Paths that stand as they are in code, styles and pages; a bare name means a PNG. */
function ofSources() {
  const files = readdirSync("src", { recursive: true }).map((file) => `src/${file}`);
  const sources = [...files, ...readdirSync(".")].filter((file) => /(?<!\.test)\.(ts|css|html)$/.test(file));
  const folders = readdirSync(ASSETS).join("|");
  const path = new RegExp(`["'\`(](?:/?assets/)?((?:${folders})/[\\w/]*\\w)(\\.\\w+)?["'\`)]`, "g");
  return sources.flatMap((source) =>
    [...readFileSync(source, "utf8").matchAll(path)].map(([, name, ending = ".png"]) => name + ending),
  );
}
