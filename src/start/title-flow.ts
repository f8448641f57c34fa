/** From the title to the map: which language, which account, and which copy of the hero. */

import { readStored } from "../basics/device-store";
import { $, h, onTap } from "../basics/page-elements";
import { LANGUAGE_KEY } from "../lang/languages";
import { takeServerCopy } from "../online/save-reconciliation";
import type { ServerPlayerRecord } from "../online/session";
import { G } from "../registry";
import { drawLanguages } from "./title-screen";

declare module "../registry" {
  interface Main {
    /** Ends by starting the game, at once or from the sign-in window. */
    title(): Promise<void>;
    /** Shows the story, line by line, then calls `done`. */
    intro(done: () => void): void;
  }
}

const CHOOSE = "Choose your language\u00a0· Wybierz\u00a0język\u00a0· 选择语言\u00a0· Выберите\u00a0язык";
const PUSH_DELAY_MS = 300;

export function install() {
  G.main.title = title;
  G.main.intro = intro;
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
  startSyncing();
  G.main.startGame(false);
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
    fillMenu(h("div", { class: "languages", "data-noi18n": true }, h("h2", {}, CHOOSE), buttons));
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
