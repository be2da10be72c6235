/*
 * Tests the snapshot pages in a real browser: making a snapshot, reading one, remembering one and
 * exporting one. Each test draws a page in a salon and then looks at what the user sees and, where
 * it matters, at which requests were sent. Trouble comes in two ways: through expectTrouble and
 * causeFault, or through a replaced fetch that answers with one made-up snapshot. Faults and
 * answers must be in place before the step that sends the request.
 */
import { Route, Routes } from "react-router";
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { maskPhone } from "../../../customers/records/contactMasks.ts";
import { addUpCredit } from "../../../customers/records/redeemables/addUpCredit.ts";
import { causeFault, liftFaults } from "../../../testing/causeFault.ts";
import { addCustomer, readCustomer } from "../../../testing/customerTestTools.ts";
import { drawInSalon } from "../../../testing/drawInSalon.tsx";
import { OWNER } from "../../../testing/navigationTestTools.tsx";
import { clearDevice, signIn } from "../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../testing/watchCalls.ts";
import { CustomersFinancialSnapshotsPage } from "./customers/CustomersFinancialSnapshotsPage.tsx";
import { PackageDetailsReportPage } from "./packages/PackageDetailsReportPage.tsx";
import { PackagesReportLayout } from "./packages/PackagesReportLayout.tsx";
import { PackagesSummaryReportPage } from "./packages/PackagesSummaryReportPage.tsx";
import { ProductStocksReportPage } from "./products/ProductStocksReportPage.tsx";

beforeEach(async () => {
  // All columns are in view, or they would not be drawn.
  await page.viewport(2600, 900);
  // Comes before signing in, so that nothing the sign-in leaves on the device is cleared away
  // again.
  await clearDevice();
  await signIn("aisyah");
});

/**
 * Both pages stand beneath the layout, as they take their snapshot from its context and cannot be
 * drawn without it.
 */
const PACKAGES = (
  <Routes>
    <Route element={<PackagesReportLayout />}>
      <Route path={ROUTES.REPORTS_PACKAGES} element={<PackagesSummaryReportPage />} />
      <Route path={ROUTES.REPORTS_PACKAGES_ID} element={<PackageDetailsReportPage />} />
    </Route>
  </Routes>
);

/**
 * Goes by position, counted from 0: the phone is the second cell, the credits the seventh and the
 * balance the eighth. A column added before them shifts these numbers. The customer's id is the
 * last part of the row's link, so "/a/b/c1" would give "c1".
 */
function readRow(row: Element) {
  const texts = [...row.children].map(({ textContent }) => textContent);
  const address = row.querySelector("a")?.getAttribute("href") ?? "";
  return {
    customerId: address.split("/").at(-1) ?? "",
    phone: texts[1],
    credits: texts[6],
    balance: texts[7],
  };
}

/**
 * The slash at the end matters: an address that ends in "/snapshots" is not counted.
 */
const countReads = (sent: { method: string; address: string }[]) =>
  sent.filter(({ method, address }) => method === "GET" && address.includes("/snapshots/")).length;

test("a snapshot that was just made shows without being read, and one that was not made is told of", async () => {
  const { sent, expectTrouble } = watchCalls();
  // Hides the contacts, which is why the phone numbers are expected masked further down.
  const permission = { ...OWNER, permissions: { ...OWNER.permissions, customers_contacts_hide: true } };
  const { getByRole, getByText, appStore } = await drawInSalon(<CustomersFinancialSnapshotsPage />, {
    permission,
  });
  await expect.element(getByText("No selected snapshots")).toBeVisible();
  await expect.element(getByRole("button", { name: "Download PDF" })).toBeDisabled();

  // Hits one request only: the first click is refused, and the second, on the same button, goes
  // through.
  expectTrouble({ method: "POST", address: "/generate/customer-financial", trouble: "refuse" });
  await getByRole("button", { name: "Generate Snapshot" }).click();
  await expect
    .poll(() => appStore.getState().globalToasts)
    .toMatchObject([{ color: "danger", title: "The snapshot could not be made" }]);

  await getByRole("button", { name: "Generate Snapshot" }).click();
  await expect.element(getByText(/^Manually generated on/)).toBeVisible();
  // The first row holds the headers and is left out.
  const shown = getByRole("row").elements().slice(1).map(readRow);
  // Reads the customers in the order of the rows, so the comparison covers each row against its
  // own customer.
  const stored = await Promise.all(shown.map(({ customerId }) => readCustomer(customerId)));
  expect(shown).toEqual(
    stored.map((customer) => ({
      customerId: customer.customerId,
      phone: maskPhone(customer.customerPhoneNo),
      credits: formatMoney(addUpCredit(customer, "Asia/Kuala_Lumpur").total, "myr"),
      balance: formatMoney(customer.balance, "myr"),
    })),
  );
  // Guards the comparison above: if all balances were equal, figures mixed up between customers
  // would pass unnoticed.
  expect(new Set(shown.map(({ balance }) => balance)).size).toBeGreaterThan(1);
  // The figures came with the answer to the making itself, so no snapshot had to be fetched.
  expect(countReads(sent)).toBe(0);

  // It was made, though nobody heard of it.
  expectTrouble({ method: "POST", address: "/generate/customer-financial", trouble: "lose the answer" });
  // This time the answer is lost, so the page has to fetch the snapshot to show it, and does so
  // exactly once.
  await getByRole("button", { name: "Generate Snapshot" }).click();
  await expect.poll(() => countReads(sent)).toBe(1);
  // Still the one message from the refused attempt; the lost answer added none.
  expect(appStore.getState().globalToasts).toHaveLength(1);
});

