/*
 * Plays through the codex as a reader would: each test opens it in a new game, presses buttons by
 * their text and reads the page back. The view in G._cx outlives a redraw, so chapter, tier,
 * search and length of the list carry over within a test. Changes made straight to G.state show
 * only once the book is drawn again, by opening it or by pressing a chapter or tier.
 */
import { expect, test, vi } from "vitest";
import type { CodexItemRow } from "../../catalogue/rows";
import { newGame, play } from "../../tests/new-game";
import { untranslated } from "../../tests/untranslated";
import { CHAPTERS } from "./chapters";
import { classPage, followerPage, gearPage, gemPage } from "./pages";

/** The codex, open on its window, and the ways to leaf through it. */
function open() {
  const G = newGame();
  const codex = () => G.ui.open("codex");
  codex();
  const texts = (selector: string) => G.$$(`.codex ${selector}`).map(({ textContent }) => textContent);
  // The whole text must match, so "T1" can't hit "T11". Where no button has it, the click throws
  // and the test fails.
  const press = (text: string) =>
    G.$$(".codex button")
      .find((one) => one.textContent === text)!
      .click();
  const search = (text: string) => {
    // Setting a value from code fires no input event, so the event is sent by hand.
    const field = G.$<HTMLInputElement>(".codex .search")!;
    field.value = text;
    field.dispatchEvent(new Event("input"));
  };
  return { G, codex, texts, press, search, tally: () => texts(".tally")[0] };
}

test("whom the hero has not met is a shadow without a name, yet found by it", async () => {
  const { G, codex, texts, search, tally } = open();
  const all = Object.values(G.MONSTERS).filter(({ champ }) => !champ).length;
  expect(tally()).toBe(`${all} entries · 0 discovered`);
  search("grey");
  await play(199);
  // The second search starts the 200 ms anew: 398 ms after the first the list still stands, and
  // one more brings it. Spaces and capitals check that the query is trimmed and lowercased.
  search(" greyMAW ");
  await play(199);
  expect(tally()).toBe(`${all} entries · 0 discovered`); // while somebody types, the list stays
  await play(1);
  expect([tally(), texts(".plate b"), texts(".plate small")]).toEqual([
    "1 entries · 0 discovered",
    ["???"],
    ["T2 · beast"],
  ]);
  expect(G.$<HTMLImageElement>(".plate img")!.style.getPropertyValue("--tint")).toBe("brightness(0)");
  G.state.codex.wolf = { seen: 1, kills: 1 };
  // The number of discovered entries is counted when the book is drawn, not when the list is
  // sifted, hence the reopening.
  codex(); // the book lies open where it was
  expect([tally(), texts(".plate b"), texts(".plate small")]).toEqual([
    "1 entries · 1 discovered",
    ["Greymaw"],
    ["T2 · beast · 1 kill"],
  ]);
  G.$(".codex .plate")!.click();
  expect(G.$("#popup h2")!.textContent).toBe("Greymaw");
});

test("bosses are known sooner than others, and only monsters can be incomplete", () => {
  const { G, press, tally } = open();
  const box = () => G.$<HTMLInputElement>(".codex .tick-box");
  const all = Object.values(G.MONSTERS).filter(({ champ }) => !champ).length;
  // With the same 20 kills the boss is complete and the wolf isn't. The box therefore hides one
  // entry, while both still count as discovered, since that number ignores the filters.
  G.state.codex = { lucifer: { seen: 1, kills: 20 }, wolf: { seen: 1, kills: 20 } };
  box()!.click();
  press("All");
  expect(tally()).toBe(`${all - 1} entries · 2 discovered`);
  press("Gems");
  expect([tally(), box()]).toEqual([`${G.CODEX.adorns.length} entries · 0 owned`, null]);
  press("T11");
  expect([tally(), G.$(".codex .empty")!.textContent]).toEqual(["0 entries · 0 owned", "No such page."]);
  press("Monsters");
  // Neither a change of chapter nor the missing box resets the tier or the tick.
  expect([box()!.checked, G._cx.tier]).toEqual([true, 11]);
});

test("the list shows 48 things, and as many more whenever it is asked", () => {
  const { G, codex, press, texts } = open();
  // Adds up the entries that each part of the long list stands for, by its --things.
  const shown = () =>
    G.$$(".codex .part").reduce((sum, { style }) => sum + Number(style.getPropertyValue("--things")), 0);
  press("Gems");
  const counts = [shown()];
  for (let i = 0; i < 2; i++) {
    press("Show more");
    counts.push(shown());
  }
  // The third page would reach 144, but there are 98 gems, and with all of them shown the button
  // is gone.
  expect([counts, texts(".btn")]).toEqual([[48, 96, 98], []]);
  codex(); // it stays as long as it was
  expect(shown()).toBe(98);
  press("Gear");
  expect(shown()).toBe(48);
});

