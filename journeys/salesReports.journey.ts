// One day's takings, read wherever the dashboard shows them.
import Papa from "papaparse";
import type { Page } from "playwright";
import { readSheet } from "read-excel-file/node";
import { INTERNAL_ROLE } from "../contracts/members.ts";
import type { Payment } from "../contracts/records/Payment.ts";
import type { Platform } from "../platform/Platform.ts";
import { BANGSAR, DEMO_BUSINESS_ID as businessId } from "../platform/seed/demo/DEMO_BUSINESS.ts";
import { DAY, dateOf, dayOf, timeOn } from "../platform/seed/localTime.ts";
import { shelfOf } from "../platform/shelfOf.ts";
import { listKnownDay } from "../src/testing/listKnownDay.ts";
import { choose, download, press, printReport } from "./fileSteps.ts";
import { expect, journey } from "./journey.ts";
import { addMask, goToReview, nameButton } from "./saleSteps.ts";
import { visitWithin } from "./visitWithin.ts";

// The browser lives in another time zone than the one `openToday` reckons its day in by
// `localTime.ts`. A page that cut the day by the browser's clock would disagree with the records.
journey.override("visit", { as: "owner", timeZone: "America/Los_Angeles" });

/**
 * Letters, spaces and thousands separators go, the sign and the point stay: "RM -1,138.25" becomes
 * -113825. Rounding is needed because 100 * 1.15 is 114.99999999999999. What was not found arrives
 * as undefined, has no digits left and becomes 0, so a missing figure shows up as a wrong sum and
 * not as an error.
 */
const toCents = (amount: unknown) => Math.round(100 * Number(String(amount).replace(/[^\d.-]/g, "")));
/**
 * Amounts become whole cents before they are added, so no fractions pile up over a long list.
 */
const sum = (amounts: readonly unknown[]) =>
  amounts.reduce<number>((total, amount) => total + toCents(amount), 0);

/** What these put into the till and the bank, by nothing but their own lines. */
const addUpRecords = (payments: readonly Payment[]) =>
  sum(
    payments
      .filter(({ status }) => status === "PAID")
      .flatMap(({ payments: lines = [], totalIncludingTax }) =>
        lines.length === 0
          ? [totalIncludingTax]
          : lines
              .filter(({ type }) => type !== "DEPOSIT" && type !== "PREVIOUS")
              .filter(({ paymentMethod = "" }) => !/^(PROFILE_|REWARD_PTS)/.test(paymentMethod))
              .map(({ total }) => total),
      ),
  );

async function openReport(page: Page, address: string, title: string): Promise<void> {
  await visitWithin(page, address);
  // The heading tells that the new page stands there, so that nothing is pressed or read on the
  // one before.
  await expect(page.getByRole("heading", { name: title })).toBeVisible();
}

async function readHighlight(page: Page, label: string): Promise<number> {
  const highlights = page.locator("[data-item-id=SalesHighlights]");
  // `textContent` below is read once, without waiting, so the figures must have arrived first.
  await expect(highlights).toContainText(/Total collection\s*RM -?\d/);
  const text = (await highlights.textContent()) ?? "";
  // In the text of the page, label and amount follow each other without a space, as in "Gross
  // salesRM 227.85". On paper a space stands between them, hence `readPrinted`.
  return toCents(new RegExp(`${label}RM (-?[\\d.]+)`).exec(text)?.[1]);
}

const readPrinted = (text: string, label: string) =>
  toCents(new RegExp(`${label} RM (-?[\\d.]+)`).exec(text)?.[1]);

