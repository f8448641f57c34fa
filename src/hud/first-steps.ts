/** What the guide tells a newcomer on his first map and in his first fight, until he has read it to its end. */

import { own } from "../basics/own-rows";
import { $ } from "../basics/page-elements";
import { G } from "../registry";
import { isQuiet } from "../ui/windows/back-stack";

/** Who has come so far has found his way. */
const SETTLED_LEVEL = 4;

const FIRST_MAP = [
  "Walk. The land walks with you, and what hides along your road comes out.",
  "Whatever stands within the ring is near enough: tap it. The dot beside it is its element.",
  "Your own story is written under Quests, Goals.",
];
const FIRST_FIGHT = [
  "Beneath its name stands its element. Strike with what beats it, never with its own.",
  "Water drowns Fire, Fire scorches Earth, Earth swallows Lightning, Lightning splits Water. Radiant and Shadow undo each other.",
  "Each tap is a turn, and then it strikes back. Attack is free, a spell takes Mana, Defend halves the blow.",
];

export function install() {
  G.bus.on("beat", () => {
    if (G.state.player.level >= SETTLED_LEVEL) return;
    if (G.battle.active) tell("first_fight", "First Fight", FIRST_FIGHT);
    // The gift of the day comes first, and what keeps the phone from knowing its place stands where the guide would.
    else if (isQuiet() && !G.isDailyRewardReady() && G.geo.accuracy !== null)
      tell("first_map", "First Steps", FIRST_MAP);
  });
}

/** A hint that is on show stays on its step. */
function tell(key: string, title: string, steps: string[]) {
  if (own(G.state.seenHints, key) || $(`#velmo-guide-hint[data-hint=${key}]`)) return;
  G.showGuideHint(key, title, steps);
}
