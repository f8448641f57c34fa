/** What the server knows of the hero's friends and of his party on other phones. */

import type { HeroLook } from "../figures/hero-look";
import { G, provide } from "../registry";
import type { Building, CosmeticsState } from "../save/save-record";

declare module "../registry" {
  interface Social {
    /** The server's last answer; null until the first. */
    st: SocialState | null;
    /** What everybody may see of the hero. */
    snapshot?(): object;
    /** Asks the server again. */
    poll(): Promise<void>;
  }
}

export interface SocialState {
  /** The player's own id. */
  me: string;
  friends: PlayerCard[];
  /** Who asks to become a friend, and whom the player has asked. */
  incoming: PlayerCard[];
  outgoing: PlayerCard[];
  invites: { party_id: string; from: PlayerCard }[];
  party: ServerParty | null;
}

export interface ServerParty {
  leader: string;
  max: number;
  /** The player included. */
  members: PlayerCard[];
  invited: PlayerCard[];
}

/** Another player, as every list shows him. */
export interface PlayerCard {
  id: string;
  name: string;
  level: number;
  classId?: string;
  className?: string;
  tier?: number;
  online?: boolean;
  /** In milliseconds. */
  last_seen?: number | null;
  look?: HeroLook | null;
  cosm?: Partial<Pick<CosmeticsState, "outfit" | "aura" | "mani" | "mani2" | "title">> | null;
  /** Of a party member: he counts for its bonuses. */
  active?: boolean;

  // Only friends and party members hear where somebody is and lives.
  lat?: number | null;
  lon?: number | null;
  originTown?: { name?: string; lat?: number; lng?: number } | null;
  buildings?: Building[];
}

export function install() {
  provide(G.social, { st: null, poll: async () => {} });
}
