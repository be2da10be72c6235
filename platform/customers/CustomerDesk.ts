import type { RecordStore } from "../RecordStore.ts";

/** What it takes to change a customer: the business's records, who does it, and when. */
export interface CustomerDesk {
  store: RecordStore;
  businessId: string;
  userId: string;
  /** Unix seconds. */
  now: number;
}
