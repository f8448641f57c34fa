// Heroes as their lives leave them: an hour on the road each day, the smith over night, gems from the Lapidary.

import type { Item } from "../../src/bag/item-model";
import { hash, pick, rng } from "../../src/basics/chance";
import type { ClassDef } from "../../src/data/classes";
import type { Slot } from "../../src/data/gear-quality";
import { G } from "../../src/registry";

/** What a hero was before the first class of a path that begins late. */
const BEFORE: Record<string, string> = {
  valhallan: "k_footsoldier",
  gods: "k_archdruid",
  elysian: "k_spellweaver",
};
/** The days to a level, with quests and a town of one's own. */
const DAYS: [level: number, day: number][] = [
  [1, 0],
  [10, 2],
  [25, 5],
  [50, 10],
  [75, 17],
  [100, 27],
  [125, 42],
  [150, 63],
  [175, 109],
  [200, 245],
  [225, 545],
  [250, 1040],
  [300, 2850],
];
const FIGHTS_A_DAY = 20;
/** Hardly anything better comes after so many pieces of a tier. */
const MOST_FINDS = 300;
/** He has saved for a class so many levels after it can be had. */
const SAVING = 3;
/** The smith raises a piece each night, and from here on one after the other. */
const QUICK_STEPS = 5;
const NIGHTS_A_SLOW_STEP = 8;
/** So many nights later a lord has finished what the Demonforge began. */
const GODFORGED_AFTER = 60;
/** The day on which the town has a Lapidary. */
const GEMS_FROM = 3;
const DRAUGHTS = 15;
/** What a point is worth beside one of the hero's strength. */
const WORTH: Record<string, number> = { def: 0.7, res: 0.4, hp: 0.3, dex: 0.15, mp: 0.2 };
const PLACES: Slot[] = ["weapon", "head", "body", "legs", "offhand", "acc1", "acc2"];

const tierAt = (level: number) => Math.min(10, G.tierForLevel(level));

function dayOf(level: number) {
  const next = Math.max(
    1,
    DAYS.findIndex(([at]) => level <= at),
  );
  const [[l0, d0], [l1, d1]] = DAYS.slice(next - 1);
  return d0 + ((d1 - d0) * (level - l0)) / (l1 - l0);
}

/** The classes of a path that a hero of this level wears. */
export function classesAt(path: string, level: number): ClassDef[] {
  const tier = tierAt(Math.max(1, level - SAVING));
  return Object.values(G.CLASSES).filter((row) => row.path === path && row.tier === tier && !row.celestial);
}

/** Makes somebody else of the hero of the game; each life has found other things. */
export function become(hero: ClassDef, level: number, life = 0, hasGems = true) {
  const { player } = G.state;
  Object.assign(player, { classId: hero.id, ownedClasses: chain(hero), level, exp: 0, learned: [] });
  G.learnClassSkills(player);
  player.loadouts = { default: chosenSpells(player.learned) };
  dress(hero, level, life, hasGems);
  const { maxHp, maxMp } = G.calcStats(player);
  Object.assign(player, { hp: maxHp, mp: maxMp });
  G.state.consumables = { hp_s: DRAUGHTS, mp_s: DRAUGHTS };
  G.state.activeFollower = companionAt(level);
}

function chain({ id, req = [], path, tier }: ClassDef): string[] {
  const before = G.classDef(req[0] ?? (tier > 1 ? BEFORE[path] : undefined));
  return before ? [...chain(before), id] : [id];
}

/** A blow for all foes, then the latest of each kind: few slots want different tools. */
function chosenSpells(learned: string[]) {
  const newest = learned.toSorted((a, b) => (G.SKILLS[b].tier ?? 1) - (G.SKILLS[a].tier ?? 1));
  const wide = newest.filter((id) => G.SKILLS[id].aoe).slice(0, 1);
  const latest = [...new Set([...wide, ...newest])];
  const kindOf = (id: string) => {
    const { type, el, aoe } = G.SKILLS[id];
    return [type, el, aoe].join();
  };
  const different = latest.filter((id, i) => latest.findIndex((other) => kindOf(other) === kindOf(id)) === i);
  return [...new Set([...different, ...latest])].slice(0, G.skillSlots());
}

/** What he wears at a level, by class, life and gems: it takes long to choose. */
const outfits = new Map<string, string>();

