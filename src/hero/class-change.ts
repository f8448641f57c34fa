/** Which classes the hero owns, which he can unlock, and how he changes into another. */

import { round } from "../basics/numbers";
import { own } from "../basics/own-rows";
import type { ClassTreeRow } from "../data/class-paths";
import { bare, type ClassDef } from "../data/classes";
import { statName } from "../data/gear-quality";
import type { WeaponType } from "../data/gear-types";
import { G, provide } from "../registry";
import type { Player } from "../save/save-record";
import { AT_HAND } from "./spell-loadouts";
import { capBars, takeOff } from "./worn-gear";

declare module "../registry" {
  interface Registry {
    isClassOwned(id: string, player?: Player): boolean;
    classCanUnlock(row: Unlockable, player?: Player): UnlockVerdict;
  }
}

/**
 * Just the fields that the verdict needs, so a caller can ask without building a whole view.
 */
type Unlockable = Pick<ClassView, "id" | "path" | "tier" | "req" | "celestial">;

/**
 * The ok field tells the two shapes apart: a refusal has a text for the player, while a consent
 * may name the class that opened the way.
 */
type UnlockVerdict =
  | { ok: true; reason?: "start" | "path" | "arrow"; prevName?: string; arrowFrom?: string }
  | { ok: false; why: string };

/** A class as the class screen shows it: its own row under the words, the place and the price of the tree. */
export interface ClassView extends Omit<ClassDef, "path" | "cost" | "celestial" | "quest"> {
  path: string;
  /**
   * A second id of the same class. treeRow and ownsView accept either.
   */
  altId?: string;
  role?: string;
  roleIc?: string;
  cost?: number;
  celestial?: boolean;
  quest?: boolean;
}

/**
 * An id is enough; classView fills in the rest.
 */
export type ClassRowLike = Partial<ClassView> & { id: string };

/** Who owns one of these owns the class. */
const FAMILIES: Record<string, string[]> = {
  dragoon: ["valkyrie"],
  ifrit: ["ifrit", "gaia", "taranis", "leviathan"],
};
/**
 * The order matters: switchClass puts those among the first AT_HAND into the recent skills.
 */
const FIRST_SUMMONS = ["s_sum_wyrm", "s_sum_colossus", "s_sum_wraith", "s_sum_demon", "s_sum_lich"];

export function install() {
  provide(G, { isClassOwned, classCanUnlock });
}

function isClassOwned(id: string, player: Player | undefined = G.state?.player) {
  if (!player?.ownedClasses) return false;
  // Either the catalogue or the tree can declare a class celestial. Its ownership is then read
  // from celestialClasses in the save alone, whatever ownedClasses says.
  const celestial = G.classDef(id)?.celestial || G.TREE_CLASSES.some((row) => row.celestial && row.id === id);
  if (celestial) return G.state.celestialClasses.includes(id);
  // Ids are compared in their bare form, so "k_mage" and "mage" are one class. A family widens
  // this: whoever owns valkyrie passes for an owner of dragoon.
  const owned = player.ownedClasses.map(bare);
  return [bare(id), ...(own(FAMILIES, bare(id)) ?? [])].some((one) => owned.includes(one));
}

/** The row of the tree that shows this class. */
export function treeRow(id?: string | null) {
  return id ? G.TREE_CLASSES.find((row) => row.id === id || row.altId === id) : undefined;
}

export function ownsView({ id, altId }: Pick<ClassView, "id" | "altId">, player?: Player) {
  return G.isClassOwned(id, player) || (!!altId && G.isClassOwned(altId, player));
}

/**
 * Compares catalogue rows, not ids, since two ids may lead to one row. The check for a row keeps
 * two unknown ids from counting as equal.
 */
export function isCurrent({ id }: Pick<ClassView, "id">) {
  const hero = G.classDef(G.state.player.classId);
  return !!hero && hero === G.classDef(id);
}

/**
 * Names are made unique after the lookup, so two ids of one class are shown once. An id without
 * any row stands for itself.
 */
export function classNames(ids: string[]) {
  return [...new Set(ids.map((id) => treeRow(id)?.name ?? G.classDef(id)?.name ?? id))];
}

/**
 * Judges without changing anything. The level comes first, then the celestial rule, then the path,
 * then the arrows; the first rule that decides gives the answer and its text.
 */
function classCanUnlock(row: Unlockable, player: Player = G.state.player): UnlockVerdict {
  const level = G.classUnlockLevel(row.tier);
  const req = row.req ?? [];
  if (player.level < level) return { ok: false, why: `Requires Level ${level}` };
  if (row.celestial) {
    // A celestial class is refused here in either case; the text tells whether its prerequisites
    // are still open or the workshop is the next step.
    const earned = req.every((id) => G.isClassOwned(id, player));
    const why = earned ? "Unlock in Aeon Workshop (Spire Shards)" : `Requires: ${classNames(req).join(", ")}`;
    return { ok: false, why };
  }

  // The order of the tree is the order of the path, so moving a row changes what its neighbours
  // require. Celestial rows are left out, or they could become somebody's predecessor.
  const path = G.TREE_CLASSES.filter(({ path, celestial }) => path === row.path && !celestial);
  const place = path.findIndex(({ id }) => id === row.id);
  if (place === 0 && !req.length) return { ok: true, reason: "start" };
  // Undefined for the first class of a path, where the index falls below zero.
  const previous = path[place - 1] as ClassTreeRow | undefined;
  // Arrows are the prerequisites from other paths; one on the same path is covered by the
  // predecessor. For k_lancer, k_squire comes before it on the path, which leaves k_court_mage and
  // k_shadowmaker as arrows, and owning one of them is enough.
  const arrows = req.filter((id) => !path.includes(treeRow(id)!));
  if (previous && ownsView(previous, player)) return { ok: true, reason: "path", prevName: previous.name };
  const arrow = arrows.find((id) => G.isClassOwned(id, player));
  if (arrow) return { ok: true, reason: "arrow", arrowFrom: classNames([arrow])[0] };

  const names = classNames(arrows);
  if (previous && names.length)
    return { ok: false, why: `Requires: ${previous.name} (or arrow from: ${names.join(", ")})` };
  if (previous) return { ok: false, why: `Requires: ${previous.name}` };
  if (names.length) return { ok: false, why: `Requires arrow from: ${names.join(" or ")}` };
  return { ok: true };
}

