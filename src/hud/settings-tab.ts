/** The settings: language, community, and six groups of switches and notes. */
import { own } from "../basics/own-rows";
import { $, type Child, h } from "../basics/page-elements";
import { inOwnWords, type OwnText } from "../lang/own-texts";
import { G } from "../registry";
import { flip, isOn, type Preference } from "../save/preferences";
import { pageButton } from "../ui/parts";
import { renderAccount } from "./account-tab";

/**
 * A key of `GROUPS`. It is absent until a group is first chosen, and it is kept in the save under
 * "settings._sTab" as text.
 */
declare module "../save/save-record" {
  interface Settings {
    /** The group shown last. */
    _sTab?: string;
  }
}

/**
 * `label` is a function because `GROUPS` is built once, when the module loads, while the language
 * can change later. Each drawing asks for the words anew.
 */
interface Group {
  label(): string;
  render(): Child;
}

// biome-ignore format: one text a line
const TEXTS = {
  language: ["Game Language", "Język gry", "Язык игры", "游戏语言"],
  choose: ["Select interface language", "Wybierz język interfejsu", "Выберите язык интерфейса", "选择界面语言"],
  club: ["The Halvenir Community", "Społeczność Halvenir", "Сообщество Halvenir", "Halvenir 官方社区"],
  about: ["Join the community, report bugs, find party allies & get help!", "Dołącz do społeczności, zgłaszaj błędy, znajdź drużynę i uzyskaj pomoc!", "Присоединяйтесь к сообществу, находите союзников и получайте помощь!", "加入玩家社区，反馈问题，寻找队伍盟友并获取帮助！"],
  join: ["Join the Community", "Dołącz do społeczności", "Присоединиться", "加入社区"],
  account: ["Account", "Konto", "Аккаунт", "账号"],
} satisfies Record<string, OwnText>;

/**
 * The order here is the order of the buttons. The keys are also what the save holds in `_sTab`:
 * rename one, and a player who last stood there finds no group open. "gameplay" must stay, as it
 * is the default.
 */
const GROUPS: Record<string, Group> = {
  gameplay: { label: () => G.t("tab_gameplay"), render: gameplay },
  account: { label: () => inOwnWords(TEXTS).account, render: renderAccount },
  legal: { label: () => G.t("tab_legal"), render: legal },
  graphics: { label: () => G.t("tab_graphics"), render: graphics },
  audio: { label: () => "Audio", render: audio },
  notifications: { label: () => G.t("tab_notifications"), render: notifications },
};

export function renderSettings(body: HTMLElement) {
  // A state without settings gets the defaults first, as `choose` below writes straight into this
  // object.
  G.state.settings ??= G.newStateDefaults().settings;
  // Only a missing value falls back to "gameplay". A key that is not in `GROUPS` lights no button
  // and draws no group.
  const here = G.state.settings._sTab ?? "gameplay";
  const choose = (key: string) => {
    G.state.settings._sTab = key;
    G.ui.rerender();
    // Looked up after the redraw, so that it finds the newly drawn group and not the one just
    // left. The selector takes the first element behind the row of buttons; with no group drawn
    // there is none, and nothing scrolls.
    $(".settings .groups + *")?.scrollIntoView({ block: "nearest", behavior: "smooth" });
  };
  body.append(
    h(
      "div",
      { class: "settings" },
      languages(),
      community(),
      h(
        "nav",
        { class: "groups" },
        Object.entries(GROUPS).map(([key, { label }]) =>
          h("button", { class: key === here ? "btn on" : "btn", onclick: () => choose(key) }, label()),
        ),
      ),
      own(GROUPS, here)?.render(),
    ),
  );
}

/**
 * `inOwnWords` already gives these texts in the player's language, so the card is marked
 * `data-noi18n` to keep the live translation off them and off the names of the languages.
 */
