/**
 * The row of a table by an id that may come from a save, the server or another player: own rows only,
 * so that "constructor" is no item.
 */
export function own<T extends object>(table: T | null | undefined, id: unknown): T[keyof T] | undefined {
  return table && typeof id === "string" && Object.hasOwn(table, id) ? table[id as keyof T] : undefined;
}

/** The name of the row; an id without one stands for itself. */
export function nameIn(table: Record<string, { name: string }>, id: string) {
  return own(table, id)?.name ?? id;
}

/** Adds to the count of an id; one that was not there begins with it. */
export function add(counts: Record<string, number>, id: string, count = 1) {
  counts[id] = (own(counts, id) ?? 0) + count;
}

/** The keys of a table that has no others than its type names. */
export function keysOf<Table extends object>(table: Table) {
  return Object.keys(table) as Extract<keyof Table, string>[];
}

/** Its keys with their values. */
export function entriesOf<Table extends object>(table: Table) {
  return Object.entries(table) as [Extract<keyof Table, string>, Exclude<Table[keyof Table], undefined>][];
}

/** Whether something that came from outside is a record: no list, no null. */
export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === "object" && value !== null && !Array.isArray(value);
}
