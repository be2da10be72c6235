// The customers that this business had to do with lately. The service begins the list; from then on every screen
// that picks or creates a customer keeps it on the device.
import { queryOptions, useQuery, useQueryClient } from "@tanstack/react-query";
import { useMemo } from "react";
import type { Customer, RecentCustomer } from "../../../contracts/records/Customer.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { nowInSeconds } from "../../core/time/nowInSeconds.ts";
import { callListRecentCustomers } from "./customerCalls.ts";

const LONGEST = 20;

const NONE: RecentCustomer[] = [];

const describeQuery = (businessId = "") =>
  queryOptions({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.SETTINGS],
    queryKey: QUERY_KEYS.customers.recent(businessId),
    queryFn: () => callListRecentCustomers({ businessId }),
    enabled: businessId !== "",
  });

export function useRecentCustomers() {
  const businessId = useAppContext().business?.businessId;
  const query = useQuery(describeQuery(businessId));
  const recentCustomers = query.data?.recentCustomers ?? NONE;
  const changes = useRecentCustomerChanges();

  return {
    query,
    getRecentCustomers: () => recentCustomers,
    findInRecentCustomers: (customerId: string) =>
      recentCustomers.find((recent) => recent.customerId === customerId),
    ...changes,
  };
}

/** For those who only write the list. */
export function useRecentCustomerChanges() {
  const queryClient = useQueryClient();
  const businessId = useAppContext().business?.businessId;

  return useMemo(() => {
    const query = describeQuery(businessId);

    function change(edit: (recent: RecentCustomer[]) => RecentCustomer[]): void {
      if (!businessId) return;
      const apply = () =>
        queryClient.setQueryData(query.queryKey, (cached) => ({
          recentCustomers: edit(cached?.recentCustomers ?? []).slice(0, LONGEST),
        }));
      if (queryClient.getQueryData(query.queryKey)) apply();
      // The service's list has to come first, or this one would pass for it.
      else queryClient.fetchQuery(query).then(apply, apply);
    }

    return {
      /** Puts the customer first. */
      addToRecentCustomers(customer: Pick<Customer, "customerId"> & Partial<Customer>): void {
        if (!customer.customerId) return;
        const { customerId, customerName, customerPhoneNo, customerEmail } = customer;
        const entry = {
          customerId,
          customerName,
          customerPhoneNo,
          customerEmail,
          lastUpdatedAt: nowInSeconds(),
        };
        change((recent) => [entry, ...recent.filter((other) => other.customerId !== customerId)]);
      },
      removeFromRecentCustomers: (...customerIds: string[]): void =>
        change((recent) => recent.filter(({ customerId }) => !customerIds.includes(customerId))),
      /** A customer who is not in the list stays out of it. */
      renameInRecentCustomers: ({
        customerId,
        customerName,
        customerPhoneNo,
        customerEmail,
      }: Customer): void =>
        change((recent) =>
          recent.map((entry) =>
            entry.customerId === customerId
              ? { ...entry, customerName, customerPhoneNo, customerEmail }
              : entry,
          ),
        ),
    };
  }, [businessId, queryClient]);
}
