// The entries in the history of a package or a voucher that a customer holds.
import type {
  CustomerCreditItem,
  CustomerVoucher,
  RedeemableHistoryEntry,
} from "../../contracts/records/Redeemables.ts";
import { Refusal } from "../Refusal.ts";

type Counted = Pick<CustomerCreditItem, "id" | "variantId" | "name" | "type" | "count">;

/** Lists the items whose counts differ. One that was taken out has gone to 0. */
export function describeCounts(
  action: RedeemableHistoryEntry["action"],
  { before = [], after = [] }: { before?: readonly Counted[]; after?: readonly Counted[] },
  { now, userId }: { now: number; userId?: string },
): RedeemableHistoryEntry {
  const unmatched = [...before];
  const items = after.map((counted) => {
    const { id, variantId, count } = counted;
    const place = unmatched.findIndex((item) => item.id === id && item.variantId === variantId);
    const [earlier] = place < 0 ? [] : unmatched.splice(place, 1);
    return { itemId: id, itemName: nameOf(counted), old_count: earlier?.count ?? 0, new_count: count };
  });
  const removed = unmatched.map((counted) => ({
    itemId: counted.id,
    itemName: nameOf(counted),
    old_count: counted.count,
    new_count: 0,
  }));
  const changed = [...items, ...removed].filter(({ old_count, new_count }) => old_count !== new_count);
  return { action, items: changed, updatedAt: now, updatedBy: userId };
}

type Told = { history?: readonly RedeemableHistoryEntry[] };

/** The history that was sent along tells of a redemption since it was read, which the counts beside it would undo. */
export function requireLatest({ history: known = [] }: Told, { history }: Told): void {
  if (history && history.length < known.length) throw new Refusal(409, "This has just been used. Save again");
}

/** A top-up has no name, so it goes by the one that it has on a bill. */
const nameOf = ({ name, type }: Counted) => name || (type?.startsWith("Topup") ? "CreditTopUp" : undefined);

/** A voucher's uses are counted like the items of a package. */
export const countUses = ({ voucher, count }: Pick<CustomerVoucher, "voucher" | "count">): Counted[] => [
  { id: voucher.voucherId, name: voucher.name, count },
];
