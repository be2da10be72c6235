/*
 * Takes a customer out of the store once nothing they hold stands in the way. The check runs first
 * and turns each holding into a phrase; one phrase is enough to refuse with 409, and the message
 * lists them all. Only after that does the record go, followed by its mention among the recent
 * customers.
 */
import type { Customer } from "../../contracts/records/Customer.ts";
import { toCents } from "../money.ts";
import { Refusal } from "../Refusal.ts";
import { found } from "../services/found.ts";
import { shelfOf } from "../shelfOf.ts";
import { timeZoneOf } from "../timeZoneOf.ts";
import type { CustomerDesk } from "./CustomerDesk.ts";
import { listUsable } from "./listUsable.ts";
import { forgetCustomers } from "./recentCustomers.ts";
import { readCurrency } from "./recordHistory.ts";

/** Whoever can still spend something or has to pay stays, unless that is to go, too. */
export function deleteCustomer(desk: CustomerDesk, customerId: string, deleteRedeemables: boolean): void {
  const { store, businessId } = desk;
  const customers = shelfOf(store, "customers");
  const customer = found(customers.get(businessId, customerId));
  // With `deleteRedeemables` the check is skipped whole, so money still to pay does not stop the
  // removal either.
  const held = deleteRedeemables ? [] : describeHeld(desk, customer);
  if (held.length > 0) {
    throw new Refusal(409, `${customer.customerName || "The customer"} still has ${held.join(", ")}`);
  }
  customers.remove(businessId, customerId);
  forgetCustomers(store, businessId, [customerId]);
}

function describeHeld(desk: CustomerDesk, customer: Customer): string[] {
  const { store, businessId, now } = desk;
  const money = new Intl.NumberFormat("en-MY", { style: "currency", currency: readCurrency(desk) });
  const { balance = 0, credit = 0 } = customer;
  // One signed number gives two entries: a balance of -25 is -25 "of balance", which drops out
  // below, and 25 "to pay", which stays.
  const amounts = { "of balance": balance, "to pay": -balance, "of credit": credit };
  const sums = Object.entries(amounts).flatMap(([what, amount]) =>
    toCents(amount) > 0 ? `${money.format(amount)} ${what}` : [],
  );
  const { credits, vouchers } = listUsable(customer, { now, timeZone: timeZoneOf(store, businessId) });
  return [
    ...sums,
    ...credits.map(({ packageName, items = [] }) => {
      // Loose items belong to no package, so they are named themselves.
      const left = items.filter(({ count }) => count > 0).map(({ name }) => name);
      // A nameless credit with 2 of "Facial" and 0 of "Massage" left reads "Facial".
      return `"${packageName || left.join(", ") || "Misc"}"`;
    }),
    ...vouchers.map(({ voucher }) => `"${voucher.name}"`),
  ];
}
