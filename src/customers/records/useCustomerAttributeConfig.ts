/*
 * Ties useAttributeConfig to the customers' document by giving it the cache key and the calls that
 * read, replace and delete.
 */
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import {
  callDeleteCustomerAttribute,
  callGetCustomerAttributeConfig,
  callPutCustomerAttributeConfig,
} from "./attributeCalls.ts";
import { useAttributeConfig } from "./useAttributeConfig.ts";

/** The fields that the business has added to its customers. */
export const useCustomerAttributeConfig = (businessId: string | undefined) =>
  useAttributeConfig(businessId, {
    subject: "customer",
    queryKey: QUERY_KEYS.customers.attributeConfig(businessId),
    read: callGetCustomerAttributeConfig,
    replace: callPutCustomerAttributeConfig,
    remove: callDeleteCustomerAttribute,
    // May be undefined, which useAttributeConfig turns into an empty list.
    listOf: (config) => config.customerAttributesConfig,
  });
