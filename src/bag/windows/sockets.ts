/** The sockets of gear: everybody can look at them, and at a bench gems go in and out. */

import { fmt } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import { statName } from "../../data/gear-quality";
import { capBars } from "../../hero/worn-gear";
import { G, provide } from "../../registry";
import { button, buttonRow, card, cell, empty, row, rubric, wayOut } from "../../ui/parts";
import { statText } from "../gear-rules";
import type { Item } from "../item-model";

/**
 * Types only: the two functions are on `G` once `install` has run.
 */
declare module "../../registry" {
  interface Registry {
    /** Shows one socket of an item of the bag, and every gem that fits it. */
    pickAdorn(item: Item, place: number): void;
    /** Appends one row for each kind of gem that the hero owns. */
    adornList(list: HTMLElement): void;
  }
}

/**
 * What a filled socket holds: the entry type of `adorn` without null and undefined.
 */
type Gem = NonNullable<NonNullable<Item["adorn"]>[number]>;

/** In gold, for each tier of the gem. */
const WAY_OUT_FEE = 5000;
const ADVICE = "Visit a Blacksmith, Alchemist, or Lapidary to socket or smelt adornments.";

export function install() {
  provide(G, { pickAdorn, adornList });
}

/**
 * What lies in each socket; a gem that the game does not know leaves its place empty. Gear that had more sockets once
 * keeps those that hold something.
 */
export function gemsOf(item: Item) {
  // The number of places up to the last known gem. With known gems at 0 and 2 of four places it is
  // 1 + 2 = 3; with no list, or no known gem in it, it is 1 - 1 = 0.
  const filled = 1 + (item.adorn?.findLastIndex((gem) => own(G.ADORNS, gem?.id)) ?? -1);
  return Array.from({ length: Math.max(G.adornSlots(item), filled) }, (_, place) => {
    // A null and a place beyond the end of the list both read as an empty object; a gem without a
    // tier counts as tier 1.
    const { id, t = 1 } = item.adorn?.[place] ?? {};
    return id && own(G.ADORNS, id) ? { id, t } : null;
  });
}

/** "+22 HP", or the first effect of a gem that raises no stat. */
export function gemGain({ id, t }: Gem) {
  // The row is read unchecked, so the id must be a known one. `gemsOf` and `ownGems` let no other
  // through.
  const { stat, fx } = G.ADORNS[id];
  const gain = G.adornStat(id, t);
  // A gain of 0 gives way to the effects only if there are some; otherwise it is told as a stat.
  return gain || !fx ? `+${statText(stat, gain)} ${statName(stat)}` : G.fxParts(fx)[0];
}

/**
 * Builds the title and one button for each socket, or gives null for gear without any. `atBench`
 * decides what a tap does: it opens the picker or only shows the advice.
 */
export function sockets(item: Item, atBench = false) {
  const gems = gemsOf(item);
  if (!gems.length) return null;
  const title = `Adornments (${gems.filter(Boolean).length}/${gems.length})`;
  const act = (place: number) => (atBench ? G.pickAdorn(item, place) : G.toast(ADVICE, "warn"));
  return [
    rubric(atBench ? `${title} · Tap slot to socket` : title),
    h(
      "div",
      { class: "sockets" },
      gems.map((gem, place) =>
        h(
          "button",
          {
            title: atBench
              ? "Tap to socket or smelt adornment"
              : "Socket adornments at a Blacksmith, Alchemist, or Lapidary",
            onclick: () => act(place),
          },
          gem ? stone(gem) : cell(atBench ? "+" : "○"),
          gem ? gemGain(gem) : "Empty",
        ),
      ),
    ),
  ];
}

const stone = ({ id }: Gem) => cell(G.gem(id), G.ADORNS[id].color);

/**
 * Only the uid is kept from the item. Drawing and each button look the item up again, so they work
 * on the one that the bag holds at that moment, or on none if it has gone.
 */
function pickAdorn({ uid }: Item, place: number) {
  const draw = (body: HTMLElement) => {
    const item = G.itemByUid(uid);
    const gem = item && gemsOf(item)[place];
    // Gems that do not suit this item are left out here, while `adornList` shows them all.
    const fitting = item ? ownGems().filter(({ id }) => G.adornOk(item, id)) : [];
    body.append(
      h(
        "div",
        { class: "gem-picker" },
        h("h2", {}, `Adornment slot ${place + 1}`),
        gem && inSocket(uid, place, gem),
        fitting.length
          ? fitting.map(({ count, ...other }) => offer(uid, place, other, count))
          : empty("You have no adornments. They drop from monsters, bosses and raids."),
        buttonRow(wayOut("Back")),
      ),
    );
  };
  G.ui.popup(draw, { over: true, dim: true });
}

