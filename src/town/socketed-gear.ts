/** Gear that holds gems, as the houses that work on it list it, and the fire that empties all sockets of a piece. */

import type { Item } from "../bag/item-model";
import { gearCell } from "../bag/windows/gear-parts";
import { G } from "../registry";
import { button, buttonRow, empty, row } from "../ui/parts";
import { lackText } from "../ui/prices";

declare module "../registry" {
  interface Town {
    /** Asks first, then burns every gem out of a piece of gear, for a fee. */
    purgeSockets(uid: string): void;
  }
}

const FEE = 500;

export function install() {
  G.town.purgeSockets = purgeSockets;
}

const gemsIn = ({ adorn = [] }: Item) => adorn.filter(Boolean).length;

export function socketedGear() {
  const gear = G.state.inventory.filter((item) => G.adornSlots(item) > 0);
  return gear.length
    ? gear.map(piece)
    : empty("No socketable gear found. Masterforge gear to unlock additional slots!");
}

function piece(item: Item) {
  const set = button("Socket Gems", () => G.itemPopup(item, { allowAdorn: true }));
  const purge = () => G.town.purgeSockets(item.uid);
  return row({
    image: gearCell(item),
    name: G.itemName(item),
    note: `Gems socketed: ${gemsIn(item)}/${G.adornSlots(item)} slots`,
    quality: G.qualityOf(item.q).color,
    deed: gemsIn(item) ? buttonRow(set, button("Purge", purge, "danger")) : set,
  });
}

function purgeSockets(uid: string) {
  const item = G.itemByUid(uid);
  if (!item || !gemsIn(item)) return G.toast("This item has no socketed adornments.", "bad");
  const price = { gold: FEE * (item.tier || 1) };
  if (G.shortOf(price)) return G.toast(`Purging sockets costs ${price.gold} gold.`, "bad");
  const question = `Clear all gems from ${G.itemName(item)} for ${price.gold} gold? (Socketed gems will be destroyed)`;
  G.ui.confirm(question, () => {
    const now = G.itemByUid(uid); // the server's copy may have come while he thought
    if (!now || !gemsIn(now)) return;
    if (!G.pay(price)) return G.toast(lackText(price), "bad");
    now.adorn = [];
    G.save();
    G.ui.rerender();
    G.toast("Adornment sockets cleansed!", "good");
  });
}
