/**
 * What a value of the save record may be. Each kind mends a damaged value, and makes one value of two that two
 * devices have changed apart.
 */
import { isRecord, own } from "../basics/own-rows";
import type { Position } from "../basics/places";

export interface Kind<T> {
  /** What can be kept of a stored value; undefined takes the key out of the record. */
  mend(value: unknown): T;
  merge: Merge;
  /** Every record has the key from the start; a damaged value starts again, too. */
  or(start: null): Kind<Exclude<T, undefined> | null>;
  or(start: Partial<Exclude<T, undefined>>): Kind<Exclude<T, undefined>>;
  travels?: "never" | "to new devices";
}

/** `base` is what both copies come from. Undefined stands for a value that is not there. */
type Merge = (base: unknown, leading: unknown, other: unknown) => unknown;

/** A kind for each key. */
export type Kinds<T> = { [K in keyof T]-?: Kind<T[K]> };

/** This device's alone. Everything else travels to the player's other devices. */
export const staysHere = <T>(kind: Kind<T>): Kind<T> => ({ ...kind, travels: "never" });
/** Each device has its own; a new one starts with what another has sent. */
export const startsAlike = <T>(kind: Kind<T>): Kind<T> => ({ ...kind, travels: "to new devices" });

export const text = kind((value) => (typeof value === "string" ? value : undefined));
export const flag = kind((value) => (typeof value === "boolean" ? value : undefined));
export const number = kind(finite);
export const oneOf = <T extends string>(...known: T[]) => kind((value) => known.find((one) => one === value));
export const position = kind((value) =>
  Array.isArray(value) && value.length === 2 && value.every(Number.isFinite)
    ? (value as Position)
    : undefined,
);

/** What both copies have added and taken counts. */
export const sum = kind(
  finite,
  (base, leading, other) => (finite(leading) ?? 0) + (finite(other) ?? 0) - (finite(base) ?? 0),
);

/** Earned and spent: nobody has less than nothing. */
export const amount = kind(
  (value) => (Number.isFinite(value) ? Math.max(0, value as number) : undefined),
  (...copies) => Math.max(0, sum.merge(...copies) as number),
);

/** Only grows: a best result, or the time until which something stays closed. */
export const highest = kind(finite, (_base, leading, other) =>
  Math.max(finite(leading) ?? 0, finite(other) ?? 0),
);

/** Done once and for all, on whichever device. */
export const done = kind(
  (value) => (typeof value === "boolean" ? value : undefined),
  (_base, leading, other) => leading === true || other === true,
);

/** A list in which places have a meaning: it is one value. */
export const list = <T>() => kind((value) => (Array.isArray(value) ? (value as T[]) : undefined));

/** So many places, each of which is a value of its own. */
export function places<T>(count: number, entry: Kind<T>) {
  const each = (give: (place: number) => unknown) => Array.from({ length: count }, (_, place) => give(place));
  const at = (copy: unknown, place: number) => (Array.isArray(copy) ? copy[place] : undefined);
  return kind<T[]>(
    (value) => (Array.isArray(value) ? (each((place) => entry.mend(value[place])) as T[]) : undefined),
    (base, leading, other) =>
      each((place) => entry.merge(at(base, place), at(leading, place), at(other, place))),
  );
}

/** Texts, each of them once. */
export const names = members<string>(
  (name) => typeof name === "string",
  (name) => name,
);

/**
 * Things with an id: what was found is there once, what was given away is gone. Fields that have a kind in `kinds`
 * come together by it, the others by their latest change.
 */
export function things<T extends object>(
  isSound: (thing: T) => boolean = () => true,
  idOf: (thing: T, place: number) => unknown = (thing) => own(thing, "uid") ?? own(thing, "id"),
  kinds: { [K in keyof T]?: Kind<T[K]> } = {},
) {
  const kindOf = (key: string) => own(kinds, key) as Kind<unknown> | undefined;
  const isThing = (thing: unknown, place: number) =>
    isRecord(thing) && !!idOf(thing as T, place) && isSound(thing as T);
  const plain = members<T>(isThing, idOf, (key) => kindOf(key)?.merge ?? mergeByChange);
  return kind<T[]>(
    (value) =>
      plain.mend(value)?.map((thing) => mendFields(thing, Object.keys(kinds), (key) => kindOf(key)!)),
    plain.merge,
  );
}

function members<T>(
  isSound: (member: unknown, place: number) => boolean,
  idOf: (member: T, place: number) => unknown,
  ruleOf: (key: string) => Merge = () => mergeByChange,
) {
  const byId = (value: unknown) =>
    new Map(Array.isArray(value) ? value.map((member, place) => [idOf(member, place), member]) : []);
  return kind<T[]>(
    (value) => (Array.isArray(value) ? value.filter(isSound) : undefined),
    (base, ...copies) => {
      const [before, leading, other] = [base, ...copies].map(byId);
      const merged = [...new Set([...leading.keys(), ...other.keys()])].map((id) =>
        mergeFields([before.get(id), leading.get(id), other.get(id)], ruleOf),
      );
      return merged.filter((member) => member !== undefined);
    },
  );
}

