// What a cart takes from its customer's packages, vouchers, credit and points.
import i18next from "i18next";
import { ITEM_PURPOSE, PAYMENT_METHOD } from "../../../../contracts/payments.ts";
import {
  type CartItem,
  type CheckoutCart,
  MAIN_CREDIT_ID,
} from "../../../../contracts/records/CheckoutCart.ts";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import type { PaymentItem, SubPayment } from "../../../../contracts/records/Payment.ts";
import type { CustomerCredit } from "../../../../contracts/records/Redeemables.ts";
import { isSameChoice } from "../../../../rules/visitParts.ts";
import { sumOf } from "../../../core/values/numbers.ts";
import { findHindrance } from "../../../customers/records/redeemables/redeemableValidity.ts";
import { getBuiltPurpose } from "../cart/buildCartItem.ts";
import { sumMoney, toMoney } from "../cart/money.ts";
import { isRedeemed, recomputeCartItem } from "../cart/recomputeCartItem.ts";
import { countRedeemedUnits, listRedeemablePackageItems } from "../packageItems.ts";
import { CUSTOMER_PAYMENT_METHODS } from "../paymentMethods.ts";
import { listCreditSources } from "./creditSources.ts";

const isFromPackage = ({ purposeId }: CartItem) => purposeId === ITEM_PURPOSE.PACKAGE;
export const isPaidInPoints = ({ purposeId }: CartItem) => purposeId === ITEM_PURPOSE.REWARD_PTS_REDEEM;

/** What all units of a line that is redeemed for points cost. */
export const getPointsOf = ({ rewardPtsRedemptedPerItem = 0, quantity = 0 }: CartItem): number =>
  toMoney(rewardPtsRedemptedPerItem * quantity);

interface Exception {
  exceptCartItemId?: string;
  exceptPaymentId?: string;
}

/** The points held, less what the rest of the cart spends. Below 0 when that is more. */
export const getAvailablePoints = (cart: CheckoutCart, exception?: Exception): number =>
  toMoney((Number(cart.customer?.rewardPts) || 0) - getSpentPoints(cart, exception));

/** For items, and to pay the bill. */
export function getSpentPoints(
  cart: CheckoutCart,
  { exceptCartItemId, exceptPaymentId }: Exception = {},
): number {
  const items = cart.items.filter((item) => isPaidInPoints(item) && item.cartItemId !== exceptCartItemId);
  const payments = cart.payments.filter(({ id }) => id !== exceptPaymentId);
  return toMoney(sumOf(items, getPointsOf) + sumOf(payments, (line) => line.rewardPtsRedempted));
}

/** `lines` are the payment lines that would be recorded. */
export const drawsOnStoredValue = (cart: CheckoutCart, lines: readonly SubPayment[]): boolean =>
  cart.items.some((item) => isFromPackage(item) || isPaidInPoints(item)) ||
  Boolean(cart.discountPrograms?.some(({ type }) => type === "voucher")) ||
  lines.some(({ paymentMethod = "" }) => CUSTOMER_PAYMENT_METHODS.includes(paymentMethod));

/** Says what the cart takes more of than the customer holds, if anything. */
export function findShortage(
  cart: CheckoutCart,
  lines: readonly SubPayment[],
  timeZone: string,
): string | undefined {
  const { customer = { customerId: "" } } = cart;
  return (
    findShortUnits(cart.items, customer.credits ?? []) ??
    findShortVoucher(cart, customer, timeZone) ??
    findShortCredit(lines, customer, timeZone) ??
    findShortPoints(cart)
  );
}

/**
 * A line that costs money although its customer has a unit of the item left, in a package that still counts. A unit
 * without a variant is good for all of them.
 */
export function findChargedHolding(
  { items, customer }: { items: readonly PaymentItem[]; customer?: Customer | undefined },
  timeZone: string,
): PaymentItem | undefined {
  const { expandedCredits } = listRedeemablePackageItems(customer?.credits ?? [], timeZone, false);
  const left = expandedCredits
    .map(({ selectedItem }) => selectedItem)
    .filter((item) => item.count > countRedeemedUnits(items, item));
  return items.find(
    (line) =>
      !isRedeemed(line) &&
      (line.totalExcludingTax ?? 0) > 0 &&
      left.some(
        ({ id, variantId }) =>
          id === line.id && (!variantId || !line.variantId || variantId === line.variantId),
      ),
  );
}

