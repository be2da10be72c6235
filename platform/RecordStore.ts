// Everything the local platform remembers: JSON records on shelves, in one SQLite file or in memory.
import { mkdirSync } from "node:fs";
import { dirname } from "node:path";
import { DatabaseSync, type StatementSync } from "node:sqlite";
import type { ListKey } from "../contracts/lists.ts";
import { foldText } from "../rules/foldText.ts";
import { type Condition, type RecordFilter, toCondition, toPath } from "./recordFilters.ts";

const IN_MEMORY = ":memory:";

export interface ListRange {
  /** In place of time, for kinds that have names; `from` and `to` then say nothing. */
  byName?: boolean;
  /** Both ends belong to the range. */
  from?: number;
  to?: number;
  newestFirst?: boolean;
  /** Only records that carry this `branchId`. */
  branchId?: string;
  /** All of them have to fit. */
  filters?: RecordFilter[];
  /** Only records with this text anywhere in them. */
  mentions?: string;
  /** Where the page before ended. */
  after?: ListKey;
  limit?: number;
}

/** A record with its place in the order of its list. */
interface PlacedRecord<Stored> {
  key: ListKey;
  record: Stored;
}

export interface Listing<Stored> {
  listPlaced(scope: string, range?: ListRange): PlacedRecord<Stored>[];
  count(scope: string, range?: ListRange): number;
}

/** A list that each record of a kind holds, such as a customer's vouchers. */
export interface InnerList {
  field: string;
  /** The fields of an entry that tell it from its neighbours, and that it is ordered by. */
  id: string;
  name: string;
  /** The fields of the record that are laid over each entry. */
  inherits: string[];
}

/** The records of one kind. A scope is what a record belongs to, as a rule the business. */
export interface Shelf<Stored> extends Listing<Stored> {
  get(scope: string, id: string): Stored | undefined;
  /** `at` places the record in time, in Unix seconds; lists are ordered by it, then by id. */
  put(scope: string, id: string, record: Stored, at?: number): Stored;
  remove(scope: string, id: string): boolean;
  list(scope: string, range?: ListRange): Stored[];
  /** The entries of all records' lists as one list, to be read by name. */
  inside<Entry>(list: InnerList): Listing<Entry>;
  /** Looks through every scope; for the few things that are found without knowing their business. */
  find(matches: (record: Stored) => boolean): Stored | undefined;
  clear(scope: string): void;
}

export interface RecordStore {
  /** With names to order them by, records can be listed in that order too. */
  shelf<Stored>(kind: string, nameOf?: (record: Stored) => string): Shelf<Stored>;
  /** Where there is something of a business: under its id, or under one that begins with it and "|". */
  listShelves(businessId: string): { kind: string; scope: string }[];
  /** All or nothing, and many writes at the price of one. */
  together<Result>(work: () => Result): Result;
  isOpen(): boolean;
  close(): void;
}

