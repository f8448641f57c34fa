/** A few texts that code asks for by key: English and Polish. The live translation does the rest. */
import { own } from "../basics/own-rows";
import { $$ } from "../basics/page-elements";
import { G } from "../registry";

/**
 * `LANG` is keyed by language code and holds English and Polish only. For the other languages `t`
 * returns English, which the live translation then turns into theirs.
 */
declare module "../registry" {
  interface Registry {
    LANG: Record<string, TextTable>;
    /** The text of a key, or of a path of keys with dots; else the English one, the fallback, the key. */
    t(key: string, fallback?: string): string;
  }
}

/** The buttons with a keyed label, by the screen that they open. */
const LABELLED = "quests hero items explore party chat inbox town build options".split(" ");

/**
 * Tables may nest, which is what a path with dots walks through. `TEXTS` below is flat, so its
 * keys need no dots.
 */
type TextTable = { [key: string]: string | TextTable };

export function install() {
  // Turns the rows of `TEXTS` into one table for each language: `column(0)` maps "nav_town" to
  // "Town", `column(1)` maps it to "Miasto".
  const column = (i: number) => Object.fromEntries(Object.entries(TEXTS).map(([key, row]) => [key, row[i]]));
  G.LANG = { en: column(0), pl: column(1) };
  // The language is read at each call, so a switch needs no new install. `G.I18N_DATA` is read
  // here as well and must be set before the first call, though not before `install`.
  G.t = (key, fallback) => {
    const language = G.curLang();
    // Only null, a fetch that failed, shuts out the Polish table. While the dictionary has not
    // been asked for yet the entry is undefined, and the Polish texts are used. For Russian or
    // Chinese `G.LANG` has no table, so the result is undefined.
    const table = G.I18N_DATA[language] !== null && G.LANG[language]; // no Polish amid English
    // The first hit wins: the table of the language, English, the fallback, the key. In Russian
    // "nav_town" gives "Town"; an unknown key without a fallback comes back as it is. The cast
    // hides that a path ending at a nested table would return that table, so callers must name a
    // single text.
    return (find(table || undefined, key) ?? find(G.LANG.en, key) ?? fallback ?? key) as string;
  };
}

/** On the buttons and wherever the page asks for one. */
export function writeKeyedTexts() {
  // An element whose `data-i18n` is left empty keeps the text it has. For the others the whole
  // content is replaced, child elements included, so the attribute belongs on elements that hold
  // nothing but their text.
  for (const element of $$("[data-i18n]:not([data-i18n=''])")) {
    element.textContent = G.t(element.dataset.i18n!);
  }
  // These buttons carry no text key. It is derived from the screen they open: `data-open`, or
  // `data-k` where that is missing or empty. "items" becomes "nav_items", which reads "Items" in
  // English and "Plecak" in Polish.
  for (const button of $$("#left-col button, #bottom-nav button, .win-nav button")) {
    const key = button.dataset.open || button.dataset.k || "";
    const label = button.querySelector("span");
    // Only the span is written, so a picture beside it in the button stays. The list guards
    // against screens without a keyed label: for those `t` would return the key itself, and the
    // button would read something like "nav_codex".
    if (label && LABELLED.includes(key)) label.textContent = G.t(`nav_${key}`);
  }
}

/**
 * Goes down one table for each part of the path: "a.b" looks up "a", then "b" in what was found. A
 * missing step leaves undefined, which lets `t` move on to its next source.
 */
function find(table: TextTable | undefined, path: string) {
  let found: string | TextTable | undefined = table;
  // The cast hides that `found` can be undefined, at the start for a language without a table and
  // later after a missing step. `own` therefore has to accept undefined and return undefined for
  // it.
  for (const key of path.split(".")) found = own(found as TextTable, key);
  return found;
}

