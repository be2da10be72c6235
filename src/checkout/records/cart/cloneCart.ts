import { ITEM_PURPOSE } from "../../../../contracts/payments.ts";
import type { CartItem, CheckoutCart } from "../../../../contracts/records/CheckoutCart.ts";
import type { Payment, PaymentItem } from "../../../../contracts/records/Payment.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { mapWorkTypes } from "../commission/applyItemCommission.ts";
import { applyRewardProgram } from "../commission/rewardPoints.ts";
import { changePattern } from "../commission/splitCommission.ts";
import { buildPosChargeLines, createSaleFields } from "./createEmptyCart.ts";

/** The same sale once more, of which nothing is paid but the deposits of its booking. */
export const cloneCart = ({ creditSelections: _, ...cart }: CheckoutCart): CheckoutCart => ({
  ...cart,
  ...createSaleFields(),
  linkedBooking: cart.linkedBooking,
  paymentsFromLinkedBooking: cart.paymentsFromLinkedBooking,
  items: cart.items.map((item) => ({ ...item, cartItemId: createRandomId() })),
});

/** The payment's lines and customer in a fresh cart, whose tax, charges, pattern and programme hold for them. */
export function cartFromPayment(payment: Payment, fresh: CheckoutCart): CheckoutCart {
  const { items = [], customerId, customerName, customerPhoneNo, customerEmail } = payment;
  return {
    ...fresh,
    items: items.map((item) =>
      changePattern(
        sellAgain(item, fresh),
        { version: payment.commissionPatternVersion },
        fresh.commissionPattern,
      ),
    ),
    ...(customerId && { customer: { customerId, customerName, customerPhoneNo, customerEmail } }),
  };
}

/** Whoever has paid by the sale's tax and charges pays by them again when it is put right. Older records name none. */
export function keepCharges(cart: CheckoutCart, { billWideTaxes, billWideCharges }: Payment): CheckoutCart {
  const [tax] = billWideTaxes ?? [];
  const additionalCharges = billWideCharges?.map((charge) => ({
    id: charge.chargeProgramId,
    valueType: charge.chargeType,
    name: charge.chargeName,
    percentage: charge.chargeRate,
    amount: charge.chargeAmount,
  }));
  const kept = {
    ...(tax?.taxType && { tax: { type: tax.taxType, percentage: tax.taxRate, value: tax.taxAmount } }),
    ...(additionalCharges && { otherCharges: buildPosChargeLines({ additionalCharges }) }),
  };
  // Nobody has typed them: they go with the last line.
  return { ...cart, ...kept, settingsApplied: cart.settingsApplied && { ...cart.settingsApplied, ...kept } };
}

/** At its recorded price, in money or points. The same members earn by it, and what they earn is worked out anew. */
const sellAgain = (item: PaymentItem, { rewardProgram }: CheckoutCart): CartItem =>
  applyRewardProgram(
    {
      ...item,
      cartItemId: createRandomId(),
      // Records before version 5 call a line's value `total`.
      totalExcludingTax: item.totalExcludingTax ?? item.total,
      commission: mapWorkTypes(item.commission, ({ membersSplitRatio }) => ({ membersSplitRatio })),
      commsOverwrite: undefined,
      itemValueForCommsCalc: undefined,
      isOverwrittingItemValueForCommsCalc: undefined,
      isOverwrittingRewardPtsCollectedPerItem: undefined,
      isOverwrittingRewardPtsRedemptedPerItem: item.purposeId === ITEM_PURPOSE.REWARD_PTS_REDEEM,
    },
    rewardProgram,
  );
