/** Raids that all players share, and the factions. */

import type { MapEntity } from "../world/map-entity";

declare module "../registry" {
  interface Registry {
    factionLabel?(): string;
    chooseFaction?(): void;
  }
  interface World {
    /** Gives a called raid to the server, for all players. Until it has taken it, the raid waits with its caller. */
    publishPublicRaid?(raid: MapEntity): Promise<unknown>;
    /** What the server knows of a raid; `gone` when it has fallen. */
    fetchPublicRaid?(id: string): Promise<{ gone?: boolean }>;
    /** Shared raids as the server last told them, by id. */
    _publicRaids?: Record<string, { hp?: number }>;
    damagePublicRaid?(id: string, damage: number): Promise<unknown>;
  }
}

declare module "../save/save-record" {
  interface Player {
    faction?: string;
  }
}
