/**
 * The party of those who play in one browser. Every game keeps its own list of the members; what they tell on the
 * channel brings the lists together.
 */

import * as v from "valibot";
import { count, heroLevel, shownName, word } from "../../basics/forms";
import { hear } from "../../basics/hear";
import { own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import { distM } from "../../basics/places";
import { G, layer } from "../../registry";
import { button, buttonRow, wayOut } from "../../ui/parts";
import { netId } from "../channel";
import { canShare, MOST_MEMBERS, mostExp } from "./party-limits";
import { NEAR_M, receiveExp, strengthen } from "./party-rules";

declare module "../../registry" {
  interface Registry {
    party: Party;
    /** The members of the party in this browser who stand near the hero, by their names on the channel. */
    partyNear(): string[];
  }
}

declare module "../../save/save-record" {
  interface SaveState {
    /** The party in this browser; missing while the hero is in none. */
    party?: LocalParty;
  }
}

export interface LocalParty {
  id: string;
  /** As this game sees it. */
  leader: string;
  /** The hero included, in the order in which they became known here. */
  members: string[];
}

interface Party {
  /** Before the hero joins the channel: who was saved without the id of a party is in none. */
  load(): void;
  /** Keeps the party as it is now, or as it is from now on; null ends it. */
  save(party?: LocalParty | null): void;
  inParty(id: string): boolean;
  /** Founds a party when there is none. */
  invite(id: string): void;
  accept(invitation: Invitation): void;
  leave(): void;
  /** Removes a member; only the leader can. */
  kick(id: string): void;
}

type Invitation = v.InferOutput<typeof invitation>;

/** Several may come at once, and nobody is sent away again. */
const MOST_KNOWN = 50;

const invitation = v.object({
  party: word,
  leader: netId,
  name: shownName,
  members: v.pipe(v.array(netId), v.maxLength(MOST_KNOWN)),
});
const ofParty = v.object({ party: word });
const joining = v.object({ party: word, name: shownName });
const share = v.object({ party: word, exp: count, lv: heroLevel });

export function install() {
  G.party = { load, save, inParty, invite, accept, leave, kick };
  G.partyNear = partyNear;
  const isNear = () => G.partyNear().length > 0;
  strengthen(isNear, isNear);
  layer(G, "boostRewards", (earlier) => (rewards, ...fight) => {
    earlier(rewards, ...fight);
    rewards.exp = split(rewards.exp);
  });

  hear("party-invite", invitation, (invitation) => {
    if (G.state.party) refuse(invitation);
    else G.ui.whenFree(() => (G.state.party ? refuse : askToJoin)(invitation));
  });
  hear("party-decline", v.object({}), () => G.toast("The invitation was declined.", "warn"));
  hear("party-join", joining, ({ party, name }, from) => {
    if (!isOurs(party)) return;
    add(from);
    G.toast(`${name} joined your party!`, "good");
  });
  hear("presence", v.object({ party: v.nullish(word) }), ({ party }, from) => {
    if (isOurs(party)) add(from); // he joined while this game slept
  });
  hear("party-leave", ofParty, ({ party }, from) => isOurs(party) && drop(from));
  hear("party-kick", ofParty, ({ party }, from) => {
    if (!isOurs(party) || !inParty(from)) return;
    part();
    G.toast("You were removed from the party.", "warn");
  });
  hear("party-exp", share, ({ party, exp, lv }, from) => {
    if (!isOurs(party) || !inParty(from) || !canShare(lv, G.state.player.level)) return;
    receiveExp([Math.min(exp, mostExp(lv))]);
  });
}

function load() {
  if (!G.state.party?.id) delete G.state.party;
}

function save(party: LocalParty | null = G.state.party ?? null) {
  if (party) G.state.party = party;
  else delete G.state.party;
  G.save();
}

const isOurs = (party?: string | null) => !!party && party === G.state?.party?.id;

function inParty(id: string) {
  return !!G.state.party?.members.includes(id);
}

function add(member: string) {
  const { members } = G.state.party!;
  if (members.includes(member) || members.length >= MOST_KNOWN) return;
  members.push(member);
  G.party.save();
}

function drop(member: string) {
  const party = G.state.party!;
  party.members = party.members.filter((one) => one !== member);
  if (party.leader === member) party.leader = party.members[0];
  G.party.save();
}

function partyNear() {
  const { pos } = G.geo;
  if (!pos) return [];
  return others().filter((id) => {
    const there = own(G.net.peers, id)?.pos;
    return there && distM(pos, there) <= NEAR_M;
  });
}

/** The members beside the hero. */
export function others() {
  return G.state?.party?.members.filter((id) => id !== G.net.id) ?? [];
}

function invite(id: string) {
  const me = G.net.id;
  if (!me) return;
  const party = G.state.party ?? { id: `party-${G.uid()}`, leader: me, members: [me] };
  G.party.save(party);
  if (party.members.length >= MOST_MEMBERS) return G.toast("Your party is full (6).", "warn");
  const { leader, members } = party;
  G.net.send("party-invite", { party: party.id, leader, name: G.state.player.name, members }, id);
  G.toast("Invitation sent.", "good");
}

function refuse({ leader }: Invitation) {
  G.net.send("party-decline", { reason: "busy" }, leader);
}

function askToJoin(invitation: Invitation) {
  const decline = () => {
    G.ui.closePopup();
    G.net.send("party-decline", {}, invitation.leader);
  };
  const join = () => {
    G.ui.closePopup();
    G.party.accept(invitation);
  };
  G.ui.popup(
    (body) =>
      body.append(
        h("h2", {}, "Party invitation"),
        h("p", { class: "question" }, `${invitation.name} invites you to a party.`),
        buttonRow(wayOut("Decline", "", decline), button("Join", join, "gold")),
      ),
    { dim: true },
  );
}

function accept({ party: id, leader, members }: Invitation) {
  if (G.state.party) part();
  G.party.save({ id, leader, members: [...new Set([...members, G.net.id!])] });
  G.net.send("party-join", { party: id, name: G.state.player.name });
  G.net.beat();
  G.toast("You joined the party!", "good");
}

function leave() {
  if (!G.state.party) return;
  part();
  G.toast("You left the party.", "warn");
}

/** The others hear it from who goes. */
function part() {
  G.net.send("party-leave", { party: G.state.party!.id });
  G.party.save(null);
}

function kick(id: string) {
  const { party } = G.state;
  if (party?.leader !== G.net.id || !party) return;
  G.net.send("party-kick", { party: party.id }, id);
  drop(id);
}

/** Every member who plays now gets as much as the winner. */
function split(exp: number) {
  const { party, player } = G.state;
  const sharers = others()
    .flatMap((id) => own(G.net.peers, id) ?? [])
    .filter(({ level }) => canShare(level, player.level));
  if (!party || !exp || !sharers.length) return exp;
  const share = Math.floor(exp / (sharers.length + 1));
  G.net.send("party-exp", { exp: share, party: party.id, lv: player.level });
  return share;
}
