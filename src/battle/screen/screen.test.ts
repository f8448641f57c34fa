/*
 * Builds fights with a screen through `newFight`, drives them by battle methods or by clicks on
 * the page, and reads class names, texts and styles back. Where a round has to run, the test
 * awaits `play` so that the timed steps can finish before it looks. Tests that replace `act` with
 * a spy check only what the panel asks for, and no round follows. The layout tests pin the heights
 * of the page parts first, because the arena is computed from measured sizes.
 */
import { expect, test, vi } from "vitest";
import { newFight } from "../../../tests/new-fight";
import { play } from "../../../tests/new-game";
import type { FoeActor, WeaponSkill } from "../rules/actors";

const text = (selector: string) => document.querySelector(selector)?.textContent;
const buttons = (selector: string) => [...document.querySelectorAll<HTMLButtonElement>(selector)];

test("the player chooses a foe of the pack, and its header, hand and bars follow", async () => {
  const { G, battle } = newFight({ screen: true, level: 30, opts: { pack: 3 } });
  const [leader, second, third] = battle.foes;
  // Gives the place of the card that holds the id `foe-fighter`, which `markTarget` moves from
  // card to card, or -1 if none holds it.
  const target = () =>
    battle.foes.map((foe) => battle.cardNode(foe)!).findIndex(({ id }) => id === "foe-fighter");
  expect([target(), document.querySelectorAll(".target-hand").length]).toEqual([0, 1]);
  expect(G.$("#side-foe")!.className).toBe("foes-3 pack");

  battle.cardNode(second)!.click();
  expect([battle.foe, target(), text("#foe-name")]).toEqual([second, 1, second.name]);
  // While a round runs `setTarget` returns at once, so this tap must change nothing. `busy` is
  // cleared again so that the next tap is refused for the fallen foe's HP alone.
  battle.busy = true;
  battle.cardNode(third)!.click();
  battle.busy = false;
  third.hp = 0;
  battle.cardNode(third)!.click();
  expect(battle.foe).toBe(second);

  second.hp = 0;
  // The third foe is already at 0 HP, so the leader is the only one left to become the target.
  battle.checkFoes();
  expect([battle.foe, target()]).toEqual([leader, 0]);
  expect(battle.cardNode(second)!.textContent).toBe("0");
});

test("companions take their places in order, and a place that falls free is taken again", () => {
  const { G, battle } = newFight({ screen: true, level: 60, follower: "f_wolf", learned: ["s_sum_wisp"] });
  const call = () => battle.spawnSummon(G.SKILLS.s_sum_wisp);
  const places = () => [battle.follower!, ...battle.summons].map(({ slot }) => slot);
  // The follower stands in slot 1, and the four summons get 5, 2, 4 and 3 in the order of their
  // calls. With the hero that makes six allies.
  for (let i = 0; i < 4; i++) call();
  battle.renderSummons();
  expect(places()).toEqual([1, 5, 2, 4, 3]);
  expect(G.$("#side-me")!.className).toBe("allies-6");

  // Slot 4 belongs to the third summon. The splice below removes the second, from slot 2, so this
  // card must survive both drawings as the same element, and the newcomer gets slot 2.
  const card = G.$("#summon-wrap .slot-4");
  battle.summons.splice(1, 1);
  battle.renderSummons();
  call();
  battle.renderSummons();
  expect(places()).toEqual([1, 5, 4, 3, 2]);
  expect(G.$("#summon-wrap .slot-4")).toBe(card); // who stays keeps its card
});

test("the card of a summon shows its wounds at once, and its Ward no longer than it holds", async () => {
  const { G, battle, hero, foeUses } = newFight({ screen: true, level: 60 });
  const summon = battle.spawnSummon(G.SKILLS.s_sum_wisp)!;
  for (const unit of [hero, summon]) Object.assign(unit, { hp: 9000, maxHp: 9000 });
  battle.renderSummons();
  foeUses({ name: "Wave", type: "mag", el: "arcane", pow: 9, aoe: true });
  await play(5000);
  expect(summon.hp).toBeLessThan(9000);
  // Compared with the summon's own HP instead of a fixed number. The test draws nothing itself
  // after the blow, so the round must have updated the bar.
  expect(text("#summon-wrap .bar")).toBe(String(summon.hp));

  // Neither foe nor summon acts in this round, so no blow can use up the Ward, and only the
  // passing of the round can end it.
  battle.foeAct = battle.summonAct = async () => {};
  battle.activateWard(summon, 0, 1);
  battle.renderSummons();
  const warded = () => G.$("#summon-wrap .ward-on") !== null;
  expect(warded()).toBe(true);
  battle.act("defend");
  await play(5000);
  // `busy` is checked too, so that the missing Ward is read after the round and not in the middle
  // of it.
  expect([battle.busy, warded()]).toEqual([false, false]);
});

