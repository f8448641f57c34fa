/*
 * Drives the companions window as a player would, by clicking its plates, and compares game state
 * and requests before and after. The first test reads what each spirit adds to stats, spoils and
 * sight; the second wears badges while the server does not answer, then lets the beat deliver
 * them. Both start from the level 25 hero that beforeEach makes.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { newGame, play } from "../../../tests/new-game";
import type { Rewards } from "../../bag/purse";
import { G } from "../../registry";

// Level 25 is exactly the goal of Kenoma Survivor, so that badge is earned from the start.
beforeEach(() => {
  newGame({ level: 25 });
});

const plate = (name: string) =>
  G.$$("#modal article")
    .find(({ textContent }) => textContent!.includes(name))!
    .querySelector<HTMLButtonElement>(".btn")!;

test("one spirit is always with the hero, and its share moves with the choice", () => {
  const gains = () => {
    const { expBonus, luck } = G.calcStats();
    const rewards = { exp: 0, gold: 0, orns: 100, mats: {} } as Rewards;
    G.boostRewards(rewards, {});
    return [expBonus, luck, rewards.orns, G.viewRange()];
  };
  const view = G.viewRange();
  expect(gains()).toEqual([0.03, 0.01, 100, view]);
  G.companions.open();
  for (const [name, expected] of [
    ["Ironhound Pup", [0, 0.01, 103, view]],
    ["Cinder Owl", [0, 0.04, 100, view]],
    ["Void Wisp", [0, 0.01, 100, Math.round((view / 1.1) * 1.15)]],
  ] as const) {
    // The plate is looked up afresh for each name, as a click may redraw the window.
    plate(name).click();
    expect([G.companions.active()!.name, gains()]).toEqual([name, expected]);
  }
});

test("a hero wears up to three badges that he has earned, and the server hears of them", async () => {
  G.auth.setSession("token", null);
  G.state.player.stats.kills = 249;
  G.state.fishing.totalCaught = 10;
  const worn = () => G.companions.equippedBadges().map(({ name }) => name);
  const sent = () =>
    vi
      .mocked(fetch)
      .mock.calls.flatMap(([path, request]) =>
        String(path).endsWith("/player/badges") ? request!.body : [],
      );
  G.companions.open("badges");
  expect(plate("Abyss Slayer").disabled).toBe(true);
  for (const name of ["Halvenir Patron", "Kenoma Survivor", "Reef-Caster"]) plate(name).click();
  // Worn badges come in the order of the table, not in that of the clicks.
  expect(worn()).toEqual(["Kenoma Survivor", "Reef-Caster", "Halvenir Patron"]);
  G.state.player.stats.kills = 250;
  G.ui.rerender();
  plate("Abyss Slayer").click();
  await play(0);
  // A fourth badge is refused before anything is sent. The three requests come from the first
  // three clicks: none was heard, so the flag stayed up for the next.
  expect([worn().length, sent().length]).toEqual([3, 3]);
  vi.stubGlobal(
    "fetch",
    vi.fn(async () => new Response("{}")),
  ); // out of the dead spot
  for (const minute of [60, 120]) G.bus.emit("beat", minute);
  await play(0);
  // Beat 60 delivers and clears the flag, so beat 120 sends nothing. The body keeps the order in
  // which the badges were put on.
  expect(sent()).toEqual(['{"badges":["b_supporter","b_veteran","b_wharf"]}']);
  for (const name of worn()) plate(name).click();
  await play(0);
  expect([worn(), sent().at(-1)]).toEqual([[], '{"badges":[]}']);
});
