// When a discount or a voucher applies to a cart, and what it gives.
import i18next from "i18next";
import { VALUE_TYPE } from "../../../../contracts/catalogue.ts";
import { DISCOUNT_CONDITION_TYPE, DISCOUNT_TYPE } from "../../../../contracts/promotions.ts";
import type {
  CartItem,
  CheckoutCart,
  DiscountProgramEntry,
} from "../../../../contracts/records/CheckoutCart.ts";
import type { BillWideDiscount } from "../../../../contracts/records/Payment.ts";
import type { Offer } from "../../../../contracts/records/Voucher.ts";
import { sumOf, toMoney } from "./money.ts";

export const getEntryOffer = (entry: DiscountProgramEntry): Offer | undefined =>
  entry.discount ?? entry.voucher?.voucher;

/** The key of the entry's message in `cartErrorMessages`. */
export const getEntryMessageId = (entry: DiscountProgramEntry): string | undefined =>
  entry.discount?.discountId ?? entry.voucher?.customerVoucherId;

export function isDiscountConditionMet({
  discountProgram,
  cart: { items, evaluatedCart },
}: {
  discountProgram: DiscountProgramEntry;
  cart: CheckoutCart;
}): { isValid: boolean; message?: string } {
  const offer = getEntryOffer(discountProgram);
  if (!offer) return { isValid: false };
  const { discountConditionItem: item, discountConditionTag: tag } = offer;
  const quantity = offer.discountConditionItemQuantity ?? 0;
  const countUnits = (counts: (line: CartItem) => boolean) =>
    sumOf(items.filter(counts), (line) => line.quantity);
  const judge = (isValid: boolean, explain: () => string) =>
    isValid ? { isValid } : { isValid, message: explain() };

  switch (offer.discountConditionType) {
    case DISCOUNT_CONDITION_TYPE.Item:
      return judge(countUnits((line) => line.id === item?.itemId) >= quantity, () =>
        i18next.t("DiscountConditionItemInvalidd", { item: item?.itemName, quantity }),
      );
    case DISCOUNT_CONDITION_TYPE.Tag:
      return judge(countUnits((line) => hasTag(line, tag?.tagId)) >= quantity, () =>
        i18next.t("DiscountConditionTagInvalidd", { tag: tag?.tagName, quantity }),
      );
    case DISCOUNT_CONDITION_TYPE.TotalPrice: {
      const totalPrice = offer.discountConditionTotalPrice ?? 0;
      const net = evaluatedCart.totalExcludingTax;
      return judge(net !== 0 && totalPrice !== 0 && net >= totalPrice, () =>
        i18next.t("DiscountConditionTotalPriceInvalidd", { totalPrice }),
      );
    }
    case DISCOUNT_CONDITION_TYPE.Quantity:
      // Lines are counted here, not units.
      return judge(quantity !== 0 && items.length >= Math.max(quantity, 1), () =>
        i18next.t("DiscountConditionQuantityInvalidd", { quantity }),
      );
    default:
      return { isValid: true };
  }
}

interface OfferUse {
  entry: DiscountProgramEntry;
  offer: Offer;
  cart: CheckoutCart;
}

interface Benefit {
  rows: BillWideDiscount[];
  freeLines?: CartItem[];
}

const APPLIERS: Partial<Record<DISCOUNT_TYPE, (use: OfferUse) => Benefit>> = {
  [DISCOUNT_TYPE.ItemDiscount]: applyItemDiscount,
  [DISCOUNT_TYPE.ComplimentaryItem]: applyComplimentaryItem,
  [DISCOUNT_TYPE.CategoryDiscount]: applyCategoryDiscount,
  [DISCOUNT_TYPE.WholeBillDiscount]: applyWholeCartDiscount,
  [DISCOUNT_TYPE.ThirdParty]: noteVoucherUse,
  [DISCOUNT_TYPE.Bundle]: noteVoucherUse,
};

/** The cart with what a valid entry gives: rows among the bill's discounts, and free lines. */
export function applyDiscountProgram({
  groupedDiscountProgram: entry,
  cart,
}: {
  groupedDiscountProgram: DiscountProgramEntry;
  cart: CheckoutCart;
}): CheckoutCart {
  const offer = getEntryOffer(entry);
  const benefit = offer && APPLIERS[offer.type]?.({ entry, offer, cart });
  if (!benefit) return cart;
  const rows = benefit.rows.map((row) => ({ ...nameOffer(entry), cartItemId: entry.cartItemId, ...row }));
  return {
    ...cart,
    items: benefit.freeLines?.length ? [...cart.items, ...benefit.freeLines] : cart.items,
    evaluatedCart: {
      ...cart.evaluatedCart,
      billWideDiscounts: [...cart.evaluatedCart.billWideDiscounts, ...rows],
    },
  };
}

