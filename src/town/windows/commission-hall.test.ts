/*
 * Plays the commission hall through its windows, by opening halls and pressing buttons, and
 * compares what the card, the purse and the channel then show. The helper claim reads and claims
 * in two halls in a row, so one call proves that both share one commission. The first test moves
 * the kill count and the clock between such calls; the second posts a contract twice with gold for
 * one.
 */
import { expect, test, vi } from "vitest";
import { press, toasts } from "../../../tests/fingers";
import { newTown, visit } from "../../../tests/new-town";
import { joinChannel } from "../../../tests/peers";
import { DAY } from "../../basics/time";
import { G } from "../../registry";

/** Reads the commission in the hall at home and in one just entered, and takes what is due. */
function claim() {
  // The last match is the one that counts: a paid card shows both the progress and the tick, and
  // the tick comes later. The third value returned is the gold gained in both halls together.
  const { gold } = G.state.player;
  visit({ id: "v", type: "b_seekers_lodge", pos: [50, 20] });
  const told = ["b1", "v"].map((id) => {
    G.town.openBuilding(id);
    const progress = G.$(".lodge .card")!
      .textContent!.match(/\d+\/50|✓/g)!
      .at(-1);
    press("Claim");
    return progress;
  });
  return [...told, G.state.player.gold - gold];
}

// The first reading sets the base at 1000 kills, so 1060 fills the fifty and pays once. Setting
// the clock back a day doesn't pay again. Two days forward from there a new day begins, with its
// base at 2000, hence 0/50.
test("fifty monsters a day are paid once, in whichever hall and by whatever clock", () => {
  newTown({ type: "b_seekers_lodge" });
  const { stats } = G.state.player;
  stats.kills = 1000;
  expect(claim()).toEqual(["0/50", "0/50", 0]);
  stats.kills = 1060;
  expect(claim()).toEqual(["50/50", "✓", 15_000]);
  stats.kills = 2000;
  vi.setSystemTime(Date.now() - DAY);
  expect(claim()).toEqual(["✓", "✓", 0]);
  vi.setSystemTime(Date.now() + 2 * DAY);
  expect(claim()).toEqual(["0/50", "0/50", 0]);
});

test("a contract is paid, and sent to the others", () => {
  newTown({ type: "b_seekers_lodge" });
  G.state.player.gold = 60_000;
  const channel = joinChannel();
  G.town.openBuilding("b1");
  // The first press takes 50,000 of the 60,000 gold. The second finds 10,000, is refused, and
  // sends nothing.
  for (const _twice of [1, 2]) press("Post a contract");
  const contract = { by: "Ariston", reward: 50_000, task: "Slay 25 monsters" };
  expect(channel.heard("bounty")).toEqual([["bounty", contract, null]]);
  expect([G.state.player.gold, ...toasts()]).toEqual([
    10_000,
    "Contract posted for other players.",
    "Not enough gold.",
  ]);
});
