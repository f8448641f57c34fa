/** The frame of every building's window: the house on its ground, and the word of its keeper. */

import { $, type Child, h } from "../basics/page-elements";
import { G } from "../registry";
import type { Building } from "../save/save-record";
import { battlements, empty, scene, wordOf } from "../ui/parts";
import { isOpen } from "../ui/windows/window-shell";
import { housePicture, levelOf, nameOf } from "./building-looks";
import { buildingOf, isOwn, townName } from "./town-record";

/** Draws the building as the record has it at that moment. */
type Draw = (building: Building) => Child;

interface HouseTab {
  key: string;
  label: string;
  draw: Draw;
}

/** Opens the window of a building: one view of it, or several. */
export function openHouse(building: Building, views: Draw | HouseTab[]) {
  const { id } = building; // holds on to nothing else
  const { level, levels } = levelOf(building);
  const name = nameOf(building);
  const { ui } = G.bldgDef(building.type)!;
  const tabs = typeof views === "function" ? [{ key: "house", label: name, draw: views }] : views;
  const sub = () => isOwn(building) && townName();
  G.ui.modal(
    levels ? `${name} · Level ${level}/${levels}` : name,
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
    { sub },
  );
}

/** The first thing seen in a building. `says` is the word of who keeps it. */
export function front(building: Building, says: string, ...more: Child[]) {
  const { level, levels } = levelOf(building);
  return [scene(housePicture(building), levels > 0 && battlements(level, levels), more), wordOf(says)];
}

/** Shows the open window of a building anew, title and all: the same tab, at the same place. */
export function reopen({ id }: Building) {
  if (!isOpen("modal")) return;
  const { _activeTab } = G.ui;
  const { scrollTop } = $("#modal-body")!;
  G.ui._noPush = true;
  try {
    G.town.openBuilding(id);
  } finally {
    G.ui._noPush = false;
  }
  if (_activeTab) G.ui.modalTab(_activeTab);
  $("#modal-body")!.scrollTop = scrollTop;
}
