/**
 * What stands in for a picture that can't be had: first its spares, the names in `data-spares`; then a star,
 * until the network is back.
 */
import { SECOND } from "../basics/time";
import { G } from "../registry";

const AGAIN_MS = 15 * SECOND;
/** Before the same picture is asked for once more. */
const HICCUP_MS = 250;

export function install() {
  const lost = new Set<HTMLImageElement>();
  const askLater = asker(() => {
    for (const image of lost) {
      if (!image.isConnected) lost.delete(image);
      else image.setAttribute("src", image.dataset.wanted ?? image.getAttribute("src")!);
    }
  });
  const life = { capture: true, signal: G.signal }; // these events don't rise, they only sink

  document.addEventListener(
    "error",
    ({ target }) => {
      if (!(target instanceof HTMLImageElement) || standIn(target)) return;
      target.classList.add("lost");
      lost.add(target);
      askLater();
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
}

/** For what was lost without the network: asks again when that is back, and a while after each call. */
export function asker(askAgain: () => void) {
  let pending = 0;
  const ask = () => {
    clearTimeout(pending);
    pending = 0;
    askAgain();
  };
  window.addEventListener("online", ask, { signal: G.signal });
  return () => {
    pending ||= window.setTimeout(ask, AGAIN_MS);
  };
}

/** Shows the spare after the one that failed. False after the last. */
function standIn(image: HTMLImageElement) {
  const failed = image.getAttribute("src")!;
  const spares = image.dataset.spares?.split(" ") ?? [];
  const at = spares.indexOf(failed);
  if (at < 0) image.dataset.wanted = failed;
  const next = spares[at + 1];
  if (next?.startsWith(failed)) setTimeout(() => image.setAttribute("src", next), HICCUP_MS);
  else if (next) image.setAttribute("src", next);
  return !!next;
}
