// What a customer has paid for in advance: granted, corrected, found among all and deleted.
import { readFile } from "node:fs/promises";
import type { Locator, Page } from "playwright";
import { describe } from "vitest";
import type { Customer } from "../contracts/records/Customer.ts";
import type { CustomerCredit } from "../contracts/records/Redeemables.ts";
import type { Fault } from "../platform/faults.ts";
import { DEMO_BUSINESS_ID as businessId, DEMO_BUSINESS } from "../platform/seed/demo/DEMO_BUSINESS.ts";
import { shelfOf } from "../platform/shelfOf.ts";
import type { ServedDashboard } from "../tools/serveDashboard.ts";
import { expect, journey } from "./journey.ts";

/**
 * Names are matched exactly because the default is a substring match, by which "Add" would also
 * find "Add Voucher".
 */
const button = (place: Page | Locator, name: string) => place.getByRole("button", { name, exact: true });

/**
 * Puts the record straight into the platform's store and hands back a reader that looks it up anew
 * on each call, so a test can check what is stored after every step. The "Zed " in front of the id
 * is what the searches below rely on to tell these customers from the others.
 */
function addCustomer({ platform }: ServedDashboard, customerId: string, fields: Partial<Customer> = {}) {
  const customers = shelfOf(platform.store, "customers");
  const customerName = `Zed ${customerId}`;
  customers.put(businessId, customerId, { businessId, customerId, customerName, ...fields });
  return () => customers.get(businessId, customerId);
}

/**
 * The item's name is matched loosely here, as a substring and without regard to case.
 */
async function choose(page: Page, action: string): Promise<void> {
  await button(page, "More").click();
  await page.getByRole("menuitem", { name: action }).click();
}

/**
 * Starts waiting for the download before the menu is clicked, since the event could otherwise pass
 * unheard. Trimming removes the last line break and the slice drops the header, so the length is
 * the number of records, provided no cell holds a line break.
 */
async function download(page: Page): Promise<string[]> {
  const [file] = await Promise.all([page.waitForEvent("download"), choose(page, "Download all")]);
  return (await readFile(await file.path(), "utf8")).trim().split("\n").slice(1);
}

/**
 * The keys complete the test's title and are compared in press, so renaming "refuses a call" means
 * changing it there too. The drop sets no number of times, so it is left to press to lift it.
 */
const TROUBLES: Record<string, Omit<Fault, "path">> = {
  "refuses a call": { kind: "refuse", status: 409, body: { message: "Not today" }, times: 1 },
  "is slow": { kind: "delay", milliseconds: 1000, times: 1 },
  "drops its answers": { kind: "drop" },
  "cuts an answer off": { kind: "cut", times: 1 },
};

