// Records come over from elsewhere, everybody's work leaves a trace, and old pictures go.
import type { Locator, Page } from "playwright";
import { auditOf } from "../platform/audit/auditLog.ts";
import { DEMO_BUSINESS_ID as businessId } from "../platform/seed/demo/DEMO_BUSINESS.ts";
import { shelfOf } from "../platform/shelfOf.ts";
import { openDashboard } from "../tools/browser/openDashboard.ts";
import { choose, download, press } from "./fileSteps.ts";
import { expect, journey, leave } from "./journey.ts";
import { TROUBLES } from "./troubles.ts";
import { visitWithin } from "./visitWithin.ts";

// Applies to each journey here that takes the `page` fixture. The last journey needs a different
// role and therefore opens a page of its own.
journey.override("visit", { as: "owner" });

const button = (page: Page | Locator, name: string | RegExp) =>
  page.getByRole("button", { name, exact: true });

/**
 * Puts the file straight into the input, so no file chooser has to be handled. Every upload is
 * declared as `text/csv`, even when the bytes are something else, so a refusal can't come from the
 * declared type.
 */
const upload = (page: Page, content: string | Buffer, name = "records.csv") =>
  page.locator("input[type=file]").setInputFiles({
    name,
    mimeType: "text/csv",
    buffer: Buffer.from(content),
  });

/** What one of the records is called, and where they are listed. */
const EXAMPLES = [
  ["generic/customers", "Nadia binti Yusri", "/customers/list"],
  ["generic/services", "Express Hair Wash", "/catalogues/services"],
  ["generic/products", "Rose Hand Cream", "/catalogues/products"],
  ["generic/packages", "10x Hair Wash Package", "/catalogues/packages"],
  ["fresha/customers", "Sofea binti Halim", "/customers/list"],
  ["tunai/customers", "Izzati binti Razak", "/customers/list"],
  ["aoikumo/customers", "Ho Pei Yee", "/customers/list"],
  ["ebteq/customers", "Liew Zi Yang", "/customers/list"],
  ["fresha/appointments", "Melissa Petersen", "/appointments/table"],
] as const;

journey(
  "each example file can be imported as it is, and its records stand in their list",
  { timeout: 300_000 },
  async ({ page }) => {
    await page.goto("/tools/upload");
    for (const [format, name, list] of EXAMPLES) {
      await visitWithin(page, `/tools/upload/${format}`);
      // What the page hands out goes back in unchanged and under its own file name, so an example
      // that drifts away from what its importer accepts fails here.
      const example = await download(page, () => press(page, "Download example"));
      await upload(page, example.content, example.name);
      await page
        .getByRole("main")
        .getByRole("button", { name: /^Import / })
        .click();
      // Each example has to hold exactly three data rows, all of them valid. An example with a
      // fourth row needs new numbers here and in the next two steps.
      await expect(page.getByText("3 of 3 rows are valid")).toBeVisible();
      await press(page, "Confirm Import (3 rows)");
      await expect(page.getByRole("status").getByText("Successfully imported 3 items")).toBeVisible();
      await visitWithin(page, list);
      // The search narrows the list, so the record needn't be on its first page. `first()` is
      // there because a locator that matches several rows would fail the check.
      await page.getByRole("searchbox").fill(name);
      await expect(page.getByRole("row").filter({ hasText: name }).first()).toBeVisible();
    }
  },
);

