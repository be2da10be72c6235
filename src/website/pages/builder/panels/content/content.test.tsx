/*
 * Drives the builder's content panels in a real browser and checks what ends up in the stored
 * setting. The tests open one or more panels, edit them by their accessible names, save, and read
 * the section back with readStored. Failed uploads are staged with causeFault. Several
 * expectations rest on what the salon's test data holds at the start, such as a service already
 * promoted with a reason, so a change to that data can break them.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { BookingWebsiteAppearance } from "../../../../../../contracts/records/BookingWebsiteAppearance.ts";
import type { LandingPageWidgetData } from "../../../../../../contracts/records/LandingPageWidget.ts";
import {
  getBusinessSetting,
  updateBusinessSetting,
} from "../../../../../settings/records/businessSettingCalls.ts";
import { causeFault, liftFaults } from "../../../../../testing/causeFault.ts";
import { openBuilderPanel } from "../../../../../testing/openBuilder.tsx";
import { button, textbox } from "../../../../../testing/openSettings.tsx";
import { clearDevice, SALON, signIn } from "../../../../../testing/sessionTestTools.tsx";
import { listGalleries } from "../gallery/galleryForm.ts";
import { readWidget } from "../landingPageWidgets.ts";

const SAVED = "Miniprogram Settings saved";

/**
 * Reads through the settings call rather than from the screen, so it sees what was really stored.
 * A section that was never stored gives undefined, which the links test relies on.
 */
async function readStored<Type extends keyof LandingPageWidgetData>(type: Type) {
  const stored: BookingWebsiteAppearance | undefined = await getBusinessSetting({
    businessId: SALON,
    settingId: "W_C_1",
  });
  return readWidget(stored?.landingPageWidgets, type);
}

/**
 * Gives null until a chooser is drawn, which waitUntil takes as a reason to look again.
 */
const findChooser = () => document.querySelector<HTMLInputElement>("input[type=file]");

/**
 * Has to wait, because a chooser appears only once its panel or dialog is drawn, and for the
 * links' photo only while no picture is shown. The file itself is a tiny SVG made in memory, so no
 * fixture is needed.
 */
async function pick(name: string) {
  const chooser = await vi.waitUntil(findChooser, { timeout: 20_000 });
  const picture = '<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"/>';
  await userEvent.upload(chooser, new File([picture], name, { type: "image/svg+xml" }));
}

// The device is cleared before the sign-in, so that each test begins with a session of its own.
beforeEach(async () => {
  await page.viewport(1280, 1400);
  await clearDevice();
  await signIn("aisyah");
});

test("a closure notice says what it lacks, and can be saved all the same", async () => {
  const { save } = await openBuilderPanel("about-store");
  await expect.element(button("Show Google Map")).toHaveAttribute("aria-pressed", "true");
  // Enabling is enough to bring up the missing start date, as faults are shown without any attempt
  // to save.
  await button("Enable Closure Notice").click();
  await expect.element(page.getByText(/^Start date is required/)).toBeVisible();
  // 600 characters go in and the field keeps the first 500, which the counter and the stored
  // reason both confirm.
  await textbox("Closure Reason").fill("x".repeat(600));
  await expect.element(page.getByText("500/500")).toBeVisible();
  expect(page.getByText(/^Closure reason is required/).query()).toBeNull();
  // The start date is still missing here, so this shows that the fault does not hold back the
  // save.
  await save(SAVED);
  // None of the three switches is in the stored data, though the map switch was shown as on: a
  // default is displayed, not written. The last two fields were not touched by the test either;
  // they come with the normalised notice.
  expect(await readStored("about-store")).toEqual({
    closureNotice: { enabled: true, startDate: null, endDate: null, reason: "x".repeat(500) },
    applyToAllBranches: true,
    branchIds: [],
  });
});

