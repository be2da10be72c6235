/*
 * Puts the confirm dialog through a failed and a successful attempt with a promise the test
 * settles itself, then through its ways out. The dialog starts the action without awaiting it, so
 * a failure surfaces as an unhandled rejection on the window, where a listener collects its
 * message. That listener has to be in place before the first attempt fails.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { IconButton } from "../buttons/IconButton.tsx";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { TessaroConfirmProceedModal } from "./TessaroConfirmProceedModal.tsx";

test("a confirmed action runs once at a time with its question open, and can be tried again after a failure", async () => {
  const failures = hearFailures();
  const finish: { resolve: () => void; reject: (failure: Error) => void }[] = [];
  // Each attempt stays pending until the test settles it: finish[0] belongs to the first press
  // that got through, finish[1] to the retry.
  const onProceed = vi.fn(() => new Promise<void>((resolve, reject) => finish.push({ resolve, reject })));
  const own = vi.fn();
  const onDismiss = vi.fn();
  const dialog = (visible: boolean) => (
    <TessaroConfirmProceedModal
      visible={visible}
      onProceed={onProceed}
      onDismiss={onDismiss}
      // It goes on taking presses while it is busy.
      confirmActionButton={<IconButton iconName="delete" aria-label="Delete" onPress={own} />}
    />
  );
  const { rerender } = await render(dialog(true), { wrapper: GalleryStage });
  const button = page.getByRole("button", { name: "Delete" });
  const loader = page.getByRole("progressbar");
  await button.click();
  await expect.element(loader).toBeVisible();
  await button.click();
  expect(onProceed).toHaveBeenCalledOnce();
  // Neither Escape nor a press in the page's corner, beside the dialog, may dismiss it while the
  // action runs.
  await userEvent.keyboard("{Escape}");
  await userEvent.click(document.documentElement, { position: { x: 3, y: 3 } });
  await expect.element(page.getByRole("button", { name: "Cancel" })).toBeDisabled();
  expect(page.getByRole("button", { name: "Close" }).query()).toBeNull();
  expect(onDismiss).not.toHaveBeenCalled();

  // The rejection passes through the dialog's finally block, which frees the button for another
  // try, and still reaches the window.
  finish[0]?.reject(new Error("No connection"));
  await expect.element(loader).not.toBeInTheDocument();
  expect(failures).toEqual(["No connection"]);
  await button.click();
  finish[1]?.resolve();
  await expect.element(loader).not.toBeInTheDocument();
  // Two attempts in all. The button's own handler stays at 0, because cloning the button replaces
  // its onPress.
  expect([onProceed.mock.calls.length, own.mock.calls.length]).toEqual([2, 0]);
  // Success alone does not hide the dialog; the caller does, by taking back visible.
  await rerender(dialog(false));
  await expect.element(button).not.toBeInTheDocument();
});

test("without a button of its own it offers to continue, and every way out dismisses it", async () => {
  const onDismiss = vi.fn();
  await render(<TessaroConfirmProceedModal visible onProceed={vi.fn()} onDismiss={onDismiss} />, {
    wrapper: GalleryStage,
  });
  await expect.element(page.getByRole("button", { name: "Continue" })).toBeVisible();
  await page.getByRole("button", { name: "Cancel" }).click();
  await page.getByRole("button", { name: "Close" }).click();
  // The mock leaves visible as it is, so Cancel does not remove the dialog and Close can still be
  // pressed: two calls.
  expect(onDismiss).toHaveBeenCalledTimes(2);
});

/** The failures that reach the page, where the shell reports them. */
function hearFailures(): string[] {
  const failures: string[] = [];
  const hear = (event: PromiseRejectionEvent) => {
    // Keeps the expected rejection from listeners that come later on the window, which could take
    // it for a real error.
    event.preventDefault();
    event.stopImmediatePropagation();
    failures.push(event.reason.message);
  };
  window.addEventListener("unhandledrejection", hear, { capture: true });
  // Removal finds the listener only with the same capture flag.
  onTestFinished(() => window.removeEventListener("unhandledrejection", hear, { capture: true }));
  return failures;
}
