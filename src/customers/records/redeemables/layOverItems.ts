import i18next from "i18next";
import type { CustomerCreditItem } from "../../../../contracts/records/Redeemables.ts";
import { joinCount } from "../../../core/services/joinCount.ts";
import { findChanges } from "../../../core/services/recordChanges.ts";
import { nameCreditItem } from "./redeemableFacts.ts";

/** An item in a form. Its mark says which stored one it is, also when rows above it have been taken out. */
type MarkedItem = CustomerCreditItem & { mark?: string };
type Items = readonly MarkedItem[] | undefined;

/** A package can hold the same thing in two rows, and top-ups have no id. */
export function markItems(items: Items = []): MarkedItem[] {
  const marks = new Set<string>();
  return items.map((item) => {
    let mark = item.mark ?? nameThing(item);
    while (marks.has(mark)) mark += "|again";
    marks.add(mark);
    return { ...item, mark };
  });
}

/** The stored items, marked or not, with what a person changed between the marked `before` and `after`. */
export function layOverItems(before: Items, stored: Items = [], after: Items): CustomerCreditItem[] {
  const marks = findMarks(stored, [after, before]);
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

/**
 * If no more rows of a thing are stored than the form still shows, they are those: an earlier try has taken out the others,
 * though its answer was lost. Otherwise they are the rows that the form began with.
 */
function findMarks(stored: readonly MarkedItem[], forms: Items[]): (string | undefined)[] {
  const marked = markItems(stored);
  return marked.map((item) => {
    const isLike = (other: MarkedItem) => nameThing(other) === nameThing(item);
    const rows = marked.filter(isLike);
    const known = forms
      .map((items = []) => items.filter(isLike))
      .find(({ length }) => length === rows.length);
    return (known ?? rows)[rows.indexOf(item)]?.mark;
  });
}

const nameThing = ({ type, id, variantId }: MarkedItem) => `${type}|${id}|${variantId ?? ""}`;
