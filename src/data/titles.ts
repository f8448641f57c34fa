/** The titles that a hero can bear, in the order of the wardrobe. */

import { G } from "../registry";
import type { Player, PlayerCounters } from "../save/save-record";
import { countClasses } from "./classes";
import { allBosses } from "./lifetime-metrics";

/**
 * Holds the hero's titles and the means to judge, make and word them. `install` puts a copy of
 * each row into the registry; a row's `check` is then asked with a player and answers from his
 * level, counters or classes, changing nothing. `level` and `counted` build the common checks
 * while the table itself is being built. `earnedTitle` makes rows of the same shape for deeds, and
 * `titleTexts` picks the words of any row for the current language.
 */
declare module "../registry" {
  interface Registry {
    TITLES: Record<string, TitleDef>;
  }
}

/**
 * The optional fields tell how a title is come by: the rows with a `price` have no `check`, so
 * passing a test cannot give them.
 */
export interface TitleDef {
  name: string;
  /** The Polish name; the other texts follow theirs. */
  pl?: string;
  /**
   * A plain string, so the compiler does not catch a misspelling. The rows use rare, epic,
   * legendary and mythic.
   */
  rarity: string;
  color: string;
  /**
   * The same colour as `color`, in decimals and with an opacity: #ff4252 becomes 255,66,82. Change
   * both together.
   */
  glow: string;
  /** In Starshards, where the wardrobe sells it. */
  price?: number;
  /** How it is gained. */
  source?: string;
  /**
   * May be left out, like the other Polish texts: `titleTexts` then shows the English one.
   */
  sourcePl?: string;
  desc?: string;
  descPl?: string;
  /** It stands in the wardrobe only for who owns it. */
  secret?: boolean;
  /** Who passes it owns the title. */
  check?(player: Player): boolean;
}

// biome-ignore format: one row a line
const TITLES: Record<string, TitleDef> = {
  aeon_sovereign: { name: "Sovereign of the Aeon", pl: "Władca Eonu", rarity: "mythic", color: "#ff4252", glow: "rgba(255,66,82,0.55)", check: () => true },
  keymaster_abyss: { name: "Keymaster of the Sealed", pl: "Klucznik Pieczęci", rarity: "legendary", color: "#ffb02e", glow: "rgba(255,176,46,0.45)", check: () => true },
  archon_herald: { name: "Herald of the Archons", pl: "Herold Archontów", rarity: "legendary", color: "#c084fc", glow: "rgba(192,132,252,0.45)", check: () => true },
  fortune_seeker: { name: "Oracle of Golden Fortune", pl: "Wyrocznia Złotej Fortuny", rarity: "legendary", color: "#ffd36b", glow: "rgba(255,211,107,0.45)", check: () => true },
  pleroma_patron: { name: "Celestial Ascendant", pl: "Niebiański Ascendent", rarity: "mythic", color: "#ffe27a", glow: "rgba(255,226,122,0.55)", check: () => true },
  blood_archon: { name: "Bloodsworn Sovereign", pl: "Krwią Przysięgły Władca", rarity: "legendary", color: "#ff5263", glow: "rgba(255,82,99,0.4)", price: 450, source: "450 Starshards", sourcePl: "450 Starshards", desc: "Forged in the crimson rites of the Kenoma.", descPl: "Wykuty w szkarłatnych rytuałach Kenomy." },
  void_emperor: { name: "Emperor of the Eternal Void", pl: "Cesarz Wiecznej Pustki", rarity: "mythic", color: "#d8b4fe", glow: "rgba(216,180,254,0.5)", price: 850, source: "850 Starshards", sourcePl: "850 Starshards", desc: "Crowned beyond the stars where even Archons fear to tread.", descPl: "Ukoronowany poza gwiazdami, gdzie nawet Archonci boją się stąpać." },
  kenoma_wanderer: { name: "Wanderer of the Kenoma", pl: "Wędrowiec Kenomy", rarity: "rare", color: "#7dd3fc", glow: "rgba(125,211,252,0.35)", source: "Reach Level 10", sourcePl: "Osiągnij Poziom 10", desc: "Take your first steps out of the ashes and reach Level 10.", descPl: "Zrób pierwsze kroki z popiołów i osiągnij Poziom 10.", check: level(10) },
  slayer_hundred: { name: "Bane of the Fallen", pl: "Pogromca Upadłych", rarity: "rare", color: "#93c5fd", glow: "rgba(147,197,253,0.35)", source: "Slay 100 Monsters", sourcePl: "Zabij 100 Potworów", desc: "Defeat 100 monsters across the world.", descPl: "Pokonaj 100 potworów w świecie gry.", check: counted("kills", 100) },
  slayer_thousand: { name: "Reaper of Ten Thousand", pl: "Żniwiarz Tysięcy", rarity: "epic", color: "#c084fc", glow: "rgba(192,132,252,0.4)", source: "Slay 1,000 Monsters", sourcePl: "Zabij 1,000 Potworów", desc: "Defeat 1,000 monsters in battle.", descPl: "Pokonaj 1,000 potworów w walce.", check: counted("kills", 1000) },
  boss_hunter: { name: "Archon Slayer", pl: "Zabójca Archontów", rarity: "epic", color: "#f472b6", glow: "rgba(244,114,182,0.4)", source: "Defeat 25 Bosses", sourcePl: "Pokonaj 25 Bossów", desc: "Slay 25 world or dungeon Bosses.", descPl: "Zgładź 25 bossów świata lub lochów.", check: ({ stats }) => allBosses(stats ?? {}) >= 25 },
  boss_nemesis: { name: "Scourge of the Tyrants", pl: "Bicz Tyranów", rarity: "legendary", color: "#fb923c", glow: "rgba(251,146,60,0.45)", source: "Defeat 100 Bosses", sourcePl: "Pokonaj 100 Bossów", desc: "Slay 100 mighty Bosses.", descPl: "Zgładź 100 potężnych bossów.", check: ({ stats }) => allBosses(stats ?? {}) >= 100 },
  dungeon_delver: { name: "Breaker of Seals", pl: "Łamacz Pieczęci", rarity: "epic", color: "#38bdf8", glow: "rgba(56,189,248,0.4)", source: "Clear 10 Dungeons", sourcePl: "Ukończ 10 Lochów", desc: "Conquer 10 sealed Dungeons.", descPl: "Zdobądź 10 zapieczętowanych lochów.", check: counted("dungeons", 10) },
  dungeon_master: { name: "Lord of the Labyrinth", pl: "Władca Labiryntu", rarity: "legendary", color: "#facc15", glow: "rgba(250,204,21,0.45)", source: "Clear 50 Dungeons", sourcePl: "Ukończ 50 Lochów", desc: "Conquer 50 sealed Dungeons.", descPl: "Zdobądź 50 zapieczętowanych lochów.", check: counted("dungeons", 50) },
  world_strider: { name: "Strider of Horizons", pl: "Obieżyświat Horyzontów", rarity: "rare", color: "#4ade80", glow: "rgba(74,222,128,0.35)", source: "Walk 10 km", sourcePl: "Przejdź 10 km", desc: "Walk 10 kilometers in the real world.", descPl: "Przejdź 10 kilometrów w prawdziwym świecie.", check: counted("walked", 10_000) },
  polymath: { name: "Master of Many Paths", pl: "Mistrz Wielu Ścieżek", rarity: "epic", color: "#a78bfa", glow: "rgba(167,139,250,0.4)", source: "Unlock 5 Classes", sourcePl: "Odblokuj 5 Klas", desc: "Unlock at least 5 different Hero Classes.", descPl: "Odblokuj co najmniej 5 różnych klas bohatera.", check: (player) => countClasses(player.ownedClasses) >= 5 },
  demiurge_bane: { name: "Godslayer of the Pleroma", pl: "Bogobójca Pleromy", rarity: "mythic", color: "#ff2a3d", glow: "rgba(255,42,61,0.55)", source: "Reach Level 150", sourcePl: "Osiągnij Poziom 150", desc: "Ascend to Level 150 and challenge the Demiurge.", descPl: "Wznieś się na Poziom 150 i rzuć wyzwanie Demiurgowi.", check: level(150) },
};

