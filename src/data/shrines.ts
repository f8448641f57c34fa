/** The kinds of shrine on the map. Their order is part of what every player sees at one place. */
import { G } from "../registry";

declare module "../registry" {
  interface Registry {
    SHRINES: ShrineDef[];
  }
}

export interface ShrineDef {
  id: string;
  name: string;
  /** Tints the picture of the shrine. */
  filter: string;
  desc: string;
  /** The blessing of a prayer, bonus to share, and its length in minutes. */
  buff?: Record<string, number>;
  mins?: number;
  /** Fills HP and Mana instead of giving a blessing. */
  heal?: boolean;
}

// biome-ignore format: one row a line
const SHRINES: ShrineDef[] = [
  { id: "might", name: "Shrine of Might", filter: "hue-rotate(150deg) saturate(1.6)", buff: { att: 0.15 }, mins: 30, desc: "+15% Attack for 30 min" },
  { id: "mind", name: "Shrine of Insight", filter: "hue-rotate(60deg)", buff: { mag: 0.15 }, mins: 30, desc: "+15% Magic for 30 min" },
  { id: "stone", name: "Shrine of Stone", filter: "grayscale(0.7)", buff: { def: 0.15, res: 0.15 }, mins: 30, desc: "+15% Defense & Resistance for 30 min" },
  { id: "luck", name: "Shrine of Fortune", filter: "hue-rotate(-150deg) saturate(2)", buff: { luck: 0.5 }, mins: 30, desc: "+50% better loot chance for 30 min" },
  { id: "wisdom", name: "Shrine of Wisdom", filter: "hue-rotate(-60deg)", buff: { exp: 0.5 }, mins: 30, desc: "+50% experience for 30 min" },
  { id: "aegis", name: "Shrine of the Aegis", filter: "hue-rotate(200deg) brightness(1.3)", buff: { ward: 0.2 }, mins: 30, desc: "+20% Ward for 30 min" },
  { id: "life", name: "Wellspring of Life", filter: "hue-rotate(250deg)", heal: true, desc: "Fully restores HP and Mana" },
];

export function install() {
  G.SHRINES = structuredClone(SHRINES);
}
