/** Who stands on a floor, as he looks at one moment: monsters, the Archon of the vault, chests. */
import { G } from "../../../registry";
import type { CatacombEntity } from "../floor";
import { type Drawable, type Rgb, rgb } from "./brush";
import { drawExit } from "./exits";
import { FINE, SPAN } from "./firelight";
import {
  type Box,
  drawSparks,
  isSeen,
  NEAREST,
  project,
  type Scene,
  type Size,
  since,
  upright,
} from "./scene";

/** Shares of the picture, and the size of the fire as a share of its width; without a colour it has the exit's. */
type Flame = [x: number, y: number, size: number, color?: string];

/**
 * Found by sprite, except for the statue, which takes its own entry. The places are those on the
 * picture before it is mirrored.
 */
const FLAMES: Record<string, Flame[]> = {
  cultist: [[0.25, 0.34, 0.1, "#ff6a1a"]],
  demon: [
    [0.37, 0.45, 0.02, "#ffb020"],
    [0.43, 0.45, 0.02, "#ffb020"],
  ],
  lich: [
    [0.23, 0.33, 0.12, "#5dffd0"],
    [0.79, 0.19, 0.06, "#5dffd0"],
  ],
  dragon: [[0.11, 0.48, 0.05, "#ff7a20"]],
  wraith: [[0.43, 0.37, 0.025, "#7fe8ff"]],
  lumen: [[0.52, 0.4, 0.16, "#fff3c0"]],
  statue: [
    [0.58, 0.143, 0.08],
    [0.477, 0.342, 0.016],
    [0.507, 0.344, 0.016],
  ],
};

const BLACK: Rgb = [0, 0, 0];
const FARTHEST = 16;
const FADE_MS = 1000;
const COME_MS = 900;

/** How somebody looks now. */
interface Look extends Size {
  picture: Drawable;
  /** The light around him, and how wide it is. */
  glow?: Rgb;
  /**
   * A share of the width of his box; 0.85 where a look names none.
   */
  halo?: number;
  sparks?: Rgb;
  flames?: Flame[];
  mirrored?: boolean;
  /** He is never darker than this. */
  own?: number;
  /** How far he has crumbled. */
  fallen?: number;
}

/**
 * Hands everyone near to the brush, farthest first, so that who is nearer covers who is behind.
 * Somebody who is done stays in the list until his fade of 1000 milliseconds is over; `lookOf`
 * relies on this, as his alpha would fall below 0 later.
 */
export function drawThings(scene: Scene) {
  const { floor, view } = scene;
  const near = floor.ents
    .filter(({ done, hidden, fade }) => !hidden && !(done && since(fade) >= FADE_MS))
    .map((one) => ({ one, ...project(view, one.x + 0.5 + (one.ox ?? 0), one.y + 0.5 + (one.oy ?? 0)) }))
    .filter(({ far }) => far > NEAREST && far < FARTHEST)
    .sort((a, b) => b.far - a.far);
  for (const { one, x, far } of near) {
    // The exit is one of the entities, so it takes its place in the same order by distance.
    if (one.k === "s") drawExit(scene, one, x, far);
    else drawFigure(scene, one, x, far);
  }
}

/** Nothing until his picture is there. */
function lookOf(scene: Scene, one: CatacombEntity): Look | null {
  if (one.k === "c") return chestLook(scene);
  return one.k === "statue" ? statueLook(scene, one) : monsterLook(scene, one);
}

function chestLook({ pictures }: Scene): Look | null {
  const picture = pictures.thing("places/chest.png");
  return picture && { picture, ratio: 1, scale: 0.45, glow: rgb("#ffd36b"), halo: 1 };
}

function statueLook({ pictures, floor }: Scene, { done, fade }: CatacombEntity): Look | null {
  const { col } = floor.exit;
  const picture = pictures.statue(col);
  // After 500 milliseconds it is 0.5: the statue then stands at 0.85 of its height with half its
  // alpha.
  const fallen = done ? since(fade) / FADE_MS : 0;
  return (
    picture && {
      ...{ picture, ratio: picture.width / picture.height, scale: 1.05, tall: 1 - 0.3 * fallen },
      ...{ alpha: 1 - fallen, fallen, own: 0.35, glow: rgb(col), halo: 0.62, flames: FLAMES.statue },
      sparks: done && rgb("#9feaff"),
    }
  );
}

function monsterLook({ pictures, view: { t } }: Scene, one: CatacombEntity): Look | null {
  // Without a definition, or without a sprite in it, the monster's own `mid` names the picture.
  const { sprite = one.mid!, filter } = G.monsterDef(one.mid) ?? {};
  const phase = phaseOf(one);
  const beat = G.FLAP[sprite];
  // `beat` is the length of one flap in milliseconds, and the wings are down in its second half.
  // With a beat of 400 and a phase of 3, time 0 counts as 291, so they are down. Sprites without a
  // beat skip this, and where no picture of the wings is there, the usual one serves.
  const wingsDown = beat && (t + 97 * phase) % beat > beat / 2;
  const picture = (wingsDown && pictures.wings(sprite, filter)) || pictures.monster(sprite, filter);
  // Breathing in makes him a little taller and narrower at once.
  const breath = Math.sin(t / 520 + phase);
  // Runs from 0 to 1 in the first 900 milliseconds. Until it is 1 he is partly clear and glows
  // red.
  const out = Math.min(1, since(one.appear) / COME_MS);
  return (
    picture && {
      ...{ picture, ratio: picture.width / picture.height, scale: one.k === "b" ? 1.2 : 0.85 },
      ...{ tall: 1 + 0.045 * breath, wide: 1 - 0.02 * breath },
      lift: G.isFlyer(sprite) ? 0.15 + 0.09 * Math.sin(t / 330 + phase) : 0,
      alpha: out * (one.done ? 1 - since(one.fade) / FADE_MS : 1),
      glow: out < 1 ? rgb("#ff3030") : undefined,
      ...{ flames: FLAMES[sprite], mirrored: G.FOE_FLIP[sprite] > 0 },
    }
  );
}

