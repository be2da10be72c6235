import { ITEM_PURPOSE, PAYMENT_STATUS } from "../../../../contracts/payments.ts";
import { DISCOUNT_TYPE } from "../../../../contracts/promotions.ts";
import {
  type CartItem,
  type CheckoutCart,
  CUSTOM_DISCOUNT_NAME,
  type DiscountProgramEntry,
} from "../../../../contracts/records/CheckoutCart.ts";
import type { BillWideDiscount, Payment, PaymentItem } from "../../../../contracts/records/Payment.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { mapWorkTypes } from "../commission/applyItemCommission.ts";
import { applyRewardProgram } from "../commission/rewardPoints.ts";
import { changePattern } from "../commission/splitCommission.ts";
import { buildPosChargeLines, createSaleFields } from "./createEmptyCart.ts";
import { isReturn } from "./lineKinds.ts";
import type { CatalogueLookups } from "./renewCartItem.ts";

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
  const isVoided = payment.status === PAYMENT_STATUS.CANCELLED;
  return {
    ...fresh,
    items: items.map((item) =>
      changePattern(
        // Voiding has put its units back into the package that it names. Another sale's may be used up by now.
        sellAgain(isVoided ? item : { ...item, redeemPackageId: undefined }, fresh),
        { version: payment.commissionPatternVersion },
        fresh.commissionPattern,
      ),
    ),
    billedServices: payment.billedServices,
    ...(customerId && { customer: { customerId, customerName, customerPhoneNo, customerEmail } }),
  };
}

/**
 * Whoever has paid by the sale's tax, charges and typed discount pays by them again when it is put right. Older records
 * name none.
 */
export function keepCharges(cart: CheckoutCart, sale: Payment): CheckoutCart {
  const { items = [], billWideTaxes, billWideCharges, billWideDiscounts } = sale;
  // A return has them with a minus, which its lines may lose in the copy.
  const readAmount = (amount = 0) => (isReturn(items) ? Math.abs(amount) : amount);
  const [tax] = billWideTaxes ?? [];
  const typed = billWideDiscounts?.find(isTyped);
  const additionalCharges = billWideCharges?.map((charge) => ({
    id: charge.chargeProgramId,
    valueType: charge.chargeType,
    name: charge.chargeName,
    percentage: charge.chargeRate,
    amount: readAmount(charge.chargeAmount),
  }));
  const kept = {
    ...(tax?.taxType && {
      tax: { type: tax.taxType, percentage: tax.taxRate, value: readAmount(tax.taxAmount) },
    }),
    ...(additionalCharges && { otherCharges: buildPosChargeLines({ additionalCharges }) }),
  };
  return {
    ...cart,
    ...kept,
    // Nobody has typed them: they go with the last line.
    settingsApplied: cart.settingsApplied && { ...cart.settingsApplied, ...kept },
    ...(typed?.discountType && {
      discount: { type: typed.discountType, percentage: typed.discountRate, value: typed.discountAmount },
    }),
  };
}

const isTyped = ({ discountProgramId }: BillWideDiscount) => discountProgramId === CUSTOM_DISCOUNT_NAME;

/**
 * The discounts that were chosen for the sale, as the catalogue has them now, and the names of those that it has lost.
 * Vouchers are left out: voiding has given them back.
 */
export function recallDiscounts(
  { billWideDiscounts = [], items = [] }: Payment,
  getDiscountById: CatalogueLookups["getDiscountById"],
) {
  const entries: DiscountProgramEntry[] = [];
  const lost = new Set<string>();
  const counts = new Map<unknown, number>();
  const gifts = items.flatMap(
    (item): BillWideDiscount[] => (item.complimentaryFromDiscountId && item.discounts) || [],
  );
  for (const row of [...billWideDiscounts, ...gifts.toReversed()]) {
    if (isTyped(row) || row.discountNature) continue;
    const discount = getDiscountById?.(row.discountProgramId);
    if (!discount) {
      lost.add(row.discountName ?? "-");
      continue;
    }
    // A discount that gives something free has a row or a free line for each unit.
    const isFree = discount.type === DISCOUNT_TYPE.ComplimentaryItem;
    const offered = isFree ? discount.discountOfferQuantity || 1 : Number.POSITIVE_INFINITY;
    const use = isFree ? discount : (row.cartItemId ?? row);
    const count = counts.get(use) ?? 0;
    counts.set(use, count + 1);
    if (count % offered > 0) continue;
    // Conditions of other discounts may count the free lines, so these come first.
    const place = gifts.includes(row)
      ? entries.findLastIndex((entry) => entry.discount === discount) + 1
      : entries.length;
    entries.splice(place, 0, { type: "discount", discount, valid: true, cartItemId: createRandomId() });
  }
  return { discountPrograms: entries, lost: [...lost] };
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
