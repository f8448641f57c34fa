/** Numbers, and numbers of things: Polish and Russian would need another form of the name behind each number. */
import { G } from "../registry";

/** "5 Ashwood"; where it is translated, "Ashwood ×5". */
export function amountOf(name: string, count: number) {
  return G.curLang() === "en" ? `${count} ${name}` : `${name} ×${count}`;
}

/** "5000" and "12 000": where the comma is a decimal sign, it parts no thousands. */
export function setNumbers(text: string) {
  return text.replace(/(?<![\d.,])\d{1,3}(?:,\d{3})+(?![\d,])/g, (number) =>
    number.length > "9,999".length ? number.replaceAll(",", "\u00a0") : number.replace(",", ""),
  );
}