const SCHEMA_VERSION = 3;
const SCHEMA = `
  CREATE TABLE IF NOT EXISTS records (
    kind TEXT NOT NULL, scope TEXT NOT NULL, id TEXT NOT NULL, at INTEGER NOT NULL, branch TEXT,
    name TEXT, body TEXT NOT NULL,
    PRIMARY KEY (kind, scope, id)
  );
  CREATE INDEX IF NOT EXISTS records_in_time ON records (kind, scope, at, id);
  CREATE INDEX IF NOT EXISTS branch_records_in_time ON records (kind, scope, branch, at, id);
  CREATE INDEX IF NOT EXISTS records_by_name ON records (kind, scope, name, id) WHERE name IS NOT NULL;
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
  database.function("fold", { deterministic: true }, (text) =>
    text === null ? null : foldText(String(text)),
  );

  const select = database.prepare("SELECT body FROM records WHERE kind = ? AND scope = ? AND id = ?");
  const upsert = database.prepare(`
    INSERT INTO records (kind, scope, id, at, branch, name, body)
    VALUES (?1, ?2, ?3, coalesce(?4, 0), ?5, ?6, ?7)
    ON CONFLICT DO UPDATE SET body = ?7, branch = ?5, name = ?6, at = coalesce(?4, at)
  `);
  const remove = database.prepare("DELETE FROM records WHERE kind = ? AND scope = ? AND id = ?");
  const clear = database.prepare("DELETE FROM records WHERE kind = ? AND scope = ?");
  const selectShelves = database.prepare(
    "SELECT DISTINCT kind, scope FROM records WHERE scope = ?1 OR (scope > ?1 || '|' AND scope < ?1 || '}')",
  );
  const selectKind = database.prepare("SELECT body FROM records WHERE kind = ? ORDER BY scope, id");

  const prepared = new Map<string, StatementSync>();
  function prepare(query: string): StatementSync {
    const statement = prepared.get(query) ?? database.prepare(query);
    prepared.set(query, statement);
    return statement;
  }

  function openListing<Stored>(kind: string, source: Condition): Listing<Stored> {
    return {
      listPlaced(scope, range = {}) {
        const order = range.byName
          ? "ORDER BY name, id"
          : range.newestFirst
            ? "ORDER BY at DESC, id DESC"
            : "ORDER BY at, id";
        const { sql, values } = inRange(kind, scope, range);
        const rows = prepare(`SELECT at, id, name, body FROM ${source.sql} WHERE ${sql} ${order} LIMIT ?`);
        return rows.all(...source.values, ...values, range.limit ?? -1).map(({ at, id, name, body }) => ({
          key: { at: Number(at), id: String(id), ...(range.byName && { name: String(name) }) },
          record: JSON.parse(String(body)) as Stored,
        }));
      },
      count(scope, range = {}) {
        const { sql, values } = inRange(kind, scope, range);
        const counted = prepare(`SELECT count(*) AS n FROM ${source.sql} WHERE ${sql}`);
        return Number(counted.get(...source.values, ...values)?.n);
      },
    };
  }

  let depth = 0;

  return {
    shelf<Stored>(kind: string, nameOf?: (record: Stored) => string): Shelf<Stored> {
      const parse = (body: unknown) => JSON.parse(String(body)) as Stored;
      const listing = openListing<Stored>(kind, { sql: "records", values: [] });

      return {
        ...listing,
        list: (scope, range) => listing.listPlaced(scope, range).map(({ record }) => record),
        inside: (list) => openListing(kind, selectEntries(list)),
        get(scope, id) {
          const row = select.get(kind, scope, id);
          return row && parse(row.body);
        },
        put(scope, id, record, at) {
          const name = nameOf === undefined ? null : toSortable(nameOf(record));
          upsert.run(kind, scope, id, at ?? null, branchOf(record), name, JSON.stringify(record));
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
    listShelves: (businessId) =>
      selectShelves.all(businessId).map(({ kind, scope }) => ({ kind: String(kind), scope: String(scope) })),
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
    isOpen: () => database.isOpen,
    close: () => database.close(),
  };
}

function branchOf(record: unknown): string | null {
  const { branchId } = Object(record) as { branchId?: unknown };
  return typeof branchId === "string" ? branchId : null;
}

/** Capitals and accents do not matter, and who has no name comes last. */
const toSortable = (name: string) =>
  name.trim().normalize("NFD").replace(/\p{M}/gu, "").toLowerCase() || AFTER_ANY_ID;

const BEFORE_ANY_ID = "";
const AFTER_ANY_ID = "\u{10FFFF}";

/** Has the columns of the records' table, with a row for each entry. */
function selectEntries({ field, id, name, inherits }: InnerList): Condition {
  const inherited = inherits.map(() => ", ?, records.body ->> ?").join("");
  return {
    sql: `(
      SELECT kind, scope, at, branch, records.id || '|' || (entry.value ->> ?) AS id,
        coalesce(lower(entry.value ->> ?), ?) AS name, json_set(entry.value${inherited}) AS body
      FROM records, json_each(records.body, ?) AS entry
    )`,
    values: [
      toPath(id),
      toPath(name),
      AFTER_ANY_ID,
      ...inherits.flatMap((key) => [toPath(key), toPath(key)]),
      toPath(field),
    ],
  };
}

function inRange(kind: string, scope: string, range: ListRange): Condition {
  const { branchId, filters = [], mentions } = range;
  const conditions: Condition[] = [
    { sql: "kind = ? AND scope = ?", values: [kind, scope] },
    ...(branchId === undefined ? [] : [{ sql: "branch = ?", values: [branchId] }]),
    range.byName ? afterName(range) : inTime(range),
    ...filters.map(toCondition),
    ...(mentions === undefined ? [] : [{ sql: "instr(body, ?) > 0", values: [mentions] }]),
  ];
  return {
    sql: conditions.map(({ sql }) => sql).join(" AND "),
    values: conditions.flatMap(({ values }) => values),
  };
}

function afterName({ after }: ListRange): Condition {
  const { name = "", id = "" } = after ?? {};
  return { sql: "name IS NOT NULL AND (name, id) > (?, ?)", values: [name, id] };
}

function inTime({
  from = Number.MIN_SAFE_INTEGER,
  to = Number.MAX_SAFE_INTEGER,
  newestFirst,
  after,
}: ListRange): Condition {
  const first = !newestFirst && after ? after : { at: from, id: BEFORE_ANY_ID };
  const last = newestFirst && after ? after : { at: to, id: AFTER_ANY_ID };
  return {
    sql: "(at, id) > (?, ?) AND (at, id) < (?, ?)",
    values: [first.at, first.id, last.at, last.id],
  };
}
