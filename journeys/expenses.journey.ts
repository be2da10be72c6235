// A receipt from the door to the accountant, with a platform that refuses, is slow, and loses its answers.
import { readFileSync } from "node:fs";
import { strFromU8, unzipSync } from "fflate";
import type { Locator, Page } from "playwright";
import { expenseSettingsOf, expensesOf, templatesOf } from "../platform/expenses/expenseShelves.ts";
import type { Fault } from "../platform/faults.ts";
import { DEMO_BUSINESS_ID as businessId } from "../platform/seed/demo/DEMO_BUSINESS.ts";
import { dateOf, dayOf } from "../platform/seed/localTime.ts";
import { openDashboard } from "../tools/browser/openDashboard.ts";
import { expect, journey, leave } from "./journey.ts";
import { TROUBLES } from "./troubles.ts";
import { visitWithin } from "./visitWithin.ts";

/**
 * Relative to the working directory, so the journeys have to be started from the root of the
 * project.
 */
const SAMPLE = "platform/seed/demo/expenses/sample-receipt.svg";
/**
 * A month such as "2026-05" is parsed as midnight UTC on its first day. Formatted in a zone behind
 * UTC it would read April, hence the fixed zone.
 */
const MONTH_NAME = new Intl.DateTimeFormat("en", { month: "long", year: "numeric", timeZone: "UTC" });

const nameButton = (page: Page | Locator, name: string) => page.getByRole("button", { name, exact: true });

// The browser runs in a zone well behind UTC, so a date that is shifted on its way to the screen
// would show as the day before.
journey.override("visit", { as: "owner", timeZone: "America/Los_Angeles" });

