/*
 * Changes one number of a customer by reading the customer afresh, letting the caller's function
 * work out the new number and sending that. useRedeemableWrite supplies the rest: the check of the
 * ids, the update of the cache and lists, and the toast. If the answer gets lost, another read
 * tells whether the number has arrived.
 */
import { useQueryClient } from "@tanstack/react-query";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import { REDEEMABLE_CREDIT_ACTION } from "../../../../contracts/redeemables.ts";
import { settleWrite } from "../../../core/services/lostAnswers.ts";
import { callGetCustomer } from "../customerCalls.ts";
import { describeCustomerQuery } from "../customerQuery.ts";
import { setCustomerRedeemableCredit } from "./redeemableCalls.ts";
import { type RedeemablesOwner, useRedeemableWrite } from "./useRedeemableWrite.ts";

/**
 * The keys double as the names of the customer's fields: the number is read and sent under the
 * same key.
 */
const STORED_VALUE = {
  balance: {
    action: REDEEMABLE_CREDIT_ACTION.SET_BALANCE,
    name: "balance",
    idPrefix: "balance-updated-",
    i18nField: "Balance",
  },
  credit: {
    action: REDEEMABLE_CREDIT_ACTION.SET_CREDIT,
    name: "credit",
    idPrefix: "credit-updated-",
    i18nField: "Credit",
  },
  rewardPts: {
    action: REDEEMABLE_CREDIT_ACTION.SET_REWARD_PTS,
    name: "reward points",
    idPrefix: "reward-points-updated-",
    i18nField: "RewardPts",
  },
} as const;
type StoredValueField = keyof typeof STORED_VALUE;

/** Gives the new number for the one that the customer has at that moment, or refuses it by an error. */
export type NewStoredValue = (current: number) => number;

/** Sets one of the customer's three numbers. */
export function useStoredValueWrite(owner: RedeemablesOwner, field: StoredValueField) {
  const { action, name, idPrefix, i18nField } = STORED_VALUE[field];
  const queryClient = useQueryClient();
  return useRedeemableWrite<NewStoredValue, Customer>(owner, {
    doing: `updating ${name}`,
    // The request carries the resulting number and not a difference, so it has to start from a
    // fresh read rather than the cached customer. With 20 stored and a function that takes off 5,
    // it sends 15.
    async write(place, next) {
      const { businessId, customerId } = place;
      const read = () => callGetCustomer(place);
      const latest = await read();
      // Whoever is refused sees at once what there is by now.
      queryClient.setQueryData(describeCustomerQuery(businessId, customerId).queryKey, latest);
      // A missing number counts as 0. The caller's function runs before anything is sent, so an
      // error from it leaves the stored number as it was.
      const before = latest[field] ?? 0;
      const value = next(before);
      // As when an earlier try has arrived after all.
      if (value === before) return latest;
      const { customer } = await settleWrite(
        () => setCustomerRedeemableCredit({ ...place, action, customer: { customerId, [field]: value } }),
        async () => {
          // Say 20 was to become 15. If 15 is stored now, the request has arrived; if it is still
          // 20, undefined says that it has not; any other number means that another change came in
          // between.
          const current = await read();
          if (current[field] === value) return { customer: current };
          if (before === (current[field] ?? 0)) return undefined;
          throw new Error(`Somebody else has changed the ${name}, before this or after it`);
        },
      );
      if (!customer) throw new Error(`Failed to update ${name}`);
      return customer;
    },
    // Takes over this one field only, though the answer is a whole customer.
    change: (customer, saved) => ({ ...customer, [field]: saved[field] }),
    isTold: true,
    toast: { idPrefix, i18nTitle: "FieldUpdated", i18nField },
  });
}
