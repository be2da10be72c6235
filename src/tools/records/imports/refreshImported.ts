/*
 * Marks the cached lists that an import changes as out of date. The type of the imported records
 * picks the query keys from a table, and the tags of the business are added to them.
 */
import type { QueryClient, QueryKey } from "@tanstack/react-query";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import type { MigrationDataTypeId } from "./MIGRATION_DATA_TYPES.ts";

/**
 * A key also matches the longer keys that begin with it, so ["customer"] covers single customers
 * too.
 */
const CUSTOMERS: QueryKey[] = [QUERY_KEYS.customers.all, ["customer"], ["customer-details"]];

/** The lists that show what was imported. */
const LISTS: Record<MigrationDataTypeId, QueryKey[]> = {
  customers: CUSTOMERS,
  services: [QUERY_KEYS.services.all],
  products: [QUERY_KEYS.products.all],
  discounts: [QUERY_KEYS.discounts.all],
  appointments: [QUERY_KEYS.bookings.all, ["tessaro-appointments-table"]],
  packages: [QUERY_KEYS.packages.all],
  customerBalances: CUSTOMERS,
  customerRedeemableCredits: [...CUSTOMERS, QUERY_KEYS.redeemables.credits.all],
};

/** An import also makes the tags that its records carry. */
export function refreshImported(queryClient: QueryClient, businessId: string, dataType: string): void {
  // An unknown type finds no lists, which leaves the tags alone to be refreshed.
  const lists = new Map(Object.entries(LISTS)).get(dataType) ?? [];
  for (const queryKey of [QUERY_KEYS.tags.list(businessId), ...lists]) {
    void queryClient.invalidateQueries({ queryKey });
  }
}