test("a snapshot that cannot be read shows no figures, and a retry brings them", async () => {
  // Stays in force until liftFaults, so the page meets it however often it asks before then.
  await causeFault({ method: "GET", path: "/snapshots/customerPackages", kind: "refuse" });
  const { getByRole, getByText } = await drawInSalon(PACKAGES, { address: ROUTES.REPORTS_PACKAGES });
  await expect.element(getByText(/^The figures could not be read/)).toBeVisible();
  // Asks once without waiting, which is sound here because the message above is already visible.
  expect(getByText("Total value").query()).toBeNull();
  await expect.element(getByRole("button", { name: "Download PDF" })).toBeDisabled();
  await liftFaults();
  await getByRole("button", { name: "Retry" }).click();
  // The newest one was chosen by itself.
  await expect.element(getByText("Frequent flyer")).toBeVisible();
});

test("a remembered snapshot that has been deleted is told as such, and another try is not offered", async () => {
  // Must match the name and version in createPackagesReportStore, or the entry would not be taken
  // up. As the id is not null, the layout does not choose the newest snapshot in its place.
  localStorage.setItem(
    "tessaro-reports-packages",
    JSON.stringify({ state: { selectedSnapshotId: "deleted" }, version: 2 }),
  );
  const { getByRole, getByText } = await drawInSalon(PACKAGES, { address: ROUTES.REPORTS_PACKAGES });
  await expect.element(getByText("These figures no longer exist")).toBeVisible();
  // Trying again could not bring back what is deleted, unlike the refused reading in the test
  // before.
  expect(getByRole("button", { name: "Retry" }).query()).toBeNull();
});

/** Has the service hold one snapshot, and tells what the page asks for besides. */
function keepSnapshot(s3Data: object): string[] {
  const snapshot = { snapshotId: "old", createdAt: 1_700_000_000, requestType: "scheduled" };
  // Matched by the end of the address. "/snapshots/old" does not end in "/snapshots", so the two
  // cannot be confused, whatever their order.
  const answers: [string, unknown][] = [
    ["/snapshots/old", { ...snapshot, s3Data }],
    ["/snapshots", { result: [snapshot], pagination: {}, totalCount: 1 }],
  ];
  // Taken before the spy is set; afterwards window.fetch is the spy, and passing a request on
  // would call it again without end.
  const realFetch = window.fetch;
  const asked: string[] = [];
  vi.spyOn(window, "fetch").mockImplementation(async (input, init) => {
    // fetch accepts a string, a URL or a Request, and wrapping it gives a full address in each
    // case.
    const { url } = new Request(input, init);
    const answer = answers.find(([end]) => url.endsWith(end));
    // Only requests without a prepared answer are noted, and they still go to the real fetch.
    if (!answer) asked.push(url);
    return answer ? Response.json(answer[1]) : realFetch(input, init);
  });
  // Without this the later tests would get the made-up snapshot too.
  onTestFinished(() => void vi.restoreAllMocks());
  return asked;
}

test("somebody without a name who holds a package twice has two rows and is looked up once", async () => {
  const { customerId, customerName } = await addCustomer({ customerName: "Nameless no more" });
  // Has no customer name, so the page must look it up. One holding is worth 2 × 10.50 = 21.00, and
  // the two together make the RM 42.00 expected below.
  const holding = { customerId, purchasedAt: 1_700_000_000, items: [{ count: 2, unit_p_amount: 10.5 }] };
  const asked = keepSnapshot({ packages: [{ packageId: "spa", items: [holding, holding] }] });
  const { getByText } = await drawInSalon(PACKAGES, { address: "/reports/packages/details/spa" });
  await expect.poll(() => getByText(String(customerName)).elements()).toHaveLength(2);
  await expect.element(getByText("RM 42.00").first()).toBeVisible();
  // Two rows need the same customer, yet only one request may carry the id.
  expect(asked.filter((url) => url.includes(customerId))).toHaveLength(1);
});

test("a list that no PDF could hold is offered as a spreadsheet", async () => {
  // Gives products P0 to P10000, one more than ten thousand.
  keepSnapshot({
    data: Array.from({ length: 10_001 }, (_, at) => ({ productId: `p${at}`, productName: `P${at}` })),
  });
  const { getByRole, getByText, appStore } = await drawInSalon(<ProductStocksReportPage />);
  // The page starts without a chosen snapshot, so the test picks the single one that keepSnapshot
  // offers.
  await getByRole("button", { name: "Choose data Snapshot" }).click();
  await getByRole("option").click();
  await expect.element(getByText("P0", { exact: true })).toBeVisible();
  await getByRole("button", { name: "Download PDF" }).click();
  await expect
    .poll(() => appStore.getState().globalToasts)
    .toMatchObject([{ title: "This list is too long for a PDF" }]);
});
