/** Before gear goes into the fire: how long it will be away, and what makes that shorter. */

import { wornSlot } from "../../bag/gear-rules";
import { gearCell } from "../../bag/windows/gear-parts";
import { round } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import { G } from "../../registry";
import type { Building } from "../../save/save-record";
import { button, buttonRow, card, dialog, wayOut } from "../../ui/parts";

declare module "../../registry" {
  interface Town {
    /** Asks before an upgrade. */
    upgradeGearConfirm(smithy: Building, uid: string): void;
  }
}

export function install() {
  G.town.upgradeGearConfirm = upgradeGearConfirm;
}

function upgradeGearConfirm(smithy: Building, uid: string) {
  const item = G.itemByUid(uid);
  // The window that led here may be older than the state: the item can be gone or already in the
  // fire, and then no question is asked.
  if (!item || item.forging) return;
  // Time and hammers are read once, before the dialog is built, so the texts below do not follow
  // later changes by themselves.
  const { finalMs, hasGalar, hasMyrk } = G.town.getForgeDurationMs(item);
  const time = G.town.fmtForgeTime(finalMs);
  const galar = own(G.state.consumables, "galar_hammer") ?? 0;
  const myrk = own(G.state.consumables, "myrkheim_hammer") ?? 0;
  // A hammer is offered only if one is held and none is active. That is why the preview may simply
  // halve the time: 40 minutes become 20.
  const canHurry = !hasGalar && galar > 0;
  const hurry = () => {
    // After a hammer has been used the whole question is asked anew, since the time, the count and
    // the ACTIVE mark shown here were fixed before. If the use did not succeed, the dialog stays
    // as it is.
    if (G.useConsumable("galar_hammer") === true) G.town.upgradeGearConfirm(smithy, uid);
  };
  const begin = () => {
    G.ui.closePopup();
    // Nothing is paid or checked here; the upgrade itself gets just the smith and the uid.
    G.town.upgradeGear(smithy, uid);
  };
  const held = (text: string, isActive: boolean) => h("p", {}, isActive ? `${text} (ACTIVE)` : text);
  dialog("asked upgrade-question", () => [
    h("h2", {}, "UPGRADE ITEM"),
    gearCell(item),
    h("p", {}, "Are you sure you would like to upgrade this item?"),
    h("p", {}, "The item will be unavailable for:", " ", h("b", {}, time)),
    wornSlot(item) && h("p", {}, "Currently equipped — it will be temporarily unequipped while forging."),
    h("p", { class: "dim" }, "Visit any Blacksmith afterwards to retrieve your item."),
    card(
      held(`Hearth-Forger Hammers (-50% for 1h): Held ${galar}`, hasGalar),
      canHurry &&
        h("p", {}, "With Hearth-Forger Hammer:", " ", time, " → ", G.town.fmtForgeTime(round(finalMs * 0.5))),
      (myrk > 0 || hasMyrk) && held(`Abyss-Flame Hammers (-75% for 1h): Held ${myrk}`, hasMyrk),
    ),
    buttonRow(wayOut("NO"), canHurry && button("Use Hammer", hurry), button("YES", begin, "gold")),
  ]);
}
