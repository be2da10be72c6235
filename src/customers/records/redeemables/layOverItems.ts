import i18next from "i18next";
import type { CustomerCreditItem } from "../../../../contracts/records/Redeemables.ts";
import { joinCount } from "../../../core/services/joinCount.ts";
import { findChanges, isSame } from "../../../core/services/recordChanges.ts";
import { nameCreditItem } from "./redeemableFacts.ts";

/** An item in a form. Its mark says which stored one it is, also when rows above it have been taken out. */
type MarkedItem = CustomerCreditItem & { mark?: string };
type Items = readonly MarkedItem[] | undefined;

/** A package can hold the same thing in two rows, and top-ups have no id. */
export function markItems(items: Items = []): MarkedItem[] {
  const marks = new Set<string>();
  return items.map((item) => {
    let mark = item.mark ?? `${item.type}|${item.id}|${item.variantId ?? ""}`;
    while (marks.has(mark)) mark += "|again";
    marks.add(mark);
    return { ...item, mark };
  });
}

/** The stored items, marked or not, with what a person changed between the marked `before` and `after`. */
export function layOverItems(before: Items, stored: Items = [], after: Items): CustomerCreditItem[] {
  // An earlier try was stored, though its answer was lost. Of two like rows, the other one would go as well.
  if (isSame(withoutMarks(stored), withoutMarks(after))) return [...stored];
  const marks = markItems(stored).map(({ mark }) => mark);
  return stored.flatMap((item, at) => {
    const mark = marks[at];
    const [earlier, later] = [before, after].map((items) => items?.find((other) => other.mark === mark));
    if (!earlier) return item;
    if (!later) return [];
    const joinOwnCount = joinCount(nameCreditItem(item, i18next.t));
    return {
      ...item,
      ...findChanges(earlier, later),
      count: joinOwnCount(earlier.count, item.count, later.count),
      ori_count: joinOwnCount(earlier.ori_count, item.ori_count, later.ori_count),
    };
  });
}

const withoutMarks = (items: Items = []) => items.map(({ mark: _mark, ...item }) => item);
