/*
 * Compares the status of a payment before and after a change and adjusts the customer's packages
 * to it. A payment that becomes paid adds one credit for each unit of a package on its lines; one
 * that stops being paid loses every credit that carries its id. Any other change leaves the
 * credits as they are. The customer is returned as a copy, and storing it is left to the caller.
 */
import { randomUUID } from "node:crypto";
import { CATALOGUE_TYPE } from "../../contracts/catalogue.ts";
import { ITEM_PURPOSE, PAYMENT_STATUS } from "../../contracts/payments.ts";
import type { Customer } from "../../contracts/records/Customer.ts";
import type { Payment, ResourceChange } from "../../contracts/records/Payment.ts";
import type { CustomerCredit } from "../../contracts/records/Redeemables.ts";
import type { RecordStore } from "../RecordStore.ts";
import { shelfOf } from "../shelfOf.ts";
import { grantPackage } from "./grantPackage.ts";

/** Hands out the packages that were sold, and takes them back once the payment no longer counts. */
export function settlePackages(
  store: RecordStore,
  customer: Customer,
  before: Payment | undefined,
  after: Payment,
): { customer: Customer; changes: ResourceChange[] } {
  const { credits = [] } = customer;
  const wasPaid = before?.status === PAYMENT_STATUS.PAID;
  const isPaid = after.status === PAYMENT_STATUS.PAID;
  if (wasPaid && !isPaid) {
    // Goes by the payment's id alone, so no catalogue is needed to take packages back.
    const left = credits.filter(({ paymentId }) => paymentId !== after.paymentId);
    return { customer: { ...customer, credits: left }, changes: [] };
  }
  const bought = isPaid && !wasPaid ? listBought(store, customer, after) : [];
  const changes = bought.map(
    ({ customerCreditId, packageName }): ResourceChange => ({
      resourceCategory: "customerPackage",
      resourceId: customerCreditId,
      resourceName: packageName,
      action: "add",
    }),
  );
  return { customer: { ...customer, credits: [...credits, ...bought] }, changes };
}

/**
 * A package that is not on the shelf is skipped without a refusal. A quantity of 3 gives three
 * credits with ids of their own.
 */
function listBought(store: RecordStore, customer: Customer, payment: Payment): CustomerCredit[] {
  const { businessId = "", paymentId, createdAt: at = 0, items = [] } = payment;
  return items.flatMap(({ id = "", classification, purposeId, quantity = 1 }) => {
    // Under that purpose, something is used up that a package holds.
    const isSold = classification === CATALOGUE_TYPE.PACKAGE && purposeId !== ITEM_PURPOSE.PACKAGE;
    const catalogue = isSold ? shelfOf(store, "packages").get(businessId, id) : undefined;
    if (catalogue === undefined) return [];
    return Array.from({ length: quantity }, () =>
      grantPackage(randomUUID(), catalogue, { customer, paymentId, at }),
    );
  });
}