test("what the hero carries and can pay decides what the panel offers", () => {
  const { G, battle, hero } = newFight({
    screen: true,
    level: 30,
    learned: ["s_sum_wisp", "s_quake"],
    before: ({ state }) => {
      state.player.loadouts = { default: ["s_quake", "s_sum_wisp"] };
      // "gone" is no learned spell and must not turn into a button.
      state.player.recentSkills = ["gone", "s_sum_wisp"];
      // These counts add up to 11 while the button says 6, so not everything carried counts as an
      // item for the fight.
      state.consumables = { hp_s: 2, hp_l: 3, lure: 4, silver_coin: 1, elixir: 1 };
    },
  });
  // Puts disabled buttons in brackets, so one list checks text, order and state together.
  const shown = () =>
    buttons("#battle-actions button").map((b) => (b.disabled ? `(${b.textContent})` : b.textContent));
  // One MP short of the dearer spell: Earthsplitter is disabled while Lumen can still be paid.
  hero.mp = G.SKILLS.s_quake.mp! - 1;
  battle.showActions("main");
  expect(shown()).toEqual([
    "🍷 HP (2)",
    "(🧪 MP (0))",
    "🎒 Items (6)",
    `Lumen${G.SKILLS.s_sum_wisp.mp} MP`, // cast last
    `(Earthsplitter${G.SKILLS.s_quake.mp} MP)`,
    "⚔Attack",
    "🛡Defend",
    "🪄Spells",
    "👢Flee",
  ]);

  battle.opts = { noItems: true };
  battle.foe.rank = "raid";
  hero.weaponSkills = [{ id: "s_quake", sk: G.SKILLS.s_quake } as WeaponSkill];
  // With nothing learned the spell row shows a note instead, yet the Spells button has to stay.
  G.state.player.learned = [];
  battle.showActions("main");
  expect(shown().slice(0, 3)).toEqual(["(🍷 HP (Locked))", "(🧪 MP (Locked))", "(🎒 Items (Locked))"]);
  expect(text("#battle-actions .recent")).toBe("No spells equipped - set them in Spells.");
  expect(shown().slice(-2)).toEqual(["🪄Spells", "👢Leave"]); // for what his gear grants
  expect(G.$(".granted button")!.title).toBe("Earth-element strike.");
});

test("what was chosen stays lit while the round lasts, and nothing is lit at the end", async () => {
  const { battle } = newFight({ screen: true });
  const lit = () => buttons("#battle-actions .active-cast").map(({ textContent }) => textContent);
  // Not awaited, so the next line sees the panel while the round is still running.
  battle.act("defend");
  expect(lit()).toEqual(["🛡Defend"]);
  await play(5000);
  expect(lit()).toEqual([]);
  battle.end(null);
  expect(lit()).toEqual([]);
});

test("a Ward for an ally asks for whom, and a fallen one is no longer offered", () => {
  const { G, battle } = newFight({ screen: true, level: 60, learned: ["s_sum_wisp"] });
  const act = vi.spyOn(battle, "act").mockResolvedValue();
  // The button appears only for a spell that is defined, learned and in the loadout, so all three
  // are set up here.
  G.SKILLS.mend = { name: "Mend", type: "ward", recoverOnly: true, allyTarget: true };
  G.state.player.learned.push("mend");
  G.state.player.loadouts = { default: ["mend"] };
  const cast = () => {
    battle.showActions("main");
    G.$("[data-skill=mend]")!.click();
  };
  cast();
  expect(act).toHaveBeenLastCalledWith("skill", "mend"); // nobody else is there

  const summon = battle.spawnSummon(G.SKILLS.s_sum_wisp)!;
  cast();
  // The first option is the hero, so index 1 is the summon. The choice reaches `act` only after
  // the confirm button.
  buttons(".ally-option")[1].click();
  G.$("[data-act=ally-confirm]")!.click();
  const chosen = { allyTargetChosen: true, allyTargetUid: summon.uid };
  expect(act).toHaveBeenLastCalledWith("skill", "mend", chosen);
  summon.hp = 0;
  // A second summon keeps the question open after the first has fallen. The earlier choice is
  // gone, so the hero is selected.
  battle.spawnSummon(G.SKILLS.s_sum_wisp);
  cast();
  expect(text(".ally-option.on b")).toBe("Ariston (Hero)");
});

