/*
 * Checks the translation of single texts, without looking at the page. G.tr tries whole phrases,
 * templates and then simple parts; G.asShown goes on with finer cuts where that leaves English.
 * Each table of cases maps an English text to what is expected, and runs in a new game with the
 * small dictionary below.
 */
import { expect, test } from "vitest";
import { newGame } from "../../tests/new-game";

/**
 * "{1} #" has no letters of its own and so is tried last: "Level 12" meets "Level #" first and
 * doesn't become "ogólne: Level 12".
 */
const polish = {
  Attack: "Atak",
  HP: "PŻ",
  Wolf: "Wilk",
  Bear: "Niedźwiedź",
  Options: "Opcje",
  OPTIONS: "OPCJE!",
  "CRITICAL!": "KRYTYCZNE!",
  "Weakness!": "Słabość!",
  "(# absorbed by Ward)": "(Bariera: #)",
  Ready: "Gotowe",
  Kenoma: "Kenoma",
  "Ready in Kenoma": "Gotowe w Kenomie",
  Empty: "",
  "Level #": "Poziom #",
  "{1} #": "ogólne: {1} #",
  "# / # left": "zostało # / #",
  "{1} hits {2}: #": "{2} obrywa od {1}: #",
  "{1} joins": "Dołącza: {1}",
  "Cost (#)": "Koszt (#)",
  "{1}lings": "Małe: {1}",
  "Rests # h": "Odpoczywa # godz.",
  "#m": "# min",
};

function translated(cases: Record<string, string>, language = "pl", how: "tr" | "asShown" = "tr") {
  const G = newGame({ hero: null });
  G.I18N_DATA = { pl: polish, zh: { Attack: "攻击" } };
  const texts = Object.keys(cases);
  // Compared as one record, so that a failure shows all the wrong texts of a table together.
  expect(Object.fromEntries(texts.map((text) => [text, G[how](text, language)]))).toEqual(cases);
}

// Outer spaces survive because only the trimmed core is replaced. An empty translation counts as
// none, so "Empty" stays.
test("a phrase is found in any letter case, and capitals stay capitals", () => {
  translated({
    Attack: "Atak",
    "  Attack\n": "  Atak\n",
    ATTACK: "ATAK",
    Options: "Opcje",
    OPTIONS: "OPCJE!",
    options: "OPCJE!", // the later of the two
    Empty: "Empty",
    constructor: "constructor",
  });
  // One known part is enough for a list to be translated. The comma stays narrow here, since only
  // asShown sets Chinese signs.
  translated({ ATTACK: "攻击", Bear: "Bear", "Attack, Bear": "攻击, Bear" }, "zh");
  translated({ Attack: "Attack" }, "ru"); // nothing fetched
});

// Numbers fill each "#" from left to right, names go by their marker. "$&" stays literal because
// the replacements are functions, and "Wolflings" is found although its template has no whole word
// to be filed under.
test("templates carry numbers in their order and names to their place", () => {
  translated({
    "Level 12": "Poziom 12",
    "LEVEL 12": "POZIOM 12",
    "level -1,234.5": "Poziom -1,234.5",
    "Level 1.2M": "Level 1.2M",
    "12 000 / 3 left": "zostało 12 000 / 3",
    "Wolf hits Ariston: 7": "Ariston obrywa od Wilk: 7",
    "Wolf, Ariston, Bear joins": "Dołącza: Wilk, Ariston, Niedźwiedź",
    "Level 3 joins": "Dołącza: Level 3", // a name is looked up as it stands
    "$& joins": "Dołącza: $&",
    Wolflings: "Małe: Wilk",
    "Cost (5)": "Koszt (5)",
    "Cost (5) now": "Cost (5) now",
  });
});

// "12m" has no two letters in a row, so tr doesn't look it up, although "#m" would fit.
test("signs, lists and dotted lines are translated in parts", () => {
  translated({
    "5 HP": "5 PŻ",
    "⚔ Attack": "⚔ Atak",
    "Wolf, Attack, Ariston": "Wilk, Atak, Ariston",
    "Attack · Level 3 · Wolf, Bear": "Atak · Poziom 3 · Wolf, Bear",
    "Wolf, Bear": "Wilk, Niedźwiedź", // alone it is cut further than in the line above
    "Wolf hits Zed: 7 CRITICAL! Weakness!": "Zed obrywa od Wilk: 7 KRYTYCZNE! Słabość!",
    "Zed CRITICAL! Immune!": "Zed KRYTYCZNE! Immune!",
    "Attack.": "Attack.",
    "12 / 30": "12 / 30",
    "12m": "12m",
  });
});

// "Rests 2 h." loses its dot, becomes "Odpoczywa 2 godz." and gets the dot back; the double dot is
// then made one. In "+4 Attack" the gain moves behind the name.
test("what the phrases leave in English, the page shows translated in finer parts", () => {
  translated(
    {
      "Level 1.2M": "Poziom 1.2M",
      "1.2M": "1.2M",
      "12m": "12 min",
      "Rests 2 h. Attack.": "Odpoczywa 2 godz. Atak.",
      "12m joins": "Dołącza: 12 min",
      "1.2M joins": "Dołącza: 1.2M", // no minutes
      "2x Wolf, 1x Bear joins": "Dołącza: 2x Wilk, 1x Niedźwiedź",
      "Level 3 joins": "Dołącza: Poziom 3",
      "+4 Attack, -1.5% HP": "Atak +4, PŻ -1.5%",
      "Attack · Level 3 · Wolf, Bear": "Atak · Poziom 3 · Wilk, Niedźwiedź",
      "Wolf hits Bear: 7 (3 absorbed by Ward) CRITICAL!":
        "Niedźwiedź obrywa od Wilk: 7 (Bariera: 3) KRYTYCZNE!",
      "Attack. Wolf · Bear; Attack": "Atak. Wilk · Niedźwiedź; Atak",
      "Nobody knows.": "Nobody knows.",
      "Attack, HP, ...": "Atak, PŻ, ...",
      "Attack...": "Atak...",
    },
    "pl",
    "asShown",
  );
  translated({ "Attack, Bear": "攻击、Bear", "Attack.": "攻击。", "Attack...": "攻击……" }, "zh", "asShown");
});

test("thousands of texts are remembered, and forgotten without harm", () => {
  const G = newGame({ hero: null });
  G.I18N_DATA = { pl: polish };
  // The memory is emptied once it holds more than 6000 texts, which happens within this loop.
  for (let n = 0; n < 6100; n++) expect(G.tr(`Level ${n}`, "pl")).toBe(`Poziom ${n}`);
  // Forgotten by then, so it is translated anew and must come out the same.
  expect(G.tr("Level 0", "pl")).toBe("Poziom 0");
});
