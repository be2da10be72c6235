/*
 * Drives the tabs of a customer's profile in a real browser, against answers that are refused,
 * lost or replaced. Each test starts from a cleared device and a fresh sign-in, opens a profile
 * and acts through roles and visible texts. Troubles are set up just before the step they are
 * meant for, so their order among the clicks matters.
 */
import { beforeEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { callAddAsset } from "../../../core/assets/callAddAsset.ts";
import { addCustomer } from "../../../testing/customerTestTools.ts";
import { openProfile } from "../../../testing/openProfile.tsx";
import { answerInstead, clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../testing/watchCalls.ts";
import { callListAssets } from "../../../tools/records/mediaCalls.ts";

beforeEach(async () => {
  // Wide enough for the record tabs to show their actions as buttons instead of in a menu.
  await page.viewport(1440, 900);
  await clearDevice();
  await signIn("aisyah");
});

// One picture more than the 30 that the first page brings, so that there is a second page to break
// off.
test("a list of pictures that breaks off says so, and a picture stays until it is really deleted", async () => {
  const { customerId } = await addCustomer();
  const file = new File(["<svg xmlns='http://www.w3.org/2000/svg'/>"], "hair.svg", { type: "image/svg+xml" });
  const picture = { businessId: SALON, customerId, purpose: "NoteImage", file } as const;
  await Promise.all(Array.from({ length: 31 }, () => callAddAsset(picture)));
  const { getByRole, getByText } = await openProfile(customerId);
  await getByRole("button", { name: "Media" }).click();
  await expect.element(getByText("30 items")).toBeVisible();

  // Only the next page fails. The 30 pictures stay, the button for more gives way to the failure
  // message, and trying again fetches the missing page, which makes 31.
  const { expectTrouble } = watchCalls({ method: "POST", address: "/assets/list", trouble: "refuse" });
  await getByRole("button", { name: "Load more" }).click();
  await expect.element(getByText("Not today")).toBeVisible();
  await getByRole("button", { name: "Try again" }).click();
  await expect.element(getByText("31 items")).toBeVisible();
  // Nothing is left to fetch, so the button is gone for good and not just during an error.
  expect(getByRole("button", { name: "Load more" }).query()).toBeNull();

  // A refused deletion has to leave the dialog open with its reason, ready for another try.
  expectTrouble({ method: "DELETE", address: "/assets/", trouble: "refuse" });
  await getByRole("button", { name: "Delete" }).first().click();
  const confirm = getByRole("dialog").getByRole("button", { name: "Delete" });
  await confirm.click();
  await expect.element(getByRole("dialog").getByText("Not today")).toBeVisible();
  // Done, but nobody heard of it: the next try finds nothing left to delete.
  expectTrouble({ method: "DELETE", address: "/assets/", trouble: "lose the answer" });
  // The picture is gone and the count falls to 30, yet the dialog is still open, since the answer
  // was lost. Confirming again then closes it.
  await confirm.click();
  await expect.element(getByText("30 items")).toBeVisible();
  await confirm.click();
  await expect.element(getByRole("dialog")).not.toBeInTheDocument();
  // Asks the service itself, with a page large enough for all 31. Exactly 30 shows that the
  // repeated confirmations deleted one picture and no second.
  const { assets } = await callListAssets({ businessId: SALON, customerId, pageSize: 50 });
  expect(assets).toHaveLength(30);
});

test("a history shows what was asked for, and no contacts to whoever may not see them", async () => {
  // With this permission the numbers in the history are masked: seven asterisks and the last four
  // digits, as maskPhone leaves them of eleven digits.
  const permission = { permissions: { customers: 1, customers_contacts_hide: true } } as const;
  const { getByRole, getByText, open } = await openProfile("customer-1", permission);
  const press = (name: string) => getByRole("button", { name, exact: true }).click();
  await press("Recent activities");
  await expect.element(getByText(/\*{7}5111 -> \*{7}5222/)).toBeVisible();
  await press("Vouchers");
  // Waits for the other kinds of entries to leave, so that the rows counted below are those of the
  // vouchers.
  await expect.element(getByText(/^(POS checkout|Balance adjusted)$/)).not.toBeInTheDocument();
  await press("Table view");
  const rows = getByRole("row", { name: /Voucher (added|edited|deleted)/ });
  await expect.poll(() => rows.elements().length).toBe(3);

  await press("Filters");
  await getByRole("spinbutton").first().click();
  // Two dates typed in one go, 2020-01-01 and 2020-01-31, a range in which this customer has no
  // entries.
  await userEvent.keyboard("2020010120200131");
  await expect.element(getByText("Nothing matches")).toBeVisible();
  // The next customer's history is looked at in the same way.
  const { customerId } = await addCustomer({ customerName: "Without a past" });
  // A customer without entries gets the text for no history, not the one for a filter that matches
  // nothing.
  await open(customerId);
  await expect.element(getByText("No history")).toBeVisible();
  await open("customer-1");
  // The filter is still set on coming back, and clearing it brings the balance entries into view
  // again.
  await press("Clear");
  await expect.element(getByRole("row", { name: /Balance adjusted/ })).toBeVisible();
});

test("payments that cannot be read are not shown as none, and are found by what was bought", async () => {
  // Set before the profile opens, so that the first reading of the payments is the one refused;
  // the retry gets through.
  watchCalls({ method: "POST", address: "/payments", trouble: "refuse" });
  const { getByRole, getByText, visits } = await openProfile("customer-1");
  await getByRole("button", { name: "Payments" }).click();
  await expect.element(getByText("Not today")).toBeVisible();
  // An empty table here would say that the customer has paid nothing.
  expect(getByRole("grid").query()).toBeNull();
  await getByRole("button", { name: "Try again" }).click();
  // Payment rows are told apart from the header by their amount.
  const rows = getByRole("row", { name: /RM \d/ });
  await expect.poll(() => rows.elements().length).toBeGreaterThan(2);
  await getByRole("searchbox").fill("no such thing");
  await expect.poll(() => rows.elements().length).toBe(0);
  await getByRole("button", { name: "Create new Payment" }).click();
  await expect.poll(() => visits).toEqual(["/checkout/menu"]);
});

// Both tabs share RecordsOfCustomer, so the same steps hold for each with its own address and id
// field.
test.each([
  ["Bookings", "/bangsar/bookings", "bookingId"],
  ["Payments", "/payments", "paymentId"],
])("%s that go on behind the first page say so", async (tab, address, id) => {
  const result = ["b|1", "b|2"].map((value) => ({ [id]: value }));
  // Read anew at each request, so changing it later changes the next answer.
  let totalCount = 431;
  answerInstead(address, async () => Response.json({ result, pagination: {}, totalCount }));
  const { getByRole, getByText } = await openProfile("customer-1");
  await getByRole("button", { name: tab }).click();
  await expect.element(getByText(/^Only the first 2 of 431 /)).toBeVisible();
  totalCount = 2;
  // Leaving the tab and coming back makes it read again. Now 2 of 2 are shown, and the note has to
  // go.
  await getByRole("button", { name: "Addresses" }).click();
  await getByRole("button", { name: tab }).click();
  // The third row is the second record below the header. Waiting for it keeps the next check from
  // passing on a table that is not drawn yet.
  await expect.element(getByRole("row").nth(2)).toBeVisible();
  await expect.element(getByText(/^Only the first/)).not.toBeInTheDocument();
});
