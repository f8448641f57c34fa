/** Companions that fight beside the hero, three a tier, and the beasts that may become one. */
import { G } from "../registry";
import type { StatSteps } from "./skills";

declare module "../registry" {
  interface Registry {
    FOLLOWERS: Record<string, FollowerDef>;
    /** Species to the follower that a beaten monster may become. */
    FOLLOWER_FROM: Record<string, string>;
  }
}

/** Later modules extend it with fields of their own. */
export interface FollowerDef {
  id: string;
  name: string;
  tier: number;
  /** A picture below assets/, and its tint. */
  sprite: string;
  filter: string;
  /** Power and element of its strike; "radiant" is no element and always counts as neutral. */
  pow: number;
  el: string;
  desc: string;

  // What follows the strike, in this order.
  /** Heals the hero by half the damage. */
  drain?: boolean;
  /** Shares of the hero's HP and Ward that come back. */
  heal?: number;
  ward?: number;
  /** Stats of the hero that rise by one step, and the rise that the description promises. */
  buff?: StatSteps;
  /** Chances of a status on the foe. */
  burn?: number;
  poison?: number;
  stun?: number;
  curse?: number;
  blind?: number;
  petrify?: number;
  rot?: number;
  /** Lowers the foe's Defense, Resistance or both by one step. */
  debuff?: "def" | "res" | "all";

  /** Once a fight, a fallen hero stands again with this share of his HP. */
  revive?: number;
}

