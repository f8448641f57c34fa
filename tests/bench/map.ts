/**
 * The map with sixty sites against a bare page of the same map library on the same land, in one run: the time
 * to the first complete picture, a frame while the camera turns, also with all on the bare map that the game draws,
 * and what both do while nobody touches them. And how long the game looks for sites.
 */
import { setTimeout as wait } from "node:timers/promises";
import type { Map as MapLibre } from "maplibre-gl";
import type { Page } from "playwright-core";
import { HOUR } from "../../src/basics/time";
import type { MonsterRank } from "../../src/bestiary/map-entity";
import { findChromium } from "../../tools/chromium.mjs";
import { closeTheHouse, newHero, open, openTheHouse } from "../journeys/phone";

const ROUNDS = 3;
const SITES = 60;
const TURNS = 30;
/** After this time everything has come. */
const QUIET_MS = 10_000;
const REST_S = 10; // one whole look for new sites

interface Timing {
  picture: number;
  frame: number;
}

process.env.CHROMIUM = findChromium();
await openTheHouse("tests/bench", "node_modules/maplibre-gl/dist");
try {
  const phone = await newHero("Ariston", { isLively: true });
  const { page } = phone;
  await page.waitForFunction(() => G.map.ready);
  await page.evaluate(fillWorld, SITES);

  const ours: Timing[] = [];
  const bare: Timing[] = [];
  const withPictures: number[] = [];
  const searches: number[] = [];
  const newHours: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    bare.push(await measure(page, "/bare-map.html"));
    await page.evaluate(dressMap);
    withPictures.push(await timeOfFrame(page));
    ours.push(await measure(page, phone.address));
    searches.push(await page.evaluate(timeOfSearch, 0));
    newHours.push(await page.evaluate(timeOfSearch, HOUR));
  }
  await page.goto("/bare-map.html");
  const bareRest = await timeAtRest(page);
  await open(phone);
  const rest = await timeAtRest(page);
  await page.evaluate(fight);
  await wait(3000); // both have come
  const fightRest = await timeOfWork(page);

  report("first complete picture", "picture", 1.1);
  report("frame while turning", "frame", 1.05);
  console.log(
    `the bare map with all that the game draws, and as finely: ${best(withPictures).toFixed(1)} ms`,
  );
  console.log(`a second of rest: ${rest.toFixed(1)} ms of work, bare ${bareRest.toFixed(1)} ms`);
  console.log(`a second of a fight in which nobody acts: ${fightRest.toFixed(1)} ms of work`);
  console.log(`one search for sites: ${best(searches).toFixed(1)} ms (goal: under 8)`);
  console.log(`one search in a new hour: ${best(newHours).toFixed(1)} ms (goal: under 8)`);

  function report(what: string, key: keyof Timing, goal: number) {
    const [mine, other] = [ours, bare].map((timings) => best(timings.map((timing) => timing[key])));
    const ratio = (mine / other).toFixed(2);
    console.log(
      `${what}: ${mine.toFixed(1)} ms, bare ${other.toFixed(1)} ms, ${ratio} times (goal: ${goal})`,
    );
  }
} finally {
  await closeTheHouse();
}

/** Other programs on the machine only ever add time. */
function best(timings: number[]) {
  return Math.min(...timings);
}

/** Leaves the look of the map to the bare page, and so many sites on it to the next start. */
function fillWorld(sites: number) {
  const pos = G.geo.pos!;
  const land = G.map.map!.land as MapLibre;
  const patterns = land.listImages().map((name) => {
    const { width, height, data } = land.getImage(name).data;
    return { name, width, height, data: [...data] };
  });
  G.state.musicOff = true; // as on the bare page
  Object.assign(G.state.player, { level: 60, hp: 1e9, mp: 1e9 }); // for whom there is everything to find, and who has rested
  G.state.hunting.candles = { fallen: Date.now() + 1e9 };
  const foes = Object.values(G.MONSTERS);
  const spotOf = (i: number) => G.offsetM(pos, ((i * 37) % 260) - 130, ((i * 61) % 420) - 210);
  for (let i = G.map.markers.size; i < sites; i++) {
    const rank: MonsterRank = i % 10 ? "normal" : "boss"; // as in a crowded quarter
    const foe = { mid: foes[i % foes.length].id, level: 9, tier: 1, rank };
    const id = `p:boss:${i}`;
    G.state.world.persist[id] = { id, type: "monster", pos: spotOf(i), exp: Date.now() + 1e9, ...foe };
  }
  G.save();
  const pictures = Array.from({ length: sites }, (_, i) => [
    [...spotOf(i)].reverse(),
    `assets/monsters/${foes[i % foes.length].sprite}.png`,
  ]);
  const { sources, layers } = land.getStyle();
  const ring = { source: sources.range, layers: layers.filter(({ id }) => id.startsWith("range-")) };
  const center = [...pos].reverse();
  const fineness = land.getPixelRatio();
  const look = { style: G.map.fantasyStyle(), patterns, center, ring, pictures, fineness };
  localStorage.setItem("bench", JSON.stringify(look));
}

