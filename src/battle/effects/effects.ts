/** The animations of a fight: blows, spells, wounds, words, deaths. They find the fighters by their place on the page. */
import { clamp } from "../../basics/numbers";
import { $, $$, h } from "../../basics/page-elements";
import { elementColor } from "../../data/elements";
import { G, provide } from "../../registry";
import type { HeroActor } from "../rules/actors";
import {
  along,
  around,
  halo,
  light,
  NO_HALO,
  type Point,
  pause,
  play,
  ring,
  shake,
  show,
  spark,
  TURN,
  upTo,
} from "./effect-pieces";
import { RAISED, strikeWithStaff } from "./staff-rig";

/** The hero, the present target, or the card of somebody else. */
export type FxTarget = "me" | "foe" | HTMLElement;

interface Anchor extends Point {
  w: number;
  h: number;
}

declare module "../../registry" {
  /** Who must wait for an effect gets a promise. Without its fighters an effect is over at once. */
  interface Fx {
    stage(): HTMLElement | null;
    el(side: FxTarget): HTMLElement | null;
    /** A pause, shortened by the fast setting; the animations themselves keep their time. */
    sleep(ms: number): Promise<void>;
    /** Where a fighter stands on the stage. */
    center(node: Element): Anchor;
    /** 1 looks to the right, -1 to the left. */
    dirOf(side: FxTarget): 1 | -1;
    lunge(side: FxTarget): Promise<void>;
    /** A blow: the moment it lands, and the end of the motion. */
    attack(side: FxTarget): { impact: Promise<void>; done: Promise<void> };
    flare(p: Point | null, color?: string, k?: number): void;
    /** A spell flies from its caster to the target. */
    cast(fromNode: HTMLElement | null, toSide: FxTarget, el?: string, big?: boolean): Promise<void>;
    burst(side: FxTarget, color: string): void;
    slash(side: FxTarget, alt?: boolean): void;
    hit(side: FxTarget, crit?: boolean): void;
    glow(side: FxTarget, color: string): void;
    /** A word or a number rises. */
    pop(side: FxTarget, text: string, cls?: string): void;
    die(side: FxTarget): Promise<void>;
    appear(side: FxTarget): void;
    wardBubble(me: HeroActor, on: boolean): void;
    wardHit(): void;
    reset(): void;
  }
}

const FAST_SHARE = 0.4;
const HURT_MS = 220;
/** Words rise within this distance to either side of a fighter's middle. */
const WORD_SPREAD = 20;
/** A fighter who is struck hardly leaves his line; his neighbours in a pack stand on others. */
const SAME_LINE = 8;

export function install() {
  let healing: ReturnType<typeof setTimeout>;
  provide(G.fx, { stage, el, sleep, center, dirOf, lunge, attack, flare, cast, burst, slash, hit });
  provide(G.fx, { glow, pop, die, appear, wardBubble, wardHit, reset });
  // Who comes back to the game does not find the sparks of a blow long past.
  document.addEventListener("visibilitychange", clear, { signal: G.signal });

  function hit(side: FxTarget, crit = false) {
    const node = G.fx.el(side);
    if (!node) return;
    flinch(node, G.fx.dirOf(side) > 0 ? -1 : 1);
    if (crit) shake({ ms: 260 }, [-6, 4], [5, -3]);
    if (side !== "me") return;
    const screen = $("#battle");
    screen?.classList.add("hurt");
    clearTimeout(healing);
    healing = setTimeout(() => screen?.classList.remove("hurt"), HURT_MS);
  }
}

// ---------- Where ----------

const stage = () => $("#battle-stage");

function el(side: FxTarget) {
  if (side instanceof HTMLElement) return side;
  return $(side === "me" ? "#hero-fighter" : "#foe-fighter");
}

function sleep(ms: number) {
  return pause(G.state.settings.fastAnim ? Math.round(ms * FAST_SHARE) : ms);
}

/** On a card only the figure moves: its name and its bar stay where one reads them. */
const figureOf = (node: Element) => $(".sprite", node) ?? node;

function center(node: Element): Anchor {
  const { left, top, width: w, height: h } = figureOf(node).getBoundingClientRect();
  const origin = G.fx.stage()?.getBoundingClientRect() ?? { left: 0, top: 0 };
  return { x: left + w / 2 - origin.left, y: top + 0.45 * h - origin.top, w, h };
}

