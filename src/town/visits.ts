/** Visits: for an hour the hero stands in the town of a friend, wherever the player is. */

import { clamp } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { h } from "../basics/page-elements";
import type { Position } from "../basics/places";
import { HOUR } from "../basics/time";
import { G, layer } from "../registry";
import type { Building } from "../save/save-record";
import type { PlayerCard } from "../together/profiles/profile-form";
import { button, called } from "../ui/parts";
import { townName } from "./town-record";

declare module "../save/save-record" {
  interface SaveState {
    /** Another player's town that the hero visits. */
    visitingTown?: Visit;
  }
}

export interface Visit {
  /** Of its owner. */
  name: string;
  townName: string;
  pos: Position;
  buildings: Building[];
  until: number;
}

/** A town to which the Beacon may lead. */
export interface Destination extends Pick<Visit, "name" | "townName" | "buildings"> {
  level: number;
  tag: "Party Member" | "Ally" | "Party Peer";
  isOnline: boolean;
  /** Nobody can travel to a town whose place is not known. */
  pos?: Position;
}

const LASTS = HOUR;

export function install() {
  // While he is away, the phone tells where the player is, not where the hero is.
  layer(G.geo, "onGps", (earlier) => (fix) => {
    if (!isAway()) earlier(fix);
  });
  layer(G.geo, "onGpsError", (earlier) => (error) => {
    if (!isAway()) earlier(error);
  });
  layer(G.geo, "start", (earlier) => () => {
    earlier();
    if (isAway()) arrive(G.state.visitingTown!);
  });
}

function isAway() {
  const { visitingTown } = G.state;
  if (!visitingTown) return false;
  const left = visitingTown.until - Date.now();
  if (left > 0 && left <= LASTS) return true; // more is left only to who has turned his clock
  endVisit();
  return false;
}

function arrive({ pos, until }: Visit) {
  stand(pos);
  G.geo.setStatus("🌀 Visiting another town");
  setTimeout(isAway, until - Date.now()); // ends it
}

/** The hero is where the player was last seen. */
function endVisit() {
  delete G.state.visitingTown;
  stand(G.geo.savedPos());
  G.toast("The Beacon has burnt down: you stand where you are again.", "sys");
}

/** Neither walked nor remembered: the hero is only seen there. */
function stand(pos: Position) {
  Object.assign(G.geo, { pos: [...pos], _gpsTarget: null });
  G.geo.setStatus("🛰️ Searching for GPS…"); // until the next fix
  G.map.playerMarker?.moveTo(pos);
  G.map.refreshSpawns(true);
  G.map.ensureFollow();
}

export function travelTo({ name, townName, pos, buildings }: Destination) {
  if (!pos) return;
  const visit = { name, townName, pos, buildings, until: Date.now() + LASTS };
  G.state.visitingTown = visit;
  G.save();
  G.ui.closeModal();
  arrive(visit);
  G.toast(h("span", {}, "🌀 The Astral Beacon carries you to", " ", called(townName), "!"), "good");
}

const home = () => townName("your Origin Town");

/** Stands wherever a visit is told. */
export function wayHome(look = "gold wide") {
  return button(h("span", {}, "🏠 Return to", " ", home()), goHome, look);
}

function goHome() {
  const { lat, lng } = G.town.getState();
  delete G.state.visitingTown;
  G.save();
  G.ui.closeModal();
  stand([lat!, lng!]);
  G.geo._handedOver = true;
  G.toast(h("span", {}, "Returned to", " ", home(), "."), "good");
}

/** The towns of the party, then of the friends, then of those who play in the same browser. */
export function destinations(): Destination[] {
  const { me, friends = [], party } = G.social.st ?? {};
  const mates = (party?.members ?? []).filter(({ id }) => id !== me);
  const inParty = new Set(mates.map(({ id }) => id));
  const others = friends.filter(({ id }) => !inParty.has(id));
  const peers = (G.state.party?.members ?? []).flatMap((id) =>
    id === G.net.id ? [] : (own(G.net.peers, id) ?? []),
  );
  return [
    ...mates.map((card) => townOf(card, "Party Member")),
    ...others.map((card) => townOf(card, "Ally")),
    ...peers.map(({ name, level, origin, pos }) => ({
      name,
      level,
      tag: "Party Peer" as const,
      isOnline: true,
      townName: `${name}'s Town`,
      pos: known(origin ?? pos),
      buildings: [],
    })),
  ];
}

function townOf(card: PlayerCard, tag: Destination["tag"]): Destination {
  const { name, level, online, lat, lon, originTown, buildings } = card;
  return {
    name,
    level,
    tag,
    isOnline: !!online,
    townName: originTown?.name || `${name}'s Haven`,
    pos: known([originTown?.lat ?? lat, originTown?.lng ?? lon]),
    buildings: (buildings ?? []).flatMap(visited),
  };
}

function known(pos: unknown) {
  return Array.isArray(pos) && pos.length === 2 && pos.every(Number.isFinite) ? (pos as Position) : undefined;
}

/** Of a building that another player's record tells of, nothing counts but what can be true. */
function visited({ id, type, level, pos }: Building): Building | [] {
  const row = G.bldgDef(type);
  return row ? { id, type, level: clamp(level ?? 1, 1, row.levels ?? 1), pos } : [];
}
