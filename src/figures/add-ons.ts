/** The add-ons, which circle the hero: crows, eyes, orbs of lightning, and a crown of it. */
import { G, provide } from "../registry";
import type { Brush, EffectFrame } from "./cosmetic-canvas";
import { chance, glow, oval, type Point, type Storm, TURN, within } from "./cosmetic-strokes";

declare module "./hero-look" {
  interface Cosmetics {
    crow(brush: Brush, x: number, y: number, scale: number, flap: number, dir: number, depth: number): void;
    eye(brush: Brush, x: number, y: number, r: number, open: number, dir: number, t: number): void;
  }
}

export function install() {
  // `crows` and `eyes` call these two through `G.cosm`, so a drawing put in their place later is
  // used from the next frame on.
  provide(G.cosm, { crow, eye });
  Object.assign(G.cosm.R, { crows, eyes, sparks, halo });
}

/**
 * Kept from frame to frame and empty at first, hence the optional fields.
 */
interface CrowState {
  phase?: number;
  feathers?: { x: number; y: number; spin: number; age: number }[];
}

/**
 * Each crow runs on a flattened circle. The sine of its angle serves as depth: above 0 it is drawn
 * on the front brush, larger and lower, otherwise on the back one.
 */
function crows(back: Brush, front: Brush, frame: EffectFrame, state: CrowState) {
  const { cx, cy, u, t, dt, lite, burst } = frame;
  const n = lite ? 3 : 5;
  // The phase is summed up step by step, so a burst quickens the flight, fourfold at 1, without
  // making the crows jump.
  const phase = (state.phase = (state.phase ?? 0) + dt * (1 + 3 * burst));
  for (let k = 0; k < n; k++) {
    // The factors 0.9, 1.08 and 1.26 let the crows overtake each other instead of keeping their
    // even spacing.
    const angle = phase * (0.9 + 0.18 * (k % 3)) + (TURN * k) / n;
    const depth = Math.sin(angle);
    const x = cx + u * (0.62 + 0.06 * Math.sin(k)) * Math.cos(angle);
    const y = cy - 0.25 * u + 0.12 * u * Math.sin(2 * angle + k) + 0.12 * u * depth - 0.2 * u * (k % 2);
    // With `u` at 70 the scale runs from about 0.61 at the far point to about 1.42 at the near
    // one.
    const scale = 1.35 * (u / 70) * (0.75 + 0.3 * depth);
    const inFront = depth > 0;
    // In front the growing angle carries a crow to the left, so it is mirrored there to fly beak
    // first.
    G.cosm.crow(inFront ? front : back, x, y, scale, 11 * t + 1.7 * k, inFront ? -1 : 1, depth);
  }
  if (!lite) shedFeathers(back, frame, state);
}

function shedFeathers(brush: Brush, { cx, cy, u, dt }: EffectFrame, state: CrowState) {
  state.feathers ??= [];
  // Rolled once per frame, so at 60 frames a second about 1.8 feathers fall each second.
  if (chance(0.03)) state.feathers.push({ x: cx + within(0.6 * u), y: cy - 0.5 * u, spin: 0, age: 0 });
  // The filter also ages the feathers. Those that stay are younger than 3 seconds, which keeps the
  // opacity below above 0.
  state.feathers = state.feathers.filter((feather) => (feather.age += dt) < 3);
  const scale = u / 70;
  for (const feather of state.feathers) {
    feather.y += 14 * scale * dt;
    feather.x += 0.4 * Math.sin(3 * feather.age);
    feather.spin += 2 * dt;
    brush.fillStyle = `rgba(15,10,20,${1 - feather.age / 3})`;
    brush.beginPath();
    // The sine turns the growing spin into rocking, at most 0.8 radians to either side.
    brush.ellipse(feather.x, feather.y, 1.4 * scale, 5 * scale, 0.8 * Math.sin(feather.spin), 0, TURN);
    brush.fill();
  }
}

