/*
 * Drives the gallery dialog in a real browser and then reads the stored setting back, so that
 * form, uploads and saving are checked together. One test saves before the uploads have ended, the
 * other lets the stored gallery change while the dialog is open. Both wait for the dialog to
 * vanish before they read, because it closes after the save has succeeded.
 */
import { beforeEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { GalleryData } from "../../../../../../contracts/records/LandingPageWidget.ts";
import {
  getBusinessSetting,
  updateBusinessSetting,
} from "../../../../../settings/records/businessSettingCalls.ts";
import { SETTING_ID } from "../../../../../settings/records/SETTING_ID.ts";
import { causeFault } from "../../../../../testing/causeFault.ts";
import { openBuilderPanel } from "../../../../../testing/openBuilder.tsx";
import { button } from "../../../../../testing/openSettings.tsx";
import { clearDevice, SALON, signIn } from "../../../../../testing/sessionTestTools.tsx";
import { listGalleries } from "./galleryForm.ts";

const ADDRESS = { businessId: SALON, settingId: SETTING_ID.WEBSITE_CUSTOMISATION_1 };

beforeEach(async () => {
  await clearDevice();
  await signIn("aisyah");
});

test("a gallery that is saved while its pictures are on their way is stored with them", async () => {
  await openBuilderPanel("gallery");
  await button(/^(Create|New) gallery$/).click();
  const dialog = page.getByRole("dialog");
  await dialog.getByRole("textbox", { name: "Gallery name" }).fill("Fringes");
  // The delay of 1500 ms keeps the uploads running when the button is clicked below.
  await causeFault({ method: "POST", path: "/assets", kind: "delay", milliseconds: 1500 });
  const files = ["a.png", "b.png"].map((name) => new File([name], name, { type: "image/png" }));
  const chooser = dialog.element().querySelector("input[type=file]") as HTMLElement;
  await userEvent.upload(page.elementLocator(chooser), files);
  await dialog.getByRole("button", { name: "Create gallery" }).click();
  await expect.element(dialog).not.toBeInTheDocument();

  const looks = await getBusinessSetting(ADDRESS);
  const gallery = listGalleries(Object(looks).landingPageWidgets).find(({ title }) => title === "Fringes");
  expect(gallery?.imageUrls).toHaveLength(2);
  // The gallery had no pictures before, so the first of the two became its cover.
  expect(gallery?.coverImageId).toBe(gallery?.imageUrls?.[0]);
});

test("a gallery that one person renames keeps what another has done to it meanwhile", async () => {
  const looks = await getBusinessSetting(ADDRESS);
  // Writes past the dialog, as another person would, and replaces the whole list of sections with
  // this one gallery.
  const store = (gallery: GalleryData) =>
    updateBusinessSetting({
      ...ADDRESS,
      input: { ...looks, landingPageWidgets: [{ type: "gallery", data: { galleryId: "cuts", ...gallery } }] },
    });
  await store({ title: "Cuts", imageUrls: ["/a.png", "/b.png"] });
  await openBuilderPanel("gallery");
  await button(/^Cuts/).click();
  const dialog = page.getByRole("dialog");
  await dialog.getByRole("textbox", { name: "Gallery name" }).fill("Fringes");
  // The dialog has already taken its starting values, so "/a.png" is still in its form when Save
  // is clicked.
  await store({ title: "Cuts", imageUrls: ["/b.png", "/c.png"], isActive: false });
  await dialog.getByRole("button", { name: "Save" }).click();
  await expect.element(dialog).not.toBeInTheDocument();
  const [gallery] = listGalleries(Object(await getBusinessSetting(ADDRESS)).landingPageWidgets);
  // The title was edited here and wins. Pictures and switch were not, so they come from the later
  // stored gallery.
  expect(gallery).toMatchObject({ title: "Fringes", imageUrls: ["/b.png", "/c.png"], isActive: false });
});
