// What a player hears of the others: all his lists in one answer, and what anybody shows of himself.
import * as v from "valibot";
import { bondsOf, hasAsked } from "./friends";
import { invitationsOf, partyOf, takeShares } from "./parties";
import { cardOf, profileOf } from "./players";
import { type PlayerCall, player } from "./route";

/** Everybody may ask to be a friend; so many are listed. */
const MOST_ASKING = 100;
const LONGEST_NOTE = 160;

const note = v.object({ bio: v.pipe(v.string(), v.maxLength(2000)) });

export const routes = [
  player("GET /api/social/state", readState),
  { ...player("GET /api/social/profile/:id", readProfile), isLong: true },
  player("POST /api/social/bio", writeNote, note),
];

function readState(call: PlayerCall) {
  const { data, account, now } = call;
  const { friends, outgoing, incoming } = bondsOf(data, account);
  const party = partyOf(data, account);
  const card = (id: string) => cardOf(data, id, now);
  const friendCard = (id: string) => cardOf(data, id, now, true);
  const memberCard = (id: string) => {
    const member = friendCard(id);
    return { ...member, active: member.online };
  };
  return {
    me: account,
    friends: friends.map(friendCard),
    incoming: incoming.slice(0, MOST_ASKING).map(card),
    outgoing: outgoing.map(card),
    invites: invitationsOf(data, account).map(({ id, inviter }) => ({ party_id: id, from: card(inviter) })),
    party: party && {
      leader: party.members[0],
      max: party.max,
      members: party.members.map(memberCard),
      invited: party.invited.map(card),
    },
    exp: takeShares(call),
  };
}

function readProfile({ data, account, now, path: { id } }: PlayerCall) {
  const { name, level, classId, cosm, badges, online, last_seen } = cardOf(data, id, now);
  // Where somebody lives is for his friends, who read it in their lists.
  const { originTown, buildings, ...profile } = profileOf(data, id);
  const { joined, note: bio } = data.row<{ joined: number; note: string }>`
    SELECT joined, note FROM accounts WHERE id = ${id}`!;
  return {
    ...profile,
    id,
    name,
    level,
    classId,
    cosm,
    badges,
    online,
    last_seen,
    bio,
    friends: bondsOf(data, id).friends.length,
    joined: new Date(joined).toISOString().slice(0, 10),
    relation: id === account ? "self" : relation(hasAsked(data, account, id), hasAsked(data, id, account)),
  };
}

function relation(hasAsked: boolean, isAsked: boolean) {
  if (hasAsked) return isAsked ? "friend" : "sent";
  return isAsked ? "received" : "none";
}

function writeNote({ data, account, body }: PlayerCall<typeof note>) {
  const bio = body.bio.trim().slice(0, LONGEST_NOTE);
  data.run`UPDATE accounts SET note = ${bio} WHERE id = ${account}`;
  return { bio };
}
