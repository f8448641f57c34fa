/** Tells what the fires of the town have finished, also while the game was closed. */

import { G } from "../registry";
import { isOn } from "../save/preferences";
import { forgeJobs } from "./forging";
import { meltedBatches } from "./windows/ore-crucible";

const LOOK_BEATS = 10;

const FIRES = [
  {
    done: () => forgeJobs().filter(({ left }) => !left).length,
    tell: (items: number) => `${items} upgraded item(s) finished forging!`,
  },
  { done: meltedBatches, tell: () => "A batch is ready in the Ore Crucible." },
];

export function install() {
  // Starts at zero, so what was finished before the game opened is told at the first look.
  let told = FIRES.map(() => 0);
  G.bus.on("beat", (beats) => {
    if (beats % LOOK_BEATS || !G.state?.player || !isOn("notifForge")) return;
    const done = FIRES.map((fire) => fire.done());
    // Tells the whole count, not the gain: from 1 to 3 finished items it says 3. After a fall, the
    // next rise is told again.
    for (const [i, { tell }] of FIRES.entries()) if (done[i] > told[i]) G.toast(tell(done[i]), "good");
    told = done;
  });
}
