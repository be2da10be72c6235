/*
 * Checks overlays in a real browser: which form a screen gets, how layers stack, where the focus
 * goes, what may close a dialog, and how its body scrolls. Most tests render an opener that holds
 * the open state, press its button and then measure or operate the dialog of the same name.
 * Positions are compared in pixels, so they rest on the window size set before each test. Layout,
 * focus and observers settle after the event that caused them, which is why many expectations
 * poll.
 */
import { useState } from "react";
import { afterEach, beforeAll, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { catchUp, reduceMotion } from "../../testing/kitTestTools.ts";
import { Button } from "../buttons/Button.tsx";
import { DateField } from "../dates/DateField.tsx";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { MenuButton } from "../popovers/MenuButton.tsx";
import { SearchBox } from "../search/SearchBox.tsx";
import { Select } from "../selects/Select.tsx";
import { Overlay, type OverlayProps } from "./Overlay.tsx";

beforeAll(reduceMotion);
// Some tests resize the window, and the pixel values further down count on a height of 800.
beforeEach(() => page.viewport(1280, 800));
// Gives navigator back its own maxTouchPoints after the tests that replace it.
afterEach(() => vi.restoreAllMocks());

const dialog = (name: string) => page.getByRole("dialog", { name });
const button = (name: string) => page.getByRole("button", { name });
const isOnTop = (element: Element) => {
  // Asks the browser what is painted at the element's centre. The element or anything inside it
  // counts as on top; a layer that covers the centre does not.
  const { x, y, width, height } = element.getBoundingClientRect();
  return element.contains(document.elementFromPoint(x + width / 2, y + height / 2));
};

/** A button that opens an overlay of the same name. */
function Opener({ name, ...overlay }: Partial<OverlayProps> & { name: string }) {
  // The open state comes after the spread props and cannot be overridden, while the header can. By
  // default button(name) and dialog(name) find the two halves of one opener.
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <Button onPress={() => setOpen(true)}>{name}</Button>
      <Overlay header={name} {...overlay} isOpen={isOpen} setOpen={setOpen} />
    </>
  );
}

test.each([
  { screen: 639, touchPoints: 0, box: { x: 0, width: 639, top: 70, bottom: 800 } },
  { screen: 1024, touchPoints: 5, box: { x: 148, width: 728, top: 34 + 40, bottom: 800 } },
  { screen: 1280, touchPoints: 0, box: { x: 276, width: 728, top: 300, bottom: 500 } },
] as const)(
  "a screen of $screen px with $touchPoints touch points gets its form, and keeps it when it is turned",
  async ({ screen, touchPoints, box }) => {
    vi.spyOn(navigator, "maxTouchPoints", "get").mockReturnValue(touchPoints);
    await page.viewport(screen, 800);
    await render(
      <Opener name="Customer" actualHeightPercentage={25}>
        <input aria-label="Name" />
      </Opener>,
      { wrapper: GalleryStage },
    );
    await button("Customer").click();
    // Only the listed sides are compared. On the widest screen 728 px are centred, (1280 - 728) /
    // 2 = 276, and 25 percent of 800 is 200 px, from 300 to 500.
    await expect.poll(() => dialog("Customer").element().getBoundingClientRect()).toMatchObject(box);
    await page.getByRole("textbox").fill("Aisyah");
    for (const [width, height] of [
      [800, 639],
      [500, 900],
    ] as const) {
      await page.viewport(width, height);
      await catchUp();
    }
    // The input keeps its text in the DOM alone, so a switch to another form on resizing would
    // mount a new, empty one.
    await expect.element(page.getByRole("textbox")).toHaveValue("Aisyah");
  },
);

