/** The other players of this browser stand on the map: strangers near the hero, his party wherever it is. */

import { round } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { $, h } from "../basics/page-elements";
import { distM } from "../basics/places";
import { G, provide } from "../registry";
import { button, lookPicture, niche, typed, wayOut } from "../ui/parts";
import type { Standing } from "../world/map/map-ground";
import { sitePopup } from "../world/sites/site-popup";
import type { Peer } from "./presence";

declare module "../registry" {
  interface NetMap {
    /** By their names on the channel. */
    markers: Map<string, Standing>;
    /** Brings them to where the players are now. */
    sync(): void;
    /** The popup of a player. */
    open(id: string): void;
  }
}

const SIGHT_M = 600;
/** Before the sites, behind the hero. */
const DEPTH = 400;

export function install() {
  provide(G.netMap, { markers: new Map(), sync, open });
  // Goes through G.netMap at each beat rather than calling sync directly, so a layer put over it
  // later is used too.
  G.bus.on("beat", () => G.netMap.sync());
}

function sync() {
  const { map } = G.map;
  const { markers } = G.netMap;
  if (!map) return;
  // Markers follow this list: whoever is no longer in it loses his marker first, then the rest are
  // placed or moved. Removing an entry from a Map while walking through it does not make the loop
  // skip others.
  const shown = Object.values(G.net.peers).filter(isSeen);
  for (const [id, marker] of markers) {
    if (shown.some((peer) => peer.id === id)) continue;
    marker.remove();
    markers.delete(id);
  }
  for (const peer of shown) {
    // The figure is built only when a peer has no marker yet. Later beats change just its
    // position, the "mate" class and the sign of a fight. The position cannot be null here, since
    // isSeen has dropped those without one.
    const marker = markers.get(peer.id) ?? map.stand(figure(peer), peer.pos!, DEPTH);
    markers.set(peer.id, marker);
    marker.moveTo(peer.pos!);
    marker.element.classList.toggle("mate", G.party.inParty(peer.id));
    $(".fights", marker.element)!.hidden = !peer.battle;
  }
}

/**
 * Peers without a position or inside a tower are left out, even party members. Mates are shown at
 * any distance, strangers up to and including 600 m, and everybody with a position as long as the
 * hero's own is unknown.
 */
function isSeen({ id, pos, tower }: Peer) {
  if (!pos || tower) return false;
  return G.party.inParty(id) || !G.geo.pos || distM(G.geo.pos, pos) <= SIGHT_M;
}

function figure({ id, sprite, filter }: Peer) {
  const image = lookPicture(sprite, filter);
  const element = h("div", { class: "ent-icon other-player" }, image, h("i", { class: "fights" }, "⚔"));
  G.map.bindSafeTap(element, () => G.netMap.open(id));
  return element;
}

function open(id: string) {
  // The tap handler keeps just the id, so the peer is looked up afresh and the popup tells his
  // latest news. He may have been swept since his marker was drawn, and then nothing opens.
  const peer = own(G.net.peers, id);
  if (!peer) return;
  const { name, level, classId, sprite, filter, pos, battle, party } = peer;
  const isMate = G.party.inParty(id);
  const away = pos && G.geo.pos ? round(distM(G.geo.pos, pos)) : 0;
  const calling = G.classDef(classId)?.name ?? classId;
  // The popup is closed before the deed runs, so that a window opened by the deed is not closed
  // with it.
  const deed = (label: string, act: () => void, look: string) =>
    button(
      label,
      () => {
        G.ui.closePopup();
        act();
      },
      look,
    );
  // Stays falsy when the peer has no battle or the battle has no ent, and the join button is then
  // left out.
  const foe = battle?.ent && (battle.ent.name ?? G.monsterName(battle.ent));
  sitePopup(
    { dim: true },
    niche(lookPicture(sprite, filter)),
    h("h2", {}, typed(name)),
    h("p", { class: "level" }, `Level ${level} · ${calling} · ${away} m away${isMate ? " · Party" : ""}`),
    isMate && foe && deed(`⚔ Join battle (${foe})`, () => G.netBattle.join(peer), "red big wide"),
    !isMate && !party && deed("Invite to party", () => G.party.invite(id), "gold wide"),
    isMate &&
      G.state.party?.leader === G.net.id &&
      deed("Remove from party", () => G.party.kick(id), "danger wide"),
    wayOut("Close", "wide"),
  );
}
