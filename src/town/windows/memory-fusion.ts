/** The crucible of the Sanctum: the hero picks the Soul-Charms that are to be fused. */

import { h } from "../../basics/page-elements";
import { charmRow } from "../../progress/memories/charm-parts";
import { SET } from "../../progress/memories/fusion";
import { type SoulCharm, spareCharms } from "../../progress/memories/soul-charms";
import { G } from "../../registry";
import { button, empty, searchField, tickable } from "../../ui/parts";
import { holds } from "../../ui/search";

/** What the player seeks and has chosen; it waits for him while the window is closed. */
export interface FusionChoice {
  q: string;
  /**
   * The uids of ticked charms. One may stay in here after its charm is worn or locked, so the set
   * is matched against the spare charms before it is used.
   */
  chosen: Set<string>;
}

export const nothingChosen = (): FusionChoice => ({ q: "", chosen: new Set() });

/**
 * The list and the summary are two lasting elements that draw and addUp refill separately. Typing
 * therefore redraws the list alone and leaves the search field in place. The choice object is
 * changed directly, which is how it outlives the window.
 */
export function memoryFusion(choice: FusionChoice) {
  const list = h("div");
  const summary = h("div", { class: "fused" });
  draw();
  addUp();
  return [
    h(
      "p",
      { class: "note" },
      "Oracles can distill shattered memories from 3 unused Soul-Charms into Clouded Remembrances. Select multiples of 3 to fuse sets at once.",
    ),
    searchField(choice.q, (typed) => {
      choice.q = typed;
      draw();
    }),
    summary,
    list,
  ];

  function draw() {
    const found = spareCharms().filter(({ name }) => holds([name], choice.q));
    const none = empty("No unused, unlocked Soul-Charms available for Memory Fusion.");
    list.replaceChildren(...(found.length ? found.map(lot) : [none]));
  }

  // Counts the chosen charms that are spare now, including those the search hides. With sets of
  // three, 7 chosen charms make 2 sets: the button says 6, yet echoConvert receives all 7 uids and
  // one is left over.
  function addUp() {
    const chosen = spareCharms().flatMap(({ uid }) => (choice.chosen.has(uid) ? uid : []));
    const sets = Math.floor(chosen.length / SET);
    const fuse = () => {
      G.echoConvert(chosen);
      // The whole choice is emptied, leftovers included, before the window is drawn again.
      choice.chosen.clear();
      G.ui.rerender();
    };
    const selectAll = () => {
      // Goes through the spare charms without regard to the search text.
      for (const { uid } of spareCharms()) choice.chosen.add(uid);
      draw();
      addUp();
    };
    summary.replaceChildren(
      h("span", {}, `Selected: ${chosen.length} (Sets of 3: ${sets})`),
      button("Select All", selectAll),
      sets
        ? button(`Fuse ${sets * SET} → ${sets} Remembrance(s)`, fuse, "gold wide")
        : button("Select 3+ Unused Soul-Charms", null, "wide"),
    );
  }

  function lot(charm: SoulCharm) {
    return tickable(charm.uid, choice.chosen, addUp, (box) => charmRow(charm, { box }));
  }
}