function dress({ id }: ClassDef, level: number, life: number, hasGems: boolean) {
  const { player } = G.state;
  const key = [id, level, life, hasGems].join();
  const known = outfits.get(key);
  if (known) {
    const { equipped, inventory } = JSON.parse(known);
    G.state.inventory = inventory;
    Object.assign(player, { equipped, presets: undefined });
    return;
  }
  wearBest(findsUntil(level, life));
  if (hasGems && dayOf(level) >= GEMS_FROM) setGems(G.state.inventory, tierAt(level));
  outfits.set(key, JSON.stringify({ equipped: player.equipped, inventory: G.state.inventory }));
}

interface Find {
  item: Item;
  day: number;
}

/** By life and tier. */
const finds = new Map<string, Find[]>();

function findsOf(tier: number, life: number) {
  const key = [tier, life].join();
  const known = finds.get(key);
  if (known) return known;
  const luck = Math.random;
  Math.random = rng(hash("finds", tier, life));
  const first = G.TIER_LEVELS[tier - 1];
  const from = dayOf(first);
  const days = dayOf(tier < 10 ? G.TIER_LEVELS[tier] : G.MAX_LEVEL) - from;
  const count = Math.min(MOST_FINDS, Math.round(days * FIGHTS_A_DAY));
  const pieces = Array.from({ length: count }, (_, i) => {
    G._dropMid = G.rollMonster(Math.random, first + 12, tier).mid;
    return { item: G.makeItem(G.randomItemType(), tier), day: from + (days * i) / count };
  });
  G._dropMid = null;
  Math.random = luck;
  finds.set(key, pieces);
  return pieces;
}

/** All that he has ever found, as the smith has raised it since. */
function findsUntil(level: number, life: number) {
  const today = dayOf(level);
  const found = Array.from({ length: tierAt(level) }, (_, i) => findsOf(i + 1, life)).flat();
  return found.flatMap(({ item, day }) => (day > today ? [] : raised(item, today - day, level)));
}

function raised(item: Item, nights: number, level: number): Item {
  const slow = Math.floor(Math.max(0, nights - QUICK_STEPS) / NIGHTS_A_SLOW_STEP);
  const lvl = Math.min(10, 1 + Math.min(QUICK_STEPS, Math.floor(nights)) + slow);
  // The Demonforge stands in the Castle.
  if (lvl < 10 || level < G.TIER_LEVELS[9]) return { ...item, lvl };
  const godforged = nights > GODFORGED_AFTER;
  return { ...item, masterforged: true, demonforged: true, godforged, lvl: godforged ? 13 : 12 };
}

/** A gem in every other socket, of strength and of health in turn. */
function setGems(pieces: Item[], t: number) {
  const kinds = [heroStrength() === "mag" ? "source_spark" : "archon_fang", "bloodstone"];
  let sockets = 0;
  for (const item of pieces) {
    item.adorn = Array.from({ length: G.adornSlots(item) }, () => {
      const place = sockets++;
      return place % 2 ? null : { id: kinds[(place / 2) % 2], t };
    });
  }
}

/** Puts on the best of these pieces, and leaves the others behind. */
export function wearBest(pieces: Item[]) {
  const { player } = G.state;
  const left = pieces
    .filter((item) => G.canEquip(item, player).ok)
    .map((item) => ({ item, worth: gearWorth(item), slot: G.ITEM_TYPES[item.type].slot }))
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

/** What the hero's blows and spells grow with. */
function heroStrength() {
  const { bonus = {}, fam } = G.classDef(G.state.player.classId) ?? {};
  return (bonus.mag ?? 0) > (bonus.att ?? 0) || fam?.[0] === "mage" ? "mag" : "att";
}

/** How much a piece of gear does for this hero in a fight. */
function gearWorth(item: Item) {
  const { [heroStrength()]: strength = 0, ...others } = G.itemStats(item);
  return Object.entries(others).reduce((sum, [stat, n]) => sum + n * (WORTH[stat] ?? 0), strength);
}

/** One that walks wild in his sphere, or in those below. */
function companionAt(level: number) {
  const tier = tierAt(level);
  const near = G.CODEX.fols.filter((row) => !row.ev && row.tier <= tier && row.tier > tier - 3);
  return level < 5 || !near.length ? null : pick(near).id;
}
