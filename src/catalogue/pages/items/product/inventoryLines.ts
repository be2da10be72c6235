// What an entry of a product's log says.
import type { TFunction } from "i18next";
import type { Branch } from "../../../../../contracts/records/Branch.ts";
import type { ProductHistoryEntry } from "../../../../../contracts/records/Product.ts";
import { roundTo2 } from "../../../../core/values/numbers.ts";

type Branches = readonly Pick<Branch, "branchId" | "name">[];

interface InventoryLine {
  text: string;
  /** The count before and after. */
  change?: [number, number];
}

/**
 * `sign` also sets the direction in which a change is counted. An overwrite has none, so its lines
 * in a longer list carry no amount.
 */
const KINDS = {
  "stock-used-checkout": { i18nOne: "CheckoutXItem", i18nMany: "CheckoutItem", sign: "-" },
  "stock-refund-checkout": { i18nOne: "RefundXItem", i18nMany: "RefundItem", sign: "+" },
  "stock-overwrite": { i18nOne: "OverwriteItem", i18nMany: "OverwriteItem", sign: undefined },
} as const;

/** None for an action that is not known. */
export function listInventoryLines(
  entry: ProductHistoryEntry,
  branches: Branches,
  t: TFunction,
): InventoryLine[] {
  // Asks for own keys, since `in` would also accept inherited names such as "toString".
  if (!Object.hasOwn(KINDS, entry.action)) return [];
  const { i18nOne, i18nMany, sign } = KINDS[entry.action];
  const changes = (entry.changes ?? []).map(({ attr, old, new: now }) => {
    const change: [number, number] = [Number(old ?? 0), Number(now ?? 0)];
    // A checkout from 10 to 8 gives 10 - 8 = 2 and a refund from 8 to 10 gives 2 as well; an
    // overwrite from 8 to 5 gives -3. Rounding clears remainders such as 0.3 - 0.1 =
    // 0.19999999999999998.
    return { attr, change, count: roundTo2(sign === "-" ? change[0] - change[1] : change[1] - change[0]) };
  });
  const [first] = changes;
  if (!first) return [{ text: t("NoChangesRecorded") }];
  if (changes.length === 1) return [{ text: t(i18nOne, { count: first.count }), change: first.change }];
  // With several changes the first line is a heading without a count, and each change follows with
  // its own label and, where there is a sign, an amount such as " -2".
  return [
    { text: t(i18nMany) },
    ...changes.map(({ attr, change, count }) => ({
      text: `${getInventoryChangeLabel(attr, branches, t)}:${sign ? ` ${sign}${count}` : ""}`,
      change,
    })),
  ];
}

/** Unix seconds; not a number if the text holds none. */
export const parseHistoryCreatedAt = (createdAt: string | undefined): number =>
  Number.parseInt((createdAt ?? "").slice(0, -4), 10);

export function getInventoryChangeLabel(attr: string | undefined, branches: Branches, t: TFunction): string {
  if (attr?.startsWith("branch_")) {
    // "branch_b1_stock" becomes "b1". The id itself is shown if no branch has it or the branch has
    // no name.
    const id = attr.replace("branch_", "").replace("_stock", "");
    return t("BranchStock", { branchName: branches.find(({ branchId }) => branchId === id)?.name || id });
  }
  if (attr === "quantity" || attr === "stk_totalAmount") return t("TotalStock");
  // An unknown attribute is shown as it is, and a missing one as empty text.
  return attr === "stockLevel" ? t("StockLevel") : (attr ?? "");
}
