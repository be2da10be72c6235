/*
 * Drives the popover family in a real browser by mouse and keyboard: a plain popover, a menu, a
 * copy button, a floating button and the responsive panel. The tests find elements by role and
 * accessible name, so they also hold the labels that tie a panel to its trigger. Several steps
 * lean on the focus the step before left behind, so their order matters.
 */
import { useState } from "react";
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { Button } from "../buttons/Button.tsx";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { CopyButton } from "./CopyButton.tsx";
import { Fab } from "./Fab.tsx";
import { MenuButton } from "./MenuButton.tsx";
import { PopoverTrigger } from "./PopoverTrigger.tsx";
import { ResponsivePopover } from "./ResponsivePopover.tsx";

test("a press opens a popover in place of the trigger's own work; Escape and a press elsewhere close it", async () => {
  const own = vi.fn();
  const onPressCallback = vi.fn();
  const elsewhere = vi.fn();
  const { getByRole } = await render(
    <div style={{ padding: 200 }}>
      <PopoverTrigger trigger={<Button onPress={own}>Deposit</Button>} onPressCallback={onPressCallback}>
        <button type="button">Refund</button>
      </PopoverTrigger>
      <Button onPress={elsewhere}>Elsewhere</Button>
    </div>,
    { wrapper: GalleryStage },
  );
  const trigger = getByRole("button", { name: "Deposit" });
  const popover = getByRole("dialog", { name: "Deposit" });
  await trigger.click();
  // Focus goes to the dialog itself when it opens, so the first Tab reaches the button inside it.
  await expect.element(popover).toHaveFocus();
  await userEvent.keyboard("{Tab}");
  await expect.element(getByRole("button", { name: "Refund" })).toHaveFocus();
  await userEvent.keyboard("{Escape}");
  await expect.element(popover).not.toBeInTheDocument();
  // Closing hands focus back to the trigger, and the Enter below needs it there.
  await expect.element(trigger).toHaveFocus();

  await userEvent.keyboard("{Enter}");
  await expect.element(popover).toBeVisible();
  // The 200 px of padding keep both buttons clear of the corner, so this press lands on neither of
  // them.
  await userEvent.click(document.body, { position: { x: 5, y: 5 } });
  await expect.element(popover).not.toBeInTheDocument();
  // The click and the Enter make two callbacks; Escape and the press in the corner close the
  // popover without one. The trigger's own handler is replaced and does not run.
  expect([own, onPressCallback, elsewhere].map((call) => call.mock.calls.length)).toEqual([0, 2, 0]);
});

test("a menu is used by mouse and by keys, and a disabled action keeps it open", async () => {
  const log: string[] = [];
  function Page() {
    // Choosing Refund sets this, so the item is loading when the menu is opened for the last time.
    const [isBusy, setBusy] = useState(false);
    return (
      <MenuButton
        placement="bottom start"
        minWidth={200}
        items={[
          { id: "edit", label: "Edit", onClick: () => log.push("edit") },
          { id: "void", label: "Void", disabled: true, onClick: () => log.push("void") },
          { id: "secret", label: "Secret", hidden: true },
          { id: "refund", label: "Refund", loading: isBusy, onClick: () => setBusy(true) },
        ]}
      >
        Payment
      </MenuButton>
    );
  }
  const { getByRole } = await render(<Page />, { wrapper: GalleryStage });
  const trigger = getByRole("button", { name: "Payment" });
  const menu = getByRole("menu", { name: "Payment" });
  // A locator is looked up anew at each use, so it also finds the item after the menu has closed
  // and opened again.
  const item = (name: string) => getByRole("menuitem", { name });
  await trigger.click();
  await expect.element(menu).toBeVisible();
  // A menu stands before it has collected its items.
  await expect
    .poll(() =>
      getByRole("menuitem")
        .elements()
        .map((element) => element.textContent),
    )
    .toEqual(["Edit", "Void", "Refund"]);
  // A plain click would wait for the item to become enabled, so force skips that check. The click
  // on Edit that follows works only if the menu is still open.
  await item("Void").click({ force: true });
  await item("Edit").click();
  await expect.element(menu).not.toBeInTheDocument();
  await expect.element(trigger).toHaveFocus();

  // On the focused trigger the arrow opens the menu with its first item focused.
  await userEvent.keyboard("{ArrowDown}");
  await expect.element(item("Edit")).toHaveFocus();
  // The next arrow passes over the disabled Void, and the hidden Secret is not drawn at all, so
  // focus lands on Refund.
  await userEvent.keyboard("{ArrowDown}");
  await expect.element(item("Refund")).toHaveFocus();
  await userEvent.keyboard("{Enter}");
  await expect.element(menu).not.toBeInTheDocument();
  await expect.element(trigger).toHaveFocus();
  // The menu is opened by key once more to see that Refund, now loading, is marked as disabled.
  await userEvent.keyboard("{ArrowUp}");
  await expect.element(item("Refund")).toHaveAttribute("aria-disabled", "true");
  // The forced click on Void logged nothing, and Refund sets state in place of logging.
  expect(log).toEqual(["edit"]);
});

