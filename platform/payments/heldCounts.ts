// The units of packages and the uses of vouchers that a sale takes from its customer, or that a void gives back.
import { ITEM_PURPOSE } from "../../contracts/payments.ts";
import { DISCOUNT_TYPE } from "../../contracts/promotions.ts";
import type { Customer } from "../../contracts/records/Customer.ts";
import type { Payment } from "../../contracts/records/Payment.ts";
import type {
  CustomerCredit,
  CustomerCreditItem,
  CustomerVoucher,
} from "../../contracts/records/Redeemables.ts";
import {
  type BusinessClock,
  byFirstUse,
  hasBegun,
  hasEnded,
  isCreditUsedUp,
} from "../../rules/redeemables.ts";
import { isSameChoice } from "../../rules/visitParts.ts";
import { countUses, describeCounts } from "../customers/heldHistory.ts";
import { Refusal } from "../Refusal.ts";

/**
 * One portion taken from one item of one package. A single line of the bill may yield several, and
 * `count` is above 0 whether the units are later taken or given back.
 */
export interface TakenUnits {
  /**
   * `nth` counts from 0 among the package's items of the same choice, not among all its items.
   * chooseUnits and moveUnits must filter alike and keep the items' order, or the units move on
   * the wrong item.
   */
  customerCreditId: string;
  /** A package may list an item twice; `nth` tells these apart. */
  item: Pick<CustomerCreditItem, "id" | "variantId"> & { nth: number };
  count: number;
}

export interface TakenUses {
  customerVoucherId: string;
  count: number;
}

/**
 * `action` alone decides the sign in moveUnits and moveUses: "redemption" subtracts the counts,
 * "refund" adds them.
 */
export interface Occasion {
  action: "redemption" | "refund";
  paymentId: string;
  now: number;
  userId: string;
}

/** From the package that a line names, else from those that hold the item. */
export function chooseUnits(
  { credits = [] }: Customer,
  { items = [] }: Payment,
  clock: BusinessClock,
): TakenUnits[] {
  const ordered = credits.toSorted(byFirstUse(clock));
  // Those that name a package have no other choice, so they choose first.
  const lines = items
    .filter(({ purposeId }) => purposeId === ITEM_PURPOSE.PACKAGE)
    .toSorted((one, other) => Number(!one.redeemPackageId) - Number(!other.redeemPackageId));
  // What earlier lines have left of each item, keyed by the item object itself because the
  // customer's records are not changed here. With 3 units held and two lines of 2 each, the first
  // leaves 1. The second takes that 1 and looks for another in the packages that follow.
  const left = new Map<CustomerCreditItem, number>();
  const taken: TakenUnits[] = [];
  for (const line of lines) {
    let wanted = line.quantity ?? 1;
    for (const { customerCreditId, items: held = [] } of ordered) {
      if (line.redeemPackageId && line.redeemPackageId !== customerCreditId) continue;
      for (const [nth, item] of held.filter((item) => isSameChoice(item, line)).entries()) {
        const available = left.get(item) ?? item.count;
        const count = Math.min(wanted, available);
        // Skips items that are empty or that earlier lines have used up, and everything else once
        // the line has what it wants.
        if (count <= 0) continue;
        left.set(item, available - count);
        taken.push({ customerCreditId, item: { id: item.id, variantId: item.variantId, nth }, count });
        wanted -= count;
      }
    }
    // Nothing has been moved yet at this point, so a refusal leaves no line half served.
    if (wanted > 0) throw new Refusal(409, `The customer's packages do not hold enough of ${line.name}`);
  }
  return taken;
}

