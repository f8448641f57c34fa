/** New heroes wear what their class can wear, and know what their level allows. */
import { pick } from "../basics/chance";
import { own } from "../basics/own-rows";
import type { Slot } from "../data/gear-quality";
import { G, layer } from "../registry";
import type { Item } from "./item-model";

/**
 * Builds on the state that the earlier steps give, and the order matters: first the gear, then the
 * skills, last the bars. `calcStats` must see the final gear and skills, or the hero would begin
 * with bars that don't match his stats.
 */
export function install() {
  layer(G, "newState", (earlier) => (name, classId) => {
    const state = earlier(name, classId);
    const { player } = state;
    for (const [slot, uid] of Object.entries(player.equipped)) {
      const item = G.itemByUid(uid);
      if (!item || !G.itemDef(item) || G.canEquip(item, player).ok) continue;
      // `exchange` alters the item in place, so its uid and the slot that points to it stay valid.
      // Only when the class can wear nothing of that type is the slot emptied.
      if (!exchange(item, G.classDef(classId)?.fam ?? [])) player.equipped[slot as Slot] = null;
    }
    try {
      const { skills = [], skLv = {} } = G.classDef(classId) ?? {};
      // A skill without an entry in `skLv` counts as level 1: a hero of level 1 keeps it, but
      // loses one listed with 5.
      const early = skills.filter((id) => (own(skLv, id) ?? 1) > player.level);
      player.learned = player.learned.filter((id) => !early.includes(id));
      G.learnClassSkills(player);
    } catch (error) {
      console.warn("first skills not learned", error);
    }
    const { maxHp, maxMp } = G.calcStats(player);
    Object.assign(player, { hp: maxHp, mp: maxMp });
    return state;
  });
}

/** Turns the piece into another of its type that the class wears. */
function exchange(item: Item, families: string[]) {
  const candidates = G.itemPool(1, item.type).filter(({ fam }) => fam === "all" || families.includes(fam));
  if (!candidates.length) return false;
  const row = pick(candidates);
  item.cid = row.id;
  // The old element must go when the new row has none, or it would cling to a piece it doesn't
  // belong to.
  if (row.el) item.el = row.el;
  else delete item.el;
  return true;
}
