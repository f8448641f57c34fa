/** The one place that says how a figure is shown: whether it is mirrored, where its feet are, whether it hovers. */
import { fixed } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { h } from "../basics/page-elements";
import { G, provide } from "../registry";
import {
  FACINGS,
  FACINGS_BY_PREFIX,
  type Facing,
  FLYERS,
  GROUNDS,
  RIGS,
  type Rig,
  USUAL_GROUND,
} from "./sprite-tables";

declare module "../registry" {
  interface Registry {
    SPRITE_FACING: Record<string, Facing>;
    SPRITE_PADB: Record<string, number>;
    SPRITE_FLYERS: Set<string>;
    SPRITE_RIGS: Record<string, Rig>;
    /** 1 for the pictures that are mirrored on the side of the foes. */
    readonly FOE_FLIP: Record<string, 0 | 1>;
    /** 1 for the heroes whose side view is mirrored on their own side. */
    readonly SIDE_FLIP: Record<string, 0 | 1>;
    _padbCache: Record<string, number>;
    _bboxCache: Record<string, SpriteBox>;
    _leanCache: Record<string, number>;
    /** The name of a picture's file, without folder and ending. */
    spriteKey(src?: string | null): string;
    /** The key without the mark of a second frame or a side view. */
    spriteBase(key: string): string;
    spriteFacing(key: string): Facing;
    /** -1 when the picture must be mirrored to face `want`. */
    flipFor(key: string, want: Facing): 1 | -1;
    isFlyer(key: string): boolean;
    spriteUrl(key?: string | null): string;
    /** Prepares a picture of the battle screen. Foes face left, the hero's side faces right. */
    setSprite<E extends HTMLImageElement | null>(
      img: E,
      src?: string | null,
      want?: Facing | null,
      opts?: { noFly?: boolean },
    ): E;
    /** The layers of a figure; the body comes first. */
    spriteNodes(key: string | undefined, want: Facing, style?: Partial<CSSStyleDeclaration>): HTMLElement[];
    /** The empty share under the feet, read from the picture itself. */
    measurePadB(img: HTMLImageElement): number | undefined;
    /** Where the opaque part of a picture lies. */
    spriteBBox(img: HTMLImageElement): SpriteBox | undefined;
    /** How far right of its picture's middle the body stands, as a share of the width. */
    spriteLean(img: HTMLImageElement): number | undefined;
    /** Where a picture on the page looks now. */
    effectiveFacing(img: HTMLImageElement): Facing;
  }
}

/** Shares of the picture's width and height. */
interface SpriteBox {
  l: number;
  r: number;
  t: number;
  b: number;
}

const HERO_PICTURE = /^(warrior|mage|thief|cleric|k_|sp_|outfit_)/;
const OPAQUE = 24;
const SOLID = 40;

export function install() {
  const bodies = Object.entries(RIGS).map(([key, { body }]) => ({ body, facing: own(FACINGS, key) ?? "F" }));
  G.SPRITE_FACING = { ...FACINGS, ...Object.fromEntries(bodies.map(({ body, facing }) => [body, facing])) };
  G.SPRITE_PADB = { ...GROUNDS, ...Object.fromEntries(bodies.map(({ body }) => [body, 0])) };
  G.SPRITE_FLYERS = new Set(FLYERS);
  G.SPRITE_RIGS = structuredClone(RIGS);
  provide(G, { _padbCache: {}, _bboxCache: {}, _leanCache: {} });
  provide(G, { spriteKey, spriteBase, spriteFacing, flipFor, isFlyer, spriteUrl });
  provide(G, { setSprite, spriteNodes, measurePadB, spriteBBox, spriteLean, effectiveFacing });
  provide(G, {
    FOE_FLIP: lookup((key) => G.flipFor(key, "L")),
    SIDE_FLIP: lookup((key) => G.flipFor(`${key}_side`, "R")),
  });
}

