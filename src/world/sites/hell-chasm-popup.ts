/** A hell chasm, and the lord in its depth. */
import { clamp, fmt } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import type { MapEntity } from "../../bestiary/map-entity";
import { G } from "../../registry";
import { bar, button, card, niche, picture, WITH_WAY_OUT, wayOut } from "../../ui/parts";
import { sitePopup } from "./site-popup";

/**
 * Shows the chasm with its lord's remaining health and starts the raid against him. The lord is
 * not on the map himself: a foe of type raid is made up from the chasm, under the chasm's own id,
 * and that id finds his wounds in `G.state.raids`. Unhurt, he has the full health of his stats.
 * Without a known monster nothing opens, while a missing chasm definition only falls back to
 * general texts and light.
 */
export function install() {
  G.screens.ent_hell_chasm = ({ id, mid, level = 250, pos }: MapEntity) => {
    const chasm = G.hellChasmDef(mid);
    const lord = G.monsterDef(mid);
    if (!lord) return;
    const foe: MapEntity = { id, type: "raid", mid, rank: "raid", level, pos };
    const { maxHp } = G.monsterStats(foe);
    const hp = own(G.state.raids, id) ?? maxHp;
    // 3000 of 8000 is 37.5, shown as 38%; the limits keep the bar within its frame if the stored
    // health exceeds the maximum.
    const share = clamp(Math.round((hp / maxHp) * 100), 0, 100);
    const challenge = () => {
      // The name is cut at the first comma, so a title after it stays off the button.
      G.ui.closePopup();
      G.battle.start(foe, { raid: true });
    };
    sitePopup(
      WITH_WAY_OUT,
      niche(picture(`places/chasm_${mid}`, "places/dungeon"), {
        light: chasm?.glow ?? "rgba(255, 60, 0, 0.85)",
      }),
      h("h2", {}, chasm?.name ?? "Infernal Chasm"),
      h("p", { class: "level" }, chasm?.lord ?? lord.name),
      h("p", {}, chasm?.desc ?? "A deep fissure in the earth radiating immense infernal energy."),
      card(
        h("p", { class: "dim" }, "Chasm Raid Boss HP:"),
        h("p", {}, `${fmt(hp)} / ${fmt(maxHp)} (${share}%)`),
        bar(share / 100),
      ),
      button(`🔥 Challenge ${lord.name.split(",")[0]}`, challenge, "red big wide"),
      wayOut("Retreat", "wide"),
    );
  };
}