function applyItemDiscount({ entry, offer, cart }: OfferUse): Benefit {
  const line = cart.items.find(({ id }) => id === offer.discountOfferItem?.itemId);
  return { rows: line ? Array.from({ length: entry.quantity || 1 }, () => discountLine(offer, line)) : [] };
}

function applyCategoryDiscount({ entry, offer, cart }: OfferUse): Benefit {
  const tagged = cart.items.filter((line) => hasTag(line, offer.discountOfferTag?.tagId));
  return { rows: tagged.slice(0, entry.quantity || 1).map((line) => discountLine(offer, line)) };
}

function applyWholeCartDiscount({ entry, offer }: OfferUse): Benefit {
  const { discountOfferValueType, discountOfferAmount, discountOfferPercentage } = offer;
  const row = { discountType: discountOfferValueType, discountAmount: discountOfferAmount };
  return { rows: [{ ...row, discountRate: discountOfferPercentage, quantity: entry.quantity || 1 }] };
}

/** These offers take nothing off the bill. A voucher leaves a row of 0, by which the service counts its use. */
function noteVoucherUse({ entry }: OfferUse): Benefit {
  const row = { discountType: VALUE_TYPE.Amount, discountAmount: 0, quantity: 1 };
  return { rows: entry.type === "voucher" ? [row] : [] };
}

/** Each offered unit frees one unit of the cart that is not free yet; the others are added as free lines. */
function applyComplimentaryItem(use: OfferUse): Benefit {
  const { entry, offer } = use;
  const offered = offer.discountOfferQuantity || 1;
  const rows = priceUnitsToFree(use, offered).map((discountAmount) => ({
    discountType: VALUE_TYPE.Amount,
    discountAmount,
    discountRate: 100,
    quantity: 1,
  }));
  const named = nameOffer(entry);
  const freeLines = Array.from({ length: offered - rows.length }, (_, index) => ({
    // The same in every evaluation, so that the line keeps its place on the screen.
    cartItemId: `${entry.cartItemId}-${index}`,
    id: offer.discountOfferItem?.itemId,
    name: offer.discountOfferItem?.itemName || offer.name,
    unitPrice: 0,
    quantity: 1,
    subtotal: 0,
    totalExcludingTax: 0,
    isAutoAddedComplimentaryItem: true,
    complimentaryFromDiscountId: named.discountProgramId,
    discounts: [{ ...named, discountType: VALUE_TYPE.Percentage, discountRate: 100 }],
    tags: [],
  }));
  return { rows, freeLines };
}

function priceUnitsToFree({ entry, offer, cart }: OfferUse, wanted: number): number[] {
  const itemId = offer.discountOfferItem?.itemId;
  const { discountProgramId } = nameOffer(entry);
  let freedBefore = countFreedUnits(cart, itemId);
  const prices: number[] = [];
  for (const { id, quantity = 1, totalExcludingTax = 0, discounts, ...line } of cart.items) {
    if (id !== itemId || line.isAutoAddedComplimentaryItem) continue;
    if (discounts?.some((own) => own.discountProgramId === discountProgramId)) continue;
    // By differences, so that all units together come to the line's value.
    const priceOf = (units: number) => toMoney((totalExcludingTax * units) / quantity);
    for (let unit = freedBefore; unit < quantity && prices.length < wanted; unit += 1) {
      prices.push(toMoney(priceOf(unit + 1) - priceOf(unit)));
    }
    freedBefore = Math.max(freedBefore - Math.max(quantity, 0), 0);
  }
  return prices;
}

function countFreedUnits({ discountPrograms = [], evaluatedCart }: CheckoutCart, itemId?: string): number {
  const freeing = discountPrograms.filter((entry) => {
    const offer = getEntryOffer(entry);
    return offer?.type === DISCOUNT_TYPE.ComplimentaryItem && offer.discountOfferItem?.itemId === itemId;
  });
  const entryIds = new Set<unknown>(freeing.map(({ cartItemId }) => cartItemId));
  return evaluatedCart.billWideDiscounts.filter(({ cartItemId }) => entryIds.has(cartItemId)).length;
}

const discountLine = (offer: Offer, line: CartItem): BillWideDiscount => ({
  discountType: VALUE_TYPE.Amount,
  discountAmount:
    offer.discountOfferValueType === VALUE_TYPE.Percentage
      ? (toMoney(offer.discountOfferPercentage) * toMoney(line.totalExcludingTax)) / 100
      : offer.discountOfferAmount,
  discountRate: offer.discountOfferPercentage,
  quantity: 1,
});

function nameOffer({ type, discount, voucher }: DiscountProgramEntry): BillWideDiscount {
  if (type !== "voucher") return { discountProgramId: discount?.discountId, discountName: discount?.name };
  return {
    discountProgramId: voucher?.voucher.voucherId,
    discountName: voucher?.voucher.name,
    discountNature: "voucher",
    customerVoucherId: voucher?.customerVoucherId,
  };
}

const hasTag = (line: CartItem, tagId: string | undefined): boolean =>
  Boolean(tagId && line.tags?.includes(tagId));
