/** What the wardrobe sells, in its order: outfits, auras, and the add-ons that circle the hero. */
import { G } from "../registry";

declare module "../registry" {
  interface Registry {
    COSMETICS: Record<CosmeticKind, Record<string, CosmeticDef>>;
  }
}

export type CosmeticKind = "outfit" | "aura" | "mani";

interface CosmeticDef {
  name: string;
  rarity: "epic" | "legendary" | "mythic";
  /** In Starshards. */
  price: number;
  desc: string;
  /** Of an outfit: its picture among the heroes, and the tint. */
  sprite?: string;
  filter?: string;
  gender?: "male" | "female";
}

// biome-ignore format: one row a line
const OUTFITS: Record<string, CosmeticDef> = {
  boneknight: { name: "Ossuary Knight", rarity: "legendary", price: 800, desc: "Armour forged from the bones of fallen saints." },
  bloodpriest: { name: "Blood Priest", rarity: "mythic", price: 1200, desc: "Vestments soaked in the blood of a thousand rites." },
  voidshroud: { name: "Void Shroud", rarity: "epic", price: 500, desc: "A cloak cut from the darkness between the stars." },
  solpaladin: { name: "Sol Invictus", rarity: "mythic", price: 1500, desc: "Radiant golden plate bathed in primordial solar fire." },
  starweaver: { name: "Astral Weaver", rarity: "legendary", price: 1000, desc: "Robes spun from shimmering constellation threads." },
  archon_sovereign: { name: "Sovereign of the Aeon (Male)", rarity: "mythic", price: 2500, desc: "Mythic Archon Warlord: billowing cosmic cloak, golden-astral astrolabe, obsidian platform, and roaring runic greatsword.", gender: "male" },
  archon_empress: { name: "Empress of the Aeon (Female)", rarity: "mythic", price: 2500, desc: "Mythic Archon Empress: wind-waving silver hair & celestial cloak, pulsing ruby crossguard gem, and blazing runic blade.", gender: "female" },
};

// biome-ignore format: one row a line
const AURAS: Record<string, CosmeticDef> = {
  storm: { name: "Wrath of the Storm", rarity: "mythic", price: 1200, desc: "Lightning of a thunder god crackles across your body and splits the ground around you." },
  blood: { name: "Blood Covenant", rarity: "legendary", price: 900, desc: "A rotating blood sigil burns beneath you while crimson mist rises from your skin." },
  golden_surge: { name: "Golden Surge", rarity: "mythic", price: 2200, desc: "Blazing golden ki erupts around your body while bio-electric cyan lightning arcs crackle fiercely through the air." },
};

// biome-ignore format: one row a line
const ADD_ONS: Record<string, CosmeticDef> = {
  crows: { name: "Murder of Crows", rarity: "epic", price: 600, desc: "A flock of carrion crows circles you, shedding black feathers." },
  eyes: { name: "Eyes of the Archon", rarity: "legendary", price: 900, desc: "Three veined eyes of a forgotten Archon orbit you, blinking and watching your enemies." },
  sparks: { name: "Tempest Sparks", rarity: "legendary", price: 950, desc: "Orbs of caged lightning circle you, arcing to each other and to your body, spitting live sparks." },
  halo: { name: "Crown of the Thunder Archon", rarity: "mythic", price: 1300, desc: "A jagged crown of violet lightning hovers over your head and hurls bolts into the ground around you." },
};

export function install() {
  const outfits = Object.entries(OUTFITS).map(([id, row]) => [
    id,
    { ...row, sprite: `outfit_${id}`, filter: "none" },
  ]);
  G.COSMETICS = structuredClone({ outfit: Object.fromEntries(outfits), aura: AURAS, mani: ADD_ONS });
}
