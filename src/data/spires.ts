/**
 * The spires, and what their floors are made of. Floors are seeded: the order of every list, and of the keys of every
 * table, decides what is drawn.
 */
import { G, provide } from "../registry";

declare module "../registry" {
  interface Registry {
    TOWER_CFG: typeof CONSTANTS;
    /** By their present ids, and by those of old. */
    TOWERS: Record<string, TowerDef>;
    /** The present ids. */
    TOWER_IDS: string[];
    /** The names of the ground plans. */
    TOWER_ARCH_NAMES: Record<Archetype, string>;
    TOWER_BUFFS: SpireBoonDef[];
    /** The most that one boon can add to its stat in a climb, as a share. */
    TOWER_BUFF_CAP: number;
    TOWER_PUZZLES: Record<SealKind, DoorPuzzleDef>;
    /** Pictures of what stands around. */
    TOWER_PROP_SPRITES: string[];
    /** The picture of each kind of thing. */
    TOWER_PROP_MAP: Record<string, string>;
    /** How tall they are drawn, in px. */
    TOWER_PROP_H: Record<string, number>;
    /** The signs of the elements on a floor. */
    ELEM_ICON: Record<string, string>;
    /** Backdrops of the spires that have a painted arena of their own. */
    TOWER_BATTLE_BG: string[];
  }
}

export interface TowerDef {
  id: string;
  /** Names its pictures. */
  key: string;
  name: string;
  title: string;
  element: string;
  color: string;
  /** The colour as light, as a breath of it, and as a dark ground. */
  glow: string;
  glowSubtle: string;
  glowDim: string;
  sigil: string;
  desc: string;
  /** The Titan at the summit, and the gem that he leaves. */
  titanMid: string;
  titanName: string;
  titanTitle: string;
  coreId: string;
  theme: SpireTheme;
  /** How often each ground plan is drawn. */
  archetypes: Partial<Record<Archetype, number>>;
  /** Who stands on its floors. */
  pool: Record<"trash" | "elite" | "guards", string[]>;
  /** What its rooms are called. */
  rooms: Record<"entry" | "hall" | "stairs" | "vault" | "font" | "titan", string>;
}

interface SpireTheme {
  /** Lies over floor and walls. */
  tint: string;
  /** How dark the walls are, and how much darker than painted the floor is. */
  shade: number;
  dim?: number;
  torch: string;
  /** The glow at the foot of the stairs. */
  accent: string;
  hazard: Hazard;
  /** The width of a tile of its floor, in px. */
  floorScale: number;
  /** Pictures on the walls. */
  fres: string[];
  /** What stands around. */
  propSet: string[];
}

export type Archetype = "cathedral" | "gallery" | "ring" | "grid" | "twin";
export type Hazard = "light" | "water" | "lava" | "pillar" | "void";
export type SealKind = "runes" | "lights" | "memory" | "riddle" | "levers";

export interface SpireBoonDef {
  id: string;
  stat: string;
  name: string;
  icon: string;
  /** The stat, in short. */
  lbl: string;
  /** The share from which each find is measured. */
  base: number;
}

interface DoorPuzzleDef {
  name: string;
  icon: string;
}

const CONSTANTS = {
  /** Cells of a floor, and the width of a cell in px. */
  COLS: 64,
  ROWS: 44,
  TS: 60,
  MAX_FLOOR: 50,
  /** The height of a spire of one's own before its deep floors, and without a count. */
  OWN_BASE_FLOORS: 10,
  BUILD_LEVEL: 200,
  EXPAND_T10_LEVEL: 225,
  FOUNDATION_GOLD: 2_000_000,
  FOUNDATION_MATS: { stone: 60, wood: 40, crystal: 10 },
  FLOOR_BASE_SHARDS: 500,
  CORE_SHARDS: 15_000,
  /** What a spire of one's own gives of the shards of a wild one. */
  OWN_SHARD_MUL: 0.6,
  CEL_WEAPON_SHARDS: 25_000,
  CEL_CLASS_SHARDS_T9: 15_000,
  CEL_CLASS_SHARDS_T10: 200_000,
};