function dirOf(side: FxTarget) {
  return side === "me" || G.fx.el(side)?.closest("#side-me") ? 1 : -1;
}

// ---------- Blows and spells ----------

async function lunge(side: FxTarget) {
  const node = G.fx.el(side);
  if (!node) return;
  const reach = 0.32 * (G.fx.stage()?.clientWidth ?? 0) * G.fx.dirOf(side);
  const steps = [{}, { at: 0.25, x: 0.15 * reach }, { at: 0.55, x: reach }, { at: 0.7, x: 0.92 * reach }, {}];
  await play(figureOf(node), steps, 520, { easing: "ease-in-out" });
}

function attack(side: FxTarget) {
  const node = G.fx.el(side);
  if (!node) return { impact: Promise.resolve(), done: Promise.resolve() };
  const staff = G.fx.rigStaff(node);
  if (staff) return strikeWithStaff(node, staff);
  const done = G.fx.lunge(side);
  return { impact: G.fx.sleep(300), done };
}

function flare(p: Point | null, color = "#ffe57f", k = 1) {
  if (!p) return;
  const disc = [{ size: 0.2 }, { at: 0.35, size: 1.25, opacity: 0.9 }, { size: 1.7, opacity: 0 }];
  show("flare", p, disc, { ms: 520, gone: 540 }, { "--c": color, "--size": `${90 * k}px` });
  ring(p, color, `0 0 16px ${color}`);
  for (let i = 0; i < 12; i++) {
    const course = (i / 12) * TURN + upTo(0.4);
    const flight = { from: 1.6, to: 0, ms: 480, gone: 500, glow: `0 0 10px ${color}` };
    spark(p, i % 3 ? color : "#fff", along(course, (30 + upTo(40)) * k), flight);
  }
}

async function cast(fromNode: HTMLElement | null, toSide: FxTarget, element = "arcane", big = false) {
  const target = G.fx.el(toSide);
  if (!fromNode || !target) return;
  const color = elementColor(element);
  light(figureOf(fromNode), [NO_HALO, halo(12, color, 1.8), NO_HALO], 420);
  const a = G.fx.rigTip(fromNode, RAISED);
  const b = G.fx.center(target);
  const orb = h("i", { class: big ? "orb big" : "orb", style: { "--c": color } });
  Object.assign(orb.style, { left: `${a.x}px`, top: `${a.y}px`, transform: "scale(0.4)" });
  if (!document.hidden) $("#fx-layer")?.append(orb);
  await G.fx.sleep(160);
  const x = b.x - a.x;
  const y = b.y - a.y;
  const arc = Math.min(80, 0.25 * Math.abs(x));
  const path = [{ size: 0.4 }, { at: 0.5, x: x / 2, y: y / 2 - arc }, { x, y, size: 1.3 }];
  await play(orb, path, 380, { easing: "ease-in", fill: "forwards" });
  orb.remove();
  G.fx.burst(toSide, color);
}

function burst(side: FxTarget, color: string) {
  const node = G.fx.el(side);
  if (!node) return;
  const p = G.fx.center(node);
  ring(p, color, `0 0 20px ${color}, inset 0 0 20px ${color}`);
  for (let i = 0; i < 8; i++) {
    spark(p, color, along((i / 8) * TURN, 40 + upTo(30)), { to: 0.2, ms: 450, gone: 460 });
  }
}

function slash(side: FxTarget, alt = false) {
  const node = G.fx.el(side);
  if (!node) return;
  const turn = alt ? 35 : -35;
  const steps = [
    { turn, size: "0.1, 1" },
    { at: 0.6, turn, size: "1.2, 1", opacity: 1 },
    { turn, size: "1.3, 1", opacity: 0 },
  ];
  show(alt ? "slash x2" : "slash", G.fx.center(node), steps, { ms: 300, gone: 350 });
}

/** The struck one is knocked away from the blow, and flashes white. */
function flinch(node: HTMLElement, away: number) {
  const steps = [{}, { x: 12 * away }, { x: -6 * away }, {}];
  play(figureOf(node), steps, 320, { composite: "add" }); // it may be running itself
  const flash = (brightness: number, colour = 1) => `brightness(${brightness}) saturate(${colour})`;
  light($("img", node) ?? node, [flash(1), flash(4, 0), flash(1.5), flash(1)], 320);
}

