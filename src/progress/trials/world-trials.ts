/** The trials of the world and the tides of the day: they turn at midnight in UTC, for all players alike. */

import { own } from "../../basics/own-rows";
import { DAY, daysAndHours, utcDay } from "../../basics/time";
import { blessWith } from "../../hero/blessings";
import { G, provide } from "../../registry";

declare module "../../registry" {
  interface Events {
    /** The trial of the world that runs now. */
    currentEvent(): WorldTrial;
    /** Today's tide. */
    currentBooster(): Tide;
    /** What today's tide adds to a stat, as a share. */
    boosterMul(stat: string): number;
  }
}

export interface WorldTrial {
  id: string;
  name: string;
  badge: string;
  img: string;
  desc: string;
  /** Of its Trial Path. */
  pathTitle: string;
  /** What the end of the path gives. */
  finalTitle: { id: string; name: string };
  /** Who shows that reward. */
  finalSprite: string;
}

interface Tide {
  id: string;
  name: string;
  stat: string;
  val: number;
  desc: string;
}

// biome-ignore format: one row a line
export const MAIN_EVENTS: WorldTrial[] = [
  { id: "ev_colossi", name: "Reign of the Colossi", badge: "WORLD TRIAL", img: "assets/places/spire_order.png", pathTitle: "Path of the Colossi", finalTitle: { id: "colossus_slayer", name: "Colossus-Bane" }, finalSprite: "k_dragoon", desc: "Primordial Colossi stir across the Kenoma. Enter Vespera's Ascent using a Key of Vespera or Solaris Tablet!" },
  { id: "ev_serpent", name: "Serpentfall", badge: "WORLD TRIAL", img: "assets/places/spire_embers.png", pathTitle: "Path of the Serpent", finalTitle: { id: "serpent_sovereign", name: "Serpent Sovereign" }, finalSprite: "k_gladiator", desc: "Cinder-wyrms descend upon the Abyss. Conquer the Spire of Cinder-Wyrms with Ouroboros Keys to claim Serpent Trophies & Mythic gear!" },
  { id: "ev_hollow", name: "Hollow-Tide Vigil", badge: "SEASONAL TRIAL", img: "assets/places/bld_haunted_house.png", pathTitle: "Path of Hollow Shadows", finalTitle: { id: "hollow_warden", name: "Hollow Warden" }, finalSprite: "k_archmage", desc: "Wraith Manors surface across the world map. Purge spectral lords for bonus Gnosis, Chronicle Seals & Mythic spoils." },
  { id: "ev_eclipse", name: "Blood Moon Eclipse", badge: "WORLD TRIAL", img: "assets/places/bld_monumental_guild.png", pathTitle: "Path of the Blood Moon", finalTitle: { id: "eclipse_ascendant", name: "Eclipse Ascendant" }, finalSprite: "k_atlas_vanguard", desc: "Crimson eclipse altars empower Chronicle bosses and accelerate Resonance growth." },
];

// biome-ignore format: one row a line
export const TIDES: Tide[] = [
  { id: "delve", name: "Vault Bounty", stat: "delve", val: 0.5, desc: "+50% Crypt Seals & Key drops active now!" },
  { id: "quest", name: "Questing Tide", stat: "quest", val: 0.5, desc: "+50% Quest Gold, EXP & Gnosis rewards!" },
  { id: "exp", name: "Wisdom Tide", stat: "exp", val: 0.25, desc: "+25% Experience earned from all world & labyrinth foes!" },
  { id: "steps", name: "Pilgrim's Stride", stat: "steps", val: 0.25, desc: "+25% Faster Horizon Path Imprint step progression!" },
  { id: "orns", name: "Gnosis Tide", stat: "orns", val: 0.25, desc: "+25% Gnosis from battles & encounters!" },
  { id: "luck", name: "Fortune Tide", stat: "luck", val: 0.25, desc: "+25% Rare, Mythic & Exalted item drop luck!" },
];

/** In days. */
const CYCLE = 10;
/** Those that the hero carries like a blessing; quests, dungeons and roads ask for theirs. */
const CARRIED = ["exp", "orns", "luck"];
const TRIAL_XP = 0.5;

export function install() {
  provide(G.events, {
    currentEvent: () => MAIN_EVENTS[curCycleIndex() % MAIN_EVENTS.length],
    currentBooster: () => TIDES[utcDay() % TIDES.length],
    boosterMul,
  });
  blessWith(() => {
    const { stat, val } = G.events.currentBooster();
    return CARRIED.includes(stat) ? [[stat, val]] : [];
  });
}

function boosterMul(stat: string) {
  const { stat: ofToday, val } = G.events.currentBooster();
  return (stat === ofToday ? val : 0) + (stat === "event_xp" ? trialBoost() : 0);
}

function trialBoost() {
  const boost = own(G.state.boosts, "ev_xp");
  return boost && boost.until > Date.now() ? boost.v || TRIAL_XP : 0;
}

/** The number of the running trial, counted since the epoch. */
export const curCycleIndex = () => Math.floor(utcDay() / CYCLE);

/** From 1 to 10. */
export const currentEventDay = () => (utcDay() % CYCLE) + 1;

/** When a cycle begins. */
export const cycleStart = (cycle: number) => cycle * CYCLE * DAY;

/** The rest of the trial, as "3d 14h". */
export function eventTimeRemaining() {
  return daysAndHours(cycleStart(curCycleIndex() + 1) - Date.now());
}