test("the links' photo leaves its circle when it was not stored, links keep their numbers, and none runs a script", async () => {
  const { save, listToasts } = await openBuilderPanel("links");
  // Makes the upload itself fail, while reading and saving settings still work.
  await causeFault({ method: "POST", path: "/assets", kind: "refuse", status: 409 });
  await pick("first.svg");
  await expect.poll(listToasts).toEqual(["Error"]);
  // The label is visible text only in the uploader. With a picture on show the same words are just
  // its alt text, so this proves that the failed pick has gone.
  await expect.element(page.getByText("Profile Photo")).toBeVisible();
  await liftFaults();
  await pick("second.svg");
  const photo = page.getByRole("img", { name: "Profile Photo" });
  // Polls because the local preview comes first; the source matches only once the stored address
  // has taken its place.
  await expect.poll(() => photo.query()?.getAttribute("src")).toMatch(/files/);

  // The index from entries picks the label field of the link just added: 0 for "One", 1 for "Two",
  // 2 for "Three".
  for (const [at, label] of ["One", "Two", "Three"].entries()) {
    await button("Add Link").click();
    await textbox("Label").nth(at).fill(label);
  }
  // With the second link gone, "Three" moves up and its card is now titled "Link 2".
  await button("Delete: Link 2").click();
  await expect.element(page.getByText("Link 2", { exact: true })).toBeVisible();
  await textbox("URL").first().fill("javascript:alert(1)");
  // Pressed directly instead of through the save helper, since this attempt must not end in a
  // saved message.
  await button("Save").click();
  await expect.element(textbox("URL").first()).toHaveAccessibleDescription("Invalid URL");
  // The whole section is still unstored: the one bad address held back the photo and the other
  // links as well.
  expect(await readStored("links")).toBeUndefined();
  await textbox("URL").first().fill("www.serimelati.example");
  await save(SAVED);
  const stored = await readStored("links");
  // The order and the labels show that removal took out the second link and no other.
  expect(stored?.links).toMatchObject([{ label: "One", url: "www.serimelati.example" }, { label: "Three" }]);
  expect(stored?.photoUrl).toMatch(/files/);
});

test("discounted services are promoted with a reason, behind those that were chosen before", async () => {
  const { save } = await openBuilderPanel("promotional-section");
  await expect.element(page.getByText("Current Discount: -RM10")).toBeVisible();
  await button("Toner & gloss").click();
  await button("Eye treatment").click();
  // The last reason field on the page belongs to the promoted service furthest down the list.
  await textbox("Discount Reason").last().fill("Only in June");
  await save(SAVED);
  // The first entry has a reason that this test never typed, so it was there before and kept its
  // place ahead of the new one. The display orders run on from 0 without a gap.
  expect(await readStored("promotional-section")).toMatchObject({
    isActive: true,
    promotionalItems: [
      { serviceId: "nails-4", discountReason: "Sandal season", displayOrder: 0 },
      { serviceId: "face-5", discountReason: "Only in June", displayOrder: 1 },
    ],
  });
});

test("a profile is a part of the form, and its photo waits for another try or is left out", async () => {
  const { save, listToasts } = await openBuilderPanel("staff-introduction");
  await button("Hafiz bin Ismail").click();
  await button("Edit Staff Profile: Hafiz bin Ismail").click();
  await textbox("Role").fill("Senior stylist");
  const dialog = page.getByRole("dialog");
  // A locator is looked up anew at each use. It first finds the main button, named "Close"; after
  // a failed upload that one reads "Try again", and the same locator finds the cancel button
  // instead.
  const close = dialog.getByRole("button", { name: "Close" }).last();
  await pick("hafiz.svg");
  // Two refusals are needed: one for this first try, and one for the first try after the dialog is
  // opened again. The upload after that goes through.
  await causeFault({ method: "POST", path: "/assets", kind: "refuse", status: 409, times: 2 });
  await close.click();
  await expect.poll(listToasts).toEqual(["Error"]);
  await expect.element(dialog.getByRole("button", { name: "Try again" })).toBeEnabled();
  // Nothing was edited since the failure, so this closes without the photo and uses up no refusal.
  await close.click();
  await expect.poll(() => dialog.query()).toBeNull();

  await button("Edit Staff Profile: Hafiz bin Ismail").click();
  // The role is back although the builder was not saved in between: the first submit had already
  // put it into the builder's form.
  await expect.element(textbox("Role")).toHaveValue("Senior stylist");
  await pick("hafiz.svg");
  await close.click();
  // This is the third upload, after both refusals, so it succeeds and the dialog closes by itself.
  await dialog.getByRole("button", { name: "Try again" }).click();
  await expect.poll(() => page.getByRole("dialog").query()).toBeNull();
  await save(SAVED);
  const entries = (await readStored("memberIntro"))?.members?.filter(({ id }) => id === "hafiz") ?? [];
  // The role reaches both entries of the member, while each keeps its own visibility: shown in
  // general, hidden in the branch switched off at the start.
  expect(entries).toMatchObject([
    { visible: true, role: "Senior stylist" },
    { branchId: "bangsar", visible: false, role: "Senior stylist" },
  ]);
  // An empty list would pass this check too; the expectation above has already fixed the entries
  // at two.
  expect(entries.every(({ imageUrl }) => imageUrl?.includes("/files/"))).toBe(true);
});

