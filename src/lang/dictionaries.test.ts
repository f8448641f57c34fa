/*
 * Checks the phrase files and what the live translation makes of English text in Polish, Russian
 * and Chinese. Some tests read the phrases straight from their files with `readPhrases`; the
 * others start a game, load dictionaries with `fetchPhrases` and compare what `G.asShown` returns,
 * or put text on the page and ask `untranslated` what is left in English. Dictionaries must be
 * loaded before `asShown` is asked for a language. Most checks gather their findings in a list and
 * expect it to be empty, so that one failing run names every offending phrase.
 */
import { expect, test } from "vitest";
import { newGame } from "../../tests/new-game";
import { untranslated } from "../../tests/untranslated";
import { readPhrases, TRANSLATIONS } from "../../tools/phrases";
import { summaryLine } from "../hero/skill-description";
import { setChinese } from "./chinese";
import { fetchPhrases } from "./dictionaries";
import terms from "./terms.json";

/** Numbers keep their order, names may change it. */
const markers = (text: string) => `${text.match(/#%?/g)} ${text.match(/\{[1-9]\}/g)?.sort()}`;

// Translations are matched to languages by position, in the order of `TRANSLATIONS`. An empty one
// counts as missing and is then left out of the comparison of markers. For "{1} uses {2}: #" the
// markers are "# {1},{2}", so a translation may put {2} first but may not drop it or turn "#" into
// "#%".
test("a phrase stands once, with all its translations, their numbers and their names", () => {
  const places = new Map<string, string>();
  const problems = readPhrases().flatMap(({ place, phrase, translations }) => {
    const languages = TRANSLATIONS.filter((_, i) => !translations[i]);
    const broken = translations.filter((text) => text && markers(text) !== markers(phrase));
    // Phrases without markers keep their capitals, which is why "REMOVE" and "Remove" may both
    // stand, each with its own translation.
    const key = /[#{]/.test(phrase) ? phrase.toLowerCase() : phrase; // a template fits in any letter case
    const found = [
      ...languages.map((language) => `is missing in ${language}`),
      ...broken.map((text) => `has other markers than "${text}"`),
      translations.length > TRANSLATIONS.length && "has a translation too many",
      translations.some((text) => / - |->/.test(text)) && "has a hyphen for a dash or an arrow",
      places.has(key) && `stands in ${places.get(key)} too`,
    ];
    // Entered only after the check above, or each phrase would be reported as its own double.
    places.set(key, place);
    return found.filter(Boolean).map((problem) => `${place} "${phrase}" ${problem}`);
  });
  expect(problems).toEqual([]);
});

test("whatever is put into a phrase stands in its translation unchanged", async () => {
  const G = newGame({ hero: null });
  // Each template is tried with both rows, "{1}" taking the first entry, "{2}" the second and so
  // on. The second row puts amounts where names stand, to show that a number or a percentage in a
  // name's place is not rewritten either.
  const fills = [
    ["Minos", "Hector", "Dagon", "Thoth", "Ann"], // they begin like units
    ["1.2M", "3.4B", "950", "-12%", "204"],
  ];
  const changed: string[] = [];
  for (const language of ["pl", "ru", "zh"] as const) {
    await fetchPhrases(language);
    for (const [phrase, translation] of Object.entries(G.I18N_DATA[language]!)) {
      // Skips phrases with nothing to fill in, and those without two Latin letters in a row, which
      // hold no word to translate.
      if (!/[#{]/.test(phrase) || !/[a-z]{2}/i.test(phrase)) continue;
      for (const names of fills) {
        const filled = (text: string) =>
          text.replaceAll("#", "12").replace(/\{(\d)\}/g, (_, i) => names[i - 1]);
        // `asShown` also sets Chinese punctuation and spacing, so the expected text has to pass
        // through `setChinese` too; otherwise a mere ": " against "：" would count as a change.
        const wanted = language === "zh" ? setChinese(filled(translation)) : filled(translation);
        const told = G.asShown(filled(phrase), language);
        // Letter case is ignored, as a template fits in any case; this test is about the filled-in
        // names and numbers, not about capitals.
        if (told.toLowerCase() !== wanted.toLowerCase()) changed.push(`${filled(phrase)}: ${told}`);
      }
    }
  }
  expect(changed).toEqual([]);
});

test("each thing has one name in a language, and no two things of the bag share one", () => {
  const phrases = readPhrases().filter(({ place }) => !place.includes("-tales.")); // there, spells keep their names
  // `terms` maps an English term to one stem for each language, in the order of the translations.
  // Stems, not whole words, let Polish and Russian endings vary. Every phrase that contains the
  // term must have the stem in each translation.
  const otherNames = Object.entries(terms).flatMap(([term, stems]) =>
    phrases
      .filter(({ phrase }) => phrase.includes(term))
      .flatMap(({ place, translations }) =>
        translations
          .filter((text, i) => !text.toLowerCase().includes(stems[i].toLowerCase()))
          .map((text) => `${place} ${term}: ${text}`),
      ),
  );
  expect(otherNames).toEqual([]);

  const G = newGame({ hero: null });
  const finds = [G.CONSUMABLES, G.MATS, G.ADORNS].flatMap((table) =>
    Object.values(table).map(({ name }) => name),
  );
  // The translations of all languages go into one list, so a word repeated between two languages
  // is reported just like two things sharing a name within one.
  const names = phrases
    .filter(({ phrase }) => finds.includes(phrase))
    .flatMap(({ translations }) => translations);
  // Keeps the second and later occurrences: in A, B, A only the last A has an earlier index than
  // its own.
  const shared = names.filter((name, i) => names.indexOf(name) !== i);
  expect(shared).toEqual([]);
});

test("a class, creature, spell or piece of gear is never called by the phrase for something else", () => {
  const G = newGame({ hero: null });
  const tables = [
    G.CLASSES,
    G.TREE_CLASSES,
    G.SPECS,
    G.SKILLS,
    G.MSKILLS,
    G.SUMMONS,
    G.MONSTERS,
    G.FOLLOWERS,
    G.CODEX_ITEMS,
  ];
  // Compared in lower case, since a phrase that differs from a name in capitals only could still
  // be taken for it.
  const names = new Set(
    tables.flatMap((table) => Object.values(table).map(({ name }) => name.toLowerCase())),
  );
  // Only the names files may hold a phrase equal to such a name. Anywhere else it would be meant
  // for another thing, and its translation would then appear on the class or creature as well.
  const caught = readPhrases().filter(
    ({ place, phrase }) => names.has(phrase.toLowerCase()) && !place.startsWith("src/lang/names."),
  );
  expect(caught.map(({ place, phrase }) => `${place} ${phrase}`)).toEqual([]);
});

test("phrases of the game in three languages", async () => {
  const G = newGame({ hero: null });
  // All three are loaded first, because each row below is checked in every language.
  for (const language of ["pl", "ru", "zh"] as const) await fetchPhrases(language);
  // biome-ignore format: one phrase a line
  const rows = [
    ["{1} uses {2}: #", "Ariston uses Fireball: 12", "Ariston używa Fireball: 12", "Ariston использует Fireball: 12", "Ariston 使用 Fireball：12"],
    ["what a spell does", "Ann uses Web. Eel: Dexterity ↓ Eel: Dazed!", "Ann używa Web. Eel: Zręczność ↓ Eel: Oszołomienie!", "Ann использует Web. Eel: Ловкость ↓ Eel: Оцепенение!", "Ann 使用 Web。Eel：敏捷 ↓ Eel：恍惚！"],
    ["who falters and goes on", 'Orc raises his crescent staff towards the sky: "So... be it", Apocalypse Flame in 2 turns!', 'Orc wznosi półksiężycowy kostur ku niebu: "So... be it", Płomień Apokalipsy za 2 tury!', 'Orc вздымает посох-полумесяц к небу: "So... be it", ходов до Пламени Апокалипсиса: 2!', 'Orc 将新月法杖举向天空："So... be it"，末日烈焰将在 2 回合后降临！'],
    ["steps of one", "Ann: Attack ↑, Defense ↓", "Ann: Atak ↑, Obrona ↓", "Ann: Атака ↑, Защита ↓", "Ann：攻击 ↑、防御 ↓"],
    ["gear of many stats", "Attack 12.3k, Crit 5.5%, ...", "Atak 12.3k, Kryt. 5.5%, ...", "Атака 12.3k, Крит 5.5%, ...", "攻击 12.3k、暴击 5.5%……"],
    ["what a gem adds and takes", "+26 Magic, +20 Mana, -30 Resistance.", "Magia +26, Mana +20, Odporność -30.", "Магия +26, Мана +20, Стойкость -30.", "魔法 +26、法力 +20、抗性 -30。"],
    ["a Latin name", "Smelt 10 Kenomic Carp", "Wytop: Karp z Kenomy ×10", "В плавку: Карп Kenoma ×10", "熔炼 Kenoma 鲤 ×10"],
    ["what is gained, and what is there", "+2 Dominion Seals · 2 Dominion Seals", "Pieczęcie Dominium +2 · Pieczęcie Dominium: 2", "Печати Доминиона +2 · Печати Доминиона: 2", "领域印记 +2 · 领域印记 ×2"],
    ["whole hours", "Ends in 0d 13h · 2h 0m", "Koniec za 0 d. 13 godz. · 2 godz. 0 min", "До конца 0 д 13 ч · 2 ч 0 мин", "13 小时后结束 · 2 小时"],
    ["two cries", "Entering Spire of Cosmic Equilibrium! Consumed 1 Spire Key.", "Wejście: Iglica Kosmicznej Równowagi! Zużyto 1 klucz.", "Вход: Шпиль Космического Равновесия! Потрачен 1 ключ.", "进入宇衡尖塔！消耗 1 把尖塔钥匙。"],
    ["two cries behind a picture", "🏰 The Keep constructed! Your Origin Town is now established here!", "🏰 Warownia stoi! Tu jest teraz twoje Miasto Początku!", "🏰 Оплот построен! Теперь твой Родной город здесь!", "🏰 堡垒已建成！你的起源城镇就在这里！"],
    ["a cry within a line", 'Ash commands absolute devastation: "Hell has consumed the heavens, and the heavens shall burn the earth to ash!", APOCALYPSE FLAME CRASHES FROM THE SKY!', "Ash rozkazuje całkowite zniszczenie: „Piekło pochłonęło niebiosa, a niebiosa spalą ziemię na popiół!”, PŁOMIEŃ APOKALIPSY SPADA Z NIEBA!", "Ash велит всё уничтожить: «Ад поглотил небеса, и небеса сожгут землю дотла!», ПЛАМЯ АПОКАЛИПСИСА РУШИТСЯ С НЕБА!", "Ash 下令彻底毁灭：“地狱已吞没苍穹，苍穹将把大地烧成灰烬！”，末日烈焰自天空轰然坠落！"],
    ["what goes on in the next node", "Reward: ", "Nagroda: ", "Награда: ", "奖励："],
    ["what ends a foe", "x2 under 50% HP", "x2 poniżej 50% HP", "x2 ниже 50% HP", "x2（HP 低于 50% 时）"],
    ["steps and a status", "foe Dexterity ↓ (-20%) · Blinded 70%", "wróg: Zręczność ↓ (-20%) · Oślepienie 70%", "враг: Ловкость ↓ (-20%) · Ослепление 70%", "敌方敏捷 ↓（-20%）· 致盲 70%"],
    ["a lost turn", "FROZEN!", "ZAMROŻENIE!", "ЗАМОРОЗКА!", "冰冻！"],
    ["#d #h left", "3d 4h left", "Pozostało 3d 4h", "Осталось 3д 4ч", "剩余 3 天 4 小时"],
    ["a time alone", "21h, 18m", "21 godz. 18 min", "21 ч 18 мин", "21 小时 18 分钟"],
    ["a time in a phrase", "Restocks in 18m", "Dostawa za 18 min", "Завоз через 18 мин", "18 分钟后补货"],
    ["a time behind a sign", "⏱ 15m", "⏱ 15 min", "⏱ 15 мин", "⏱ 15 分钟"],
    ["a name made of a player's", "Ann's Haven", "Przystań Ann", "Гавань Ann", "Ann 的港湾"],
    ["such a name in a phrase", "Ann uses Web. Iron Automaton (PvE): Dazed!", "Ann używa Web. Żelazny automaton (PvE): Oszołomienie!", "Ann использует Web. Железный автоматон (PvE): Оцепенение!", "Ann 使用 Web。铁铸傀儡（PvE）：恍惚！"],
    ["a sign before a name in a phrase", "🧱 Spire of the Solar Dawn (Own) Foundation laid! Open Aeon Workshop or tap it to bind an Aeon Heart.", "🧱 Iglica Słonecznego Świtu (własna): położono fundament! Otwórz Warsztat Eonów lub dotknij go, by związać Serce Eonu.", "🧱 Шпиль Солнечного Рассвета (свой): фундамент заложен! Открой Мастерскую Эонов или нажми на него, чтобы привязать Сердце Эона.", "🧱 日曦尖塔（自有）已奠基！打开永世工坊或点按它来绑定永世之心。"],
    ["a foe from a memory", "Remembered Imp is defeated!", "Pokonano: Imp ze Wspomnień!", "Вспомнившийся Imp повержен!", "忆中的 Imp 被击败了！"],
    ["turns", "Statuses: Poisoned (3t), Frozen", "Stany: Zatrucie (tury: 3), Zamrożenie", "Состояния: Отравление (ходов: 3), Заморозка", "状态：中毒（3 回合）、冰冻"],
    ["a way", "250 m", "250 m", "250 м", "250 米"],
    ["a walk, no time", "Order Rank 5 · 9520m", "Ranga w Zakonie: 5 · 9520 m", "Ранг в Ордене: 5 · 9520 м", "教团等级 5 · 9520 米"],
    ["a number with its sign", "DAY #10 · Daily Reward", "DZIEŃ #10 · Codzienna nagroda", "ДЕНЬ #10 · Награда дня", "第 #10 天 · 每日奖励"],
    ["a colon behind a phrase", "Signal:", "Sygnał:", "Сигнал:", "信号："],
    ["a word that is short in English", "0 / 500 XP", "0 / 500 PD", "0 / 500 ОП", "0 / 500 经验"],
    ["one word, two buttons", "REMOVE", "ZDEJMIJ", "СНЯТЬ", "卸下"],
    ["one word, two buttons", "Remove", "Usuń", "Удалить", "删除"],
    ["a line that ends in a level", "Level 1/10 · requires Lv 1", "Poziom 1/10 · Wymaga poz. 1", "Уровень 1/10 · Нужен ур. 1", "等级 1/10 · 需要 Lv 1"],
    ["capitals", "OPTIONS", "OPCJE", "НАСТРОЙКИ", "选项"],
    ["a number behind a phrase", "Accessory #1", "Akcesorium #1", "Аксессуар #1", "饰品 #1"],
    ["the id of a class", "warrior", "Fighter", "Fighter", "Fighter"],
    ["a class, not the seat of a Stronghold", "Sovereign", "Sovereign", "Sovereign", "Sovereign"],
    ["a title with names of its own", "Slayer of the Kenoma", "Zabójca Kenomy", "Убийца Кеномы", "空界猎手"],
    ["a name for Poles only", "Eternal King Herakor", "Wieczny Król Herakor", "Eternal King Herakor", "Eternal King Herakor"],
  ];
  // The first column is a note for the reader and is skipped. The remaining ones must stand in the
  // order English, Polish, Russian, Chinese, as the next line compares them by position.
  for (const [, english, ...translations] of rows) {
    expect(["pl", "ru", "zh"].map((language) => G.asShown(english, language))).toEqual(translations);
  }
});

test("a Pole reads one name, whether a text is asked for by its key or translated", async () => {
  const G = newGame({ hero: null });
  await fetchPhrases("pl");
  // Finds keys whose Polish text in `G.LANG` differs from the dictionary's translation of the same
  // English phrase. Keys without a dictionary entry are passed over. "Log" shows why exceptions
  // are needed: it is the English of both `battle_log` ("Raport") and `log` ("Historia"), while a
  // dictionary has one translation for a phrase.
  const named = Object.keys(G.LANG.en).filter((key) => {
    const phrase = G.I18N_DATA.pl![G.LANG.en[key] as string];
    return phrase && phrase !== G.LANG.pl[key];
  });
  // The button of the bag, and the two logs of a fight.
  expect(named).toEqual(["nav_items", "battle_log", "log"]);
});

test("what a skill does is told in every language", async () => {
  const G = newGame({ hero: null, catalogue: {} });
  // Polish is left out, as the check below looks for Latin letters, which Polish is written in
  // too.
  for (const language of ["ru", "zh"] as const) await fetchPhrases(language);
  const texts = [...Object.values(G.SKILLS), ...Object.values(G.MSKILLS)].flatMap((skill) => {
    const { rows, flavor } = G.describeSkill(skill);
    return [flavor, ...rows.map(({ v }) => v)];
  });
  for (const language of ["ru", "zh"]) {
    // A space followed by two small Latin letters betrays an English word: " of" is caught, while
    // a capitalised name such as " Web" passes.
    const english = texts.filter((text) => / [a-z]{2,}/.test(G.asShown(text, language)));
    expect(english, language).toEqual([]);
  }
});

test("what is told of any spell, monster or piece of gear, every find and every riddle, leaves nothing in English", async () => {
  const G = newGame();
  const skills = Object.values({ ...G.SKILLS, ...G.MSKILLS });
  // Everything goes onto the page itself, since `untranslated` takes no argument and examines what
  // stands in the document.
  document.body.append(
    ...skills.map((skill) => G.h("p", {}, summaryLine(skill))),
    ...Object.values(G.CODEX_ITEMS).map(({ id, ty, tier }) =>
      G.itemBadges(G.makeItem(ty, tier, { cid: id })),
    ),
    ...Object.values(G.MONSTERS).map(({ family }) => G.h("p", {}, `Family: ${family.toUpperCase()}`)),
    ...Object.values(G.FOLLOWERS).map(({ desc }) => G.h("p", {}, desc)),
    ...[G.ADORNS, G.CONSUMABLES, G.MATS].flatMap((table) =>
      Object.values(table).flatMap(({ name, desc }) => [G.h("p", {}, `${name} ×2`), G.h("p", {}, desc)]),
    ),
    ...G.RIDDLES.flat(2).map((text) => G.h("p", {}, text)),
  );
  expect(await untranslated()).toEqual([]);
  await G.setLanguage("ru");
  // "3t" is the English short form for three turns. Left in a Russian text it would be a single
  // Latin letter, so it gets a check of its own.
  expect(document.body.textContent).not.toMatch(/\dt\b/); // turns
});

test("the page leaves nothing in English", async () => {
  const G = newGame();
  expect(await untranslated()).toEqual([]);
  // Two texts planted to show that the empty result above means something: an attribute and a text
  // must both be found, while "Ann", marked `data-noi18n`, must not.
  document.body.append(
    G.h("p", { title: "No phrase of ours" }, "Nor this"),
    G.h("p", { "data-noi18n": true }, "Ann"),
  );
  expect(await untranslated()).toEqual(["No phrase of ours", "Nor this"]);
});
