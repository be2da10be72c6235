/*
 * Opens a list, a record and a creation form of the catalogue as a stylist, and expects the
 * refusal each time, with no item and no Save button.
 */
import { expect, journey } from "./journey.ts";

journey.override("visit", { as: "stylist" });

journey("a member without the right to the catalogue sees neither a list nor a record", async ({ page }) => {
  for (const address of ["services", "products/details/daily-shampoo", "packages/create"]) {
    await page.goto(`/catalogues/${address}`);
    await expect(page.getByText(/^You don't have access to this page/)).toBeVisible();
    await expect(
      page.getByText(/Everyday rice|Balayage/).or(page.getByRole("button", { name: "Save" })),
    ).toHaveCount(0);
  }
});
