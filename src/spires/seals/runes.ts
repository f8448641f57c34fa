/*
 * Scrambles five runes and lets the player turn them until they are upright. `turns` counts the
 * quarter turns of each rune and is shared by the scramble, the taps and `draw`, which shows it on
 * the cards. Since the scramble uses the same `turn` as the player, each start can be solved.
 */
import { randInt } from "../../basics/chance";
import { h } from "../../basics/page-elements";
import type { Seal } from "./seal";

const RUNES = ["☉", "☽", "🜂", "🜄", "✦"];

/** Whoever turns a rune turns the next one, too. */
export const runes: Seal = (box, r, solved) => {
  let turns: number[];
  const turn = (rune: number) => {
    // The last rune's neighbour is the first: turning rune 4 also turns rune 0.
    for (const one of [rune, (rune + 1) % RUNES.length]) turns[one]++;
  };
  const isAligned = (rune: number) => turns[rune] % 4 === 0;
  const isSolved = () => turns.every((_, rune) => isAligned(rune));
  // The scramble can cancel itself out, as eight turns of one rune do, and is then drawn again.
  do {
    turns = RUNES.map(() => 0);
    for (let left = randInt(6, 10, r); left > 0; left--) turn(randInt(0, RUNES.length - 1, r));
  } while (isSolved());

  const cards = RUNES.map((rune, i) => {
    const touch = () => {
      turn(i);
      draw();
      if (isSolved()) solved(350);
    };
    return h("button", { onclick: touch }, h("b", {}, rune), h("small"));
  });
  box.append(
    h("p", {}, "Each rune you turn also turns its right-hand neighbour. Align every rune upright."),
    h("div", { class: "stones" }, cards),
  );
  draw();

  function draw() {
    for (const [i, card] of cards.entries()) {
      card.style.setProperty("--turns", String(turns[i])); // it always goes on in one direction
      card.classList.toggle("lit", isAligned(i));
      card.lastChild!.textContent = isAligned(i) ? "✦ ALIGNED" : "↻ TAP";
    }
  }
};