function adornList(list: HTMLElement) {
  const gems = ownGems().map(({ count, ...gem }) =>
    row({
      image: stone(gem),
      name: G.adornLabel(gem.id, gem.t),
      note: [gemGain(gem), " · ", G.ADORNS[gem.id].desc],
      quality: G.ADORNS[gem.id].color,
      deed: h("b", {}, `x${count}`),
    }),
  );
  const none =
    "No adornments yet. They drop from monsters, bosses and raids. Socket them into Fine or better gear.";
  // The hint also comes when there are entries but each has a count of 0 or an unknown id.
  list.append(...(gems.length ? gems : [empty(none)]));
}

/** The highest tier first. */
function ownGems() {
  // Turns the counts of the state into gems that can be shown. Equal tiers are ordered by id, so
  // the list does not depend on the order in which gems were found.
  return Object.entries(G.state.adorns ?? {})
    .map(([key, count]) => {
      const [id, tier] = key.split(":");
      // "bloodstone:3" gives tier 3; a key without a readable tier, or with 0, gives 1.
      return { id, t: Number(tier) || 1, count };
    })
    .filter(({ id, count }) => count > 0 && own(G.ADORNS, id))
    .sort((a, b) => b.t - a.t || (a.id < b.id ? -1 : 1));
}

function offer(uid: string, place: number, gem: Gem, count: number) {
  const { name, cst, desc, color } = G.ADORNS[gem.id];
  const set = () => {
    const item = G.itemByUid(uid);
    // The item is looked for before the gem is paid, so none is spent on gear that has gone. If
    // the payment fails, the socket stays as it was.
    if (!item || !G.pay({ adorns: { [`${gem.id}:${gem.t}`]: 1 } })) return;
    // A gem that lay here is overwritten and does not return to the counts.
    fill(item, place, gem);
    settle(`${name} socketed`, "good");
  };
  return row({
    image: stone(gem),
    name: G.adornLabel(gem.id, gem.t),
    note: cst ? [h("p", {}, desc), `x${count}`] : `${gemGain(gem)} · x${count}`,
    quality: color,
    deed: button("Socket", set),
  });
}

function inSocket(uid: string, place: number, gem: Gem) {
  const { name, cst, desc, color } = G.ADORNS[gem.id];
  // A gem of tier 3 costs 3 × 5000 = 15000 gold to take out.
  const fee = WAY_OUT_FEE * gem.t;
  /** It may have left with its item, on another device. */
  const isThere = (item?: Item): item is Item => !!item && gemsOf(item)[place]?.id === gem.id;
  // The order matters: first the gem must still be there, then the fee must be paid, and only then
  // does it move from the socket to the counts. A failed check changes nothing, and a refused
  // payment leaves the window open for another try.
  const takeOut = () => {
    const item = G.itemByUid(uid);
    if (!isThere(item)) return;
    if (!G.pay({ gold: fee })) return G.toast(`Requires ${fee} Gold to smelt gem`, "bad");
    fill(item, place, null);
    G.addAdorn(gem.id, gem.t);
    settle(`Smelted ${name} back to inventory!`, "good");
  };
  // Costs nothing and adds nothing to the counts: the gem is lost.
  const destroy = () => {
    const item = G.itemByUid(uid);
    if (!isThere(item)) return;
    fill(item, place, null);
    settle(`Destroyed ${name} (socket freed)`, "info");
  };
  return card(
    row({
      image: stone(gem),
      name: ["Socketed:", " ", G.adornLabel(gem.id, gem.t)],
      note: cst ? desc : gemGain(gem),
      quality: color,
    }),
    buttonRow(button(`Smelt (${fmt(fee)}●)`, takeOut), button("Destroy (Free)", destroy, "danger")),
  );
}

/** Whatever lay in the socket is gone. */
function fill(item: Item, place: number, gem: Gem | null) {
  const { adorn = [] } = item;
  // The list grows as far as the place needs and never shrinks. A gem for place 2 of an item
  // without a list gives null, null, gem.
  const places = Math.max(adorn.length, place + 1);
  // Other places keep their entry as it is, even a gem that the game does not know and `gemsOf`
  // shows as empty. Holes become null.
  item.adorn = Array.from({ length: places }, (_, i) => (i === place ? gem : (adorn[i] ?? null)));
}

/**
 * The common end of each change to a socket; call it after the item and the counts have their new
 * values.
 */
function settle(told: string, kind: "good" | "info") {
  // A gem that left may have lowered a maximum. The bars are capped before saving, so that the
  // save does not hold more than the hero can have.
  capBars();
  G.save();
  G.ui.rerender();
  G.ui.leavePopup();
  G.toast(told, kind);
}
