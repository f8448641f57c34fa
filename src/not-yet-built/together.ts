/** The arena, and chat. */

import { hash, pick, randInt, rng } from "../basics/chance";
import { G, layer } from "../registry";
import type { PlayerCard } from "../together/social";
import type { MonsterEntity } from "../world/map-entity";

declare module "../registry" {
  interface Registry {
    /** A combat construct; the same seed gives the same one. */
    arenaChampion(level: number, seed: string): MonsterEntity;
    /** This week's rules of the arena. */
    arena?: { activeHouseRules?(): string[] };
    /** The Grand Crucible. */
    coliseum?: { open(): void };
    /** The ranking of the players, drawn into a window. */
    renderLeaderboards?(body: HTMLElement): void;
    /** The players of the rankings, as the server has told last. */
    _leaderboardCache?: PlayerCard[];
  }
  interface Screens {
    arena?(): void;
    chat?(): void;
  }
}

declare module "../data/monster-species" {
  interface MonsterDef {
    /** A construct of the arena. */
    champ?: boolean;
  }
}

declare module "../world/map-entity" {
  interface MapEntity {
    /** An opponent in the arena. */
    champ?: boolean;
  }
}

declare module "../save/save-record" {
  interface SaveState {
    /** Won duels and Grand Crucibles, and the rating. */
    arena?: { wins?: number; coliseumClears?: number; rating?: number };
    /** Arena Sigils. */
    arenaTokens?: number;
  }
}

const GUARDS = "warrior k_templar k_gladiator k_dragoon k_shadowmancer".split(" ");

/** Until the arena sends its constructs, these guards stand in for them: a few looks, and one way to fight. */
export function install() {
  for (const look of GUARDS) {
    const id = `champ_${look}`;
    G.MONSTERS[id] = {
      ...{ id, name: "Combat Construct", sprite: `heroes/${look}_side`, filter: "none", family: "humanoid" },
      ...{ tiers: [1, 11], el: "physical", weak: [], resist: [], immune: [], sImm: [], champ: true },
      sk: ["m_stomp", "m_bleedslash", "m_guard"],
    };
  }
  layer(G, "monsterName", (earlier) => (ent) => (ent.champ && ent.name) || earlier(ent));
  G.arenaChampion = (level, seed) => {
    const r = rng(hash("champ", seed));
    const mid = `champ_${pick(GUARDS, r)}`;
    const ofSeed = Math.max(1, level + randInt(-2, 2, r));
    const construct = { id: `champ-${seed}`, type: "monster", rank: "risen", champ: true } as const;
    return { ...construct, mid, level: ofSeed, tier: G.tierForLevel(level), pos: [0, 0] };
  };
}
