/** The eleven tiers of levels, gear, classes, monsters and dungeons. */
import { clamp } from "../basics/numbers";
import { G } from "../registry";

declare module "../registry" {
  interface Registry {
    /** The start level of each tier, tier t at t - 1. */
    TIER_LEVELS: number[];
    MAX_TIER: number;
    /** The highest level that a hero reaches. */
    MAX_LEVEL: number;
    tierForLevel(level?: number): number;
    /** A tier as stars. */
    stars(tier: number): string;
    /** The factor by which stats, prices and gold grow with the tier. */
    tierMul(tier: number): number;
    tierColor(tier: number): string;
    /** Markup of a small badge; takes a number only, since it is put into the page as it is. */
    tierBadge(tier: number): string;
  }
}

const TIER_COLORS = "#cfcfcf #94a3b8 #cd7f32 #fbbf24 #eab308 #4ade80 #38bdf8 #c084fc #f472b6 #ef4444".split(
  " ",
);
const OTHER_TIER_COLOR = "#ffd36b";

export function install() {
  G.TIER_LEVELS = [1, 25, 50, 75, 100, 125, 150, 175, 200, 225, 250];
  G.MAX_TIER = 11;
  G.MAX_LEVEL = 300;
  G.tierForLevel = (level = 1) => Math.max(1, G.TIER_LEVELS.findLastIndex((start) => start <= level) + 1);
  G.stars = (tier) => "★".repeat(clamp(tier, 0, G.MAX_TIER) || 0);
  G.tierMul = (tier) => 1 + 1.15 * (tier - 1) + 0.12 * (tier - 1) ** 2;
  G.tierColor = (tier) => TIER_COLORS[tier - 1] ?? OTHER_TIER_COLOR;
  G.tierBadge = tierBadge;
}

/** The tier of the hero, and of what he can use. */
export function heroTier() {
  return G.tierForLevel(G.state.player.level);
}

function tierBadge(tier: number) {
  const color = G.tierColor(tier);
  return `<span class="t-badge" style="color:${color};border-color:${color}">T${Number(tier)}</span>`;
}
