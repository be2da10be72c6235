// Sales without an appointment: products, packages and top-ups.
import { CATALOGUE_TYPE } from "../../../contracts/catalogue.ts";
import { ITEM_PURPOSE } from "../../../contracts/payments.ts";
import type { CataloguePackage } from "../../../contracts/records/CataloguePackage.ts";
import type { CustomerCredit } from "../../../contracts/records/Redeemables.ts";
import { grantPackage } from "../../payments/grantPackage.ts";
import { type SoldItem, toSoldProduct } from "../createSale.ts";
import { describeVisit } from "./describeVisit.ts";
import type { Ledger } from "./openLedger.ts";
import type { CounterSale } from "./planDay.ts";
import { ringUp } from "./ringUp.ts";

export function sellAtCounter(sale: CounterSale, ledger: Ledger): void {
  const { number, at, customerId, method, discountRate, product, topUp, catalogue } = sale;
  // Undefined for a walk-in, and also for an id that the ledger does not know; in both cases only
  // a product can be sold.
  const customer = customerId === undefined ? undefined : ledger.customers.get(customerId);
  const occasion = { ...describeVisit(sale, number, at, customer), method, discountRate };
  if (product) ringUp({ ...occasion, sold: [toSoldProduct(product)] }, ledger);
  // Stored value needs somebody to hold it, and is sold without a discount.
  if (customer === undefined) return;
  // The 0 stands after the spread so that it replaces the planned discount.
  if (topUp) ringUp({ ...occasion, discountRate: 0, sold: [toSoldTopUp(topUp)] }, ledger);
  if (catalogue) {
    const { paymentId } = occasion;
    // Granted before it is rung up, because toSoldPackage reads the credit balance from the grant
    // and ringUp takes the grant too. The time in the id keeps two purchases of one package apart.
    const bought = grantPackage(`${catalogue.packageId}-${at}`, catalogue, { customer, paymentId, at });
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
  // A credit package is sold as a top-up worth the credit granted, which need not equal the price
  // paid; other types get neither field. A missing price becomes 0.
  return {
    id: packageId,
    name,
    classification: CATALOGUE_TYPE.PACKAGE,
    ...(type === "credit" ? { purposeId: ITEM_PURPOSE.TOPUP, topUpValue: bought.creditBalance } : {}),
    unitPrice: price_amount ?? 0,
    quantity: 1,
  };
}
