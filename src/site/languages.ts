/** The pages around the game in four languages, apart from the game's own. English stands in the page itself. */

/** By the `data-t` of an element. */
export type Texts = Record<string, [pl: string, ru: string, zh: string]>;

const LANGUAGES = [
  { code: "en", name: "English", flag: "gb" },
  { code: "pl", name: "Polski", flag: "pl" },
  { code: "zh", name: "中文", flag: "cn" },
  { code: "ru", name: "Русский", flag: "ru" },
];
/** How the pages name each other. */
export const LINKS: Texts = {
  priv: ["Prywatność", "Конфиденциальность", "隐私"],
  terms: ["Regulamin", "Условия", "条款"],
};
/** The columns of the texts. */
const COLUMNS = ["pl", "ru", "zh"];
const LANGUAGE_KEY = "halvenir_site_lang";

export const find = <E extends HTMLElement = HTMLElement>(selector: string) =>
  document.querySelector<E>(selector)!;
export const all = <E extends HTMLElement = HTMLElement>(selector: string) => [
  ...document.querySelectorAll<E>(selector),
];

/** Shows the page in the chosen language, and a menu of the others. */
export function offerLanguages(texts: Texts) {
  const english = new Map(all("[data-t]").map((element) => [element.dataset.t!, element.innerHTML]));
  const setLang = (code: string) => speak(code, { ...LINKS, ...texts }, english);
  const box = find("#langBox");
  const current = find("#langCur");
  const open = (isOpen: boolean) => {
    box.classList.toggle("open", isOpen);
    current.setAttribute("aria-expanded", `${isOpen}`);
  };
  current.addEventListener("click", (event) => {
    event.stopPropagation();
    open(!box.matches(".open"));
  });
  document.addEventListener("click", () => open(false));
  for (const { code, name, flag } of LANGUAGES) {
    const item = document.createElement("button");
    item.type = "button";
    item.dataset.l = code;
    item.lang = code;
    item.append(flagOf(flag), name);
    item.addEventListener("click", () => {
      setLang(code);
      history.replaceState(null, "", location.pathname + location.hash); // or the address would win again
    });
    const line = document.createElement("li");
    line.append(item);
    find(".lang-menu").append(line);
  }
  setLang(chosenLanguage());
}

function speak(code: string, texts: Texts, english: Map<string, string>) {
  const column = COLUMNS.indexOf(code);
  const game = new URL("game.html", location.href);
  for (const element of all("[data-t]")) {
    const key = element.dataset.t!;
    const text = texts[key]?.[column] ?? english.get(key)!;
    element.innerHTML = text.replace("{game}", game.host + game.pathname);
  }
  document.documentElement.lang = code === "zh" ? "zh-CN" : code;
  const { name, flag } = LANGUAGES.find((one) => one.code === code) ?? LANGUAGES[0];
  find("#langCur").replaceChildren(flagOf(flag), `${name} ▾`);
  for (const item of all("[data-l]")) item.classList.toggle("on", item.dataset.l === code);
  try {
    localStorage.setItem(LANGUAGE_KEY, code);
  } catch {} // the page still speaks it
}

/** The game names its own in the address. */
function chosenLanguage() {
  const isOurs = (code: string | null) => LANGUAGES.some((one) => one.code === code);
  const asked = new URLSearchParams(location.search).get("lang");
  if (isOurs(asked)) return asked!;
  try {
    const stored = localStorage.getItem(LANGUAGE_KEY);
    if (isOurs(stored)) return stored!;
  } catch {}
  return "en";
}

function flagOf(flag: string) {
  const image = new Image(24, 16);
  image.src = `/assets/flags/${flag}.svg`;
  image.alt = "";
  return image;
}
