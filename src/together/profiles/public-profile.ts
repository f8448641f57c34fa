/** What the hero shows of himself to everybody: it goes to the server with each sync. */

import { FIRST_RATING } from "../../arena/duels";
import { fixed } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import type { Slot } from "../../data/gear-quality";
import { metric } from "../../data/lifetime-metrics";
import { standing } from "../../progress/achievements/achievements";
import { G } from "../../registry";
import type { PublicProfile } from "./profile-form";

declare module "../../registry" {
  interface Social {
    snapshot(): PublicProfile;
  }
}

/**
 * Buildings past the thirtieth are cut off in list order, so the message stays bounded however
 * much the hero has built.
 */
const MOST_BUILDINGS = 30;

export function install() {
  G.social.snapshot = snapshot;
}

/**
 * Reads G afresh at each call, so nothing has to be kept up to date between two syncs. A class
 * that G.classDef doesn't know is shown by its raw id, with tier 1.
 */
function snapshot(): PublicProfile {
  const { player, originTown, buildings } = G.state;
  const hero = G.classDef(player.classId);
  // The empty object keeps the destructuring from throwing where there is no town. Below, lat and
  // lng are compared with null, not tested for truth, because 0 is a sound coordinate.
  const { name, lat, lng } = originTown ?? {};
  return {
    v: 1,
    t: Date.now(),
    className: hero?.name ?? player.classId,
    tier: hero?.tier ?? 1,
    spec: G.specDef(player)?.name ?? null,
    title: G.state.cosm.title ?? null,
    look: G.heroLook(),
    faction: G.factionLabel(),
    originTown: lat != null && lng != null ? { name, lat, lng } : null,
    buildings: buildings
      .slice(0, MOST_BUILDINGS)
      .map(({ id, type, level = 1, pos }) => ({ id, type, level, pos })),
    stats: stats(),
    equipment: Object.entries(G.getEquipped()).flatMap(([slot, uid]) => gear(slot as Slot, uid)),
    achievements: deeds(),
    medals: G.ACH.map((track) => ({ name: track.name, got: standing(track).got })),
  };
}

function stats(): PublicProfile["stats"] {
  const { maxHp, maxMp, maxWard, weaponEl, ...sums } = G.calcStats(G.state.player, "default");
  const { att, def, mag, res, dex, crit } = sums;
  const el = own(G.ELEMENTS, weaponEl)?.name ?? null;
  return { hp: maxHp, mp: maxMp, att, def, mag, res, dex, crit, ward: maxWard, el };
}

/**
 * Gives a list of one or none, so that the flatMap in snapshot drops a slot without an item
 * instead of leaving a hole.
 */
function gear(slot: Slot, uid?: string | null): PublicProfile["equipment"] {
  const item = G.itemByUid(uid);
  if (!item) return [];
  const { type, cid = null, tier, el = null, q } = item;
  const { name: quality, color } = G.qualityOf(q);
  // Stats of zero are left out: { att: 12, def: 0 } goes on with att alone.
  const numbers = Object.entries(G.itemStats(item)).flatMap(([stat, n]) => (n ? [[stat, fixed(n, 2)]] : []));
  return [
    {
      slot,
      type,
      cid,
      name: G.itemName(item),
      icon: own(G.ITEM_TYPES, type)?.icon ?? "sword",
      q: quality,
      color,
      tier,
      el,
      stats: Object.fromEntries(numbers),
    },
  ];
}

/**
 * The leading 0 in Math.max matters for a hero without tower floors: an empty list would give
 * -Infinity, which JSON turns into null.
 */
function deeds() {
  const { player, cosm, towerBestFloors } = G.state;
  const { kills, bosses, dungeons, walked, caches, groups = 0, deaths } = player.stats;
  return {
    kills,
    bosses,
    dungeons,
    walked,
    caches,
    groups,
    deaths,
    classes: metric("classes"),
    cosmetics: cosm.owned.length,
    arena: G.state.arena?.rating ?? FIRST_RATING,
    spire: Math.max(0, ...Object.values(towerBestFloors)),
  };
}
