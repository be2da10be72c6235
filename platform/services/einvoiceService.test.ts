import { afterAll, expect, test } from "vitest";
import type { EInvoiceCustomerDetails } from "../../contracts/records/EInvoiceDocument.ts";
import type { Payment } from "../../contracts/records/Payment.ts";
import type { EinvoiceService } from "../../contracts/services/EinvoiceService.ts";
import type { QuotationCalls } from "../../contracts/services/QuotationCalls.ts";
import { createPlatform } from "../createPlatform.ts";
import { DEMO_NRIC, TIN_BY_NRIC } from "../einvoices/issueInvoice.ts";
import { openClient } from "../openClient.ts";
import type { DemoRole } from "../seed/DEMO_ACCOUNTS.ts";
import { shelfOf } from "../shelfOf.ts";

const platform = createPlatform();
afterAll(() => platform.close());
const businessId = "seri-melati";
const params = { path: { businessId } };
const as = (role: DemoRole) => openClient<EinvoiceService>(platform, "einvoice", role);

function sell(number: string, more?: Partial<Payment>): string {
  const paymentId = `${businessId}|${number}`;
  const payment: Payment = { paymentId, status: "PAID", branchId: "bangsar", items: [{}], ...more };
  return shelfOf(platform.store, "payments").put(businessId, paymentId, payment).paymentId;
}

const submit = (paymentIds: string[], role: DemoRole = "owner", tin?: string) =>
  as(role).POST("/b/{businessId}/submit-doc", {
    params,
    body: {
      paymentIds,
      branchId: "bangsar",
      customerDetails: tin ? ({ tin } as EInvoiceCustomerDetails) : undefined,
    },
  });

async function issue(paymentIds: string[]) {
  const documentUid = (await submit(paymentIds)).data?.acceptedDocuments?.[0]?.uuid ?? "";
  const { data } = await as("owner").GET("/b/{businessId}/getInvoice/{documentUid}", {
    params: { path: { businessId, documentUid } },
  });
  return data?.Item?.invoice?.Invoice?.[0];
}

const worth = (...values: number[]) => values.map((totalExcludingTax) => ({ totalExcludingTax }));

test.each<[string, Partial<Payment>, string[]]>([
  [
    "a discount and a charge",
    { items: worth(100), totalTaxAmount: 8.36, totalIncludingTax: 112.86 },
    ["104.50 8.36"],
  ],
  ["an earlier deposit", { items: worth(99.98), totalIncludingTax: 69.98 }, ["69.98 0.00"]],
  [
    "a deposit of nearly all",
    { items: worth(88), totalTaxAmount: 7.04, totalIncludingTax: 5.04, totalPreviousPaidAmount: 90 },
    ["88.00 7.04", "-90.00 0.00"],
  ],
  [
    "odd cents",
    { items: worth(5, 5, 5), totalTaxAmount: 0.8, totalIncludingTax: 10.8 },
    ["3.33 0.27", "3.34 0.26", "3.33 0.27"],
  ],
  [
    "an untaxed item",
    { items: [{ totalExcludingTax: 50, totalTaxAmount: 4 }, ...worth(50)], totalIncludingTax: 104 },
    ["50.00 4.00", "50.00 0.00"],
  ],
  [
    "a repaid debt",
    {
      items: [{ classification: "Topup", totalExcludingTax: 50 }, ...worth(88)],
      totalTaxAmount: 7.04,
      totalIncludingTax: 145.04,
    },
    ["50.00 0.00", "88.00 7.04"],
  ],
  [
    "bought credit and a service charge",
    {
      items: [{ classification: "Package", purposeId: "top-up", totalExcludingTax: 450 }, ...worth(80)],
      ...{ totalChargeAmount: 8, totalTaxAmount: 7.04, totalIncludingTax: 545.04 },
    },
    ["450.00 0.00", "88.00 7.04"],
  ],
  [
    "a top-up beside credit that was taxed when it was sold",
    {
      items: [
        { classification: "Package", purposeId: "top-up", totalExcludingTax: 450 },
        { classification: "TopupCredit", totalExcludingTax: 100 },
        ...worth(88),
      ],
      billWideTaxes: [{ taxRate: 8, taxAmount: 43.04 }],
      ...{ totalExcludingTax: 638, totalTaxAmount: 43.04, totalIncludingTax: 681.04 },
    },
    ["450.00 36.00", "100.00 0.00", "88.00 7.04"],
  ],
  ["no items", { items: [], totalIncludingTax: 30 }, ["30.00 0.00"]],
])("with %s the lines of a document add up to the payment", async (name, payment, lines) => {
  const InvoiceLine = lines.map((line) => {
    const [net, tax] = line.split(" ");
    return { LineExtensionAmount: [{ _: net }], TaxTotal: [{ TaxAmount: [{ _: tax }] }] };
  });
  expect(await issue([sell(name, payment)])).toMatchObject({ InvoiceLine });
});

test("a payment stands on one accepted document at most, and only a paid one", async () => {
  const [one, two] = [sell("E1", { totalIncludingTax: 0.1 }), sell("E2", { totalIncludingTax: 0.2 })];
  const refused = await submit([one, sell("E3", { status: "CANCELLED" })]);
  expect(refused.error?.message).toBe("Payment E3 is not paid");
  const rejected = await submit([one], "owner", TIN_BY_NRIC.get(DEMO_NRIC.rejected));
  expect(rejected.data).toMatchObject({ acceptedDocuments: [], rejectedDocuments: [{}] });

  expect(await issue([one, two, one])).toMatchObject({
    InvoiceLine: [{}, {}],
    LegalMonetaryTotal: [{ PayableAmount: [{ _: "0.30" }] }],
  });
  const [pending, deleted] = [sell("E3", { status: "PENDING" }), `${businessId}|E9`];
  const { error } = await submit([one, sell("E4"), two, pending, deleted]);
  expect(error).toMatchObject({
    message: "Payment E9 is deleted. Payment E3 is not paid. Payments E1, E2 are already on an e-invoice",
    details: { paymentIds: [one, two, pending, deleted] },
  });
});

test("a business without a tax number of its own issues nothing", async () => {
  const businesses = shelfOf(platform.store, "businesses");
  const { regulatory, ...business } = businesses.get(businessId, businessId) ?? { businessId, name: "" };
  businesses.put(businessId, businessId, business);
  expect((await submit([sell("E8")])).error?.message).toBe("The business has no TIN");
  businesses.put(businessId, businessId, { ...business, regulatory });
});

test("documents and quotations need the payment right, and the right on one's own reaches no further", async () => {
  const list = (role: DemoRole) => as(role).GET("/b/{businessId}/getAllInvoice", { params });
  expect((await list("receptionist")).response.status).toBe(403);
  expect((await submit([sell("E5", { memberIds: ["priya"] })], "stylist")).response.status).toBe(403);
  const own = (await submit([sell("E6", { memberIds: ["hafiz"] })])).data?.acceptedDocuments?.[0]?.uuid;
  const other = (await submit([sell("E7")])).data?.acceptedDocuments?.[0]?.uuid;
  const seen = (await list("stylist")).data?.result.map(({ documentUid }) => documentUid);
  expect([seen?.includes(own ?? ""), seen?.includes(other ?? "")]).toEqual([true, false]);

  const quotations = (role: DemoRole) =>
    openClient<QuotationCalls>(platform, "finance", role).POST("/quotations", { body: { businessId } });
  expect((await quotations("receptionist")).response.status).toBe(403);
  expect((await quotations("cashier")).data?.totalCount).toBe(120);
});
