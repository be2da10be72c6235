// What one payment was: a sale, money collected, stored value moved, tax and discount. Reports add these up.
import { CATALOGUE_TYPE } from "../../../contracts/catalogue.ts";
import {
  PAYMENT_LOCATION,
  PAYMENT_METHOD,
  PAYMENT_PURPOSE,
  PAYMENT_RECORD_VERSION,
  PAYMENT_STATUS,
} from "../../../contracts/payments.ts";
import type { Payment, PaymentItem, SubPayment } from "../../../contracts/records/Payment.ts";
import { isTakenBack } from "../../checkout/records/cart/lineKinds.ts";
import { sumOf } from "../../core/values/numbers.ts";

/** In the main unit of the payment's currency, and never rounded. */
export interface PaymentBreakdown {
  /** Stored value bought with this payment. */
  topUpAmountInThisBill: number;
  /** Stored value and deposits that this payment used up. */
  balanceUsageInThisBill: number;
  creditUsageInThisBill: number;
  depositUsageInThisBill: number;
  partialPaymentUsageInThisBill: number;
  partialPaymentInThisBill: number;
  /** By how much the payment changes what the business owes its customers. */
  totalLiabilities: number;
  /** The money that came in. */
  totalCollection: number;
  /** Below 0 where goods are taken back, and where stored value is sold for less than it is worth. */
  actualSales: number;
  /** Stored value alone never lowers it below 0. */
  totalSales: number;
  totalTax: number;
  totalDeposit: number;
  totalCredit: number;
  totalDiscount: number;
  totalRewardPtsDiscount: number;
}

const NOTHING: PaymentBreakdown = {
  topUpAmountInThisBill: 0,
  balanceUsageInThisBill: 0,
  creditUsageInThisBill: 0,
  depositUsageInThisBill: 0,
  partialPaymentUsageInThisBill: 0,
  partialPaymentInThisBill: 0,
  totalLiabilities: 0,
  totalCollection: 0,
  actualSales: 0,
  totalSales: 0,
  totalTax: 0,
  totalDeposit: 0,
  totalCredit: 0,
  totalDiscount: 0,
  totalRewardPtsDiscount: 0,
};

export function computePaymentBreakdown(payment: Payment | null | undefined): PaymentBreakdown {
  if (payment?.status !== PAYMENT_STATUS.PAID) return { ...NOTHING };
  const { V1, V3 } = PAYMENT_RECORD_VERSION;
  const figures = (payment.version ?? V1) >= V3 ? breakDown(payment) : breakDownEarlierRecord(payment);
  const { actualSales = 0 } = figures;
  const totalSales = takesGoodsBack(payment) ? actualSales : Math.max(actualSales, 0);
  return { ...NOTHING, ...figures, totalSales };
}

function breakDown(payment: Payment): Partial<PaymentBreakdown> {
  const { items, payments, previousPayments, totalPreviousPaidAmount, purpose } = payment;
  const isOnline = payment.paymentLocation === PAYMENT_LOCATION.ONLINE;
  const soldItems = isOnline ? [] : items;
  const topUp = sumOf(soldItems, valueOfTopUp);
  const creditTopUp = sumOf(soldItems, (item) =>
    item.classification === CATALOGUE_TYPE.TOPUP_CREDIT ? valueOfTopUp(item) : 0,
  );
  const balance = sumOf(payments, paidBy(PAYMENT_METHOD.PROFILE_BALANCE));
  const credit = sumOf(payments, paidBy(PAYMENT_METHOD.PROFILE_CREDIT));
  const rewards = sumOf(payments, paidBy(PAYMENT_METHOD.REWARD_PTS));
  const deposits = previousPayments?.length
    ? sumOf(previousPayments, (line) => (line.purpose === PAYMENT_PURPOSE.DEPOSIT ? line.total : 0))
    : totalPreviousPaidAmount || sumOf(payments, ofType("DEPOSIT"));
  const total = (payment.totalIncludingTax ?? 0) + (payment.rounding ?? 0);

  const figures = {
    topUpAmountInThisBill: topUp,
    balanceUsageInThisBill: balance,
    creditUsageInThisBill: credit,
    depositUsageInThisBill: deposits,
    totalCredit: creditTopUp,
    totalRewardPtsDiscount: rewards,
    // Points are no money: what they paid was given away.
    actualSales: 0 - rewards,
    totalDiscount: rewards,
  };
  if (purpose === PAYMENT_PURPOSE.DEPOSIT) {
    const totalLiabilities = total - balance - credit;
    const totalCollection = totalLiabilities - rewards;
    return { ...figures, totalLiabilities, totalCollection, totalDeposit: total };
  }
  if (purpose === PAYMENT_PURPOSE.GENERAL && isOnline) {
    const totalLiabilities = total - balance - credit - deposits;
    return { ...figures, totalLiabilities, totalCollection: total - rewards };
  }
  return {
    ...figures,
    actualSales: total - topUp + deposits - rewards,
    totalLiabilities: topUp - balance - credit - deposits,
    totalCollection: total - balance - credit - rewards,
    totalDiscount: (payment.totalDiscountAmount ?? 0) + rewards,
    totalTax: payment.totalTaxAmount ?? 0,
  };
}

