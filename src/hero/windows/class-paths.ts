/** The classes, one path at a time, from its first tier to the tenth. */

import { keysOf, own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import { type ClassTreeRow, CROSSOVERS, type PathId } from "../../data/class-paths";
import { G } from "../../registry";
import { rubric } from "../../ui/parts";
import { type ClassRowLike, type ClassView, classView, isCurrent, ownsView, treeRow } from "../class-change";
import { abilityLines, isLit, portrait } from "./class-page";

declare module "../../registry" {
  interface Screens {
    classes(tab?: string): void;
  }
  interface Ui {
    /** What the class window shows; it lasts as long as the page. */
    _classes?: { activePath: PathId; view: "c" | "specs" };
  }
}

/** Classes of older saves whose path is no path of this screen. */
const OTHER_PATHS: Record<string, PathId> = {
  cleric: "gods",
  priest: "gods",
  binder: "summoner",
  summoner: "summoner",
  grandsummoner: "summoner",
};

/**
 * What one tier of a path shows: its usual class, a class borrowed from elsewhere and the
 * celestial ones that the hero owns. Either of the first two may be absent.
 */
interface TierBlock {
  tier: number;
  regular?: ClassTreeRow;
  crossover?: ClassRowLike;
  celestial: ClassTreeRow[];
}

export function install() {
  G.screens.classes = (tab?: string) => {
    // Made at the first opening only, so later openings return to the path and view that the
    // player left.
    const state = (G.ui._classes ??= { activePath: pathOfHero(), view: "c" });
    // A path that has no entry in PATH_INFO would break the header, so the hero's own path
    // replaces it.
    if (!own(G.PATH_INFO, state.activePath)) state.activePath = pathOfHero();
    // Other values, or none, leave the view as it was.
    if (tab === "c" || tab === "specs") state.view = tab;
    const title = state.view === "specs" ? "Specializations" : "Classes";
    G.ui.modal(title, [{ key: "c", label: "Classes", render }], null, { clean: true });
  };
}

/**
 * Finds the path to open on. The tree row comes before the general class definition, "elysian"
 * counts as "summoner", and a path without an entry is looked up by class id. So a cleric with
 * such a path lands on "gods", and whatever is still unknown on "warrior".
 */
function pathOfHero() {
  const { classId } = G.state.player;
  const path = (treeRow(classId) ?? G.classDef(classId))?.path ?? "warrior";
  const shown = path === "elysian" ? "summoner" : path;
  return own(G.PATH_INFO, shown)?.id ?? own(OTHER_PATHS, classId) ?? "warrior";
}

function render(body: HTMLElement) {
  // The screen function sets this state before it opens the window, so it is present here.
  const { view, activePath } = G.ui._classes!;
  const page = h("div", { class: "class-paths" }, viewSwitch());
  body.append(page);
  // The specializations go into the same page, below the switch, so the way back to the classes
  // stays visible.
  if (view === "specs") return G.renderSpecs(page);
  const blocks = tierBlocks(activePath);
  // The classes that the preview leafs through, in the order of the cards. Keying by id leaves a
  // class that appears in several tiers only once; otherwise leafing would meet it twice.
  const pages = [...new Map(blocks.flatMap(classesOf).map((row) => [row.id, row])).values()];
  const open = (view: ClassView) => {
    const at = pages.findIndex(({ id }) => id === view.id);
    G.openClassPreview(view, pages, at);
  };
  page.append(
    pathHeader(activePath),
    ...blocks.flatMap((block, i) => [
      ...(i ? [h("p", { class: "below" }, "︾")] : []),
      tierBlock(block, open),
    ]),
  );
}

/**
 * Writes the view into the shared state and renders again; the switch holds no state of its own.
 */
function viewSwitch() {
  const state = G.ui._classes!;
  const spec = G.specDef(G.state.player);
  const button = (view: typeof state.view, label: string) =>
    h(
      "button",
      {
        class: state.view === view && "on",
        onclick: () => {
          state.view = view;
          G.ui.rerender();
        },
      },
      label,
    );
  return h(
    "div",
    { class: "tabs" },
    button("c", "Classes"),
    button("specs", spec ? `Specialization (${spec.name})` : "Specializations"),
  );
}

/**
 * The buttons at the sides carry the school of the neighbouring path, while the heading carries
 * the name of this one.
 */
function pathHeader(path: PathId) {
  const order = keysOf(G.PATH_INFO);
  const { icon, name, subtitle } = G.PATH_INFO[path];
  const neighbour = (step: number) => {
    // Wraps around at both ends. With 5 paths, a step back from the first gives (0 - 1 + 5) % 5 =
    // 4, the last; without adding the length the index would be -1.
    const id = order[(order.indexOf(path) + step + order.length) % order.length];
    const go = () => {
      // Set before the render, which reads the path from here.
      G.ui._classes!.activePath = id;
      G.ui.rerender();
    };
    const { school } = G.PATH_INFO[id];
    const sign = h("i", {}, step < 0 ? "‹" : "›");
    return h(
      "button",
      { class: "btn", onclick: go },
      step < 0 && sign,
      h("span", {}, school),
      step > 0 && sign,
    );
  };
  return h(
    "header",
    { class: "path-header" },
    h("h2", {}, `${icon} ${name}`),
    h("p", { class: "dim" }, subtitle),
    neighbour(-1),
    neighbour(1),
  );
}

/** Celestial classes stay hidden until the hero has them. */
function tierBlocks(path: PathId): TierBlock[] {
  const rows = G.TREE_CLASSES.filter(
    (row) => row.path === path && (!row.celestial || G.isClassOwned(row.id)),
  );
  // Tiers come from the visible rows, so one without any has no block, not even for its crossover.
  // The comparison by number is needed because the default sort would put 10 before 2.
  const tiers = [...new Set(rows.map(({ tier }) => tier))].sort((a, b) => a - b);
  return tiers.map((tier) => {
    const here = rows.filter((row) => row.tier === tier);
    // Not every path has a crossover at every tier. Its row is taken from the tree if it stands
    // there, else from the class definitions.
    const other = CROSSOVERS[path]?.[tier];
    return {
      tier,
      regular: here.find(({ celestial }) => !celestial),
      crossover: treeRow(other) ?? G.classDef(other) ?? undefined,
      celestial: here.filter(({ celestial }) => celestial),
    };
  });
}

/**
 * Regular, crossover, celestial: the same order as the cards of a block, so that the next page is
 * the next card.
 */
function classesOf({ regular, crossover, celestial }: TierBlock) {
  return [regular, crossover, ...celestial].filter((row): row is ClassTreeRow => !!row);
}

type Open = (view: ClassView) => void;

/**
 * Two classes in a tier share a row as small cards; a single one gets the big card with
 * description and counts. Celestial classes follow in a row of their own and don't affect that
 * choice.
 */
function tierBlock({ tier, regular, crossover, celestial }: TierBlock, open: Open) {
  const views = [regular, crossover].flatMap((row) => (row ? classView(row) : []));
  const stars = celestial.map(classView);
  return h(
    "section",
    {},
    rubric(
      h("span", { style: { color: G.tierColor(tier) } }, "★".repeat(tier)),
      h("span", {}, `LEVEL ${G.classUnlockLevel(tier)}`),
    ),
    views.length > 1
      ? two(views.map((view) => smallCard(view, open)))
      : views.map((view) => bigCard(view, open)),
    !!stars.length && two(stars.map((view) => starCard(view, open))),
  );
}

const two = (cards: HTMLElement[]) => h("div", { class: "two" }, cards);

function smallCard(view: ClassView, open: Open) {
  return classCard("compact", view, open, h("b", {}, view.name), status(view));
}

function bigCard(view: ClassView, open: Open) {
  return classCard(
    "",
    view,
    open,
    h("b", {}, view.name),
    h("span", { class: "dim" }, view.desc),
    status(view),
    h("small", {}, counts(view)),
  );
}

/**
 * Two states are enough, since celestial classes that the hero doesn't own were already left out
 * of the tier blocks.
 */
function starCard(view: ClassView, open: Open) {
  const state = isCurrent(view) ? "EQUIPPED" : "CELESTIAL · UNLOCKED";
  return classCard(
    "compact star",
    view,
    open,
    h("b", {}, `🌟 ${view.name}`),
    h("span", { class: "state" }, state),
  );
}

/**
 * The frame of all three cards. A click opens the page of the class, and the portrait is lit if
 * the class is owned or can be unlocked now.
 */
function classCard(look: string, view: ClassView, open: Open, ...about: HTMLElement[]) {
  return h(
    "button",
    { class: `card class-card ${look}`, onclick: () => open(view) },
    portrait(view, isLit(view)),
    h("span", { class: "about" }, about),
  );
}

/**
 * Counts only skills with a definition, as the page of the class lists no others.
 */
function counts(view: ClassView) {
  const skills = view.skills.filter((id) => own(G.SKILLS, id)).length;
  return `⚔ Skills: ${skills} ✨ Abilities: ${abilityLines(view).length}`;
}

/**
 * From the strongest state to the weakest. Being worn is asked before being owned, or the current
 * class would read "UNLOCKED".
 */
function status(view: ClassView) {
  const [text, color] = isCurrent(view)
    ? ["EQUIPPED", "#60a5fa"]
    : ownsView(view)
      ? ["UNLOCKED", "#4ade80"]
      : G.classCanUnlock(view).ok
        ? ["AVAILABLE", "#ffd36b"]
        : ["LOCKED", "#888"];
  return h("span", { class: "state", style: { color } }, text);
}
