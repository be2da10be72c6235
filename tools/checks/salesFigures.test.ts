// The dashboard and the reports service each have a reading of their own of what a payment was. Here both read the
// demo's payments, and have to agree.
import readWorkbook from "read-excel-file/node";
import { afterAll, expect, test } from "vitest";
import type { Payment, PaymentItem } from "../../contracts/records/Payment.ts";
import type { SalesReportFigures } from "../../contracts/records/SalesReport.ts";
import type { ReportPeriod } from "../../contracts/reports.ts";
import type { FinanceService } from "../../contracts/services/FinanceService.ts";
import type { ReportsService } from "../../contracts/services/ReportsService.ts";
import { createPlatform } from "../../platform/createPlatform.ts";
import { openClient } from "../../platform/openClient.ts";
import type { DemoRole } from "../../platform/seed/DEMO_ACCOUNTS.ts";
import { dayOf, timeOn } from "../../platform/seed/localTime.ts";
import { shelfOf } from "../../platform/shelfOf.ts";
import { extractReportData } from "../../src/payments/records/extractReportData.ts";
import { listKnownDay } from "../../src/testing/listKnownDay.ts";

const businessId = "seri-melati";
const ZONE = "Asia/Kuala_Lumpur";
const NOW = Date.UTC(2026, 5, 10, 4, 10) / 1000;
const TODAY = dayOf(NOW);

const platform = createPlatform({ now: () => NOW });
afterAll(() => platform.close());
const payments = shelfOf(platform.store, "payments");

const daysOf = (first: number, last = first, branchId?: string): ReportPeriod => ({
  fromDateTime: timeOn(first),
  toDateTime: timeOn(last + 1) - 1,
  branchId,
});

async function generate(body: ReportPeriod, role: DemoRole = "owner") {
  const { data, response } = await openClient<ReportsService>(platform, "reports", role).POST(
    "/business/{businessId}/reports/sales/generate",
    { params: { path: { businessId } }, body },
  );
  return data ?? response.status;
}

async function figuresOf(body: ReportPeriod): Promise<SalesReportFigures> {
  const report = await generate(body);
  if (typeof report === "number") throw new Error(`Refused with ${report}`);
  return report.data;
}

/** Sums of the same amounts in another order differ far behind the comma. */
const rounded = (figures: unknown): unknown =>
  JSON.parse(JSON.stringify(figures), (_, value) =>
    typeof value === "number" ? Math.round(value * 1e6) / 1e6 + 0 : value,
  );

const soldCredit = (quantity: number): PaymentItem => ({
  id: "credit-500",
  classification: "Package",
  purposeId: "top-up",
  topUpValue: 500,
  unitPrice: 450,
  quantity,
});

const listOf = ({ fromDateTime: from, toDateTime: to, branchId }: ReportPeriod): Payment[] =>
  payments.list(businessId, { from, to, branchId, newestFirst: true });

test("for each day of the past three months both sides have the same figures", async () => {
  let counted = 0;
  for (let day = TODAY - 92; day <= TODAY; day += 1) {
    const period = daysOf(day, day, day % 2 ? "bangsar" : undefined);
    const { recentPayments, salesTimeSeries, collectionTimeSeries, ...figures } = await figuresOf(period);
    const { dailySalesAggregation, dailyCollectionAggregation, ...expected } = extractReportData(
      listOf(period),
      ZONE,
    );
    expect(rounded([figures, salesTimeSeries, collectionTimeSeries])).toEqual(
      rounded([expected, dailySalesAggregation, dailyCollectionAggregation]),
    );
    counted += figures.noOfPayments;
  }
  expect(counted).toBeGreaterThan(500);
});

