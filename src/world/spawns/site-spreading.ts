/** Moves sites that would hide one another, always to the same spots. */
import { hash } from "../../basics/chance";
import { distM, offsetM, type Position, radians } from "../../basics/places";
import type { MapEntity, SiteType } from "../../bestiary/map-entity";
import { G, provide } from "../../registry";
import { SITE_KINDS } from "../site-kinds";

declare module "../../registry" {
  interface World {
    /** The room that a site needs, in metres around it. */
    entRadiusM(site: MapEntity): number;
    /** Who is placed first, lower first. */
    entPriority(site: MapEntity): number;
    /** The middle of a site's picture. */
    visCenter(type: SiteType, pos: Position): Position;
  }
}

/** Turns by it never meet again. */
const GOLDEN_ANGLE = 2.399963229728653;
const NEAREST_M = 20;

export function install() {
  provide(G.world, { entRadiusM, entPriority, visCenter });
}

function entRadiusM({ type, rank }: MapEntity) {
  return type === "monster" && rank === "boss" ? 22 : (SITE_KINDS[type]?.room ?? 14);
}

function entPriority({ type, rank }: MapEntity) {
  return type === "monster" && rank === "boss" ? 7 : (SITE_KINDS[type]?.turn ?? 9);
}

function visCenter(type: SiteType, pos: Position) {
  return SITE_KINDS[type]?.tall ? offsetM(pos, 0, 28) : pos;
}

/** Places the sites in their order. Those of the hero's circle stay within `reach` of him. */
export function spread(sites: MapEntity[], hero: Position, reach: number) {
  const placed: { center: Position; radius: number }[] = [];
  for (const site of sites) {
    const radius = G.world.entRadiusM(site);
    const centerAt = (spot: Position) => G.world.visCenter(site.type, spot);
    const stands = site.type === "building" || site.isExploreGroup;
    if (!stands) site.pos = freeSpot(site, hero, reach, collides);
    placed.push({ center: centerAt(site.pos), radius });

    function collides(spot: Position, closeness: number) {
      if (site._inCircle) {
        const away = distM(hero, spot);
        if (away > reach || away < NEAREST_M) return true;
      }
      const center = centerAt(spot);
      return placed.some((other) => areCloser(center, other.center, (radius + other.radius) * closeness));
    }
  }
  return sites;
}

function freeSpot(
  site: MapEntity,
  hero: Position,
  reach: number,
  collides: (spot: Position, closeness: number) => boolean,
): Position {
  site._origPos ??= site.pos;
  if (site._inCircle && distM(hero, site._origPos) > reach) {
    site._origPos = polar(hero, 95, directionOf(hash("clamp", site.id)));
  }
  const base = site._origPos;
  if (!collides(base, 1)) return base;

  const seed = hash("sep", site.id);
  const angle = (step: number) => directionOf(seed) + step * GOLDEN_ANGLE;
  for (let step = 1; step <= 24; step++) {
    const spot = polar(base, 12 + 5 * step, angle(step));
    if (!collides(spot, 1)) return spot;
  }
  if (!site._inCircle) return base;
  for (let step = 1; step <= 28; step++) {
    const spot = polar(hero, 26 + ((19 * step) % 106), angle(step));
    if (!collides(spot, 0.55)) return spot;
  }
  return polar(hero, 32 + (seed % 96), angle(0));
}

function directionOf(seed: number) {
  return radians(seed % 360);
}

/** So far from a position, at an angle that turns from east towards north. */
export function polar(pos: Position, metres: number, angle: number) {
  return offsetM(pos, metres * Math.cos(angle), metres * Math.sin(angle));
}

/** Most sites are apart by their latitude alone. */
function areCloser(a: Position, b: Position, metres: number) {
  return Math.abs(a[0] - b[0]) * 111_190 < metres && distM(a, b) < metres;
}
