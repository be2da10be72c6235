/*
 * Opens the shell's overlays through the store and checks what using them leads to. The helper
 * `open` draws `GlobalOverlays` with the real table of overlays, sets the flag of one of them and
 * returns the screen with `isOpen`, which reads that flag, so that a test can tell whether the
 * overlay has closed.
 */
import { expect, test, vi } from "vitest";
import type { EvaluatedPermission } from "../../core/permissions/EvaluatedPermission.ts";
import type { APP_MODAL } from "../../core/session/store/APP_MODAL.ts";
import { drawMenu, OWNER } from "../../testing/navigationTestTools.tsx";
import { GlobalOverlays } from "../frame/overlays/GlobalOverlays.tsx";
import { overlays } from "./overlays.ts";

async function open(id: APP_MODAL, permission: Partial<EvaluatedPermission> = OWNER) {
  const screen = await drawMenu(<GlobalOverlays overlays={overlays} />, permission);
  screen.appStore.getState().setOpenedModal(id, true);
  // `isOpen` asks the store anew on each call; a value read here would stay true.
  return { ...screen, isOpen: () => screen.appStore.getState().openedModal[id] };
}

test("a language is chosen at once, and the drawer stays for another try", async () => {
  const { getByRole } = await open("LANGUAGE_DRAWER");
  await expect.element(getByRole("radio", { name: "English (United Kingdom)" })).toBeChecked();
  await getByRole("radio", { name: "Malay (Malaysia)" }).click();
  // The dialog's name is now in the chosen language, which proves both that the change took effect
  // and that the drawer is still open.
  await expect.element(getByRole("dialog", { name: "Bahasa" })).toBeVisible();
  await getByRole("radio", { name: "English (United Kingdom)" }).click();
  await expect.element(getByRole("dialog", { name: "Language" })).toBeVisible();
});

test("a quick action opens its page and leaves nothing open above it", async () => {
  const { getByRole, appStore, visits, isOpen } = await open("QUICK_ADD_DRAWER");
  // The menu is opened first, so that finding it closed at the end shows that the action did it.
  appStore.getState().onIsBottomNavOpenUpdated(true);
  await getByRole("button", { name: "Add customer" }).click();
  await expect.poll(() => visits).toEqual(["/customers/create"]);
  expect([isOpen(), appStore.getState().isBottomNavOpen]).toEqual([false, false]);
});

test("quick actions are those that the member may begin", async () => {
  // With these permissions only the appointment remains: 1 for customers is not enough to add one,
  // and nothing is granted for the checkout.
  const { getByRole } = await open("QUICK_ADD_DRAWER", { permissions: { booking_self: 2, customers: 1 } });
  await expect.element(getByRole("button", { name: "Add appointment" })).toBeVisible();
  expect(getByRole("button", { name: /^Add/ }).elements()).toHaveLength(1);
});

test("help opens beside the dashboard, and its offer closes", async () => {
  // The spy keeps a real tab from opening; null is also what the browser returns for `noopener`.
  const openWindow = vi.spyOn(window, "open").mockReturnValue(null);
  const { getByRole, isOpen } = await open("LEARN_MORE_MODAL");
  await expect.element(getByRole("link", { name: "Google Reviews" })).toHaveAttribute("target", "_blank");
  await getByRole("button", { name: "Contact customer support" }).click();
  // The text travels encoded in the address, so it is decoded before the comparison. A dash stands
  // where the name or the email is missing.
  expect(decodeURIComponent(String(openWindow.mock.lastCall?.[0]))).toContain("Business: -\nEmail: -");
  expect(isOpen()).toBe(false);
});
