// What all writes of a customer's stored value have in common.

import { useMutation, useQueryClient } from "@tanstack/react-query";
import { useTranslation } from "react-i18next";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import { dropAnswers } from "../../../core/cache/dropAnswers.ts";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import type { ToastItem } from "../../../core/toasts/ToastItem.ts";
import { changeListedCustomer } from "../customerLists.ts";
import { describeCustomerQuery } from "../customerQuery.ts";

export interface RedeemablesOwner {
  businessId?: string;
  customerId?: string;
  customerName?: string;
  customerPhoneNo?: string | null;
  /** Takes the message of a success. */
  onAddNotifications?: (toast: ToastItem) => void;
  onError?: (failure: Error) => void;
}

interface RedeemableWrite<Input, Result> {
  /** As in "Missing required parameters for updating credit". */
  doing: string;
  write: (place: { businessId: string; customerId: string }, input: Input) => Promise<Result>;
  /** The customer as the write has left it. */
  change: (customer: Customer, result: Result, input: Input) => Customer;
  /** The answer tells all that has changed, so there is nothing to read again. */
  isTold?: boolean;
  toast: {
    idPrefix: string;
    i18nTitle: "FieldUpdated" | "FieldDeleted";
    i18nField: "Balance" | "Credit" | "Credits" | "RewardPts" | "Voucher";
    i18nText?: "FieldWithIdUpdatedd" | "FieldWithIdDeletedd";
    getId?: (result: Result, input: Input) => string;
  };
  onSuccess?: (result: Result) => void;
}

export function useRedeemableWrite<Input, Result>(
  { businessId, customerId, onAddNotifications, onError }: RedeemablesOwner,
  { doing, write, change, isTold = false, toast, onSuccess }: RedeemableWrite<Input, Result>,
) {
  const queryClient = useQueryClient();
  const { t } = useTranslation();
  const { queryKey } = describeCustomerQuery(businessId, customerId);

  return useMutation({
    async mutationFn(input: Input) {
      if (!businessId || !customerId) throw new Error(`Missing required parameters for ${doing}`);
      return write({ businessId, customerId }, input);
    },
    async onSuccess(result, input) {
      // An answer that is under way would put the old values back, so it is asked for anew.
      const wasReading = queryClient.isFetching({ queryKey }) > 0;
      await queryClient.cancelQueries({ queryKey });
      const apply = (customer: Customer) => change(customer, result, input);
      queryClient.setQueryData(queryKey, (cached) => cached && apply(cached));
      if (wasReading && isTold) void queryClient.invalidateQueries({ queryKey });
      changeListedCustomer(queryClient, businessId ?? "", customerId ?? "", apply);
      const { idPrefix, i18nTitle, i18nField, i18nText, getId } = toast;
      const field = t(i18nField);
      onAddNotifications?.({
        toastId: `${idPrefix}${Date.now()}`,
        color: "success",
        title: t(i18nTitle, { field }),
        ...(i18nText && { children: t(i18nText, { field, id: getId?.(result, input) }) }),
      });
      onSuccess?.(result);
    },
    onError,
    // Also after a failure: a grant may have been made in part.
    onSettled() {
      if (isTold) return;
      void queryClient.invalidateQueries({ queryKey });
      // A register would open with what it showed before.
      for (const { all } of Object.values(QUERY_KEYS.redeemables))
        dropAnswers(queryClient, { queryKey: all, type: "inactive" });
    },
  });
}
