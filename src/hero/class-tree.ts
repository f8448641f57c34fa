/** The class tree of the catalogue. It takes the place of the base classes; old saves are moved onto it. */
import type { ClassAbility, CodexClassRow } from "../../catalogue/rows";
import { fixed } from "../basics/numbers";
import { own } from "../basics/own-rows";
import type { ClassDef } from "../data/classes";
import type { WeaponType } from "../data/gear-types";
import { G, layer, replace } from "../registry";

declare module "../registry" {
  interface Registry {
    /** Classes of older saves to those of the tree. */
    CLASS_ALIAS: Record<string, string>;
    /** Moves the hero's classes onto the present tree. */
    migrateClasses(): void;
  }
}

declare module "../data/classes" {
  interface ClassDef {
    /** Named abilities, for the class page. */
    ab?: ClassAbility[];
    /** How many summons join a fight by themselves; of a part of one, its chance. */
    uncalled?: number;
  }
}

/**
 * Catalogue ids of the three starters, and the ids they go by in play. G.CLASSES is keyed by the
 * latter, so classDef finds "k_thief" only once the prefix is off.
 */
const STARTERS: Record<string, string> = { k_warrior: "warrior", k_mage: "mage", k_thief: "thief" };

/**
 * classOf joins the lists of a class's families and drops doubles: warrior and thief together give
 * sword, axe, mace, dagger, bow.
 */
const WEAPONS: Record<string, WeaponType[]> = {
  warrior: ["sword", "axe", "mace"],
  melee: ["sword", "axe", "mace", "dagger"],
  thief: ["dagger", "bow", "sword"],
  mage: ["staff", "dagger"],
  summoner: ["staff", "mace"],
};

const PATH_DESC: Record<string, string> = {
  warrior: "Warrior class",
  mage: "Magic user",
  thief: "Thief class",
  binder: "Summoner class",
  cleric: "Holy warrior",
  valhallan: "Beast tamer",
  elysian: "Summoner class",
  gods: "Elemental god",
};

/** For paths in which no class has a profile of its own. */
const PATH_BONUS: Record<string, Record<string, number>> = {
  warrior: { hp: 0.1, att: 0.1, def: 0.1 },
  mage: { mp: 0.2, mag: 0.15 },
  thief: { dex: 0.2, att: 0.05, crit: 0.05 },
  binder: { ward: 0.1, mag: 0.08, res: 0.05 },
  cleric: { hp: 0.05, mag: 0.1, res: 0.1 },
  valhallan: { hp: 0.05, att: 0.05, def: 0.05, mag: 0.05 },
  elysian: { ward: 0.1, mag: 0.08, res: 0.05 },
  gods: { hp: 0.05, mag: 0.1, res: 0.05 },
};
/**
 * Shares that calcStats adds to 1 before it multiplies the level curve: att -0.591 leaves 0.409 of
 * the attack, mp 0.895 gives 1.895 of the mana. Gear is added afterwards, unscaled by them.
 */
const ELYSIAN_PROFILE = {
  hp: -0.106,
  mp: 0.895,
  att: -0.591,
  def: -0.432,
  mag: 0.262,
  res: 0.853,
  dex: 0.165,
};

// The classes of the first saves: five paths of ten tiers.
const OLD_TREE = {
  warrior: "footsoldier squire gladiator cavalry templar paladin atlas_vanguard titanguard gilgamesh",
  mage: "archmage court_mage augur druid spellweaver archdruid nekromancer omnimancer heretic",
  thief: "scorcher shadowmaker runeblade majestic shadowmancer majistrate arcanic nyx realmshifter",
};
const OLD_SECOND_TIER = { warrior: "knight", mage: "sorcerer", thief: "assassin" };
const OLD_CLERICS = ["cleric", "priest", ...oldTiers("cleric", 3)];
const OLD_BINDERS = ["binder", "summoner", "grandsummoner", ...oldTiers("binder", 4)];

function oldTiers(path: string, first: number) {
  return Array.from({ length: 11 - first }, (_, i) => `${path}_t${first + i}`);
}

export function install() {
  const { classes } = G.CODEX;
  if (classes.length) {
    const models = classes.filter(({ prof }) => prof);
    G.CLASSES = Object.fromEntries(classes.map((row) => [liveId(row.id), classOf(row, models)]));
  }
  G.CLASS_ALIAS = aliases();
  replace(G, "classDef", classDef);
  G.migrateClasses = migrateClasses;
  // The earlier load comes first because the migration works on the state it leaves. This runs on
  // every load; no target in CLASS_ALIAS is itself an old id, so a second run moves nothing
  // further.
  layer(G, "load", (earlier) => () => {
    const state = earlier();
    try {
      G.migrateClasses();
    } catch (error) {
      console.warn("classes not migrated", error);
    }
    return state;
  });
}