test("early records, deposits, online payments and stored value read the same on both sides", async () => {
  const day = TODAY - 900;
  const at = timeOn(day, 600);
  const lines: Payment["payments"] = [
    { id: "1", type: "DEPOSIT", paymentMethod: "CARD", total: 30 },
    { id: "2", type: "PARTIAL", paymentMethod: "PROFILE_BALANCE", total: 20 },
    { id: "3", paymentMethod: "PROFILE_CREDIT", total: 7.5 },
    { id: "4", paymentMethod: "REWARD_PTS", total: 2.5 },
    { id: "5", total: 61 },
  ];
  const items: Payment["items"] = [
    { id: "t", classification: "Topup", purposeId: "top-up", unitPrice: 15, quantity: 2 },
    { id: "c", classification: "TopupCredit", purposeId: "top-up-credit", topUpValue: 12, total: 10 },
    { id: "p", classification: "Service", purposeId: "package", quantity: 3, totalExcludingTax: 9 },
    { name: "?", quantity: 1, totalExcludingTax: 70 },
  ];
  let number = 0;
  for (const version of [undefined, 2, 3, 5.1] as const) {
    for (const purpose of ["GENERAL", "DEPOSIT", "SERVICE"] as const) {
      for (const paymentLocation of ["IN_STORE", "ONLINE"] as const) {
        number += 1;
        const payment: Payment = {
          paymentId: `${businessId}|old-${number}`,
          version,
          purpose,
          paymentLocation,
          status: "PAID",
          createdAt: at + number,
          customerId: `guest-${number % 3}`,
          totalIncludingTax: 121,
          totalTaxAmount: 6,
          totalDiscountAmount: 4,
          rounding: 0.02,
          items,
          payments: number % 5 ? lines : [],
          previousPayments: number % 2 ? [{ id: "d", purpose: "DEPOSIT", total: 11 }] : undefined,
          totalPreviousPaidAmount: number % 3 ? 13 : undefined,
          otherCharges: number % 4 ? [{ amount: 3 }] : undefined,
          billWideCharges: [{ chargeName: "Service charge", chargeAmount: 5 }],
        };
        payments.put(businessId, payment.paymentId, payment, payment.createdAt);
      }
    }
  }
  const { recentPayments, salesTimeSeries, collectionTimeSeries, ...figures } = await figuresOf(daysOf(day));
  const { dailySalesAggregation, dailyCollectionAggregation, ...expected } = extractReportData(
    listOf(daysOf(day)),
    ZONE,
  );
  expect(figures.noOfPayments).toBe(24);
  expect(rounded(figures)).toEqual(rounded(expected));
});

test.each<[string, day: number, PaymentItem[]]>([
  ["two credit packages in one line", TODAY - 701, [soldCredit(2)]],
  ["two credit packages in two lines", TODAY - 702, [soldCredit(1), soldCredit(1)]],
  [
    "top-ups with a discount",
    TODAY - 703,
    [
      { classification: "Topup", purposeId: "top-up", unitPrice: 400, quantity: 2, totalExcludingTax: 790 },
      { classification: "TopupCredit", unitPrice: 200, quantity: 1, subtotal: 200, totalExcludingTax: 110 },
    ],
  ],
])("the reports owe a customer what %s have put on the profile", async (name, day, items) => {
  shelfOf(platform.store, "customers").put(businessId, name, { customerId: name });
  const sale: Payment = {
    paymentId: "create",
    businessId,
    branchId: "bangsar",
    customerId: name,
    createdAt: timeOn(day, 600),
    status: "PAID",
    purpose: "GENERAL",
    totalIncludingTax: 900,
    items,
    payments: [{ id: "CARD", paymentMethod: "CARD", total: 900 }],
  };
  const { data } = await openClient<FinanceService>(platform, "finance", "owner").PUT(
    "/payments/{paymentId}",
    { params: { path: sale }, body: { data: sale, options: { operation: "CREATE" } } },
  );
  const { balance = 0, credit = 0, credits = [] } = data?.customer ?? {};
  const held = credits.reduce((sum, { creditBalance = 0 }) => sum + creditBalance, balance + credit);
  const expected = { grossLiability: 1000, grossSales: 0 };
  expect(held).toBe(1000);
  expect(await figuresOf(daysOf(day))).toMatchObject(expected);
  expect(extractReportData(listOf(daysOf(day)), ZONE)).toMatchObject(expected);
});

const priced = (classification: PaymentItem["classification"], unitPrice: number): PaymentItem => ({
  classification,
  unitPrice,
  quantity: 1,
});

test.each<[string, day: number, total: number, sales: number, PaymentItem[]]>([
  ["goods that are taken back", TODAY - 711, -100, -100, [priced("Product", -100)]],
  [
    "goods whose price goes into the balance",
    TODAY - 712,
    0,
    -100,
    [priced("Product", -100), priced("Topup", 100)],
  ],
  ["money that is paid out of the balance", TODAY - 713, -100, 0, [priced("Topup", -100)]],
])("%s count alike on both sides", async (name, day, totalIncludingTax, grossSales, items) => {
  const createdAt = timeOn(day, 600);
  const payment: Payment = {
    paymentId: name,
    createdAt,
    status: "PAID",
    version: 5,
    totalIncludingTax,
    items,
  };
  payments.put(businessId, name, payment, createdAt);
  expect(await figuresOf(daysOf(day))).toMatchObject({ grossSales });
  expect(extractReportData(listOf(daysOf(day)), ZONE)).toMatchObject({ grossSales });
});

