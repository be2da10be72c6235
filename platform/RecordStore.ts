// Everything the local platform remembers: JSON records on shelves, in one SQLite file or in memory.
import { mkdirSync } from "node:fs";
import { dirname } from "node:path";
import { DatabaseSync, type StatementSync } from "node:sqlite";
import type { ListKey } from "../contracts/lists.ts";
import { type Condition, type RecordFilter, toCondition } from "./recordFilters.ts";

export const IN_MEMORY = ":memory:";

export interface ListRange {
  /** Both ends belong to the range. */
  from?: number;
  to?: number;
  newestFirst?: boolean;
  /** Only records that carry this `branchId`. */
  branchId?: string;
  /** All of them have to fit. */
  filters?: RecordFilter[];
  /** Where the page before ended. */
  after?: ListKey;
  limit?: number;
}

/** A record with its place in the order of its list. */
export interface PlacedRecord<Stored> {
  key: ListKey;
  record: Stored;
}

/** The records of one kind. A scope is what a record belongs to, as a rule the business. */
export interface Shelf<Stored> {
  get(scope: string, id: string): Stored | undefined;
  /** `at` places the record in time, in Unix seconds; lists are ordered by it, then by id. */
  put(scope: string, id: string, record: Stored, at?: number): Stored;
  remove(scope: string, id: string): boolean;
  list(scope: string, range?: ListRange): Stored[];
  listPlaced(scope: string, range?: ListRange): PlacedRecord<Stored>[];
  count(scope: string, range?: ListRange): number;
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

const SCHEMA_VERSION = 2;
const SCHEMA = `
  CREATE TABLE IF NOT EXISTS records (
    kind TEXT NOT NULL, scope TEXT NOT NULL, id TEXT NOT NULL, at INTEGER NOT NULL, branch TEXT,
    body TEXT NOT NULL,
    PRIMARY KEY (kind, scope, id)
  );
  CREATE INDEX IF NOT EXISTS records_in_time ON records (kind, scope, at, id);
  CREATE INDEX IF NOT EXISTS branch_records_in_time ON records (kind, scope, branch, at, id);
`;

export function openRecordStore(file: string = IN_MEMORY): RecordStore {
  if (file !== IN_MEMORY) mkdirSync(dirname(file), { recursive: true });
  // The development server and the built dashboard may share a file.
  const database = new DatabaseSync(file, { timeout: 5000 });
  // Records are long, and wide pages take them in at twice the speed.
  database.exec("PRAGMA page_size = 16384; PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL");
  database.exec("BEGIN IMMEDIATE");
  // A file from before the table's last change starts anew: it only holds what somebody tried out.
  if (database.prepare("PRAGMA user_version").get()?.user_version !== SCHEMA_VERSION) {
    database.exec(`DROP TABLE IF EXISTS records; PRAGMA user_version = ${SCHEMA_VERSION}`);
  }
  database.exec(`${SCHEMA} COMMIT`);

  const select = database.prepare("SELECT body FROM records WHERE kind = ? AND scope = ? AND id = ?");
  const upsert = database.prepare(`
    INSERT INTO records (kind, scope, id, at, branch, body) VALUES (?1, ?2, ?3, coalesce(?4, 0), ?5, ?6)
    ON CONFLICT DO UPDATE SET body = ?6, branch = ?5, at = coalesce(?4, at)
  `);
  const remove = database.prepare("DELETE FROM records WHERE kind = ? AND scope = ? AND id = ?");
  const clear = database.prepare("DELETE FROM records WHERE kind = ? AND scope = ?");
  const selectKind = database.prepare("SELECT body FROM records WHERE kind = ? ORDER BY scope, id");

  const prepared = new Map<string, StatementSync>();
  function prepare(query: string): StatementSync {
    const statement = prepared.get(query) ?? database.prepare(query);
    prepared.set(query, statement);
    return statement;
  }

  let depth = 0;

  return {
    shelf<Stored>(kind: string): Shelf<Stored> {
      const parse = (body: unknown) => JSON.parse(String(body)) as Stored;

      function listPlaced(scope: string, range: ListRange = {}): PlacedRecord<Stored>[] {
        const order = range.newestFirst ? "ORDER BY at DESC, id DESC" : "ORDER BY at, id";
        const { sql, values } = inRange(kind, scope, range);
        const rows = prepare(`SELECT at, id, body FROM records WHERE ${sql} ${order} LIMIT ?`);
        return rows.all(...values, range.limit ?? -1).map(({ at, id, body }) => ({
          key: { at: Number(at), id: String(id) },
          record: parse(body),
        }));
      }

      return {
        listPlaced,
        list: (scope, range) => listPlaced(scope, range).map(({ record }) => record),
        count(scope, range = {}) {
          const { sql, values } = inRange(kind, scope, range);
          return Number(prepare(`SELECT count(*) AS n FROM records WHERE ${sql}`).get(...values)?.n);
        },
        get(scope, id) {
          const row = select.get(kind, scope, id);
          return row && parse(row.body);
        },
        put(scope, id, record, at) {
          upsert.run(kind, scope, id, at ?? null, branchOf(record), JSON.stringify(record));
          return record;
        },
        remove: (scope, id) => remove.run(kind, scope, id).changes > 0,
        find(matches) {
          for (const row of selectKind.iterate(kind)) {
            const record = parse(row.body);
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
      database.exec("BEGIN IMMEDIATE");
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

function branchOf(record: unknown): string | null {
  const { branchId } = Object(record) as { branchId?: unknown };
  return typeof branchId === "string" ? branchId : null;
}

const BEFORE_ANY_ID = "";
const AFTER_ANY_ID = "\u{10FFFF}";

function inRange(kind: string, scope: string, range: ListRange): Condition {
  const {
    from = Number.MIN_SAFE_INTEGER,
    to = Number.MAX_SAFE_INTEGER,
    newestFirst,
    branchId,
    after,
  } = range;
  const first = !newestFirst && after ? after : { at: from, id: BEFORE_ANY_ID };
  const last = newestFirst && after ? after : { at: to, id: AFTER_ANY_ID };
  const conditions: Condition[] = [
    { sql: "kind = ? AND scope = ?", values: [kind, scope] },
    ...(branchId === undefined ? [] : [{ sql: "branch = ?", values: [branchId] }]),
    { sql: "(at, id) > (?, ?) AND (at, id) < (?, ?)", values: [first.at, first.id, last.at, last.id] },
    ...(range.filters ?? []).map(toCondition),
  ];
  return {
    sql: conditions.map(({ sql }) => sql).join(" AND "),
    values: conditions.flatMap(({ values }) => values),
  };
}
