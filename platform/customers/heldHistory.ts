// The entries in the history of a package or a voucher that a customer holds.
import type {
  CustomerCreditItem,
  CustomerVoucher,
  RedeemableHistoryEntry,
} from "../../contracts/records/Redeemables.ts";

type Counted = Pick<CustomerCreditItem, "id" | "variantId" | "name" | "count">;

/** Lists the items whose counts differ. One that was taken out has gone to 0. */
export function describeCounts(
  action: RedeemableHistoryEntry["action"],
  { before = [], after = [] }: { before?: readonly Counted[]; after?: readonly Counted[] },
  { now, userId }: { now: number; userId?: string },
): RedeemableHistoryEntry {
  const unmatched = [...before];
  const items = after.map(({ id, variantId, name, count }) => {
    const place = unmatched.findIndex((item) => item.id === id && item.variantId === variantId);
    const [earlier] = place < 0 ? [] : unmatched.splice(place, 1);
    return { itemId: id, itemName: name, old_count: earlier?.count ?? 0, new_count: count };
  });
  const removed = unmatched.map(({ id, name, count }) => ({
    itemId: id,
    itemName: name,
    old_count: count,
    new_count: 0,
  }));
  const changed = [...items, ...removed].filter(({ old_count, new_count }) => old_count !== new_count);
  return { action, items: changed, updatedAt: now, updatedBy: userId };
}

/** A voucher's uses are counted like the items of a package. */
export const countUses = ({ voucher, count }: Pick<CustomerVoucher, "voucher" | "count">): Counted[] => [
  { id: voucher.voucherId, name: voucher.name, count },
];
