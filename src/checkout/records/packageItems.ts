// What a customer's packages still hold, item by item.
import { ITEM_PURPOSE } from "../../../contracts/payments.ts";
import type { PaymentItem } from "../../../contracts/records/Payment.ts";
import type { CustomerCredit, CustomerCreditItem } from "../../../contracts/records/Redeemables.ts";
import { byFirstUse } from "../../../rules/redeemables.ts";
import { isSameChoice } from "../../../rules/visitParts.ts";
import { nowInSeconds } from "../../core/time/nowInSeconds.ts";
import { sumOf } from "../../core/values/numbers.ts";
import { isRedeemableInactive } from "../../customers/records/redeemables/redeemableValidity.ts";

/** One item across all the packages that hold it, with the fields of the one from which its next unit comes. */
export interface ExpandedPackageItem extends Omit<CustomerCredit, "items"> {
  selectedItem: CustomerCreditItem & { validCount: number; invalidCount: number };
}

export const packageItemKey = ({ id, name, variantId }: CustomerCreditItem): string =>
  `${id || name || "unknown"}${variantId ?? ""}`;

export function expandPackageItems(
  credits: readonly CustomerCredit[],
  timeZone: string,
): ExpandedPackageItem[] {
  const held = credits.flatMap(({ items = [], ...fields }) => {
    const isInactive = isRedeemableInactive({ ...fields, items }, timeZone);
    return items.filter(({ id, name }) => id || name).map((item) => ({ fields, item, isInactive }));
  });
  const compare = byFirstUse({ now: nowInSeconds(), timeZone });
  return [...Map.groupBy(held, ({ item }) => packageItemKey(item)).values()].flatMap((all) => {
    const [next = all[0]] = all
      .filter(({ item }) => item.count > 0)
      .sort((one, other) => compare(one.fields, other.fields));
    const count = sumOf(all, ({ item }) => item.count);
    const invalidCount = sumOf(all, ({ item, isInactive }) => (isInactive ? item.count : 0));
    const ori_count = sumOf(all, ({ item }) => item.ori_count);
    const sums = { count, ori_count, validCount: count - invalidCount, invalidCount };
    return next ? { ...next.fields, selectedItem: { ...next.item, ...sums } } : [];
  });
}

/** Without `showInvalid`, expired and used-up packages count for nothing. */
export function listRedeemablePackageItems(
  credits: readonly CustomerCredit[],
  timeZone: string,
  showInvalid = true,
) {
  const expandedCredits = expandPackageItems(credits, timeZone)
    .map((entry) => {
      const { validCount } = entry.selectedItem;
      if (showInvalid) return entry;
      return { ...entry, selectedItem: { ...entry.selectedItem, count: validCount, ori_count: validCount } };
    })
    .filter(({ selectedItem }) => selectedItem.count > 0);
  return {
    expandedCredits,
    allPackages: credits.filter((credit) => showInvalid || !isRedeemableInactive(credit, timeZone)),
  };
}

/** The units of an item that the cart redeems: from the one package, if it is named, else from any. */
export function countRedeemedUnits(
  lines: readonly PaymentItem[],
  item: Pick<CustomerCreditItem, "id" | "variantId">,
  customerCreditId?: string,
): number {
  return lines
    .filter(
      (line) =>
        line.purposeId === ITEM_PURPOSE.PACKAGE &&
        isSameChoice(item, line) &&
        (customerCreditId === undefined || line.redeemPackageId === customerCreditId),
    )
    .reduce((sum, { quantity = 0 }) => sum + quantity, 0);
}
