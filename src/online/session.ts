/** The player's session with the game server, which every request in the player's name takes from here. */

import { version } from "../../version.json";
import type { Item } from "../bag/item-model";
import { PLACE_KEY, readStored, store } from "../basics/device-store";
import { breathe, SECOND } from "../basics/time";
import { G, provide, type Registry } from "../registry";
import type { CosmeticsState, Player } from "../save/save-record";

declare module "../registry" {
  interface Auth {
    /** The base of the game server's API. */
    API_URL: string;
    token: string | null;
    user: AccountUser | null;
    /** Of the sync that comes again and again. */
    syncTimer?: ReturnType<typeof setInterval>;
    /** Said that the session has expired, since the last sign-in. */
    _authWarned: boolean;
    getToken(): string | null;
    getUser(): AccountUser | null;
    setSession(token: string | null, user: AccountUser | null): void;
    /** Mode, build and system of this client. */
    _clientMetaHeader(): string;
    /** Asks the server for the player's character; null when somebody has to sign in. */
    checkSession(): Promise<ServerCharEnvelope | OfflineMark | null>;
    /** The server has refused the token: the game goes on without it. */
    _handleAuthExpired(source: string): void;
    logout(): void;
    /** Removes the account, and from this device the hero and his place. */
    deleteAccount(): Promise<void>;
    /** Tells the server's log about something that happened here. */
    reportClientEvent(event: string, details?: object): void;
  }
}

declare global {
  var HalvenirNative: NativeBridge | undefined;
}

/** What the Android app offers to the page. */
export interface NativeBridge {
  versionName?(): string;
  versionCode?(): number;
  /** Downloads a package; when it has one, installs it. */
  updateApp?(url: string): void;
  openUrl?(url: string): void;
}

export interface AccountUser {
  id: string;
  nickname: string;
  email: string;
}

/** The server's answer about the player's character. */
export interface ServerCharEnvelope {
  /** Absent when the server keeps no record of the character yet. */
  data?: ServerPlayerRecord | null;
  sync_rev?: number;
  level?: number;
  nickname?: string;
  class_id?: string;
  offline?: undefined;
}

/** The server could not be asked; somebody has signed in before. */
interface OfflineMark {
  offline: true;
  data?: undefined;
}

/** The server's copy of a character: the player's fields, and beside them what else it keeps. */
export interface ServerPlayerRecord extends Partial<Player> {
  /** Older name of `classId`. */
  class?: string;
  public?: { stats?: { kills?: number }; kills?: number };
  /** `inventory`, and the storage inside `_ext`, are the server's kept copies. */
  inv_srv?: boolean;
  inventory?: Item[];
  /** When the server's copy of the inventory was taken, by the clock of the client. */
  inv_t?: number;
  _ext?: Record<string, unknown>;
  cosm?: Partial<CosmeticsState>;
  /** The request that wrote this copy. */
  _last_nonce?: string;
}

const TOKEN_KEY = "halvenir_token";
const USER_KEY = "halvenir_user";
const NOTICE_KEY = "halvenir_notice";
const ANDROID_ASSETS = "https://appassets.androidplatform.net";
/** What the browser still sends when the page closes. */
const KEEPALIVE_LIMIT = 16_000;
const LARGE = 100_000;
/** A phone in a dead spot is connected, and hears nothing: the player waits no longer. */
export const PATIENCE = 15 * SECOND;
export const NO_ANSWER = "Server connection error. Please try again.";

export function install() {
  provide(G.auth, {
    API_URL: `${isOnDevice() ? G.CONFIG.webOrigin : ""}/api`,
    token: null,
    user: null,
    _authWarned: false,
    getToken,
    getUser,
    setSession,
    _clientMetaHeader: clientName,
    checkSession,
    _handleAuthExpired: handleAuthExpired,
    logout,
    deleteAccount,
    reportClientEvent,
  });
}

/** The pages come from the device itself, as in the app, and not over the network. */
export const isOnDevice = () => location.protocol === "file:" || location.origin === ANDROID_ASSETS;

function getToken() {
  return (G.auth.token ??= readStored(TOKEN_KEY));
}

function getUser() {
  try {
    return (G.auth.user ??= JSON.parse(readStored(USER_KEY) ?? "null"));
  } catch {
    return null;
  }
}

function setSession(token: string | null, user: AccountUser | null) {
  provide(G.auth, { token, user });
  store(TOKEN_KEY, token);
  store(USER_KEY, user && JSON.stringify(user));
  if (token) G.auth._authWarned = false;
}

/** What a request says about its content, its sender and the client. */
export function headersFor(...kinds: ("json" | "token" | "client")[]) {
  const token = kinds.includes("token") && G.auth.getToken();
  return {
    ...(kinds.includes("json") && { "Content-Type": "application/json" }),
    ...(token && { Authorization: `Bearer ${token}` }),
    ...(kinds.includes("client") && { "X-Halvenir-Client": G.auth._clientMetaHeader() }),
  };
}

