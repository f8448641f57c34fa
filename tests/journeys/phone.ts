/** Phones with the game on them, and their players' fingers. Each file of journeys has a game server of its own. */
import { setTimeout } from "node:timers/promises";
import { type Browser, type BrowserContext, chromium, type Locator, type Page } from "playwright-core";
import { expect } from "vitest";
import type { Position } from "../../src/basics/places";
import type { MapEntity } from "../../src/bestiary/map-entity";
import type { Registry } from "../../src/registry";
import { playElsewhere } from "../levers";
import { anotherDevice, newPlayer, type Player, password } from "../players";
import { type GameServer, startServer } from "../server";

declare global {
  /** Inside `page.evaluate`, where the game runs. */
  var G: Registry;
  var hear: (message: string) => void;
  var isHasty: boolean | undefined;
}

/** All journeys begin then, under a tide that brings only luck: nothing hangs on the day of the test. */
export const MORNING = Date.UTC(2026, 4, 6, 10);
const shift = MORNING - Date.now();
export const now = () => Date.now() + shift;

/** A clip that can't be played keeps nobody from the game. It lies here, since a request that is caught costs them all their cache. */
const pages = ["tests/journeys/pages", "dist", "public"];
export let server: GameServer;
let browser: Browser | undefined;

export interface Phone {
  page: Page;
  context: BrowserContext;
  /** Errors that the page has thrown or written to its console. */
  errors: string[];
  /** What was told at the edge of the screen, and `told` has not asked for. */
  messages: string[];
  /** Where the game opens. */
  address: string;
}

/** Another phone of the hero was faster. The browser calls that a fault; the game joins both and sends again. */
const OUTRUN = /409 \(Conflict\) \S+\/api\/player\/sync$/;
/** A busy machine is slow, not wrong. */
const PATIENCE = 60_000;

/**
 * Two pages behind the address bar of each window cost a fifth of all the work. A browser hears only the last such
 * list: what Playwright switches off follows.
 */
const SWITCHED_OFF = [
  "WebUIOmniboxPopup,WebUIOmniboxAimPopup",
  "AvoidCorsURLLoaderRestartOnRedirect,AvoidUnnecessaryBeforeUnloadCheckSync,DestroyProfileOnBrowserClose",
  "HttpsFirstBalancedModeAutoEnable,HttpsUpgrades,PaintHolding,SuppressFullscreenFromUnfocusedView",
  "ThirdPartyStoragePartitioning,TcpPortRandomizationWin",
  "AimEnabled,LensOverlay,MediaRouter,NetworkTimeServiceQuerying,OptimizationHints,PreconnectToSearch",
].join();

interface PhoneOptions {
  width?: number;
  height?: number;
  /** The language that was chosen before; without one the game asks. */
  language?: string | null;
  position?: { latitude: number; longitude: number } | null;
  /** From then on its clock is the test's: `stopTime` holds it, and `page.clock` lets it go on. */
  time?: number;
  /** The map has its land, and what moves on the screen does so. Nobody looks at that in most journeys. */
  isLively?: boolean;
  /** Somebody else plays on this phone already: this one has a profile and an account of his own. */
  beside?: Phone;
}

/** A new phone, with nothing stored on it. */
export async function newPhone(options: PhoneOptions = {}): Promise<Phone> {
  const { beside } = options;
  const context = beside?.context ?? (await newContext(options));
  const profile = beside ? `?profile=${context.pages().length + 1}` : "";
  const phone = { context, errors: [], messages: [], address: `/game.html${profile}` };
  return { ...phone, page: await newPage(phone) };
}

async function newContext(options: PhoneOptions) {
  const { width = 412, height = 892, language = "en", position = SQUARE, isLively = false } = options;
  browser ??= await chromium.launch({
    executablePath: process.env.CHROMIUM,
    // It paints far faster without a graphics card; the map still gets its WebGL.
    args: ["--disable-gpu", `--disable-features=${SWITCHED_OFF}`],
  });
  const context = await browser.newContext({
    baseURL: server.url,
    viewport: { width, height },
    deviceScaleFactor: 2.625,
    hasTouch: true,
    isMobile: true,
    locale: "en-GB",
    reducedMotion: isLively ? "no-preference" : "reduce",
    ...(position && { geolocation: { ...position, accuracy: 8 }, permissions: ["geolocation"] }),
  });
  context.setDefaultTimeout(PATIENCE);
  if (options.time) await context.clock.install({ time: options.time });
  else await context.addInitScript(setClock, shift);
  await context.addInitScript(takeTime);
  if (!isLively) await context.addInitScript(paintNothing);
  if (language) {
    await context.addInitScript(
      (code) => localStorage.getItem("halvenir_lang") ?? localStorage.setItem("halvenir_lang", code),
      language,
    );
  }
  return context;
}

