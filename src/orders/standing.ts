/** The hero's standing in the ten Orders: he rises by what he does anyway. */

import { noteOnce } from "../bag/purse";
import { isRecord, own } from "../basics/own-rows";
import { DAY, utcDay } from "../basics/time";
import { G, provide } from "../registry";
import { amount, flag, highest, number, record, table } from "../save/kinds";
import type { SaveState } from "../save/save-record";
import { everEarned, risen } from "./ranks";

declare module "../registry" {
  interface Guilds {
    /** His standing in an Order, to be changed in place. */
    ensure(order: string): OrderProgress;
    /** Raises his rank when it is enough. The caller saves. `once` as for `G.gain`. */
    addXp(order: string, count: number, once?: string): void;
    /** Seals, by their name in the record. The caller saves. */
    addProof(seal: string, count: number): void;
  }
}

declare module "../save/save-record" {
  interface SaveState {
    /** The hero's standing, by Order. */
    guilds: Record<string, OrderProgress>;
  }
}

interface OrderProgress {
  /** The rank. */
  lvl: number;
  /** What was earned since that rank; it grows on at the highest one. */
  xp: number;
  /** Chronicle Resonance in percent, and when the Enclave last saw the hero. */
  karma: number;
  karmaAt: number;
  /** Milestones, by id. */
  claimed: Record<string, boolean>;
  restockAt: number;
}

/** So long the Enclave remembers who stays away. */
export const RESONANCE_LASTS = 7 * DAY;

export function install() {
  provide(G.guilds, {
    ensure,
    addXp,
    addProof: (seal, count) => G.gain({ proofs: { [seal]: count } }),
  });
}

function ensure(order: string): OrderProgress {
  const restockAt = (utcDay() + 1) * DAY;
  const start = { lvl: 1, xp: 0, karma: 0, karmaAt: 0, claimed: {}, restockAt };
  if (!G.state) return start;
  const standing = own(G.state.guilds, order) ?? start;
  G.state.guilds[order] = Object.assign(standing, { restockAt }, order === "distance" && horizonRank());
  if (standing.karma && standing.karmaAt && Date.now() - standing.karmaAt >= RESONANCE_LASTS)
    Object.assign(standing, { karma: 0, karmaAt: 0 });
  return standing;
}

/** The Horizon keeps a record of its own. */
function horizonRank() {
  const { guildLvl: lvl, guildXp: xp } = G.state.traveler;
  return { lvl, xp };
}

function addXp(order: string, count: number, once?: string) {
  if (!(count > 0)) return;
  const isHorizon = order === "distance";
  if (once) noteOnce(once, isHorizon ? "traveler guildXp" : `guilds ${order} xp`, count);
  const standing = G.guilds.ensure(order);
  const { lvl: before } = standing;
  const { lvl, xp } = risen(order, before, standing.xp + count);
  Object.assign(standing, { lvl, xp });
  if (isHorizon) Object.assign(G.state.traveler, { guildLvl: lvl, guildXp: xp });
  if (order === "monument") standing.karmaAt = Date.now();
  const { name = order } = own(G.guilds.GUILDS, order) ?? {};
  for (let rank = before + 1; rank <= lvl; rank++) G.toast(`${name} reached Rank ${rank}!`, "good");
}

// ---------- Of two devices ----------

const standings = table(
  record<OrderProgress>({
    lvl: highest.or(1),
    xp: amount.or(0),
    karma: number.or(0),
    karmaAt: number.or(0),
    claimed: table(flag).or({}),
    restockAt: highest.or(0),
  }),
).or({});

/** What both devices have earned in an Order adds up, though one of them has risen with it. */
export const standingKind: typeof standings = {
  ...standings,
  merge(...copies) {
    const merged = standings.merge(...(copies.map(inSums) as typeof copies)) as SaveState["guilds"];
    for (const [order, { lvl, xp }] of Object.entries(merged))
      Object.assign(merged[order], risen(order, lvl, xp));
    return merged;
  },
};

/** All that was ever earned stands as experience of the first rank. */
function inSums(guilds: unknown) {
  if (!isRecord(guilds)) return undefined;
  const sums = standings.mend(structuredClone(guilds)); // the server's copy may be damaged
  for (const [order, standing] of Object.entries(sums)) {
    // Without what another device has earned too, it may be less than nothing since the last rank.
    standing.xp += Math.min(0, Number((guilds as SaveState["guilds"])[order].xp) || 0);
    Object.assign(standing, { lvl: 1, xp: everEarned(order, standing.lvl, standing.xp) });
  }
  return sums;
}
