/**
 * The hero stands where the player stands. Fixes of the device pass a filter; short ways are glided, long
 * jumps taken at once; nothing else moves the hero.
 */
import { PLACE_KEY, readStored } from "../basics/device-store";
import { distM, type Position } from "../basics/places";
import { MINUTE, SECOND } from "../basics/time";
import { G, provide } from "../registry";
import { isOn } from "../save/preferences";

declare module "../registry" {
  interface Geo {
    /** Where the hero stands now; the start of the game and travels of the town write it too. */
    pos: Position | null;
    /** Of the last fix that was used, in metres. */
    accuracy: number | null;
    mode: "gps";
    /** The text of the position status. */
    status?: string;
    watchId?: number;
    wakeLock?: WakeLockSentinel;
    /** Where the hero is gliding to. */
    _gpsTarget: Position | null;
    /** Another device or a Beacon has brought the hero to where he stands: the way from there to here is no walk. */
    _handedOver: boolean;
    /** Time of the last speed warning or key hint. */
    lastSpeedAlert: number;
    start(): void;
    /** The best known position. */
    savedPos(): Position;
    onGps(fix: Fix): void;
    onGpsError(error: { code: number }): void;
    /** `moved` is the way walked, in metres. */
    setPos(next: Position, moved?: number): void;
    startLoop(): void;
    /** One step of the glide, over so many seconds. */
    gpsGlide(seconds: number): void;
    /** Keeps the screen awake, unless the player has switched that off. */
    requestWakeLock(): Promise<void>;
    setStatus(text: string): void;
    isWarsawDefault(pos: unknown): boolean;
  }
}

/** What the device tells about its place; the speed in metres a second. */
interface Fix {
  coords: { latitude: number; longitude: number; accuracy: number; speed?: number | null };
}

/** Where the hero stands before anything is known of him. */
export const PLACEHOLDER: Position = [52.2297, 21.0122];

/** Where the hero is; before the first fix, where the position engine puts him. */
export const here = () => G.geo.pos ?? PLACEHOLDER;

const TOO_FAST_KMH = 35;
const POOR_M = 60;
const JUMP_M = 350;
const STEP_S = 0.05;

const QUICK_FIX = { enableHighAccuracy: false, maximumAge: 2 * MINUTE, timeout: 5 * SECOND };
const WATCH = { enableHighAccuracy: true, maximumAge: 8 * SECOND, timeout: 25 * SECOND };

const REFUSED = 1;
const ERRORS: Record<number, string> = {
  [REFUSED]: "⚠️ GPS permission denied. Please enable Location in browser/settings.",
  2: "⚠️ GPS signal unavailable. Step outside for better reception.",
  3: "⚠️ GPS timed out. Searching for satellites…",
};

export function install() {
  provide(G.geo, { pos: null, accuracy: null, mode: "gps", lastSpeedAlert: 0 });
  provide(G.geo, { _gpsTarget: null, _handedOver: false });
  provide(G.geo, { start, savedPos, onGps, onGpsError, setPos, gpsGlide, requestWakeLock });
  provide(G.geo, { setStatus, isWarsawDefault, startLoop: glideLoop() });
}

function start() {
  G.geo.mode = "gps";
  G.geo.setStatus("🛰️ Searching for GPS…");
  G.geo._handedOver = readStored(PLACE_KEY) !== JSON.stringify(G.state.player.lastPos);
  standSomewhere();
  if (!navigator.geolocation) {
    G.geo.setStatus("⚠️ No GPS sensor detected on this device");
    G.toast("GPS sensor required. Please run Halvenir on a mobile device with location services.", "warn");
    return;
  }
  document.addEventListener("keydown", hintAtWalking, { signal: G.signal });
  const used = (fix: Fix) => G.geo.onGps(fix);
  let isRefused = false;
  navigator.geolocation.getCurrentPosition(used, () => {}, QUICK_FIX);
  watch();
  document.addEventListener("visibilitychange", tryAgain, { signal: G.signal });
  whenAllowed(tryAgain);
  G.geo.requestWakeLock();
  G.geo.startLoop();
  G.bus.emit("geomode", G.geo.mode);

  function watch() {
    isRefused = false;
    const failed = (error: GeolocationPositionError) => {
      isRefused = error.code === REFUSED;
      G.geo.onGpsError(error);
    };
    G.geo.watchId = navigator.geolocation.watchPosition(used, failed, WATCH);
  }

  /** A refusal ends the watch: who then allows it is found again, at once or when he comes back from the settings. */
  function tryAgain() {
    if (isRefused && !document.hidden) watch();
  }
}

/** In the browser's own menu, which leaves the page in sight. */
async function whenAllowed(tryAgain: () => void) {
  const permission = await navigator.permissions?.query({ name: "geolocation" }).catch(() => null);
  const look = () => permission?.state === "granted" && tryAgain();
  permission?.addEventListener("change", look, { signal: G.signal });
}

function standSomewhere() {
  if (!G.geo.pos || G.geo.isWarsawDefault(G.geo.pos)) G.geo.setPos(G.geo.savedPos(), 0);
}