/** On the bare page: the least that all costs which the game draws on a turning map, and draws as finely. */
function dressMap() {
  const { maplibregl, bareMap } = globalThis as unknown as {
    maplibregl: typeof import("maplibre-gl");
    bareMap: MapLibre;
  };
  const { ring, pictures, fineness } = JSON.parse(localStorage.getItem("bench")!);
  bareMap.setPixelRatio(fineness);
  bareMap.addSource("range", ring.source);
  for (const layer of ring.layers) bareMap.addLayer(layer);
  for (const [place, src] of pictures) {
    const element = Object.assign(new Image(36, 36), { src });
    new maplibregl.Marker({ element, anchor: "bottom" }).setLngLat(place).addTo(bareMap);
  }
}

/** Works in both pages. */
async function measure(page: Page, address: string): Promise<Timing> {
  await page.goto("about:blank"); // what was there before has gone
  await page.goto(address);
  const painted = await page.waitForFunction(() => {
    const map = (globalThis.G ? G.map.map?.land : (globalThis as { bareMap?: unknown }).bareMap) as
      | MapLibre
      | undefined;
    const pictures = [...document.querySelectorAll<HTMLImageElement>("#map img")];
    const isComplete = map?.loaded?.() && map.areTilesLoaded() && pictures.every(({ complete }) => complete);
    return isComplete && performance.now();
  });
  const picture = Number(await painted.jsonValue());
  await page.locator("#splash-screen").waitFor({ state: "detached" }); // which may still lie over it
  return { picture, frame: await timeOfFrame(page) };
}

function timeOfFrame(page: Page) {
  return page.evaluate(async (turns) => {
    const map = (globalThis.G ? G.map.map : (globalThis as { bareMap?: unknown }).bareMap) as MapLibre;
    const turnAround = async () => {
      const start = performance.now();
      for (let turn = 1; turn <= turns; turn++) {
        map.jumpTo({ bearing: turn * 3, pitch: 40 });
        await new Promise(requestAnimationFrame);
      }
      return (performance.now() - start) / turns;
    };
    await turnAround(); // the first time tiles are still coming
    return Math.min(await turnAround(), await turnAround());
  }, TURNS);
}

/** How long the browser works in a second in which nobody touches the page, in ms of the processor. */
async function timeAtRest(page: Page) {
  await wait(QUIET_MS);
  const times: number[] = [];
  for (let i = 0; i < 3; i++) times.push(await timeOfWork(page)); // once in between it clears up
  return best(times);
}

/** All its processes: what only moves costs the page itself nothing. */
async function timeOfWork(page: Page) {
  const session = await page.context().browser()!.newBrowserCDPSession();
  const timeOfProcesses = async () => {
    const { processInfo } = await session.send("SystemInfo.getProcessInfo");
    return processInfo.reduce((sum, { cpuTime }) => sum + cpuTime * 1000, 0);
  };
  const before = await timeOfProcesses();
  await wait(REST_S * 1000);
  return ((await timeOfProcesses()) - before) / REST_S;
}

function fight() {
  G.battle.start({ id: "m:1", type: "monster", mid: "wolf", level: 60, pos: G.geo.pos! });
}

/** So many milliseconds of the world lie between one search and the next: after an hour everybody outside is new. */
function timeOfSearch(between: number) {
  const { now } = Date;
  let later = 0;
  Date.now = () => now() + later;
  const start = performance.now();
  for (let i = 0; i < 20; i++) {
    later += between;
    G.map.refreshSpawns(true);
  }
  const time = (performance.now() - start) / 20;
  Date.now = now;
  return time;
}
