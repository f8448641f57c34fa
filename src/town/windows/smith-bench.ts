/** What the hero can lay on the smith's bench: what it would become, and what that costs. */

import { levelCap, statText, wornSlot } from "../../bag/gear-rules";
import type { Item } from "../../bag/item-model";
import { lacks } from "../../bag/prices";
import { powerOf } from "../../bag/windows/inventory-entries";
import { fmt, round } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { type Child, h } from "../../basics/page-elements";
import { statName } from "../../data/gear-quality";
import type { SlotKind } from "../../data/gear-types";
import { G } from "../../registry";
import type { Building } from "../../save/save-record";
import {
  button,
  dot,
  empty,
  picture,
  row,
  searchField,
  selection,
  tabs,
  tick,
  timeUntil,
  whole,
} from "../../ui/parts";
import { holds } from "../../ui/search";
import { forgeJobs, forgePrice, smithRefusal } from "../forging";
import { markedWare, ware, wares } from "./wares";

declare module "../../registry" {
  interface Town {
    /** What the bench shows. All smiths share it, until the game is left. */
    _smithFilter: SmithFilter;
  }
}

/**
 * The controls of the bench write these fields, and `things` and `found` read them at each
 * drawing. Nothing is copied into the list itself.
 */
interface SmithFilter {
  q: string;
  sort: keyof typeof SORTS;
  /**
   * "upgrading" is no kind of gear: it swaps the inventory for the list of running jobs, and the
   * other fields then have no effect.
   */
  slot: "upgrading" | "all" | SlotKind;
  /** 0 for all. */
  tier: number;
  /**
   * Ready means two things at once: this smith does not refuse the item, and the hero can pay its
   * price.
   */
  readyOnly: boolean;
  lockedOnly: boolean;
}

const SORTS = { power: "Sort: Power", level: "Sort: Level", tier: "Sort: Tier", quality: "Sort: Quality" };
/**
 * The keys run from "0" to "11". They are strings because the selection works with object keys, so
 * the bench turns the tier into a string on the way in and back into a number on the way out.
 */
const TIERS: Record<string, string> = Object.fromEntries(
  Array.from({ length: 12 }, (_, tier) => [tier, tier ? `Tier ★${tier}` : "Tier: --"]),
);
const KINDS: [SlotKind, label: string, image: string][] = [
  ["weapon", "Weapons", "sword"],
  ["head", "Head", "helmet"],
  ["body", "Armor", "armor"],
  ["offhand", "Off-hand", "shield"],
  ["legs", "Legs", "legs"],
];

export function install() {
  // With these values nothing is filtered out except items that are in the fire, and the strongest
  // come first.
  G.town._smithFilter = { q: "", sort: "power", slot: "all", tier: 0, readyOnly: false, lockedOnly: false };
}

/**
 * The filter row and the tabs are built once for each drawing, while the list below can be
 * refilled alone.
 */
export function smithBench(smithy: Building) {
  const { q, sort, tier, readyOnly, lockedOnly, slot } = G.town._smithFilter;
  const list = h("div", {}, things(smithy));
  // Only the children of the list are exchanged. A full rerender at each typed letter would
  // replace the search field under the player's fingers.
  const show = (change: Partial<SmithFilter>) => {
    Object.assign(G.town._smithFilter, change);
    list.replaceChildren(things(smithy));
  };
  return [
    h(
      "div",
      { class: "filters" },
      searchField(q, (typed) => show({ q: typed })),
      selection("Sort", SORTS, sort, (chosen) => show({ sort: chosen })),
      selection("Tier", TIERS, String(tier), (chosen) => show({ tier: Number(chosen) })),
      tick("Ready for upgrade", readyOnly, (on) => show({ readyOnly: on })),
      tick("Locked", lockedOnly, (on) => show({ lockedOnly: on })),
    ),
    tabs(kinds(), slot, (chosen) => {
      // A change of tab redraws the whole window instead, so that the tabs themselves show the new
      // choice.
      G.town._smithFilter.slot = chosen;
      G.ui.rerender();
    }),
    list,
  ];
}

