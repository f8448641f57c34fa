/** How a Soul-Charm is shown, wherever it is. */

import { type Child, h } from "../../basics/page-elements";
import { cell, picture, row } from "../../ui/parts";
import { jewelOf, type SoulCharm, traitTxt } from "./soul-charms";

interface More {
  /** Before the jewel. */
  box?: Child;
  deed?: Child;
  onTap?: () => void;
  look?: string;
}

/** Its jewel, its name in the colour of its rarity, and what it gives and takes. */
export function charmRow(charm: SoulCharm, { box, look = "", ...more }: More = {}) {
  const { name, rar, color, traits } = charm;
  return row({
    image: [box, cell(picture(jewelOf(charm)), color)],
    name: `${name} · ${rar}`,
    quality: color,
    note: traits.map((trait) => h("p", { class: trait.v < 0 ? "loss" : "gain" }, traitTxt(trait))),
    ...more,
    look: `soul-charm ${look}`,
  });
}
