/** The two great spells: the Apocalypse Flame, which rains on half of the field, and the Yellow Sign. */
import { $ } from "../../basics/page-elements";
import { G, provide } from "../../registry";
import {
  along,
  around,
  halo,
  light,
  NO_HALO,
  type Point,
  pause,
  shake,
  show,
  spark,
  TURN,
  upTo,
} from "./effect-pieces";
import type { FxTarget } from "./effects";

declare module "../../registry" {
  interface Fx {
    /** When the track was last asked to start, on the page's own clock. */
    _lastApocSfx: number;
    /**
     * Created at the first sound and then reused, so a new cast restarts the same player instead
     * of laying a second track over the first.
     */
    _apocAudio?: HTMLAudioElement;
    playApocalypseSfx(offsetSec?: number): void;
    apocalypseFlame(toSide: FxTarget): Promise<void>;
    yellowSignCast(fromNode: HTMLElement | null): Promise<void>;
    yellowSign(toSide: FxTarget): Promise<void>;
  }
}

export function install() {
  provide(G.fx, { playApocalypseSfx, apocalypseFlame, yellowSignCast, yellowSign });
  // Infinitely long ago, so a flame that no staff has announced starts the track itself, even
  // right after the page has loaded.
  G.fx._lastApocSfx = Number.NEGATIVE_INFINITY;
}

// ---------- The Apocalypse Flame ----------

const TRACK = "assets/music/apocalypse_flame.mp3?v=3";
/** Seconds of the track that belong to the raising of the staff. */
const CHARGE = 1.23;
/** Within this time the track of the staff is still running. */
const SAME_CAST_MS = 2200;
/**
 * The field is cut into this many equal columns, one comet to each; the length of the rain follows
 * from it too.
 */
const COMETS = 7;

function playApocalypseSfx(offsetSec = 0) {
  // Noted before the check for music, so a muted cast counts as well: switching the music on
  // between staff and fire does not start the track halfway.
  G.fx._lastApocSfx = performance.now();
  if (G.state.musicOff) return;
  try {
    // The try covers errors thrown while the player is made or set; a refused play arrives later
    // as a rejected promise and needs its own catch.
    const player = (G.fx._apocAudio ??= Object.assign(new Audio(TRACK), { preload: "auto" }));
    player.pause();
    player.currentTime = offsetSec;
    player.volume = 0.92;
    player.play().catch(() => {}); // without the track, or before the first touch, it burns in silence
  } catch {}
}

/**
 * All in pixels of the stage, measured from its top left corner.
 */
interface Field {
  left: number;
  right: number;
  /** The line on which the fighters stand. */
  ground: number;
  /** The height of the target. */
  tall: number;
}

/**
 * Resolves 380 ms after the last impact, while the wall of fire is still burning. In full that is
 * 320 + 870 + 380 = 1570 ms; the fast setting shortens the two sleeps, but not the rain between
 * them.
 */
async function apocalypseFlame(toSide: FxTarget) {
  const stage = G.fx.stage();
  const target = G.fx.el(toSide);
  if (!stage || !target || !$("#fx-layer")) return;
  // This must come before the first sleep, or the age of the staff's track would be measured too
  // late.
  if (performance.now() - G.fx._lastApocSfx > SAME_CAST_MS) G.fx.playApocalypseSfx(CHARGE);

  const { clientWidth: W, clientHeight: H } = stage;
  const { y, h: tall } = G.fx.center(target);
  // The center lies 45% down the figure, so this is close to its feet, at 95%. The line stays at
  // least 8 pixels above the stage's lower edge.
  const ground = Math.min(H - 8, y + 0.5 * tall);
  // The half belongs to the target's side. On a stage 400 wide that is 0 to 220 for the hero's
  // side and 200 to 400 for the other.
  const [left, right] = G.fx.dirOf(toSide) > 0 ? [0, 0.55 * W] : [0.5 * W, W];
  const field = { left, right, ground, tall };
  openSky(field, W, H);
  await G.fx.sleep(320);
  // The comets start together and each waits for its own turn, so this takes as long as the last
  // one: 6 * 95 + 300 = 870 ms.
  await Promise.all(Array.from({ length: COMETS }, (_, nth) => comet(field, nth)));
  cataclysm(field, W, H);
  await G.fx.sleep(380);
}