const TAIL: Point[] = [
  [-14, -1.8],
  [-13, 0.2],
  [-13.5, 2],
  [-7, 1.6],
];
/**
 * Pairs of distance back and height, from the tip of the wing inwards; `spreadWing` subtracts the
 * first and scales the second.
 */
const FEATHERS: Point[] = [
  [5, 12],
  [8.5, 12],
  [7.5, 8.5],
  [10, 7.5],
  [8, 4.5],
  [9.5, 3],
];

/**
 * Painted from far to near: the far wing, the body, the near wing, then the eye. The shape looks
 * to the right in its own units, and a `dir` of -1 mirrors it.
 */
function crow(brush: Brush, x: number, y: number, scale: number, flap: number, dir: number, depth: number) {
  const wing = Math.sin(flap);
  brush.save();
  brush.translate(x, y);
  brush.scale(scale * dir, scale);
  brush.fillStyle = depth > 0 ? "#0d0910" : "#1b1422";
  spreadWing(brush, 3, 0.7 * wing);
  brush.beginPath(); // from the beak over the back to the tail, and along the belly
  brush.moveTo(13.5, -0.6);
  brush.quadraticCurveTo(10, -2.4, 9, -3);
  brush.quadraticCurveTo(6.5, -4.8, 4, -2.8);
  brush.quadraticCurveTo(-2, -2.6, -7, -0.6);
  for (const [x, y] of TAIL) brush.lineTo(x, y);
  brush.quadraticCurveTo(1, 4.6, 6.5, 1.4);
  brush.quadraticCurveTo(9, 0.4, 13.5, -0.6);
  brush.fill();
  spreadWing(brush, 0, 0.85 * wing);
  brush.fillStyle = "#ff2a2a";
  brush.fillRect(7.5, -2.6, 1.2, 1.2);
  brush.restore();
}

/** A wing with its feathers; raised it ends at 1, lowered at -1. */
function spreadWing(brush: Brush, x: number, raised: number) {
  brush.beginPath();
  brush.moveTo(x + 4.5, -1);
  // At 0.85 the tip lies 13.6 above the shoulder line, at -0.85 as far below; near 0 the wing
  // folds almost flat.
  brush.quadraticCurveTo(x + 4, -10 * raised - 2, x - 5, -16 * raised);
  for (const [back, up] of FEATHERS) brush.lineTo(x - back, -up * raised);
  brush.lineTo(x - 5, 0);
  brush.fill();
}

const BLINK_S = 0.18;

/**
 * Needs no state, since place and blink follow from `t` alone.
 */
function eyes(back: Brush, front: Brush, { cx, cy, u, t, dir, burst }: EffectFrame) {
  for (let k = 0; k < 3; k++) {
    const angle = 0.55 * t + (TURN * k) / 3;
    const depth = Math.sin(angle);
    const x = cx + 0.6 * u * Math.cos(angle);
    const y = cy - 0.42 * u + 0.07 * u * Math.sin(1.3 * t + 2 * k) + 0.08 * u * depth;
    const r = 0.075 * u * (0.8 + 0.25 * depth) * (1 + 0.45 * burst);
    // Each eye blinks every 4.2 seconds, shifted by 1.37 from its neighbour, so they do not close
    // together.
    const blink = (t + 1.37 * k) % 4.2;
    // Open at 0, shut at 0.09 and open again at 0.18 seconds, so the lid moves without a jump at
    // either end.
    const open = blink < BLINK_S ? Math.abs(Math.cos((Math.PI * blink) / BLINK_S)) : 1;
    G.cosm.eye(depth > 0 ? front : back, x, y, r, open, dir, t + k);
  }
}