/** The cart without what it had taken from a customer who is no longer on it. */
export const dropStoredValue = (cart: CheckoutCart): CheckoutCart => ({
  ...cart,
  items: cart.items
    .filter((item) => !isFromPackage(item))
    .map((item) =>
      isPaidInPoints(item)
        ? recomputeCartItem(
            { ...item, purposeId: getBuiltPurpose(item) },
            cart.commissionPattern,
            cart.rewardProgram,
          )
        : item,
    ),
  discountPrograms: cart.discountPrograms?.filter(({ type }) => type !== "voucher"),
  creditSelections: undefined,
  payments: cart.payments.filter(
    ({ paymentMethod = "" }) => !CUSTOMER_PAYMENT_METHODS.includes(paymentMethod),
  ),
});

const explain = (name: string | undefined, wanted: number, held: number): string | undefined =>
  wanted > held ? i18next.t("SaleTakesMoreThanHeld", { name: name || "-", wanted, held }) : undefined;

/** A line that names its package must fit into that one; all lines of an item must fit into all packages. */
function findShortUnits(items: readonly CartItem[], credits: readonly CustomerCredit[]): string | undefined {
  const redeemed = items.filter(isFromPackage);
  for (const { id = "", variantId, name, redeemPackageId } of redeemed) {
    for (const creditId of new Set([redeemPackageId, undefined])) {
      const held = credits
        .filter(({ customerCreditId }) => creditId === undefined || customerCreditId === creditId)
        .flatMap((credit) => credit.items ?? [])
        .filter((item) => isSameChoice(item, { id, variantId }));
      const wanted = countRedeemedUnits(redeemed, { id, variantId }, creditId);
      const shortage = explain(
        name,
        wanted,
        sumOf(held, ({ count }) => count),
      );
      if (shortage) return shortage;
    }
  }
  return undefined;
}

/** A voucher that gives nothing is not used up. */
function findShortVoucher(cart: CheckoutCart, { vouchers }: Customer, timeZone: string): string | undefined {
  const used = (cart.discountPrograms ?? []).flatMap(({ voucher, cartItemId }) =>
    voucher && !cart.evaluatedCart.cartErrorMessages?.[cartItemId] ? voucher : [],
  );
  for (const { customerVoucherId, voucher } of used) {
    const isSame = (other: { customerVoucherId: string }) => other.customerVoucherId === customerVoucherId;
    const held = vouchers?.find(isSame);
    const shortage = explain(voucher.name, used.filter(isSame).length, held?.count ?? 0);
    if (shortage) return shortage;
    // It may have ended since it was added, or have been changed.
    const hindrance = findHindrance(held, timeZone);
    if (hindrance) return `${voucher.name || "-"}: ${i18next.t(hindrance)}`;
  }
  return undefined;
}

/** A credit that has expired since it was picked holds nothing. */
function findShortCredit(
  lines: readonly SubPayment[],
  customer: Customer,
  timeZone: string,
): string | undefined {
  const drawing = lines.filter(({ paymentMethod }) => paymentMethod === PAYMENT_METHOD.PROFILE_CREDIT);
  for (const { redeemCreditId } of drawing) {
    const { credit, available: held = 0 } =
      listCreditSources(customer, timeZone).find(
        ({ creditId }) => creditId === (redeemCreditId ?? MAIN_CREDIT_ID),
      ) ?? {};
    const wanted = sumMoney(drawing, (line) => (line.redeemCreditId === redeemCreditId ? line.total : 0));
    const shortage = wanted > 0 && explain(credit?.packageName ?? i18next.t("PROFILE_CREDIT"), wanted, held);
    if (shortage) return shortage;
  }
  return undefined;
}

function findShortPoints(cart: CheckoutCart): string | undefined {
  const held = toMoney(cart.customer?.rewardPts);
  const wanted = getSpentPoints(cart);
  return wanted > 0 ? explain(i18next.t("REWARD_PTS"), wanted, held) : undefined;
}
