/** Using a consumable outside battle: its effects, one by one, and what the player is told. */

import { round } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { HOUR, MINUTE } from "../basics/time";
import type { Visibility } from "../bestiary/map-entity";
import type { ConsumableDef } from "../data/consumables";
import type { HeroStats } from "../hero/hero-stats";
import { boostName } from "../hero/timed-boosts";
import { G } from "../registry";

declare module "../registry" {
  interface Registry {
    /** True: used and spent. False: refused, nothing spent. "pending": the player is asked first. */
    useConsumable(id: string, options?: UseOptions): boolean | "pending";
    /** Options for the next call that brings none. */
    _nextConsumableOpts?: UseOptions | null;
  }
}

export interface UseOptions {
  /** Who sees a raid boss that the item calls. */
  visibility?: Visibility;
  /** Calls a raid boss without asking, for the hero alone. */
  direct?: boolean;
  /** Told when a use is done that had to ask first. */
  onDone?(done: boolean): void;
}

interface Use {
  id: string;
  row: ConsumableDef;
  stats: HeroStats;
  /** What the effects before have done. */
  done: string[];
}

/** What an effect did, in the words of the message; false when it refuses the use. */
type Outcome = string | false;

export const NOT_NOW = "This item cannot be used right now.";

export function install() {
  G.useConsumable = useConsumable;
}

function useConsumable(id: string, given?: UseOptions) {
  const options = given ?? G._nextConsumableOpts ?? {};
  G._nextConsumableOpts = null;
  const row = own(G.CONSUMABLES, id);
  if (!row || !G.state?.player || !(own(G.state.consumables, id)! > 0)) return false;
  if (refusedHere(id)) return false;
  if (row.cx && row.use) {
    const used = G.useCodexItem(id, options);
    if (used === true) G.ui.updateHud();
    return used;
  }
  if (row.summon === "raid") return callRaid(id, row, options);

  const use: Use = { id, row, stats: G.calcStats(G.state.player), done: [] };
  for (const [concerns, effect] of EFFECTS) {
    if (!concerns(row, id)) continue;
    const outcome = effect(use);
    if (outcome === false) return false;
    if (outcome) use.done.push(outcome);
  }
  if (!use.done.length) return refuse(NOT_NOW);
  spend(id);
  G.toast(`${row.name} used (${use.done.join(", ")})`, "good");
  return true;
}

/** Whether it has no use outside of a fight, which the player is told. */
export function refusedHere(id: string) {
  const why = G.isKeyConsumable(id)
    ? "Keys cannot be used directly — they activate automatically at dungeon or monument entrances."
    : G.isBattleOnlyConsumable(id) && "This item can only be used during battle.";
  if (why) refuse(why);
  return !!why;
}

export function refuse(why: string): false {
  G.toast(why, "warn");
  return false;
}

export function spend(id: string) {
  G.pay({ consumables: { [id]: 1 } });
  G.save();
  G.ui.updateHud();
}

/** The hero says who may see it, and spends the item when it has come. */
export function callRaid(id: string, row: ConsumableDef, options: UseOptions) {
  const { visibility, direct, onDone } = options;
  if (visibility || direct) {
    const seen = { visibility: visibility ?? "private", sourceId: id };
    if (!G.summonCodex("raid", row.tier ?? 10, seen)) return refuse(NOT_NOW);
    spend(id);
    return true;
  }
  const question = {
    title: row.name,
    subtitle: "Choose who can see and fight this summoned World Raid.",
    days: G.RAID_SUMMON_DAYS,
  };
  return G.promptRaidSummon(question, (chosen) => {
    if (G.useConsumable(id, { ...options, visibility: chosen }) === true) onDone?.(true);
  });
}

const EFFECTS: [concerns: (row: ConsumableDef, id: string) => unknown, effect: (use: Use) => Outcome][] = [
  [(row) => row.whetstone, sharpen],
  [(row) => row.scouthawk, scout],
  [(row) => row.summon, callBoss],
  [(row) => row.heal, heal],
  [(row) => row.mana, restoreMana],
  [(row) => row.cleanse, cleanse],
  [(row) => row.ward, fillWard],
  [(row) => row.anvil, finishForging],
  [(row) => row.loupe, assess],
  [(_, id) => id === "mnemonic_event", openAscent],
  [(row) => row.lure, lure],
  [(row) => row.boost, boost],
];

