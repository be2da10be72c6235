/*
 * Drives the general business settings page in a browser and compares it with what callGetBusiness
 * returns. The tests cover the logo upload and merging with others' changes, the shortcode check,
 * the guided tour, the long list of industry codes, and the cards that depend on the country.
 * watchCalls records or refuses calls and causeFault delays one, so that the order of events is
 * the same on each run.
 */
import { beforeEach, expect, onTestFinished, test } from "vitest";
import { page } from "vitest/browser";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { SETTINGS } from "../../../core/configuration/settings.ts";
import { callGetBusiness, callUpdateBusiness } from "../../../core/session/calls/businessCalls.ts";
import { causeFault } from "../../../testing/causeFault.ts";
import { button, openSettings, textbox } from "../../../testing/openSettings.tsx";
import { clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../testing/watchCalls.ts";
import { BusinessGeneralPage } from "./BusinessGeneralPage.tsx";

beforeEach(async () => {
  await page.viewport(1280, 900);
  await clearDevice();
  await signIn("aisyah");
});

const PAGES = { [ROUTES.SETTINGS_BUSINESS_GENERAL]: BusinessGeneralPage };
const open = () => openSettings(ROUTES.SETTINGS_BUSINESS_GENERAL, PAGES);
const SAVED = "Business settings saved";
const shortcode = textbox("Short code");

/**
 * document.querySelector looks once and does not wait, so the shortcode field has to be visible
 * first as a sign that the form is drawn. The file is all zero bytes; the tests vary just its type
 * and size.
 */
async function pickLogo(type: string, size: number) {
  await expect.element(shortcode).toBeVisible();
  const chooser = document.querySelector("input[type=file]") as Element;
  await page.elementLocator(chooser).upload(new File([new Uint8Array(size)], "logo", { type }));
}

async function choose(label: RegExp, option: string) {
  await button(label).click();
  await page.getByRole("option", { name: option }).click();
}

test("name, logo and currency reach the shell with one write, which keeps what others have changed", async () => {
  const { save, getContext } = await open();
  const before = await callGetBusiness(SALON);
  // Each refused file fails one rule: the first its type at 10 bytes, the second its size. The
  // limit of 500KB is 500 × 1024 = 512,000 bytes, so 512,001 is one too many and 512,000 below
  // just fits.
  await pickLogo("image/gif", 10);
  await expect.element(page.getByText(/file type is not supported/)).toBeVisible();
  await pickLogo("image/png", 512_001);
  await expect.element(page.getByText(/exceeds 500KB/)).toBeVisible();
  // A refused picture must not count as an edit, so there is still nothing to cancel.
  await expect.element(button("Cancel")).toBeDisabled();
  await pickLogo("image/png", 512_000);
  await textbox("Business name").fill("Melati & Co");
  await textbox("NRIC").fill("650423101234");
  await choose(/Currency$/, "$ (Singapore Dollar)");
  // Another user changes the SST number while the form is open. It lies in the same nested object
  // as the NRIC typed here, so writing that object back as first loaded would lose it.
  const malaysia = { ...before.regulatory?.malaysia, sstId: "THEIRS" };
  await callUpdateBusiness(SALON, { regulatory: { malaysia } });

  // The upload fails on the first Save, and the second one succeeds. As the upload comes before
  // the write, both tries together send a single PATCH.
  const { sent } = watchCalls({ method: "POST", address: "/assets", trouble: "refuse" });
  await button("Save").click();
  await expect.element(page.getByText(/The picture could not be uploaded/)).toBeVisible();
  await save(SAVED);
  expect(sent.filter(({ method }) => method === "PATCH")).toHaveLength(1);
  const stored = await callGetBusiness(SALON);
  // Just the edited fields differ from `before`; the registration details hold the other user's
  // sstId and the nric typed here.
  expect(stored).toEqual({
    ...before,
    name: "Melati & Co",
    currency: "sgd",
    businessLogoUrl: expect.stringMatching(/./),
    regulatory: { malaysia: { ...malaysia, nric: "650423101234" } },
  });
  expect(stored.businessLogoUrl).not.toBe(before.businessLogoUrl);
  // The shell's copy of the business is updated too, without a reload.
  await expect.poll(() => getContext().business).toEqual(stored);

  // Removing the logo stores an empty address.
  await button(/^Remove/).click();
  await save(SAVED);
  expect((await callGetBusiness(SALON)).businessLogoUrl).toBe("");
});

test("a taken or malformed shortcode is refused, also where Save is faster than the check", async () => {
  const { save } = await open();
  const { sent } = watchCalls();
  // The digit breaks the pattern, so the schema's message shows.
  await shortcode.fill("salon1");
  await button("Save").click();
  await expect.element(shortcode).toHaveAccessibleDescription(/only lowercase letters/);

  // The one delayed check takes 400 ms, longer than the test needs to press Save. The save must
  // therefore wait for the answer itself, not rely on the field having shown it.
  await causeFault({ path: "/shortcode/orvella", kind: "delay", milliseconds: 400, times: 1 });
  await shortcode.fill("orvella");
  await button("Save").click();
  await expect
    .element(
      page
        .getByRole("alert")
        .getByText(/already taken/)
        .first(),
    )
    .toBeVisible();
  await expect.element(shortcode).toHaveAccessibleDescription(/already taken/);
  // Neither the malformed nor the taken code got as far as a write.
  expect(sent.filter(({ method }) => method === "PATCH")).toEqual([]);

  await shortcode.fill("melati");
  await save(SAVED);
});

test("the tour opens at its first step, goes where it is sent, and ends with a save or with leaving", async () => {
  // The test starts on another page so that the tutorial is already set when the settings page is
  // mounted.
  const { router, getState, save } = await openSettings("/home", PAGES);
  async function startTour() {
    getState().setActiveTutorial("tutorial.set-up-business");
    await router.navigate(ROUTES.SETTINGS_BUSINESS_GENERAL);
    await expect.element(page.getByText("1 / 6")).toBeVisible();
  }
  await startTour();
  await expect.element(page.getByText(/Provide your Merchant Name/)).toBeVisible();
  await expect.element(button("Previous")).not.toBeInTheDocument();
  // A hotspot's button jumps straight to its step. From 4 the test goes on to 5 and then to the
  // last of 6, where Next is gone.
  await button("Step 4 of the tour").click();
  await expect.element(page.getByText("4 / 6")).toBeVisible();
  await button("Next").click();
  await expect.element(page.getByText("5 / 6")).toBeVisible();
  await button("Next").click();
  await expect.element(button("Next")).not.toBeInTheDocument();
  // A successful save ends the tour and takes the hotspots away.
  await save(SAVED);
  await expect.element(button(/of the tour/)).not.toBeInTheDocument();

  await router.navigate("/home");
  // The page has to be gone before the tour starts anew; otherwise the second start could find the
  // old page still drawn.
  await expect.element(shortcode).not.toBeInTheDocument();
  await startTour();
  await router.navigate("/home");
  await expect.poll(() => getState().activeTutorial).toBeNull();
});

test("of 1,166 industry codes few are drawn, and the chosen one is saved with its description", async () => {
  // Codes run from 10000 to 11165, so the last row, index 1165, is "11165 - Trade 1165".
  const rows = Array.from({ length: 1166 }, (_, index) => ({
    Code: String(10_000 + index),
    Description: `Trade ${index}`,
    "MSIC Category Reference": "S",
  }));
  const { industryCodes } = SETTINGS;
  // SETTINGS is one object shared by the tests of this file. The real address is put back even
  // when the test fails, or later tests would load these made-up rows.
  onTestFinished(() => void Object.assign(SETTINGS, { industryCodes }));
  Object.assign(SETTINGS, { industryCodes: URL.createObjectURL(new Blob([JSON.stringify(rows)])) });
  const { save } = await open();
  await button(/MSIC code/).click();
  const last = page.getByRole("option", { name: "11165 - Trade 1165" });
  await expect.element(last).toBeVisible();
  // The open list reaches the chosen row yet holds fewer than 40 options in the document, so rows
  // are drawn only around the visible part.
  expect(page.getByRole("option").elements().length).toBeLessThan(40);
  await last.click();
  await save(SAVED);
  expect((await callGetBusiness(SALON)).regulatory?.malaysia).toMatchObject({
    miscCode: "11165",
    misDescription: "Trade 1165",
  });
});

test("the regulatory cards follow the stored country, and a business without a registration saves", async () => {
  // For a Singapore business the Malaysian cards are absent, and their empty registration fields
  // must not block saving.
  await callUpdateBusiness(SALON, { country: "SG", regulatory: {} });
  const { save } = await open();
  await textbox("Business name").fill("Melati Orchard");
  await save(SAVED);
  // Choosing Malaysia alone does not bring the cards; they appear once the save has stored it.
  await choose(/Country$/, "Malaysia");
  await expect.element(page.getByText("LHDN settings")).not.toBeInTheDocument();
  await save(SAVED);
  await expect.element(textbox("MSIC description")).toHaveValue("NOT APPLICABLE");
});
