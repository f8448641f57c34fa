/** The types of gear. Their order is part of what a seeded draw yields. */
import { G } from "../registry";
import type { Stat } from "./gear-quality";

declare module "../registry" {
  interface Registry {
    ITEM_TYPES: Record<string, ItemTypeDef>;
    /** The tier words of base gear, tiers 1 to 11. */
    MATERIALS_T: string[];
    /** The ending that an element gives to a name. */
    EL_SUFFIX: Record<string, string>;
    WEAPON_TYPES: Record<WeaponType, string>;
    /** The highest ordinary upgrade level. */
    MAX_ITEM_LVL: number;
  }
}

export type SlotKind = "weapon" | "head" | "body" | "legs" | "offhand" | "acc";
export type WeaponType = "sword" | "axe" | "mace" | "dagger" | "bow" | "staff";

interface ItemTypeDef {
  /** An "acc" fits either accessory slot, every other kind the slot of its name. */
  slot: SlotKind;
  wtype?: WeaponType;
  /** The picture of last resort. */
  icon: string;
  name: string;
  /** Stats at tier 1, quality 1.00 and level 1; `crit`, `ward` and `bind` are shares. */
  st: Partial<Record<Stat, number>>;
  celestial?: boolean;
}

// biome-ignore format: one row a line
const ITEM_TYPES: Record<string, ItemTypeDef> = {
  sword: { slot: "weapon", wtype: "sword", icon: "sword", name: "Sword", st: { att: 10 } },
  axe: { slot: "weapon", wtype: "axe", icon: "axe", name: "Axe", st: { att: 12.5, dex: -1 } },
  mace: { slot: "weapon", wtype: "mace", icon: "mace", name: "Mace", st: { att: 8, mag: 4, def: 2 } },
  dagger: { slot: "weapon", wtype: "dagger", icon: "dagger", name: "Dagger", st: { att: 7, dex: 4, crit: 0.03 } },
  bow: { slot: "weapon", wtype: "bow", icon: "bow", name: "Bow", st: { att: 9, dex: 3 } },
  staff: { slot: "weapon", wtype: "staff", icon: "staff", name: "Staff", st: { mag: 11, mp: 6 } },
  helmet: { slot: "head", icon: "helmet", name: "Helm", st: { def: 4, res: 3, hp: 8 } },
  armor: { slot: "body", icon: "armor", name: "Cuirass", st: { def: 6, res: 4, hp: 14 } },
  legs: { slot: "legs", icon: "legs", name: "Greaves", st: { def: 4, res: 2, dex: 1, hp: 6 } },
  shield: { slot: "offhand", icon: "shield", name: "Shield", st: { def: 6, res: 4 } },
  focus: { slot: "offhand", icon: "crystal", name: "Focus", st: { mag: 4, res: 3, ward: 0.03 } },
  sigil: { slot: "offhand", icon: "crystal", name: "Binding Sigil", st: { mag: 3, res: 2, bind: 0.04 } },
  ring: { slot: "acc", icon: "ring", name: "Ring", st: { att: 2, mag: 2, crit: 0.02 } },
  amulet: { slot: "acc", icon: "amulet", name: "Amulet", st: { hp: 10, res: 2, ward: 0.04 } },
  cel_greatsword: { slot: "weapon", wtype: "sword", icon: "sword", name: "Spire Colossus Greatsword", st: { att: 36, def: 14, ward: 0.15 }, celestial: true },
  cel_staff: { slot: "weapon", wtype: "staff", icon: "staff", name: "Spire Hierophant Staff", st: { mag: 40, res: 16, ward: 0.15 }, celestial: true },
  cel_scythe: { slot: "weapon", wtype: "axe", icon: "axe", name: "Spire Reaping Scythe", st: { att: 30, mag: 30, crit: 0.06 }, celestial: true },
  cel_bow: { slot: "weapon", wtype: "bow", icon: "bow", name: "Spire Starlight Recurve", st: { att: 34, dex: 20, crit: 0.12 }, celestial: true },
  cel_aegis: { slot: "offhand", icon: "shield", name: "Spire Aegis Bastion", st: { def: 26, res: 26, ward: 0.3 }, celestial: true },
};

const MATERIALS_T = "Wooden Bronze Iron Steel Silver Mithril Runic Adamant Wyrmbone Celestial Archonic".split(
  " ",
);

const EL_SUFFIX = {
  fire: "of Embers",
  water: "of Tides",
  lightning: "of Storms",
  earthen: "of Stone",
  holy: "of Dawn",
  dark: "of Dusk",
  arcane: "of Mysteries",
};

const WEAPON_TYPES: Record<WeaponType, string> = {
  sword: "Sword",
  axe: "Axe",
  mace: "Mace",
  dagger: "Dagger",
  bow: "Bow",
  staff: "Staff",
};

export function install() {
  G.ITEM_TYPES = structuredClone(ITEM_TYPES);
  G.MATERIALS_T = [...MATERIALS_T];
  G.EL_SUFFIX = { ...EL_SUFFIX };
  G.WEAPON_TYPES = { ...WEAPON_TYPES };
  G.MAX_ITEM_LVL = 10;
}
