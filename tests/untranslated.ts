import type { Registry } from "../src/registry";

/**
 * The texts of the page that have no translation. The page is looked at in Russian, where what stayed English
 * shows by its letters; the other languages have the same phrases. Names of creatures, spells, classes and
 * gear, and what stands in `data-noi18n`, belong in the game's own words.
 * It runs inside the page, so it uses nothing from outside: `await page.evaluate(untranslated)`.
 */
export async function untranslated(): Promise<string[]> {
  const { G } = globalThis as unknown as { G: Registry & { verdicts?: Map<string, boolean> } };
  const chosen = G.curLang();
  if (chosen !== "ru") await G.setLanguage("ru");
  const latinWords =
    /\b(Halvenir|HALVENIR|Gnosis|GNOSIS|SHARDS|Sol Invictus|Ashen Ford|Gloamwatch|Ichor|Starshards|Spire Shards?|Shards|Kenoma|Pleroma|Aurelian|wanderer@example\.com|GPS|PvP|PVP|PvE|HP|MP|OpenStreetMap|OpenFreeMap|Cheat Engine|[IVX]+)\b/g;
  const isLatin = (text: string) => /[A-Za-z]{2}|\d ?[dhmst]\b/.test(text); // words, and units of time
  let names: string[] | undefined;
  G.verdicts ??= new Map(); // most texts stand on many screens
  const { verdicts } = G;
  const staysEnglish = (text: string | null) => {
    if (!text || !isLatin(text)) return false;
    if (!verdicts.has(text)) {
      names ??= ownNames();
      const rest = names.reduce((left, name) => left.replaceAll(name, ""), text);
      verdicts.set(text, isLatin(rest.replace(latinWords, "")));
    }
    return verdicts.get(text);
  };

  const found = new Set<string>();
  const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT | NodeFilter.SHOW_ELEMENT);
  while (walker.nextNode()) {
    const node = walker.currentNode;
    const element = node instanceof Element ? node : node.parentElement!;
    const texts =
      node === element
        ? ["title", "placeholder", "aria-label"].map((name) => element.getAttribute(name))
        : [node.nodeValue];
    const english = texts.filter(staysEnglish);
    if (!english.length || element.closest("[data-noi18n], script, style, code, pre, textarea")) continue;
    if (node === element && element.closest("#map")) continue; // no finger ever sees a tooltip there
    for (const text of english) found.add(text!.trim());
  }
  if (chosen !== "ru") await G.setLanguage(chosen);
  return [...found];

  function ownNames() {
    const tables = [
      G.MONSTERS,
      G.SKILLS,
      G.MSKILLS,
      G.SUMMONS,
      G.FOLLOWERS,
      G.CLASSES,
      G.SPECS,
      G.TREE_CLASSES,
      G.ITEM_TYPES,
      G.CODEX_ITEMS,
    ];
    const names = tables.flatMap((table) => Object.values(table ?? {}).map((row) => row.name));
    names.push(...Object.values(G.MONSTERS).map(({ name }) => name.toUpperCase())); // as titles
    names.push(...Object.values(G.MONSTERS).map(({ name }) => name.split(",")[0])); // without their titles
    names.push(...(G.MATERIALS_T ?? []), ...Object.values(G.EL_SUFFIX)); // around the name of plain gear
    names.push(...Object.values(G.VARIANT).flatMap(({ prefix }) => [prefix, prefix.toUpperCase()])); // before the name of a monster
    names.push(G.state?.player?.name || "Halvenir"); // in greetings, and in the name of his town
    return names.sort((a, b) => b.length - a.length);
  }
}