test("what opens last lies on top; Escape closes that alone, and the focus goes back to what opened it", async () => {
  await render(
    <Opener name="Booking" zIndex={90_000}>
      <MenuButton items={[{ id: "call", label: "Call" }]}>Contact</MenuButton>
      <Select aria-label="Branch" items={[{ value: "b1", label: "Bangsar" }]} />
      <Opener name="Notes" type="drawer" drawerHeight={0.9} />
    </Opener>,
    { wrapper: GalleryStage },
  );
  // With the outer dialog at 90,000, the menu, the list and the sheet pass only if they are
  // painted above a layer that high.
  await button("Booking").click();
  for (const [opener, layer] of [
    [button("Contact"), page.getByRole("menu")],
    [page.getByRole("button", { name: /Branch/ }), page.getByRole("listbox")],
    [button("Notes"), dialog("Notes")],
  ] as const) {
    await opener.click();
    await expect.element(layer).toBeVisible();
    await expect.poll(() => isOnTop(layer.element())).toBe(true);
    await userEvent.keyboard("{Escape}");
    await expect.element(layer).not.toBeInTheDocument();
    // Also shows that Escape closed one layer only: had Booking gone too, its opener would have
    // gone with it. The next round needs Booking open.
    await expect.element(opener).toHaveFocus();
  }
  await userEvent.keyboard("{Escape}");
  await expect.element(dialog("Booking")).not.toBeInTheDocument();
  await expect.element(button("Booking")).toHaveFocus();
});

test("the focus returns to the menu whose item opened a dialog, and stays in the dialog when its place vanishes", async () => {
  function Page() {
    const [isOpen, setOpen] = useState(false);
    // Removing the voucher also removes the button that has the focus at that moment.
    const [hasVoucher, setVoucher] = useState(true);
    return (
      <>
        <MenuButton items={[{ id: "refund", label: "Refund", onClick: () => setOpen(true) }]}>
          Payment
        </MenuButton>
        <Overlay header="Refund" isOpen={isOpen} setOpen={setOpen}>
          {hasVoucher && <Button onPress={() => setVoucher(false)}>Remove voucher</Button>}
        </Overlay>
      </>
    );
  }
  await render(<Page />, { wrapper: GalleryStage });
  await button("Payment").click();
  await page.getByRole("menuitem").click();
  await button("Remove voucher").click();
  await expect.element(button("Remove voucher")).not.toBeInTheDocument();
  await expect.element(dialog("Refund")).toHaveFocus();
  // Space and Enter would press a focused button. With the focus on the dialog itself there is
  // none to press, and Escape must still close it.
  await userEvent.keyboard(" {Enter}");
  await userEvent.keyboard("{Escape}");
  await expect.element(dialog("Refund")).not.toBeInTheDocument();
  // The menu item that opened the dialog went away with its menu, so the focus goes one step
  // further back, to the menu's button.
  await expect.element(button("Payment")).toHaveFocus();
});

test.each(["drawer", "touch-screen-modal", "modal"] as const)(
  "a %s that must not be dismissed is closed by its own actions alone",
  async (type) => {
    const done = vi.fn();
    const cancel = vi.fn();
    const opener = (isDismissable: boolean) => (
      <Opener
        name="Update"
        type={type}
        isDismissable={isDismissable}
        doneAction={{ label: "Install", onPress: done }}
        cancelAction={{ label: "Later", onPress: cancel }}
      />
    );
    const { rerender } = await render(opener(false), { wrapper: GalleryStage });
    await button("Update").click();
    const pressBackdrop = () => userEvent.click(document.documentElement, { position: { x: 3, y: 3 } });
    // Tab moves on from wherever the focus is, so the test waits until it has entered the dialog.
    await expect.poll(() => dialog("Update").element().contains(document.activeElement)).toBe(true);
    // There are two buttons, so three stops force the focus to wrap round instead of leaving the
    // dialog.
    for (const _stop of [1, 2, 3]) {
      await userEvent.tab();
      expect(dialog("Update").element().contains(document.activeElement)).toBe(true);
    }
    await userEvent.keyboard("{Escape}");
    await pressBackdrop();
    // Install comes first because it leaves the dialog open. The list below then shows both
    // actions still there and no close button beside them.
    await button("Install").click();
    expect(
      dialog("Update")
        .getByRole("button")
        .elements()
        .map((element) => element.textContent),
    ).toEqual(["Later", "Install"]);
    // The cancel handler is a mere mock, so it is the overlay that closes itself after calling it.
    await button("Later").click();
    await expect.element(dialog("Update")).not.toBeInTheDocument();
    expect([done, cancel].map((call) => call.mock.calls.length)).toEqual([1, 1]);

    // The counter-check: the same press in the corner closes the dialog once that is allowed, so
    // the press above did land on something that can dismiss.
    await rerender(opener(true));
    await button("Update").click();
    await expect.element(dialog("Update")).toBeVisible();
    await pressBackdrop();
    await expect.element(dialog("Update")).not.toBeInTheDocument();
  },
);