journey(
  "whoever leaves during an import hears of its end, and finds it in the audit log",
  async ({ page, dashboard }) => {
    const { store, faults } = dashboard.platform;
    const customers = shelfOf(store, "customers");
    const before = customers.count(businessId);
    // Every fourth row lacks its name: rows 3, 7 and so on up to 99 become ",0", while row 4
    // becomes "Guest 4,0". That makes 25 invalid rows and 75 valid ones, the numbers checked
    // below.
    const rows = Array.from({ length: 100 }, (_, row) => (row % 4 === 3 ? ",0" : `Guest ${row},0`));
    await page.goto("/tools/upload/generic/customers");
    await upload(page, `name,balance\n${rows.join("\n")}`);
    await press(page, "Import Customers");
    await expect(page.getByText("75 of 100 rows are valid")).toBeVisible();
    // Of the 25 skipped rows, 20 are listed one by one and the remaining 5 are summed up in a
    // single line.
    await expect(page.getByText(/^Row \d+: The name is missing$/)).toHaveCount(20);
    await expect(page.getByText("...and 5 more skipped rows")).toBeVisible();
    // Validation alone must not write anything. The count may only change once the import has been
    // confirmed.
    expect(customers.count(businessId)).toBe(before);

    // Holds back one answer about the status for two seconds, so that the page is still waiting
    // when it is left. It has to be in place before the import is confirmed, or the first question
    // could slip through.
    faults.add({ path: "/status", kind: "delay", milliseconds: 2000, times: 1 });
    await press(page, "Confirm Import (75 rows)");
    await expect(page.getByText("Waiting for processing to start...")).toBeVisible();
    // Changes the address without loading the program anew, so whatever follows the import keeps
    // running. With `goto` this would become the case of the next journey.
    await visitWithin(page, "/tools/audit");
    await expect(page.getByText("Successfully imported 75 items")).toBeVisible();
    expect(customers.count(businessId)).toBe(before + 75);
    // The log was opened while the import was still under way, so it is read again before its
    // entry is expected. Row 0 holds the headings, which makes row 1 the newest entry. The whole
    // import leaves one entry, not one for each of its 75 records.
    await press(page, "Reload");
    await expect(page.getByRole("row").nth(1)).toContainText("Imported 75 customers");
    await expect(page.getByText("Imported 75 customers")).toHaveCount(1);

    await visitWithin(page, "/tools/upload/generic/customers");
    // The latter two are binary content under the name and type of a CSV file, so only the bytes
    // can give them away. Each kind of refusal has its own reason, and none of them may add a
    // customer.
    for (const [content, reason] of [
      ["", "The file is empty"],
      [Buffer.from([0x50, 0x4b, 3, 4, 20]), "Spreadsheet files cannot be read here"],
      [Buffer.from([0x89, 0x50, 0x4e, 0x47, 0, 0]), "This is no CSV file"],
    ] as const) {
      await upload(page, content);
      await press(page, "Import Customers");
      await expect(page.getByRole("alert")).toContainText(reason);
      // Takes the refused file out again, so that the next alert belongs to the next file.
      await press(page, "Remove");
    }
    expect(customers.count(businessId)).toBe(before + 75);
  },
);

journey(
  "whoever loads the page anew during an import hears of its end, and finds the records in their list",
  async ({ page, dashboard }) => {
    // The list is read once before the import. Afterwards it must show the new records and not
    // what was seen here.
    await page.goto("/catalogues/services");
    await expect(page.getByRole("row").nth(1)).toBeVisible();
    await visitWithin(page, "/tools/upload/generic/services");
    // Numbering starts at 0, so "Ritual 1999" is the last of the 2000 rows. Finding it later shows
    // that the import got to its end.
    const rows = Array.from({ length: 2000 }, (_, row) => `Ritual ${row},${row}`);
    await upload(page, `Name,Price\n${rows.join("\n")}`);
    await press(page, "Import Services");
    // The first page never learns of the end.
    dashboard.platform.faults.add({ path: "/status", kind: "refuse", status: 503, times: 1 });
    // The wait is set up before the press, as a request that goes out earlier would be missed. The
    // reload then comes only after the first page has asked, and that question uses up the single
    // refusal.
    const asked = page.waitForRequest((request) => request.url().endsWith("/status"));
    await press(page, "Confirm Import (2000 rows)");
    await asked;
    await page.reload();
    await expect(page.getByText("Successfully imported 2000 items")).toBeVisible();
    await visitWithin(page, "/catalogues/services");
    await page.getByRole("searchbox").fill("Ritual 1999");
    await expect(page.getByRole("row").filter({ hasText: "Ritual 1999" })).toBeVisible();
  },
);