const liveId = (id: string) => own(STARTERS, id) ?? id;

function classOf(row: CodexClassRow, models: CodexClassRow[]): ClassDef {
  const id = liveId(row.id);
  const { path, name, tier, fam, cost = 0, req = [], px, ab = [], skLv = {} } = row;
  return {
    id,
    path,
    name,
    tier,
    fam,
    cost,
    ab,
    skLv,
    quest: !!row.quest,
    celestial: !!row.celestial,
    req: req.map(liveId),
    slots: row.slots ?? slotsOf(row),
    sprite: id,
    filter: "none",
    bonus: profileOf(row, models),
    px: px ?? {},
    uncalled: row.uncalled,
    weapons: [...new Set(fam.flatMap((family) => WEAPONS[family] ?? []))],
    skills: row.skills.filter((skill) => own(G.SKILLS, skill)),
    desc: row.desc ?? `${PATH_DESC[path]} of tier ${tier}.`,
  };
}

function slotsOf({ path, tier }: CodexClassRow) {
  if (path === "elysian") return tier >= 9 ? 12 : 10;
  return G.CLASS_SLOTS[tier];
}

/** A row without a profile takes that of the nearest tier on its path; of two, the first. */
function profileOf({ path, tier, prof }: CodexClassRow, models: CodexClassRow[]): Record<string, number> {
  if (prof) return prof;
  if (path === "elysian") return ELYSIAN_PROFILE;
  let nearest: CodexClassRow | undefined;
  const distance = (row: CodexClassRow) => Math.abs(row.tier - tier);
  for (const row of models) {
    // Strictly less, so a tie keeps the earlier row: for tier 5 with profiles at tiers 3 and 7,
    // whichever the catalogue lists first.
    if (row.path === path && (!nearest || distance(row) < distance(nearest))) nearest = row;
  }
  // The same object, not a copy: classes that borrow a profile share it, so changing one bonus
  // changes the others.
  if (nearest?.prof) return nearest.prof;
  const shares = Object.entries(PATH_BONUS[path] ?? {});
  // Only the listed stats get the extra 0.1: a warrior row ends with hp, att and def of 0.2. A
  // path without an entry gives an empty bonus, which calcStats reads as zeros.
  return Object.fromEntries(shares.map(([stat, share]) => [stat, fixed(share + 0.1, 3)]));
}

function aliases() {
  const result: Record<string, string> = {};
  for (const path of ["warrior", "mage", "thief"] as const) {
    const ids = [OLD_SECOND_TIER[path], ...oldTiers(path, 3)];
    // Names and ids are paired by position, nine of each: ids[0] is the second tier's name, ids[1]
    // is tier 3. So warrior_t9 is at index 7 and becomes k_titanguard. Inserting a name would
    // shift all that follow.
    for (const [i, key] of OLD_TREE[path].split(" ").entries()) result[ids[i]] = `k_${key}`;
  }
  for (const id of OLD_CLERICS) result[id] = "warrior";
  for (const id of OLD_BINDERS) result[id] = "mage";
  return result;
}

/** Saves hold classes with and without "k_", and old ones. */
function classDef(id?: string | null) {
  if (typeof id !== "string") return null; // of a damaged save
  const clean = id.replace(/^k_/, "");
  // Order matters: present classes win over aliases. "gilgamesh_ursa" is found at the third try,
  // "assassin" at the fourth, as k_scorcher. The class found may thus have another id than the one
  // asked for.
  for (const known of [id, clean, `k_${clean}`, own(G.CLASS_ALIAS, id), own(G.CLASS_ALIAS, clean)]) {
    const found = own(G.CLASSES, known);
    if (found) return found;
  }
  return null;
}

function migrateClasses() {
  const player = G.state?.player;
  if (!player) return;
  const moved = (id: string) => own(G.CLASS_ALIAS, id) ?? id;
  player.classId = moved(player.classId);
  if (!G.classDef(player.classId)) player.classId = "warrior";
  const celestials = G.state.celestialClasses ?? [];
  // Drops ids that classDef can't place, and celestial classes that the state's list lacks. What
  // stays keeps its spelling, so "k_mage" is not shortened to "mage".
  const kept = (player.ownedClasses ?? []).map(moved).filter((id) => {
    const found = G.classDef(id);
    return found && (!found.celestial || celestials.includes(id));
  });
  // The current class ends up owned in any case, added last if absent. Doubles can go only after
  // the aliases are applied, since cleric and priest both become warrior.
  player.ownedClasses = [...new Set([...kept, player.classId])];
}
