/**
 * Under which path the class screen shows each class, what it costs there and what leads to it. Skills, weapons,
 * pictures and bonuses are those of the class itself.
 */
import { own } from "../basics/own-rows";
import { G } from "../registry";

/**
 * These declarations merge into the shared `Registry` type and produce no value at run time. Both
 * fields are undefined until `install` has run, so nothing may read them while modules are still
 * loading.
 */
declare module "../registry" {
  interface Registry {
    /** By path, in the order of the screen. */
    PATH_INFO: Record<PathId, PathInfo>;
    /** Within a path, each class leads to the next. */
    TREE_CLASSES: ClassTreeRow[];
  }
}

/**
 * `LINES`, `FIRST_TIER` and `PATH_INFO` are keyed by this union, so the type checker asks for an
 * entry in the first two when a path is added. `PATHS` is a plain array and is not checked that
 * way: a path without a row there gets no header and no classes, because `install` walks `PATHS`.
 */
export type PathId = "warrior" | "mage" | "thief" | "valhallan" | "summoner" | "gods";

interface PathInfo {
  id: PathId;
  school: string;
  icon: string;
  name: string;
  subtitle: string;
}

/**
 * One shape serves two kinds of row. Regular rows come from `regularRow` and carry `cost`;
 * celestial rows come from `celestialRows` and carry `celestial` and `shards` but no `cost`. Code
 * that reads a price has to tell the two apart first.
 */
export interface ClassTreeRow {
  /**
   * A celestial row joins its base class and its star, as in `k_nyx_corvus`, and the same id is
   * used to look the class up in `G.CLASSES`.
   */
  id: string;
  /** The same class in the catalogue or in older saves. */
  altId?: string;
  path: PathId;
  name: string;
  role: string;
  /**
   * The same sign as the `icon` of the path, repeated on each of its rows.
   */
  roleIc: string;
  /**
   * Counted from the place in `LINES`, never written by hand. A celestial row takes the tier of
   * its base class.
   */
  tier: number;
  /** In Gnosis. */
  cost?: number;
  quest?: boolean;
  /** Bought at the Aeon Workshop, for Spire Shards. */
  celestial?: boolean;
  /**
   * Set from `SHARDS` by tier, on celestial rows alone.
   */
  shards?: number;
  /** The class before it, and the classes of other paths from which an arrow leads here. */
  req: string[];
  desc: string;
}

// biome-ignore format: one row a line
const PATHS: [id: PathId, school: string, icon: string, role: string, subtitle: string][] = [
  ["warrior", "Valor", "⚔", "Warrior", "Heavy armor, shields & resolute martial defense (Tiers 1 to 10)"],
  ["mage", "Mysticism", "✧", "Mage", "Elemental mastery, deep mana pools & destructive sorcery (Tiers 1 to 10)"],
  ["thief", "Shadows", "☽", "Thief", "Agility, stealth, lethal critical strikes & shadow arts (Tiers 1 to 10)"],
  ["valhallan", "Beastcraft", "☘", "Valhallan", "Primal harmony & companion fighting synergy (Tiers 3 to 10)"],
  ["summoner", "Summoning", "⛓", "Summoner", "Planar rifts & summoning legions of ancient horrors (Tiers 7 to 10)"],
  ["gods", "Celestials", "☀", "Deity", "Primordial divinity & celestial aeonic power (Tiers 8 to 10)"],
];

/** By tier. The first tier is free. */
const COSTS = [0, 10_000, 50_000, 100_000, 250_000, 500_000, 2_000_000, 3_500_000, 7_000_000, 15_000_000];

/**
 * Neither tier nor price is written here, because both follow from the position in the list. `req`
 * is one string with ids parted by single spaces, and it is empty when no other path leads here.
 */
type Line = [id: string, name: string, req: string, desc: string];

