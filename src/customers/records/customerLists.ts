// The customers in the cached lists: the paged table and the overview's first few, which share their keys, and
// searches. Whoever changes or deletes a customer does it here too, so that no list shows what is no more.
import type { QueryClient, QueryKey } from "@tanstack/react-query";
import type { Customer } from "../../../contracts/records/Customer.ts";
import { changeInPages, dropFromPages, findInPages } from "../../core/cache/pagedLists.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";

/** Reaches every filter's list and every search of the business. */
const listKeysOf = (businessId: string): QueryKey[] => [
  tableKeyOf(businessId),
  ["customer-search", businessId],
];

const tableKeyOf = (businessId: string): QueryKey => QUERY_KEYS.customers.table(businessId, "").slice(0, -1);

export const refreshCustomerTables = (queryClient: QueryClient, businessId: string): Promise<void> =>
  queryClient.invalidateQueries({ queryKey: tableKeyOf(businessId) });

/** A row is a whole customer, good enough to draw a profile with until the record itself arrives. */
export const findListedCustomer = (
  queryClient: QueryClient,
  businessId: string,
  customerId: string,
): Customer | undefined => findInPages(queryClient, listKeysOf(businessId), isOneOf([customerId]));

export const changeListedCustomer = (
  queryClient: QueryClient,
  businessId: string,
  customerId: string,
  change: (customer: Customer) => Customer,
): void => changeInPages(queryClient, listKeysOf(businessId), isOneOf([customerId]), change);

export const dropListedCustomers = (queryClient: QueryClient, businessId: string, ids: readonly string[]) =>
  dropFromPages(queryClient, listKeysOf(businessId), isOneOf(ids));

const isOneOf = (ids: readonly string[]) => (customer: Customer) => ids.includes(customer.customerId);
