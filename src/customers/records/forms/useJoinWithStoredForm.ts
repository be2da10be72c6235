/*
 * Joins a form that was just filled in with the one the service holds now, in three parts: the
 * cached customer gives the form as it was, a new read gives it as stored, and `typed` gives the
 * edit.
 */
import { useQueryClient } from "@tanstack/react-query";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import type { SmartFormAttributeValue } from "../../../../contracts/records/SmartForm.ts";
import { readAttributeEntry } from "../attributeValues.ts";
import { callGetCustomer } from "../customerCalls.ts";
import { describeCustomerQuery } from "../customerQuery.ts";
import { readSmartFormValue } from "./readSmartFormValue.ts";
import { joinSmartForms } from "./smartFormJoins.ts";

/** Lays what was filled in over the customer's form as it is stored now. */
export function useJoinWithStoredForm(businessId = "", customerId = "", attributeId: string) {
  const queryClient = useQueryClient();
  const readForm = (customer: Customer | null | undefined) =>
    readSmartFormValue(readAttributeEntry(customer?.customAttributes?.[attributeId]).value);

  return async (typed: SmartFormAttributeValue): Promise<SmartFormAttributeValue> => {
    // Taken before the request is awaited. With no customer in the cache it is undefined, which
    // `readForm` accepts.
    const shown = queryClient.getQueryData(describeCustomerQuery(businessId, customerId).queryKey);
    const stored = await callGetCustomer({ businessId, customerId });
    return joinSmartForms(readForm(shown), readForm(stored), typed);
  };
}
