/** Friends, parties and the arena. */

declare module "../registry" {
  interface Registry {
    /** The Grand Crucible. */
    coliseum?: { open(): void };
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
    /** Won duels, and Grand Crucibles. */
    arena?: { wins?: number; coliseumClears?: number };
  }
}

export {};