type Row = Omit<TowerDef, "id" | "key" | "glow" | "glowSubtle">;

const SPIRES: Record<string, Row> = {
  dawn: {
    name: "Spire of the Solar Dawn",
    title: "First Light of Pleroma",
    element: "holy",
    color: "#ffd700",
    glowDim: "rgba(70, 55, 10, 0.7)",
    sigil: "☀️",
    desc: "A blinding spire forged in the primeval dawn of creation. Its white-gold halls test mortal ascendancy with sacred solar radiance.",
    titanMid: "titan_eos",
    titanName: "Aeon of the Solar Dawn",
    titanTitle: "Living Aeon of the First Dawn",
    coreId: "eos_spark",
    theme: {
      tint: "rgba(255,214,140,0.10)",
      shade: 0.34,
      torch: "#ffd27a",
      accent: "#f2c14e",
      dim: 0.42,
      hazard: "light",
      floorScale: 260,
      fres: ["places/spire_dawn", "monsters/golem", "places/light_cathedral"],
      propSet: ["urn", "brazier", "candles", "tablet", "gold"],
    },
    archetypes: { cathedral: 4, twin: 2, grid: 2, gallery: 2, ring: 1 },
    pool: {
      trash: ["tower_archon", "golem_l", "harpy", "tower_sentinel", "wraith"],
      elite: ["tower_archon", "golem_l", "tower_sentinel"],
      guards: ["tower_guardian", "golem_l", "tower_archon"],
    },
    rooms: {
      entry: "Gate of First Light",
      hall: "Hall of Radiance",
      stairs: "Solar Stairway",
      vault: "Sunlit Reliquary",
      font: "Chapel of Renewal",
      titan: "Throne of the Aeon",
    },
  },
  tides: {
    name: "Spire of the Abyssal Tides",
    title: "Depths of the Primeval Abyss",
    element: "water",
    color: "#00d4ff",
    glowDim: "rgba(10, 45, 70, 0.7)",
    sigil: "🌊",
    desc: "A drowned crystalline spire rising through boundless clouds. Coral-crusted galleries and flooded vaults lead to the Titan of the Abyssal Sea.",
    titanMid: "titan_oceanus",
    titanName: "Titan of the Abyssal Sea",
    titanTitle: "Apex Titan of Primordial Tides",
    coreId: "ocean_pearl",
    theme: {
      tint: "rgba(40,150,170,0.14)",
      shade: 0.42,
      torch: "#6fe6ff",
      accent: "#31d0e6",
      hazard: "water",
      floorScale: 240,
      fres: ["places/spire_tides", "monsters/hydra", "monsters/dragon"],
      propSet: ["urn", "crystal", "rubble", "bones", "barrel"],
    },
    archetypes: { gallery: 4, twin: 3, ring: 2, grid: 1, cathedral: 1 },
    pool: {
      trash: ["slime_g", "wolf_i", "ogre_f", "dragon_i", "hydra"],
      elite: ["dragon_i", "hydra", "ogre_f"],
      guards: ["hydra", "dragon_i", "ogre_f"],
    },
    rooms: {
      entry: "Tidal Threshold",
      hall: "Drowned Gallery",
      stairs: "Stair of Tides",
      vault: "Pearl Vault",
      font: "Spring of the Deep",
      titan: "Abyssal Throne",
    },
  },
  embers: {
    name: "Spire of the Eternal Embers",
    title: "Sanctum of the Primeval Spark",
    element: "fire",
    color: "#ff4d00",
    glowDim: "rgba(70, 20, 10, 0.7)",
    sigil: "🔥",
    desc: "An obsidian volcanic monolith burning with the first embers of creation. Lava-veined halls guard the Titan of the Primeval Spark.",
    titanMid: "titan_prometheus",
    titanName: "Titan of the Primeval Spark",
    titanTitle: "Apex Titan of Sacred Flame",
    coreId: "prom_core",
    theme: {
      tint: "rgba(255,90,20,0.10)",
      shade: 0.4,
      torch: "#ff8a3a",
      accent: "#ff5a1a",
      hazard: "lava",
      floorScale: 240,
      fres: ["places/spire_embers", "monsters/dragon", "monsters/demon"],
      propSet: ["brazier", "skulls", "demonskull", "rubble", "bones"],
    },
    archetypes: { ring: 4, cathedral: 2, grid: 3, twin: 1, gallery: 1 },
    pool: {
      trash: ["slime_f", "bat_f", "orc_b", "wraith_r", "demon", "dragon"],
      elite: ["demon", "lich_f", "dragon"],
      guards: ["dragon", "demon", "lich_f"],
    },
    rooms: {
      entry: "Ashen Gate",
      hall: "Cinder Hall",
      stairs: "Stair of Cinders",
      vault: "Forge Treasury",
      font: "Phoenix Font",
      titan: "Heart of the Volcano",
    },
  },
  order: {
    name: "Spire of Cosmic Equilibrium",
    title: "Sanctuary of Divine Balance",
    element: "earthen",
    color: "#00ffaa",
    glowDim: "rgba(10, 60, 40, 0.7)",
    sigil: "⚖️",
    desc: "A monolithic emerald pillar of immutable cosmic law. Symmetric bronze-and-marble halls lead to the Titaness who weighs every spirit.",
    titanMid: "titan_themis",
    titanName: "Titaness of Cosmic Law",
    titanTitle: "Apex Titaness of Divine Order",
    coreId: "themis_scale",
    theme: {
      tint: "rgba(40,200,130,0.10)",
      shade: 0.38,
      torch: "#9bffd0",
      accent: "#2fe6a0",
      dim: 0.12,
      hazard: "pillar",
      floorScale: 256,
      fres: ["places/spire_order", "monsters/golem", "monsters/ogre"],
      propSet: ["tablet", "urn", "candles", "gold", "crate"],
    },
    archetypes: { grid: 4, cathedral: 3, ring: 2, twin: 1, gallery: 1 },
    pool: {
      trash: ["golem", "ogre", "spider_q", "hydra_t", "dragon_v", "tower_sentinel"],
      elite: ["golem_l", "dragon_v", "hydra_t"],
      guards: ["tower_guardian", "dragon_v", "hydra_t"],
    },
    rooms: {
      entry: "Portico of Law",
      hall: "Hall of Measures",
      stairs: "Stair of Judgement",
      vault: "Hall of Tribute",
      font: "Fountain of Balance",
      titan: "Court of Themis",
    },
  },
  twilight: {
    name: "Spire of Astral Twilight",
    title: "Threshold of the Ogdoad",
    element: "dark",
    color: "#c77dff",
    glowDim: "rgba(45, 15, 65, 0.7)",
    sigil: "🌙",
    desc: "An astral spire veiled in moonlight and stardust. Mist-wreathed chambers of violet moonstone guide wanderers to the Titaness of the Astral Veil.",
    titanMid: "titan_selene",
    titanName: "Titaness of the Astral Veil",
    titanTitle: "Apex Titaness of Astral Twilight",
    coreId: "selene_dust",
    theme: {
      tint: "rgba(130,70,220,0.14)",
      shade: 0.44,
      torch: "#c9a2ff",
      accent: "#b57cff",
      hazard: "void",
      floorScale: 256,
      fres: ["places/spire_twilight", "monsters/lich", "monsters/wraith"],
      propSet: ["crystal", "skulls", "candles", "demonskull", "bones"],
    },
    archetypes: { gallery: 3, twin: 3, grid: 2, ring: 2, cathedral: 1 },
    pool: {
      trash: ["bat_v", "skel_k", "wraith", "harpy_d", "lich", "tower_dreadwing"],
      elite: ["lich", "wraith", "tower_dreadwing"],
      guards: ["lich", "tower_dreadwing", "skel_k"],
    },
    rooms: {
      entry: "Veil Gate",
      hall: "Moonlit Hall",
      stairs: "Stair of Dusk",
      vault: "Starlit Crypt",
      font: "Well of Stars",
      titan: "Observatory of the Veil",
    },
  },
};