function savedPos(): Position {
  try {
    const { player, originTown, buildings } = G.state;
    const known = (pos: unknown) => isPosition(pos) && !G.geo.isWarsawDefault(pos);
    if (known(player.lastPos)) return numbers(player.lastPos!);
    const stored = JSON.parse(localStorage.getItem(PLACE_KEY) ?? "null");
    if (known(stored)) return numbers(stored);
    if (originTown?.lat && originTown.lng) return [originTown.lat, originTown.lng];
    if (isPosition(buildings[0]?.pos)) return numbers(buildings[0].pos);
  } catch {} // a damaged record says nothing
  return G.CONFIG.defaultPos;
}

function isPosition(pos: unknown): pos is Position {
  return Array.isArray(pos) && pos.length === 2 && pos.every((degrees) => Number.isFinite(Number(degrees)));
}

function numbers([lat, lon]: Position): Position {
  return [Number(lat), Number(lon)];
}

function isWarsawDefault(pos: unknown) {
  return isPosition(pos) && pos.every((degrees, i) => Math.abs(degrees - PLACEHOLDER[i]) <= 0.01);
}

/** In other games these keys walk, and below the ground they do here. */
function hintAtWalking(event: KeyboardEvent) {
  if (G.ui.blocking()) return;
  const typing = (event.target as Element).closest?.("input, textarea, select");
  if (typing || event.ctrlKey || event.metaKey || event.altKey) return;
  if (!/^(Arrow(Up|Down|Left|Right)|[wasd])$/i.test(event.key)) return;
  event.preventDefault();
  if (!alertAfter(4 * SECOND)) return;
  G.toast(
    "🛰️ Halvenir is a real-world Geo RPG! Walk outside on foot to explore and encounter creatures.",
    "gold",
  );
}

function alertAfter(rest: number) {
  if (Date.now() - G.geo.lastSpeedAlert <= rest) return false;
  G.geo.lastSpeedAlert = Date.now();
  return true;
}

function onGps({ coords: { latitude, longitude, accuracy, speed } }: Fix) {
  const { geo } = G;
  const fix: Position = [latitude, longitude];
  const known = speed ?? null; // of a standing phone it may be missing
  if (known !== null && known * 3.6 > TOO_FAST_KMH && alertAfter(10 * SECOND)) {
    G.toast("⚠️ Moving too fast! Halvenir requires walking on foot.", "warn");
  }
  if (geo.pos && accuracy > POOR_M && geo.accuracy !== null && accuracy > 1.5 * geo.accuracy) return;
  const isFirst = geo.accuracy === null;
  geo.accuracy = accuracy;
  geo.setStatus(`📡 GPS ±${Math.round(accuracy)} m`);
  // Around the placeholder no place is remembered: the way from the last one that was is no walk.
  if (!geo.pos || geo._handedOver || (isFirst && geo.isWarsawDefault(fix))) {
    geo._handedOver = false;
    return geo.setPos(fix, 0);
  }

  const way = distM(geo.pos, fix);
  const trembles = way < Math.max(6.5, 0.45 * (accuracy || 0));
  geo._gpsTarget = null;
  if (trembles || (known !== null && known < 0.4 && way < 12)) return;
  if (way > JUMP_M) return geo.setPos(fix);
  geo._gpsTarget = fix;
  geo.startLoop();
}

function onGpsError({ code }: { code: number }) {
  G.geo.setStatus(ERRORS[code] ?? "⚠️ GPS signal error");
  if (G.geo.accuracy === null) standSomewhere();
}

/** Runs on the frames of the display, in at most 20 steps a second, as long as there is a way to go. */
function glideLoop() {
  let running = false;
  return () => {
    if (running || !G.geo._gpsTarget) return;
    running = true;
    let before = performance.now();
    let waited = 0;
    requestAnimationFrame(function frame(now) {
      waited += Math.min(0.1, Math.max(0, now - before) / 1000);
      before = now;
      if (waited >= STEP_S) {
        G.geo.gpsGlide(waited);
        waited = 0;
      }
      running = !!G.geo._gpsTarget;
      if (running) requestAnimationFrame(frame);
    });
  };
}

function gpsGlide(seconds: number) {
  const { pos, _gpsTarget: target } = G.geo;
  if (!pos || !target) return;
  const way = distM(pos, target);
  if (way < 0.4) {
    G.geo._gpsTarget = null;
    return G.geo.setPos(target, way);
  }
  const share = Math.min(1, 2.5 * seconds);
  const next = pos.map((degrees, i) => degrees + (target[i] - degrees) * share) as Position;
  G.geo.setPos(next, way * share);
}

function setPos(next: Position, moved?: number) {
  const before = G.geo.pos;
  const walked = moved ?? (before ? distM(before, next) : 0);
  G.geo.pos = next;
  const { player } = G.state;
  if (!G.geo.isWarsawDefault(next)) {
    player.lastPos = next;
    try {
      localStorage.setItem(PLACE_KEY, JSON.stringify(next));
    } catch {} // a full store: the record remembers the place too
  }
  if (walked > 0 && walked < JUMP_M) player.stats.walked += walked;
  G.bus.emit("pos", { pos: next, first: !before });
}

async function requestWakeLock() {
  if (!isOn("keepAwake")) return;
  document.addEventListener("visibilitychange", renewWakeLock, { signal: G.signal });
  try {
    G.geo.wakeLock = await navigator.wakeLock?.request("screen");
  } catch {} // the phone saves power
}

/** The lock ends when the page is hidden. */
function renewWakeLock() {
  if (!document.hidden) G.geo.requestWakeLock();
}

function setStatus(text: string) {
  G.geo.status = text;
  G.bus.emit("geostatus", text);
}
