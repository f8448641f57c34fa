/** Raids that all players share, and the factions. */

import type { MapEntity } from "../world/map-entity";

declare module "../registry" {
  interface Registry {
    /** Breaks a rune once the player has chosen who may see the raid boss; then tells `onDone`. */
    promptRuneSummon?(key: string, onDone: () => void): void;
    promptRaidSummon?(
      question: { title?: string; subtitle?: string; days?: number },
      onChoose: (visibility: "public" | "private") => void,
    ): "pending" | true;
    factionLabel?(): string;
    chooseFaction?(): void;
  }
  interface World {
    isPublicRaid?(ent: MapEntity): boolean;
    /** What the server knows of a raid; `gone` when it has fallen. */
    fetchPublicRaid?(id: string): Promise<{ gone?: boolean }>;
    /** Shared raids as the server last told them, by id. */
    _publicRaids?: Record<string, { hp?: number }>;
    damagePublicRaid?(id: string, damage: number): Promise<unknown>;
    /** Forgets a raid that was called and has fallen. */
    markDefeatedSummonedRaid?(id: string): void;
  }
}

declare module "../save/save-record" {
  interface Player {
    faction?: string;
  }
}

declare module "../world/map-entity" {
  interface MapEntity {
    /** A public raid that the server does not know yet. */
    _pendingPublic?: boolean;
  }
}