test("a long spell goes on by itself, once a round", async () => {
  const { G, battle, hero } = newFight({ screen: true, level: 60 });
  const act = vi.spyOn(battle, "act").mockResolvedValue();
  G.state.settings.fastAnim = true;
  // One of three rounds is done, so the spell still has to go on.
  hero.channel = { id: "s_pleroma", done: 1, need: 3, allyTargetUid: "me" };
  battle.showActions("main");
  await play(600);
  battle.showActions("main");
  // This is 1699 ms after the first drawing but only 1099 after the second, and nothing may have
  // been cast yet. Two drawings must still lead to a single call.
  await play(1099);
  expect(act).not.toHaveBeenCalled();
  await play(5000);
  expect(act.mock.calls).toEqual([["channel"]]);
  expect(buttons("#battle-actions button")).toEqual([]);
});

test("chips tell what runs, how strong and how long", () => {
  const { battle, hero } = newFight({ screen: true });
  Object.assign(hero, { st: { burn: 2, unknown: 3 }, ward: 10, wardTurns: 2, absorb: 0 });
  battle.applyBuffs(hero, { att: 2, def: -3 }, "song", 3);
  // The two attack changes merge into one chip: 2 + 1 gives three arrows and +100%, with the
  // longer duration of 5 turns. The unknown status and the absorb of 0 get no chip.
  battle.applyBuffs(hero, { att: 1 }, "oath", 5);
  const chips = battle.statusChips(hero).map(({ textContent, title }) => [textContent, title]);
  expect(chips).toEqual([
    ["🛡 2t · 25%", "Active Ward: 2 turns, 25% absorption"],
    ["🔥 2", "Loses 10% max HP per turn"],
    ["Attack ↑↑↑5", "Attack +100% for 5 more turn(s)"],
    ["Defense ↓↓↓3", "Defense -80% for 3 more turn(s)"],
  ]);
});

/** A phone on which header, panel and feed have these heights. */
function phone(G: ReturnType<typeof newFight>["G"], heights: Record<string, number>, height = 892) {
  const bottoms = { ".battle-top": 97, "#turn-order": 90, "#battle-log": 160, ...heights };
  const screen = G.$("#battle")!;
  // Must stay configurable, because a test calls `phone` again on the same screen with other
  // heights, and redefining a fixed property would throw.
  Object.defineProperty(screen, "clientHeight", { configurable: true, value: height });
  for (const [selector, bottom] of Object.entries(bottoms)) {
    const part = G.$(selector)!;
    Object.defineProperty(part, "offsetHeight", { configurable: true, value: bottom });
    // Each part starts at 0, so its bottom edge equals its height.
    part.getBoundingClientRect = () => new DOMRect(0, 0, 400, bottom);
  }
  return () => {
    G.battle.layoutStage();
    const names = ["--stage-top", "--stage-bottom", "--grid-top", "--grid-h"];
    return names.map((name) => Number.parseInt(screen.style.getPropertyValue(name), 10));
  };
}

test("the arena lies between header and panel, and the fighters on the painted floor", () => {
  const { G, battle } = newFight({ screen: true });
  G.battleBg.groundPx = () => ({ y0: 500, y1: 680 });
  const lay = phone(G, { "#battle-actions": 220 });
  // The log ends at 160, and two gaps of 4 give 168. The floor starts at 500 - 168 = 332 and is
  // cut at 892 - 220 - 168 - 22 = 482, which leaves 150.
  expect(lay()).toEqual([168, 220, 332, 150]);

  phone(G, { "#battle-actions": 400 });
  battle.showActions("items");
  expect(lay()).toEqual([168, 220, 332, 150]); // a list moves nothing
  battle.showActions("main");
  // Only 324 pixels would remain, fewer than the 340 wanted, so the top moves up to 892 - 400 -
  // 340 = 152. The floor gets its least height of 88 and starts at 340 - 22 - 88 = 230.
  expect(lay()).toEqual([152, 400, 230, 88]); // a high panel takes the sky first, and lifts the floor
  expect(phone(G, { "#battle-actions": 260 }, 640)().slice(0, 2)).toEqual([86, 260]);
});

test("a raid boss, a lord and a foe with a companion stand as they should", () => {
  const look = (options: Parameters<typeof newFight>[0]) => {
    const { battle } = newFight({ screen: true, ...options });
    return battle.cardNode(battle.foe as FoeActor)!.className;
  };
  expect(look({ foe: "wolf" })).toBe("unit foe lord-wolf");
  expect(look({ foe: "lich", ent: { rank: "boss" } })).toBe("unit foe lord-lich big");
  expect(look({ foe: "wolf", ent: { type: "raid", rank: "raid" } })).toBe("unit foe lord-wolf big huge");
  // In a pack the slot takes the place of the size marks, and `tgt` appears because there is more
  // than one foe to choose from.
  expect(look({ foe: "wolf", ent: { rank: "berserk" }, opts: { pack: 2 } })).toBe(
    "unit foe lord-wolf foe-slot-1 aura-berserk tgt",
  );
});
