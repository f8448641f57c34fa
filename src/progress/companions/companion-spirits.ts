/** Companion spirits: one of four is always with the hero, and brings him a little more of what it is good at. */

import { own } from "../../basics/own-rows";
import { blessWith } from "../../hero/blessings";
import { G, layer } from "../../registry";

declare module "../../registry" {
  interface Companions {
    COMPANIONS: Record<string, CompanionDef>;
    /** The spirit that is with the hero. */
    active(): CompanionDef | undefined;
  }
}

declare module "../../save/save-record" {
  interface SaveState {
    companions: { active: string };
  }
}

export interface CompanionDef {
  name: string;
  img: string;
  /** Shares, by the names that blessings have for them; `manors` are the Wraith Manors that stand on the map. */
  bonus: Record<string, number>;
  desc: string;
}

// biome-ignore format: one row a line
const COMPANIONS: Record<string, CompanionDef> = {
  comp_sprite: { name: "Aether Sprite", img: "monsters/f_fae", bonus: { exp: 0.03 }, desc: "Guides fledgling Halvenir with +3% bonus EXP from battles." },
  comp_pup: { name: "Ironhound Pup", img: "monsters/f_wolf", bonus: { orns: 0.03 }, desc: "Loyal war-pup that scavenges +3% bonus Gnosis from foes." },
  comp_owl: { name: "Cinder Owl", img: "monsters/f_bird_of_paradise", bonus: { luck: 0.03 }, desc: "Sharp-eyed ember owl granting +3% Item Drop Luck in world hunts." },
  comp_wisp: { name: "Void Wisp", img: "monsters/cm_x_little_wisp", bonus: { view: 0.05, manors: 0.5 }, desc: "Illuminates +5% map View range and draws Wraith Manors." },
};

export function install() {
  G.companions.COMPANIONS = structuredClone(COMPANIONS);
  G.companions.active = () => own(G.companions.COMPANIONS, G.state?.companions.active);
  blessWith(() => Object.entries(G.companions.active()?.bonus ?? {}));
  // The hero's sight asks the boosts alone.
  layer(G, "boost", (earlier) => (key) => {
    const { view = 0 } = key === "view" ? (G.companions.active()?.bonus ?? {}) : {};
    return earlier(key) + view;
  });
}