/** Of today, in cents. */
async function readEverywhere(
  page: Page,
  date: string,
): Promise<Record<string, [sales: number, collection: number]>> {
  // The pairs hold sales first and collection second, in the order that `expectEverywhere`
  // compares them.
  const readBoard = async (): Promise<[number, number]> => [
    await readHighlight(page, "Gross sales"),
    await readHighlight(page, "Total collection"),
  ];
  const readPaper = async (): Promise<[number, number]> => {
    const text = await printReport(page);
    return [readPrinted(text, "Gross sales"), readPrinted(text, "Total collection")];
  };
  const readCheck = async (): Promise<[number, number]> => {
    const file = await download(page, () => choose(page, "Export Debug CSV"));
    const rows = Papa.parse<Record<string, string>>(file.content.toString(), { header: true }).data;
    // A row without this column adds 0, such as a blank last line of the file.
    const column = (name: string) => sum(rows.map((row) => row[name] ?? 0));
    return [column("Total Sales"), column("Total Collection")];
  };
  await openReport(page, "/reports/sales", "Sales analytics");
  // What was read before may show until the answer is there; nothing is printed until then.
  const reportPdf = await readPaper();
  // The board can be read without a further wait, since the printing before it had to wait for the
  // same answer.
  const report = await readBoard();
  const check = await readCheck();
  const workbook = await readSheet(
    (await download(page, () => choose(page, "Export XLSX"))).content,
    "Payments",
  );
  // The sheet's rows are plain arrays with the headings in the first, so a column is found by its
  // place there. An unknown heading gives -1, where no row holds anything, and the sum is 0.
  const column = (name: string) => {
    const place = workbook[0]?.indexOf(name) ?? -1;
    return sum(workbook.slice(1).map((row) => row[place] ?? 0));
  };

  await openReport(page, "/reports/day", "End of day");
  const dayPdf = await readPaper();
  const day = await readBoard();
  const dayCheck = await readCheck();

  await visitWithin(page, `/transactions/payments?createdAt=${date},${date}`);
  // The list has to be filled before it is downloaded. The day therefore needs at least one
  // payment, or this wait fails.
  await expect(page.locator("tbody tr").first()).toBeVisible();
  const file = await download(page, () => choose(page, "Download all"));
  const rows = Papa.parse<Record<string, string>>(file.content.toString(), { header: true }).data;
  // The list also holds payments that are not paid, such as voided ones. They are left out here
  // just as `addUpRecords` leaves them out of the records.
  const ofList = (name: string) =>
    sum(rows.filter((row) => /^paid$/i.test(row.status ?? "")).map((row) => row[name] ?? 0));

  await visitWithin(page, "/transactions/overview");
  // Until both figures are on the page the pattern finds nothing, and the pair is [0, 0].
  const readOverview = async () => {
    const text = (await page.locator("main").textContent()) ?? "";
    const found = /Net sales today.*?RM ([\d.-]+).*?Total collection today.*?RM ([\d.-]+)/.exec(text);
    return [toCents(found?.[1]), toCents(found?.[2])];
  };
  // The overview is compared here and is not among the places returned. Since `expectEverywhere`
  // holds `report` against the records, the overview is tied to them as well.
  await expect.poll(readOverview, { timeout: 20_000 }).toEqual(report);
  return {
    report,
    reportPdf,
    check,
    workbook: [column("Sales"), column("Collection")],
    day,
    dayPdf,
    dayCheck,
    list: [ofList("Total sales"), ofList("Total collection")],
  };
}

/**
 * What is returned works on the platform's own store, beneath the pages. `list` reads the store
 * anew at each call, so it also sees what was sold, voided or edited on a page in the meantime.
 */
function openToday({ store }: Platform, page: Page) {
  const payments = shelfOf(store, "payments");
  // The maker's staff alone are offered the file with which payments are checked.
  const members = shelfOf(store, "members");
  const owner = members.list(businessId).find(({ userId }) => userId === "aisyah");
  if (owner) members.put(businessId, owner.userId, { ...owner, _internalRole: INTERNAL_ROLE.FULL });
  const midnight = timeOn(dayOf(Date.now() / 1000));
  // Taken from the same midnight as the records, so the addresses that carry this date ask for the
  // very day that `list` covers.
  const date = dateOf(dayOf(midnight));
  // 86,399 seconds after midnight is the last second of the day. Payments of other branches are
  // dropped.
  const list = () =>
    payments
      .list(businessId, { from: midnight, to: midnight + 86_399 })
      .filter(({ branchId }) => branchId === BANGSAR);
  return {
    date,
    list,
    /** Early in the morning nobody has bought anything yet: then what was sold on the days before counts for today. */
    sellSomething() {
      if (list().length > 0) return;
      // Three whole days back, up to the second before midnight, so nothing of today is among
      // them.
      const lastDays = payments.list(businessId, { from: midnight - 3 * DAY, to: midnight - 1 });
      for (const [index, payment] of lastDays.entries()) {
        // The first payment moves to midnight itself, the second to a second later, and so on:
        // they keep their order, and no two share a time.
        const createdAt = midnight + index;
        payments.put(businessId, payment.paymentId, { ...payment, createdAt }, createdAt);
      }
    },
    /** Sold on another day. */
    takeBackSerum() {
      // Less than nothing: a paid card line of RM -138.25 lowers the collection by 13,825 cents.
      // This is what the minus signs in the patterns above are for.
      const total = -138.25;
      const returned: Payment = {
        paymentId: `${businessId}|K-R`,
        branchId: BANGSAR,
        createdAt: midnight,
        version: 5,
        status: "PAID",
        totalIncludingTax: total,
        items: [{ name: "Serum", classification: "Product", unitPrice: total, quantity: 1 }],
        payments: [{ id: "CARD", paymentMethod: "CARD", total }],
      };
      payments.put(businessId, returned.paymentId, returned, midnight);
    },
    replaceByKnownDay() {
      // The day's own payments have to go first, or they would be added to the sums that were
      // worked out by hand.
      for (const { paymentId } of list()) payments.remove(businessId, paymentId);
      for (const payment of Object.values(listKnownDay(midnight, { businessId, branchId: BANGSAR })))
        payments.put(businessId, payment.paymentId, payment, payment.createdAt);
    },
    /** Every page agrees with the records, and on the sales. */
    async expectEverywhere(sales?: number) {
      const places = await readEverywhere(page, date);
      // Without `sales` the first report sets the measure, and the places need only agree with
      // each other on it. The collection is in either case added up from the records. With 22,785
      // given, each place of the known day must show [22785, 25785].
      const expected = [sales ?? places.report?.[0], addUpRecords(list())];
      // Every place gets the same pair under its own name, so a failure tells which page or file
      // differs.
      expect(places).toEqual(Object.fromEntries(Object.keys(places).map((place) => [place, expected])));
    },
  };
}

