/** Figures, exits and lights on the graphics chip, drawn in the order in which they come. */
import type { Drawable, Exit, Figure, Spot, View } from "./brush";
import { type Chip, newVertices, PLACE, type Programs, pictureTexture, UNITS } from "./chip";
import { HALF_WIDTH } from "./rays";
import abyss from "./shaders/abyss.glsl?raw";
import figurePixels from "./shaders/figure.glsl?raw";
import gate from "./shaders/gate.glsl?raw";
import spotPixels from "./shaders/spot.glsl?raw";
import stairs from "./shaders/stairs.glsl?raw";

/**
 * The four corners come from no buffer: vertices 0 to 3 give uv (0, 0), (1, 0), (0, 1) and (1, 1),
 * the order that a triangle strip needs. As `place` turns y over, uv (0, 0) is the top left of the
 * box.
 */
const UPRIGHT = `
uniform vec4 box;
out vec2 uv;
${PLACE}
void main() {
  uv = vec2(gl_VertexID & 1, gl_VertexID >> 1);
  gl_Position = place(box.xy + uv * box.zw);
}`;
/**
 * q runs from -1 to 1 across the square, so its length is the distance from the centre in radii.
 * Only the height is flattened, by `spot.w` and `squash`.
 */
const SPOTS = `
layout(location = 0) in vec4 spot;
layout(location = 1) in vec4 light;
uniform float squash;
out vec2 q;
out vec4 tint;
${PLACE}
void main() {
  q = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0 - 1.0;
  tint = light;
  gl_Position = place(spot.xy + q * spot.z * vec2(1.0, spot.w * squash));
}`;

const MOST_SPOTS = 2048;
/**
 * Must agree with the parts [4, 4] of `spots`: four numbers for `spot`, four for `light`.
 */
const NUMBERS = 8;
/** Before steps that lead down one bends forward a little: else the first would hide all the others. */
const LOOKS_DOWN = 0.36;

/** A run of spots stands between figures and exits. */
type Order = { first: number; end: number } | Figure | Exit;

/**
 * `begin` only starts the programs. Their uniforms are found by `areSound`, which has to come
 * before the first `drawThings`, or the values set here reach nothing.
 */
export function thingPainter(chip: Chip, programs: Programs) {
  const round = programs.begin(SPOTS, spotPixels);
  const standing = programs.begin(UPRIGHT, figurePixels);
  const exits = {
    abyss: programs.begin(UPRIGHT, abyss),
    gate: programs.begin(UPRIGHT, gate),
    up: programs.begin(UPRIGHT, stairs, "UP"),
    down: programs.begin(UPRIGHT, stairs),
  };
  const spots = newVertices(chip, MOST_SPOTS * NUMBERS, [4, 4], true);
  const upright = chip.createVertexArray();
  // A picture goes to the chip when it is first drawn and not again, so it must be complete by
  // then.
  const textures = new WeakMap<Drawable, WebGLTexture>();
  let orders: Order[] = [];
  let count = 0;

  // Spots that follow one another share a run, and so one draw call; a figure or an exit ends it.
  // Two spots, a figure and one more spot make the orders 0 to 2, the figure, 2 to 3. A strength
  // below zero is let through, since shadows use it; spots beyond `MOST_SPOTS` are dropped.
  function spot({ x, y, radius, color, strength, flat = 1 }: Spot) {
    if (!strength || count >= MOST_SPOTS) return;
    spots.data.set([x, y, radius, flat, ...color, strength], NUMBERS * count++);
    const run = orders.at(-1);
    if (run && "first" in run) run.end = count;
    else orders.push({ first: count - 1, end: count });
  }

  function drawThings(view: View) {
    chip.enable(chip.BLEND);
    chip.blendFunc(chip.ONE, chip.ONE_MINUS_SRC_ALPHA);
    spots.send(NUMBERS * count);
    for (const order of orders) {
      if ("first" in order) drawSpots(order.first, order.end, view);
      else if ("kind" in order) drawExit(order, view);
      else drawFigure(order, view);
    }
    // The lists are filled anew for each frame, while the textures stay.
    orders = [];
    count = 0;
  }

  function drawSpots(first: number, end: number, view: View) {
    const at = programs.use(round, view);
    // Pixels of the view may be shown taller than wide. With a stretch of 1.25 a spot is drawn 0.8
    // times as high, and looks round on the page.
    chip.uniform1f(at.squash, 1 / view.stretch);
    // WebGL 2 can't begin a draw at a later copy, so the attributes are moved to the first spot of
    // the run instead.
    spots.pointAt(first);
    chip.drawArraysInstanced(chip.TRIANGLE_STRIP, 0, 4, end - first);
  }

  function drawFigure(figure: Figure, view: View) {
    const { picture, light, rim, mirrored, reflected, spin = 0 } = figure;
    if (!textures.has(picture)) textures.set(picture, pictureTexture(chip, picture));
    const at = programs.use(standing, view);
    chip.activeTexture(chip.TEXTURE0 + UNITS.pic);
    chip.bindTexture(chip.TEXTURE_2D, textures.get(picture)!);
    chip.uniform3f(at.light, ...light);
    chip.uniform3f(at.rim, ...rim);
    chip.uniform1i(at.mirrored, Number(!!mirrored));
    chip.uniform1i(at.reflected, Number(!!reflected));
    chip.uniform1f(at.spin, spin);
    drawUpright(at, figure);
  }

  function drawExit(exit: Exit, view: View) {
    const { kind, color, power, left, top, width, height } = exit;
    const at = programs.use(exits[kind], view);
    chip.uniform3f(at.tint, ...color);
    chip.uniform1f(at.power, power);
    const away = view.width / (2 * HALF_WIDTH * width);
    const above = kind === "down" ? LOOKS_DOWN : 0;
    // Where the eye is, counted from the top left of the exit in its own widths and heights. In a
    // view 720 wide, an exit 200 wide at left 260 gives (360 - 260) / 200 = 0.5: right before its
    // middle. Taking `above` away lifts the eye, as y counts downwards.
    chip.uniform3f(at.eye, (view.width / 2 - left) / width, (view.horizon - top) / height - above, away);
    drawUpright(at, exit);
  }

  function drawUpright(
    at: Record<string, WebGLUniformLocation>,
    { left, top, width, height, far, alpha }: Figure | Exit,
  ) {
    chip.uniform4f(at.box, left, top, width, height);
    chip.uniform1f(at.far, far);
    chip.uniform1f(at.alpha, alpha);
    chip.bindVertexArray(upright);
    chip.drawArrays(chip.TRIANGLE_STRIP, 0, 4);
  }

  return {
    spot,
    figure: (figure: Figure) => void orders.push(figure),
    exit: (exit: Exit) => void orders.push(exit),
    drawThings,
  };
}
