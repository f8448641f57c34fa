/**
 * The channel on which the games in one browser talk to each other: every page, with a profile of its own, is
 * another player. Nothing is acknowledged or sent again.
 */

import * as v from "valibot";
import { amount, word } from "../basics/forms";
import { every } from "../basics/time";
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
    /** Hears the messages of a type; one of another form reaches nobody. Rooms listen from the start. */
    on<Form extends v.GenericSchema>(
      type: string,
      form: Form,
      act: (data: v.InferOutput<Form>, from: string, envelope: NetEnvelope) => void,
    ): void;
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

export const netId = v.pipe(v.string(), v.regex(/^p[\w-]{1,60}$/));

const envelope = v.object({ type: word, from: netId, to: v.nullish(netId), data: v.unknown(), t: amount });

/** So often the others hear what the hero does. */
const SIGN_OF_LIFE = 2500;

export function install() {
  const listeners = new Map<string, ((data: unknown, from: string, envelope: NetEnvelope) => void)[]>();
  provide(G.net, {
    id: null,
    transport: null,
    init,
    send,
    on(type, form, act) {
      const hear = (data: unknown, from: string, whole: NetEnvelope) => act(v.parse(form, data), from, whole);
      listeners.set(type, [...(listeners.get(type) ?? []), hear]);
    },
    recv(message) {
      const { success, output } = v.safeParse(envelope, message);
      if (!success || output.from === G.net.id || (output.to && output.to !== G.net.id)) return;
      for (const hear of listeners.get(output.type) ?? []) {
        try {
          hear(output.data, output.from, output);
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
