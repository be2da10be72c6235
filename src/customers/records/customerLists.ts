// The customers in the cached lists: the paged table and the overview's first few, which share their keys, and
// searches. Whoever changes or deletes a customer does it here too, so that no list shows what is no more.
import type { InfiniteData, QueryClient, QueryKey } from "@tanstack/react-query";
import type { ListAnswer } from "../../../contracts/lists.ts";
import type { Customer } from "../../../contracts/records/Customer.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";

type CustomerPage = ListAnswer<Customer>;
type CachedCustomers = CustomerPage | InfiniteData<CustomerPage> | undefined;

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
): Customer | undefined =>
  listKeysOf(businessId)
    .flatMap((queryKey) => queryClient.getQueriesData<CachedCustomers>({ queryKey }))
    .flatMap(([, cached]) => pagesOf(cached))
    .flatMap(({ result }) => result)
    .find((customer) => customer.customerId === customerId);

export function changeListedCustomer(
  queryClient: QueryClient,
  businessId: string,
  customerId: string,
  change: (customer: Customer) => Customer,
): void {
  const isMeant = (customer: Customer) => customer.customerId === customerId;
  for (const queryKey of listKeysOf(businessId)) {
    queryClient.setQueriesData<CachedCustomers>({ queryKey }, (cached) =>
      mapPages(cached, (page) =>
        page.result.some(isMeant)
          ? {
              ...page,
              result: page.result.map((customer) => (isMeant(customer) ? change(customer) : customer)),
            }
          : page,
      ),
    );
  }
}

export function dropListedCustomers(queryClient: QueryClient, businessId: string, ids: readonly string[]) {
  const isDropped = ({ customerId }: Customer) => ids.includes(customerId);
  for (const queryKey of listKeysOf(businessId)) {
    queryClient.setQueriesData<CachedCustomers>({ queryKey }, (cached) => {
      // Every page of a list says how many there are in all of them.
      const dropped = pagesOf(cached).flatMap(({ result }) => result.filter(isDropped)).length;
      if (dropped === 0) return cached;
      return mapPages(cached, (page) => ({
        ...page,
        result: page.result.filter((customer) => !isDropped(customer)),
        totalCount: Math.max(0, page.totalCount - dropped),
      }));
    });
  }
}

const pagesOf = (cached: CachedCustomers): CustomerPage[] =>
  cached === undefined ? [] : "pages" in cached ? cached.pages : [cached];

function mapPages(cached: CachedCustomers, change: (page: CustomerPage) => CustomerPage): CachedCustomers {
  if (cached === undefined) return undefined;
  return "pages" in cached ? { ...cached, pages: cached.pages.map(change) } : change(cached);
}
