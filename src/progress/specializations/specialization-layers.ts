/** What the specialization makes of the hero: measured on what he is without his gear, and outermost around it all. */

import { fixed, round } from "../../basics/numbers";
import { isRecord } from "../../basics/own-rows";
import { type HeroStats, maxWard } from "../../hero/hero-stats";
import { G, layer } from "../../registry";
import type { Player } from "../../save/save-record";
import type { ClassPassives } from "../../traits/class-passives";

export function install() {
  layer(G, "classPx", (earlier) => (player) => join(earlier(player), G.specDef(player)?.px));

  let isMeasuring = false;
  layer(G, "calcStats", (earlier) => (player = G.state.player, mode) => {
    const stats = earlier(player, mode);
    const shares = G.specDef(player)?.stats;
    if (!shares || isMeasuring) return stats;
    isMeasuring = true;
    try {
      raise(
        stats,
        shares,
        withoutGear(player, () => earlier(player, mode)),
      );
    } finally {
      isMeasuring = false;
    }
    return stats;
  });
}

/** Numbers add up, lists follow one another, and so it goes on inside of records. */
function join(earlier: ClassPassives, more?: ClassPassives) {
  if (!more) return earlier;
  const joined: Record<string, unknown> = { ...earlier };
  for (const [name, value] of Object.entries(more)) {
    const before = joined[name];
    if (typeof value === "number") joined[name] = (Number(before) || 0) + value;
    else if (Array.isArray(value)) joined[name] = [...((before as unknown[]) ?? []), ...value];
    else joined[name] = isRecord(value) ? join((before as object) ?? {}, value) : value;
  }
  return joined as ClassPassives;
}

/** The hero himself takes his gear off for a moment: what it does besides its stats is read from him. */
function withoutGear(player: Player, measure: () => HeroStats) {
  const { equipped, presets } = player;
  Object.assign(player, { equipped: {}, presets: { default: {} } });
  try {
    return measure();
  } finally {
    Object.assign(player, { equipped, presets });
  }
}

function raise(stats: HeroStats, shares: Record<string, number>, bare: HeroStats) {
  const values = stats as unknown as Record<string, number>;
  for (const [stat, share] of Object.entries(shares)) {
    const own = (bare as unknown as Record<string, number>)[stat];
    if (stat === "crit") stats.crit = fixed(stats.crit + share, 3);
    else if (stat === "ward") stats.wardPct = fixed(stats.wardPct + share, 3);
    else if (own !== undefined) values[stat] = Math.max(1, round(values[stat] + own * share));
  }
  const { hp, mp, wardPct } = stats;
  Object.assign(stats, { maxHp: hp, maxMp: mp, maxWard: maxWard(hp, mp, wardPct) });
}