function openSky({ left, right }: Field, W: number, H: number) {
  const sky = [{ opacity: 0 }, { at: 0.2, opacity: 1 }, { at: 0.8, opacity: 1 }, { opacity: 0 }];
  const whole = { width: `${W + 80}px`, height: `${H + 240}px` };
  const timing = { ms: 1900, easing: "ease-in-out", gone: 1950 };
  // Centred 120 pixels above the stage's middle and 240 taller than it, the sky reaches from 240
  // above the upper edge down to the lower edge.
  show("blood-sky", { x: W / 2, y: (H - 240) / 2 }, sky, timing, whole);
  const rift = [
    { size: "0.05, 0.3", opacity: 0 },
    { at: 0.25, opacity: 1 },
    { at: 0.75, size: "1.05, 1.1", opacity: 1 },
    { size: "0.6, 0.4", opacity: 0 },
  ];
  const wide = { width: `${0.95 * (right - left)}px` };
  show("rift", { x: (left + right) / 2, y: 25 }, rift, { ms: 1500, gone: 1550 }, wide);
}

async function comet({ left, right, ground, tall }: Field, nth: number) {
  // A real pause, not the shortened sleep: the fall is an animation that keeps its time, and the
  // impact has to meet its end.
  await pause(nth * 95);
  // The middle of the comet's own column, give or take 15 pixels. In a field from 200 to 400 the
  // first lands near 214 and the last near 386.
  const landing = {
    x: left + ((right - left) * (nth + 0.5)) / COMETS + around(15),
    y: ground - upTo(0.45 * tall),
  };
  const x = 60 + upTo(40);
  // An offset from the landing point, which puts the start 40 pixels above the stage however low
  // the comet lands.
  const y = -40 - landing.y;
  // The angle of travel from the start to the landing, in degrees: 90 is straight down, and more
  // leans to the left. With x = 80 and y = -240 it is about 108.
  const turn = (Math.atan2(-y, -x) / TURN) * 360;
  // Both key frames repeat the turn, since a missing one counts as 0 and the comet would spin as
  // it falls. The missing x and y of the last frame do mean 0: the landing point.
  const fall = [
    { x, y, turn, size: 0.6, opacity: 0.9 },
    { turn, size: 1.1, opacity: 1 },
  ];
  show("comet", landing, fall, { ms: 300, easing: "ease-in" });
  // As long as the fall above; change both together.
  await pause(300);
  impact(landing);
}

function impact(p: Point) {
  const bloom = [{ size: 0.2 }, { at: 0.3, size: 1.2, opacity: 0.95 }, { size: 1.7, opacity: 0 }];
  show("bloom", p, bloom, { ms: 650, gone: 680 });
  show("shockwave", p, [{ size: 0.4 }, { size: 5, opacity: 0 }], { ms: 520, gone: 540 });
  for (let i = 0; i < 7; i++) {
    // Measured from straight up, to 81 degrees on either side; hence the sine for x. The embers
    // rise 50 to 100 pixels whatever their angle.
    const angle = around(0.45 * Math.PI);
    const far = 30 + upTo(50);
    const way = { x: Math.sin(angle) * far, y: -far - 20 };
    const flight = { from: 1.5, to: 0.2, ms: 600, gone: 620, glow: "0 0 10px #ff2a00", ember: true };
    spark(p, i % 2 ? "#ff4a00" : "#ffd23a", way, flight);
  }
  shake({ ms: 140 }, [around(4), 4]);
}

function cataclysm({ left, right, ground }: Field, W: number, H: number) {
  const middle = (left + right) / 2;
  // Handed to the style sheet as a custom property, in pixels of the flash, which covers the stage
  // exactly.
  const at = `${Math.round(middle)}px ${Math.round(ground)}px`;
  const flash = [{ opacity: 0 }, { at: 0.15, opacity: 0.78 }, { opacity: 0 }];
  const whole = { width: `${W}px`, height: `${H}px`, "--at": at };
  show("white-heat", { x: W / 2, y: H / 2 }, flash, { ms: 520, gone: 540 }, whole);
  shake({ ms: 460, easing: "ease-out" }, [-10, 6], [9, -5], [-6, 3], [3, -1]);
  // The width stays at 1 while the height leaps up, sinks and recovers: the frame at 0.65 names no
  // size and so returns to 1.
  const wall = [
    { size: "1, 0.1", opacity: 0 },
    { at: 0.2, size: "1, 1.15", opacity: 1 },
    { at: 0.45, size: "1, 0.85", opacity: 1 },
    { at: 0.65, opacity: 0.9 },
    { size: "1, 0.3", opacity: 0 },
  ];
  const wide = { width: `${right - left}px` };
  show("fire-wall", { x: middle, y: ground + 10 }, wall, { ms: 900, gone: 920 }, wide);
  for (let i = 0; i < 14; i++) {
    const from = { x: left + upTo(right - left), y: ground };
    const way = { x: around(15), y: -60 - upTo(80) };
    // The slowest ember ends after 200 + 1300 = 1500 ms, just when the pieces are taken away.
    const timing = { ms: 900 + upTo(400), delay: upTo(200), gone: 1500 };
    const look = { to: 0.3, glow: "0 0 8px #ff3000", ember: true };
    spark(from, i % 2 ? "#ff6a00" : "#ffc23a", way, { ...look, ...timing });
  }
}

