/** The wardrobe: outfits, auras and add-ons are tried on, bought and worn before a living mirror. */
import { fmt } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { $, h } from "../basics/page-elements";
import type { CosmeticKind } from "../data/cosmetics";
import { G } from "../registry";
import { picture, rubric } from "../ui/parts";
import { buyLook, lookWith } from "./hero-look";
import { renderTitles, wornMark } from "./title-wardrobe";

declare module "../registry" {
  interface Screens {
    appearance(): void;
  }
}

/**
 * An add-on can go into two slots, yet both draw on one catalogue kind. Slots index the worn
 * record and the mirror; catalogue and ownership lookups need the kind, which kindOf gives.
 */
type Slot = CosmeticKind | "mani2";

/** What the hero tries on while the window is open; nothing of it is saved. */
type Mirror = Record<Slot, string | null> & {
  /** The add-on slot that is being filled. */
  target: "mani" | "mani2";
};

/**
 * For outfits and auras the key is also the slot. On the add-on tab the mirror's target decides
 * the slot instead. The none text names the null card and an empty stage.
 */
const TABS: { key: CosmeticKind; label: string; none: string }[] = [
  { key: "outfit", label: "Outfits", none: "Class look" },
  { key: "aura", label: "Auras", none: "No aura" },
  { key: "mani", label: "Add-ons", none: "Empty" },
];

/**
 * Keys are in lower case because rarityLabel lowers a rarity before it looks here.
 */
const RARITIES: Record<string, [name: string, color: string]> = {
  epic: ["Epic", "#a855f7"],
  mythic: ["Mythic", "#f43f5e"],
  legendary: ["Legendary", "#eab308"],
  rare: ["Rare", "#38bdf8"],
  common: ["Common", "#e8e8e8"],
};

/**
 * The first colour lights the niche and the second its rim. With one colour, as for storm, the rim
 * takes the same.
 */
const AURA_LIGHT: Record<string, string[]> = {
  storm: ["#4db2ff"],
  blood: ["#ff2a3d"],
  golden_surge: ["#ffd43b", "#4de1ff"],
};

export function install() {
  G.screens.appearance = () => {
    const { outfit = null, aura, mani, mani2 = null } = G.cosm.st();
    // Made once for each opening, outside the render callbacks, so a look put together on one tab
    // is still there on the others. Opening the window again starts from what is worn.
    const mirror: Mirror = { outfit, aura, mani, mani2, target: "mani" };
    G.ui.modal("Appearance", [
      ...TABS.map((tab) => ({
        ...tab,
        render: (body: HTMLElement) => body.append(wardrobe(mirror, tab)),
      })),
      { key: "title", label: "Titles", render: renderTitles },
    ]);
  };
}

const kindOf = (slot: Slot) => (slot === "mani2" ? "mani" : slot);
/**
 * No row stands for the empty choice, so callers fall back on the none text and ask no price.
 */
const rowOf = (slot: Slot, id: string | null) => own(G.COSMETICS[kindOf(slot)], id);

function wardrobe(mirror: Mirror, { key, label, none }: (typeof TABS)[number]) {
  // Both add-on slots share one tab and one collection; the target tells which of them a card
  // fills.
  const slot = key === "mani" ? mirror.target : key;
  const row = rowOf(slot, mirror[slot]);
  return h(
    "div",
    { class: "wardrobe" },
    h("p", { class: "purse-line star-sum" }, `Ichor ${fmt(G.cosm.st().ichor)}`),
    stage(mirror, row?.name ?? none, row?.rarity),
    key === "mani" && addOnSlots(mirror),
    row && h("p", { class: "about" }, row.desc),
    mainButton(mirror, slot),
    rubric(label),
    h(
      "div",
      { class: "collection" },
      [null, ...Object.keys(G.COSMETICS[key])].map((id) => card(mirror, slot, id, none)),
    ),
    h("p", { class: "dim note" }, "Cosmetics are purely visual. They never change your stats."),
  );
}

/** The whole combination, alive. */
function stage({ outfit, aura, mani, mani2 }: Mirror, name: string, rarity?: string) {
  const figure = h("div", { class: "hero-fig model mirror" }, sideView(outfit));
  // The figure gets the whole combination from the mirror, whichever tab is open, so the hero can
  // be judged before anything is bought.
  G.cosm.attach(figure, aura, [mani, mani2], { dir: 1 });
  return [
    h("div", { class: "chosen" }, h("h3", {}, name), rarityLabel(rarity)),
    h("div", { class: "stage niche" }, figure),
  ];
}

function sideView(outfit: string | null) {
  const { sprite, filter } = lookWith(outfit);
  return picture(`heroes/${sprite}_side`, "heroes/warrior_side", filter);
}

function rarityLabel(rarity?: string) {
  // Three cases: no rarity gives a grey Default; "Epic" is lowered to "epic" and finds its purple
  // here; an unlisted rarity shows its own text, coloured from G.RARITY under its original
  // spelling, or in a fixed violet.
  const [name, color] = !rarity
    ? ["Default", "#999"]
    : (own(RARITIES, rarity.toLowerCase()) ?? [rarity, own(G.RARITY, rarity)?.color ?? "#c084fc"]);
  return h("span", { class: "q-txt", style: { "--q": color } }, name);
}