/** A table whose rows are worked out when they are read. */
function lookup(flip: (key: string) => number) {
  return new Proxy({} as Record<string, 0 | 1>, {
    get: (_, key) => (typeof key === "string" && flip(key) < 0 ? 1 : 0),
  });
}

function spriteKey(src?: string | null) {
  const file = (src ?? "").replace(/\?.*$/, "").split("/").pop()!;
  return file.replace(/\.(png|jpe?g|webp)$/i, "");
}

function spriteBase(key: string) {
  return key.replace(/(_f2|_side)$/, "");
}

/** The row of a picture, or of the one it belongs to. */
function rowOf<V>(table: Record<string, V>, key: string) {
  return own(table, key) ?? own(table, G.spriteBase(key));
}

const prefixOf = (key: string) => own(FACINGS_BY_PREFIX, /^([a-z]+)_/.exec(key)?.[1]);

/** The empty share under the feet, where it is known without a look at the picture. */
export function groundOf(key: string) {
  return rowOf(G.SPRITE_PADB, key) ?? (prefixOf(key) && USUAL_GROUND);
}

function spriteFacing(key: string) {
  return rowOf(G.SPRITE_FACING, key) ?? prefixOf(key) ?? "F";
}

/** Creatures were painted for the side of the foes: there only heroes are ever mirrored. */
function flipFor(key: string, want: Facing) {
  const facing = G.spriteFacing(key);
  if (want === "L") return facing === "R" && HERO_PICTURE.test(key) ? -1 : 1;
  return facing === "L" ? -1 : 1;
}

function isFlyer(key: string) {
  return G.SPRITE_FLYERS.has(key) || G.SPRITE_FLYERS.has(G.spriteBase(key));
}

function spriteUrl(key?: string | null) {
  if (!key) return "assets/monsters/imp.png";
  if (key.startsWith("../")) return `assets/${key.slice(3)}.png`;
  return `assets/${key.includes("/") ? "" : "monsters/"}${key}.png`;
}

function setSprite<E extends HTMLImageElement | null>(
  img: E,
  src?: string | null,
  want?: Facing | null,
  { noFly = false } = {},
) {
  if (!img) return img;
  if (src && img.getAttribute("src") !== src) img.setAttribute("src", src);
  const path = src || img.getAttribute("src") || "";
  const key = G.spriteKey(path);
  Object.assign(img.dataset, { sprite: key, facing: want ?? "", spares: sparesFor(path, key).join(" ") });
  img.style.setProperty("--flip", String(want ? G.flipFor(key, want) : 1));
  img.classList.toggle("flyer", !noFly && G.isFlyer(key));

  const known = groundOf(key);
  if (known !== undefined) stand(img, known);
  img.onload = ground;
  ground();
  return img;

  /** A wide picture lies lower in its square, and its empty rows are a smaller share of it. */
  function ground() {
    const { naturalWidth: w, naturalHeight: h } = img!;
    const shown = img!.getAttribute("src");
    if (shown && still(G.spriteKey(shown)) !== still(key)) G.setSprite(img, shown, want, { noFly }); // a spare stands in
    if (!w || !h || img!.dataset.sprite !== key) return;
    const share = known === undefined ? G.measurePadB(img!) : fixed(known * Math.min(1, h / w), 4);
    if (share !== undefined) stand(img!, share);
  }
}

/** With the second frame of its wings a creature stays where it is. */
const still = (key: string) => key.replace(/_f2$/, "");

/**
 * For a picture that is missing, its front view or first frame stands in, then one that is always there: a
 * follower has chosen whose he borrows.
 */
function sparesFor(path: string, key: string) {
  const borrowed = own(G.FOLLOWERS, key)?.spare;
  const last = HERO_PICTURE.test(key) ? "assets/heroes/warrior.png" : G.spriteUrl(borrowed);
  return [path.replace(key, G.spriteBase(key)), last].filter((spare) => spare !== path);
}

function stand(img: HTMLElement, share: number) {
  img.style.setProperty("--padb", String(share));
}

