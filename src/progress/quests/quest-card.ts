/** A quest as a card: what is to do, how far it is, what it brings, and one deed. */

import { clamp, fmt, round } from "../../basics/numbers";
import { type Child, h } from "../../basics/page-elements";
import { bar, button, dot, picture } from "../../ui/parts";

interface QuestCard {
  /** Below assets/. */
  image: string;
  cat: string;
  title: string;
  desc?: string;
  /** Without progress the card is finished. */
  progress?: [value: number, target: number];
  /** Around the numbers of the progress. */
  tell?: (numbers: string, percent: string) => string;
  reward?: Child;
  deed?: Child;
  /** The reward waits. */
  isDue?: boolean;
}

export function questCard({ image, cat, title, desc, progress, tell, reward, deed, isDue }: QuestCard) {
  return h(
    "article",
    { class: isDue ? "aim quest due" : "aim quest" },
    picture(image),
    h("div", { class: "what" }, h("small", {}, cat), h("b", {}, title), desc && h("p", {}, desc), reward),
    deed,
    progress && progressBar(progress, tell),
  );
}

function progressBar(
  [value, target]: [number, number],
  tell: (numbers: string, percent: string) => string = (numbers) => numbers,
) {
  const share = clamp(value / Math.max(1, target), 0, 1);
  const numbers = `${fmt(Math.min(value, target))}/${fmt(target)}`;
  return bar(share, tell(numbers, `${round(share * 100)}%`), "exp");
}

/** What a quest pays, each part a phrase of its own. */
export function rewardLine(...parts: (string | false | 0 | undefined)[]) {
  const given = parts.filter(Boolean);
  return h(
    "p",
    { class: "reward" },
    h("span", {}, "Reward:"),
    " ",
    given.map((part, i) => [i > 0 && dot(), h("span", {}, part)]),
  );
}

export const claimButton = (claim: () => void) => button("Claim", claim, "green");

export const done = (text: string) => h("em", { class: "done" }, text);
