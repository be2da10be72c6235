/*
 * Follows a customer profile as a whole in the browser: moving from one customer to another,
 * remembering the tab, failed reads, editing remarks, deleting, and what someone with view
 * permission gets to see. Customers are created through the test tools, and the profile is opened
 * with helpers that can also move on to another customer or record visited pages. Where a call is
 * refused, the tests first look for the reason on the screen and then repeat the action to see it
 * succeed.
 */
import { beforeEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { PERMISSION_LEVEL } from "../../../../contracts/permissions.ts";
import { CustomerInsightsPopover } from "../../../appointments/widgets/display/CustomerInsightsPopover.tsx";
import { addCustomer, readCustomer } from "../../../testing/customerTestTools.ts";
import { drawInSalon } from "../../../testing/drawInSalon.tsx";
import { openProfile } from "../../../testing/openProfile.tsx";
import { clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../testing/watchCalls.ts";
import { setCustomerRedeemableCredit } from "../../records/redeemables/redeemableCalls.ts";

// Starts each test with a cleared device, so a tab chosen in one test is not remembered in the
// next.
beforeEach(async () => {
  await page.viewport(1440, 900);
  await clearDevice();
  await signIn("aisyah");
});

test("what was begun for one customer is not there for the next, and an unknown one is named so", async () => {
  const [first, second] = await Promise.all([addCustomer(), addCustomer({ note: "Allergic to latex" })]);
  const { getByRole, getByText, open } = await openProfile(first.customerId);
  const composer = getByRole("textbox", { name: "Add notes here" });
  await composer.click();
  await userEvent.keyboard("For the first one");
  await expect.element(getByRole("button", { name: "Save" })).toBeVisible();
  // Moves to the next customer within the same screen, which is where a draft could be carried
  // over by mistake.
  await open(second.customerId);
  await expect.element(getByText("Allergic to latex")).toBeVisible();
  // The pattern matches empty text alone, so any rest of the first draft fails here.
  await expect.element(composer).toMatchTextContent(/^$/);
  expect(getByRole("button", { name: "Save" }).query()).toBeNull();

  await open("nobody");
  await expect.element(getByText("No such customer")).toBeVisible();
});

test("every profile opens on the tab that was chosen last, and history is always read afresh", async () => {
  const [first, second] = await Promise.all([addCustomer(), addCustomer({ note: "Allergic to latex" })]);
  const { getByRole, getByText, open } = await openProfile(first.customerId);
  const tab = getByRole("button", { name: "Recent activities" });
  await expect.element(tab).toHaveAttribute("aria-pressed", "false");
  const { customerId } = first;
  const place = { businessId: SALON, customerId };
  // The balance goes from 0 to 20 behind the page's back, after the profile was opened. The entry
  // "0 -> 20" can then only appear if the history is read when the tab is chosen.
  await setCustomerRedeemableCredit({
    ...place,
    action: "set-balance",
    customer: { customerId, balance: 20 },
  });
  await tab.click();
  await expect.element(getByText(/0 -> .*20/)).toBeVisible();
  await open(second.customerId);
  await expect.element(getByText("Allergic to latex")).toBeVisible();
  // The tab was pressed on the first customer only, so the choice must have outlived the move to
  // the second.
  await expect.element(tab).toHaveAttribute("aria-pressed", "true");
});

/**
 * Draws the card on its own, and takes an id just as openProfile does, so that one test can run on
 * either.
 */
const openCard = (customerId: string) => drawInSalon(<CustomerInsightsPopover customerId={customerId} />);

// The first two entries of a row fill in the test's title; the other two say what to open and
// which read is refused.
test.each([
  ["the profile", "fields", openProfile, "/customer-attribute-config"],
  ["the card", "fields", openCard, "/customer-attribute-config"],
  ["the card", "record", openCard, "/customers/"],
])(
  "allergies do not look like none on %s while the %s cannot be read",
  async (_place, _what, open, address) => {
    const { customerId } = await addCustomer({ customAttributes: { allergies: "Latex" } });
    watchCalls({ method: "GET", address, trouble: "refuse" });
    const { getByRole, getByText } = await open(customerId);
    // The failed read has to show as an alert, since an empty place would read as "no allergies".
    // Trying again must bring the value and remove the alert.
    await expect.element(getByRole("alert")).toMatchTextContent("Not today");
    await getByRole("button", { name: "Try again" }).click();
    await expect.element(getByText("Latex")).toBeVisible();
    await expect.element(getByRole("alert")).not.toBeInTheDocument();
  },
);

test("remarks are saved as typed, and stay in the dialog while they are refused", async () => {
  const { customerId } = await addCustomer({ note: "Old" });
  const { getByRole, getByText } = await openProfile(customerId);
  await getByRole("button", { name: "Edit Remarks" }).click();
  // The line break is there to show that the text is neither trimmed to one line nor joined; the
  // stored record is compared with the same string at the end.
  await getByRole("dialog").getByRole("textbox").fill("Two lines,\nboth kept");
  watchCalls({ method: "PUT", address: "/customers", trouble: "refuse" });
  const save = getByRole("button", { name: "Save" });
  await save.click();
  await expect.element(getByText("Not today")).toBeVisible();
  // The dialog must stay open with the typed text after the refusal, so that a second press is
  // enough to save it.
  await expect.element(getByRole("dialog").getByRole("textbox")).toHaveValue("Two lines,\nboth kept");
  await save.click();
  await expect.element(getByText("Customer successfully updated")).toBeVisible();
  await expect.element(getByRole("dialog")).not.toBeInTheDocument();
  await expect.element(getByText(/both kept/)).toBeVisible();
  expect(await readCustomer(customerId)).toMatchObject({ note: "Two lines,\nboth kept" });
});

test("a refused deletion says why, and a real one leads to the list", async () => {
  const { customerId } = await addCustomer();
  const { getByRole, getByText, visits } = await openProfile(customerId);
  const askToDelete = async () => {
    await getByRole("button", { name: "More" }).click();
    await getByRole("menuitem", { name: "Delete Customer" }).click();
  };
  const checkbox = getByRole("checkbox", { name: "Also delete all credits and vouchers" });
  await askToDelete();
  await checkbox.click();
  await getByRole("button", { name: "Cancel" }).click();
  await askToDelete();
  // The box was ticked before Cancel. It has to be clear on reopening, or an abandoned choice
  // would delete credits and vouchers later.
  await expect.element(checkbox).not.toBeChecked();
  watchCalls({ method: "DELETE", address: customerId, trouble: "refuse" });
  await getByRole("button", { name: "Continue" }).click();
  await expect.element(getByText("Not today")).toBeVisible();
  // A refused deletion must not leave the profile; the list is visited only after the second
  // press.
  expect(visits).toEqual([]);
  await getByRole("button", { name: "Continue" }).click();
  await expect.poll(() => visits).toEqual(["/customers/list"]);
  // Reading the customer has to fail now, which shows that the record is gone and not merely out
  // of sight.
  await expect(readCustomer(customerId)).rejects.toThrow();
});

test("who may only look sees no way to change anything", async () => {
  const tags = ["regular", "vip"];
  const { customerId } = await addCustomer({ tags, customerPhoneNo: "+60120000456" });
  // Two separate limits: viewing alone takes away the means to edit, while hidden contacts mask
  // the number.
  const permission = { permissions: { customers: PERMISSION_LEVEL.VIEW, customers_contacts_hide: true } };
  const { getByRole, getByText } = await openProfile(customerId, permission);
  // Of the number only the last four digits, 0456, stay readable.
  await expect.element(getByText("*******0456")).toBeVisible();
  expect(
    getByText(/^(VIP|Regular)$/)
      .elements()
      .map((badge) => badge.textContent),
  ).toEqual(["Regular", "VIP"]);
  // These controls must be absent altogether, whereas the menu entries checked below stay visible
  // and are marked as disabled.
  expect(getByRole("button", { name: /^Edit|balance|Lifetime value/ }).elements()).toEqual([]);
  await expect.element(getByRole("button", { name: "WhatsApp customer" })).toBeDisabled();
  await getByRole("button", { name: "More" }).click();
  for (const name of ["Edit Customer", "Edit Address", "Delete Customer"]) {
    await expect.element(getByRole("menuitem", { name })).toHaveAttribute("aria-disabled", "true");
  }
});
