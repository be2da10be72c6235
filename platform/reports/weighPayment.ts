// What one payment adds to the sales figures. The dashboard has a reading of its own, and the tests hold the two
// against each other: this one shares no code with it.
import { CATALOGUE_TYPE } from "../../contracts/catalogue.ts";
import {
  PAYMENT_LOCATION,
  PAYMENT_METHOD,
  PAYMENT_PURPOSE,
  PAYMENT_RECORD_VERSION,
} from "../../contracts/payments.ts";
import type { Payment, PaymentItem, SubPayment } from "../../contracts/records/Payment.ts";

export interface Weight {
  /** Below 0 where goods are taken back. */
  sales: number;
  collection: number;
  liability: number;
  discount: number;
  points: number;
  tax: number;
  deposit: number;
  depositUsed: number;
  partialUsed: number;
  credit: number;
  creditUsed: number;
}

/** Stored value that is sold for less than it is worth is no loss of sales. */
export function weighPayment(payment: Payment): Weight {
  const weight = weighAll(payment);
  const isReturn = payment.items?.some((item) => item && (item.unitPrice ?? 0) < 0 && worth(item) === 0);
  return isReturn ? weight : { ...weight, sales: Math.max(weight.sales, 0) };
}

function weighAll(payment: Payment): Weight {
  const isEarly = (payment.version ?? PAYMENT_RECORD_VERSION.V1) < PAYMENT_RECORD_VERSION.V3;
  const isOnline = payment.paymentLocation === PAYMENT_LOCATION.ONLINE;
  const used = emptyPockets(payment, isEarly);
  if (!isEarly) used.deposit = findDeposit(payment) ?? used.deposit;
  const sold = { value: 0, credit: 0 };
  for (const item of isOnline ? [] : (payment.items ?? [])) {
    const value = item ? (isEarly ? worthBefore(item) : worth(item)) : 0;
    sold.value += value;
    if (!isEarly && item?.classification === CATALOGUE_TYPE.TOPUP_CREDIT) sold.credit += value;
  }
  const charged = (payment.totalIncludingTax ?? 0) + (isEarly ? 0 : (payment.rounding ?? 0));
  const fromPurse = used.balance + used.credit;
  const weight: Weight = {
    sales: -used.points,
    collection: charged - used.points,
    liability: charged - fromPurse,
    discount: used.points,
    points: used.points,
    tax: 0,
    deposit: 0,
    depositUsed: used.deposit,
    partialUsed: used.partial,
    credit: sold.credit,
    creditUsed: used.credit,
  };
  if (payment.purpose === PAYMENT_PURPOSE.DEPOSIT) {
    return { ...weight, collection: weight.collection - (isEarly ? 0 : fromPurse), deposit: charged };
  }
  if (payment.purpose === PAYMENT_PURPOSE.GENERAL && isOnline) {
    return isEarly ? weight : { ...weight, liability: weight.liability - used.deposit };
  }
  // An early record's total includes what was paid before; a later one's does not.
  const paidBefore = used.deposit + used.partial;
  return {
    ...weight,
    sales: weight.sales + charged - sold.value + (isEarly ? 0 : paidBefore),
    collection: weight.collection - fromPurse - (isEarly ? paidBefore : 0),
    liability: sold.value - fromPurse - paidBefore,
    discount: weight.discount + (payment.totalDiscountAmount ?? 0),
    tax: payment.totalTaxAmount ?? 0,
  };
}

type Pocket = "balance" | "credit" | "points" | "deposit" | "partial";

/** What was paid with something else than money, or earlier. */
function emptyPockets({ payments }: Payment, isEarly: boolean): Record<Pocket, number> {
  const pockets = { balance: 0, credit: 0, points: 0, deposit: 0, partial: 0 };
  for (const line of payments ?? []) {
    const pocket = line && findPocket(line, isEarly);
    if (pocket) pockets[pocket] += line.total ?? 0;
  }
  return pockets;
}

const POCKET_OF: Record<string, Pocket> = {
  [PAYMENT_METHOD.PROFILE_BALANCE]: "balance",
  [PAYMENT_METHOD.PROFILE_CREDIT]: "credit",
  [PAYMENT_METHOD.REWARD_PTS]: "points",
};

function findPocket({ type, paymentMethod = "" }: SubPayment, isEarly: boolean): Pocket | undefined {
  if (type === "DEPOSIT") return "deposit";
  if (isEarly && type === "PARTIAL") return "partial";
  const pocket = POCKET_OF[paymentMethod];
  return isEarly && pocket === "points" ? undefined : pocket;
}

function findDeposit({ previousPayments, totalPreviousPaidAmount }: Payment): number | undefined {
  if (!previousPayments?.length) return totalPreviousPaidAmount || undefined;
  return previousPayments.reduce(
    (sum, line) => sum + (line?.purpose === PAYMENT_PURPOSE.DEPOSIT ? (line.total ?? 0) : 0),
    0,
  );
}

/** The stored value that an item puts into the customer's hands, where a discount on its price takes nothing off. */
function worth({ topUpValue, classification, unitPrice, quantity, ...item }: PaymentItem): number {
  const count = quantity ?? 1;
  if (typeof topUpValue === "number") return topUpValue * count;
  const holdsValue =
    classification === CATALOGUE_TYPE.TOPUP || classification === CATALOGUE_TYPE.TOPUP_CREDIT;
  if (!holdsValue) return 0;
  if (typeof unitPrice === "number") return unitPrice * count;
  return item.subtotal ?? item.totalExcludingTax ?? item.total ?? 0;
}

const worthBefore = ({ classification, topUpValue, total }: PaymentItem) =>
  classification === CATALOGUE_TYPE.TOPUP ? (topUpValue ?? total ?? 0) : 0;
