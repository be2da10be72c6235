import type { RecordStore } from "./RecordStore.ts";
import { shelfOf } from "./shelfOf.ts";

/** The clock by which a business counts its days. */
export const timeZoneOf = (store: RecordStore, businessId: string): string =>
  shelfOf(store, "businesses").get(businessId, businessId)?.timeZone ?? "Asia/Kuala_Lumpur";
