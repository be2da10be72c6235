// The one place where a cart's totals come from. Each step reads what the steps before it have written, and every
// amount that it writes is a whole number of cents.
import { replaceEqualDeep } from "@tanstack/react-query";
import { VALUE_TYPE } from "../../../../contracts/catalogue.ts";
import { PAYMENT_METHOD } from "../../../../contracts/payments.ts";
import {
  type CartItem,
  type CheckoutCart,
  CUSTOM_DISCOUNT_NAME,
  CUSTOM_TAX_NAME,
  type EvaluatedCart,
} from "../../../../contracts/records/CheckoutCart.ts";
import type { PosSettings } from "../../../../contracts/records/PosSettings.ts";
import { isRewardPtsEligibleItem, isTaxFree } from "../../../../rules/saleItems.ts";
import { logger } from "../../../core/logging/logger.ts";
import { DEFAULT_TIME_ZONE } from "../../../core/time/DEFAULT_TIME_ZONE.ts";
import { roundedNumberOr, sumOf } from "../../../core/values/numbers.ts";
import { recomputeItemCommissions } from "../commission/applyItemCommission.ts";
import { sumPaymentLines } from "../payment/paymentLines.ts";
import { ZERO_EVALUATED_CART } from "./createEmptyCart.ts";
import {
  addDiscountRow,
  applyDiscountProgram,
  getDiscountableRest,
  getLineRest,
} from "./discountPrograms.ts";
import { isRepayment, isReturn } from "./lineKinds.ts";
import { sumMoney, toMoney } from "./money.ts";

/**
 * All of it may be missing. With no settings at all the total is still rounded, since only the
 * rule "never" or a payment other than cash under "onlyWhenPayByCash" prevents it.
 */
export interface Till {
  /** The cash rounding depends on the settings and on the `referenceId` of the chosen method. */
  posSettings?: PosSettings | null;
  paymentMethod?: string;
  /** The business's, by which a voucher's last day ends. */
  timeZone?: string;
}

/**
 * The order matters. Offers come before the typed discount, which gets only what they leave;
 * charges come before tax, so that they are taxed too; earlier payments are taken off before
 * rounding, so that the remainder is what gets rounded.
 */
const STEPS: ((cart: CheckoutCart, till: Till) => CheckoutCart)[] = [
  handleResetCartEvaluation,
  handleAggregateAllItems,
  handleEvaluateAllDiscountProgram,
  handleApplyDiscounts,
  handleRecalculateCommissions,
  handleApplyOtherCharges,
  handleApplyTax,
  handleApplyPreviousPayments,
  handleApplyGovRounding,
  handleApplyOtherPayments,
];

/**
 * A step that fails is left out, and without it the bill cannot be paid. Commissions are no part of the sum.
 * What has not changed stays the same object, so that it is not drawn again.
 */
export function evaluateCart(cart: CheckoutCart, till: Till = {}): CheckoutCart {
  let evaluated = cart;
  let isIncomplete = false;
  for (const step of STEPS) {
    try {
      // The assignment happens only if the step returns, so after a failure the next step goes on
      // from the last good cart.
      evaluated = step(evaluated, till);
    } catch (error) {
      const isCommission = step === handleRecalculateCommissions;
      logger.error(isCommission ? "Error in handleRecalculateCommissions:" : "Error occurred", error);
      isIncomplete ||= !isCommission;
    }
  }
  return replaceEqualDeep(cart, isIncomplete ? write(evaluated, { isIncomplete }) : evaluated);
}

/**
 * Rounds to the nearest 0.05: 119.94 gives 119.95 with 0.01 rounded off, and 10.02 gives 10.00
 * with -0.02. The sign tells what was added to the total.
 */
export function shouldApplyRounding({ total, paymentMethod, posSettings }: Till & { total: number }) {
  const rule = posSettings?.roundingSettings;
  const applies = rule === "onlyWhenPayByCash" ? paymentMethod === PAYMENT_METHOD.CASH : rule !== "never";
  const roundedValue = toMoney(applies ? Math.round(total * 20) / 20 : total);
  return { roundedValue, roundedOffAmount: toMoney(roundedValue - total) };
}

/**
 * Copies the cart and its totals instead of changing them, because every evaluation starts from
 * the one shared `ZERO_EVALUATED_CART`.
 */
