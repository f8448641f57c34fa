// The server's data: SQLite behind three short operations.
import { mkdirSync } from "node:fs";
import { join } from "node:path";
import Database from "libsql";

export type Value = string | number | null;

export interface Data {
  /** The first row, or undefined. */
  row<Row>(sql: string, ...values: Value[]): Row | undefined;
  rows<Row>(sql: string, ...values: Value[]): Row[];
  /** Writes, and says how many rows it changed. */
  run(sql: string, ...values: Value[]): number;
  /** All of the work or none of it; it is on the disk when this returns. */
  together<Result>(work: () => Result): Result;
  close(): void;
}

/** Opens the data in a folder; without a folder they live in memory only. */
export function openData(folder: string | undefined, tables: string): Data {
  if (folder) mkdirSync(folder, { recursive: true });
  const database = new Database(folder ? join(folder, "halvenir.db") : ":memory:", { timeout: 5000 });
  database.pragma("journal_mode = WAL");
  database.pragma("synchronous = FULL");
  database.pragma("foreign_keys = ON");
  database.exec(tables);

  const prepared = new Map<string, Database.Statement>();
  const prepare = (sql: string) => {
    if (!prepared.has(sql)) prepared.set(sql, database.prepare(sql));
    return prepared.get(sql)!;
  };
  return {
    row: <Row>(sql: string, ...values: Value[]) => prepare(sql).get(values) as Row | undefined,
    rows: <Row>(sql: string, ...values: Value[]) => prepare(sql).all(values) as Row[],
    run: (sql, ...values) => prepare(sql).run(values).changes,
    together: (work) => database.transaction(work).immediate(),
    close: () => database.close(),
  };
}
