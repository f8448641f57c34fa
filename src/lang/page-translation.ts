/**
 * The game writes English; the page shows the chosen language. All texts, placeholders and tooltips are
 * translated in place, and whatever the game writes later is translated before it is painted.
 */
import chineseFont from "@fontsource/ma-shan-zheng/index.css?url";
import { h } from "../basics/page-elements";
import { G } from "../registry";
import { fetchPhrases, hasPhrases } from "./dictionaries";
import type { Language } from "./languages";

declare module "../registry" {
  interface Registry {
    /**
     * Shows the page in the current language. When its phrases must be fetched first, the page stays as it
     * is until they are here. The promise tells when, or that there is no connection: then it asks again and
     * again by itself.
     */
    applyLang(): Promise<void> | undefined;
  }
}

/** What the game wrote and what we made of it: our own writes are known by it. */
interface Mark {
  source: string;
  output: string;
}

const RETRY_MS = 5000;
const ATTRIBUTES = ["placeholder", "title"];
const UNTOUCHED = "script, style, textarea, input, code, pre";

export function install() {
  const life = G.signal;
  let shown: Language = "en";
  let retry: ReturnType<typeof setTimeout>;
  let texts: WeakMap<Node, Mark>;
  let attributes: Record<string, WeakMap<Element, Mark>>;
  forget();

  const observer = new MutationObserver((changes) => changes.forEach(follow));
  life.addEventListener("abort", () => observer.disconnect());

  G.applyLang = () => {
    const language = G.curLang();
    if (hasPhrases(language)) {
      show(language);
      return undefined;
    }
    return fetchPhrases(language).then((areHere) => {
      // Meanwhile another language may have been chosen: that choice shows itself.
      if (G.curLang() !== language || life.aborted) return;
      if (areHere) show(language);
      else {
        clearTimeout(retry);
        retry = setTimeout(G.applyLang, RETRY_MS);
      }
    });
  };

  function show(language: Language) {
    const root = document.documentElement;
    root.lang = language === "zh" ? "zh-CN" : language;
    root.dataset.lang = language;
    if (language === "zh" && !document.querySelector(`link[href="${chineseFont}"]`))
      document.head.append(h("link", { rel: "stylesheet", href: chineseFont }));
    if (shown !== "en") restore();
    shown = language;
    if (language === "en") return observer.disconnect();
    observer.observe(document.body, {
      subtree: true,
      childList: true,
      characterData: true,
      attributeFilter: ATTRIBUTES,
    });
    translateTree(document.body);
  }

  function follow({ type, target, addedNodes }: MutationRecord) {
    if (type === "characterData") return translateNode(target);
    // The map view moves its markers many times a second.
    if ((target as Element).closest("#map")) return;
    if (type === "attributes") return translateNode(target);
    for (const node of addedNodes) if ((node as Element).id !== "map") translateTree(node);
  }

  function translateTree(root: Node) {
    if (root instanceof Element && root.matches(UNTOUCHED)) return;
    for (const node of withDescendants(root)) translateNode(node);
  }

  function translateNode(node: Node) {
    if (node instanceof Element) return translateAttributes(node);
    const parent = node.parentElement;
    const source = node.nodeValue;
    if (!source || !parent || texts.get(node)?.output === source) return;
    if (parent.matches(UNTOUCHED) || parent.closest("[data-noi18n]")) return;
    const output = G.tr(source, shown);
    texts.set(node, { source, output });
    if (output !== source) node.nodeValue = output;
  }

  function translateAttributes(element: Element) {
    for (const name of ATTRIBUTES) {
      const source = element.getAttribute(name);
      if (!source || attributes[name].get(element)?.output === source) continue;
      const output = G.tr(source, shown);
      attributes[name].set(element, { source, output });
      if (output !== source) element.setAttribute(name, output);
    }
  }

  /** Puts the English back, except where the game has written something new since. */
  function restore() {
    for (const node of withDescendants(document.body)) {
      const mark = texts.get(node);
      if (mark && node.nodeValue === mark.output) node.nodeValue = mark.source;
      if (!(node instanceof Element)) continue;
      for (const name of ATTRIBUTES) {
        const mark = attributes[name].get(node);
        if (mark && node.getAttribute(name) === mark.output) node.setAttribute(name, mark.source);
      }
    }
    forget();
  }

  function forget() {
    texts = new WeakMap();
    attributes = Object.fromEntries(ATTRIBUTES.map((name) => [name, new WeakMap()]));
  }
}

/** The node and every element and text below it, in the order of the page. */
function* withDescendants(root: Node) {
  if (root instanceof Element || root instanceof Text) yield root;
  const walker = document.createTreeWalker(root, NodeFilter.SHOW_ELEMENT | NodeFilter.SHOW_TEXT);
  while (walker.nextNode()) yield walker.currentNode;
}
