/** Draws auras and add-ons behind and before any figure of a hero: one loop for all of them. */
import { clamp } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { $, h } from "../basics/page-elements";
import { G, provide } from "../registry";

declare module "./hero-look" {
  interface Cosmetics {
    /** Every decorated figure, in the order in which they came. */
    list: Set<CosmeticInstance>;
    /** The frame asked for next; 0 while nothing has to be drawn. */
    raf: number;
    /** Renderers by the id of their aura or add-on. */
    R: Record<string, Renderer>;
    /** Puts a look on a figure. The same look again keeps its particles flying. */
    attach(
      host: HTMLElement,
      aura: string | null | undefined,
      addOns?: string | (string | null | undefined)[] | null,
      options?: LookOptions,
    ): CosmeticInstance;
    /** Lets the effects of a figure flare up. */
    burst(host: HTMLElement): void;
    /** One step of the loop; the time is the display's, in ms. */
    frame(now: number): void;
    _isHostHidden(host: HTMLElement): boolean;
  }
}

interface LookOptions {
  /** 1 looks to the right, -1 to the left. */
  dir?: number;
  /** Fewer particles, for small figures. */
  lite?: boolean;
  /** Frames a second at most. */
  fps?: number;
}

interface CosmeticInstance {
  host: HTMLElement;
  back: HTMLCanvasElement;
  front: HTMLCanvasElement;
  aura: string | null;
  addOns: string[];
  options: LookOptions;
  /** The look whose particles fly. */
  key: string;
  /** What the renderers remember: of the aura, then of each add-on. */
  states: RendererState[];
  /** The last drawn frame, in seconds: the effects' own clock. */
  drawnAt?: number;
  /** The last frame that the frame limit let through, in ms. */
  frameAt: number;
  /** As laid out, in px. */
  width: number;
  height: number;
  /** How far right of the figure's middle the body stands, in px. */
  lean: number;
  ratio: number;
  measuredAt: number;
  kick: boolean;
  burst: number;
}

/** What a renderer knows about the frame; `u` is the width of the figure, and all lengths go by it. */
export interface EffectFrame {
  W: number;
  H: number;
  /** The middle of the body, over the ground at its feet. */
  cx: number;
  cy: number;
  /** The ground under the feet. */
  foot: number;
  u: number;
  /** Seconds: now, and since the frame before. */
  t: number;
  dt: number;
  dir: number;
  lite: boolean;
  /** On the one frame after a flare-up, whose level then sinks from 1.25 to 0. */
  kick: boolean;
  burst: number;
  host: HTMLElement;
  backCanvas: HTMLCanvasElement;
}

export type Brush = CanvasRenderingContext2D;
/** What one renderer keeps from frame to frame, in a form of its own. */
// biome-ignore lint/suspicious/noExplicitAny: each renderer describes its own
type RendererState = any;
export type Renderer = (back: Brush, front: Brush, frame: EffectFrame, state: RendererState) => void;

const FEET = 150 / 165;
const FLARE = 1.25;
const MEASURE_EVERY_MS = 500;
/** The second add-on lives ahead of the first, so that two never move as one. */
const ADD_ON_LEAD = 2.3;

export function install() {
  const known = new WeakMap<HTMLElement, CosmeticInstance>();
  provide(G.cosm, { list: new Set(), raf: 0, R: {}, frame, _isHostHidden: isHostHidden });

  G.cosm.attach = (host, aura, addOns, options) => {
    const instance = known.get(host) ?? fasten(host);
    known.set(host, instance);
    G.cosm.list.add(instance);
    wear(instance, aura ?? null, [addOns].flat().filter((id) => !!id) as string[]);
    Object.assign(instance.options, options);
    return instance;
  };
  G.cosm.burst = (host) => {
    const instance = known.get(host);
    if (instance) Object.assign(instance, { kick: true, burst: FLARE });
  };
  document.addEventListener("visibilitychange", wake, { signal: G.signal });
}

function fasten(host: HTMLElement): CosmeticInstance {
  const back = h("canvas", { class: "cosm-cv back" });
  const front = h("canvas", { class: "cosm-cv front" });
  host.classList.add("cosm-host");
  const picture = $(":scope > img", host);
  host.insertBefore(back, picture ?? host.firstChild);
  host.append(front);
  host.addEventListener("pointerdown", () => G.cosm.burst(host), { signal: G.signal });
  G.cosm.raf ||= requestAnimationFrame(G.cosm.frame); // lets go of those that have left the page
  const unseen = { width: 0, height: 0, lean: 0, ratio: 1, measuredAt: Number.NEGATIVE_INFINITY };
  const quiet = { kick: false, burst: 0, frameAt: Number.NEGATIVE_INFINITY };
  return { host, back, front, aura: null, addOns: [], options: {}, key: "", states: [], ...unseen, ...quiet };
}

