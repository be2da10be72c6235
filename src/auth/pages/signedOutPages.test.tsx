/*
 * Opens signed-out pages in a real browser and checks what a visitor sees, presses and types. Each
 * test mounts its page through open, which gives it a new query client and a memory router whose
 * single route matches every address. The language, the mocks and the Capacitor object on window
 * outlive a page, so the hooks reset them between tests.
 */
import { QueryClient, QueryClientProvider } from "@tanstack/react-query";
import i18next from "i18next";
import type { ComponentType } from "react";
import { createMemoryRouter, RouterProvider } from "react-router";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { AuthProvider } from "../../core/auth/AuthProvider.tsx";
import { GalleryStage } from "../../design-system/gallery/GalleryStage.tsx";
import { RootToasts } from "../../shell/start/RootToasts.tsx";
import { leaveDevice } from "../../testing/authTestTools.ts";
import { SignInPage } from "./SignInPage.tsx";
import { SignUpPage } from "./SignUpPage.tsx";

beforeEach(async () => {
  await page.viewport(1280, 900);
  await leaveDevice();
});
afterEach(async () => {
  vi.restoreAllMocks();
  // Left in place, this object would make the tests that follow run as the iPhone app too.
  Reflect.deleteProperty(window, "Capacitor");
  // The language test ends in "th", while the other tests look for buttons and messages by their
  // English names.
  await i18next.changeLanguage("en");
});

function open(Page: ComponentType) {
  const element = (
    <AuthProvider>
      <Page />
    </AuthProvider>
  );
  return render(
    <QueryClientProvider client={new QueryClient()}>
      <RouterProvider router={createMemoryRouter([{ path: "*", element }])} />
    </QueryClientProvider>,
    { wrapper: GalleryStage },
  );
}

test("a language is chosen from three; with another one, which has no texts, none is marked", async () => {
  const { getByRole } = await open(SignInPage);
  await getByRole("button", { name: "Language: English" }).click();
  await getByRole("button", { name: "Bahasa Melayu" }).click();
  await expect.element(getByRole("heading", { level: 1 })).toHaveTextContent("Selamat kembali");
  expect(localStorage.getItem("orvella-locale-preferences")).toBe('"ms-MY"');

  // The menu has no row for "th", so its button falls back to the label "English", yet no row's
  // code equals the current language and none is pressed.
  await i18next.changeLanguage("th");
  await getByRole("button", { name: "Language: English" }).click();
  await expect.element(getByRole("button", { name: "中文" })).toHaveAttribute("aria-pressed", "false");
  expect(getByRole("button", { pressed: true, name: "English" }).query()).toBeNull();
});

test("nobody is offered to sign up inside the iPhone app", async () => {
  Object.assign(window, { Capacitor: { getPlatform: () => "ios" } });
  const { getByRole } = await open(SignInPage);
  // Waits until the page is drawn. The query below does not wait, and on an empty page it would
  // find nothing either.
  await expect.element(getByRole("button", { name: "Login" })).toBeVisible();
  expect(getByRole("button", { name: "Sign up" }).query()).toBeNull();
});

test("half a phone number is none, and saying so moves nothing from under a finger", async () => {
  const { getByRole, getByText, getByPlaceholder } = await open(SignUpPage);
  const phone = getByPlaceholder("Enter phone number");
  await phone.fill("12 345 6789");
  // The whole number typed before must not stay accepted once a part of it is gone.
  await phone.fill("12 34");
  // Pressing here takes the focus from the phone field, which brings up its message. If that
  // pushed the button down, a press 3 pixels below its upper edge would miss it.
  await getByRole("button", { name: "Have an invitation code?" }).click({ position: { x: 40, y: 3 } });
  await expect.element(getByRole("textbox", { name: "Invitation code" })).toHaveFocus();
  await expect.element(phone).toHaveAccessibleDescription("This is not a complete phone number.");
  // Enter sends the form from the invitation field. The missing password is then reported, and the
  // phone's message has to stay beside it.
  await userEvent.keyboard("{Enter}");
  await expect.element(getByText("Password is required")).toBeVisible();
  await expect.element(phone).toHaveAccessibleDescription("This is not a complete phone number.");
});

test("on a device without room the page can be filled in, and says so once", async () => {
  const { getByRole, getByText } = await open(() => (
    <>
      <SignInPage />
      <RootToasts />
    </>
  ));
  const email = getByRole("textbox", { name: "Email" });
  await expect.element(email).toBeVisible();
  // Storage fails only from here on, after the page has been drawn with a working one.
  vi.spyOn(Storage.prototype, "setItem").mockImplementation(() => {
    throw new DOMException("Full", "QuotaExceededError");
  });
  await email.fill("aisyah");
  await getByRole("button", { name: /close|dismiss/i }).click();
  // This change meets the full storage again, but the notice that was just closed must not come
  // back.
  await email.fill("aisyah@orvella.example");
  await expect.element(email).toHaveValue("aisyah@orvella.example");
  await expect.element(getByText(/This device has no room left/)).not.toBeInTheDocument();
});
