/** Everything in the bag that fits one place of the doll, beside what stands there now. */

import { round } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import type { Slot } from "../../data/gear-quality";
import { capBars, presetGear, type StatMode, takeOff } from "../../hero/worn-gear";
import { G } from "../../registry";
import { longList } from "../../ui/long-list";
import { button, buttonRow, empty, searchField, selection } from "../../ui/parts";
import { holds } from "../../ui/search";
import { fitsSlot, levelCap, statLines, wear, whyNotWear } from "../gear-rules";
import type { Item } from "../item-model";
import { changeMark, gearCell } from "./gear-parts";
import { byName, SORTS } from "./inventory-entries";

/**
 * Shows the gear in the bag that fits one place of the doll and lets the player equip, remove,
 * lock or favour it there. `pickForSlot` builds the popup once and keeps the search words in its
 * closure, while the chosen order is saved with the game. Search, order and flags redraw just the
 * cards through `drawCards`, which reads the inventory afresh. Equipping and removing end in
 * `settle`, which saves, closes the popup and redraws what lies beneath.
 */
declare module "../../save/save-record" {
  interface SaveState {
    filter?: { eqSort?: string };
  }
}

export const SLOT_LABEL: Record<Slot, string> = {
  head: "Head",
  weapon: "Weapon",
  body: "Torso",
  offhand: "Off-hand",
  acc1: "Accessory #1",
  legs: "Legs",
  acc2: "Accessory #2",
};

/**
 * The orders of the bag and one more. A key that `ranks` does not know as a measure is taken for
 * the name of a stat.
 */
const EQ_SORTS = { ...SORTS, fs: "Foresight" };

export function pickForSlot(slot: Slot, preset: StatMode = "default") {
  const cards = h("div", { class: "cards" });
  let query = "";
  // A new search or order starts at the top, hence the default of 0.
  const draw = (top = 0) => drawCards(cards, slot, preset, query, top);
  const search = (text: string) => {
    query = text.trim();
    draw();
  };
  const sort = (eqSort: string) => {
    // Spread into a new object, so other choices kept in `filter` survive; spreading a missing one
    // is harmless.
    G.state.filter = { ...G.state.filter, eqSort };
    G.save();
    draw();
  };
  G.ui.popup(
    (body) => {
      body.append(
        h(
          "div",
          { class: "slot-picker" },
          h(
            "header",
            {},
            h(
              "p",
              {},
              h("span", { class: "dim" }, `Equipment · ${G.PRESETS[preset]}`),
              h("b", { class: "title" }, SLOT_LABEL[slot]),
            ),
            inSlot(slot, preset) && button("REMOVE", () => remove(slot, preset), "danger"),
          ),
          h(
            "div",
            { class: "toolbar" },
            searchField("", search),
            selection("Sort", EQ_SORTS, sortNow(), sort),
          ),
          cards,
        ),
      );
    },
    { dim: true, x: true },
  );
  draw(); // in view now, so the list knows its height
}

function sortNow() {
  return G.state.filter?.eqSort ?? "default";
}

function inSlot(slot: Slot, preset: StatMode) {
  // The preset holds the uid of the piece, not the piece, so it must be looked up in the bag.
  return G.itemByUid(presetGear(preset)[slot]);
}

function remove(slot: Slot, preset: StatMode) {
  takeOff(slot, preset);
  if (preset === "default") capBars();
  settle();
}

function settle() {
  G.save();
  G.ui.closePopup();
  G.ui.rerender();
}

function drawCards(cards: HTMLElement, slot: Slot, preset: StatMode, query: string, top: number) {
  const candidates = G.state.inventory.filter((item) => fitsSlot(item, slot));
  const counts = new Map<string, number>();
  // Counted over all that fits the place, before the search narrows it. With three of a kind of
  // which one matches the words, its card still reads ×3.
  for (const item of candidates) counts.set(kindOf(item), (counts.get(kindOf(item)) ?? 0) + 1);
  const current = inSlot(slot, preset);
  const found = query ? candidates.filter((item) => holds(searchTexts(item), query)) : candidates;
  const items = inOrder(found, current, counts);
  if (!items.length) {
    const text = query ? "No matching items found." : "No items for this slot yet.";
    return cards.replaceChildren(empty(text));
  }
  // Reads the scroll at the moment of the click, so that locking a card far down does not throw
  // the player back to the top.
  const redraw = () => drawCards(cards, slot, preset, query, cards.scrollTop);
  const draw = (item: Item) => {
    // Compares the objects themselves, which relies on `itemByUid` returning the very object that
    // stands in the inventory.
    const worn = item === current;
    return h(
      "article",
      { class: worn ? "card on" : "card", style: { "--q": G.qualityOf(item.q).color } },
      cardHead(item, counts.get(kindOf(item))!, redraw),
      fullStatDiff(item, worn ? undefined : current),
      G.itemDescNode(item),
      buttonRow(
        button("View", () => G.itemPopup(item)),
        equipButton(item, slot, preset, worn),
      ),
    );
  };
  longList(cards, items, draw, { top });
}

function cardHead(item: Item, count: number, redraw: () => void) {
  const { q = 1, lvl = 1, locked, fav, tier } = item;
  const about = `${G.qualityOf(item.q).name} (${round(q * 100)}%) · ${G.stars(tier)} · Lv ${lvl}/${levelCap(item)}`;
  const lock = locked ? ["🔒", "Unlock item"] : ["🔓", "Lock item (prevents dismantling)"];
  const star = fav ? ["★", "Remove favorite"] : ["☆", "Mark favorite"];
  return h(
    "header",
    {},
    gearCell(item),
    h("p", {}, h("b", { class: "name" }, G.itemName(item)), count > 1 && ` ×${count}`, h("small", {}, about)),
    flagButton(item, "locked", lock, redraw),
    flagButton(item, "fav", star, redraw),
  );
}

