/** One row for each thing that was won. */
import { fmt, round } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { type Child, h } from "../../basics/page-elements";
import { followerPicture } from "../../bestiary/followers";
import { G } from "../../registry";
import type { Counts } from "../../save/save-record";
import { picture } from "../../ui/parts";
import type { Item } from "../item-model";
import type { Rewards } from "../purse";

/**
 * Turns the rewards of a deed into a flat list of row elements. Gear comes first, then gems,
 * runes, consumables, materials and a new follower. Each kind has its own function that makes a
 * plain `Row`, and `rowNode` alone turns these into elements. A maker answers null for an id it
 * cannot show, and such rows are dropped on the way.
 */
interface Row {
  icon: Node;
  name: Child;
  /** The second line. */
  text: string;
  color: string;
  count?: number;
  look?: string;
  onTap?(): void;
}

/** Materials with a picture of their own. */
const RAW = ["wood", "stone", "hide"];

export function rewardRows(rewards: Rewards) {
  // `adorns` and `runes` may be missing from the rewards and then count as empty; `cons` and
  // `mats` must be there.
  const { adorns = {}, runes = {}, cons, mats, follower } = rewards;
  const rows = [
    ...gear(rewards).map(gearRow),
    ...listed(adorns, gemRow),
    ...listed(runes, runeRow),
    ...listed(cons, consumableRow),
    ...listed(mats, materialRow),
    followerRow(follower),
  ];
  // Takes out the null that stands for no follower; the other lists have lost theirs in `listed`.
  return rows.flatMap((row) => (row ? [rowNode(row)] : []));
}

/**
 * A row with a deed is a button, any other a plain block. At the end stands the count if it is
 * above 1, else a sign that the row can be tapped, else nothing.
 */
function rowNode({ icon, name, text, color, count = 1, look = "", onTap }: Row) {
  return h(
    onTap ? "button" : "div",
    {
      class: `velmo-loot-row ${onTap ? "click" : ""} ${look}`.trim(),
      style: { "--q": color },
      onclick: onTap,
    },
    h("span", { class: "cell" }, icon),
    h("span", {}, h("b", { class: "name" }, name), h("small", {}, text)),
    count > 1 ? h("b", {}, `×${fmt(count)}`) : onTap && h("i", {}, "ⓘ"),
  );
}

function listed(counts: Counts, rowOf: (id: string) => Row | null) {
  return Object.entries(counts).flatMap(([id, count]) => {
    // Counts of 0 or less are skipped before the maker is asked. `{ wood: 3, stone: 0 }` gives one
    // row, marked ×3.
    const row = count > 0 && rowOf(id);
    return row ? [{ ...row, count }] : [];
  });
}

/** What is still in the bag, the best first. */
function gear({ items }: Rewards) {
  const kept = new Set(G.state.inventory.map(({ uid }) => uid));
  // A piece whose uid is gone from the inventory, for example one taken apart at once, gets no
  // row. `filter` makes a new array, so sorting does not disturb the order within the rewards. A
  // missing `q` counts as 1, here and in the row's text, where 0.9 reads 90%.
  return items.filter(({ uid }) => kept.has(uid)).sort((a, b) => (b.q ?? 1) - (a.q ?? 1));
}

function gearRow(item: Item): Row {
  const { name, color } = G.qualityOf(item.q ?? 1);
  return {
    icon: picture(G.itemIconSrc(item), "items/sword"),
    name: G.itemName(item),
    text: `Tier ${item.tier} · ${name} (${round((item.q ?? 1) * 100)}%)`,
    color,
    // Hands over the piece itself; the popup looks up its present state by uid.
    onTap: () => G.itemPopup(item),
  };
}

function gemRow(key: string): Row | null {
  // The key joins id and tier with a colon: "ruby:3" gives the id "ruby" and the text "3", made a
  // number before the stars are drawn.
  const [id, tier] = key.split(":");
  const gem = own(G.ADORNS, id);
  if (!gem) return null;
  return {
    icon: G.gem(id, 24),
    name: [gem.name ?? id, ` (${G.stars(Number(tier))})`],
    text: gem.desc ?? "Adornment Gem",
    color: gem.color ?? "#5fd3ff",
  };
}

function runeRow(key: string): Row {
  const icon = picture("items/crystal", "items/crystal", "hue-rotate(240deg)");
  return { icon, name: `ᚱ ${G.runeName(key)}`, text: "Mystic Rune", color: "#c084fc" };
}

function consumableRow(id: string): Row {
  // An unknown id still gets a row, under its bare id and with stock text and picture, so the
  // player sees that he won something. Unknown gems and materials are left out instead.
  const { name = id, desc = "Consumable", icon = "potion_hp", filter } = own(G.CONSUMABLES, id) ?? {};
  return { icon: picture(`items/${icon}`, "items/potion_hp", filter), name, text: desc, color: "#ffd36b" };
}

function materialRow(id: string): Row | null {
  const row = own(G.MATS, id);
  if (!row) return null;
  // The raw materials have pictures in a folder of their own; the others use the icon and filter
  // of their table row. Both fall back on the ore picture.
  const icon = RAW.includes(id)
    ? picture(`aeon/${id}`, "items/ore")
    : picture(`items/${row.icon ?? "ore"}`, "items/ore", row.filter);
  return { icon, name: row.name, text: "Crafting Material", color: "#d9c7b8" };
}

function followerRow(id: string | null): Row | null {
  // An id without a row in the table gives null, which `rewardRows` drops.
  const row = own(G.FOLLOWERS, id);
  if (!row) return null;
  return {
    icon: followerPicture(row),
    name: `🐾 ${row.name} joined you!`,
    text: "New Companion unlocked",
    color: "#4ade80",
  };
}