function kinds() {
  // The count is taken while drawing and includes finished jobs that still wait to be retrieved,
  // as `forgeJobs` lists both.
  const jobs = forgeJobs().length;
  const sign = (text: string) => h("i", {}, text);
  return [
    { key: "upgrading", label: jobs ? `Upgrading (${jobs})` : "Upgrading", image: sign("⏳") },
    { key: "all", label: "All", image: sign("▦") },
    ...KINDS.map(([key, label, image]) => ({ key, label, image: picture(`items/${image}`) })),
  ] as { key: SmithFilter["slot"]; label: string; image: Child }[];
}

function things(smithy: Building) {
  if (G.town._smithFilter.slot === "upgrading") return atWork(smithy);
  return wares(found(smithy), (item) => offer(smithy, item), "No matching equipment in inventory.");
}

// ---------- What can be raised ----------

const RANKS: Record<SmithFilter["sort"], (item: Item) => [number, number]> = {
  // Each rank is a pair, compared from high to low: the first number decides, the second only
  // breaks ties. Sorted by level, a level 5 item of tier 3 stands before a level 5 item of tier 2.
  // A 0 in second place means there is no tie-break.
  power: (item) => [powerOf(item), 0],
  level: ({ lvl = 1, tier }) => [lvl, tier],
  tier: ({ tier, q }) => [tier, q],
  quality: ({ q }) => [q, 0],
};

/** What passes the filter, in its order. */
function found(smithy: Building) {
  const { q, sort, slot, tier, readyOnly, lockedOnly } = G.town._smithFilter;
  // An item has to pass every line. A setting at rest ("all", 0, false or blank text) lets
  // everything through its line, and the search, being last, is asked only about what the others
  // have left.
  const passes = (item: Item) =>
    !item.forging &&
    (slot === "all" || own(G.ITEM_TYPES, item.type)?.slot === slot) &&
    (!tier || item.tier === tier) &&
    (!lockedOnly || item.locked) &&
    (!readyOnly || (!smithRefusal(smithy, item) && !G.shortOf(forgePrice(item)))) &&
    (!q.trim() || holds([G.itemName(item)], q));
  // `filter` gives a new array, so the sorting never reorders the inventory. Ranks are worked out
  // once for each item and not at every comparison, and items of equal rank keep their order from
  // the inventory.
  return G.state.inventory
    .filter(passes)
    .map((item) => ({ item, rank: RANKS[sort](item) }))
    .sort(({ rank: a }, { rank: b }) => b[0] - a[0] || b[1] - a[1])
    .map(({ item }) => item);
}

function offer(smithy: Building, item: Item) {
  const { uid, tier, lvl = 1, q, assessed, locked } = item;
  // An assessed item tells its exact figure, so a q of 1.25 reads "Quality 125%"; for others only
  // the name of the quality is given away.
  const quality = assessed ? `Quality ${round(q * 100)}%` : G.qualityOf(q).name;
  // One answer decides two things: with a refusal the costs give way to a hint where to go, and
  // the upgrade button is left out altogether. Being short of the price only takes the action from
  // the button.
  const isRefused = smithRefusal(smithy, item);
  const price = forgePrice(item);
  const raise = () => G.town.upgradeGearConfirm(smithy, uid);
  return markedWare(
    item,
    unfitMark(item),
    [
      h(
        "p",
        {},
        `Tier ★${tier} · Level ${lvl}/${levelCap(item)} · ${quality} · Sockets: ${G.adornSlots(item)}`,
      ),
      lvl < G.MAX_ITEM_LVL && gains(item),
      h("p", {}, isRefused ? whereTo(lvl) : costs(item)),
    ],
    !isRefused && button(["UPGRADE", lacks(price)], !G.shortOf(price) && raise),
    !wornSlot(item) && !locked && button("Salvage", () => G.town.salvage(uid), "danger"),
  );
}

/** It is made for other classes: no level lets the hero wear it. */
function unfitMark(item: Item) {
  // The question is put with a copy of the player at the highest level, so a level that is merely
  // too low raises no mark. The player's own record stays untouched.
  const answer = G.canEquip(item, { ...G.state.player, level: G.MAX_LEVEL });
  return !answer.ok && whole(" ", h("b", { class: "unfit", title: answer.why }, "✕"));
}

