/** What effects are made of: short-lived pieces above the fighters, and motions of what stands on the stage. */
import { $, h } from "../../basics/page-elements";

export interface Point {
  x: number;
  y: number;
}

/** A key frame: where the piece is by then, how it is turned, its size, and how far it has faded. */
interface Step {
  /** The share of the time; in between by default. */
  at?: number;
  x?: number;
  y?: number;
  turn?: number;
  /** Width and height may differ: "0.2, 1". */
  size?: number | string;
  opacity?: number;
  filter?: string;
  /** Bends the stretch to the next key frame. */
  easing?: string;
}

interface Timing {
  ms: number;
  easing?: string;
  delay?: number;
  /** When the piece goes, counted from now; with the end of its motion by default. */
  gone?: number;
}

type Style = Record<string, string | number>;

export const pause = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));
export const upTo = (most: number) => Math.random() * most;
export const around = (most: number) => (2 * Math.random() - 1) * most;

function frames(steps: Step[]): Keyframe[] {
  return steps.map(({ at, x = 0, y = 0, turn = 0, size = 1, ...rest }) => ({
    offset: at,
    transform: `translate(${x}px, ${y}px) rotate(${turn}deg) scale(${size})`,
    ...rest,
  }));
}

/** Shows a piece around a point of the stage, and takes it away again. Where nobody looks nothing is drawn. */
export function show(look: string, { x, y }: Point, steps: Step[], timing: Timing, style: Style = {}) {
  const { ms, easing = "ease-out", delay = 0, gone = delay + ms } = timing;
  const layer = document.hidden ? null : $("#fx-layer");
  if (!layer) return;
  const piece = h("i", { class: look, style: { left: `${x}px`, top: `${y}px`, ...style } });
  layer.append(piece);
  piece.animate(frames(steps), { duration: ms, easing, delay, fill: "both" });
  setTimeout(() => piece.remove(), gone);
  return piece;
}

/** A point on a circle: the angle in radians, the distance in pixels. */
export const along = (angle: number, far: number) => ({ x: Math.cos(angle) * far, y: Math.sin(angle) * far });
export const TURN = 2 * Math.PI;

interface Flight extends Timing {
  /** Its size at the start and at the end. */
  from?: number;
  to?: number;
  /** Replaces its pale light. */
  glow?: string;
  /** It flies above the fire. */
  ember?: boolean;
}

/** A spark flies off and fades. */
export function spark(
  p: Point,
  color: string,
  way: Point,
  { from = 1, to = 1, glow, ember, ...timing }: Flight,
) {
  const steps = [{ size: from }, { ...way, size: to, opacity: 0 }];
  show(ember ? "spark ember" : "spark", p, steps, timing, { "--c": color, ...(glow && { boxShadow: glow }) });
}

export function ring(p: Point, color: string, boxShadow: string) {
  show("burst", p, [{ size: 0.3 }, { size: 5, opacity: 0 }], { ms: 500 }, { "--c": color, boxShadow });
}

/** Moves what stands on the stage, and tells when the motion is over. */
export function play(node: Element, steps: Step[], ms: number, options: KeyframeAnimationOptions = {}) {
  node.animate(frames(steps), { duration: ms, ...options });
  return pause(ms);
}

/** A light on a picture, above its own tint. The first and the last key frame need the same functions. */
export function light(node: Element, filters: (string | Keyframe)[], ms: number, easing = "linear") {
  const steps = filters.map((filter) => (typeof filter === "string" ? { filter } : filter));
  node.animate(steps, { duration: ms, easing, composite: "add" });
}

export const halo = (blur: number, color: string, brightness: number) =>
  `drop-shadow(0 0 ${blur}px ${color}) brightness(${brightness})`;
export const NO_HALO = halo(0, "transparent", 1);

/** The ground trembles: it is thrown here and there, and back. Not for players who ask for less motion. */
export function shake({ ms, easing }: Timing, ...throws: [x: number, y: number][]) {
  const stage = $("#battle-stage");
  if (!stage || matchMedia("(prefers-reduced-motion: reduce)").matches) return;
  const steps = [{}, ...throws.map(([x, y]) => ({ x, y })), {}];
  stage.animate(frames(steps), { duration: ms, easing });
}
