/*
 * Deletes a branch and clears what still refers to it: expense templates, the stock counts of
 * products and the branch rows of members. The refusals come first, for an unknown branch, the
 * last one, or one with payments, expenses or coming appointments. The removals start after these,
 * so a refused deletion leaves the branch, its stock and its members as they were.
 */
import { BOOKING_STATUS, EVENT_TYPE } from "../../contracts/bookings.ts";
import { LIST_OPERATOR } from "../../contracts/lists.ts";
import { expensesOf, templatesOf } from "../expenses/expenseShelves.ts";
import { bookDueExpenses } from "../expenses/occurrences.ts";
import { toCents } from "../money.ts";
import type { RecordStore } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";
import { shelfOf } from "../shelfOf.ts";
import { found } from "./found.ts";

interface Deletion {
  store: RecordStore;
  businessId: string;
  branchId: string;
  userId: string | undefined;
  now: number;
}

/** No list and no report shows what belongs to a branch that is gone, so a branch with books stays. */
export function deleteBranch(deletion: Deletion): void {
  const { store, businessId, branchId, now } = deletion;
  const branches = shelfOf(store, "branches");
  const { name } = found(branches.get(businessId, branchId));
  if (branches.count(businessId) === 1) throw new Refusal(409, "A business keeps at least one branch");
  const books = listBooks(store, businessId, branchId, now);
  if (books.length > 0) {
    const advice =
      "Appointments can be moved or cancelled. A branch with payments or expenses can only be hidden online.";
    throw new Refusal(409, `${name} stays, because it has ${books.join(", ")}. ${advice}`);
  }

  branches.remove(businessId, branchId);
  // They would go on making expenses.
  for (const { templateId } of templatesOf(store).list(businessId, { branchId })) {
    templatesOf(store).remove(businessId, templateId);
  }
  takeOutStock(deletion);
  const members = shelfOf(store, "members");
  for (const member of members.list(businessId)) {
    // Members without a row for this branch are not written again.
    if (!member.branches?.some((row) => row.branchId === branchId)) continue;
    const rows = member.branches.filter((row) => row.branchId !== branchId);
    // A member whose sole branch this was keeps an empty list.
    members.put(businessId, member.userId, { ...member, branches: rows });
  }
}

/** The total of a product is that of the branches that are left. */
function takeOutStock({ store, businessId, branchId, userId: createdBy, now }: Deletion): void {
  const products = shelfOf(store, "products");
  for (const product of products.list(businessId)) {
    const { branchInventory = [], stk_totalAmount: total = 0, productHistory = [] } = product;
    const counted = branchInventory.find((inventory) => inventory.branchId === branchId);
    // A product that was not counted in this branch stays untouched, history included.
    if (counted === undefined) continue;
    // With 12 in total and 5 of them here, 7 are left. A missing stock level counts as 0.
    const left = toCents(total - (counted.stockLevel ?? 0));
    const changes = [{ attr: "stk_totalAmount", old: String(total), new: String(left) }];
    const entry = { action: "stock-overwrite", createdAt: `${now}0000`, createdBy, changes } as const;
    products.put(businessId, product.productId, {
      ...product,
      stk_totalAmount: left,
      branchInventory: branchInventory.filter((inventory) => inventory !== counted),
      productHistory: left === total ? productHistory : [entry, ...productHistory],
    });
  }
}

function listBooks(store: RecordStore, businessId: string, branchId: string, now: number): string[] {
  // Expenses that have fallen due are booked before the count. Counted the other way round, a
  // branch could seem free of expenses that its templates already owe.
  bookDueExpenses(store, businessId, now);
  const ahead = [
    { fields: ["endTime"], operator: LIST_OPERATOR.ABOVE, value: now },
    { fields: ["type"], operator: LIST_OPERATOR.DIFFERS, value: EVENT_TYPE.Blocker },
    { fields: ["status"], operator: LIST_OPERATOR.DIFFERS, value: BOOKING_STATUS.CANCELLED },
  ];
  const counts = {
    payment: shelfOf(store, "payments").count(businessId, { branchId }),
    expense: expensesOf(store).count(businessId, { branchId }),
    "coming appointment": shelfOf(store, "bookings").count(businessId, { branchId, filters: ahead }),
  };
  // Kinds with a count of 0 drop out, so an empty list means that the branch may go. One payment
  // and two expenses give "1 payment" and "2 expenses".
  return Object.entries(counts)
    .filter(([, count]) => count > 0)
    .map(([kind, count]) => `${count} ${kind}${count === 1 ? "" : "s"}`);
}
