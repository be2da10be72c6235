// The points that a payment earns under a programme, less those that paid for it.
import type { Payment } from "../../../contracts/records/Payment.ts";
import type { RewardProgram } from "../../../contracts/records/RewardProgram.ts";
import { sumOf } from "../../checkout/records/cart/money.ts";
import { getRewardPtsCollectedPerItem } from "../../checkout/records/commission/rewardPoints.ts";

interface PaymentUnderProgram {
  payment: Payment;
  rewardProgram: RewardProgram | null | undefined;
}

export function computeRewardPointsSummary(use: PaymentUnderProgram) {
  const { byItem, spent } = listPoints(use);
  const earned = sumOf(byItem, (points) => Math.max(points, 0));
  return { earned, spent, net: earned - spent };
}

/** Unlike the summary, it counts items whose points are below 0. */
export function computeNetRewardPoints(use: PaymentUnderProgram): number {
  const { byItem, spent } = listPoints(use);
  return sumOf(byItem, (points) => points) - spent;
}

function listPoints({ payment: { items, payments }, rewardProgram }: PaymentUnderProgram) {
  if (!items || !rewardProgram) return { byItem: [], spent: 0 };
  return {
    byItem: items.map(
      (item) => (getRewardPtsCollectedPerItem({ item, rewardProgram }) ?? 0) * (item.quantity ?? 1),
    ),
    spent: sumOf(payments, ({ rewardPtsRedempted }) => rewardPtsRedempted),
  };
}
