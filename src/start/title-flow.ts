/** From the title to the map: which language, which account, and which copy of the hero. */

import { readStored } from "../basics/device-store";
import { $, h, onTap } from "../basics/page-elements";
import { askToLogOut } from "../hud/account-tab";
import { ACCOUNT_TEXTS } from "../hud/account-texts";
import { LANGUAGE_KEY } from "../lang/languages";
import { inWordsOf } from "../lang/own-texts";
import { takeServerCopy } from "../online/save-reconciliation";
import { isOnDevice, NO_ANSWER, type ServerPlayerRecord } from "../online/session";
import { G, provide } from "../registry";
import { dot, whole } from "../ui/parts";
import { drawLanguages } from "./title-screen";

declare module "../registry" {
  interface Main {
    /** Ends by starting the game, at once or from the sign-in window. */
    title(): Promise<void>;
    /** Shows the story, line by line, then calls `done`. */
    intro(done: () => void): void;
    /** Saves, and goes back to the title, where the game waits. */
    leave(): void;
  }
}

/** The player has left the game for the title, and not for good. */
const PAUSE_KEY = "halvenir_at_title";
const CHOOSE = ["Choose your language", "Wybierz język", "选择语言", "Выберите язык"];
const PUSH_DELAY_MS = 300;

export function install() {
  provide(G.main, { title, intro, leave });
}

async function title() {
  if (!readStored(LANGUAGE_KEY) && G.LANGS) await chooseLanguage();
  fillMenu(h("p", { class: "connecting" }, "Connecting to Halvenir server…"));
  const answer = await G.auth.checkSession();
  fillMenu();

  if (!answer) return G.auth.showAuthModal(enter);
  if ("offline" in answer) {
    G.auth._needsServerHydrate = true;
    if (!G.state?.player) G.newState(G.auth.getUser()?.nickname ?? "Wanderer", "warrior")._isStandIn = true;
  }
  G.auth._localFallbackBlank = !!G.state?._isStandIn;
  if (!("offline" in answer)) takeServerCopy(answer);
  if (takePause()) await askToEnter();
  startSyncing();
  G.main.startGame(false);
}

function leave() {
  if (!isOnDevice() && navigator.onLine === false) return G.toast(NO_ANSWER, "warn"); // the page would not come back
  G.save();
  G.auth.syncProgress();
  stayAtTitle();
  location.reload(); // the window stays open: to close it takes a step back in the history, which would win
}

/** The next start waits at the title. */
function stayAtTitle() {
  try {
    sessionStorage.setItem(PAUSE_KEY, "1");
  } catch {} // then it leads back to the game
}

function takePause() {
  try {
    const isAsked = !!sessionStorage.getItem(PAUSE_KEY);
    sessionStorage.removeItem(PAUSE_KEY);
    return isAsked;
  } catch {
    return false;
  }
}

/** Back into the game, or out of the account and to another one. */
function askToEnter() {
  return new Promise<void>((entered) => {
    const enter = h("button", { class: "btn gold big wide" }, "Enter Halvenir");
    const logOut = h(
      "button",
      { class: "btn wide", "data-noi18n": true },
      inWordsOf(G.curLang(), ACCOUNT_TEXTS).logoutBtn,
    );
    onTap(enter, () => entered());
    onTap(logOut, askToLogOut);
    fillMenu(
      h("div", { class: "languages" }, h("h2", { "data-noi18n": true }, G.state.player.name), enter, logOut),
    );
  });
}

/** After a sign-up or sign-in, with the server's character. */
function enter(character: ServerPlayerRecord, isNew: boolean) {
  G.auth._localFallbackBlank = !!G.state?._isStandIn;
  G.auth.applyServerSnapshot(character, { isNew });
  startSyncing();
  if (isNew && G.LORE_INTRO) G.main.intro(() => G.main.startGame(true));
  else G.main.startGame(isNew);
}

function startSyncing() {
  G.auth.startSyncLoop();
  G.auth.scheduleSync(PUSH_DELAY_MS);
}

function chooseLanguage() {
  const row = $("#title-lang");
  if (row) row.hidden = true;
  return new Promise<void>((chosen) => {
    const buttons = G.LANGS.map(([code]) => {
      const button = h("button", { class: "btn gold wide" }, G.langLabel(code));
      onTap(button, () => {
        G.setLanguage(code);
        drawLanguages();
        if (row) row.hidden = false;
        chosen();
      });
      return button;
    });
    const question = CHOOSE.map((text, i) => [i > 0 && dot(), whole(text)]);
    fillMenu(h("div", { class: "languages", "data-noi18n": true }, h("h2", {}, question), buttons));
  });
}

function intro(done: () => void) {
  let line = 0;
  const show = () => {
    if (line >= G.LORE_INTRO.length) return done();
    const next = h("button", { class: "btn gold" }, "Continue");
    const skip = h("button", { class: "btn" }, "Skip");
    onTap(next, show);
    onTap(skip, done);
    fillMenu(
      h("p", { class: "lore-line" }, G.LORE_INTRO[line++]),
      h("div", { class: "btn-row" }, skip, next),
    );
  };
  show();
}

function fillMenu(...content: Node[]) {
  $("#title-menu")?.replaceChildren(...content);
}
