/**
 * What nobody can read or press on the screen as it is: texts that are cut off or lie on one another, and texts
 * and buttons under other buttons. What scrolls is looked at where it ends, since there nothing can be pulled
 * out any more. Texts that end in "…" by their style are meant to.
 * It runs inside the page, so it uses nothing from outside: `await page.evaluate(clashes)`.
 */
export function clashes(): string[] {
  const layers = [
    "#upd-wall",
    ".velmo-full-overlay",
    "#popup.open",
    "#modal.open",
    ".active #battle-actions:not(.main, .channel)", // a list over the arena
    "#battle.active",
    ".floor-screen > .ask",
    ".floor-screen",
    "#game.active",
    "#title.active",
  ];
  const root = layers.map((layer) => document.querySelector<HTMLElement>(layer)).find((layer) => layer);
  if (!root) return ["nothing is open"];

  type Box = { left: number; right: number; top: number; bottom: number };
  interface Thing extends Box {
    element: Element;
    name: string;
    scroller: Element | null;
    /** What is left of it between the edges of all that scrolls. */
    seen: Box;
    isButton: boolean;
  }
  const found = new Set<string>();
  const things: Thing[] = [];
  const meet = (a: Box, b: Box): Box => ({
    left: Math.max(a.left, b.left),
    right: Math.min(a.right, b.right),
    top: Math.max(a.top, b.top),
    bottom: Math.min(a.bottom, b.bottom),
  });
  const isArea = ({ left, right, top, bottom }: Box, least = 2) =>
    right - left > least && bottom - top > least;
  const screen = { left: 0, top: 0, right: innerWidth, bottom: innerHeight };

  // A thumb that goes on walking must not meet an answer.
  const [question, pad] = [".ask > .panel", ".pad"].map((part) =>
    document.querySelector(`.floor-screen > ${part}`)?.getBoundingClientRect(),
  );
  if (question && pad && isArea(meet(question, pad))) found.add("the question lies over the pad");

  const styles = new Map<Element, CSSStyleDeclaration>();
  const styleOf = (element: Element) => {
    if (!styles.has(element)) styles.set(element, getComputedStyle(element));
    return styles.get(element)!;
  };
  const parents = (element: Element) => {
    const list: Element[] = [];
    for (let one: Element | null = element; one && one !== root.parentElement; one = one.parentElement)
      list.push(one);
    return list;
  };
  const isSeen = (element: Element) =>
    element.checkVisibility({ opacityProperty: true, visibilityProperty: true }) &&
    styleOf(element).clipPath === "none" && // for screen readers only
    !element.closest("#map, .at-map, .spire-board, #toasts, #fx-layer, [aria-hidden=true], svg, option");
  /** Where its frame begins, what goes on is cut off. */
  const withinFrame = (element: Element): Box => {
    const { left, top } = element.getBoundingClientRect();
    const { clientLeft, clientTop, clientWidth, clientHeight } = element;
    const [x, y] = [left + clientLeft, top + clientTop];
    return { left: x, right: x + clientWidth, top: y, bottom: y + clientHeight };
  };
  const scrolls = (element: Element, way: "X" | "Y") =>
    /auto|scroll/.test(styleOf(element)[`overflow${way}`]) &&
    (way === "X"
      ? element.scrollWidth > element.clientWidth + 1
      : element.scrollHeight > element.clientHeight + 1);

  for (const element of [root, ...root.querySelectorAll("*")]) {
    if (scrolls(element, "Y")) element.scrollTop = element.scrollHeight;
  }

  const take = (element: Element, whole: Box, text: string, isButton: boolean) => {
    const name = text.length > 60 ? `${text.slice(0, 60)}…` : text;
    let box = whole;
    let scroller: Element | null = null;
    for (const one of parents(element)) {
      if (one === element && isButton) continue;
      if (scrolls(one, "Y") || scrolls(one, "X")) {
        scroller = one;
        const { left, right } = withinFrame(one);
        const lost = scrolls(one, "X") ? 0 : Math.max(left - box.left, box.right - right); // what no scrolling shows
        if (lost > 2 && isArea(box)) found.add(`"${name}" is cut off by ${Math.round(lost)} px at the side`);
        break;
      }
      const { overflowX, overflowY, textOverflow, webkitLineClamp } = styleOf(one);
      const frame = withinFrame(one);
      if (textOverflow === "ellipsis") box = meet(box, frame);
      if (webkitLineClamp !== "none") box = meet(box, { ...frame, left: box.left, right: box.right });
      if (isButton || !isArea(box)) continue;
      const cut = Math.max(
        overflowX === "visible" ? 0 : Math.max(frame.left - box.left, box.right - frame.right),
        overflowY === "visible" ? 0 : Math.max(frame.top - box.top, box.bottom - frame.bottom),
      );
      if (cut > 2) found.add(`"${name}" is cut off by ${Math.round(cut)} px`);
    }
    if (!isArea(box)) return;
    if (!scroller && !isButton) {
      const out = Math.max(-box.left, box.right - innerWidth, -box.top, box.bottom - innerHeight);
      if (out > 2) found.add(`"${name}" runs ${Math.round(out)} px out of the screen`);
    }
    const frames = scroller ? parents(scroller).filter((one) => scrolls(one, "Y") || scrolls(one, "X")) : [];
    const seen = frames.map((frame) => frame.getBoundingClientRect()).reduce<Box>(meet, meet(box, screen));
    things.push({ ...box, element, name, scroller, seen, isButton });
  };

  const walker = document.createTreeWalker(root, NodeFilter.SHOW_TEXT);
  const range = document.createRange();
  while (walker.nextNode()) {
    const name = walker.currentNode.nodeValue!.trim();
    const element = walker.currentNode.parentElement!;
    if (!name || !isSeen(element)) continue;
    range.selectNodeContents(walker.currentNode);
    for (const { left, right, top, bottom } of range.getClientRects()) {
      const air = (bottom - top) * 0.2; // letters fill only the middle of their line
      take(element, { left, right, top: top + air, bottom: bottom - air }, name, false);
    }
  }
  for (const button of root.querySelectorAll("button, a, input, select")) {
    const { left, right, top, bottom } = button.getBoundingClientRect();
    const name = (button.textContent || button.getAttribute("title") || button.className).trim();
    if (isSeen(button)) take(button, { left, right, top, bottom }, name, true);
  }

  for (const [i, one] of things.entries()) {
    for (const other of things.slice(i + 1)) {
      if (one.element === other.element && !one.isButton) continue;
      if (one.element.contains(other.element) || other.element.contains(one.element)) continue;
      const together = one.scroller === other.scroller;
      const common = together ? meet(one, other) : meet(one.seen, other.seen);
      if (!isArea(common, one.isButton || other.isButton ? 4 : 2)) continue;
      // Two texts in one button, two buttons over one another: told once, by what one reads.
      const button = one.element.closest("button, a");
      if (one.isButton !== other.isButton && button && button === other.element.closest("button, a"))
        continue;
      found.add(`"${one.name}" and "${other.name}" lie on one another`);
    }
  }
  return [...found];
}
