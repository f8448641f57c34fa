/** What hunters walk to: Starlit monsters, marked for the hour, and Quarry Beacons, which move every hour. */
import { hash, type Random, rng } from "../../basics/chance";
import { clamp } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import { distM, type Position } from "../../basics/places";
import { HOUR, knownTime } from "../../basics/time";
import type { MapEntity } from "../../bestiary/map-entity";
import { heroTier } from "../../data/tiers";
import { G, layer } from "../../registry";
import { button, wayOut } from "../../ui/parts";
import { front, sitePopup } from "../sites/site-popup";
import { addSites } from "../spawns/map-contents";
import { type Cell, cellsAround, type Grid, spotIn } from "../spawns/seeded-grid";
import { minutesUntil, TALLIES, type Tally, type Vigil } from "./vigils";

declare module "../../bestiary/map-entity" {
  interface MapEntity {
    /** A Starlit monster. */
    luminescent?: boolean;
    /** Of a Quarry Beacon. */
    siteKind?: Quarry;
    /**
     * From 1 to 11. It sets the tier of the foe, and from 5 on the Beacon pays one Wild Hunt Tally
     * more.
     */
    siteTier?: number;
    /** Until then it is cleared. */
    cdUntil?: number;
  }
}

declare module "../../battle/rules/actors" {
  interface BattleOptions {
    /** The Quarry Beacon at which the fight has begun. */
    huntingSite?: MapEntity;
  }
}

type Quarry = keyof typeof QUARRIES;

interface QuarryDef {
  title: string;
  rewards: string;
  /** The colour of its fire. */
  filter: string;
  /** What it pays besides the Wild Hunt Tally; the vigil raises that. */
  tally?: Tally;
  /**
   * Must be given wherever `tally` is, since `clearBeacon` looks it up without a check.
   */
  vigil?: Vigil;
}

/**
 * The keys make up the type `Quarry`, so a new kind starts here; `quarryOf` decides how often it
 * turns up.
 */
const QUARRIES = {
  beast: {
    title: "Wild Quarry Beacon",
    rewards: "Wild Hunt Tally",
    filter: "saturate(1.2) brightness(1.08)",
  },
  arisen: {
    title: "Arch-Foe Quarry Beacon",
    rewards: "Wild Hunt Tally + Arch-Foe Tally",
    filter: "hue-rotate(-35deg) saturate(1.45) brightness(1.08)",
    tally: "watch_arisen",
    vigil: "arisen",
  },
  starlit: {
    title: "Starlit Quarry Beacon",
    rewards: "Wild Hunt Tally + Starlit Tally",
    filter: "hue-rotate(185deg) saturate(1.3) brightness(1.22)",
    tally: "watch_rarity",
    vigil: "scarce",
  },
} as const satisfies Record<string, QuarryDef>;

const GRID: Grid = { height: 0.0022, width: 0.0033, margin: 0.18 };
const SIGHT_M = 450;
const BEACON_LEVEL = 15;
/**
 * Levels above the hero: at level 160 the Arch-Foe is rolled for 164.
 */
const ARCH_FOE_LEAD = 4;
/** Of a thousand. */
const BEACONS = { usual: 280, called: 450 };
const STARLIT_GNOSIS = 60;

export function install() {
  layer(G.world, "entitiesAround", (earlier) => (pos) => markStarlit(earlier(pos)));
  addSites(beaconsAround);
  layer(G, "variantFilter", (earlier) => (ent) => {
    const filter = earlier(ent);
    if (!ent.luminescent) return filter;
    return `${filter && filter !== "none" ? `${filter} ` : ""}saturate(1.38) brightness(1.18)`;
  });
  G.screens.ent_hunting_site = openBeacon;
  // A lost or broken-off fight pays nothing and does not clear its Beacon.
  G.bus.on("fightEnd", (win) => win && payHunter());
}

const isLit = (vigil: Vigil) => G.worldHunts.candleActive(vigil);
const hour = () => Math.floor(Date.now() / HOUR);

function markStarlit(sites: MapEntity[]) {
  if (!G.state.player) return sites;
  // The candles do not add up: while the Starlit one burns, the other changes nothing here.
  const chance = isLit("scarce") ? 0.34 : isLit("fallen") ? 0.16 : 0.08;
  const now = hour();
  for (const site of sites) {
    if (site.type !== "monster" || site.rank === "raid" || site.luminescent) continue;
    // Id and hour decide, so a monster gets the same answer however often the map asks within the
    // hour. A hash ending in 200 gives 0.2, which is marked at 0.34 but not at 0.16. A higher
    // chance thus adds marks and takes none away.
    if ((hash(site.id, now) % 1000) / 1000 < chance) site.luminescent = true;
  }
  return sites;
}

function beaconsAround(pos: Position) {
  // Written as a negation so that a missing player, whose level compares as false, gets no Beacons
  // either.
  if (!(G.state.player?.level >= BEACON_LEVEL)) return [];
  const called = G.state.hunting.decreeUntil > Date.now() || isLit("arisen") || isLit("fallen");
  const most = called ? BEACONS.called : BEACONS.usual;
  return cellsAround(GRID, pos, 1).flatMap((cell) => beaconIn(cell, most, pos) ?? []);
}

