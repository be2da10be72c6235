// What a person edited, kept apart from the rest of the record, which others may have changed meanwhile.
// `byEntry` names the fields that are records themselves and whose entries count one by one.
import { replaceEqualDeep } from "@tanstack/react-query";
import { settleWrite } from "./lostAnswers.ts";
import { keepUntilWritten } from "./unsavedWork.ts";

export type ByEntry<Item> = readonly (keyof Item & string)[];

interface RecordEdit<Item, Saved> {
  /** Asks the service, not the cache. */
  read: () => Promise<Item>;
  /** Sends the whole record. */
  write: (record: Item) => Promise<Saved>;
  /** The edited fields alone, or what works them out from the record as it is at this moment. */
  changes: NoInfer<Partial<Item> | ((record: Item) => Partial<Item>)>;
  byEntry?: NoInfer<ByEntry<Item>>;
}

/** Writes the edited fields over the record as it is at this moment, and looks again if the answer gets lost. */
export function saveChanges<Item extends object, Saved = Item>(
  edit: RecordEdit<Item, Saved>,
): Promise<Item | Saved> {
  const { read, write, byEntry } = edit;
  return keepUntilWritten(() =>
    read().then((record) => {
      const changes = typeof edit.changes === "function" ? edit.changes(record) : edit.changes;
      return settleWrite<Item | Saved>(
        () => write(layOver(record, changes, byEntry)),
        async () => {
          const stored = await read();
          return holdsChanges<Item>(stored, changes, byEntry) ? stored : undefined;
        },
      );
    }),
  );
}

export function layOver<Item extends object>(
  record: Item,
  changes: NoInfer<Partial<Item>>,
  byEntry: NoInfer<ByEntry<Item>> = [],
): Item {
  const joined = byEntry
    .filter((key) => key in changes)
    .map((key) => [key, { ...record[key], ...changes[key] }]);
  return { ...record, ...changes, ...Object.fromEntries(joined) };
}

/** The fields of `after` that differ from those of `before`. A field without a value equals one that is empty. */
export function findChanges<Item extends object>(
  before: Partial<Item>,
  after: Partial<Item>,
  byEntry: ByEntry<Item> = [],
): Partial<Item> {
  const changed = Object.entries(after).flatMap(([key, value]) => {
    const earlier: unknown = Reflect.get(before, key);
    if (!byEntry.some((name) => name === key)) return isSame(earlier, value) ? [] : [[key, value]];
    const entries = findChanges(Object(earlier), Object(value));
    return Object.keys(entries).length > 0 ? [[key, entries]] : [];
  });
  return Object.fromEntries(changed);
}

export const holdsChanges = <Item extends object>(
  record: Item,
  changes: NoInfer<Partial<Item>>,
  byEntry?: NoInfer<ByEntry<Item>>,
): boolean => Object.keys(findChanges<Item>(record, changes, byEntry)).length === 0;

/** What the record holds in the fields that `like` has. Laid over an edited record, it takes the edit back. */
export function pickLike<Item extends object>(
  record: Item,
  like: NoInfer<Partial<Item>>,
  byEntry: NoInfer<ByEntry<Item>> = [],
): Partial<Item> {
  const picked = Object.entries(like).map(([key, entries]) => {
    const value: unknown = Reflect.get(record, key);
    return [
      key,
      byEntry.some((name) => name === key) ? pickLike<object>(Object(value), Object(entries)) : value,
    ];
  });
  return Object.fromEntries(picked);
}

const isSame = (one: unknown, other: unknown) =>
  (isEmpty(one) && isEmpty(other)) || replaceEqualDeep(one, other) === one;

const isEmpty = (value: unknown) =>
  value === undefined || value === null || value === "" || (Array.isArray(value) && value.length === 0);
