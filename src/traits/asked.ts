/** Which traits of the hero have a say at a moment of the fight. */
import { keysOf } from "../basics/own-rows";
import { G } from "../registry";
import { CALLING_PASSIVES, CLASS_PASSIVES, LISTED_PASSIVES } from "./class-passives";
import { FIGHT_EFFECTS } from "./gear-effects";
import type { Blow, Moments } from "./moments";
import type { GearCombat } from "./records";

type Moment = keyof Moments;
type Asked<M extends Moment> = Required<Moments>[M] extends (n: number, ...rest: infer Rest) => infer Answer
  ? (...rest: Rest) => Answer
  : never;

const PASSIVES = { ...CLASS_PASSIVES, ...CALLING_PASSIVES, ...LISTED_PASSIVES };
/** By moment: most have a say at one only, and a round asks dozens of times. */
const TRAITS: Partial<Record<Moment, ReturnType<typeof rowsOf>>> = {};
for (const trait of [...rowsOf(PASSIVES, ({ px }) => px), ...rowsOf(FIGHT_EFFECTS, (gear) => gear)]) {
  for (const moment of keysOf(trait.row)) if (moment !== "always") (TRAITS[moment] ??= []).push(trait);
}

function rowsOf(table: object, numbers: (gear: Partial<GearCombat>) => object | undefined) {
  return Object.entries(table).map(([field, row]: [string, Moments & { always?: true }]) => ({
    row,
    of: (gear: Partial<GearCombat>) => (numbers(gear) as Record<string, number> | undefined)?.[field] ?? 0,
  }));
}

/** What the hero's gear and class bring to a moment. */
export function asked<M extends Moment>(moment: M): Asked<M>[] {
  const gear = G.battle.me?.gear;
  if (!gear) return [];
  return (TRAITS[moment] ?? []).flatMap(({ row, of }) => {
    const does = row[moment] as (n: number, ...rest: unknown[]) => unknown;
    const n = of(gear);
    return n || row.always ? (((...rest: unknown[]) => does(n, ...rest)) as Asked<M>) : [];
  });
}

export function factorOf(moment: "strike" | "press" | "endure", blow: Blow) {
  return asked(moment).reduce((factor, of) => factor * of(blow), 1);
}
