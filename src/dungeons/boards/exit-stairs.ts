/** The stairs out of the dark: a portal in their arch, fires at their foot, and signs that wake from step to step. */

import { type Child, h } from "../../basics/page-elements";
import { G } from "../../registry";
import { picture } from "../../ui/parts";

declare module "../../registry" {
  interface Dgx {
    makeStairsEl(at: number, x: number, y: number, ts: number): HTMLElement;
  }
}

type Place = readonly [left: number, top: number];

/** Places in percent, and when they light up. */
const STARS: [...Place, number][] = [
  [24, 32, 0],
  [74, 28, 0.4],
  [35, 68, 0.8],
  [68, 64, 1.1],
  [50, 22, 0.25],
  [20, 52, 0.65],
  [80, 48, 0.95],
  [52, 74, 1.35],
];
/** The left and the right sign of each step, from the top. */
const SIGNS: [left: Place, right: Place][] = [
  [
    [39.5, 40.9],
    [61.1, 40.6],
  ],
  [
    [38.4, 45.7],
    [62.0, 47.0],
  ],
  [
    [39.0, 51.2],
    [62.8, 51.3],
  ],
  [
    [36.9, 57.0],
    [63.1, 57.0],
  ],
  [
    [36.2, 62.7],
    [63.1, 61.6],
  ],
  [
    [35.7, 68.3],
    [64.7, 68.3],
  ],
  [
    [35.2, 73.7],
    [65.3, 73.9],
  ],
  [
    [34.9, 79.2],
    [65.4, 79.2],
  ],
  [
    [34.6, 84.6],
    [66.1, 84.6],
  ],
];

export function install() {
  G.dgx.makeStairsEl = (at, x, y, ts) => {
    const size = Math.round(1.76 * ts);
    const [left, top] = [Math.round(x - (size - ts) / 2), Math.round(y - 0.62 * (size - ts))];
    const climb = (event: Event) => {
      event.stopPropagation(); // the ground has its own answer
      G.dgx.tapStairs(at, stairs);
    };
    const stairs = h(
      "button",
      {
        class: "ent exit-stairs",
        "aria-label": "Ascend",
        style: { left: `${left}px`, top: `${top}px`, width: `${size}px`, height: `${size}px` },
        onpointerdown: climb,
      },
      picture("tower/tile_stairs_up", "tower/oil_stairs_up"),
      h("span", { class: "arch" }, vortex("near-by"), vortex("far-off"), STARS.map(star)),
      h("i", { class: "rays" }),
      h("i", { class: "portal-light" }),
      SIGNS.flatMap(([left, right], step) => [
        sign(left, (9 - step) * 0.55),
        sign(right, (9 - step) * 0.55 + 0.25),
      ]),
      brazier("left", 10),
      brazier("right", 76.36),
      h("b", {}, "▲ ASCEND"),
    );
    return stairs;
  };
}

function vortex(look: string) {
  return h("img", { class: look, src: "assets/tower/stair_galaxy_vortex.png", alt: "", draggable: "false" });
}

/** `into` says how many seconds of its cycle are over. */
function at(tag: string, look: string, [left, top]: Place, into: number, ...children: Child[]) {
  return h(
    tag,
    {
      class: look,
      style: { left: `${left}%`, top: `${top}%`, animationDelay: `${-into}s` },
    },
    children,
  );
}

const star = ([left, top, into]: (typeof STARS)[number]) => at("i", "star", [left, top], into);
const sign = (place: Place, into: number) => at("i", "sign", place, into);

function brazier(side: "left" | "right", left: number) {
  return h("img", {
    class: "brazier",
    src: `assets/tower/brazier_${side}_anim.webp`,
    alt: "",
    draggable: "false",
    style: { left: `${left}%` },
  });
}