// Each path from its first tier to the tenth. `req` names the classes of other paths; the one before comes first.
// biome-ignore format: one row a line
const LINES: Record<PathId, Line[]> = {
  warrior: [
    ["k_warrior", "Fighter", "", "Stands in front, takes the first blow and gives the second one back."],
    ["k_footsoldier", "Hoplite", "", "Runs the shield into the foe first, and only then asks what it was."],
    ["k_squire", "Shieldbearer", "", "Makes himself hard to hurt, and cuts from behind the rim."],
    ["k_lancer", "Spearwarden", "k_court_mage k_shadowmaker", "Keeps the foe at the length of a spear, behind a ward of steel that he mends as he goes."],
    ["k_cavalry", "Ashen Rider", "k_mystic k_spellsword", "Rides down the whole line in one charge and breaks the guard of whoever gets up."],
    ["k_templar", "Temple Warden", "", "Prays, then strikes in a holy fury, and closes the cracks in his ward between the blows."],
    ["k_paladin", "Radiant Knight", "k_spellweaver", "Sweeps the field with a blade of light and heals under the brightest of wards."],
    ["k_atlas_vanguard", "Vanguard of the Pillars", "k_archdruid", "Plants his feet like a pillar, and lets the foe tire himself out on it."],
    ["k_titanguard", "Colossguard", "", "Answers magic with a shrug, and everything else with five quick cuts."],
    ["k_gilgamesh", "Eternal King", "", "Raises walls that no army has crossed, and ends the war with one stroke from the top of them."],
  ],
  mage: [
    ["k_mage", "Adept", "", "Throws fire, frost, lightning and stone from afar, and hopes that nobody comes closer."],
    ["k_archmage", "Archmagister", "", "Finds the element that the foe likes least, and repeats it."],
    ["k_court_mage", "Court Hexer", "", "Takes away the foe's luck and voice first, and his life at leisure."],
    ["k_mystic", "Seer", "k_squire k_shadowmaker", "Sees every blow a moment early, and answers it with lightning."],
    ["k_druid", "Grove Speaker", "k_lancer k_spellsword", "Lets storm and rock do the fighting, and closes wounds with a word to the trees."],
    ["k_spellweaver", "Runeweaver", "", "Drains one foe to feed the spell that falls on all the others."],
    ["k_archdruid", "High Grove Speaker", "k_shadowmancer", "Drops a mountain when a song is not enough, and strikes hardest when the wells are dry."],
    ["k_nekromancer", "Necrarch", "k_paladin k_majistrate", "Chills the living until they are easy to talk to, and lives on what they lose."],
    ["k_omnimancer", "Omnimagister", "", "Commands every element at its height, and now and then pays nothing for it."],
    ["k_heretic", "Heresiarch", "", "Speaks the forbidden word over the battlefield, and pays for it with his own blood."],
  ],
  thief: [
    ["k_thief", "Rogue", "", "Strikes fast and first, leaves poison in the cut and keeps the purse."],
    ["k_strider", "Shadow-Walker", "", "Cuts the tendon, then is somewhere else when the answer comes."],
    ["k_shadowmaker", "Shadewright", "", "Blinds with shadow, poisons with a smile and grows quicker with every round."],
    ["k_spellsword", "Hexblade", "k_squire k_court_mage", "Carves a rune into the foe, and lets steel and spell argue over who was first."],
    ["k_majestic", "Sovereign", "k_lancer k_mystic", "Darkens the sky with arrows, and bows before they land."],
    ["k_shadowmancer", "Umbramancer", "", "Steps out of the foe's own shadow, and finds the gap in every armour."],
    ["k_majistrate", "Magistrar", "k_templar", "Passes sentence on a whole crowd at once, in poison, arrows and one long leap."],
    ["k_arcanic", "Arcanist", "k_archdruid", "Cuts with four elements at a time, and often twice before anybody answers."],
    ["k_nyx", "Night Aeon", "", "Puts out the light, and has won before it comes back."],
    ["k_realmshifter", "Veilshifter", "", "Strikes from the far side of the air, where no guard is turned."],
  ],
  valhallan: [
    ["k_handler", "Beastkeeper", "k_squire k_court_mage k_shadowmaker", "Calls the beast to bite where he strikes, and licks his wounds with it."],
    ["k_wolf_tamer", "Wolfbinder", "", "Leaps with the pack, and keeps the foe at the centre of it."],
    ["k_spirit_tamer", "Spiritbinder", "", "Hunts beside beasts that have died before, and mind it less each time."],
    ["k_dragoon", "Wyrm Lancer", "", "Jumps higher than the foe can look, and comes down with the lance first."],
    ["k_grand_dragoon", "Grand Wyrm Lancer", "", "Shares one fury with the wyrm under him, and sweeps the field with both ends of it."],
    ["k_freyr", "Harvest Lord", "", "Sings the beasts to strength, and mows the foe down in rows."],
    ["k_bahamut", "Wyrmbinder", "", "Breathes as his dragon breathes, and strikes with its tail on the way out."],
    ["k_beowulf", "Beastslayer", "", "Goes for the largest thing on the field, and brings its arm home."],
  ],
  summoner: [
    ["k_attuner", "Resonant", "", "Calls creatures from behind the veil, and shares his life with them while they fight."],
    ["k_grand_attuner", "Grand Resonant", "", "Fills the field with wings, bones and stone before he lifts a hand himself."],
    ["k_summoner", "Master Conjurer", "", "Sends colossi to the front, and keeps them standing with pacts of blood."],
    ["k_grand_summoner", "High Conjurer", "", "Calls a dragon and a hydra to one table, and offers the foe."],
  ],
  gods: [
    ["k_ifrit", "Elemental Gods", "k_paladin k_archdruid k_majistrate", "Fights as a god of one element, and burns, drowns or buries whoever doubts it."],
    ["k_grand_ifrit", "High Elem. Gods", "", "Needs one look to set a battlefield alight, and a second one to put it out."],
    ["k_deity", "Aeon Incarnate", "", "Wields all four elements in one voice, and rises higher with every word."],
  ],
};