journey(
  "every screen tells the truth, whatever becomes of the calls",
  { timeout: 300_000 },
  async ({ page, dashboard }) => {
    // The store is read directly, so that what the screen says can be held against what was really
    // kept.
    const { faults, store, now } = dashboard.platform;
    const dialog = page.getByRole("dialog");
    const field = (name: string) => page.getByRole("textbox", { name });

    // The rounds share one store. The number in the description, from 0 upwards, keeps the records
    // of one round apart from those of the others.
    for (const [round, fault] of Object.values(TROUBLES).entries()) {
      const description = `Shampoo, round ${round}`;
      const isOwn = (record: { description: string }) => record.description === description;
      const listOwn = () => expensesOf(store).list(businessId).filter(isOwn);

      /** Runs into the trouble, and tries again where that was said to help. */
      async function press(
        button: Locator,
        call: Pick<Fault, "method" | "path">,
        isRead = false,
      ): Promise<void> {
        // Lifts what an earlier step left behind, so that only this call runs into the trouble.
        faults.lift();
        faults.add({ ...call, ...fault });
        await button.click();
        // A fault without `times` does not run out, so a read under it gets no answer however
        // often it is asked. That has to end in a message, just like a refusal.
        const isUnanswered = isRead && fault.times === undefined;
        // In the other cases one press must be enough, and the checks after the call show whether
        // it was.
        if (fault.kind !== "refuse" && !isUnanswered) return;
        await expect(page.getByRole("alert").filter({ hasText: /Not today|could not reach/ })).toBeVisible();
        // The fault goes before the second press; one without `times` would stop that press as
        // well.
        faults.lift();
        await button.click();
      }

      // Without this, a fault from the round before could still be in force while the page loads.
      faults.lift();
      // A reload, so that no toast of the round before is taken for one of this.
      await page.goto("/expenses/create");
      await page.locator("input[type=file]").setInputFiles(SAMPLE);
      await press(nameButton(page, "Analyse Receipt"), { path: "/extract-receipt" }, true);
      // The values read from the receipt must have arrived before the description is replaced, or
      // they would overwrite the one that names the round.
      await expect(field("Description")).toHaveValue("Sinar Salon Supplies");
      await expect(field("Amount")).toHaveValue("186.30");
      await field("Description").fill(description);
      await page.getByRole("button", { name: /Recurring/ }).click();
      await page.getByRole("option", { name: /every June/ }).click();
      await press(nameButton(page, "Save"), { method: "PUT", path: "/expenses/create" });
      await expect(page.getByText("Monday, 08 June 2026", { exact: true })).toBeVisible();
      await expect(page.getByText("📦 Supplies")).toBeVisible();
      // The weekday is left open because it changes with the year, while the day and the month
      // stay the same.
      await expect(page.getByText(/Next Occurrence: \w+, 08 June/)).toBeVisible();

      await nameButton(page, "Edit").click();
      await field("Amount").fill("190");
      await press(nameButton(page, "Save"), { method: "PUT", path: "/expenses/" });
      await expect(page.getByText("RM 190.00")).toBeVisible();
      // Several expenses may carry this description, but only one comes from the receipt. The list
      // has to match in length too, so a save that was repeated and left a second record would
      // fail here.
      expect(listOwn().filter(({ aiExtracted }) => aiExtracted)).toMatchObject([
        { amount: 190, receiptUrls: [expect.stringMatching(/svg$/)] },
      ]);

      await page.getByText("Manage template").click();
      await expect(page.getByText(/will only affect future/)).toBeVisible();
      await nameButton(page, "Edit").click();
      await field("Notes").fill("Ask for the discount");
      await press(nameButton(page, "Save"), { method: "PUT", path: "/recurring/" });
      await expect(nameButton(page, "Edit")).toBeVisible();
      await expect(page.getByText("Ask for the discount")).toBeVisible();
      await nameButton(page, "Edit").click();
      await nameButton(page, "Delete this recurring expense").click();
      // Deleting a template is sent as a PUT, so the fault has to wait for that method.
      await press(nameButton(dialog, "Delete"), { method: "PUT", path: "/recurring/" });
      await expect(page.getByText("(3)")).toBeVisible();
      // The template is gone, but the expenses it has already made stay in the books.
      expect(templatesOf(store).list(businessId).filter(isOwn)).toEqual([]);
      expect(listOwn()).not.toEqual([]);

      await visitWithin(page, "/settings/expenses/categories");
      await nameButton(page, "Add").click();
      // Typed at the keyboard without choosing a field, so this also needs Add to put the cursor
      // into the new row.
      await page.keyboard.type(description);
      await press(nameButton(page, "Save"), { method: "PUT", path: "/settings" });
      await expect(page.getByText("Expense Categories saved")).toBeVisible();
      // Settings belong to a branch, so the key has two parts. If none are stored the list is
      // empty, and the next line fails on its length instead of on a missing record.
      const { categories = [] } = expenseSettingsOf(store).get(businessId, `${businessId}bangsar`) ?? {};
      // Exactly one: a save whose answer was lost must not add the category twice.
      expect(categories.filter(({ name }) => name === description)).toHaveLength(1);

      await visitWithin(page, "/expenses/list");
      await nameButton(page, "More").click();
      await page.getByRole("menuitem", { name: "Download a month's receipts" }).click();
      await dialog.getByRole("button", { name: /Month/ }).click();
      const today = dayOf(now());
      // Taking the day of the month from today gives the last day of the month before. On
      // 2026-06-08 that is 8 days back, 2026-05-31, which is cut to "2026-05". It works for months
      // of any length and across the new year.
      const lastMonth = dateOf(today - Number(dateOf(today).slice(8))).slice(0, 7);
      await page.getByRole("option", { name: MONTH_NAME.format(new Date(lastMonth)) }).click();
      // Started before the press and not awaited yet, because a download that began before anyone
      // listened would be missed.
      const downloading = page.waitForEvent("download");
      // A POST, but treated as a read: when its answers are lost, the screen has to say so, and a
      // second press is expected.
      await press(nameButton(dialog, "Create zip file"), { method: "POST", path: "/jobs" }, true);
      const download = await downloading;
      expect(download.suggestedFilename()).toBe(`expense-bundle_${lastMonth}.zip`);
      const files = unzipSync(readFileSync(await download.path()));
      // A file missing from the zip becomes an empty text, so the check fails on its contents
      // rather than with an error from the conversion.
      expect(strFromU8(files[`${lastMonth}-05_electricity.pdf`] ?? new Uint8Array())).toMatch(/^%PDF/);
      expect(Object.keys(files).filter((name) => !name.startsWith(lastMonth))).toEqual([]);
      await page.keyboard.press("Escape");

      // Counted afresh in each round, as earlier rounds have already added and deleted expenses.
      const before = expensesOf(store).count(businessId);
      const rows = page.getByRole("row");
      // `nth` counts from 0, and row 0 is the header, so these are the first three expenses.
      for (const place of [1, 2, 3]) await rows.nth(place).getByRole("checkbox").check();
      faults.lift();
      // The fault is set by hand because `press` would repeat only the last click, while a second
      // try here has to begin at the menu.
      faults.add({ method: "POST", path: "/expenses/bangsar-", ...fault });
      const deleteTicked = async () => {
        await nameButton(page, "More").click();
        await page.getByRole("menuitem", { name: "Delete" }).click();
        await nameButton(dialog, "Delete").click();
      };
      await deleteTicked();
      if (fault.kind === "refuse") {
        await expect(page.getByText("Not today")).toBeVisible();
        // Of three deletions one was refused, so that row alone stays ticked. The second try then
        // deletes just that one, which brings the total to three.
        await expect(page.locator("tbody").getByRole("checkbox", { checked: true })).toHaveCount(1);
        await deleteTicked();
      }
      await expect(page.getByText("Expense successfully deleted")).toBeVisible();
      expect(expensesOf(store).count(businessId)).toBe(before - 3);
    }
  },
);

