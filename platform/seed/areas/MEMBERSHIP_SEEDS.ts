/*
 * Adds to customers who exist already what they hold: vouchers, packages and the history of their
 * use. In the demo, some vouchers are marked as used and one customer gets a package with several
 * events behind it; in the busy business, many customers get packages and a voucher. Each seed
 * reads a customer, builds a changed copy and puts the whole record back, so customers must be
 * seeded first. Changes of counts are recorded as history entries that compare the items before
 * and after.
 */
import type { Customer } from "../../../contracts/records/Customer.ts";
import type { CustomerCredit, RedeemableHistoryEntry } from "../../../contracts/records/Redeemables.ts";
import { countUses, describeCounts } from "../../customers/heldHistory.ts";
import { grantPackage } from "../../payments/grantPackage.ts";
import type { RecordStore } from "../../RecordStore.ts";
import { shelfOf } from "../../shelfOf.ts";
import { createRandom } from "../createRandom.ts";
import { VETERAN } from "../demo/customers/seedCustomerBook.ts";
import { createVoucher } from "../demo/customers/writeStoredValue.ts";
import { DEMO_BUSINESS_ID } from "../demo/DEMO_BUSINESS.ts";
import { DEMO_PACKAGES } from "../demo/DEMO_PACKAGES.ts";
import { DAY } from "../localTime.ts";
import type { AreaSeeds } from "./AreaSeeds.ts";

export const MEMBERSHIP_SEEDS: AreaSeeds = {
  demo: { "used vouchers": redeemVouchers, "eventful package": seedEventfulPackage },
  busy: { memberships: seedBusyMemberships },
};

/** Every third holder has been back with theirs. */
function redeemVouchers(store: RecordStore, now: number): void {
  const customers = shelfOf(store, "customers");
  const holders = customers.list(DEMO_BUSINESS_ID).filter(({ vouchers }) => vouchers?.length);
  // Positions count from 0 among the holders, so 2, 5, 8 and so on are taken. The veteran is left
  // out even in such a place, and nobody moves up instead.
  for (const customer of holders.filter(
    ({ customerId }, index) => index % 3 === 2 && customerId !== VETERAN,
  )) {
    const vouchers = customer.vouchers?.map((held) => {
      const used = { ...held, count: 0, isFullyRedeemed: true, status: "redeemed" as const };
      // The visit is a day after the purchase, but not in the future: a voucher bought an hour ago
      // is used now.
      const when = { now: Math.min(now, (held.purchasedAt ?? now) + DAY), userId: "priya" };
      // Both counts are taken from separate copies, so the entry can still tell the old state from
      // the new one.
      const entry = describeCounts("redemption", { before: countUses(held), after: countUses(used) }, when);
      return { ...used, history: [...(held.history ?? []), entry] };
    });
    customers.put(DEMO_BUSINESS_ID, customer.customerId, { ...customer, vouchers });
  }
}

/** What happened to it, and how many visits that took or gave back. */
const EVENTS: [RedeemableHistoryEntry["action"], number][] = [
  ["redemption", -2],
  ["redemption-retry-fix", -1],
  ["refund", 1],
  ["edit", -1],
];

/**
 * Builds a package bought 100 days ago and plays the events over it one by one. Does nothing
 * without the veteran or a package to grant.
 */
function seedEventfulPackage(store: RecordStore, now: number): void {
  const customers = shelfOf(store, "customers");
  const customer = customers.get(DEMO_BUSINESS_ID, VETERAN);
  const [catalogue] = DEMO_PACKAGES;
  if (!customer || !catalogue) return;
  const filters = [{ fields: ["customerId"], operator: "=" as const, value: customer.customerId }];
  // Falls back to a blank id if the customer has no payment, so the seed still runs.
  const [{ paymentId = "" } = {}] = shelfOf(store, "payments").list(DEMO_BUSINESS_ID, { filters, limit: 1 });
  const at = now - 100 * DAY;
  const bought = grantPackage("eventful-package", catalogue, { customer, paymentId, at, userId: "priya" });
  // It was paid before the first payment on record.
  const credit: CustomerCredit = { ...bought, paymentId: undefined };
  // The events fall 80, 60, 40 and 20 days before the present.
  for (const [index, [action, by]] of EVENTS.entries()) {
    // An item that starts at 10 goes to 8, 7, 8 and 7. Nothing stops a count at zero, so an item
    // needs at least 3 to stay clear of negative numbers.
    const items = credit.items?.map((item) => ({ ...item, count: item.count + by }));
    const when = { now: at + (index + 1) * 20 * DAY, userId: action === "edit" ? "weiling" : "priya" };
    const entry = describeCounts(action, { before: credit.items, after: items }, when);
    // Must come after the entry is made, which compares with the old items; the next event then
    // starts from these.
    credit.items = items;
    // An edit has no payment behind it, so only the other events name one.
    credit.history?.push(action === "edit" ? entry : { ...entry, paymentId });
  }
  customers.put(DEMO_BUSINESS_ID, customer.customerId, {
    ...customer,
    credits: [...(customer.credits ?? []), credit],
  });
}

const BUSY_HOLDERS = 2000;
const PACKAGES_EACH = 3;

function seedBusyMemberships(store: RecordStore, now: number): void {
  const businessId = "busy";
  const customers = shelfOf(store, "customers");
  const random = createRandom("busy memberships");
  // Grants one random package, bought 1 to 400 days ago. The demo's packages are reused under the
  // busy business's id, and the customer's id with the index, from 0 to 2, keeps the ids apart.
  const buy = (customer: Customer, index: number): CustomerCredit => {
    const purchase = { customer, paymentId: "", at: now - random.integer(1, 400) * DAY };
    const catalogue = { ...random.pick(DEMO_PACKAGES), businessId };
    return { ...grantPackage(`${customer.customerId}-${index}`, catalogue, purchase), paymentId: undefined };
  };
  for (const customer of customers.list(businessId, { limit: BUSY_HOLDERS })) {
    // Replaces any credits and vouchers the customer had, unlike the demo's seed, which adds to
    // them. With 2,000 customers this makes 6,000 packages.
    customers.put(businessId, customer.customerId, {
      ...customer,
      credits: Array.from({ length: PACKAGES_EACH }, (_, index) => buy(customer, index)),
      vouchers: [createVoucher(customer, random, now)],
    });
  }
}
