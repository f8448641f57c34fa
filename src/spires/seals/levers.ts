/*
 * Hides an order of four levers and lets the player find it by trial. `pull` collects levers until
 * four are down, compares them place by place with the secret, and then either solves the seal or
 * frees the levers for another try. The secret stays the same between tries.
 */
import { shuffled } from "../../basics/chance";
import { h } from "../../basics/page-elements";
import type { Seal } from "./seal";

const LEVERS = [1, 2, 3, 4];

/** The seal tells how many levers were pulled at the right moment, yet not which. */
export const levers: Seal = (box, r, solved) => {
  const secret = shuffled(LEVERS, r);
  let pulled: number[] = [];
  let tries = 0;

  const told = h(
    "p",
    {},
    "Pull each of the four levers once. The seal tells you how many were pulled at the right moment.",
  );
  const handles = LEVERS.map((lever) =>
    h("button", { "aria-label": `Lever ${lever}`, onclick: () => pull(lever) }, h("i"), h("b", {}, lever)),
  );
  const history = h("div", { class: "history" });
  box.append(told, h("div", { class: "stones" }, handles), history);

  function pull(lever: number) {
    pulled.push(lever);
    // A lever can't be pulled twice in one try, so `pulled` ends up holding each lever once.
    handles[lever - 1].disabled = true;
    if (pulled.length < LEVERS.length) return;
    // With the secret 3, 1, 4, 2, pulling 3, 4, 1, 2 counts 2: the first and the last.
    const right = pulled.filter((one, place) => one === secret[place]).length;
    history.prepend(h("p", {}, `Try ${++tries}: ${pulled.join(" → ")}  =  ${right} correct`));
    if (right === LEVERS.length) {
      told.textContent = "Click! The mechanism unlocks.";
      solved(500);
      return;
    }
    told.textContent = `${right} of 4 levers were right. The levers reset…`;
    pulled = [];
    for (const handle of handles) handle.disabled = false;
  }
};
