/*
 * Checks the Apothecary's daily choice, its payment with interchangeable draughts, and the
 * ingredients that battles bring in. The clock is set before the hut opens, because the choice
 * depends on the UTC day. Stock is written straight into the state, and the window is then drawn
 * again and worked through its buttons. The battle test needs no window: it feeds fixed random
 * draws to G.boostRewards and reads what was added.
 */
import { expect, test, vi } from "vitest";
import { toasts } from "../../../tests/fingers";
import { newTown } from "../../../tests/new-town";
import { noRewards } from "../../battle/rules/rewards";
import { G } from "../../registry";

/** The brews that a hut of this level offers. */
function enter(level: number, now = Date.UTC(2026, 4, 4, 22, 30)) {
  newTown({ type: "b_herbalist", level });
  vi.setSystemTime(now);
  G.town.openBuilding("b_herbalist");
  return G.$$(".herbalist .card header b").map(({ textContent }) => textContent);
}

test("the changing brews are the same for all players on a day, and a higher level sees more of them", () => {
  const first = enter(1);
  // The clock stands at 22:30 UTC, an hour and a half before the change. Seven staples and 5 + 1
  // changing brews make 13.
  expect(G.$(".sign time")!.textContent).toBe("Daily rotating brews refresh in 1h 30m (13/19 active).");
  const all = enter(10);
  // Level 6 sees 7 + 11 brews. Level 7 reaches all 12 changing ones, so higher levels add nothing.
  expect([first.length, enter(6).length, enter(7).length, all.length]).toEqual([13, 18, 19, 19]);
  expect(first).toEqual(all.slice(0, 13));
  expect(all.slice(7, 10)).toEqual(["Clear Ichor", "Travelling Doctor's Nostrum", "Feral Infusion"]);
  const tomorrow = enter(10, Date.UTC(2026, 4, 5));
  expect(tomorrow.slice(0, 7)).toEqual(all.slice(0, 7));
  expect(tomorrow).not.toEqual(all);
});

test("a brew takes the draught that it names before the one that also serves, and all or nothing", () => {
  enter(1);
  const { state } = G;
  state.consumables = { hp_l: 6, u_large_health_potion: 13 };
  state.mats = { bottle_great: 2 };
  // Looked up afresh on each use, since a redraw may replace the card. Staples come first, so this
  // finds the brew itself before a changing one that merely needs it.
  const card = () => G.$$(".herbalist .card").find((one) => one.textContent!.includes("Greater Health"))!;
  const press = (label: string) =>
    [...card().querySelectorAll("button")].find(({ textContent }) => textContent === label)!.click();
  G.ui.rerender();
  press("+");
  expect(card().querySelector(".short")!.textContent).toBe("20 Large Health Draught(Held: 19)");
  // Now 6 + 15 cover the 20: all 6 of hp_l go first, then 14 of the other, which leaves 1.
  state.consumables.u_large_health_potion = 15;
  G.ui.rerender();
  press("HOLD TO BREW");
  expect([state.consumables, state.mats, state.player.stats.brewed]).toEqual([
    { hp_l: 0, u_large_health_potion: 1, u_greater_health_potion: 2 },
    { bottle_great: 0 },
    2,
  ]);
  expect(toasts()).toEqual(["Brewed Greater Health Draught ×2!"]);
  expect(card().textContent).toContain("NEED REAGENTS");
});

test("beaten monsters carry herbs and phials, other heroes don't", () => {
  newTown();
  const carried = (pvp: boolean, ...draws: number[]) => {
    const random = vi.spyOn(Math, "random");
    for (const draw of draws) random.mockReturnValueOnce(draw);
    const rewards = noRewards();
    G.boostRewards(rewards, {}, { pvp });
    // Drops draws that were queued but not used, so they can't reach the next call.
    random.mockReset();
    return rewards.mats;
  };
  // The draws sit at the edges: 0.13 still brings a herb and 0.14 doesn't; 0.07 still brings a
  // phial and 0.08 doesn't.
  expect(carried(false, 0.13, 0.99, 0.07, 0.5)).toEqual({ cm_bone: 1, bottle_large: 1 });
  expect(carried(false, 0.14, 0.08)).toEqual({});
  // Even the lowest draws bring nothing after a fight against another hero.
  expect(carried(true, 0, 0, 0, 0)).toEqual({});
});
