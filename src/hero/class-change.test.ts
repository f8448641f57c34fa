/*
 * Checks class ownership, unlocking and changing against the real class tree. Views are built
 * through treeRow and classView, as the code under test expects, then put to the verdict, the
 * payment and the class screen. One test carries a single hero through several changes and a
 * reload, so its steps rely on each other and must stay in order.
 */
import { expect, test } from "vitest";
import { press } from "../../tests/fingers";
import { newGame } from "../../tests/new-game";
import { metric } from "../data/lifetime-metrics";
import { classView, switchClass, treeRow, unlockClass } from "./class-change";

/**
 * The id must be in the tree; the assertion on the row hides a missing one from the type checker.
 */
const view = (id: string) => classView(treeRow(id)!);

test("every class of the tree is one of the catalogue, and every prerequisite can be had", () => {
  const G = newGame();
  expect(G.TREE_CLASSES).toHaveLength(67);
  for (const { id, req, desc } of G.TREE_CLASSES) {
    expect([id, G.classDef(id)?.id]).toEqual([id, expect.any(String)]);
    // Each prerequisite must lead to a row, by either of its ids; one that led nowhere could not
    // be named or met.
    expect(req.map(treeRow)).not.toContain(undefined);
    expect(desc).toMatch(/^[A-Z].+\.$/);
  }
  const row = (id: string) => treeRow(id);
  expect(row("k_footsoldier")).toMatchObject({ cost: 10_000, req: ["warrior", "k_warrior"] });
  expect(row("k_lancer")!.req).toEqual(["k_squire", "k_court_mage", "k_shadowmaker"]);
  // Asked for by its other id, the class comes back under its main one.
  expect(row("summoner")).toMatchObject({ id: "k_summoner", tier: 9, cost: 11_000_000, path: "summoner" });
  expect(row("k_nyx_corvus")).toMatchObject({ name: "Night Aeon Korax", shards: 15_000, req: ["k_nyx"] });
  expect(row("k_nyx_corvus")!.desc).toMatch(
    /^Celestial Night Aeon of the Korax constellation\. Unlocks .+ and .+\.$/,
  );
});

// Columns are class, hero level, owned classes and the verdict: true, or the exact refusal. The
// pair at levels 24 and 25 holds the level limit, which is tested before any prerequisite.
test.each([
  ["k_warrior", 1, [], true],
  ["k_footsoldier", 24, ["warrior"], "Requires Level 25"],
  ["k_footsoldier", 25, ["warrior"], true],
  ["k_footsoldier", 25, ["mage"], "Requires: Fighter"],
  ["k_lancer", 75, ["k_court_mage"], true], // through the arrow
  ["k_lancer", 75, ["mage"], "Requires: Shieldbearer (or arrow from: Court Hexer, Shadewright)"],
  ["k_handler", 49, [], "Requires Level 50"],
  ["k_handler", 50, [], "Requires arrow from: Shieldbearer or Court Hexer or Shadewright"],
  ["k_attuner", 150, [], true],
  ["k_grand_dragoon", 150, ["valkyrie"], true], // of older saves
  ["k_nyx_corvus", 300, ["k_nyx"], "Unlock in Aeon Workshop (Spire Shards)"],
  ["k_nyx_corvus", 300, ["k_nyx_corvus"], "Requires: Night Aeon"],
])("%s at level %i with %j: %s", (id, level, ownedClasses, expected) => {
  const G = newGame({ level });
  // Replaces the starting classes, so that the verdict depends on the listed ones.
  Object.assign(G.state.player, { ownedClasses });
  const verdict = G.classCanUnlock(view(id));
  expect(verdict.ok || verdict.why).toBe(expected);
});

test("a class is paid once, changes the hero, and survives a reload", () => {
  let G = newGame({ hero: "mage", level: 25 });
  const { player } = G.state;
  const before = G.calcStats();
  // One short of the price of 10,000: neither class nor purse may change.
  player.orns = 9999;
  unlockClass(view("k_archmage"));
  expect([player.classId, player.orns]).toEqual(["mage", 9999]);

  // 25,000 less one price leaves 15,000. The second call finds the class owned and merely switches
  // to it, so nothing is paid twice.
  player.orns = 25_000;
  unlockClass(view("k_archmage"));
  unlockClass(view("k_archmage")); // a second tap, before the page has changed
  expect([player.classId, player.orns]).toEqual(["k_archmage", 15_000]);
  expect(player.learned).toContain("x_undertow");
  expect(G.calcStats().mag).toBeGreaterThan(before.mag);

  delete G.itemByUid(player.equipped.weapon)!.cid; // a plain staff: no thing for fighters
  unlockClass(view("k_warrior"));
  expect(player.equipped.weapon).toBeNull();
  // The weapon must be gone from the active preset as well, or the two would disagree about what
  // is worn.
  expect(G.getEquipped()).toEqual(player.presets!.default);
  expect([player.hp, player.mp]).toEqual([expect.any(Number), G.calcStats().maxMp]);
  // Taken off, not lost: the staff is still in the inventory.
  expect(G.state.inventory.filter(({ type }) => type === "staff")).toHaveLength(1);
  switchClass(view("k_mage"));
  // Fighter and mage count twice each and the archmage once, which makes five ids, while the
  // metric below counts three classes.
  expect(player.ownedClasses).toHaveLength(5); // the starters under both their ids
  expect([metric("classes"), G.cosm.ownsTitle("polymath")]).toEqual([3, false]);

  const stored = { halvenir_save_v1: localStorage.getItem("halvenir_save_v1")! };
  // Starts without a hero on the stored save, so what follows comes from loading, not from the
  // objects changed above.
  G = newGame({ hero: null, stored });
  G.load();
  // Both spellings of a starter must still be recognised.
  expect(["mage", "k_mage", "k_warrior", "k_archmage"].map((id) => G.isClassOwned(id))).not.toContain(false);
  expect(G.classDef(G.state.player.classId)!.id).toBe("mage");
});

test("the class screen leads from path to path, and shows celestial classes only to their owners", () => {
  const G = newGame({ level: 200 });
  const names = () => G.$$("#modal-body .class-card b").map((name) => name.textContent);
  G.ui.open("classes");
  expect(names().slice(0, 5)).toEqual(["Fighter", "Hoplite", "Shieldbearer", "Spearwarden", "Hexblade"]);
  press("Celestials");
  expect(names()).toEqual(["Elemental Gods", "High Elem. Gods", "Aeon Incarnate"]);
  press("Valor");
  // An entry among the ordinary owned classes isn't enough for a celestial one; it appears once
  // celestialClasses lists it.
  G.state.player.ownedClasses.push("k_titanguard_ursa");
  G.ui.rerender();
  expect(names()).not.toContain("🌟 Colossguard Arktos");
  G.state.celestialClasses = ["k_titanguard_ursa"];
  G.ui.rerender();
  press("Colossguard Arktos");
  expect(G.$(".class-page .leafing span")!.textContent).toBe("12 / 13 · Colossguard Arktos");
  G.$(".class-page .deed button")!.click();
  // The change also closes the popup that the button was in.
  expect([G.state.player.classId, G.$("#popup.open")]).toEqual(["k_titanguard_ursa", null]);
});
