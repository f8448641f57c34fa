/** A phone with the game on it, and a player's fingers. */
import { type Browser, type BrowserContext, chromium, type Page } from "playwright-core";
import type { GameServer } from "../../server/game-server";
import type { MapEntity } from "../../src/bestiary/map-entity";
import type { Registry } from "../../src/registry";

declare global {
  /** Inside `page.evaluate`, where the game runs. */
  var G: Registry;
}

let browser: Browser | undefined;

export interface Phone {
  page: Page;
  context: BrowserContext;
  /** Errors that the page has thrown or written to its console. */
  errors: string[];
  /** Where the game opens. */
  address: string;
}

/** Another phone of the hero was faster. The browser calls that a fault; the game joins both and sends again. */
const OUTRUN = /409 \(Conflict\) \S+\/api\/player\/sync$/;

interface PhoneOptions {
  width?: number;
  height?: number;
  /** The language that was chosen before; without one the game asks. */
  language?: string | null;
  position?: { latitude: number; longitude: number } | null;
  /** Somebody else plays on this phone already: this one has a profile and an account of his own. */
  beside?: Phone;
}

/** A new phone, with nothing stored on it. */
export async function newPhone(server: GameServer, options: PhoneOptions = {}): Promise<Phone> {
  const { width = 412, height = 892, language = "en", position = SQUARE, beside } = options;
  browser ??= await chromium.launch({
    executablePath: process.env.CHROMIUM,
    args: ["--disable-gpu"], // paints far faster without a graphics card; the map still gets its WebGL
  });
  const context =
    beside?.context ??
    (await browser.newContext({
      baseURL: server.url,
      viewport: { width, height },
      hasTouch: true,
      isMobile: true,
      locale: "en-GB",
      ...(position && { geolocation: { ...position, accuracy: 8 }, permissions: ["geolocation"] }),
    }));
  if (language) {
    await context.addInitScript(
      (code) => localStorage.getItem("halvenir_lang") ?? localStorage.setItem("halvenir_lang", code),
      language,
    );
  }
  // A clip that can't be played keeps nobody from the game.
  await context.route("**/splash.mp4", (route) => route.fulfill({ contentType: "video/mp4", body: "" }));
  const page = await context.newPage();
  if (beside) await page.addInitScript(() => localStorage.removeItem("halvenir_token"));
  const errors: string[] = [];
  page.on("pageerror", (error) => errors.push(String(error.stack ?? error)));
  page.on("console", (message) => {
    const text = `${message.text()} ${message.location().url}`;
    if (message.type() === "error" && !OUTRUN.test(text)) errors.push(text);
  });
  const profile = beside ? `?profile=${context.pages().length}` : "";
  return { page, context, errors, address: `/game.html${profile}` };
}

/** A new phone whose hero has just arrived on the map. */
export async function newHero(
  server: GameServer,
  nickname: string,
  { starter, ...options }: PhoneOptions & { starter?: string } = {},
): Promise<Phone> {
  const phone = await newPhone(server, options);
  await start(phone);
  await register(phone, nickname, starter);
  await phone.page.locator("#popup .btn").tap(); // "Go forth", in every language
  return phone;
}

/** With the server, when the journeys of a file are over. */
export async function putAwayPhones(server?: GameServer) {
  await browser?.close();
  browser = undefined;
  await server?.stop();
}

/** Starts the game for the first time on this phone, up to the sign-in window or the choice of language. */
export async function start({ page, address }: Phone) {
  await page.goto(address);
  await page.locator("#splash-screen").waitFor({ state: "detached" });
}

/** In the sign-in window: registers a new hero and skips the story. */
export async function register({ page }: Phone, nickname: string, starter = "warrior") {
  await page.locator("input[type=email]").fill(`${nickname}@example.org`);
  await page.locator("input[type=password]").fill("lantern-and-ash");
  await page.locator("input[name=nickname]").fill(nickname);
  await page.locator(`.starter[data-id=${starter}]`).tap();
  await page.locator("#title-menu .btn.gold").tap();
  await page.locator(".lore-line").waitFor();
  await page.locator("#title-menu .btn:not(.gold)").tap();
  await page.locator("#game.active").waitFor();
  // Today's reward counts as taken, a faction as joined, the Oracle as met: they would come in the middle of a journey.
  // Today's tide is over: what a deed gives must not hang on the day.
  await page.evaluate(() => {
    const tide = G.events.currentBooster();
    G.events.currentBooster = () => ({ ...tide, stat: "" });
    G.state.player.faction = "earth";
    G.state.seeressMet = true;
    const now = Date.now();
    G.state.daily = { lastClaimAt: now, lastFreeGiftAt: now, streak: 2, pickedIdx: 0 };
    return G.auth.saveOnServer(); // for his other phones
  });
}

/** In the sign-in window: takes up a hero that was registered on another phone. */
export async function signIn({ page }: Phone, nickname: string) {
  await page.getByRole("tab", { name: "Log In" }).tap();
  await page.locator("input[type=email]").fill(`${nickname}@example.org`);
  await page.locator("input[type=password]").fill("lantern-and-ash");
  await page.locator("#title-menu .btn.gold").tap();
  await page.locator("#game.active").waitFor();
}

/** Opens the game again on a phone that is signed in. */
export async function open({ page, address }: Phone) {
  await page.goto(address);
  await page.locator("#game.active").waitFor();
}

/** Taps a button of the uppermost window. */
export const tap = ({ page }: Phone, label: string) =>
  page
    .locator("#modal.open, #popup.open")
    .last()
    .getByRole("button", { name: label, exact: true })
    .first()
    .tap();

/** Sends the app to the background and takes it back, as a phone does. */
export async function switchAway({ page }: Phone, whileAway = async () => {}) {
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

/** Only the last blows are needed, and no new level is celebrated. */
export async function win(phone: Phone) {
  await fightOn(phone, () =>
    phone.page.evaluate(() => {
      Object.assign(G.battle.me, { godMode: true, att: 1e6, dex: 1e6 });
      for (const foe of G.battle.foes) Object.assign(foe, { hp: Math.min(foe.hp, 1), wardTurns: 0, exp: 0 });
    }),
  );
}

const SQUARE = { latitude: 50.0616, longitude: 19.9373 };