function addOnSlots(mirror: Mirror) {
  // Changes which slot the cards fill and wears nothing. The redraw is needed because the stage
  // name, the main button and the cards all depend on the target.
  const choose = (slot: Mirror["target"]) => {
    mirror.target = slot;
    G.ui.rerender();
  };
  const button = (slot: Mirror["target"], caption: string) =>
    h(
      "button",
      { class: slot === mirror.target ? "btn on" : "btn", onclick: () => choose(slot) },
      h("small", {}, caption),
      h("span", {}, rowOf(slot, mirror[slot])?.name ?? "Empty"),
    );
  return h("div", { class: "add-on-slots" }, button("mani", "Add-on I"), button("mani2", "Add-on II"));
}

function mainButton(mirror: Mirror, slot: Slot) {
  const id = mirror[slot];
  const row = rowOf(slot, id);
  // A slot absent from the record counts as null; otherwise an empty mirror slot would not match
  // it and a pointless Remove would be offered.
  if (id === (G.cosm.st()[slot] ?? null)) {
    return h("button", { class: "btn wide", disabled: true }, id ? "Equipped" : "Nothing equipped");
  }
  // The empty choice has no row and needs no ownership, so it goes straight to wear, which clears
  // the slot.
  if (!row || G.cosm.owns(kindOf(slot), id)) {
    return h(
      "button",
      { class: "btn gold big wide", onclick: () => wear(mirror, slot) },
      id ? "Equip" : "Remove",
    );
  }
  return h(
    "button",
    { class: "btn gold big wide", onclick: () => askToBuy(mirror, slot) },
    `Buy · ${row.price} Ichor`,
  );
}

function card(mirror: Mirror, slot: Slot, id: string | null, none: string) {
  const kind = kindOf(slot);
  const row = rowOf(slot, id);
  const worn = G.cosm.st();
  const isOn =
    id === (worn[slot] ?? null) || (kind === "mani" && !!id && [worn.mani, worn.mani2].includes(id));
  // Touches the mirror alone, so nothing is saved. The stage is looked up after the redraw, so
  // that the scroll aims at the element then on the page.
  const tryOn = () => {
    mirror[slot] = id;
    G.ui.rerender();
    $(".wardrobe .stage")?.scrollIntoView({ block: "nearest", behavior: "smooth" });
  };
  // An id without an entry leaves both colours undefined, and the niche then gets no style of its
  // own.
  const [light, rim = light] = own(AURA_LIGHT, id) ?? [];
  // Aura and add-on cards use the look for no outfit, not the outfit being tried on, so the cards
  // differ by the cosmetic alone.
  const figure = h("span", { class: "hero-fig model" }, sideView(kind === "outfit" ? id : null));
  if (kind !== "outfit") {
    G.cosm.attach(figure, kind === "aura" ? id : null, kind === "mani" ? id : null, { lite: true, fps: 12 });
  }
  return h(
    "button",
    { class: id === mirror[slot] ? "card look on" : "card look", onclick: tryOn },
    isOn && wornMark(),
    h("span", { class: "niche", style: light ? { "--light": light, "--rim": rim } : {} }, figure),
    h("b", {}, row?.name ?? none),
    rarityLabel(row?.rarity),
    h("span", { class: "dim" }, !row || G.cosm.owns(kind, id) ? "Owned" : `${row.price} Ichor`),
  );
}

function wear(mirror: Mirror, slot: Slot) {
  const worn = G.cosm.st();
  const id = mirror[slot];
  const other = slot === "mani" ? "mani2" : slot === "mani2" ? "mani" : null;
  // One add-on cannot sit in both slots. With X worn in slot I, wearing X in slot II empties slot
  // I, in the record and in the mirror alike; a mirror left behind would still show X twice.
  // Removing skips this, as its id is null.
  if (id && other && worn[other] === id) worn[other] = mirror[other] = null;
  // The record is changed in place, so the save has to come after both slots are settled, and the
  // redraws after that.
  worn[slot] = id;
  G.save();
  G.cosm.applyPlayer();
  G.ui.updateHud();
  G.map.updatePlayerIcon();
  G.toast(id ? `${rowOf(slot, id)?.name} equipped` : "Removed", "good");
  G.ui.rerender();
}

function askToBuy(mirror: Mirror, slot: Slot) {
  // Holds because mainButton offers the purchase just for a choice that has a row, which rules out
  // null.
  const id = mirror[slot]!;
  const { name, price } = rowOf(slot, id)!;
  // Having exactly the price is enough.
  if (G.cosm.st().ichor < price) {
    G.toast(`Not enough Ichor (${price} needed).`, "bad");
    return;
  }
  // The key uses the kind, not the slot: X bought for mani2 is recorded as "mani:X", so it can be
  // worn in either slot. The look is put on once buyLook reports success.
  const buy = () => buyLook(`${kindOf(slot)}:${id}`, price) && wear(mirror, slot);
  G.ui.confirm(`Buy ${name} for ${price} Ichor? It is yours forever.`, buy, "Buy");
}
