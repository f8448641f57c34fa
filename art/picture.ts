/** Where the game looks for its pictures. */
export const ASSETS = "public/assets";

/** One picture file of the game, and how the workshop comes to it. */
export interface Picture {
  /** path below public/assets: "monsters/wolf.png" */
  file: string;
  /** contact sheet that shows it among its like: "monsters" */
  sheet: string;
  /** where a figure looks: to the left or the right edge, or ahead */
  looks?: "L" | "R" | "F";
  /** The game lays it side by side, or over and under itself, too: no seam may show. */
  tiles?: "across" | "both";
  /** files and folders below art/ whose change paints it anew: "scenes" */
  code: string[];
  /** All else that decides how it looks, as plain data: a change of it paints the picture anew, too. */
  recipe(): unknown;
  /** The whole file. The same recipe gives the same bytes on every machine: no chance without a seed, no clock. */
  paint(): Promise<Buffer> | Buffer;
}
