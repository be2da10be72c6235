/*
 * Checks the brochure in a real browser at phone and larger sizes, with the actual auth provider
 * and router around it. One test follows the language from the address to the select and back to
 * the address. The other follows a typed value through closing the form and through a change of
 * layout.
 */
import { QueryClient, QueryClientProvider } from "@tanstack/react-query";
import i18next from "i18next";
import { createMemoryRouter, RouterProvider } from "react-router";
import { afterEach, beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { AuthProvider } from "../../../core/auth/AuthProvider.tsx";
import { GalleryStage } from "../../../design-system/gallery/GalleryStage.tsx";
import { leaveDevice } from "../../../testing/authTestTools.ts";
import { BrochurePage } from "./BrochurePage.tsx";

beforeEach(leaveDevice);
// The language is global to i18next, and the first test leaves it on Malay. Without this, the
// second would look in vain for buttons by their English names.
afterEach(() => i18next.changeLanguage("en"));

/**
 * The viewport is set before rendering, so that the first layout drawn is already the right one.
 * The wildcard route takes any address, and the router is returned so that a test can read where
 * the page has gone.
 */
async function open(address: string, width: number) {
  await page.viewport(width, 844);
  const element = (
    <AuthProvider>
      <BrochurePage />
    </AuthProvider>
  );
  const router = createMemoryRouter([{ path: "*", element }], { initialEntries: [address] });
  const screen = await render(
    <QueryClientProvider client={new QueryClient()}>
      <RouterProvider router={router} />
    </QueryClientProvider>,
    { wrapper: GalleryStage },
  );
  return { ...screen, router };
}

test("on a phone the address says the language, and follows another choice", async () => {
  const { getByRole, router } = await open("/brochure?lang=zh&x=1", 390);
  await expect.element(getByRole("heading", { level: 1 })).toMatchTextContent("管好您的生意");
  await getByRole("button", { name: /选择语言/ }).click();
  await getByRole("option", { name: "Bahasa Melayu" }).click();
  await expect.element(getByRole("heading", { level: 1 })).toMatchTextContent("urus seluruh perniagaan");
  // The new query holds the language alone, so x=1 is gone, and the entry is replaced so that the
  // back button does not step through earlier languages.
  expect(router.state).toMatchObject({ historyAction: "REPLACE", location: { search: "?lang=ms" } });
});

test("what was typed outlives closing the form and turning the phone", async () => {
  const { getByRole, getByLabelText } = await open("/brochure", 390);
  await getByRole("button", { name: "Get started" }).click();
  await getByLabelText("Business Name").fill("Bunga Raya Spa");
  // A click lands in the middle of an element by default, where the open form may lie over the
  // backdrop, so this one aims near the top left corner.
  await getByRole("button", { name: "Close" }).click({ position: { x: 20, y: 20 } });
  await getByRole("button", { name: "Get started" }).click();
  await expect.element(getByLabelText("Business Name")).toHaveValue("Bunga Raya Spa");
  // Turning the phone swaps one layout component for the other, which mounts a new form. The wait
  // for a button of the large layout comes first, as otherwise the value could be read from the
  // old form before the swap.
  await page.viewport(844, 390);
  await expect.element(getByRole("button", { name: "Get the app" })).toBeVisible();
  await expect.element(getByLabelText("Business Name")).toHaveValue("Bunga Raya Spa");
});
