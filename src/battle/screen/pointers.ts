/** What the moment asks for. The panel lights it up, and the first time it says why. */

import { G } from "../../registry";
import { isBlowComing } from "../rules/sides";
import { castable, knownLoadout } from "./casting";

const NEEDS = {
  HP: {
    calls: () => G.battle.me.hp < G.battle.me.maxHp * 0.35,
    words: "That went deep. A health draught takes one tap.",
  },
  MP: {
    calls: () => G.battle.me.mag > G.battle.me.att && !knownLoadout().some(castable),
    words: "No Mana left for a spell? A Mana draught takes one tap.",
  },
  defend: {
    calls: isBlowComing,
    words: "A mighty blow is coming. Defend takes half of it.",
  },
};

/** Whether to light up a button. */
export function isCalledFor(what: keyof typeof NEEDS) {
  const { calls, words } = NEEDS[what];
  if (!calls()) return false;
  const seen = (G.state.seenHints ??= {});
  if (!seen[`fight_${what}`]) {
    seen[`fight_${what}`] = true;
    G.toast(words, "info");
  }
  return true;
}