function wear(instance: CosmeticInstance, aura: string | null, addOns: string[]) {
  const key = `${aura ?? ""}|${addOns.join()}|`;
  if (key !== instance.key) Object.assign(instance, { key, states: [], drawnAt: undefined });
  Object.assign(instance, { aura, addOns });
  const isPlain = !aura && !addOns.length;
  for (const canvas of [instance.back, instance.front]) canvas.toggleAttribute("hidden", isPlain);
  if (!isPlain) G.cosm.raf ||= requestAnimationFrame(G.cosm.frame);
}

function wake() {
  const { list } = G.cosm;
  const waiting = [...list].some(({ host, aura, addOns }) => host.isConnected && (aura || addOns.length));
  if (!document.hidden && waiting) G.cosm.raf ||= requestAnimationFrame(G.cosm.frame);
}

function frame(now: number) {
  G.cosm.raf = 0;
  if (document.hidden) return; // the HUD, drawn anew, asks again
  let alive = false;
  for (const instance of G.cosm.list) {
    const { host, aura, addOns } = instance;
    if (!host.isConnected) G.cosm.list.delete(instance);
    else if (aura || addOns.length) {
      alive = true;
      if (!G.cosm._isHostHidden(host) && isDue(instance, now) && measure(instance, now)) draw(instance, now);
    }
  }
  if (alive) G.cosm.raf = requestAnimationFrame(G.cosm.frame);
}

function isHostHidden(host: HTMLElement) {
  const inBattle = $("#battle")!.classList.contains("active");
  const windowOpen = $("#modal")!.classList.contains("open");
  if (host.id === "nav-fig" && (inBattle || windowOpen)) return true;
  return !!host.closest(".screen:not(.active), #modal:not(.open), #game:is(.dim, .covered)");
}

function isDue(instance: CosmeticInstance, now: number) {
  const { fps } = instance.options;
  if (fps && now - instance.frameAt < 1000 / fps) return false;
  instance.frameAt = now;
  return true;
}

/** Gives the canvases the sharpness of the display; false when there is nothing to draw on. */
function measure(instance: CosmeticInstance, now: number) {
  const { host, back, front, width, height, measuredAt } = instance;
  if (width && height && now - measuredAt <= MEASURE_EVERY_MS) return true;
  const { clientWidth, clientHeight } = back;
  const ratio = Math.min(2, devicePixelRatio || 1);
  Object.assign(instance, { width: clientWidth, height: clientHeight, ratio, measuredAt: now });
  instance.lean = leanOf($("img", host));
  if (!clientWidth || !clientHeight) return false;
  const size = { width: Math.round(clientWidth * ratio), height: Math.round(clientHeight * ratio) };
  // Setting a size empties the canvas, also when it stays the same.
  for (const canvas of [back, front])
    if (canvas.width !== size.width || canvas.height !== size.height) Object.assign(canvas, size);
  return true;
}

/** Weapons and shields push the body aside in its picture. */
function leanOf(picture: HTMLImageElement | null) {
  const share = picture && G.spriteLean(picture);
  if (!share) return 0;
  const isMirrored = Number.parseFloat(getComputedStyle(picture).scale) < 0;
  return share * picture.clientWidth * (isMirrored ? -1 : 1);
}

function draw(instance: CosmeticInstance, now: number) {
  const { host, back, front, aura, addOns, options, width: W, height: H, lean, ratio, states } = instance;
  const brushes = [back, front].map((canvas) => {
    const brush = canvas.getContext("2d")!;
    brush.setTransform(ratio, 0, 0, ratio, 0, 0);
    brush.clearRect(0, 0, W, H);
    return brush;
  });

  const t = now / 1000;
  const dt = clamp(t - (instance.drawnAt ?? t), 0, 0.05);
  instance.drawnAt = t;
  instance.burst = Math.max(0, instance.burst - 0.85 * dt);
  const u = W / 2;
  const foot = H * FEET;
  const effect: EffectFrame = {
    W,
    H,
    cx: W / 2 + lean,
    cy: foot - 0.45 * u,
    foot,
    u,
    t,
    dt,
    dir: options.dir ?? 1,
    lite: !!options.lite,
    kick: instance.kick,
    burst: instance.burst,
    host,
    backCanvas: back,
  };
  instance.kick = false;

  [aura, ...addOns].forEach((id, place) => {
    states[place] ??= {};
    const time = place ? t + ADD_ON_LEAD * (place - 1) : t;
    own(G.cosm.R, id)?.(brushes[0], brushes[1], { ...effect, t: time }, states[place]);
  });
}
