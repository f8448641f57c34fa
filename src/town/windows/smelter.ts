/** The smelter of the Blacksmith: what was raised comes down again, and gives its ore back. */

import type { Item } from "../../bag/item-model";
import { fmt } from "../../basics/numbers";
import { h } from "../../basics/page-elements";
import { G } from "../../registry";
import { button, wordOf } from "../../ui/parts";
import { canSmelt, smelting } from "../smelting";
import { ware, wares } from "./wares";

/**
 * The list holds just what `canSmelt` lets through, so `offer` can count on a level that may go
 * down by one.
 */
export function smelter() {
  return [
    wordOf("Everything I made, I can unmake. It stings us both."),
    h(
      "p",
      { class: "note" },
      "Smelting lowers an upgraded item's level by 1 to recover the upgrade materials spent on that level. Weapons honed with Honing Stones cannot be smelted below their honed floor (Lv 2 / Lv 3), and Masterforged/Demonforged/Godforged items cannot be smelted.",
    ),
    wares(G.state.inventory.filter(canSmelt), offer, "No upgraded equipment eligible for smelting."),
  ];
}

function offer(item: Item) {
  const { uid, lvl } = item;
  // Fee and returned materials both come from `smelting`, so the button and the text tell the same
  // deal. The crystal is mentioned only if there is one among the materials.
  const { fee, mats } = smelting(item);
  // Just the uid is handed on, so `smeltGear` has to find the item itself and does not depend on
  // the one drawn here.
  const smelt = () => G.town.smeltGear(uid);
  return ware(
    item,
    `Level ${lvl} → Level ${lvl - 1} · Recovers: +1 Ore${mats.crystal ? ", +1 Power Crystal" : ""}`,
    button(`Smelt (${fmt(fee)}●)`, fee <= G.state.player.gold && smelt),
  );
}
