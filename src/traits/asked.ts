/** Which traits of the hero have a say at a moment of the fight. */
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
const TRAITS = [...rowsOf(PASSIVES, ({ px }) => px), ...rowsOf(FIGHT_EFFECTS, (gear) => gear)];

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
  return TRAITS.flatMap(({ row, of }) => {
    const does = row[moment] as ((n: number, ...rest: unknown[]) => unknown) | undefined;
    const n = does && of(gear);
    return does && (n || row.always) ? (((...rest: unknown[]) => does(n!, ...rest)) as Asked<M>) : [];
  });
}

export function factorOf(moment: "strike" | "press" | "endure", blow: Blow) {
  return asked(moment).reduce((factor, of) => factor * of(blow), 1);
}