function eye(brush: Brush, x: number, y: number, r: number, open: number, dir: number, t: number) {
  brush.save();
  brush.translate(x, y);
  // One path serves as fill, clip and outline, so lid, veins and iris keep the same edge even when
  // the eye is nearly shut.
  const ball = new Path2D();
  ball.ellipse(0, 0, 1.25 * r, r * open, 0, 0, TURN);
  brush.fillStyle = "#e9dccb";
  brush.fill(ball);

  brush.save();
  brush.clip(ball);
  brush.beginPath();
  // Six veins run from the rim inwards to 0.45 of the radius. They ignore `open`; the clip cuts
  // off what the lid covers.
  for (let v = 0; v < 6; v++) {
    const angle = 1.05 * v + 0.3;
    const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
    brush.moveTo(1.25 * r * cos, r * sin);
    brush.quadraticCurveTo(
      0.7 * r * Math.cos(angle + 0.4),
      0.6 * r * Math.sin(angle + 0.4),
      0.45 * r * cos,
      0.45 * r * sin,
    );
  }
  brush.lineWidth = Math.max(0.6, 0.07 * r);
  brush.strokeStyle = "rgba(190,20,30,.75)";
  brush.stroke();

  // The iris stays 0.2 to 0.5 of the radius towards `dir` and wanders slowly within that.
  const iris: Point = [0.35 * r * dir + 0.15 * r * Math.sin(0.7 * t), 0.12 * r * Math.cos(0.9 * t)];
  glow(brush, iris, [0.6 * r, 0.6 * r], { 0: "#ffe27a", 0.55: "#c0651a", 1: "#3a0d05" });
  brush.fillStyle = "#050205";
  oval(brush, ...iris, 0.13 * r, 0.42 * r);
  // Lifts the clip, which would otherwise cut away the outer half of the outline.
  brush.restore();

  brush.lineWidth = Math.max(1, 0.12 * r);
  brush.strokeStyle = "#3b1430";
  brush.stroke(ball);
  brush.restore();
}

interface OrbState extends Storm {
  phase?: number;
}

function sparks(back: Brush, front: Brush, frame: EffectFrame, state: OrbState) {
  const { cx, cy, u, t, dt, lite, kick, burst } = frame;
  const { random } = Math;
  const boost = 1 + 4 * burst;
  const phase = (state.phase = (state.phase ?? 0) + dt * (1.5 + 4 * burst));
  // Overlapping light adds up in this mode. Both brushes are set back at the end, or whatever is
  // drawn with them next would glow as well.
  back.globalCompositeOperation = front.globalCompositeOperation = "lighter";

  // All three places are worked out before anything is drawn, because an arc may lead to the next
  // orb.
  const orbs = [0, 1, 2].map((k) => {
    const angle = phase + 2.094 * k;
    const depth = Math.sin(angle);
    const x = cx + 0.6 * u * Math.cos(angle);
    const y = cy - 0.12 * u + 0.2 * u * Math.sin(2.3 * t + 1.7 * k) + 0.08 * u * depth;
    return { x, y, r: 0.045 * u * (0.8 + 0.3 * depth) * (1 + 0.5 * burst), front: depth > 0 };
  });
  for (const orb of orbs) {
    drawOrb(orb.front ? front : back, orb);
    // A full burst lifts the chance to 1.75, above certainty, so every orb then sheds sparks in
    // each frame.
    if (chance(0.35 * boost)) G.cosm.sparkEmit(state, orb.x, orb.y, burst > 0.5 ? 3 : 1, u, orb.front, 0.8);
  }

  state.arcs ??= [];
  if (chance((lite ? 0.12 : 0.22) * boost)) {
    const k = Math.floor(random() * 3);
    const from = orbs[k];
    const body = { x: cx + within(0.175 * u), y: cy + u * (0.6 * random() - 0.36), front: true };
    // The next orb wraps round, from 2 to 0. An arc goes in front only if both its ends do, and
    // the body counts as front.
    const to = chance(0.45) ? body : orbs[(k + 1) % 3];
    state.arcs.push({
      pts: G.cosm.bolt(from.x, from.y, to.x, to.y, 0.45),
      life: 0.05 + 0.07 * random(),
      w: 1 + random(),
      front: from.front && to.front,
    });
  }
  // A kick does not wait for chance: each orb strikes the body, with arcs that outlive the usual
  // 0.05 to 0.12 seconds.
  if (kick) {
    G.cosm.sparkEmit(state, cx, cy, lite ? 14 : 34, u, undefined, 1.3);
    for (const { x, y } of orbs) {
      state.arcs.push({ pts: G.cosm.bolt(x, y, cx, cy - 0.1 * u, 0.5), life: 0.18, w: 2, front: true });
    }
  }
  // Drawn after the new arcs and sparks are added, so these show in the same frame.
  G.cosm.arcDraw(back, front, frame, state, "rgba(70,140,255,.55)", "rgba(240,250,255,.95)", "#5d9bff");
  G.cosm.sparkDraw(back, front, frame, state, "rgba(225,242,255,1)", "#6fb0ff");
  back.globalCompositeOperation = front.globalCompositeOperation = "source-over";
}

