/** The auras, drawn behind and around the hero: a storm, a covenant of blood, a surge of gold. */
import { $ } from "../basics/page-elements";
import { G } from "../registry";
import type { Brush, EffectFrame } from "./cosmetic-canvas";
import { type Arc, burning, chance, glow, oval, TURN, within } from "./cosmetic-strokes";

export function install() {
  // `draw` finds a renderer by the worn aura's id, so these keys must match the ids. `G.cosm.R`
  // has to exist by now, and entries already in it stay.
  Object.assign(G.cosm.R, { storm, blood, golden_surge: goldenSurge });
}

interface StormState {
  /**
   * A forked bolt grows a new side branch on every frame it burns.
   */
  bolts?: (Arc & { forked?: boolean })[];
  /** Seconds left of the light in the sky. */
  flash?: number;
}

/**
 * Sky and ground glow come first, then `strike` adds bolts, and `burning` ages them before they
 * are drawn. So a new bolt loses one `dt` before it is first seen.
 */
function storm(back: Brush, front: Brush, frame: EffectFrame, state: StormState) {
  const { cx, foot, u, dt, W, H } = frame;
  const flicker = 0.75 + 0.25 * Math.random();
  glow(
    back,
    [cx, foot - 0.65 * u],
    [0.85 * u, 0.8 * u],
    {
      0: `rgba(170,220,255,${0.42 * flicker})`,
      0.45: `rgba(60,120,255,${0.22 * flicker})`,
      1: "rgba(20,40,160,0)",
    },
    0.05 * u,
  );
  glow(back, [cx, foot], [0.7 * u, 0.16 * u], {
    0: `rgba(140,200,255,${0.35 * flicker})`,
    1: "rgba(40,80,255,0)",
  });

  state.bolts ??= [];
  state.flash ??= 0;
  strike(frame, state);
  if (state.flash > 0) {
    // `strike` may have set 0.18 just above. With a `dt` of 0.02, 0.16 is left and the light has
    // an opacity of 1.4 * 0.16 = 0.224. The last step can fall below zero, hence the `Math.max`.
    state.flash -= dt;
    // It fades towards the edges of the canvas, which nobody should see.
    const light = `rgba(190,225,255,${1.4 * Math.max(0, state.flash)})`;
    glow(back, [cx, H / 2], [W / 2, H / 2], { 0: light, 1: "rgba(190,225,255,0)" }, 0.2 * u);
  }

  back.globalCompositeOperation = front.globalCompositeOperation = "lighter";
  state.bolts = burning(state.bolts, dt);
  for (const { pts, w, front: isFront, forked } of state.bolts) {
    const brush = isFront ? front : back;
    G.cosm.strokePts(brush, pts, 2.6 * w, "rgba(70,140,255,.55)", "#3d7bff");
    G.cosm.strokePts(brush, pts, w, "rgba(235,248,255,.95)", "#bfe3ff");
    if (!forked) continue;
    // A bolt of depth 6 has 65 points, so the index runs from 2 to 62 and the branch never leaves
    // from the very ends.
    const [x, y] = pts[2 + Math.floor(Math.random() * (pts.length - 4))];
    const fork = G.cosm.bolt(x, y, x + within(0.3 * u), y + 0.3 * u, 0.6, 4);
    G.cosm.strokePts(brush, fork, 1.4, "rgba(220,240,255,.9)", "#9fd0ff");
  }
  // This has to follow the bolts, for it erases what is already on the back canvas. Add-ons are
  // drawn after the aura and keep their upper parts.
  openSky(back, W, 0.35 * u);
  // The brushes outlive the frame, and `draw` resets only their transform and pixels. Without
  // this, later renderers would go on erasing behind the hero and adding light before him.
  back.globalCompositeOperation = front.globalCompositeOperation = "source-over";
}

/** What strikes from above comes out of nothing, and not out of the canvas's edge. */
function openSky(brush: Brush, width: number, height: number) {
  const veil = brush.createLinearGradient(0, 0, 0, height);
  veil.addColorStop(0, "#000");
  veil.addColorStop(1, "transparent");
  // In this mode only the opacity of the veil counts: it wipes fully at the top and not at all at
  // `height`. The caller must set the mode back.
  brush.globalCompositeOperation = "destination-out";
  brush.fillStyle = veil;
  brush.fillRect(0, 0, width, height);
}

/**
 * The chances are rolled once a frame, not once a second, so a frame limit also thins out the
 * bolts.
 */
