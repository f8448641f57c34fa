/*
 * Checks how effect texts, class numbers and timed boosts end up in the hero's stats. Two runs are
 * mostly set side by side, one with the effect and one without, so that the expectations are
 * factors and sums rather than fixed stats. A run starts from a fresh game with empty equipment,
 * puts on the effect text, lets a setup function change the registry, and only then calculates.
 */
import { expect, test } from "vitest";
import { wearing } from "../../tests/new-fight";
import { newGame } from "../../tests/new-game";
import { HOUR } from "../basics/time";
import type { HeroStats } from "../hero/hero-stats";
import type { Registry } from "../registry";

interface Setting {
  fx?: string;
  hero?: string;
  before?(G: Registry): void;
}

/**
 * The order counts: the starting gear goes first, then the effect is worn, and "before" comes last
 * so that it can still change what the other two have set.
 */
function statsOf({ fx = "", hero = "warrior", before }: Setting): HeroStats {
  const G = newGame({ hero, level: 100, catalogue: {} });
  G.state.player.equipped = {};
  wearing(fx)(G);
  before?.(G);
  return G.calcStats();
}

/**
 * Puts a weapon into the hero's hand. Items are made to give no stats of their own, so what moves
 * is the proficiency. A row is needed only where the item's own "st" matters, as it overrides the
 * empty one.
 */
const holding = (type: string, row?: Parameters<typeof wearing>[1]) => (G: Registry) => {
  const cid = `held_${type}`;
  if (row) G.CODEX_ITEMS[cid] = { ...Object.values(G.CODEX_ITEMS)[0], ty: "sword", st: {}, ...row };
  const item = { uid: "held", type, tier: 1, q: 1, lvl: 1, cid };
  G.itemStats = () => ({});
  G.state.inventory.push(item);
  G.state.player.equipped.weapon = item.uid;
};
const atHome = (G: Registry) => {
  G.state.buildings = [{ id: "k", type: "b_keep", pos: [50, 20] }];
  G.geo.pos = [50, 20];
};

test("what effects add to the hero's stats", () => {
  const anguished = (G: Registry) => {
    G.state.anguish = 3;
  };
  const followed = (G: Registry) => {
    G.state.activeFollower = "f_wolf";
  };
  // A factor of 1 says that the stat must stay as it is. Three levels of anguish at 2% make 1.06.
  // The bow and staff rows also show that a warrior knows neither: otherwise the plain run would
  // hold the 5% as well.
  const cases: [fx: string, factors: Partial<HeroStats>, before?: Setting["before"]][] = [
    ["Stat Bonus: +2%/Anguish Level", { att: 1.06, dex: 1.06, hp: 1 }, anguished],
    ["Stat Bonus: +2%/Anguish Level", { att: 1 }],
    ["No Follower Bonus: +10%", { att: 1.1, res: 1.1, dex: 1 }],
    ["No Follower Bonus: +10%", { att: 1 }, followed],
    ["Settlement/Area Defense: +20%", { def: 1.2, att: 1 }, atHome],
    ["Settlement/Area Defense: +20%", { def: 1 }],
    ["+Weapon Proficiency", { att: 1.05, mag: 1 }, holding("bow")],
    ["+Instrument Proficiency", { att: 1 }, holding("bow")],
    ["+Instrument Proficiency", { att: 1, mag: 1.05 }, holding("staff")],
    ["+Weapon Proficiency", { att: 1.05, mag: 1.05 }, holding("staff", { st: { att: 1 } })],
  ];
  for (const [fx, factors, before] of cases) {
    // Both runs get the same setup, so a weapon or a keep cancels out and the effect alone is
    // left.
    const [plain, raised] = [statsOf({ before }), statsOf({ fx, before })];
    for (const [stat, factor] of Object.entries(factors) as [keyof HeroStats, number][]) {
      const wanted = Math.round((plain[stat] as number) * factor);
      expect([fx, stat, raised[stat]]).toEqual([fx, stat, wanted]);
    }
  }
});

test("a fighter knows his sword, a mage does not", () => {
  const att = (hero: string, before?: Setting["before"]) => statsOf({ hero, before }).att;
  expect(att("warrior", holding("sword"))).toBe(Math.round(att("warrior") * 1.05));
  expect(att("mage", holding("sword"))).toBe(att("mage"));
});

test("Defense and Resistance trade places", () => {
  const guarded = (G: Registry) => {
    G.classDef("warrior")!.bonus = { def: 1 };
  };
  const { def, res } = statsOf({ before: guarded });
  expect(statsOf({ fx: "Swap Defense/Resistance: 100%", before: guarded })).toMatchObject({
    def: res,
    res: def,
  });
  // Half of each stat is traded, so both meet in the middle: 120 and 80 would become 100 and 100.
  expect(statsOf({ fx: "Swap Defense/Resistance: 50%", before: guarded }).def).toBe(
    Math.round((def + res) / 2),
  );
});

test("gear, class and boosts meet in what won battles bring", () => {
  const plain = statsOf({});
  const G = newGame({ level: 100, catalogue: {} });
  G.state.player.equipped = {};
  wearing("Luck Bonus: +10%; EXP Bonus: +10%; Gold Bonus: +10%; Gnosis Bonus: +5%; View Distance: +20%")(G);
  G.classDef("warrior")!.px = { crit: 0.05, gold: 0.1, ward: 0.3, view: 0.2 };
  G.bless({ id: "coin", boosts: { gold: 0.2 }, lasts: HOUR });
  const stats = G.calcStats();
  expect(stats.luck).toBeCloseTo(plain.luck + 0.1);
  expect(stats.expBonus).toBeCloseTo(plain.expBonus + 0.1);
  expect(stats.gnosisBonus).toBe(0.05);
  // Gear gives 0.1, the class 0.1 and the blessing 0.2.
  expect(stats.goldBonus).toBeCloseTo(0.4);
  expect(stats.viewBonus).toBeCloseTo(plain.viewBonus + 0.4);
  expect([stats.crit, stats.maxWard]).toEqual([0.06, Math.round(plain.maxWard * 1.3)]);
});
