/*
 * Plays the sockets of gear through the page: each test starts a new game, opens an item or the
 * list of gems, presses buttons by their text and compares page and state. The texts of the socket
 * buttons show what lies in them, so one line checks both the number of sockets and their order.
 * The first test is a single chain in which gold, hit points and gem counts carry over from step
 * to step.
 */
import { expect, test } from "vitest";
import { press } from "../../../tests/fingers";
import { newGame } from "../../../tests/new-game";
import { G } from "../../registry";
import type { Item } from "../item-model";

const sockets = () => G.$$(".sockets button").map(({ textContent }) => textContent);

test("a gem goes in for nothing, comes out for gold, and is lost under another one", () => {
  newGame({ level: 60 });
  const helm: Item = { uid: "helm", type: "helmet", tier: 5, q: 1.3, lvl: 1 };
  G.state.inventory.push(helm);
  // Worn, so that the gem in it counts in `calcStats`.
  G.state.player.equipped.head = "helm";
  G.state.adorns = { "bloodstone:3": 1, "ironheart:1": 1, "unknown:1": 1 };
  const { maxHp } = G.calcStats();
  G.itemPopup(helm, { allowAdorn: true });
  expect(sockets()).toEqual(["+Empty", "+Empty"]);
  press("+Empty");
  expect(G.$$("#popup .row .name").map(({ textContent }) => textContent)).toEqual([
    "Bloodstone ★★★",
    "Ironheart ★",
  ]);
  press("Socket");
  expect([sockets(), G.state.adorns["bloodstone:3"]]).toEqual([["+83 HP", "+Empty"], 0]);
  const raised = G.calcStats().maxHp;
  expect(raised).toBeGreaterThan(maxHp);

  G.state.player.hp = raised;
  // One short of the fee of 3 × 5000 for a gem of tier 3. The refusal leaves the window open, so
  // "Smelt" can be pressed again below without a new way in.
  G.state.player.gold = 14_999;
  press("+83 HP");
  press("Smelt");
  expect(helm.adorn).toEqual([{ id: "bloodstone", t: 3 }]);
  G.state.player.gold = 15_000;
  press("Smelt");
  expect([G.state.player.gold, G.state.adorns["bloodstone:3"], sockets()[0]]).toEqual([0, 1, "+Empty"]);
  // The hit points stood at the raised maximum, so taking the gem out has to bring them down with
  // it.
  expect(G.state.player.hp).toBe(maxHp);

  press("+Empty");
  press("Socket");
  press("+83 HP");
  press("Socket"); // the Ironheart, the only one that is left
  // The Bloodstone was overwritten, not given back, so its count stays 0. The unknown gem was
  // never offered and keeps its count.
  expect([helm.adorn, G.state.adorns]).toEqual([
    [{ id: "ironheart", t: 1 }],
    { "bloodstone:3": 0, "ironheart:1": 0, "unknown:1": 1 },
  ]);
});

test("the gems that the hero owns are listed, the highest tier first", () => {
  newGame();
  const list = () => {
    const place = document.createElement("div");
    G.adornList(place);
    return [...place.children].map(({ textContent }) => textContent);
  };
  expect(list()).toEqual([expect.stringMatching(/^No adornments yet\./)]);
  // The lower tier stands first here, so the order below comes from sorting. A count of 0 and an
  // id outside the table each keep a row out.
  G.state.adorns = { "ironheart:1": 2, "bloodstone:3": 1, "shade_quill:4": 0, "unknown:1": 1 };
  expect(list()).toEqual([
    "Bloodstone ★★★+83 HP · Clotted blood of a fallen Aeon.x1",
    "Ironheart ★+4 Defense · A heart of iron torn from an Archon's golem.x2",
  ]);
});

test("gear that had more sockets once keeps those that hold a gem", () => {
  newGame();
  // The last gem lies at index 2, which makes three sockets: the gap before it stays, the null
  // after it goes.
  const adorn = [{ id: "bloodstone", t: 1 }, null, { id: "ironheart", t: 1 }, null];
  G.itemPopup({ uid: "ring", type: "ring", tier: 1, q: 1, lvl: 1, adorn }, { allowAdorn: true });
  expect(sockets()).toEqual(["+22 HP", "+Empty", "+4 Defense"]);
});

test("away from a bench sockets are only looked at", () => {
  newGame();
  G.itemPopup({ uid: "x", type: "helmet", tier: 1, q: 1.3, lvl: 1 });
  press("Empty");
  expect(G.$("#toasts .toast:last-child")!.textContent).toContain("Visit a Blacksmith");
});

test("a gem of effects tells them, in its socket and on the bench", () => {
  const fx = "Summon Protection: +8%; Accuracy: +7%";
  const ring = { id: "ca_ring", name: "Ring", tier: 10, rar: "Celestial", st: {}, fx } as const;
  newGame({ catalogue: { adorns: [ring] } });
  const helm: Item = {
    uid: "helm",
    type: "helmet",
    tier: 1,
    q: 1.1,
    lvl: 1,
    adorn: [{ id: "ca_ring", t: 10 }],
  };
  G.state.inventory.push(helm);
  G.itemPopup(helm, { allowAdorn: true });
  // The gem raises no stat, so its button has the first effect alone; the card in the window must
  // tell both.
  expect(sockets()).toEqual(["Summon Protection: +8%"]);
  press("Summon Protection");
  expect(G.$("#popup .card")!.textContent).toContain(fx);
});
