/** What the hero has learned of one species. */
import { several } from "../basics/numbers";
import { nameIn, own } from "../basics/own-rows";
import { h } from "../basics/page-elements";
import type { MonsterDef } from "../data/monster-species";
import { summaryLine } from "../hero/skill-description";
import { inOwnWords, type OwnText } from "../lang/own-texts";
import { G } from "../registry";
import type { CodexEntry } from "../save/save-record";
import { killsToKnow } from "../save/shared-lookups";
import { bar, card, niche, type PopupOptions, picture, rubric, WITH_WAY_OUT, wayOut } from "../ui/parts";
import { elementText, sitePopup } from "../world/sites/site-popup";
import { rarityColor } from "./lines";

/**
 * Adds the popup to the shared Ui type, so that the codex chapters can call it through G.ui
 * without importing this module.
 */
declare module "../registry" {
  interface Ui {
    /**
     * The entry is optional because a species the hero has never met may have no record in the
     * save.
     */
    monsterCodexPopup(species: MonsterDef, entry?: Partial<CodexEntry>): void;
  }
}

const SHOWN_DROPS = 8;
/** Elsewhere the same word tells that the hero has lost. */
const TALLY = { defeated: ["Defeated", "Pokonano", "Побеждено", "击败"] } satisfies Record<string, OwnText>;
const LOOK: PopupOptions = { ...WITH_WAY_OUT, over: true };

/**
 * Until this has run, a tap on a monster in the codex finds no function to open its page.
 */
export function install() {
  G.ui.monsterCodexPopup = monsterCodexPopup;
}

/**
 * A missing entry, or one with a count left out, reads as zero seen and zero kills, which leads to
 * the unknown page.
 */
function monsterCodexPopup(species: MonsterDef, { seen = 0, kills = 0 }: Partial<CodexEntry> = {}) {
  const { name, sprite, filter, tiers, family = "beast" } = species;
  // One sighting or one kill is enough to name the creature; the codex list uses the same test to
  // lift the shadow from its picture.
  if (!seen && !kills) {
    return sitePopup(
      LOOK,
      niche(picture(G.spriteUrl(sprite), "monsters/imp", "brightness(0)")),
      h("h2", {}, "Unknown Creature"),
      h("p", { class: "dim" }, "Undiscovered in the wild"),
      h(
        "p",
        {},
        "You have not encountered this creature yet. Explore the world and clear dungeons to unlock its entry.",
      ),
      wayOut("Close", "wide"),
    );
  }
  // This one number gates both the weaknesses and the full drop list, so the two are revealed by
  // the same kill.
  const needed = killsToKnow(species.boss);
  // Tiers [3, 5] read "Tier 3–5", a lone [3] reads "Tier 3", and no tiers at all read "Tier 1".
  const [lowest = 1, highest] = tiers ?? [];
  sitePopup(
    LOOK,
    niche(picture(G.spriteUrl(sprite), "monsters/imp", filter), {
      light: own(G.ELEMENTS, species.el)?.color,
    }),
    h("h2", {}, name),
    h(
      "p",
      { class: "dim" },
      `Tier ${lowest}${highest ? `–${highest}` : ""} · Family: ${family.toUpperCase()}`,
    ),
    card(
      pair("Element", elementText(species.el)),
      pair(inOwnWords(TALLY).defeated, several(kills, "time")),
      pair("Encountered", several(seen, "time")),
    ),
    rubric("Codex Knowledge"),
    kills >= needed ? knowledge(species) : progress(kills, needed),
    attacks(species),
    drops(species, kills, needed),
    wayOut("Close", "wide"),
  );
}

function pair(label: string, value: string) {
  return h("p", { class: "pair" }, h("span", { class: "dim" }, label), h("b", {}, value));
}

/**
 * Called only once enough kills are counted. A list that is missing and one that is empty both
 * come out as "None".
 */
function knowledge({ weak, resist, immune, sImm }: MonsterDef) {
  const line = (label: string, names: string[] = []) =>
    h("p", {}, h("span", {}, `${label}:`), " ", h("span", {}, names.join(", ") || "None"));
  return card(
    line("Weak to", weak?.map(elementText)),
    line("Resists", resist?.map(elementText)),
    line("Immune to", immune?.map(elementText)),
    line(
      "Status immunities",
      sImm?.map((id) => nameIn(G.STATUSES, id)),
    ),
  );
}

/**
 * Runs only while kills are below needed, so needed is above zero and the division holds. The bar
 * gets a share rounded to hundredths: 3 of 8 kills is 0.375, passed as 0.38.
 */
function progress(kills: number, needed: number) {
  return [
    h(
      "p",
      {},
      `Defeat ${several(needed - kills, "more time")} to reveal elemental weaknesses and resistances.`,
    ),
    bar(Math.round((kills / needed) * 100) / 100, `${kills} / ${needed}`),
  ];
}

/**
 * Attacks are told from the first meeting on, whatever the kills. Without any, null stands in for
 * both the heading and the card.
 */
function attacks({ sk = [] }: MonsterDef) {
  if (!sk.length) return null;
  const line = (id: string) => {
    // An id with no row in G.MSKILLS is shown as it is, without a summary.
    const skill = own(G.MSKILLS, id);
    return h("p", {}, h("b", {}, skill?.name ?? id), skill && [", ", summaryLine(skill)]);
  };
  return [rubric("Known Attacks"), card(sk.map(line))];
}

/** One drop more is known every few kills. */
function drops({ dr = [] }: MonsterDef, kills: number, needed: number) {
  if (!dr.length) return null;
  const count = Math.min(SHOWN_DROPS, dr.length);
  // With 12 drops and 10 kills needed, count is 8 and each drop takes ceil(10 / 8) = 2 kills: 5
  // kills tell 2 drops, 9 tell 4. Because of the rounding up, the tenth kill would tell only 5, so
  // reaching needed gives the whole count at once.
  const known = kills >= needed ? count : Math.min(count, Math.floor(kills / Math.ceil(needed / count)));
  const line = (entry: string, i: number) => {
    // Drops open up in the order of the list. A known one whose row is not found also stays "???",
    // as carried then gives undefined.
    const thing = i < known ? carried(entry) : undefined;
    if (!thing) return h("p", { class: "dim" }, "• ???");
    const { name, rar, tier } = thing;
    return h(
      "p",
      { class: "q-txt", style: { "--q": rarityColor(rar) } },
      `• ${name}${tier ? ` (T${tier})` : ""}`,
    );
  };
  // The heading counts against the shown drops, not the whole list: 2 known of 12 reads "2/8".
  return [rubric(`Drops (${known}/${count})`), card(dr.slice(0, SHOWN_DROPS).map(line))];
}

/** Gear by its id, and what a drop list marks: "m:" a material, "u:" a consumable, "a:" a gem. */
function carried(entry: string): { name: string; rar?: string; tier?: number } | undefined {
  // "m:iron" looks up cm_iron among the materials. A gear id has no colon, so mark is the whole
  // entry and id is undefined; that is why the last case searches by entry.
  const [mark, id] = entry.split(":");
  if (mark === "m") return own(G.MATS, `cm_${id}`);
  if (mark === "u") return own(G.CONSUMABLES, id);
  return mark === "a" ? own(G.ADORNS, id) : own(G.CODEX_ITEMS, entry);
}
