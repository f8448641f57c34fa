/*
 * Plays the fight's effects on a page whose rectangles are set by hand, with a clock that moves
 * when a test advances it. Every test builds its stage with newStage and starts effects through
 * the shared fx object. It then checks the pieces in the effect layer, the styles, or how long a
 * promise took. Random spreads stay in, so the expected values are counts, sums of waits, or
 * results that hold whatever is drawn.
 */
import { expect, test, vi } from "vitest";
import { newGame, play } from "../../../tests/new-game";
import type { FxTarget } from "./effects";

/** A fight on a stage of 400 by 300 pixels, the hero on its left, the target on its right. */
function newStage() {
  const G = newGame({ hero: "mage" });
  G.battle.start({ id: "m:1", type: "monster", pos: [0, 0], mid: "wolf", level: 1 });
  const place = (node: Element, x: number, y: number, width: number, height: number) => {
    node.getBoundingClientRect = () => new DOMRect(x, y, width, height);
  };
  // The stage begins 100 pixels down the page, so a point that was not measured from the stage's
  // own corner would show up as 100 too low.
  place(G.fx.stage()!, 0, 100, 400, 300);
  Object.defineProperties(G.fx.stage(), { clientWidth: { value: 400 }, clientHeight: { value: 300 } });
  place(G.fx.el("me")!, 40, 250, 80, 80);
  // The place goes to the figure inside the card, because center measures that: x is 240 + 60 =
  // 300, y is 200 + 0.45 * 120 - 100 = 154.
  place(G.$(".sprite", G.fx.el("foe")!)!, 240, 200, 120, 120);
  return G;
}

/** How long an effect keeps its caller waiting. */
async function duration(effect: Promise<unknown>) {
  const start = Date.now();
  // An effect that has not ended within the 4000 ms played below yields NaN, which equals none of
  // the expected waits.
  let end = Number.NaN;
  // Not awaited here: the promise can settle only once the clock is moved on the next line.
  effect.then(() => (end = Date.now()));
  await play(4000);
  return end - start;
}

test("effects find the fighters by their ids, and leave nothing behind", async () => {
  const G = newStage();
  const { fx } = G;
  const me = fx.el("me")!;
  const pieces = () => G.$$("#fx-layer > *");
  fx.flare(fx.center(me));
  // One disc, one ring and twelve sparks.
  expect(pieces()).toHaveLength(14);
  fx.burst("foe", "#fff");
  // The burst adds a ring and eight sparks, so index 22 is its last spark, set at the target's
  // middle.
  expect(pieces()).toHaveLength(23);
  expect(pieces()[22].style).toMatchObject({ left: "300px", top: "154px" });
  fx.slash("foe", true);
  fx.glow("me", "#fff");
  fx.pop("me", "24", "ally-hit ward");
  expect(G.$("#fx-layer .dmg-pop.ward")?.textContent).toBe("24");
  fx.hit("me", true);
  expect(G.$("#battle")?.className).toContain("hurt");
  fx.cast(me, "foe", "no such element", true);
  fx.staffCast(me, "#fff", "apocalypse").then(() => fx.apocalypseFlame("foe"));
  fx.yellowSignCast(me).then(() => fx.yellowSign("me"));
  await play(1500);
  expect(pieces().length).toBeGreaterThan(20);
  await play(4000);
  expect(pieces()).toEqual([]);
  expect(G.$("#battle")?.className).not.toContain("hurt");
});

test("a number makes room for the next one of the same fighter, and only for that", () => {
  const { fx, $$ } = newStage();
  // No time passes between the words, so each new one lifts the earlier ones of its side: the
  // first goes up twice, the second once. The hero's word stands too far away to be touched.
  for (const side of ["foe", "foe", "me", "foe"] as const) fx.pop(side, "48");
  const lines = $$("#fx-layer .dmg-pop").map(({ style }) => Number(style.getPropertyValue("--lines")));
  expect(lines).toEqual([2, 1, 0, 0]);
});

test("a number beside the edge of the screen is seen whole", () => {
  const { fx, $ } = newStage();
  // A word 100 wide needs 0.6 * 100 = 60 pixels of room. The hero's middle is at 0 and the spread
  // is at most 20, so the clamp gives 60 for any random draw.
  vi.spyOn(HTMLElement.prototype, "offsetWidth", "get").mockReturnValue(100);
  const me = fx.el("me")!;
  me.getBoundingClientRect = () => new DOMRect(-20, 250, 40, 40);
  fx.pop(me, "12345");
  expect($("#fx-layer .dmg-pop")?.style.left).toBe("60px");
});

test("a caller waits for what the eye must see first, and half as long with fast animations", async () => {
  const { fx, state } = newStage();
  const me = fx.el("me");
  // Functions, not promises, so that each effect starts after the setting is switched. Only sleeps
  // shrink to 0.4; motions keep their time. A cast is 160 + 380 = 540, or 64 + 380 = 444 when
  // fast.
  const waits: [() => Promise<unknown>, number, number][] = [
    [() => fx.attack("me").impact, 300, 120],
    [() => fx.attack("me").done, 520, 520],
    [() => fx.cast(me, "foe"), 540, 444],
    [() => fx.die("foe"), 700, 700],
    [() => fx.staffCast(me), 380, 152],
    [() => fx.apocalypseFlame("foe"), 1570, 1150],
    [() => fx.yellowSignCast(me), 220, 88],
    [() => fx.yellowSign("foe"), 1650, 660],
  ];
  for (const [start, usual, fast] of waits) {
    state.settings.fastAnim = false;
    expect(await duration(start())).toBe(usual);
    state.settings.fastAnim = true;
    expect(await duration(start())).toBe(fast);
  }
});