/** Fingers find all that stands there, and no processor draws it. */
function paintNothing() {
  Reflect.deleteProperty(globalThis, "WebGLRenderingContext");
  const unseen = new CSSStyleSheet();
  unseen.replaceSync("html { opacity: 0 }");
  document.adoptedStyleSheets = [unseen];
}

/** These fingers are faster than any player's: between two of their taps, time passes. */
function takeTime() {
  const { get } = Object.getOwnPropertyDescriptor(Event.prototype, "timeStamp")!;
  let touches = 0;
  let latest = 0;
  addEventListener("touchstart", () => touches++, true);
  Object.defineProperty(TouchEvent.prototype, "timeStamp", {
    get() {
      return globalThis.isHasty ? latest : (latest = get!.call(this) + 1000 * touches);
    },
  });
}

function setClock(shift: number) {
  const { now } = Date;
  globalThis.Date = class extends Date {
    constructor(...parts: []) {
      super(...(parts.length ? parts : ([Date.now()] as unknown as [])));
    }
    static now() {
      return now() + shift;
    }
  } as DateConstructor;
}

/** A tab behind another one would get a frame a second. */
async function newWindow(context: BrowserContext) {
  const [other] = context.pages();
  if (!other) return context.newPage();
  const opened = context.waitForEvent("page");
  await other.evaluate(() => void window.open("about:blank", "", "popup, noopener"));
  return opened;
}

/** A page for the game, in place of the one before. */
export async function newPage({ context, errors, messages }: Omit<Phone, "page">) {
  const page = await newWindow(context);
  page.on("pageerror", (error) => errors.push(String(error.stack ?? error)));
  page.on("console", (message) => {
    const text = `${message.text()} ${message.location().url}`;
    if (message.type() === "error" && !OUTRUN.test(text)) errors.push(text);
  });
  await page.exposeFunction("hear", (message: string) => messages.push(message));
  await page.addInitScript(() => {
    const listen = new MutationObserver((changes) => {
      for (const { addedNodes } of changes) for (const node of addedNodes) hear(node.textContent!);
    });
    addEventListener("DOMContentLoaded", () => {
      const toasts = document.getElementById("toasts");
      if (toasts) listen.observe(toasts, { childList: true });
    });
  });
  return page;
}

const GUIDED = ["first_map", "first_fight", "area_dev", "equipment", "item_bag", "spells"];

/** A new hero on the map. What would come in the middle of a journey has been: the day's reward, the choice of a faction, the Oracle, the guide. */
export async function newHero(
  nickname: string,
  { starter = "warrior", ...options }: PhoneOptions & { starter?: string } = {},
) {
  const player = newPlayer(server, nickname, starter);
  const settings = { fastAnim: !options.isLively };
  const daily = { lastClaimAt: now(), lastFreeGiftAt: now(), streak: 2, pickedIdx: 0 };
  const seenHints = Object.fromEntries(GUIDED.map((key) => [key, true]));
  playElsewhere(server.data, nickname, {
    faction: "earth",
    _ext: { seeressMet: true, daily, seenHints, settings },
  });
  const phone = await enter(player, options);
  await save(phone); // for his other phones
  return phone;
}

/** One more phone of a player, as the server knows his hero. */
export function anotherPhone(nickname: string, options?: PhoneOptions) {
  return enter(anotherDevice(server, nickname), options);
}

async function enter({ store }: Player, options?: PhoneOptions) {
  const phone = await newPhone(options);
  await phone.page.addInitScript((store) => {
    if (!sessionStorage.getItem("entered")) Object.assign(localStorage, store);
    sessionStorage.setItem("entered", "once");
  }, store);
  await open(phone);
  await phone.page.waitForFunction(() => G.geo.accuracy); // he knows where he is
  for (const { page } of options?.beside ? [phone, options.beside] : [])
    await page.waitForFunction(() => Object.keys(G.net.peers).length); // they have met
  return phone;
}

