/** Fighters whose staff is a picture of its own: it swings, and the body stands firm. */
import { own } from "../../basics/own-rows";
import { $ } from "../../basics/page-elements";
import { G, provide } from "../../registry";
import { along, halo, light, NO_HALO, type Point, play, show, TURN, upTo } from "./effect-pieces";

declare module "../../registry" {
  interface Fx {
    /**
     * The picture of the staff, or null for a fighter without one; attack and staffCast choose
     * their motion by this.
     */
    rigStaff(node: unknown): HTMLElement | null;
    /** The head of the staff when it is turned by `deg`; without a staff the middle of the fighter. */
    rigTip(node: HTMLElement, deg: number): Point;
    /** Raises the staff and releases a spell; the promise ends with the release. */
    staffCast(fromNode: HTMLElement | null, color?: string, mode?: "apocalypse"): Promise<void>;
  }
}

/** Degrees: the staff, lifted to cast. */
export const RAISED = -28;

/** How a staff is raised: `back` is the wind-up, `up` the moment and the angle of the release. */
const CASTS = {
  plain: {
    ms: 1000,
    back: { at: 0.28, turn: 14 },
    up: { at: 0.55, turn: RAISED },
    shine: { blur: 16, brightness: 1.45 },
    gather: { turn: 0, n: 8, far: 40, every: 25 },
    flare: 1.1,
    rest: 60,
  },
  apocalypse: {
    ms: 2000,
    back: { at: 0.36, turn: 18 },
    up: { at: 0.575, turn: -30 },
    shine: { blur: 22, brightness: 1.65 },
    gather: { turn: 10.8, n: 16, far: 55, every: 45 },
    flare: 1.35,
    rest: 80,
  },
};
/**
 * Taken in turn by the motes of the apocalypse cast, whatever colour the caller gave.
 */
const HELLFIRE = ["#ff2a00", "#ff8800", "#ffd040", "#b800ff"];
/**
 * The same functions in the same order as a halo, so that the light can blend from the staff's
 * shadow to the glow and back.
 */
const SHADOW = "drop-shadow(0 3px 3px rgb(0 0 0 / 0.55)) brightness(1)";

export function install() {
  provide(G.fx, { rigStaff, rigTip, staffCast });
}

/**
 * Gives the picture inside the box, not the box itself: the motions turn the picture, and the box
 * stays unturned for rigTip to measure.
 */
function rigStaff(node: unknown) {
  return node instanceof HTMLElement ? $(".rig-staff img", node) : null;
}

/**
 * Calculates where the head would be at the given angle instead of measuring the moving picture,
 * so a caller may ask before the staff gets there.
 */
function rigTip(node: HTMLElement, deg: number): Point {
  const box = $(".rig-staff", node);
  const rig = own(G.SPRITE_RIGS, $("[data-rig]", node)?.dataset.rig);
  if (!box || !rig) return G.fx.center(node);
  const r = box.getBoundingClientRect();
  const s = G.fx.stage()?.getBoundingClientRect() ?? { left: 0, top: 0 };
  const mirror = Number(box.style.getPropertyValue("--flip")) < 0 ? -1 : 1;
  // Pivot and tip are shares of the box, so the result follows whatever size the figure is drawn
  // at.
  const { x: px, y: py } = rig.pivot;
  const vx = (rig.tip.x - px) * r.width;
  const vy = (rig.tip.y - py) * r.height;
  const a = (deg / 360) * TURN;
  // The line from hand to head is turned about the hand, then its x is flipped for a mirrored
  // figure. With the head 100 straight above the hand, 90 degrees puts it 100 to the right, or 100
  // to the left when mirrored; the height is the same in both.
  return {
    x:
      r.left - s.left + (mirror < 0 ? 1 - px : px) * r.width + mirror * (vx * Math.cos(a) - vy * Math.sin(a)),
    y: r.top - s.top + py * r.height + vx * Math.sin(a) + vy * Math.cos(a),
  };
}

/**
 * The share and the angle of the hit serve both the key frame and the flare, so the light appears
 * where the swing has its turning point.
 */
const SWING = { ms: 620, hit: 0.52, turn: -40 };

