/*
 * Scrambles a square of nine stars and lets the player light them all. `lit` is shared by the
 * scramble, the taps and `draw`. The scramble starts from the solved board and uses the player's
 * own `touch`, so repeating its touches leads back.
 */
import { randInt } from "../../basics/chance";
import { h } from "../../basics/page-elements";
import type { Seal } from "./seal";

const SIDE = 3;
const STARS = Array.from({ length: SIDE * SIDE }, (_, star) => star);

/** Whoever touches a star turns those beside it, too. */
export const stars: Seal = (box, r, solved) => {
  let lit: boolean[];
  const touch = (star: number) => {
    // The star itself is at distance 0 and toggles, too: the middle one changes five stars, a
    // corner three.
    for (const one of STARS) if (distance(one, star) <= 1) lit[one] = !lit[one];
  };
  const isSolved = () => lit.every(Boolean);
  do {
    lit = STARS.map(() => true);
    for (let left = randInt(4, 7, r); left > 0; left--) touch(randInt(0, STARS.length - 1, r));
  } while (isSolved());

  const cells = STARS.map((star) => {
    const tap = () => {
      touch(star);
      draw();
      if (isSolved()) solved(350);
    };
    return h("button", { "aria-label": `Star ${star + 1}`, onclick: tap });
  });
  box.append(
    h("p", {}, "Touching a star toggles it and the stars next to it. Light them all."),
    h("div", { class: "stones" }, cells),
  );
  draw();

  function draw() {
    for (const [star, cell] of cells.entries()) {
      cell.textContent = lit[star] ? "✴" : "·";
      cell.classList.toggle("lit", lit[star]);
    }
  }
};

function distance(a: number, b: number) {
  // Steps across plus steps down. Stars 2 and 3 follow each other in number but are 3 apart, so
  // the ends of rows don't touch.
  return Math.abs((a % SIDE) - (b % SIDE)) + Math.abs(Math.floor(a / SIDE) - Math.floor(b / SIDE));
}
