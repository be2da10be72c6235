// Sales without an appointment: products, packages and top-ups.
import { CATALOGUE_TYPE } from "../../../contracts/catalogue.ts";
import { ITEM_PURPOSE } from "../../../contracts/payments.ts";
import type { CataloguePackage } from "../../../contracts/records/CataloguePackage.ts";
import type { Customer } from "../../../contracts/records/Customer.ts";
import type { CustomerCredit } from "../../../contracts/records/Redeemables.ts";
import { type Occasion, type SoldItem, toSoldProduct } from "../createSale.ts";
import { DAY } from "../localTime.ts";
import { describeVisit } from "./describeVisit.ts";
import type { Ledger } from "./openLedger.ts";
import type { CounterSale } from "./planDay.ts";
import { ringUp } from "./ringUp.ts";

export function sellAtCounter(sale: CounterSale, ledger: Ledger): void {
  const { number, at, customerId, method, discountRate, product, topUp, catalogue } = sale;
  const customer = customerId === undefined ? undefined : ledger.customers.get(customerId);
  const occasion = { ...describeVisit(sale, number, at, customer), method, discountRate };
  if (product) ringUp({ ...occasion, sold: [toSoldProduct(product)] }, ledger);
  // Stored value needs somebody to hold it, and is sold without a discount.
  if (customer === undefined) return;
  if (topUp) ringUp({ ...occasion, discountRate: 0, sold: [toSoldTopUp(topUp)] }, ledger);
  if (catalogue) {
    const bought = grant(catalogue, customer, occasion);
    ringUp({ ...occasion, discountRate: 0, sold: [toSoldPackage(catalogue, bought)] }, ledger, bought);
  }
}

function toSoldTopUp(unitPrice: number): SoldItem {
  const classification = CATALOGUE_TYPE.TOPUP;
  return {
    id: classification,
    name: "BalanceTopUp",
    classification,
    purposeId: ITEM_PURPOSE.TOPUP,
    unitPrice,
    quantity: 1,
  };
}

function toSoldPackage(
  { packageId, name, type, price_amount }: CataloguePackage,
  bought: CustomerCredit,
): SoldItem {
  return {
    id: packageId,
    name,
    classification: CATALOGUE_TYPE.PACKAGE,
    ...(type === "credit" ? { purposeId: ITEM_PURPOSE.TOPUP, topUpValue: bought.creditBalance } : {}),
    unitPrice: price_amount ?? 0,
    quantity: 1,
  };
}

const VALIDITY: Record<string, number> = { P1M: 30 * DAY, P3M: 91 * DAY, P6M: 182 * DAY, P1Y: 365 * DAY };

function grant(catalogue: CataloguePackage, customer: Customer, { paymentId, at }: Occasion): CustomerCredit {
  const { packageId, name, businessId, colorCode, type, validityDuration = "", items = [] } = catalogue;
  const value = items.reduce((sum, { unit_p_amount = 0, count }) => sum + unit_p_amount * count, 0);
  return {
    customerCreditId: `${packageId}-${at}`,
    customerId: customer.customerId,
    customerName: customer.customerName,
    customerPhoneNo: customer.customerPhoneNo ?? undefined,
    businessId,
    packageId,
    packageName: name,
    colorCode,
    purchasedAt: at,
    expiredAt: at + (VALIDITY[validityDuration] ?? 0),
    hasExpiryDate: true,
    status: "active",
    isFullyRedeemed: false,
    items: items.map((item) => ({ ...item, ori_count: item.count })),
    ...(type === "credit" ? { creditBalance: value, originalCreditBalance: value } : {}),
    paymentId,
    history: [],
  };
}
