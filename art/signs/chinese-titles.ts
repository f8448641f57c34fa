/**
 * The front door waits for no font of many megabytes: this takes the characters out of it that the Chinese titles
 * need. Run `npm run titles` after changing one.
 */
import { readFileSync, writeFileSync } from "node:fs";
import opentype from "opentype.js";
import { chineseTitles } from "../../tools/chinese-titles";

const FACE = "node_modules/@fontsource/ma-shan-zheng/files/ma-shan-zheng-chinese-simplified-400-normal.woff";

const whole = opentype.parse(Uint8Array.from(readFileSync(FACE)).buffer);
const { unitsPerEm, ascender, descender } = whole;
const names = { familyName: "Ma Shan Zheng", styleName: "Titles" };
const glyphs = [whole.glyphs.get(0), ...chineseTitles().map((character) => whole.charToGlyph(character))];
const font = new opentype.Font({ ...names, unitsPerEm, ascender, descender, glyphs });
writeFileSync("src/site/chinese-titles.otf", Buffer.from(font.toArrayBuffer()));