/** And nobody is left of whom the next journey could hear. A browser that no longer answers goes with its phones. */
export async function putAwayPhones() {
  const closing = Promise.all((browser?.contexts() ?? []).map((context) => context.close()));
  const isDone = await Promise.race([closing.then(() => true), setTimeout(20_000, false, { ref: false })]);
  if (!isDone) await closeBrowser();
  server.data.run`DELETE FROM accounts`;
}

export async function openTheHouse(...morePages: string[]) {
  server = await startServer({ now, pages: [...pages, ...morePages] });
}

export async function closeTheHouse() {
  await closeBrowser();
  await server.stop();
}

/** Playwright ends it by force where it has to. */
async function closeBrowser() {
  await browser?.close();
  browser = undefined;
}

/** Starts the game for the first time on this phone, up to the sign-in window or the choice of language. */
export async function start({ page, address }: Phone) {
  await page.goto(address);
  await page.locator("#splash-screen").waitFor({ state: "detached" });
}

/** In the sign-in window: registers a new hero and skips the story. */
export async function register({ page }: Phone, nickname: string, starter = "warrior") {
  await page.locator("input[type=email]").fill(`${nickname}@example.org`);
  await page.locator("input[type=password]").fill(password);
  await page.locator("input[name=nickname]").fill(nickname);
  await page.locator(`.starter[data-id=${starter}]`).tap();
  await page.locator("#title-menu .btn.gold").tap();
  await page.locator(".lore-line").waitFor();
  await page.locator("#title-menu .btn:not(.gold)").tap();
  await page.locator("#game.active").waitFor();
}

/** In the sign-in window: takes up a hero that was registered on another phone. */
export async function signIn(phone: Phone, nickname: string) {
  await askToComeIn(phone, nickname);
  await phone.page.locator("#game.active").waitFor();
}

export async function askToComeIn({ page }: Phone, nickname: string) {
  await page.locator(".sign-in .tabs :last-child").tap();
  await page.locator("input[type=email]").fill(`${nickname}@example.org`);
  await page.locator("input[type=password]").fill(password);
  await page.locator("#title-menu .btn.gold").tap();
}

/** Opens the game again on a phone that is signed in. */
export async function open(phone: Phone) {
  await start(phone);
  await phone.page.locator("#game.active").waitFor();
}

/** What would pass by stays, on a phone that was given its time. */
export async function stopTime({ page }: Phone) {
  await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 60_000);
}

/** The server has the hero as he is now. */
export const save = ({ page }: Phone) => page.waitForFunction(() => G.auth.saveOnServer());

/** Waits for a message at the edge of the screen, which may have come and gone. Each answers once. */
export async function told({ messages }: Phone, text: string) {
  await expect.poll(() => messages).toContainEqual(expect.stringContaining(text));
  messages.splice(
    messages.findIndex((message) => message.includes(text)),
    1,
  );
}

/** Taps a button of the uppermost window. */
export const tap = ({ page }: Phone, label: string) =>
  page
    .locator("#modal.open, #popup.open")
    .last()
    .getByRole("button", { name: label, exact: true })
    .first()
    .tap();

/** Taps where a button lies, and at once again. */
export async function tapTwice({ page }: Phone, button: Locator) {
  const { x, y, width, height } = (await button.boundingBox())!;
  for (const isHasty of [false, true]) {
    await page.evaluate((isHasty) => {
      globalThis.isHasty = isHasty;
    }, isHasty);
    await page.touchscreen.tap(x + width / 2, y + height / 2);
  }
  await page.evaluate(() => {
    globalThis.isHasty = false;
  });
}

/** Taps a button around the map. Right behind another such tap it would be a finger that has slipped: time passes. */
export async function openFromMap({ page }: Phone, screen: string) {
  await page.evaluate(() => {
    const { now } = Date;
    Date.now = () => now() + 1000;
  });
  await page.locator(`#game [data-open=${screen}]`).tap();
}

/** The hero walks there: the phone tells of its new place, and he comes after. */
export async function goTo({ page, context }: Phone, [latitude, longitude]: Position) {
  await context.setGeolocation({ latitude, longitude, accuracy: 5 });
  await page.waitForFunction((place) => G.distM(G.geo.pos!, place) < 1, [latitude, longitude] as Position);
}

/** Fingers on the screen, moment after moment: each time where all of them are. */
export async function touch({ page, context }: Phone, ...moments: [x: number, y: number][][]) {
  const hand = await context.newCDPSession(page);
  const send = (type: "touchStart" | "touchMove" | "touchEnd", fingers: [x: number, y: number][]) =>
    hand.send("Input.dispatchTouchEvent", { type, touchPoints: fingers.map(([x, y], id) => ({ x, y, id })) });
  for (const [i, fingers] of moments.entries()) await send(i ? "touchMove" : "touchStart", fingers);
  await send("touchEnd", []);
  await hand.detach();
}

