/**
 * The floor of a climb, over the whole screen: a painted board that moves under the hero, all who stand on it, and
 * what he has to know of himself.
 */

import { fmt } from "../basics/numbers";
import { type Child, h } from "../basics/page-elements";
import type { TowerDef } from "../data/spires";
import { closeFloor, floorLayer, followRecord, heroFigure, say, showFloor } from "../dungeons/floor-screen";
import { G, provide } from "../registry";
import type { SpireRun } from "../save/save-record";
import { bar, wayOut } from "../ui/parts";
import { isOpen } from "../ui/windows/window-shell";
import { climbing, kept } from "./climbs";
import { figureOf } from "./figures";
import type { SpireFloorMap } from "./floor/floor-map";
import { minimap } from "./minimap";
import { pictureOf } from "./painter/painter";

declare module "../registry" {
  interface Tower {
    /** The floor on the page. */
    M: SpireFloorMap | null;
    /** A floor is being made, or a fight begins: no tap counts. */
    busy: boolean;
    /** The last floor and its picture: who comes back from a fight finds them at once. There is never a second. */
    _cache: PaintedFloor | null;
    board: HTMLElement | null;
    /** `fresh` is the first floor of a climb: it is told what awaits the hero. */
    openFloor(run: SpireRun, fresh?: boolean): Promise<void>;
    buildScreen(run: SpireRun, spire: TowerDef, floor: PaintedFloor): void;
    /** A fight keeps the painted floor, even if it ends the climb. */
    closeFloorScreen(keepRun?: boolean): void;
    updateBars(): void;
    updateHUDShards(): void;
    /** One line, for a moment. */
    say(text: string): void;
  }
}

interface PaintedFloor {
  key: string;
  map: SpireFloorMap;
  picture: HTMLElement;
}

const LAYER = "tower-screen";

export function install() {
  provide(G.tower, { M: null, busy: false, _cache: null, board: null });
  provide(G.tower, { openFloor, buildScreen, closeFloorScreen, updateBars, updateHUDShards });
  G.tower.say = (text) => say(LAYER, text);
  followRecord(LAYER, climbing, () => {
    const run = climbing();
    if (run) G.tower.openFloor(run);
    else G.tower.closeFloorScreen();
  });
}

async function openFloor(given: SpireRun, fresh = false) {
  G.tower.init();
  const spire = G.tower.resolveTower(given.towerId);
  provide(G.tower, { run: given, busy: true });
  if (isOpen("popup")) G.ui.closePopup();
  if (isOpen("modal")) G.ui.closeModal(); // a spire of one's own is entered from the town's window, too
  const { floor } = given;
  const painted = await paintedFloor(given, spire);
  if (G.tower.run !== given || given.floor !== floor) return; // a later opening wins
  const run = kept(given);
  if (!run) return G.tower.closeFloorScreen();
  const { map } = painted;
  if (!run.hero || run.heroFloor !== floor) Object.assign(run, { hero: { ...map.entry }, heroFloor: floor });
  provide(G.tower, { run, M: map, _cache: painted });
  G.tower.buildScreen(run, spire, painted);
  G.tower.busy = false;
  if (!fresh && !run.pendingSummary) return;
  run.pendingSummary = false;
  G.tower.openFloorSummary(run);
}

async function paintedFloor({ key, towerId, floor, seed, maxFloor, own }: SpireRun, spire: TowerDef) {
  const name = [key, floor, seed].join("|");
  if (G.tower._cache?.key === name) return G.tower._cache;
  G.tower._cache = null;
  showIn(
    spire,
    h("div", { class: "painting" }, h("span", {}, spire.sigil), h("p", {}, `Painting floor ${floor}…`)),
  );
  try {
    const map = G.towerGen.build(towerId, floor, seed, maxFloor, !!own);
    return { key: name, map, picture: await pictureOf(map, spire) };
  } catch (error) {
    G.tower.closeFloorScreen(); // there is no way out of the wait
    throw error;
  }
}

/** In the light of the spire. */
function showIn({ color, glow, glowDim, glowSubtle }: TowerDef, ...things: Child[]) {
  const lights = { "--color": color, "--glow": glow, "--glow-dim": glowDim, "--glow-subtle": glowSubtle };
  const floor = showFloor(LAYER, ...things);
  for (const [name, light] of Object.entries(lights)) floor.style.setProperty(name, light);
}

function buildScreen(run: SpireRun, spire: TowerDef, { map, picture }: PaintedFloor) {
  const { floor, maxFloor } = run;
  G.tower.rebuildOcc();
  G.tower.figures = new Map(map.ents.map((thing) => [thing.id, figureOf(thing, run, map)]));
  const crowd = [...G.tower.figures.values(), heroFigure()];
  const rock = { backgroundImage: `url("assets/tower/themes/${spire.key}_wall.png")` };
  G.tower.board = h("div", { class: "spire-board", onclick: tapBoard }, [
    h("i", { class: "rock", style: rock }),
    picture,
    h("div", {}, crowd),
  ]);
  showIn(
    spire,
    G.tower.board,
    h("header", {}, [
      h("div", { class: "where" }, [
        h("b", {}, `${spire.sigil} `, spire.name),
        h("span", {}, `FLOOR ${floor} / ${maxFloor}`),
        bars(),
      ]),
      h("p", { class: "risk" }, h("b", {}, shardText(run)), h("small", {}, "⚡ AT RISK")),
      wayToPause(),
      G.tower.boonChips(run),
      minimap(),
    ]),
    h("p", { class: "room" }, map.archName),
  );
  G.tower.placeHero();
  G.tower.enterRoomCheck(true);
  G.tower.drawMinimap();
  G.tower.say(`Floor ${floor} • ${map.archName} • Tap to explore!`);
}

function tapBoard({ clientX, clientY }: MouseEvent) {
  if (G.tower.busy) return;
  const { TS } = G.TOWER_CFG;
  const { left, top } = G.tower.board!.getBoundingClientRect(); // it may be on its way
  G.tower.tapCell(Math.floor((clientX - left) / TS), Math.floor((clientY - top) / TS));
}

function wayToPause() {
  const way = wayOut("✕ Pause", "", pause);
  way.title = "Pause (your climb is saved)";
  return way;
}

function pause() {
  G.tower.closeFloorScreen();
  G.save();
  G.toast("Climb paused. Resume it at the Spire entrance.", "good");
}

function closeFloorScreen(keepRun = false) {
  G.tower.stopWalk();
  provide(G.tower, { busy: false, board: null });
  closeFloor(LAYER);
  if (!keepRun && !climbing()) G.tower._cache = null;
}

// ---------- What he has to know ----------

const shardText = ({ unbankedShards }: SpireRun) => `✨ ${fmt(unbankedShards)}`;

function updateHUDShards() {
  const run = climbing();
  const shown = floorLayer(LAYER)?.querySelector(".risk > b");
  if (run && shown) shown.textContent = shardText(run);
}

function bars() {
  const { hp, mp } = G.state.player;
  const { maxHp, maxMp } = G.calcStats();
  return h("span", { class: "bars" }, bar(hp / maxHp), bar(mp / maxMp, null, "mp"));
}

function updateBars() {
  floorLayer(LAYER)?.querySelector(".bars")?.replaceWith(bars());
}
