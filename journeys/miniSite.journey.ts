// The owner of a business without a website builds one, while the platform refuses and loses answers.
import { DEMO_BUSINESS_ID as businessId } from "../platform/seed/demo/DEMO_BUSINESS.ts";
import { clientSettingsOf } from "../platform/services/integrationCalls.ts";
import { shelfOf } from "../platform/shelfOf.ts";
import { expect, journey } from "./journey.ts";
import { nameButton } from "./saleSteps.ts";

journey.override("visit", { as: "owner" });

journey(
  "what the builder's preview shows is stored whole, and Back leaves the builder",
  async ({ page, dashboard }) => {
    const { store, faults } = dashboard.platform;
    const looks = shelfOf(store, "settings");
    const behaviour = clientSettingsOf(store);
    // Looks and behaviour are kept in two shelves; both entries have to go for the business to
    // count as one without a website.
    looks.remove(businessId, "W_C_1");
    behaviour.remove(businessId, "bookingWebsite");

    // Gives the browser a page for Back to return to at the end.
    await page.goto("/settings/all");
    faults.add({ method: "GET", path: "/s/W_C_1", kind: "refuse", status: 409 });
    await page.goto("/settings/miniprogram/customisation");
    await expect(nameButton(page, "Try again")).toBeVisible();
    // While the settings could not be read there must be no way to save, or defaults might
    // overwrite what is stored.
    await expect(nameButton(page, "Save")).toHaveCount(0);
    faults.lift();
    await nameButton(page, "Try again").click();

    await page.getByTestId("device-preview").getByText("Promotional Message").click();
    await page.locator("[contenteditable=true]").fill("Open again on Monday");
    await nameButton(page, "Appearance Settings").click();
    await nameButton(page, "Theme").click();
    await page.getByRole("textbox", { name: "Primary color" }).fill("#123456");
    await page.keyboard.press("Tab");
    await nameButton(page, "Preview").click();
    const site = page.frameLocator("iframe[title=Preview]");
    await expect(site.getByText("Open again on Monday")).toBeVisible();
    // The colour typed as #123456 is reported in decimal: 12, 34 and 56 in hexadecimal are 18, 52
    // and 86.
    await expect(site.locator("summary").first()).toHaveCSS("color", "rgb(18, 52, 86)");
    // The preview already shows the changes, yet nothing may be stored before Save.
    expect(looks.get(businessId, "W_C_1")).toBeUndefined();

    // Saving writes to both shelves, and each write loses its answer once; the page must still end
    // with a success.
    faults.add({ method: "PUT", path: "/s/W_C_1", kind: "cut", times: 1 });
    faults.add({ method: "PUT", path: "/client/settings/", kind: "cut", times: 1 });
    await nameButton(page, "Save").click();
    await expect(page.getByText("Miniprogram Settings saved")).toBeVisible();
    const saved = looks.get(businessId, "W_C_1");
    // The secondary colour was never touched here, so finding it shows that the whole theme is
    // stored and not just the change.
    expect(saved).toMatchObject({
      version: 2.1,
      theme: { colorPrimary: "#123456", colorSecondary: "#FFFFFF" },
    });
    expect(behaviour.get(businessId, "bookingWebsite")).toMatchObject({
      msg_promotion: expect.stringContaining("Open again on Monday"),
      default_countryCode: "MY",
    });

    await page.reload();
    // The address names the open panel, which is how a reload returns to it.
    await expect(page).toHaveURL(/panelId=dGhlbWUtc2V0dGluZ3M=$/);
    await expect(page.getByRole("textbox", { name: "Primary color" })).toHaveValue("#123456");
    // A single step back has to leave the builder, so moving between its panels may not add
    // entries to the history.
    await page.goBack();
    await expect(page).toHaveURL(/\/settings\/all$/);
  },
);
