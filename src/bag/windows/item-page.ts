/** One thing of the bag at full size: what it is, what it would change, and what can be done with it. */

import { type Child, h } from "../../basics/page-elements";
import type { Slot } from "../../data/gear-quality";
import { takeOff } from "../../hero/worn-gear";
import { G } from "../../registry";
import type { Counts } from "../../save/save-record";
import { button, card, facts } from "../../ui/parts";
import { dayFound, usableBy, wear, whyNotWear, wornInstead } from "../gear-rules";
import type { Item } from "../item-model";
import { dropGear, isFree, lockGear, moveGear } from "./gear-deeds";
import { countText, elementLine, entryPicture, statTable, tierBadge } from "./gear-parts";
import { categories, category, type InventoryEntry, sorted } from "./inventory-entries";
import { sockets } from "./sockets";

/** Draws the page that the inventory's view names. False when that thing is gone. */
export function itemPage(body: HTMLElement) {
  const { cat, sort, page } = G.ui._inv2;
  // The whole kind in its chosen order, without the search words, so the arrows also lead to
  // things that the search had hidden.
  const list = sorted(category(cat).entries(), sort);
  const place = list.findIndex(({ key }) => key === page);
  // A thing may leave the chosen kind while its page is open, for instance when its junk mark is
  // removed. `place` is then -1, `list[-1]` is undefined, and the other kinds are searched.
  const entry = list[place] ?? findEntry(page!);
  if (!entry) return false;
  const { it, color = "#f3e6d0", glow = "#fff" } = entry;
  // Opening the page is what marks gear as seen. The list was read before this, so the neighbours
  // for the arrows are those from before the change.
  if (it && !it.seen) {
    it.seen = true;
    G.save();
  }

  const arrow = (sign: string, label: string, step: number) => {
    // Wraps round at both ends. With five things, stepping back from place 0 gives -1 % 5 = -1,
    // which `at` reads as the last; stepping on from 4 gives 5 % 5 = 0, the first. A thing outside
    // the list counts as standing at 0. The `!` holds because arrows are drawn just for lists of
    // two or more.
    const next = list.at((Math.max(place, 0) + step) % list.length);
    return h("button", { class: "orb", "aria-label": label, onclick: () => turnTo(next!.key) }, sign);
  };
  const several = list.length > 1;
  body.append(
    h(
      "div",
      { class: "item-page", style: { "--q": color, "--glow": glow } },
      h(
        "div",
        { class: "crumb" },
        button("‹ Back", () => turnTo(null)),
        h("p", {}, h("span", { class: "dim" }, entry.name), h("b", { class: "title" }, "Inventory")),
      ),
      h(
        "div",
        { class: "show" },
        several && arrow("‹", "Previous", -1),
        h("span", { class: "halo" }, entryPicture(entry, 64)),
        several && arrow("›", "Next", 1),
      ),
      h("h2", { class: "name" }, entry.name, countText(entry)),
      it ? aboutGear(it, entry) : aboutOther(entry),
      h("div", { class: "actions" }, it ? gearButtons(it, entry) : otherButtons(entry)),
    ),
  );
  // Tells the caller that the body is filled and the list must not be drawn under it.
  return true;
}

/**
 * Null leads back to the list. `thingsTop` is not touched, so the list opens where it was left.
 */
function turnTo(page: string | null) {
  G.ui._inv2.page = page;
  G.ui.rerender();
}

function findEntry(key: string) {
  // Looks through the kinds in their order and takes the first match. Undefined means that no kind
  // holds the key any more.
  for (const { entries } of categories()) {
    const entry = entries().find((one) => one.key === key);
    if (entry) return entry;
  }
  return undefined;
}

function aboutGear(it: Item, { stored, eq }: InventoryEntry): Child {
  const { quality, qualityPct, slot, level, maxLevel } = G.describeItem(it);
  // A worn piece is not compared with anything, so its table and the note below it go without a
  // difference.
  const compared = eq ? undefined : wornInstead(it);
  return [
    G.itemBadges(it),
    h(
      "p",
      { class: "line" },
      tierBadge(it.tier),
      ` ${quality} ${qualityPct}% · ${slot} · Level ${level}/${maxLevel}`,
    ),
    elementLine(it),
    card(G.itemDescNode(it)),
    statTable(it, compared),
    compared && h("p", { class: "dim note" }, `Compared to your ${G.itemName(compared)}`),
    !stored && sockets(it),
    facts([
      ["ACQUIRED", dayFound(it)],
      ["USEABLE BY", usableBy(it)],
      ["REQUIRES", `Level ${G.itemLevelReq(it)}`],
    ]),
  ];
}

/**
 * `desc` may be one text or a list of sentences; wrapping it in an array and flattening it makes
 * both a list. `id!` is read just for consumables.
 */
function aboutOther({ kind, id, sub, desc = "" }: InventoryEntry): Child {
  const ofBattle = kind === "cons" && G.isBattleOnlyConsumable(id!);
  return [
    sub && h("p", { class: "line" }, sub),
    h(
      "p",
      { class: "card" },
      [desc].flat().map((sentence) => [sentence, " "]),
    ),
    kind === "cons" && facts([ofBattle ? ["USABLE IN", "Battle only"] : ["USEABLE BY", "All classes"]]),
    kind === "key" && facts([["ACTIVATION", "Automatic at entrances"]]),
  ];
}

