// How a save joins what a person edited with what others have changed in the same record meanwhile. Three states count:
// `before`, as the person found it, `stored`, as it is by now, and `typed`.
import { settleWrite } from "./lostAnswers.ts";
import { keepUntilWritten } from "./unsavedWork.ts";

/** The edited fields alone, or what works them out from the record as it is stored at this moment. */
export type Changes<Item> = Partial<Item> | ((stored: Item) => Partial<Item>);

/**
 * What has to be known of single fields. Without a rule a record is joined field by field, and a list of plain values
 * by what was added and taken out. A list of records is one value until a rule tells its entries apart.
 */
export type JoinRules<Item> = {
  readonly [Field in keyof Item]?: Join<Item[Field]> | PartRule<NonNullable<Item[Field]>, keyof Item>;
};

/** Names the rule for all fields of a record whose fields are ids. */
export const EVERY_FIELD = "*";

/** Answers in the shape of `stored`. It is asked about edits only, and may throw where one must not be made any more. */
type Join<Value> = (before: Value, stored: Value, typed: Value) => Value;

type PartRule<Value, Sibling> = Value extends readonly (infer Entry)[]
  ? {
      /** If an entry has none, or two have the same, the list is one value after all. */
      idOf?(entry: Entry): string | null | undefined;
      /** The field beside it that says what the list is about. With another one there it is another list. */
      readonly kind?: Sibling;
      readonly fields?: JoinRules<Entry>;
    }
  : { readonly fields: JoinRules<Value> };

interface RecordEdit<Item, Saved> {
  /** Asks the service, not the cache. */
  read: () => Promise<Item>;
  /** Sends the whole record. */
  write: (record: Item) => Promise<Saved>;
  changes: NoInfer<Changes<Item>>;
}

/** Writes the edited fields over the record as it is at this moment, and looks again if the answer gets lost. */
export function saveChanges<Item extends object, Saved = Item>(
  edit: RecordEdit<Item, Saved>,
): Promise<Item | Saved> {
  const { read, write } = edit;
  return keepUntilWritten(() =>
    read().then((record) => {
      const changes = resolveChanges<Item>(edit.changes, record);
      return settleWrite<Item | Saved>(
        () => write({ ...record, ...changes }),
        async () => {
          const stored = await read();
          return holdsChanges<Item>(stored, changes) ? stored : undefined;
        },
      );
    }),
  );
}

export const resolveChanges = <Item extends object>(
  changes: NoInfer<Changes<Item>>,
  stored: Item,
): Partial<Item> => (typeof changes === "function" ? changes(stored) : changes);

/** What a person has edited, for whatever record is stored by the time of the save. */
export const joinEdit =
  <Item extends object>(before: Item, typed: Item, rules: JoinRules<Item> = {}) =>
  (stored: Item): Partial<Item> => {
    const current = stored as Fields;
    const joined = joinFields(before as Fields, current, typed as Fields, rules as Rules);
    return Object.fromEntries(
      joined.filter(([name, value]) => !Object.is(value, current[name])),
    ) as Partial<Item>;
  };

/** What a rule does, for a function that joins a field in another shape than the stored one. */
export const joinParts = <Value>(
  before: Value,
  stored: Value,
  typed: Value,
  rule: PartRule<NonNullable<Value>, never>,
): Value => joinValues(before, stored, typed, rule as JoinRule) as Value;

/** For what only looks like a list or a record, or counts apart from the rest of its entry. */
export const joinAsOneValue = <Value>(before: Value, stored: Value, typed: Value): Value =>
  isSame(before, typed) ? stored : typed;

/** No branches are all branches, which nobody may bring about by taking out a single one. */
export function joinBranches<Ids extends readonly string[] | undefined>(
  before: Ids,
  stored: Ids,
  typed: Ids,
): Ids {
  const [known = [], kept = [], wanted = []] = [before, stored, typed].map((ids) =>
    ids?.length ? ids : [ALL],
  );
  const joined = joinLists(known, kept, wanted, {}) as Ids;
  return joined?.length ? joined : typed;
}