/** Climbs of long ago know the spires by their Titans. */
const OLD_IDS: Record<string, string> = {
  tower_eos: "spire_dawn",
  tower_oceanus: "spire_tides",
  tower_prometheus: "spire_embers",
  tower_themis: "spire_order",
  tower_selene: "spire_twilight",
};

const ARCHETYPES: Record<Archetype, string> = {
  cathedral: "The Grand Nave",
  gallery: "Gallery of Whispers",
  ring: "The Ring Sanctum",
  grid: "Labyrinth of Halls",
  twin: "The Twin Halls",
};

// biome-ignore format: one row a line
const BOONS: SpireBoonDef[] = [
  { id: "might", stat: "att", name: "Titan's Might", icon: "⚔️", lbl: "ATT", base: 0.07 },
  { id: "surge", stat: "mag", name: "Arcane Surge", icon: "🔮", lbl: "MAG", base: 0.07 },
  { id: "bulwark", stat: "def", name: "Bulwark of Ages", icon: "🛡️", lbl: "DEF", base: 0.08 },
  { id: "spirit", stat: "res", name: "Spirit Ward", icon: "✨", lbl: "RES", base: 0.08 },
  { id: "gale", stat: "dex", name: "Gale Step", icon: "💨", lbl: "DEX", base: 0.08 },
  { id: "vital", stat: "hp", name: "Vital Surge", icon: "❤️", lbl: "HP", base: 0.06 },
  { id: "clarity", stat: "mp", name: "Mind Clarity", icon: "💧", lbl: "MP", base: 0.08 },
  { id: "aegis", stat: "ward", name: "Aegis Veil", icon: "🌀", lbl: "WARD", base: 0.04 },
];

