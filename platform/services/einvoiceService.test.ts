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

test("a payment stands on one accepted document at most, and only a paid one", async () => {
  const [one, two] = [sell("E1", { totalIncludingTax: 0.1 }), sell("E2", { totalIncludingTax: 0.2 })];
  const refused = await submit([one, sell("E3", { status: "CANCELLED" })]);
  expect(refused.error?.message).toBe("Payment E3 is not paid");
  const rejected = await submit([one], "owner", TIN_BY_NRIC.get(DEMO_NRIC.rejected));
  expect(rejected.data).toMatchObject({ acceptedDocuments: [], rejectedDocuments: [{}] });

  const documentUid = (await submit([one, two, one])).data?.acceptedDocuments?.[0]?.uuid ?? "";
  const { data } = await as("owner").GET("/b/{businessId}/getInvoice/{documentUid}", {
    params: { path: { businessId, documentUid } },
  });
  expect(data?.Item?.invoice?.Invoice?.[0]).toMatchObject({
    InvoiceLine: [{}, {}],
    LegalMonetaryTotal: [{ PayableAmount: [{ _: "0.30" }] }],
  });
  expect((await submit([sell("E4"), two])).error?.message).toBe("Payment E2 is already on an e-invoice");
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