// biome-ignore format: one text a line
const TEXTS: Record<string, [en: string, pl: string]> = {
  game_title: ["Halvenir (early alpha)", "Halvenir (wczesna alpha)"],
  alpha_tag: ["✦ EARLY ALPHA ✦", "✦ WCZESNA ALFA ✦"],
  spark_burns: ["The spark still burns", "Iskra wciąż płonie"],
  awaken: ["Awaken", "Przebudź się"],
  new_game: ["New Halvenir", "Nowy Halvenir"],

  nav_kingdom: ["Kingdom", "Królestwo"],
  nav_quests: ["Quests", "Zadania"],
  nav_hero: ["Hero", "Bohater"],
  nav_status: ["Status", "Status"],
  nav_items: ["Items", "Plecak"],
  nav_inventory: ["Inventory", "Plecak"],
  nav_spells: ["Spells", "Zaklęcia"],
  nav_explore: ["Explore", "Eksploruj"],
  nav_party: ["Party", "Drużyna"],
  nav_chat: ["Chat", "Czat"],
  nav_inbox: ["Inbox", "Poczta"],
  nav_town: ["Town", "Miasto"],
  nav_build: ["Build", "Buduj"],
  nav_options: ["Options", "Opcje"],

  act_attack: ["Attack", "Atak"],
  act_defend: ["Defend", "Obrona"],
  act_spells: ["Spells", "Zaklęcia"],
  act_flee: ["Flee", "Ucieczka"],
  battle_log: ["Log", "Raport"],
  battle_info_title: ["Battle Info", "Informacje o walce"],
  overview: ["Overview", "Przegląd"],
  log: ["Log", "Historia"],
  options: ["Options", "Opcje"],
  close: ["Close", "Zamknij"],
  turn: ["Turn", "Tura"],
  summon: ["Summon", "Przywołaniec"],
  hero_role: ["Hero", "Bohater"],
  follower_role: ["Follower", "Chowaniec"],
  codex_unknown: ["Codex Weaknesses: Unknown (defeat more to unlock)", "Słabości: Nieznane (pokonaj więcej, aby odkryć)"],

  el_physical: ["Physical", "Fizyczny"],
  el_fire: ["Fire", "Ogień"],
  el_water: ["Water", "Woda"],
  el_frost: ["Frost", "Mróz"],
  el_lightning: ["Lightning", "Błyskawica"],
  el_earthen: ["Earthen", "Ziemia"],
  el_holy: ["Holy", "Światłość"],
  el_shadow: ["Shadow", "Cień"],
  el_dragon: ["Dragon", "Smok"],

  explore: ["Explore", "Eksploruj"],
  groups: ["Groups", "Grupy"],

  buff_desc_generic: ["An active blessing empowering your hero.", "Aktywne błogosławieństwo, które wzmacnia twojego bohatera."],
  torch_title: ["Watchman's Torch", "Pochodnia Strażnika"],
  torch_desc: ["+25% Monster spawns roaming in the area for 1 hour.", "+25% potworów w okolicy przez 1 godzinę."],
  brazier_title: ["Keep Brazier", "Palenisko Warowni"],
  brazier_desc: ["+50% Magic power & +25% Monster spawns for 1 hour.", "+50% mocy magicznej i +25% potworów przez 1 godzinę."],
  candle_title: ["Spirit Candle", "Świeca Okultystyczna"],
  candle_desc: ["+100% Monster spawns attracting powerful foes.", "+100% potworów; przyciąga potężnych wrogów."],
  silver_coin_title: ["Silver Coin", "Srebrna Moneta"],
  silver_coin_desc: ["+100% Gnosis gained from victories.", "+100% Gnosis (Ornów) zdobywanych z walk."],
  fortune_coin_title: ["Fortune Coin", "Moneta Fortuny"],
  fortune_coin_desc: ["+50% Gold gained from victories.", "+50% złota zdobywanego z walk."],
  dowsing_title: ["Sophic Fortune Diviner", "Różdżka Fortuny Sophii"],
  dowsing_desc: ["+50% Item drop quality and roll outcomes.", "+50% jakości łupów i wyników losowania."],
  exp_pot_title: ["Elixir of Enlightenment", "Eliksir Oświecenia"],
  exp_pot_desc: ["+50% Experience (EXP) gained from all activities.", "+50% doświadczenia (PD) ze wszystkich działań."],

  settings: ["Settings", "Ustawienia"],
  tab_gameplay: ["Gameplay", "Rozgrywka"],
  tab_graphics: ["Graphics", "Grafika"],
  tab_character: ["Character", "Postać"],
  tab_notifications: ["Notifications", "Powiadomienia"],
  tab_legal: ["Legal & Rules", "Prawo i zasady"],
  language: ["Language / Język", "Język / Language"],
  keep_awake: ["Keep screen awake", "Nie wygaszaj ekranu"],
  keep_awake_desc: ["Prevents the phone from sleeping while you walk.", "Telefon nie zaśnie, kiedy spacerujesz."],
  large_text: ["Larger text", "Większy tekst"],
  high_contrast: ["High contrast", "Wysoki kontrast"],
  fast_anim: ["Fast combat animations", "Szybkie animacje walki"],

  choose_starter_path: ["Choose your starting path:", "Wybierz swoją początkową ścieżkę:"],

  legal_title: ["Legal Terms, Safety & Fair Play", "Warunki, bezpieczeństwo i uczciwa gra"],
  privacy_policy: ["📜 Privacy Policy", "📜 Polityka prywatności"],
  terms_of_service: ["⚖️ Terms of Service & Anti-Cheat", "⚖️ Regulamin i ochrona przed oszustwami"],
  disclaimer_geo: ["⚠️ Real-World Safety: Always remain aware of your physical surroundings. Never operate vehicles or cross roads while playing.", "⚠️ Bezpieczeństwo w świecie rzeczywistym: Zawsze uważaj na to, co cię otacza. Nigdy nie graj, prowadząc pojazd ani przechodząc przez jezdnię."],
  disclaimer_bans: ["🛡️ Anti-Cheat & Bans: Use of GPS spoofers, memory editors (Cheat Engine), bots or modified clients is strictly prohibited and leads to immediate permanent bans. All bans are applied at the player's sole responsibility with zero reimbursement.", "🛡️ Oszustwa i blokady: Fałszowanie GPS, edytory pamięci (Cheat Engine), boty i zmodyfikowane klienty są surowo zabronione i prowadzą do natychmiastowej, trwałej blokady konta. Odpowiada za nią wyłącznie gracz; zwrotów nie ma."],
  disclaimer_alpha: ["⚙️ Early Alpha: Halvenir is in active development. Features, balances and mechanics are subject to continuous evolution.", "⚙️ Wczesna alpha: Halvenir wciąż powstaje. Funkcje, balans i zasady gry będą się zmieniać."],

  gps_searching: ["📡 Searching for GPS…", "📡 Wyszukiwanie sygnału GPS…"],
  gps_walk_hint: ["Walk outside to explore Halvenir.", "Wyjdź na zewnątrz, aby odkrywać Halvenir."],
  speed_warning: ["You are moving too fast. Halvenir is played on foot.", "Poruszasz się zbyt szybko. W Halvenir gra się pieszo."],
};
