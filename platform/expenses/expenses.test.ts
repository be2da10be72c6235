import { readFileSync } from "node:fs";
import { strFromU8, unzipSync } from "fflate";
import { afterAll, expect, test } from "vitest";
import { DEFAULT_EXPENSE_CATEGORIES } from "../../contracts/expenses.ts";
import type { Expense } from "../../contracts/records/Expense.ts";
import type { ExpenseCalls } from "../../contracts/services/ExpenseCalls.ts";
import type { ReportsService } from "../../contracts/services/ReportsService.ts";
import { storeFile } from "../assets.ts";
import { createPlatform } from "../createPlatform.ts";
import { openClient } from "../openClient.ts";
import type { DemoRole } from "../seed/DEMO_ACCOUNTS.ts";
import { found } from "../services/found.ts";
import { shelfOf } from "../shelfOf.ts";

const at = (clock: string) => Date.parse(`${clock}+08:00`) / 1000;
let now = at("2026-03-10T20:00");
const platform = createPlatform({ now: () => now });
afterAll(() => platform.close());

const businessId = "seri-melati";
const params = { path: { businessId } };
const as = (role: DemoRole = "owner") => openClient<ExpenseCalls>(platform, "finance", role);
const scopeOf = (branchId: string) => ({ businessId, businessBranchId: businessId + branchId });

/** One that has spent nothing yet. */
function openBranch(branchId: string): string {
  shelfOf(platform.store, "branches").put(businessId, branchId, { businessId, branchId, name: branchId });
  return branchId;
}

const put = (fields: Partial<Expense>, rrule = "none", role?: DemoRole) =>
  as(role).PUT("/b/{businessId}/expenses/{expenseId}", {
    params: { path: { businessId, expenseId: "create" } },
    body: {
      data: {
        businessId,
        expenseId: "create",
        categoryId: "rent",
        description: "Rent",
        amount: 100,
        date: now,
        ...fields,
      },
      options: { operation: "CREATE", recurringTemplate: { rrule } },
    },
  });
const create = async (fields: Partial<Expense>, rrule?: string) =>
  found((await put(fields, rrule)).data).expense;

const archive = (expenseId: string, role?: DemoRole) =>
  as(role).POST("/b/{businessId}/expenses/{expenseId}", {
    params: { path: { businessId, expenseId } },
    body: { businessId, actionId: "ARCHIEVE" },
  });

const writeTemplate = (templateId: string, operation: "EDIT" | "DELETE", fields = {}, role?: DemoRole) =>
  as(role).PUT("/b/{businessId}/expenses/recurring/{templateId}", {
    params: { path: { businessId, templateId } },
    body: { data: { templateId, ...fields }, options: { operation } },
  });

const list = async (branchId: string) =>
  found((await as().POST("/b/{businessId}/expenses", { params, body: { businessId, branchId } })).data)
    .result;

const addFile = (name: string, content: string) =>
  storeFile(platform.store, {
    businessId,
    name,
    content,
    fileType: "",
    filePurpose: "ExpenseReceipt",
    at: now,
  });

test("a template books each occurrence once, as it stood then, until it is deleted", async () => {
  now = at("2026-03-10T20:00");
  const branchId = openBranch("monthly");
  const { templateId = "" } = await create(
    { branchId },
    "DTSTART:20260310T200000Z\nRRULE:FREQ=MONTHLY;BYMONTHDAY=10",
  );
  const listAt = async (clock: string) => {
    now = at(clock);
    return (await list(branchId)).map(({ date, amount }) => [date, amount]);
  };
  const [march, april, may] = ["03", "04", "05"].map((month) => at(`2026-${month}-10T20:00`));
  expect(await listAt("2026-04-10T19:59:59")).toEqual([[march, 100]]);
  expect(await listAt("2026-04-10T20:00")).toEqual([
    [april, 100],
    [march, 100],
  ]);
  await archive((await list(branchId))[0]?.expenseId ?? "");
  expect(await listAt("2026-04-11T09:00")).toEqual([[march, 100]]);

  // Nobody has looked since May's fell due.
  now = at("2026-05-20T09:00");
  await writeTemplate(templateId, "EDIT", { amount: 120 });
  const booked = [
    [at("2026-06-10T20:00"), 120],
    [may, 100],
    [march, 100],
  ];
  expect(await listAt("2026-06-11T09:00")).toEqual(booked);
  await writeTemplate(templateId, "DELETE");
  expect(await listAt("2026-09-01T09:00")).toEqual(booked);
});

