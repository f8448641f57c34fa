/** The entrance of a dungeon: what waits below, and how the hero wants to meet it. */

import { several } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { h } from "../basics/page-elements";
import { DAY, MINUTE } from "../basics/time";
import type { MapEntity } from "../bestiary/map-entity";
import type { DungeonTypeDef } from "../data/dungeon-types";
import { heroTier } from "../data/tiers";
import { G } from "../registry";
import { button, buttonRow, holdButton, niche, picture, timeUntil, WITH_WAY_OUT, wayOut } from "../ui/parts";
import { sitePopup } from "../world/sites/site-popup";
import { runChoice } from "./run-choice";
import { askToAbandon, type DungeonRun, kindAt, tierOf } from "./runs";

const HOLD_MS = 420;

export function install() {
  G.screens.ent_dungeon = (ent) => {
    const kind = kindAt(ent);
    const run = own(G.dungeon.runs(), ent.id);
    // The order matters: a run in progress comes before the cooldown, so it can be taken up again
    // even while the entrance would count as sealed. Only with neither does the choice for a new
    // run appear.
    const rest = run ? wayOn(run, ent) : G.dungeon.cdLeft(ent.id) ? sealed(ent) : wayIn(ent, kind);
    sitePopup(
      WITH_WAY_OUT,
      niche(portrait(kind), { look: "small" }),
      h("h2", {}, kind.name),
      ...about(ent, kind),
      ...rest,
    );
  };
}

/** A kind that has a picture of its own shows it as it is. */
export function portrait({ icon, filter }: Pick<DungeonTypeDef, "icon" | "filter">) {
  return picture(icon ?? "places/dungeon", "places/dungeon", icon ? "" : filter);
}

function about({ id, level, exp = 0 }: MapEntity, { desc, floors }: DungeonTypeDef) {
  // Without a kept record, or with a best of 0, this is falsy, and the filter below drops the
  // entry from the line.
  const best = own(G.state.world.persist, id)?.best;
  const told = [
    `Recommended level ${level}`,
    floors === 99 ? "endless" : `${floors} floors`,
    "leave any time and continue later",
    "dying ends the run",
    `${G.DUNGEON_CD / MINUTE} min cooldown`,
    best && `best floor: ${best}`,
  ];
  // A day that has begun counts as a whole one: with 30 hours left, 1.25 is rounded up to 2.
  const days = Math.ceil((exp - Date.now()) / DAY);
  return [
    h("p", {}, desc),
    h("p", { class: "dim" }, told.filter(Boolean).join(" · ")),
    h("p", { class: "dim" }, `This entrance stays for ${several(days, "more day")}.`),
  ];
}

function sealed(ent: MapEntity) {
  // Any time left gives the first text; at 0 the second takes its place.
  const tell = (left: number) =>
    left
      ? `Sealed - the entrance reopens in ${G.dungeon.cdText(left)}.`
      : "The entrance is open again - tap it once more to enter.";
  // Opens the entrance anew instead of starting a run from here, so that what it offers is decided
  // again from its state at that moment.
  const enter = () => {
    G.ui.closePopup();
    G.ui.openEntity(ent);
  };
  // The cooldown is a span of time, but timeUntil gets a moment, so the span is added to the
  // present.
  const opens = Date.now() + G.dungeon.cdLeft(ent.id);
  return [
    h("p", { class: "sealed" }, timeUntil(opens, tell)),
    buttonRow(wayOut("Leave"), keyButton(ent.id, "The Sealbreaker Key shatters the seal!", enter)),
  ];
}

/** Breaks the seal of an entrance, if it still lies there. */
export function keyButton(id: string, told: string, then: () => void) {
  // Counted once, when the button is built. With no keys the button gets false in place of an
  // action.
  const keys = own(G.state.consumables, "sealbreaker") ?? 0;
  const shatter = () => {
    // Asked again at the press, because the cooldown may run out while the popup is open. Then no
    // key is spent, and the way on is taken all the same.
    if (G.dungeon.cdLeft(id)) {
      // Payment comes before the seal is removed: if it fails, the cooldown stays and nothing
      // follows.
      if (!G.pay({ consumables: { sealbreaker: 1 } })) return;
      delete G.dungeon.cds()[id];
      G.save();
      G.toast(told, "good");
    }
    then();
  };
  return button(["🗝 ", `Sealbreaker Key (${keys})`], keys > 0 && shatter, "gold wide");
}

function wayOn(run: DungeonRun, ent: MapEntity) {
  const tier = tierOf(run);
  const how = [
    `Run in progress on Tier ${tier} ${G.stars(tier)}`,
    run.endless && "Endless",
    run.hard && "Hard Mode",
  ];
  const enter = () => {
    G.ui.closePopup();
    // No tier or mode is handed over here, unlike in wayIn, where a new run gets both.
    G.dungeon.run(ent);
  };
  // Where G.dungeon.dt gives nothing for the run, the hero can only leave or abandon it.
  return [
    h("p", { class: "level" }, how.filter(Boolean).join(" · ")),
    buttonRow(
      wayOut("Leave"),
      G.dungeon.dt(run)
        ? holdButton("HOLD TO RESUME", enter, "red", HOLD_MS)
        : button("Abandon", () => askToAbandon(run)),
    ),
  ];
}

function wayIn(ent: MapEntity, kind: DungeonTypeDef) {
  // An object and not a bare number, because runChoice gets the same one: a tier written into it
  // there is what enter reads when the button has been held.
  const chosen = { tier: heroTier() };
  const enter = () => {
    G.ui.closePopup();
    // Hard mode is likewise read at this moment, not when the popup was built.
    G.dungeon.run(ent, chosen.tier, { hard: G._dHard });
  };
  return [
    runChoice(kind, chosen),
    buttonRow(wayOut("Leave"), holdButton("HOLD TO ENTER", enter, "red", HOLD_MS)),
  ];
}
