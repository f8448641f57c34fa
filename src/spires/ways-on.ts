/** Up or out: what a new floor tells the hero, the stairs to the next one, and the exit that banks his shards. */

import { fmt } from "../basics/numbers";
import { type Child, h } from "../basics/page-elements";
import { G, provide } from "../registry";
import type { SpireRun } from "../save/save-record";
import { button, card, niche, section, WITH_WAY_OUT, wayOut } from "../ui/parts";
import { sitePopup } from "../world/sites/site-popup";
import { climbing, endClimb, isSummit, kept, riseOneFloor } from "./climbs";

declare module "../registry" {
  interface Tower {
    openFloorSummary(run: SpireRun): void;
    /** The hero stands on the stairs. */
    openAscentModal(): void;
    ascendFloor(): void;
    /** The hero stands at the exit. */
    openFleeAndBankModal(): void;
    fleeAndBank(run: SpireRun): void;
  }
}

export function install() {
  provide(G.tower, { openFloorSummary, openAscentModal, ascendFloor, openFleeAndBankModal, fleeAndBank });
}

/**
 * All that is shown comes from the given run, apart from the floor's archName, which is read from
 * the tower's current map, so that map has to be loaded before this is called.
 */
function openFloorSummary(run: SpireRun) {
  const { floor, towerId, unbankedShards, stats } = run;
  const { sigil, name, color } = G.tower.resolveTower(towerId);
  // At the summit both the advice and the label of the way out change: no more stairs are
  // promised, only the Titan.
  const atSummit = isSummit(run);
  sitePopup(
    { dim: true },
    niche(h("span", { class: "spire-sigil" }, sigil), { look: "small", light: color }),
    h("h2", { class: "leaf" }, `FLOOR ${floor}`),
    h("p", { class: "level" }, `${G.tower.M!.archName} · ${name}`),
    section("ACTIVE BOONS (this climb)", G.tower.boonChips(run)),
    section("YOUR STATS (with boons)", G.tower.statTable()),
    h("p", {}, `✨ ${fmt(unbankedShards)} shards at risk`),
    h("p", { class: "dim" }, `📦 ${stats.chests} chests · 🧩 ${stats.puzzles} puzzles`),
    h(
      "p",
      {},
      atSummit
        ? "👑 The Titan awaits at the summit!"
        : "Scout every staircase: each one is guarded by different monsters.",
    ),
    wayOut(atSummit ? "Face the Titan ▸" : "Begin Floor ▸", "gold wide"),
  );
}

/** Closes the question first, then acts on the climb as it is now. */
function answer(label: Child, look: string, act: (run: SpireRun) => void) {
  // The order matters: an act may open a popup of its own, as fleeAndBank does, and closing
  // afterwards would take that one away. If the climb has ended meanwhile, climbing() gives
  // nothing and the answer does nothing more.
  const choose = () => {
    G.ui.closePopup();
    const run = climbing();
    if (run) act(run);
  };
  return button(label, choose, `wide ${look}`);
}

/**
 * Reached from onStep when the hero treads on the stairs up. Its last answer takes him one cell
 * back through stepBack, which moves him without calling onStep, so the question is not asked
 * again at once. He can then tap the stairs anew, while a tap on the cell he stands on is ignored.
 */
function openAscentModal() {
  const run = climbing();
  if (!run) return;
  const next = run.floor + 1;
  const risk = `${fmt(run.unbankedShards)} shards are still at risk.`;
  sitePopup(
    WITH_WAY_OUT,
    h("h2", { class: "leaf" }, `✨ STAIRS TO FLOOR ${next}`),
    h("p", {}, `The gatekeepers are dead. ${risk} Ascend?`),
    G.tower.boonChips(run),
    answer(`Ascend to Floor ${next} ▸`, "gold", () => G.tower.ascendFloor()),
    answer("🚪 Salir / Bank Shards", "", (run) => G.tower.fleeAndBank(run)),
    answer("Stay on this floor", "", () => G.tower.stepBack()),
  );
}

function ascendFloor() {
  const run = climbing();
  // No floor lies above the summit, so there the call ends before anything is changed or saved.
  if (!run || isSummit(run)) return;
  // Has to come before the lines below: the toast names run.floor and openFloor draws the same
  // run, both as they are after the rise.
  riseOneFloor(run);
  G.save();
  G.toast(`Ascended to Floor ${run.floor}!`, "good");
  G.tower.openFloor(run);
}

function openFleeAndBankModal() {
  const run = climbing();
  if (!run) return;
  const shards = fmt(run.unbankedShards);
  sitePopup(
    WITH_WAY_OUT,
    h("h2", { class: "leaf" }, "🚪 SALIR / BANK SHARDS"),
    h("p", {}, `Safely evacuate the Spire and bank all ${shards} Spire Shards permanently?`),
    card(h("p", { class: "pair" }, h("span", {}, "Shards to Bank"), h("b", {}, `+${shards} ✨`))),
    answer("Confirm Exit & Bank", "gold", (run) => G.tower.fleeAndBank(run)),
    answer("Stay on Floor", "", () => G.tower.stepBack()),
  );
}

/**
 * Ends the climb for good. The given run first goes through kept(), and where that yields nothing,
 * nothing is banked or closed. The save follows directly on endClimb, before the floor screen is
 * closed and the run dropped.
 */
function fleeAndBank(given: SpireRun) {
  const run = kept(given);
  if (!run) return;
  // Floor and shards are copied out before endClimb, because the closing popup still names both. A
  // run without a shard count banks 0.
  const { floor, unbankedShards = 0 } = run;
  endClimb(run, unbankedShards);
  G.save();
  G.tower.closeFloorScreen();
  G.tower.run = null;
  G.ui.updateHud();
  const evacuated = `You evacuated the Spire from Floor ${floor}!`;
  // Read after endClimb, so this is the total with the climb already settled, not the one from
  // before it.
  const total = `✨ ${fmt(G.state.towerShards)}`;
  sitePopup(
    WITH_WAY_OUT,
    h("h2", { class: "leaf" }, "⚡ SPIRE RUN COMPLETED"),
    h("p", {}, `${evacuated} ${fmt(unbankedShards)} Spire Shards were banked.`),
    card(h("p", { class: "pair" }, h("span", {}, "Total Banked Shards"), h("b", {}, total))),
    wayOut("Return to Map", "gold wide"),
  );
}
