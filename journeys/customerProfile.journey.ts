// One customer from the first visit to the last, with a platform that refuses, is slow, and loses its answers.
import type { Locator, Page } from "playwright";
import type { Fault } from "../platform/faults.ts";
import { DEMO_BUSINESS } from "../platform/seed/demo/DEMO_BUSINESS.ts";
import { shelfOf } from "../platform/shelfOf.ts";
import { expect, journey } from "./journey.ts";

const { businessId } = DEMO_BUSINESS;

/**
 * A fault may leave these two out, but here both are required, so that the trouble hits one write
 * and not the reads around it.
 */
type Call = Required<Pick<Fault, "method" | "path">>;

/** What happens to each write. */
const TROUBLES: Record<string, Omit<Fault, "path">> = {
  "refuses a call": { kind: "refuse", status: 409, body: { message: "Not today" }, times: 1 },
  "is slow": { kind: "delay", milliseconds: 1000, times: 1 },
  // On a connection that breaks without any answer, the browser sends the call again by itself.
  "drops an answer": { kind: "drop", times: 1 },
  "drops every answer": { kind: "drop" },
  "cuts an answer off": { kind: "cut", times: 1 },
};

const nameButton = (page: Page | Locator, name: string) => page.getByRole("button", { name, exact: true });

journey.override("visit", { as: "owner" });

// Runs the whole story once for each trouble, with its name put in place of `%s`.
journey.for(Object.entries(TROUBLES))(
  "every screen tells the truth when the platform %s",
  // A merge alone takes six seconds.
  { timeout: 120_000 },
  async ([trouble, fault], { page, dashboard }) => {
    const customerName = "Nur Aina binti Test";
    const { platform } = dashboard;
    // Reads the store anew at each call. It goes by the name, as the page creates the record and
    // the journey does not know its id.
    const listRecords = () =>
      shelfOf(platform.store, "customers")
        .list(businessId)
        .filter((customer) => customer.customerName === customerName);

    /** Runs into the trouble, and tries again where that was said to help. */
    async function press(button: Locator, call: Call): Promise<void> {
      // The last trouble is cleared first, since "drops every answer" has no end of its own and a
      // limited one may not have been used up.
      platform.faults.lift();
      platform.faults.add({ ...call, ...fault });
      await button.click();
      // Only a refusal is shown to the user and needs a second click, which passes because the
      // fault was good for one call. In the other cases a single click has to be enough, but for
      // the combining below.
      if (trouble !== "refuses a call") return;
      await expect(page.getByRole("alert").filter({ hasText: "Not today" })).toBeVisible();
      await button.click();
    }

    await page.goto("/customers/create");
    await page.getByRole("textbox", { name: "Name" }).fill(customerName);
    await press(nameButton(page, "Save"), { method: "PUT", path: "/customers" });
    await expect(page.getByRole("heading", { name: customerName, level: 1 })).toBeVisible();
    // A customer whose saving was answered badly must not be written down twice.
    expect(listRecords()).toHaveLength(1);

    const dialog = page.getByRole("dialog");
    await nameButton(page, "Edit Remarks").click();
    await dialog.getByRole("textbox").fill("Allergic to latex");
    await press(nameButton(dialog, "Save"), { method: "PUT", path: "/customers" });
    await expect(dialog).toBeHidden();
    await expect(page.getByText("Allergic to latex")).toBeVisible();

    await page.getByText("RM 0.00").first().click();
    await nameButton(dialog, "Calculate").click();
    await dialog.getByRole("textbox").fill("20");
    await press(nameButton(dialog, "Save"), { method: "POST", path: "/redeemables/credit" });
    await expect(dialog).toBeHidden();
    await expect(page.getByText("RM 20.00")).toBeVisible();

    await page.getByRole("textbox", { name: "Add notes here" }).click();
    await page.keyboard.type("Copper, 20 minutes");
    await press(nameButton(page, "Save"), { method: "POST", path: "/note" });
    await expect(nameButton(page, "Save")).toBeHidden();
    await expect(page.getByRole("article")).toHaveText(/Copper, 20 minutes/);
    // Balance and notes show that nothing was done twice: a credit of 20 that was booked again
    // would make 40, and a repeated note would lengthen the list.
    expect(listRecords()).toMatchObject([
      { note: "Allergic to latex", balance: 20, notes: [{ text: "<p>Copper, 20 minutes</p>" }] },
    ]);

    // A second record of the same name, put straight into the store. Its 15 and the 20 from above
    // make the RM 35.00 that is expected after combining.
    const double = { customerId: "double", businessId, customerName, balance: 15 };
    shelfOf(platform.store, "customers").put(businessId, double.customerId, double);
    await page.goto("/customers/list");
    await page.getByRole("searchbox").fill(customerName);
    await expect(page.getByText("(2)")).toBeVisible();
    // Row 0 holds the headings, so the two customers are rows 1 and 2.
    for (const place of [1, 2]) await page.getByRole("row").nth(place).getByRole("checkbox").check();
    await nameButton(page, "More").click();
    await page.getByRole("menuitem", { name: "Combine Records" }).click();
    await dialog.getByRole("radio").first().check();
    await press(nameButton(dialog, "Combine Records"), { method: "POST", path: "/combine" });
    if (trouble === "drops every answer") {
      // Only an answer names the job, so nobody can tell yet. The next try follows the same one.
      await expect(dialog.getByText(/may or may not have been saved/)).toBeVisible();
      // `press` clicked only once here, so this second click, now without the fault, is what
      // brings the answer.
      platform.faults.lift();
      await nameButton(dialog, "Combine Records").click();
    }
    await expect(page.getByText("(1 / 1)")).toBeVisible({ timeout: 30_000 });
    await expect(dialog).toBeHidden();
    // Some troubles lead to a second click on Combine Records. It must not start a second job.
    expect(platform.store.shelf("combineJobs").count(businessId)).toBe(1);
    await page.getByRole("link", { name: customerName }).click();
    await expect(page.getByText("RM 35.00")).toBeVisible();
    await expect(page.getByRole("article")).toHaveText(/Copper, 20 minutes/);

    await nameButton(page, "More").click();
    await page.getByRole("menuitem", { name: "Delete Customer" }).click();
    await dialog.getByRole("checkbox", { name: "Also delete all credits and vouchers" }).check();
    // The path ends in a slash because the id of the customer follows it.
    await press(nameButton(dialog, "Continue"), { method: "DELETE", path: "/customers/" });
    await expect(page.getByText("Customer successfully deleted")).toBeVisible();
    await expect(page).toHaveURL(/\/customers\/list$/);
    // Checked in the store and then in the list, so neither a record that stayed nor a row that
    // lingers goes unnoticed.
    expect(listRecords()).toEqual([]);
    await page.getByRole("searchbox").first().fill(customerName);
    await expect(page.getByText("(0)")).toBeVisible();
    await expect(page.getByRole("row", { name: customerName })).toBeHidden();
  },
);
