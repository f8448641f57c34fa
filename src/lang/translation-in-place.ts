/** Translates texts, placeholders and tooltips where they stand, and puts the English back. */
import { G } from "../registry";
import { between } from "./chinese";
import type { Language } from "./languages";

/** What the game wrote and what we made of it: our own writes are known by it. */
interface Mark {
  source: string;
  output: string;
}

export const ATTRIBUTES = ["placeholder", "title", "aria-label"];
/** Neither a dot between two phrases nor a count opens a line, no unit stands without its number, and no number without what it counts. */
const TIED =
  / (?=· |×\d)|(?<=:|[Уу]р\.|[Pp]oz\.) (?=\d+$)|(?<=\d) (?=(?:ч|мин|дн?|км|м|с|godz|min|d|km|m)(?!\p{L}))/gu;
const UNTOUCHED = "script, style, textarea, input, code, pre";

export function newTranslation(language: Language) {
  const texts = new WeakMap<Node, Mark>();
  const attributes = ATTRIBUTES.map((name) => ({ name, marks: new WeakMap<Element, Mark>() }));
  return { translateTree, translateNode, restore };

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
    const output = between(node, G.asShown(source, language)).replace(TIED, "\u00a0");
    texts.set(node, { source, output });
    if (output !== source) node.nodeValue = output;
  }

  function translateAttributes(element: Element) {
    for (const { name, marks } of attributes) {
      const source = element.getAttribute(name);
      if (!source || marks.get(element)?.output === source) continue;
      const output = G.asShown(source, language);
      marks.set(element, { source, output });
      if (output !== source) element.setAttribute(name, output);
    }
  }

  /** Except where the game has written something new since. */
  function restore() {
    for (const node of withDescendants(document.body)) {
      const mark = texts.get(node);
      if (mark && node.nodeValue === mark.output) node.nodeValue = mark.source;
      if (!(node instanceof Element)) continue;
      for (const { name, marks } of attributes) {
        const mark = marks.get(node);
        if (mark && node.getAttribute(name) === mark.output) node.setAttribute(name, mark.source);
      }
    }
  }
}

/** The node and every element and text below it, in the order of the page. */
function* withDescendants(root: Node) {
  if (root instanceof Element || root instanceof Text) yield root;
  const walker = document.createTreeWalker(root, NodeFilter.SHOW_ELEMENT | NodeFilter.SHOW_TEXT);
  while (walker.nextNode()) yield walker.currentNode;
}
