/** The music follows the hero: map, fights, the great foes, the catacombs. One playlist at a time. */
import { G, provide } from "../registry";
import { isShown, layerOf } from "./windows/window-shell";

declare module "../registry" {
  interface Registry {
    /** The tracks of each playlist. */
    MUSIC: Record<string, string[]>;
  }

  interface Music {
    /** The playlist of this place; goes on following the hero while the music is off. */
    name: string | null;
    list: string[] | null;
    /** The current track of the list. */
    idx: number;
    cur: HTMLAudioElement | null;
    /** Has the following track ready. */
    nxt: HTMLAudioElement | null;
    vol: number;
    /** The track at which each playlist was left. */
    places: Record<string, number>;
    /** Plays what fits the place in which the hero is. */
    sync(): void;
    play(name: string): void;
    stop(): void;
    /** Turns music and sounds on or off, on with the named playlist; true when they are on now. */
    toggle(name?: string): boolean;
    /** The next track begins. */
    advance(): void;
    fadeIn(track: HTMLAudioElement, ms?: number): void;
    /** Lets go of the track in the end. */
    fadeOut(track: HTMLAudioElement, ms?: number): void;
    /** Begins when the player touches the page, as browsers ask for. */
    waitTap(): void;
    /** Keeps the game out of the system's media controls. */
    suppressMediaSession(): void;
  }
}

declare module "../save/save-record" {
  interface SaveState {
    /** Stays on this device. */
    musicOff?: boolean;
  }
}

const numbered = (name: string, count: number) =>
  Array.from({ length: count }, (_, nth) => `assets/music/${name}_${nth + 1}.mp3`);

const FADE_STEP_MS = 30;
/** A new playlist begins when the old one is almost gone. */
const HANDOVER_MS = 380;

export function install() {
  G.MUSIC = {
    catacombs: ["assets/music/catacombs_1.mp3", "assets/music/catacombs_2.mp3?v=2"],
    roam: numbered("roam", 4),
    battle: numbered("battle", 7),
    lacrimosa: ["assets/music/lacrimosa.mp3"],
  };
  const fades = new WeakMap<HTMLAudioElement, ReturnType<typeof setInterval>>();
  provide(G.music, {
    name: null,
    list: null,
    idx: 0,
    cur: null,
    nxt: null,
    vol: 0.38,
    places: { battle: -1 }, // the first fight begins with the first track
    sync,
    play,
    stop,
    toggle,
    advance,
    suppressMediaSession,
    fadeIn: (track, ms = 700) => fade(fades, track, ms, "in"),
    fadeOut: (track, ms = 420) => fade(fades, track, ms, "out"),
    waitTap: tapWaiter(),
  });
  document.addEventListener("visibilitychange", followPage, { signal: G.signal });
}

// ---------- Which playlist ----------

function sync() {
  const { name, cur } = G.music;
  const fitting = playlistHere();
  if (!fitting) G.music.stop();
  else if (fitting !== name || !cur || cur.paused) G.music.play(fitting);
}

function playlistHere() {
  if (isShown("crawl") || G.crawl.run) return "catacombs";
  if (layerOf("battle").classList.contains("active")) return playlistOfFight();
  return layerOf("game").classList.contains("active") ? "roam" : null;
}

function playlistOfFight() {
  const { ent, foe, opts } = G.battle;
  if (opts?.tower?.isSummit) return "lacrimosa";
  return G.monsterDef(ent?.mid ?? foe?.ent.mid)?.music ?? "battle";
}

// ---------- Playing ----------

function play(name: string) {
  const { music } = G;
  const isAudible = Boolean(music.cur && !music.cur.paused);
  if (name === music.name && (isAudible || G.state.musicOff)) return;
  music.stop();
  const list = G.MUSIC[name] ?? [];
  Object.assign(music, { name, list });
  if (!list.length) return;
  // Every fight has a track of its own.
  const place = (music.places[name] ?? 0) + (name === "battle" ? 1 : 0);
  music.idx = music.places[name] = place % list.length;
  if (G.state.musicOff) return;
  const track = (music.cur = newTrack(list[music.idx]));
  track.volume = 0;
  music.nxt = newTrack(following());
  const begin = () => {
    if (music.cur !== track) return;
    start(track);
    music.fadeIn(track);
  };
  if (isAudible) setTimeout(begin, HANDOVER_MS);
  else begin();
}

