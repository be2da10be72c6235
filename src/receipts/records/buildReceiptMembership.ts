// What a receipt says about the customer's stored value.
import type { Payment } from "../../../contracts/records/Payment.ts";
import type { CustomerCredit, CustomerVoucher } from "../../../contracts/records/Redeemables.ts";
import { isCreditPackage } from "../../../rules/redeemables.ts";
import { DEFAULT_TIME_ZONE } from "../../core/time/DEFAULT_TIME_ZONE.ts";
import {
  isRedeemableExpired,
  isRedeemableFullyRedeemed,
  isRedeemableInactive,
} from "../../customers/records/redeemables/redeemableValidity.ts";
import type { ReceiptContext } from "./ReceiptProps.ts";

/** Each is absent when it has nothing to show. */
interface ReceiptMembership {
  /**
   * Zero is printed; just a balance that is not a number is left out.
   */
  formattedRemainingBalance?: string | undefined;
  formattedRewardPoints?: string | undefined;
  /**
   * The customer's own credit and the balances of their credit packages in one sum.
   */
  formattedRemainingCredit?: string | undefined;
  /**
   * The parts of that sum, beginning with the default credit.
   */
  formattedActiveCredits?: string[] | undefined;
  /**
   * Packages that hold items rather than credit, with one text for each item left.
   */
  formattedActivePackages?: string[] | undefined;
  formattedActiveVouchers?: string[] | undefined;
}

/**
 * Reads the holdings first, then shapes each field by its own switch. Balance, points and credit
 * also need a customer id on the payment; packages and vouchers need just their switch and
 * something to list.
 */
export function buildReceiptMembership(
  payment: Payment,
  context: ReceiptContext,
  money: (amount: number) => string,
): ReceiptMembership {
  const { posSettings: shows = {} } = context;
  const held = readHoldings(payment, context);
  // With neither a usable snapshot nor a customer, no field is set, not even "0 pts".
  if (!held) return {};
  const { balance, points = 0, credit, credits, vouchers } = held;
  const creditPackages = credits.filter(isCreditPackage);
  // With 20 of default credit and packages of 30 and 50, this is 80 and the remaining credit reads
  // 100. A package without a balance adds 0.
  const packageCredit = creditPackages.reduce((sum, { creditBalance = 0 }) => sum + creditBalance, 0);
  const isCustomer = Boolean(payment.customerId);
  const showsCredits = isCustomer && shows.showCustomerCredits;
  const isDetailed = Boolean(shows.detailedReceipt);
  // Credits are broken down only when there is a credit package; without one, the default credit
  // would repeat the remaining credit. Missing points count as 0, whereas a missing balance or
  // credit hides its line.
  return {
    formattedRemainingBalance:
      isCustomer && shows.showCustomerBalance && typeof balance === "number" ? money(balance) : undefined,
    formattedRewardPoints: isCustomer && shows.showCustomerRewardPts ? `${points} pts` : undefined,
    formattedRemainingCredit:
      showsCredits && typeof credit === "number" ? money(credit + packageCredit) : undefined,
    formattedActiveCredits: listIf(showsCredits && creditPackages.length > 0, [
      `Default credit: ${money(credit ?? 0)}`,
      ...creditPackages.map(
        (one) => `${one.packageName || "Credit package"}: ${money(one.creditBalance ?? 0)}`,
      ),
    ]),
    formattedActivePackages: listIf(
      shows.showCustomerActivePackage,
      credits.filter((one) => !isCreditPackage(one)).flatMap((one) => describeBundle(one, isDetailed)),
    ),
    formattedActiveVouchers: listIf(
      shows.showCustomerVouchers,
      vouchers
        .filter(({ status, count }) => status === "active" && count > 0)
        .map((one) => describeVoucher(one, isDetailed)),
    ),
  };
}

/** Absent when nobody has read what the customer holds. What has ended or is used up is left out. */
function readHoldings({ customerMembershipSnapshot: snapshot, createdAt }: Payment, context: ReceiptContext) {
  const { customer, latestMembershipData, timeZone = DEFAULT_TIME_ZONE } = context;
  // The snapshot taken with the payment comes first, unless the latest data is asked for. Without
  // a snapshot the customer's present holdings serve.
  if (snapshot && !latestMembershipData) {
    // Expiry is measured at the time of payment, so a package that has expired since then is still
    // listed on a reprint.
    const counts = (held: CustomerCredit | CustomerVoucher) =>
      !isRedeemableExpired(held, timeZone, createdAt) && !isRedeemableFullyRedeemed(held);
    // The empty `customerCreditId` comes before the spread, so an id that the entry does carry
    // replaces it.
    return {
      balance: snapshot.balanceToDate,
      points: snapshot.rewardPtsToDate,
      credit: snapshot.creditToDate,
      // Snapshots name the id otherwise, and the validity rules know a credit by it.
      credits: (snapshot.activePackages ?? [])
        .map((one): CustomerCredit => ({ customerCreditId: "", ...one }))
        .filter(counts),
      vouchers: (snapshot.activeVouchers ?? []).filter(counts),
    };
  }
  // No time of payment is passed here, as these are present holdings.
  const countsNow = (held: CustomerCredit | CustomerVoucher) => !isRedeemableInactive(held, timeZone);
  // Without a customer this is null or undefined, which the caller takes as nothing read.
  return (
    customer && {
      balance: customer.balance,
      points: customer.rewardPts,
      credit: customer.credit,
      credits: (customer.credits ?? []).filter(countsNow),
      vouchers: (customer.vouchers ?? []).filter(countsNow),
    }
  );
}

/**
 * Items with a count of zero or none are skipped, so a package whose items are used up adds no
 * text. Three left of "Facial" in "Spa Plan" read "Spa Plan: 3 x Facial", with the variant in
 * brackets on detailed receipts.
 */
const describeBundle = ({ packageName, items }: CustomerCredit, isDetailed: boolean) =>
  (items ?? [])
    .filter(({ count }) => count)
    .map(({ count, name = "", variantName }) => {
      const variant = isDetailed && variantName ? ` (${variantName})` : "";
      return `${packageName || "Other Redeemable Items"}: ${count} x ${name}${variant}`;
    });

/**
 * The name may stand on the entry itself or on the voucher within it; the entry's own comes first.
 * The caller has already dropped vouchers that are not active or have no count.
 */
function describeVoucher(held: CustomerVoucher & { voucherName?: string }, isDetailed: boolean): string {
  const { voucherName, voucher, count } = held;
  const description = isDetailed && voucher?.description ? ` - ${voucher.description}` : "";
  return `${voucherName || voucher?.name || "Voucher"}: ${count} x available${description}`;
}

/**
 * Turns an empty list into undefined, so that a heading need not stand over nothing. The texts are
 * built before the switch is looked at, so building them must work for hidden lists too.
 */
const listIf = (isShown: boolean | undefined, texts: string[]) =>
  isShown && texts.length > 0 ? texts : undefined;
