/** Where the network ends, a star stands for each picture that fails, until the picture can be had again. */
import { SECOND } from "../basics/time";
import { G } from "../registry";

const AGAIN_MS = 15 * SECOND;

export function install() {
  const lost = new Set<HTMLImageElement>();
  let pending = 0;
  const life = { capture: true, signal: G.signal }; // these events don't rise, they only sink

  document.addEventListener(
    "error",
    ({ target }) => {
      if (!(target instanceof HTMLImageElement)) return;
      target.classList.add("lost");
      lost.add(target);
      pending ||= window.setTimeout(tryAgain, AGAIN_MS);
    },
    life,
  );
  document.addEventListener(
    "load",
    ({ target }) => {
      const image = target as HTMLImageElement;
      if (lost.delete(image)) image.classList.remove("lost");
    },
    life,
  );
  window.addEventListener("online", tryAgain, { signal: G.signal });

  function tryAgain() {
    clearTimeout(pending);
    pending = 0;
    for (const image of lost) {
      if (!image.isConnected) lost.delete(image);
      else image.setAttribute("src", image.dataset.source ?? image.getAttribute("src")!);
    }
  }
}
