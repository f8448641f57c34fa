/** Materials for building, upgrading, brewing and trading, and how the bag shows keys. */
import { G } from "../registry";

declare module "../registry" {
  interface Registry {
    /**
     * Rows here have a `filter` even where the table below leaves it out, because install() fills
     * it in.
     */
    MATS: Record<string, MaterialDef>;
    KEYS: Record<string, KeyDef>;
  }
}

interface MaterialDef {
  name: string;
  /** A picture of last resort; `G.matIconSrc` knows the right one. */
  icon: string;
  desc: string;
  /** Tells rows apart that share a picture. */
  filter: string;
}

interface KeyDef {
  name: string;
  /**
   * In the rows below this is the path of an image file, whereas the icon of a material is a bare
   * picture name. The two cannot be swapped.
   */
  icon: string;
  desc: string;
}

// biome-ignore format: one row a line
const MATS: Record<string, Omit<MaterialDef, "filter"> & { filter?: string }> = {
  ore: { name: "Ore", icon: "ore", desc: "Used by the Smithy to upgrade gear." },
  crystal: { name: "Power Crystal", icon: "crystal", desc: "Rare material for high-level upgrades." },
  wood: { name: "Ashwood", icon: "ore", desc: "Charred timber of the Kenoma. Used to build structures." },
  stone: { name: "Kenoma Stone", icon: "ore", desc: "Cold stone of the lower world. Used to build structures." },
  hide: { name: "Shadowhide", icon: "armor", desc: "Tanned hide of fallen beasts. Used to build structures." },
  bottle_small: { name: "Small Empty Phial", icon: "potion_mp", desc: "Empty glass phial used at the Apothecary's Hut." },
  bottle_large: { name: "Large Empty Phial", icon: "potion_mp", filter: "hue-rotate(-60deg)", desc: "Wide glass vessel for brewing Tonics and Theloth." },
  bottle_great: { name: "Great Empty Phial", icon: "potion_mp", filter: "hue-rotate(70deg)", desc: "Heavy flask needed for Nostrums and Feral Infusions." },
  bottle_huge: { name: "Huge Empty Phial", icon: "potion_mp", filter: "saturate(1.8) brightness(0.85)", desc: "Large azure flask required for crafting Elixirs." },
  bottle_super: { name: "Sovereign Glass Flask", icon: "potion_mp", filter: "sepia(1) saturate(3) brightness(1.15)", desc: "Gilded vessel required for Horizon Draughts." },
  fish: { name: "Kenomic Carp", icon: "ore", desc: "Common deep-water catch traded at the Drowned Wharf." },
  fish_carp: { name: "Gloom Tench", icon: "ore", desc: "Shining tench used in Apothecary brews and Reef Amber trade." },
  fish_crimson: { name: "Scarlet Snapper", icon: "ore", desc: "Sharp-finned snapper used to distill Theloth or trade for Reef Amber." },
  fish_embered: { name: "Cinder Pike", icon: "ore", desc: "Fiery catch essential for brewing Swiftness Tonics." },
  coral: { name: "Reef Amber", icon: "crystal", desc: "Currency of the Drowned Wharf." },
  olympic_memory: { name: "Fragment of Astral Memory", icon: "crystal", desc: "Relic dropped in Memory Hunts & Spires for Relic Forging." },
  dragon_head: { name: "Serpent Trophy", icon: "ore", desc: "Trophy dropped by Great Wyrms during Serpentfall." },
};

/**
 * Both keys share one picture and have no filter to tell them apart, so name and description carry
 * the difference.
 */
const KEYS: Record<string, KeyDef> = {
  sealbreaker: {
    name: "Sealbreaker Key",
    icon: "assets/items/gear/key_sealbreaker.png",
    desc: "Automatically consumed at dungeon entrances (bypasses cooldown and opens Wrath mode), Monuments, or Bazaars.",
  },
  tower_key: {
    name: "Spire Key",
    icon: "assets/items/gear/key_sealbreaker.png",
    desc: "Automatically consumed when ascending locked floors of the Spire.",
  },
};

/**
 * Running it again builds both tables anew from the constants and drops whatever was added to them
 * through G in the meantime.
 */
export function install() {
  // The default has to stand before the spread, so that a row's own filter wins. `bottle_small`
  // has none and gets "none"; `bottle_large` keeps "hue-rotate(-60deg)". With the order reversed,
  // the five phials and flasks would lose their distinct tints. The spread also makes a new object
  // of each row, which keeps MATS untouched.
  G.MATS = Object.fromEntries(Object.entries(MATS).map(([id, row]) => [id, { filter: "none", ...row }]));
  // A deep copy, since the rows are objects: spreading KEYS would copy the outer table and still
  // share every row with the constant.
  G.KEYS = structuredClone(KEYS);
}
