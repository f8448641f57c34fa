/*
 * Starts whole games and reads the DOM after a switch of the language. With phrases already in
 * G.I18N_DATA, G.setLanguage does its work before it returns, so the tests look at once; without
 * them it returns a promise to await. What is written after the switch reaches the observer only
 * later, so those tests wait with play first.
 */
import { expect, test, vi } from "vitest";
import { newGame, play } from "../../tests/new-game";
import { inOwnWords } from "./own-texts";

/**
 * The Polish "Atak" is a phrase, too: were our own output translated once more, the page would
 * show "nigdy".
 */
const PHRASES = {
  pl: { Attack: "Atak", "Level #": "Poziom #", Name: "Imię", Atak: "nigdy" },
  ru: { Attack: "Атака", "Level #": "Уровень #", Name: "Имя" },
  zh: { Attack: "攻击", "(Held: #)": "（持有：#）" },
};

function page(...content: Node[]) {
  const G = newGame();
  G.I18N_DATA = structuredClone(PHRASES);
  document.body.append(...content);
  return G;
}

test("a switch translates the page in place, and English comes back", () => {
  const G = newGame();
  const { h } = G;
  const field = h("input", { placeholder: "Name", value: "Attack" });
  // The mark data-noi18n guards the texts below it but not attributes, so the title is still
  // translated.
  const friend = h("b", { "data-noi18n": true, title: "Attack" }, h("i", {}, "Attack"));
  const box = h("div", {}, h("p", {}, "Attack"), field, friend, h("code", {}, "Attack"));
  G.I18N_DATA = structuredClone(PHRASES);
  document.body.append(box);
  const english = box.outerHTML;

  G.setLanguage("pl");
  expect([box.textContent, field.placeholder, friend.title]).toEqual(["AtakAttackAttack", "Imię", "Atak"]);
  expect([document.documentElement.lang, G.state.settings.lang]).toEqual(["pl", "pl"]);
  // English is put back before Russian is made: the phrases are looked up by their English, and
  // "Atak" would find nothing here.
  G.setLanguage("ru");
  expect([box.textContent, field.placeholder, friend.title]).toEqual(["АтакаAttackAttack", "Имя", "Атака"]);
  G.setLanguage("xx");
  expect(G.curLang()).toBe("ru");
  G.setLanguage("en");
  expect(box.outerHTML).toBe(english);
});

test("in Chinese no space stands beside a wide sign, whoever has written it", () => {
  const G = newGame();
  const { h } = G;
  const held = h("span", {}, "(Held: 3)");
  // The spaces are text nodes of their own, so their neighbours decide: they go after the wide
  // colon and before the wide bracket, and stay behind "12".
  const line = h("p", {}, h("span", {}, "Attack:"), " ", h("b", {}, "12"), " ", "Attack", " ", held);
  G.I18N_DATA = structuredClone(PHRASES);
  document.body.append(line);
  G.setLanguage("zh");
  expect(line.textContent).toBe("攻击：12 攻击（持有：3）");
  G.setLanguage("en");
  expect(line.textContent).toBe("Attack: 12 Attack (Held: 3)");
});

test("what the game writes later is translated, and our own writes are not", async () => {
  const counter = document.createTextNode("Level 1");
  const G = page(counter);
  const { h } = G;
  G.setLanguage("pl");
  counter.nodeValue = "Level 2";
  const late = h("div", { title: "Attack" }, h("span", {}, "Attack"));
  const marker = h("i", {}, "Attack");
  document.body.append(late);
  // Changes within #map are skipped by the observer, so this one stays English.
  G.$("#map")!.append(marker);
  await play(1);
  expect([counter.nodeValue, late.title, late.textContent]).toEqual(["Poziom 2", "Atak", "Atak"]);
  expect(marker.textContent).toBe("Attack");
  // Our own writes are reported to the observer as well; "Atak" equals the remembered output and
  // is passed over.
  await play(1);
  expect(late.textContent).toBe("Atak");

  // No longer the remembered output, so restoring must not overwrite it with "Attack".
  late.firstChild!.firstChild!.nodeValue = "Wolf";
  G.setLanguage("en");
  expect([counter.nodeValue, late.textContent]).toEqual(["Level 2", "Wolf"]);
  counter.nodeValue = "Level 3";
  await play(1);
  expect(counter.nodeValue).toBe("Level 3");
});

test("the keyed labels, the open window and the HUD follow the switch", () => {
  const G = page();
  G.ui.rerender = vi.fn();
  G.setLanguage("pl");
  expect(G.$("#left-col [data-open=chat] span")!.textContent).toBe("Czat");
  // With the phrases at hand, applyLang leaves the redrawing to setLanguage; if both did it, this
  // would count two.
  expect(G.ui.rerender).toHaveBeenCalledOnce();
  G.LANG.en.tips = { first: "Walk" };
  // Polish has no tips, so the English one serves; a key found in neither comes back itself, as
  // does the name of an inherited property.
  const keys = ["nav_items", "tips.first", "tips.second", "constructor"];
  expect(keys.map((key) => G.t(key))).toEqual(["Plecak", "Walk", "tips.second", "constructor"]);
  expect(G.t("nowhere", "")).toBe("");
  G.setLanguage("ru");
  expect(G.t("nav_items")).toBe("Items"); // and the page shows it in Russian
});

test("what carries its translation with it comes with the phrases, not before them", async () => {
  const G = newGame();
  const words = () => [
    G.$("#left-col [data-open=chat] span")!.textContent,
    inOwnWords({ yes: ["yes", "tak", "да", "是"] }).yes,
  ];
  // The setting is Polish at once, but data-lang, which inOwnWords reads, changes only when the
  // phrases are here.
  const phrases = G.setLanguage("pl");
  expect(words()).toEqual(["Chat", "yes"]);
  await phrases;
  expect(words()).toEqual(["Czat", "tak"]);
  G.I18N_DATA.pl = null; // no connection
  expect(G.t("nav_items")).toBe("Items");
  const others = G.setLanguage("ru");
  expect(words()).toEqual(["Czat", "tak"]); // as long as all else is Polish
  await others;
  expect(words()).toEqual(["Чат", "да"]);
});

test("a button is called the same at the start of the game as after a switch", async () => {
  const G = page();
  G.state.settings.lang = "pl";
  // Without setLanguage nothing calls updateDomTranslations here: applyLang must write the keyed
  // labels itself.
  await G.applyLang();
  expect(G.$("#bottom-nav [data-open=items] span")!.textContent).toBe("Plecak");
});

test("the language of the hero comes before that of the device", () => {
  const G = newGame({ stored: { halvenir_lang: "ru" } });
  expect([G.curLang(), G.isPlLang()]).toEqual(["ru", false]);
  G.state.settings.lang = "pl";
  expect([G.curLang(), G.isPlLang()]).toEqual(["pl", true]);
  // A code that is set but unknown gives English; the "ru" of the device is asked only when the
  // hero has none.
  G.state.settings.lang = "de";
  expect(G.curLang()).toBe("en");
  expect(G.langLabel("pl").outerHTML).toBe(
    '<span class="lang-lbl"><img class="flag" src="assets/flags/pl.svg" alt="">Polski</span>',
  );
});
