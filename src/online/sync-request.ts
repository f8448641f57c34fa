/** What a sync sends: the whole hero with a mark of its own, packed when that pays. */

import { readStored, store } from "../basics/device-store";
import { breathe, MINUTE } from "../basics/time";
import { G, provide } from "../registry";
import { asJson, isKept, textsOf, writtenTexts } from "../save/known-states";
import { giveUpAfter, headersFor } from "./session";

declare module "../registry" {
  interface Auth {
    /** The request's JSON text: the hero as he was written down last. */
    _buildSyncPayload(clientNonce: string, unackedNonces: string[]): string;
    /** Null where the browser cannot compress. */
    _gzipString(text: string): Promise<Uint8Array<ArrayBuffer> | null>;
    /** The mark by which client and server recognise a request. */
    _newNonce(): string;
    /** Under which the device keeps the marks of this player. */
    _nonceKey(): string;
    /** Of the requests whose answer nobody has seen, newest last: the server may know their content. */
    _getUnackedNonces(): string[];
    _pushUnackedNonce(nonce: string): void;
    _clearUnackedNonces(): void;
  }
}

const KEPT_NONCES = 6;
const KEPT_DEVICES = 20;
const SENT_BATTLES = 300;
/** So many bytes are packed in one go. */
const SLICE = 64 * 1024;

export function install() {
  provide(G.auth, {
    _buildSyncPayload: buildSyncPayload,
    _gzipString: gzipString,
    _newNonce: () => `n_${Date.now().toString(36)}_${Math.random().toString(36).slice(2, 10)}`,
    _nonceKey: () => `halvenir_unacked_nonces_${G.auth.getUser()?.id ?? "anon"}`,
    _getUnackedNonces: getUnackedNonces,
    _pushUnackedNonce(nonce) {
      const others = G.auth._getUnackedNonces().filter((one) => one !== nonce);
      store(G.auth._nonceKey(), JSON.stringify([...others, nonce].slice(-KEPT_NONCES)));
    },
    _clearUnackedNonces: () => store(G.auth._nonceKey(), null),
  });
}

function getUnackedNonces(): string[] {
  try {
    const kept: unknown[] = JSON.parse(readStored(G.auth._nonceKey()) ?? "[]");
    return kept.filter((one) => typeof one === "string" && one !== "").slice(-KEPT_NONCES) as string[];
  } catch {
    return [];
  }
}

/** The states that may be on the server. */
export function unanswered() {
  return (G.state._known ?? []).filter(({ isOpen }) => isOpen);
}

function buildSyncPayload(clientNonce: string, unackedNonces: string[]) {
  if (!writtenTexts().player) G.save({ noSync: true });
  const texts = writtenTexts();
  const { _device: device = (G.state._device = G.uid()), _devices = {}, battleLog = [] } = G.state;
  const others = Object.entries(_devices).filter(([id]) => id !== device);
  const devices = Object.fromEntries([
    ...others.slice(1 - KEPT_DEVICES),
    [device, `${clientNonce} ${G.written?.keptAt}`],
  ]);
  const ext = Object.keys(G.auth.extState()).filter((key) => texts[key]);
  return asJson({
    data: asJson({
      ...textsOf(JSON.parse(texts.player)),
      ...textsOf({
        _client_nonce: clientNonce,
        _unacked_nonces: unackedNonces,
        battles: battleLog.slice(0, SENT_BATTLES),
        public: publicProfile(),
      }),
      cosm: texts.cosm,
      _ext: asJson({
        ...Object.fromEntries(ext.map((key) => [key, texts[key]])),
        _devices: JSON.stringify(devices),
      }),
      inventory: texts.inventory,
    }),
    lat: JSON.stringify(G.geo.pos?.[0] ?? null),
    lon: JSON.stringify(G.geo.pos?.[1] ?? null),
  });
}

/** Left out when it cannot be made. */
function publicProfile() {
  try {
    return G.social.snapshot();
  } catch (error) {
    console.error("no public profile:", error);
    return undefined;
  }
}

async function gzipString(text: string) {
  try {
    const { readable, writable } = new CompressionStream("gzip");
    const packed = new Response(readable).arrayBuffer();
    const writer = writable.getWriter();
    const bytes = new TextEncoder().encode(text);
    for (let at = 0; at < bytes.length; at += SLICE) {
      await writer.write(bytes.subarray(at, at + SLICE));
      await breathe();
    }
    await writer.close();
    return new Uint8Array(await packed);
  } catch {
    return null;
  }
}

/** Before a request leaves: a game that ends now must know what the server may have. */
export function countAsSent(nonce: string) {
  (G.state._known ??= []).push({ mark: nonce, texts: {}, isOpen: true });
  G.save({ noSync: true });
  // Who names a request says that he has all that was in it. A full device would forget that.
  if (isKept()) G.auth._pushUnackedNonce(nonce);
}

export function send(body: string | Uint8Array<ArrayBuffer>, keepalive = false) {
  return fetch(G.apiUrl("/player/sync"), {
    method: "POST",
    cache: "no-store",
    headers: {
      ...headersFor("json", "token", "client"),
      ...(typeof body !== "string" && { "Content-Encoding": "gzip" }),
    },
    body,
    keepalive,
    // No other sync starts before this one has ended; and what hears nothing would hold up the rest.
    signal: giveUpAfter(MINUTE),
  });
}
