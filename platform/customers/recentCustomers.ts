// With whom the business had to do lately.
import type { Customer, RecentCustomer } from "../../contracts/records/Customer.ts";
import type { RecordStore } from "../RecordStore.ts";
import { shelfOf } from "../shelfOf.ts";

const LONGEST = 20;

export const listRecentCustomers = (store: RecordStore, businessId: string): RecentCustomer[] =>
  shelfOf(store, "recentCustomers").list(businessId, { newestFirst: true, limit: LONGEST });

export function rememberCustomer(
  store: RecordStore,
  businessId: string,
  { customerId, customerName, customerPhoneNo, customerEmail }: Customer,
  lastUpdatedAt: number,
): void {
  const recent = { customerId, customerName, customerPhoneNo, customerEmail, lastUpdatedAt };
  const shelf = shelfOf(store, "recentCustomers");
  const [newest] = shelf.listPlaced(businessId, { newestFirst: true, limit: 1 });
  // Of two within the same second, the later one comes first.
  const at = Math.max(lastUpdatedAt, (newest?.key.at ?? 0) + 0.001);
  shelf.put(businessId, customerId, recent, at);
}

export function forgetCustomers(
  store: RecordStore,
  businessId: string,
  customerIds: readonly string[],
): void {
  for (const customerId of customerIds) shelfOf(store, "recentCustomers").remove(businessId, customerId);
}
