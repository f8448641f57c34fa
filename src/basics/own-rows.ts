/**
 * The row of a table by an id that may come from a save, the server or another player: own rows only,
 * so that "constructor" is no item.
 */
export function own<T extends object>(table: T | null | undefined, id: unknown): T[keyof T] | undefined {
  return table && typeof id === "string" && Object.hasOwn(table, id) ? table[id as keyof T] : undefined;
}

/** Whether something that came from outside is a record: no list, no null. */
export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === "object" && value !== null && !Array.isArray(value);
}