function beaconIn(cell: Cell, most: number, hero: Position): MapEntity | undefined {
  const seed = hash("hunt_site", ...cell, hour());
  // The same seed is held against either limit: a remainder of 300 is empty at 280 and holds a
  // Beacon at 450. A decree or candle therefore adds Beacons without moving those already there.
  if (seed % 1000 >= most) return undefined;
  // Spot, kind and tier are drawn from one sequence in this order; swapping the draws would change
  // the Beacons of the running hour.
  const r = rng(seed);
  const pos = spotIn(GRID, cell, r);
  // The hour is left out, so a cleared cell stays empty for its full hour even when the Beacons
  // move meanwhile. Cleared at 8:50, it is free again at 9:50, not at 9:00.
  const id = `hsite:${cell.join(":")}`;
  const cdUntil = clearedUntil(id);
  if (distM(hero, pos) > SIGHT_M || cdUntil > Date.now()) return undefined;
  const siteKind = quarryOf(r);
  // One in four is a tier below the hero's, though not below 1.
  const siteTier = clamp(heroTier() - (r() < 0.25 ? 1 : 0), 1, 11);
  const { filter } = QUARRIES[siteKind];
  return {
    id,
    type: "hunting_site",
    siteKind,
    siteTier,
    cdUntil,
    pos,
    sprite: "places/hunting_site",
    filter,
  };
}

function quarryOf(r: Random): Quarry {
  // Without its candle an Arch-Foe comes in 28% of cases. With it the second draw still follows a
  // failed first: 0.6 + 0.4 × 0.28, about 71%.
  if ((isLit("arisen") && r() < 0.6) || r() < 0.28) return "arisen";
  // Starlit Beacons need their candle: 45% of what the Arch-Foes leave, so about 32% if that
  // candle burns alone.
  return isLit("scarce") && r() < 0.45 ? "starlit" : "beast";
}

const clearedUntil = (beacon: string) => knownTime(own(G.state.hunting.siteCds, beacon));

function openBeacon(beacon: MapEntity) {
  const { title, rewards } = QUARRIES[beacon.siteKind ?? "beast"];
  const until = clearedUntil(beacon.id);
  sitePopup(
    { dim: true },
    front(beacon, `${title} · T${beacon.siteTier}`, `Rewards: ${rewards}`),
    until > Date.now()
      ? h("p", {}, `Secured! Beacon respawns in ${minutesUntil(until)} minutes.`)
      : button("⚔ Begin Hunt", () => engage(beacon), "red big wide"),
    wayOut("Leave", "wide"),
  );
}

function engage(beacon: MapEntity) {
  // Read anew, as the popup shows the state of the moment at which it was opened.
  const until = clearedUntil(beacon.id);
  if (until > Date.now()) {
    return G.toast(`Quarry Beacon respawns in ${minutesUntil(until)}m.`, "warn");
  }
  const { id, siteKind, siteTier, pos } = beacon;
  const isArch = siteKind === "arisen";
  const { level } = G.state.player;
  const tier = siteTier ?? G.tierForLevel(level);
  const roll = G.rollMonster(
    Math.random,
    level + (isArch ? ARCH_FOE_LEAD : 0),
    tier,
    isArch ? "boss" : "normal",
  );
  // The time in the id keeps a second fight at the same Beacon apart from the first.
  const foe: MapEntity = { ...roll, id: `hs_mob_${id}_${Date.now()}`, type: "monster", pos };
  if (siteKind === "starlit") foe.luminescent = true;
  G.ui.closePopup();
  // The Beacon travels with the battle's options, where `payHunter` finds it after the win.
  G.battle.start(foe, { huntingSite: beacon });
}

function payHunter() {
  const { ent, opts } = G.battle;
  // A Starlit foe from a Beacon is paid here and again by `clearBeacon`; one met on the map gets
  // just this part.
  if (ent.luminescent) {
    const count = isLit("scarce") ? 2 : 1;
    G.worldHunts.addWatchProof("watch_rarity", count);
    G.gain({ orns: STARLIT_GNOSIS * heroTier() });
    later(350, `✨ Starlit victory: +${count} Starlit Tally!`);
  }
  if (opts.huntingSite) clearBeacon(opts.huntingSite);
}

function clearBeacon({ id, siteKind = "beast", siteTier = 1 }: MapEntity) {
  const { hunting } = G.state;
  // Cooldowns that have run out are dropped here, so the save record does not gather old cells.
  const running = Object.entries(hunting.siteCds).filter(([, until]) => until > Date.now());
  hunting.siteCds = { ...Object.fromEntries(running), [id]: Date.now() + HOUR };

  const { tally, vigil }: QuarryDef = QUARRIES[siteKind];
  const gains: [Tally, number][] = [["watch_beast", siteTier >= 5 ? 3 : 2]];
  // The candle counts if it burns at the moment of victory, not when the hunt began.
  if (tally) gains.push([tally, isLit(vigil!) ? 3 : 2]);
  for (const [one, count] of gains) G.worldHunts.addWatchProof(one, count);
  G.save();
  // The cooldown is already set by now, so the refresh that follows does not put the Beacon back.
  G.map.removeEnt(id);
  G.map.refreshSpawns(true);
  const told = gains.map(([one, count]) => `+${count} ${TALLIES[one].name}`);
  later(420, `🎯 Quarry cleared! ${told.join(" · ")}`);
}

/** Over the result of the fight. */
function later(ms: number, text: string) {
  setTimeout(() => G.toast(text, "good"), ms);
}
