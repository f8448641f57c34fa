/** What comes from outside waits until the player is busy with nothing else. */
import { G } from "../../registry";
import { isCelebrating } from "./back-stack";

declare module "../../registry" {
  interface Ui {
    /** Shows something now, or as soon as no window, no fight and no celebration is open. */
    whenFree(show: () => void): void;
  }
}

export function install() {
  const waiting: (() => void)[] = [];
  const showNext = () => {
    if (waiting.length && !G.ui.blocking() && !isCelebrating()) waiting.shift()!();
  };
  G.ui.whenFree = (show) => {
    waiting.push(show);
    showNext();
  };
  G.bus.on("beat", showNext);
}
