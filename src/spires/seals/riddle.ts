/*
 * Poses one riddle with its right answer and up to two wrong ones, in an order drawn from the
 * seal's own chance. The right answer solves the seal.
 */
import { pick, shuffled } from "../../basics/chance";
import { h } from "../../basics/page-elements";
import { G } from "../../registry";
import { button } from "../../ui/parts";
import type { Seal } from "./seal";

/** A wrong answer costs nothing but itself. */
export const riddle: Seal = (box, r, solved) => {
  const [question, right, wrong] = pick(G.RIDDLES, r);
  const told = h("p", { class: "told" });
  const answers = shuffled([right, ...wrong.slice(0, 2)], r).map((answer) => {
    const choose = () => {
      const isRight = answer === right;
      choice.classList.add(isRight ? "right" : "wrong");
      // A wrong answer is spent while the others stay open, so the right one can still be found.
      choice.disabled = !isRight;
      told.textContent = isRight
        ? "The Archon falls silent. The seal breaks."
        : "A wrong answer! The seal burns your pride. Try another.";
      if (isRight) solved(600);
    };
    const choice = button(answer, choose, "wide");
    return choice;
  });
  box.append(h("p", { class: "question" }, question), ...answers, told);
};
