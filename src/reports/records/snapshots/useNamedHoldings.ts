/*
 * Fills in customer details on package holdings that came without a name. The hook gathers the ids
 * of the nameless, a query fetches those customers into a map, and the holdings are then copied
 * with what the map has. Until the map is there, the holdings are returned as they came.
 */
import { useQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import type { PackageHolding } from "../../../../contracts/records/Snapshot.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { logger } from "../../../core/logging/logger.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { callGetCustomer } from "../../../customers/records/customerCalls.ts";

/**
 * The number of workers, and so the most requests for customers that one lookup has open together.
 */
const MOST_AT_ONCE = 6;

/** Snapshots of earlier editions lack the customers' names. These are looked up, each customer once. */
export function useNamedHoldings(holdings: readonly PackageHolding[]) {
  const businessId = useAppContext().business?.businessId ?? "";
  // The ids are part of the query key, so another set of nameless customers is another lookup.
  const nameless = useMemo(() => listNameless(holdings), [holdings]);
  const { data: customers, isLoading } = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.COLLECTION],
    queryKey: [...QUERY_KEYS.customers.list(businessId, null), "named", nameless],
    queryFn: ({ signal }) => findCustomers(businessId, nameless, signal),
    enabled: businessId !== "" && nameless.length > 0,
    meta: { cache: false },
  });
  const named = useMemo(() => holdings.map((holding) => addName(holding, customers)), [holdings, customers]);
  return { holdings: named, isLoading };
}

/**
 * The empty array makes flatMap drop a holding that has a name or lacks a customerId.
 */
const listNameless = (holdings: readonly PackageHolding[]): string[] => [
  ...new Set(
    holdings.flatMap(({ customerId, customerName }) => (customerId && !customerName ? customerId : [])),
  ),
];

/** Whoever cannot be found stays nameless. */
async function findCustomers(businessId: string, customerIds: readonly string[], signal: AbortSignal) {
  const found = new Map<string, Customer>();
  // The workers share this list. shift takes an id off before the worker awaits anything, so no
  // two workers fetch the same one.
  const waiting = [...customerIds];
  async function work() {
    // After an abort no further customer is asked for, though a request already sent runs to its
    // end.
    for (let customerId = waiting.shift(); customerId && !signal.aborted; customerId = waiting.shift()) {
      // Caught inside the loop, so one failure costs one name. Otherwise it would reject the whole
      // lookup and end this worker.
      try {
        found.set(customerId, await callGetCustomer({ businessId, customerId }));
      } catch (failure) {
        logger.warn("The customer of a package could not be read", failure);
      }
    }
  }
  await Promise.all(Array.from({ length: MOST_AT_ONCE }, work));
  return found;
}

function addName(holding: PackageHolding, customers: ReadonlyMap<string, Customer> | undefined) {
  // A name already in the holding wins over the customer's present one.
  const customer = holding.customerName ? undefined : customers?.get(holding.customerId ?? "");
  if (!customer) return holding;
  const { customerName, customerPhoneNo, customerEmail } = customer;
  return { ...holding, customerName, customerPhoneNo: customerPhoneNo ?? undefined, customerEmail };
}
