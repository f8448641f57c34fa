/** Badges: what the hero shows of his deeds on his public profile. */

import { isHeard } from "../../online/ask-server";
import { G, provide } from "../../registry";

declare module "../../registry" {
  interface Companions {
    BADGES: BadgeDef[];
    /** The badges of any player, by their ids, in the order of the table. */
    badgesOf(player: { badges?: string[] }): BadgeDef[];
    /** Those that the hero wears. */
    equippedBadges(): BadgeDef[];
    /** Tells the server of them, when it doesn't know them yet. */
    deliverBadges(): Promise<void>;
  }
}

declare module "../../save/save-record" {
  interface SaveState {
    /** In the order in which they were put on. */
    profileBadges: string[];
    /** The server has yet to hear of them. */
    hasNewBadges?: boolean;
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
const DELIVERY_BEATS = 60;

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
    deliverBadges: messenger(),
  });
  G.bus.on("beat", (beats) => {
    if (beats % DELIVERY_BEATS === 0) void G.companions.deliverBadges();
  });
}

/** The whole list, one after the other; what gets no answer is told again the next time. */
function messenger() {
  let under = Promise.resolve();
  return () => {
    under = under.then(async () => {
      const { hasNewBadges, profileBadges: badges } = G.state ?? {};
      if (!hasNewBadges || !(await isHeard("/player/badges", { badges }))) return;
      if (G.state?.profileBadges.join() !== badges?.join()) return;
      G.state.hasNewBadges = false;
      G.save({ noSync: true });
    });
    return under;
  };
}

export const isWorn = ({ id }: BadgeDef) => G.state.profileBadges.includes(id);
export const isEarned = ({ reached, goal }: BadgeDef) => reached() >= goal;

/** Puts a badge on, or takes it off. */
export function turnBadge(badge: BadgeDef) {
  const { profileBadges } = G.state;
  if (isWorn(badge)) G.state.profileBadges = profileBadges.filter((id) => id !== badge.id);
  else if (profileBadges.length >= MOST_WORN) return G.toast("Max 3 badges equipped.", "warn");
  else G.state.profileBadges = [...profileBadges, badge.id];
  G.state.hasNewBadges = true;
  G.save();
  void G.companions.deliverBadges();
  G.ui.rerender();
}