test("a copy is confirmed only once it is made, and a refusal is said in the same place", async () => {
  const writeText = vi.spyOn(navigator.clipboard, "writeText");
  const { getByRole, getByText } = await render(<CopyButton copyValue="B-20417" placement="bottom" />, {
    wrapper: GalleryStage,
  });
  const button = getByRole("button", { name: "Copy" });
  // Takes the promise's resolver once writeText is called, so the test decides when the copy is
  // finished.
  let finish = () => {};
  writeText.mockImplementation(
    () =>
      new Promise((resolve) => {
        finish = resolve;
      }),
  );
  await button.click();
  // The promise is still pending here, so nothing may be confirmed yet.
  expect(getByRole("status").query()).toBeNull();
  finish();
  await expect.element(getByText("Copied !")).toBeVisible();

  // From here on each write succeeds at once. The second press copies again, as the two recorded
  // calls show, and the earlier confirmation has to go.
  writeText.mockResolvedValue();
  await button.click();
  await expect.element(getByRole("status")).not.toBeInTheDocument();
  expect(writeText.mock.calls).toEqual([["B-20417"], ["B-20417"]]);

  writeText.mockRejectedValue(new DOMException("Not allowed"));
  // The click left focus on the button, so Enter presses it again.
  await userEvent.keyboard("{Enter}");
  await expect
    .element(getByRole("alert"))
    .toHaveTextContent("Could not copy. Select the text and copy it yourself.");
  await userEvent.keyboard("{Escape}");
  await expect.element(getByRole("alert")).not.toBeInTheDocument();

  // A page that did not come by a secure connection has no clipboard.
  const clipboard = vi.spyOn(navigator, "clipboard", "get").mockReturnValue(undefined as never);
  await userEvent.keyboard("{Enter}");
  await expect.element(getByRole("alert")).toBeVisible();
  // Puts the real clipboard getter back, as the spy sits on the navigator that the whole page
  // shares.
  clipboard.mockRestore();
});

test("a floating button does its one action, or offers several", async () => {
  const book = vi.fn();
  // Without actions no button is drawn.
  const { getByRole, rerender } = await render(<Fab actions={[]} />, { wrapper: GalleryStage });
  expect(getByRole("button").query()).toBeNull();

  await rerender(<Fab actions={[{ id: "book", label: "Book", onClick: book }]} />);
  await getByRole("button", { name: "Book" }).click();
  expect(book).toHaveBeenCalledOnce();
  // Measured in the default row, to be compared with row 3 below.
  const { top } = getByRole("button").element().getBoundingClientRect();

  const actions = [
    { id: "book", label: "Book", onClick: book },
    { id: "block", label: "Block" },
  ];
  // With a second action the button no longer runs Book itself: it is named Create and opens a
  // menu.
  await rerender(<Fab row={3} actions={actions} />);
  // Row 3 stands 64 px higher than the default row; a smaller top is further up.
  expect(top - getByRole("button").element().getBoundingClientRect().top).toBe(64);
  await getByRole("button", { name: "Create" }).click();
  await getByRole("menuitem", { name: "Book" }).click();
  // One call came from the single button and one from the menu item.
  expect(book).toHaveBeenCalledTimes(2);
});

test("the same content opens beside its trigger or, on phones, in a drawer with a button to close it", async () => {
  const setOpen = vi.fn();
  // Only isMobile differs between the two renders, so a rerender keeps the same component and its
  // open state.
  const filters = (isMobile: boolean) => (
    <ResponsivePopover isMobile={isMobile} setOpen={setOpen} trigger={<Button>Filters</Button>}>
      <input aria-label="Branch" />
    </ResponsivePopover>
  );
  const { getByRole, rerender } = await render(filters(false), { wrapper: GalleryStage });
  const panel = getByRole("dialog", { name: "Filters" });
  const done = getByRole("button", { name: "Done" });
  await getByRole("button", { name: "Filters" }).click();
  await getByRole("textbox").fill("Bangsar");
  // OpenPanel keeps the isMobile it was mounted with, so the open popover does not turn into a
  // drawer, and the typed text survives.
  await rerender(filters(true));
  await expect.element(getByRole("textbox")).toHaveValue("Bangsar");
  expect(done.query()).toBeNull();
  await userEvent.keyboard("{Escape}");
  await expect.element(panel).not.toBeInTheDocument();

  // Opening again mounts a new OpenPanel, which now reads isMobile as true and draws the drawer
  // with its Done button.
  await getByRole("button", { name: "Filters" }).click();
  await done.click();
  await expect.element(panel).not.toBeInTheDocument();
  // Each opening and each closing is reported once, whether it came from the trigger, Escape or
  // Done.
  expect(setOpen.mock.calls).toEqual([[true], [false], [true], [false]]);
});
