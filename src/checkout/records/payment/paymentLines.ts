// The lines by which a bill is paid. A cart holds one for each id, and a new one takes the place of the old.
import { PAYMENT_METHOD } from "../../../../contracts/payments.ts";
import {
  type CheckoutCart,
  type CreditSelection,
  MAIN_CREDIT_ID,
} from "../../../../contracts/records/CheckoutCart.ts";
import type { Payment, SubPayment } from "../../../../contracts/records/Payment.ts";
import type { PaymentMethodEntry } from "../../../../contracts/records/PosSettings.ts";
import { readTypedAmount } from "../../../core/money/formatMoney.ts";
import { formatPaymentId } from "../../../payments/records/paymentTexts.ts";
import { sumMoney, toMoney } from "../cart/money.ts";

const { CASH, PROFILE_CREDIT } = PAYMENT_METHOD;

export const sumPaymentLines = (lines: readonly SubPayment[] | null | undefined): number =>
  sumMoney(lines, ({ price_amount = 0, quantity = 0 }) => price_amount * quantity);

export const getUnpaidAmount = (cart: CheckoutCart): number => cart.evaluatedCart.totalUnpaidAmount ?? 0;

export const getPaidBy = (cart: CheckoutCart, method: string | undefined): number =>
  sumPaymentLines(cart.payments.filter(({ paymentMethod }) => paymentMethod === method));

/** What a line that replaces all of this method may pay: the unpaid amount, and what they have paid. */
export const getAmountDue = (cart: CheckoutCart, method: string | undefined): number =>
  toMoney(getUnpaidAmount(cart) + getPaidBy(cart, method));

/**
 * What the next entry by this method may pay, and the amount of its line to which that is added: two friends may both pay
 * in cash. Once nothing is unpaid, the entry takes the line's place. So it does when the bill has grown since the line left
 * change, none of which has been given back yet.
 */
export function describeNextPart(cart: CheckoutCart, method: string | undefined) {
  const unpaid = getUnpaidAmount(cart);
  const leftChange = cart.payments.some(
    ({ paymentMethod, cashChange = 0 }) => paymentMethod === method && cashChange > 0,
  );
  return unpaid > 0 && !leftChange
    ? { due: unpaid, paidBefore: getPaidBy(cart, method) }
    : { due: getAmountDue(cart, method), paidBefore: 0 };
}

export const createPaymentLine = (
  method: string,
  amount: number,
  more?: Partial<SubPayment>,
): SubPayment => ({
  id: method,
  name: method,
  paymentMethod: method,
  price_amount: toMoney(amount),
  quantity: 1,
  total: toMoney(amount),
  ...more,
});

export const createPartialLine = (
  { referenceId, name }: Pick<PaymentMethodEntry, "referenceId" | "name">,
  amount: number,
  more?: Partial<SubPayment>,
): SubPayment => createPaymentLine(referenceId, amount, { name, type: "PARTIAL", ...more });

/** A line with a quantity below 0 only removes the old one. */
export function putPaymentLine(cart: CheckoutCart, line: SubPayment): CheckoutCart {
  const { payments } = cart;
  if ((line.quantity ?? 0) < 0) return { ...cart, payments: payments.filter(({ id }) => id !== line.id) };
  const index = payments.findIndex(({ id }) => id === line.id);
  return { ...cart, payments: index < 0 ? [...payments, line] : payments.with(index, line) };
}

/** The cart with what was received in its cash line, up to what is due. More than that is given back as change. */
export function applyCashTendered(cart: CheckoutCart, received: number, currency?: string): CheckoutCart {
  const { due, paidBefore } = describeNextPart(cart, CASH);
  const handedOver = toMoney(received);
  const cashChange = getCashChange(due, handedOver, currency);
  const amount = cashChange < 0 ? handedOver : due;
  if (amount <= 0) return cart;
  const change = cashChange > 0 ? { cashTendered: toMoney(paidBefore + handedOver), cashChange } : undefined;
  return putPaymentLine(
    cart,
    createPartialLine({ referenceId: CASH, name: CASH }, paidBefore + amount, change),
  );
}

/** Below 0 while some is missing. */
export const getCashChange = (due: number, received: number, currency?: string): number =>
  toMoney(readTypedAmount(received, due, currency) - due);

/** The selections take the place of all credit on the cart. Credit that pays the whole bill alone needs no line yet. */
export function applyCreditSelections(cart: CheckoutCart, selections: CreditSelection[]): CheckoutCart {
  const others = cart.payments.filter(({ paymentMethod }) => paymentMethod !== PROFILE_CREDIT);
  const lines = creditSelectionsToSubPayments(selections);
  if (cart.payments.length === 0 && sumPaymentLines(lines) === getUnpaidAmount(cart)) {
    return { ...cart, creditSelections: selections };
  }
  const partial = lines.map((line): SubPayment => ({ ...line, type: "PARTIAL" }));
  return { ...cart, creditSelections: undefined, payments: [...others, ...partial] };
}

export const creditSelectionsToSubPayments = (selections: readonly CreditSelection[]): SubPayment[] =>
  selections
    .filter(({ amount }) => amount > 0)
    .map(({ creditId, amount }) =>
      createPaymentLine(PROFILE_CREDIT, amount, {
        id: `${PROFILE_CREDIT}-${creditId}`,
        ...(creditId !== MAIN_CREDIT_ID && { redeemCreditId: creditId }),
      }),
    );

/** A booking's deposit, as it is taken off the bill. */
export const toPreviousSubPayment = (deposit: Payment): SubPayment => ({
  id: deposit.paymentId,
  name: `${deposit.purpose} ${formatPaymentId(deposit.paymentId)}`,
  type: "PREVIOUS",
  purpose: deposit.purpose,
  customerName: deposit.customerName,
  paymentMethod: deposit.paymentMode,
  price_amount: deposit.totalIncludingTax,
  quantity: 1,
  total: deposit.totalIncludingTax,
});
