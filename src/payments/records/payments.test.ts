/*
 * Checks the payment calls against a stubbed `fetch`, and the text helpers against fixed inputs.
 * `serve` plays the paged service and hands its `sizes` array to the test, which can then see how
 * many pages were asked for and how large each was. The auth headers are mocked for the whole
 * file, while stubbed globals are undone after each test.
 */
import { afterEach, expect, test, vi } from "vitest";
import type { ListKey, ListRequest } from "../../../contracts/lists.ts";
import { callListAllPayments, callPutPayment } from "./paymentCalls.ts";
import { formatPaymentId, formatPrice, translateItemName } from "./paymentTexts.ts";

vi.mock("../../core/identity/getAuthHeaders.ts", () => ({
  getAuthHeaders: async () => ({ Authorization: "Bearer token" }),
}));
afterEach(() => void vi.unstubAllGlobals());

/** Plays a service with 450 payments that refuses the page with this number. */
function serve(refusedPage?: number) {
  const payments = Array.from({ length: 450 }, (_, index) => ({ paymentId: `b1|${index}` }));
  const sizes: unknown[] = [];
  vi.stubGlobal("fetch", async (request: Request) => {
    const { pagination }: ListRequest = await request.json();
    sizes.push(pagination?.pageSize);
    // The size is pushed before this check, so `refusedPage` counts from 1: with 2, the first page
    // is answered and the second gets the 429.
    if (sizes.length === refusedPage) return Response.json({ message: "Too many requests" }, { status: 429 });
    const start = pagination?.lastEvaluatedKey?.at ?? 0;
    const end = start + (pagination?.pageSize ?? 0);
    // A key goes out only while payments remain. Pages of 200 end at 200, 400 and 600, so the
    // third carries none and the paging stops.
    const lastEvaluatedKey: ListKey | undefined = end < payments.length ? { at: end, id: "" } : undefined;
    return Response.json({ result: payments.slice(start, end), pagination: { lastEvaluatedKey } });
  });
  return { payments, sizes };
}

test("all payments of a range come page by page, in order", async () => {
  const { payments, sizes } = serve();
  expect(await callListAllPayments({ businessId: "b1" })).toEqual(payments);
  expect(sizes).toEqual([200, 200, 200]);
});

test("a refused page fails the whole list", async () => {
  serve(2);
  await expect(callListAllPayments({ businessId: "b1" })).rejects.toThrow("Too many requests");
});

test("a refused write fails, also when the service does not say why", async () => {
  // With a null body there is no message to read, so only the status can tell what happened.
  vi.stubGlobal("fetch", async () => new Response(null, { status: 403 }));
  const payment = { paymentId: "b1|1" };
  await expect(callPutPayment({ ...payment, payment, options: { operation: "VOID" } })).rejects.toMatchObject(
    {
      status: 403,
    },
  );
});

// Only the part before the first bar is cut. Without a bar `indexOf` gives -1, and `slice(0)`
// keeps the whole id.
test.each([
  [formatPaymentId(" b1|2024|7 "), "2024|7"],
  [formatPaymentId(" 2024 "), "2024"],
  [formatPaymentId("  "), "-"],
  [formatPaymentId(undefined), "-"],
  [formatPrice({ amount: 45, currency: "myr" }), "RM 45.00"],
  [formatPrice({ amount: 45, currency: "myr" }, "thb"), "฿ 45.00"],
  [translateItemName("Balayage"), "Balayage"],
  [translateItemName(""), "-"],
])("reads %s", (text, expected) => {
  expect(text).toBe(expected);
});