/** Records below version 3 list what was paid before among the payment's own lines. */
function breakDownEarlierRecord(payment: Payment): Partial<PaymentBreakdown> {
  const { items, payments, purpose } = payment;
  const isOnline = payment.paymentLocation === PAYMENT_LOCATION.ONLINE;
  const topUp = sumOf(isOnline ? [] : items, (item) =>
    item.classification === CATALOGUE_TYPE.TOPUP ? (item.topUpValue ?? item.total) : 0,
  );
  const deposits = sumOf(payments, ofType("DEPOSIT"));
  const partial = sumOf(payments, ofType("PARTIAL"));
  const paidNow = payments?.filter(({ type }) => type !== "PARTIAL");
  const balance = sumOf(paidNow, paidBy(PAYMENT_METHOD.PROFILE_BALANCE));
  const credit = sumOf(paidNow, paidBy(PAYMENT_METHOD.PROFILE_CREDIT));
  const total = payment.totalIncludingTax ?? 0;

  const figures = {
    topUpAmountInThisBill: topUp,
    balanceUsageInThisBill: balance,
    creditUsageInThisBill: credit,
    depositUsageInThisBill: deposits,
    partialPaymentUsageInThisBill: partial,
  };
  const isDeposit = purpose === PAYMENT_PURPOSE.DEPOSIT;
  if (isDeposit || (purpose === PAYMENT_PURPOSE.GENERAL && isOnline)) {
    const totalLiabilities = total - balance - credit;
    return { ...figures, totalLiabilities, totalCollection: total, totalDeposit: isDeposit ? total : 0 };
  }
  return {
    ...figures,
    actualSales: total - topUp,
    totalLiabilities: topUp - balance - credit - deposits - partial,
    totalCollection: total - balance - credit - deposits - partial,
    totalDiscount: payment.totalDiscountAmount ?? 0,
    totalTax: payment.totalTaxAmount ?? 0,
  };
}

/** The stored value that an item gives the customer. What is taken off its price takes nothing off that. */
export function valueOfTopUp(item: PaymentItem): number {
  const { classification, topUpValue, unitPrice, quantity, subtotal, totalExcludingTax, total } = item;
  const isTopUp = classification === CATALOGUE_TYPE.TOPUP || classification === CATALOGUE_TYPE.TOPUP_CREDIT;
  const unitValue = topUpValue ?? (isTopUp ? unitPrice : 0);
  return typeof unitValue === "number"
    ? unitValue * (quantity ?? 1)
    : (subtotal ?? totalExcludingTax ?? total ?? 0);
}

const takesGoodsBack = ({ items }: Payment): boolean =>
  (items ?? []).filter(Boolean).some((item) => isTakenBack(item) && valueOfTopUp(item) === 0);

const ofType = (type: SubPayment["type"]) => (line: SubPayment) => (line.type === type ? line.total : 0);

/** A deposit counts as one, however it was paid. */
const paidBy = (method: PAYMENT_METHOD) => (line: SubPayment) =>
  line.paymentMethod === method && line.type !== "DEPOSIT" ? line.total : 0;
