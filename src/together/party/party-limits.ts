/** What the game and the server both hold to in every party. */

export const MOST_MEMBERS = 6;
const LEVELS_APART = 25;

/** Whether two levels are close enough to share experience. */
export function canShare(a = 1, b = 1) {
  return Math.abs(a - b) <= LEVELS_APART;
}
