/*
 * Plays through the catalogue's supplies with a small catalogue of its own, from their derived
 * texts and prices to their use on the road and in fights. Two helpers prepare the ground:
 * `stocked` gives a hero one of each supply and reads the last toast, `supplied` puts a
 * well-stocked hero into a fight. The tests then check both the effect and what is left in the
 * bag, since a refused supply must not be spent. Steps within a test build on each other: stock,
 * statuses and followers carry over, so their order matters.
 */
import { expect, test, vi } from "vitest";
import type { CodexConsumableRow } from "../../catalogue/rows";
import { newFight } from "../../tests/new-fight";
import { newGame } from "../../tests/new-game";
import { HOUR } from "../basics/time";

/**
 * The id gets the prefix `u_`, so "mana" is looked up as `u_mana`. `more` comes last and can
 * replace the defaults, such as the tier.
 */
const supply = (id: string, more: Partial<CodexConsumableRow>): CodexConsumableRow => ({
  id: `u_${id}`,
  name: id,
  tier: 1,
  rar: "Rare",
  ...more,
});
const ALL = { att: 1, mag: 1, def: 1, res: 1, dex: 1 };

/**
 * Each row stands for a case: "riddle" teaches a skill that doesn't exist, "cellar" has only fight
 * effects and a price in statuses, "salts" mixes a cure with a buff, and "breakfast" has `hpP`
 * without `mpP`.
 */
const CATALOGUE = {
  cons: [
    supply("mana", { mpN: 100 }),
    supply("draught", { hpN: 500, tier: 4 }),
    supply("breakfast", { hpP: 0.5, cures: ["debuffs"] }),
    supply("panacea", { hpP: 1, mpP: 1, cures: ["asleep", "toxic", "debuffs"] }),
    supply("salts", { cures: ["asleep"], buff: { dex: 1 } }),
    supply("cellar", {
      buff: ALL,
      selfSt: [
        ["poison", 1, 4],
        ["rot", 1, 3],
        ["toxic", 1, 3],
      ],
    }),
    supply("hammer", { boost: { smith: -0.2 }, hrs: 1 }),
    supply("coin", { boost: { exp: 1, luck: 1 }, hrs: 48 }),
    supply("lesson", { boost: { exp: 3 }, hrs: 1 }),
    supply("scroll", { teach: "s_rend" }),
    supply("riddle", { teach: "gone" }),
    supply("horn", { summon: "boss", tier: 2 }),
    supply("writ", { summon: "raid", tier: 10 }),
    supply("whistle", { summon: "follower" }),
  ],
};

test("supplies say what they do, what they cost, and where they can be used", () => {
  const G = newGame({ catalogue: CATALOGUE });
  const rows = G.CONSUMABLES;
  const texts: Record<string, string> = {
    u_mana: "Restores 100 Mana.",
    u_breakfast: "Restores 50% HP and Mana. Cures lowered stats.",
    u_panacea: "Restores 100% HP and Mana. Cures Asleep, Toxic, lowered stats.",
    u_salts: "Cures Asleep. In battle: Dexterity ↑.",
    u_cellar:
      "In battle: Attack ↑ Magic ↑ Defense ↑ Resistance ↑ Dexterity ↑. Grants Poisoned, Withering, Toxic.",
    u_hammer: "Blacksmith material cost -20% for 1 h.",
    u_coin: "EXP +100%, Luck +100% for 48 h.",
    u_scroll: "Read it to learn the skill Rend.",
    u_writ: "Calls a raid boss to your location for 31 days (Public or Private).",
  };
  expect(Object.fromEntries(Object.keys(texts).map((id) => [id, rows[id].desc]))).toEqual(texts);
  // Prices are 40 times the tier to the power of 1.7, rounded: 40 for tier 1, about 422.2 for tier
  // 4 and 2004.7 for tier 10.
  expect([rows.u_mana.price, rows.u_draught.price, rows.u_writ.price]).toEqual([40, 422, 2005]);
  expect(["u_mana", "u_panacea", "u_writ"].map((id) => rows[id].icon)).toEqual(
    "potion_mp potion_hp crystal".split(" "),
  );
  const ids = Object.keys(texts);
  // Only the cellar is bound to fights. The salts raise a stat too, but their cure makes them
  // useful on the road.
  expect(ids.filter((id) => !G.canUseConsumableInWorld(id))).toEqual(["u_cellar"]);
  expect(ids.filter((id) => !G.canUseConsumableInBattle(id))).toEqual(
    "u_hammer u_coin u_scroll u_writ".split(" "),
  );
  // `heal` is a getter that asks `calcStats` at each reading, so the same row answers differently
  // once the maximum changes. 500 points are 0.25 of 2000; of 400 they would be 1.25, which is
  // capped at 1.
  const fill = (maxHp: number) => {
    vi.spyOn(G, "calcStats").mockReturnValue({ maxHp } as ReturnType<typeof G.calcStats>);
    return rows.u_draught.heal;
  };
  expect([fill(2000), fill(400)]).toEqual([0.25, 1]);
});