function glow(side: FxTarget, color: string) {
  const node = G.fx.el(side);
  if (!node) return;
  light(figureOf(node), [NO_HALO, halo(16, color, 1.4), NO_HALO], 700);
  const { x, y, w, h } = G.fx.center(node);
  for (let i = 0; i < 10; i++) {
    const from = { x: x + around(0.3 * w), y: y + 0.3 * h };
    const flight = { ms: 700 + upTo(300), delay: upTo(200), gone: 1200 };
    spark(from, color, { x: 0, y: -60 - upTo(50) }, flight);
  }
}

function pop(side: FxTarget, text: string, cls = "") {
  const node = G.fx.el(side);
  if (!node) return;
  const { x, y, h } = G.fx.center(node);
  const start = { x: x + around(WORD_SPREAD), y: y - 0.35 * h };
  const steps = [
    { y: 10, size: 0.5, opacity: 0, easing: "ease" },
    { at: 0.15, y: -14, size: 1.2, opacity: 1, easing: "ease" },
    { at: 0.3, y: -10, opacity: 1, easing: "ease" },
    { y: -64, opacity: 0 },
  ];
  const timing = { ms: 1100, easing: "linear", gone: 1000 };
  makeRoom(start);
  const word = show(`dmg-pop ${cls}`.trim(), start, steps, timing);
  if (!word) return;
  word.append(text);
  // Beside the edge of the screen it would be cut: half of it and its swelling need room.
  const room = 0.6 * word.offsetWidth;
  word.style.left = `${clamp(start.x, room, G.fx.stage()!.clientWidth - room)}px`;
}

/** The fighter's earlier words go up a line: one number over another would read as a third. */
function makeRoom({ x, y }: Point) {
  for (const { style } of $$("#fx-layer .dmg-pop")) {
    const aside = Math.abs(Number.parseFloat(style.left) - x);
    const above = Math.abs(Number.parseFloat(style.top) - y);
    if (aside > 2 * WORD_SPREAD || above > SAME_LINE) continue;
    style.setProperty("--lines", String(Number(style.getPropertyValue("--lines")) + 1));
  }
}

// ---------- Coming and going ----------

async function die(side: FxTarget) {
  const node = G.fx.el(side);
  if (!node) return;
  const steps = [
    { opacity: 1, filter: "brightness(1)" },
    { at: 0.3, size: 1.1, opacity: 1, filter: "brightness(3)" },
    { y: 60, size: 0.3, opacity: 0, filter: "brightness(5)" },
  ];
  await play(node, steps, 700, { fill: "forwards" });
}

function appear(side: FxTarget) {
  const node = G.fx.el(side);
  if (!node) return;
  const steps = [
    { size: 0, opacity: 0, filter: "brightness(4)" },
    { at: 0.6, size: 1.2, opacity: 1 },
    { opacity: 1, filter: "brightness(1)" },
  ];
  play(node, steps, 500);
}

function wardBubble({ ward, maxWard }: HeroActor, on: boolean) {
  const bubble = $("#ward-bubble");
  if (!bubble) return;
  const full = maxWard > 0 ? ward / maxWard : 0;
  const shown = on && full > 0;
  if (shown && !bubble.classList.contains("on")) {
    const steps = [{ size: 0.3, opacity: 0 }, { at: 0.6, size: 1.12 }, {}];
    play(bubble, steps, 450, { easing: "ease-out" });
  }
  bubble.classList.toggle("on", shown);
  bubble.style.opacity = shown ? (0.45 + 0.5 * full).toFixed(2) : "0";
}

function wardHit() {
  const bubble = $("#ward-bubble");
  const [calm, bright] = ["brightness(1)", "brightness(2.5)"];
  if (bubble) play(bubble, [{ filter: calm }, { size: 1.08, filter: bright }, { filter: calm }], 300);
}

function clear() {
  $("#fx-layer")?.replaceChildren();
}

function reset() {
  clear();
  for (const fighter of $$("#hero-fighter, #foe-fighter")) {
    for (const motion of fighter.getAnimations()) motion.cancel();
  }
}
