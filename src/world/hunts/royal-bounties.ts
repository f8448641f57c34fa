/** Royal Bounties: what the Vanguard gives for tallies, some of it only so often a week. */
import { heroTier } from "../../data/tiers";
import { anything, tryServer } from "../../online/ask-server";
import { G } from "../../registry";
import { type BountyLimit, bountyWeek } from "./vigils";

export interface BountyDef {
  name: string;
  /** In Wild Hunt, Arch-Foe and Starlit Tallies. */
  cost: { b: number; a: number; r: number };
  capKey?: BountyLimit;
  capMax?: number;
  /** By which the server hears of it. */
  serverKind?: "level" | "gnosis" | "gold";
  /** The consumable that it is, seen by its own picture if there is no other. */
  item?: string;
  img?: string;
  desc: string;
  grant(): void;
}

const supply = (item: string) => ({ item, grant: () => G.gain({ consumables: { [item]: 1 } }) });

const RELIC = { luck: 3, least: 1.74 };

// biome-ignore format: one row a line
export const BOUNTIES: BountyDef[] = [
  { name: "Archon Class Reliquary", cost: { b: 40, a: 8, r: 4 }, capKey: "chest", capMax: 10, img: "places/chest", desc: "Guarantees a Tier-matched Mythic/Exalted relic usable by your class.", grant: giveRelic },
  { name: "Tome of Astral Ascent (+1 Level)", cost: { b: 35, a: 12, r: 6 }, capKey: "lvl", capMax: 20, serverKind: "level", img: "items/crystal", desc: "Raises your character by 1 full Level (up to 20 per week).", grant: giveLevel },
  { name: "100,000 Gnosis Grant", cost: { b: 30, a: 10, r: 0 }, capKey: "gnosis", capMax: 10, serverKind: "gnosis", img: "aeon/gnosis", desc: "Grant of 100,000 Gnosis.", grant: () => G.gain({ orns: 100_000 }) },
  { name: "65,000,000 Gold Treasury", cost: { b: 20, a: 5, r: 0 }, capKey: "gold", capMax: 10, serverKind: "gold", img: "aeon/gold", desc: "Treasury grant of 65,000,000 Gold.", grant: () => G.gain({ gold: 65_000_000 }) },
  { name: "Royal Tracking Decree", cost: { b: 10, a: 2, r: 0 }, img: "items/ring", desc: "Refreshes all nearby Quarry Beacons for 1 hour.", ...supply("royal_decree") },
  { name: "Tallow Vigil: Starlit (1h)", cost: { b: 8, a: 0, r: 1 }, desc: "Boosts Starlit monster spawns on map for 1 hour.", ...supply("wax_scarce") },
  { name: "Tallow Vigil: Overlord (1h)", cost: { b: 10, a: 1, r: 0 }, desc: "Attracts Arch-Foe Quarry Beacons for 1 hour.", ...supply("wax_arisen") },
  { name: "Spire Key ×2", cost: { b: 18, a: 4, r: 0 }, img: "aeon/key", desc: "Immediate keys to enter Spires of Pleroma.", grant: () => G.gain({ towerKeys: 2 }) },
];

export function priceOf({ cost: { b, a, r } }: BountyDef) {
  return { proofs: { watch_beast: b, watch_arisen: a, watch_rarity: r } };
}

/** Nobody pays for a level above the highest. */
export function isCapped({ capKey, capMax = 0 }: BountyDef) {
  if (capKey === "lvl" && G.state.player.level >= G.MAX_LEVEL) return true;
  return !!capKey && bountyWeek()[capKey] >= capMax;
}

/** Paid at once. The server hears of it, and changes nothing: so a second press finds what the first has left. */
export function claimBounty(bounty: BountyDef) {
  if (isCapped(bounty)) return G.toast("Weekly limit reached for this Bounty.", "warn");
  if (!G.pay(priceOf(bounty))) return G.toast("Insufficient Vanguard Tallies.", "bad");
  const { name, capKey, serverKind, grant } = bounty;
  if (capKey) bountyWeek()[capKey]++;
  grant();
  G.guilds.addXp("watch", 10);
  G.save();
  if (serverKind) void tryServer("/guilds/watch/bounty", anything, { kind: serverKind });
  G.ui.rerender();
  G.toast(`Royal Bounty claimed: ${name}!`, "good");
}

/** Of the kinds that the hero can wear. */
function giveRelic() {
  const tier = heroTier();
  const make = () => G.makeItem(G.randomItemType(), tier, { luck: RELIC.luck });
  let relic = make();
  for (let left = 40; left > 0 && !G.canEquip(relic, G.state.player).ok; left--) relic = make();
  relic.q = Math.max(relic.q ?? 0, RELIC.least);
  G.gain({ items: [relic] });
}

function giveLevel() {
  const { level, exp } = G.state.player;
  G.gainExp(Math.max(1, G.expForLevel(level) - exp));
}
