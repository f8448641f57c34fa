/** The Circle of Anguish. */

export {};

declare module "../registry" {
  interface Registry {
    /** The Torment that the player has chosen, 0 to 10. */
    anguish?: { level(): number };
  }
}
