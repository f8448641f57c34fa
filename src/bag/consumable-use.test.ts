/*
 * Runs the consumables against a fresh game: what each one changes, what the toast says and
 * whether one is taken from the bag. Every test but the one on rune keys reads such effects from
 * the state that stocked() prepares. The return value carries the rule they share: true means used
 * and spent, false means refused and kept, and "pending" means that an answer is awaited.
 * Auto-heal and the rune keys are tested at the end.
 */
import { expect, test, vi } from "vitest";
import { newGame } from "../../tests/new-game";

/** A hero with a full bag, and what the last toast says. */
function stocked() {
  const G = newGame({ catalogue: {} });
  // Five of each, so the tests read 4 as used once and 5 as refused. Items that a test adds later
  // have to be stocked by that test.
  for (const id of Object.keys(G.CONSUMABLES)) G.state.consumables[id] = 5;
  const toast = vi.spyOn(G, "toast");
  // told() looks up the last call when it is asked, so it has to follow the use that it checks.
  return { G, player: G.state.player, told: () => toast.mock.lastCall?.[0] };
}

test("draughts restore shares of the maximum and are spent", () => {
  const { G, player, told } = stocked();
  const { maxHp, maxMp, maxWard } = G.calcStats();
  player.hp = 1;
  expect(G.useConsumable("hp_s")).toBe(true);
  expect([player.hp, told()]).toEqual([
    1 + maxHp * 0.35,
    `Minor Health Draught used (+${Math.round(maxHp * 0.35)} HP)`,
  ]);
  // Health and mana are full, yet the elixir works and is spent, with +0 for both. It takes poison
  // as a harmful status and leaves regen.
  Object.assign(player, { hp: maxHp, mp: maxMp, st: { poison: 3, regen: 2 } });
  G.useConsumable("elixir_life");
  expect(told()).toBe("Elixir of Life used (+0 HP, +0 MP, Statuses cleansed, Ward 100%)");
  expect(player).toMatchObject({ hp: maxHp, mp: maxMp, ward: maxWard, st: { regen: 2 } });
  expect(G.state.consumables).toMatchObject({ hp_s: 4, elixir_life: 4 });
});

test("a cure takes the statuses that it names, and is spent without any", () => {
  const { G, player, told } = stocked();
  // An item made up for this test, whose cures name burn alone, so poison has to stay. Two are in
  // the bag: the second is spent with no burn left to take, and the third use fails because none
  // remains.
  G.CONSUMABLES.u_salve = { name: "Salve", desc: "", cleanse: true, cx: { cures: ["burn"] } };
  G.state.consumables.u_salve = 2;
  player.st = { burn: 1, poison: 1 };
  G.useConsumable("u_salve");
  expect(player.st).toEqual({ poison: 1 });
  expect(G.useConsumable("u_salve")).toBe(true);
  expect(told()).toBe("Salve used (Debuffs cleared)");
  expect(G.useConsumable("u_salve")).toBe(false);
});

test("honing stones sharpen the worn weapon step by step", () => {
  const { G, player, told } = stocked();
  const weapon = G.itemByUid(player.equipped.weapon)!;
  // The fine stone refuses a weapon at Lv.1; the plain one lifts it from 1 to 2, and only then
  // does the fine one lift it from 2 to 3. The refusals cost nothing, which is why 4 of both are
  // left at the end.
  expect([G.useConsumable("fine_whetstone"), weapon.lvl]).toEqual([false, 1]);
  expect(told()).toMatch(/^Fine Honing Stone upgrades a Lv.2 weapon/);
  G.useConsumable("whetstone");
  expect(told()).toBe("Honing Stone used (Wooden Sword sharpened to Lv.2)");
  expect(G.useConsumable("whetstone")).toBe(false);
  expect(told()).toBe("Wooden Sword +1 is already Lv.2 (Honing Stones only sharpen weapons up to Lv.2).");
  G.useConsumable("fine_whetstone");
  expect(weapon).toMatchObject({ lvl: 3, whetFloor: 3 });
  player.equipped = {};
  expect(G.useConsumable("whetstone")).toBe(false);
  expect(G.state.consumables).toMatchObject({ whetstone: 4, fine_whetstone: 4 });
});

test("a boost replaces every blessing of its kind", () => {
  const { G, told } = stocked();
  // One blessing of the same kind as the potion and one of another: Wisdom has to go, Might has to
  // stay.
  G.state.buffs = [
    { name: "Wisdom", buff: { exp: 0.5 }, until: Date.now() + 9e6 },
    { name: "Might", buff: { att: 0.15 }, until: Date.now() + 9e6 },
  ];
  G.useConsumable("exp_pot");
  // The second potion replaces the first and does not add to it: the value stays 0.5, not 1, and
  // one entry is left. 3_600_000 milliseconds are the hour named in the toast.
  G.useConsumable("exp_pot");
  expect(told()).toBe(`Elixir of Enlightenment used (+50% ${G.BOOST_NAME.exp} (1h))`);
  expect(G.state.buffs.map(({ name }) => name)).toEqual(["Might", "Elixir of Enlightenment"]);
  expect(G.state.boosts?.exp).toEqual({ v: 0.5, until: Date.now() + 3_600_000, src: "exp_pot" });
  G.useConsumable("elysian_coin");
  expect(told()).toContain("(48h)");
});