journey("a new name and a void stand at the top of the log, as they are", async ({ page, dashboard }) => {
  // Looks like markup on purpose. If the log treated names as part of its text template, the tags
  // would vanish or break the entry. The table, the downloaded file and the link must all show the
  // name letter for letter.
  const name = "</1><b>x";
  await page.goto("/customers/details/customer-9");
  await choose(page, "Edit customer");
  const dialog = page.getByRole("dialog");
  await dialog.getByRole("textbox", { name: "Name" }).fill(name);
  await press(page, "Save");
  await expect(dialog).toHaveCount(0);
  // Takes the newest payment of the branch that is paid and is no deposit, looking at the latest
  // 20 only. A demo day without such a payment among them would leave `sale` undefined.
  const [sale] = shelfOf(dashboard.platform.store, "payments")
    .list(businessId, { newestFirst: true, branchId: "bangsar", limit: 20 })
    .filter(({ status, purpose }) => status === "PAID" && purpose === "GENERAL");
  // The log names a payment by the second part of its id: "a|1042" would appear as 1042.
  const number = sale?.paymentId.split("|")[1] ?? "";
  await visitWithin(page, `/transactions/payments/details/${sale?.paymentId}`);
  await choose(page, "Void");
  await press(page, "Void");
  await expect(page.getByText(/This payment has been voided/)).toBeVisible();

  // Listening starts before the visit, so that the first request for the log is the one examined.
  // It has to ask for the range from 0 on and without filters.
  const asked = page.waitForRequest((request) => request.url().endsWith("/audit"));
  await visitWithin(page, "/tools/audit");
  expect((await asked).postDataJSON()).toMatchObject({ startAt: 0, endAt: 1_111_111_111_111, filters: [] });
  // Row 0 holds the headings. The void came after the change of name, so it stands in row 1 and
  // the name in row 2.
  const rows = page.getByRole("row");
  await expect(rows.nth(1)).toContainText(`Voided payment ${number}`);
  await expect(rows.nth(2)).toContainText(`Updated customer ${name}`);
  await expect(rows.nth(2)).toContainText("Nurul Aisyah binti Rahman");
  const { content } = await download(page, () => choose(page, "Download all"));
  // `trim` drops a line break at the end, which would otherwise count as an empty line. What
  // remains is one line of headings and one for each entry in the store: 40 entries make 41 lines.
  // So the download must not stop at the rows the table has loaded.
  const lines = content.toString().trim().split("\r\n");
  expect(lines).toHaveLength(1 + auditOf(dashboard.platform.store).count(businessId));
  expect(lines[2]).toContain(`Updated customer ${name}`);
  await rows.nth(2).getByRole("link", { name }).click();
  await expect(page).toHaveURL("/customers/details/customer-9");
});