describe("the owner", () => {
  journey.override("visit", { as: "owner" });

  journey.for(Object.entries(TROUBLES))(
    "grants, corrects, finds and deletes one voucher when the platform %s",
    async ([trouble, fault], { page, dashboard }) => {
      const read = addCustomer(dashboard, "ann");
      /** Runs into the trouble, and tries again after a refusal. */
      async function press(act: () => Promise<void>): Promise<void> {
        // Lifts what the press before may have left behind, so that each action meets just its own
        // trouble.
        dashboard.platform.faults.lift();
        dashboard.platform.faults.add({ ...fault, method: "POST", path: "/c/ann/redeemables/voucher" });
        await act();
        // Only after a refusal is the action repeated by hand. With a slow, dropped or cut answer
        // it is done once, and the dashboard has to reach the result without another click.
        if (trouble !== "refuses a call") return;
        await expect(page.getByText("Not today")).toBeVisible();
        await act();
      }

      await page.goto("/customers/details/ann/redeemable/vouchers");
      await button(page, "Add Voucher").click();
      await button(page, "Add").click();
      await page.getByRole("button", { name: "- Voucher" }).click();
      await page.getByRole("option", { name: "Birthday treat" }).click();
      await page.getByRole("textbox", { name: "Quantity" }).fill("3");
      await press(() => button(page, "Save").click());
      await page.getByText("3 / 3").click();
      // The list must have exactly one entry, so a grant that was sent again after a lost answer
      // and stored twice would fail here.
      expect(read()?.vouchers).toMatchObject([{ count: 3, ori_count: 3 }]);

      await button(page, "Manage").click();
      await page.getByRole("textbox", { name: "Current count" }).fill("2");
      await press(() => button(page, "Save").click());
      // Exactly one such entry may appear, which shows that a repeated request did not record the
      // correction twice.
      await expect(page.getByText("(3 → 2)")).toHaveCount(1);
      await expect(button(page, "Cancel")).toBeDisabled();

      await page.goto("/customers/redeemables/vouchers");
      await page.getByRole("searchbox").fill("zed ann");
      // The header counts as a row, so two rows mean one voucher, and the record is the row at
      // index 1.
      await expect(page.getByRole("row")).toHaveCount(2);
      // Cell texts are joined without a gap: "Active", 3 and 2 read "Active32".
      await expect(page.getByRole("row").nth(1)).toContainText("Active32");
      await page.getByRole("row").nth(1).getByRole("checkbox").check();
      // Menu and dialog belong to one action, because after a refusal both are gone through again.
      await press(async () => {
        await choose(page, "Delete");
        await button(page.getByRole("dialog"), "Delete").click();
      });
      await expect(page.getByText("Voucher successfully deleted")).toBeVisible();
      await expect(page.getByRole("row")).toHaveCount(1);
      expect(read()?.vouchers).toEqual([]);
    },
  );

  journey(
    "deletes the loose items of the ticked customers alone, and keeps the refused one ticked",
    async ({ page, dashboard }) => {
      const misc: CustomerCredit = { customerCreditId: "DEFAULT", hasExpiryDate: false, items: [] };
      // The readers keep the order ann, bea, cai, on which the counts at the end depend.
      const reads = ["ann", "bea", "cai"].map((id) => addCustomer(dashboard, id, { credits: [misc] }));
      await page.goto("/customers/redeemables/packages");
      await page.getByRole("searchbox").fill("zed ");
      await expect(page.getByRole("row")).toHaveCount(4);
      const row = (name: string) => page.getByRole("row", { name });
      // Opening this page and going back leaves it as the next entry in the browser's history,
      // where the last step of the test returns to it.
      await row("Zed bea").getByRole("link", { name: "Misc" }).click();
      await expect(page.getByRole("heading", { name: "Misc", level: 1 })).toBeVisible();
      await page.goBack();

      // Ann is left unticked, to show that a deletion touches only what was chosen.
      for (const name of ["Zed bea", "Zed cai"]) await row(name).getByRole("checkbox").check();
      // The path names cai alone, so within one deletion bea's part succeeds and cai's is refused.
      dashboard.platform.faults.add({
        kind: "refuse",
        status: 409,
        body: { message: "Not today" },
        path: "/c/cai/",
      });
      await choose(page, "Delete");
      await expect(page.getByRole("dialog")).toContainText("Misc (Zed bea), Misc (Zed cai)");
      await button(page.getByRole("dialog"), "Delete").click();
      await expect(page.getByText("Not today")).toBeVisible();
      await expect(row("Zed bea")).toHaveCount(0);
      await expect(row("Zed cai").getByRole("checkbox")).toBeChecked();
      // Ann keeps her credit as she was not ticked, bea's list is empty, and cai's is unchanged
      // after the refusal.
      expect(reads.map((read) => read()?.credits?.length)).toEqual([1, 0, 1]);
      // Goes to bea's page from before once more; its credit has been deleted since, and the page
      // has to say so.
      await page.goForward();
      await expect(page.getByText("Credit not found")).toBeVisible();
    },
  );

  journey("in Bangkok picks 5 May and reads 5 May everywhere", async ({ page, dashboard }) => {
    const businesses = shelfOf(dashboard.platform.store, "businesses");
    businesses.put(businessId, businessId, {
      ...DEMO_BUSINESS,
      timeZone: "Asia/Bangkok",
    });
    const voucher = { voucherId: "v", name: "Treat", type: "whole-bill-discount" } as const;
    // Times are in seconds since 1970: 1e9 falls in 2001 and 2e9 in 2033.
    const dates = { purchasedAt: 1e9, validFrom: 1e9, expiredAt: 2e9 };
    const read = addCustomer(dashboard, "ann", {
      vouchers: [{ customerVoucherId: "1", voucher, count: 1, ori_count: 1, ...dates }],
    });
    await page.goto("/customers/details/ann/redeemable/vouchers/details/1");
    // Clicking the year puts the cursor in the first part of the date; the eight digits then run
    // on through year, month and day.
    await page.getByRole("spinbutton", { name: /year.*Expiry date/ }).click();
    await page.keyboard.type("20260505");
    await button(page, "Save").click();
    await expect(page.getByText("Voucher successfully updated")).toBeVisible();
    // This is the start of 5 May 2026 in Bangkok, seven hours ahead of UTC, so 17:00 UTC on 4 May.
    // A page that reckoned in UTC would show the day before. The other two dates have to stay as
    // they were.
    expect(read()?.vouchers).toMatchObject([{ ...dates, expiredAt: 1_777_914_000 }]);
    await expect(page.getByRole("group", { name: "Expiry date" })).toContainText("2026/05/05");
    await button(page, "Back").click();
    await expect(page.getByText("2026-05-05")).toBeVisible();
    await page.goto("/customers/redeemables/vouchers");
    await page.getByRole("searchbox").fill("zed ann");
    await expect(page.getByRole("row")).toHaveCount(2);
    await expect(page.getByRole("row").nth(1)).toContainText("May 5, 2026");
  });

  journey(
    "filters the register by a customer, and downloads more than is loaded",
    async ({ page, dashboard }) => {
      const purchasedAt = Math.floor(Date.now() / 1000);
      // With 250 credits the register cannot show everything at once: it loads 100 at first, and
      // the file must still hold them all.
      const credits = Array.from({ length: 250 }, (_, index) => ({
        customerCreditId: `c${index}`,
        packageName: "Bulk",
        purchasedAt,
      }));
      addCustomer(dashboard, "ann", { credits });
      await page.goto("/customers/redeemables/packages");
      await page.getByRole("button", { name: "Show filters" }).click();
      await page.getByRole("button", { name: "Add filter" }).click();
      await page.getByRole("option", { name: "Customer" }).click();
      await page.getByRole("textbox", { name: "Search customer" }).fill("zed");
      await page.getByRole("option", { name: "Zed ann" }).click();
      // A header element inside certain sections does not have the banner role, so it is looked
      // for by its tag as well.
      await expect(
        page
          .getByRole("banner")
          .or(page.locator("header"))
          .getByText(/100.*250/),
      ).toBeVisible();
      expect(await download(page)).toHaveLength(250);
    },
  );
});

describe("a member from whom contacts are hidden", () => {
  journey.override("visit", { as: "receptionist" });

  journey("finds no phone number in the register, its file or its filter", async ({ page }) => {
    const phone = /120\d{6}/;
    await page.goto("/customers/redeemables/vouchers");
    // Index 0 is the header, so this waits for a fifth record. Without it the checks for absent
    // numbers could pass on a table that is still empty.
    await expect(page.getByRole("row").nth(5)).toBeVisible();
    const rows = await download(page);
    expect(rows.length).toBeGreaterThan(5);
    expect(rows.join()).not.toMatch(phone);
    await page.getByRole("button", { name: "Show filters" }).click();
    await page.getByRole("button", { name: "Add filter" }).click();
    await page.getByRole("option", { name: "Customer" }).click();
    // Waits until the filter's list has opened, as the next check would also pass before any
    // customer is shown.
    await expect(page.getByText("Recent customers")).toBeVisible();
    await expect(page.locator("body")).not.toContainText(phone);
  });
});
