/** The frame of every building's window: the house on its ground, and the word of its keeper. */

import { fmt } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { $, type Child, h } from "../basics/page-elements";
import { G } from "../registry";
import type { Building } from "../save/save-record";
import { battlements, empty, scene, sign, wordOf } from "../ui/parts";
import type { WindowOptions } from "../ui/windows/window-layout";
import { isOpen } from "../ui/windows/window-shell";
import { housePicture, levelOf, nameOf } from "./building-looks";
import { buildingOf, isOwn, townName } from "./town-record";

declare module "../registry" {
  interface Town {
    /** Shows the window of a building anew, title and all: the same tab, at the same place. */
    _reopen(building: Building): void;
  }
}

export function install() {
  G.town._reopen = _reopen;
}

/** Draws the building as the record has it at that moment. */
type Draw = (building: Building) => Child;

interface HouseTab {
  key: string;
  label: string;
  draw: Draw;
}

interface HouseOptions extends WindowOptions {
  /** In place of its name and level. */
  title?: string;
}

/** Opens the window of a building: one view of it, or several. */
export function openHouse(building: Building, views: Draw | HouseTab[], options: HouseOptions = {}) {
  const { id } = building; // holds on to nothing else
  const { level, levels } = levelOf(building);
  const name = nameOf(building);
  const { ui } = G.bldgDef(building.type)!;
  const tabs = typeof views === "function" ? [{ key: "house", label: name, draw: views }] : views;
  const sub = () => isOwn(building) && townName();
  G.ui.modal(
    options.title ?? (levels ? `${name} · Level ${level}/${levels}` : name),
    tabs.map(({ key, label, draw }) => ({
      key,
      label,
      render(body) {
        const now = buildingOf(id); // the server's copy may have come, or the visit be over
        body.append(
          h("div", { class: `house ${ui}` }, now ? draw(now) : empty("This building no longer stands here.")),
        );
      },
    })),
    null,
    { sub, ...options },
  );
}

/** The first thing seen in a building: its picture, what is written over its door, and the word of who keeps it. */
export function front(building: Building, says: string, name?: Child, ...lines: Child[]) {
  const { level, levels } = levelOf(building);
  return [
    scene(housePicture(building), levels > 0 && battlements(level, levels)),
    name && sign(name, `Level ${level}/${levels}`, ...lines),
    wordOf(says),
  ];
}

const IN_HAND = {
  gold: () => `Gold: ${fmt(G.state.player.gold)}●`,
  orns: () => `Gnosis: ${fmt(G.state.player.orns)}◆`,
  ore: () => `Ore: ${own(G.state.mats, "ore") ?? 0}`,
  crystal: () => `Crystals: ${own(G.state.mats, "crystal") ?? 0}`,
};

/** "Gold: 12.0k● · Ore: 5" */
export function inHand(...ids: (keyof typeof IN_HAND)[]) {
  return ids.map((id, i) => [i ? " · " : "", IN_HAND[id]()]);
}

function _reopen({ id }: Building) {
  const tab = isOpen("modal") && G.ui._activeTab;
  const { scrollTop } = $("#modal-body")!;
  G.ui._noPush = true;
  try {
    G.town.openBuilding(id);
    if (tab) G.ui.modalTab(tab);
    $("#modal-body")!.scrollTop = scrollTop;
  } catch (error) {
    console.warn(error);
    G.ui.rerender();
  } finally {
    G.ui._noPush = false;
  }
}
