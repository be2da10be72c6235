// The rules of the dialogs in which a line, a discount or a voucher is looked at and changed.
import { CATALOGUE_TYPE, VALUE_TYPE } from "../../../contracts/catalogue.ts";
import { ITEM_PURPOSE } from "../../../contracts/payments.ts";
import {
  type CartItem,
  type CheckoutCart,
  CUSTOM_DISCOUNT_NAME,
} from "../../../contracts/records/CheckoutCart.ts";
import { type MenuEntry, toMenuEntry } from "./menuEntries.ts";
import { getAvailablePoints, getPointsOf, isPaidInPoints } from "./payment/storedValueUse.ts";

// The values of the tabs are the keys of their titles.
export const CART_ITEM_EDITOR_TAB = {
  info: "Info",
  variants: "Variants",
  pricing: "Pricing",
  commission: "Commission",
  reward: "RewardPts",
  more: "More",
} as const;

export const VOUCHER_ITEM_TAB = {
  voucher: "VoucherInfo",
  voucherConditions: "Conditions",
  voucherOffers: "Offers",
  validity: "Validity",
} as const;

export const DISCOUNT_ITEM_TAB = { info: "Info", conditions: "Conditions", offers: "Offers" } as const;

type ValueOf<Table> = Table[keyof Table];
export type EditorTab = ValueOf<typeof CART_ITEM_EDITOR_TAB> | ValueOf<typeof VOUCHER_ITEM_TAB>;

/** A package, a voucher and credit are kept for later anyway. */
const CAN_BE_KEPT: readonly unknown[] = [CATALOGUE_TYPE.SERVICE, CATALOGUE_TYPE.PRODUCT];

/** A unit that the customer holds is redeemed in the variant in which it was sold. */
export function listEditorTabs({ classification, service, purposeId }: CartItem): EditorTab[] {
  if (classification === CATALOGUE_TYPE.VOUCHER) return Object.values(VOUCHER_ITEM_TAB);
  const isOfOneVariant = purposeId === ITEM_PURPOSE.PACKAGE || !service?.variants?.length;
  return Object.values(CART_ITEM_EDITOR_TAB).filter(
    (tab) =>
      !(tab === CART_ITEM_EDITOR_TAB.more && !CAN_BE_KEPT.includes(classification)) &&
      !(tab === CART_ITEM_EDITOR_TAB.variants && isOfOneVariant),
  );
}

export function findOpeningTab(line: CartItem): EditorTab {
  if (isPaidInPoints(line)) return CART_ITEM_EDITOR_TAB.reward;
  return line.classification === CATALOGUE_TYPE.VOUCHER
    ? VOUCHER_ITEM_TAB.voucher
    : CART_ITEM_EDITOR_TAB.pricing;
}

/** The catalogue record that a line was built from. Top-ups and copied lines have none. */
export function findLineRecord({
  service,
  product,
  orvellaPackage,
  voucher,
}: CartItem): MenuEntry | undefined {
  if (service) return toMenuEntry(CATALOGUE_TYPE.SERVICE, service);
  if (product) return toMenuEntry(CATALOGUE_TYPE.PRODUCT, product);
  if (orvellaPackage) return toMenuEntry(CATALOGUE_TYPE.PACKAGE, orvellaPackage);
  return voucher && toMenuEntry(CATALOGUE_TYPE.VOUCHER, voucher);
}

export function getCatalogueItemInfo({
  id,
  classification,
  service,
  product,
  orvellaPackage,
  voucher,
}: CartItem) {
  if (!id || !classification) return undefined;
  const item = service ?? product ?? orvellaPackage;
  const { name, description, updatedAt } = item ?? voucher ?? {};
  return {
    name,
    description,
    description2: product?.description2,
    imageUrl: item?.imageUrls?.[0] ?? voucher?.imageUrl,
    brand: product?.productBrand,
    category: product?.productCategory,
    stockCount: product?.stk_totalAmount,
    updatedAt,
  };
}

export const findOwnDiscount = ({ discounts }: CartItem) =>
  discounts?.find(({ discountName }) => discountName === CUSTOM_DISCOUNT_NAME);

/** The line's discounts with its own one set. That is an amount or a rate, never both. */
export function setOwnDiscount(
  line: CartItem,
  discountType: VALUE_TYPE,
  value: number,
): CartItem["discounts"] {
  const own = findOwnDiscount(line);
  const { discountAmount: _amount, discountAmountPerUnit: _ofUnit, discountRate: _rate, ...kept } = own ?? {};
  const figure = discountType === VALUE_TYPE.Amount ? { discountAmount: value } : { discountRate: value };
  return [
    { ...kept, discountName: CUSTOM_DISCOUNT_NAME, discountType, ...figure },
    ...(line.discounts ?? []).filter((discount) => discount !== own),
  ];
}

/** The cart's discounts and vouchers that have put a discount on the line. */
export const listAttachedPrograms = (line: CartItem, programs: CheckoutCart["discountPrograms"] = []) =>
  programs.filter(({ discount, voucher }) => {
    const programId = discount?.discountId ?? voucher?.voucher?.voucherId;
    return programId && line.discounts?.some(({ discountProgramId }) => discountProgramId === programId);
  });

/** What the line spends in the cart already does not count against it. For no points nothing is given away. */
export function canRedeemWithPoints(cart: CheckoutCart, line: CartItem): boolean {
  const needed = getPointsOf(line);
  const available = getAvailablePoints(cart, { exceptCartItemId: line.cartItemId });
  return Boolean(cart.customer?.customerId) && needed > 0 && available >= needed;
}
