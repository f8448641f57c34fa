/** Friends, parties and the arena. */

import type { Position } from "../basics/places";
import type { Building } from "../save/save-record";

/** What the server tells of another player. */
export interface PlayerCard {
  id: string | number;
  name: string;
  level: number;
  online?: boolean;
  /** His last position. */
  lat?: number;
  lon?: number;
  originTown?: { name?: string; lat?: number; lng?: number };
  buildings?: Building[];
}

/** What another game in this browser tells of its hero. */
export interface Presence {
  name: string;
  level?: number;
  pos: Position | null;
  /** The centre of his town, `G.getOriginCenter()`. */
  origin?: Position;
}

declare module "../registry" {
  interface Registry {
    /** The Grand Crucible. */
    coliseum?: { open(): void };
    social?: {
      snapshot(): object;
      /** The server's last answer about friends and party. */
      st?: { me: PlayerCard["id"]; friends: PlayerCard[]; party?: { members: PlayerCard[] } | null } | null;
      /** Asks the server again. */
      poll(): Promise<void>;
    };
  }
  /** The other games in this browser. */
  interface Net {
    id?: string;
    peers?: Record<string, Presence>;
    send?(type: string, data: object, to?: string): void;
    /** Rooms listen from the start: the channel joins before them. */
    on?(type: string, act: (data: unknown, from: string) => void): void;
  }
  interface Screens {
    arena?(): void;
    chat?(): void;
    friends?(tab?: "f" | "p" | "r"): void;
    party?(): void;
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
    party?: { members?: string[] };
  }
}
