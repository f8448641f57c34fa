/** What a player reads and presses, on a page without a browser. */

import { G } from "../src/registry";

export const texts = (selector: string) => G.$$(selector).map(({ textContent }) => textContent);

/** What was told at the edge of the screen, the newest last. */
export const toasts = () => texts("#toasts .toast");

/** Presses what says so, if it can be pressed; without a place, in the popup or else in the window. */
export function press(words: string, place = G.$("#popup.open") ? "#popup" : "#modal") {
  const buttons = G.$$(`${place} button:not(:disabled)`);
  buttons.find(({ textContent }) => textContent!.includes(words))?.click();
}
