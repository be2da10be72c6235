// What has to be written to give a customer packages and loose items: a credit for each package, one for all items.
import { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import type { CataloguePackage } from "../../../../contracts/records/CataloguePackage.ts";
import type { CustomerCredit, CustomerCreditItem } from "../../../../contracts/records/Redeemables.ts";
import { REDEEMABLE_CREDIT_ACTION } from "../../../../contracts/redeemables.ts";
import { addDuration, readDuration } from "../../../core/time/durations.ts";
import { TimeService } from "../../../core/time/TimeService.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { roundTo2 } from "../../../core/values/numbers.ts";

/** A line of the form that grants them. */
export interface CreditLine {
  type: CATALOGUE_TYPE;
  itemId: string;
  itemName?: string;
  quantity: number | string;
  price?: number | string;
  variantId?: string;
  variantName?: string;
  /** Of units that were tried before: an id is granted once, so trying again gives nothing twice. */
  customerCreditIds?: string[];
  /** Of a loose item that was tried before: how many the customer had been given until then. */
  countBefore?: number;
}

type CreditOwner = Pick<CustomerCredit, "customerId" | "customerName" | "customerPhoneNo" | "businessId">;

export interface CreditGrant {
  action: typeof REDEEMABLE_CREDIT_ACTION.ADD_PACKAGE | typeof REDEEMABLE_CREDIT_ACTION.ADD_ITEM;
  credit: Partial<CustomerCredit>;
  /** What it came from. */
  lines: CreditLine[];
}

interface GrantTools {
  owner: CreditOwner;
  getPackageById: (packageId: string) => CataloguePackage | null | undefined;
  timeZone: string;
}

const { PACKAGE, PRODUCT, SERVICE, TOPUP, TOPUP_CREDIT } = CATALOGUE_TYPE;

export function listCreditGrants(lines: readonly CreditLine[], tools: GrantTools): CreditGrant[] {
  const loose = lines.filter(({ type }) => type === PRODUCT || type === SERVICE);
  const packages = lines
    .filter(({ type }) => type === PACKAGE)
    .flatMap((line) => {
      const catalogue = tools.getPackageById(line.itemId);
      if (!catalogue) return [];
      const quantity = Math.max(0, Math.floor(Number(line.quantity) || 0));
      return Array.from({ length: quantity }, (_, index): CreditGrant => {
        const customerCreditId = line.customerCreditIds?.[index] ?? createRandomId();
        return {
          action: REDEEMABLE_CREDIT_ACTION.ADD_PACKAGE,
          credit: { customerCreditId, ...describePackage(line, catalogue, tools) },
          lines: [line],
        };
      });
    });
  if (loose.length === 0) return packages;
  const credit = { purchasedAt: TimeService.now(), ...tools.owner, items: loose.map(toCreditItem) };
  return [...packages, { action: REDEEMABLE_CREDIT_ACTION.ADD_ITEM, credit, lines: loose }];
}

/** The lines with which the form goes on after some grants were not made. */
export function toRemainingLines(grants: readonly CreditGrant[]): CreditLine[] {
  const remaining = new Map<CreditLine, CreditLine>();
  for (const { credit, lines } of grants) {
    for (const line of lines) {
      const { customerCreditIds = [] } = remaining.get(line) ?? {};
      remaining.set(
        line,
        credit.customerCreditId
          ? {
              ...line,
              quantity: customerCreditIds.length + 1,
              customerCreditIds: [...customerCreditIds, credit.customerCreditId],
            }
          : line,
      );
    }
  }
  return [...remaining.values()];
}

function describePackage(
  { itemId, itemName }: CreditLine,
  { type, trackCreditExpiry, validityDuration, items = [] }: CataloguePackage,
  { owner, timeZone }: GrantTools,
): Partial<CustomerCredit> {
  const now = TimeService.now();
  const isEndless = type === "credit" && !trackCreditExpiry;
  const validity = isEndless ? undefined : readDuration(validityDuration);
  const value = type === "credit" || trackCreditExpiry === true ? roundTo2(sumTopUps(items)) : 0;
  return {
    purchasedAt: now,
    // Without one, or with a word such as "never", it lasts.
    expiredAt: validity ? TimeService.toTimestamp(addDuration(now, validity, timeZone)) : 0,
    ...owner,
    packageName: itemName,
    packageId: itemId,
    items: items.map((item) => ({ ...item, ori_count: item.count })),
    ...(value > 0 && { creditBalance: value, originalCreditBalance: value }),
  };
}

const sumTopUps = (items: NonNullable<CataloguePackage["items"]>): number =>
  items
    .filter(({ type }: { type: CATALOGUE_TYPE }) => type === TOPUP || type === TOPUP_CREDIT)
    .reduce((sum, { unit_p_amount = 0, count = 0 }) => sum + unit_p_amount * count, 0);

function toCreditItem(line: CreditLine): CustomerCreditItem {
  const { itemId, itemName, type, quantity, price, variantId, variantName } = line;
  const count = Number(quantity);
  return {
    name: itemName,
    type,
    id: itemId,
    count,
    ori_count: count,
    unit_p_amount: Number(price ?? 0),
    variantId,
    variantName,
  };
}