// The limits are 10 px a second and three quarters of the window, 600 of 800 px. So 590 stays and
// 610 closes, 5 stays and 11 closes; the last case passes both limits but must not be dismissed.
test.each([
  { down: 100, speed: 11, closes: true },
  { down: 100, speed: 5, closes: false },
  { down: 590, speed: 0, closes: false },
  { down: 610, speed: 0, closes: true },
  { down: -100, speed: 0, closes: false },
  { down: 610, speed: 11, isDismissable: false, closes: false },
])(
  "a sheet let go $down px further down at $speed px/s closes: $closes",
  async ({ down, speed, closes, isDismissable }) => {
    await render(<Opener name="Filters" type="drawer" drawerHeight={0.7} isDismissable={isDismissable} />, {
      wrapper: GalleryStage,
    });
    await button("Filters").click();
    const sheet = dialog("Filters").element();
    const top = () => Math.round(sheet.getBoundingClientRect().top);
    await expect.poll(top).toBe(310);

    // The heading is no control, so a press on it may start a drag. The events have to bubble,
    // since the moves and the release are heard on the window.
    const handle = page.getByRole("heading", { name: "Filters" }).element();
    const point = (type: string, y: number, time: number) => {
      const event = new PointerEvent(type, { bubbles: true, pointerId: 1, button: 0, clientY: y });
      // The browser sets timeStamp itself and it is read-only. An own property hides it, so the
      // speed follows from the given times and not from how fast the test runs.
      Object.defineProperty(event, "timeStamp", { value: time });
      handle.dispatchEvent(event);
    };
    point("pointerdown", 320, 1000);
    point("pointermove", 320 + down / 2, 1500);
    point("pointermove", 320 + down, 2000);
    // It follows a pull upwards by a fifth alone.
    expect(top()).toBe(down > 0 ? 310 + down : 290);
    // The rest at 2900 is the one sample within 100 ms of the release. With a speed of 11 the
    // pointer then moves 1.1 px in 100 ms, which makes 11 px a second; the long way before it does
    // not count.
    point("pointermove", 320 + down, 2900);
    point("pointerup", 320 + down + speed / 10, 3000);

    if (closes) await expect.element(dialog("Filters")).not.toBeInTheDocument();
    else await expect.poll(top).toBe(310);
  },
);

test("only its own buttons close a dialog in which somebody has typed; a search text does not count", async () => {
  await render(
    <Opener name="Remarks">
      <SearchBox aria-label="Find" />
      <textarea aria-label="Text" />
      <DateField aria-label="Date" onFault={vi.fn()} />
    </Opener>,
    { wrapper: GalleryStage },
  );
  const pressBeside = () => userEvent.click(document.documentElement, { position: { x: 3, y: 3 } });
  await button("Remarks").click();
  await page.getByRole("searchbox").click();
  await userEvent.keyboard("Aisyah");
  // Text in a search field leaves no mark on the dialog, so a press beside it still closes it.
  await pressBeside();
  await expect.element(dialog("Remarks")).not.toBeInTheDocument();

  // The textarea is the only plain textbox, as the search field has a role of its own. The first
  // spinbutton is a part of the date field.
  for (const field of [page.getByRole("textbox"), page.getByRole("spinbutton").first()]) {
    await button("Remarks").click();
    await field.click();
    // One character is enough to mark the dialog as typed in. Neither Escape nor the press beside
    // it may close it from then on.
    await userEvent.keyboard("1{Escape}");
    await pressBeside();
    await catchUp();
    // Proves two things: the dialog is still there to be clicked in, and its own close button
    // works in spite of the typed text.
    await dialog("Remarks").getByRole("button", { name: "Close" }).click();
    await expect.element(dialog("Remarks")).not.toBeInTheDocument();
  }
});

