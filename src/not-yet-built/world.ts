/** The factions. */

export {};

/**
 * Types the optional faction calls on the registry and the player's `faction`.
 */
declare module "../registry" {
  interface Registry {
    factionLabel?(): string;
    chooseFaction?(): void;
  }
}

declare module "../save/save-record" {
  interface Player {
    faction?: string;
  }
}