/** A hero with one of each, and what the last toast says. */
function stocked() {
  const G = newGame({ catalogue: CATALOGUE });
  G.state.consumables = Object.fromEntries(CATALOGUE.cons.map(({ id }) => [id, 1]));
  const left = (id: string) => G.state.consumables[id];
  return { G, left, told: () => G.$("#toasts")!.lastChild!.textContent };
}

test("a stronger boost stays, and takes the hours of the weaker one", () => {
  const { G, told, left } = stocked();
  G.useConsumable("u_lesson");
  expect([G.boost("exp"), told(), left("u_lesson")]).toEqual([3, "lesson: EXP for 1 h", 0]);
  G.useConsumable("u_coin");
  const until = Date.now() + 48 * HOUR;
  // The lesson's 3 outlasts the coin's 1 in strength, yet takes over the coin's 48 hours and its
  // source. Luck had no rival and comes in as it is.
  expect(G.state.boosts).toEqual({
    exp: { v: 3, until, src: "u_coin" },
    luck: { v: 1, until, src: "u_coin" },
  });
});

test("a scroll is read once, and a call is answered or kept", () => {
  const { G, left, told } = stocked();
  expect([G.useConsumable("u_scroll"), told()]).toEqual([true, "Learned Rend!"]);
  expect(G.loadout("default")).toContain("s_rend");
  // The first reading used up the scroll, so another is put in to show that a known skill is
  // refused without spending it.
  G.state.consumables.u_scroll = 1;
  expect([G.useConsumable("u_scroll"), told()]).toEqual([false, "You already know this skill."]);
  expect([G.useConsumable("u_riddle"), left("u_scroll"), left("u_riddle")]).toEqual([false, 1, 1]);

  // The names are taken before `f_old` is added, so the hero lacks both the bat and the alias. An
  // alias is no candidate, which leaves the bat as the only possible pick.
  const everybody = Object.keys(G.FOLLOWERS);
  G.FOLLOWERS.f_old = { ...G.FOLLOWERS.f_wolf, alias: true };
  G.state.followers = everybody.filter((id) => id !== "f_bat");
  expect([G.useConsumable("u_whistle"), told()]).toEqual([true, "Blood Bat joins you! (see Followers)"]);
  expect(G.state.followers).toContain("f_bat");
  // Only the alias is still missing now, so nobody can answer and the whistle stays.
  G.state.consumables.u_whistle = 1;
  expect([G.useConsumable("u_whistle"), left("u_whistle")]).toEqual([false, 1]);

  const called = () => Object.values(G.state.world.persist).filter(({ summoned }) => summoned);
  const onDone = vi.fn();
  expect([G.useConsumable("u_horn"), called().length, left("u_horn")]).toEqual([true, 1, 0]);
  // The raid waits for the choice between public and private: until the row is clicked, the writ
  // is still in the bag and `onDone` hasn't been called.
  expect([G.useConsumable("u_writ", { onDone }), left("u_writ")]).toEqual(["pending", 1]);
  G.$$("#popup .row")
    .find((one) => one.textContent!.includes("Private"))!
    .click();
  expect([called().length, left("u_writ"), onDone.mock.calls]).toEqual([2, 0, [[true]]]);
});

