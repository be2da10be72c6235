// What a customer's packages still hold, item by item.
import { ITEM_PURPOSE } from "../../../contracts/payments.ts";
import type { PaymentItem } from "../../../contracts/records/Payment.ts";
import type { CustomerCredit, CustomerCreditItem } from "../../../contracts/records/Redeemables.ts";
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
  const entries = new Map<string, ExpandedPackageItem>();
  for (const credit of credits) {
    const { items = [], ...fields } = credit;
    const isInactive = isRedeemableInactive(credit, timeZone);
    for (const item of items.filter(({ id, name }) => id || name)) {
      const { count = 0, ori_count = 0 } = item;
      const former = entries.get(packageItemKey(item));
      const sums = former?.selectedItem ?? { count: 0, ori_count: 0, validCount: 0, invalidCount: 0 };
      // Units that still count come first, wherever they stand.
      const isNext = count > 0 && (isInactive ? sums.count : sums.validCount) === 0;
      const source = former && !isNext ? former : { ...fields, selectedItem: item };
      const selectedItem = {
        ...source.selectedItem,
        count: sums.count + count,
        ori_count: sums.ori_count + ori_count,
        validCount: sums.validCount + (isInactive ? 0 : count),
        invalidCount: sums.invalidCount + (isInactive ? count : 0),
      };
      entries.set(packageItemKey(item), { ...source, selectedItem });
    }
  }
  return [...entries.values()];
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
        line.id === item.id &&
        (line.variantId || "") === (item.variantId || "") &&
        (customerCreditId === undefined || line.redeemPackageId === customerCreditId),
    )
    .reduce((sum, { quantity = 0 }) => sum + quantity, 0);
}
