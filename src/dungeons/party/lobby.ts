/** A dungeon for a party: its leader calls the others to the entrance, and who comes goes down with him. */

import * as v from "valibot";
import { count, heroLevel, shownName, word } from "../../basics/forms";
import { hear } from "../../basics/hear";
import { own } from "../../basics/own-rows";
import { $$, h } from "../../basics/page-elements";
import type { MapEntity } from "../../bestiary/map-entity";
import { G, layer, provide } from "../../registry";
import { others } from "../../together/party/local-party";
import { button, buttonRow, card, dot, niche, typed, wayOut } from "../../ui/parts";
import { sitePopup } from "../../world/sites/site-popup";
import { portrait } from "../entrance";
import { beginRun, forgetChoice, kindAt } from "../runs";

declare module "../../registry" {
  interface Registry {
    partyDungeon: PartyDungeon;
    /** Gone when the page is. */
    pdLobby: PartyLobby;
  }
}

interface PartyDungeon {
  openLobby(ent: MapEntity): void;
  /** Shows the lobby as it is now. */
  drawLobby(): void;
  /** Goes down with all who have come. */
  start(): void;
}

/**
 * The first two fields serve a hero who leads, the third one who was called. Neither side touches
 * the other's, so each handler below first looks whether its own side is filled and does nothing,
 * or says that it is too late, if it is not.
 */
interface PartyLobby {
  /** The hero's own lobby, as long as it is open. */
  dg: { ent: MapEntity; at: number; invited: string[] } | null;
  /** Who has come into it. */
  joined: { id: string; name: string; level: number }[];
  /** The player whom the hero follows, from his lobby to the end of the run. */
  asMember: Membership | null;
}

/**
 * It is made when the hero presses "Join lobby", with dgId equal to ent.id. The name and floors
 * stay undefined until "dg-start" brings them.
 */
export interface Membership {
  leader: string;
  /** The entrance, by which its run is known. */
  dgId: string;
  ent: v.InferOutput<typeof entrance>;
  name?: string;
  floors?: number;
}

/**
 * Counts those beside the leader, so a party below has four heroes at most.
 */
const MOST_MEMBERS = 3;

const entrance = v.object({ id: word, dtype: v.optional(word) });
/**
 * The leader sends his whole map entity, but v.object keeps just the keys it names, so the parsed
 * result holds id and dtype alone. A call without dt reads "a dungeon".
 */
const invitation = v.object({ ent: entrance, name: shownName, dt: v.optional(shownName, "a dungeon") });
const acceptance = v.object({ name: shownName, level: heroLevel });
const departure = v.object({ dgId: word, name: shownName, floors: count });

export function install() {
  G.partyDungeon = { openLobby, drawLobby, start };
  G.pdLobby = { dg: null, joined: [], asMember: null };
  // The earlier layer must draw the popup first, because the button goes in front of its last row
  // of buttons. If the popup has no such row, nothing is added.
  layer(G.screens, "ent_dungeon", (earlier) => (ent) => {
    earlier(ent);
    if (canGoTogether(ent)) $$("#popup .btn-row").at(-1)?.before(partyButton(ent));
  });
  hear("dg-accept", acceptance, (member, id) => {
    const { dg, joined } = G.pdLobby;
    // This check stands before the one for an open lobby: start() empties dg but leaves joined, so
    // a repeated acceptance from one who went along stays without an answer instead of telling him
    // that he is late.
    if (joined.some((one) => one.id === id)) return;
    if (!dg) return G.net.send("dg-late", {}, id);
    // An acceptance from somebody who was not called is dropped in silence.
    if (!dg.invited.includes(id)) return;
    joined.push({ id, ...member });
    G.partyDungeon.drawLobby();
  });
  hear("dg-invite", invitation, (call, leader) => G.ui.whenFree(() => askToJoin(call, leader)));
  hear("dg-cancel", v.object({}), (_, from) => {
    if (!followed(from)) return;
    G.pdLobby.asMember = null;
    G.toast("The party dungeon was cancelled.", "warn");
  });
  hear("dg-late", v.object({}), (_, from) => {
    if (!followed(from)) return;
    G.pdLobby.asMember = null;
    G.toast("The lobby has closed: you come too late.", "warn");
  });
  hear("dg-start", departure, ({ dgId, name, floors }, from) => {
    // Unlike a cancel, a start must also name the entrance that the hero accepted. The object
    // returned is the one in asMember, so the name and floors land there.
    const lobby = followed(from, dgId);
    if (!lobby) return;
    provide(lobby, { name, floors });
    G.toast(`${name}: the party descends!`, "good");
  });
}

/** The lobby in which the hero is, if it is this player's, and this dungeon's: nobody else can lead or pay him. */
export function followed(leader: string, dgId?: string) {
  const { asMember } = G.pdLobby;
  // Without a dgId the stored one is compared with itself, and the leader alone decides. With
  // asMember for "p2" and "d1", followed("p2") finds it, while followed("p2", "d2") and
  // followed("p3") give undefined.
  return asMember?.leader === leader && (dgId ?? asMember.dgId) === asMember.dgId ? asMember : undefined;
}

