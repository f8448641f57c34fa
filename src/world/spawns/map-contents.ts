/** Everything that the map shows around a position, in the order in which it is drawn. */
import { hash, rng } from "../../basics/chance";
import { round } from "../../basics/numbers";
import { distM, type Position } from "../../basics/places";
import { SECOND } from "../../basics/time";
import type { MapEntity } from "../../bestiary/map-entity";
import { heroTier } from "../../data/tiers";
import { G, layer } from "../../registry";
import { polar, spread } from "./site-spreading";
import { moreEncounters } from "./spawn-cells";
import { isEmptied } from "./used-sites";

declare module "../../registry" {
  interface World {
    /** Updates the hero's own pack too. */
    entitiesAround(pos: Position): MapEntity[];
  }
}

declare module "../../save/save-record" {
  interface WorldMemory {
    /** Monsters of this hero alone, so that there is always somebody to fight within reach. */
    localPack?: MapEntity[];
    _packSeq?: number;
  }
  interface StoredSite extends MapEntity {}
}

const OUTER_CELLS = 2;
const PACK = 15;
/** Boss and raid are seen from afar. */
const FAR_M = 2000;
const NEAR_M = 900;
const BUILDINGS_M = 1500;
/** The pack keeps a little inside the ring. */
const RIM_M = 12;
const BOSS_ABOVE = 20;

export function install() {
  G.world.entitiesAround = entitiesAround;
}

/** Lets the sites of a later module stand behind those that the map shows already. */
export function addSites(around: (pos: Position) => MapEntity[]) {
  layer(G.world, "entitiesAround", (earlier) => (pos) => [...earlier(pos), ...around(pos)]);
}

function entitiesAround(pos: Position) {
  const reach = G.viewRange() - RIM_M;
  const sites = [...cellSites(pos), ...storedSites(pos), ...buildings(pos)];
  sites.push(...pack(pos, reach, sites));
  const known = new Set(sites.map(({ id }) => id));
  for (const group of G.traveler.worldEntitiesAround(pos)) if (!known.has(group.id)) sites.push(group);

  const shown = sites.filter((site) => !G.world.isUsed(site.id) && isShown(site, pos, reach));
  return spread(shown.sort(byPriority), pos, reach);
}

function cellSites(pos: Position) {
  const [cx0, cy0] = G.world.cellOf(pos);
  const inner = G.CONFIG.viewCells;
  const outer = inner + OUTER_CELLS;
  const sites: MapEntity[] = [];
  for (let dx = -outer; dx <= outer; dx++) {
    for (let dy = -outer; dy <= outer; dy++) {
      const isInner = Math.max(Math.abs(dx), Math.abs(dy)) <= inner;
      sites.push(...G.world[isInner ? "genCell" : "genOuterCell"](cx0 + dx, cy0 + dy));
    }
  }
  return sites;
}

function storedSites(pos: Position) {
  const now = Date.now();
  return Object.values(G.state.world.persist).filter((site) => {
    const sight = site.type === "raid" || site.rank === "boss" ? FAR_M : NEAR_M;
    return !site.done && !isEmptied(site) && (site.exp ?? 0) > now && distM(pos, site.pos) < sight;
  });
}

/** The hero's own, then those of the town that he visits; who is in both is shown once, as the hero's. */
function buildings(pos: Position) {
  const { buildings, visitingTown } = G.state;
  const near = [...buildings, ...(visitingTown?.buildings ?? [])].filter(
    (building) => building.pos && distM(pos, building.pos) < BUILDINGS_M,
  );
  return near.filter(({ id }, i) => near.findIndex((one) => one.id === id) === i).map(G.buildingEntity);
}

/** Fills the circle around the hero up, and gives the monsters that belong to him alone. */
function pack(pos: Position, reach: number, sites: MapEntity[]) {
  const { world, player } = G.state;
  const isInside = (site: MapEntity) =>
    !!site.pos && !G.world.isUsed(site.id) && distM(pos, site.pos) <= reach;
  const members = (world.localPack ?? []).filter(isInside);
  world.localPack = members;

  let inside = 0;
  for (const site of sites) {
    if (site.type !== "monster" || site.rank === "boss" || !isInside(site)) continue;
    site._inCircle = true;
    inside++;
  }
  const wanted = round(PACK * Math.max(0.4, 1 + 0.35 * moreEncounters()));
  const now = Date.now();
  let sequence = world._packSeq ?? 1;
  while (inside + members.length < wanted) {
    const r = rng(hash("lpack", now, sequence++, members.length));
    const angle = 2 * Math.PI * r();
    const spot = polar(pos, 24 + 108 * Math.sqrt(r()), angle);
    members.push({
      id: `mp:${sequence}:${Math.floor(now / SECOND)}`,
      type: "monster",
      pos: spot,
      _origPos: spot,
      ...G.rollMonster(r, player.level, heroTier()),
    });
  }
  world._packSeq = sequence;
  for (const member of members) member._inCircle = true;
  return members;
}

/** Beyond the circle few ordinary monsters stay in sight, just out of reach. */
function isShown(site: MapEntity, pos: Position, reach: number) {
  if (site.type !== "monster" || site.isExploreGroup) return true;
  if (site.rank === "boss") {
    capBoss(site);
    return true;
  }
  if (site._inCircle) return true;
  const away = distM(pos, site.pos);
  return away <= reach || (away >= 165 && away <= 260 && hash("keepOut", site.id) % 12 === 0);
}

function capBoss(site: MapEntity) {
  const highest = G.state.player.level + BOSS_ABOVE;
  if ((site.level ?? 0) <= highest) return;
  site.level = highest;
  site.tier = G.tierForLevel(highest);
}

/** Always the same order, so that nothing flickers. */
function byPriority(a: MapEntity, b: MapEntity) {
  return G.world.entPriority(a) - G.world.entPriority(b) || (a.id < b.id ? -1 : 1);
}