function whereTo(lvl: number) {
  // The maximum has to be asked first, or an item at the top would be sent to a smith of a level
  // beyond it. Below that, an item of level 6 asks for a Blacksmith of level 7.
  return lvl >= G.MAX_ITEM_LVL
    ? "★ Max Blacksmith Lv 10 (Visit The Demonforge to Masterforge)"
    : `Upgrade Blacksmith to Lv ${lvl + 1} to forge further`;
}

/** What the next level adds. */
function gains(item: Item) {
  const { lvl = 1 } = item;
  // The item's stats are worked out twice, as it is and as a copy one level higher, and the
  // differences are shown. A stat that only appears at the next level counts from 0. Differences
  // up to 0.0005 are dropped, which also removes rounding dust and losses, and the dots are set
  // after that, so they stand only between stats that are shown.
  const now: Record<string, number> = G.itemStats(item);
  const grown = Object.entries(G.itemStats({ ...item, lvl: lvl + 1 }))
    .map(([stat, value]) => [stat, value - (now[stat] ?? 0)] as const)
    .filter(([, gain]) => gain > 0.0005)
    .map(([stat, gain], i) => [i > 0 && dot(), whole(`+${statText(stat, gain)} ${statName(stat)}`)]);
  // Without a gain worth showing the whole line is left out, not just its numbers.
  if (!grown.length) return null;
  return h("p", { class: "gain" }, `Level ${lvl} → Level ${lvl + 1}:`, " ", grown);
}

function costs(item: Item) {
  const { gold = 0, mats = {} } = forgePrice(item);
  // This is the same `finalMs` that the question before the upgrade shows, so both windows name
  // the same time.
  const time = G.town.fmtForgeTime(G.town.getForgeDurationMs(item).finalMs);
  const crystals = mats.crystal ? ` · ${mats.crystal} Crystals` : "";
  const held = own(G.state.mats, "ore") ?? 0;
  return `Cost: ${fmt(gold)}● · ${mats.ore} Ore (Held: ${fmt(held)})${crystals} · ⏱ ${time}`;
}

// ---------- What lies in the fire ----------

function atWork(smithy: Building) {
  // The jobs do not pass through `found`: search, sorting and the other filters do not touch them.
  const jobs = forgeJobs();
  if (!jobs.length) return empty("No items are currently upgrading at the Blacksmith.");
  return h(
    "div",
    {},
    anvil(),
    jobs.map((job) => atTheFire(smithy, job)),
  );
}

/**
 * `left` is the time still to go, and 0 means done: only then do the words change and the button
 * to retrieve the item appear.
 */
function atTheFire(smithy: Building, { item, toLvl, left }: ReturnType<typeof forgeJobs>[number]) {
  return ware(
    item,
    [
      h("p", {}, `Upgrading to Level ${toLvl} · Tier ★${item.tier}`),
      left
        ? h("p", {}, "⏳ Remaining:", " ", timeLeft(left))
        : h("p", { class: "gain" }, "✓ Upgrade Complete!"),
    ],
    !left && button("Retrieve", () => G.town.collectForged(smithy, item.uid)),
  );
}

/** Told anew until it is over. */
export function timeLeft(left: number) {
  // `left` is a span, but the countdown wants a moment on the clock, so the end is fixed here
  // once.
  return timeUntil(Date.now() + left, G.town.fmtForgeTime);
}

/** It finishes all work at once. */
function anvil() {
  const held = own(G.state.consumables, "aaru_anvil") ?? 0;
  // Only a plain `true` counts as used. After any other answer the window stays as it is.
  const use = () => G.useConsumable("aaru_anvil") === true && G.ui.rerender();
  // Without an anvil in the bag this gives false, and no row is drawn.
  return (
    held > 0 &&
    row({
      image: picture(G.consumableIconSrc("aaru_anvil")),
      name: `Aeon Anvil (Held: ${held})`,
      note: "Instantly finishes all active upgrades.",
      deed: button("Use Anvil", use),
    })
  );
}