// ---------- The leader ----------

/** The other members of the party who play now. */
const mates = () => others().filter((id) => own(G.net.peers, id));

function canGoTogether(ent: MapEntity) {
  // The hero must be able to begin afresh here: a run in progress or a cooldown rules it out, and
  // so does a kind with a grid.
  const isOpen = !own(G.dungeon.runs(), ent.id) && !G.dungeon.cdLeft(ent.id);
  return isOpen && !kindAt(ent).grid && mates().length > 0;
}

function partyButton(ent: MapEntity) {
  // With five mates playing, the label says 1 + min(3, 5) = 4. The number is from the moment of
  // drawing; openLobby asks again who plays when the button is pressed.
  const players = 1 + Math.min(MOST_MEMBERS, mates().length);
  const call = () => {
    G.ui.closePopup();
    G.partyDungeon.openLobby(ent);
  };
  return button(`⚔ Continue with your party (${players})`, call, "gold wide");
}

function openLobby(ent: MapEntity) {
  const invited = mates().slice(0, MOST_MEMBERS);
  // The list of the invited is fixed here, and acceptances are checked against it. Emptying joined
  // matters, since the last run left its members there, and their new acceptances would be taken
  // for repeated ones.
  provide(G.pdLobby, { dg: { ent, at: Date.now(), invited }, joined: [] });
  for (const id of invited) {
    G.net.send("dg-invite", { ent, name: G.state.player.name, dt: kindAt(ent).name }, id);
  }
  G.partyDungeon.drawLobby();
}

function drawLobby() {
  const { dg, joined } = G.pdLobby;
  if (!dg) return;
  const cancel = () => {
    // Only those who have come are told. One who accepts afterwards finds dg null and gets
    // "dg-late", for which joined must be empty as well.
    for (const { id } of joined) G.net.send("dg-cancel", {}, id);
    provide(G.pdLobby, { dg: null, joined: [] });
    G.ui.closePopup();
  };
  const enter = () => {
    G.ui.closePopup();
    G.partyDungeon.start();
  };
  sitePopup(
    { dim: true },
    niche(portrait(kindAt(dg.ent)), { look: "small" }),
    h("h2", { class: "lobby" }, kindAt(dg.ent).name, dot(), "Party lobby"),
    h(
      "p",
      {},
      "Monsters scale to the strongest member. Several foes on every floor. Each member gets his own reward and cooldown.",
    ),
    card(h("b", {}, typed(G.state.player.name)), " ", h("span", {}, "(leader)")),
    joined.map(({ name, level }) => card(h("b", {}, typed(name)), " · ", h("span", {}, `Lv ${level}`))),
    !joined.length && h("p", { class: "dim" }, "Waiting for your party to join..."),
    buttonRow(wayOut("Cancel", "", cancel), button("Enter", joined.length > 0 && enter, "red")),
  );
}

/** The strongest one decides how deep the dungeon lies. */
function start() {
  const { dg, joined } = G.pdLobby;
  if (!dg) return;
  // A hero of level 30 with members of 80 and 20 goes into a dungeon of level 80. The level
  // overrides the entrance's own in a copy, and the tier follows from it.
  const level = Math.max(G.state.player.level, ...joined.map((member) => member.level));
  const party = joined.map(({ id }) => id);
  const { name, floors } = kindAt(dg.ent);
  forgetChoice();
  const terms = { tier: G.tierForLevel(level), mode: "normal" as const, endless: false, party };
  const run = beginRun({ ...dg.ent, level }, terms);
  // Members compare this dgId with the entrance they accepted. It is sent before next(run) opens
  // the first floor.
  for (const id of party) G.net.send("dg-start", { dgId: run.id, name, floors }, id);
  // Closes the lobby for latecomers. The members' list stays until another lobby is opened.
  G.pdLobby.dg = null;
  G.save();
  G.dungeon.next(run);
}

// ---------- Who is called ----------

function askToJoin({ ent, name, dt }: v.InferOutput<typeof invitation>, leader: string) {
  const join = () => {
    G.ui.closePopup();
    // Set before the acceptance goes out, so that an answer of "dg-late" finds a leader whom the
    // hero follows. A membership from before is replaced.
    G.pdLobby.asMember = { leader, dgId: ent.id, ent };
    // This name hides the outer one: here it is the hero's own, while the text of the popup uses
    // the leader's.
    const { name, level } = G.state.player;
    G.net.send("dg-accept", { name, level }, leader);
    G.toast("You joined the lobby.", "good");
  };
  sitePopup(
    { dim: true },
    niche(portrait(kindAt(ent)), { look: "small" }),
    h("h2", {}, "Party dungeon"),
    h("p", {}, `${name} calls you to ${dt}.`),
    buttonRow(wayOut("Decline"), button("Join lobby", join, "gold")),
  );
}