test("lines mark a body that is scrolled, and one that goes on below", async () => {
  const body = (height: number) => (
    <Overlay
      header="Terms"
      isOpen
      setOpen={vi.fn()}
      type="modal"
      actualHeightPercentage={50}
      doneAction={{ label: "Agree" }}
    >
      <div style={{ height }} data-testid="terms" />
    </Overlay>
  );
  // The first render is only there to be measured. The dialog's height is given as a percentage,
  // so the room does not grow with the content.
  const { rerender } = await render(body(10), { wrapper: GalleryStage });
  const marks = () =>
    ["data-scrolled", "data-more"].map((mark) => dialog("Terms").element().hasAttribute(mark));
  const scroller = page.getByTestId("terms").element().parentElement as HTMLElement;
  // clientHeight includes the padding, so 16 px come off above and below. Content of exactly this
  // height fills the body without overflowing.
  const room = scroller.clientHeight - 2 * 16;
  await rerender(body(room));
  await expect.poll(marks).toEqual([false, false]);
  // Only the content grows here and nothing scrolls, so the mark has to come from watching sizes.
  await rerender(body(room + 100));
  await expect.poll(marks).toEqual([false, true]);
  scroller.scrollTop = 50;
  await expect.poll(marks).toEqual([true, true]);
  // Of the 100 px hidden at first, 50 were left below after the last step and now none are, so
  // only the upper line stays.
  scroller.scrollTop = 100;
  await expect.poll(marks).toEqual([true, false]);
});

test("a search on a phone takes the text at once and lists what it finds", async () => {
  const onResultClick = vi.fn();
  const aisyah = { id: "c1", name: "Aisyah" };
  function Search({ results, loading }: { results: (typeof aisyah)[]; loading?: boolean }) {
    // The caller holds the text, so the field shows what is typed only if each change is reported
    // and handed back.
    const [text, setText] = useState("");
    return (
      <Overlay
        type="search-modal"
        isMobile
        isOpen
        setOpen={vi.fn()}
        modalSearchProps={{
          filteringText: text,
          onFilteringTextChange: setText,
          results,
          loading,
          idBy: "id",
          renderResult: ({ name }) => name,
          onResultClick,
        }}
      />
    );
  }
  const { rerender } = await render(<Search results={[]} loading />, { wrapper: GalleryStage });
  // No field is clicked first: the keys reach the search only if it took the focus on opening. The
  // value is expected in lower case.
  await userEvent.keyboard("Ai");
  await expect.element(page.getByRole("searchbox", { name: "search" })).toHaveValue("ai");
  // An empty list means nothing was found only once loading is over, as the next render shows.
  expect(page.getByText("No results").query()).toBeNull();
  await rerender(<Search results={[]} />);
  await expect.element(page.getByText("No results")).toBeVisible();
  await rerender(<Search results={[aisyah]} />);
  await button("Aisyah").click();
  // The handler gets the whole entry, not just its id.
  expect(onResultClick).toHaveBeenCalledWith(aisyah);
});

test("a sheet stands on the keyboard, and keeps the field that is typed into in view", async () => {
  const { style } = document.documentElement;
  // The root element outlives the test, so properties left on it would shrink the overlays of
  // later tests.
  onTestFinished(() => {
    style.removeProperty("--keyboard-height");
    style.removeProperty("--visual-viewport-height");
  });
  await render(
    <Opener name="Customer" type="drawer">
      <div style={{ height: 600 }} />
      <input aria-label="Notes" />
    </Opener>,
    { wrapper: GalleryStage },
  );
  await button("Customer").click();
  const notes = page.getByRole("textbox");
  // The field needs the focus before the sheet shrinks, because only a focused element is scrolled
  // back into view.
  await notes.click();
  // Two style properties play the keyboard: 300 of 800 px are taken and 500 stay visible. The
  // sheet's foot moves up to 500 while its top stays at 70.
  style.setProperty("--keyboard-height", "300px");
  style.setProperty("--visual-viewport-height", "500px");
  await expect
    .poll(() => dialog("Customer").element().getBoundingClientRect())
    .toMatchObject({ top: 70, bottom: 500 });
  // The 600 px block above the field is taller than the 430 px sheet, so the field ends above the
  // keyboard only if the body has scrolled.
  await expect.poll(() => notes.element().getBoundingClientRect().bottom).toBeLessThanOrEqual(500);
});
