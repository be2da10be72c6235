/*
 * Joins the calls for booking attributes, campaigns, offers and memberships with those for
 * customer attributes and for changing what one customer holds. Credits and vouchers are changed
 * by a POST whose `action` says what happens, and the answer brings back the records concerned.
 * The lists of held credits and vouchers come from the membership calls.
 */
import type { CustomerAttributeConfig } from "../records/CustomAttributeDefinition.ts";
import type { Customer } from "../records/Customer.ts";
import type { CustomerCredit, CustomerVoucher } from "../records/Redeemables.ts";
import type { REDEEMABLE_CREDIT_ACTION, REDEEMABLE_VOUCHER_ACTION } from "../redeemables.ts";
import type { BookingAttributeCalls } from "./BookingAttributeCalls.ts";
import type { CampaignCalls } from "./CampaignCalls.ts";
import type { MembershipCalls } from "./MembershipCalls.ts";
import type { OfferCalls } from "./OfferCalls.ts";

/** The three actions that set a number send the customer with that one field, all others the credit. */
export interface CreditWrite {
  /**
   * Decides which of the two optional fields below has to be filled; the compiler does not check
   * that they match.
   */
  options: { action: REDEEMABLE_CREDIT_ACTION };
  credit?: Partial<CustomerCredit>;
  /**
   * To set the points, for example, send `customerId` and `rewardPts`, and leave out `balance` and
   * `credit`.
   */
  customer?: Pick<Customer, "customerId" | "balance" | "credit" | "rewardPts">;
}

export interface WrittenCredit {
  /**
   * Either part can be missing, so a caller should not replace a record it holds without checking.
   */
  credit?: CustomerCredit;
  customer?: Customer;
}

export interface VoucherWrite {
  options: { action: REDEEMABLE_VOUCHER_ACTION };
  /**
   * Required for every action, unlike the credit above, though its own fields may be left out.
   */
  voucher: Partial<CustomerVoucher>;
}

export interface WrittenVoucher {
  voucher?: CustomerVoucher;
  customer?: Customer;
}

export interface PromotionsService extends BookingAttributeCalls, CampaignCalls, OfferCalls, MembershipCalls {
  "/business/{businessId}/customer-attribute-config": {
    get: { answer: CustomerAttributeConfig };
    /** Replaces the whole list. */
    put: { body: CustomerAttributeConfig; answer: CustomerAttributeConfig };
  };
  "/business/{businessId}/customer-attributes/{attributeId}": { delete: object };
  "/b/{businessId}/c/{customerId}/redeemables/credit": { post: { body: CreditWrite; answer: WrittenCredit } };
  "/b/{businessId}/c/{customerId}/redeemables/voucher": {
    post: { body: VoucherWrite; answer: WrittenVoucher };
  };
}
