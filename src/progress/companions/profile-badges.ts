/** Badges: what the hero shows of his deeds on his public profile. */

import { anything, tryServer } from "../../online/ask-server";
import { G, provide } from "../../registry";

declare module "../../registry" {
  interface Companions {
    BADGES: BadgeDef[];
    /** The badges of any player, by their ids, in the order of the table. */
    badgesOf(player: { badges?: string[] }): BadgeDef[];
    /** Those that the hero wears. */
    equippedBadges(): BadgeDef[];
  }
}

declare module "../../save/save-record" {
  interface SaveState {
    /** In the order in which they were put on. */
    profileBadges: string[];
  }
}

export interface BadgeDef {
  id: string;
  name: string;
  icon: string;
  /** Its colour. */
  metal: string;
  /** What it takes, and how far the hero is. */
  goal: number;
  reached(): number;
}

export const MOST_WORN = 3;

const orderLevel = (order: string) => () => G.guilds.ensure(order).lvl;

// biome-ignore format: one row a line
const BADGES: BadgeDef[] = [
  { id: "b_veteran", name: "Kenoma Survivor", icon: "⚔️", metal: "#c9822e", goal: 25, reached: () => G.state.player.level },
  { id: "b_archon", name: "Pleroma Ascendant", icon: "👑", metal: "#ffd36b", goal: 150, reached: () => G.state.player.level },
  { id: "b_slayer", name: "Abyss Slayer", icon: "💀", metal: "#c3cbd6", goal: 250, reached: () => G.state.player.stats.kills },
  { id: "b_horizon", name: "Horizon Strider", icon: "🧭", metal: "#6ee7b7", goal: 5, reached: orderLevel("distance") },
  { id: "b_chronicle", name: "Chronicle Keeper", icon: "🏛️", metal: "#e0c9a0", goal: 5, reached: orderLevel("monument") },
  { id: "b_vanguard", name: "Crown Vanguard", icon: "🕯️", metal: "#ff9b6a", goal: 5, reached: orderLevel("watch") },
  { id: "b_wharf", name: "Reef-Caster", icon: "🎣", metal: "#7dd3fc", goal: 10, reached: () => G.state.fishing.totalCaught },
  { id: "b_supporter", name: "Halvenir Patron", icon: "☕", metal: "#d79aff", goal: 0, reached: () => 1 },
];

export function install() {
  provide(G.companions, {
    BADGES: [...BADGES],
    badgesOf: ({ badges = [] }) => G.companions.BADGES.filter(({ id }) => badges.includes(id)),
    equippedBadges: () => G.companions.badgesOf({ badges: G.state.profileBadges }),
  });
}

export const isWorn = ({ id }: BadgeDef) => G.state.profileBadges.includes(id);
export const isEarned = ({ reached, goal }: BadgeDef) => reached() >= goal;

/** Puts a badge on, or takes it off. */
export function turnBadge(badge: BadgeDef) {
  const { profileBadges } = G.state;
  if (isWorn(badge)) G.state.profileBadges = profileBadges.filter((id) => id !== badge.id);
  else if (profileBadges.length >= MOST_WORN) return G.toast("Max 3 badges equipped.", "warn");
  else profileBadges.push(badge.id);
  G.save();
  void tryServer("/player/badges", anything, { badges: G.state.profileBadges }); // the next change sends the whole list again
  G.ui.rerender();
}