test("a page tells what there is, and nothing of what there isn't", () => {
  const { G, press } = open();
  const lines = () =>
    G.$$("#popup .site-popup > *")
      .map(({ textContent }) => textContent)
      .filter(Boolean);
  const piece: CodexItemRow = {
    id: "c",
    name: "Bare Ring",
    tier: 2,
    rar: "Rare",
    ty: "ring",
    fam: "all",
    st: {},
  };
  G.CODEX_ITEMS.c = piece;
  gearPage(piece);
  expect(lines()).toEqual(["Bare Ring", "Tier 2 · Rare · Ring · All classes", "Close"]);
  // "loved" must leave no trace: only "Poisoned" is expected among the immunities.
  gearPage({ ...piece, st: { att: 4, ward: 0.03 }, fx: "Accuracy: +5%", imm: ["poisoned", "loved"], ad: 2 });
  expect(lines().slice(2, -1)).toEqual([
    "Attack 4 · Ward 3%",
    expect.stringContaining("Accuracy: +5%"),
    "Immune: Poisoned",
    "Adornment slots: 2",
  ]);
  gemPage({ id: "ca", name: "Nothing", tier: 9, rar: "Celestial", st: {}, aug: 1 });
  expect(lines().slice(1, 3)).toEqual([
    "Tier 9 · Celestial · Celestial Augment",
    "Socketable adornment gem.",
  ]);
  classPage({ ...G.CLASSES.k_archmage, skills: [] });
  expect(lines().join()).not.toContain("Spells");

  press("Gems");
  G.$(".codex .row")!.click();
  const leaf = (label: string) => G.$<HTMLButtonElement>(`#popup [aria-label=${label}]`)!;
  expect([leaf("Previous").disabled, G.$("#popup .leaves")!.textContent]).toEqual([true, "‹1 / 98›"]);
  leaf("Next").click();
  expect(G.$("#popup h2")!.textContent).toBe(G.$$(".codex .name")[1].textContent);

  // Stubbed, so that the visit is recorded without the building opening.
  const visit = vi.spyOn(G.town, "openBuilding").mockReturnValue();
  press("Followers");
  G.$(".codex .row")!.click();
  G.$$("#popup button")
    .find(({ textContent }) => textContent!.includes("Visit"))!
    .click();
  expect([visit.mock.lastCall, G.$("#popup")!.classList.contains("open")]).toEqual([["b_bestiary"], false]);
});

test("a companion of several tiers has a page for each, and is owned as what he is", () => {
  const { G, press, texts } = open();
  G.state.followers = ["f_centaur"];
  // Set directly, so no typing delay has to pass; the press then draws with it.
  G._cx.q = "centaur";
  press("Followers");
  expect([texts(".tally"), texts(".has .note")]).toEqual([
    ["2 entries · 1 owned"],
    [expect.stringMatching(/^T7/)],
  ]);
  // Entries are sorted by tier, so the first row is the tier 5 page, although the one owned is T7.
  G.$(".codex .row")!.click();
  expect(G.$("#popup")!.textContent).toMatch(/Tier 5 · Rare Follower.*Tier 5 Rare follower/s);
});

test("the book speaks every language", async () => {
  const { G } = open();
  // Everything has been met, so real names and kills are drawn instead of "???".
  for (const id of Object.keys(G.MONSTERS)) G.state.codex[id] = { seen: 1, kills: 3 };
  for (const [key, { entries }] of Object.entries(CHAPTERS)) {
    const every = key === "gear" ? 12 : 1; // its rows are told of often enough
    const some = entries().filter((_, i) => i % every === 0);
    document.body.append(...some.map(({ draw }) => draw(() => {})));
  }
  const [gem] = G.CODEX.adorns;
  const piece = G.CODEX.items.find(({ fx, imm }) => fx && imm?.length)!;
  for (const page of [
    () => gearPage(piece),
    () => gemPage(gem),
    () => classPage(G.CLASSES.k_archmage),
    () => followerPage(G.FOLLOWERS.f_flame),
  ]) {
    page();
    // Appending moves the page out of the popup, so it's still in the document when the texts are
    // checked.
    document.body.append(G.$("#popup-body")!.firstChild!);
  }
  expect(await untranslated()).toEqual([]);
});
