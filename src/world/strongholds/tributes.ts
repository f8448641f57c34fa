/** What the hero's Seats yield: one tribute a day each, which waits until he collects it. */

import { type Finds, wasGiven } from "../../bag/purse";
import { shuffled } from "../../basics/chance";
import { clamp, fmt, GOLD_SCALE, round } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { distM } from "../../basics/places";
import { DAY, knownTime, utcDay } from "../../basics/time";
import { G, provide } from "../../registry";
import { isOn } from "../../save/preferences";
import { heldSeats, isWarded, type SettlementRecord, type SettlementSlot } from "./seats";

declare module "../../registry" {
  interface Settle {
    REWARDS: Record<string, TributeDef>;
    /** The three tributes from which the holder of a Seat chooses. */
    offers(slot: SettlementSlot): string[];
    /** Lays aside what today's Seats yield. */
    payout(): void;
  }
}

declare module "../../save/save-record" {
  interface SaveState {
    pendingTributes: PendingTribute[];
  }
}

interface TributeDef {
  n: string;
  img: string;
  /** Gives it, and tells what it was. `once` names the Seat and the day. */
  give(m: number, once?: string): string;
}

export interface PendingTribute {
  /** Of one Seat and one day. Another game writes none. */
  id?: string;
  title: string;
  rwKey: string;
  mult: number;
  distMult: string;
}

const OFFERS = 3;
const PAYOUT_BEATS = 60;

export function install() {
  provide(G.settle, { REWARDS: tributes(), offers, payout: accrueTributes });
  G.bus.on("beat", (beats) => {
    if (beats % PAYOUT_BEATS || !G.state?.player) return;
    const before = tributesDue().length;
    G.settle.payout();
    if (tributesDue().length > before && isOn("notifWorld"))
      G.toast("The tributes of your Strongholds are ready.", "good");
  });
}

function tributes(): Record<string, TributeDef> {
  return {
    orns: tribute("Gnosis", "aeon/gnosis", (m) => ({ orns: round(45 * m) })),
    gold: tribute("Gold", "aeon/gold", (m) => ({ gold: round(4500 * m * GOLD_SCALE) }), "gold"),
    mats: tribute("Materials", "aeon/wood", (m) => ({
      mats: {
        wood: round(4 * m),
        stone: round(4 * m),
        ore: round(3 * m),
        crystal: Math.max(0, round(m / 3)),
      },
    })),
    proofs: tribute("Dominion Seals", "ui/party", (m) => ({ proofs: { conquest: atLeastOne(0.7 * m) } })),
    crown: tribute("Sovereign Crests", "ui/kingdom", (m) => ({ proofs: { crown: atLeastOne(0.5 * m) } })),
    sigils: tribute("Arena Sigils", "ui/arena", (m) => ({ arenaTokens: atLeastOne(m / 2) })),
  };
}

const atLeastOne = (count: number) => Math.max(1, round(count));

function tribute(n: string, img: string, worth: (m: number) => Finds, unit = n): TributeDef {
  const give = (m: number, once?: string) => {
    const finds = worth(m);
    G.gain(finds, once);
    const { mats, proofs, ...coins } = finds;
    if (mats) return G.matsText(mats);
    const [count] = Object.values({ ...coins, ...proofs }) as number[];
    return `${fmt(count)} ${unit}`;
  };
  return { n, img, give };
}

/** Saved at once: no reload brings better ones. */
function offers(slot: SettlementSlot) {
  const { REWARDS } = G.settle;
  const known = slot.offers?.filter((key) => own(REWARDS, key)) ?? [];
  if (known.length === OFFERS) return known;
  slot.offers = shuffled(Object.keys(REWARDS)).slice(0, OFFERS);
  G.save();
  return slot.offers;
}

/** A Seat yields once a day, and on no day twice: neither a clock set back nor a lost note of the day helps. */
function accrueTributes() {
  if (!G.state?.player) return;
  const { pendingTributes } = G.state;
  const today = utcDay();
  const asked = new Set<string>();
  for (const { area, record, bracket, seat } of heldSeats()) {
    const { reward, accruedDay = 0 } = seat;
    if (!reward) continue;
    const last = Math.floor(knownTime(accruedDay * DAY) / DAY);
    seat.accruedDay = Math.max(last, today);
    if (last >= today) continue;
    asked.add(area);
    const id = `${area}:${bracket.k}:${today}`;
    if (isPaid({ id }) || pendingTributes.some((one) => one.id === id)) continue;
    const far = distanceFactor(record);
    pendingTributes.push({
      id,
      title: `${bracket.title} of ${record.name}`,
      rwKey: reward,
      mult: (bracket.t[0] + 1) * careOf(seat) * far,
      distMult: far.toFixed(2),
    });
  }
  // Who has lost his Seat hears of it within a day, also far from it.
  for (const area of asked) void G.settle.pullSettlementFromServer(area);
}

/** A Seat that nobody looks after yields less from day to day. */
function careOf(seat: SettlementSlot) {
  const { visit, since } = seat;
  const idle = Math.floor((Date.now() - (visit ?? since ?? Date.now())) / DAY);
  return isWarded(seat) ? 1 : clamp(1 - 0.15 * (idle - 1), 0.25, 1);
}

/** The farther from home, the more. */
function distanceFactor({ pos }: SettlementRecord) {
  const { lat, lng } = G.state.originTown ?? {};
  const home = lat != null && lng != null ? ([lat, lng] as const) : G.geo.pos;
  const km = home && pos ? distM([...home], pos) / 1000 : 1;
  return 1 + Math.min(0.85, 0.08 * km);
}

const isPaid = ({ id }: Pick<PendingTribute, "id">) => !!id && wasGiven(id);

/** Those that no other device has collected meanwhile. */
export const tributesDue = () => G.state.pendingTributes.filter((tribute) => !isPaid(tribute));

/** Gives what is due, and tells it, one tribute a line. */
export function collect() {
  const due = tributesDue();
  G.state.pendingTributes = [];
  return due.flatMap(({ id, title, distMult, rwKey, mult }) => {
    const given = own(G.settle.REWARDS, rwKey)?.give(mult, id);
    return given ? `${title} (${distMult}× distance): ${given}` : [];
  });
}
