/*
 * Opens the settings home in a browser and checks the rows that its cards span, what a search
 * leaves of them, and that a section's link leads to the shell's branch.
 */
import { beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { openSettings } from "../../../testing/openSettings.tsx";
import { clearDevice, signIn } from "../../../testing/sessionTestTools.tsx";
import { SettingsHomePage } from "./SettingsHomePage.tsx";

beforeEach(async () => {
  await page.viewport(1280, 900);
  await clearDevice();
  await signIn("aisyah");
});

/**
 * Finds the cards by their inline grid style, so both helpers depend on the page placing them that
 * way.
 */
const listCards = () => [...document.querySelectorAll<HTMLElement>("[style*='grid-row']")];
const countSections = () => listCards().map((card) => card.querySelectorAll("li").length);

test("the search narrows cards and sections, and branch pages open for the shell's branch", async () => {
  const { router } = await openSettings(ROUTES.ALL_SETTINGS, { [ROUTES.ALL_SETTINGS]: SettingsHomePage });
  await expect
    .poll(() => listCards().map(({ style }) => style.gridRow))
    .toEqual([6, 3, 5, 7, 4, 5, 7, 5, 3, 8].map((rows) => `span ${rows}`));

  // Each pair holds a search and the number of sections in each card that is left. Case, accents
  // and a blank at the end do not matter, and "(.*" is taken as plain text, not as a pattern.
  for (const [search, sections] of [
    ["ÁUDIT", [4]],
    ["upload", [0]],
    ["(.*", []],
    ["whatsapp ", [2]],
  ] as const) {
    await page.getByRole("searchbox").fill(search);
    await expect.poll(countSections, { message: search }).toEqual(sections);
  }
  await page.getByRole("link", { name: /^WhatsApp template/ }).click();
  expect(router.state.location.pathname).toBe("/settings/communications/whatsapp/bangsar");
});
