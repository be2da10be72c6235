/*
 * Tests the storage card alone and the media library as a whole, in a real browser. The card is
 * drawn with made-up figures to check its text, colour and width. The library runs against the
 * signed-in demo business, where faults on the list's path are switched on and off between steps,
 * so the order of the steps matters.
 */
import { beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { callAddAsset } from "../../../core/assets/callAddAsset.ts";
import { GalleryStage } from "../../../design-system/gallery/GalleryStage.tsx";
import { causeFault, liftFaults } from "../../../testing/causeFault.ts";
import { button, openSettings } from "../../../testing/openSettings.tsx";
import { clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { MediaLibraryPage } from "./MediaLibraryPage.tsx";
import { StorageUsageCard } from "./StorageUsageCard.tsx";

// The device is cleared before the sign-in, so that what an earlier test left behind does not
// reach the new session.
beforeEach(async () => {
  await page.viewport(1440, 900);
  await clearDevice();
  await signIn("aisyah");
});

// 75 and 90 sit exactly on the limits and keep the earlier colour. 90.5 is already red and is
// written as 91, and 120 shows that the figure may pass 100 while the bar may not.
test.each([
  [75, "rgb(59, 130, 246)", "(75%)"],
  [90, "rgb(245, 158, 11)", "(90%)"],
  [90.5, "rgb(239, 68, 68)", "(91%)"],
  [120, "rgb(239, 68, 68)", "(120%)"],
])("at %d per cent the bar is %s", async (usagePercent, color, text) => {
  const none = { count: 0, sizeBytes: 0 };
  const { getByRole, getByText } = await render(
    <StorageUsageCard
      isLoading={false}
      storageUsage={{
        quota: { usagePercent, maxBytes: 2 * 1024 ** 2 },
        total: { sizeBytes: 1_234_567 },
        byCategory: { images: none, documents: none, videos: none },
      }}
    />,
    { wrapper: GalleryStage },
  );
  // 1,234,567 bytes divided by 1024² is about 1.177, hence 1.18 MB.
  await expect.element(getByText(`1.18 MB of 2 MB ${text}`)).toBeVisible();
  const bar = getByRole("progressbar").element();
  const fill = bar.firstElementChild as HTMLElement;
  expect(getComputedStyle(fill).backgroundColor).toBe(color);
  expect(fill.style.width).toBe(`${Math.min(usagePercent, 100)}%`);
});

/**
 * A locator is looked up anew at each use, so `last()` means the last picture drawn at that
 * moment.
 */
const pictures = page.getByRole("main").getByRole("img");
/**
 * Climbs from the last picture to its list and then three elements up to the area that scrolls.
 * Another nesting in the grid makes this scroll the wrong element, or none.
 */
const scrollToEnd = () => {
  const area = pictures.last().element().closest("ul")?.parentElement?.parentElement?.parentElement;
  area?.scrollTo({ top: area.scrollHeight });
};

test("the library goes on by itself, keeps what it has, and counts what is deleted", async () => {
  const file = new File(["<svg xmlns='http://www.w3.org/2000/svg'/>"], "stage.svg", {
    type: "image/svg+xml",
  });
  // Together with the one that is there already these make 32 voucher images, enough for the list
  // to need a further page.
  for (let count = 0; count < 31; count += 1) {
    await callAddAsset({ businessId: SALON, purpose: "VoucherImage", file });
  }
  await openSettings(ROUTES.TOOLS_MEDIA, { [ROUTES.TOOLS_MEDIA]: MediaLibraryPage });
  await expect.element(page.getByText(/MB of 250 MB \(80%\)/)).toBeVisible();
  await page.getByRole("button", { name: /Filter by purpose/ }).click();
  // The delay has to be in place before the option is clicked, since that click starts the reading
  // it slows down.
  await causeFault({ path: "/assets/list", kind: "delay", milliseconds: 300 });
  await page.getByRole("option", { name: "Voucher image" }).click();
  await expect.element(page.getByText("Voucher image").nth(3)).toBeVisible();
  await expect.element(page.getByText("Expense receipt")).not.toBeInTheDocument();

  await liftFaults();
  // The first page is loaded by now, so the refusal hits only the next one, which the scrolling
  // asks for. It is lifted again before the retry, which would otherwise fail too.
  await causeFault({ path: "/assets/list", kind: "refuse", status: 500 });
  scrollToEnd();
  await expect.element(button("Try again")).toBeVisible();
  await liftFaults();
  await button("Try again").click();
  // The 32nd is the demo's own.
  await expect.poll(() => document.querySelectorAll("li[aria-setsize='32']").length).toBeGreaterThan(0);

  const images = page.getByText(/^\d+ items • \d+(\.\d+)? MB$/);
  // `parseInt` stops at the first character that is no digit, so a text such as "40 items • 3 MB"
  // gives 40, and after the deletion 39 is expected.
  const before = Number.parseInt(images.element().textContent ?? "", 10);
  await button("Delete").first().click();
  await page.getByRole("dialog").getByRole("button", { name: "Delete" }).click();
  await expect.element(page.getByText(new RegExp(`^${before - 1} items • .+ MB$`))).toBeVisible();
});
