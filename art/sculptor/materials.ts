// What things are made of. A recipe names a material, or a material and its colour: 'steel', 'cloth #8b1f2a'.

import { light, mix, type Vector } from "./maths";
import type { PATTERNS } from "./patterns";

interface Qualities {
  pattern: keyof typeof PATTERNS;
  /** how fine the pattern is */
  scale: number;
  /** how deep the pattern looks, and how deep it truly is */
  bump: number;
  relief: number;
  /** how uneven the colour is */
  patchy: number;
  /** strength of the highlight, and how small it is */
  shine: number;
  polish: number;
  /** 0 to 1 */
  metal: number;
  /** light that shines through */
  soft: number;
  /** light of its own */
  glow: number;
}

/** Colours as '#rrggbb': of the whole, in the crevices, on surfaces that look up, on those that look down. */
interface Colours {
  colour?: string;
  dark?: string;
  top?: string | null;
  under?: string | null;
}

/** 'steel', 'cloth #8b1f2a', or { is: 'cloth #8b1f2a', top: '#54703a' } with whatever differs from another paint. */
export type Paint = string | (Partial<Qualities> & Colours & { is?: Paint });

export type Material = Qualities & { colour: Vector; dark: Vector; top: Vector | null; under: Vector | null };

const MATERIALS: Record<string, Partial<Qualities> & Colours & { colour: string }> = {
  steel: { colour: "#9aa6ba", pattern: "metal", scale: 9, bump: 0.15, shine: 1, polish: 40, metal: 0.75 },
  iron: { colour: "#5c6273", pattern: "metal", scale: 9, bump: 0.25, shine: 0.7, polish: 26, metal: 0.65 },
  gold: {
    colour: "#eaa536",
    dark: "#74300c",
    pattern: "gold",
    scale: 9,
    bump: 0.15,
    shine: 1,
    polish: 34,
    metal: 0.7,
  },
  bronze: {
    colour: "#b07538",
    dark: "#47200f",
    pattern: "metal",
    scale: 9,
    bump: 0.2,
    shine: 0.8,
    polish: 28,
    metal: 0.6,
  },
  bone: { colour: "#e8dab4", dark: "#6b4a2c", pattern: "skin", scale: 12, bump: 0.3, shine: 0.2 },
  horn: { colour: "#cdb88c", dark: "#3a2418", pattern: "bark", scale: 14, bump: 0.3, shine: 0.4 },
  skin: {
    colour: "#d59c74",
    dark: "#7c3a2c",
    pattern: "skin",
    scale: 7,
    bump: 0.1,
    patchy: 0.3,
    shine: 0.15,
    soft: 0.15,
  },
  hide: { colour: "#7d8a4a", pattern: "skin", scale: 9, bump: 0.35, patchy: 0.5, shine: 0.25 },
  leather: { colour: "#74502f", pattern: "skin", scale: 14, bump: 0.35, shine: 0.25 },
  wood: { colour: "#80593a", pattern: "bark", scale: 16, bump: 0.4, shine: 0.1 },
  bark: { colour: "#6f5034", pattern: "bark", scale: 9, bump: 0.3, relief: 0.03, shine: 0.05 },
  cloth: { colour: "#8b1f2a", pattern: "cloth", scale: 8, bump: 0.25, patchy: 0.15, shine: 0.04, polish: 6 },
  fur: { colour: "#8e8577", pattern: "fur", scale: 12, bump: 0.7, patchy: 0.4, shine: 0.1, polish: 10 },
  feather: { colour: "#7a5a8a", pattern: "feather", scale: 10, bump: 0.4, shine: 0.2, polish: 14 },
  scales: { colour: "#a83a24", pattern: "scales", scale: 13, bump: 0.45, shine: 0.45, polish: 20 },
  stone: { colour: "#87837a", pattern: "stone", scale: 3.6, bump: 0.25, relief: 0.022, shine: 0.05 },
  marble: {
    colour: "#d9d2c4",
    dark: "#6c6470",
    patchy: 0.4,
    pattern: "skin",
    scale: 5,
    bump: 0.15,
    shine: 0.4,
    polish: 24,
  },
  slime: { colour: "#5fc24a", pattern: "plain", shine: 1.4, polish: 60, soft: 0.5 },
  membrane: { colour: "#7a2218", pattern: "skin", scale: 6, bump: 0.2, shine: 0.15, soft: 0.25 },
  leaf: { colour: "#5f8a30", pattern: "skin", scale: 10, bump: 0.3, shine: 0.15, soft: 0.15 },
  tooth: { colour: "#f3e8cc", dark: "#9a7848", patchy: 0.2, shine: 0.5, polish: 30 },
  void: { colour: "#0d090f", dark: "#050307", shine: 0 },
  gem: { colour: "#6ac8ff", patchy: 0, shine: 1.6, polish: 60, soft: 0.4, glow: 0.35 },
  glow: { colour: "#ffb53c", dark: "#ffb53c", patchy: 0, shine: 0, glow: 1.6 },
};

const PLAIN: Qualities = {
  pattern: "plain",
  scale: 8,
  bump: 0,
  relief: 0,
  patchy: 0.7,
  shine: 0.1,
  polish: 16,
  metal: 0,
  soft: 0,
  glow: 0,
};

/** A deep version of a colour for crevices: cool colours turn to blue, yellow and brown to red. */
const deepen = ([red, green, blue]: Vector): Vector => {
  const warm = red > blue * 1.5 ? Math.min(1, (red - blue) * 2.5) : 0;
  const grey = (red + green + blue) / 3;
  return [
    mix(red, grey, 0.15) * mix(0.2, 0.3, warm),
    mix(green, grey, 0.15) * mix(0.17, 0.1, warm),
    mix(blue, grey, 0.3) * 0.3 + 0.004,
  ];
};

export function material(look: Paint): Material {
  const own = typeof look === "string" ? { is: look } : look;
  if (typeof own.is === "object") return material({ ...own.is, ...own, is: own.is.is });
  const [is, named] = (own.is ?? "skin").split(" ");
  const base = MATERIALS[is];
  if (!base) throw new Error(`No material is called ${is}`);
  const colour = own.colour ?? named;
  const merged = { ...PLAIN, ...base, ...own, colour: colour ?? base.colour };
  // A new colour does not keep the old crevices, except on gold, which stays gold.
  if (colour && !own.dark && is !== "gold") merged.dark = undefined;
  const tone = light(merged.colour);
  return {
    ...merged,
    colour: tone,
    dark: merged.dark ? light(merged.dark) : merged.glow > 1 ? tone : deepen(tone),
    top: merged.top ? light(merged.top) : null,
    under: merged.under ? light(merged.under) : null,
  };
}
