// Everything the local platform remembers: JSON records on shelves, in one SQLite file or in memory.
import { mkdirSync } from "node:fs";
import { dirname } from "node:path";
import { DatabaseSync, type SQLInputValue } from "node:sqlite";

export const IN_MEMORY = ":memory:";

export interface ListRange {
  /** Both ends belong to the range. */
  from?: number;
  to?: number;
  newestFirst?: boolean;
}

/** The records of one kind. A scope is what a record belongs to: a business, or a business and a branch. */
export interface Shelf<Stored> {
  get(scope: string, id: string): Stored | undefined;
  /** `at` places the record in time, in Unix seconds; lists are ordered by it, then by id. */
  put(scope: string, id: string, record: Stored, at?: number): Stored;
  remove(scope: string, id: string): boolean;
  list(scope: string, range?: ListRange): Stored[];
  /** Looks through every scope; for the few things that are found without knowing their business. */
  find(matches: (record: Stored) => boolean): Stored | undefined;
  clear(scope: string): void;
}

export interface RecordStore {
  shelf<Stored>(kind: string): Shelf<Stored>;
  /** All or nothing, and many writes at the price of one. */
  together<Result>(work: () => Result): Result;
  close(): void;
}

export function openRecordStore(file: string = IN_MEMORY): RecordStore {
  if (file !== IN_MEMORY) mkdirSync(dirname(file), { recursive: true });
  const database = new DatabaseSync(file);
  database.exec(`
    PRAGMA journal_mode = WAL;
    PRAGMA synchronous = NORMAL;
    CREATE TABLE IF NOT EXISTS records (
      kind TEXT NOT NULL, scope TEXT NOT NULL, id TEXT NOT NULL, at INTEGER NOT NULL, body TEXT NOT NULL,
      PRIMARY KEY (kind, scope, id)
    ) WITHOUT ROWID;
    CREATE INDEX IF NOT EXISTS records_in_time ON records (kind, scope, at, id);
  `);

  const select = database.prepare("SELECT body FROM records WHERE kind = ? AND scope = ? AND id = ?");
  const upsert = database.prepare(`
    INSERT INTO records (kind, scope, id, at, body) VALUES (?, ?, ?, coalesce(?, 0), ?)
    ON CONFLICT DO UPDATE SET body = excluded.body, at = coalesce(?, at)
  `);
  const remove = database.prepare("DELETE FROM records WHERE kind = ? AND scope = ? AND id = ?");
  const clear = database.prepare("DELETE FROM records WHERE kind = ? AND scope = ?");
  const selectKind = database.prepare("SELECT body FROM records WHERE kind = ? ORDER BY scope, id");
  const range = "SELECT body FROM records WHERE kind = ? AND scope = ? AND at BETWEEN ? AND ? ORDER BY at";
  const oldestFirst = database.prepare(`${range}, id`);
  const newestFirst = database.prepare(`${range} DESC, id DESC`);

  let depth = 0;

  return {
    shelf<Stored>(kind: string): Shelf<Stored> {
      const read = (row: Record<string, SQLInputValue> | undefined) =>
        row === undefined ? undefined : (JSON.parse(String(row.body)) as Stored);
      return {
        get: (scope, id) => read(select.get(kind, scope, id)),
        put(scope, id, record, at) {
          const moment = at ?? null;
          upsert.run(kind, scope, id, moment, JSON.stringify(record), moment);
          return record;
        },
        remove: (scope, id) => remove.run(kind, scope, id).changes > 0,
        list(
          scope,
          { from = Number.MIN_SAFE_INTEGER, to = Number.MAX_SAFE_INTEGER, newestFirst: newest } = {},
        ) {
          const rows = (newest ? newestFirst : oldestFirst).all(kind, scope, from, to);
          return rows.map((row) => JSON.parse(String(row.body)) as Stored);
        },
        find(matches) {
          for (const row of selectKind.iterate(kind)) {
            const record = JSON.parse(String(row.body)) as Stored;
            if (matches(record)) return record;
          }
          return undefined;
        },
        clear: (scope) => void clear.run(kind, scope),
      };
    },
    together(work) {
      if (depth > 0) return work();
      depth += 1;
      database.exec("BEGIN");
      try {
        const result = work();
        database.exec("COMMIT");
        return result;
      } catch (failure) {
        database.exec("ROLLBACK");
        throw failure;
      } finally {
        depth -= 1;
      }
    },
    close: () => database.close(),
  };
}
