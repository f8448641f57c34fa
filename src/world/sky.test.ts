/*
 * Checks the hourly weather and the factions through a whole game built anew in each test. The
 * weather tests move the clock and compare what the sky does with what the hero is told, then swap
 * in a fixed sky to see its pull on monster rolls. The faction tests compare the same blows before
 * and after joining, then walk through the offer itself. Where time matters, it is moved by hand,
 * so the order of clock steps, beats and checks is part of each test.
 */
import { expect, test, vi } from "vitest";
import { newFight } from "../../tests/new-fight";
import { newGame, play } from "../../tests/new-game";
import { DAY, HOUR, MINUTE, SECOND } from "../basics/time";
import type { Fighter } from "../battle/rules/battle-formulas";

test("the weather takes a step each hour, and each day begins one step later", () => {
  const G = newGame({ now: new Date(2026, 4, 4, 9) });
  // Hours are counted from the game's start at 9:00.
  const at = (hours: number) => G.weather.now(Date.now() + hours * HOUR).id;
  const morning = Array.from({ length: 7 }, (_, hour) => at(hour));
  // Seven hours in a row hold the whole cycle, with clear sky three times. Sorting leaves open
  // where the cycle begins.
  expect([...morning].sort()).toEqual(["clear", "clear", "clear", "fog", "rain", "snow", "storm"]);
  // A cycle of seven running straight on would be at morning[3] after 24 hours, as 24 = 3 × 7 + 3.
  // The fresh start of the day, one step later, gives morning[1].
  expect(at(24)).toBe(morning[1]);
  const days = Array.from({ length: 7 }, (_, day) => day * DAY + 13 * HOUR); // 22:00 of a whole week
  const nights = days.map((time) => G.weather.now(Date.now() + time).id);
  // One step a day at the same hour also passes through the whole cycle; at night the three clear
  // skies are moons.
  expect([...nights].sort()).toEqual(["fog", "moon", "moon", "moon", "rain", "snow", "storm"]);
});

test("the weather turns with a word, unless nobody wants to hear of it", () => {
  const G = newGame({ now: new Date(2026, 4, 4, 9) });
  const news = () => {
    let before = G.weather.now().id;
    const changes = { real: 0, told: 0 };
    // Lets the game take note of the present weather first. A toast from this beat is cleared
    // before the first count.
    G.bus.emit("beat", 60);
    for (let hour = 0; hour < 14; hour++) {
      G.$("#toasts")!.replaceChildren();
      vi.setSystemTime(Date.now() + HOUR);
      // Several beats fall within one hour, so news repeated on a later beat would push told above
      // real.
      for (const beat of [60, 61, 120]) G.bus.emit("beat", beat);
      const { id } = G.weather.now();
      changes.real += Number(id !== before);
      changes.told += G.$$(".toast").length;
      before = id;
    }
    return changes;
  };
  const { real, told } = news();
  // The lower bound keeps the comparison from passing on a sky that hardly changes.
  expect([real > 8, told]).toEqual([true, real]);
  G.state.settings.notifWorld = false;
  expect(news().told).toBe(0);
});

test("rain draws creatures of the water outside, and no bosses", () => {
  const G = newGame({ level: 60 });
  const share = (rank?: "boss") => {
    // The seeds 0 to 399 are the same under each sky, so a difference in share comes from the
    // weather. This also lets the boss shares be compared exactly.
    const rolls = Array.from({ length: 400 }, (_, i) => G.rollMonster(G.rng(i), 60, 3, rank));
    return rolls.filter(({ mid }) => G.monsterDef(mid)!.el === "water").length / rolls.length;
  };
  const under = (el?: string[]) => {
    // Replaces the sky for the rest of this test; without el it favours no element.
    G.weather.now = () => ({ id: "x", name: "", icon: "", el });
    return [share(), share("boss")];
  };
  const [usual, bosses] = under();
  const [inRain, bossesInRain] = under(["water"]);
  expect(inRain).toBeGreaterThan(usual + 0.1);
  expect(bossesInRain).toBe(bosses);
});

test("a faction raises blows of its element and withstands them, and nothing else", () => {
  const { G, battle, hero, foe } = newFight({ level: 60 });
  battle.calcDamage(hero, foe, { type: "mag" });
  const dmg = (attacker: Fighter, target: Fighter, el?: string) =>
    battle.calcDamage(attacker, target, { type: "mag", pow: 2, el }, { noCrit: true }).dmg;
  // Water given, water taken, another element, and no element: the last two must stay as they
  // were.
  const blows = () => [
    dmg(hero, foe, "water"),
    dmg(foe, hero, "water"),
    dmg(hero, foe, "fire"),
    dmg(hero, foe),
  ];
  const [ours, theirs, ...others] = blows();
  G.state.faction = "frost"; // as an older record keeps it
  expect(G.factionLabel()).toBe("❄ Frostbound Vigil");
  // A blow of 200 becomes 250 when dealt and 160 when taken.
  expect(blows()).toEqual([Math.round(ours * 1.25), Math.round(theirs * 0.8), ...others]);
  // Plain objects inherit a property of this name, so a careless lookup would find something. It
  // also shows that the player's own entry goes before the older one, which still says frost.
  G.state.player.faction = "constructor";
  expect([G.factionLabel(), ...blows()]).toEqual(["None", ours, theirs, ...others]);
});

test("a faction is offered once, at level 10, and joined by holding on", async () => {
  const G = newGame({ level: 9 });
  G.main.startGame(false);
  G.state.daily = { lastClaimAt: Date.now(), streak: 2, pickedIdx: 0 };
  const offered = () => G.$("#popup.open")?.textContent?.includes("Join a Faction") ?? false;
  await play(10 * SECOND);
  expect(offered()).toBe(false);
  G.state.player.level = 10;
  await play(5 * SECOND);
  expect(offered()).toBe(true);
  G.$<HTMLButtonElement>("#popup [data-way-out]")!.click();
  await play(MINUTE);
  expect(offered()).toBe(false);

  G.chooseFaction();
  const join = G.$$(".factions .btn")[1];
  // Pressing alone must not join; the choice falls after the button has been held for the 320 ms
  // below.
  join.dispatchEvent(new PointerEvent("pointerdown", { pointerId: 1 }));
  expect(G.state.player.faction).toBeUndefined();
  await play(320);
  // The choice is written in both places, and the popup closes.
  expect([G.state.player.faction, G.state.faction, offered()]).toEqual(["storm", "storm", false]);
  vi.clearAllTimers();
});