function sharpen({ row }: Use): Outcome {
  const sharp = row.whetstone!;
  const weapon = G.itemByUid(G.state.player.equipped.weapon);
  if (!weapon) {
    return refuse(
      "Equip a weapon first — Honing Stones sharpen your equipped weapon (Lv.1→2, Fine: Lv.2→3).",
    );
  }
  const name = G.itemName(weapon);
  const level = weapon.lvl ?? 1;
  if (level >= sharp) {
    return refuse(`${name} is already Lv.${level} (Honing Stones only sharpen weapons up to Lv.${sharp}).`);
  }
  if (sharp === 3 && level < 2) {
    return refuse(
      "Fine Honing Stone upgrades a Lv.2 weapon to Lv.3 (sharpen to Lv.2 with a Honing Stone or Blacksmith first).",
    );
  }
  weapon.lvl = sharp;
  weapon.whetFloor = Math.max(weapon.whetFloor ?? 1, sharp);
  return `${name} sharpened to Lv.${sharp}`;
}

function scout({ id }: Use) {
  G.bless({ id, boosts: { view: 0.2 }, lasts: HOUR });
  const found = G.map.scout();
  return found.length ? `Scouted: ${found.join(", ")} (+20% View 1h)` : "+20% View range (1h)";
}

function callBoss({ row }: Use) {
  if (!G.summonCodex(row.summon!, row.tier)) return ""; // nobody came
  return row.summon === "great_boss" ? "Berserk Boss summoned" : "Boss summoned";
}

function heal({ row, stats }: Use) {
  return `+${round(restore("hp", stats.maxHp, row.heal!))} HP`;
}

function restoreMana({ row, stats }: Use) {
  return `+${round(restore("mp", stats.maxMp, row.mana!))} MP`;
}

/** Raises HP or Mana by a share of its maximum; gives the gain. */
export function restore(bar: "hp" | "mp", max: number, share: number) {
  const { player } = G.state;
  const before = player[bar];
  player[bar] = Math.max(before, Math.min(max, before + max * share));
  return player[bar] - before;
}

function cleanse({ row, done }: Use) {
  if (removeStatuses(row.cx?.cures)) return "Statuses cleansed";
  return done.length || row.heal || row.mana ? "" : "Debuffs cleared";
}

/** Takes harmful statuses off the hero: those named, or all. Tells whether there was one. */
export function removeStatuses(cures: string[] = ["debuffs"]) {
  const { st = {} } = G.state.player;
  const gone = Object.keys(st).filter(
    (id) => own(G.STATUSES, id)?.neg && (cures.includes("debuffs") || cures.includes(id)),
  );
  for (const id of gone) delete st[id];
  return gone.length > 0;
}

function fillWard({ stats }: Use) {
  G.state.player.ward = stats.maxWard;
  return "Ward 100%";
}

function finishForging(): Outcome {
  const forged = G.state.inventory.filter((item) => item.forging);
  if (!forged.length) return refuse("No items are currently upgrading at the Blacksmith.");
  for (const item of forged) {
    item.lvl = item.forging!.toLvl;
    delete item.forging;
  }
  return `Completed ${forged.length} Blacksmith upgrade(s)`;
}

function assess(): Outcome {
  const item = G.state.inventory.findLast(({ assessed, forging }) => !assessed && !forging);
  if (!item) return refuse("All items are already assessed, or use it inside the Relic Evaluator.");
  item.assessed = true;
  return `Assessed ${G.itemName(item)} (${round(item.q * 100)}%)`;
}

function openAscent(): Outcome {
  return G.events.startMnemosyneAscent() && "Vespera's Ascent opened";
}

function lure({ id }: Use) {
  G.bless({ id, boosts: { enc: 1.5 }, lasts: 30 * MINUTE });
  G.map.refreshSpawns(true);
  return "Monster Lure active (30m)";
}

/** A boost shows as a blessing too, and replaces every other blessing of its kind. */
function boost({ id, row }: Use) {
  const { key, val, duration } = row.boost!;
  G.bless({
    id,
    name: row.name,
    icon: G.consumableIconSrc(id),
    boosts: { [key]: val },
    lasts: duration,
  });
  return `+${round(val * 100)}% ${boostName(key)} (${round(duration / HOUR)}h)`;
}
