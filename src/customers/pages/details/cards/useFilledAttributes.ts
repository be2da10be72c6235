/*
 * Pairs the business's attribute definitions with the customer's stored values, in the order of
 * the definitions. Until the customer is there, each lookup finds nothing and the list is empty.
 */
import type { FilledAttribute } from "../../../../../contracts/records/CustomerHistoryEntry.ts";
import { readAttributeEntry } from "../../../records/attributeValues.ts";
import { useCustomerAttributeConfig } from "../../../records/useCustomerAttributeConfig.ts";
import { useCustomerDetails } from "../useCustomerDetails.ts";

/** The business's own fields of which the customer has a value. */
export function useFilledAttributes(): FilledAttribute[] {
  const { business, customer } = useCustomerDetails();
  const { attributes } = useCustomerAttributeConfig(business?.businessId);
  return attributes.flatMap((attribute) => {
    const { value } = readAttributeEntry(customer?.customAttributes?.[attribute.attributeId ?? ""]);
    // flatMap drops the empty array and keeps the bare object as one entry.
    return isEmpty(value) ? [] : { attribute, value };
  });
}

/**
 * 0 and false are values and stay in the list.
 */
const isEmpty = (value: unknown) =>
  value === undefined || value === null || value === "" || (Array.isArray(value) && value.length === 0);
