// When a discount or a voucher applies to a cart, and what it gives.
import i18next from "i18next";
import { VALUE_TYPE } from "../../../../contracts/catalogue.ts";
import { ITEM_PURPOSE } from "../../../../contracts/payments.ts";
import { DISCOUNT_CONDITION_TYPE, DISCOUNT_TYPE } from "../../../../contracts/promotions.ts";
import type {
  CartItem,
  CheckoutCart,
  DiscountProgramEntry,
} from "../../../../contracts/records/CheckoutCart.ts";
import type { BillWideDiscount } from "../../../../contracts/records/Payment.ts";
import type { Offer } from "../../../../contracts/records/Voucher.ts";
import { roundedNumberOr, sumOf } from "../../../core/values/numbers.ts";
import { findHindrance } from "../../../customers/records/redeemables/redeemableValidity.ts";
import { toMoney } from "./money.ts";

export const getEntryOffer = (entry: DiscountProgramEntry): Offer | undefined =>
  entry.discount ?? entry.voucher?.voucher;

/** Why the entry gives nothing now, and is not used up. */
function findOfferObstacle(
  entry: DiscountProgramEntry,
  cart: CheckoutCart,
  timeZone: string,
): string | undefined {
  const offer = getEntryOffer(entry);
  if (!offer) return "-";
  const hindrance = findHindrance(entry.voucher, timeZone);
  if (hindrance) return i18next.t(hindrance);
  const unmet = findUnmetCondition(offer, cart);
  if (unmet) return unmet;
  const isForOneLine = APPLIERS[offer.type] === lowerOfferedLine;
  return isForOneLine && !findOfferedLine(cart, { entry, offer }) ? i18next.t("OfferHasNoItem") : undefined;
}

function findUnmetCondition(offer: Offer, { items, evaluatedCart }: CheckoutCart): string | undefined {
  const { discountConditionType: type, discountConditionItem: item, discountConditionTag: tag } = offer;
  const namesUnits =
    (type === DISCOUNT_CONDITION_TYPE.Item && item?.itemId) ||
    (type === DISCOUNT_CONDITION_TYPE.Tag && tag?.tagId);
  const quantity = offer.discountConditionItemQuantity || (namesUnits ? 1 : 0);
  const countUnits = (counts: (line: CartItem) => boolean) =>
    sumOf(items.filter(counts), (line) => line.quantity);
  const judge = (isMet: boolean, explain: () => string) => (isMet ? undefined : explain());

  switch (type) {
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
      return undefined;
  }
}

interface OfferUse {
  entry: DiscountProgramEntry;
  offer: Offer;
}

const APPLIERS: Partial<Record<DISCOUNT_TYPE, (cart: CheckoutCart, use: OfferUse) => CheckoutCart>> = {
  [DISCOUNT_TYPE.ItemDiscount]: lowerOfferedLine,
  [DISCOUNT_TYPE.ComplimentaryItem]: applyComplimentaryItem,
  [DISCOUNT_TYPE.CategoryDiscount]: lowerOfferedLine,
  [DISCOUNT_TYPE.WholeBillDiscount]: applyWholeCartDiscount,
  [DISCOUNT_TYPE.ThirdParty]: noteVoucherUse,
  [DISCOUNT_TYPE.Bundle]: noteVoucherUse,
};

/** The cart with what the entry gives: rows among the bill's discounts, and free lines. Or why it gives nothing. */
export function applyDiscountProgram({
  groupedDiscountProgram: entry,
  cart,
  timeZone,
}: {
  groupedDiscountProgram: DiscountProgramEntry;
  cart: CheckoutCart;
  timeZone: string;
}): CheckoutCart | string {
  const obstacle = findOfferObstacle(entry, cart, timeZone);
  if (obstacle !== undefined) return obstacle;
  const offer = getEntryOffer(entry);
  const apply = offer && APPLIERS[offer.type];
  if (!apply) return cart;
  const given = apply(cart, { entry, offer });
  const isWasted =
    entry.type === "voucher" &&
    apply !== noteVoucherUse &&
    given.items.length === cart.items.length &&
    getDiscountableRest(given) === getDiscountableRest(cart);
  return isWasted ? i18next.t("VoucherTakesNothingOff") : given;
}

/** What the line still costs after the offers for it. */
export const getLineRest = ({ evaluatedCart }: CheckoutCart, line: CartItem): number =>
  toMoney(toMoney(line.totalExcludingTax) - (evaluatedCart.lineOffers?.[line.cartItemId]?.amount ?? 0));

/** The first line of the offer's item, or with its tag, that still costs something: if possible, one not lowered by it yet. */
function findOfferedLine(cart: CheckoutCart, { entry, offer }: OfferUse): CartItem | undefined {
  const { discountProgramId = "" } = nameOffer(entry);
  const { lineOffers } = cart.evaluatedCart;
  const lines = cart.items.filter(
    (line) =>
      (offer.type === DISCOUNT_TYPE.ItemDiscount
        ? line.id === offer.discountOfferItem?.itemId
        : hasTag(line, offer.discountOfferTag?.tagId)) && getLineRest(cart, line) > 0,
  );
  return (
    lines.find((line) => !lineOffers?.[line.cartItemId]?.offerIds.includes(discountProgramId)) ?? lines[0]
  );
}

function lowerOfferedLine(cart: CheckoutCart, use: OfferUse): CheckoutCart {
  const { entry, offer } = use;
  const { discountOfferPercentage: discountRate, discountOfferAmount } = offer;
  let lowered = cart;
  for (let count = 0; count < (entry.quantity || 1); count += 1) {
    const line = findOfferedLine(lowered, use);
    if (!line) break;
    const discountAmount =
      offer.discountOfferValueType === VALUE_TYPE.Percentage
        ? (toMoney(discountRate) * toMoney(line.totalExcludingTax)) / 100
        : discountOfferAmount;
    lowered = lowerLine(lowered, entry, line, { discountAmount, discountRate });
  }
  return lowered;
}