test("the lens looks at the last unknown piece, the anvil ends the smith's work", () => {
  const { G, told } = stocked();
  const [first, second] = G.state.inventory;
  G.state.inventory = [first, second];
  // A piece in the smith's hands, on its way to Lv.4. The lens leaves it as it is and finds
  // nothing more to do after the first piece; the anvil gives it the level in toLvl at once, and
  // has no work the second time.
  second.forging = { toLvl: 4 };
  G.useConsumable("appraiser_loupe");
  expect([first.assessed, second.assessed]).toEqual([true, undefined]);
  expect(told()).toBe("Relic Lens used (Assessed Wooden Sword (100%))");
  expect(G.useConsumable("appraiser_loupe")).toBe(false);
  G.useConsumable("aaru_anvil");
  expect([second.lvl, second.forging]).toEqual([4, undefined]);
  expect(G.useConsumable("aaru_anvil")).toBe(false);
});

test("a writ asks who may see the raid, and is spent when the raid has come", () => {
  const { G } = stocked();
  let answer: ((visibility: "public" | "private") => void) | undefined;
  const onDone = vi.fn();
  const called = vi.fn((): string | null => "p:raid:1");
  G.summonCodex = called;
  // Stands in for the dialogue: it keeps the callback and returns "pending", so the test itself
  // decides when the question is answered. Until then the count stays 5 and onDone is not called.
  G.promptRaidSummon = (_, onChoose) => {
    answer = onChoose;
    return "pending";
  };
  expect(G.useConsumable("summon_scroll", { onDone })).toBe("pending");
  expect([G.state.consumables.summon_scroll, onDone.mock.calls]).toEqual([5, []]);
  answer!("public");
  expect(G.summonCodex).toHaveBeenCalledWith("raid", 10, { visibility: "public", sourceId: "summon_scroll" });
  expect([G.state.consumables.summon_scroll, onDone.mock.calls]).toEqual([4, [[true]]]);

  // null is how the summoning reports failure. Neither the scroll, now at 4, nor the remains,
  // still at 5, may be spent on it.
  called.mockReturnValue(null);
  answer!("private");
  expect([G.useConsumable("monster_remains"), G.state.consumables]).toEqual([
    false,
    expect.objectContaining({ summon_scroll: 4, monster_remains: 5 }),
  ]);

  // Parked options serve the very next use, even a refused one. "constructor" is a name that every
  // plain object inherits, so it also shows that inherited names do not pass as items. The scroll
  // after it asks again, as direct is gone.
  G._nextConsumableOpts = { direct: true };
  expect(G.useConsumable("constructor")).toBe(false); // takes the parked options too
  expect(G.useConsumable("summon_scroll")).toBe("pending");
});

test("what is not for use here stays in the bag", () => {
  const { G, told } = stocked();
  const refused = {
    sealbreaker:
      "Keys cannot be used directly — they activate automatically at dungeon or monument entrances.",
    bind_i: "This item can only be used during battle.",
    line_string: "This item cannot be used right now.",
  };
  for (const [id, why] of Object.entries(refused)) {
    expect([G.useConsumable(id), told(), G.state.consumables[id]]).toEqual([false, why, 5]);
  }
  // Leaves out the items that carry cx. The world list only has to contain the three named ones,
  // while the battle list has to match in full and in order, so a new battle item must be entered
  // here.
  const own = Object.keys(G.CONSUMABLES).filter((id) => !G.CONSUMABLES[id].cx);
  const offered = (test: (id: string) => boolean) => own.filter(test);
  expect(offered(G.canUseConsumableInWorld)).toEqual(expect.arrayContaining(["lure", "torch", "hp_s"]));
  expect(offered(G.canUseConsumableInBattle)).toEqual([
    "hp_s",
    "hp_m",
    "hp_l",
    "mp_s",
    "mp_m",
    "mp_l",
    "elixir",
    "panacea",
    "elixir_life",
    "cure",
    "ward_p",
    "bind_i",
    "codex_kit",
  ]);
  for (const id of ["appraiser_loupe", "bind_i", "sealbreaker", "line_string"]) {
    expect(G.canUseConsumableInWorld(id)).toBe(false);
  }
});

test("auto-heal drinks the weakest first, and no more than it takes", () => {
  const { G, player, told } = stocked();
  const { maxHp, maxMp } = G.calcStats();
  // From 10%, two small draughts lead to 80% and one medium draught fills the rest, capped at the
  // maximum. The cure is left alone, because neither bar lacks anything by then.
  G.state.consumables = { hp_s: 2, hp_m: 3, cure: 1 };
  Object.assign(player, { hp: maxHp * 0.1, mp: maxMp });
  G.autoHeal();
  expect(player.hp).toBe(maxHp);
  expect(G.state.consumables).toEqual({ hp_s: 0, hp_m: 2, cure: 1 });
  expect(told()).toBe(
    `✚ Auto-heal: +${Math.round(maxHp * 0.9)} HP, +0 MP (2x Minor Health Draught, 1x Health Draught)`,
  );
  G.autoHeal();
  expect(told()).toBe("HP and Mana are already full!");
  // Now only mana is lacking and the bag holds only a health draught: it must not be drunk, and
  // the toast speaks of no potions.
  player.mp = 0;
  G.state.consumables = { hp_l: 1 };
  G.autoHeal();
  expect(told()).toBe("No healing potions in inventory!");
});

test("rune keys", () => {
  const { G } = stocked();
  // A key is an id and a tier with a colon between. A missing tier and a tier of 0 both read as 1,
  // and an unknown id gives no rune, in which case runeName() returns the key unchanged.
  expect(G.runeParse("rune_ash:3")).toEqual({ id: "rune_ash", tier: 3, ru: G.RUNES.rune_ash });
  expect([G.runeParse("rune_void").tier, G.runeParse("x:0")]).toEqual([
    1,
    { id: "x", tier: 1, ru: undefined },
  ]);
  expect([G.runeName(G.runeKey("rune_ash", 3)), G.runeName("gone:2")]).toEqual(["Rune of Ash ★★★", "gone:2"]);
});