test("days add up to their range, months to their job, and no list comes with a long range", async () => {
  const client = openClient<ReportsService>(platform, "reports", "owner");
  const SUMS = ["grossSales", "totalCollection", "grossLiability", "totalTaxAmount", "noOfPayments"] as const;
  const range = await figuresOf(daysOf(TODAY - 59, TODAY));
  const days = await Promise.all(Array.from({ length: 60 }, (_, back) => figuresOf(daysOf(TODAY - back))));
  for (const name of SUMS) {
    expect(days.reduce((sum, day) => sum + day[name], 0)).toBeCloseTo(range[name], 6);
  }
  expect(range.recentPayments).toHaveLength(50);

  const params = { path: { businessId, reportType: "sales" } };
  const body = daysOf(TODAY - 90, TODAY);
  const { data: job } = await client.POST("/business/{businessId}/reports/{reportType}/jobs", {
    params,
    body,
  });
  const ask = async () =>
    (
      await client.GET("/business/{businessId}/reports/{reportType}/jobs/{jobId}", {
        params: { path: { ...params.path, jobId: job?.jobId ?? "" } },
      })
    ).data;
  const states = [await ask(), await ask(), await ask()];
  expect(states.map((state) => state?.status)).toEqual(["processing", "processing", "completed"]);
  const { data, meta } = states[2] as { data: SalesReportFigures; meta: unknown };
  expect(meta).toMatchObject({ granularity: "monthly", listsAvailable: false });
  expect(data.recentPayments).toEqual([]);
  expect(data.collectionTimeSeries.map(({ x }) => x)).toEqual(["2026-03", "2026-04", "2026-05", "2026-06"]);
  expect(data.collectionTimeSeries.reduce((sum, { y }) => sum + y, 0)).toBeCloseTo(data.totalCollection, 6);
});

test("the spreadsheet holds the report's collection, and names in place of codes", async () => {
  const day = TODAY - 800;
  const { dayBefore, ...known } = listKnownDay(timeOn(day), { businessId, branchId: "terminal" });
  const names = ["陈美玲", "=1+1"];
  for (const [place, payment] of [dayBefore, ...Object.values(known)].entries()) {
    const named = { ...payment, customerName: names[place % 2] };
    payments.put(businessId, payment.paymentId, named, payment.createdAt);
  }
  const body = daysOf(day, day, "terminal");
  const { data: file } = await openClient<ReportsService>(platform, "reports", "owner").POST(
    "/business/{businessId}/reports/sales/export",
    { params: { path: { businessId } }, body },
  );
  const answer = await platform.handle(new Request(file?.downloadUrl ?? ""));
  if (!(answer instanceof Response)) throw new Error("The file does not arrive");
  const [, sheet] = await readWorkbook(Buffer.from(await answer.arrayBuffer()));
  const [header = [], ...rows] = sheet?.data ?? [];
  const column = (name: string) => rows.map((row) => row[header.indexOf(name)]);
  const { totalCollection } = await figuresOf(body);
  expect(totalCollection).toBeCloseTo(257.85, 6);
  expect(column("Collection").reduce<number>((sum, cell) => sum + Number(cell), 0)).toBeCloseTo(257.85, 6);
  expect(new Set(column("Customer"))).toEqual(new Set(names));
  expect(column("Method")).toContain("Reward points, Cash");
  expect(new Set(column("Branch"))).toEqual(new Set(["Transit Spa, KLIA"]));
  expect(column("Date").at(-1)).toEqual(new Date(`2024-04-01T00:00:00Z`));
});

test("who may see payments for a report gets those, and no others", async () => {
  const list = async (role: DemoRole, body: Partial<ReportPeriod>) => {
    const { data, response } = await openClient<FinanceService>(platform, "finance", role).POST("/payments", {
      body: { businessId, branchId: "bangsar", ...body },
    });
    return data?.totalCount ?? response.status;
  };
  const today = daysOf(TODAY, TODAY, "bangsar");
  const countOf = (period: ReportPeriod) => listOf(period).length;
  expect(countOf(today)).toBeGreaterThan(0);
  expect(await list("closer", today)).toBe(countOf(today));
  expect(await list("closer", {})).toBe(countOf(today));
  expect(await list("closer", daysOf(TODAY - 1))).toBe(403);
  expect(await list("stylist", today)).toBeLessThan(countOf(today));
  expect(await list("receptionist", today)).toBe(403);
  expect([await generate(today, "closer"), await generate(today, "stylist")]).toEqual([403, 403]);
});