test("without a fighter, or without a screen, every effect is over at once", async () => {
  const G = newStage();
  const { fx } = G;
  // Emptying the battle screen takes away the stage, the fighters and the effect layer together.
  G.$("#battle")!.replaceChildren();
  const all = (side: FxTarget) => [
    ...Object.values(fx.attack(side)),
    fx.cast(fx.el("me"), side),
    fx.die(side),
    fx.staffCast(null),
    fx.yellowSignCast(null),
    fx.apocalypseFlame(side),
    fx.yellowSign(side),
    fx.burst(side, "#fff"),
    fx.slash(side),
    fx.hit(side),
    fx.glow(side, "#fff"),
    fx.pop(side, "MISS"),
    fx.flare(null),
    fx.wardBubble(G.battle.me, true),
    fx.wardHit(),
    fx.reset(),
  ];
  // A promise that hung on a timer would stay pending here, since nobody moves the clock.
  await Promise.all([...all("me"), ...all("foe")]); // no time passes
});

test("a player who looks away misses the sparks, and finds none of them when he is back", () => {
  const G = newStage();
  const pieces = () => G.$("#fx-layer")?.childElementCount;
  G.fx.burst("foe", "#fff");
  vi.spyOn(document, "hidden", "get").mockReturnValue(true);
  // The listener clears the layer at this event; the burst after it is refused by show, because
  // the page is hidden.
  document.dispatchEvent(new Event("visibilitychange"));
  expect(pieces()).toBe(0);
  G.fx.burst("foe", "#fff");
  expect(pieces()).toBe(0);
});

test("the bubble shows how much of the Ward is left", () => {
  const G = newStage();
  const bubble = G.$("#ward-bubble")!;
  const shown = (ward: number, maxWard: number, on: boolean) => {
    G.fx.wardBubble({ ...G.battle.me, ward, maxWard }, on);
    return [bubble.classList.contains("on"), Number(bubble.style.opacity)];
  };
  // Opacity is 0.45 + 0.5 * the share left, so a tenth of the Ward still shows at 0.5.
  expect(shown(300, 300, true)).toEqual([true, 0.95]);
  expect(shown(30, 300, true)).toEqual([true, 0.5]);
  expect(shown(0, 300, true)).toEqual([false, 0]);
  expect(shown(300, 300, false)).toEqual([false, 0]);
  // Without a maximum the share counts as 0, which avoids dividing zero by zero.
  expect(shown(0, 0, true)).toEqual([false, 0]);
});

test("the head of a staff turns about the hand, mirrored with the figure", () => {
  const { fx, spriteNodes, h } = newStage();
  const tip = (flip: string, turn: number) => {
    const node = h("div", {}, spriteNodes("archon_hierophant", "L"));
    const box = node.querySelector<HTMLElement>(".rig-staff")!;
    box.style.setProperty("--flip", flip);
    box.getBoundingClientRect = () => new DOMRect(200, 100, 256, 256);
    const { x, y } = fx.rigTip(node, turn);
    return [Math.round(x), Math.round(y)];
  };
  // These points put the hand near (385, 118) and the head 10 right of it and 78 above. A quarter
  // turn makes that 78 right and 10 below.
  expect(tip("1", 0)).toEqual([395, 40]);
  expect(tip("1", 90)).toEqual([463, 128]);
  // Mirroring happens about the box's middle at x = 328, so 395 becomes 261 and 463 becomes 193,
  // while the heights stay.
  expect(tip("-1", 0)).toEqual([261, 40]);
  expect(tip("-1", 90)).toEqual([193, 128]);
});

test("the sound of the great flame runs on from the staff to the fire, and is silent with the music off", () => {
  const G = newStage();
  const player = {
    pause: vi.fn(),
    play: vi.fn(() => Promise.reject(new Error("no such file"))),
    currentTime: 9,
  };
  // A plain function, because an arrow function cannot be called with new; the object it returns
  // becomes the result of new.
  vi.stubGlobal("Audio", function Audio() {
    return player;
  });
  const { fx, state } = G;
  const startsAt = (start: () => unknown) => {
    player.play.mockClear();
    start();
    return player.play.mock.calls.length ? player.currentTime : null;
  };
  // The sound starts even without a caster, as it is asked for before the caster is checked.
  expect(startsAt(() => fx.staffCast(null, "#f00", "apocalypse"))).toBe(0);
  vi.advanceTimersByTime(2000);
  // After 2000 ms the staff's track still counts as running; 300 ms later the limit of 2200 is
  // passed and the flame starts it at 1.23 seconds.
  expect(startsAt(() => fx.apocalypseFlame("foe"))).toBe(null);
  vi.advanceTimersByTime(300);
  expect(startsAt(() => fx.apocalypseFlame("foe"))).toBe(1.23);
  vi.advanceTimersByTime(3000);
  state.musicOff = true;
  expect(startsAt(() => fx.apocalypseFlame("foe"))).toBe(null);
});
