/** Finding and building elements of the page, and the toast row. */
import { G, provide } from "../registry";

declare module "../registry" {
  interface Registry {
    $: typeof $;
    $$: typeof $$;
    h: typeof h;
    toast: typeof toast;
  }
}

export type Child = Node | string | number | boolean | null | undefined | readonly Child[];
type Attributes = Record<string, unknown>;
type ToastKind = "good" | "bad" | "warn" | "info" | "gold" | "sys" | "";

export function install() {
  provide(G, { $, $$, h, toast });
}

export function $<E extends HTMLElement = HTMLElement>(selector: string, root: ParentNode = document) {
  return root.querySelector<E>(selector);
}

export function $$<E extends HTMLElement = HTMLElement>(selector: string, root: ParentNode = document) {
  return [...root.querySelectorAll<E>(selector)];
}

/**
 * Builds one element. `class`, `style`, `html` and listeners ("onclick") are treated specially. Children
 * become elements or text nodes; names and messages always come in as children, never through `html`.
 */
export function h<K extends keyof HTMLElementTagNameMap>(
  tag: K,
  attrs?: Attributes | null,
  ...children: Child[]
): HTMLElementTagNameMap[K];
export function h(tag: string, attrs?: Attributes | null, ...children: Child[]): HTMLElement;
export function h(tag: string, attrs?: Attributes | null, ...children: Child[]): HTMLElement {
  const element = document.createElement(tag);
  for (const [name, value] of Object.entries(attrs ?? {})) {
    if (value === null || value === undefined || value === false) continue;
    if (name === "class") element.className = String(value);
    else if (name === "html") element.innerHTML = String(value);
    else if (name === "style" && typeof value === "object") setStyle(element, value);
    else if (name.startsWith("on")) element.addEventListener(name.slice(2), value as EventListener);
    else element.setAttribute(name, value === true ? "" : String(value));
  }
  append(element, children);
  return element;
}

function setStyle(element: HTMLElement, properties: object) {
  for (const [name, value] of Object.entries(properties)) {
    if (name.startsWith("--")) element.style.setProperty(name, String(value));
    else Object.assign(element.style, { [name]: value });
  }
}

function append(element: HTMLElement, children: readonly Child[]) {
  for (const child of children) {
    if (child === null || child === undefined || child === false) continue;
    if (Array.isArray(child)) append(element, child);
    else element.append(child instanceof Node ? child : String(child));
  }
}

/** Fills an element, unless the same stands there already, maybe translated: what stays isn't drawn again. */
export function show(element: HTMLElement | null, what: string, draw: () => Child = () => what) {
  if (!element || element.dataset.shown === what) return;
  element.dataset.shown = what;
  element.replaceChildren();
  append(element, [draw()]);
}

/** A tap by finger, mouse or key, for itself alone: what lies beneath does not get it. The end of a swipe is none. */
export function onTap(element: HTMLElement | null | undefined, act: (event: Event) => void) {
  const tapped = (event: Event) => {
    event.preventDefault();
    event.stopPropagation();
    act(event);
  };
  element?.addEventListener("click", tapped, { signal: G.signal });
}

/** Acts again and again until the window or popup around the element closes. Returns a function that ends it sooner. */
export function whileOpen(element: HTMLElement, everyMs: number, act: () => void) {
  const stop = () => clearInterval(timer);
  const timer = setInterval(() => (element.closest(".open") ? act() : stop()), everyMs);
  return stop;
}

/** A short message in the toast row. */
export function toast(message: string | Node, kind: ToastKind = "") {
  const row = $("#toasts");
  if (!row) return;
  const block = h("div", { class: `toast ${kind}`.trim() }, message);
  row.append(block);
  setTimeout(() => block.classList.add("out"), 2600);
  setTimeout(() => block.remove(), 3100);
}
