/*
 * Checks the catalogue of skills after start-up and the way from learned skills to what can be
 * cast in a fight. The loadout tests write into the player directly, then ask the registry,
 * because stored lists, learned skills and class slots together decide the outcome.
 */
import { expect, test } from "vitest";
import { newGame } from "../../tests/new-game";

test("the first skills are lifted to the present scale, once a game", () => {
  // Two games in a row show that the second does not lift the numbers again: s_bash costs 20, and
  // would cost 100 after another factor of 5.
  for (const G of [newGame(), newGame()]) {
    const scale = (id: string) => [G.SKILLS[id].pow, G.SKILLS[id].mp];
    expect(scale("s_bash")).toEqual([1, 20]);
    expect(scale("s_rend")).toEqual([0.88, 35]); // 0.875, halves up
    expect(scale("s_execute")).toEqual([2, 110]);
    expect(scale("s_ara_singularity")).toEqual([4.2, 225]);
    expect(scale("s_w4")).toEqual([2, 100]);
    expect(G.SKILLS.s_w4).toMatchObject({ id: "s_w4", halvenir: true });
    expect(G.SKILLS.s_bash.id).toBeUndefined();
  }
  const G = newGame();
  expect(G.skillDef("m_bite")?.name).toBe("Bite");
  // A name that plain objects inherit must not pass for a skill.
  expect(G.skillDef("constructor")).toBeUndefined();
});

test("a loadout starts from what was learned and goes its own way", () => {
  const G = newGame();
  const { player } = G.state;
  const known = Object.keys(G.SKILLS).slice(0, 15);
  Object.assign(player, { learned: ["gone", ...known], loadouts: undefined });
  // "gone" is not in the catalogue and is removed before the cut, so it takes none of the 12
  // places.
  expect(G.loadout("default")).toEqual(known.slice(0, 12));
  G.loadout("raids")[0] = null;
  expect(G.loadout("default")[0]).toBe(known[0]);

  player.loadouts = { default: [known[0], null, known[1]] };
  expect(G.loadout("default")).toHaveLength(12);
  G.autoSlot(known[1]);
  G.autoSlot(known[2]);
  // known[1] is listed already and changes nothing; known[2] takes the first empty slot.
  expect(G.loadout("default").slice(0, 4)).toEqual([known[0], known[2], known[1], null]);
  player.loadouts.default = known;
  G.autoSlot("s_w4");
  expect(G.loadout("default")).toEqual(known);
});

test("the slots come from the class and one specialization", () => {
  const G = newGame();
  const slots = (marks: { tier?: number; slots?: number }) => {
    Object.assign(G.CLASSES.warrior, { slots: undefined, ...marks });
    return G.skillSlots();
  };
  expect([slots({ tier: 1 }), slots({ tier: 7 }), slots({ slots: 16 })]).toEqual([5, 8, 16]);
  G.specDef = () => ({ id: "sp_maji", name: "Ascended Maji", slots: 4 });
  // The specialization adds to the class: 8 + 4 = 12.
  expect(slots({ tier: 7 })).toBe(12);
});

test("a fight takes the loadout of its mode while that is switched on and holds something", () => {
  const G = newGame();
  const { player } = G.state;
  player.learned = ["s_bash", "s_rend"];
  player.loadouts = { default: ["s_bash", "s_heal"], raids: ["s_rend"], pvp: [null, "s_heal"] };
  G.battle.mode = "raids";
  // Raids are not switched on yet, so the default list counts, less s_heal, which was not learned.
  expect(G.battleLoadout()).toEqual(["s_bash"]);
  player.activeSpells = { raids: true, pvp: true };
  expect(G.battleLoadout()).toEqual(["s_rend"]);
  G.battle.mode = "pvp";
  // The pvp list is switched on but holds nothing castable, so the default steps in.
  expect(G.battleLoadout()).toEqual(["s_bash"]);
});
