// What staff do with many customers at once, while others work on the same ones.
import { readFile } from "node:fs/promises";
import type { Page } from "playwright";
import { describe } from "vitest";
import type { Customer } from "../contracts/records/Customer.ts";
import { DEMO_BUSINESS } from "../platform/seed/demo/DEMO_BUSINESS.ts";
import { shelfOf } from "../platform/shelfOf.ts";
import type { ServedDashboard } from "../tools/serveDashboard.ts";
import { expect, journey } from "./journey.ts";

const { businessId } = DEMO_BUSINESS;

/**
 * The journeys read and change customers here behind the page's back, as a colleague at another
 * device would.
 */
const customersOf = ({ platform }: ServedDashboard) => shelfOf(platform.store, "customers");

/** By its place, counted from 1: names come twice. */
const tick = (page: Page, place: number) => page.getByRole("row").nth(place).getByRole("checkbox").check();

/**
 * Opens the menu first, because its entries can only be clicked while it is open.
 */
async function choose(page: Page, action: string): Promise<void> {
  await page.getByRole("button", { name: "More", exact: true }).click();
  await page.getByRole("menuitem", { name: action }).click();
}

describe("the owner", () => {
  journey.override("visit", { as: "owner" });

  journey("deletes the ticked customers, whoever comes in meanwhile", async ({ page, dashboard }) => {
    // Sorted by name, as the list on the page is. Places 0 and 2 here are therefore rows 1 and 3
    // there, below the headings.
    const before = customersOf(dashboard).list(businessId, { byName: true });
    const [first, second, third] = before.map(({ customerName = "" }) => customerName);
    await page.goto("/customers/list");
    // The rows have to be there before any is ticked, as ticking goes by place alone.
    await expect(page.getByRole("row").nth(1)).toContainText(String(first));
    await tick(page, 1);
    await tick(page, 3);
    // Aaron sorts before the others and pushes each row down by one. Ticks that were kept by place
    // would now mean the wrong people.
    const newcomer = { customerId: "newcomer", businessId, customerName: "Aaron" };
    customersOf(dashboard).put(businessId, newcomer.customerId, newcomer);
    await page.getByRole("button", { name: "Reload" }).click();
    await expect(page.getByRole("row").nth(1)).toContainText("Aaron");

    await choose(page, "Delete");
    const dialog = page.getByRole("dialog");
    // The dialog has to name the two who were ticked, not those who now stand in their rows.
    await expect(dialog).toContainText(`delete customers ${first}, ${third}?`);
    await dialog.getByRole("checkbox", { name: "Also delete all credits and vouchers" }).check();
    await dialog.getByRole("button", { name: "Delete" }).click();
    await expect(page.getByText("Customer successfully deleted")).toBeVisible();
    // Row 1 is the newcomer, so the customer who was second is now in row 2.
    await expect(page.getByRole("row").nth(2)).toContainText(String(second));
    const left = customersOf(dashboard).list(businessId, { byName: true });
    // The whole list is compared, which also shows that nobody else was changed or removed.
    expect(left).toEqual([newcomer, ...before.filter((_, place) => place !== 0 && place !== 2)]);
  });

  journey("makes one customer out of three without losing a cent", async ({ page, dashboard }) => {
    const name = "Thrice written down";
    // The three names differ only in the number at their end, so they are found by how they begin.
    const isMeant = ({ customerName = "" }: Customer) => customerName.startsWith(name);
    // What the demo's regulars own changes with the date, so these three are given something to lose.
    for (const [place, balance] of [-50.1, 20.2, 0.3].entries()) {
      const customerId = `customer-${place + 1}`;
      // What the customer already has is kept and added to, so that the real visits and payments
      // take part in the merge.
      const regular = customersOf(dashboard).get(businessId, customerId);
      const gift = { customerCreditId: `gift-${place}`, packageName: `Gift ${place}` };
      customersOf(dashboard).put(businessId, customerId, {
        ...regular,
        customerId,
        customerName: `${name} ${place}`,
        balance,
        credit: 10.1,
        credits: [...(regular?.credits ?? []), gift],
        notes: [...(regular?.notes ?? []), { text: `Note ${place}`, createdAt: 1 }],
      });
    }
    const three = customersOf(dashboard).list(businessId, { byName: true }).filter(isMeant);
    // In the order of their names, which is also that of the dialog's choices: `ids[1]` belongs to
    // the second radio button, the one that is picked below.
    const ids = three.map(({ customerId }) => customerId);
    const { store } = dashboard.platform;
    /** Whose their payments and bookings are. */
    const listOwners = () => {
      // A payment has one customer and a booking may have several, so both are laid out in one
      // flat list. Customers other than the three are left out.
      const payments = shelfOf(store, "payments").list(businessId);
      const bookings = shelfOf(store, "bookings").list(businessId);
      return [
        ...payments.map(({ customerId = "" }) => customerId),
        ...bookings.flatMap(({ customerIds = [] }) => customerIds),
      ].filter((customerId) => ids.includes(customerId));
    };
    const owners = listOwners();
    // Sorted, as the order of the packages after a merge does not matter. Credits without a
    // package name are passed over.
    const listPackages = (customers: readonly Customer[]) =>
      customers.flatMap(({ credits = [] }) => credits.flatMap(({ packageName = [] }) => packageName)).sort();
    // If all of it belonged to one customer, the merge would have nothing to move and the check at
    // the end would say little.
    expect(new Set(owners).size).toBeGreaterThan(1);
    expect(three).toHaveLength(3);

    await page.goto("/customers/list");
    await page.getByRole("searchbox").fill(name);
    await expect(page.getByText("(3)")).toBeVisible();
    for (const place of [1, 2, 3]) await tick(page, place);
    await choose(page, "Combine Records");
    const dialog = page.getByRole("dialog");
    await dialog.getByRole("radio").nth(1).check();
    await expect(dialog).toContainText("2 customer records will be merged");
    const combine = dialog.getByRole("button", { name: "Combine Records" });
    // The question about the job is answered properly, with status 200, but with the news that the
    // job failed. It is told once, so the second attempt gets through.
    const isFailed = { status: "failed", progress: 40 };
    dashboard.platform.faults.add({
      path: "/combine/",
      kind: "refuse",
      status: 200,
      body: isFailed,
      times: 1,
    });
    await combine.click();
    await expect(page.getByText("Failed to combine customer records")).toBeVisible();
    // After a failure the choice is kept and the three records are as they were, so the owner can
    // simply press again.
    await expect(dialog.getByRole("radio").nth(1)).toBeChecked();
    expect(customersOf(dashboard).list(businessId, { byName: true }).filter(isMeant)).toEqual(three);

    await combine.click();
    await expect(dialog.getByRole("progressbar")).toBeVisible();
    await expect(page.getByText("Customer records have been combined successfully.")).toBeVisible({
      timeout: 15_000,
    });
    // The headings and the one customer that is left.
    await expect(page.getByRole("row")).toHaveCount(2);
    const [joined, ...others] = customersOf(dashboard).list(businessId, { byName: true }).filter(isMeant);
    expect(others).toEqual([]);
    const sum = (read: (customer: Customer) => number | undefined) =>
      three.reduce((total, customer) => total + (read(customer) ?? 0), 0);
    // The sums are -50.1 + 20.2 + 0.3 = -29.6 and 3 * 10.1 = 30.3. They are compared exactly, so a
    // rounding error from adding binary fractions would show.
    expect(joined).toMatchObject({ customerId: ids[1], balance: -29.6, credit: 30.3 });
    expect(joined?.notes).toHaveLength(sum(({ notes }) => notes?.length));
    // One more line says what the record took over.
    expect(joined?.history).toHaveLength(1 + sum(({ history }) => history?.length));
    expect(listPackages(joined ? [joined] : [])).toEqual(listPackages(three));
    // As many entries as before, each now under the customer who was kept: no payment or booking
    // is lost or left behind.
    expect(listOwners()).toEqual(owners.map(() => ids[1]));
  });

  journey("gets a file with every customer, or none", async ({ page, dashboard }) => {
    const customers = customersOf(dashboard);
    // Keeps the first 150 customers, more than the 100 that the page shows at first. The export
    // therefore has to fetch the rest by itself.
    for (const { customerId } of customers.list(businessId, { byName: true }).slice(150)) {
      customers.remove(businessId, customerId);
    }
    await page.goto("/customers/list");
    await expect(page.getByRole("heading", { name: "Customers" }).locator("..")).toContainText("(100 / 150)");
    // Set up before the click, so that a quick download is not missed.
    const downloading = page.waitForEvent("download");
    await choose(page, "Download all");
    await expect(page.getByText("Export completed (150 items)")).toBeVisible();
    const file = await readFile(await (await downloading).path(), "utf8");
    // One line of headings and 150 customers, with no line break after the last.
    expect(file.split("\r\n")).toHaveLength(151);

    const files: unknown[] = [];
    page.on("download", (download) => files.push(download));
    // Only a request that asks for a further page carries this key. The first page still arrives,
    // and the export breaks off halfway.
    await page.route("**/customers", (route) =>
      route.request().postData()?.includes("lastEvaluatedKey") ? route.abort() : route.continue(),
    );
    await choose(page, "Download all");
    await expect(page.getByText("Export failed")).toBeVisible();
    // A file with only the first customers would look complete, so there must be none at all.
    expect(files).toEqual([]);
  });

  journey(
    "finds a date as it was typed, everywhere, in a business in Bangkok",
    async ({ page, dashboard }) => {
      const businesses = shelfOf(dashboard.platform.store, "businesses");
      // The zone is changed before the page is opened, so that it starts with Bangkok's.
      businesses.put(businessId, businessId, { ...DEMO_BUSINESS, timeZone: "Asia/Bangkok" });
      const name = "Somchai Test";
      // The date field consists of separate parts for year, month and day, each found by its own
      // name.
      const part = (unit: string) => page.getByRole("spinbutton", { name: `${unit}, Last patch test` });

      await page.goto("/customers/create");
      await page.getByRole("textbox", { name: "Name" }).fill(name);
      await part("year").click();
      // Typed in one go from the year on: the field moves to the next part by itself, which gives
      // 2026, 03 and 05.
      await page.keyboard.type("20260305");
      await page.getByRole("button", { name: "Save", exact: true }).click();
      await expect(page.getByRole("heading", { name, level: 1 })).toBeVisible();
      await expect(page.getByText("2026-03-05")).toBeVisible();
      await choose(page, "Edit customer");
      // The form is filled from the saved record here, so a date that slipped by a day in saving
      // or reading would show as 04 or 06.
      await expect(part("month")).toHaveText("03");
      await expect(part("day")).toHaveText("05");

      await page.goto("/customers/list");
      await page.getByRole("searchbox").fill(name);
      await expect(page.getByText("(1)")).toBeVisible();
      await page.getByRole("row", { name }).hover();
      // The wheel turns sideways, with the pointer over the row, towards the columns further
      // right.
      await page.mouse.wheel(3200, 0);
      await expect(page.getByRole("row").nth(1)).toContainText("2026-03-05");
      const downloading = page.waitForEvent("download");
      await choose(page, "Download all");
      const file = await readFile(await (await downloading).path(), "utf8");
      // The time of signing up tells that the zone is in force.
      expect(file).toMatch(/\+07:00,.*,2026-03-05,/);
    },
  );
});
