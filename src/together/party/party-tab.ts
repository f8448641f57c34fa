/** The party, around its fire. */

import type { ServerId } from "../../basics/forms";
import { h } from "../../basics/page-elements";
import type { HeroLook } from "../../figures/hero-look";
import { G } from "../../registry";
import { button, empty, picture, scene, section } from "../../ui/parts";
import { inviteToParty } from "../friend-deeds";
import { lookOf } from "../others-figure";
import { playerRow } from "../player-row";
import type { PlayerCard } from "../profiles/profile-form";
import type { ServerParty, SocialState } from "../social";
import { localPanel } from "./local-party-panel";
import { canShare } from "./party-limits";

const NOBODY = "Add friends first (Friends tab), then invite them here.";
/** Where they stand: from the left in percent, above the ground and high in pixels. */
const PLACES = [
  [35, 4, 122],
  [66, 4, 122],
  [20, 26, 106],
  [82, 26, 106],
  [11, 50, 90],
  [90, 50, 90],
];

/**
 * Without a state there is nothing to list, so only a waiting line and the local panel are
 * returned. Otherwise the array may hold false where a condition fails: the "not in a party" line
 * needs both the server's party and G.state.party to be missing, and the invite section goes away
 * once the members reach party.max. Invited players who have not joined yet do not count towards
 * that limit.
 */
export function partyTab(state: SocialState | null) {
  if (!state) return [empty(waiting("Log in to use the party.")), localPanel()];
  const { party, friends } = state;
  // Members and invited players go into one set of ids, so that a friend who already belongs or
  // has been asked is not offered again. Without a party the set is empty and all friends stay in
  // the list.
  const known = new Set([...(party?.members ?? []), ...(party?.invited ?? [])].map(({ id }) => id));
  const others = friends.filter(({ id }) => !known.has(id));
  return [
    camp(),
    rules(),
    party ? members(party, state.me) : !G.state.party && empty("You are not in a party."),
    (!party || party.members.length < party.max) &&
      section("Invite friends", others.length ? others.map(invitable) : empty(NOBODY)),
    localPanel(),
  ];
}

export function waiting(signedOut: string) {
  // A token without a state means that the player has signed in but no answer has arrived yet, so
  // the caller's text for signed-out players would mislead.
  return G.auth.getToken() ? "Connecting…" : signedOut;
}

/** The hero, and whoever is with him. */
function camp() {
  const fire = picture("aeon/flame");
  fire.className = "fire";
  // The hero comes first and so takes the first of the PLACES. mates() is called without its flag,
  // so members who are not active sit at the fire too.
  const looks = [G.heroLook(), ...G.social.mates().map(lookOf)];
  return h("div", { class: "camp" }, scene(looks.map(byTheFire), fire));
}

function byTheFire({ sprite, filter }: HeroLook, place: number) {
  // Each figure needs an entry in PLACES, because taking a missing one apart throws. Six entries
  // are enough for the hero and five mates.
  const [x, y, size] = PLACES[place];
  const side = `${sprite}_side`;
  const figure = picture(`heroes/${side}`, "heroes/warrior_side", filter);
  // Figures left of the middle face right and the others left, so all look towards the centre: x =
  // 35 asks for "R", x = 66 for "L". The result scales the width only.
  const flip = G.flipFor(side, x < 50 ? "R" : "L");
  Object.assign(figure.style, { left: `${x}%`, bottom: `${y}px`, width: `${size}px`, scale: `${flip} 1` });
  return figure;
}

function rules() {
  return h(
    "div",
    { class: "rules" },
    h("b", {}, "Party rules"),
    h("p", {}, "• Up to 6 players. Invite your friends."),
    h("p", {}, "• EXP from victories is split evenly between active members within 25 levels."),
    h("p", {}, "• Party member within 500 m: +10% all stats and more monsters."),
  );
}

function members(party: ServerParty, me: ServerId) {
  const { members, max, invited } = party;
  return [
    section(
      `Party (${members.length}/${max})`,
      terms(),
      members.map((member) => memberRow(member, party, me)),
    ),
    !!invited.length && section("Invited", invited.map(invitedRow)),
    button("Leave party", () => G.social.act("/party/leave", {}, "You left the party"), "danger wide leave"),
  ];
}

/** What each of them gets, and whether somebody is near. */
function terms() {
  // The hero is not among his mates, hence the one added. With two sharing mates it gives 3, and
  // Math.floor(100 / 3) shows "33% each".
  const sharing = G.social.sharingMates().length + 1;
  const share =
    sharing > 1
      ? `${Math.floor(100 / sharing)}% each (${sharing} players)`
      : "100% (no active members in range)";
  // Being near is a matter of distance and sharing one of level, so a member can count for one
  // line and not for the other.
  const isNear = G.social.nearMates().length > 0;
  return h(
    "div",
    { class: "terms" },
    h("p", {}, "EXP share:", " ", h("b", {}, share)),
    isNear
      ? h("p", { class: "good" }, "Party bonus active: +10% all stats")
      : h("p", {}, "Party bonus: no member within 500 m"),
  );
}

/**
 * Tags whose condition fails are false, and playerRow filters them out. The deed is false as well
 * unless the viewer leads the party and the row is somebody else's, and playerRow then returns the
 * plain row without a button.
 */
function memberRow(member: PlayerCard, { leader }: ServerParty, me: ServerId) {
  const { id, name, level } = member;
  const isMe = id === me;
  const remove = () => G.social.act("/party/kick", { id }, `${name} removed from the party`);
  return playerRow(member, {
    tags: [
      id === leader && "♛ Leader",
      isMe && "You",
      !isMe && !canShare(level, G.state.player.level) && ">25 lv: no EXP share",
      G.social.nearMates().some((mate) => mate.id === id) && "Nearby",
    ],
    deed: leader === me && !isMe && button("Remove", remove, "danger"),
  });
}

function invitedRow(player: PlayerCard) {
  const cancel = () => G.social.act("/party/cancel", { id: player.id });
  return playerRow(player, { deed: button("Cancel", cancel) });
}

function invitable(friend: PlayerCard) {
  return playerRow(friend, { deed: button("Invite", () => inviteToParty(friend)) });
}
