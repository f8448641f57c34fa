/** A prayer at a shrine. */
import { h } from "../../basics/page-elements";
import { HOUR, MINUTE } from "../../basics/time";
import type { MapEntity } from "../../bestiary/map-entity";
import type { ShrineDef } from "../../data/shrines";
import { G } from "../../registry";
import { button, niche, picture } from "../../ui/parts";
import { sitePopup } from "./site-popup";

export function install() {
  G.screens.ent_shrine = ({ id, shrine: kind }: MapEntity) => {
    const shrine = G.SHRINES.find((row) => row.id === kind);
    // A kind that is not in G.SHRINES opens no popup at all.
    if (!shrine) return;
    // Makes a new picture at each call: an element can stand in one place only, and both the popup
    // and the gift show one.
    const image = () => picture("places/shrine", [], shrine.filter);
    const pray = () => {
      bless(shrine);
      G.questProgress("shrine");
      // Hides the shrine for an hour from the prayer.
      G.world.markUsed(id, HOUR);
      G.ui.closePopup();
      G.ui.updateHud();
      G.ui.showGift(image(), shrine.name);
      G.toast(shrine.desc, "good");
    };
    sitePopup(
      {},
      niche(image()),
      h("h2", {}, shrine.name),
      h("p", {}, shrine.desc),
      button("Pray", pray, "gold big wide"),
    );
  };
}

/**
 * A healing shrine fills health and mana and stops there, so a `buff` beside `heal` has no effect.
 */
function bless({ id, name, heal, buff = {}, mins = 0 }: ShrineDef) {
  const { player } = G.state;
  if (heal) {
    const { maxHp, maxMp } = G.calcStats();
    Object.assign(player, { hp: maxHp, mp: maxMp });
    return;
  }
  // The shrine's id is the blessing's id, so a second prayer renews it instead of adding another.
  // The name loses its opening words: "Shrine of Might" becomes "Might".
  G.bless({
    id,
    name: name.replace(/^(Shrine of the |Shrine of |Wellspring of )/, ""),
    buff,
    lasts: mins * MINUTE,
  });
}