function strike({ cx, cy, foot, u, lite, kick, burst }: EffectFrame, state: StormState) {
  const bolts = state.bolts!;
  if (chance(lite ? 0.2 : 0.45)) {
    const angle = Math.random() * TURN;
    const [x, y] = [Math.cos(angle), Math.sin(angle)];
    const from = u * (0.12 + 0.2 * Math.random());
    const to = u * (0.55 + 0.45 * Math.random());
    // With `u` 200, `cy` 210 and `foot` 300, a longest bolt straight down would end at 430; it is
    // held at 316.
    const end = Math.min(cy + 1.1 * to * y, foot + 0.08 * u); // the ground stops it
    bolts.push({
      pts: G.cosm.bolt(cx + from * x, cy + 1.2 * from * y, cx + to * x, end, 0.55),
      life: 0.1 + 0.1 * Math.random(),
      w: 1.4 + 1.6 * Math.random(),
      front: chance(0.35),
    });
  }
  if (chance(0.45)) {
    const [x, y] = [cx + within(0.3 * u), cy + within(0.4 * u)];
    const pts = G.cosm.bolt(x, y, x + within(0.2 * u), y + within(0.2 * u), 0.8, 4);
    bolts.push({ pts, life: 0.07, w: 1.1, front: true });
  }
  // A flare-up brings a bolt from the sky even to a lite figure. Otherwise the chance rises with
  // `burst`, from 0.012 at rest to nearly 0.112 after a flare-up.
  if (kick || (!lite && chance(0.012 + 0.08 * burst))) {
    const x = cx + within(0.6 * u);
    const pts = G.cosm.bolt(x + within(0.25 * u), 0, x, foot, 0.4, 6);
    bolts.push({ pts, life: 0.22, w: 3.2, front: false, forked: true });
    state.flash = 0.18;
  }
}

interface Drift {
  x: number;
  y: number;
  vx: number;
  vy: number;
  age: number;
  life: number;
  r: number;
  isDrop: boolean;
  front: boolean;
}

interface BloodState {
  drifts?: Drift[];
}

function blood(back: Brush, front: Brush, frame: EffectFrame, state: BloodState) {
  const { cx, foot, u, t, dt } = frame;
  // The high power turns the sine into short beats, one in about 1.2 seconds. The exponent is
  // even, so without the `Math.max` the negative half would beat as well.
  const throb = (phase: number) => Math.max(0, Math.sin(5.2 * t - phase)) ** 12;
  // The weaker second beat follows 0.9 / 5.2, or about 0.17 seconds, later.
  const beat = throb(0) + 0.6 * throb(0.9);
  glow(
    back,
    [cx, foot - 0.65 * u],
    [0.9 * u, 0.8 * u],
    {
      0: `rgba(200,10,25,${0.28 + 0.25 * beat})`,
      0.6: `rgba(110,0,10,${0.18 + 0.1 * beat})`,
      0.82: `rgba(85,0,5,${0.05 + 0.03 * beat})`,
      1: "rgba(60,0,0,0)",
    },
    0.05 * u,
  );
  drawSigil(back, frame, beat);

  state.drifts ??= [];
  bleed(frame, state.drifts);
  // The filter also does the ageing, so it may run only once a frame. Whoever stays has an age
  // below its life, which keeps the sine below from turning negative.
  state.drifts = state.drifts.filter((one) => (one.age += dt) < one.life);
  for (const one of state.drifts) {
    one.x += one.vx * dt;
    one.y += one.vy * dt;
    // Half a sine wave: unseen at birth, full at half its life, and gone again at the end.
    const opacity = Math.sin((Math.PI * one.age) / one.life);
    const brush = one.front ? front : back;
    if (one.isDrop) {
      brush.fillStyle = `rgba(255,30,40,${opacity})`;
      oval(brush, one.x, one.y, one.r, 1.7 * one.r);
    } else {
      const mist = { 0: `rgba(150,0,15,${0.28 * opacity})`, 1: "rgba(90,0,10,0)" };
      glow(brush, [one.x, one.y], [one.r, one.r], mist);
    }
  }
}

/** A ring, a star and twelve marks, lying on the ground. */
function drawSigil(brush: Brush, { cx, foot, u, t }: EffectFrame, beat: number) {
  const radius = 0.62 * u;
  const turn = 0.4 * t;
  const color = `rgba(255,40,50,${Math.min(1, 0.65 + 0.35 * beat)})`;
  const ring = (r: number, width: number, stroke: string) => {
    brush.beginPath();
    brush.arc(0, 0, r, 0, TURN);
    brush.lineWidth = width;
    brush.strokeStyle = stroke;
    brush.stroke();
  };
  brush.save();
  brush.translate(cx, foot);
  // With `u` 200 the radius is 124 and reaches 27.3 px below a `foot` of 300, on a canvas 330
  // high.
  brush.scale(1, 0.22); // so flat that its near edge is still on the canvas
  ring(radius, 6, "rgba(255,20,40,0.35)");
  ring(radius, 3, color);
  ring(0.84 * radius, 1.8, color);
  brush.beginPath();
  // Steps of 144 degrees skip a corner each time. Six points are needed, as the last falls on the
  // first and closes the star.
  for (let k = 0; k <= 5; k++) {
    const angle = turn + (4 * Math.PI * k) / 5;
    brush.lineTo(0.84 * radius * Math.cos(angle), 0.84 * radius * Math.sin(angle));
  }
  // Width and color are still those of the last `ring`, so that call must stay just before the
  // star.
  brush.stroke();
  brush.fillStyle = "rgba(255,60,60,.9)";
  for (let k = 0; k < 12; k++) {
    // The marks turn against the star, one and a half times as fast.
    const angle = -1.5 * turn + (Math.PI * k) / 6;
    brush.fillRect(0.92 * radius * Math.cos(angle) - 2, 0.92 * radius * Math.sin(angle) - 2, 4, 4);
  }
  brush.restore();
}