const write = (cart: CheckoutCart, totals: Partial<EvaluatedCart>): CheckoutCart => ({
  ...cart,
  evaluatedCart: { ...cart.evaluatedCart, ...totals },
});

function handleResetCartEvaluation(cart: CheckoutCart): CheckoutCart {
  // Free lines from the last evaluation go first. The discount programs add them again, and they
  // would pile up otherwise.
  const items = cart.items.filter((item) => !item.isAutoAddedComplimentaryItem);
  return { ...cart, items, evaluatedCart: ZERO_EVALUATED_CART };
}

/**
 * Repayment lines count in the net amount but not in the discountable one: goods of 150 and a
 * repayment of 20 give 170 and 150. `totalExcludingTax` is set here already, because offers with a
 * minimum price compare it, before any discount is taken off.
 */
function handleAggregateAllItems(cart: CheckoutCart): CheckoutCart {
  const net = sumMoney(cart.items, (item) => item.totalExcludingTax);
  const discounted = cart.items.filter((item) => !isRepayment(item));
  const earning = cart.items.filter(isRewardPtsEligibleItem);
  return write(cart, {
    totalNetAmount: net,
    discountableAmount: sumMoney(discounted, (item) => item.totalExcludingTax),
    totalExcludingTax: net,
    rewardPtsCollected: roundedNumberOr(
      sumOf(earning, (item) => (item.rewardPtsCollectedPerItem ?? 0) * (item.quantity ?? 0)),
    ),
  });
}

function handleEvaluateAllDiscountProgram(
  start: CheckoutCart,
  { timeZone = DEFAULT_TIME_ZONE }: Till,
): CheckoutCart {
  // Each entry works on the cart that the entries before it have left, so their order can change
  // the result. A string is the reason why an entry gives nothing: the cart stays as it was, and
  // the reason is kept under the entry's id.
  return (start.discountPrograms ?? []).reduce((cart, entry) => {
    const applied = applyDiscountProgram({ groupedDiscountProgram: entry, cart, timeZone });
    if (typeof applied !== "string") return applied;
    const { cartErrorMessages } = cart.evaluatedCart;
    return write(cart, { cartErrorMessages: { ...cartErrorMessages, [entry.cartItemId]: applied } });
  }, start);
}

function handleApplyDiscounts(start: CheckoutCart): CheckoutCart {
  // The typed discount becomes the last row and is capped like the others: if offers took 30 off
  // 100, a typed 80% takes 70.
  const cart = addDiscountRow(start, {
    discountProgramId: CUSTOM_DISCOUNT_NAME,
    discountName: CUSTOM_DISCOUNT_NAME,
    discountType: start.discount.type,
    discountAmount: start.discount.value,
    discountRate: start.discount.percentage,
  });
  const { totalNetAmount, billWideDiscounts } = cart.evaluatedCart;
  const totalDiscountAmount = sumMoney(billWideDiscounts, (row) => row.discountAmount);
  return write(cart, {
    totalDiscountAmount,
    totalExcludingTax: toMoney(totalNetAmount - totalDiscountAmount),
    taxFreeAmount: getTaxFreeAmount(cart),
  });
}

/** Discounts on the whole bill lower each line by its share, and offers for one line that line alone. */
function getTaxFreeAmount(cart: CheckoutCart): number {
  // Example: a taxed line of 100, a tax-free one of 50, a repayment of 20, and 10% off the bill.
  // The rest is 135, the tax-free share 135 * 50 / 150 = 45, and the result 170 - 150 + 45 = 65.
  // Of the total of 155 that leaves 90 taxable, which is the 100 less its 10%.
  const { totalNetAmount, discountableAmount = 0 } = cart.evaluatedCart;
  const lowered = cart.items.filter((line) => !isRepayment(line));
  const worthOf = (lines: CartItem[]) => sumMoney(lines, (line) => getLineRest(cart, line));
  const whole = worthOf(lowered);
  const taxFree = worthOf(lowered.filter(isTaxFree));
  // Goods taken back may make up for the credit that is bought, and their tax goes back all the same.
  const share = whole === 0 ? taxFree : (getDiscountableRest(cart) * taxFree) / whole;
  return toMoney(totalNetAmount - discountableAmount + share);
}

