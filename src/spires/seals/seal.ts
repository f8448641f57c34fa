/** A seal of a door is a small game. */

import type { Random } from "../../basics/chance";

/** Draws the game into its box; `solved` ends it after a moment, in which the player sees what he has done. */
export type Seal = (box: HTMLElement, r: Random, solved: (afterMs: number) => void) => void;

/** The player has not stepped away. */
export function isOnPage(box: HTMLElement) {
  return !!box.closest(".open");
}
