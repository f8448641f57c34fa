/** Several devices of one player, all open at once against the real game server: each with a store and a clock. */
import { onTestFinished, vi } from "vitest";
import { pick, type Random } from "../src/basics/chance";
import { MINUTE, SECOND } from "../src/basics/time";
import { G, openRegistry, type Registry } from "../src/registry";
import { newGame } from "./new-game";
import { send } from "./online";
import type { GameServer } from "./server";

export interface Device {
  /** By how much its clock is wrong. */
  clock: number;
  store: Record<string, string>;
  /** Only small texts fit in. */
  isFull?: boolean;
  /** The running game; none while it is closed. */
  game?: Registry;
  /** How often it was opened. */
  life?: number;
}

/** What becomes of a request. */
type Fate = "arrives" | "is lost" | "loses its answer" | "comes twice" | "comes late";

export const GOOD: Fate[] = ["arrives", "arrives", "arrives"];
export const BAD: Fate[] = ["is lost", "loses its answer", "comes twice", "comes late"];

/** `npm run stories` tells many more; STORY=<number> tells one again. */
const { STORY, STORIES = STORY ? 1 : 12 } = process.env;
export const stories = Array.from({ length: Number(STORIES) }, (_, i) => Number(STORY ?? 1) + i);
if (!STORY) stories.push(717, 810); // a full device, switched off, has forgotten what the server knows of it

interface Moment {
  id: number;
  at: number;
  /** None for what is on its way to the server: it also arrives when the phone is switched off. */
  device?: Device;
  life?: number;
  run(): void;
  every?: number;
}

export type World = ReturnType<typeof newWorld>;

/** Time passes in `live` only, for all devices together. */
export function newWorld(server: GameServer, r: Random) {
  let now = Date.UTC(2026, 4, 4, 10);
  let moments: Moment[] = [];
  let ids = 0;
  let current: Device | undefined;
  const underWay = new Set<Promise<unknown>>();
  const world = {
    /** One of them meets each request. */
    fates: ["arrives"] as Fate[],
    /** Everything that the server has accepted. */
    accepted: "",
    now: () => Math.floor(now),
    on,
    open,
    close,
    live,
  };

  onTestFinished(() => {
    leave();
    openRegistry(); // or the last game would watch the page of the next test
  });

  /** The registry is that of one device at a time: it lies behind it, since to fill it anew would take far longer. */
  function on<T>(device: Device, deed: () => T): T {
    if (current !== device) {
      leave();
      Object.setPrototypeOf(G, device.game!);
      current = device;
    }
    vi.setSystemTime(now + device.clock);
    return deed();
  }

  function leave() {
    if (current?.game) Object.assign(current.game, G);
    for (const key of Object.keys(G)) delete G[key as keyof Registry];
    Object.setPrototypeOf(G, Object.prototype);
    current = undefined;
  }

  async function open(device: Device) {
    leave();
    newGame({ hero: null, now, catalogue: {} });
    current = device;
    device.life = (device.life ?? 0) + 1;
    connect();
    device.game = {} as Registry; // when it is left, all that it has put on the registry goes there
    on(device, () => {
      G.uid = () => `g${++ids}`;
      G.main.startGame = () => {};
      G.ui.updateHud = G.social.badge = G.music.sync = () => {}; // nobody looks, nobody listens
      G.auth._gzipString = async () => null;
      G.auth._listenersAttached = true; // one page cannot be hidden for one of several games
      G.load();
      void G.main.title();
    });
    await settle();
  }

  /** As when the battery is empty. */
  function close(device: Device) {
    if (current === device) current = undefined;
    device.game = undefined;
  }

  function later(run: () => void, ms = 0, more: Partial<Moment> = {}) {
    moments.push({
      id: ++ids,
      at: now + Math.max(0, ms),
      device: current,
      life: current?.life,
      run,
      ...more,
    });
    return ids;
  }

  function cancel(id?: number) {
    moments = moments.filter((moment) => moment.id !== id);
  }

  /** Replaces what a game knows of the world around it. */
  function connect() {
    vi.stubGlobal("setTimeout", (run: () => void, ms?: number) => later(run, ms));
    vi.stubGlobal("setInterval", (run: () => void, ms: number) => later(run, ms, { every: ms }));
    vi.stubGlobal("clearTimeout", cancel);
    vi.stubGlobal("clearInterval", cancel);
    vi.stubGlobal("localStorage", {
      getItem: (key: string) => current!.store[key] ?? null,
      removeItem: (key: string) => void delete current!.store[key],
      setItem(key: string, text: string) {
        if (current!.isFull && text.length > 200) throw new DOMException("full", "QuotaExceededError");
        current!.store[key] = text;
      },
    });
    vi.stubGlobal("fetch", request);
    vi.mocked(Math.random).mockImplementation(r);
    vi.stubGlobal("console", { ...console, warn() {} }); // a full device says so each time
  }

  function request(path: string, options: RequestInit = {}) {
    if (path.endsWith("/log")) return Promise.resolve(new Response());
    const fate = pick(world.fates, r);
    const way = () => r() * SECOND;
    return new Promise<Response>((resolve, reject) => {
      const phone = { device: current, life: current!.life };
      const tooLate = later(() => reject(new TypeError("no answer")), MINUTE);
      const arrive = () => {
        const answer = send(server.url + path, options).then(async (response) => {
          const text = await response.text();
          if (response.ok) world.accepted += options.body ?? "";
          if (fate === "loses its answer") return;
          const { ok, status } = response;
          const read = () => {
            cancel(tooLate);
            resolve({ ok, status, text: async () => text } as Response);
          };
          later(read, way(), phone);
        });
        const done: Promise<unknown> = answer.finally(() => underWay.delete(done));
        underWay.add(done);
      };
      if (fate === "is lost") return;
      later(arrive, fate === "comes late" ? 90 * way() : way(), { device: undefined });
      if (fate === "comes twice") later(arrive, 10 * way(), { device: undefined });
    });
  }

  /** Every answer is here, and every device has done what follows from it. */
  async function settle() {
    for (let i = 0; i < 50; i++) await null;
    if (!underWay.size) return;
    await Promise.all(underWay);
    await settle();
  }

  async function live(ms: number) {
    const end = now + ms;
    for (;;) {
      await settle(); // what a device has begun is still its own
      const next = moments.reduce<Moment | undefined>((a, b) => (a && a.at <= b.at ? a : b), undefined);
      if (!next || next.at > end) break;
      now = next.at;
      if (next.every) next.at += next.every;
      else moments = moments.filter((moment) => moment !== next);
      if (!next.device) next.run();
      else if (next.device.game && next.device.life === next.life) on(next.device, next.run);
    }
    now = end;
  }

  return world;
}
