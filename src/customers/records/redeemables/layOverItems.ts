import type { CustomerCreditItem } from "../../../../contracts/records/Redeemables.ts";
import { findChanges } from "../../../core/services/recordChanges.ts";

type Items = readonly CustomerCreditItem[] | undefined;

/** The stored items with what a person changed between `before` and `after`. What a till redeemed meanwhile stays redeemed. */
export function layOverItems(stored: Items, before: Items, after: Items): CustomerCreditItem[] {
  const [known, edited] = [indexItems(before), indexItems(after)];
  return [...indexItems(stored)].flatMap(([key, item]) => {
    const [earlier, later] = [known.get(key), edited.get(key)];
    if (!earlier) return item;
    return later ? { ...item, ...findChanges(earlier, later) } : [];
  });
}

/** A package can hold the same thing in two rows, and top-ups have no id. */
function indexItems(items: Items = []) {
  const index = new Map<string, CustomerCreditItem>();
  for (const item of items) {
    let key = `${item.type}|${item.id}|${item.variantId ?? ""}`;
    while (index.has(key)) key += "|again";
    index.set(key, item);
  }
  return index;
}
