import { CATALOGUE_TYPE } from "../../contracts/catalogue.ts";
import { ITEM_PURPOSE } from "../../contracts/payments.ts";
import type { CataloguePackage } from "../../contracts/records/CataloguePackage.ts";
import type { Customer } from "../../contracts/records/Customer.ts";
import type { PaymentItem } from "../../contracts/records/Payment.ts";
import type { CustomerCredit } from "../../contracts/records/Redeemables.ts";
import { addDuration } from "../customers/changeVouchers.ts";
import { describeCounts } from "../customers/heldHistory.ts";
import type { RecordStore } from "../RecordStore.ts";
import { findOffer } from "../services/deletedOffers.ts";

/** Under the purpose "package", something is used up that a package holds. */
export const isPackageSold = ({ classification, purposeId }: PaymentItem): boolean =>
  classification === CATALOGUE_TYPE.PACKAGE && purposeId !== ITEM_PURPOSE.PACKAGE;

/** As it was when it went on the bill. Lines without it sell what the catalogue has now. */
export const findPackageSold = (
  store: RecordStore,
  businessId: string,
  { id = "", orvellaPackage }: PaymentItem,
): CataloguePackage | undefined => orvellaPackage ?? findOffer(store, "packages", businessId, id);

interface Purchase {
  customer: Customer;
  paymentId: string;
  /** Unix seconds. */
  at: number;
  /** Of the business, which counts the days. */
  timeZone?: string;
  /** Who sold it. */
  userId?: string;
}

/** What the customer takes home of a package that was bought. */
export function grantPackage(
  customerCreditId: string,
  catalogue: CataloguePackage,
  { customer, paymentId, at, timeZone, userId }: Purchase,
): CustomerCredit {
  const { packageId, name, businessId, colorCode, type, validityDuration = "", items = [] } = catalogue;
  const value = items.reduce((sum, { unit_p_amount = 0, count }) => sum + unit_p_amount * count, 0);
  const expires = catalogue.hasExpiryDate !== false && validityDuration.startsWith("P");
  const expiredAt = expires ? addDuration(at, validityDuration, timeZone) : undefined;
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
    expiredAt: expiredAt ?? 0,
    hasExpiryDate: expiredAt !== undefined,
    status: "active",
    isFullyRedeemed: false,
    items: items.map((item) => ({ ...item, ori_count: item.count })),
    ...(type === "credit" ? { creditBalance: value, originalCreditBalance: value } : {}),
    paymentId,
    history: [describeCounts("create", { after: items }, { now: at, userId })],
  };
}
