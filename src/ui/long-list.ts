/**
 * Long lists. A bag holds thousands of things and a screen shows eight: only what comes near the view is
 * drawn, a few things at a time. The style sheet gives the parts that are still empty their height, by
 * `--things`, the number of things in them.
 */
import { h } from "../basics/page-elements";

const AT_ONCE = 12;

interface Place {
  /** How far the list is scrolled. */
  top?: number;
  /** All things are equally high, so that nothing above the view has to be drawn to find the place. */
  even?: boolean;
  /** What scrolls, when it is not the list itself but the window around it. */
  view?: HTMLElement;
}

/** Fills `list`. */
export function longList<T>(
  list: HTMLElement,
  things: readonly T[],
  draw: (thing: T) => HTMLElement,
  { top = 0, even = false, view = list }: Place = {},
) {
  const parts = new Map<Element, readonly T[]>();
  for (let at = 0; at < things.length; at += AT_ONCE) {
    const some = things.slice(at, at + AT_ONCE);
    parts.set(h("div", { class: "part", style: { "--things": some.length } }), some);
  }
  list.replaceChildren(...parts.keys());
  list.scrollTop = top;

  const fillNear = (seen: IntersectionObserverEntry[]) => {
    for (const { isIntersecting, target } of seen) if (isIntersecting) fill(target);
  };
  const coming = new IntersectionObserver(fillNear, { root: view, rootMargin: "100%" });
  const [first, ...others] = parts.keys();
  for (const part of others) coming.observe(part);
  if (view === list) fillView();
  else {
    fill(first); // also in a window that is not open yet
    queueMicrotask(fillView); // the window finds its own place right after it was drawn
    letGo();
  }

  /** What is in view must be there at once. All places are read first: each change would cost a new layout. */
  function fillView() {
    if (view !== list && !list.isConnected) return; // the window was drawn again since
    const { scrollTop } = view;
    const frame = view.getBoundingClientRect();
    const seen = others.filter((part) => {
      const { top, bottom } = part.getBoundingClientRect();
      return top < frame.bottom && (!even || bottom > frame.top);
    });
    for (const part of [first, ...seen]) fill(part);
    if (scrollTop && !even) view.scrollTop = scrollTop;
  }

  /** A view that outlasts the list would keep all that is still to come, and the window around it. */
  function letGo() {
    const changes = new MutationObserver(() => {
      if (!list.isConnected) for (const observer of [coming, changes]) observer.disconnect();
    });
    changes.observe(view, { childList: true });
  }

  function fill(part: Element) {
    if (part.firstChild) return;
    coming.unobserve(part);
    part.replaceChildren(...parts.get(part)!.map(draw));
  }
}
