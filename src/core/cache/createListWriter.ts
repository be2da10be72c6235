// Writes the records of a list that is held whole, and keeps the cached list in step. Every write rejects with
// its reason, and after a lost answer looks at what the service holds before it says how it went.
import type { QueryClient } from "@tanstack/react-query";
import i18next from "i18next";
import { logger } from "../logging/logger.ts";
import { createSingleWrite, isAnswerLost, OutcomeUnknown, settleWrite } from "../services/lostAnswers.ts";
import { type Changes, findChanges, holdsChanges, resolveChanges } from "../services/recordChanges.ts";
import { isNotFound, ServiceRefusal } from "../services/takeAnswer.ts";
import { changeCachedList } from "./cachedLists.ts";
import { type HeldList, type ListPlace, NEW_ID } from "./HeldList.ts";

/** A new record, with the records that were there when it was sent. */
interface Creation<Item> {
  item: Item;
  before: readonly Item[];
}

/** Without a place every write fails before any call. */
export function createListWriter<Item extends object>(
  queryClient: QueryClient,
  held: HeldList<Item>,
  known: ListPlace | undefined,
) {
  const { name, idField, knownBy } = held;
  const place = known ?? { businessId: "", branchId: "" };
  const queryKey = held.key(known?.businessId, known?.branchId);
  const idOf = (item: Item) => String(item[idField] ?? "");
  const ignored = [idField, "businessId", "updatedAt", ...(held.servicesFields ?? [])];
  const holds = (stored: Item, sent: Partial<Item>) =>
    holdsChanges<object>(
      stored,
      Object.fromEntries(Object.entries(sent).filter(([field]) => !ignored.includes(field))),
    );

  async function read(id: string): Promise<Item> {
    if (held.get) return held.get(place, id);
    const stored = (await held.list(place)).find((item) => idOf(item) === id);
    if (stored) return stored;
    throw new ServiceRefusal(404, { message: i18next.t("RecordNotFoundDesc") });
  }

  const overwrite = (item: Item, changes: Partial<Item>) =>
    settleWrite(
      () => held.put(place, item),
      async () => {
        const stored = await read(idOf(item));
        return holds(stored, changes) ? stored : undefined;
      },
    );

  const createOnce = createSingleWrite<Creation<Item>, Item>({
    send: ({ item }, done) =>
      done ? overwrite({ ...item, [idField]: idOf(done) }, item) : held.put(place, item),
    async findDone({ item, before }) {
      const earlier = new Set(before.map(idOf));
      return (await held.list(place)).find((stored) => !earlier.has(idOf(stored)) && holds(stored, item));
    },
    isRetry: ({ item }, earlier) => !knownBy || item[knownBy] === earlier.item[knownBy],
  });

  function keep(saved: Item): Item {
    const isMeant = (item: Item) => idOf(item) === idOf(saved);
    changeCachedList<Item>(queryClient, queryKey, (items) => {
      if (held.putsLast === "saved") return [...items.filter((item) => !isMeant(item)), saved];
      if (items.some(isMeant)) return items.map((item) => (isMeant(item) ? saved : item));
      return held.putsLast ? [...items, saved] : [saved, ...items];
    });
    held.onSaved?.(queryClient, place, saved);
    return saved;
  }

  function report(message: string, failure: unknown): never {
    logger.error(message, failure);
    if (failure instanceof OutcomeUnknown || isAnswerLost(failure)) {
      void queryClient.invalidateQueries({ queryKey });
    }
    throw failure;
  }

  /** For a call of its own that answers the saved record. */
  async function write(id: string, send: (place: ListPlace) => Promise<Item>): Promise<Item> {
    if (!known || !id) throw new Error(`Missing businessId or ${idField} for ${name} update`);
    return send(place).then(keep, (failure) => report(`Failed to update ${name}`, failure));
  }

  return {
    write,

    /** Sends the whole record; a new one carries the id "create", and is never made twice. */
    save: (item: Item): Promise<Item> =>
      write(idOf(item), async () => {
        if (idOf(item) !== NEW_ID) return overwrite(item, item);
        const before = queryClient.getQueryData<Item[]>(queryKey) ?? (await held.list(place));
        return createOnce({ item, before });
      }),

    /** Lays the edited fields over the record as the service holds it now. */
    edit: (id: string, changes: Changes<Item>) =>
      write(id, async () => {
        const fresh: Item = await read(id);
        const next = { ...fresh, ...resolveChanges<Item>(changes, fresh) };
        return overwrite(next, findChanges<Item>(fresh, next));
      }),

    /** Deletes all at once. Those that are gone leave the list, also when others are refused. */
    async remove(ids: string[], removeOne = held.remove): Promise<string[]> {
      if (!known) throw new Error(`Missing businessId for ${name} deletion`);
      const sent = ids.map((id) => removeOne(place, id));
      // One reading, once all have ended, tells of every lost answer.
      const answered = Promise.allSettled(sent);
      let left: Promise<Item[]> | undefined;
      const results = await Promise.allSettled(
        ids.map((id, at) =>
          settleWrite(
            async () => sent[at],
            async () => {
              left ??= answered.then(() => held.list(place));
              return (await left).some((item) => idOf(item) === id) ? undefined : id;
            },
          ),
        ),
      );
      const failures = results.map((result) =>
        result.status === "fulfilled" || isNotFound(result.reason) ? undefined : result,
      );
      const gone = new Set(ids.filter((_, at) => !failures[at]));
      if (gone.size > 0) {
        changeCachedList<Item>(queryClient, queryKey, (items) =>
          items.filter((item) => !gone.has(idOf(item))),
        );
        for (const id of gone) held.onDeleted?.(queryClient, place, id);
      }
      const failure = failures.find(Boolean);
      return failure ? report(`Failed to delete ${name}s`, failure.reason) : ids;
    },

    /** Replaces the cached list without a request. */
    setCache(items: Item[]): void {
      queryClient.setQueryData(queryKey, items);
    },
  };
}
