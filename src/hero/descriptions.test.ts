/*
 * Pins the wording that players read about skills, gear and effects. Most tests hand a small
 * made-up skill or item to the describing functions of a new game and compare the text; some
 * replace a function on G first, so that the result does not hang on the catalogue. One test runs
 * whole tables through the same functions and searches the output for broken values. Another opens
 * the skill popup and closes it again.
 */
import { expect, test, vi } from "vitest";
import { newGame } from "../../tests/new-game";
import type { Item } from "../bag/item-model";
import type { CodexItemDef } from "../bag/named-gear";
import type { SkillDef } from "../data/skills";

/**
 * Turns the rows into an object keyed by their labels, so a test can name the ones it means.
 * Without a second argument each call builds a new game; pass G when the test has changed its
 * state or reads its tables.
 */
const rowsOf = (skill: SkillDef | undefined, G = newGame()) => {
  const { rows, summary } = G.describeSkill(skill);
  return { summary, ...Object.fromEntries(rows.map(({ k, v }) => [k, v])) };
};

test("a strike is told from its numbers", () => {
  // toEqual also proves that no other row appears, such as a tier or a cast time that this skill
  // lacks. Power is shown as a thousandfold: 1.2 becomes 1200.
  expect(rowsOf({ name: "Jab", type: "phys", pow: 1.2, mp: 5 })).toEqual({
    summary: "Physical · Power 1200",
    Effect: "Physical damage to one enemy.",
    Power: "1200 - scales with your Attack vs. target Defense.",
    Target: "Selected enemy",
    Mana: "5",
    Cooldown: "None - usable every turn while you have the mana.",
  });
  // Sets many optional fields at once, to fix the order in which the summary lists them.
  const fan: SkillDef = {
    name: "Fan",
    type: "drain",
    el: "fire",
    pow: 0.55,
    hits: 3,
    aoe: true,
    critBonus: 0.1,
    tier: 4,
    execute: 0.3,
    st: [["burn", 0.3, 1]],
    self: { att: 1, def: -1 },
    cast: 2,
  };
  // 0.55 reads as 550 a hit, and three hits as 1650. Only the rows named here are compared.
  expect(rowsOf(fan)).toMatchObject({
    summary:
      "Fire · Power 550 x3 · all enemies · +10% crit · x2 under 30% HP · drains 50% · Burning 30% · self: Attack ↑ (+25%), Defense ↓ (-20%) · 2-turn cast",
    Effect: "Magical damage (Fire element) to every enemy, 3 hits.",
    Power: "550 per hit (x3 = 1650) - scales with your Magic vs. target Resistance.",
    "Status on hit":
      "Burning (loses 10% max hp per turn) - 30% chance, 1 turn. Blocked by an active Ward; damage-over-time is reduced vs. bosses (1/4) and raids (1/40).",
    "Self buff": "Attack ↑ (+25%), Defense ↓ (-20%) for 4 turns after the hit.",
    "Cast time": "2 turns of channeling - you cannot act while channeling.",
    Tier: "T4",
  });
});

test("every other kind of skill has its own words", () => {
  const G = newGame();
  const told = (id: string) => rowsOf(G.SKILLS[id], G);
  expect(told("s_purify").summary).toBe("Heal 15% HP + cleanse");
  expect(told("s_aurum_bond")).toMatchObject({ "Also grants": "Regenerating for 4 turns" });
  expect(told("s_bulwark")).toMatchObject({
    summary: "Ward 60% · +4t · +100% · Resistance ↑ (+25%) · 2-turn cast",
    "Self buff": "Resistance ↑ (+25%) for 4 turns.",
  });
  expect(told("s_dorado_shift").summary).toBe("Dexterity ↑↑↑ (+100%) · 4 turns");
  expect(told("s_ara_entropy").summary).toBe("Magic ↑↑ (+50%), Crit +20% · 4 turns");
  expect(told("s_t7b").summary).toBe("foe Dexterity ↓↓ (-80%) · Blinded 80%");
  expect(told("s_sum_golem")).toMatchObject({
    summary: "Warden · Earth · 2-turn cast",
    Support: "Restores 8% of your max Ward every turn while your Ward is up.",
    "Cast time": expect.stringMatching(/Swift Binding can make it answer in 1 turn\.$/),
  });
  // No follower is called "gone": the description must leave out the rows about the creature
  // instead of failing. The keys are compared in order, so the order of the rows counts too.
  const lost = rowsOf({ name: "Call", type: "summon", summon: "gone", mp: 1 }, G);
  expect(Object.keys(lost)).toEqual(["summary", "Limit", "Target", "Mana", "Cooldown"]);
  // Four steps get a fourth arrow but no more than the +100% that three steps give above.
  const four = rowsOf({ name: "Roar", type: "buff", self: { att: 4 }, buffTurns: 2 }, G);
  expect(four.summary).toBe("Attack ↑↑↑↑ (+100%) · 2 turns");
});

