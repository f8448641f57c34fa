/** Other players in the same browser, as far as a game can tell. */
import { G } from "../src/registry";
import type { NetEnvelope } from "../src/together/channel";
import type { Presence } from "../src/together/presence";

/** Joins the channel as "p1". Gives what the game says on it: `heard()` empties the list. */
export function joinChannel() {
  const said: NetEnvelope[] = [];
  G.net.transport = { postMessage: (message) => said.push(structuredClone(message)) };
  G.net.id = G.state.netId = "p1";
  return {
    heard: (type?: string) =>
      said.splice(0).flatMap((one) => (!type || one.type === type ? [[one.type, one.data, one.to]] : [])),
  };
}

/** Another player says something. */
export function say(from: string, type: string, data: object, to?: string) {
  G.net.recv({ type, from, to, data, t: Date.now() });
}

/** Another player tells of himself. */
export function meet(id: string, more: Partial<Presence> = {}) {
  say(id, "presence", { id, name: id, level: 1, pos: null, party: G.state.party?.id ?? null, ...more });
}