test("what a colleague changes in the sections meanwhile stays beside what is changed here", async () => {
  const address = { businessId: SALON, settingId: "W_C_1" } as const;
  const link = (id: string, label = id) => ({ id, label, url: "" });
  // Object leaves a stored setting as it is and turns undefined into an empty object, so it can be
  // spread below.
  const looks: BookingWebsiteAppearance = Object(await getBusinessSetting(address));
  // Plays the colleague: it writes straight to the setting, past the open builder, and replaces
  // the list of sections. The galleries are carried over, while the three sections under test are
  // set from the arguments.
  const storeWidgets = (links: object[], members: object[], promotions: object) => {
    const landingPageWidgets = [
      ...listGalleries(looks.landingPageWidgets).map((data) => ({ type: "gallery", data })),
      { type: "links", data: { links } },
      { type: "memberIntro", data: { members } },
      { type: "promotional-section", data: promotions },
    ];
    return updateBusinessSetting({ ...address, input: { ...looks, landingPageWidgets } });
  };
  // Two kinds of entry: one tied to a branch with its own visibility, and one with neither branch
  // nor visibility. Both have to survive the merge in their own form.
  const hafiz = { id: "hafiz", branchId: "bangsar", visible: true, role: "Stylist" };
  const mei = { id: "weiling", role: "Manager" };
  // The display order is the position in the arguments, so the first id gets 0.
  const promote = (...serviceIds: string[]) => ({
    promotionalItems: serviceIds.map((serviceId, displayOrder) => ({
      serviceId,
      discountReason: "",
      displayOrder,
    })),
  });
  await storeWidgets([link("one"), link("two")], [hafiz, mei], promote("colour-6", "nails-4", "face-5"));
  const { save } = await openBuilderPanel("links", "staff-introduction", "promotional-section");
  // Waits until the builder has loaded the first version. If the second write came earlier, the
  // builder would start from it and there would be nothing to merge.
  await expect.element(textbox("Label").last()).toHaveValue("two");

  // Changes something in each section behind the open builder: a new label and a third link, two
  // new roles, one promotion fewer, and the promotions switched off.
  await storeWidgets(
    [link("one", "First"), link("two"), link("three")],
    [
      { ...hafiz, role: "Senior stylist" },
      { ...mei, role: "Owner" },
    ],
    { ...promote("nails-4", "face-5"), isActive: false },
  );
  // The builder still shows the first version, so its last label is that of "two", not of the
  // third link.
  await textbox("Label").last().fill("Second");
  await button("Hafiz bin Ismail").first().click();
  await textbox("Discount Reason").last().fill("Only in June");
  await save(SAVED);
  // "First" and the third link come from the colleague, "Second" from this page; neither side
  // overwrites the other, although both changed the same list.
  expect((await readStored("links"))?.links).toEqual([
    link("one", "First"),
    link("two", "Second"),
    link("three"),
  ]);
  // Both sides changed the same entry here: the role comes from the colleague and the visibility
  // from this page.
  expect((await readStored("memberIntro"))?.members).toEqual([
    { ...hafiz, role: "Senior stylist", visible: false },
    { ...mei, role: "Owner" },
  ]);
  // "colour-6" stays out although it was promoted when the builder opened, and isActive stays
  // false. The new reason lands on "face-5", whose order goes from 2 to 1 because one service
  // before it is gone.
  expect(await readStored("promotional-section")).toMatchObject({
    isActive: false,
    promotionalItems: [
      { serviceId: "nails-4", discountReason: "", displayOrder: 0 },
      { serviceId: "face-5", discountReason: "Only in June", displayOrder: 1 },
    ],
  });
});
