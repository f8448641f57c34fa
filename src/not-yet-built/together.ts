/** Friends, parties and the arena. */

export {};

declare module "../registry" {
  interface Registry {
    /** The Grand Crucible. */
    coliseum?: { open(): void };
    social?: { snapshot(): object; st?: unknown };
  }
  interface Screens {
    arena?(): void;
    chat?(): void;
    friends?(): void;
    party?(): void;
  }
}

declare module "../data/monster-species" {
  interface MonsterDef {
    /** A construct of the arena. */
    champ?: boolean;
  }
}

declare module "../save/save-record" {
  interface SaveState {
    party?: { members?: unknown[] };
  }
}
