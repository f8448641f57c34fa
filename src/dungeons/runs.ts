/**
 * Runs of dungeons. Each entrance has one at a time: it is begun, left and taken up again on the same floor, and
 * ends when it is finished, lost or given up; then the entrance is sealed for a while.
 */

import { wasGiven } from "../bag/purse";
import { clamp, fmt, round } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { h } from "../basics/page-elements";
import { HOUR, knownTime, MINUTE } from "../basics/time";
import type { MapEntity } from "../bestiary/map-entity";
import type { DungeonTypeDef } from "../data/dungeon-types";
import { heroTier } from "../data/tiers";
import { expText } from "../hero/experience";
import { G, provide } from "../registry";
import type { Counts } from "../save/save-record";
import { button, buttonRow, niche, picture, WITH_WAY_OUT } from "../ui/parts";
import { sitePopup } from "../world/sites/site-popup";
import type { DungeonMode } from "./modes";

declare module "../registry" {
  interface Registry {
    /** How long an entrance stays sealed after a run. */
    DUNGEON_CD: number;
    /** How long a raid stays closed to who has lost against it. */
    RAID_COOLDOWN: number;
    /** What the player chooses at an entrance, until he goes in. */
    _dMode: DungeonMode;
    _dHard: boolean;
  }
  /** Later modules lay themselves around `next`, `finish` and `fail`: call them through `G.dungeon` only. */
  interface Dungeon {
    /** By the id of the entrance. */
    runs(): Record<string, DungeonRun>;
    /** When each sealed entrance opens again. */
    cds(): Counts;
    /** Milliseconds until an entrance opens. */
    cdLeft(id: string): number;
    /** "12 min" */
    cdText(ms: number): string;
    seal(id: string): void;
    /** The kind of a dungeon; nothing when there is none of that name any more. */
    dt(run: { ent: MapEntity }): DungeonTypeDef | undefined;
    /** The level of a dungeon when the hero enters it on this tier. */
    tierLevel(tier: number): number;
    /** Begins a run, or takes up the one that was left there. */
    run(ent: MapEntity, tier?: number, options?: { hard?: boolean }): void;
    /** Asks whether the run of an entrance should go on. */
    resume(id: string): void;
    /** The run is lost. */
    fail(run: DungeonRun): void;
  }
}

declare module "../save/save-record" {
  interface SaveState {
    runs?: Record<string, DungeonRun>;
    /** Entrance id to the time until which it is sealed. */
    dgCd?: Counts;
  }
  interface StoredSite {
    /** The most floors that were cleared in one run. */
    best?: number;
  }
}

/** What a run keeps of its current floor, its own module adds. */
export interface DungeonRun {
  /** Of the entrance. */
  id: string;
  /** The entrance as it was, at the level of the run: it may be gone from the map. */
  ent: MapEntity;
  tier: number;
  mode: DungeonMode;
  endless: boolean;
  /** Hard Mode: no items in fights, and more loot. */
  hard?: boolean;
  /** Floors behind the hero. */
  cleared: number;
  /** He has fallen: it only has to be told. */
  isLost?: boolean;
  /** Gathered so far, as the fights gave it before any factor. */
  gold: number;
  exp: number;
  /** When it began. */
  at: number;
  /** The seal that lay on the entrance before; 0 for none. It is the same where two devices begin the run apart. */
  seal?: number;
}

const SHORTEST_SEAL = 0.2;
const LOW_HP = 0.3;
const START = { cleared: 0, gold: 0, exp: 0 };

export function install() {
  G.DUNGEON_CD = G.RAID_COOLDOWN = HOUR;
  forgetChoice();
  provide(G.dungeon, {
    runs,
    cds: () => (G.state.dgCd ??= {}),
    cdLeft: (id) => Math.max(0, knownTime(own(G.dungeon.cds(), id)) - Date.now()),
    cdText: (ms) => `${Math.ceil(ms / MINUTE)} min`,
    seal,
    dt: ({ ent }) => G.DUNGEON_TYPES.find(({ id }) => id === ent.dtype),
    tierLevel,
    run,
    resume,
    fail,
  });
}

/** What an entrance leads to; one whose kind is gone from the game leads to the first. */
export function kindAt({ dtype }: Pick<MapEntity, "dtype">) {
  return G.DUNGEON_TYPES.find(({ id }) => id === dtype) ?? G.DUNGEON_TYPES[0];
}

// ---------- What is known of a run ----------

/** One that has ended on another device, which had begun it, too, is over here as well. */
function runs() {
  const runs = (G.state.runs ??= {});
  for (const run of Object.values(runs)) if (wasGiven(onceIn(run))) delete runs[run.id];
  return runs;
}

/** The run as the record has it now; nothing when it has ended, here or on another device. */
export function kept({ id, at }: DungeonRun) {
  const run = own(G.dungeon.runs(), id);
  return run?.at === at ? run : undefined;
}

export function isEndless({ endless, ent }: DungeonRun) {
  return endless || ent.dtype === "endless";
}

/** For the end of a fight on one of its floors. Who starts the game anew before he has read the result saves no run. */
export function noteFall(given: DungeonRun, win: boolean | null) {
  const run = kept(given);
  if (run && win === false) run.isLost = true;
}

/** Nothing is left to fight: only the reward waits. */
export function isCleared(run: DungeonRun) {
  return !isEndless(run) && run.cleared >= (G.dungeon.dt(run)?.floors ?? Infinity);
}

/** The floor that comes next; the last one when all are behind the hero. */
export function floorOf(run: DungeonRun) {
  return isCleared(run) ? run.cleared : run.cleared + 1;
}

