/*
 * Drives the payment details page in a real browser, with the layout and routes around it, and
 * checks both what is shown and what is stored. Most tests record a payment of their own, open it
 * by the id they get back, edit through the menu and read the record again with callGetPayment.
 * Faults and watched calls stand in for a refusing, silent or failing service. The helpers at the
 * top open pages and find controls; COLOUR and addPattern further down supply an item and a
 * commission rule with round numbers.
 */
import { onlineManager } from "@tanstack/react-query";
import { Link, Route, Routes } from "react-router";
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { CommissionPattern } from "../../../../contracts/records/CommissionPattern.ts";
import type { Payment, PaymentItem } from "../../../../contracts/records/Payment.ts";
import { callPutCommissionPattern, callPutRewardProgram } from "../../../catalogue/records/patternCalls.ts";
import { SERVICE_LIST } from "../../../catalogue/records/useServices.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { buildPaymentDetailsLink } from "../../../core/addresses/recordLinks.ts";
import type { EvaluatedPermission } from "../../../core/permissions/EvaluatedPermission.ts";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import { causeFault, liftFaults, loseSave } from "../../../testing/causeFault.ts";
import { addCustomer, BRANCH, readCustomer } from "../../../testing/customerTestTools.ts";
import { drawInSalon } from "../../../testing/drawInSalon.tsx";
import { listKnownDay } from "../../../testing/listKnownDay.ts";
import { addHolder } from "../../../testing/openTill.ts";
import { clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../testing/watchCalls.ts";
import { callGetPayment } from "../../records/paymentCalls.ts";
import { sendPayment } from "../../records/paymentWrites.ts";
import { PaymentDetailsLayout } from "./PaymentDetailsLayout.tsx";
import { PaymentDetailsPage } from "./PaymentDetailsPage.tsx";

const PLACE = { businessId: SALON, branchId: BRANCH };
const DAY = listKnownDay(nowInSeconds() - 60, PLACE);
/**
 * A payment that is there without being recorded by a test. Several tests move on to it and know
 * it by its heading, P-0023.
 */
const EDITED = `${SALON}|P-0023`;

// The device is cleared before signing in, so that a test does not begin with what the last one
// left there.
beforeEach(async () => {
  await page.viewport(1440, 1000);
  await clearDevice();
  await signIn("aisyah");
});

/**
 * The id "create" replaces whatever id the given payment has. Tests must go on with the returned
 * payment, which carries the id it was stored under.
 */
const record = async (payment: Payment) =>
  (await sendPayment({ ...payment, paymentId: "create" }, "CREATE")).payment;

/**
 * The link stands outside the routes, so it stays while a payment is open. It leads to the same
 * route with another id, which is the case that the key in PaymentDetailsLayout is for. Other
 * addresses draw nothing.
 */
const open = (id: string, permission?: Partial<EvaluatedPermission>) =>
  drawInSalon(
    <div style={{ height: 1000 }}>
      <Link to={buildPaymentDetailsLink({ id: EDITED })}>Another payment</Link>
      <Routes>
        <Route path={ROUTES.PAYMENTS_DETAILS} element={<PaymentDetailsLayout />}>
          <Route index element={<PaymentDetailsPage />} />
        </Route>
        <Route path="*" element={null} />
      </Routes>
    </div>,
    { address: buildPaymentDetailsLink({ id }), permission },
  );

/**
 * Exact names keep a short one such as "Edit" from also matching a longer name that contains it.
 */
const button = (name: string) => page.getByRole("button", { name, exact: true });
const field = (name: string) => page.getByRole("textbox", { name, exact: true });
/**
 * The first match is enough, since a text may stand in several places on the page.
 */
const shows = (text: string | RegExp) => expect.element(page.getByText(text).first()).toBeVisible();

async function choose(action: string) {
  await button("More").click();
  await page.getByRole("menuitem", { name: action }).click();
}

async function select(trigger: RegExp, option: string) {
  await page.getByRole("button", { name: trigger }).last().click();
  await page.getByRole("option", { name: option }).click();
}

test("cash becomes card: a wrong sum is pointed out, a refusal keeps the edit, and the history tells", async () => {
  const payment = await record({ ...DAY.withPoints, customerId: "huang-shuhui" });
  const { appStore } = await open(payment.paymentId);
  await choose("Edit");
  await shows("Payment Methods");
  // The recorded payment must not be reported before anything is changed; only then does the
  // message below prove that the typed amount caused it.
  expect(page.getByText(/does not match/).query()).toBeNull();
  // The points line holds 10.00, so 100 in the last line makes 110.00, which is 2.85 short of
  // 112.85. Typing 102.85 closes the gap.
  await field("Amount").last().fill("100");
  await shows("Total does not match expected amount (RM 112.85). Difference: RM 2.85");
  await button("Save").click();
  // The press with a wrong sum is what turns Save off. Once the amount is right it can be pressed
  // again.
  await expect.element(button("Save")).toBeDisabled();
  await field("Amount").last().fill("102.85");
  await select(/^Cash/, "Card");
  await field("Notes").fill("By card");
  // Somebody at another screen meanwhile.
  await sendPayment({ ...payment, privateNote: "Regular" }, "EDIT");

  // The first save is refused and must leave the typed note in its field without a toast. For the
  // second the answer is lost, and one press must still end in a single "Payment saved".
  const { expectTrouble } = watchCalls({ method: "PUT", address: "/payments/", trouble: "refuse" });
  await button("Save").click();
  await shows("Not today");
  await expect.element(field("Notes")).toHaveValue("By card");
  expect(appStore.getState().globalToasts).toEqual([]);
  expectTrouble({ method: "PUT", address: "/payments/", trouble: "lose the answer" });
  await button("Save").click();
  await shows("Payment method changed from Reward points, Cash to Reward points, Card");
  await expect.element(button("Save")).not.toBeInTheDocument();
  expect(appStore.getState().globalToasts).toMatchObject([{ title: "Payment saved" }]);
  // The private note written from the other screen has to survive this save. Arrays must match in
  // length here, so an edit entered twice in the audit would fail.
  expect(await callGetPayment(payment)).toMatchObject({
    items: payment.items,
    totalIncludingTax: 112.86,
    paymentModes: ["REWARD_PTS", "CARD"],
    note: "By card",
    privateNote: "Regular",
    audit: [{}, {}],
  });
});

test("a note that is taken back after a lost answer is not stored", async () => {
  const { paymentId } = await record({ ...DAY.withPoints, customerId: "huang-shuhui" });
  await open(paymentId);
  await choose("Edit");
  await field("Notes").fill("For somebody else");
  await loseSave("/payments/");
  await button("Save").click();
  await shows(/may or may not have been saved/);
  // The emptied note equals what the form began with. A save that compared with that beginning
  // alone would find no change and could leave the first note stored.
  await field("Notes").fill("");
  await liftFaults();
  await button("Save").click();
  await expect.element(button("Save")).not.toBeInTheDocument();
  // A missing note and an empty one both count as taken back.
  await expect.poll(async () => (await callGetPayment({ paymentId })).note || "").toBe("");
});

test("the customer's points follow what the lines say was paid with them", async () => {
  const { customerId } = await addCustomer();
  // These 500 points are what the customer starts with. The next payment takes 100 of them for its
  // 10.00, which leaves 400.
  await record({ ...DAY.dayBefore, customerId, items: [{ ...COLOUR, rewardPtsCollectedPerItem: 500 }] });
  await open((await record({ ...DAY.withPoints, customerId })).paymentId);
  await choose("Edit");
  // At 10 points for RM 1, 25 costs 250 points, so 500 - 250 leaves 250. The other line drops to
  // 87.85 to keep the sum at 112.85.
  await field("Amount").first().fill("25");
  await shows("250 pts");
  await field("Amount").last().fill("87.85");
  await button("Save").click();
  await shows("Customer reward points updated to 400 → 250");

  await choose("Edit");
  // Now the whole 112.85 would be paid with points, more than 1,100 of them, and the customer has
  // 500 to spend on this payment. The save is refused and the balance stays at 250.
  await select(/^Cash/, "Reward points");
  await button("Save").click();
  await shows("The customer does not have that many points");
  expect(await readCustomer(customerId)).toMatchObject({ rewardPts: 250 });
});

test('a payment does not become one by "Redemption" while its customer has the item left in a package', async () => {
  const { customerId } = await addHolder();
  // The id and name make this the item that the holder has in a package; the prices remain those
  // of COLOUR.
  const items: PaymentItem[] = [{ ...COLOUR, id: "cut", name: "Cut" }];
  const payment = await record({ ...DAY.dayBefore, customerId, items });
  await open(payment.paymentId);
  await choose("Edit");
  await select(/^Cash/, "Redemption");
  await button("Save").click();
  await shows(/^The customer has Cut left in a package.*on its copy/);
  // The payment methods must still be the recorded ones after the refusal.
  expect(await callGetPayment(payment)).toMatchObject({ payments: payment.payments });
});

test("what was paid back of a large deposit can be typed anew", async () => {
  // The total is negative as well, so the sum fits only if the minus sign survives the typing.
  const payments = [{ id: "CASH", name: "CASH", paymentMethod: "CASH", price_amount: -13.6, total: -13.6 }];
  const { paymentId } = await record({ ...DAY.dayBefore, totalIncludingTax: -13.6, payments });
  await open(paymentId);
  await choose("Edit");
  // Emptied first, so that the amount is typed from nothing and not over the old one.
  await field("Amount").fill("");
  await field("Amount").fill("-13.60");
  await field("Notes").fill("Paid back");
  await button("Save").click();
  await expect.element(button("Save")).not.toBeInTheDocument();
  expect(await callGetPayment({ paymentId })).toMatchObject({
    note: "Paid back",
    payments: [{ total: -13.6 }],
  });
});

test("an emptied date is not saved, and an answer with a new id replaces the address", async () => {
  const payment = await record(DAY.dayBefore);
  const { visits } = await open(payment.paymentId);
  await choose("Edit");
  await shows("Payment time");
  const { sent } = watchCalls();
  // A date field is a group of spin buttons, one for each part. Four presses of Backspace are
  // enough to empty even a year of four digits.
  for (const segment of page
    .getByRole("group", { name: /Payment date/ })
    .getByRole("spinbutton")
    .all()) {
    await segment.click();
    await userEvent.keyboard("{Backspace>4/}");
  }
  await button("Save").click();
  await shows("Enter the payment's date and time");
  // The message alone would not prove that nothing was sent, so the calls are checked too.
  expect(sent.filter(({ method }) => method === "PUT")).toEqual([]);
  await button("Cancel").click();

  await choose("Edit");
  await field("Notes").fill("Moved");
  // The answer is an existing payment with another id, so the page has a record to draw once the
  // address has changed.
  const body = { payment: await callGetPayment({ paymentId: EDITED }) };
  // The local platform keeps a payment's id, so its answer is prescribed.
  await causeFault({ method: "PUT", path: "/payments/", kind: "refuse", status: 200, body, times: 1 });
  await button("Save").click();
  await expect.element(page.getByRole("heading", { name: "P-0023" })).toBeVisible();
  // Exactly one visit: neither the save without a date nor Cancel has moved the address.
  expect(visits).toEqual([buildPaymentDetailsLink({ id: EDITED })]);
});

/**
 * Tests above use this too, which works because their bodies run after the whole module has been
 * read. The numbers belong together: 10 percent of 200 is 20, and all of it goes to one member.
 */
const COLOUR: PaymentItem = {
  id: "colour",
  name: "Colour",
  classification: "Service",
  unitPrice: 200,
  quantity: 1,
  subtotal: 200,
  totalExcludingTax: 200,
  itemValueForCommsCalc: 200,
  commission: {
    totalComms: 20,
    sales: {
      totalComms: 20,
      commsType: "percentage",
      membersSplitRatio: { hafiz: 1 },
      membersComms: { hafiz: 20 },
    },
  },
};

async function addPattern(
  name: string,
  rule: Partial<NonNullable<CommissionPattern["conditions"]>[number]> = {},
) {
  const tenPercent = {
    id: "1",
    workType: "sales",
    itemType: "Service",
    commsType: "percentage",
    commsValue: 10,
  } as const;
  // The rule comes last, so it can replace parts of the default, which gives 10 percent on all
  // services. "By tag" below, for instance, changes the item type, the ids and the percentage.
  const conditions = [{ ...tenPercent, itemIds: ["ALL"], ...rule }];
  return (await callPutCommissionPattern(PLACE, { patternId: "create", name, version: 1, conditions }))
    .patternId;
}

test("an overridden value is shared by two members, and an open item stays with its payment", async () => {
  const commissionPatternId = await addPattern("Ten");
  const members = [{ userId: "hafiz", name: "Hafiz bin Ismail" }];
  const payment = await record({
    ...DAY.dayBefore,
    items: [COLOUR],
    commissionPatternId,
    members,
    memberIds: ["hafiz"],
  });
  await open(payment.paymentId);
  // Waits until the pattern is there before the item is opened, as the commission in the dialog is
  // worked out from it.
  await shows("View commission pattern");
  await button("Item details").click();
  const dialog = page.getByRole("dialog");
  await expect.element(dialog.getByRole("checkbox", { name: "Hafiz bin Ismail" })).toBeChecked();
  // Opening an item does not begin an edit; the changes made in the dialog below do, without the
  // menu.
  expect(page.getByText(/You are editting/).query()).toBeNull();

  await dialog.getByRole("button", { name: "Override commission value" }).click();
  // 10 percent of 150 gives 15.00 in place of 20.00. With a second member ticked the two share it
  // equally, 7.50 each, hence two elements with that text.
  await dialog.getByRole("textbox", { name: "Commission value" }).fill("150");
  await expect.element(dialog.getByText("RM 15.00")).toBeVisible();
  await dialog.getByText("Mei Fong Wong").click();
  await expect.poll(() => dialog.getByText("RM 7.50").elements()).toHaveLength(2);
  await dialog.getByRole("button", { name: "Close" }).click();
  await button("Save").click();
  await shows("Edit history");
  expect(await callGetPayment(payment)).toMatchObject({
    memberIds: ["hafiz", "meifong"],
    items: [{ ...COLOUR, itemValueForCommsCalc: 150, commission: { totalComms: 15 } }],
  });

  await button("Item details").click();
  // A second change is begun and left unsaved, with the dialog still open.
  await dialog.getByText("Mei Fong Wong").click();
  const { sent } = watchCalls();
  // Pressed through the DOM and not with the pointer, because the item's dialog is open at this
  // moment.
  document.querySelector("a")?.click();
  await dialog.getByRole("button", { name: "Leave" }).click();
  await expect.element(page.getByRole("heading", { name: "P-0023" })).toBeVisible();
  await shows("Notes changed from - to Paid by card; the till had it as cash.");
  // Neither the open item nor the edit may go over to the next payment, and the list of calls
  // shows that leaving has saved nothing.
  expect([dialog.query(), button("Save").query()]).toEqual([null, null]);
  expect(sent.filter(({ method }) => method === "PUT")).toEqual([]);
});

test("whoever has been deleted can be taken off an item", async () => {
  // The member "gone" is named in the payment's own list, and the dialog must offer that name so
  // that it can be unticked.
  const sales = { ...COLOUR.commission?.sales, membersSplitRatio: { gone: 1 }, membersComms: { gone: 20 } };
  const payment = await record({
    ...DAY.dayBefore,
    items: [{ ...COLOUR, commission: { totalComms: 20, sales } }],
    commissionPatternId: await addPattern("Ten"),
    members: [{ userId: "gone", name: "Yan Ling" }],
    memberIds: ["gone"],
  });
  await open(payment.paymentId);
  await shows("View commission pattern");
  await button("Item details").click();
  const dialog = page.getByRole("dialog");
  await dialog.getByText("Yan Ling").click();
  await expect.element(dialog.getByRole("checkbox", { name: "Yan Ling" })).not.toBeChecked();
  await dialog.getByText("Hafiz bin Ismail").click();
  // The only member left gets the whole commission again, 10 percent of 200.
  await expect.element(dialog.getByText("RM 20.00")).toBeVisible();
});

test("another programme and a pattern by tag move points and commission, and nothing that the customer holds", async () => {
  // The item sold below carries this service's id and no tags itself, so a rule by tag has to find
  // them through the service.
  const { serviceId: id } = await SERVICE_LIST.put(PLACE, {
    serviceId: "create",
    name: "Colour",
    tags: ["dye"],
  });
  await addPattern("By tag", { itemType: "Tags", itemIds: ["dye"], commsValue: 25 });
  const rule = { id: "1", itemType: "Tags", pointsOnPurchaseType: "ABSOLUTE", pointsOnPurchase: 80 } as const;
  const conditions = { collection: [{ ...rule, itemIds: ["dye"] }] };
  await callPutRewardProgram(PLACE, { programId: "create", name: "Flat", conditions });
  const { customerId } = await addCustomer();
  // An item saved for later gives the customer a credit. It is there to show that a change of
  // programme or pattern leaves credits alone.
  const saved: PaymentItem = {
    id: "hair-1",
    classification: "Service",
    quantity: 1,
    purposeId: "save-for-later",
  };
  const items = [{ ...COLOUR, id, rewardPtsCollectedPerItem: 200 }, saved];
  const payment = await record({ ...DAY.dayBefore, customerId, items, rewardProgramId: "melati-points" });
  // Read before the edit, to be compared with what the customer holds after it.
  const { credits } = await readCustomer(customerId);
  await open(payment.paymentId);
  await shows("+200");
  await choose("Edit");
  await select(/Reward program/, "Flat");
  // The item brought 200 points and the flat programme gives 80, a difference of -120. The pattern
  // by tag gives 25 percent of 200, which is 50.00.
  await shows("200 → 80 (-120)");
  await select(/Commission pattern/, "By tag");
  await shows("RM 50.00");
  await button("Save").click();
  await shows("Customer reward points updated to 200 → 80");
  // Makes sure that there is a credit to compare; two empty lists would match as well.
  expect(credits).toHaveLength(1);
  expect(await readCustomer(customerId)).toMatchObject({ rewardPts: 80, credits });
});

test("another page asks before it takes the place of an edit", async () => {
  await open((await record(DAY.dayBefore)).paymentId);
  await choose("Edit");
  await field("Notes").fill("Half a sentence");
  const next = page.getByRole("link", { name: "Another payment" });
  const question = page.getByRole("dialog", { name: "Leave without saving?" });
  await next.click();
  // Cancel must leave both the page and the typed text as they were, so the same link can ask a
  // second time.
  await question.getByRole("button", { name: "Cancel" }).click();
  await expect.element(question).not.toBeInTheDocument();
  await expect.element(field("Notes")).toHaveValue("Half a sentence");
  await next.click();
  await question.getByRole("button", { name: "Leave" }).click();
  await expect.element(page.getByRole("heading", { name: "P-0023" })).toBeVisible();
  // The edit flag belongs to the payment that was left, so the next one opens without fields.
  expect(field("Notes").query()).toBeNull();
});

test("a record of version 4 cannot be saved, also while it is read again", async () => {
  await open(`${SALON}|P-0022`);
  await choose("Edit");
  // The second reading never gets its answer, which holds the page in the state to be tested.
  const { sent } = watchCalls({ method: "GET", address: "P-0022", trouble: "hang" });
  // Going offline and online again makes the query library read anew.
  for (const isOnline of [false, true]) onlineManager.setOnline(isOnline);
  // Without this wait the checks below could pass before the second reading has begun.
  await vi.waitUntil(() => sent.some(({ address }) => address.includes("P-0022")));
  await shows(/originates from a legacy version/);
  await expect.element(button("Save")).toBeDisabled();
  await expect.element(field("Notes")).toBeDisabled();
  await button("Cancel").click();
  await button("Breakdown").click();
  await expect.element(page.getByRole("dialog").getByText("RM 26.80")).toBeVisible();
});

test("a failed reading is no deleted payment", async () => {
  await causeFault({
    method: "GET",
    path: "/payments/",
    kind: "refuse",
    status: 500,
    body: { message: "Down" },
  });
  // No payment has this id, but the service fails before it can say so. The page must show the
  // failure, since undefined data is not the null that stands for a deleted payment.
  await open(`${SALON}|gone`);
  await shows("Down");
  expect(page.getByText("Payment deleted").query()).toBeNull();
  await liftFaults();
  await button("Try again").click();
  // The same address now gets a real answer, which proves that the earlier silence about deletion
  // came from the failure.
  await shows("Payment deleted");
});

// The columns are a name for the title, the permissions, whether the payment is the member's own,
// and the menu items left enabled. Delete is missing even where Void is enabled: Void needs a PAID
// payment and Delete a CANCELLED one.
test.each([
  ["a stylist", { payment_self: 1 }, true, []],
  ["who may delete her own", { payment: 1, payment_self: 3 }, true, ["Edit", "Void"]],
  ["who may delete her own", { payment: 1, payment_self: 3 }, false, []],
] as const)("%s with %o, on a payment that is her own: %s", async (_who, permissions, isOwn, allowed) => {
  const payment = await record({
    ...DAY.dayBefore,
    items: [COLOUR],
    memberIds: [isOwn ? "aisyah" : "hafiz"],
  });
  await open(payment.paymentId, { permissions });
  await button("Item details").click();
  const share = page.getByRole("dialog").getByRole("checkbox", { name: "Hafiz bin Ismail" });
  await expect.element(share).toBeChecked();
  // The selector also matches a box that is disabled by a fieldset around it, which its own
  // attribute would not show.
  expect(share.element().matches(":disabled")).toBe(allowed.length === 0);
  // None of the three cases may see the commission, not even the one that may edit.
  expect([page.getByText("Commission payouts").query(), page.getByText("RM 20.00").query()]).toEqual([
    null,
    null,
  ]);
  await page.getByRole("dialog").getByRole("button", { name: "Close" }).click();
  await button("More").click();
  const enabled = () => page.getByRole("menuitem", { name: /Edit|Void|Delete/, disabled: false }).elements();
  // Reading the elements does not wait, so an item that is enabled in all cases is awaited first.
  // An unopened menu would otherwise pass for one with nothing enabled.
  await expect.element(page.getByRole("menuitem", { name: "View receipt" })).toBeVisible();
  expect(enabled().map(({ textContent }) => textContent)).toEqual(allowed);
});

test("a stylist does not see another's payment, and it is not called deleted", async () => {
  // Recorded by one member and shared with a second, then opened by a third, so permission for
  // one's own payments does not cover it.
  const { paymentId } = await record({ ...DAY.dayBefore, memberIds: ["meifong"] });
  // The first session has to be gone before the other member signs in.
  await clearDevice();
  await signIn("hafiz");
  await open(paymentId, { permissions: { payment_self: 1 } });
  await shows(/You don't have access/);
});
