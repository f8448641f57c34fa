/** Doors: some open when their wardens fall, the others when their seal is solved. */

import { G, provide } from "../registry";
import { climbing } from "./climbs";
import type { RoomRole, SpireDoor } from "./floor/floor-map";

declare module "../registry" {
  interface Tower {
    openDoor(door: SpireDoor, quiet?: boolean): void;
    /** Shows the seal of a door. */
    openPuzzle(door: SpireDoor): void;
  }
}

/** What waits behind a door. */
export const LEADS: Record<RoomRole, [icon: string, label: string]> = {
  vault: ["🏺", "Treasure vault"],
  stairs: ["🪜", "Stairway chamber"],
  titan: ["👑", "Chamber of the Titan"],
  hall: ["🚪", "Another hall"],
  entry: ["🚪", "Entrance hall"],
};

export function install() {
  provide(G.tower, { openDoor, openPuzzle });
}

function openDoor(door: SpireDoor, quiet = false) {
  const run = climbing();
  if (!run) return;
  run.fs.open[door.id] = true;
  G.save();
  G.tower.rebuildOcc();
  G.tower.refreshDoor(door);
  G.tower.drawMinimap();
  if (quiet) return;
  G.tower.say("🚪 The door swings open!");
  G.toast("The way is open!", "good");
}

function openPuzzle(door: SpireDoor) {
  G.towerPuzzle.open(door, climbing(), () => {
    const run = climbing();
    if (!run || G.tower.doorOpen(door)) return;
    run.stats.puzzles++;
    G.tower.openDoor(door);
    G.toast(`${door.name} solved!`, "good");
  });
}
