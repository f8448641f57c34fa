/**
 * What floors that are walked have in common: a layer over the whole screen with the hero's HP and the way out, a
 * pad under the thumb, and short words on what happens.
 */

import { round } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { $, type Child, h } from "../basics/page-elements";
import type { MapEntity } from "../bestiary/map-entity";
import { G, layer } from "../registry";
import { bar, wayOut } from "../ui/parts";
import { isCelebrating } from "../ui/windows/back-stack";
import { FLOOR_LAYERS, isOpen, isShown } from "../ui/windows/window-shell";
import { comeTooLate, type DungeonRun, kept, tierOf } from "./runs";

declare module "../registry" {
  interface Dgx extends Walk {}
  interface Crawl extends Walk {}
}

interface Walk {
  /** The run whose floor is shown; it stays while one of its fights goes on. */
  run?: DungeonRun | null;
  /** Shows the floor on which the run stands. */
  open(run: DungeonRun): void;
  /** Leaves the floor as it is. */
  close(): void;
  /** One line above the pad, for a moment. */
  say(text: string): void;
}

/** The boards and the catacombs, by their names on the registry and on the page. */
export type WalkedFloor = "dgx" | "crawl";
type FloorLayer = (typeof FLOOR_LAYERS)[number];

interface Steering<Direction> {
  hold(direction: Direction): void;
  release(direction: Direction): void;
}

/** A step back leaves the topmost question of a floor, or the floor. */
export function install() {
  for (const name of ["dgx", "crawl"] as const) G[name].say = (text) => say(name, text);
  layer(G.ui, "back", (earlier) => () => {
    const name = FLOOR_LAYERS.find(isShown);
    const isCovered = isOpen("popup") || isOpen("modal") || isCelebrating();
    if (!name || isCovered) return earlier();
    [...floorLayer(name)!.querySelectorAll<HTMLElement>("[data-way-out]")].at(-1)?.click();
  });
}

export function floorLayer(name: FloorLayer) {
  return $(`#${name}`);
}

/** Draws the floor anew, over the map. */
export function showFloor(name: FloorLayer, ...things: Child[]) {
  const fresh = h("div", { id: name, class: "floor-screen", style: { display: "block" } }, things);
  const old = floorLayer(name);
  if (old) old.replaceWith(fresh);
  else document.body.append(fresh);
  G.ui.syncCover();
  return fresh;
}

/** Brings back what was there last, or a dark floor. */
export function uncoverFloor(name: FloorLayer) {
  const floor = floorLayer(name) ?? showFloor(name);
  floor.style.display = "block";
  G.ui.syncCover();
}

/** A fight lies over it. */
export function hideFloor(name: FloorLayer) {
  const floor = floorLayer(name);
  if (floor) floor.style.display = "none";
}

export function closeFloor(name: FloorLayer) {
  floorLayer(name)?.remove();
  G.ui.syncCover();
}

/** What the hero has done on another device comes into the record while he stands on a floor: he sees it at once. */
export function keepInStep() {
  for (const name of ["dgx", "crawl"] as const) {
    const current = () => G[name].run && kept(G[name].run);
    followRecord(name, current, () => {
      const run = current();
      if (run) return G[name].open(run);
      G[name].close();
      comeTooLate();
    });
  }
}

/** Draws a floor on show anew when a copy of the server has changed what the record tells of it. */
export function followRecord(name: FloorLayer, current: () => object | null | undefined, draw: () => void) {
  layer(G.auth, "applyServerSnapshot", (earlier) => (...copy) => {
    const before = isShown(name) && JSON.stringify(current());
    const isApplied = earlier(...copy);
    if (before && before !== JSON.stringify(current())) draw();
    return isApplied;
  });
}

// ---------- What stands around the floor ----------

/** `tell` says more of the place, before or after the number of the floor; `tools` stand before the way out. */
export function floorHead(
  run: DungeonRun,
  tell: (floor: string) => Child,
  leave: () => void,
  ...tools: Child[]
) {
  const { name, floors } = G.dungeon.dt(run)!;
  const floor = `Floor ${run.cleared + 1}/${floors} · Tier ${tierOf(run)}`;
  return h(
    "header",
    {},
    h("div", { class: "where" }, h("b", {}, name), h("span", {}, tell(floor)), hpBar()),
    tools,
    wayOut("Leave", "", leave),
  );
}

function hpBar() {
  return bar(Math.max(0.02, G.state.player.hp / G.calcStats().maxHp));
}