/** A fight of a hero who has plenty of everything. */
function supplied() {
  return newFight({
    catalogue: CATALOGUE,
    level: 60,
    // Nine of each leaves enough to tell a spent supply (8) from a refused one (9).
    before: ({ state }) => {
      state.consumables = Object.fromEntries([...CATALOGUE.cons.map(({ id }) => [id, 9]), ["codex_kit", 1]]);
    },
  });
}

test("in a fight supplies restore, cure, raise, and ask their price", () => {
  const { G, battle, hero, told, site } = supplied();
  const { maxHp, maxMp } = hero;
  Object.assign(hero, { hp: 1, mp: 0, st: { asleep: 2, regen: 2 } });
  // Reads away the lines so far, so that the next call gives only those of the breakfast.
  told();
  battle.applyBuffs(hero, { att: 1, def: -1 });
  battle.applyBuffs(hero, { res: -1 });
  battle.useItem("u_breakfast");
  expect(told()).toEqual([
    `You use breakfast: +${Math.round(maxHp / 2)} HP.`,
    `You use breakfast: +${Math.round(maxMp / 2)} Mana.`,
    "You use breakfast: cured.",
  ]);
  // Breakfast cures lowered stats alone, so sleep stays. Its mana comes from `hpP`, as the row has
  // no `mpP`.
  expect([hero.mp, hero.buffs, hero.st]).toEqual([Math.round(maxMp / 2), {}, { asleep: 2, regen: 2 }]);

  // The larger maximum leaves room for the whole draught: 1 HP and 500 × 1.25 make 626.
  Object.assign(hero, { hp: 1, maxHp: 2000, gear: { ...hero.gear, archAlch: true } });
  battle.useItem("u_draught");
  expect([hero.hp, told()]).toEqual([626, ["You use draught: +625 HP."]]);
  battle.useItem("u_salts");
  expect([hero.buffs, hero.st]).toEqual([{ dex: 1 }, { regen: 2 }]);

  // Immunity to poison doesn't spare him the cellar's price, and the 9 turns of rot aren't cut to
  // 3.
  hero.statusImmune = ["poison"];
  hero.st.rot = 9;
  battle.useItem("u_cellar");
  expect(hero.st).toEqual({ regen: 2, poison: 4, rot: 9, toxic: 3 });
  expect(told().slice(-3)).toEqual(["You are poisoned.", "You are withering.", "You are toxic."]);
  battle.useItem("u_coin");
  // The coin is for the map only and is refused before payment; the cellar was drunk once.
  expect([G.state.consumables.u_coin, G.state.consumables.u_cellar]).toEqual([9, 8]);

  G.state.codex[site.mid!] = { kills: 3, seen: 7 };
  battle.useItem("codex_kit");
  expect([G.state.codex[site.mid!], G.state.consumables.codex_kit]).toEqual([{ kills: 50, seen: 7 }, 0]);
  expect(told()).toEqual(["Scholar's Codex Kit recorded complete insights on Greymaw!"]);

  battle.opts.noItems = true;
  battle.useItem("u_mana");
  expect([told(), G.state.consumables.u_mana]).toEqual([
    ["Consumable items are disabled in this battle!"],
    9,
  ]);
});

test("a cat's last life and a butcher's edge work while they last", () => {
  const { G, battle, hero, foe, luck } = supplied();
  const until = Date.now() + HOUR;
  const blow = () => battle.calcDamage(hero, foe, { type: "phys", el: "physical", pow: 1, basic: true });
  const plain = blow().dmg;
  // Set directly, so that no supply has to be used on the way and the odds are exactly known.
  G.state.boosts = { second: { v: 0.09, until, src: "" }, weapon: { v: 0.5, until, src: "" } };
  expect(blow().dmg).toBe(Math.round(plain * 1.5));
  hero.wardTurns = 0;
  // A roll just under the odds of 0.09 saves him; one equal to them, further down, doesn't.
  luck(0.08);
  battle.applyDamage(hero, 1e6);
  expect(hero.hp).toBe(1);
  // Back above 1 HP, since at 1 the second chance is ruled out whatever the roll, and the next
  // check would prove nothing.
  hero.hp = 50;
  luck(0.09);
  battle.applyDamage(hero, 1e6);
  expect(hero.hp).toBe(0);
});
