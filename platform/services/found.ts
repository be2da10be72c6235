import type { RecordStore } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";
import { shelfOf } from "../shelfOf.ts";

/** Refuses where there is no such record. */
export function found<Stored>(record: Stored | undefined): Stored {
  if (record === undefined) throw new Refusal(404, "Not found");
  return record;
}

/** Payments and quotations have ids that begin with their business; refuses those that name none. */
export function findBusinessId(store: RecordStore, recordId: string): string {
  const [businessId = ""] = recordId.split("|");
  return found(shelfOf(store, "businesses").get(businessId, businessId)).businessId;
}
