// What things are made of: two tones of colour, a pattern that mixes and embosses them, and how they take the light.
import { light as lightOfHex, type Vector } from "../../sculptor/maths";
import type { Pattern } from "./patterns";

/** All materials by number; a mesh stores the numbers. */
export const materials: Material[] = [];

export interface Look {
  /** the bright tone, "#rrggbb" */
  light: string;
  dark?: string;
  /** what mixes the two */
  pattern?: Pattern;
  /** how many parts of the pattern fit in a metre */
  size?: number;
  /** moves the pattern, so that no two floors are alike */
  shift?: number;
  /** how deep the pattern is carved */
  relief?: number;
  /** how much one leaf, brick or plank differs from the next */
  varied?: number;
  /** strength of the highlight */
  shine?: number;
  /** sharpness of the highlight */
  gloss?: number;
  /** how much it reflects around it */
  metal?: number;
  /** still water (above 0.6) or polished floor: shows the scene upside down */
  mirror?: number;
  /** light that comes through: leaves, cloth */
  thin?: number;
  /** own light */
  glow?: number;
  /** only the low parts of the pattern shine */
  glowInGaps?: boolean;
  /** a second colour on what lies upwards: moss, snow, ash */
  top?: string;
  /** the slope from which on it lies there */
  topFrom?: number;
  /** throws no shadow: fire, mist, grass */
  noShadow?: boolean;
}

export interface Material extends Required<Omit<Look, "light" | "dark" | "pattern" | "top">> {
  id: number;
  light: Vector;
  dark: Vector;
  pattern: Pattern | null;
  top: Vector | null;
}

export function material(look: Look) {
  const made: Material = {
    size: 1,
    shift: 0,
    relief: 0,
    varied: 0.25,
    shine: 0.1,
    gloss: 12,
    metal: 0,
    mirror: 0,
    thin: 0,
    glow: 0,
    glowInGaps: false,
    topFrom: 0.35,
    noShadow: false,
    ...look,
    light: lightOfHex(look.light),
    dark: lightOfHex(look.dark ?? look.light),
    pattern: look.pattern ?? null,
    top: look.top ? lightOfHex(look.top) : null,
    id: materials.length,
  };
  materials.push(made);
  return made;
}
