/** What all that a hero wears and is adds up to: one record for fights, one for the road. */
import { add, entriesOf } from "../basics/own-rows";
import { G, provide } from "../registry";
import type { Player } from "../save/save-record";
import { CALLING_PASSIVES, CLASS_PASSIVES, type ClassPassives, type PassiveRow } from "./class-passives";
import { EFFECTS, type EffectRow, FIGHT_EFFECTS, ROAD_EFFECTS } from "./gear-effects";
import { type WearOptions, worn } from "./worn-effects";

declare module "../registry" {
  interface Registry {
    /** The effects of gear and class in a fight. A fight keeps what it began with. */
    gearCombat(player?: Player, options?: WearOptions): GearCombat;
    /** The effects of gear outside of fights. */
    gearBonus(player?: Player, options?: WearOptions): GearBonus;
    /** The passives of the hero's class. */
    classPx(player?: Player): ClassPassives;
    /** Whether a class fights without a follower. */
    noFollowers(classId: string): boolean;
  }
}

/** Shares, unless the row says otherwise. */
export interface GearCombat extends Record<keyof typeof FIGHT_EFFECTS, number> {
  /** By element: what blows of it gain, and how much of them stays out. */
  el: Record<string, number>;
  elResPct: Record<string, number>;
  /** Statuses and elements against which the gear itself helps. */
  imm: string[];
  elRes: string[];
  /** Skills that it teaches to summons and followers. */
  grantSumSkills: string[];
  archAlch: boolean;
  px: ClassPassives;
}

export interface GearBonus extends Record<keyof typeof ROAD_EFFECTS, number> {
  wepProf: boolean;
  instProf: boolean;
}

declare module "../battle/rules/actors" {
  interface Unit {
    /** The effects of the worn gear in this fight: only the hero has them. */
    gear?: Partial<GearCombat>;
  }
}

const NO_FIGHT = nothingOf(FIGHT_EFFECTS);
const NO_BONUS: GearBonus = { ...nothingOf(ROAD_EFFECTS), wepProf: false, instProf: false };
const HELD_BACK = EFFECTS.filter(([, { most }]) => most);
type Passive = keyof typeof CLASS_PASSIVES | keyof typeof CALLING_PASSIVES;
const PASSIVES = entriesOf<Record<Passive, PassiveRow>>({ ...CLASS_PASSIVES, ...CALLING_PASSIVES });

export function install() {
  provide(G, { gearCombat, gearBonus });
  G.classPx = (player: Player | undefined = G.state?.player) => G.classDef(player?.classId)?.px ?? {};
  G.noFollowers = (classId) => G.isSummonerClass(classId);
}

function nothingOf<Field extends string>(rows: Record<Field, EffectRow>) {
  const entries = entriesOf(rows).map(([field, { largest = 0 }]) => [field, largest]);
  return Object.fromEntries(entries) as Record<Field, number>;
}

function gearCombat(player: Player | undefined = G.state?.player, options?: WearOptions): GearCombat {
  const record: GearCombat = {
    ...NO_FIGHT,
    el: {},
    elResPct: {},
    imm: [],
    elRes: [],
    grantSumSkills: [],
    archAlch: false,
    px: {},
  };
  if (!player) return record;
  protect(record, player, options);
  sumUp(record, player, options);
  joinClass(record, G.classPx(player));
  return record;
}

function gearBonus(player: Player | undefined = G.state?.player, options?: WearOptions): GearBonus {
  const record = { ...NO_BONUS };
  if (player) sumUp(record, player, options);
  return record;
}

/** What the pieces themselves keep out; a weapon's element protects nobody. */
function protect({ imm, elRes }: GearCombat, player: Player, options?: WearOptions) {
  const note = (list: string[], id?: string | null) => id && !list.includes(id) && list.push(id);
  for (const { slot, it, def } of worn(player, options)) {
    if (slot !== "weapon") note(elRes, it.el ?? def?.el);
    for (const word of def?.imm ?? []) note(imm, G.normStatus(word));
  }
}

type Sums = Record<string, number>;

function sumUp(record: GearCombat | GearBonus, player: Player, options?: WearOptions) {
  const sums = record as unknown as Record<string, number | true | Sums>;
  for (const { effect } of G.iterEquippedFx(player, options)) {
    if (!effect || !G.fxCondOk(effect.condition, player, options)) continue;
    if ("skill" in effect) {
      if (effect.forAllies && "grantSumSkills" in record) teach(record, effect.skill);
    } else if (effect.field in sums) {
      const { field, value, element, largest } = effect; // others are of the other record
      if (value === true) sums[field] = true;
      else if (element) add(sums[field] as Sums, element, value);
      else if (largest) sums[field] = Math.max(sums[field] as number, value);
      else add(sums as Sums, field, value);
    }
  }
  holdBack(record);
}

function teach({ grantSumSkills }: GearCombat, skill: string) {
  const id = G.skillByName(skill);
  if (id && !grantSumSkills.includes(id)) grantSumSkills.push(id);
}

function holdBack(record: object) {
  const sums = record as Sums;
  for (const [field, { most }] of HELD_BACK) if (sums[field] > most!) sums[field] = most!;
}

function joinClass(record: GearCombat, passives: ClassPassives) {
  record.px = passives;
  for (const [name, { joins = [] }] of PASSIVES) {
    for (const field of joins) record[field] += passives[name] ?? 0;
  }
  for (const [element, share] of Object.entries(passives.el ?? {})) add(record.el, element, share);
  holdBack(record);
}
