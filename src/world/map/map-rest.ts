/** A map that nobody touches, and on which nobody walks, soon holds still: what moves there keeps the phone awake. */
import { $ } from "../../basics/page-elements";
import { SECOND } from "../../basics/time";
import { G } from "../../registry";

const QUIET_MS = 10 * SECOND;

export function restWhenQuiet() {
  const screen = $("#game")!;
  let quiet: ReturnType<typeof setTimeout>;
  const stir = () => {
    screen.classList.remove("resting");
    clearTimeout(quiet);
    quiet = setTimeout(() => screen.classList.add("resting"), QUIET_MS);
  };
  const life = { signal: G.signal, capture: true, passive: true };
  for (const sign of ["pointerdown", "pointerup", "keydown", "wheel"]) addEventListener(sign, stir, life);
  document.addEventListener("visibilitychange", stir, life);
  G.bus.on("pos", stir);
  stir();
}