function drawOrb(brush: Brush, { x, y, r }: { x: number; y: number; r: number }) {
  const flicker = 0.7 + 0.3 * Math.random();
  glow(brush, [x, y], [6 * r, 6 * r], {
    0: `rgba(170,215,255,${0.55 * flicker})`,
    0.35: `rgba(70,130,255,${0.25 * flicker})`,
    1: "rgba(30,60,255,0)",
  });
  // Three crackles of 2 to 4.5 radii, thrown anew in each call and not kept, which makes them
  // flicker.
  for (let i = 0; i < 3; i++) {
    const angle = Math.random() * TURN;
    const length = r * (2 + 2.5 * Math.random());
    const crackle = G.cosm.bolt(x, y, x + length * Math.cos(angle), y + length * Math.sin(angle), 0.7, 3);
    G.cosm.strokePts(brush, crackle, 0.9, "rgba(225,242,255,.9)", "#7fb8ff");
  }
  brush.fillStyle = "#fff";
  oval(brush, x, y, r, r);
}

interface CrownState extends Storm {
  /** Around the middle of the crown. */
  ring?: Point[];
  /** Seconds until the ring is forged anew. */
  ringLeft?: number;
  /**
   * Holds a single impact; a newer one replaces it.
   */
  impact?: { x: number; left: number };
}

const IMPACT_S = 0.25;

function halo(back: Brush, front: Brush, frame: EffectFrame, state: CrownState) {
  const { cx, foot, u, t, dt, burst } = frame;
  // The crown floats about one `u` above the foot and bobs by 0.025 of it.
  const crown = { y: foot - 1.02 * u + 0.025 * u * Math.sin(1.6 * t), rx: 0.3 * u, ry: 0.085 * u };
  back.globalCompositeOperation = front.globalCompositeOperation = "lighter";
  glow(back, [cx, crown.y], [1.8 * crown.rx, 3.2 * crown.ry], {
    0: `rgba(170,120,255,${0.35 + 0.3 * burst})`,
    1: "rgba(90,40,255,0)",
  });

  state.ringLeft = (state.ringLeft ?? 0) - dt;
  // With frames of 0.02 seconds the rest goes 0.03, 0.01, -0.01, so a new ring comes with every
  // third frame.
  if (!state.ring || state.ringLeft <= 0) {
    state.ring = forgeRing(crown, u);
    state.ringLeft = 0.05;
  }
  // The points are stored around 0, so between two forgings the ring still follows the hero and
  // the bobbing.
  const ring = state.ring.map(([x, y]): Point => [cx + x, crown.y + y]);
  // Of the 37 points, 0 to 18 form the front half and 18 to 36 the back. Point 18 is in both and
  // 36 repeats 0, so the halves meet without a gap.
  for (const [brush, half] of [
    [back, ring.slice(18)],
    [front, ring.slice(0, 19)],
  ] as const) {
    G.cosm.strokePts(brush, half, 4, "rgba(140,80,255,.55)", "#8a4dff");
    G.cosm.strokePts(brush, half, 1.4, "rgba(245,235,255,.98)", "#c9a8ff");
  }
  for (let k = 0; k < 6; k++) {
    const angle = (TURN * k) / 6 + 0.6 * t;
    const [x, y] = [cx + crown.rx * Math.cos(angle), crown.y + crown.ry * Math.sin(angle)];
    const spike = G.cosm.bolt(x, y, x, y - u * (0.08 + 0.06 * Math.random()), 0.6, 2);
    G.cosm.strokePts(Math.sin(angle) > 0 ? front : back, spike, 1.1, "rgba(240,230,255,.95)", "#a77bff");
  }

  // Must come before the drawing below, so that a new bolt and its light on the ground appear at
  // once.
  hurl(frame, crown, state);
  drawImpact(back, frame, state);
  G.cosm.arcDraw(back, front, frame, state, "rgba(130,70,255,.55)", "rgba(245,238,255,.97)", "#9a62ff");
  G.cosm.sparkDraw(back, front, frame, state, "rgba(240,230,255,1)", "#a070ff");
  back.globalCompositeOperation = front.globalCompositeOperation = "source-over";
}

