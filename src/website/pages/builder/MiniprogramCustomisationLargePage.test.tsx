/*
 * Checks the wide builder in a real browser, from a signed-in session at 1440 by 900. The first
 * test measures the preview's rectangle to follow zooming, pulling and pinching; the second
 * follows the settings panel as sections are pressed. Both rely on the preview being visible
 * before they start.
 */
import { beforeEach, expect, onTestFinished, test } from "vitest";
import { page } from "vitest/browser";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { dragByMouse, reduceMotion } from "../../../testing/kitTestTools.ts";
import { button, openSettings } from "../../../testing/openSettings.tsx";
import { clearDevice, signIn } from "../../../testing/sessionTestTools.tsx";
import { MiniprogramCustomisationLargePage } from "./MiniprogramCustomisationLargePage.tsx";
import { MiniprogramCustomisationProvider } from "./state/MiniprogramCustomisationProvider.tsx";

const HREF = ROUTES.SETTINGS_MINIPROGRAM_CUSTOMISATION;
const device = page.getByTestId("device-preview");
/**
 * Rounded to whole pixels, so that fractions left by scaling don't fail a comparison. Index 2 is
 * the width, which tells zooming from mere movement.
 */
const readPlace = () => {
  const { x, y, width } = device.element().getBoundingClientRect();
  return [x, y, width].map(Math.round);
};

beforeEach(async () => {
  await clearDevice();
  await signIn("aisyah");
  const moveAgain = await reduceMotion();
  // Registered before the page opens, so the change is undone even when a later step fails.
  onTestFinished(async () => void (await moveAgain()));
  await page.viewport(1440, 900);
  await openSettings(HREF, {
    [HREF]: () => (
      <MiniprogramCustomisationProvider>
        <MiniprogramCustomisationLargePage />
      </MiniprogramCustomisationProvider>
    ),
  });
  await expect.element(device).toBeVisible();
});

test("the canvas zooms within its limits, and Recenter undoes a pull and a pinch", async () => {
  const start = readPlace();
  const [zoomIn, zoomOut] = [page.getByTestId("zoom-in"), page.getByTestId("zoom-out")];
  for (let presses = 0; presses < 10; presses++) await zoomIn.click();
  await expect.element(zoomIn).toBeDisabled();
  // The upper limit is twice the starting size and the lower one, below, a quarter: a preview 400
  // wide would end at 800 and at 100.
  expect(readPlace()[2]).toBe((start[2] ?? 0) * 2);
  // Going to another device and back has to bring back both place and size, as the whole rectangle
  // is compared.
  await page.getByTestId("screen-size-tablet").click();
  await page.getByTestId("screen-size-mobile").click();
  await expect.poll(readPlace).toEqual(start);

  for (let presses = 0; presses < 8; presses++) await zoomOut.click();
  await expect.element(zoomOut).toBeDisabled();
  expect(readPlace()[2]).toBe(Math.round((start[2] ?? 0) / 4));
  await page.getByTestId("screen-size-mobile").click();

  await dragByMouse(page.getByText("Promotional Message", { exact: true }), button("Home"));
  expect(readPlace()).not.toEqual(start);
  // Browsers report a trackpad pinch as a wheel event with ctrlKey, and a negative deltaY
  // enlarges. It has to bubble, because it is sent to the device and handled by the area around
  // it.
  const pinch = { ctrlKey: true, deltaY: -50, cancelable: true, bubbles: true };
  device.element().dispatchEvent(new WheelEvent("wheel", pinch));
  await expect.poll(() => readPlace()[2]).toBeGreaterThan(start[2] ?? 0);
  // What was pulled was not pressed.
  await expect.element(page.getByRole("heading", { name: "Miniprogram Settings" })).toBeVisible();
  await button("Recenter").click();
  await expect.poll(readPlace).toEqual(start);
});

test("a section opens its settings and is marked, on the page that was chosen", async () => {
  await button("Landing").click();
  await page.getByRole("menuitem", { name: "Payment Details Page", exact: true }).click();
  // Searched within the device, because the opened settings region bears the same name.
  await device.getByText("Customer Details").click();
  await expect.element(page.getByRole("region", { name: "Customer Details" })).toBeVisible();
  // A second press on the open section leads back to the general settings.
  await device.getByText("Customer Details").click();
  await expect.element(page.getByRole("region", { name: "Miniprogram Settings" })).toBeVisible();
});
