/** What the player does with friends, from whichever window. */

import type { ServerId } from "../basics/forms";
import { G } from "../registry";
import type { PlayerCard } from "./profiles/profile-form";

type Named = Pick<PlayerCard, "id" | "name">;

/** "accepted" when the other has asked before. */
export function askForFriendship(name: string) {
  // The message depends on the answer: "accepted" makes both friends at once, while any other
  // status, such as "pending", only tells that the request went out.
  return G.social.act("/social/friends/add", { name }, ({ status }) =>
    status === "accepted" ? nowFriends(name) : `Friend request sent to ${name}`,
  );
}

export function acceptFriendship({ id, name }: Named) {
  return G.social.act("/social/friends/respond", { id, accept: true }, nowFriends(name));
}

const nowFriends = (name: string) => `You and ${name} are now friends!`;

export function inviteToParty({ id, name }: Named) {
  return G.social.act("/party/invite", { id }, `Party invitation sent to ${name}`);
}

/**
 * The ids are compared strictly, so the number 7 and the text "7" are not the same mate.
 */
export function isMate(id: ServerId) {
  return G.social.mates().some((mate) => mate.id === id);
}
