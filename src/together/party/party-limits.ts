/** What the game and the server both hold to in every party. */

import { monsterExp } from "../../hero/experience-curve";

export const MOST_MEMBERS = 6;
const LEVELS_APART = 25;
/** A raid pays as much as 60 monsters, and everything that a hero has on him may raise it. */
export const MOST_MONSTERS = 1000;

/** Whether two levels are close enough to share experience. */
export function canShare(a = 1, b = 1) {
  return Math.abs(a - b) <= LEVELS_APART;
}

/** What a hero of a level can win in one fight, and not more: others have to believe him. */
export function mostExp(level: number) {
  return MOST_MONSTERS * monsterExp(level);
}