export function install() {
  // Copies row by row because `structuredClone` throws on the `check` functions. One level is deep
  // enough, as the fields are plain values and functions. The ids keep the order in which they are
  // written above, and with it the order of the wardrobe.
  G.TITLES = Object.fromEntries(Object.entries(TITLES).map(([id, row]) => [id, { ...row }]));
}

/** A title that a deed gives: its row is there from the start, so that who bears it keeps it after a reload. */
export function earnedTitle(name: string, source = "Achievement"): TitleDef {
  // One look for all earned titles; it is not taken from the caller, so they differ in their words
  // alone.
  const look = { rarity: "epic", color: "#ffd36b", glow: "rgba(255,211,107,0.45)" };
  // Without a `check`, no test of the player can grant this title; it has to be given by other
  // means. It has no Polish texts either, so `titleTexts` returns the English ones in both
  // languages. `earnedTitle("X")` reads "Unlocked title: X" with "Achievement" as its source.
  return { name, ...look, source, desc: `Unlocked title: ${name}`, secret: true };
}

/** What is told of a title. In Polish it has words of its own. */
export function titleTexts({ name, source, desc, pl, sourcePl, descPl }: TitleDef) {
  // Asked at each call, so a change of language shows the next time the texts are fetched. Do not
  // keep the result across such a change.
  if (!G.isPlLang()) return { name, source, desc };
  // Falls back field by field, and `||` lets an empty Polish text fall back as well: a row with
  // `pl` alone gives a Polish name beside an English source and description.
  return { name: pl || name, source: sourcePl || source, desc: descPl || desc };
}

/**
 * This and `counted` must stay function declarations: `TITLES` calls them while the module loads,
 * before execution gets down here, and only hoisting makes that work.
 */
function level(needed: number) {
  // The level itself is enough: `level(10)` is false at 9 and true at 10. It looks at the player
  // handed in and not at `G.state`, so it can judge any player record.
  return (player: Player) => player.level >= needed;
}

/**
 * The key type makes a misspelt counter a compile error. Boss titles do not use this, because they
 * ask `allBosses` for their number instead of reading one counter.
 */
function counted(counter: keyof PlayerCounters, needed: number) {
  // A player without stats, or without this counter, stands at 0 and fails instead of throwing.
  // The value is compared unrounded: for `counted("walked", 10_000)`, which is 10 km in metres,
  // 9,999.6 is not yet enough.
  return (player: Player) => (player.stats?.[counter] ?? 0) >= needed;
}