journey(
  "nothing passes as empty, complete or imported while the platform makes trouble",
  { timeout: 300_000 },
  async ({ page, dashboard }) => {
    const { faults, store } = dashboard.platform;
    const customers = shelfOf(store, "customers");
    // Counts by name, so an import that ran twice after a lost answer would show up as 2.
    const countOwn = (name: string) =>
      customers.list(businessId).filter(({ customerName }) => customerName === name).length;
    const trouble = page.getByText(/Not today|could not reach|may still be running/).first();
    await page.goto("/tools/upload");
    for (const [round, fault] of Object.values(TROUBLES).entries()) {
      // True where the trouble passes without the person having to act: a slow answer, or a single
      // lost one. A refusal and answers that are lost every time must be shown on the screen
      // instead.
      const isSettled = fault.kind === "delay" || (fault.kind === "drop" && fault.times === 1);
      /** A refused list is read again by itself, so it has to be refused until it gives up. */
      async function runInto(path: string, act: () => Promise<void>, isList = false): Promise<void> {
        faults.lift();
        faults.add({ path, ...fault, times: isList && fault.kind === "refuse" ? undefined : fault.times });
        await act();
        if (!isSettled) await expect(isList ? button(page, "Try again") : trouble).toBeVisible();
        // Lifted only after the trouble has been seen, so that the next attempt meets a platform
        // that works.
        faults.lift();
      }

      const name = `Troubled guest ${round}`;
      const chooseFile = async () => {
        await upload(page, `name\n${name}`);
        await press(page, "Import Customers");
      };
      await visitWithin(page, "/tools/upload/generic/customers");
      await runInto("/migration/validate", chooseFile);
      if (!isSettled) {
        await expect(page.getByText("Validation Complete")).toHaveCount(0);
        await press(page, "Remove");
        await chooseFile();
      }
      // Where the answer to the start is lost, the import is found and followed.
      const isImported = fault.kind !== "refuse";
      // Not done through `runInto`, because lost answers must not end in a message of trouble
      // here. Only the refusal does; the slow call and both kinds of lost answer have to end in
      // exactly one imported record.
      faults.add({ path: "/migration/start", ...fault });
      await press(page, "Confirm Import (1 rows)");
      await expect(
        isImported ? page.getByRole("status").getByText("Successfully imported 1 items") : trouble,
      ).toBeVisible();
      faults.lift();
      expect(countOwn(name)).toBe(isImported ? 1 : 0);

      await runInto("/audit", () => visitWithin(page, "/tools/audit"), true);
      if (!isSettled) {
        await expect(page.getByText("No entries yet")).toHaveCount(0);
        await press(page, "Try again");
      }
      await expect(page.getByRole("row").nth(3)).toBeVisible();

      await visitWithin(page, "/tools/media");
      await page.getByRole("button", { name: /Filter by purpose/ }).click();
      // Each of them is a list that has not been read before.
      const purpose = ["Profile picture", "Service image", "Product image", "Package image"][round];
      // `round` runs from 0 to 3, one purpose for each of the four troubles. A fifth trouble would
      // need a fifth purpose, since an undefined name matches any option.
      const choosePurpose = () => page.getByRole("option", { name: purpose }).click();
      await runInto("/assets/list", choosePurpose, true);
      if (!isSettled) {
        await expect(page.getByText("No media assets found")).toHaveCount(0);
        await press(page, "Try again");
      }
      await expect(page.getByText(purpose ?? "").nth(1)).toBeVisible();
      const files = store.shelf("assets").count(businessId);
      await button(page.getByRole("main"), "Delete").first().click();
      const confirm = button(page.getByRole("dialog"), "Delete");
      await runInto("/assets/", () => confirm.click());
      // Where answers are lost, the first press may already have deleted the file. The second must
      // then close the dialog all the same, and the count below may drop by one only.
      if (!isSettled) await confirm.click();
      await expect(page.getByRole("dialog")).toHaveCount(0);
      expect(store.shelf("assets").count(businessId)).toBe(files - 1);
    }
  },
);

journey("a file deleted from the library also leaves its customer's page", async ({ page, dashboard }) => {
  const [file] = dashboard.platform.store
    .shelf<{ assetId: string; customerId?: string }>("assets")
    .list(businessId, { newestFirst: true })
    .filter(({ customerId }) => customerId);
  const picture = page.locator(`img[src*="/${file?.assetId}."]`);
  const openFiles = async () => {
    await visitWithin(page, `/customers/details/${file?.customerId}`);
    await page.getByText("Media", { exact: true }).click();
    // The number of items shows that the list has arrived. Without this wait, the check that the
    // picture is gone could pass on a page that is still loading.
    await expect(page.getByText(/^\d+ items$/)).toBeVisible();
  };
  await page.goto("/home");
  // Opened once before the deletion, so that the program already knows the customer's files. All
  // later moves stay within the same running program, and the second look would reveal a list that
  // wasn't renewed.
  await openFiles();
  await expect(picture).toBeVisible();

  await visitWithin(page, "/tools/media");
  await page.getByRole("button", { name: /Filter by purpose/ }).click();
  await page.getByRole("option", { name: "Note image" }).click();
  // Picks the entry by its picture, not by its place in the list, so the deleted file is the one
  // the customer's page showed.
  await button(page.getByRole("listitem").filter({ has: picture }), "Delete").click();
  await button(page.getByRole("dialog"), "Delete").click();
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await openFiles();
  await expect(picture).toHaveCount(0);
});

journey("a stylist gets into none of the tools", async ({ browser, dashboard }) => {
  const stylist = await openDashboard(browser, dashboard.address, { as: "stylist", fetchAhead: false });
  // A full load has to come first, because `visitWithin` builds on the history entry of a program
  // that is already running.
  await stylist.goto("/tools/audit");
  for (const address of ["/tools/audit", "/tools/media", "/tools/upload", "/settings/business/audit"]) {
    await visitWithin(stylist, address);
    await expect(stylist.getByText(/don't have access/)).toBeVisible();
  }
  await leave(stylist);
});