type Crown = { y: number; rx: number; ry: number };

/** Points around the crown's middle, from its right over the front and back; every sixth is drawn up. */
function forgeRing({ rx, ry }: Crown, u: number) {
  const ring = Array.from({ length: 36 }, (_, k): Point => {
    const angle = (TURN * k) / 36;
    const reach = 1 + within(0.11);
    // Only 0, 6, 12 and so on up to 30 are lifted, which gives the ring six points.
    const lift = k % 6 ? 0 : 0.06 * u * Math.random();
    return [rx * reach * Math.cos(angle), ry * reach * Math.sin(angle) - lift];
  });
  // Repeats the first point to close the ring.
  return [...ring, ring[0]];
}

/** Bolts into the ground, and small ones to the head. */
function hurl({ cx, foot, u, lite, kick, burst }: EffectFrame, { y, rx, ry }: Crown, state: CrownState) {
  const { random } = Math;
  const boost = 1 + 5 * burst;
  state.arcs ??= [];
  // A kick always gives three bolts. Otherwise there is at most one, with a chance of 0.21 in a
  // full burst without `lite`.
  const bolts = kick ? 3 : chance((lite ? 0.018 : 0.035) * boost) ? 1 : 0;
  for (let i = 0; i < bolts; i++) {
    const angle = random() * TURN;
    const side = chance(0.5) ? 1 : -1;
    const ground: Point = [cx + side * u * (0.35 + 0.3 * random()), foot - 0.04 * u * random()];
    const pts = G.cosm.bolt(cx + rx * Math.cos(angle), y + ry * Math.sin(angle), ...ground, 0.42, 6);
    state.arcs.push({ pts, life: 0.16, w: 1.8, front: chance(0.4) });
    G.cosm.sparkEmit(state, ...ground, lite ? 5 : 10, u, chance(0.5), 0.9);
    // Of three bolts in one frame only the last leaves its light.
    state.impact = { x: ground[0], left: IMPACT_S };
  }
  if (chance(0.08 * boost)) {
    const pts = G.cosm.bolt(cx + within(0.7 * rx), y, cx + within(0.06 * u), y + 0.16 * u, 0.6, 3);
    state.arcs.push({ pts, life: 0.06, w: 1, front: true });
  }
}

function drawImpact(brush: Brush, { foot, u, dt }: EffectFrame, { impact }: CrownState) {
  // The time is counted down here and nowhere else; a spent impact stays in the state and is
  // skipped.
  if (!impact || (impact.left -= dt) <= 0) return;
  // The light fades evenly: with 0.1 seconds left its opacity is 0.7 * 0.1 / 0.25 = 0.28.
  const light = { 0: `rgba(220,200,255,${(0.7 * impact.left) / IMPACT_S})`, 1: "rgba(120,60,255,0)" };
  glow(brush, [impact.x, foot], [0.3 * u, 0.08 * u], light);
}