/** Holds a button until its deed is done, which takes the button away. */
export async function hold(button: Locator) {
  await button.dispatchEvent("pointerdown", { pointerId: 1, isPrimary: true });
  await button.waitFor({ state: "hidden" });
}

/** Sends the app to the background and takes it back, as a phone does. */
export async function switchAway({ page }: Phone, whileAway: () => Promise<unknown> = async () => {}) {
  const turn = (hidden: boolean) =>
    page.evaluate((hidden) => {
      Object.defineProperty(document, "hidden", { configurable: true, value: hidden });
      const state = hidden ? "hidden" : "visible";
      Object.defineProperty(document, "visibilityState", { configurable: true, value: state });
      document.dispatchEvent(new Event("visibilitychange"));
      if (!hidden) window.dispatchEvent(new Event("focus"));
    }, hidden);
  await turn(true);
  await whileAway();
  await turn(false);
}

/** Puts a site beside the hero, and nothing else, and taps it. */
export async function stand({ page }: Phone, site: Pick<MapEntity, "id" | "type" | "dtype" | "towerId">) {
  await page.evaluate((site) => {
    const [lat, lng] = G.geo.pos!;
    const ent = { ...site, seed: 7, level: 60, exp: Date.now() + 1e8 };
    G.world.entitiesAround = () => [{ ...ent, pos: [lat, lng + 0.0007] }];
    G.map.refreshSpawns(true);
  }, site);
  await page.locator(`.ent-${site.type}:not(.vanish)`).tap();
}

/** What the hero can do in a fight, as soon as it is his turn. */
export const deed = ({ page }: Phone, name: string) =>
  page.locator(`#battle-actions:not(.resolving) [data-act=${name}]`);

/** Strikes until the fight is over. */
export async function fightOn(phone: Phone, beforeEachBlow: () => Promise<unknown> = async () => {}) {
  const strike = deed(phone, "attack");
  const result = phone.page.locator(".battle-result");
  for (;;) {
    await result.or(strike).first().waitFor();
    if (await result.isVisible()) return;
    await beforeEachBlow();
    await strike.tap();
  }
}

/** Only the last blow is needed, and no new level is celebrated. */
export async function win(phone: Phone) {
  await fightOn(phone, () =>
    phone.page.evaluate(() => {
      Object.assign(G.battle.me, { godMode: true, att: 1e6, dex: 1e6 });
      const [last, ...others] = G.battle.foes.filter(({ hp }) => hp > 0);
      Object.assign(last, { hp: 1, wardTurns: 0 });
      for (const foe of others) foe.hp = 0;
      for (const foe of G.battle.foes) foe.exp = 0;
    }),
  );
}

/** Ends the fight that is on the screen: won, lost, or left (null). Its result shows next. */
export const endFight = ({ page }: Phone, isWon: boolean | null = true) =>
  page.evaluate((isWon) => {
    if (isWon) for (const foe of G.battle.foes) foe.hp = 0;
    return G.battle.end(isWon);
  }, isWon);

/** Takes so much from a lord, and leaves the fight unless he has fallen. */
export async function wound(phone: Phone, damage: number) {
  await deed(phone, "attack").waitFor();
  const isDead = await phone.page.evaluate((damage) => {
    const lord = G.battle.foe;
    Object.assign(lord, { hp: Math.max(0, lord.hp - damage), exp: 0 }); // no new level is celebrated
    return !lord.hp;
  }, damage);
  await endFight(phone, isDead || null);
}

/** From the result of a fight to where the hero was before. */
export async function leaveFight({ page }: Phone) {
  await page.locator(".battle-result").getByText("Continue", { exact: true }).tap();
  await page.locator("#battle").waitFor({ state: "hidden" });
}

/** The hero as a fight would begin with him. */
export const heroInFight = ({ page }: Phone, options = {}) =>
  page.evaluate((options) => {
    G.battle.start({ id: "m:1", type: "monster", mid: "wolf", level: 1, pos: G.geo.pos! }, options);
    const { att, mag, maxHp } = G.battle.me;
    G.battle.active = false;
    G.ui.showBattle(false);
    return { att, mag, maxHp };
  }, options);

const SQUARE = { latitude: 50.0616, longitude: 19.9373 };