test("a summary sums to the cent by the zone's days, and keeps what is to come apart", async () => {
  now = at("2026-06-01T20:00");
  const branchId = openBranch("summed");
  await create({ branchId, amount: 20 }, "DTSTART:20260601T200000Z\nRRULE:FREQ=DAILY;COUNT=3");
  await create({ branchId, amount: 0.1, categoryId: "tea", date: at("2026-06-02T00:00") });
  await create({ branchId, amount: 0.2, categoryId: "tea", date: at("2026-06-02T07:00") });
  await create({ branchId, amount: 5, categoryId: "tea", date: at("2026-06-03T00:00") });
  await create({ branchId, amount: 999, date: at("2026-05-31T23:59:59") });
  now = at("2026-06-02T12:00");
  const body = {
    ...scopeOf(branchId),
    fromMonth: "2026-05",
    toMonth: "2026-06",
    timezone: "Asia/Kuala_Lumpur",
  };
  const { data } = await as().POST("/b/{businessId}/expenses/summaries", { params, body });
  expect(data?.summaries).toMatchObject([
    { month: "2026-05", totalAmount: 999 },
    {
      month: "2026-06",
      totalAmount: 25.3,
      byCategory: { rent: { amount: 20, count: 1 }, tea: { amount: 5.3, count: 3 } },
      dailySeries: {
        1: { amount: 20, isForecast: false },
        2: { amount: 0.3, forecastAmount: 20, isForecast: false },
        3: { amount: 25, forecastAmount: 20, isForecast: true },
        4: { amount: 0, forecastAmount: 0, isForecast: true },
      },
    },
  ]);
});

test("rights hold in each branch, and what makes no sense is refused", async () => {
  const statuses = await Promise.all([
    as("cashier").POST("/b/{businessId}/expenses", { params, body: { businessId, branchId: "bangsar" } }),
    as("cashier").POST("/b/{businessId}/expenses/settings", { params, body: scopeOf("bangsar") }),
    put({ branchId: "bangsar" }, "none", "cashier"),
    put({ branchId: "gurney" }, "none", "branchAdmin"),
    archive((await create({ branchId: "gurney" })).expenseId, "branchAdmin"),
    writeTemplate("gurney-rent", "DELETE", {}, "branchAdmin"),
    archive((await create({ branchId: "bangsar" })).expenseId, "branchAdmin"),
    archive("unknown"),
    put({ branchId: "bangsar", amount: 0 }),
    put({ branchId: "bangsar" }, "DTSTART:20260101T000000Z\nRRULE:FREQ=SECONDLY"),
    put({ branchId: "bangsar" }, "DTSTART:20260101T000000Z\nRRULE:FREQ=DAILY;BYHOUR=1,2"),
  ]);
  expect(statuses.map(({ response }) => response.status)).toEqual([
    403, 403, 403, 200, 403, 403, 204, 404, 400, 400, 400,
  ]);
});

test("a write of the scan's flag leaves the categories, and other branches, as they are", async () => {
  const write = (fields: object) =>
    as().PUT("/b/{businessId}/expenses/settings", { params, body: { ...scopeOf("own"), ...fields } });
  await write({ categories: [{ categoryId: "tea", name: "Tea" }] });
  const { data } = await write({ aiReceiptScanEnabled: true });
  expect(data).toEqual({
    businessId,
    aiReceiptScanEnabled: true,
    categories: [{ categoryId: "tea", name: "Tea" }],
  });
  const other = await as().POST("/b/{businessId}/expenses/settings", { params, body: scopeOf("gurney") });
  expect(other.data).toEqual({ businessId });
});

