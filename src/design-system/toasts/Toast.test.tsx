/*
 * Tests the toasts in a real browser, because layout, focus, hover and the end of animations
 * decide when a toast moves or goes. Lists come from `Holder`, from `useToasts` or from a fixed
 * array. Tests about the countdown hold the timers and advance them by hand; where a toast must
 * then vanish, the real timers are put back first.
 */
import { useState } from "react";
import { flushSync } from "react-dom";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { ToastItem } from "../../core/toasts/ToastItem.ts";
import { holdTimers } from "../../testing/kitTestTools.ts";
import { Button } from "../buttons/Button.tsx";
import { Frame } from "../frames/Frame.tsx";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { Dialog } from "../overlays/Dialog.tsx";
import { createErrorToast, type ErrorToastOptions, type FailedResult } from "./createErrorToast.ts";
import { FailureBanner } from "./FailureBanner.tsx";
import { ToastStack } from "./ToastStack.tsx";
import { useToasts } from "./useToasts.ts";

/**
 * The title doubles as the id, so titles within one list must differ unless `more` brings another
 * `toastId`.
 */
const toast = (title: string, more?: Partial<ToastItem>): ToastItem => ({ toastId: title, title, ...more });

/** A list that gets one toast after the other by a press, and gives them back when they close. */
function Holder({ coming }: { coming: ToastItem[] }) {
  // A press cuts the first toast out of `coming` itself, so the caller's array is used up; once it
  // is empty, a press adds no toast.
  const [toasts, setToasts] = useState<ToastItem[]>([]);
  return (
    <>
      <button type="button" onClick={() => setToasts([...toasts, ...coming.splice(0, 1)])}>
        Next
      </button>
      <ToastStack
        toasts={toasts}
        position="fixed-bottom-right"
        onToastRemoved={(id) => setToasts((now) => now.filter(({ toastId }) => toastId !== id))}
      />
    </>
  );
}

test("on a phone the newest toast lies on top of the others, which open and close by key", async () => {
  await page.viewport(390, 844);
  // The oldest comes first. `hideClose` keeps all five from counting down, so their number holds
  // for the whole test.
  const first = ["Exporting", "Saved", "Sent", "Booked", "Payment refused"];
  const { getByText, getByRole } = await render(
    <ToastStack toasts={first.map((title) => toast(title, { hideClose: true }))} />,
    { wrapper: GalleryStage },
  );
  const titles = () =>
    getByRole("alert")
      .elements()
      .map((element) => element.textContent);
  // In a pile only the newest toast is an alert. Of the older four, "Sent" and "Booked" are drawn
  // as bare edges, and the badge counts 5 - 1.
  expect(titles()).toEqual(["Payment refused"]);
  await expect.element(getByText("+4")).toBeVisible();
  await userEvent.tab();
  await expect.element(getByRole("button", { name: "Expand 5 notifications" })).toHaveFocus();
  await userEvent.keyboard("{Enter}");
  // Across the top an open stack draws the newest first, the reverse of the list.
  expect(titles()).toEqual(first.toReversed());
  await getByRole("button", { name: "Collapse" }).click();
  expect(titles()).toEqual(["Payment refused"]);
});

test("a toast closes after 3 seconds, which begin anew for all when one more comes", async () => {
  await page.viewport(1280, 800);
  // "Exporting" has no countdown because of `hideClose`, so it is still there for the last check.
  // Its 150 lies beyond the range on purpose.
  const coming = [toast("Exporting", { hideClose: true, progress: 150 }), toast("Saved"), toast("Sent")];
  const { getByRole, getByText } = await render(<Holder coming={coming} />, { wrapper: GalleryStage });
  const next = getByRole("button", { name: "Next" });
  await expect.element(next).toBeVisible();
  holdTimers();
  await next.click();
  await next.click();
  await vi.advanceTimersByTimeAsync(2000);
  // "Saved" has used 2000 of its 3000 ms here. The new id changes `countKey`, which mounts the
  // countdowns anew, so "Saved" and "Sent" now end together.
  await next.click();
  // `flushSync` has React apply at once what a timer sets, so a toast that closed too early would
  // already be inert at the next check.
  flushSync(() => vi.advanceTimersByTime(2999));
  // A leaving toast sits in an inert wrapper; finding none means that it still counts.
  expect(getByText("Saved").query()?.closest("[inert]")).toBeNull();
  // In one go: the toast that leaves first would give the other its time again.
  vi.advanceTimersByTime(1);
  vi.useRealTimers();
  await expect.element(getByText("Saved")).not.toBeInTheDocument();
  await expect.element(getByText("Sent")).not.toBeInTheDocument();
  const progress = getByRole("progressbar", { name: "Exporting" });
  // 150 is cut to 100.
  await expect.element(progress).toHaveAttribute("aria-valuenow", "100");
});

test("a toast about what happens in a dialog is closed without closing the dialog", async () => {
  await page.viewport(1280, 800);
  // Only the press may close it.
  holdTimers();
  function SaleDialog() {
    const [isOpen, setOpen] = useState(true);
    const { toasts, addToast } = useToasts();
    return (
      <>
        <Dialog isOpen={isOpen} setOpen={setOpen} header="Sale">
          <button type="button" onClick={() => addToast(toast("Payment refused"))}>
            Pay
          </button>
        </Dialog>
        <ToastStack toasts={toasts} position="fixed-bottom-right" />
      </>
    );
  }
  const { getByRole } = await render(<SaleDialog />, { wrapper: GalleryStage });
  await getByRole("button", { name: "Pay" }).click();
  const alert = getByRole("alert");
  // The alert is drawn in the body, outside the dialog. Without the top layer mark on its place,
  // the dialog could take this press for one outside itself.
  await alert.getByRole("button", { name: "Close" }).click();
  vi.useRealTimers();
  await expect.element(alert).not.toBeInTheDocument();
  await expect.element(getByRole("dialog", { name: "Sale" })).toBeVisible();
});

