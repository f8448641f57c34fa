/** Noto Sans comes with straight and quadratic pieces only. */
declare module "opentype.js" {
  export type PathCommand =
    | { type: "M"; x: number; y: number }
    | { type: "L"; x: number; y: number }
    | { type: "Q"; x1: number; y1: number; x: number; y: number }
    | { type: "Z" };
  // Only these members of a parsed font are known to the type checker; using another one means
  // declaring it here first.
  export interface Font {
    unitsPerEm: number;
    ascender: number;
    descender: number;
    glyphs: { get(index: number): object };
    charToGlyphIndex(letter: string): number;
    charToGlyph(letter: string): {
      /**
       * May be undefined here, while the Glyph constructor below demands a number, so a glyph
       * carried from a parsed font into a new one needs a width to fall back on.
       */
      advanceWidth?: number;
      getPath(x: number, y: number, size: number): { commands: PathCommand[] };
    };
  }
  /** What the signs are written with. */
  export interface PathWriter {
    moveTo(x: number, y: number): void;
    lineTo(x: number, y: number): void;
    quadraticCurveTo(x1: number, y1: number, x: number, y: number): void;
    /**
     * Writing allows cubic curves although no PathCommand describes one, so a path written with
     * this call would not fit that union if it were read back.
     */
    bezierCurveTo(x1: number, y1: number, x2: number, y2: number, x: number, y: number): void;
    close(): void;
  }
  const opentype: {
    parse(file: ArrayBuffer): Font;
    Path: new () => PathWriter;
    Glyph: new (glyph: { name: string; unicode?: number; advanceWidth: number; path: PathWriter }) => object;
    Font: new (font: {
      familyName: string;
      styleName: string;
      unitsPerEm: number;
      ascender: number;
      descender: number;
      glyphs: object[];
    }) => { toArrayBuffer(): ArrayBuffer };
  };
  export default opentype;
}
