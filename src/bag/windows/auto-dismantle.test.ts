/*
 * Plays four fight results through `joinResult` and checks what the player sees, keeps and is
 * paid. The drops lie both in the rewards and in the bag, and the steps share one game, so each
 * expectation builds on the bag and materials left by the one before.
 */
import { expect, test } from "vitest";
import { newGame } from "../../../tests/new-game";
import type { Item } from "../item-model";
import type { Rewards } from "../purse";
import { joinResult } from "./auto-dismantle";

const drop = (uid: string, marks: Partial<Item>): Item => ({
  uid,
  type: "sword",
  tier: 1,
  q: 1,
  lvl: 1,
  ...marks,
});

test("drops up to the chosen quality are materials before the result shows them", () => {
  const G = newGame({ catalogue: {}, level: 225, chance: 0.29 });
  let seen: Item[] = [];
  // Set before `joinResult` layers over it, so it receives the list after dismantling. Its popup
  // supplies the `.reward-list` to which the note is appended.
  G.ui.battleResult = (_win, { items }) => {
    seen = items;
    G.ui.popup((body) => body.append(G.h("div", { class: "reward-list" })));
  };
  joinResult();
  const drops = [
    drop("fine", { q: 1.2 }),
    drop("poor", { q: 0.8, tier: 9 }),
    drop("own tier", { q: 0.8, tier: 10 }),
    drop("locked", { locked: true }),
    drop("common", { tier: 4 }),
  ];
  const win = (items: Item[]) => {
    const rewards = { exp: 1, gold: 1, orns: 0, mats: {}, cons: {}, follower: null, items: [...items] };
    G.ui.battleResult!(true, rewards as Rewards, [], {}, { id: "m", type: "monster" } as never);
    return seen.map(({ uid }) => uid);
  };
  const kept = [...G.state.inventory];
  G.state.inventory.push(...drops);
  expect(win(drops)).toHaveLength(5); // it is off until the player chooses

  G.state.settings.autoDis = { max: 2, lowerOnly: true };
  G.state.mats = { ore: 1 };
  expect(win(drops)).toEqual(["fine", "own tier", "locked"]);
  expect(G.state.inventory).toEqual([...kept, drops[0], drops[2], drops[3]]);
  // Tier 9 gives 1 + 4 ore and tier 4 gives 1 + 2, which with the 1 in hand makes 9. Both give a
  // stone; the crystal can come from tier 9 alone.
  expect(G.state.mats).toEqual({ ore: 9, stone: 2, crystal: 1 });
  expect(G.$(".reward-list")!.textContent).toBe(
    "♻ Auto-dismantled 2 item(s): 8 Ore, 2 Kenoma Stone, 1 Power Crystal",
  );

  win([drops[1], drops[4]]); // they are gone: nothing is paid twice
  expect(G.state.mats.ore).toBe(9);
  G.state.settings.autoDis = { max: 4, lowerOnly: false };
  // The mythic one stays for its quality, which lies above place 4.
  expect(win([drops[0], drops[2], drop("mythic", { q: 1.5 })])).toEqual(["mythic"]);
});
