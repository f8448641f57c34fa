/** Those who play in the same browser: the party there, and who could join it. */

import { own } from "../../basics/own-rows";
import type { Child } from "../../basics/page-elements";
import { G } from "../../registry";
import { button, card, lookPicture, niche, row, section, typed } from "../../ui/parts";
import type { Peer } from "../presence";
import { MOST_MEMBERS } from "./party-limits";

declare module "../../registry" {
  interface Registry {
    /** The party of this browser, drawn into a window. */
    renderParty(body: HTMLElement): void;
  }
}

const ALONE =
  "You are not in a party. Tap another player on the map to invite them (up to 6 players). Party members see each other on the map, in the Spires, and can join each other's battles and raids at any moment.";

export function install() {
  // Without strangers panel() holds false, which append would write into the window as the word
  // "false"; so only nodes pass.
  G.renderParty = (body) => body.append(...panel().filter((part) => part instanceof Node));
}

/** Nothing while nobody else plays here. */
export function localPanel(): Child {
  // A party counts even when no peer is there, so that the hero can still see it and leave it.
  const isUsed = G.state.party || Object.keys(G.net.peers).length;
  return isUsed ? section("Players on this device", panel()) : null;
}

function panel(): Child[] {
  const { party } = G.state;
  // Peers who are members already stand in the party's list and would otherwise appear twice.
  const strangers = Object.values(G.net.peers).filter(({ id }) => !G.party.inParty(id));
  return [
    party
      ? section(
          `Party (${party.members.length}/${MOST_MEMBERS})`,
          party.members.map(memberRow),
          leaveButton(),
        )
      : card(ALONE),
    !!strangers.length && section("Players nearby", strangers.map(strangerRow)),
  ];
}

function leaveButton() {
  // The party is ended first, so the new drawing finds none and shows the card for those who are
  // alone.
  const leave = () => {
    G.party.leave();
    G.ui.rerender();
  };
  return button("Leave party", leave, "danger wide leave");
}

function memberRow(id: string) {
  // The hero's own data come from me(), the others' from the peers. A member who is in neither has
  // no game running here and gets the offline row, crown included.
  const member = id === G.net.id ? G.net.me() : own(G.net.peers, id);
  // Read from the state again, so a row may only be drawn while there is a party.
  const crown = id === G.state.party!.leader ? " ♛" : "";
  if (!member) return row({ image: figure(), name: ["Offline", crown], note: "offline", look: "soul" });
  const { name, level, battle, tower } = member;
  // The window is closed before the battle is joined, so that it doesn't stay over it.
  const join = () => {
    G.ui.closeModal();
    G.netBattle.join(member);
  };
  // A battle goes before a Spire in the note: level 12 with both reads "Lv 12 · In battle". Only
  // another member whose battle has an ent gets the Join button.
  return row({
    image: figure(member),
    name: [typed(name), crown],
    note: `Lv ${level} · ${battle ? "In battle" : tower ? "In a Spire" : "Exploring"}`,
    deed: id !== G.net.id && battle?.ent && button("Join", join, "red"),
    look: "soul here",
  });
}

/**
 * Who has a party already can't be invited from here; words stand in place of the button.
 */
function strangerRow(peer: Peer) {
  const { id, name, level, party } = peer;
  return row({
    image: figure(peer),
    name: typed(name),
    note: `Lv ${level}`,
    deed: party ? "In a party" : button("Invite", () => G.party.invite(id)),
    look: "soul here",
  });
}

/**
 * The empty default serves the offline row, which has no peer to take a sprite and filter from.
 */
function figure({ sprite, filter }: Partial<Peer> = {}) {
  return niche(lookPicture(sprite, filter));
}