export function strikeWithStaff(node: HTMLElement, staff: HTMLElement) {
  const steps = [
    {},
    { at: 0.3, turn: 16, easing: "ease-in" },
    { at: SWING.hit, turn: SWING.turn, easing: "ease-out" },
    { at: 0.7, turn: -32 },
    {},
  ];
  const done = play(staff, steps, SWING.ms, { easing: "ease-in-out" });
  // About 322 ms at normal speed and 129 with fast animations, while the swing itself keeps its
  // 620 ms.
  const impact = G.fx
    .sleep(SWING.ms * SWING.hit)
    .then(() => G.fx.flare(G.fx.rigTip(node, SWING.turn), "#ffd36b", 0.8));
  return { impact, done };
}

async function staffCast(fromNode: HTMLElement | null, color = "#ffe57f", mode?: "apocalypse") {
  // Comes before the check for a caster, so that the flame which follows finds the track already
  // running.
  if (mode) G.fx.playApocalypseSfx(0);
  if (!fromNode) return;
  const staff = G.fx.rigStaff(fromNode);
  if (!staff) return shine(fromNode, color);
  const { ms, back, up, shine: released, gather: motes, flare, rest } = CASTS[mode ?? "plain"];
  // The release angle is held until 0.76 of the time, then the staff sinks back to rest.
  const steps = [{}, { ...back, easing: "ease-in" }, { ...up, easing: "ease-out" }, { ...up, at: 0.76 }, {}];
  play(staff, steps, ms, { easing: "ease-in-out" });
  const glow = halo(released.blur, mode ? "#ff3c00" : color, released.brightness);
  // The brightest frame is tied to the moment of the release; without an offset it would fall in
  // the middle.
  light(staff, [SHADOW, { filter: glow, offset: up.at }, SHADOW], ms);

  // The time until the release: 1000 * 0.55 = 550 ms for a plain cast, 2000 * 0.575 = 1150 for the
  // apocalypse.
  const windUp = ms * up.at;
  // Motes fly to one fixed point, so it is taken at an angle of its own and not at the raised one.
  const head = G.fx.rigTip(fromNode, motes.turn);
  for (let i = 0; i < motes.n; i++) {
    const hue = mode ? HELLFIRE[i % HELLFIRE.length] : color;
    gather(head, hue, motes.far + upTo(35), i * motes.every, windUp);
  }
  // The last of them ends at 480 + 420 = 900 ms, before the release.
  if (mode) for (const delay of [0, 240, 480]) collapse(head, delay);
  await G.fx.sleep(windUp);
  G.fx.flare(G.fx.rigTip(fromNode, up.turn), mode ? "#ff4500" : color, flare);
  // At normal speed the apocalypse cast ends after 1150 + 80 = 1230 ms, the same 1.23 seconds at
  // which a flame without a staff enters the track.
  await G.fx.sleep(rest);
}

/** Who has no staff of his own never moves: he glows. */
async function shine(node: HTMLElement, color: string) {
  light($("img", node) ?? node, [NO_HALO, halo(18, color, 1.9), NO_HALO], 650, "ease-out");
  await G.fx.sleep(300);
  const { x, y, h } = G.fx.center(node);
  // The center is 45% down the figure, so this lies about a tenth below its top.
  G.fx.flare({ x, y: y - 0.35 * h }, color, 0.8);
  await G.fx.sleep(80);
}

/** A mote is drawn into the head of the staff. */
function gather(head: Point, color: string, far: number, delay: number, windUp: number) {
  const from = along(upTo(TURN), far);
  // The removal counts from the call, not from the delayed start, and leaves 260 ms after the
  // release. Until its delay is over a mote rests in its first frame, which is why that one is
  // transparent.
  const timing = { ms: 0.85 * windUp, delay, easing: "ease-in", gone: windUp + 260 };
  const steps = [
    { ...from, size: 0.4, opacity: 0 },
    { size: 1.45, opacity: 1 },
  ];
  show("spark", head, steps, timing, { "--c": color, boxShadow: `0 0 10px ${color}` });
}

function collapse(head: Point, delay: number) {
  const steps = [
    { size: 1.5, opacity: 0 },
    { at: 0.4, size: 0.8, opacity: 0.85 },
    { size: 0.1, opacity: 1 },
  ];
  // The delay has to be added to the removal time, or the later ones would vanish before they had
  // begun.
  show("collapse", head, steps, { ms: 420, delay, easing: "ease-in", gone: delay + 440 });
}