function applyWholeCartDiscount(cart: CheckoutCart, { entry, offer }: OfferUse): CheckoutCart {
  const { discountOfferValueType, discountOfferAmount, discountOfferPercentage } = offer;
  const row = { discountType: discountOfferValueType, discountAmount: discountOfferAmount };
  return addRow(cart, entry, {
    ...row,
    discountRate: discountOfferPercentage,
    quantity: entry.quantity || 1,
  });
}

/** These offers take nothing off the bill. A voucher leaves a row of 0, by which the service counts its use. */
function noteVoucherUse(cart: CheckoutCart, { entry }: OfferUse): CheckoutCart {
  if (entry.type !== "voucher") return cart;
  return addRow(cart, entry, { discountType: VALUE_TYPE.Amount, discountAmount: 0, quantity: 1 });
}

/** Each offered unit frees one unit that still costs something; the others are added as free lines. */
function applyComplimentaryItem(cart: CheckoutCart, { entry, offer }: OfferUse): CheckoutCart {
  const offered = offer.discountOfferQuantity || 1;
  const named = nameOffer(entry);
  let freed = cart;
  let count = 0;
  for (const line of cart.items) {
    if (line.id !== offer.discountOfferItem?.itemId || line.isAutoAddedComplimentaryItem) continue;
    if (line.discounts?.some((own) => own.discountProgramId === named.discountProgramId)) continue;
    for (; count < offered && getLineRest(freed, line) > 0; count += 1) {
      // A share of the rest, so that all units together come to the line's value.
      const { freeUnits = 0 } = freed.evaluatedCart.lineOffers?.[line.cartItemId] ?? {};
      const discountAmount = getLineRest(freed, line) / Math.max((line.quantity ?? 1) - freeUnits, 1);
      freed = lowerLine(freed, entry, line, { discountAmount, discountRate: 100 }, 1);
    }
  }
  const freeLines = Array.from({ length: offered - count }, (_, index) => ({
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
  return freeLines.length > 0 ? { ...freed, items: [...freed.items, ...freeLines] } : freed;
}

/** Takes no more than the line still costs. */
function lowerLine(
  cart: CheckoutCart,
  entry: DiscountProgramEntry,
  line: CartItem,
  row: BillWideDiscount,
  freeUnits = 0,
): CheckoutCart {
  const discountAmount = toMoney(Math.min(toMoney(row.discountAmount), getLineRest(cart, line)));
  const { lineOffers = {} } = cart.evaluatedCart;
  const before = lineOffers[line.cartItemId] ?? { amount: 0, freeUnits: 0, offerIds: [] };
  const after = {
    amount: toMoney(before.amount + discountAmount),
    freeUnits: before.freeUnits + freeUnits,
    offerIds: [...before.offerIds, nameOffer(entry).discountProgramId ?? ""],
  };
  return addRow(
    {
      ...cart,
      evaluatedCart: { ...cart.evaluatedCart, lineOffers: { ...lineOffers, [line.cartItemId]: after } },
    },
    entry,
    { ...row, discountType: VALUE_TYPE.Amount, discountAmount, quantity: 1 },
  );
}

const addRow = (cart: CheckoutCart, entry: DiscountProgramEntry, row: BillWideDiscount): CheckoutCart =>
  addDiscountRow(cart, { ...nameOffer(entry), cartItemId: entry.cartItemId, ...row });

/** What the discounts so far leave of the amount that they lower. */
export const getDiscountableRest = ({ evaluatedCart }: CheckoutCart): number =>
  toMoney(
    (evaluatedCart.discountableAmount ?? 0) -
      sumOf(evaluatedCart.billWideDiscounts, (row) => row.discountAmount),
  );

/**
 * With what it takes off: no more than the discounts before it leave. Goods that are taken back with a percentage off are
 * worth that much less, but no voucher and no fixed amount goes with them.
 */
export function addDiscountRow(cart: CheckoutCart, row: BillWideDiscount): CheckoutCart {
  const { evaluatedCart } = cart;
  const { discountableAmount = 0, billWideDiscounts } = evaluatedCart;
  const isPercentage = row.discountType === VALUE_TYPE.Percentage;
  const asked = isPercentage
    ? (toMoney(row.discountRate) * roundedNumberOr(row.quantity, 1) * discountableAmount) / 100
    : row.discountAmount;
  const rest = getDiscountableRest(cart);
  const least = isPercentage && !row.discountNature ? Math.min(rest, 0) : 0;
  const discountAmount = Math.max(Math.min(toMoney(asked), Math.max(rest, 0)), least);
  return {
    ...cart,
    evaluatedCart: {
      ...evaluatedCart,
      billWideDiscounts: [...billWideDiscounts, { ...row, discountAmount }],
    },
  };
}

function nameOffer({ type, discount, voucher }: DiscountProgramEntry): BillWideDiscount {
  if (type !== "voucher") return { discountProgramId: discount?.discountId, discountName: discount?.name };
  return {
    discountProgramId: voucher?.voucher.voucherId,
    discountName: voucher?.voucher.name,
    discountNature: "voucher",
    customerVoucherId: voucher?.customerVoucherId,
  };
}

/** What comes out of a package has its tags for the commission alone. */
const hasTag = ({ purposeId, tags }: CartItem, tagId: string | undefined): boolean =>
  Boolean(tagId && purposeId !== ITEM_PURPOSE.PACKAGE && tags?.includes(tagId));
