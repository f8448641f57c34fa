import { expect, test, vi } from "vitest";
import { press, toasts } from "../../../tests/fingers";
import { newTown, visit } from "../../../tests/new-town";
import { joinChannel, meet, say } from "../../../tests/peers";
import { DAY } from "../../basics/time";
import { G } from "../../registry";

/** Reads the commission in the hall at home and in one just entered, and takes what is due. */
function claim() {
  const { gold } = G.state.player;
  visit({ id: "v", type: "b_seekers_lodge", pos: [50, 20] });
  const told = ["b1", "v"].map((id) => {
    G.town.openBuilding(id);
    const progress = G.$(".lodge .bar")!.textContent;
    press("Claim");
    return progress;
  });
  return [...told, G.state.player.gold - gold];
}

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

test("a contract costs nothing while nobody can read it, and others are told of it", () => {
  newTown({ type: "b_seekers_lodge" });
  G.state.player.gold = 60_000;
  G.town.openBuilding("b1");
  press("Post a contract");
  expect(G.state.player.gold).toBe(60_000);

  const channel = joinChannel();
  meet("p2");
  press("Post a contract");
  const [[type, contract]] = channel.heard();
  say("p2", type as string, contract as object);
  press("Post a contract");
  expect([G.state.player.gold, ...toasts()]).toEqual([
    10_000,
    "Nobody is here to read it: your gold stays with you.",
    "Contract posted for other players.",
    "Ariston · New contract: slay 25 monsters for 50.0k gold",
    "Not enough gold.",
  ]);
});