type Fields = Readonly<Record<string, unknown>>;
type Rules = Readonly<Record<string, JoinRule | undefined>>;
/** A function makes one value of the field, whatever it holds. */
export type JoinRule = Join<unknown> | Parts;
interface Parts {
  idOf?(entry: unknown): unknown;
  kind?: string;
  fields?: Rules;
}

/** Stands for every item, member or branch. */
const ALL = "ALL";

export function joinValues(before: unknown, stored: unknown, typed: unknown, rule: JoinRule): unknown {
  if (isSame(before, typed)) return stored;
  if (typeof rule === "function") return rule(before, stored, typed);
  // Who leaves no value at all has switched it off, with whatever others have added.
  if (isSame(before, stored) || typed === undefined || typed === null) return typed;
  // What others have switched off is on again as it was typed, or a list could stay on without an entry.
  if (stored === null && Array.isArray(typed)) return typed;
  const [known, kept] = [before ?? [], stored ?? []];
  if (Array.isArray(known) && Array.isArray(kept) && Array.isArray(typed))
    return joinLists(known, kept, typed, rule);
  if (!isRecord(stored) || !isRecord(typed)) return typed;
  return toRecord(joinFields(isRecord(before) ? before : {}, stored, typed, rule.fields));
}

const joinFields = (before: Fields, stored: Fields, typed: Fields, rules?: Rules) =>
  listFields(before, stored, typed).map((name) => {
    const rule = findRule(rules, name);
    const kind = typeof rule === "function" ? undefined : rule.kind;
    if (kind === undefined || isOfOneKind({ kind }, before, stored, typed))
      return [name, joinValues(before[name], stored[name], typed[name], rule)] as const;
    // Whoever has chosen another kind has also said what is in the list.
    return [name, before[kind] === typed[kind] ? stored[name] : typed[name]] as const;
  });

export const findRule = (rules: Rules = {}, name: string): JoinRule =>
  rules[name] ?? rules[EVERY_FIELD] ?? {};

const isOfOneKind = ({ kind }: Parts, ...[before, stored, typed]: readonly [Fields, Fields, Fields]) =>
  kind === undefined || (before[kind] === typed[kind] && stored[kind] === typed[kind]);

function joinLists(
  before: readonly unknown[],
  stored: readonly unknown[],
  typed: readonly unknown[],
  rule: Parts,
): readonly unknown[] {
  const [known, kept, wanted] = [before, stored, typed].map((list) => markEntries(list, rule.idOf));
  if (!known || !kept || !wanted) return typed;
  const joined = new Map<unknown, unknown>();
  for (const [id, entry] of kept) {
    if (wanted.has(id)) joined.set(id, joinEntry(known.get(id), entry, wanted.get(id), rule));
    else if (!known.has(id)) joined.set(id, entry);
  }
  for (const [id, entry] of wanted) {
    // Taken out by somebody else, it comes back with an edit only.
    if (!kept.has(id) && !isSame(known.get(id), entry)) joined.set(id, entry);
  }
  if (!rule.idOf && joined.has(ALL)) return [ALL];
  return orderIds(known, kept, wanted).flatMap((id) => (joined.has(id) ? [joined.get(id)] : []));
}

/** The plain fields of an entry count together: "20 %" and "RM 10" never become "RM 20". */
function joinEntry(before: unknown, stored: unknown, typed: unknown, rule: Parts) {
  if (!isRecord(stored) || !isRecord(typed)) return typed;
  const known = isRecord(before) ? before : {};
  const isPart = (name: string) => {
    const part = findRule(rule.fields, name);
    if (typeof part === "function") return true;
    if (!isOfOneKind(part, known, stored, typed)) return false;
    return [stored[name], typed[name]].some((value) => !isPlain(value));
  };
  const isEdited = listFields(known, typed).some(
    (name) => !isPart(name) && !isSame(known[name], typed[name]),
  );
  const plain = isEdited ? typed : stored;
  return toRecord(
    joinFields(known, stored, typed, rule.fields).map(([name, value]) => [
      name,
      isPart(name) ? value : plain[name],
    ]),
  );
}