function spriteNodes(key = "", want: Facing, style: Partial<CSSStyleDeclaration> = {}) {
  const body = h("img", { class: "foe-sprite", alt: "", draggable: "false", style });
  const rig = own(G.SPRITE_RIGS, key);
  if (!rig) return [G.setSprite(body, G.spriteUrl(key), want)];
  G.setSprite(body, G.spriteUrl(rig.body), want);
  body.dataset.rig = key;
  const place = {
    "--flip": body.style.getPropertyValue("--flip") || "1",
    "--padb": body.style.getPropertyValue("--padb") || "0",
  };
  const { x, y } = rig.pivot;
  const turning = { transformOrigin: `${x * 100}% ${y * 100}%` };
  return [
    body,
    h(
      "span",
      { class: "rig-staff", style: { ...style, ...place } },
      h("img", { src: G.spriteUrl(rig.staff), alt: "", style: turning }),
    ),
    h("img", {
      class: "rig-hand",
      src: G.spriteUrl(rig.hand),
      alt: "",
      style: { ...style, filter: "", ...place },
    }),
  ];
}

function measurePadB(img: HTMLImageElement) {
  return measured(G._padbCache, img, 0, (alpha, w, h) => {
    let lowest = h - 1;
    while (lowest > 0 && !rowHas(alpha, w, lowest)) lowest--;
    return fixed((h - 1 - lowest) / Math.max(w, h), 4);
  });
}

function rowHas(alpha: (x: number, y: number) => number, w: number, y: number) {
  for (let x = 0; x < w; x++) if (alpha(x, y) > OPAQUE) return true;
  return false;
}

function spriteBBox(img: HTMLImageElement) {
  const whole = { l: 0, r: 1, t: 0, b: 1 };
  return measured(G._bboxCache, img, whole, (alpha, w, h) => {
    let [left, right, top, bottom] = [w, -1, h, -1];
    for (let y = 0; y < h; y++) {
      for (let x = 0; x < w; x++) {
        if (alpha(x, y) <= SOLID) continue;
        left = Math.min(left, x);
        right = Math.max(right, x);
        top = Math.min(top, y);
        bottom = y;
      }
    }
    return right < 0 ? whole : { l: left / w, r: (right + 1) / w, t: top / h, b: (bottom + 1) / h };
  });
}

/** The body fills its columns, and a lance or a staff hardly counts. */
function spriteLean(img: HTMLImageElement) {
  return measured(G._leanCache, img, 0, (alpha, w, h) => {
    let [mass, moment] = [0, 0];
    for (let x = 0; x < w; x++) {
      let column = 0;
      for (let y = 0; y < h; y++) column += alpha(x, y);
      mass += column ** 2;
      moment += column ** 2 * (x + 0.5);
    }
    return mass ? moment / mass / w - 0.5 : 0;
  });
}

/** Each picture is read back once; one that can't be gives `unread`. */
function measured<V>(
  cache: Record<string, V>,
  img: HTMLImageElement,
  unread: V,
  read: (alpha: (x: number, y: number) => number, w: number, h: number) => V,
) {
  const key = img.dataset.sprite || G.spriteKey(img.getAttribute("src"));
  const known = own(cache, key);
  if (known !== undefined) return known;
  const { naturalWidth: w, naturalHeight: h } = img;
  if (!w || !h) return undefined;
  try {
    const surface = Object.assign(document.createElement("canvas"), { width: w, height: h });
    const brush = surface.getContext("2d", { willReadFrequently: true })!;
    brush.drawImage(img, 0, 0);
    const { data } = brush.getImageData(0, 0, w, h);
    cache[key] = read((x, y) => data[(y * w + x) * 4 + 3], w, h);
  } catch {
    cache[key] = unread;
  }
  return cache[key];
}

function effectiveFacing(img: HTMLImageElement) {
  const facing = G.spriteFacing(img.dataset.sprite || G.spriteKey(img.getAttribute("src")));
  if (facing === "F") return "F";
  const mirrored = Number.parseFloat(getComputedStyle(img).scale) < 0;
  return mirrored === (facing === "L") ? "R" : "L";
}
