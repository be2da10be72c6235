import type { RecordStore } from "./RecordStore.ts";

/** From one call of a business to its next, in Unix seconds. The later moment belongs to it. */
export interface PassedTime {
  store: RecordStore;
  businessId: string;
  since: number;
  now: number;
}