function flagButton({ uid }: Item, flag: "locked" | "fav", [sign, title]: string[], redraw: () => void) {
  const toggle = () => {
    // Found anew by uid, so the flag lands on the current record. If the piece is gone, the redraw
    // simply takes its card away.
    const item = G.itemByUid(uid);
    if (item) item[flag] = !item[flag];
    // A locked piece must not stay marked as junk. The test runs after the toggle, so locking
    // clears the mark at once, while unlocking leaves it as it is.
    if (item?.locked) item.junk = false;
    G.save();
    redraw();
  };
  return h("button", { class: "flag", title, "aria-label": title, onclick: toggle }, sign);
}

function equipButton(item: Item, slot: Slot, preset: StatMode, worn: boolean) {
  // The piece in place is not asked for a refusal, as its button has no deed. For the others a
  // refusal becomes the label in capitals, and no deed is handed over.
  const refusal = worn ? undefined : whyNotWear(item);
  const equip = () => {
    wear(item, slot, preset);
    settle();
  };
  const label = worn ? "★ Equipped" : (refusal?.toUpperCase() ?? "Equip");
  return button(label, !worn && !refusal && equip, "green");
}

/** Items of one kind are counted together. */
function kindOf({ cid, type }: Item) {
  // Pieces without a `cid` are counted by their type.
  return cid ?? type;
}

function searchTexts(item: Item) {
  const { rar = "", fx = "" } = G.itemDef(item) ?? {};
  // The tier is added as "t3" and the like, so that it can be typed as a search word. A piece
  // without a definition is still found by name, quality and tier.
  return [G.itemName(item), G.qualityOf(item.q).name, rar, ...G.fxParts(fx), `t${item.tier}`];
}

/** By the chosen measure, then by tier, then by quality. */
function inOrder(items: Item[], current: Item | undefined, counts: Map<string, number>) {
  const sort = sortNow();
  // The ranks are worked out once for each piece, ahead of the sort, because the power score is
  // too much work to repeat in every comparison.
  const ranked = items.map((item) => ({ item, rank: ranks(item) }));
  if (sort === "name") {
    const names = new Map(items.map((item) => [item, G.itemName(item)]));
    // Equal names give 0, and then the higher tier goes first.
    ranked.sort((a, b) => byName(names.get(a.item)!, names.get(b.item)!) || b.item.tier - a.item.tier);
  } else {
    ranked.sort((a, b) => {
      // The first place where the two lists differ decides, the higher value going first. For [5,
      // 2, 1] against [5, 3, 0] that is the second place, so the latter wins. Equal lists keep
      // their order from the bag, as the sort is stable.
      const differs = a.rank.findIndex((value, i) => value !== b.rank[i]);
      return differs < 0 ? 0 : b.rank[differs] - a.rank[differs];
    });
  }
  return ranked.map(({ item }) => item);

  function ranks(item: Item): number[] {
    const { tier = 1, q = 1, lvl = 1, acq = 0, fav } = item;
    if (sort === "name") return [];
    // The piece in place leads, then favourites, since true becomes 1 and false 0; tier, quality
    // and power decide among the rest.
    if (sort === "default") return [Number(item === current), Number(!!fav), tier, q, itemPowerScore(item)];
    // Kept as functions, so that just the chosen measure is worked out.
    const measures: Record<string, () => number> = {
      recent: () => acq,
      power: () => itemPowerScore(item),
      tier: () => tier,
      level: () => lvl,
      count: () => counts.get(kindOf(item))!,
      fs: () => foresight(item),
    };
    const ofStat = () => (G.itemStats(item) as Record<string, number>)[sort] ?? 0;
    // With "att" as the order there is no such measure, so the stat of that name is read, or 0 if
    // the piece lacks it. Tier and quality break ties.
    return [(own(measures, sort) ?? ofStat)(), tier, q];
  }
}

export function itemPowerScore(item: Item) {
  const { tier = 1, lvl = 1, q = 1 } = item;
  const {
    att = 0,
    mag = 0,
    def = 0,
    res = 0,
    hp = 0,
    mp = 0,
    dex = 0,
    ward = 0,
    crit = 0,
  } = G.itemStats(item);
  const ofStats = att + mag + def + res + 0.25 * (hp + mp) + 0.8 * dex + 500 * ward + 400 * crit;
  // With att 40, hp 100, tier 2, level 5, quality 1 and no foresight, the stats give 40 + 25 = 65,
  // and 50 + 40 + 20 more make 175. A crit of 0.05 would add 20. Changing a weight changes the
  // default order too, where this score is the last tie-break.
  return round(ofStats + 0.6 * foresight(item) + 25 * tier + 8 * lvl + 20 * q);
}

function foresight(item: Item) {
  const stats: Record<string, number> = G.itemStats(item);
  // A value among the stats wins, even a 0. Otherwise the base value of the definition is scaled
  // by quality: 10 at quality 0.9 gives 9.
  return stats.fs ?? round((G.itemDef(item)?.st.fs ?? 0) * (item.q ?? 1));
}

/** One chip a stat, with its difference from the compared item. */
export function fullStatDiff(item: Item, compared?: Item) {
  // A line without a label shows its stat's key in capitals, so `att` reads ATT. Without a
  // compared piece, `statLines` gets undefined in its place.
  return h(
    "p",
    { class: "stat-chips" },
    statLines(item, compared).map((line) =>
      h(
        "span",
        {},
        `${line.label ?? line.stat.toUpperCase()}: ${line.value}`,
        changeMark(line, ` (${line.change})`),
      ),
    ),
  );
}
