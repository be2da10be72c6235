/*
 * Describes how one customer is read through the query cache. A customer who is not found becomes
 * data, while other failures stay errors, so a screen can tell the two apart.
 */
import { queryOptions } from "@tanstack/react-query";
import type { Customer } from "../../../contracts/records/Customer.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { isNotFound } from "../../core/services/takeAnswer.ts";
import { callGetCustomer } from "./customerCalls.ts";

/** One customer's record. Null when the service knows no customer with that id. */
export const describeCustomerQuery = (businessId = "", customerId = "") =>
  queryOptions({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.DETAIL],
    queryKey: QUERY_KEYS.customers.byId(customerId, businessId),
    queryFn: async (): Promise<Customer | null> => {
      try {
        // Without this await a rejection would slip past the catch below, and a missing customer
        // would be an error.
        return await callGetCustomer({ businessId, customerId });
      } catch (failure) {
        if (isNotFound(failure)) return null;
        throw failure;
      }
    },
    enabled: businessId !== "" && customerId !== "",
  });