test("a renamed category is found by its new name in its branch, also in what repeats, and nowhere else", async () => {
  const category = { categoryId: "rent", categoryName: "Rent", categoryEmoji: "🏠" };
  const [branchId, other] = [openBranch("renaming"), openBranch("keeping")];
  await create({ ...category, branchId }, "DTSTART:20300101T000000Z\nRRULE:FREQ=DAILY");
  await create({ ...category, branchId: other });
  await as().PUT("/b/{businessId}/expenses/settings", {
    params,
    body: { ...scopeOf(branchId), categories: [{ categoryId: "rent", name: "Premises" }] },
  });
  const renamed = { categoryId: "rent", categoryName: "Premises" };
  const [expense] = await list(branchId);
  expect(expense).toMatchObject(renamed);
  expect(expense).not.toHaveProperty("categoryEmoji");
  const { data } = await as().POST("/b/{businessId}/expenses/recurring", {
    params,
    body: scopeOf(branchId),
  });
  expect(data?.result).toMatchObject([renamed]);
  expect(await list(other)).toMatchObject([category]);
});

test("the scan reads receipts that are text, and invents nothing of others", async () => {
  const sample = readFileSync(new URL("../seed/demo/expenses/sample-receipt.svg", import.meta.url), "utf8");
  const svg = addFile("sample.svg", sample);
  const csv = addFile("bill.CSV", 'Kedai Ali,\nDate,2026-02-30\nSubtotal,1000\nTotal,"1,060.10"');
  const photo = addFile("photo.jpg", "Total 12.00");
  const scan = async (...receiptUrls: string[]) => {
    const body = { receiptUrls, categories: DEFAULT_EXPENSE_CATEGORIES, currency: "myr" };
    return (await as().POST("/b/{businessId}/expenses/extract-receipt", { params, body })).data;
  };
  expect(await scan(photo, svg, csv)).toMatchObject({
    description: "Sinar Salon Supplies",
    amount: 1246.4,
    date: at("2026-06-08T00:00"),
    categoryName: "Supplies",
  });
  expect(await scan(csv)).toEqual({
    description: "Kedai Ali",
    amount: 1060.1,
    confidence: 0.5,
    rawResult: expect.anything(),
  });
  expect(await scan(photo, "/files/seri-melati/missing.csv")).toEqual({ confidence: 0 });
});

test("a bundle holds the receipts of its month and branch, each under a name of its own", async () => {
  const branchId = openBranch("bundled");
  const date = at("2024-02-29T23:00");
  await create({
    branchId,
    date,
    description: "../Taxi",
    receiptUrls: [addFile("a.csv", "A"), addFile("b.csv", "B")],
  });
  await create({ branchId, date: at("2024-03-01T00:00"), receiptUrls: [addFile("c.csv", "C")] });
  await create({ branchId: "bangsar", date, receiptUrls: [addFile("d.csv", "D")] });
  const path = { businessId, reportType: "expense-receipts-bundle" };
  const submit = (fromDateTime: number, toDateTime: number, role: DemoRole = "owner") =>
    openClient<ReportsService>(platform, "reports", role).POST(
      "/business/{businessId}/reports/{reportType}/jobs",
      {
        params: { path },
        body: { fromDateTime, toDateTime, branchId, outputFormat: "zip" },
      },
    );
  async function run(from: number, to: number) {
    const { jobId } = found((await submit(from, to)).data);
    const reports = openClient<ReportsService>(platform, "reports", "owner");
    const ask = async () =>
      (
        await reports.GET("/business/{businessId}/reports/{reportType}/jobs/{jobId}", {
          params: { path: { ...path, jobId } },
        })
      ).data;
    expect([await ask(), await ask()]).toMatchObject([{ status: "processing" }, { status: "processing" }]);
    return found(await ask());
  }

  const { downloadUrl = "" } = await run(1706716800, 1709222399);
  const zip = (await platform.handle(new Request(downloadUrl))) as Response;
  const files = Object.entries(unzipSync(new Uint8Array(await zip.arrayBuffer())));
  expect(files.map(([name, bytes]) => [name, strFromU8(bytes)])).toEqual([
    ["2024-02-29_taxi.csv", "A"],
    ["2024-02-29_taxi_2.csv", "B"],
  ]);
  expect(await run(1, 2)).toEqual({ status: "failed", errorMessage: "There are no receipts in this month" });
  expect((await submit(1, 2, "cashier")).response.status).toBe(403);
});
