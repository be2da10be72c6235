/*
 * Tests the carousel panel in a real browser: sorting, uploads that are still running when Save is
 * pressed, refused uploads and the limit of ten. Each test stores a carousel of known pictures,
 * opens the builder on it and compares the toasts, the pictures shown or the stored setting.
 * Faults delay or refuse requests, so that a save meets an upload at a chosen stage.
 */
import { beforeEach, expect, onTestFinished, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { drawPicture } from "../../../../../design-system/media/drawPicture.ts";
import {
  getBusinessSetting,
  updateBusinessSetting,
} from "../../../../../settings/records/businessSettingCalls.ts";
import { SETTING_ID } from "../../../../../settings/records/SETTING_ID.ts";
import { causeFault, liftFaults } from "../../../../../testing/causeFault.ts";
import { catchUp, dragByMouse } from "../../../../../testing/kitTestTools.ts";
import { openBuilderPanel } from "../../../../../testing/openBuilder.tsx";
import { button } from "../../../../../testing/openSettings.tsx";
import { clearDevice, SALON, signIn } from "../../../../../testing/sessionTestTools.tsx";
import type { PANEL_ID } from "../../pageConfig.ts";

const LOOKS = { businessId: SALON, settingId: SETTING_ID.WEBSITE_CUSTOMISATION_1 };
/**
 * The same place has to give the same address each time, since the expected orders are built by
 * calling this again.
 */
const address = (place: number) => drawPicture(String(place), place * 40);

/**
 * Stores a carousel with `count` pictures and waits for the first to be drawn. Further panel ids
 * are handed on to `openBuilderPanel`. `count` must be at least 1, or the wait finds nothing.
 */
async function openWith(count: number, ...more: PANEL_ID[]) {
  const imageUrls = Array.from({ length: count }, (_, index) => address(index + 1));
  const landingPageWidgets = [{ type: "carousel", data: { imageUrls, speed: 3 } }];
  await updateBusinessSetting({ ...LOOKS, input: { ...LOOKS, landingPageWidgets } });
  const builder = await openBuilderPanel("carousel", ...more);
  await expect.element(page.getByRole("img", { name: "Carousel image 1" })).toBeVisible();
  return builder;
}

/**
 * The `src` values in the order of the page, which makes them comparable with a list of addresses.
 */
const listPictures = () =>
  page
    .getByRole("img", { name: /Carousel image/ })
    .elements()
    .map((picture) => picture.getAttribute("src"));

/**
 * Hands the files straight to the file input, without a system file window. The content is no real
 * image; the type is what marks it as one.
 */
const pick = (count: number, type = "image/png") =>
  userEvent.upload(
    page.elementLocator(document.querySelector("input[type=file]") as HTMLElement),
    Array.from({ length: count }, (_, index) => new File(["picture"], `${index}.png`, { type })),
  );

beforeEach(async () => {
  await clearDevice();
  await signIn("aisyah");
});

test("a picture is moved by mouse or keyboard, those between close up, and the builder's save stores the order", async () => {
  const { save } = await openWith(4);
  const handle = (place: number) => button(`Move entry ${place}`);
  await dragByMouse(handle(1), handle(3));
  // Picture 1 is taken out and put in at the third place, so 2 and 3 move up: 1, 2, 3, 4 becomes
  // 2, 3, 1, 4.
  const order = [2, 3, 1, 4].map(address);
  await expect.poll(listPictures).toEqual(order);

  handle(4).element().focus();
  // Space lifts the entry and, further down, drops it. The announcements for screen readers show
  // how far the move has come.
  await userEvent.keyboard(" ");
  await expect.element(page.getByText("Entry 4 is lifted.")).toBeInTheDocument();
  // Only then does it listen to the keys.
  await catchUp();
  // The pictures stand in rows of two, so one step up leads from place 4 to place 2. Pictures 3
  // and 1 move back, which gives 2, 4, 3, 1.
  await userEvent.keyboard("{ArrowUp}");
  await expect.element(page.getByText(/place 2/)).toBeInTheDocument();
  await userEvent.keyboard(" ");
  const final = [2, 4, 3, 1].map(address);
  await expect.poll(listPictures).toEqual(final);
  await save("Miniprogram Settings saved");
  expect(await getBusinessSetting(LOOKS)).toMatchObject({
    landingPageWidgets: [{ type: "carousel", data: { imageUrls: final, speed: 3 } }],
  });
});

test("a save waits for a picture that is on its way", async () => {
  const { listToasts } = await openWith(1);
  // Holds the upload back long enough for Save to be pressed while it is running.
  await causeFault({ method: "POST", path: "/assets", kind: "delay", milliseconds: 1500 });
  await pick(1);
  await button("Save").click();
  // The order matters: the picture is stored first, and the settings are reported as saved after
  // it.
  const once = ["Success", "Miniprogram Settings saved"];
  await expect.poll(listToasts).toEqual(once);
  // By now there is nothing else to save.
  await pick(1);
  await button("Save").click();
  await expect.poll(listToasts).toEqual([...once, ...once]);
  // `Object()` returns `any`, which allows reading into a setting without a type. One picture was
  // there and two were added, hence three.
  const [carousel] = Object(await getBusinessSetting(LOOKS)).landingPageWidgets;
  expect(carousel.data.imageUrls).toHaveLength(3);
});

test("a save goes on when the builder is left, whatever is half typed on the next page", async () => {
  const { listToasts, router } = await openWith(1);
  await causeFault({ method: "POST", path: "/assets", kind: "delay", milliseconds: 1500 });
  await pick(1);
  await button("Save").click();
  await router.navigate("/expenses/create");
  // Stands for a half-typed field on the next page, which must not hold up the save still running.
  // It sits directly in the body, outside React, so the test has to remove it itself.
  const date = document.body.appendChild(document.createElement("input"));
  date.setAttribute("data-unfinished", "");
  onTestFinished(() => date.remove());
  await expect.poll(listToasts).toEqual(["Success", "Miniprogram Settings saved"]);
  const [carousel] = Object(await getBusinessSetting(LOOKS)).landingPageWidgets;
  expect(carousel.data.imageUrls).toHaveLength(2);
});

test("a save whose awaited picture cannot be stored reports no success", async () => {
  const { listToasts } = await openWith(1);
  await causeFault({ method: "POST", path: "/assets", kind: "delay", milliseconds: 1500 });
  // The first request for the picture is merely late; this later one is refused until the faults
  // are lifted.
  await causeFault({ method: "PUT", path: "/files/", kind: "refuse" });
  await pick(1);
  await button("Save").click();
  // The picture was the only change, so without it there is nothing to report as saved.
  await expect.poll(listToasts).toEqual(["Error"]);
  await liftFaults();
  await pick(1);
  await button("Save").click();
  await expect.poll(listToasts).toEqual(["Error", "Success", "Miniprogram Settings saved"]);
});

test("a refused picture takes nothing along of what was written, also when the builder is left at once", async () => {
  const { listToasts, router } = await openWith(1, "about-us");
  // Unlike in the test before, there is a second change. The text has to be stored although the
  // picture fails, and the toast has to say what is missing.
  await page.getByRole("textbox", { name: "About Us" }).fill("Two sisters and a kettle");
  await causeFault({ method: "POST", path: "/assets", kind: "delay", milliseconds: 1500 });
  await causeFault({ method: "PUT", path: "/files/", kind: "refuse" });
  await pick(1);
  await button("Save").click();
  // Leaves while the upload is still delayed, so both the failure and the save happen after the
  // panel is gone.
  await router.navigate("/home");
  await expect.poll(listToasts).toEqual(["Error", "Miniprogram Settings saved, but without the new picture"]);
  expect(JSON.stringify(await getBusinessSetting(LOOKS))).toContain("Two sisters and a kettle");
});

test("ten pictures are the most, and one that was not stored says so and leaves no gap", async () => {
  const { listToasts } = await openWith(8);
  // 8 + 3 = 11 is over the limit, so the whole choice is turned down instead of being filled up to
  // ten.
  await pick(3);
  await expect.element(page.getByText("Maximum 10 images reached")).not.toBeInTheDocument();
  await expect.poll(listToasts).toEqual(["Error"]);
  expect(listPictures()).toHaveLength(8);

  // One of the two uploads is refused and the other stored: 8 + 1 = 9, without an empty place for
  // the failed one.
  await causeFault({ method: "POST", path: "/assets", kind: "refuse", times: 1 });
  await pick(2);
  await expect.poll(listToasts).toEqual(["Error", "Success", "Error"]);
  // The notices may be drawn before the picture.
  await expect.poll(listPictures).toHaveLength(9);
  // Removing one leaves 8, so two more fit exactly, and with ten pictures the panel shows its
  // notice.
  await button("Remove").first().click();
  await pick(2);
  await expect.element(page.getByText("Maximum 10 images reached")).toBeVisible();
  await expect.poll(listPictures).toHaveLength(10);
  expect(listPictures()).not.toContain(address(1));
});