/** Values of one kind, by id. */
export function table<T>(entry: Kind<T | undefined>) {
  return kind<Record<string, T>>(
    (value) => (isRecord(value) ? mendFields(value, Object.keys(value), () => entry) : undefined),
    (...copies) => mergeFields(copies, () => entry.merge),
  );
}

export const counts = table(amount);

/** A record that nobody describes further. */
export const anyRecord = <T extends object>() =>
  kind((value) => (isRecord(value) ? (value as T) : undefined));

/** A record that holds together, as a board and who stands where on it: two copies are never mixed. */
export const whole = <T extends object>(isSound: (value: T) => boolean = () => true) =>
  kind((value) => (isRecord(value) && isSound(value as T) ? (value as T) : undefined), latest);

/**
 * A record whose fields have kinds of their own. `renewed` names the fields that start anew whenever another one
 * changes, as quests do with the day: a copy that has not seen the new day has nothing to say about them.
 */
export function record<T extends object>(kinds: Kinds<T>, renewed: { [K in keyof T]?: (keyof T)[] } = {}) {
  const keys = Object.keys(kinds);
  return kind<T>(
    (value) => (isRecord(value) ? mendFields(value, keys, (key) => own(kinds, key)!) : undefined),
    (...given) => {
      const copies = given.map((copy) => (isRecord(copy) ? { ...copy } : copy)) as Copies;
      for (const [mark, fields] of Object.entries(renewed))
        startAnew(copies.filter(isRecord), mark, fields as string[]);
      return mergeFields(copies, (key) => own(kinds, key)?.merge ?? mergeByChange);
    },
  );
}

/** Once such a value was a record: `renew` makes today's form of one, also where another device still sends it. */
export function formerly<T>(renew: (old: Fields) => unknown, kind: Kind<T>): Kind<T> {
  const today = (value: unknown) => (isRecord(value) ? renew(value) : value);
  return {
    ...kind,
    mend: (value) => kind.mend(today(value)),
    merge: (base, leading, other) => kind.merge(today(base), today(leading), today(other)),
  };
}

type Fields = Record<string, unknown>;
type Copies = [base: unknown, leading: unknown, other: unknown];

function startAnew(copies: Fields[], mark: string, fields: string[]) {
  const time = ({ [mark]: day }: Fields) => (typeof day === "string" ? Date.parse(day) : Number(day)) || 0;
  const [newest] = [...copies].sort((a, b) => time(b) - time(a));
  for (const copy of copies) {
    if (copy[mark] === newest[mark]) continue;
    copy[mark] = newest[mark];
    for (const field of fields) delete copy[field];
  }
}

function kind<T>(mend: (value: unknown) => T | undefined, merge: Merge = mergeByChange): Kind<T | undefined> {
  // Every record has the key: a copy without it says nothing about it.
  const present = (value: unknown, base: unknown) => (value === undefined ? base : value);
  const or = (start: unknown) =>
    kind(
      (value) => mend(value) ?? mend(structuredClone(start)) ?? start,
      (known, ...copies) => {
        const base = known ?? start; // from before anybody had the key
        return merge(base, present(copies[0], base), present(copies[1], base));
      },
    );
  return { mend, merge, or: or as Kind<T | undefined>["or"] };
}

/** What one copy has changed holds; where both have, the leading one's. Records are compared field by field. */
function mergeByChange(base: unknown, leading: unknown, other: unknown): unknown {
  if (leading === other) return leading;
  if (isRecord(leading) && isRecord(other)) return mergeFields([base, leading, other], () => mergeByChange);
  return latest(base, leading, other);
}

function latest(base: unknown, leading: unknown, other: unknown) {
  // New in one copy, or given away in one.
  if (leading === undefined || other === undefined) return base == null ? (leading ?? other) : undefined;
  return JSON.stringify(leading) === JSON.stringify(base ?? null) ? other : leading;
}

function mergeFields([base, leading, other]: Copies, ruleOf: (key: string) => Merge) {
  if (!isRecord(leading) || !isRecord(other)) return mergeByChange(base, leading, other);
  const before = isRecord(base) ? base : {};
  const merged: Fields = {};
  const merge = (key: string) => {
    const value = ruleOf(key)(before[key], leading[key], other[key]);
    if (value !== undefined) merged[key] = value;
  };
  for (const key of Object.keys(leading)) merge(key);
  for (const key of Object.keys(other)) if (!Object.hasOwn(leading, key)) merge(key);
  return merged;
}

function mendFields<T extends object>(value: object, keys: string[], kindOf: (key: string) => Kind<unknown>) {
  const record = value as Fields;
  for (const key of keys) {
    const mended = kindOf(key).mend(record[key]);
    if (mended === undefined) delete record[key];
    else record[key] = mended;
  }
  return record as T;
}

function finite(value: unknown) {
  return Number.isFinite(value) ? (value as number) : undefined;
}
