/*
 * Plays the fishing game through its window, with waits that match the spans of a bite and of a
 * slip, and then checks the state, the toasts and the texts. Each test starts with `enter`, which
 * builds a fresh town, lays out the cords and opens the wharf; `cast` and `deed` then act as the
 * player's finger. The first test is one long visit whose steps build on each other, so the casts
 * left and the fish caught carry over from step to step. The others look at the choice of a cord,
 * at what a draw yields, and at trading fish for amber.
 */
import { expect, test, vi } from "vitest";
import { press, toasts } from "../../../tests/fingers";
import { play } from "../../../tests/new-game";
import { newTown } from "../../../tests/new-town";
import { SECOND } from "../../basics/time";
import { G } from "../../registry";

/**
 * Materials are emptied and the consumables replaced, so just the given cords are at hand. The
 * gear bonus is replaced too, which keeps any real equipment out of the number of casts.
 */
function enter(cords: Record<string, number>, fishCatch = 0) {
  newTown({ type: "b_fishing_hut" });
  G.state.mats = {};
  G.state.consumables = cords;
  G.gearBonus = () => ({ fishCatch }) as ReturnType<typeof G.gearBonus>;
  G.town.openBuilding("b_fishing_hut");
}

/**
 * The button is looked up at each use, because a haul redraws the window and an element kept from
 * before would no longer be the one on show.
 */
const deed = () => G.$<HTMLButtonElement>(".angling .btn")!;
/** From the cast to the latest moment of a bite. */
async function cast() {
  deed().click();
  // The latest bite comes after 2349 ms, so by now the fish is on the line. Even the earliest one,
  // at 950 ms, stays until 3550 ms and has not slipped yet.
  await play(2350);
}

test("who taps while the fish is on the line has it, and each cast is counted once", async () => {
  enter({ line_string: 1 });
  deed().click();
  // The earliest bite comes at 950 ms, so this tap surely falls into the waiting time.
  await play(500);
  deed().click(); // too early: nothing happens
  expect([deed().disabled, G.state.consumables.line_string]).toEqual([true, 0]);
  // Together with the first wait this makes 2400 ms, past the latest moment of a bite.
  await play(1900);
  deed().click();
  expect(toasts()).toEqual(["Caught Gloom Tench! (+3 Wharf XP)"]);
  expect(G.$(".trophy")!.textContent).toContain("Hauled In: Gloom Tench!");

  await cast();
  G.$(".scene")!.dispatchEvent(new Event("pointerdown")); // the water will do, too
  // This is far longer than a fish stays. If the haul had left the slip running, it could cost a
  // further cast, and 2 left of 4 would not hold.
  await play(10 * SECOND);
  expect(G.state.fishing).toMatchObject({ totalCaught: 2, activeLine: { id: "line_string", left: 2 } });
  expect(G.state.mats.fish_carp).toBe(2);

  await cast();
  // Counted from the bite, the whole stay has now passed whenever the bite came. The slip costs a
  // cast, which takes the cord from 2 to 1.
  await play(2600);
  expect(G.$(".told")!.textContent).toBe("The catch slipped loose...");
  await cast();
  G.ui.closeModal(); // who leaves the water loses nothing
  await play(10 * SECOND);
  expect(G.state.fishing).toMatchObject({ totalCaught: 2, activeLine: { left: 1 } });

  G.town.openBuilding("b_fishing_hut");
  // The last catch is still in the log, but it was made before this opening, so no trophy is
  // shown.
  expect(G.$(".trophy")).toBeNull();
  await cast();
  deed().click();
  expect(G.$(".told")!.textContent).toContain("No fishing cord rigged.");
  // The purchase takes the 500 gold, and the window goes straight from the shop offer back to a
  // cord that can be cast.
  press("Buy Hemp Twine");
  expect([G.state.player.gold, deed().textContent]).toEqual([0, "🌊 Cast Line"]);
});

test.each([
  [{ line_string: 1 }, 0.5, "Hemp Twine", 6],
  [{ line_abyssal: 1 }, 0.5, "Deep Thread", 53],
  [{ line_mighty: 2, line_string: 1 }, 0, "Hemp Twine", 4],
])(
  "the first cord at hand is rigged, and lasts longer with the right gear: %o",
  (cords, bonus, name, casts) => {
    // Without a bonus Hemp Twine lasts 4 casts, with a bonus of 0.5 it lasts 6. In the last row it
    // is taken before the other cord, although there are more of that one.
    enter(cords as Record<string, number>, bonus);
    deed().click();
    expect(G.$(".told")!.textContent).toBe(`Casting ${name}... (${casts} casts left)`);
  },
);

test.each([
  ["line_string", 0.399, "Kenomic Carp"],
  ["line_abyssal", 0.194, "Kenomic Carp"],
  ["line_abyssal", 0.197, "Gloom Tench"],
  ["line_string", 0.989, "Clouded Remembrance"],
  ["line_string", 0.991, "Sunken Mythic Coffer"],
])("with %s a draw of %f is %s", async (cord, draw, name) => {
  enter({ [cord]: 1 });
  await cast();
  // The draw is fixed only after the cast, since the waiting time is random as well and would use
  // it up. It holds for one call, the first that the haul makes.
  vi.spyOn(Math, "random").mockReturnValueOnce(draw);
  const before = G.state.inventory.length;
  deed().click();
  expect(G.state.fishing.log).toMatchObject([{ name }]);
  const found = G.state.inventory.slice(before);
  // Only the coffer puts gear into the inventory, exactly one piece and of high quality; for every
  // other catch the list of new items must be empty.
  expect(found.map(({ q }) => q >= 1.72)).toEqual(name.includes("Coffer") ? [true] : []);
});

test("the wharf takes all fish of a kind for Reef Amber, and sells for it", () => {
  enter({});
  // Three fish at 5 amber each make the 15 that the coffer costs, so afterwards nothing is left
  // for a cord at 2.
  G.state.mats = { fish_embered: 3 };
  G.ui.rerender();
  press("Trade All");
  expect(G.state.mats).toEqual({ fish_embered: 0, coral: 15 });
  G.$$("#modal-tabs button")[1].click();
  press("15 Amber");
  press("2 Amber"); // it can't be pressed any more
  expect([G.state.mats.coral, G.state.consumables]).toEqual([0, {}]);
  expect(G.state.inventory.at(-1)!.q).toBeGreaterThanOrEqual(1.72);
});