function following() {
  const { list, idx } = G.music;
  return list![(idx + 1) % list!.length];
}

function newTrack(path: string) {
  const { music } = G;
  const track = new Audio(path);
  track.preload = "auto";
  track.volume = music.vol;
  track.loop = music.list!.length === 1;
  track.addEventListener("ended", () => track === music.cur && music.advance());
  track.addEventListener("playing", () => music.suppressMediaSession());
  return track;
}

/** Never before the first touch, also where the system would allow it. */
function start(track: HTMLAudioElement) {
  if (document.hidden) return; // it begins when the page comes back
  if (navigator.userActivation?.hasBeenActive === false) G.music.waitTap();
  else track.play().catch(() => track === G.music.cur && G.music.waitTap());
}

function stop() {
  const { music } = G;
  if (music.name) music.places[music.name] = music.idx;
  for (const track of [music.cur, music.nxt]) if (track) music.fadeOut(track);
  Object.assign(music, { cur: null, nxt: null, list: null, name: null });
}

function advance() {
  const { music } = G;
  const { cur: ended, nxt: next, name, list } = music;
  if (!ended || !next || !name || !list) return;
  music.idx = music.places[name] = (music.idx + 1) % list.length;
  Object.assign(music, { cur: next, nxt: ended });
  next.currentTime = 0;
  next.volume = music.vol;
  start(next);
  ended.src = following();
  ended.load();
}

function toggle(name?: string) {
  const { music, state } = G;
  state.musicOff = !state.musicOff;
  G.save();
  const kept = music.name;
  if (state.musicOff) {
    music.stop();
    music.name = kept;
    return false;
  }
  music.name = null;
  const wanted = name ?? kept;
  if (wanted) music.play(wanted);
  else music.sync();
  return true;
}

// ---------- Fading ----------

function fade(
  fades: WeakMap<HTMLAudioElement, ReturnType<typeof setInterval>>,
  track: HTMLAudioElement,
  ms: number,
  way: "in" | "out",
) {
  clearInterval(fades.get(track));
  if (way === "out" && track.paused) return release(track);
  const [from, to] = way === "in" ? [0, G.music.vol] : [track.volume, 0];
  const begin = performance.now();
  const timer = setInterval(() => {
    const share = Math.min(1, (performance.now() - begin) / ms);
    const isReplaced = way === "in" && track !== G.music.cur;
    if (!isReplaced) track.volume = from + (to - from) * share;
    if (share < 1 && !isReplaced) return;
    clearInterval(timer);
    if (way === "out") release(track);
  }, FADE_STEP_MS);
  fades.set(track, timer);
}

/** A track without a source holds no memory and shows in no media controls. */
function release(track: HTMLAudioElement) {
  track.pause();
  track.removeAttribute("src");
  track.load();
}

// ---------- Page and system ----------

function tapWaiter() {
  let waiting: AbortController | undefined;
  return () => {
    if (waiting) return;
    waiting = new AbortController();
    const { signal } = waiting;
    const end = () => {
      waiting?.abort();
      waiting = undefined;
    };
    G.signal.addEventListener("abort", end, { signal });
    const tap = () => {
      const { cur, name } = G.music;
      if (cur && name && !G.state.musicOff) cur.play().then(end, () => {});
      else end();
    };
    // For a finger, browsers allow sound only when it lifts.
    for (const event of ["pointerdown", "pointerup", "keydown"]) {
      document.addEventListener(event, tap, { capture: true, signal });
    }
  };
}

function followPage() {
  const { cur, name } = G.music;
  if (document.hidden) cur?.pause();
  else if (cur && name && !G.state.musicOff) {
    start(cur);
    G.music.suppressMediaSession();
  }
}

const MEDIA_KEYS = [
  "play",
  "pause",
  "seekto",
  "seekbackward",
  "seekforward",
  "previoustrack",
  "nexttrack",
  "stop",
] as MediaSessionAction[];

function suppressMediaSession() {
  const session = navigator.mediaSession;
  if (!session) return;
  session.metadata = null;
  session.playbackState = "none";
  for (const key of MEDIA_KEYS) {
    try {
      session.setActionHandler(key, null);
    } catch {} // not every system knows every key
  }
}
