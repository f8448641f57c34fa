/*
 * Checks how effect texts on worn things become the numbers that fights and bonuses use. The tests
 * dress a fresh hero in rings, then compare fields of gearCombat and gearBonus with the expected
 * values. They go from single clauses to sums and their limits, then to conditions, gems,
 * immunities and class passives, and last to the gear of a mode.
 */
import { expect, test } from "vitest";
import { wearing } from "../../tests/new-fight";
import { newGame } from "../../tests/new-game";
import { readEffect } from "./effect-text";
import type { WearOptions } from "./worn-effects";

/** A hero in rings with these effects. */
function wearer(...texts: string[]) {
  const G = newGame({ catalogue: {} });
  // Takes off whatever a new hero wears, so that only the given rings count.
  G.state.player.equipped = {};
  for (const fx of texts) wearing(fx)(G);
  return G;
}

test("every form of a clause fills its field", () => {
  // Percentages become shares, so +21% is 0.21. Some fields count a reduction: one summon turn
  // less gives 1, and one more gives 0.
  const cases: [clause: string, field: string, value: unknown][] = [
    ["Status Effect Chance: +21%", "sCh", 0.21],
    ["status effect duration: +50%", "sDur", 0.5],
    ["Status Effect Duration: +1 turn", "sDurTurns", 1],
    ["Ward Start: +2 turns", "wardStart", 2],
    ["Ward Recovery/Turn: 3", "wardRec", 0.03],
    ["Ward Recovery: +4%", "wardRecBoost", 0.04],
    ["Summon Turns: -1", "sumTurnsRed", 1],
    ["Summon Turns: +1", "sumTurnsRed", 0],
    ["Damage Protect: 100% Max HP Damage (20% chance)", "dmgProt", 0.2],
    ["Bestial Bond: Level 2", "bestial", 0.3],
    ["Bestial Bond: +5%", "bestial", 0.05],
    ["Sprite Size: 1.5x", "spriteSize", 1.5],
    ["Follower/Summon Damage Taken: -15%", "sumDmgRed", 0.15],
    ["Crit Chain Spell Avidity Chance: +5%", "critChainAvid", 0.05],
    ["Act First Chance in Dungeons: +10%", "actFirst", 0.1],
    ["Spiked Shield Collateral Chance / Damage: +9%", "spikedCol", 0.09],
    ["Earth Damage: +5%", "el", { earthen: 0.05 }],
    ["Holy Resistance: -5%", "elResPct", { holy: -0.05 }],
    ["+arch-alchemy", "archAlch", true],
    ["Keis Bonus: +3%", "gnosis", 0.03],
    ["Experience Bonus: +3%", "exp", 0.03],
    ["Stat Bonus: +2%/Anguish Level", "anguishStat", 0.02],
    ["Bonus Shackled Ascension Levels: +2", "shackledLv", 2],
    ["Swap Defense/Resistance: -60%", "swapDefRes", 0.6],
    ["+Weapon Proficiency", "wepProf", true],
  ];
  for (const [clause, field, value] of cases) {
    const G = wearer(clause);
    // A field may come from either record, so both are merged before the lookup.
    const records = { ...G.gearCombat(), ...G.gearBonus() } as Record<string, unknown>;
    // The clause stands on both sides, so that a failure shows which one broke.
    expect([clause, records[field]]).toEqual([clause, value]);
  }
  // Texts that look like effects but fit no known form must give null and not a guessed value.
  for (const nothing of ["+100%", "Luck: +5%", "Counter Chance (PvE): +20%", "Crit Chance: +5"]) {
    expect(readEffect(nothing), nothing).toBeNull();
  }
});

test("two rings add up, as far as the effect goes", () => {
  // Without a second text both rings carry the same one.
  const sums = (clause: string, other = clause) => {
    const G = wearer(clause, other);
    return { ...G.gearCombat(), ...G.gearBonus() };
  };
  expect(sums("Luck Bonus: +10%").luck).toBe(0.2);
  expect(sums("Status Protection: +60%").sProt).toBe(0.9);
  expect(sums("Follower/Summon Damage Taken: -40%").sumDmgRed).toBe(0.65);
  expect(sums("Summon Turns: -1").sumTurnsRed).toBe(2);
  // Sizes do not add up; the larger one counts.
  expect(sums("Sprite Size: 1.5x", "Sprite Size: 2x").spriteSize).toBe(2);
  expect(sums("Swap Defense/Resistance: 60%", "Swap Defense/Resistance: -60%").swapDefRes).toBe(1);
});

test("conditions, gems, immunities and the class", () => {
  const G = wearer("Accuracy: +10% (PvE); +Follower/Summon Skill: Bash; +Follower/Summon Spell: Bash");
  const { player } = G.state;
  const acc = (options?: WearOptions) => G.gearCombat(player, options).acc;
  expect([acc(), acc({ pvp: true })]).toEqual([0.1, 0]);
  // The same ability named as skill and as spell is granted once.
  expect(G.gearCombat().grantSumSkills).toEqual(["s_bash"]);

  const helmet = { ...G.makeItem("helmet", 1), el: "water", adorn: [{ id: "bloodstone", t: 1 }] };
  const sword = { ...G.makeItem("sword", 1), el: "fire" };
  G.ADORNS.bloodstone.fx = "Accuracy: +5%";
  G.state.inventory.push(helmet, sword);
  Object.assign(player.equipped, { head: helmet.uid, weapon: sword.uid });
  wearing("", { imm: ["Poisoned", "Blessed", "poison"] })(G);
  // The helmet's element gives resistance while the sword's does not. Of the immunities only the
  // harmful status remains, and its two spellings become one.
  expect(G.gearCombat()).toMatchObject({ elRes: ["water"], imm: ["poison"] });
  expect(acc()).toBeCloseTo(0.15);

  const px = { fol: 0.55, folAct: 0.1, weakD: 0.12, sProt: 0.35, el: { dark: 0.5 }, sc: 0.5 };
  G.classDef(player.classId)!.px = px;
  expect(G.gearCombat()).toMatchObject({ folAct: 0.1, elWeakD: 0.12, sProt: 0.35, el: { dark: 0.5 }, px });
  // The class's fol of 0.55 and folAct of 0.1 both count towards follower damage, while folAct
  // also keeps its own field.
  expect(G.gearCombat().fol).toBeCloseTo(0.65);
});

test("the gear of a mode brings its own effects", () => {
  const G = wearer("Accuracy: +10%");
  const { player } = G.state;
  // The raid preset is active but empty, so raids give no accuracy. A mode without a preset falls
  // back on what the hero wears.
  player.presets = { raids: {} };
  player.activePresets = { raids: true };
  const acc = (mode: WearOptions["mode"]) => G.gearCombat(player, { mode }).acc;
  expect([acc("default"), acc("raids"), acc("dungeon")]).toEqual([0.1, 0, 0.1]);
});
