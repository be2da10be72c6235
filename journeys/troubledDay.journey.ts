// The selling part of a salon's day, while the platform breaks one write in five.
import { auditOf } from "../platform/audit/auditLog.ts";
import type { Platform } from "../platform/Platform.ts";
import { DEMO_BUSINESS_ID as businessId } from "../platform/seed/demo/DEMO_BUSINESS.ts";
import { shelfOf } from "../platform/shelfOf.ts";
import { openDashboard } from "../tools/browser/openDashboard.ts";
import { expect, journey, leave } from "./journey.ts";
import { MASK } from "./saleSteps.ts";
import { bookNewCustomer, checkOutBooking, payFromPackage, sendReceipt, voidSale } from "./sellingSteps.ts";
import { pressUntilDone } from "./troubles.ts";

/** `TROUBLE_SEED=17 npm test -- troubledDay` repeats one of them; "none" goes without trouble. */
const SEEDS = process.env.TROUBLE_SEED?.split(",") ?? ["13", "56", "81"];

/**
 * The records of the day are found by this name. It must not occur in the demo data, or a second
 * customer or booking would turn up in the comparison.
 */
const customer = "Mei Lan";
const stylist = "Hafiz";
const PACKAGE = "5 hydrating facials";

/** What the day leaves behind without trouble. */
const RECORDS = {
  // A point for each ringgit of the service, and 20 for the product.
  customers: [{ rewardPts: 288, credit: 0, balance: 0, packages: [[PACKAGE, 4]] }],
  bookings: [{ status: "CONFIRMED", changes: 1, messages: 1, payments: ["DEPOSIT", "GENERAL"] }],
  payments: [
    ["PAID", "DEPOSIT", 50],
    // 268 + 79 + 799 with 8 % tax, less the deposit. What is paid is rounded to five sen.
    ["PAID", "GENERAL", 1187.68, "CASH 200", "CARD 987.7"],
    ["PAID", "GENERAL", 0, "REDEMPTION 0"],
    ["CANCELLED", "GENERAL", 0, "REDEMPTION 0"],
  ],
  masks: -1,
  audit: [
    "customer.create",
    "booking.create",
    "payment.create",
    "payment.create",
    "payment.create",
    "payment.create",
    "payment.void",
  ],
};

/**
 * Notes how things stand when it is called and returns a reader for what has been added since. It
 * must therefore be called before the day's first write.
 */
function watchRecords({ store }: Platform): () => typeof RECORDS {
  const payments = shelfOf(store, "payments");
  const audit = auditOf(store);
  const countMasks = () =>
    shelfOf(store, "products")
      .list(businessId)
      .find(({ name }) => name === MASK)?.stk_totalAmount ?? 0;
  // Payments and log entries are later cut off at these counts: with 30 payments before, the
  // reader starts at the 31st. This relies on `list` putting new records at the end.
  const before = {
    payments: payments.count(businessId),
    audit: audit.count(businessId),
    masks: countMasks(),
  };

  // Reads the store afresh and reduces it to the fields of `RECORDS`. Fields that are absent
  // become 0, an empty text or an empty list, so that they can be compared. Ids and times are left
  // out, as they differ between runs.
  return () => ({
    customers: shelfOf(store, "customers")
      .list(businessId)
      .filter(({ customerName }) => customerName === customer)
      .map(({ rewardPts = 0, credit = 0, balance = 0, credits = [] }) => ({
        rewardPts,
        credit,
        balance,
        packages: credits.map(({ packageName = "", items }) => [packageName, items?.[0]?.count ?? 0]),
      })),
    bookings: shelfOf(store, "bookings")
      .list(businessId)
      .filter(({ customers }) => customers?.[0]?.name === customer)
      .map(({ status = "", audit, messages, payments = [] }) => ({
        status,
        changes: audit?.length ?? 0,
        messages: messages?.length ?? 0,
        payments: payments.map(({ purpose = "" }) => purpose),
      })),
    payments: payments
      .list(businessId)
      .slice(before.payments)
      .map(({ status = "", purpose = "", totalIncludingTax = 0, payments: lines = [] }) => [
        status,
        purpose,
        totalIncludingTax,
        ...lines.map(({ paymentMethod, total }) => `${paymentMethod} ${total}`),
      ]),
    masks: countMasks() - before.masks,
    audit: audit
      .list(businessId)
      .slice(before.audit)
      .map(({ actionKey = "" }) => actionKey),
  });
}

// The width depends on the place in the list: the first and third seeds run at 1440 px, the second
// at 390. A seed given alone therefore runs at 1440.
journey.for(SEEDS.map((seed, index) => [seed, index % 2 === 0 ? 1440 : 390] as const))(
  "with the troubles of seed %s, at %d px, the records end up as without any",
  async ([seed, width], { browser, dashboard, onTestFinished }) => {
    const { platform, address } = dashboard;
    const readRecords = watchRecords(platform);
    const device = { width, reducedMotion: "reduce", fetchAhead: false } as const;
    const page = await openDashboard(browser, address, { as: "owner", ...device });
    // Registered right after opening, so the page is also left when a later step fails.
    onTestFinished(() => leave(page));
    // Trouble begins only once the dashboard is open, so the opening itself is spared.
    if (seed !== "none") platform.faults.scatter(seed, 0.2);

    const service = "Anti-ageing facial";
    await bookNewCustomer(
      page,
      { customer, phone: "123456780", service, stylist, deposit: 50 },
      pressUntilDone,
    );
    await checkOutBooking(page, { product: MASK, package: PACKAGE, cash: 200 }, pressUntilDone);
    await sendReceipt(page, "mei@example.com");
    const visit = { customer, service: "Hydrating facial", stylist };
    // Two visits are paid from the package of five, and the void gives one back: 5 - 2 + 1 = 4,
    // the count that `RECORDS` expects.
    await payFromPackage(page, visit, pressUntilDone);
    await payFromPackage(page, visit, pressUntilDone);
    await voidSale(page, pressUntilDone);
    // Compares everything at once and exactly. A write repeated after a lost answer would show as
    // an extra payment, log entry or message, and a lost one as a gap. The four `payment.create`
    // entries are the deposit, the checkout and the two visits.
    expect(readRecords()).toEqual(RECORDS);
  },
);
