import type { CataloguePackage } from "../../contracts/records/CataloguePackage.ts";
import type { Customer } from "../../contracts/records/Customer.ts";
import type { CustomerCredit } from "../../contracts/records/Redeemables.ts";
import { describeCounts } from "../customers/heldHistory.ts";
import { DAY } from "../seed/localTime.ts";

interface Purchase {
  customer: Customer;
  paymentId: string;
  /** Unix seconds. */
  at: number;
  /** Who sold it. */
  userId?: string;
}

const VALIDITY: Record<string, number> = { P1M: 30 * DAY, P3M: 91 * DAY, P6M: 182 * DAY, P1Y: 365 * DAY };

/** What the customer takes home of a package that was bought. */
export function grantPackage(
  customerCreditId: string,
  catalogue: CataloguePackage,
  { customer, paymentId, at, userId }: Purchase,
): CustomerCredit {
  const { packageId, name, businessId, colorCode, type, validityDuration = "", items = [] } = catalogue;
  const value = items.reduce((sum, { unit_p_amount = 0, count }) => sum + unit_p_amount * count, 0);
  const validity = VALIDITY[validityDuration];
  return {
    customerCreditId,
    customerId: customer.customerId,
    customerName: customer.customerName,
    customerPhoneNo: customer.customerPhoneNo ?? undefined,
    businessId,
    packageId,
    packageName: name,
    colorCode,
    purchasedAt: at,
    validFrom: at,
    expiredAt: validity === undefined ? 0 : at + validity,
    hasExpiryDate: validity !== undefined,
    status: "active",
    isFullyRedeemed: false,
    items: items.map((item) => ({ ...item, ori_count: item.count })),
    ...(type === "credit" ? { creditBalance: value, originalCreditBalance: value } : {}),
    paymentId,
    history: [describeCounts("create", { after: items }, { now: at, userId })],
  };
}
