// The points that a sale moved. Its items have them stored, whatever its programme gives today.
import type { Payment, PaymentItem } from "../../../contracts/records/Payment.ts";
import { getUnitPoints } from "../../../rules/saleItems.ts";
import { sumOf } from "../../core/values/numbers.ts";

/** Below 0 for an item that was taken for points. A guest has none. */
export const getPointsPerUnit = ({ customerId }: Payment, item: PaymentItem): number =>
  customerId ? getUnitPoints(item) : 0;

export function computeRewardPointsSummary(payment: Payment) {
  const { customerId, items = [], payments = [] } = payment;
  const sumItems = (isSpent: boolean) =>
    sumOf(items, (item) => {
      const points = getPointsPerUnit(payment, item);
      return points < 0 === isSpent ? Math.abs(points) * (item.quantity ?? 1) : 0;
    });
  const earned = sumItems(false);
  const spent = sumItems(true) + (customerId ? sumOf(payments, (line) => line.rewardPtsRedempted) : 0);
  return { earned, spent, net: earned - spent };
}