/** Neighbours never move alike. */
const phaseOf = ({ x, y }: CatacombEntity) => (7 * x + 13 * y) % 10;

/**
 * Shadow, glow, reflection, body, flames and sparks go to the brush in this order, and each lies
 * over those before it. Nothing is drawn without a look or a box.
 */
function drawFigure(scene: Scene, one: CatacombEntity, x: number, far: number) {
  const { view, brush } = scene;
  const look = lookOf(scene, one);
  const box = look && upright(view, x, far, look);
  if (!box) return;
  const { lift = 0, glow, halo = 0.85, flames = [], sparks, mirrored } = look;
  const { top, width, height, alpha } = box;
  if (isSeen(view, x, far)) {
    const foot = { x, y: view.horizon + (0.492 * view.height) / far, radius: 0.42 * width, flat: 0.32 };
    // A strength below zero tells a shadow from a light. It weakens as he rises: a lift of 0.2
    // leaves four fifths of it.
    brush.spot({ ...foot, color: BLACK, strength: -0.62 * alpha * (1 - lift) });
  }
  if (glow && isSeen(view, x, far, 0.5)) {
    // Far away the glow would shrink to nothing, so it keeps at least 10 grains, a grain being one
    // pixel of a view 360 wide.
    const radius = Math.max(
      10 * view.grain,
      width * halo * (1 + 0.12 * Math.sin(view.t / 450 + phaseOf(one))),
    );
    brush.spot({ x, y: top + 0.55 * height, radius, color: glow, strength: 0.42 * alpha });
  }
  const figure = { ...box, picture: look.picture, mirrored, ...lightOn(scene, one, far, look.own) };
  // Who hovers has no reflection at his feet.
  if (!lift) {
    // It begins just above the lower edge of the picture, so no gap shows between the two, and is
    // squeezed to 0.6 of the height. These values must be spread after `figure` to replace its
    // own.
    const below = { top: top + height * 0.985, height: height * 0.6, alpha: 0.22 * alpha, reflected: true };
    brush.figure({ ...figure, ...below });
  }
  brush.figure(figure);
  for (const [nth, flame] of flames.entries()) drawFlame(scene, box, flame, nth, mirrored);
  if (sparks) drawSparks(scene, box, sparks, look.fallen);
}

/** The hero's lamp and the fires of his place, and a thin light from behind. */
function lightOn({ floor, light, view }: Scene, { k, x, y }: CatacombEntity, far: number, own = 0) {
  // At a distance of 3 this is about 0.5. The cap matters only closer than about a quarter of a
  // cell.
  const lamp = Math.min(1.25, 1.35 * Math.exp(-0.33 * far));
  // The light is kept in rows of `SPAN` points, `FINE` to a cell, with three numbers for each
  // point. This takes the point at the middle of his cell, whatever his offset in it.
  const point = (Math.floor((y + 0.5) * FINE) * SPAN + Math.floor((x + 0.5) * FINE)) * 3;
  const aura = k === "statue" ? rgb(floor.exit.col) : BLACK;
  const fires = (part: number) => light.glow[point + part];
  const shine = (part: number, cold: number) =>
    Math.min(1, Math.max(own, 0.8 * lamp * cold + fires(part) * view.flicker));
  // Unlike `shine` this has no upper bound, and 0.1 remains in full darkness, so his outline can
  // still be told from the wall.
  const rim = (part: number) => 0.1 + fires(part) * 1.2 + aura[part] * 0.6;
  return {
    light: [shine(0, 1), shine(1, 0.95), shine(2, 0.98)] as Rgb,
    rim: [rim(0), rim(1), rim(2)] as Rgb,
  };
}

/** A fire and the embers that rise from it. */
function drawFlame(
  { view, brush, floor }: Scene,
  { left, top, width, height, far, alpha }: Box,
  [shareX, shareY, size, hue = floor.exit.col]: Flame,
  nth: number,
  mirrored = false,
) {
  const { t } = view;
  // A flame must move with its picture: mirrored, the cultist's goes from 0.25 to 0.75 of the
  // width.
  const [x, y] = [left + (mirrored ? 1 - shareX : shareX) * width, top + shareY * height];
  if (!isSeen(view, x, far)) return;
  const color = rgb(hue);
  const radius = size * width;
  // Between 0.6 and 1.4 of the radius. `nth` shifts the waves, so that two flames of one figure
  // don't flicker together.
  const flicker = 1 + 0.25 * Math.sin(t / 80 + 2 * nth) + 0.15 * Math.sin(t / 33 + nth);
  brush.spot({ x, y, radius: radius * flicker, color, strength: 0.85 * alpha });
  for (let ember = 0; ember < 3; ember++) {
    // Three embers are a third of the way apart, and each rises anew every 650 milliseconds. Its
    // strength falls to 0 at the top, which hides the jump back. The height of the rise goes with
    // the fire: a size of 0.1 gives 0.32 of the box.
    const risen = (t / 650 + ember / 3 + 0.17 * nth) % 1;
    brush.spot({
      x: x + Math.sin(t / 180 + 2.1 * ember) * radius * 0.5,
      y: y - risen * size * height * 3.2,
      radius: Math.max(view.grain, radius * 0.22 * (1 - risen)),
      color,
      strength: (1 - risen) * alpha,
    });
  }
}
