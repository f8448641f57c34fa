/** Strongholds of the map, their Seats and Proxies. */
import type { Screens, Shared } from "./shared";

/**
 * Each entry of the returned table is a function that builds its state only when it is called, so
 * the entries don't disturb each other before then.
 */
export function strongholds({ site }: Shared): Screens {
  // Returns the area it has set up, because the tribute screens pass it on to chooseReward and
  // rec.
  const stronghold = (bracket: number, isHeld = false) => {
    Object.assign(G.state, { conquestOptIn: true, heldAs: ["me"] });
    const area = { id: "settle:1:1", name: "Gloamwatch", pos: G.geo.pos!, h: 3 };
    const { k } = G.settle.BRACKETS[bracket];
    const owner = isHeld ? "me" : "ai";
    const now = Date.now();
    // Writes over the slot that rec gives and leaves its other fields alone. The rampart ends 9e6
    // ms from now, which is two and a half hours.
    Object.assign(G.settle.rec(area).slots[k], {
      owner,
      since: now,
      visit: now,
      rampart: now + 9e6,
      reward: "mats",
    });
    G.settle.rec(area).messages = [{ by: "Phryne", text: "The soup here is worth the siege.", at: 1 }];
    G.state.proofs = { conquest: 40 };
    site("settlement", { area })();
    // The settlement is already drawn by now, so the chosen bracket shows only after the rerender.
    G.ui._settleNav.idx = bracket;
    G.ui.rerender();
    return area;
  };

  return {
    stronghold: () => stronghold(1),
    "own Seat": () => stronghold(1, true),
    "Seat of a Proxy": () => stronghold(0),
    "Seat out of reach": () => stronghold(4),
    "lost duel": () => {
      stronghold(1);
      const { random } = Math;
      // The click has to draw its luck at once, since the former Math.random comes back on the
      // next line.
      Math.random = () => 0; // he takes the blade
      G.$("[data-move=axe]")!.click();
      Math.random = random;
    },
    "tribute offer": () => G.settle.chooseReward(stronghold(1, true), G.settle.BRACKETS[1]),
    "collected tributes": () => {
      stronghold(1, true);
      G.state.pendingTributes = [];
      // Takes a second bracket of the same area id, so that two Seats are held when the tributes
      // are collected.
      G.settle.rec(stronghold(0, true)).slots.b45.accruedDay = 0;
      G.settle.collectRewards();
    },
    "Astral Proxy": () => G.settle.openOthersoulEditor(G.settle.BRACKETS[1]),
    ...Object.fromEntries(
      ["stats", "gear", "follower", "skills", "look", "name"].map((what, way) => [
        `${what} of a Proxy`,
        () => {
          G.settle.openOthersoulEditor(G.settle.BRACKETS[1]);
          // The place of a word in the list is the index of the button: "follower" is 2 and clicks
          // the third .way. Both orders must stay alike.
          G.$$(".way")[way].click();
        },
      ]),
    ),
    "question of the Citadel": () => {
      G.state.conquestOptIn = null;
      site("settlement", {})();
    },
  };
}
