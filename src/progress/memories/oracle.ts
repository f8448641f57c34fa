/** The Oracle: once she comes to a hero by herself, and gives him his first Clouded Remembrance. */

import { h } from "../../basics/page-elements";
import { G } from "../../registry";
import { picture, wayOut } from "../../ui/parts";
import { isQuiet } from "../../ui/windows/back-stack";
import { sitePopup } from "../../world/sites/site-popup";
import { inMemory, UNLOCK_LV } from "./memory-hunts";

declare module "../../save/save-record" {
  interface SaveState {
    /** The Oracle has come. */
    seeressMet?: boolean;
  }
}

/**
 * She looks only when the count of beats divides by this: at 4, 8, 12 and so on.
 */
const LOOK_BEATS = 4;

export function install() {
  G.bus.on("beat", (beats) => {
    // Beats also come before a hero is loaded, so the state is checked before anything is read
    // from it.
    if (beats % LOOK_BEATS || !G.state?.player || G.state.seeressMet) return;
    // If the level is too low or a window is open, nothing is marked, and a later look tries
    // again.
    if (G.state.player.level >= UNLOCK_LV && isQuiet()) appear();
  });
}

function appear() {
  // The mark is set before the gift and saved along with it, so neither the next look nor a reload
  // brings her a second time.
  G.state.seeressMet = true;
  G.gain({ consumables: { mnemonic: 1 } }, "the Oracle");
  G.save();
  sitePopup(
    { dim: true },
    inMemory(picture("heroes/sp_oracle")),
    h("h2", {}, "The Oracle"),
    h(
      "p",
      { class: "question" },
      "“The earth remembers what the Archons made you forget. Take this Clouded Remembrance, Halvenir. Raise a Sanctum of Visions, and the memories will never run dry.”",
    ),
    ["Memories unlocked", "+1 Clouded Remembrance", "Sanctum of Visions can now be built"].map((news) =>
      h("p", { class: "note" }, news),
    ),
    wayOut("Accept", "gold big wide"),
  );
}
