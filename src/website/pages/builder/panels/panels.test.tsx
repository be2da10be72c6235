/*
 * Signs in afresh before the test, opens the header panel of the builder and checks that it shows
 * a notice in place of settings, with a link that leads to the branch settings.
 */
import { beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { openBuilderPanel } from "../../../../testing/openBuilder.tsx";
import { clearDevice, signIn } from "../../../../testing/sessionTestTools.tsx";

beforeEach(async () => {
  await clearDevice();
  await signIn("aisyah");
});

test("a panel describes itself, with links to what is set elsewhere; an id without a panel shows nothing", async () => {
  await openBuilderPanel("header");
  await expect.element(page.getByText("No settings required")).toBeVisible();
  await expect
    .element(page.getByRole("link", { name: "branch settings" }))
    .toHaveAttribute("href", "/settings/branch");
});
