/*
 * Draws GlobalOverlays with made-up overlays beside a text field and opens them through the flags
 * in the app store. One test has two overlays open at once and then reopens one; the other has
 * code that fails to load, and closes or retries it until it arrives.
 */
import { beforeEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { APP_MODAL } from "../../../core/session/store/APP_MODAL.ts";
import { Dialog } from "../../../design-system/overlays/Dialog.tsx";
import { drawMenu, OWNER } from "../../../testing/navigationTestTools.tsx";
import { GlobalOverlays } from "./GlobalOverlays.tsx";
import type { ShellOverlayProps, ShellOverlays } from "./ShellOverlays.ts";

beforeEach(() => page.viewport(1280, 800));

/**
 * Gives a loader of the kind that ShellOverlays holds: loadDialog("Scan") is the loader, and
 * loadDialog("Scan")() the promise of a component. The input is uncontrolled, so its text is lost
 * when the dialog is unmounted.
 */
const loadDialog = (title: string) => async () => (props: ShellOverlayProps) => (
  <Dialog {...props} header={title}>
    <input aria-label={title} />
  </Dialog>
);

async function drawOverlays(overlays: ShellOverlays) {
  const { appStore, ...screen } = await drawMenu(
    <>
      <input aria-label="Name" />
      <GlobalOverlays overlays={overlays} />
    </>,
    OWNER,
  );
  const open = (id: APP_MODAL) => appStore.getState().setOpenedModal(id, true);
  // Asks the store at each call, so the answer is the flag of that moment and not of the first
  // drawing.
  return { ...screen, open, isOpen: (id: APP_MODAL) => appStore.getState().openedModal[id] };
}

test("each overlay follows its own flag, and begins anew when it is opened again", async () => {
  const { getByRole, open, isOpen } = await drawOverlays({
    LANGUAGE_DRAWER: loadDialog("Language"),
    DEVICE_DRAWER: loadDialog("Devices"),
  });
  open("LANGUAGE_DRAWER");
  await getByRole("textbox", { name: "Language" }).fill("Malay");
  open("DEVICE_DRAWER");
  // Looks for the button within the Devices dialog, since the Language dialog has a Close button
  // too.
  await getByRole("dialog", { name: "Devices" }).getByRole("button", { name: "Close" }).click();
  await expect.element(getByRole("dialog")).toHaveAccessibleName("Language");
  expect([isOpen("LANGUAGE_DRAWER"), isOpen("DEVICE_DRAWER")]).toEqual([true, false]);

  await getByRole("button", { name: "Close" }).click();
  await expect.element(getByRole("dialog")).not.toBeInTheDocument();
  open("LANGUAGE_DRAWER");
  // "Malay" was typed before the dialog closed, so an empty field shows that it was mounted anew.
  await expect.element(getByRole("textbox", { name: "Language" })).toHaveValue("");
});

test("an overlay whose code does not arrive says so, can be closed or tried again, and leaves the page alone", async () => {
  // The loader reads this at each call, so a retry succeeds once it is true.
  let hasNetwork = false;
  const { getByRole, open, isOpen } = await drawOverlays({
    QR_SCAN_DRAWER: () =>
      hasNetwork
        ? loadDialog("Scan")()
        : Promise.reject(new TypeError("Failed to fetch dynamically imported module")),
  });
  const name = getByRole("textbox", { name: "Name" });
  await name.fill("Aisyah");
  open("QR_SCAN_DRAWER");
  await expect.element(getByRole("dialog")).toHaveAccessibleName("This part could not be loaded.");
  await userEvent.keyboard("{Escape}");
  await expect.element(getByRole("dialog")).not.toBeInTheDocument();
  expect(isOpen("QR_SCAN_DRAWER")).toBe(false);
  await expect.element(name).toHaveFocus();
  await expect.element(name).toHaveValue("Aisyah");

  open("QR_SCAN_DRAWER");
  await getByRole("button", { name: "Try again" }).click();
  // The network is still away, so this retry fails too and has to leave the button there for
  // another.
  await expect.element(getByRole("button", { name: "Try again" })).toBeVisible();
  hasNetwork = true;
  await getByRole("button", { name: "Try again" }).click();
  await expect.element(getByRole("dialog", { name: "Scan" })).toBeVisible();
});