/** After a wound. */
export function showHp(name: FloorLayer) {
  floorLayer(name)?.querySelector(".where .bar")?.replaceWith(hpBar());
}

/** Buttons that steer as long as a thumb lies on them: their directions, signs and words. */
export function pad<Direction extends string>(
  keys: [direction: Direction, sign: string, word?: string][],
  { hold, release }: Steering<Direction>,
) {
  return h(
    "nav",
    { class: "pad" },
    keys.map(([direction, sign, word]) => {
      const press = (event: Event) => {
        event.preventDefault();
        hold(direction);
      };
      const lift = () => release(direction);
      const touch = { onpointerdown: press, onpointerup: lift, onpointerleave: lift, onpointercancel: lift };
      return h("button", { "data-go": direction, ...touch }, sign, word && h("small", {}, word));
    }),
  );
}

/** The same by keys, as long as the floor is shown and asks nothing. */
export function steerByKeys<Direction extends string>(
  name: FloorLayer,
  directions: Record<string, Direction>,
  { hold, release }: Steering<Direction>,
) {
  const life = { signal: G.signal };
  const isBusy = () => !isShown(name) || isOpen("popup") || isAsked(name);
  document.addEventListener(
    "keydown",
    (event) => {
      const direction = own(directions, event.key);
      if (!direction || isBusy()) return;
      event.preventDefault();
      if (!event.repeat) hold(direction);
    },
    life,
  );
  document.addEventListener(
    "keyup",
    ({ key }) => {
      const direction = own(directions, key);
      if (direction) release(direction);
    },
    life,
  );
  // A key that goes up elsewhere is never heard.
  window.addEventListener("blur", () => Object.values(directions).forEach(release), life);
}

/** The hero as he is seen on a floor from above. */
export function heroFigure() {
  const { sprite, filter } = G.heroLook();
  const figure = h("img", { alt: "", draggable: "false", style: { filter } });
  G.setSprite(figure, `assets/heroes/${sprite}_side.png`, "R");
  return G.cosm.decorate(h("div", { class: "hero" }, figure));
}

export function foeFigure(foe: Partial<MapEntity>) {
  const figure = h("img", { alt: "", draggable: "false", style: { filter: G.variantFilter(foe) } });
  return G.setSprite(figure, G.spriteUrl(G.monsterDef(foe.mid)?.sprite ?? foe.mid), "L");
}

// ---------- What happens there ----------

/** Takes a share of the hero's HP, yet never the last. Gives how much it was. */
export function hurt(share: number) {
  const { player } = G.state;
  const damage = Math.max(1, round(share * G.calcStats().maxHp));
  player.hp = Math.max(1, player.hp - damage);
  return damage;
}

const WORDS_MS = 2200;

export function say(name: FloorLayer, text: string) {
  const before = floorLayer(name)?.querySelector(".words");
  passing(name, before ? "words next" : "words", WORDS_MS).textContent = text;
  before?.remove();
}

/** Light breaks out over everything and fades. */
export function flash(name: FloorLayer, color: string, ms = 900) {
  passing(name, "flash", ms).style.setProperty("--light", color);
}

/** The floor's number, across the view. */
export function announceFloor(name: FloorLayer, floor: number) {
  passing(name, "banner", 2200).textContent = `FLOOR ${floor}`;
}

/** Something strikes. */
export function alarm(name: FloorLayer, ms: number) {
  const sign = passing(name, "alarm", ms);
  sign.textContent = "!";
  return sign;
}

/** A question over the floor. The presses that have called it answer nothing: see also the style sheet. */
export function ask(name: FloorLayer, ...content: Child[]) {
  let isPressed = false;
  const press = () => {
    isPressed = true;
  };
  const panel = h("div", { class: "panel" }, h("div", { class: "site-popup" }, content));
  const question = h("div", { class: "ask", onpointerdown: press }, panel);
  // A finger that has lain on the floor since before taps what it finds beneath it when it is lifted.
  const refuse = (event: MouseEvent) => event.detail && !isPressed && event.stopPropagation();
  question.addEventListener("click", refuse, { capture: true });
  floorLayer(name)!.append(question);
  return question;
}

/** Whoever is asked stands still. */
export function isAsked(name: FloorLayer) {
  return !!floorLayer(name)?.querySelector(".ask");
}

/** It is there for so long, and moves by itself. */
function passing(name: FloorLayer, look: string, ms: number) {
  const sight = h("p", { class: look, style: { "--lasts": `${ms}ms` } });
  floorLayer(name)?.append(sight);
  setTimeout(() => sight.remove(), ms);
  return sight;
}
