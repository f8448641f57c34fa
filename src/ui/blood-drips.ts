/** Primary buttons bleed: three drops keep forming under each of them. */
import { $$, h } from "../basics/page-elements";
import { G } from "../registry";

declare module "../registry" {
  interface Registry {
    /** Gives a button its drops, once. */
    bleed(btn: HTMLElement): void;
  }
}

const PRIMARY = ".btn.red:not([data-bled]), .btn.gold:not([data-bled])";

/** Every primary button bleeds from its first frame on, wherever the game adds it. */
export function install() {
  G.bleed = bleed;
  const watcher = new MutationObserver((changes) => changes.forEach(look));
  watcher.observe(document.body, { childList: true, subtree: true });
  G.signal.addEventListener("abort", () => watcher.disconnect());
}

function look({ target, addedNodes }: MutationRecord) {
  // The sparks of a fight come by the hundred.
  if (!addedNodes.length || (target as Element).closest("#fx-layer")) return;
  for (const node of addedNodes) {
    if (!(node instanceof HTMLElement)) continue;
    if (node.matches(PRIMARY)) G.bleed(node);
    for (const button of $$(PRIMARY, node)) G.bleed(button);
  }
}

function bleed(btn: HTMLElement) {
  if (btn.dataset.bled) return;
  btn.dataset.bled = "1";
  btn.append(drip(), drip(), drip());
}

function drip() {
  const style = {
    "--at": `${12 + 76 * Math.random()}%`,
    "--every": `${3.5 + 2.5 * Math.random()}s`,
    "--since": `${-4.5 * Math.random()}s`,
  };
  return h("i", { class: "drip", style });
}
