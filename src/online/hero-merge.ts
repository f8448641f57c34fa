/** One hero out of two copies: what was done in both since they were the same comes together. */

import type { Item } from "../bag/item-model";
import { withoutSeconds } from "../bag/purse";
import { levelAt, totalExp } from "../hero/experience-curve";
import type { Texts } from "../save/known-states";
import type { SaveState } from "../save/save-record";
import { isShared, saveRecord } from "../save/save-table";

/** Some keys of a record, and their JSON. */
interface Copy {
  record: Partial<SaveState>;
  texts: Texts;
}

const GEAR = ["inventory", "storage"];
const ONCE = ["hadOnce", "hadFor"];

/** The keys of our copy that become different when theirs comes in. `before` is what both copies come from. */
export function newsFor(ours: Copy, theirs: Copy, before: Texts, weLead: boolean) {
  const partsOf = (key: string) => (GEAR.includes(key) ? GEAR : [key]);
  const hasChanged = (key: string, { texts }: Copy) =>
    partsOf(key).some((part) => (texts[part] ?? "null") !== (before[part] ?? "null"));
  const keys = Object.keys(theirs.texts).filter(isShared);
  const [changed, inOurs] = [theirs, ours].map((copy) => keys.filter((key) => hasChanged(key, copy)));
  const common = changed.filter((key) => inOurs.includes(key));
  // Who has had something once and spent as much of it looks as if nothing had changed.
  const mayHide = common.some((key) => ONCE.includes(key));
  const inBoth = new Set((mayHide ? [...changed, ...inOurs] : common).flatMap(partsOf));

  const base = Object.fromEntries(
    [...inBoth].map((key) => [key, JSON.parse(before[key] ?? "null") ?? undefined]),
  );
  const [leading, other] = weLead ? [ours, theirs] : [theirs, ours];
  const merged = inBoth.size
    ? mergeHeroes(base, only(inBoth, leading.record), only(inBoth, other.record))
    : {};
  return { ...only(new Set(changed), theirs.record), ...only(inBoth, merged) };
}

const only = (keys: Set<string>, record: Partial<SaveState>): Partial<SaveState> =>
  Object.fromEntries(Object.entries(record).filter(([key]) => keys.has(key)));

/** Where both copies have set one value, `leading` decides; what was found, earned and spent counts in both. */
export function mergeHeroes(
  base: Partial<SaveState>,
  leading: Partial<SaveState>,
  other: Partial<SaveState>,
): Partial<SaveState> {
  const rest = withoutSeconds(together(other), base, leading);
  return apart(saveRecord.merge(together(base), together(leading), rest) as Partial<SaveState>);
}

/** All experience in one sum, and all gear in one list: a new level or a new place does not hide what is the same. */
function together({ player, inventory = [], storage = [], ...others }: Partial<SaveState>) {
  return {
    ...others,
    ...(player && { player: { ...player, level: 1, exp: totalExp(player.level, player.exp) } }),
    inventory: [...inventory, ...storage.map((item) => ({ ...item, isStored: true }))],
  };
}

function apart({ player, inventory = [], ...others }: Partial<SaveState>): Partial<SaveState> {
  const gear: (Item & { isStored?: boolean })[] = inventory;
  return {
    ...others,
    ...(player && { player: { ...player, ...levelAt(player.exp) } }),
    inventory: gear.filter(({ isStored }) => !isStored),
    storage: gear.filter(({ isStored }) => isStored).map(({ isStored, ...item }) => item),
  };
}
