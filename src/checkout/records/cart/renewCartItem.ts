import { ITEM_PURPOSE } from "../../../../contracts/payments.ts";
import type { CataloguePackage } from "../../../../contracts/records/CataloguePackage.ts";
import type {
  CartItem,
  CheckoutCart,
  DiscountProgramEntry,
} from "../../../../contracts/records/CheckoutCart.ts";
import type { Product } from "../../../../contracts/records/Product.ts";
import type { Service } from "../../../../contracts/records/Service.ts";
import type { Discount } from "../../../../contracts/records/Voucher.ts";
import { isActive } from "../../../catalogue/records/rules.ts";
import { findChanges, pickLike } from "../../../core/services/recordChanges.ts";
import { buildCartItem, isPriceOpen } from "./buildCartItem.ts";
import { recomputeCartItem } from "./recomputeCartItem.ts";

type Lookup<Found> = (id: string | null | undefined) => Found | null | undefined;

export interface CatalogueLookups {
  getServiceById: Lookup<Service>;
  getProductById: Lookup<Product>;
  getPackageById: Lookup<CataloguePackage>;
  /** Absent until the discounts have been read. */
  getDiscountById?: Lookup<Discount> | undefined;
}

type Source = Pick<CartItem, "service" | "product" | "orvellaPackage">;

/** A line of the cart as the catalogue offers it now. What was changed by hand stays. */
export function renewCartItem(
  item: CartItem,
  { commissionPattern, rewardProgram }: CheckoutCart,
  lookups: CatalogueLookups,
): CartItem {
  const { service, product, orvellaPackage } = item;
  const held = { service, product, orvellaPackage };
  const current = {
    service: lookups.getServiceById(service?.serviceId) ?? service,
    product: lookups.getProductById(product?.productId) ?? product,
    orvellaPackage: lookups.getPackageById(orvellaPackage?.packageId) ?? orvellaPackage,
  };
  const isSame =
    current.service === service && current.product === product && current.orvellaPackage === orvellaPackage;
  if (isSame || item.purposeId === ITEM_PURPOSE.PACKAGE) return item;
  if (isPriceOpen(current.service ?? current.product, Boolean(item.variantId))) return item;
  const before = readOffer(item, held);
  const after = readOffer(item, current);
  if (!before || !after) return item;
  // The amounts of a line that has just been built are not rounded yet.
  const edited = findChanges<object>(before, pickLike<object>(recomputeCartItem(item), before));
  return recomputeCartItem({ ...item, ...current, ...after, ...edited }, commissionPattern, rewardProgram);
}

/**
 * Without the discounts that have been deleted or made inactive. One that was inactive when the copy of a sale brought it
 * stays, and so do a customer's vouchers.
 */
export const renewDiscounts = (
  entries: DiscountProgramEntry[] | undefined,
  { getDiscountById }: CatalogueLookups,
): DiscountProgramEntry[] | undefined =>
  getDiscountById
    ? entries?.flatMap((entry) => {
        if (entry.type === "voucher") return entry;
        const discount = getDiscountById(entry.discount?.discountId);
        return discount && (isActive(discount) || !isActive(entry.discount)) ? { ...entry, discount } : [];
      })
    : entries;

/** Undefined for a variant that is not on offer. */
function readOffer(item: CartItem, source: Source): Partial<CartItem> | undefined {
  const { variantId, quantity, classification } = item;
  const variant = (source.service ?? source.product)?.variants?.find(({ id }) => id === variantId);
  if (!classification || (variantId && !variant)) return undefined;
  const built = buildCartItem({ input: { classification, ...source, option: { variant } } });
  const { name, tags, unitPrice, discounts, topUpValue } = recomputeCartItem({ ...built, quantity });
  return { name, tags, unitPrice, discounts, topUpValue };
}