/** Names what a run gives only once, on whichever of the hero's devices: its end, or what is found at one place. */
export function onceIn({ id, at, seal = at }: DungeonRun, ...place: (string | number)[]) {
  return ["dungeon", id, seal, ...place].join(" ");
}

/** The last level of a tier: no foe of a dungeon stands above it. */
export function lastLevel(tier: number) {
  return (G.TIER_LEVELS[tier] ?? 999) - 1;
}

export function tierOf({ tier, ent }: DungeonRun) {
  return tier || G.tierForLevel(ent.level);
}

function tierLevel(tier: number) {
  const { level } = G.state.player;
  if (tier >= heroTier()) return level;
  return Math.max(1, Math.min(level, G.TIER_LEVELS[tier] - 3));
}

// ---------- The ways through a run ----------

function run(ent: MapEntity, tier = G.MAX_TIER, { hard = false } = {}) {
  const wait = G.dungeon.cdLeft(ent.id);
  const begun = own(G.dungeon.runs(), ent.id);
  if (!begun && wait) return G.toast(`Sealed - reopens in ${G.dungeon.cdText(wait)}.`, "warn");
  const current = begun ?? begin(ent, clamp(tier, 1, heroTier()), hard);
  if (!current) return;
  forgetChoice();
  if (G.state.player.hp < LOW_HP * G.calcStats().maxHp) G.toast("Careful - you are low on HP!", "warn");
  G.save();
  goOn(current);
}

/** Nothing when the mode refuses the hero. */
function begin(entrance: MapEntity, tier: number, hard: boolean): DungeonRun | undefined {
  const kind = kindAt(entrance);
  const mode = kind.grid ? "normal" : G._dMode;
  const { minLevel = 1, key } = G.DUNGEON_MODES[mode];
  if (G.state.player.level < minLevel) {
    G.toast(`Endless mode requires Level ${minLevel}.`, "warn");
    return;
  }
  if (key && !G.pay({ consumables: { sealbreaker: 1 } })) {
    G.toast("Wrath mode needs a Sealbreaker Key.", "warn");
    return;
  }
  const ent = { ...entrance, dtype: kind.id, level: tierLevel(tier) };
  return beginRun(ent, { tier, mode, endless: mode === "endless", hard });
}

/** `ent` stands at the level of the run. */
export function beginRun(
  ent: MapEntity,
  terms: Omit<DungeonRun, "id" | "ent" | keyof typeof START | "at" | "seal">,
) {
  const { id } = ent;
  const run: DungeonRun = {
    id,
    ent: structuredClone(ent),
    ...terms,
    ...START,
    at: Date.now(),
    seal: own(G.dungeon.cds(), id) ?? 0,
  };
  if (wasGiven(onceIn(run))) delete run.seal; // a key has broken it, and the run before has that name
  return (G.dungeon.runs()[id] = run);
}

export function forgetChoice() {
  G._dMode = "normal";
  G._dHard = false;
}

/** To the next floor, or to the reward that was not fetched. */
export function goOn(given: DungeonRun) {
  const run = kept(given);
  if (!run) comeTooLate();
  else if (run.isLost || isCleared(run)) G.dungeon.finish(run, !run.isLost);
  else G.dungeon.next(run);
}

function resume(id: string) {
  const run = own(G.dungeon.runs(), id);
  if (!run) return;
  if (run.isLost || isCleared(run)) return goOn(run);
  const kind = G.dungeon.dt(run);
  const proceed = () => {
    G.ui.closePopup();
    goOn(run);
  };
  const floors = isEndless(run) || !kind ? "" : ` of ${kind.floors}`;
  sitePopup(
    WITH_WAY_OUT,
    niche(picture("places/dungeon", [], kind?.filter)),
    h("h2", {}, kind?.name ?? "Dungeon"),
    kind && h("p", {}, `Continue from floor ${floorOf(run)}${floors}.`),
    h("p", { class: "dim" }, `Gathered so far: ${fmt(run.gold)} gold · ${expText(run.exp)}`),
    buttonRow(
      button("Abandon", () => askToAbandon(run)),
      kind && button("Continue", proceed, "red"),
    ),
  );
}

export function askToAbandon(
  run: DungeonRun,
  question = "Abandon this run? Floors cleared will be forgotten and the entrance is sealed for 1 hour.",
) {
  const abandon = () => {
    endRun(run);
    G.ui.rerender();
  };
  G.ui.confirm(question, abandon, "Abandon");
}

function fail(given: DungeonRun) {
  const run = kept(given);
  if (run) {
    keepBest(run);
    endRun(run);
  }
  toMap();
  const name = G.dungeon.dt(given)?.name ?? "Dungeon";
  const sealed = `Sealed for ${G.dungeon.cdText(G.DUNGEON_CD)}.`;
  if (run) G.toast(`${name}: you perished - the run is lost. ${sealed}`, "bad");
}

/** Ends a run for good, and leaves its name behind, by which other devices know that it is over. */
export function endRun(run: DungeonRun) {
  G.gain({}, onceIn(run));
  delete G.dungeon.runs()[run.id];
  G.dungeon.seal(run.id);
  G.save();
}

function seal(id: string) {
  const share = Math.max(SHORTEST_SEAL, 1 + G.gearBonus().dungCd);
  G.dungeon.cds()[id] = Date.now() + round(G.DUNGEON_CD * share);
}

export function keepBest({ id, cleared }: DungeonRun) {
  const site = own(G.state.world.persist, id);
  if (site) site.best = Math.max(site.best ?? 0, cleared);
}

/** Another device has ended the run meanwhile. */
export function comeTooLate() {
  toMap();
  G.toast("This run has ended on another device.", "warn");
}

export function toMap() {
  G.ui.showBattle(false);
  G.ui.updateHud();
}
