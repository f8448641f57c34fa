/** One tap drinks potions until the hero is whole, the weakest first. */
import { round } from "../basics/numbers";
import { add } from "../basics/own-rows";
import { DRAUGHTS } from "../data/consumables";
import { G } from "../registry";
import { removeStatuses, restore } from "./consumable-use";

declare module "../registry" {
  interface Registry {
    autoHeal(): void;
  }
}

/**
 * Elixirs come last because they serve either bar: they are opened only for what the single
 * draughts have left lacking.
 */
const POTIONS: [needs: ("hp" | "mp")[], ids: string[]][] = [
  [["hp"], DRAUGHTS.hp],
  [["mp"], DRAUGHTS.mp],
  [
    ["hp", "mp"],
    ["elixir", "cure"],
  ],
];

export function install() {
  G.autoHeal = autoHeal;
}

function autoHeal() {
  if (!G.state?.player) return;
  const { player } = G.state;
  const { maxHp, maxMp } = G.calcStats(player);
  const full = { hp: maxHp, mp: maxMp };
  // Reads the player anew at each call, so the loop below sees what the last potion restored.
  const lacks = (bar: "hp" | "mp") => player[bar] < full[bar];
  if (!lacks("hp") && !lacks("mp")) return G.toast("HP and Mana are already full!", "info");

  const gained = { hp: 0, mp: 0 };
  const drunk: Record<string, number> = {};
  for (const [needs, ids] of POTIONS) {
    for (const id of ids) {
      const { heal = 0, mana = 0, cleanse } = G.CONSUMABLES[id];
      // The need is tested before the payment, so nothing is spent on a full bar. At 10% health
      // with two draughts of 35%, the hero goes to 45%, then 80%, and the loop moves on to the
      // next id when the payment fails.
      while (needs.some(lacks) && G.pay({ consumables: { [id]: 1 } })) {
        add(drunk, id);
        gained.hp += restore("hp", maxHp, heal);
        gained.mp += restore("mp", maxMp, mana);
        if (cleanse) removeStatuses();
      }
    }
  }

  const list = Object.entries(drunk).map(([id, count]) => `${count}x ${G.CONSUMABLES[id].name}`);
  // Something is lacking, but no potion for it could be paid; nothing has changed, so nothing is
  // saved.
  if (!list.length) return G.toast("No healing potions in inventory!", "warn");
  G.save();
  G.ui.updateHud();
  G.toast(`✚ Auto-heal: +${round(gained.hp)} HP, +${round(gained.mp)} MP (${list.join(", ")})`, "good");
  G.ui.rerender();
}
