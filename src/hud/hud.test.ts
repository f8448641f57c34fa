/*
 * Starts a new game in each test, changes its state, calls updateHud and reads the resulting page
 * elements, so the drawing in hud.ts and hud-tools.ts is tried together through one call. The last
 * test asks areaName directly and needs no page. Changes to the state show only after the next
 * updateHud, which is why that call is repeated after each of them.
 */
import { expect, test } from "vitest";
import { newGame } from "../../tests/new-game";
import { newRun } from "../../tests/new-run";
import { offsetM } from "../basics/places";
import { HOUR, MINUTE } from "../basics/time";
import type { MapEntity } from "../bestiary/map-entity";
import type { WorldTrial } from "../progress/trials/world-trials";
import type { Marker } from "../world/map/site-markers";

test("the HUD tells who the hero is and how he fares", () => {
  const G = newGame({ name: "Ariston", level: 24 });
  const text = (id: string) => G.$(`#${id}`)!.textContent;
  const { maxHp } = G.calcStats();
  // Values out of range on purpose: health at twice its maximum must fill the bar to 100%, mana
  // below zero must empty it, 1234.9 experience must read 1,234, and an unknown class must leave
  // nothing after the dot.
  Object.assign(G.state.player, { hp: maxHp * 2, mp: -5, exp: 1234.9, gold: 12_345, classId: "unheard_of" });
  G.ui.updateHud();
  expect(text("hud-name")).toBe("Ariston · ");
  expect(text("hud-exp-t")).toMatch(/^1,234 \/ [\d,]+ XP$/);
  expect(text("hud-gold")).toBe("12.3k");
  expect(["hud-hp", "hud-mp", "nav-hp"].map((id) => G.$(`#${id}`)!.style.width)).toEqual([
    "100%",
    "0%",
    "100%",
  ]);

  const order = G.$("#bottom-nav [data-lvl]")!;
  expect([order.textContent, order.matches(".locked")]).toEqual(["🏛Level 25", true]);
  // The lock opens at the level itself: 24 is below 25 and locked, 25 is not.
  G.state.player.level = 25;
  G.ui.updateHud();
  expect([order.textContent, order.matches(".locked")]).toEqual(["🏛Order", false]);
});

test("a chip shows each running blessing and its time", () => {
  const G = newGame();
  // 59 seconds must round up to "1m", and a blessing with 0 ms left must get no chip, so six
  // entries give five times.
  const lasting = [59_000, HOUR, 61 * MINUTE, 90 * MINUTE, 2 * HOUR, 0];
  G.state.buffs = lasting.map((ms, i) => ({
    id: `b${i}`,
    buff: { att: 0.05, def: 0.05 },
    until: Date.now() + ms,
  }));
  // This stored blessing has an hour left and yet no chip is expected for it; the star comes from
  // getBuffObjects instead.
  G.state.buffs.push({ id: "aeon_old", buff: {}, until: Date.now() + HOUR });
  G.aeon.getBuffObjects = () => [{ id: "aeon_star", buff: {}, permanent: true }];
  G.ui.updateHud();
  const times = G.$$("#buff-row .dim").map((tag) => tag.textContent);
  expect(times).toEqual(["1m", "1h", "1h1m", "1h30m", "2h", "★"]);
  expect(G.$("#buff-row button")!.title).toBe("b0: +5% ATK · +5% DEF (1m)");
});

test("the tools around the map tell what waits, and keep what has not changed", () => {
  const G = newGame();
  const shown = (id: string) => {
    const element = G.$(`#${id}`)!;
    return element.hidden ? null : element.textContent;
  };
  const badges = () => ["party-n", "inbox-n", "aeon-n"].map(shown);
  G.ui.updateHud();
  expect([...badges(), shown("near-ico"), shown("resume-col")]).toEqual(["0", null, null, null, ""]);

  const run = newRun({ cleared: 2 });
  G.state.player.aeon.seeds = 3;
  G.state.party = { id: "party-1", leader: "a", members: ["a", "b"] };
  G.geo.pos = [50, 20];
  // Two distances lie within the 900 m of the badge and one just beyond, so the count must be 2.
  for (const metres of [10, 898, 903]) {
    const ent = { id: `d${metres}`, type: "dungeon", pos: offsetM(G.geo.pos, metres, 0) } as MapEntity;
    G.map.markers.set(ent.id, { ent } as Marker);
  }
  G.ui.updateHud();
  expect([...badges(), shown("near-ico"), shown("resume-col")]).toEqual([
    "2",
    null,
    "3",
    "2",
    "ContinueFloor 3",
  ]);
  // Comparing the element itself, not its text, proves that an unchanged run is not drawn anew.
  const button = G.$("#resume-col button")!;
  G.ui.updateHud();
  expect(G.$("#resume-col button")).toBe(button);
  // One more cleared floor changes the signature, so the button must now be rebuilt: 3 cleared
  // leads to floor 4.
  run.cleared++;
  G.ui.updateHud();
  expect(shown("resume-col")).toBe("ContinueFloor 4");

  for (const [name, short] of [
    ["Reign of the Colossi", "Colossi"],
    ["Hollow-Tide Vigil", "Hollow-Tide"],
    ["Blood Moon Eclipse", "Eclipse"],
    ["Serpentfall", "Serpentfall"],
  ]) {
    G.events.currentEvent = () => ({ name, img: "trial.png" }) as WorldTrial;
    G.ui.updateHud();
    expect(shown("ev-lbl")).toBe(short);
  }
});

// Worked through areaName: a step of 0.02 in the first degree gives 7349, a step of 0.03 in the
// second gives 1931, and both leave 13 when divided by 14, hence the same land. At -0.01 both
// floors are -1, the sum is -9280, and 9280 leaves 12. No position gives the fixed name.
test.each([
  [null, "Halvenir"],
  [[0, 0], "Kenoma Wastes"],
  [[0.02, 0], "Ashen Demiurgia"],
  [[0, 0.03], "Ashen Demiurgia"],
  [[-0.01, -0.01], "Bythos Deep"],
] as const)("the land at %s is %s", (pos, name) => {
  expect(newGame().areaName(pos as [number, number] | null)).toBe(name);
});
