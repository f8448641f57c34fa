/*
 * Checks that `mergeHeroes` counts a deed or purchase once when two devices have each done it.
 * Each case copies one starting state, lets every device act on its own copy, and merges the
 * results with the start as the common past. The expected outcome is what a single device has
 * after doing it once. The merge works on plain states, so no server or sync takes part.
 */
import { expect, test } from "vitest";
import { press } from "../../tests/fingers";
import { newGame } from "../../tests/new-game";
import { DEEDS, prepare } from "../../tests/paid-once";
import { dayText } from "../basics/time";
import { buyLook } from "../figures/hero-look";
import { classView, treeRow, unlockClass } from "../hero/class-change";
import { G } from "../registry";
import type { SaveState } from "../save/save-record";
import { buyWare } from "../town/shop-stock";
import { mergeHeroes } from "./hero-merge";

function holdings({ player, inventory, mats, proofs, consumables, adorns, runes }: Partial<SaveState>) {
  // Gear is compared by number, since the two devices may have made different pieces for the same
  // deed.
  const { gold, orns, level, exp } = player!;
  return { gold, orns, level, exp, gear: inventory!.length, mats, proofs, consumables, adorns, runes };
}

test.each(Object.keys(DEEDS))("a hero who %s on two devices is paid once", (deed) => {
  newGame({ catalogue: {}, level: 30 });
  prepare();
  const before = structuredClone(G.state);
  const [one, other] = [0, 1].map(() => {
    // Each run gets a fresh copy; otherwise the second device would act on top of the first one's
    // changes.
    G.state = structuredClone(before);
    DEEDS[deed]();
    return structuredClone(G.state);
  });
  // A deed that changed nothing would pass the next check without proving anything.
  expect(holdings(one)).not.toEqual(holdings(before));
  expect(holdings(mergeHeroes(before, one, other))).toEqual(holdings(one));
});

/**
 * Each purchase acts on whatever `G.state` is at the moment, so it can be repeated on every
 * device's copy.
 */
const PURCHASES: Record<string, () => void> = {
  "a class": () => unlockClass(classView(treeRow("k_footsoldier")!)),
  "a look": () => buyLook("aura:embers", 40),
  "a spell"() {
    G.ui.openEntity({ id: "arcanist1", type: "arcanist", pos: [50, 20], seed: 1, level: 1 });
    press("●");
  },
  "gear of a shop": () => buyWare(G.state.buildings[0], "ware", 100),
  "gear of a bazaar"() {
    G.ui.openEntity({ id: "bazaar1", type: "bazaar", pos: [50, 20] });
    press("●");
  },
  "a companion of an Order"() {
    G.guilds.openHall("conquest", null, "shop");
    press("20 Seals");
  },
};

test.each(Object.keys(PURCHASES))("%s that two devices have bought apart is paid once", (ware) => {
  newGame({ level: 30 });
  // The holdings stay well above zero, so that a second payment would show in what is left.
  Object.assign(G.state.player, { gold: 1e6, orns: 1e6 });
  G.state.proofs = { conquest: 40 };
  G.cosm.st().ichor = 100;
  G.guilds.ensure("conquest").lvl = 10;
  const stock = [{ ...G.makeItem("sword", 1), uid: "ware" }];
  G.state.buildings = [{ id: "b0", type: "b_shop", pos: [50, 20], stock }];
  // The bazaar's stock is filed under its id and the day, so it must carry today's date to be
  // found.
  G.state.bazaars = { [`bazaar1:${dayText()}`]: { gear: stock, goods: [] } };
  const before = structuredClone(G.state);
  const [one, other] = [0, 1].map(() => {
    G.state = structuredClone(before);
    PURCHASES[ware]();
    return structuredClone(G.state);
  });
  const left = ({ player, proofs, cosm, guilds }: Partial<SaveState>) => [
    player!.gold,
    player!.orns,
    proofs,
    cosm!.ichor,
    guilds!.conquest.xp,
  ];
  expect(left(one)).not.toEqual(left(before));
  expect(left(mergeHeroes(before, one, other))).toEqual(left(one));
});

// The same deed gives none, one or two pieces. One and two must merge to two, not three, whichever
// hero is leading.
test("whoever has found more for the same deed keeps it", () => {
  const G = newGame();
  const before = structuredClone(G.state);
  const [none, one, two] = [0, 1, 2].map((pieces) => {
    G.state = structuredClone(before);
    G.gain({ gold: 1, items: Array.from({ length: pieces }, () => G.makeItem("sword", 1)) }, "chest 1");
    return structuredClone(G.state);
  });
  // What the hero owned before is subtracted, so only pieces from the chest count.
  const found = (leading: SaveState, other: SaveState) =>
    mergeHeroes(before, leading, other).inventory!.length - before.inventory.length;
  expect([found(none, two), found(one, two), found(two, one), found(two, none)]).toEqual([2, 2, 2, 2]);
});
