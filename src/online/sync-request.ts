/** What a sync sends: the whole hero with a mark of its own, packed when that pays. */
import { readStored, store } from "../basics/device-store";
import { MINUTE } from "../basics/time";
import { G, provide } from "../registry";
import { giveUpAfter, headersFor } from "./session";

declare module "../registry" {
  interface Auth {
    /** The request's JSON text. */
    _buildSyncPayload(clientNonce: string, unackedNonces: string[]): string;
    /** Null where the browser cannot compress. */
    _gzipString(text: string): Promise<Uint8Array<ArrayBuffer> | null>;
    /** The mark by which client and server recognise a request. */
    _newNonce(): string;
    _nonceKey(): string;
    /** Marks of the requests whose answer nobody has seen, newest last: the server may know their content. */
    _getUnackedNonces(): string[];
    _pushUnackedNonce(nonce: string): void;
    /** Forgets the given marks, or all. */
    _clearUnackedNonces(nonces?: string[]): void;
  }
}

declare module "../save/save-record" {
  interface SaveState {
    /**
     * Marks of the requests that took this record to the server, from the last answered one on. If one of
     * them wrote the server's copy, there is nothing in it that this record does not know.
     */
    _sentAs?: string[];
  }
}

/** One request on its way. */
export interface SyncRequest {
  text: string;
  /** Its own mark, and the earlier ones that it carries. */
  nonces: string[];
}

const KEPT_NONCES = 6;
const KEPT_MARKS = 100;
const SENT_BATTLES = 300;

export function install() {
  provide(G.auth, {
    _buildSyncPayload: buildSyncPayload,
    _gzipString: gzipString,
    _newNonce: () => `n_${Date.now().toString(36)}_${Math.random().toString(36).slice(2, 10)}`,
    _nonceKey: () => `halvenir_unacked_nonces_${G.auth.getUser()?.id ?? "anon"}`,
    _getUnackedNonces: getUnackedNonces,
    _pushUnackedNonce: (nonce: string) => {
      keepNonces(withNonce(G.auth._getUnackedNonces(), nonce));
      markRecord(nonce);
    },
    _clearUnackedNonces: (nonces?: string[]) => {
      keepNonces(nonces ? G.auth._getUnackedNonces().filter((known) => !nonces.includes(known)) : []);
    },
  });
}

function getUnackedNonces(): string[] {
  try {
    const kept: unknown = JSON.parse(readStored(G.auth._nonceKey()) ?? "[]");
    return (kept as unknown[])
      .filter((nonce): nonce is string => !!nonce && typeof nonce === "string")
      .slice(-KEPT_NONCES);
  } catch {
    return [];
  }
}

export function withNonce(nonces: string[], nonce: string) {
  return [...nonces.filter((known) => known !== nonce), nonce].slice(-KEPT_NONCES);
}

function keepNonces(nonces: string[]) {
  store(G.auth._nonceKey(), nonces.length ? JSON.stringify(nonces) : null);
}

function markRecord(nonce: string) {
  const marks = (G.state._sentAs ??= []);
  marks.push(nonce);
  // In hours without a connection thousands fail: the server may have taken in some of the first, or the last.
  if (marks.length > KEPT_MARKS) marks.splice(KEPT_MARKS / 2, 1);
}

function buildSyncPayload(clientNonce: string, unackedNonces: string[]) {
  const { player, cosm, inventory, battleLog } = G.state;
  return JSON.stringify({
    data: {
      ...player,
      _client_nonce: clientNonce,
      _unacked_nonces: unackedNonces,
      cosm: cosm ?? {},
      _ext: G.auth.extState(),
      inventory: inventory ?? [],
      battles: (battleLog ?? []).slice(0, SENT_BATTLES),
      public: publicProfile(),
    },
    lat: G.geo.pos?.[0] ?? null,
    lon: G.geo.pos?.[1] ?? null,
  });
}

/** Left out when it cannot be made. */
function publicProfile() {
  try {
    return G.social?.snapshot();
  } catch {
    return undefined;
  }
}

async function gzipString(text: string) {
  try {
    const packed = new Response(text).body!.pipeThrough(new CompressionStream("gzip"));
    return new Uint8Array(await new Response(packed).arrayBuffer());
  } catch {
    return null;
  }
}

/** The hero as it is now, under a new mark that counts as unanswered from here on. */
export function newRequest(): SyncRequest {
  const earlier = G.auth._getUnackedNonces();
  const nonce = G.auth._newNonce();
  G.auth._pushUnackedNonce(nonce);
  return { text: G.auth._buildSyncPayload(nonce, earlier), nonces: [...earlier, nonce] };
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
    // No other sync starts before this one has ended. What leaves the page ends by itself.
    signal: keepalive ? undefined : giveUpAfter(MINUTE),
  });
}
