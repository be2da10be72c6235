/*
 * Checks the overview page in a real browser, along with the initials on its tiles. Before each
 * test the viewport is set, the device cleared and a person signed in, in that order, so that no
 * test sees recent customers or a session left by another. Navigation is judged by the list of
 * visited addresses.
 */
import { beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { addCustomer } from "../../../testing/customerTestTools.ts";
import { drawInSalon } from "../../../testing/drawInSalon.tsx";
import { clearDevice, signIn } from "../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../testing/watchCalls.ts";
import { CustomersOverviewPage } from "./CustomersOverviewPage.tsx";
import { getNameInitials } from "./getNameInitials.ts";

beforeEach(async () => {
  // Wide enough for the large layout, whose header and cards the tests rely on.
  await page.viewport(1440, 900);
  await clearDevice();
  await signIn("aisyah");
});

// The first name splits into four words, as a run of spaces counts as one gap, and only the first
// two give letters: N and A. An emoji has to survive whole, though it takes two UTF-16 units, and
// an empty name yields no letters.
test.each([
  [" nur  aisyah binti Ali", "NA"],
  ["Aisyah", "AI"],
  ["美玲", "美玲"],
  ["😀", "😀"],
  ["", ""],
])("the initials of '%s' are '%s'", (name, initials) => {
  expect(getNameInitials(name)).toBe(initials);
});

test("whoever was here last is one press away, and everybody else is found from here", async () => {
  const { customerId, customerName = "" } = await addCustomer();
  const { getByRole, getByText, visits } = await drawInSalon(<CustomersOverviewPage />);
  await expect.element(getByRole("link", { name: new RegExp(customerName) })).toBeVisible();
  // The pattern wants exactly three digits, so the test data must hold between 100 and 999
  // customers.
  await expect.element(getByRole("link", { name: /^View All \(\d{3}\)$/ })).toBeVisible();
  await getByText("Search", { exact: true }).click();
  await getByRole("dialog").getByText(customerName).click();
  await expect.poll(() => visits).toEqual([`/customers/details/${customerId}`]);
});

test("customers that could not be read are asked for again", async () => {
  // The first read has to fail for the banner to appear; the link to all customers then shows that
  // pressing the button has read them again.
  watchCalls({ method: "POST", address: "/customers", trouble: "refuse" });
  const { getByRole, getByText } = await drawInSalon(<CustomersOverviewPage />);
  await expect.element(getByText("Not today")).toBeVisible();
  await getByRole("button", { name: "Try again" }).click();
  await expect.element(getByText(/^View All/)).toBeVisible();
});

test("importing is for those who may edit, and the phone's contacts are for phones", async () => {
  const viewer = { permissions: { customers: 1 } } as const;
  const looking = await drawInSalon(<CustomersOverviewPage />, { permission: viewer });
  // Waiting for this item first makes the next check meaningful: the card is drawn by then, so a
  // missing import is not just a late one.
  await expect.element(looking.getByText("View redeemables")).toBeVisible();
  expect(looking.getByText("Import Customers").elements()).toHaveLength(0);
  // Taken down so that the two drawings are not on the page together.
  await looking.unmount();

  const { getByRole, visits } = await drawInSalon(<CustomersOverviewPage />);
  await getByRole("button", { name: "Import Customers" }).click();
  const dialog = getByRole("dialog");
  await expect.element(dialog.getByText("Migrate from another system")).toBeVisible();
  // A browser is no native runtime, so the third source is cut off.
  expect(dialog.getByText("Import from Contacts").elements()).toHaveLength(0);
  await dialog.getByText("Import from CSV file").click();
  await expect.poll(() => visits).toEqual(["/tools/upload/generic/customers"]);
});
