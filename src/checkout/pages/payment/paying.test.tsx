import { flushSync } from "react-dom";
import { Route, Routes } from "react-router";
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { type Locator, page, userEvent } from "vitest/browser";
import { PATTERN_LIST } from "../../../catalogue/records/useCommissionPatterns.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import type { EvaluatedPermission } from "../../../core/permissions/EvaluatedPermission.ts";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import { setCustomerRedeemableCredit } from "../../../customers/records/redeemables/redeemableCalls.ts";
import { getBusinessSetting, updateBusinessSetting } from "../../../settings/records/businessSettingCalls.ts";
import { storeBooking } from "../../../testing/bookingEditorTestTools.tsx";
import { causeFault, liftFaults } from "../../../testing/causeFault.ts";
import { addCustomer, BRANCH } from "../../../testing/customerTestTools.ts";
import { drawInSalon } from "../../../testing/drawInSalon.tsx";
import { addHolder, listPaymentsOf } from "../../../testing/openTill.ts";
import { pretendPhoneShell } from "../../../testing/pretendPhoneShell.ts";
import { serviceAt } from "../../../testing/saleTestTools.ts";
import { clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../testing/watchCalls.ts";
import { recordSale } from "../../records/payment/saleWrites.ts";
import { CheckoutLayout } from "../CheckoutLayout.tsx";
import { CheckoutCompletedPage } from "../completed/CheckoutCompletedPage.tsx";
import { CheckoutReviewPaymentPage } from "../review/CheckoutReviewPaymentPage.tsx";
import type { TessaroCheckoutStore } from "../store/createCheckoutStore.ts";
import { useCheckoutStoreApi } from "../store/useCheckoutStore.ts";

beforeEach(async () => {
  await page.viewport(1440, 900);
  await clearDevice();
  await signIn("aisyah");
});

const dialog = page.getByRole("dialog");
const button = (name: string | RegExp, within: Pick<Locator, "getByRole"> = page) =>
  within.getByRole("button", { name, exact: true });
const press = (name: string | RegExp, within?: Locator) => button(name, within).click();
const type = (text: string) => dialog.getByRole("textbox").first().fill(text);

/** A bill of RM 108 with the demo's tax. The demo's points are worth 5 sen each. */
async function openBill({
  withCustomer = false,
  permission,
}: {
  withCustomer?: boolean;
  permission?: Partial<EvaluatedPermission>;
} = {}) {
  let latest: TessaroCheckoutStore | undefined;
  function Review() {
    latest = useCheckoutStoreApi();
    return <CheckoutReviewPaymentPage />;
  }
  const screen = await drawInSalon(
    <div style={{ height: "100dvh" }}>
      <Routes>
        <Route element={<CheckoutLayout />}>
          <Route path={ROUTES.CHECKOUT_REVIEW_PAYMENT} element={<Review />} />
          <Route path={ROUTES.CHECKOUT_COMPLETED} element={<CheckoutCompletedPage />} />
          <Route path={ROUTES.CHECKOUT_MENU} element={null} />
        </Route>
      </Routes>
    </div>,
    { address: ROUTES.CHECKOUT_REVIEW_PAYMENT, ...(permission && { permission }) },
  );
  await expect.element(button(/^Pay full/)).toBeDisabled();
  const till = () => {
    if (!latest) throw new Error("The page has no store");
    return latest.getState();
  };
  till().onMenuItemClicked(serviceAt(100));
  if (withCustomer) till().onCustomerSelected(await addHolder());
  async function readRecord() {
    await expect.element(page.getByText("Payment success")).toBeVisible();
    const [record] = await listPaymentsOf(till().currentCart.cartId);
    return record;
  }
  return { ...screen, till, readRecord };
}

test("part by card within bounds, then cash typed over the amount due; only Continue writes", async () => {
  const { readRecord } = await openBill();
  await expect.element(button(/^Profile Credit/)).toBeDisabled();
  await press("Card");
  await press("Pay part");
  for (const amount of ["", "108.05"]) {
    await type(amount);
    await expect.element(button("Save", dialog)).toBeDisabled();
  }
  await type("20");
  await press("Save", dialog);
  // A friend pays by card, too.
  await press("Pay part");
  await type("10");
  await press("Save", dialog);
  await press("Cash");
  await expect.element(dialog.getByRole("textbox")).toHaveFocus();
  await userEvent.keyboard("-5{Enter}");
  await expect.element(dialog.getByText("Amount must be greater than zero")).toBeVisible();
  await userEvent.keyboard("{Backspace}{Backspace}100{Enter}");
  await expect.element(page.getByText("RM 22.00")).toBeVisible();
  await press("Continue");
  expect((await readRecord())?.payments).toMatchObject([
    { id: "CARD", total: 30 },
    { id: "CASH", total: 78, cashTendered: 100, cashChange: 22 },
  ]);
});

test("a held Enter adds one part, and a double press on a bin takes out no other part or line", async () => {
  const { till } = await openBill();
  await press("Cash");
  await expect.element(dialog.getByRole("textbox")).toHaveFocus();
  await userEvent.keyboard("30{Enter>9/}");
  await expect.element(button("Pay remaining balance RM 78.00")).toBeVisible();
  await press("Card");
  await press("Pay part");
  await type("20");
  await press("Save", dialog);
  await button("Remove Card").dblClick();
  await expect.element(button("Remove Card")).not.toBeInTheDocument();
  await expect.element(button("Remove Cash")).toBeVisible();

  till().onMenuItemClicked(serviceAt(50));
  till().onMenuItemClicked(serviceAt(60));
  await button("Remove cut").first().dblClick();
  await expect.element(button("Pay remaining balance RM 88.80")).toBeVisible();
  expect(till().currentCart.items).toMatchObject([{ unitPrice: 50 }, { unitPrice: 60 }]);
});

test("with the browser's translation on, the button and the rows still follow the bill", async () => {
  const { till } = await openBill();
  await expect.element(button("Pay full RM 108.00")).toBeVisible();
  const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  const texts: CharacterData[] = [];
  while (walker.nextNode()) texts.push(walker.currentNode as CharacterData);
  for (const text of texts) {
    const translation = document.createElement("font");
    translation.textContent = text.data;
    text.replaceWith(translation);
  }
  till().onBillChargesItemEdit({ type: "discount", valueType: "percentage", percentage: 10 });
  await expect.element(button("Pay full RM 97.20")).toBeVisible();
  await expect.element(page.getByText("Discount @ 10%", { exact: true })).toBeVisible();
});

test("in the phone shell a recorded sale plays the success haptic, and a refused one does not", async () => {
  const { readRecord } = await openBill();
  const notification = vi.fn();
  onTestFinished(pretendPhoneShell({ plugins: { Haptics: { notification } } }).leave);
  await causeFault({ path: "/payments/create", kind: "refuse", status: 409, times: 1 });
  await press("Card");
  await press("Pay full RM 108.00");
  await expect.element(page.getByText("The sale was not recorded")).toBeVisible();
  await press("Pay full RM 108.00");
  await readRecord();
  await expect.poll(() => notification.mock.calls).toEqual([[{ type: "SUCCESS" }]]);
});

test("the next sale follows a tax, a commission pattern and a customer's points that were changed elsewhere, also overnight", async () => {
  const { till, readRecord } = await openBill();
  const place = { businessId: SALON, branchId: "" };
  const address = { businessId: SALON, settingId: "POS" } as const;
  const settings = await getBusinessSetting(address);
  const patterns = await PATTERN_LIST.list(place);
  const store = (defaultTaxRate: number | undefined, description: string | undefined) =>
    Promise.all([
      updateBusinessSetting({ ...address, input: { ...settings, defaultTaxRate } }),
      ...patterns.map((pattern) => PATTERN_LIST.put(place, { ...pattern, description })),
    ]);
  onTestFinished(async () => void (await store(8, "As before")));
  await expect.poll(() => till().currentCart.commissionPattern?.patternId).toBe("standard");
  await store(6, "Changed");
  await press("Card");
  await press("Pay full RM 108.00");
  await readRecord();
  await press("Completed");
  await expect
    .poll(() => till().currentCart)
    .toMatchObject({ tax: { percentage: 6 }, commissionPattern: { description: "Changed" } });

  await store(7, "Changed again");
  const { customerId } = await addHolder();
  till().onCustomerSelected({ customerId });
  await expect.poll(() => till().currentCart.customer?.rewardPts).toBe(500);
  const setPointsElsewhere = (rewardPts: number) =>
    setCustomerRedeemableCredit({
      businessId: SALON,
      customerId,
      action: "set-reward-pts",
      customer: { customerId, rewardPts },
    });
  await setPointsElsewhere(700);
  // The device wakes up.
  window.dispatchEvent(new Event("visibilitychange"));
  await expect
    .poll(() => till().currentCart)
    .toMatchObject({
      tax: { percentage: 7 },
      commissionPattern: { description: "Changed again" },
      customer: { rewardPts: 700 },
    });

  await setPointsElsewhere(900);
  till().navigate(ROUTES.CHECKOUT_REVIEW_PAYMENT);
  await expect.poll(() => till().currentCart.customer?.rewardPts).toBe(900);
});

test("an amount that changes under the finger is not paid before it was seen", async () => {
  const { till, readRecord } = await openBill();
  await press("Card");
  const pay = button(/^Pay full/);
  (pay.element() as HTMLElement).focus();
  await userEvent.keyboard("[Space>]");
  till().onMenuItemClicked(serviceAt(50));
  await expect.element(pay).toHaveTextContent("Pay full RM 162.00");
  await userEvent.keyboard("[/Space]");
  expect(till().isPaymentSubmitting).toBeNull();
  await pay.click();
  expect(await readRecord()).toMatchObject({ totalPayableAmount: 162 });
});

test("a discount that leaves the bill overpaid blocks paying, and says so", async () => {
  await openBill();
  await press("Cash");
  await press("Add cash payment", dialog);
  await button(/^Discount @/).click({ force: true });
  await type("10");
  await press("Amount", dialog);
  await expect.element(dialog.getByRole("textbox")).toHaveValue("10.00");
  await press("Save", dialog);
  await expect.element(page.getByText(/exceed the bill by RM.10.80/)).toBeVisible();
  await expect.element(button("Continue")).toBeDisabled();
});

test("credit pays only as picked, also the rest of a part-paid bill", async () => {
  const { readRecord } = await openBill({ withCustomer: true });
  await press(/^Profile Credit/);
  await press("Cancel", dialog);
  await press(/^Pay full/);
  await expect.element(dialog.getByRole("textbox", { name: "Amount from Main balance" })).toHaveValue("8.00");
  await press("Cancel", dialog);
  await press("Cash");
  await type("90");
  await press("Add partial payment", dialog);
  await press(/^Profile Credit/);
  // The package covers the rest, so this switches over.
  await dialog.getByRole("checkbox", { name: /^Main balance/ }).click({ force: true });
  await press("Continue", dialog);
  await press("Continue");
  expect((await readRecord())?.payments).toMatchObject([
    { id: "CASH" },
    { id: "PROFILE_CREDIT-main", total: 18 },
  ]);
});

test("too few points leave the rest due, and enough of them pay at once", async () => {
  const { till, readRecord } = await openBill({ withCustomer: true });
  till().onBillChargesItemEdit({ type: "discount", valueType: "amount", amount: 80 });
  const { sent } = watchCalls();
  await press("Reward points");
  await press("Pay full RM 21.60");
  await type("433");
  await expect.element(button("Redeem points", dialog)).toBeDisabled();
  await type("400");
  await press("Redeem points", dialog);
  await press("Pay remaining balance RM 1.60");
  expect(sent.filter(({ method }) => method === "PUT")).toEqual([]);
  await press("Redeem points", dialog);
  expect((await readRecord())?.payments).toMatchObject([{ total: 21.6, rewardPtsRedempted: 432 }]);
});

test("a bill without her visit tells of what she has paid ahead for it today, and can be paid all the same", async () => {
  const { till, readRecord } = await openBill();
  const { customerId } = await addCustomer({ customerName: "Bea Tan" });
  const bookVisit = async (startTime: number, totalIncludingTax: number, payer = customerId) => {
    const customerIds = [...new Set([payer, customerId])];
    const customers = customerIds.map((id) => ({ customerId: id, name: "Bea Tan" }));
    const { bookingId } = await storeBooking({ customers, customerIds, startTime });
    const place = { businessId: SALON, branchId: BRANCH, bookingId };
    const deposit = { status: "PAID", purpose: "DEPOSIT", totalIncludingTax, customerId: payer } as const;
    await recordSale({ paymentId: "create", ...place, ...deposit }, true);
  };
  await bookVisit(nowInSeconds() + 24 * 3600, 20);
  // A class, for which a friend has paid.
  await bookVisit(nowInSeconds(), 30, "customer-1");
  await bookVisit(nowInSeconds(), 50);
  till().onCustomerSelected({ customerId, customerName: "Bea Tan" });
  // No other amount: then there would be two.
  const notice = page.getByText(/^Bea Tan has a visit today for which RM.\d+\.00 has been paid/);
  await expect.element(notice).toBeVisible();
  till().onCustomerDeselected();
  await expect.element(notice).not.toBeInTheDocument();
  till().onCustomerSelected({ customerId, customerName: "Bea Tan" });
  await expect.element(notice).toBeVisible();
  till().onCartItemRemoved(0);
  await expect.element(notice).not.toBeInTheDocument();
  till().onMenuItemClicked(serviceAt(100));
  await expect.element(notice).toBeVisible();
  await press("Card");
  await press("Pay full RM 108.00");
  expect(await readRecord()).toMatchObject({ customerId, totalPayableAmount: 108 });
});

test("a bill without her visit of today tells of it if it charges what is still to be sold there", async () => {
  const { till } = await openBill();
  const { customerId } = await addCustomer({ customerName: "Bea Tan" });
  const bookVisit = (id: string) =>
    storeBooking({
      customers: [{ customerId, name: "Bea Tan" }],
      customerIds: [customerId],
      startTime: nowInSeconds(),
      cart: { items: [{ id, label: id }] },
    });
  await bookVisit("cut");
  const { bookingId } = await bookVisit("colour");
  const items = [{ id: "colour", classification: "Service", quantity: 1 }] as const;
  const place = { businessId: SALON, branchId: BRANCH, bookingId, customerId };
  await recordSale(
    { paymentId: "create", ...place, status: "PAID", purpose: "GENERAL", items: [...items] },
    true,
  );
  till().onCustomerSelected({ customerId, customerName: "Bea Tan" });
  const notice = page.getByText(/^Bea Tan has a visit today that is still to be paid/);
  await expect.element(notice).toBeVisible();
  till().onMenuItemClicked(serviceAt(80, "colour"));
  till().onCartItemRemoved(0);
  await expect.element(notice).not.toBeInTheDocument();
  till().onMenuItemClicked(serviceAt(100));
  await expect.element(notice).toBeVisible();
});

test("whoever is charged for what she has left in a package is told so by every method, and can pay all the same", async () => {
  const { till, readRecord } = await openBill({ withCustomer: true });
  const notice = page.getByText(/^The customer has cut left in a package/);
  for (const method of ["Redemption", "Card"]) {
    await press(method);
    await expect.element(notice).toBeVisible();
  }
  till().onCartItemRemoved(0);
  till().onMenuItemClicked(serviceAt(80, "colour"));
  await expect.element(notice).not.toBeInTheDocument();
  till().onMenuItemClicked(serviceAt(100));
  await press(/^Pay full/);
  expect(await readRecord()).toMatchObject({ paymentMode: "CARD", items: [{ id: "colour" }, { id: "cut" }] });
});

test("in a low window, the first payment methods stay in view above the notices", async () => {
  await page.viewport(1280, 600);
  await openBill({ withCustomer: true });
  await expect.element(page.getByText(/^The customer has cut left in a package/)).toBeVisible();
  await expect.element(button("Cash")).toBeInViewport({ ratio: 1 });
});

test("what a sale itself gives her for later is never said to be left", async () => {
  const { till, readRecord } = await openBill();
  const { customerId } = await addCustomer();
  till().onCustomerSelected({ customerId });
  till().onMenuItemClicked(serviceAt(100));
  till().onCartItemClicked(1);
  till().onActiveCartItemUpdated({ purposeId: "save-for-later" });
  till().onActiveCartItemSaveToCart();
  const told = new Set<string>();
  const watch = new MutationObserver(() => {
    for (const { textContent } of document.querySelectorAll("[role=alert]")) told.add(textContent);
  });
  watch.observe(document.body, { childList: true, subtree: true });
  onTestFinished(() => watch.disconnect());
  await press("Card");
  await press(/^Pay full/);
  await readRecord();
  expect([...told].filter((text) => text.includes("left in a package"))).toEqual([]);
});

test("an administrator of the branch whose own payments alone are listed is told that a sale did not arrive", async () => {
  const permissions = { pos: true, payment_self: 1 } as const;
  await openBill({ permission: { isBranchAdmin: true, permissions } });
  await causeFault({ path: "/payments/create", kind: "refuse", status: 504 });
  await press("Card");
  await press("Pay full RM 108.00");
  await expect.element(page.getByText(/did not arrive/)).toBeVisible();
});

test("what is owed goes on the balance, and a note is drawn as the text that it is", async () => {
  const { readRecord } = await openBill({ withCustomer: true });
  const note = '<img src="x" onerror="document.title = \'ran\'">';
  await page.getByRole("textbox", { name: "Note" }).fill(note);
  await page.getByText("Include in receipt").click({ force: true });
  await press("More options");
  await page.getByRole("menuitem", { name: "Owe the rest" }).click();
  expect(await readRecord()).toMatchObject({
    note,
    displayNote: true,
    payments: [{ id: "PROFILE_BALANCE", total: 108 }],
  });
  await expect.element(page.getByText("Customer balance updated to RM -108.00")).toBeVisible();
  await expect.element(page.getByText(note).first()).toBeVisible();
  expect(document.querySelector('img[src="x"]')).toBeNull();
});

test("a visit that was owed is sold again only by whoever was told what went on her balance", async () => {
  const { till, readRecord } = await openBill();
  const { customerId } = await addCustomer({ customerName: "Bea Tan" });
  // She has paid ahead.
  const friend = await addCustomer({ customerName: "Cara" });
  const holder = { businessId: SALON, customerId: friend.customerId };
  await setCustomerRedeemableCredit({
    ...holder,
    action: "set-balance",
    customer: { ...friend, balance: 200 },
  });
  const price = { amount: 50 };
  const { bookingId } = await storeBooking({
    customers: [
      { customerId, name: "Bea Tan" },
      { customerId: friend.customerId, name: "Cara" },
    ],
    cart: { items: ["cut", "colour"].map((id) => ({ id, label: id, price })) },
  });
  till().resetCart();
  await till().onAppointmentDeeplinked({ bookingId, branchId: BRANCH });
  till().onCartItemRemoved(1);
  await press("More options");
  await page.getByRole("menuitem", { name: "Owe the rest" }).click();
  const owed = await readRecord();
  const place = { businessId: SALON, branchId: BRANCH, bookingId };
  const sale = { ...holder, paymentId: "create", ...place, status: "PAID", purpose: "GENERAL" } as const;
  const items = [{ id: "colour", classification: "Service", quantity: 1 }] as const;
  const fromBalance = { id: "PROFILE_BALANCE", paymentMethod: "PROFILE_BALANCE", total: 54 };
  await recordSale({ ...sale, items: [...items], payments: [fromBalance] }, true);
  void till().onAppointmentDeeplinked({ bookingId, branchId: BRANCH });
  const id = owed?.paymentId.split("|").at(-1);
  const text = new RegExp(
    `Payment ${id} .* RM.54\\.00 of it went on the customer's balance.*"Balance Repayment"`,
  );
  await expect.element(dialog.getByText(text)).toBeVisible();
});

test("nothing can be paid until the settings are read, and another branch is another till", async () => {
  await causeFault({ path: "/s/POS", kind: "refuse", status: 500 });
  const { till, appStore } = await openBill();
  await press("Cash");
  await expect.element(page.getByText(/settings have not been read/)).toBeVisible();
  // The drawer would be short by the tax.
  expect(dialog.query()).toBeNull();
  await expect.element(button("Pay full RM 100.00")).toBeDisabled();
  await expect.element(button("Try again")).toBeVisible();
  await liftFaults();
  await press("Try again");
  await expect.element(button("Pay full RM 108.00")).toBeEnabled();

  appStore.setState({ currBranch: { branchId: "gurney", name: "Gurney" } });
  await expect.element(dialog).toMatchTextContent("Leave this sale?");
  expect(till()).toMatchObject({ branch: { branchId: "bangsar" }, currentCart: { items: [{}] } });
  await press("Leave", dialog);
  await expect.element(page.getByText("Cart is empty")).toBeVisible();
  expect(till().branch.branchId).toBe("gurney");
});

test.each([
  ["a sale", "/payments/create", /^Pay full/, "The sale was not recorded"],
  ["a saved cart", "/carts", "Save for later", "The cart was not saved"],
] as const)(
  "%s that is refused after the cashier has left the till is still told",
  async (_, path, name, title) => {
    const { appStore } = await openBill();
    await press("Card");
    const { sent } = watchCalls();
    await causeFault({ path, kind: "refuse", status: 409, body: { message: "Not today" } });
    if (path === "/carts") await press("More options");
    const start = path === "/carts" ? page.getByRole("menuitem", { name }) : button(name);
    await expect.element(start).toBeEnabled();
    const pressAtOnce = (pressed: Locator) => flushSync(() => (pressed.element() as HTMLElement).click());
    // She leaves between the press and its answer.
    pressAtOnce(start);
    flushSync(() => appStore.setState({ currBranch: { branchId: "gurney", name: "Gurney" } }));
    pressAtOnce(button("Leave", dialog));
    expect(sent).toEqual([]);
    await expect
      .poll(() => appStore.getState().globalToasts)
      .toMatchObject([{ title, children: "Not today" }]);
  },
);