function handleRecalculateCommissions(cart: CheckoutCart): CheckoutCart {
  const { commissionPattern, evaluatedCart } = cart;
  if (!commissionPattern) return cart;
  const { billWideDiscounts } = evaluatedCart;
  const recomputed = recomputeItemCommissions({ cart, commissionPattern, billWideDiscounts });
  // Results are matched to lines by position, so they must come in the order of `cart.items`. An
  // overwrite for either sales or services keeps the whole line as it is.
  const items = cart.items.map((item, index) => {
    const isFixed = item.commission?.sales?.commsOverwrite || item.commission?.services?.commsOverwrite;
    return isFixed ? item : (recomputed[index] ?? item);
  });
  return { ...cart, items };
}

/** Without a line that bears charges not even a fixed amount is charged. A return pays it back, whatever its sign. */
function chargeFixed({ items }: CheckoutCart, amount = 0): number {
  // This also holds for an empty cart, so a fixed charge or tax is not owed before there is a
  // line.
  if (items.every(isTaxFree)) return 0;
  return isReturn(items) ? -Math.abs(amount) : amount;
}

/**
 * Reads the running total, so its result grows between steps: 155 - 65 = 90 when charges are
 * worked out, and 99 for the tax once a charge of 10% has been added.
 */
const getTaxableAmount = ({ totalExcludingTax, taxFreeAmount = 0 }: EvaluatedCart): number =>
  totalExcludingTax - taxFreeAmount;

function handleApplyOtherCharges(cart: CheckoutCart): CheckoutCart {
  const base = getTaxableAmount(cart.evaluatedCart);
  // Percentages all use the same base and do not build on each other. The computed amount replaces
  // the configured one in the row.
  const billWideCharges = Object.values(cart.otherCharges ?? {}).map((charge) => ({
    ...charge,
    chargeAmount: toMoney(
      charge.chargeType === VALUE_TYPE.Amount
        ? chargeFixed(cart, charge.chargeAmount)
        : (base * toMoney(charge.chargeRate)) / 100,
    ),
  }));
  const totalChargeAmount = sumMoney(billWideCharges, (charge) => charge.chargeAmount);
  return write(cart, {
    billWideCharges,
    totalChargeAmount,
    totalExcludingTax: toMoney(cart.evaluatedCart.totalExcludingTax + totalChargeAmount),
  });
}

function handleApplyTax(cart: CheckoutCart): CheckoutCart {
  const base = getTaxableAmount(cart.evaluatedCart);
  const { type, percentage, value } = cart.tax;
  // A percentage is taken of the goods and charges that bear tax: 6% of 99 is 5.94. A fixed tax
  // ignores the base but follows the same rules as a fixed charge.
  const taxAmount = toMoney(
    type === VALUE_TYPE.Amount ? chargeFixed(cart, value) : (toMoney(percentage) / 100) * base,
  );
  return write(cart, {
    billWideTaxes: [{ taxName: CUSTOM_TAX_NAME, taxType: type, taxRate: percentage, taxAmount }],
    totalTaxAmount: taxAmount,
    totalIncludingTax: toMoney(cart.evaluatedCart.totalExcludingTax + taxAmount),
  });
}

function handleApplyPreviousPayments(cart: CheckoutCart): CheckoutCart {
  const totalPreviousPaidAmount = sumPaymentLines(cart.paymentsFromLinkedBooking);
  // From here on `totalIncludingTax` means what is left after the booking's payments, while the
  // tax and charge totals still cover the whole sale. It turns negative if more was paid before
  // than the sale costs.
  const totalIncludingTax = toMoney(cart.evaluatedCart.totalIncludingTax - totalPreviousPaidAmount);
  return write(cart, { totalPreviousPaidAmount, totalIncludingTax });
}

function handleApplyGovRounding(cart: CheckoutCart, till: Till): CheckoutCart {
  // The chosen payment method can change the payable amount here, so a cart has to be evaluated
  // again when the method changes.
  const rounded = shouldApplyRounding({ ...till, total: cart.evaluatedCart.totalIncludingTax });
  return write(cart, { totalPayableAmount: rounded.roundedValue, rounding: rounded.roundedOffAmount });
}

function handleApplyOtherPayments(cart: CheckoutCart): CheckoutCart {
  const totalPaidAmount = sumPaymentLines(cart.payments);
  // Measured against the rounded amount, so that paying exactly what is asked leaves 0. Paying
  // more makes it negative.
  const totalUnpaidAmount = toMoney(cart.evaluatedCart.totalPayableAmount - totalPaidAmount);
  return write(cart, { totalPaidAmount, totalUnpaidAmount });
}