test("gear saves half of the mana at most, and only in a fight", () => {
  const G = newGame();
  G.battle.me = { gear: { mpRed: 0.6 } } as typeof G.battle.me;
  const skill: SkillDef = { name: "Jab", type: "phys", pow: 1, mp: 25 };
  expect(rowsOf(skill, G)).toMatchObject({ Mana: "25" });
  G.battle.active = true;
  // The saving of 0.6 is cut to 0.5, so 25 becomes 12.5 and is shown as 13; uncut it would be 10.
  expect(rowsOf(skill, G)).toMatchObject({ Mana: "13 (base 25, reduced by gear)" });
});

test("no text of the tables shows what nobody can read", () => {
  const G = newGame();
  const gear = Object.keys(G.ITEM_TYPES).map((type) => ({ uid: type, type, tier: 3, q: 1.3, lvl: 2 }));
  const told = {
    skills: [...Object.values(G.SKILLS), ...Object.values(G.MSKILLS)].map((skill) => G.describeSkill(skill)),
    gear: gear.map((item) => [G.describeItem(item), G.itemSummary(item), G.itemDescNode(item).textContent]),
    monsters: Object.keys(G.MONSTERS).map((mid) => [
      G.monsterName({ mid }),
      G.monsterStats({ mid, level: 99 }),
    ]),
    tables: [G.CONSUMABLES, G.MATS, G.RUNES, G.FOLLOWERS, G.DUNGEON_TYPES, G.STATUSES, G.HELL_CHASMS],
  };
  // JSON would write NaN as null and hide it, so it is turned into a word that the search can
  // find.
  const text = JSON.stringify(told, (_, value) => (Number.isNaN(value) ? "NaN" : value));
  // The pattern takes in up to 60 characters before the fault and 20 after it, so a failure shows
  // where it sits. No match gives undefined, which is the pass.
  expect(text.match(/.{0,60}(NaN|undefined|\[object|null%).{0,20}/)?.[0]).toBeUndefined();
});

test("a popup shows a skill", () => {
  const G = newGame();
  G.showSkillInfo(G.SKILLS.s_fireball);
  const body = G.$("#popup-body")!;
  expect([body.querySelector("h3")?.textContent, body.querySelector(".dim")?.textContent]).toEqual([
    "Cinderbolt",
    "T1 · 25 Mana · Fire",
  ]);
  G.$$("#popup-body button")[0].click();
  expect(G.$("#popup")!.classList.contains("open")).toBe(false);
});

const item = (marks: Partial<Item> = {}): Item => ({
  uid: "i",
  type: "sword",
  tier: 3,
  q: 1.3,
  lvl: 3,
  ...marks,
});

test("base gear is told from its type, quality and forge marks", () => {
  const G = newGame();
  // The number of classes is counted from G.CLASSES, so new classes in the catalogue do not break
  // this.
  expect(G.describeItem(item({ el: "fire" }))).toMatchObject({
    rarity: "Common",
    rarityColor: "#e8e8e8",
    quality: "Renowned",
    qualityPct: 130,
    element: "Fire",
    slot: "Weapon (Sword)",
    effects: [],
    immunities: [],
    reqLevel: 50,
    level: 3,
    maxLevel: 10,
    usableBy: `${Object.values(G.CLASSES).filter(({ weapons }) => weapons.includes("sword")).length} classes`,
  });
  // The demonforged mark raises the highest level from 10 to 12.
  expect(G.describeItem(item({ type: "ring", lvl: 12, demonforged: true }))).toMatchObject({
    slot: "Accessory",
    usableBy: "All classes",
    level: 12,
    maxLevel: 12,
  });
  // Covers each way of writing a value: 12,345 is shortened, a zero is left out, crit is a
  // percentage and a loss keeps its sign. After three stats the rest become dots.
  G.itemStats = () => ({ att: 12_345, mag: 0, crit: 0.055, dex: -6, hp: 10, mp: 3 });
  expect(G.itemSummary(item()).stats).toBe("Attack 12.3k, Crit 5.5%, Dexterity -6, ...");
  expect(G.itemBadges(item()).textContent).toBe(
    "T3CommonRenowned 130%Attack 12.3k, Crit 5.5%, Dexterity -6, ...",
  );
});

test("the catalogue's effects are ticked or crossed out", () => {
  const G = newGame();
  const row: Partial<CodexItemDef> = {
    rar: "Famed",
    ex: 1,
    imm: ["Poisoned", "Blessed"],
    st: { fs: 5 },
    fx: "Crit Chance: +5% (PvE); Lucky Charm Power: +5%",
  };
  // Stands in for the catalogue's row, so the expected lines depend on the fields above alone.
  G.itemDef = vi.fn(() => row as CodexItemDef);
  G.itemFamName = () => "Warrior classes";
  G.adornSlots = () => 3;
  // The effects are split at the semicolon and marked one by one. "Blessed" is missing from the
  // immunities because normStatus knows no such status.
  expect([...G.itemDescNode(item()).children].map(({ textContent }) => textContent)).toEqual([
    "Weapon - adds its stats to your attacks and character while equipped.",
    "Special effects",
    "✔ Crit Chance: +5% (PvE)",
    "✖ Lucky Charm Power: +5% (not active in Halvenir yet)",
    "Immune to: Poisoned",
    "Requires level 50 · Warrior classes · Upgrade level 3/10 · 3 adornment slots",
  ]);
  expect(G.describeItem(item())).toMatchObject({ rarity: "Famed (Exotic)", rarityColor: "#38bdf8" });
  const useful = [
    row,
    { st: { fs: 5 } },
    { st: { att: -1 } },
    { imm: ["hexed"] },
    { fx: "Lucky Charm: +1%" },
  ];
  // Foresight alone does not make an item useful, nor does an effect that is not applied; a
  // negative attack value does count.
  expect(useful.map((each) => G.itemUseful(each))).toEqual([true, false, true, true, false]);
});

test("one grammar says which effects the game applies", () => {
  const G = newGame();
  // Only "Bash" exists here, so "+Spell: Nothing" has to be inactive although its form is right.
  G.skillByName = (name) => (name === "Bash" ? "s_bash" : null);
  const active = [
    "Crit Chance: +5% (in PvP)",
    "act first chance in Dungeons: +10%",
    "Low HP Attack Stats: +10.5%",
    "Dark Damage: -5%",
    "Gnosis Bonus: +20%",
    "Spiked Shield Collateral Chance / Damage: +5%",
    "+Spell: Bash",
    "+Follower/Summon Skill: Bash (PvE)",
    "+arch-alchemy",
    "Ward Start: +2 turns",
    "Ward Recovery/Turn: +2.5",
    "Status Effect Duration: +1 turn",
    "Damage Protect: 100% Max HP Damage (25% chance)",
    "Stat Bonus: +1%/Anguish Level",
    "Sprite Size: 1.5x",
  ];
  // Near misses: the percent sign is lacking, words follow the value, or a word precedes a known
  // name. The whole text has to fit, not just a part of it.
  const inactive = [
    "",
    "Crit Chance: +5",
    "Lucky Charm Power: +5%",
    "Shadow Damage: +5%",
    "+Spell: Nothing",
    "+100%",
    "Crit Chance: +5% and more",
    "Big Crit Chance: +5%",
  ];
  // Filtering for the offenders makes a failure list the exact texts.
  expect(active.filter((text) => !G.itemFxActive(text))).toEqual([]);
  expect(inactive.filter((text) => G.itemFxActive(text))).toEqual([]);
  // Letter case and variant names lead to one status id; what is unknown gives null.
  expect(["Frenzied", "TOXIC", "curse", "Blessed"].map(G.normStatus)).toEqual([
    "berserk",
    "toxic",
    "cursed",
    null,
  ]);
});