function languages() {
  const texts = inOwnWords(TEXTS);
  const choose = (code: string) => {
    G.setLanguage(code);
    G.ui.rerender();
  };
  return h(
    "section",
    { class: "card", "data-noi18n": true },
    h("h3", {}, `🌐 ${texts.language}`),
    h("p", { class: "dim" }, texts.choose),
    h(
      "div",
      { class: "two-columns" },
      G.LANGS.map(([code]) =>
        h(
          "button",
          { class: code === G.curLang() ? "btn on" : "btn", onclick: () => choose(code) },
          G.langLabel(code),
        ),
      ),
    ),
  );
}

function community() {
  const { club, about, join } = inOwnWords(TEXTS);
  return h(
    "section",
    { class: "card", "data-noi18n": true },
    h("h3", {}, club),
    h("p", { class: "dim" }, about),
    pageButton(join, G.CONFIG.communityLink),
  );
}

/**
 * `on` is only a snapshot for this drawing. A tap changes the state through `turn` and then
 * redraws the whole screen, which reads the state again; the button never switches its own look.
 */
function switchRow(title: string, about: string, on: boolean, turn: () => unknown) {
  const tap = () => {
    turn();
    G.ui.rerender();
  };
  return h(
    "section",
    { class: "card switch" },
    h("div", {}, h("h4", {}, title), h("p", { class: "dim" }, about)),
    h("button", { class: on ? "btn on" : "btn", title, onclick: tap }, on ? "ON" : "OFF"),
  );
}

/**
 * `then` gets the new state, as `flip` returns it. With "keepAwake" off, a tap makes `flip` return
 * true, `then(true)` asks for the wake lock, and the redraw shows ON. Without `then`, only the
 * stored preference changes.
 */
function preference(name: Preference, title: string, about: string, then?: (on: boolean) => void) {
  return switchRow(title, about, isOn(name), () => {
    const on = flip(name);
    then?.(on);
  });
}

function gameplay() {
  // `renderAutoDismantle` fills a container instead of returning content, hence this empty
  // element, which is then placed between the switch and the location.
  const rest = h("div");
  G.renderAutoDismantle(rest);
  return [
    preference("keepAwake", "Keep screen awake", "Prevents the phone from sleeping while you walk.", (on) =>
      on ? G.geo.requestWakeLock() : G.geo.wakeLock?.release(),
    ),
    rest,
    h("p", { class: "card dim" }, `Location: ${G.geo.status}`),
  ];
}

function graphics() {
  return [
    preference("largeText", "Larger text", "Increase font size across menus and combat logs."),
    preference("highContrast", "High contrast", "Enhance contrast of borders, bars, and text."),
    preference("fastAnim", "Fast combat animations", "Shorten spell and attack visual delays in battle."),
  ];
}

/**
 * The state stores the opposite, `musicOff`, so it is negated here: a save without the field shows
 * ON. The change goes through `G.music`, not through `flip`, as this is no `Preference`.
 */
function audio() {
  return switchRow(
    "Music & sound",
    "Soundtrack and sound effects in the world and in battle.",
    !G.state.musicOff,
    () => G.music.toggle(),
  );
}

function notifications() {
  return [
    preference(
      "notifForge",
      "Blacksmith & Refinery alerts",
      "Toast notification when an item upgrade or refinery cycle finishes.",
    ),
    preference(
      "notifWorld",
      "Weather & World alerts",
      "Notify when hourly weather shifts or territory income is ready.",
    ),
  ];
}

function legal() {
  return h(
    "section",
    { class: "card legal" },
    h("h3", {}, G.t("legal_title")),
    h("p", { class: "notice alert" }, G.t("disclaimer_bans")),
    h("p", { class: "notice" }, G.t("disclaimer_geo")),
    h("p", { class: "notice" }, G.t("disclaimer_alpha")),
    h(
      "div",
      { class: "two-columns" },
      pageButton(G.t("privacy_policy"), `privacy.html?lang=${G.curLang()}`),
      pageButton(G.t("terms_of_service"), `terms.html?lang=${G.curLang()}`),
    ),
  );
}
