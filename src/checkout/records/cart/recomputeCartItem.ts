import { VALUE_TYPE } from "../../../../contracts/catalogue.ts";
import { ITEM_PURPOSE } from "../../../../contracts/payments.ts";
import type { CommissionPattern } from "../../../../contracts/records/CommissionPattern.ts";
import type { PaymentItem } from "../../../../contracts/records/Payment.ts";
import type { RewardProgram } from "../../../../contracts/records/RewardProgram.ts";
import { sumOf } from "../../../core/values/numbers.ts";
import { applyItemCommission, mapWorkTypes } from "../commission/applyItemCommission.ts";
import { applyRewardProgram } from "../commission/rewardPoints.ts";
import { EMPTY_ITEM_COMMISSION, shareByRatios } from "../commission/splitCommission.ts";
import { settleDiscountLines } from "./buildCartItem.ts";
import { isTakenBack } from "./lineKinds.ts";
import { toMoney } from "./money.ts";

/** A line after an edit. Its totals are not rounded: the cart's net amount is, once. */
export function recomputeCartItem<Item extends PaymentItem>(
  item: Item,
  commissionPattern?: CommissionPattern | null,
  rewardProgram?: RewardProgram | null,
): Item {
  const unitPrice = toMoney(item.unitPrice);
  const quantity = Number.isFinite(item.quantity) ? Math.round(item.quantity ?? 0) : 0;
  const subtotal = unitPrice * quantity;
  const figure = (type: VALUE_TYPE | undefined, amount?: number, rate?: number) =>
    type === VALUE_TYPE.Amount ? toMoney(amount) : (toMoney(rate) / 100) * subtotal;

  const discounts = settleDiscountLines({ discounts: item.discounts, unitPrice, quantity });
  const isBack = isTakenBack(item);
  const asked = sumOf(discounts, ({ discountType, discountAmount = 0, discountRate }) =>
    // Typed with a minus or without, it lowers what goes back.
    figure(discountType, isBack ? -Math.abs(discountAmount) : discountAmount, discountRate),
  );
  const totalDiscountAmount = isBack ? Math.max(asked, subtotal) : Math.min(asked, subtotal);
  const totalchargeAmount = sumOf(item.charges, (row) =>
    figure(row.chargeType, row.chargeAmount, row.chargeRate),
  );

  const priced: Item = {
    ...item,
    // Without one, nobody has named the price yet.
    unitPrice: item.unitPrice === undefined ? undefined : unitPrice,
    quantity,
    subtotal,
    discounts,
    totalDiscountAmount,
    totalchargeAmount,
    totalTaxAmount: sumOf(item.taxes, (row) => figure(row.taxType, row.taxAmount, row.taxRate)),
    totalExcludingTax: isRedeemed(item) ? 0 : subtotal - totalDiscountAmount + totalchargeAmount,
    commission: mapWorkTypes(item.commission ?? EMPTY_ITEM_COMMISSION, shareByRatios),
  };
  return applyItemCommission(applyRewardProgram(priced, rewardProgram), commissionPattern);
}

/** It costs no money, but a unit of a package or points. */
export const isRedeemed = ({ purposeId }: PaymentItem): boolean =>
  purposeId === ITEM_PURPOSE.PACKAGE || purposeId === ITEM_PURPOSE.REWARD_PTS_REDEEM;
