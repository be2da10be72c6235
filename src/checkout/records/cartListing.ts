// How the cart shows on the menu's tiles and in its own list.
import { CATALOGUE_TYPE } from "../../../contracts/catalogue.ts";
import type {
  CartItem,
  CheckoutCart,
  DiscountProgramEntry,
} from "../../../contracts/records/CheckoutCart.ts";
import { isNullishNaNOrZero } from "../../core/values/numbers.ts";
import { getEntryOffer } from "./cart/discountPrograms.ts";
import { findLineRecord } from "./lineEditing.ts";
import type { MenuKind } from "./menuEntries.ts";

const countsByCart = new WeakMap<CheckoutCart, Map<string, number>>();
const toKey = (type: MenuKind, id: string, variantId = "") => `${type} ${id} ${variantId}`;

/** The units of an item, or of one of its variants. The cart is counted once, however many tiles ask. */
export function countInCart(cart: CheckoutCart, type: MenuKind, id: string, variantId?: string): number {
  const counts = countsByCart.get(cart) ?? countCart(cart);
  countsByCart.set(cart, counts);
  return counts.get(toKey(type, id, variantId)) ?? 0;
}

function countCart({ items, discountPrograms = [] }: CheckoutCart): Map<string, number> {
  const counts = new Map<string, number>();
  const add = (key: string, units = 0) => counts.set(key, (counts.get(key) ?? 0) + units);
  for (const line of items) {
    const entry = findLineRecord(line);
    if (entry) add(toKey(entry.type, entry.id), line.quantity);
    if (entry && line.variantId) add(toKey(entry.type, entry.id, line.variantId), line.quantity);
  }
  for (const { discount } of discountPrograms) {
    if (discount) add(toKey(CATALOGUE_TYPE.DISCOUNT, discount.discountId), 1);
  }
  return counts;
}

/** The lines with their places in the cart. A free line follows the first line that earned it, or ends the list. */
export function listCartLines({ items, discountPrograms }: Pick<CheckoutCart, "items" | "discountPrograms">) {
  const placed = items.map((line, index) => ({ line, index }));
  const free = Map.groupBy(
    placed.filter(({ line }) => line.isAutoAddedComplimentaryItem),
    ({ line }) => findComplimentaryParentId(line, discountPrograms),
  );
  const listed = placed
    .filter(({ line }) => !line.isAutoAddedComplimentaryItem)
    .flatMap((sold) => {
      const earned = (sold.line.id && free.get(sold.line.id)) || [];
      if (earned.length > 0) free.delete(sold.line.id);
      return [sold, ...earned];
    });
  return [...listed, ...[...free.values()].flat()];
}

function findComplimentaryParentId(line: CartItem, programs: readonly DiscountProgramEntry[] = []) {
  const programId = line.complimentaryFromDiscountId;
  const entry = programs.find(
    ({ discount, voucher }) =>
      programId && (discount?.discountId ?? voucher?.voucher?.voucherId) === programId,
  );
  return entry && getEntryOffer(entry)?.discountConditionItem?.itemId;
}

/** Who earns by a line, those who sold it first. */
export function listLineMemberIds({ commission }: CartItem): string[] {
  const ratios = [commission?.sales, commission?.services].flatMap((work) =>
    Object.entries(work?.membersSplitRatio ?? {}),
  );
  return [...new Set(ratios.filter(([, ratio]) => !isNullishNaNOrZero(ratio)).map(([memberId]) => memberId))];
}