test("toasts stand above the buttons at the foot of a dialog that reaches into their corner", async () => {
  await page.viewport(1280, 800);
  const { getByRole } = await render(
    <>
      <Dialog
        isOpen
        setOpen={vi.fn()}
        header="Gallery"
        actualHeightPercentage={90}
        doneAction={{ label: "Create" }}
      />
      <ToastStack position="fixed-bottom-right" toasts={[toast("Pictures uploaded", { hideClose: true })]} />
    </>,
    { wrapper: GalleryStage },
  );
  // Measured from the top of the window, so a smaller number is higher up.
  const top = () => getByRole("button", { name: "Create" }).element().getBoundingClientRect().top;
  // The toast's edge is polled because its place moves only after a resize or a focus event;
  // `top()` is read once.
  await expect.poll(() => getByRole("alert").element().getBoundingClientRect().bottom).toBeLessThan(top());
});

// The two widths cover both places: the corner at 1280, and at 390 the strip across the top, which
// a small screen uses whatever `position` says.
test.each([1280, 390])(
  "at %i px the toasts of several holders share a place, which outlives the frame",
  async (width) => {
    await page.viewport(width, 800);
    // Another `frame` changes the key, so React replaces the `Frame` while both stacks keep their
    // keys and stay mounted.
    const draw = (frame: string) => (
      <>
        <Frame key={frame}>{frame}</Frame>
        {["Signed in", "Payment refused"].map((title) => (
          <ToastStack
            key={title}
            position="fixed-bottom-right"
            toasts={[toast(title, { hideClose: true })]}
          />
        ))}
      </>
    );
    const { getByRole, getByText, rerender } = await render(draw("sign-in"), { wrapper: GalleryStage });
    await expect.element(getByText("sign-in")).toBeVisible();
    await rerender(draw("dashboard"));
    await expect.element(getByText("sign-in")).not.toBeInTheDocument();
    const [upper, lower] = getByRole("alert")
      .elements()
      .map((element) => element.getBoundingClientRect());
    // If the second alert were missing, the comparison with 0 would fail the test too.
    expect(upper?.bottom).toBeLessThan(lower?.top ?? 0);
  },
);

// Each row holds a result, the options and the fields expected. The inner `err` wins over the
// outer error: "No stock" replaces "Refused", with the context on the next line, and code 7
// reaches the callback. A callback that answers `undefined` gives an empty text, not the default
// one.
test.each<[FailedResult, ErrorToastOptions | undefined, Partial<ToastItem>]>([
  [{}, undefined, { title: "An error occurred", children: "An unknown error occurred." }],
  [{ error: new Error("Slot taken") }, { toastId: "save" }, { toastId: "save", children: "Slot taken" }],
  [
    { error: { message: "Refused", err: { code: 7, message: "No stock" } } },
    { title: "Sale failed", additionalContext: "Shampoo" },
    { title: "Sale failed", children: "No stock\nShampoo" },
  ],
  [{ error: { err: { code: 7 } } }, { getErrorMessage: (code) => `Rule ${code}` }, { children: "Rule 7" }],
  [{ error: { message: "Refused" } }, { getErrorMessage: () => undefined }, { children: "" }],
])("the failure %o with %o says so", async (result, options, expected) => {
  await render(<div />, { wrapper: GalleryStage });
  // Only the named fields are compared, so the random `toastId` does not matter.
  expect(createErrorToast(result, options)).toMatchObject({ color: "danger", ...expected });
});

test("a toast stays for a pointer that is moved onto it, but not for one that rests on the button below", async () => {
  await page.viewport(1280, 800);
  const { getByRole, getByText } = await render(
    // Messages keep clear of buttons that stay where they are, but not of those on a page that scrolls.
    <div style={{ height: 2000 }}>
      <div style={{ position: "absolute", right: 200, top: 720 }}>
        <Holder coming={[toast("Saved"), toast("Sent")]} />
      </div>
    </div>,
    { wrapper: GalleryStage },
  );
  const next = getByRole("button", { name: "Next" });
  await next.click();
  // The toast has risen under the resting pointer. It is hovered, but no pointer move has reached
  // it, so its countdown runs on and it goes.
  await expect.poll(() => getByRole("alert").element().matches(":hover")).toBe(true);
  await expect.element(getByText("Saved")).not.toBeInTheDocument();

  holdTimers();
  await next.click();
  // This moves the pointer within the toast, which takes the countdown away and clears its timer.
  // The 10 seconds that follow are more than three full durations.
  await getByText("Sent").hover();
  await vi.advanceTimersByTimeAsync(10_000);
  expect(getByText("Sent").element().closest("[inert]")).toBeNull();
});

test("a second press goes on over a failure, but not the second half of a double click", async () => {
  const tries = vi.fn();
  function Saver() {
    // Never cleared, so the banner is still there at the later press.
    const [failure, setFailure] = useState<Error>();
    function save() {
      tries();
      setFailure(new Error("Save again to add this too"));
    }
    return (
      <>
        <Button onPress={save}>Save</Button>
        <FailureBanner failure={failure} />
      </>
    );
  }
  const { getByRole } = await render(<Saver />, { wrapper: GalleryStage });
  await getByRole("button").dblClick();
  await expect.element(getByRole("alert")).toBeVisible();
  expect(tries).toHaveBeenCalledTimes(1);
  await getByRole("button").click();
  // One call from the double click and one from this press.
  expect(tries).toHaveBeenCalledTimes(2);
});
