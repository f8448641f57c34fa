/** What the catacombs are drawn with: the graphics chip, or a plain way where there is none. */
import type { CatacombFloor, ExitKind } from "../floor";
import type { Camera } from "../walking";
import type { Firelight } from "./firelight";
import type { Columns, Lens } from "./rays";

export interface Brush {
  canvas: HTMLCanvasElement;
  setSize(width: number, height: number): void;
  /** A new floor, or new light on it. */
  setFloor(floor: CatacombFloor, light: Firelight): void;
  /** Walls, floor and vault. */
  drawStone(view: View): void;
  /** What stands before them comes from far to near, */
  spot(spot: Spot): void;
  figure(figure: Figure): void;
  /** What is seen through the frame of an exit. */
  exit(exit: Exit): void;
  /** and is drawn last. */
  drawThings(view: View): void;
  /** Gives back the memory of the chip. */
  free(): void;
}

/** One moment, as the hero sees it. Lengths are pixels of the picture. */
export interface View {
  /** Milliseconds of the page. */
  t: number;
  cam: Camera;
  lens: Lens;
  width: number;
  height: number;
  horizon: number;
  /** The size of a small light. */
  grain: number;
  /** A pixel is shown so much taller than wide. */
  stretch: number;
  columns: Columns;
  /** How strongly the fires burn now. */
  flicker: number;
  /** What shines in the vault: first the Archon, later the open exit. */
  lure: { x: number; y: number; power: number; color: Rgb };
}

export type Rgb = readonly [red: number, green: number, blue: number];
export type Drawable = HTMLImageElement | HTMLCanvasElement;

/** A round light, or with a negative strength a shadow. `flat` presses it down on the ground. */
export interface Spot {
  x: number;
  y: number;
  radius: number;
  color: Rgb;
  strength: number;
  flat?: number;
}

interface Upright {
  left: number;
  top: number;
  width: number;
  height: number;
  /** Nearer walls hide it, column by column. */
  far: number;
  alpha: number;
}

export interface Figure extends Upright {
  picture: Drawable;
  light: Rgb;
  /** A thin light from behind frees it from the dark. */
  rim: Rgb;
  mirrored?: boolean;
  /** It stands on its head in the wet floor. */
  reflected?: boolean;
  /** What lies between its stones has turned so far. */
  spin?: number;
}

export interface Exit extends Upright {
  kind: Exclude<ExitKind, "portal">;
  color: Rgb;
  /** From 0, shut, to 1, open. */
  power: number;
}

export function rgb(hex: string): Rgb {
  const part = (at: number) => Number.parseInt(hex.slice(at, at + 2), 16) / 255;
  return [part(1), part(3), part(5)];
}
