/*
 * Drives the payments page in a real browser against a test backend, from ticking rows to voiding,
 * deleting, filtering and making e-invoices. A test sells its payments through the same calls as
 * the app, opens the list, acts by role and name, and then checks toasts, visited addresses,
 * stored records or the requests sent. Faults and watched calls stand in for trouble on the
 * network. The branch made before each test is shared through branchId, so selling and opening the
 * list must come after that step.
 */
import { QueryClientProvider } from "@tanstack/react-query";
import { beforeEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import { createPaymentLine } from "../../../checkout/records/payment/paymentLines.ts";
import type { EvaluatedPermission } from "../../../core/permissions/EvaluatedPermission.ts";
import { callSaveBranch } from "../../../core/session/calls/branchCalls.ts";
import { causeFault, liftFaults } from "../../../testing/causeFault.ts";
import { createTestClient } from "../../../testing/createTestClient.ts";
import { drawMenu, OWNER } from "../../../testing/navigationTestTools.tsx";
import { clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../testing/watchCalls.ts";
import { callGetInvoice, callSubmitEInvoiceDocuments } from "../../records/einvoiceCalls.ts";
import { callGetPayment, callPutPayment } from "../../records/paymentCalls.ts";
import { formatPaymentId } from "../../records/paymentTexts.ts";
import { readEInvoice } from "../../records/readEInvoice.ts";
import { PaymentsPage } from "./PaymentsPage.tsx";

/** Each test has a branch of its own. */
let branchId: string;

// The order matters: the device is cleared before the sign-in that would otherwise be wiped with
// it, and the branch can be saved only by someone signed in.
beforeEach(async () => {
  await page.viewport(1440, 900);
  await clearDevice();
  await signIn("aisyah");
  branchId = (await callSaveBranch(SALON, { branchId: "create", name: "Annex" })).branchId;
});

/**
 * Stores a paid cash payment with a single item and returns the stored version, whose id the later
 * calls need. The last argument overrides any of the defaults, such as the status or the time.
 */
async function sell(name: string, total: number, more?: Partial<Payment>): Promise<Payment> {
  const payment: Payment = {
    paymentId: "create",
    businessId: SALON,
    branchId,
    status: "PAID",
    customerName: name,
    items: [{ name, totalExcludingTax: total }],
    totalIncludingTax: total,
    payments: [{ id: "1", paymentMethod: "CASH", total }],
    ...more,
  };
  return (await callPutPayment({ paymentId: "create", payment, options: { operation: "CREATE" } })).payment;
}

/**
 * Draws the page with a query client of its own, so no cached answer passes from one test to the
 * next. The permission, the address and the business's tax number can be varied.
 */
async function openList(permission: Partial<EvaluatedPermission> = OWNER, address?: string, tinId = "C1") {
  const screen = await drawMenu(
    <QueryClientProvider client={createTestClient()}>
      <div style={{ display: "grid", height: 800 }}>
        <PaymentsPage />
      </div>
    </QueryClientProvider>,
    permission,
    {
      business: {
        businessId: SALON,
        name: "Seri Melati",
        currency: "myr",
        regulatory: { malaysia: { tinId } },
      },
      currUser: { userId: "aisyah", businessId: SALON, userEmail: "" },
    },
    address,
  );
  // Set after the menu is drawn, so that the list looks at the branch in which this test sells.
  screen.appStore.setState({ currBranch: { branchId, name: "Annex" } });
  // Joins colour and title, as in "danger Error", so a whole sequence of toasts can be compared at
  // once. It reads the store anew at each call, which polling needs.
  const toasts = () => screen.appStore.getState().globalToasts.map(({ color, title }) => `${color} ${title}`);
  return { ...screen, toasts };
}

const button = (name: string) => page.getByRole("button", { name, exact: true });
const numberOf = ({ paymentId }: Payment) => formatPaymentId(paymentId);
/**
 * Finds the row by the payment's formatted id, because names such as "Ann" come back in many
 * tests.
 */
const rowOf = (payment: Payment) => page.getByRole("row", { name: new RegExp(numberOf(payment)) });
const countRows = () => document.querySelectorAll("tbody tr").length;

/**
 * A click toggles, so ticking a payment that is already ticked takes the tick away.
 */
async function tick(...payments: Payment[]) {
  for (const payment of payments) await rowOf(payment).getByRole("checkbox").click();
}

async function choose(name: string) {
  await button("More").click();
  await page.getByRole("menuitem", { name }).click();
}

/**
 * Returns the names of the disabled actions in the More menu, in their order there. It leaves the
 * menu closed, so that the next click does not land on it.
 */
async function listDisabled() {
  await button("More").click();
  await expect.element(page.getByRole("menu")).toBeVisible();
  // Equal heights mean that the menu does not scroll. The window must be tall enough for this to
  // hold.
  const { scrollHeight, clientHeight } = page.getByRole("menu").element();
  expect(scrollHeight, "every action is in view").toBe(clientHeight);
  const names = [...document.querySelectorAll("[role=menuitem][aria-disabled]")].map(
    (item) => item.textContent,
  );
  // Waits for the menu to be gone before returning, or the next opening could meet the old one.
  await userEvent.keyboard("{Escape}");
  await expect.element(page.getByRole("menu")).not.toBeInTheDocument();
  return names;
}

test("the ticked payments are voided though another till has sold, and one that is not deleted stays ticked", async () => {
  // Sold one after the other, so their order in time is certain.
  const [ann, bob] = [await sell("Ann", 10), await sell("Bob", 20)];
  const { toasts, appStore } = await openList();
  await tick(ann, bob);
  // Both are paid, so they can be voided but not yet deleted. Deleting them further down works
  // because they have been voided by then.
  expect(await listDisabled()).toEqual(["Delete"]);
  // A sale after the ticking, brought in by Reload. The ticks must survive it, and the new payment
  // must stay out of the action.
  const later = await sell("Cy", 30);
  await button("Reload").click();
  await expect.element(rowOf(later)).toBeVisible();

  // As if Ann's payment stood in the way of Bob's.
  await causeFault({ path: numberOf(bob), kind: "refuse", status: 409, times: 1 });
  // The refusal holds for one request, so the void of Bob's payment has to be tried again to
  // succeed.
  await choose("Void");
  await button("Void").click();
  await expect.poll(toasts).toEqual(["success Payment successfully updated"]);
  // Reads the records themselves, not the list. The last one is still paid, so nothing beyond the
  // ticked rows was touched.
  const stored = await Promise.all([ann, bob, later].map(callGetPayment));
  expect(stored.map(({ status }) => status)).toEqual(["CANCELLED", "CANCELLED", "PAID"]);

  // Without a number of times the refusal stays, so no repeated attempt can help and the message
  // reaches the user.
  await causeFault({ path: numberOf(bob), kind: "refuse", status: 409, body: { message: "Period closed" } });
  await choose("Delete");
  await button("Delete").click();
  await expect.element(rowOf(ann)).not.toBeInTheDocument();
  // She may be on another page by then.
  expect(appStore.getState().globalToasts).toMatchObject([
    { color: "danger", children: `${numberOf(bob)}: Period closed`, dismissOnRouteChange: false },
  ]);
  await expect.element(rowOf(bob).getByRole("checkbox")).toBeChecked();
});

test("a method of the business's own has one name in the list, and can be filtered by it", async () => {
  const line = createPaymentLine("MALL_VOUCHER", 10);
  // The method stands in both the payment and its line, as a custom code. The page is expected to
  // show it as "Mall voucher" in the column and in the filter's options.
  const ann = await sell("Ann", 10, { paymentMode: "MALL_VOUCHER", payments: [line] });
  const bob = await sell("Bob", 20);
  // The column stands far to the right.
  await page.viewport(5200, 900);
  await openList();
  await expect.element(rowOf(ann).getByText("Mall voucher")).toBeVisible();
  await expect.element(rowOf(bob).getByText("Cash")).toBeVisible();
  await button("Show filters").click();
  await button("Add filter").click();
  await page.getByRole("option", { name: "Payment method", exact: true }).click();
  await page.getByRole("option", { name: "Mall voucher", exact: true }).click();
  // Waits for Bob's row to go first. Ann's row was there before the filter and would prove nothing
  // on its own.
  await expect.element(rowOf(bob)).not.toBeInTheDocument();
  await expect.element(rowOf(ann)).toBeVisible();
});

test("a right on one's own payments voids no others, and alone shows no others", async () => {
  const [own, other] = [await sell("Own", 10, { memberIds: ["aisyah"] }), await sell("Other", 20)];
  // These rights allow voiding one's own payments and merely seeing those of others. The payment
  // with aisyah among its members counts as her own.
  const { appStore } = await openList({ permissions: { payment: 1, payment_self: 3 } });
  await tick(own);
  expect(await listDisabled()).not.toContain("Void");
  // The first tick stays, so the selection is now mixed. One payment that may not be voided is
  // enough to disable the action for both.
  await tick(other);
  expect(await listDisabled()).toContain("Void");

  // Changes the rights while the page is open. The other payment must leave the list, and the tick
  // on her own must survive, though she may now do no more than look.
  appStore.setState(({ evaluatedPermission }) => ({
    evaluatedPermission: { ...evaluatedPermission, permissions: { payment_self: 1 } },
  }));
  await expect.element(rowOf(other)).not.toBeInTheDocument();
  await expect.element(rowOf(own).getByRole("checkbox")).toBeChecked();
  expect(await listDisabled()).toEqual(["Void", "Delete"]);
});

test("a list that cannot be read says so, and a report's period replaces the filters that were kept", async () => {
  // The two sales are one second apart, on either side of midnight at +08:00. Just the first
  // belongs to a period that ends on 31 May. The parsed milliseconds are divided because createdAt
  // counts in seconds.
  const may = await sell("May", 10, { createdAt: Date.parse("2024-05-31T23:59:59+08:00") / 1000 });
  await sell("June", 10, { createdAt: Date.parse("2024-06-01T00:00+08:00") / 1000 });
  const tokens = [{ propertyKey: "status", operator: "=", value: "FAILED" }];
  const state = { ec_filterText: "nobody", ec_filterQuery: { operation: "and", tokens } };
  // Plants a search text and a status filter as the table would have kept them from an earlier
  // visit. Either would hide both payments if it were still applied.
  localStorage.setItem("tessaro-table-tessaro-payments", JSON.stringify({ version: 1, state }));
  await causeFault({ path: "/payments", kind: "refuse" });
  const { sent } = watchCalls();
  // The %2C is an encoded comma between the first and the last day of the period.
  await openList(OWNER, "/transactions/payments?createdAt=2024-05-01%2C2024-05-31");
  await expect.element(page.getByText("Refused on request")).toBeVisible();
  await liftFaults();
  // The fault is lifted before this, so the same page recovers without being opened again.
  await button("Try again").click();
  await expect.element(rowOf(may)).toBeVisible();
  expect(countRows()).toBe(1);
  await expect.element(page.getByText("Date range 2024-05-01 - 2024-05-31")).toBeVisible();
  // Looks through all requests since the page was opened, including the refused one, so the kept
  // filters were not even sent for a moment.
  expect(JSON.stringify(sent)).not.toMatch(/nobody|FAILED/);
});

test("while a search loads, the rows of the one before cannot be downloaded as its result", async () => {
  const ann = await sell("Ann", 10);
  await openList();
  await tick(ann);
  expect(await listDisabled()).not.toContain("Download all");
  // Leaves the search without an answer, which holds the page in the state between the old rows
  // and the new ones.
  const { sent } = watchCalls({ method: "POST", address: "/payments", trouble: "hang" });
  await page.getByRole("searchbox").fill("bob");
  // The menu is looked at only after the request has gone out. Before that, the rows on the screen
  // still belong to the current search and could rightly be downloaded.
  await expect.poll(() => JSON.stringify(sent)).toContain("bob");
  expect(await listDisabled()).toContain("Download all");
});

/**
 * Fills in each field of the buyer's form, with the NRIC left to the test because it decides the
 * outcome.
 */
async function fillBuyer(nric: string) {
  const texts = {
    "Customer name": "Ann Lee",
    NRIC: nric,
    Email: "ann@mail.example",
    Address: "1 Jalan Satu",
  };
  for (const [name, text] of Object.entries({ ...texts, "Postal zone": "59100", City: "Klang" })) {
    await page.getByRole("textbox", { name, exact: true }).fill(text);
  }
  // Typed without the country prefix. The request is expected to carry it as +60123456789.
  await page.getByRole("textbox", { name: /^Phone Number/ }).fill("123456789");
  // The selects are buttons that open a list, so they are clicked, not filled. Their names are
  // matched in part, as the chosen value may be in them too.
  for (const [name, option] of [
    [/State code/, "10 - Selangor"],
    [/Country code/, "ABW - ARUBA"],
  ] as const) {
    await page.getByRole("button", { name }).click();
    await page.getByRole("option", { name: option }).click();
  }
}

test.each([
  ["accepted", "900101-14-5678", 0, "success ACCEPTED"],
  ["rejected", "850505105555", 2, "danger REJECTED"],
])(
  "beside a cancelled payment only the paid one is sent, for a buyer who is %s",
  async (_, nric, age, result) => {
    // Puts the paid payment at 1000 in one case and at 998 in the other, with the cancelled one at
    // 999. So it is once the newer and once the older of the two, and picking by position would
    // fail one case.
    const paid = await sell("Ann", 10, { createdAt: 1000 - age });
    const cancelled = await sell("Bob", 20, { createdAt: 999, status: "CANCELLED" });
    const { visits, toasts, appStore } = await openList();
    await tick(paid, cancelled);
    await choose("E-Invoice");
    const { sent } = watchCalls();
    // Parses the bodies of the requests whose address has this ending, in the order in which they
    // were sent.
    const sentTo = (end: string) =>
      sent.filter(({ address }) => address.endsWith(end)).map(({ body }) => JSON.parse(body));
    await button("Create").click();
    // The first press comes with an empty form. The request count further down shows that it sent
    // nothing.
    await expect.element(page.getByRole("textbox", { name: "City" })).toBeInvalid();

    // A number for which no tax number is found. The form stays open with its values, so later
    // just the NRIC has to be replaced.
    await fillBuyer("000000000000");
    await button("Create").click();
    await expect.element(page.getByText(/^No tax number was found/)).toBeVisible();
    expect(toasts()).toEqual(["neutral TIN", "danger TIN", "danger Error"]);
    // One search for two presses of Create, and no document. The empty form never got as far as
    // the search.
    expect([sentTo("search-tin").length, sentTo("submit-doc").length]).toEqual([1, 0]);

    await page.getByRole("textbox", { name: "NRIC" }).fill(nric);
    await button("Create").click();
    // Both outcomes lead to the details page, since a rejected document exists as well.
    await expect.poll(() => visits).toEqual([expect.stringMatching(/^\/invoice\/details\/\w+$/)]);
    // The cancelled payment was ticked too but is missing from the ids. The tax number comes from
    // the search, not from the form.
    expect(sentTo("submit-doc")).toMatchObject([
      {
        paymentIds: [paid.paymentId],
        customerDetails: { phone: "+60123456789", provinceCode: "10", tin: expect.stringMatching(/^IG/) },
      },
    ]);
    // Skips the three toasts of the failed search, which are still in the store.
    expect(toasts().slice(3)).toEqual(["neutral TIN", "success TIN", "neutral Document", result]);
    // The result arrives together with a change of page, so a toast that ended with the route
    // would vanish unread.
    expect(appStore.getState().globalToasts.at(-1)?.dismissOnRouteChange).toBe(false);
  },
);

test("nothing is sent to the tax authority for a business without a tax number of its own", async () => {
  const payments = [await sell("Ann", 10), await sell("Bob", 20)];
  // The undefined keeps the page at its default address, so that the tax number can be given after
  // it.
  const { toasts } = await openList(OWNER, undefined, "");
  await tick(...payments);
  await choose("E-Invoice");
  const { sent } = watchCalls();
  await button("Submit").click();
  // Waits for the error first. Looking for requests any earlier would find none whatever the page
  // was about to do.
  await expect.poll(toasts).toEqual(["danger Error"]);
  expect(sent.filter(({ address }) => address.endsWith("submit-doc"))).toEqual([]);
});

test("the confirmation's total is the document's, and a lost answer is not called a failure", async () => {
  // The two paid amounts add up to 30.299999999999997 in floating point, so a sum without rounding
  // would show. The cancelled 99 must not appear in the total.
  const payments = [
    await sell("Ann", 10.1),
    await sell("Bob", 20.2),
    await sell("Cy", 99, { status: "CANCELLED" }),
  ];
  // The payment of 0 can be ticked but brought in no money, so the dialog has to leave it out.
  const others = [await sell("Di", 5), await sell("Ed", 6), await sell("Free", 0)];
  const { visits, toasts } = await openList();
  await tick(...others);
  await choose("E-Invoice");
  // Cuts one answer, after which requests pass normally.
  await causeFault({ path: "submit-doc", kind: "cut", times: 1 });
  await button("Submit").click();
  await expect.element(button("View e-invoices")).toBeVisible();
  // The heading and two payments. The free one is not listed.
  expect(page.getByRole("dialog").getByRole("row").elements()).toHaveLength(3);
  // The submission was announced, but no danger toast follows, because nobody can tell yet whether
  // it failed.
  expect(toasts()).toEqual(["neutral Document"]);
  await button("Submit").click();
  // Proves that the first submission did arrive, though its answer was lost. A message of failure
  // would have been wrong.
  await expect.element(page.getByText(/are already on an e-invoice$/)).toBeVisible();
  await userEvent.keyboard("{Escape}");

  // The first three are still ticked, so this click clears them and ticks the new ones. The total
  // of RM 30.30 confirms it.
  await tick(...others, ...payments);
  await choose("E-Invoice");
  await expect.element(page.getByRole("dialog").getByText("RM 30.30")).toBeVisible();
  await button("Submit").click();
  await expect.poll(() => visits).toHaveLength(1);
  // The UID is the last part of the address the page went to, so the stored document can be
  // compared with what the dialog showed.
  const document = await callGetInvoice({
    businessId: SALON,
    documentUid: visits[0]?.split("/").at(-1) ?? "",
  });
  expect(document && readEInvoice(document).payableTotal).toBe(30.3);
});

test("what cannot be on an e-invoice is left out, and the rest is sent with a total that was shown", async () => {
  // Ten payments from 10 to 19, which make 145 together. The different amounts let each total
  // below tell which payments are missing.
  const payments = await Promise.all(Array.from("ABCDEFGHIJ", (name, index) => sell(name, 10 + index)));
  // The cast tells the type checker that the first three exist. They are worth 10, 11 and 12.
  const [invoiced, voided, late] = payments as [Payment, Payment, Payment];
  const { visits } = await openList();
  await tick(...payments);
  await choose("E-Invoice");
  const dialog = page.getByRole("dialog");
  await expect.element(dialog.getByText("RM 145.00")).toBeVisible();

  // Done behind the open dialog, whose payments were read before. It can learn of the change only
  // from the answer to its submission.
  const { paymentId } = voided;
  await callPutPayment({ paymentId, payment: voided, options: { operation: "VOID" } });
  // Puts a single payment on a document of its own by a direct call, as another user would.
  const invoice = ({ paymentId }: Payment) =>
    callSubmitEInvoiceDocuments({ businessId: SALON, branchId, paymentIds: [paymentId] });
  await invoice(invoiced);
  await button("Submit").click();
  await expect.element(dialog.getByText(/^2 left out/)).toBeVisible();
  // 145 less the 10 and the 11.
  await expect.element(dialog.getByText("RM 124.00")).toBeVisible();
  // By a colleague, who is at it too.
  await invoice(late);
  await button("Submit").click();
  // The count covers all that were taken out since the dialog opened, not just those of the last
  // attempt. The total falls by another 12.
  await expect.element(dialog.getByText(/^3 left out/)).toBeVisible();
  await expect.element(dialog.getByText("RM 112.00")).toBeVisible();
  // Two presses have led nowhere so far, because each of them changed the total and needed a new
  // confirmation.
  expect(visits).toEqual([]);
  const { sent } = watchCalls();
  // Nothing has changed since the last total was shown, so this press goes through with the seven
  // that remain.
  await button("Submit").click();
  await expect.poll(() => visits).toHaveLength(1);
  const [submission] = sent.filter(({ address }) => address.endsWith("submit-doc"));
  expect(JSON.parse(submission?.body ?? "").paymentIds).toHaveLength(7);
});