// ---------- What can be done ----------

/**
 * The record may have been replaced since the page was drawn: a deed finds its thing anew. `told` is said
 * unless the deed comes to nothing.
 */
function deed(key: string, act: (entry: InventoryEntry) => unknown, told?: string) {
  return () => {
    const entry = findEntry(key);
    // Just an exact false from `act`, or a missing thing, counts as nothing done; undefined is a
    // success. Saving and redrawing follow in either case, so a page whose thing has vanished is
    // replaced.
    const done = !!entry && act(entry) !== false;
    G.save();
    G.ui.rerender();
    if (done && told) G.toast(told, "good");
  };
}

/** A deed after which the thing is no longer where its page was opened. */
function farewell(
  key: string,
  act: (entries: InventoryEntry[]) => void,
  told: string,
  may: (entry: InventoryEntry) => boolean = () => true,
) {
  // Returning false keeps the page open and the message unsaid. Otherwise the page is cleared
  // after the act, so the redraw in `deed` shows the list, and the missing return value counts as
  // done.
  const parting = (entry: InventoryEntry) => {
    if (!may(entry)) return false;
    act([entry]);
    G.ui._inv2.page = null;
  };
  return deed(key, parting, told);
}

function gearButtons(it: Item, { key, stored, eq }: InventoryEntry) {
  const { locked, junk } = it;
  // Sets the opposite of the mark seen when the page was drawn. Unmarking yields false, which
  // `deed` takes for nothing done, but no message is given for that case anyway.
  const mark = deed(key, ({ it }) => (it!.junk = !junk), junk ? undefined : "Marked as junk");
  const lock = deed(key, (entry) => lockGear([entry], !locked));
  // `isFree` is asked again when the player agrees, because the question may have stood open while
  // the thing changed.
  const drop = farewell(key, dropGear, "Dropped", isFree);
  const question = `Drop ${G.itemName(it)}? It is gone for good.`;
  return [
    !stored && wearButton(it, key, eq),
    !stored && button(junk ? "UNMARK JUNK" : "MARK AS JUNK", !eq && !locked && mark),
    button(locked ? "UNLOCK" : "LOCK", lock),
    stored
      ? button("TAKE FROM STORAGE", farewell(key, moveGear, "Taken from storage"))
      : button("SEND TO STORAGE", !eq && !it.forging && farewell(key, moveGear, "Sent to storage")),
    button("DROP", !eq && !locked && (() => G.ui.confirm(question, drop, "Drop")), "danger"),
  ];
}

function wearButton(it: Item, key: string, eq?: Slot) {
  // Worn gear is settled first, so `whyNotWear` is asked just about pieces that could still be put
  // on. The place to clear is read from the entry found at the click.
  if (eq) {
    return button(
      "UNEQUIP",
      deed(key, (entry) => takeOff(entry.eq)),
    );
  }
  const refusal = whyNotWear(it);
  // The reason itself becomes the label of a button without a deed.
  if (refusal) return button(refusal);
  return button(
    "EQUIP",
    deed(key, ({ it }) => wear(it!), "Equipped"),
    "green",
  );
}

function otherButtons({ kind, id, name }: InventoryEntry) {
  if (kind === "rune") return button("BREAK & SUMMON", () => G.promptRuneSummon(id!, leave), "danger");
  // The counts are handed over as a function, so that `dropOne` reads them after the question is
  // answered, from the record that is current then. A kind with none of these deeds gets null.
  if (kind === "mat") return dropOne(name, id!, () => G.state.mats);
  if (kind !== "cons") return null;
  return [
    G.canUseConsumableInWorld(id!) && button("USE", () => use(id!), "green"),
    !G.CONSUMABLES[id!].noDrop && dropOne(name, id!, () => G.state.consumables),
  ];
}

function use(id: string) {
  const done = () => {
    leaveWhenSpent(G.state.consumables, id);
    G.ui.closeModal();
  };
  // There are two ways to end. An answer of true means the thing was used at once, and the page is
  // refreshed below. Any other answer stops here and leaves the rest to `onDone`, which closes the
  // window if the thing was used after all.
  if (G.useConsumable(id, { onDone: (used) => used && done() }) !== true) return;
  leaveWhenSpent(G.state.consumables, id);
  G.save();
  G.ui.rerender();
}

function leave() {
  G.ui._inv2.page = null;
  G.ui.closeModal();
}

function leaveWhenSpent(counts: Counts, id: string) {
  // Written as "not above 0" so that a missing count, which is undefined, also leaves the page;
  // `<= 0` would be false for it.
  if (!(counts[id] > 0)) G.ui._inv2.page = null;
}

function dropOne(name: string, id: string, countsNow: () => Counts) {
  const drop = () => {
    const counts = countsNow();
    // Keeps the count from falling below 0. From 3 it goes to 2 and the page stays; from 1 it goes
    // to 0 and `leaveWhenSpent` returns to the list.
    counts[id] = Math.max(0, (counts[id] ?? 0) - 1);
    leaveWhenSpent(counts, id);
    G.save();
    G.ui.rerender();
  };
  return button("DROP", () => G.ui.confirm(`Drop 1 ${name}?`, drop, "Drop"), "danger");
}
