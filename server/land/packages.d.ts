/** Noto Sans comes with straight and quadratic pieces only. */
declare module "opentype.js" {
  export type PathCommand =
    | { type: "M"; x: number; y: number }
    | { type: "L"; x: number; y: number }
    | { type: "Q"; x1: number; y1: number; x: number; y: number }
    | { type: "Z" };
  export interface Font {
    unitsPerEm: number;
    charToGlyphIndex(letter: string): number;
    charToGlyph(letter: string): {
      advanceWidth?: number;
      getPath(x: number, y: number, size: number): { commands: PathCommand[] };
    };
  }
  const opentype: { parse(file: ArrayBuffer): Font };
  export default opentype;
}