function clientName() {
  try {
    const agent = navigator.userAgent;
    const installed =
      matchMedia("(display-mode: standalone)").matches || (navigator as { standalone?: boolean }).standalone;
    const native = globalThis.HalvenirNative;
    const mode = native || agent.includes("HalvenirNativeApp") ? "apk" : installed ? "pwa" : "web";

    const code = Number(native?.versionCode?.());
    const build = (native?.versionName?.() || version) + (code > 0 ? `-b${code}` : "");

    const systems = { Android: /android/i, iOS: /iphone|ipad|ipod/i, Win: /windows/i, Mac: /mac/i };
    const system = Object.entries(systems).find(([, pattern]) => pattern.test(agent))?.[0] ?? "Other";
    return [mode, build, system].join("/");
  } catch {
    return `web/${version}`;
  }
}

async function checkSession() {
  if (!G.auth.getToken()) return null;
  const answer = await readCharacter("checkSession");
  return answer?.offline && !G.auth.getUser() ? null : answer;
}

/** The server's answer about the character; null after it has refused the token. */
export async function readCharacter(source: string): Promise<ServerCharEnvelope | OfflineMark | null> {
  try {
    const answer = await fetch(G.apiUrl("/player/me"), {
      cache: "no-store",
      headers: headersFor("token", "client"),
      signal: giveUpAfter(PATIENCE),
    });
    if (answer.ok) return (await readJson(answer)) ?? {};
    if (refusesToken(answer)) {
      G.auth._handleAuthExpired(source);
      return null;
    }
  } catch {
    // No answer, or none that can be read.
  }
  return { offline: true };
}

/** Reading a large hero takes the page a while, and so does what comes next. */
export async function readJson(answer: Response) {
  const text = await answer.text();
  const content = JSON.parse(text);
  if (text.length > LARGE) await breathe();
  return content;
}

/** Ends a request that hears nothing. An older phone waits as long as its browser does. */
export function giveUpAfter(ms: number) {
  return AbortSignal.timeout?.(ms);
}

export function refusesToken({ status }: Response) {
  return status === 401 || status === 403;
}

function handleAuthExpired() {
  G.auth.setSession(null, G.auth.getUser());
  if (G.auth._authWarned) return;
  G.auth._authWarned = true;
  G.toast("Session expired — log in again to resume cloud sync (local progress is safe).", "warn");
}

function logout() {
  if (G.auth.getToken()) endOnServer();
  endSession();
  location.reload();
}

/** Goes on while the page reloads. Without a connection the session ends by itself, in three months. */
function endOnServer() {
  const request = { method: "POST", headers: headersFor("token"), keepalive: true };
  fetch(G.apiUrl("/auth/logout"), request).catch(() => {});
}

async function deleteAccount() {
  const isGone = await deleteOnServer();
  endSession();
  // The game saves when its page is left: without a record it cannot write the hero back.
  delete (G as Partial<Registry>).state;
  for (const key of [G.CONFIG.saveKey, PLACE_KEY]) store(key, null);
  if (!isGone) leaveNotice("The server has not deleted your account. Log in and delete it again.");
  location.reload();
}

async function deleteOnServer() {
  if (!G.auth.getToken()) return false;
  try {
    const answer = await fetch(G.apiUrl("/player/account"), {
      method: "DELETE",
      headers: headersFor("json", "token"),
      cache: "no-store",
      signal: giveUpAfter(PATIENCE),
    });
    if (!answer.ok) console.warn("account deletion refused", answer.status);
    return answer.ok;
  } catch (error) {
    console.warn("account deletion failed", error);
    return false;
  }
}

/** What the player must know after the page has started again. */
function leaveNotice(text: string) {
  try {
    sessionStorage.setItem(NOTICE_KEY, text);
  } catch {}
}

export function takeNotice() {
  try {
    const notice = sessionStorage.getItem(NOTICE_KEY);
    sessionStorage.removeItem(NOTICE_KEY);
    return notice ?? "";
  } catch {
    return "";
  }
}

function endSession() {
  G.auth.setSession(null, null);
  clearInterval(G.auth.syncTimer);
}

function reportClientEvent(event: string, details: object = {}) {
  if (!event || !G.auth.getToken()) return;
  const { name, level, exp, _sync_rev } = G.state?.player ?? {};
  const body = JSON.stringify({
    event,
    nickname: name ?? G.auth.getUser()?.nickname ?? null,
    level: level ?? 1,
    exp: Math.floor(exp ?? 0),
    sync_rev: _sync_rev ?? null,
    details,
  });
  fetch(G.apiUrl("/player/log"), {
    method: "POST",
    headers: headersFor("json", "token"),
    body,
    keepalive: body.length <= KEEPALIVE_LIMIT,
  }).catch(() => {});
}
