/** How Chinese is set: its signs are wide and bring their own space, Latin words and numbers stand apart from it. */

export const IDEOGRAPH = /[\u3400-\u9fff]/;

/** What stands between and behind the parts of a line. */
export const CHINESE_SIGNS = { ".": "。", "...": "……", ", ": "、", ": ": "：", "!": "！" };

const RULES: [RegExp, string][] = [
  [/\(/g, "（"],
  [/\)/g, "）"],
  [/(?<=[。！？：；，、…（）]) +| +(?=[。！？：；，、（）])/g, ""],
  [/(?:、|, )(?=…)/g, ""],
  [/(?<=[\u3400-\u9fff]) (?=[\u3400-\u9fff])/g, ""],
  [/(?<=[\u3400-\u9fff])(?=[A-Z\d])|(?<=[A-Z\d])(?=[\u3400-\u9fff])/gi, " "],
];

/** The same for a text that stands behind another one. */
export function behind(before: Node | null, text: string) {
  return text.startsWith(" ") && /[。！？：；，、）]$/.test(before?.textContent ?? "") ? text.slice(1) : text;
}

/** Texts in other letters stay as they are. */
export function setChinese(text: string) {
  return IDEOGRAPH.test(text)
    ? RULES.reduce((line, [found, better]) => line.replace(found, better), text)
    : text;
}