journey(
  "the demo's day is the same to the cent on every page and in every file",
  async ({ page, dashboard }) => {
    const today = openToday(dashboard.platform, page);
    // This must come before the serum is taken back: with that payment in the list the day would
    // no longer be empty, and nothing would be brought over from the days before.
    today.sellSomething();
    today.takeBackSerum();
    await page.goto("/home");
    await today.expectEverywhere();
  },
);

journey(
  "so is a day that was added up by hand, also after a sale, a void and an edit",
  async ({ page, dashboard }) => {
    const today = openToday(dashboard.platform, page);
    today.replaceByKnownDay();
    // RM 257.85. This tests `addUpRecords` itself against the sum made by hand, before the pages
    // are measured by it.
    expect(addUpRecords(today.list())).toBe(25_785);
    await page.goto("/home");
    // Sales of RM 227.85 are RM 30.00 less than the collection, so a page that mixed up the two
    // would be noticed.
    await today.expectEverywhere(22_785);

    await visitWithin(page, "/checkout/menu");
    await addMask(page);
    await goToReview(page);
    await press(page, "Card");
    await nameButton(page, /^Pay full/).click();
    await expect(page.getByText("Payment success")).toBeVisible();
    await openReport(page, `/transactions/payments?createdAt=${today.date},${today.date}`, "Payments");
    await page.locator("tbody tr", { hasText: "K-F" }).getByRole("checkbox").click();
    await choose(page, "Void");
    await page.getByRole("dialog").getByRole("button", { name: "Void" }).click();
    // The store is read just once on the next line, so the void has to be through by then.
    await expect(page.getByRole("dialog")).toHaveCount(0);
    // More than RM 300.00, where the day began with RM 257.85: the mask brought in more than the
    // void took away.
    expect(addUpRecords(today.list())).toBeGreaterThan(30_000);

    await openReport(page, "/reports/sales", "Sales analytics");
    const methods = page.locator("[data-item-id=cashReceivedByPaymentMethod]");
    await expect(methods).toContainText("Cash152.85");
    await visitWithin(page, "/transactions/overview");
    // This payment holds RM 102.85 in cash. Once it is changed to card, the cash of the day falls
    // from 152.85 to 50.00.
    await page.getByRole("link", { name: "K-A" }).click();
    await choose(page, "Edit");
    await page.getByRole("button", { name: /^Cash/ }).click();
    await page.getByRole("option", { name: "Card" }).click();
    await press(page, "Save");
    // Leaving the page before this message could overtake the write.
    await expect(page.getByText(/^Payment method changed/)).toBeVisible();
    await openReport(page, "/reports/sales", "Sales analytics");
    await expect(methods).toContainText("Cash50.00");
    // The sales worked out by hand no longer hold after the sale and the void, so none are given.
    await today.expectEverywhere();
  },
);