journey(
  "Gurney has the built-in categories, and who may only edit there finds no way to delete",
  async ({ browser, dashboard }) => {
    // Opens a page of its own, since the role differs from the one the journeys in this file
    // otherwise use.
    const page = await openDashboard(browser, dashboard.address, {
      as: "branchAdmin",
      reducedMotion: "reduce",
      fetchAhead: false,
    });
    await page.goto("/expenses/list");
    await nameButton(page, "Bangsar").click();
    await page.getByRole("dialog").getByText("Gurney, Penang").click();
    await page.keyboard.press("Escape");
    // Late in a month the rent is too far down to be drawn.
    await page.getByRole("searchbox").fill("Shop rent");
    await expect(page.getByRole("row").filter({ hasText: "RM 2880.00" }).first()).toContainText("🏠 Rent");
    await nameButton(page, "More").click();
    // Waits for the menu to be drawn. The next check looks for something absent and would pass at
    // once on a menu that is not there yet.
    await expect(page.getByRole("menuitem", { name: "Download all" })).toBeVisible();
    await expect(page.getByRole("menuitem", { name: /Delete/ })).toHaveCount(0);
    await page.keyboard.press("Escape");
    await page.getByRole("link", { name: "Shop rent" }).first().click();
    await expect(page.getByText("Manage template")).toBeVisible();
    await expect(page.getByText("🏠 Rent")).toBeVisible();
    // No two pages in a row have the same button, which thus tells that the next one is drawn.
    for (const [address, shown] of [
      [page.url(), "Edit"],
      [`${page.url()}/edit`, "Save"],
      ["/expenses/templates", "Create Expense"],
      ["/expenses/templates/gurney-rent/edit", "Save"],
    ] as const) {
      await visitWithin(page, address);
      await expect(nameButton(page, shown)).toBeVisible();
      // Finds names that begin with "Delete", or are just "More". It comes after the wait for the
      // shown button, as an undrawn page has neither.
      await expect(page.getByRole("button", { name: /^Delete|^More$/ })).toHaveCount(0);
    }
    await leave(page);

    const cashier = await openDashboard(browser, dashboard.address, {
      as: "cashier",
      fetchAhead: false,
    });
    await cashier.goto("/expenses/overview");
    // Someone without access is told so on the page itself, and the menu offers no link that leads
    // there.
    await expect(cashier.getByText(/don't have access/)).toBeVisible();
    await expect(cashier.locator('nav a[href^="/expenses"]')).toHaveCount(0);
    await leave(cashier);
  },
);
