/** What the server tells of the hero's friends. */
import type { PlayerCard } from "../src/together/profiles/profile-form";
import type { SocialState } from "../src/together/social";

/** A player who plays now; his name is his id. */
export function friend(name: string, more: Partial<PlayerCard> = {}): PlayerCard {
  return { id: name, name, level: 1, classId: "mage", online: true, active: true, ...more };
}

interface Others extends Partial<SocialState> {
  /** Of the hero's party; the first one leads it. */
  members?: PlayerCard[];
}

/** The hero himself is player "1". */
export function newSocialState({ members, ...more }: Others = {}): SocialState {
  const party = members ? { leader: members[0].id, max: 6, members, invited: [] } : null;
  return { me: "1", friends: [], incoming: [], outgoing: [], invites: [], party, ...more };
}
