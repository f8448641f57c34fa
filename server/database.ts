// The server's data: SQLite behind a few short operations. They are tags of their SQL, and what stands
// in ${} travels beside it as a value: data.row`SELECT * FROM accounts WHERE email = ${email}`.
import { closeSync, fdatasync, mkdirSync, openSync } from "node:fs";
import { join } from "node:path";
import { promisify } from "node:util";
import Database from "libsql";

/**
 * How tables changed. The modules' `tables` tell how they are now; an older data file gets there by the steps
 * that it has not seen yet. A step that was released is never edited.
 */
const steps = [
  // Heroes are kept as they were sent, packed.
  `ALTER TABLE characters RENAME COLUMN record TO sent;
   UPDATE characters SET sent = '{"data":' || sent || '}';`,
  // Raids are looked up by where they stand.
  `ALTER TABLE raids ADD COLUMN lat REAL NOT NULL DEFAULT 0;
   UPDATE raids SET lat = site ->> '$.pos[0]';`,
  // Guesses are counted for addresses, too.
  "DROP TABLE wrongPasswords;",
  // What others see of a player stands in a table of its own.
  `ALTER TABLE characters DROP COLUMN profile;
   ALTER TABLE characters DROP COLUMN lat;
   ALTER TABLE characters DROP COLUMN lon;
   ALTER TABLE accounts ADD COLUMN seen INTEGER NOT NULL DEFAULT 0;
   ALTER TABLE accounts ADD COLUMN note TEXT NOT NULL DEFAULT '';`,
];

type Value = string | number | Uint8Array | null;

type Sql = readonly string[];

export interface Data {
  /** The first row, or undefined. */
  row<Row>(sql: Sql, ...values: Value[]): Row | undefined;
  rows<Row>(sql: Sql, ...values: Value[]): Row[];
  run(sql: Sql, ...values: Value[]): void;
  /** All of the work or none of it. */
  together<Result>(work: () => Result): Result;
  /** Resolves when all that was written until now is on the disk. */
  onDisk(): Promise<void>;
  close(): Promise<void>;
}

/** Opens the data in a folder; without a folder they live in memory only. */
export function openData(folder: string | undefined, tables: string): Data {
  if (folder) mkdirSync(folder, { recursive: true });
  const file = folder ? join(folder, "halvenir.db") : ":memory:";
  const database = new Database(file, { timeout: 5000 });
  database.pragma("journal_mode = WAL");
  database.pragma("synchronous = NORMAL"); // what is committed waits for the disk in `onDisk`
  database.pragma("foreign_keys = ON");

  const prepared = new Map<string, Database.Statement>();
  const prepare = (parts: Sql) => {
    const sql = parts.join("?");
    if (!prepared.has(sql)) prepared.set(sql, database.prepare(sql));
    return prepared.get(sql)!;
  };
  const data: Data = {
    row: <Row>(sql: Sql, ...values: Value[]) => prepare(sql).get(values) as Row | undefined,
    rows: <Row>(sql: Sql, ...values: Value[]) => prepare(sql).all(values) as Row[],
    run: (sql, ...values) => void prepare(sql).run(values),
    together(work) {
      database.exec("BEGIN IMMEDIATE");
      try {
        const result = work();
        database.exec("COMMIT");
        return result;
      } catch (error) {
        if (database.inTransaction) database.exec("ROLLBACK"); // a full disk has ended it already
        throw error;
      }
    },
    onDisk: async () => {},
    close: async () => void database.close(),
  };
  data.together(() => {
    const isNew = !data.row`SELECT 1 FROM sqlite_schema`;
    const { user_version: taken } = data.row<{ user_version: number }>`PRAGMA user_version`!;
    if (!isNew) for (const step of steps.slice(taken)) database.exec(step);
    database.exec(`${tables}; PRAGMA user_version = ${steps.length}`);
  });
  return folder ? { ...data, ...writeThrough(`${file}-wal`, data) } : data;
}

/**
 * The disk is slow, and nobody should have to wait for another's save: the journal is written through beside
 * the work, once for all who wait by then.
 */
function writeThrough(file: string, { close }: Data): Pick<Data, "onDisk" | "close"> {
  const journal = openSync(file, "r+");
  let running = Promise.resolve();
  let next: Promise<void> | undefined;
  const onDisk = () => {
    next ??= running
      .catch(() => {})
      .then(() => {
        next = undefined;
        running = promisify(fdatasync)(journal);
        return running;
      });
    return next;
  };
  return {
    onDisk,
    async close() {
      await onDisk();
      closeSync(journal);
      await close();
    },
  };
}
