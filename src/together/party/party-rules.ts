/** What holds in every party, whether its members play in one browser or on phones of their own. */

import { fmt } from "../../basics/numbers";
import { blessWith } from "../../hero/blessings";
import { expGain } from "../../hero/experience";
import { G, layer } from "../../registry";

/** So near a member strengthens the hero. */
export const NEAR_M = 500;
const STRENGTHENED = ["hp", "mp", "att", "mag", "def", "res", "dex"];
const STRENGTH = 0.1;
const ENCOUNTERS = 0.5;

/** Adds what a member near the hero gives him, as long as he gives it. */
export function strengthen(isStrong: () => boolean, meetsMore: () => boolean) {
  blessWith(() => (isStrong() ? STRENGTHENED.map((stat) => [stat, STRENGTH] as const) : []));
  layer(G, "boost", (earlier) => (key) => earlier(key) + (key === "enc" && meetsMore() ? ENCOUNTERS : 0));
}

/** Credits what members have won for the hero, too. */
export function receiveExp(shares: number[], givers = "") {
  const gained = shares.reduce((sum, exp) => sum + expGain(exp), 0);
  const levels = shares.flatMap((exp) => G.gainExp(exp));
  G.save();
  const total = `Party EXP +${fmt(gained)}`;
  G.toast(givers ? `${total} (${givers})` : total, "good");
  for (const level of levels) G.toast(`Level up! Lv ${level}`, "good");
  G.ui.updateHud();
}