/**
 * The tier of the first line of each path; the others count up from it. Each list is just long
 * enough to end at tier 10, for instance 3 + 8 lines - 1 for `valhallan`. A line put in the middle
 * would raise the tier and price of all that follow, and one more at the end would reach tier 11,
 * for which `COSTS` has no price.
 */
const FIRST_TIER: Record<PathId, number> = {
  warrior: 1,
  mage: 1,
  thief: 1,
  valhallan: 3,
  summoner: 7,
  gods: 8,
};

/** What differs from the rule of its path. */
const OWN: Record<string, Partial<ClassTreeRow>> = {
  k_warrior: { altId: "warrior" },
  k_mage: { altId: "mage" },
  k_thief: { altId: "thief" },
  k_attuner: { cost: 0, quest: true },
  k_grand_attuner: { cost: 6_000_000 },
  k_summoner: { altId: "summoner", cost: 11_000_000 },
  k_grand_summoner: { altId: "grandsummoner", cost: 16_000_000 },
  k_ifrit: { cost: 6_500_000 },
  k_grand_ifrit: { cost: 10_000_000 },
  k_deity: { cost: 20_000_000 },
};

/** A star above a class of the ninth or tenth tier makes it another one. */
// biome-ignore format: one row a line
const CELESTIALS: [of: string, name: string, stars: string][] = [
  ["k_titanguard", "Colossguard", "hercules ursa"],
  ["k_gilgamesh", "Eternal King", "hercules ursa"],
  ["k_omnimancer", "Omnimagister", "antlia ara"],
  ["k_heretic", "Heresiarch", "ara corvus"],
  ["k_nyx", "Night Aeon", "corvus hercules"],
  ["k_realmshifter", "Veilshifter", "corvus dorado"],
  ["k_bahamut", "Wyrmbinder", "auriga hydrus"],
  ["k_beowulf", "Beastslayer", "auriga hydrus"],
  ["k_summoner", "Conjurer", "auriga hydrus"],
  ["k_grand_summoner", "High Conjurer", "auriga hydrus"],
  ["k_deity", "Aeon Incarnate", "ara ursa"],
];
/**
 * The key goes into the id and the value into the name players see, so a shown name can change
 * freely while a key cannot. Each star named in `CELESTIALS` needs an entry, or the text
 * "undefined" would end up in the class name.
 */
const CONSTELLATIONS: Record<string, string> = {
  hercules: "Herakor",
  ursa: "Arktos",
  antlia: "Pneumon",
  ara: "Thysia",
  corvus: "Korax",
  dorado: "Chrysos",
  auriga: "Heniochos",
  hydrus: "Hydor",
};
/**
 * Covers tiers 9 and 10 only, which are the tiers of all base classes in `CELESTIALS`. A base of a
 * lower tier would leave its rows without a price in shards.
 */
const SHARDS: Record<number, number> = { 9: 15_000, 10: 200_000 };

/** A class of another path that stands beside the path's own one. */
export const CROSSOVERS: Partial<Record<PathId, Record<number, string>>> = {
  warrior: { 4: "k_spellsword", 7: "k_majistrate" },
  mage: { 4: "k_spellsword", 7: "k_paladin" },
  thief: { 4: "k_lancer", 7: "k_archdruid" },
};