// ---------- The Yellow Sign ----------

async function yellowSignCast(fromNode: HTMLElement | null) {
  if (!fromNode) return;
  const gold = `${halo(25, "#ffd700", 2.4)} drop-shadow(0 0 50px #ffaa00)`;
  // Lists the same three functions as the gold, so that the browser can blend one into the other
  // instead of jumping.
  const none = `${NO_HALO} drop-shadow(0 0 0 transparent)`;
  light(fromNode, [none, gold, none], 650, "ease-in-out");
  await G.fx.sleep(220);
}

/**
 * The target is not needed until the two bursts near the end, and burst itself does nothing if the
 * fighter is gone. The waits add up to 300 + 450 + 400 + 500 = 1650 ms before the fast setting.
 */
async function yellowSign(toSide: FxTarget) {
  const stage = G.fx.stage();
  if (!stage || !$("#fx-layer")) return;
  const { clientWidth: W, clientHeight: H } = stage;
  const sign = { x: W / 2, y: 0.44 * H };
  showSign(sign, W, H);
  await G.fx.sleep(300);
  // These timers keep real time. At normal speed the third wave leaves just before the motes; with
  // fast animations the motes overtake the later waves.
  for (const wait of [0, 220, 440]) setTimeout(shockwave, wait, sign);
  await G.fx.sleep(450);
  for (let i = 0; i < 18; i++) {
    // One mote for every 20 degrees, thrown 80 to 190 pixels far.
    const way = along((i / 18) * TURN, 80 + upTo(110));
    const steps = [{ size: 1.6 }, { ...way, size: 0.2, opacity: 0 }];
    show("sign-mote", sign, steps, { ms: 700 + upTo(300) }, { "--c": i % 2 ? "#ffea30" : "#ffa500" });
  }
  await G.fx.sleep(400);
  for (const color of ["#ffd700", "#ff9900"]) G.fx.burst(toSide, color);
  await G.fx.sleep(500);
}

function showSign(sign: Point, W: number, H: number) {
  const veil = { width: `${W + 120}px`, height: `${H + 340}px` };
  const dusk = [{ opacity: 0 }, { at: 0.15, opacity: 1 }, { at: 0.78, opacity: 1 }, { opacity: 0 }];
  show("eclipse", { x: W / 2, y: H / 2 + 10 }, dusk, { ms: 2200, easing: "ease-in-out" }, veil);
  const sun = [
    { size: 0.2, opacity: 0 },
    { at: 0.35, size: 1.3, turn: 45, opacity: 1 },
    { at: 0.75, size: 1.5, turn: 90, opacity: 0.85 },
    { size: 0.8, turn: 120, opacity: 0 },
  ];
  show("sunburst", sign, sun, { ms: 1950 });
  // The sign swells past its size, settles at 1 by 0.4 of the time, where neither size nor turn is
  // given, and grows again as it fades.
  const sigil = [
    { size: 0.1, turn: -15, opacity: 0 },
    { at: 0.28, size: 1.2, turn: 3, opacity: 1 },
    { at: 0.4, opacity: 1 },
    { at: 0.75, size: 1.06, turn: -1, opacity: 1 },
    { size: 1.35, turn: 4, opacity: 0 },
  ];
  // On a stage 400 wide the sign is 216 pixels; from about 408 on it stays at 220.
  show("sigil", sign, sigil, { ms: 1850 }, { width: `${Math.min(220, 0.54 * W)}px` });
}

function shockwave(sign: Point) {
  show("sign-ring", sign, [{ size: 0.3 }, { size: 5.5, opacity: 0 }], { ms: 750 });
  shake({ ms: 160 }, [around(6), around(5)]);
}
