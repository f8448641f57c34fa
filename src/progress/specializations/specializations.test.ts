/*
 * Tests specializations through the registry, as the game uses them: what they add to the stats
 * and to the class passives, what a choice costs and teaches, and how two devices with different
 * choices are merged. The tests of stats and passives write `player.spec` directly, which leaves
 * price and spells out of it; the others go through `setSpec`. Each test begins with a new game of
 * its own.
 */
import { expect, test } from "vitest";
import { newGame } from "../../../tests/new-game";
import { round } from "../../basics/numbers";
import { entriesOf } from "../../basics/own-rows";
import type { StatMode } from "../../hero/worn-gear";
import { mergeHeroes } from "../../online/hero-merge";
import { G } from "../../registry";

/** The hero's stats, then those that his bare body has, then those with the specialization. */
function measure(spec: string, mode?: StatMode) {
  const { player } = G.state;
  // Copied, so that the numbers stay as they are whatever the later calls do.
  const plain = { ...G.calcStats(player, mode) };
  const { equipped, presets } = player;
  Object.assign(player, { equipped: {}, presets: {} });
  const bare = { ...G.calcStats(player, mode) };
  Object.assign(player, { equipped, presets });
  player.spec = spec;
  return { plain, bare, now: G.calcStats(player, mode) };
}

test.each([
  ["sp_cleric", undefined, { hp: 0.1, def: 0.02, res: 0.02 }],
  ["sp_raider", undefined, { att: 0.2, hp: -0.2, def: 0.02, res: 0.02 }],
  ["sp_magus", "pvp", { mag: 0.05, mp: 0.1 }],
] as const)("%s changes what the hero is without his gear", (spec, mode, shares) => {
  newGame({ hero: "mage", level: 200 });
  const { plain, bare, now } = measure(spec, mode);
  for (const [stat, share] of entriesOf(shares)) {
    // The share is taken of the bare body but added to the dressed hero: with 1000 dressed, 400
    // bare and a share of -0.2 the result is 920, not 800.
    expect([stat, now[stat]]).toEqual([stat, Math.max(1, round(plain[stat] + bare[stat] * share))]);
  }
  // The maxima have to follow the raised stats. With 1000 hp, 600 mp and a wardPct of 0.25 the
  // ward is 800 × 1.25 = 1000.
  expect(now).toMatchObject({
    maxHp: now.hp,
    maxMp: now.mp,
    maxWard: round((now.hp / 2 + now.mp / 2) * (1 + now.wardPct)),
  });
  // Without this the test could pass for the wrong reason: if gear added nothing, a share of the
  // dressed hero would look the same.
  expect(plain.hp).toBeGreaterThan(bare.hp);
});

test("what it does in a fight comes on top of the class, and a failure leaves the hero dressed", () => {
  newGame({ hero: "thief", level: 150 });
  const { player } = G.state;
  const { acc = 0, raw = [] } = G.classPx(player);
  player.spec = "sp_ranger";
  expect(G.classPx(player)).toMatchObject({ acc: acc + 0.3, raw: [...raw, ...G.SPECS.sp_ranger.px!.raw!] });

  const { equipped } = player;
  const { classDef } = G;
  // Fails only while the gear is off, so the first reckoning succeeds and the error strikes in the
  // second, on the bare hero. The gear must be back on him although the measuring never finished.
  G.classDef = (id) => {
    if (player.equipped !== equipped) throw new Error("no class");
    return classDef(id);
  };
  expect(() => G.calcStats()).toThrow("no class");
  expect(player.equipped).toBe(equipped);
});

test("the first is free, another has its price, and takes the place of the spells of the one before", () => {
  newGame({ level: 120 });
  const { player } = G.state;
  // The first choice takes nothing of this, so the second can take 50,000 and leave the 10,000
  // expected below.
  player.orns = 60_000;
  expect(G.setSpec("sp_hunter")).toBe(true);
  const ofHunter = ["x_arrowstorm", "x_remedy", "x_full_bend", "x_dragonslayer"];
  expect(player.learned).toEqual(expect.arrayContaining(ofHunter));
  expect(G.loadout("default")).toEqual(expect.arrayContaining(ofHunter.slice(0, 2)));

  expect(G.specCan(G.SPECS.sp_hunter)).toEqual({ ok: false, why: "Active" });
  expect(G.specCan(G.SPECS.sp_bard)).toEqual({ ok: false, why: "Requires level 150" });
  // Switched off here to show that a new choice puts the look on again.
  player.useSpecLook = false;
  expect(G.setSpec("sp_cleric")).toBe(true);
  expect(player).toMatchObject({ orns: 10_000, useSpecLook: true });
  expect(player.learned.filter((skill) => ofHunter.includes(skill))).toEqual(["x_remedy"]);
  expect(player.learned).toEqual(expect.arrayContaining(["x_miracle", "x_holy_light"]));
  expect(player.learned).not.toContain("x_dispel"); // from level 125 on
  expect(G.loadout("default")).not.toContain("x_arrowstorm");

  // The 10,000 that are left do not cover the price, so the choice is refused and the message
  // names what it costs.
  expect(G.setSpec("sp_guardian")).toBe(false);
  expect(G.$("#toasts")!.textContent).toContain("50.0k Gnosis");
});

test("a new level brings the spells that are due", () => {
  newGame({ level: 174 });
  const { player } = G.state;
  G.setSpec("sp_bard");
  expect(player.learned).not.toContain("x_appease_ii");
  // One point short of the next level, so that the 10 points below carry the hero from 174 to 175.
  player.exp = G.expForLevel(174) - 1;
  G.gainExp(10);
  expect(player.learned).toContain("x_appease_ii");
  expect(G.$("#toasts")!.textContent).toContain("New skill: Appease II");
});

test("two devices that choose apart pay for one choice", () => {
  newGame({ level: 120 });
  // The free choice is marked as used, so each device has to pay.
  Object.assign(G.state.player, { orns: 120_000, spec: "sp_hunter", specUsed: true });
  const before = structuredClone(G.state);
  const [one, other] = ["sp_cleric", "sp_guardian"].map((spec) => {
    // Each device starts from its own copy of the same record; otherwise the second would choose
    // after the first and pay on top of it.
    G.state = structuredClone(before);
    G.setSpec(spec);
    return structuredClone(G.state);
  });
  // Each device alone went from 120,000 to 70,000. Adding up both payments would leave 20,000, but
  // only one choice survives the merge, and only one is paid for.
  expect(mergeHeroes(before, one, other).player).toMatchObject({ orns: 70_000, spec: "sp_cleric" });
});