/**
 * Run this after `G.CLASSES` and `G.SKILLS` are filled. The descriptions of celestial classes are
 * put together here once, so skills added later would not show up in them.
 */
export function install() {
  // The role is skipped here because it belongs to the class rows. The name is made from the
  // school: "Valor" gives "Discipline of Valor". The cast is needed since `Object.fromEntries`
  // only promises string keys.
  G.PATH_INFO = Object.fromEntries(
    PATHS.map(([id, school, icon, , subtitle]) => [
      id,
      { id, school, icon, name: `Discipline of ${school}`, subtitle },
    ]),
  ) as Record<PathId, PathInfo>;
  // Rows come out path by path in the order of `PATHS`, and by rising tier within each. The icon
  // of the path is taken as `roleIc`.
  const regular = PATHS.flatMap(([path, , roleIc, role]) =>
    LINES[path].map((line, place) => regularRow(line, place, { path, role, roleIc })),
  );
  // Celestial rows need the finished regular ones to copy from, so they are built second. They
  // stand after all paths, which keeps them out of the chain from one class to the next.
  G.TREE_CLASSES = [...regular, ...CELESTIALS.flatMap((line) => celestialRows(line, regular))];
}

/**
 * Turns a line and its place, counted from 0, into a full row. `k_mystic` has place 3 among the
 * mages: tier 1 + 3 = 4, cost `COSTS[3]` = 100,000, and `req` holds `k_court_mage`, `k_squire` and
 * `k_shadowmaker`.
 */
function regularRow(
  [id, name, arrows, desc]: Line,
  place: number,
  about: Pick<ClassTreeRow, "path" | "role" | "roleIc">,
): ClassTreeRow {
  const tier = FIRST_TIER[about.path] + place;
  // The first class of a path has nobody before it: index -1 yields undefined, and `?.` passes
  // that on.
  const before = LINES[about.path][place - 1]?.[0];
  const altId = own(OWN, before)?.altId;
  // Only at tier 2 does the other id of the class before count too, so `k_archmage` gets `mage`,
  // `k_mage`. `k_grand_summoner` is tier 10 and lists `k_summoner` alone, although that class has
  // an `altId`. The filter drops the false, the undefined and the empty string that splitting an
  // empty `req` leaves behind.
  const req = [tier === 2 && altId, before, ...arrows.split(" ")].filter((one): one is string => !!one);
  // `OWN` is spread last so that its values win: `k_summoner` would cost 7,000,000 at tier 9, but
  // ends at 11,000,000.
  return { id, ...about, name, tier, cost: COSTS[tier - 1], req, desc, ...own(OWN, id) };
}

/**
 * Makes one row for each star of a line, so "hercules ursa" gives two. Each has the base class as
 * its sole requirement.
 */
function celestialRows([of, name, stars]: (typeof CELESTIALS)[number], regular: ClassTreeRow[]) {
  // The `!` relies on `of` being an id from `LINES`; with an unknown one the destructuring throws
  // and `install` stops. `base` is the name on the regular row, which can differ from the one in
  // `CELESTIALS`: `k_summoner` is "Conjurer" in the new name and "Master Conjurer" in the
  // description.
  const { path, role, roleIc, tier, name: base } = regular.find(({ id }) => id === of)!;
  return stars.split(" ").map((star): ClassTreeRow => {
    const id = `${of}_${star}`;
    const constellation = CONSTELLATIONS[star];
    // A celestial class without a row in `G.CLASSES` counts as having no skills. Where there is a
    // row, each skill it lists must exist in `G.SKILLS`, since its name is read without a check.
    const skills = (own(G.CLASSES, id)?.skills ?? []).map((skill) => G.SKILLS[skill].name);
    // Three skills A, B and C read " Unlocks A, B and C."; with none the sentence is left out. The
    // leading space parts it from the sentence before.
    const unlocks = skills.length ? ` Unlocks ${skills.slice(0, -1).join(", ")} and ${skills.at(-1)}.` : "";
    return {
      id,
      path,
      role,
      roleIc,
      tier,
      req: [of],
      celestial: true,
      shards: SHARDS[tier],
      name: `${name} ${constellation}`,
      desc: `Celestial ${base} of the ${constellation} constellation.${unlocks}`,
    };
  });
}
