/*
 * Checks how a bond's points turn into levels, perks, chances to act and power, and how a won
 * fight adds points and raises the spoils. Each test builds a fight with one made-up follower
 * through beside(), which sets its starting points. The later tests then run turns or end fights
 * and read what reached useSkill, the rewards and the bond record.
 */
import { expect, test, vi } from "vitest";
import type { CodexFollowerRow } from "../../../catalogue/rows";
import { newFight } from "../../../tests/new-fight";
import type { FollowerActor } from "../../battle/rules/actors";

/**
 * The perk texts are parsed, so their wording matters: "gold bonus" in small letters must still
 * match, and Gnosis and Keis both count towards orns. The third text matches no label and gives
 * nothing.
 */
const HARE: CodexFollowerRow = {
  id: "f_hare",
  name: "Hare",
  tier: 1,
  rar: "Common",
  ev: 0,
  spr: "wolf",
  r: { att: 0.5, spell: 0.004 },
  sk: [],
  bond: [
    "Level 1: EXP Bonus: +3%, Gnosis Bonus: +3%",
    "Level 2: gold bonus: +2.5%, Keis Bonus: +2%",
    "Level 3: Bonded Attack (5%)",
  ],
};

const beside = (xp: number, more: Parameters<typeof newFight>[0] = {}) =>
  newFight({
    catalogue: { fols: [HARE] },
    follower: "f_hare",
    before: (G) => {
      G.state.folBond = { f_hare: { xp } };
    },
    ...more,
  });

test("a bond grows through four levels", () => {
  const { G } = beside(0);
  // 39 and 40, and 179 and 180, stand on either side of a threshold: the level rises on reaching
  // it.
  const levels = [39, 40, 179, 180, 600].map((xp) => {
    // rec hands out the stored record itself, so setting xp here moves the level that the next
    // calls read.
    G.bond.rec("f_hare").xp = xp;
    const { act, pow } = G.bond.mult("f_hare");
    return [G.bond.level("f_hare"), G.bond.next("f_hare"), G.bond.perks("f_hare").length, act, pow];
  });
  expect(levels).toEqual([
    [1, 40, 1, 1, 1],
    [2, 180, 2, 1.15, 1.2],
    [2, 180, 2, 1.15, 1.2],
    [3, 600, 3, 1.3, 1.4],
    [4, null, 3, 1.45, expect.closeTo(1.6)],
  ]);
  // A follower without a row has no perks, yet asking must not throw.
  expect(G.bond.perks("nobody")).toEqual([]);
});

test("a close follower acts more often and strikes harder, as bond and gear have it", async () => {
  const { G, battle, hero, luck } = beside(180);
  const useSkill = vi.spyOn(battle, "useSkill").mockResolvedValue(0);
  /** The power of its strike; nothing when it idles. */
  const strike = async (draw: number, rates: FollowerActor["rates"] = { att: 0.5 }) => {
    luck(draw);
    // Forgets the strikes of earlier turns, so that calls[0] belongs to this one and is missing
    // when the follower idles.
    useSkill.mockClear();
    await battle.followerTurn({ ...battle.follower!, pow: 0.5, rates });
    return useSkill.mock.calls[0]?.[2].pow;
  };
  // 180 points make level 3: the rate is 0.5 * 1.3 = 0.65, between the two draws, and the power
  // 0.5 * 1.4 = 0.7.
  expect([await strike(0.64), await strike(0.66)]).toEqual([expect.closeTo(0.7), undefined]);
  // 0.004 * 1.3 = 0.0052 is lifted to the least rate of 0.01, so a draw of 0.009 still acts. A
  // rate of 0 is not lifted.
  expect([await strike(0.009, { att: 0.004 }), await strike(0, { att: 0 })]).toEqual([
    expect.closeTo(0.7),
    undefined,
  ]);

  hero.gear = { ...hero.gear, bestial: 0.3, folTurnCh: 0.05 };
  G.bless({ id: "whistle", boosts: { folact: 0.02 }, lasts: 1000 });
  // The rate is 0.5 * 1.3 * 1.3 + 0.02 + 0.05 = 0.915; the power is 0.5 * 1.4 * 1.15 = 0.805.
  expect([await strike(0.91), await strike(0.92)]).toEqual([expect.closeTo(0.805), undefined]);
  // With no attack rate of its own, the follower still attacks at the bare folTurnCh of 0.05; the
  // spell stays at 0.
  expect([await strike(0.04, { spell: 0 }), await strike(0.06, { spell: 0 })]).toEqual([
    expect.closeTo(0.805),
    undefined,
  ]);
});

test("a win brings both closer, and pays what their bond was before it", async () => {
  const { G, battle } = beside(39);
  const { gold } = G.state.player;
  const shares: unknown[] = [];
  const boost = G.boostRewards;
  G.boostRewards = (rewards, ...fight) => {
    Object.assign(rewards, { exp: 1000, gold: 1000, orns: 1000 });
    boost(rewards, ...fight);
    shares.push([rewards.exp, rewards.gold, rewards.orns]);
  };
  // Ending the same fight twice at once must pay once and bring one point.
  await Promise.all([battle.end(true), battle.end(true)]);
  expect(shares).toEqual([[1030, 1000, 1030]]);
  expect([G.bond.rec("f_hare").xp, G.state.player.gold - gold]).toEqual([40, 1000]);
  expect(G.$$(".toast").map(({ textContent }) => textContent)).toContain("Hare: bond rises to Trusted!");
  battle.start(battle.ent);
  await battle.end(true);
  // With 40 points the second perk counts: gold gains 2.5%, and orns 3% + 2% = 5%. The first win
  // was still paid at level 1, though it raised the bond.
  expect(shares[1]).toEqual([1030, 1025, 1050]);
});

// The raid foe also has a boss rank and must bring 8 points, not 8 + 3 or 3. A flight ends with
// null, which counts no more than a loss.
test.each([
  ["a raid", { type: "raid", rank: "boss" }, true, 8],
  ["a boss", { rank: "dungeonBoss" }, true, 3],
  ["anybody else", { rank: "risen" }, true, 1],
  ["a lost fight", {}, false, 0],
  ["a flight", {}, null, 0],
] as const)("%s brings its points", async (_case, ent, win, points) => {
  const { G, battle } = beside(0, { ent });
  await battle.end(win);
  expect(G.bond.rec("f_hare").xp).toBe(points);
});
