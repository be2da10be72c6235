/*
 * Returns the payment with its items passed through `withItemTags`, after looking through the
 * commission and reward rules to see whether tags matter.
 */
import { useMemo } from "react";
import type { Payment } from "../../../contracts/records/Payment.ts";
import { useCommissionPatterns } from "../../catalogue/records/useCommissionPatterns.ts";
import { useItemTags } from "../../catalogue/records/useItemTags.ts";
import { useRewardPrograms } from "../../catalogue/records/useRewardPrograms.ts";

/** The catalogue is read only where the business has a rule by tag. */
export function usePaymentWithTags(payment: Payment): Payment {
  const { commissionPatterns } = useCommissionPatterns();
  const { rewardPrograms } = useRewardPrograms();
  // One condition on "Tags" in either list is enough; a rule without conditions adds nothing.
  const isNeeded = [
    ...commissionPatterns.flatMap(({ conditions }) => conditions ?? []),
    ...rewardPrograms.flatMap(({ conditions }) => conditions?.collection ?? []),
  ].some(({ itemType }) => itemType === "Tags");
  const { withItemTags } = useItemTags({ isNeeded });
  // Builds a copy, leaving the given payment as it is, and keeps that copy until the payment or
  // `withItemTags` changes.
  return useMemo(() => ({ ...payment, items: payment.items?.map(withItemTags) }), [payment, withItemTags]);
}
