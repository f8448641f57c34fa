// Heroes as they are at a level: their classes so far, and the best of what they have found.

import type { Item } from "../../src/bag/item-model";
import { pick } from "../../src/basics/chance";
import type { ClassDef } from "../../src/data/classes";
import type { Slot } from "../../src/data/gear-quality";
import { G } from "../../src/registry";

/** What a hero was before the first class of a path that begins late. */
const BEFORE: Record<string, string> = {
  valhallan: "k_footsoldier",
  gods: "k_archdruid",
  elysian: "k_spellweaver",
};
const DRAUGHTS = 10;
/** He finds so many pieces of a tier in a fight, and after so many fights hardly a better one. */
const PIECES = 2;
const FIGHTS = 60;
const LEVELS_A_STEP = 8;
const PLACES: Slot[] = ["weapon", "head", "body", "legs", "offhand", "acc1", "acc2"];
/** What a point is worth beside one of Attack or Magic. */
const WORTH: Record<string, number> = { def: 0.7, res: 0.4, hp: 0.3, dex: 0.15, mp: 0.2 };

const tierAt = (level: number) => Math.min(10, G.tierForLevel(level));

/** The classes of a path that can be bought at this level. */
export function classesAt(path: string, level: number): ClassDef[] {
  const tier = tierAt(level);
  return Object.values(G.CLASSES).filter((row) => row.path === path && row.tier === tier && !row.celestial);
}

/** Makes somebody else of the hero of the game. */
export function become(hero: ClassDef, level: number) {
  const { player } = G.state;
  Object.assign(player, { classId: hero.id, ownedClasses: chain(hero), level, exp: 0, learned: [] });
  G.learnClassSkills(player);
  player.loadouts = { default: chosenSpells(player.learned) };
  wearBest(findsUntil(level));
  const { maxHp, maxMp } = G.calcStats(player);
  Object.assign(player, { hp: maxHp, mp: maxMp });
  G.state.consumables = { hp_s: DRAUGHTS, mp_s: DRAUGHTS };
  G.state.activeFollower = companionAt(level);
}

function chain({ id, req = [], path, tier }: ClassDef): string[] {
  const before = G.classDef(req[0] ?? (tier > 1 ? BEFORE[path] : undefined));
  return before ? [...chain(before), id] : [id];
}

/** The latest of each kind first: few slots want different tools. */
function chosenSpells(learned: string[]) {
  const latest = learned.toSorted((a, b) => (G.SKILLS[b].tier ?? 1) - (G.SKILLS[a].tier ?? 1));
  const kindOf = (id: string) => `${G.SKILLS[id].type} ${G.SKILLS[id].el}`;
  const different = latest.filter((id, i) => latest.findIndex((other) => kindOf(other) === kindOf(id)) === i);
  return [...new Set([...different, ...latest])].slice(0, G.skillSlots());
}

/** By tier, in the order in which they come; all heroes find the same. */
const finds = new Map<number, Item[]>();

function findsOf(tier: number) {
  const known = finds.get(tier);
  if (known) return known;
  const pieces = Array.from({ length: FIGHTS * PIECES }, (_, i) =>
    // Most of what lies about is of little worth.
    G.makeItem(G.randomItemType(), tier, i % 3 ? { q: 0.72 + Math.random() * 0.36 } : {}),
  );
  finds.set(tier, pieces);
  return pieces;
}

/** The smith raises everything by a step for each tier and some more on the way, and forges it in the end. */
function findsUntil(level: number) {
  const tier = tierAt(level);
  const levels = level - G.TIER_LEVELS[tier - 1];
  const fights = (levels + 1) * G.killsPerLevel(level);
  const found = findsOf(tier).slice(0, Math.ceil(Math.min(FIGHTS, fights)) * PIECES);
  if (tier > 1) found.push(...findsOf(tier - 1));
  const masterforged = level >= G.TIER_LEVELS[10];
  const lvl = masterforged ? 11 : Math.min(10, tier + Math.floor(levels / LEVELS_A_STEP));
  return found.map((item) => ({ ...item, masterforged, lvl }));
}

/** Puts on the best of these pieces, and leaves the others behind. */
export function wearBest(pieces: Item[]) {
  const { player } = G.state;
  const { bonus, fam } = G.classDef(player.classId)!;
  const casts = (bonus.mag ?? 0) > (bonus.att ?? 0) || fam?.[0] === "mage";
  const worth = (item: Item) => {
    const { [casts ? "mag" : "att"]: strength = 0, ...others } = G.itemStats(item);
    return Object.entries(others).reduce((sum, [stat, n]) => sum + n * (WORTH[stat] ?? 0), strength);
  };
  const left = pieces
    .filter((item) => G.canEquip(item, player).ok)
    .map((item) => ({ item, worth: worth(item), slot: G.ITEM_TYPES[item.type].slot }))
    .sort((a, b) => b.worth - a.worth);

  Object.assign(player, { equipped: {}, presets: undefined });
  G.state.inventory = [];
  for (const place of PLACES) {
    const best = left.findIndex(({ slot }) => place.startsWith(slot));
    if (best < 0) continue;
    const [{ item }] = left.splice(best, 1);
    G.state.inventory.push(item);
    player.equipped[place] = item.uid;
  }
}

/** One that walks wild in his sphere, or in those below. */
function companionAt(level: number) {
  const tier = tierAt(level);
  const near = G.CODEX.fols.filter((row) => !row.ev && row.tier <= tier && row.tier > tier - 3);
  return level < 5 || !near.length ? null : pick(near).id;
}