function bleed({ cx, cy, foot, u, lite, kick, burst }: EffectFrame, drifts: Drift[]) {
  const scale = u / 70;
  const { random } = Math;
  // Without a kick the loop does not run. Its ten drops ignore the limit below but count towards
  // it.
  for (let i = 0; kick && i < 10; i++) {
    drifts.push({
      x: cx + within(0.25 * u),
      y: cy,
      vx: within(35 * scale),
      vy: -(40 + 60 * random()) * scale,
      age: 0,
      life: 0.9 + 0.6 * random(),
      r: 1.4 + 1.8 * random(),
      isDrop: true,
      front: chance(0.5),
    });
  }
  // A full figure holds 20 drifts at rest and 30 while a flare-up sinks; a lite one 8 and 18.
  const most = (lite ? 8 : 20) + (burst > 0 ? 10 : 0);
  if (drifts.length >= most || !chance(0.5)) return;
  const isDrop = chance(0.35);
  const rise = isDrop ? 30 + 40 * random() : 12 + 18 * random();
  drifts.push({
    x: cx + within(0.45 * u),
    y: foot - 0.2 * u * random(),
    vx: within(4),
    vy: -rise * scale,
    age: 0,
    life: 1.6 + 1.6 * random(),
    r: isDrop ? 1.2 + 1.6 * random() : u * (0.12 + 0.14 * random()),
    isDrop,
    front: chance(0.3),
  });
}

const CELL = 320;
/** The bolts jump about their sheet, so that no eye finds the loop. */
const BOLT_ORDER = [0, 5, 10, 14, 2, 7, 12, 1, 6, 11, 15, 4, 9, 13, 3, 8];

function goldenSurge(back: Brush, front: Brush, frame: EffectFrame) {
  const gold = G.cosm.getImg("assets/cosmetics/golden_surge_gold.png");
  const bolts = G.cosm.getImg("assets/cosmetics/golden_surge_bolts.png");
  // The width is 0 until the picture has loaded, and stays 0 if that fails; then nothing is drawn.
  if (!gold.naturalWidth) return;
  const step = Math.floor(7 * frame.t);
  const { x, feet, size } = heroBox(frame);
  // The second bound keeps the top of the square on the canvas, as 0.92 of it stands above the
  // feet. For a `size` of 184, `feet` 300 and `W` 400 the first wins: 309 px.
  const side = Math.min(1.68 * size, feet / 0.92, 0.98 * frame.W);
  const place = [x - side / 2, Math.max(0, feet - 0.92 * side), side, side] as const;
  // Cells are counted row by row: cell 7 of three columns is cut out at 320, 640.
  const show = (brush: Brush, sheet: HTMLImageElement, cell: number, columns: number) =>
    brush.drawImage(sheet, (cell % columns) * CELL, Math.floor(cell / columns) * CELL, CELL, CELL, ...place);
  show(back, gold, step % 9, 3);
  if (bolts.naturalWidth) show(front, bolts, BOLT_ORDER[step % 16], 4);
}

/** Where the painted hero stands on the canvas, in the canvas's own px. */
function heroBox({ W, H, cx, foot, u, host, backCanvas }: EffectFrame) {
  const picture = $("img", host);
  const box = picture?.getBoundingClientRect();
  const canvas = backCanvas.getBoundingClientRect();
  // Without a laid-out picture the place comes from the frame, which also avoids dividing by zero
  // below.
  if (!box?.width || !canvas.width) return { x: cx, feet: foot, size: 0.92 * u };
  // Both boxes are measured on the screen, after any scaling. If a canvas 400 px wide shows as
  // 200, `sx` is 0.5, and a picture seen as 100 px wide counts as 200.
  const [sx, sy] = [canvas.width / W || 1, canvas.height / H || 1];
  const size = box.width / sx;
  // In a fight a picture carries the share of it that lies empty under the feet.
  const air = Number.parseFloat(picture!.style.getPropertyValue("--padb")) || 0;
  // `cx - W / 2` is the lean of the body, added to the middle of the picture.
  return {
    x: (box.left + box.width / 2 - canvas.left) / sx + cx - W / 2,
    feet: (box.bottom - canvas.top) / sy - air * size,
    size,
  };
}
