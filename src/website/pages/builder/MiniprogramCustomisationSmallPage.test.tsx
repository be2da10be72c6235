/*
 * Walks through one visit on a phone-sized screen: press a section, type in its drawer, close it,
 * use the tools and save. The stored panel is written after the device is cleared and before the
 * page opens, so that the visit starts with it.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { button, openSettings, textbox } from "../../../testing/openSettings.tsx";
import { clearDevice, signIn } from "../../../testing/sessionTestTools.tsx";
import { MiniprogramCustomisationSmallPage } from "./MiniprogramCustomisationSmallPage.tsx";
import { MiniprogramCustomisationProvider } from "./state/MiniprogramCustomisationProvider.tsx";

const HREF = ROUTES.SETTINGS_MINIPROGRAM_CUSTOMISATION;

test("on a phone a section's settings open in a drawer, and what was typed there can be looked at and saved", async () => {
  await clearDevice();
  await signIn("aisyah");
  await page.viewport(390, 844);
  // The panel of an earlier visit, or of the address: the press below opens it all the same.
  localStorage.setItem(
    "orvella-miniprogram-customisation-storage",
    JSON.stringify({ state: { panelId: "contact-us" }, version: 1 }),
  );
  const { save } = await openSettings(HREF, {
    [HREF]: () => (
      <MiniprogramCustomisationProvider>
        <MiniprogramCustomisationSmallPage />
      </MiniprogramCustomisationProvider>
    ),
  });
  await page.getByTestId("device-preview").getByText("Contact us").click();
  await textbox("Facebook").fill("https://facebook.example/melati");
  // Closing takes the field away but must not lose its text. The drawer lies inside
  // BuilderFormFrame, which stays in place, so the change is still waiting to be saved.
  await button("Close").click();
  await expect.element(page.getByText("Unsaved changes")).toBeVisible();
  // The bar with Save leaves the tools free.
  await page.getByTestId("screen-size-select").click();
  await page.getByTestId("orientation-toggle").click();
  await save("Miniprogram Settings saved");
});
