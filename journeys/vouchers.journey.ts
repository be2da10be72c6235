// A voucher from the catalogue into a customer's hands and out again, with a platform that refuses, is slow, and loses its answers.
import type { Locator, Page } from "playwright";
import type { Fault } from "../platform/faults.ts";
import { DEMO_BUSINESS_ID as businessId } from "../platform/seed/demo/DEMO_BUSINESS.ts";
import { vouchersOf } from "../platform/services/offerCalls.ts";
import { shelfOf } from "../platform/shelfOf.ts";
import { expect, journey } from "./journey.ts";
import { PICTURE, TROUBLES } from "./troubles.ts";

/**
 * Both the catalogue and the customer's list are checked by this name, so no voucher of the demo
 * data may carry it.
 */
const NAME = "Deepavali treat";

const nameButton = (page: Page | Locator, name: string) => page.getByRole("button", { name, exact: true });

journey.override("visit", { as: "owner" });

// Each trouble gets a run of its own. The key fills the title, and only the fault itself is used
// below.
journey.for(Object.entries(TROUBLES))(
  "a voucher is made, granted, corrected and deleted once when the platform %s",
  async ([, fault], { page, dashboard: { platform } }) => {
    const customers = shelfOf(platform.store, "customers");
    // Written straight into the store under a known id, so that addresses and the call below can
    // be spelled out. The customer starts without vouchers.
    customers.put(businessId, "devi", { businessId, customerId: "devi", customerName: "Devi Test" });
    // Reads the store anew on each call, so a voucher that was created twice after a lost answer
    // would appear as two.
    const listOffered = () =>
      vouchersOf(platform.store)
        .list(businessId)
        .filter(({ name }) => name === NAME);
    const listHeld = () => customers.get(businessId, "devi")?.vouchers ?? [];
    // Granting, correcting and deleting all go through this one call, so the same fault fits the
    // three of them.
    const heldCall = { method: "POST", path: "/c/devi/redeemables/voucher" };
    const save = () => nameButton(page, "Save").click();

    /** Runs into the trouble, and tries again where that was said to help. */
    async function attempt(act: () => Promise<void>, call: Pick<Fault, "method" | "path">): Promise<void> {
      // Clears what the previous step left behind. The fault without a limit on its times would
      // otherwise still be in force.
      platform.faults.lift();
      platform.faults.add({ ...call, ...fault });
      const before = [listOffered(), listHeld()];
      await act();
      // Slow or lost answers must be overcome without the person's help, so `act` runs once and
      // the caller checks the result. After a refusal the records must be as before, and the
      // second run gets through because the fault applied only once.
      if (fault.kind !== "refuse") return;
      await expect(page.getByText("Not today")).toBeVisible();
      expect([listOffered(), listHeld()]).toEqual(before);
      await act();
    }

    await page.goto("/catalogues/vouchers");
    await nameButton(page, "Create voucher").click();
    await page.getByRole("textbox", { name: "Name" }).fill(NAME);
    await page.getByRole("textbox", { name: "Percentage" }).fill("30");
    await page.locator("input[type=file]").setInputFiles(PICTURE);
    await attempt(save, { method: "PUT", path: "/vouchers/" });
    await expect(page.getByText("Voucher saved")).toBeVisible();
    expect(listOffered()).toMatchObject([{ discountOfferPercentage: 30, imageUrl: expect.any(String) }]);
    const [offered] = listOffered();
    await expect(page).toHaveURL(new RegExp(`/vouchers/details/${offered?.voucherId}$`));
    // A picture that could not be loaded has a natural width of 0, so this proves that the file
    // arrived and not merely that its address was saved.
    await expect(page.locator(`img[src="${offered?.imageUrl}"]`)).toHaveJSProperty("naturalWidth", 1);

    await page.goto("/customers/details/devi/redeemable/vouchers/details/create");
    await nameButton(page, "Add").click();
    await page.getByRole("button", { name: /Voucher$/ }).click();
    await page.getByRole("option", { name: NAME }).click();
    await page.getByRole("textbox", { name: "Quantity" }).fill("3");
    await attempt(save, heldCall);
    await expect(page).toHaveURL(/redeemable\/vouchers(\?|$)/);
    await expect(page.getByText("3 / 3").first()).toBeVisible();
    expect(listHeld()).toMatchObject([{ count: 3, voucher: { name: NAME } }]);

    await page.goto(
      `/customers/details/devi/redeemable/vouchers/details/${listHeld()[0]?.customerVoucherId}`,
    );
    await page.getByRole("textbox", { name: /Current count/i }).fill("2");
    await attempt(save, heldCall);
    await expect(page.getByText("Voucher successfully updated")).toBeVisible();
    await expect(nameButton(page, "Cancel")).toBeDisabled();
    // The correction changes what is left and not what was granted: 2 of the original 3 remain.
    expect(listHeld()).toMatchObject([{ count: 2, ori_count: 3 }]);

    await page.goto("/customers/redeemables/vouchers");
    await page.getByRole("searchbox").fill(NAME);
    await expect(page.getByText("(1)")).toBeVisible();
    const row = page.getByRole("row", { name: NAME });
    await expect(row).toContainText("Devi Test");
    await row.getByRole("checkbox").check();
    const dialog = page.getByRole("dialog");
    // Runs twice when the first call is refused. The dialog may still be open by then, and in that
    // case only the press on "Delete" is repeated.
    await attempt(async () => {
      if (await dialog.isHidden()) {
        await nameButton(page, "More").click();
        await page.getByRole("menuitem", { name: "Delete" }).click();
      }
      await nameButton(dialog, "Delete").click();
    }, heldCall);
    await expect(page.getByText(/successfully deleted/)).toBeVisible();
    await expect(row).toBeHidden();
    expect(listHeld()).toEqual([]);
    // Only what the customer held is gone. The voucher itself stays in the catalogue, and still
    // just once.
    expect(listOffered()).toHaveLength(1);
  },
);
