/** Numbers of things: Polish and Russian would need another form of the name behind each number. */
import { G } from "../registry";

/** "5 Ashwood"; where it is translated, "Ashwood ×5". */
export function amountOf(name: string, count: number) {
  return G.curLang() === "en" ? `${count} ${name}` : `${name} ×${count}`;
}
