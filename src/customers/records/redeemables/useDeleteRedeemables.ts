/*
 * Hands out a function that deletes a list of credits or vouchers, which may belong to several
 * customers, with all requests started together. Each deletion resets its customer's cached
 * record, whether it went through or not. Once all have settled, the register of that kind is
 * refreshed, and only then does a refusal reach the caller, so what did get deleted shows even if
 * the call rejects.
 */
import { useQueryClient } from "@tanstack/react-query";
import { dropAnswers } from "../../../core/cache/dropAnswers.ts";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { logger } from "../../../core/logging/logger.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { describeCustomerQuery } from "../customerQuery.ts";
import { isCredit, type Redeemable } from "./redeemableFacts.ts";
import { deleteRedeemable } from "./writeRedeemable.ts";

/** Deletes credits or vouchers of any customers. All are tried, and the first refusal is the reason. */
export function useDeleteRedeemables() {
  const queryClient = useQueryClient();
  const businessId = useAppContext().business?.businessId ?? "";

  async function deleteOne(held: Redeemable) {
    const { customerId = "" } = held;
    const { queryKey } = describeCustomerQuery(businessId, customerId);
    // Their pages would open with what they held before.
    await deleteRedeemable({ businessId, customerId }, held).finally(() =>
      queryClient.resetQueries({ queryKey }),
    );
  }

  return async (redeemables: readonly Redeemable[]): Promise<void> => {
    const outcomes = await Promise.allSettled(redeemables.map(deleteOne));
    // The list is expected to hold one kind, as this picks the one register to refresh. An empty
    // list counts as vouchers.
    const areCredits = redeemables.some(isCredit);
    const { all } = QUERY_KEYS.redeemables[areCredits ? "credits" : "vouchers"];
    dropAnswers(queryClient, { queryKey: all, type: "inactive" });
    await queryClient.invalidateQueries({ queryKey: all });
    // Outcomes keep the order of the list, so "first" means first in the list and not in time. If
    // the second and third of three are refused, the second's reason is thrown.
    const refused = outcomes.find((outcome) => outcome.status === "rejected");
    if (!refused) return;
    logger.error(`Failed to delete ${areCredits ? "packages" : "vouchers"}`, refused.reason);
    throw refused.reason;
  };
}
