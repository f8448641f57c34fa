/**
 * The channel on which the games in one browser talk to each other: every page, with a profile of its own, is
 * another player. Nothing is acknowledged or sent again.
 */

import * as v from "valibot";
import { amount, word } from "../basics/forms";
import { every, SECOND } from "../basics/time";
import { G, provide } from "../registry";

declare module "../registry" {
  /** The other games in this browser. */
  interface Net {
    /** This game's name on the channel; null until it has joined. */
    id: string | null;
    transport: Pick<BroadcastChannel, "postMessage"> | null;
    /** Joins the channel, as soon as there is a hero. */
    init(): void;
    /** To one game, or to all of them. */
    send(type: string, data: object, to?: string | null): void;
    /** Hears the messages of a type, after those who have listened before. */
    on(type: string, act: Listener): void;
    /** Takes in what the channel brings. */
    recv(message: unknown): void;
  }
}

declare module "../save/save-record" {
  interface SaveState {
    /** This hero's name on the channel. */
    netId?: string;
  }
}

export type NetEnvelope = v.InferOutput<typeof envelope>;

type Listener = (data: unknown, from: string, envelope: NetEnvelope) => void;

export const netId = v.pipe(v.string(), v.regex(/^p[\w-]{1,60}$/));

const envelope = v.object({ type: word, from: netId, to: v.nullish(netId), data: v.unknown(), t: amount });

/** Who is silent for so long has gone. */
export const SILENT_MS = 9 * SECOND;
/** So often the others hear what the hero does. */
const SIGN_OF_LIFE = 2500;

export function install() {
  const listeners = new Map<string, Listener[]>();
  provide(G.net, {
    id: null,
    transport: null,
    init,
    send,
    on(type, act) {
      listeners.set(type, [...(listeners.get(type) ?? []), act]);
    },
    recv(message) {
      const { success, output } = v.safeParse(envelope, message);
      if (!success || output.from === G.net.id || (output.to && output.to !== G.net.id)) return;
      for (const act of listeners.get(output.type) ?? []) {
        try {
          act(output.data, output.from, output);
        } catch (error) {
          console.warn(`net: nobody could do anything with "${output.type}"`, error);
        }
      }
    },
  });
  G.bus.on("beat", () => G.net.init());
}

function init() {
  if (!G.state?.player) return;
  G.net.id = G.state.netId ??= `p${G.uid()}`;
  if (G.net.transport) return;
  G.party.load();
  G.net.transport = openChannel();
  G.net.beat();
  every(SIGN_OF_LIFE, () => G.net.beat());
}

/** Where the browser refuses, the game plays alone. */
function openChannel(): Pick<BroadcastChannel, "postMessage"> {
  try {
    const channel = new BroadcastChannel("quindora-net");
    channel.onmessage = ({ data }) => G.net.recv(data);
    G.signal.addEventListener("abort", () => channel.close());
    return channel;
  } catch {
    return { postMessage() {} };
  }
}

function send(type: string, data: object, to: string | null = null) {
  G.net.transport?.postMessage({ type, from: G.net.id, to, data, t: Date.now() });
}
