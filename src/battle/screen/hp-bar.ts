/** The small bar under a figure of the battle. */
import { clamp, fmt, round } from "../../basics/numbers";
import { h, show } from "../../basics/page-elements";

/**
 * hpBar makes a bar of a fill and a number, and fillHpBar updates both, finding them by their
 * order.
 */
interface Health {
  hp: number;
  maxHp: number;
}

export function hpBar(unit: Health) {
  const bar = h("span", { class: "bar" }, h("i"), h("b"));
  fillHpBar(bar, unit);
  return bar;
}

export function fillHpBar(bar: Element, { hp, maxHp }: Health) {
  const [fill, text] = [...bar.children] as HTMLElement[];
  // Clamped, so 130 of 120 still reads 100%.
  fill.style.width = `${clamp((hp / maxHp) * 100, 0, 100)}%`;
  show(text, fmt(Math.max(0, round(hp))));
}