export function classView(row: ClassRowLike): ClassView {
  const tree = treeRow(row.id) ?? G.TREE_CLASSES.find(({ id }) => id === row.altId);
  const base = G.classDef(row.id) ?? G.classDef(row.altId);
  // Later parts win, so the given row overrides the tree and the tree the catalogue. The fields
  // set below depart from that: name and text prefer the tree, while skills, weapons, looks and
  // bonuses prefer the catalogue, so a row cannot replace them.
  const merged = { ...base, ...tree, ...row };
  return {
    ...merged,
    path: merged.path ?? "warrior",
    tier: merged.tier ?? 1,
    req: merged.req ?? [],
    fam: merged.fam ?? [],
    name: tree?.name ?? row.name ?? base?.name ?? row.id,
    desc: tree?.desc ?? row.desc ?? base?.desc ?? "",
    skills: base?.skills.length ? base.skills : (merged.skills ?? []),
    weapons: base?.weapons.length ? base.weapons : ["sword", "dagger", "staff"],
    sprite: base?.sprite ?? merged.sprite ?? "warrior",
    filter: base?.filter ?? "none",
    bonus: base?.bonus ?? { hp: 0.1, att: 0.1 },
    ab: base?.ab ?? [],
    px: base?.px ?? {},
    skLv: base?.skLv ?? {},
  };
}

export function slotsOf({ slots, tier }: ClassView) {
  // A count of 0 falls through to the tier as well, and a tier without an entry gives 5.
  return slots || G.CLASS_SLOTS[tier] || 5;
}

export function weaponNames(weapons: WeaponType[] = []) {
  return weapons.map((type) => own(G.WEAPON_TYPES, type) ?? type).join(", ");
}

/** "HP +10%", one a stat. */
export function bonusTexts(bonus: Record<string, number> = {}, minus = "-") {
  // A share of 0.1 becomes "+10%". The sign is written apart from the absolute value so that the
  // caller can choose another minus.
  return Object.entries(bonus).map(
    ([stat, share]) => `${statName(stat)} ${share < 0 ? minus : "+"}${round(Math.abs(share) * 100)}%`,
  );
}

/** Changes the hero into a class that he owns. */
export function switchClass(view: ClassView) {
  const { player } = G.state;
  // Neither ownership nor price is checked here, so callers must have settled both. The class is
  // set first, because the skills and the weapon check below work on the changed hero.
  player.classId = view.id;
  addOnce(player.ownedClasses, view.id);
  if (view.tier === 1) addOnce(player.ownedClasses, bare(view.id)); // the id under which the catalogue has it
  const summons = G.isSummonerClass(view.id) ? FIRST_SUMMONS.filter((id) => own(G.SKILLS, id)) : [];
  for (const id of summons) addOnce(player.learned, id);
  G.learnClassSkills(player);
  const first = FIRST_SUMMONS.slice(0, AT_HAND);
  // Replaces the recent skills. If one of the first summons is missing from G.SKILLS, the list
  // gets shorter; a later one doesn't move up.
  if (summons.length) player.recentSkills = summons.filter((id) => first.includes(id));
  // The weapon goes before the bars are capped, since losing it can change the stats, and the save
  // follows both.
  dropForeignWeapon(player);
  capBars();
  G.save();
  G.map.updatePlayerIcon();
  G.ui.closePopup();
  G.ui.rerender();
  G.toast(`Class changed to: ${view.name}`, "good");
}

function dropForeignWeapon(player: Player) {
  const { weapon } = player.equipped;
  if (!weapon) return;
  const item = G.itemByUid(weapon);
  // A worn id without an item is taken off, too.
  if (!item || !G.canEquip(item, player).ok) takeOff("weapon");
}

/** Pays for a class and changes into it. What the hero has, or may not have yet, costs nothing. */
export function unlockClass(view: ClassView) {
  // Ownership is tested before payment, so a second tap on the button switches again and costs
  // nothing.
  if (ownsView(view)) return switchClass(view);
  if (!G.classCanUnlock(view).ok) return;
  // Nothing has changed yet if the payment fails, so there is nothing to undo.
  if (!G.pay({ orns: view.cost ?? 0 }, `class ${view.id}`)) return G.toast("Not enough Gnosis", "bad");
  switchClass(view);
  G.toast(`Unlocked & equipped: ${view.name}!`, "good");
}

/**
 * Changes the given list in place, which keeps repeated switches from piling up ids.
 */
function addOnce(list: string[], id: string) {
  if (!list.includes(id)) list.push(id);
}
