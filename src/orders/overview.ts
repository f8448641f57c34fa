/** What the hero is in an Order: his rank, his seals, and the milestones behind and before him. */

import { roman } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { type Child, h } from "../basics/page-elements";
import { G, provide } from "../registry";
import { bar, button, cell, dialog, picture, scene, section, wayOut, wordOf } from "../ui/parts";
import { resonanceCard } from "./enclave";
import type { OrderMilestone } from "./milestones";
import type { OrderDef } from "./order-table";
import { neededIn } from "./ranks";
import { grant } from "./rewards";
import { sealsHeld } from "./seals";
import { tormentCard } from "./torment-services";

declare module "../registry" {
  interface Guilds {
    renderHallOverview(body: HTMLElement, order: string): void;
    openMilestonesModal(order: string): void;
  }
}

/** In the hall itself; a button leads to the others. */
const FIRST_SHOWN = 6;

export function install() {
  // The modal is also called through G.guilds below, so the hall's button and a claim inside the
  // modal reach whatever is installed there.
  provide(G.guilds, { renderHallOverview, openMilestonesModal });
}

function renderHallOverview(body: HTMLElement, order: string) {
  const def = G.guilds.GUILDS[order];
  const { lvl, xp } = G.guilds.ensure(order);
  const needed = neededIn(order, lvl);
  body.append(
    scene(
      picture(`places/${def.sprite}`, [], def.filter),
      h("b", { class: "crest", "data-noi18n": true }, roman(lvl)),
    ),
    h("h3", { class: "rank" }, `${def.name.toUpperCase()} RANK`),
    bar(xp / needed, `Next rank: ${xp}/${needed} reputation`, "exp"),
    purse(def),
    wordOf(def.says),
    ...(order === "monument" ? [resonanceCard()] : []),
    ...(order === "anguish" ? [tormentCard()] : []),
    ...(def.unlocks.length ? [firstMilestones(def)] : []),
  );
}

/** The seals that the hero holds, and how more are earned. */
function purse(def: OrderDef) {
  return h(
    "p",
    { class: "seals" },
    sealsHeld(def).map((text) => h("span", { class: "badge" }, text)),
    h("button", { class: "orb", "aria-label": "Seals & Mechanics", onclick: () => tellOfSeals(def) }, "i"),
  );
}

/** On two lines. */
export function heading(name: string, about: string) {
  // The dot is not displayed, but it keeps the two parts from running together where the heading
  // is read as plain text.
  return h("h2", {}, name, h("span", { hidden: true }, " · "), h("small", {}, about));
}

function tellOfSeals({ name, earnHint }: OrderDef) {
  dialog("asked order", () => [
    heading(name, "Seals & Mechanics"),
    h("p", {}, earnHint),
    wayOut("OK", "gold wide"),
  ]);
}

// ---------- Milestones ----------

function isReached({ key }: OrderDef, { lvl }: OrderMilestone) {
  return G.guilds.ensure(key).lvl >= lvl;
}

function isClaimed({ key }: OrderDef, { id }: OrderMilestone) {
  // `claimed` has an entry only for what was taken, so a missing id means unclaimed.
  return !!own(G.guilds.ensure(key).claimed, id);
}

/** Pays a milestone that was reached, once on all devices. */
function claim(def: OrderDef, milestone: OrderMilestone) {
  // Checked anew at each tap, since a plaque may have been drawn before the state changed.
  if (!isReached(def, milestone) || isClaimed(def, milestone)) return;
  const { id, name } = milestone;
  // Marked before the grant, so a further call for the same milestone stops at the check above.
  G.guilds.ensure(def.key).claimed[id] = true;
  grant(milestone.grant, `milestone ${def.key} ${id}`);
  G.save();
  G.toast(`Claimed milestone: ${name}!`, "good");
  G.ui.rerender();
}

function firstMilestones(def: OrderDef) {
  // The first six by rank, whether claimed or not. In `delve` these are ranks 3 to 40, and ranks
  // 60, 80 and 100 appear only in the full list.
  const plaques = def.unlocks.slice(0, FIRST_SHOWN).map((milestone) => {
    const { name } = milestone;
    const isOpen = isReached(def, milestone) && !isClaimed(def, milestone);
    const state = isClaimed(def, milestone) ? " ✓" : isOpen && " (Claim)";
    // The name and its state form one entry, so they share a line. A plaque that isn't open passes
    // false and can't be pressed.
    return claimable(def, milestone, [[name, state]], isOpen && (() => claim(def, milestone)));
  });
  return section(
    "ORDER MILESTONES",
    h("div", { class: "plaques" }, plaques),
    button("VIEW ALL", () => G.guilds.openMilestonesModal(def.key), "green wide"),
  );
}

function claimable(def: OrderDef, milestone: OrderMilestone, words: Child[], onTap: false | (() => void)) {
  const isLit = isReached(def, milestone);
  // At rank 5, a milestone of rank 3 that was taken is "lit", one of rank 5 still to be taken is
  // "lit open", and one of rank 10 gets no extra class.
  const look = isLit ? (isClaimed(def, milestone) ? "lit" : "lit open") : "";
  return plaque(milestone, words, look, onTap);
}

/** `lit` was reached, and `open` waits to be taken. */
export function plaque(
  { lvl, img }: { lvl: number; img: string },
  words: Child[],
  look: string,
  onTap: false | (() => void) = false,
) {
  // Without a handler the button is disabled, so plaque() can also serve for mere display.
  return h(
    "button",
    { class: `plaque ${look}`, onclick: onTap || null, disabled: !onTap },
    h("small", {}, `RANK ${lvl}`),
    cell(picture(img)),
    words.map((word) => h("span", {}, word)),
  );
}

function openMilestonesModal(order: string) {
  const def = own(G.guilds.GUILDS, order);
  // An unknown key opens nothing.
  if (!def) return;
  const { lvl: rank } = G.guilds.ensure(order);
  // Built once, before the dialog is made, so the plaques and the handlers keep the state of this
  // moment.
  const plaques = def.unlocks.map((milestone) => {
    const { name, lvl } = milestone;
    const claimed = isClaimed(def, milestone);
    const reached = isReached(def, milestone);
    // Given to locked and claimed plaques too: here they stay pressable and answer with the
    // reason.
    const tap = () => {
      if (!reached) return G.toast(`Requires Order Rank ${lvl}`, "warn");
      if (claimed) return G.toast("Already claimed.", "info");
      claim(def, milestone);
      // Opens the list again, because the plaques on show were built before the claim and would
      // still offer it.
      G.guilds.openMilestonesModal(order);
    };
    return claimable(
      def,
      milestone,
      [name, claimed ? "✓ Claimed" : reached ? "Tap to Claim!" : "Locked"],
      tap,
    );
  });
  dialog("asked order", () => [
    heading(def.name, "Order Milestones"),
    h("p", {}, `Your Order Rank: ${rank} / ${def.maxLvl}. Tap unlocked milestones to claim!`),
    h("div", { class: "plaques" }, plaques),
    wayOut("Close", "wide"),
  ]);
}