// biome-ignore format: one row a line
const FOLLOWERS: Record<string, Omit<FollowerDef, "id" | "filter">> = {
  f_wolf: { name: "Gravehound", tier: 1, sprite: "monsters/f_wolf", pow: 0.45, el: "physical", desc: "Fierce canine from the barrows. Bites foes every turn for physical damage." },
  f_wisp: { name: "Ghost Wisp", tier: 1, sprite: "monsters/lumen", pow: 0.35, el: "radiant", heal: 0.05, desc: "Luminous soul remnant. Restores 5% HP to you every turn." },
  f_imp: { name: "Pygmy Imp", tier: 1, sprite: "monsters/goblin", pow: 0.4, el: "fire", burn: 0.25, desc: "Mischievous fiend. Hurls cinder sparks with a chance to ignite foes." },
  f_bat: { name: "Blood Bat", tier: 2, sprite: "monsters/bat", pow: 0.4, el: "dark", drain: true, desc: "Nocturnal leech. Drains life from foes and heals you for half the damage." },
  f_slime: { name: "Drowned Thrall", tier: 2, sprite: "monsters/f_slime", pow: 0.3, el: "water", heal: 0.07, desc: "Sodden aquatic remnant. Soothes your wounds, healing 7% HP every turn." },
  f_spider: { name: "Cave Stalker", tier: 2, sprite: "monsters/f_spider", pow: 0.45, el: "earthen", poison: 0.35, desc: "Venomous subterranean arachnid. Injects lingering venom into targets." },
  f_golem: { name: "Grave Golem", tier: 3, sprite: "monsters/f_golem", pow: 0.5, el: "earthen", ward: 0.08, desc: "Ancient stone automaton. Fortifies your Ward by 8% every turn." },
  f_crow: { name: "Fallow Raven", tier: 3, sprite: "monsters/bat", pow: 0.5, el: "dark", blind: 0.3, desc: "Carrion watcher. Pecks at enemy eyes to inflict blindness." },
  f_gargoyle: { name: "Stone Gargoyle", tier: 3, sprite: "monsters/golem", pow: 0.55, el: "physical", stun: 0.25, desc: "Vigilant roof watcher. Strikes with crushing stone talons." },
  f_harpy: { name: "Storm Harpy", tier: 4, sprite: "monsters/harpy", pow: 0.65, el: "lightning", desc: "Sky sovereign. Calls down swift thunderbolts on enemy lines." },
  f_drake: { name: "Wyrmling", tier: 4, sprite: "monsters/dragon", pow: 0.7, el: "fire", burn: 0.4, desc: "Draconic fledgling. Breathes roaring flame that incinerates foes." },
  f_shound: { name: "Shadow Hound", tier: 4, sprite: "monsters/f_shound", pow: 0.65, el: "dark", debuff: "def", desc: "Hound woven from gloom. Tears at armor, lowering enemy Defense." },
  f_chimera: { name: "Lesser Chimera", tier: 5, sprite: "monsters/hydra", pow: 0.85, el: "fire", burn: 0.45, drain: true, desc: "Multi-headed terror. Burns foes with molten fury and drains blood." },
  f_eye: { name: "Eldritch Eye", tier: 5, sprite: "monsters/f_eye", pow: 0.8, el: "arcane", debuff: "res", desc: "Floating occult eye. Gaze shatters enemy magical Resistance." },
  f_banshee: { name: "Banshee", tier: 5, sprite: "monsters/wraith", pow: 0.75, el: "dark", curse: 0.35, desc: "Wailing mourner. Piercing shriek afflicts enemies with dreaded curses." },
  f_basilisk: { name: "Ancient Basilisk", tier: 6, sprite: "monsters/worm", pow: 1, el: "earthen", petrify: 0.25, desc: "Petrifying serpent. Deadly gaze slows and paralyzes targets." },
  f_reaper: { name: "Grave Reaper", tier: 6, sprite: "monsters/wraith", pow: 1.05, el: "dark", drain: true, desc: "Harvester of shades. Reaps vital essence from the living to mend your body." },
  f_colossus: { name: "Iron Colossus", tier: 6, sprite: "monsters/golem", pow: 0.95, el: "physical", ward: 0.12, buff: { def: 0.15 }, desc: "Towering iron sentinel. Restores 12% Ward and boosts your Defense." },
  f_phoenix: { name: "Phoenix", tier: 7, sprite: "monsters/harpy", pow: 1.1, el: "fire", heal: 0.12, revive: 0.3, desc: "Eternal bird of rebirth. Heals 12% HP every turn and resurrects you from death!" },
  f_archdemon: { name: "Archdemon Whelp", tier: 7, sprite: "monsters/f_archdemon", pow: 1.25, el: "fire", burn: 0.5, desc: "Hellfire spawn. Engulfs the battlefield in roaring brimstone flames." },
  f_mastiff: { name: "War Mastiff", tier: 7, sprite: "monsters/f_mastiff", pow: 1.2, el: "physical", stun: 0.35, desc: "Clad in spiked iron plates. Bites and mauls foes with staggering stuns." },
  f_gazer: { name: "Great Gazer", tier: 8, sprite: "monsters/lumen", pow: 1.4, el: "arcane", debuff: "all", desc: "Beholder of cosmic horrors. Fires prisms of chaos, lowering enemy Def & Res." },
  f_cthulhu: { name: "Cthulhu Spawn", tier: 8, sprite: "monsters/thrall", pow: 1.35, el: "water", drain: true, curse: 0.45, desc: "Tentacled horror from sunken Rlyeh. Maddens the foe and leeches vital energy." },
  f_specdrake: { name: "Spectral Wyrm", tier: 8, sprite: "monsters/f_specdrake", pow: 1.45, el: "arcane", desc: "Phasic dragon. Ethereal breath pierces armor and delivers raw arcane shock." },
  f_elchimera: { name: "Elder Chimera", tier: 9, sprite: "monsters/f_elchimera", pow: 1.7, el: "dark", burn: 0.6, buff: { att: 0.25, mag: 0.25 }, desc: "Primeval titan. Terrifying roar grants Berserk strength and scorches foes." },
  f_undeadwyrm: { name: "Undead Wyrm", tier: 9, sprite: "monsters/f_undeadwyrm", pow: 1.75, el: "dark", drain: true, rot: 0.5, desc: "Ancient skeletal dragon. Spews grave-chill and rots enemy vitality." },
  f_anubis: { name: "Anubis Guard", tier: 9, sprite: "monsters/cultist", pow: 1.65, el: "radiant", heal: 0.15, ward: 0.15, desc: "Jackal arbiter. Restores 15% HP & 15% Ward each round with celestial grace." },
  f_feydragon: { name: "Fey Dragon", tier: 10, sprite: "monsters/f_feydragon", pow: 2.1, el: "arcane", buff: { mag: 0.3 }, desc: "Transcendent star-drake. Unleashes starlight and bolsters Magic by +30%." },
  f_ashenphoenix: { name: "Ashen Phoenix", tier: 10, sprite: "monsters/f_ashenphoenix", pow: 2, el: "fire", heal: 0.18, revive: 0.5, buff: { att: 0.25, mag: 0.25, def: 0.25 }, desc: "Supreme monarch of rebirth. Heals 18% HP, revives from fatal blows with 50% HP, and bestows Deific Blessing!" },
  f_behemoth: { name: "Primordial Behemoth", tier: 10, sprite: "monsters/f_behemoth", pow: 2.3, el: "earthen", ward: 0.2, stun: 0.5, desc: "Colossus of the first dawn. Shakes the earth, stuns all foes, and shields you with 20% Ward." },
};

const FOLLOWER_FROM = {
  wolf: "f_wolf",
  wolf_i: "f_wolf",
  bat: "f_bat",
  bat_f: "f_bat",
  slime_g: "f_slime",
  slime_f: "f_slime",
  golem: "f_golem",
  harpy: "f_harpy",
  dragon: "f_drake",
  spider: "f_spider",
  hydra: "f_chimera",
  wraith: "f_banshee",
  demon: "f_archdemon",
};

export function install() {
  G.FOLLOWERS = Object.fromEntries(
    Object.entries(structuredClone(FOLLOWERS)).map(([id, row]) => [id, { id, filter: "none", ...row }]),
  );
  G.FOLLOWER_FROM = { ...FOLLOWER_FROM };
}
