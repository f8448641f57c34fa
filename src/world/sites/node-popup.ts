/** A vein of ore or a node of crystals. */
import { several } from "../../basics/numbers";
import { nameIn } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import { DAY } from "../../basics/time";
import type { MapEntity } from "../../bestiary/map-entity";
import { G } from "../../registry";
import { button, buttonRow, niche, picture, wayOut } from "../../ui/parts";
import { isEmptied, nameOfFind } from "../spawns/used-sites";
import { sitePopup } from "./site-popup";

export function install() {
  G.screens.ent_node = (vein: MapEntity) => {
    // A vein without a kind counts as ore, one without an amount as empty.
    const { id, node = "ore", left = 0, exp = 0 } = vein;
    const name = nameIn(G.MATS, node);
    // The amount and the name were read when the popup opened; only whether the vein is emptied is
    // asked again at the press.
    const gather = () => {
      // Another device may have been here since the popup was opened.
      if (!isEmptied(vein)) {
        G.gain({ mats: { [node]: left } }, nameOfFind(vein));
        G.questProgress("gather", left);
        G.toast(`+${left} ${name}`, "good");
      }
      // Runs even when nothing was gained, so a vein emptied elsewhere leaves this map too, and
      // the popup closes in both cases.
      G.world.consume(id);
      G.ui.closePopup();
    };
    // Begun days count as whole ones: 25 hours left are shown as 2 days.
    const days = Math.ceil((exp - Date.now()) / DAY);
    sitePopup(
      {},
      niche(picture(G.matIconSrc(node)), { look: "small" }),
      h("h2", {}, node === "ore" ? "Ore Vein" : "Crystal Node"),
      h("p", {}, `${left} ${name} left · stays for ${several(days, "more day")}`),
      buttonRow(wayOut("Leave"), button(`Gather all (${left})`, gather, "gold")),
    );
  };
}
