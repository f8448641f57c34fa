/** The kinds of dungeon entrance. Their order is part of what every player sees at one place. */
import { G } from "../registry";

declare module "../registry" {
  interface Registry {
    /** The first kind stands in for an unknown one. */
    DUNGEON_TYPES: DungeonTypeDef[];
  }
}

/** Later modules extend it with fields of their own. */
export interface DungeonTypeDef {
  id: string;
  name: string;
  /** The last one holds the boss; 99 never ends. */
  floors: number;
  minLevel: number;
  /** Weight in the weekly draw. */
  w: number;
  /** A picture of its own, drawn without a tint; else `filter` tints the common one. */
  icon?: string;
  filter: string;
  desc: string;
  /** The family of its bosses. */
  family?: string;
  /** What a cleared run gives on top. */
  bonus?: "gold" | "orns" | "items" | "all";
  /** Its foes are often berserk. */
  chaos?: boolean;
  /** Its floors are walked: on a board of gated halls or of darkness, or through the hero's own eyes. */
  grid?: "halls" | "maze" | "crawl";
}

// biome-ignore format: one row a line
const DUNGEON_TYPES: DungeonTypeDef[] = [
  { id: "crypt", name: "Crypt", floors: 13, minLevel: 1, w: 10, icon: "assets/places/crypt.png", filter: "none", desc: "13 floors with a guardian at the end." },
  { id: "stronghold", name: "Archon Stronghold", floors: 7, minLevel: 20, w: 5, family: "humanoid", bonus: "gold", filter: "sepia(0.6) hue-rotate(-10deg) saturate(1.4)", desc: "Bastion of Archon soldiers. Bonus Gold on completion." },
  { id: "grotto", name: "Mystic Grotto", floors: 7, minLevel: 20, w: 5, family: "spirit", bonus: "orns", filter: "hue-rotate(170deg) saturate(1.6)", desc: "Arcane caverns of spirits and phantasms. Bonus Gnosis on completion." },
  { id: "battle", name: "Warfield", floors: 8, minLevel: 10, w: 6, bonus: "items", filter: "sepia(0.8) hue-rotate(-20deg)", desc: "8 waves of increasingly tough warfield foes. Bonus relic on completion." },
  { id: "lair", name: "Beast Lair", floors: 7, minLevel: 35, w: 4, family: "beast", bonus: "orns", filter: "sepia(0.5) hue-rotate(35deg) saturate(1.5)", desc: "Primal den of great beasts. Bonus Gnosis on completion." },
  { id: "roost", name: "Wyrm Nest", floors: 6, minLevel: 25, w: 4, family: "dragon", bonus: "orns", filter: "hue-rotate(100deg) saturate(1.5)", desc: "Dragons and their servants. Bonus Gnosis and great loot." },
  { id: "chaos", name: "Rift of Chaos", floors: 8, minLevel: 50, w: 3, bonus: "items", chaos: true, filter: "hue-rotate(290deg) saturate(2.1)", desc: "Fractured rift teeming with Berserk horrors. Bonus relic on completion." },
  { id: "gods", name: "Vale of Ancients", floors: 7, minLevel: 45, w: 3, bonus: "all", filter: "hue-rotate(200deg) brightness(1.3)", desc: "Ancient radiant guardians. Bonus Gold, Gnosis, and relics on completion." },
  { id: "abyss", name: "The Abyss", floors: 10, minLevel: 75, w: 2, family: "demon", bonus: "items", filter: "hue-rotate(260deg) saturate(2)", desc: "Demons from the depths. Bonus relic on completion." },
  { id: "endless", name: "Endless Spire", floors: 99, minLevel: 15, w: 2, filter: "invert(0.15) hue-rotate(40deg)", desc: "Fight as long as you can. Rewards grow each floor." },
  { id: "halls", name: "Warded Halls", floors: 5, minLevel: 5, w: 5, grid: "halls", icon: "assets/places/halls.png", filter: "sepia(.6) hue-rotate(-30deg) saturate(1.3)", desc: "Climb the halls: guardians hold every gate, monsters roam the rooms - fight whom you choose. The final boss guards the last gate." },
  { id: "maze", name: "Shrouded Labyrinth", floors: 5, minLevel: 5, w: 5, grid: "maze", icon: "assets/places/maze.png", filter: "hue-rotate(160deg) saturate(1.4) brightness(.9)", desc: "Wander a dark fog-bound labyrinth. Unseen monsters strike when you walk into them. The final boss guards the last stairs." },
  { id: "monument", name: "Monument of the Fallen Aeons", floors: 3, minLevel: 1, w: 0, grid: "halls", icon: "assets/places/dungeon.png", filter: "sepia(0.8) hue-rotate(25deg) saturate(1.6) brightness(1.1)", desc: "Walkable 3-floor Monument of the Fallen Aeons. Defeat Gate Guardians for Proofs of Monument and claim a 2-hour Monument Blessing." },
  { id: "crawl", name: "Forsaken Catacombs", floors: 3, minLevel: 5, w: 5, grid: "crawl", icon: "assets/places/crawl.png", filter: "grayscale(.4) hue-rotate(200deg) brightness(.85)", desc: "See through your own eyes: wander branching catacombs, solve riddles and rune puzzles, find treasure. The final boss guards the last stairs." },
];

export function install() {
  G.DUNGEON_TYPES = structuredClone(DUNGEON_TYPES);
}