const SEALS: Record<SealKind, DoorPuzzleDef> = {
  runes: { name: "Rune Seal", icon: "🔣" },
  lights: { name: "Star Grid", icon: "✴️" },
  memory: { name: "Chime of Glyphs", icon: "🎼" },
  riddle: { name: "Toll Gate Riddle", icon: "📜" },
  levers: { name: "Lever Cipher", icon: "🕹️" },
};

const PROPS =
  `skulls bones barrel crate gold urn brazier candles crystal column gargoyle chest_closed chest_open tablet rubble
  demonskull`.split(/\s+/);
/** Columns and gargoyles are built, not put there. */
const THINGS = PROPS.filter((prop) => !/column|gargoyle|chest/.test(prop));

// biome-ignore format: as a table
const PROP_HEIGHTS = {
  skulls: 44, bones: 40, barrel: 62, crate: 58, gold: 40, urn: 74, brazier: 84, candles: 50, crystal: 66, tablet: 72,
  rubble: 46, demonskull: 46,
};

// biome-ignore format: as a table
const ELEMENT_SIGNS = {
  holy: "✨", water: "💧", fire: "🔥", earthen: "🪨", dark: "🌑", lightning: "⚡", arcane: "🔮", physical: "⚔️", dragon: "🐉",
};

export function install() {
  const spires = Object.entries(structuredClone(SPIRES)).map(([key, row]): TowerDef => {
    const { color } = row;
    return { id: `spire_${key}`, key, ...row, glow: `${color}d9`, glowSubtle: `${color}38` };
  });
  const byId = Object.fromEntries(spires.map((spire) => [spire.id, spire]));
  const byOldId = Object.entries(OLD_IDS).map(([old, id]) => [old, byId[id]]);
  provide(G, {
    TOWER_CFG: structuredClone(CONSTANTS),
    TOWERS: { ...byId, ...Object.fromEntries(byOldId) },
    TOWER_IDS: Object.keys(byId),
    TOWER_ARCH_NAMES: { ...ARCHETYPES },
    TOWER_BUFFS: structuredClone(BOONS),
    TOWER_BUFF_CAP: 1.2,
    TOWER_PUZZLES: structuredClone(SEALS),
    TOWER_PROP_SPRITES: [...PROPS],
    TOWER_PROP_MAP: { skull: "skulls", ...Object.fromEntries(THINGS.map((name) => [name, name])) },
    TOWER_PROP_H: { ...PROP_HEIGHTS },
    ELEM_ICON: { ...ELEMENT_SIGNS },
    TOWER_BATTLE_BG: [],
  });
}