/**
 * In the stored order, unless the person has moved something. What either has added stands before the next entry that
 * both know, a colleague's first.
 */
function orderIds(known: Marked, kept: Marked, wanted: Marked): unknown[] {
  const listShared = (list: Marked, other: Marked) => [...list.keys()].filter((id) => other.has(id));
  const isMoved = !isSame(listShared(known, wanted), listShared(wanted, known));
  const shared = isMoved ? listShared(wanted, kept) : listShared(kept, wanted);
  const [theirs, own] = [groupByNext(kept, wanted), groupByNext(wanted, kept)];
  return [...shared, END].flatMap((next) => [...(theirs.get(next) ?? []), ...(own.get(next) ?? []), next]);
}

const END = Symbol("end of a list");

/** What `other` lacks, by the next entry that it has. */
function groupByNext(list: Marked, other: Marked): Map<unknown, unknown[]> {
  const groups = new Map<unknown, unknown[]>();
  let group: unknown[] = [];
  for (const id of [...list.keys(), END]) {
    if (id !== END && !other.has(id)) group.push(id);
    else {
      groups.set(id, group);
      group = [];
    }
  }
  return groups;
}

/** By what tells them apart, if every entry has something of its own. */
function markEntries(entries: readonly unknown[], idOf?: (entry: unknown) => unknown): Marked | undefined {
  const marked = new Map(entries.map((entry) => [isPlain(entry) ? entry : idOf?.(entry), entry]));
  return marked.size === entries.length && ![...marked.keys()].some(isEmpty) ? marked : undefined;
}

type Marked = ReadonlyMap<unknown, unknown>;

/** The fields of `after` that differ from those of `before`. */
export const findChanges = <Item extends object>(
  before: Partial<Item>,
  after: Partial<Item>,
): Partial<Item> =>
  Object.fromEntries(
    Object.entries(after).filter(([name, value]) => !isSame(Reflect.get(before, name), value)),
  ) as Partial<Item>;

export const holdsChanges = <Item extends object>(record: Item, changes: NoInfer<Partial<Item>>): boolean =>
  Object.keys(findChanges<Item>(record, changes)).length === 0;

/** What the record holds in the fields that `like` has. */
export const pickLike = <Item extends object>(record: Item, like: NoInfer<Partial<Item>>): Partial<Item> =>
  Object.fromEntries(Object.keys(like).map((name) => [name, Reflect.get(record, name)])) as Partial<Item>;

export const listFields = (...records: Fields[]) => [...new Set(records.flatMap(Object.keys))];

/** As it travels: without fields that have no value. */
const toRecord = (fields: readonly (readonly [string, unknown])[]): Fields =>
  Object.fromEntries(fields.filter(([, value]) => value !== undefined));

/** A field without a value equals one that is empty. */
export function isSame(one: unknown, other: unknown): boolean {
  if (Object.is(one, other)) return true;
  if (isEmpty(one) && isEmpty(other)) return !isSwitched(one, other) && !isSwitched(other, one);
  if (Array.isArray(one) && Array.isArray(other))
    return one.length === other.length && one.every((entry, at) => isSame(entry, other[at]));
  if (!isRecord(one) || !isRecord(other)) return false;
  return listFields(one, other).every((name) => isSame(one[name], other[name]));
}

/** Null asks for no list at all, which is more than one without entries. */
const isSwitched = (one: unknown, other: unknown) => one === null && Array.isArray(other);

const isEmpty = (value: unknown) =>
  value === undefined || value === null || value === "" || (Array.isArray(value) && value.length === 0);

/** Files and dates are values. */
export const isRecord = (value: unknown): value is Fields =>
  typeof value === "object" && value !== null && Object.getPrototypeOf(value) === Object.prototype;

const isPlain = (value: unknown) => !Array.isArray(value) && !isRecord(value);
