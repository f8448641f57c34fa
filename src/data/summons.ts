/** The creatures that summoning skills call to the hero's side. */
import { G } from "../registry";
import type { StatusTry } from "./skills";

declare module "../registry" {
  interface Registry {
    SUMMONS: Record<string, SummonDef>;
  }
}

/** Later modules extend it with fields of their own. */
export interface SummonDef {
  name: string;
  /** A picture below assets/, and its tint. */
  sprite: string;
  filter: string;
  /** Power and element of its own spell. */
  pow: number;
  el: string;
  /** Shares of the hero's Magic, and of a part of his Ward, in that spell's strength. */
  scaleMag?: number;
  scaleWard?: number;
  st?: StatusTry[];
  /** Share of the hero's Ward that comes back after each of its turns. */
  wardRegen?: number;
  /** Skills that it uses instead of its own spell. */
  sk?: string[];
}

// biome-ignore format: one row a line
const SUMMONS: Record<string, SummonDef> = {
  wisp: { name: "Lumen", sprite: "monsters/lumen", filter: "none", pow: 0.8, el: "holy", scaleMag: 0.7, scaleWard: 0.5 },
  swolf: { name: "Spirit Wolf", sprite: "monsters/wolf", filter: "sepia(1) saturate(3) hue-rotate(160deg) brightness(1.3) opacity(.85)", pow: 1, el: "physical", scaleMag: 0.7, scaleWard: 0.5, st: [["bleed", 0.3, 3]] },
  sgolem: { name: "Warden", sprite: "monsters/golem", filter: "sepia(1) saturate(2) hue-rotate(160deg) brightness(1.2)", pow: 1, el: "earthen", scaleMag: 0.6, scaleWard: 0.8, wardRegen: 0.08 },
  shydra: { name: "Tri-Maw", sprite: "monsters/hydra", filter: "saturate(1.3) brightness(.9)", pow: 2.2, el: "water", scaleMag: 0.9, scaleWard: 0.7, st: [["bleed", 0.4, 3]] },
  sdrake: { name: "Drakeling", sprite: "monsters/dragon", filter: "hue-rotate(20deg) saturate(1.4)", pow: 1.5, el: "fire", scaleMag: 0.8, scaleWard: 0.6, st: [["burn", 0.35, 3]] },
  star_titan: { name: "Star Titan", sprite: "monsters/golem", filter: "hue-rotate(220deg) saturate(2.5) brightness(1.3)", pow: 2.5, el: "holy", scaleMag: 1.2, scaleWard: 1, st: [["blind", 0.4, 2]] },
  slich: { name: "Lich Thrall", sprite: "monsters/lich", filter: "saturate(.8)", pow: 1.6, el: "dark", scaleMag: 0.8, scaleWard: 0.6, st: [["poison", 0.3, 3]] },
  swraith: { name: "Wailing Wraith", sprite: "monsters/wraith", filter: "none", pow: 1.8, el: "dark", scaleMag: 0.8, scaleWard: 0.6, st: [["blind", 0.3, 2]] },
  scolossus: { name: "Bone Colossus", sprite: "monsters/golem", filter: "brightness(1.1)", pow: 2, el: "earthen", scaleMag: 0.7, scaleWard: 0.9, wardRegen: 0.12 },
  swyrm: { name: "Elder Wyrm", sprite: "monsters/worm", filter: "none", pow: 2.6, el: "fire", scaleMag: 0.9, scaleWard: 0.6, st: [["burn", 0.4, 3]] },
  sdemon: { name: "Archdemon", sprite: "monsters/demon", filter: "none", pow: 3, el: "fire", scaleMag: 1, scaleWard: 0.6, st: [["burn", 0.4, 3]] },
  shydra2: { name: "Great Hydra", sprite: "monsters/hydra", filter: "none", pow: 3.6, el: "water", scaleMag: 1, scaleWard: 0.8, st: [["bleed", 0.5, 3]] },
};

export function install() {
  G.SUMMONS = structuredClone(SUMMONS);
}
