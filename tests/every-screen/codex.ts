/** The codex. */
import type { Screens } from "./shared";

/**
 * Opens the codex once per category, then a page reached by clicking its first row or plate, and a
 * monster popup given its own counts of sightings and kills.
 */
export function codex(): Screens {
  return {
    ...Object.fromEntries(
      ["gear", "spells", "classes", "followers", "adorns"].map((cat) => [
        `codex of ${cat}`,
        () => {
          // Set before opening, so the window can draw this category at once.
          G._cx.cat = cat;
          G.ui.open("codex");
        },
      ]),
    ),
    "page of the codex": () => {
      G.ui.open("codex");
      G.$<HTMLElement>(".codex .row, .codex .plate")!.click();
    },
    "known monster": () => G.ui.monsterCodexPopup(G.monsterDef("wolf")!, { seen: 60, kills: 50 }),
  };
}
