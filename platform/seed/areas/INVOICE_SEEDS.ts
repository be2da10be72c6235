// E-invoices made of past sales, and quotations.
import type { EInvoiceCustomerDetails } from "../../../contracts/records/EInvoiceDocument.ts";
import type { Payment } from "../../../contracts/records/Payment.ts";
import type { Quotation } from "../../../contracts/records/Quotation.ts";
import { DEMO_NRIC, issueInvoice, TIN_BY_NRIC } from "../../einvoices/issueInvoice.ts";
import type { RecordStore } from "../../RecordStore.ts";
import { found } from "../../services/found.ts";
import { quotationsOf } from "../../services/quotationCalls.ts";
import { shelfOf } from "../../shelfOf.ts";
import { createRandom } from "../createRandom.ts";
import { BANGSAR, DEMO_BUSINESS_ID } from "../demo/DEMO_BUSINESS.ts";
import type { AreaSeeds } from "./AreaSeeds.ts";

export const INVOICE_SEEDS: AreaSeeds = {
  demo: { "e-invoices": seedInvoices, quotations: seedQuotations },
  busy: { "e-invoices": seedBusyInvoices },
};

/**
 * Times here are in seconds, so a day is 86,400.
 */
const HOUR = 3600;
const DAY = 24 * HOUR;
const LONG_INVOICE_LINES = 50;

/** Eleven for single buyers, of which one was rejected, and a long one for the general public. */
function seedInvoices(store: RecordStore, now: number): void {
  // The week's gap keeps the newest sales out of this list. The limit counts payments before
  // listSales filters them, so fewer than 150 may come back.
  const sales = listSales(store, DEMO_BUSINESS_ID, { branchId: BANGSAR, to: now - 7 * DAY, limit: 150 });
  // Takes a named customer's sale at positions 0, 7, 14 and so on. Eleven are reached only if
  // there are at least 71 sales; otherwise there are fewer invoices.
  const singles = sales.filter(({ customerName }, index) => customerName && index % 7 === 0).slice(0, 11);
  // The list has the newest first, so it is turned round to issue the invoices in the order of the
  // sales. Index 4 is then the fifth oldest, and with fewer than five sales none gets the rejected
  // number.
  for (const [index, payment] of singles.toReversed().entries()) {
    issue(
      store,
      [payment],
      (payment.createdAt ?? now) + HOUR,
      index === 4 ? DEMO_NRIC.rejected : DEMO_NRIC.known,
    );
  }

  // With the newest first, findLast gives the oldest match among these payments. This search runs
  // up to the present, so the sale may be newer than any in the list above.
  const inChinese = listSales(store, DEMO_BUSINESS_ID, { branchId: BANGSAR, to: now, limit: 400 }).findLast(
    (payment) => payment.items?.some(({ name = "" }) => /\p{sc=Han}/u.test(name)),
  );
  const together: Payment[] = [];
  let lines = 0;
  // The sale with Chinese characters goes first, so that it finds room before the others fill the
  // invoice. If it is also among the sales, its second turn is skipped by its id.
  for (const payment of [inChinese ?? [], sales].flat()) {
    const isTaken = [...singles, ...together].some(({ paymentId }) => paymentId === payment.paymentId);
    const count = payment.items?.length ?? 0;
    // Goes on after a sale that does not fit, as a shorter one may: at 48 lines a sale of 4 is
    // skipped, and a later one of 2 still brings it to 50.
    if (isTaken || lines + count > LONG_INVOICE_LINES) continue;
    together.push(payment);
    lines += count;
  }
  // A day ago, or the time of the newest sale if that is later, so that the invoice is not older
  // than anything on it.
  const latest = Math.max(now - DAY, ...together.map(({ createdAt = 0 }) => createdAt));
  // No identity number is passed, so the invoice has no buyer.
  if (together.length > 0) issue(store, together, latest);
}

function seedBusyInvoices(store: RecordStore, now: number): void {
  // Asks for twice as many as it needs, since the filter in listSales may drop some, and keeps the
  // 500 newest of the rest.
  const sales = listSales(store, "busy", { to: now - 30 * DAY, limit: 1000 }).slice(0, 500);
  for (const payment of sales.toReversed())
    issue(store, [payment], payment.createdAt ?? now, DEMO_NRIC.known);
}

/**
 * Newest first, and only paid sales that have at least one item and a total other than zero.
 */
const listSales = (
  store: RecordStore,
  businessId: string,
  range: { branchId?: string; to: number; limit: number },
) =>
  shelfOf(store, "payments")
    .list(businessId, { ...range, newestFirst: true })
    .filter(
      ({ status, items, totalIncludingTax }) => status === "PAID" && items?.length && totalIncludingTax,
    );

/**
 * Business, branch and buyer all come from the first payment, so payments that go together must be
 * of one branch. An empty list is not allowed.
 */
function issue(store: RecordStore, payments: Payment[], at: number, nric?: string): void {
  const first = found(payments[0]);
  const { businessId = "", branchId = "" } = first;
  issueInvoice(store, {
    business: found(shelfOf(store, "businesses").get(businessId, businessId)),
    branch: shelfOf(store, "branches").get(businessId, branchId),
    payments,
    buyer: nric === undefined ? undefined : describeBuyer(first, nric),
    at,
  });
}

/**
 * Only a missing name is replaced, whereas a blank phone number or address for e-mail is replaced
 * too. The postal address is the same for everybody.
 */
const describeBuyer = (payment: Payment, nric: string): EInvoiceCustomerDetails => ({
  name: payment.customerName ?? "Walk-in customer",
  nric,
  tin: TIN_BY_NRIC.get(nric) ?? "",
  phone: payment.customerPhoneNo || "+60120000000",
  email: payment.customerEmail || "customer@orvella.example",
  addressSingleLine: "12 Jalan Maarof, Bangsar",
  city: "Kuala Lumpur",
  postalZone: "59000",
  provinceCode: "14",
  countryCode: "MYS",
});

const OCCASIONS = ["Bridal party", "Company wellness day", "Photo shoot", "Ten-session course", "Graduation"];

/**
 * Needs customers on the shelf, as each quotation picks one of the first 60.
 */
function seedQuotations(store: RecordStore, now: number): void {
  const random = createRandom("quotations");
  const customers = shelfOf(store, "customers").list(DEMO_BUSINESS_ID, { limit: 60 });
  const count = 120;
  for (let number = 1; number <= count; number += 1) {
    const { customerId, customerName } = random.pick(customers);
    // Quotation 1 is dated 120 days back and quotation 120 one day back, each up to four hours
    // later, so the dates rise with the numbers. A value listed twice is picked twice as often. A
    // draw of 37 makes an amount of 370 or 374.5.
    const quotation: Quotation = {
      quotationId: `${DEMO_BUSINESS_ID}|Q-${String(number).padStart(4, "0")}`,
      businessId: DEMO_BUSINESS_ID,
      branchId: BANGSAR,
      customerId,
      customerName,
      status: random.pick(["Draft", "Sent", "Sent", "Accepted", "Expired"]),
      application: random.pick(["Dashboard", "Dashboard", "Booking website"]),
      amount: random.integer(12, 480) * 10 + random.pick([0, 0, 4.5]),
      createdAt: now - (count - number + 1) * DAY + random.integer(0, 4 * HOUR),
      note: random.pick(OCCASIONS),
    };
    quotationsOf(store).put(DEMO_BUSINESS_ID, quotation.quotationId, quotation, quotation.createdAt);
  }
}
