/*
 * Checks where Wraith Manors stand and for how long, what a purge pays, and when the Nether Rune
 * of a battle is charged and spent. The manor tests start a game at a fixed time and place, then
 * ask the map for the entities around a position, so they pass through the same site list as the
 * game. The rune tests build a fight directly with `newFight`. Order matters within a test, since
 * each step goes on with the state, the clock and the charge that the earlier ones left behind.
 */
import { expect, test, vi } from "vitest";
import { newFight } from "../../../tests/new-fight";
import { newGame, play } from "../../../tests/new-game";
import type { Position } from "../../basics/places";
import { DAY } from "../../basics/time";
import type { BattleOptions } from "../../battle/rules/actors";
import type { SkillDef } from "../../data/skills";
import { mergeHeroes } from "../../online/hero-merge";
import { G } from "../../registry";

const HOME: Position = [50, 20];
const manorsAt = (pos: Position) =>
  G.world.entitiesAround(pos).filter(({ type }) => type === "haunted_house");

/** Walks east until a manor is in sight. */
function findManor() {
  // One step is the width of a grid cell, so the walk passes the columns one after another, about
  // 175 of them before it gives up at 21 degrees.
  for (let lon = HOME[1]; lon < 21; lon += 0.0057) {
    const [manor] = manorsAt([HOME[0], lon]);
    if (manor) return manor;
  }
  throw new Error("no manor in the land");
}

function onTheMap(level: number) {
  newGame({ level, now: "2026-05-04T08:00:00Z" });
  G.geo.pos = HOME;
  G.map.init();
  // Waits within a battle end at once, so that the test need not sit through its pauses.
  G.battle.sleep = async () => {};
}

test("a manor stands for a day, in more places while the Vigil lasts, and is seen from 1,200 m", () => {
  onTheMap(160);
  const count = (trial: string) => {
    vi.spyOn(G.events, "currentEvent").mockReturnValue({ id: trial } as ReturnType<
      typeof G.events.currentEvent
    >);
    // The stops lie three cell widths apart (3 × 0.0057 = 0.0171). A manor may still be seen from
    // two of them, so the set below counts ids, not sightings.
    const seen = Array.from({ length: 60 }, (_, i) =>
      manorsAt([HOME[0], HOME[1] + i * 0.0171]).map(({ id }) => id),
    );
    return new Set(seen.flat()).size;
  };
  const usual = count("ev_colossi");
  expect(usual).toBeGreaterThan(20);
  // The shares are 190 and 85 of a thousand, a ratio of about 2.2; the bound of 1.7 leaves room
  // for the chance in a small sample.
  expect(count("ev_hollow")).toBeGreaterThan(1.7 * usual);
  G.state.companions.active = "comp_wisp";
  expect(count("ev_colossi")).toBeGreaterThan(1.2 * usual);
  G.state.companions.active = "comp_sprite";
  G.bless({ id: "monumental_candle", boosts: { event_enc: 0.5 }, lasts: DAY });
  // The blessing lifts the share from 85 to 127.5, half as many again, and 1.3 leaves room for
  // chance here too.
  expect(count("ev_colossi")).toBeGreaterThan(1.3 * usual);

  const manor = findManor();
  const sees = (metres: number) =>
    manorsAt(G.offsetM(manor.pos, 0, metres)).some(({ id }) => id === manor.id);
  expect([sees(380), sees(1210)]).toEqual([true, false]);
  // The day is part of both seed and id, so this id is gone tomorrow even if the same cell draws a
  // manor again.
  vi.setSystemTime(Date.now() + DAY);
  expect(sees(0)).toBe(false);
});

test("a purged manor pays its seals and Gnosis once, on all devices", async () => {
  onTheMap(8);
  const manor = findManor();
  const roll = vi.spyOn(G, "rollMonster");
  G.ui.openEntity(manor);
  G.$<HTMLElement>("#popup .red")!.click();
  // Level 8 is raised to the least level of 15, and the lord stands 3 above it: 18. The slice
  // skips the source of chance, which comes first.
  expect(roll.mock.lastCall!.slice(1, 4)).toEqual([18, 1, "boss"]);
  const before = structuredClone(G.state);
  const boost = G.boostRewards;
  let won = 0;
  // Notes the Gnosis after the boosts but before the manor adds its own. The sum below thus holds
  // only if the 75 of tier 1 are added unboosted, and once.
  G.boostRewards = (rewards, ...fight) => {
    boost(rewards, ...fight);
    won = rewards.orns;
  };
  await G.battle.end(true);
  expect(G.state.player.orns - before.player.orns).toBe(won + 75);
  expect(manorsAt(manor.pos).map(({ id }) => id)).not.toContain(manor.id);

  const merged = mergeHeroes(before, G.state, structuredClone(before)) as typeof before;
  // Without the mark on the map, only the record of what was already given can keep the manor
  // empty.
  G.state = { ...merged, world: before.world }; // the other device remembers its own map
  expect(manorsAt(manor.pos).map(({ id }) => id)).not.toContain(manor.id);
  await play(1000);
});

const BLOW: SkillDef = { name: "Blow", type: "phys", el: "physical", pow: 1, mp: 0 };

test("the Nether Rune strikes once more, and keeps its charge until somebody withstands a blow", async () => {
  const { G, battle, hero, foe, told } = newFight({
    before: (G) => {
      G.state.consumables.godmaking_tools = 1;
    },
  });
  expect(told().at(-1)).toContain("Nether Rune resonates");
  // With 1 hp left the blow itself kills, so the rune has nobody to strike and stays charged.
  Object.assign(foe, { hp: 1, maxHp: 1000 });
  await battle.useSkill(hero, foe, BLOW);
  expect([foe.hp, battle._astralCharged]).toEqual([0, true]);

  // Neither the tool, now gone, nor a duel charges the rune, so the strike that follows spends the
  // charge kept from the first fight.
  G.state.consumables.godmaking_tools = 0;
  battle.start(battle.ent, { pvp: true });
  const next = battle.foe;
  // Such a defence brings the blow itself down to nothing: the 8 hp lost are the rune's alone, and
  // the second blow takes none.
  Object.assign(next, { hp: 1000, maxHp: 1000, def: 1e6 });
  await battle.useSkill(battle.me, next, BLOW);
  expect([next.hp, told().at(-1)]).toEqual([992, "◈ Nether Rune discharges! +8 arcane rift damage!"]);
  await battle.useSkill(battle.me, next, BLOW);
  expect(next.hp).toBe(992);
});

test.each<[string, BattleOptions, boolean]>([
  ["a plain fight", {}, false],
  ["a monument", { monument: true }, true],
  ["a duel of a bearer of the Chisel", { pvp: true }, false],
])("%s: whether the rune answers", (_case, opts, answers) => {
  const { battle } = newFight({
    opts,
    // Only the duel gets the tool, which charged the rune in the test above; its `false` therefore
    // shows that a duel overrules the tool.
    before: (G) => {
      if (opts.pvp) G.state.consumables.godmaking_tools = 1;
    },
  });
  expect(battle._astralCharged).toBe(answers);
});
