// The server's data: SQLite behind a few short operations. They are tags of their SQL, and what stands
// in ${} travels beside it as a value: data.row`SELECT * FROM accounts WHERE email = ${email}`.
import { mkdirSync } from "node:fs";
import { join } from "node:path";
import Database from "libsql";

type Value = string | number | null;

type Sql = readonly string[];

export interface Data {
  /** The first row, or undefined. */
  row<Row>(sql: Sql, ...values: Value[]): Row | undefined;
  rows<Row>(sql: Sql, ...values: Value[]): Row[];
  run(sql: Sql, ...values: Value[]): void;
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
  const prepare = (parts: Sql) => {
    const sql = parts.join("?");
    if (!prepared.has(sql)) prepared.set(sql, database.prepare(sql));
    return prepared.get(sql)!;
  };
  return {
    row: <Row>(sql: Sql, ...values: Value[]) => prepare(sql).get(values) as Row | undefined,
    rows: <Row>(sql: Sql, ...values: Value[]) => prepare(sql).all(values) as Row[],
    run: (sql, ...values) => void prepare(sql).run(values),
    together: (work) => database.transaction(work).immediate(),
    close: () => database.close(),
  };
}
