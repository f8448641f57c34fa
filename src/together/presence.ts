/** Who else plays in this browser: every game tells again and again where its hero is and what he does. */

import * as v from "valibot";
import { amount, count, heroLevel, id, pictureName, place, shownName, tint, word } from "../basics/forms";
import { hear } from "../basics/hear";
import { $ } from "../basics/page-elements";
import { G, layer, provide } from "../registry";
import { netId, SILENT_MS } from "./channel";
import { ownFight, sharedFight } from "./shared-fights";

declare module "../registry" {
  interface Net {
    /** The others, by their names on the channel, as they were heard last. */
    peers: Record<string, Peer>;
    /** What this game tells of its hero. */
    me(): Presence;
    /** Tells it now. */
    beat(): void;
    /** Forgets who has been silent. */
    sweep(): void;
  }
}

export type Presence = v.InferOutput<typeof presence>;
export interface Peer extends Presence {
  /** When he was heard last. */
  _seen: number;
}

const presence = v.object({
  id: netId,
  name: shownName,
  level: v.optional(heroLevel, 1),
  classId: v.optional(id, "warrior"),
  sprite: v.optional(pictureName, "warrior"),
  filter: v.optional(tint, "none"),
  pos: v.nullable(place),
  /** The centre of his town. */
  origin: v.optional(place),
  /** His party. */
  party: v.nullish(word, null),
  battle: v.nullish(sharedFight, null),
  /** His cell on the floor of a spire. */
  tower: v.nullish(v.object({ spire: word, floor: count, x: amount, y: amount }), null),
});

export function install() {
  provide(G.net, { peers: {}, me, beat, sweep });
  hear("presence", presence, (told, from) => {
    G.net.peers[from] = { ...told, id: from, _seen: Date.now() };
  });
  layer(G, "isPerson", (earlier) => (name) => {
    return earlier(name) || Object.values(G.net.peers).some((peer) => peer.name === name);
  });
  G.bus.on("beat", () => G.net.sweep());
}

function me(): Presence {
  const { name, level, classId } = G.state.player;
  const { lat, lng } = G.state.originTown ?? {};
  return {
    id: G.net.id!,
    name,
    level,
    classId,
    ...G.heroLook(),
    pos: G.geo.pos,
    ...(lat != null && lng != null && { origin: [lat, lng] }),
    party: G.state.party?.id ?? null,
    battle: G.battle.active ? ownFight() : null,
    tower: climb(),
  };
}

function climb() {
  const { run } = G.tower;
  if (!run?.hero || !$("#tower-screen")) return null;
  return { spire: run.towerId, floor: run.floor, ...run.hero };
}

function beat() {
  if (!G.state?.player) return;
  G.netBattle.tick(); // what this game tells of its fight must not be told again as a blow
  G.net.send("presence", G.net.me());
}

function sweep() {
  for (const [id, { _seen }] of Object.entries(G.net.peers)) {
    if (Date.now() - _seen > SILENT_MS) delete G.net.peers[id];
  }
}
