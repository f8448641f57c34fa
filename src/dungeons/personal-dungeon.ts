/** A dungeon that is open from anywhere, and the list of all runs that wait. */

import { hash } from "../basics/chance";
import { fmt } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { h } from "../basics/page-elements";
import { DAY, HOUR, MINUTE } from "../basics/time";
import type { MapEntity } from "../bestiary/map-entity";
import { heroTier } from "../data/tiers";
import { expText } from "../hero/experience";
import { G } from "../registry";
import { button, buttonRow, card, empty, holdButton, niche, row } from "../ui/parts";
import { keyButton, portrait } from "./entrance";
import { runChoice } from "./run-choice";
import { askToAbandon, type DungeonRun, floorOf, goOn, tierOf } from "./runs";

declare module "../registry" {
  interface Screens {
    dungeon_quick(tab?: "enter" | "runs"): void;
  }
}

/**
 * One fixed id for the personal dungeon: its run and its cooldown are both kept under it, so there
 * is at most one such run, whatever the seed says.
 */
const ID = "personal:dun";

export function install() {
  G.screens.dungeon_quick = (tab = "enter") => {
    const tabs = [
      { key: "enter", label: "Gauntlet", render: drawEntrance },
      { key: "runs", label: "Active Runs", render: drawRuns },
    ];
    G.ui.modal("Personal Dungeon", tabs, tab, { nav: "dungeon" });
  };
}

/** It changes every six hours; who has begun goes on where he was. */
function entrance(): MapEntity {
  const { name, level } = G.state.player;
  const now = Date.now();
  // The seed counts whole spans of six hours since the epoch, so it changes at 0, 6, 12 and 18
  // o'clock UTC. It also depends on the hero's name, with a fixed word for a hero who has none.
  // The expiry is counted from the moment of the call and lies a week ahead each time.
  return {
    id: ID,
    type: "dungeon",
    dtype: G.DUNGEON_TYPES[0].id,
    level,
    exp: now + 7 * DAY,
    seed: hash("personal", name || "halvenir", Math.floor(now / (6 * HOUR))),
    pos: G.geo.pos ?? G.CONFIG.defaultPos,
  };
}

function drawEntrance(body: HTMLElement) {
  const [kind] = G.DUNGEON_TYPES;
  const run = own(G.dungeon.runs(), ID);
  const about = `Challenge a private dungeon directly from your menu · ${kind.floors} floors · ${G.DUNGEON_CD / MINUTE}m cooldown`;
  // The order of the cases matters: a run in progress comes first, then a cooldown, and only when
  // there is neither can the hero enter.
  body.append(
    h(
      "div",
      { class: "personal-dungeon" },
      row({ image: niche(portrait(kind)), name: `Personal ${kind.name}`, note: about }),
      run ? wayOn(run) : G.dungeon.cdLeft(ID) ? sealed() : wayIn(),
    ),
  );
}

function sealed() {
  const wait = G.dungeon.cdText(G.dungeon.cdLeft(ID));
  // The redraw is handed over with the key, since a broken seal changes which of the three cases
  // the tab has to show.
  return [
    card(h("p", { class: "sealed" }, `Sealed — reopens in ${wait}.`)),
    buttonRow(keyButton(ID, "Sealbreaker Key shatters the seal!", G.ui.rerender)),
  ];
}

function wayOn(run: DungeonRun) {
  // Without Hard Mode the second entry is falsy, and filter(Boolean) takes it out before joining,
  // so no empty dot remains.
  const tally = [`Tier ${tierOf(run)}`, run.hard && "Hard Mode", `Gathered ${gathered(run)}`];
  return [
    card(
      h("h3", {}, `Active Run: Floor ${floorOf(run)} / ${run.endless ? "∞" : floorsOf(run)}`),
      h("p", {}, tally.filter(Boolean).join(" · ")),
    ),
    buttonRow(
      button("Abandon", () => askToAbandon(run, "Abandon this personal run and trigger 1h cooldown?")),
      button("Continue Run", () => leaveFor(run), "red"),
    ),
  ];
}

function wayIn() {
  // One object shared by the choice and the deed: enter() reads the tier when the button has been
  // held, not when the tab was drawn.
  const chosen = { tier: heroTier() };
  const enter = () => {
    G.ui.closeModal();
    // The entrance is made at this moment too, so a tab left open past a change of the six hours
    // leads into the new dungeon.
    G.dungeon.run(entrance(), chosen.tier, { hard: G._dHard });
  };
  return [
    runChoice(G.DUNGEON_TYPES[0], chosen, true),
    buttonRow(holdButton("HOLD TO ENTER", enter, "red big")),
  ];
}

function drawRuns(body: HTMLElement) {
  // All runs are listed, the personal one among them.
  const runs = Object.values(G.dungeon.runs());
  if (!runs.length) body.append(empty("No dungeons currently in progress."));
  body.append(...runs.map(runRow));
}

function runRow(run: DungeonRun) {
  // A run may be of a kind that the game does not find. It then gets a plain name and picture, and
  // its only deed is to abandon it, as there is nothing to continue.
  const kind = G.dungeon.dt(run);
  const floor = `Floor ${floorOf(run)}${run.endless ? " (Endless)" : ` / ${floorsOf(run)}`}`;
  return row({
    image: niche(portrait(kind ?? { filter: "" })),
    name: `${kind?.name ?? "Dungeon"} · T${tierOf(run)}`,
    note: run.hard ? `${floor} · Hard Mode` : floor,
    deed: kind ? button("Continue", () => leaveFor(run), "red") : button("Abandon", () => askToAbandon(run)),
  });
}

function leaveFor(run: DungeonRun) {
  G.ui.closeModal();
  goOn(run);
}

/**
 * Ten stands in for a kind that is not found, so that the row can still show a number.
 */
const floorsOf = (run: DungeonRun) => G.dungeon.dt(run)?.floors ?? 10;
const gathered = ({ gold, exp }: DungeonRun) => `${fmt(gold)}● · ${expText(exp)}`;
