/**
 * The seals of doors: small games in a popup. A door always poses the same one, from its beginning; nothing of it is
 * kept, and leaving costs nothing.
 */

import { hash, rng } from "../../basics/chance";
import { h } from "../../basics/page-elements";
import type { SealKind } from "../../data/spires";
import { G } from "../../registry";
import type { SpireRun } from "../../save/save-record";
import { WITH_WAY_OUT, wayOut } from "../../ui/parts";
import { sitePopup } from "../../world/sites/site-popup";
import type { RoomRole, SpireDoor } from "../floor/floor-map";
import { chime } from "./chime";
import { levers } from "./levers";
import { riddle } from "./riddle";
import { runes } from "./runes";
import { isOnPage, type Seal } from "./seal";
import { stars } from "./stars";

declare module "../../registry" {
  interface Registry {
    towerPuzzle: {
      /** `onSolved` is called once, when the popup has closed. */
      open(door: SpireDoor, run: SpireRun | undefined, onSolved: () => void): void;
    };
  }
}

const SEALS: Record<SealKind, Seal> = { runes, lights: stars, memory: chime, riddle, levers };
const BEHIND: Partial<Record<RoomRole, string>> = {
  vault: "🏺 a treasure vault",
  stairs: "🪜 a stairway chamber",
  titan: "👑 the Titan",
};

export function install() {
  G.towerPuzzle = { open };
}

function open(
  { puzzle = "runes", leads, pseed, id }: SpireDoor,
  _run: SpireRun | undefined,
  onSolved: () => void,
) {
  const { icon, name } = G.TOWER_PUZZLES[puzzle];
  const box = h("div", { class: `seal ${puzzle}` });
  let isSolved = false;
  const solved = (afterMs: number) => {
    box.classList.add("solved");
    box.inert = true; // a tap too many would break it again
    setTimeout(() => {
      if (isSolved || !isOnPage(box)) return;
      isSolved = true;
      G.ui.closePopup();
      onSolved();
    }, afterMs);
  };
  SEALS[puzzle](box, rng(hash("puzzle", pseed, id)), solved);
  sitePopup(
    WITH_WAY_OUT,
    h("h2", {}, `${icon} `, name),
    h("p", { class: "dim" }, "Opens to: ", BEHIND[leads] ?? "🚪 another hall"),
    box,
    wayOut("Step Away from the Door", "wide"),
  );
}
