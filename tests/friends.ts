/** What the server tells of the hero's friends. */
import type { PlayerCard, SocialState } from "../src/together/social";

interface Others extends Partial<SocialState> {
  /** Of the hero's party; the first one leads it. */
  members?: PlayerCard[];
}

export function newSocialState({ members, ...more }: Others = {}): SocialState {
  const party = members ? { leader: members[0].id, max: 6, members, invited: [] } : null;
  return { me: "1", friends: [], incoming: [], outgoing: [], invites: [], party, ...more };
}