export function countVoucherUses(
  { vouchers = [] }: Customer,
  payment: Payment,
  clock: BusinessClock,
): TakenUses[] {
  const gifts = (payment.items ?? []).filter((item) => item.isAutoAddedComplimentaryItem);
  // Discounts on ordinary lines are not looked at; of the lines, only gifts add their rows.
  const rows: { customerVoucherId?: string; cartItemId?: string }[] = [
    ...(payment.billWideDiscounts ?? []),
    ...gifts.flatMap(({ discounts = [] }) => discounts),
  ];
  // Gives one group per voucher, and therefore at most one entry per voucher in the result, which
  // moveUses relies on. Rows without a voucher form a group of their own that is dropped below.
  const used = Map.groupBy(rows, ({ customerVoucherId }) => customerVoucherId);
  return [...used].flatMap(([customerVoucherId, ownRows]) => {
    if (!customerVoucherId) return [];
    const held = vouchers.find((voucher) => voucher.customerVoucherId === customerVoucherId);
    if (held && hasEnded(held, clock)) throw new Refusal(409, "The customer's voucher has expired");
    if (held && !hasBegun(held, clock)) throw new Refusal(409, "The customer's voucher is not valid yet");
    // One use may leave several rows: one for each free unit, or for each line that it lowers.
    const count =
      held?.voucher.type === DISCOUNT_TYPE.ComplimentaryItem
        ? Math.ceil(ownRows.length / (held.voucher.discountOfferQuantity || 1))
        : new Set(ownRows.map(({ cartItemId }) => cartItemId)).size;
    // Five free units of a voucher that offers 2 at a time make 3 uses, as a begun use counts in
    // full. For other types, rows with the `cartItemId` values a, a and b make 2. A voucher that
    // the customer does not hold has 0 uses and is refused here.
    if (count > (held?.count ?? 0)) throw new Refusal(409, "The customer's voucher has no uses left");
    return { customerVoucherId, count };
  });
}

export function moveUnits(credit: CustomerCredit, taken: TakenUnits[], occasion: Occasion): CustomerCredit {
  const own = taken.filter(({ customerCreditId }) => customerCreditId === credit.customerCreditId);
  if (own.length === 0) return credit;
  // The items are copied because their counts are changed in place below, while withItems still
  // needs the credit's own items as the counts from before.
  const items = (credit.items ?? []).map((item) => ({ ...item }));
  for (const { item, count } of own) {
    const held = items.filter((other) => isSameChoice(other, item))[item.nth];
    // An item that the package no longer lists is passed over, and the others still move.
    if (held) held.count += occasion.action === "refund" ? count : -count;
  }
  return withItems(credit, items, occasion);
}

export function moveUses(voucher: CustomerVoucher, taken: TakenUses[], occasion: Occasion): CustomerVoucher {
  // Takes the first entry only, so a voucher's uses must already be summed up in one.
  const used = taken.find(({ customerVoucherId }) => customerVoucherId === voucher.customerVoucherId);
  if (!used) return voucher;
  const count = voucher.count + (occasion.action === "refund" ? used.count : -used.count);
  const counts = { before: countUses(voucher), after: countUses({ ...voucher, count }) };
  const entry = { ...describeCounts(occasion.action, counts, occasion), paymentId: occasion.paymentId };
  // The status follows from the new count, so a refund that lifts it above 0 makes a redeemed
  // voucher active again.
  return { ...voucher, count, ...describeStatus(count <= 0), history: [...(voucher.history ?? []), entry] };
}

/** The credit with these items in place of its own, and an entry about it in its history. */
export function withItems(
  credit: CustomerCredit,
  items: CustomerCreditItem[],
  { action, paymentId, ...who }: Omit<Occasion, "action"> & { action: Occasion["action"] | "create" },
): CustomerCredit {
  // `credit` must still hold its old items here, since the entry sets them against the new ones.
  const entry = { ...describeCounts(action, { before: credit.items, after: items }, who), paymentId };
  return withStatus({ ...credit, items, history: [...(credit.history ?? []), entry] });
}

/**
 * Expects the new items and balance to be in the credit already. The status is spread last so that
 * it replaces the old one, in both directions.
 */
export const withStatus = (credit: CustomerCredit): CustomerCredit => ({
  ...credit,
  ...describeStatus(isCreditUsedUp(credit)),
});

/**
 * Sets the flag and the status together, so that the two cannot disagree.
 */
const describeStatus = (isFullyRedeemed: boolean) =>
  ({ isFullyRedeemed, status: isFullyRedeemed ? "redeemed" : "active" }) as const;
