/** How Chinese is set: its signs are wide and bring their own space, Latin words and numbers stand apart from it. */

import { G } from "../registry";

export const IDEOGRAPH = /[\u3400-\u9fff]/;

const RULES: [RegExp, string][] = [
  [/(?<!\.)\.(?= |$)/g, "。"],
  [/\.{3}$|(?<!…)…(?!…)/g, "……"],
  [/(?<![A-Za-z]), |, (?![A-Za-z])/g, "、"], // a name may hold one: "Ash, the Tyrant"
  [/: |:$/g, "："],
  [/; /g, "；"],
  [/!(?= |$)/g, "！"],
  [/\(/g, "（"],
  [/\)/g, "）"],
  [/(?<=[。！？：；，、…（）]) +| +(?=[。！？：；，、（）])/g, ""],
  [/(?:、|, )(?=…)/g, ""],
  [/(?<=[\u3400-\u9fff]) (?=[\u3400-\u9fff])/g, ""],
  [/(?<![A-Za-z\d])([+-])([\u3400-\u9fffA-Za-z][^\d+（-]*)(?=\d)/g, "$2$1"], // "+" belongs to the number
  [/(?<=[\u3400-\u9fff])(?=[A-Z\d])|(?<=[A-Z\d])(?=[\u3400-\u9fff])/gi, " "],
  [/(?<!\d)0 天 (?=\d+ 小时)|(?<=小时) 0 分钟/g, ""],
];

/** The same for a text that stands between others: "name", " ", "(Owned: 3)". */
export function between({ previousSibling, nextSibling }: Node, text: string) {
  const after = nextSibling?.textContent ?? "";
  const isBehindSign = /[。！？：；，、）]$/.test(previousSibling?.textContent ?? "");
  const isBeforeBracket = text.endsWith(" ") && after.startsWith("(") && G.asShown(after).startsWith("（");
  return text.slice(isBehindSign && text.startsWith(" ") ? 1 : 0, isBeforeBracket ? -1 : undefined);
}

/** Texts in other letters stay as they are. */
export function setChinese(text: string) {
  return IDEOGRAPH.test(text)
    ? RULES.reduce((line, [found, better]) => line.replace(found, better), text)
    : text;
}
