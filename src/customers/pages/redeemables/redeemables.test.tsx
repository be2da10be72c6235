/*
 * Runs the grant, list and detail pages in a real browser and checks what ends up stored with the
 * customer. A test makes its own customer through meetCustomer, draws a page by its path, and
 * plays a second till by writing directly while the page is open. Faults are lined up before the
 * click that meets them. Most of the tests are about two things: granting nothing twice after a
 * failure, and keeping what others changed in the meantime.
 */
import { Route, Routes } from "react-router";
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { CustomerCredit } from "../../../../contracts/records/Redeemables.ts";
import type { REDEEMABLE_CREDIT_ACTION } from "../../../../contracts/redeemables.ts";
import { PACKAGE_LIST } from "../../../catalogue/records/usePackages.ts";
import type { EvaluatedPermission } from "../../../core/permissions/EvaluatedPermission.ts";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import { causeFault } from "../../../testing/causeFault.ts";
import { addCustomer, readCustomer } from "../../../testing/customerTestTools.ts";
import { drawInSalon } from "../../../testing/drawInSalon.tsx";
import { clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../testing/watchCalls.ts";
import { setCustomerRedeemableCredit } from "../../records/redeemables/redeemableCalls.ts";
import { CustomerDetailsLayout } from "../details/CustomerDetailsLayout.tsx";
import { CustomerCreditDetailsPage } from "./details/CustomerCreditDetailsPage.tsx";
import { CreateCustomerCreditsPage } from "./grant/CreateCustomerCreditsPage.tsx";
import { CreateCustomerVouchersPage } from "./grant/CreateCustomerVouchersPage.tsx";
import { CustomerCreditsPage } from "./list/CustomerCreditsPage.tsx";

// The mocks go first, as one test replaces fetch. The width gives the layout with list and preview
// side by side, and the test for a phone sets its own.
beforeEach(async () => {
  vi.restoreAllMocks();
  await page.viewport(1440, 1200);
  await clearDevice();
  await signIn("aisyah");
});

/**
 * A row of five haircuts of which none is used: count is what is left, ori_count what there was at
 * first. The tests spread it and change the count to play a redemption.
 */
const CUTS = {
  id: "cut",
  name: "Haircut",
  type: "Service",
  count: 5,
  ori_count: 5,
  unit_p_amount: 30,
} as const;
/**
 * The one address through which credits are granted, changed and deleted, used to place faults and
 * to pick out the writes.
 */
const CREDIT_CALL = { method: "POST", address: "/redeemables/credit" } as const;

const button = (name: string | RegExp) => page.getByRole("button", { name });
const field = (name: string | RegExp) => page.getByRole("textbox", { name });
/**
 * Takes the first match, because a text may stand in several places at once, such as the list and
 * the preview.
 */
const sees = (text: string | RegExp) => expect.element(page.getByText(text).first()).toBeVisible();

/**
 * Makes a customer and gives the tools bound to it. Its write goes straight to the call and past
 * the open page, which therefore learns of it only by reading again.
 */
async function meetCustomer() {
  const { customerId } = await addCustomer();
  return {
    customerId,
    // Reads the customer afresh, so a test checks what was stored and not what the page shows.
    read: () => readCustomer(customerId),
    /** As from another desk. */
    write: async (action: REDEEMABLE_CREDIT_ACTION, credit: Partial<CustomerCredit>) =>
      (await setCustomerRedeemableCredit({ businessId: SALON, customerId, action, credit })).credit,
    // Draws the pages under the same layout as nested routes, at an address of this customer. The
    // last route draws nothing, so that a test can leave for another page. A permission is passed
    // on only when the test gives one.
    open: (path: string, permission?: Partial<EvaluatedPermission>) =>
      drawInSalon(
        <Routes>
          <Route path="/customers/details/:id/redeemable" element={<CustomerDetailsLayout />}>
            <Route path="credits" element={<CustomerCreditsPage redeemablesType="credits" />} />
            <Route path="vouchers" element={<CustomerCreditsPage redeemablesType="vouchers" />} />
            <Route path="credits/create" element={<CreateCustomerCreditsPage />} />
            <Route path="vouchers/details/create" element={<CreateCustomerVouchersPage />} />
            <Route path="credits/details/:creditId" element={<CustomerCreditDetailsPage />} />
          </Route>
          <Route path="*" element={null} />
        </Routes>,
        { address: `/customers/details/${customerId}/redeemable/${path}`, ...(permission && { permission }) },
      ),
  };
}

/**
 * Opens the last select with that name, which belongs to the line added most recently.
 */
async function choose(select: RegExp, option: string | RegExp) {
  await button(select).last().click();
  await page.getByRole("option", { name: option }).first().click();
}

/**
 * The order matters: choosing another type empties the item and puts the quantity back to 1, so
 * the type comes first and the quantity last.
 */
async function addLine(type: string, item: RegExp, quantity: string) {
  await button("Add").click();
  await choose(/Type$/, type);
  await choose(/- Item$/, item);
  await field("Quantity").last().fill(quantity);
}

test("a grant that fails halfway goes on with the rest alone, and a line without an item sends nothing", async () => {
  const { open, read } = await meetCustomer();
  // One such package is worth 2 × 50 + 1 × 10 = 110 of balance, the number checked at the end.
  await PACKAGE_LIST.put(
    { businessId: SALON, branchId: "" },
    {
      packageId: "create",
      name: "Top me up",
      trackCreditExpiry: true,
      items: [
        { id: "", type: "Topup", unit_p_amount: 50, count: 2 },
        // The package editor offers no such row, but a stored package may have one.
        { id: "", type: "TopupCredit" as "Topup", unit_p_amount: 10, count: 1 },
      ],
    },
  );
  const { sent } = watchCalls();
  const writes = () => sent.filter(({ address }) => address.includes(CREDIT_CALL.address));
  await open("credits/create");
  // Leaves a first line without an item. With 101 packages in the second, the form has one error
  // of each sort, and just the third line is in order.
  await button("Add").click();
  await addLine("Package", /Top me up/, "101");
  await addLine("Service", /./, "5");
  await button("Save").click();
  await sees("Item cannot be empty");
  await sees("At most 100 of a package at a time");
  // A single wrong line holds back the whole save, the good line included.
  expect(writes()).toEqual([]);

  // With the empty line gone, the package is the first line.
  await button("Remove").first().click();
  await field("Quantity").first().fill("2");
  // The faults are met in the order in which they are set. The delay uses up the first write and
  // lets it through, so the refusal strikes the second.
  await causeFault({ path: CREDIT_CALL.address, kind: "delay", milliseconds: 1, times: 1 });
  await causeFault({
    path: CREDIT_CALL.address,
    kind: "refuse",
    status: 409,
    body: { message: "Not today" },
    times: 1,
  });
  await button("Save").click();
  await sees(/Granted: Top me up.*Not today/);
  // One of the two packages was granted, so 1 is left of it. The line with services was not
  // reached and keeps its 5.
  await expect.element(field("Quantity").first()).toHaveValue("1");
  await expect.element(field("Quantity").last()).toHaveValue("5");

  // Grants what is left in the form: one package and the services.
  await button("Save").click();
  await sees("1 type, 5 remaining");
  const { credits = [] } = await read();
  expect(credits).toMatchObject([
    { creditBalance: 110 },
    { creditBalance: 110 },
    { items: [{ count: 5, ori_count: 5 }] },
  ]);
  // Three different ids show that the packages were stored as two credits of their own.
  expect(new Set(credits.map(({ customerCreditId }) => customerCreditId)).size).toBe(3);
});

test.each([
  ["credits/create", /- Item$/, "1 type, 1 remaining"],
  ["vouchers/details/create", /- Voucher$/, "1 / 1"],
])("on %s, another try after an unknown outcome grants nothing twice", async (path, select, tile) => {
  const { open, customerId } = await meetCustomer();
  const { sent } = watchCalls();
  const writes = () => sent.filter(({ address }) => address.includes("/redeemables/"));
  await open(path);
  await button("Add").click();
  await choose(select, /./);
  // The answer to the write is lost, but not the write itself: it is the only one sent, and the
  // tile at the end comes from it.
  await causeFault({ path: "/redeemables/", kind: "cut", times: 1 });
  // The read before the write gets through; the look at what became of the write does not.
  const reading = { method: "GET", path: `/customers/${customerId}`, times: 1 };
  // Two faults on the same read, met one after the other.
  await causeFault({ ...reading, kind: "delay", milliseconds: 1 });
  await causeFault({ ...reading, kind: "cut" });
  await button("Save").click();
  await sees(/may or may not have been saved/);
  // This try first looks at what the customer holds, finds the earlier grant there, and so sends
  // no second write.
  await button("Save").click();
  await sees(tile);
  // One tile and one write: neither the page nor the store has the grant twice.
  expect(page.getByText(tile).elements()).toHaveLength(1);
  expect(writes()).toHaveLength(1);
});

test("loose items that arrive after the gateway has given up are not granted again", async () => {
  const { open, read, write } = await meetCustomer();
  const { sent } = watchCalls();
  await open("credits/create");
  await addLine("Service", /./, "5");
  // A 504 tells that the gateway stopped waiting, not whether the write will still arrive.
  await causeFault({ path: CREDIT_CALL.address, kind: "refuse", status: 504, times: 1 });
  await button("Save").click();
  // The quantity is locked while the outcome is open, since the next save compares with what was
  // asked for here.
  await expect.element(field("Quantity")).toBeDisabled();
  // The body that the page sent is written now, as if the first request had arrived late.
  const late = sent.find(({ address }) => address.includes(CREDIT_CALL.address));
  await write("add-item", JSON.parse(String(late?.body)).credit);
  await button("Save").click();
  await sees("1 type, 5 remaining");
  // A second grant would show as a count of 10 or as another row.
  expect((await read()).credits).toMatchObject([{ items: [{ count: 5, ori_count: 5 }] }]);
});

test("a grant that is refused after its page was left says so", async () => {
  const { open } = await meetCustomer();
  const { appStore } = await open("credits/create");
  await addLine("Service", /./, "5");
  await causeFault({
    path: CREDIT_CALL.address,
    kind: "refuse",
    status: 409,
    body: { message: "Not today" },
    times: 1,
  });
  // Nothing is sent until the page is gone.
  const left = Promise.withResolvers<void>();
  // Kept before the spy takes its place, or the mock would call itself.
  const send = window.fetch;
  // Holds back every request from here on, so the refusal cannot arrive while the form is still on
  // screen.
  vi.spyOn(window, "fetch").mockImplementation((...call) => left.promise.then(() => send(...call)));
  await button("Save").click();
  await page.getByRole("link", { name: "Customers" }).click();
  // Only when the form is gone may the request go out, which makes sure that the answer finds no
  // page.
  await expect.element(field("Quantity")).not.toBeInTheDocument();
  left.resolve();
  // The toast is looked up in the store, as the page that would have shown the error no longer
  // exists.
  await expect
    .poll(() => appStore.getState().globalToasts)
    .toMatchObject([{ color: "danger", children: "Not today" }]);
});

test("on a phone the counts are in sight, and taking out one of two like rows leaves the other as the till left it", async () => {
  await page.viewport(390, 1600);
  const { open, read, write } = await meetCustomer();
  // Two rows alike in all but their counts, 5 and 4, so an id cannot tell them apart.
  const credit = await write("add-package", { items: [CUTS, { ...CUTS, count: 4 }] });
  await open(`credits/details/${credit?.customerCreditId}`);
  await expect.element(field("Total quantity").last()).toBeInViewport({ ratio: 1 });
  await button("Delete").first().click();
  // The other till takes three from the second row, 4 to 1, while the page has deleted the first
  // without saving.
  await write("set-package", { ...credit, items: [CUTS, { ...CUTS, count: 1 }] });
  await button("Save").click();
  await sees("Credit successfully updated");
  // Only the second row is left, with the till's count of 1 and not the 4 that the page had read.
  expect((await read()).credits?.[0]?.items).toEqual([{ ...CUTS, count: 1 }]);
});

test("a save keeps what another till redeemed meanwhile, and what the page does not know", async () => {
  const { open, read, write } = await meetCustomer();
  const topUp = { id: "", type: "Topup", count: 1, ori_count: 1 } as const;
  // A field that no page shows or edits. It has to survive the save.
  const unknown = { giftedBy: "Her sister" };
  // The name holds markup, which has to appear as plain text. The balance is 30 of 100, so 70 is
  // shown as used.
  const credit = await write("add-package", {
    ...unknown,
    packageName: "<b>Cuts</b>",
    expiredAt: nowInSeconds() + 9e6,
    items: [CUTS, topUp],
    creditBalance: 30,
    originalCreditBalance: 100,
  });
  await open(`credits/details/${credit?.customerCreditId}`);
  for (const text of ["<b>Cuts</b>", "RM 30.00", "RM 100.00", "RM 70.00", "Added 5 Haircut"])
    await sees(text);
  // The page changes the note and a price, while the till changes the balance and a count. No
  // field is changed by both, so the save can keep all four.
  await field(/Notes/).fill("Shares it");
  // A comma is taken as the decimal sign, and 12.5 is what gets stored.
  await field("Unit price").first().fill("12,50");
  // Lowers the balance from 30 to 10 and the haircuts from 5 to 3 behind the page's back.
  await write("set-package", { ...credit, creditBalance: 10, items: [{ ...CUTS, count: 3 }, topUp] });
  await button("Save").click();
  await sees("Credit successfully updated");
  expect((await read()).credits).toMatchObject([
    {
      ...unknown,
      note: "Shares it",
      creditBalance: 10,
      expiredAt: credit?.expiredAt,
      items: [{ ...CUTS, count: 3, unit_p_amount: 12.5 }, topUp],
    },
  ]);
  const quantity = field("Quantity").first();
  // After the save the page shows the count as stored, without being opened again.
  await expect.element(quantity).toHaveValue("3");
  await sees("(5 → 3)");

  // One more than three is a wrong count once the till has redeemed another.
  await quantity.fill("4");
  const { customerCreditId = "" } = credit ?? {};
  // The till goes from 3 to 2 while the page still holds the 4 that was typed.
  await write("set-package", { customerCreditId, items: [{ ...CUTS, count: 2 }, topUp] });
  await button("Save").click();
  await sees(/Haircut: .* changed to 2/);
  // The save was refused, so the till's 2 stands.
  expect((await read()).credits).toMatchObject([{ items: [{ count: 2 }, topUp] }]);
  // Cancelling drops the typed 4 and shows the stored count.
  await button("Cancel").click();
  await expect.element(quantity).toHaveValue("2");
});

test("an expiry on the start day fails at the field and in the banner, until the switch is off", async () => {
  const { open, read, write } = await meetCustomer();
  // Date.parse gives milliseconds, while the records count in seconds.
  const validFrom = Date.parse("2026-05-05T10:00+08:00") / 1000;
  // An expiry 86,400 seconds on is the same hour of the next day, which is still allowed.
  const credit = await write("add-package", { validFrom, expiredAt: validFrom + 86_400, items: [CUTS] });
  await open(`credits/details/${credit?.customerCreditId}`);
  await page.getByRole("spinbutton", { name: /day.*Expiry date/ }).click();
  // Takes the day of the expiry down by one, from the 6th to the 5th, the day on which the credit
  // starts.
  await userEvent.keyboard("{ArrowDown}");
  const errors = page.getByText("Expiry date must be after valid from date");
  // The same text stands twice, once at the field and once in the banner.
  await expect.poll(() => errors.elements()).toHaveLength(2);
  // This credit was written without a balance, so the page has no field for one.
  expect(page.getByText("Credit balance").query()).toBeNull();
  // Without an expiry there is nothing to compare, and both errors go although the day was not put
  // back.
  await button("Has expiry date").click();
  await expect.poll(() => errors.elements()).toHaveLength(0);
  await button("Save").click();
  // Switching the expiry off stores both dates as 0.
  await expect
    .poll(async () => (await read()).credits)
    .toMatchObject([{ hasExpiryDate: false, validFrom: 0, expiredAt: 0 }]);
});

test("the loose items are previewed, saved with a note, and deleted once the services agree", async () => {
  const { open, read, write } = await meetCustomer();
  // The action add-item puts the row among the customer's loose items, which the list shows as
  // "Misc".
  await write("add-item", { items: [CUTS] });
  const { expectTrouble } = watchCalls();
  await open("credits");
  await page.getByText("Misc").click();
  await button("Manage").click();
  await field(/Notes/).fill("From the old system");
  await button("Save").click();
  await sees("Credit successfully updated");
  // The first deletion is refused, to see that the items stay.
  expectTrouble({ ...CREDIT_CALL, trouble: "refuse" });
  // The page has a "Delete" button too, so this one is looked for inside the dialog.
  const confirm = page.getByRole("dialog").getByRole("button", { name: "Delete" });
  await button("Delete").first().click();
  await confirm.click();
  await sees("Not today");
  // The note saved before is still there, so the refused deletion took nothing away.
  expect((await read()).credits).toMatchObject([{ note: "From the old system" }]);
  await button("Delete").first().click();
  await confirm.click();
  // The second deletion succeeds and leads back to the list, where both the list and the preview
  // are now empty.
  await sees("No redeemable Credits");
  await sees("No Credit selected");
});

test("a member who may only look changes nothing, and an unknown id has no form", async () => {
  const { open, write } = await meetCustomer();
  await write("add-item", { items: [CUTS] });
  // The loose items are reached under the id DEFAULT. The permission given here lets the member
  // see customers but not change them.
  const { unmount } = await open("credits/details/DEFAULT", { permissions: { customers: 1 } });
  await sees("Haircut");
  for (const control of [button("Save"), button("Delete"), field(/Notes/)])
    await expect.element(control).toBeDisabled();
  // The count is not a disabled field but no field at all, so it can only be read as text.
  expect(field("Quantity").query()).toBeNull();
  // The first page has to go before the next is drawn, or the searches would find both.
  await unmount();
  await open("credits/details/nothing");
  await sees("Credit not found");
});
