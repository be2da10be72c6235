// What a payment moves besides money: the customer's stored value and the stock.
import { CATALOGUE_TYPE } from "../../contracts/catalogue.ts";
import { ITEM_PURPOSE, PAYMENT_METHOD, PAYMENT_STATUS } from "../../contracts/payments.ts";
import type { Payment, PaymentItem, SubPayment } from "../../contracts/records/Payment.ts";
import { getUnitPoints } from "../../rules/saleItems.ts";
import { toCents } from "../money.ts";

export interface Movement {
  category: "customerBalance" | "customerCredit" | "customerRewardPts" | "productStockCount";
  /** The product, or the credit that was drawn on; missing for what the customer has in general. */
  resourceId?: string;
  /** Below 0 it takes away. */
  amount: number;
}

/** What is left to move when a payment takes the place of its earlier self, or of none. */
export const compareMovements = (before: Payment | undefined, after: Payment): Movement[] =>
  subtract(listMovements(after), listMovements(before));

/** The same for what is spent alone: a sale cannot be paid with the points that it earns, nor do these cost any. */
export const compareSpending = (before: Payment | undefined, after: Payment): Movement[] =>
  subtract(listSpending(after), listSpending(before)).filter(({ amount }) => amount < 0);

function listSpending(payment: Payment | undefined): Movement[] {
  const items = payment?.items?.map((item) => ({ ...item, rewardPtsCollectedPerItem: 0 }));
  return listMovements(payment && { ...payment, items }).filter(
    ({ category, amount }) => category !== "productStockCount" && amount < 0,
  );
}

function subtract(movements: Movement[], earlier: Movement[]): Movement[] {
  const undone = earlier.map((movement) => ({ ...movement, amount: -movement.amount }));
  const sums = new Map<string, Movement>();
  for (const movement of [...movements, ...undone]) {
    const key = `${movement.category} ${movement.resourceId}`;
    const amount = (sums.get(key)?.amount ?? 0) + movement.amount;
    sums.set(key, { ...movement, amount: toCents(amount) });
  }
  return [...sums.values()].filter(({ amount }) => amount !== 0);
}

export function listMovements(payment: Payment | undefined): Movement[] {
  if (payment?.status !== PAYMENT_STATUS.PAID) return [];
  return [...(payment.payments ?? []).flatMap(readSubPayment), ...(payment.items ?? []).flatMap(readItem)];
}

function readSubPayment(line: SubPayment): Movement[] {
  const { paymentMethod, total = 0, redeemCreditId, rewardPtsRedempted = 0 } = line;
  if (paymentMethod === PAYMENT_METHOD.PROFILE_BALANCE) {
    return [{ category: "customerBalance", amount: -total }];
  }
  if (paymentMethod === PAYMENT_METHOD.PROFILE_CREDIT) {
    return [{ category: "customerCredit", resourceId: redeemCreditId, amount: -total }];
  }
  return [{ category: "customerRewardPts", amount: -rewardPtsRedempted }];
}

function readItem(item: PaymentItem): Movement[] {
  const { id, classification, purposeId, unitPrice = 0, quantity = 1 } = item;
  const movements: Movement[] = [{ category: "customerRewardPts", amount: getUnitPoints(item) * quantity }];
  if (classification === CATALOGUE_TYPE.TOPUP) {
    movements.push({ category: "customerBalance", amount: unitPrice * quantity });
  }
  if (classification === CATALOGUE_TYPE.TOPUP_CREDIT) {
    movements.push({ category: "customerCredit", amount: unitPrice * quantity });
  }
  // A gift does not say what it is; the stock knows its products. What is used later stays on the shelf until then.
  const mayBeProduct = classification === CATALOGUE_TYPE.PRODUCT || item.isAutoAddedComplimentaryItem;
  if (mayBeProduct && purposeId !== ITEM_PURPOSE.SAVE_FOR_LATER) {
    // Goods at a price below 0 are taken back.
    const amount = unitPrice < 0 ? quantity : -quantity;
    movements.push({ category: "productStockCount", resourceId: id, amount });
  }
  return movements;
}
