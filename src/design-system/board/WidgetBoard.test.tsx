/*
 * Drives a whole board in a real browser with mouse and keyboard, and checks what is stored, where
 * the widgets stand and what is announced. `Example` plays the owner: it keeps the layout in state
 * and passes each change to the `stored` mock as well. The tests follow one pattern: draw the
 * board, take hold of a handle, move, let go, then compare. Positions are counted in steps of
 * COLUMN and ROW, so they rest on the fixed page width.
 */
import { useState } from "react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { cdp, page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { holdTimers, parkMouse } from "../../testing/kitTestTools.ts";
import { Button } from "../buttons/Button.tsx";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import type { BoardLayoutEntry, WidgetRegistry } from "./boardWidgets.ts";
import { useBoardLayout } from "./useBoardLayout.ts";
import { WidgetBoard, type WidgetBoardProps } from "./WidgetBoard.tsx";

/** From one column to the next on a board of 1000 px, and from row to row. */
const [COLUMN, ROW] = [127, 112];

/**
 * These mocks are shared by all tests and emptied before each one, so that calls can be counted
 * from zero.
 */
const drawn = vi.fn();
const pressed = vi.fn();
const stored = vi.fn<(layout: BoardLayoutEntry[]) => void>();

/**
 * Each widget takes 4 columns and 2 rows by default. On 8 columns two stand side by side, so
 * "abcd" puts a and b above c and d.
 */
const WIDGETS: WidgetRegistry = Object.fromEntries(
  [..."abcdef"].map((id) => {
    // Made once for each id, outside of any render. A new function on every render would be a new
    // component to React, which would mount the content again.
    function Content() {
      drawn(id);
      return <Button onPress={pressed}>{`Inside ${id}`}</Button>;
    }
    const definition = { defaultColumnSpan: 4, defaultRowSpan: 2, minColumnSpan: 2 };
    return [id, { id, definition, data: { title: id, content: Content } }];
  }),
);

function Example({
  ids = "abcd",
  height,
  ...props
}: Partial<WidgetBoardProps> & { ids?: string; height?: number }) {
  const [layout, setLayout] = useState<BoardLayoutEntry[]>([...ids].map((id) => ({ id })));
  // The prop gives only the first value. Afterwards the state rules, as it is passed behind the
  // spread props.
  const [isOpen, setOpen] = useState(props.paletteOpen === true);
  const board = useBoardLayout({
    layout,
    widgets: WIDGETS,
    // The mock hears of the change before React has drawn it, so a test that reads positions after
    // a store may have to poll.
    setLayout(next) {
      stored(next);
      setLayout(next);
    },
  });
  return (
    <div
      data-testid="page"
      style={{ width: isOpen ? 1296 : 1000, height, overflowY: "auto", scrollbarWidth: "none" }}
    >
      <WidgetBoard
        items={board.items}
        onItemsChange={board.handleItemsChange}
        paletteItems={board.paletteItems}
        empty="Nothing here"
        {...props}
        paletteOpen={isOpen}
        onPaletteOpenChange={setOpen}
      />
    </div>
  );
}

async function drawBoard(props: Parameters<typeof Example>[0] = {}) {
  await render(<Example isEditMode {...props} />, { wrapper: GalleryStage });
  // The editor's code is loaded late, so the handles appear some time after the first render. A
  // board without widgets has no handle to wait for.
  if (props.ids !== "") await expect.element(handleOf("a")).toBeVisible();
}

/**
 * The names must match exactly: a single letter would otherwise fit any name that contains it.
 */
const handleOf = (id: string, name = "Drag handle") =>
  page.getByRole("group", { name: id, exact: true }).getByLabelText(name, { exact: true });
const boxOf = (id: string) => document.querySelector(`[data-item-id="${id}"]`)?.getBoundingClientRect();
/**
 * Gives the whole text of each live region, so `toContain` looks for a complete announcement, not
 * for a part of one.
 */
const heard = () => [...document.querySelectorAll("[aria-atomic]")].map((region) => region.textContent);
/**
 * Sums up the order and the offsets on 8 columns: "b0 a4" means that b comes first at offset 0,
 * then a at offset 4. It is undefined while nothing has been stored.
 */
const lastStored = () =>
  stored.mock.lastCall?.[0].map(({ id, columnOffset }) => `${id}${columnOffset?.[8]}`).join(" ");

/** The board follows a pointer within two. */
const nextFrames = () => new Promise((done) => requestAnimationFrame(() => requestAnimationFrame(done)));

/** Presses the mouse there; its moves count from that point. */
async function takeHold(element: Element) {
  // Measured once, at the start, because the element moves along with the mouse.
  const { x, y } = element.getBoundingClientRect();
  let at = { x: x + 12, y: y + 12 };
  async function send(type: "mousePressed" | "mouseMoved" | "mouseReleased") {
    await cdp().send("Input.dispatchMouseEvent", { type, ...at, button: "left", clickCount: 1 });
    await nextFrames();
  }
  await send("mousePressed");
  return {
    async moveBy(right: number, down: number) {
      // The target counts from the grip, not from the last move. After `moveBy(3, 0)`,
      // `moveBy(254, 0)` has 251 px left and takes four steps of 62.75 px.
      const step = { x: (x + 12 + right - at.x) / 4, y: (y + 12 + down - at.y) / 4 };
      for (let count = 0; count < 4; count++) {
        at = { x: at.x + step.x, y: at.y + step.y };
        await send("mouseMoved");
      }
    },
    release: () => send("mouseReleased"),
  };
}

function pressKeys(handle: ReturnType<typeof handleOf>, keys: string) {
  handle.element().focus();
  return userEvent.keyboard(keys);
}

beforeEach(async () => {
  // The page is up to 1296 px wide and must fit into the window, or its widths would not hold.
  await page.viewport(1440, 900);
  vi.clearAllMocks();
});
afterEach(parkMouse);

test("the mouse swaps two widgets without drawing any again; a conflict and Escape store nothing", async () => {
  await drawBoard();
  // Four columns less one gap are 4 * 127 - 16 = 492 px, two rows less one gap 2 * 112 - 16 = 208
  // px.
  expect(boxOf("a")).toMatchObject({ width: 492, height: 208 });
  const [placeOfA, placeOfB] = [boxOf("a")?.x, boxOf("b")?.x];
  // Forgets the first drawing, so that the check at the end counts only what the three drags
  // cause.
  drawn.mockClear();

  let mouse = await takeHold(handleOf("a").element());
  // A movement of 3 px does not start a drag yet.
  await mouse.moveBy(3, 0);
  expect(boxOf("a")?.x).toBe(placeOfA);
  // Two columns to the right a would cover half of b, which is a conflict: letting go there
  // cancels the move.
  await mouse.moveBy(2 * COLUMN, 0);
  await mouse.release();
  await expect.poll(heard).toContain("Move cancelled");

  mouse = await takeHold(handleOf("a").element());
  // Four columns to the right a lies exactly on b, which takes a's old place while the mouse is
  // still down.
  await mouse.moveBy(4 * COLUMN, 0);
  await expect.poll(() => boxOf("b")?.x).toBe(placeOfA);
  await userEvent.keyboard("{Escape}");
  // The mouse button is still down after Escape, and letting it go must not store the move after
  // all.
  await mouse.release();
  expect([boxOf("a")?.x, boxOf("b")?.x]).toEqual([placeOfA, placeOfB]);
  expect(stored).not.toHaveBeenCalled();

  mouse = await takeHold(handleOf("a").element());
  await mouse.moveBy(4 * COLUMN, 0);
  await mouse.release();
  expect(lastStored()).toBe("b0 a4 c0 d4");
  expect(boxOf("a")?.x).toBe(placeOfB);
  expect(drawn).not.toHaveBeenCalled();
});

test("the keyboard does the same, says so, and keeps a move that it tabs away from", async () => {
  await drawBoard();
  await pressKeys(handleOf("a"), " {ArrowRight>4/} ");
  expect(lastStored()).toBe("b0 a4 c0 d4");
  await expect.poll(heard).toContain("Widget moved");
  await expect.element(handleOf("a")).toHaveFocus();

  // Enter takes hold as Space does. The one call that is counted is still that of the first move.
  await userEvent.keyboard("{Enter}{ArrowLeft>4/}{Escape}");
  expect(stored).toHaveBeenCalledOnce();
  // From row 1 to row 3 at offset 4, where d stands, so d goes up into its place. The announcement
  // counts rows and columns from 1, hence column 5.
  await userEvent.keyboard("{Enter}{ArrowDown>2/}");
  await expect.poll(heard).toContain("Widget a moved to row 3, column 5");
  await userEvent.tab();
  expect(lastStored()).toBe("b0 d4 c0 a4");
});

test("a widget that the page cannot show at the moment keeps its place among the others", async () => {
  // There is no widget z, so the board shows a and b alone. The stored layout must still hold z
  // between them after the swap.
  await drawBoard({ ids: "azb" });
  await pressKeys(handleOf("a"), " {ArrowRight>4/} ");
  expect(stored.mock.lastCall?.[0].map(({ id }) => id)).toEqual(["b", "z", "a"]);
});

test("a widget is resized within its least size and the board's edge", async () => {
  await drawBoard();
  const spansOf = (id: string) => stored.mock.lastCall?.[0].find((entry) => entry.id === id);
  let mouse = await takeHold(handleOf("a", "Resize handle").element());
  // 4 - 3.5 columns would leave half a column, and the least width of 2 holds. One row more makes
  // 2 + 1 = 3.
  await mouse.moveBy(-3.5 * COLUMN, ROW);
  await mouse.release();
  expect(spansOf("a")).toMatchObject({ columnSpan: 2, rowSpan: 3 });

  mouse = await takeHold(handleOf("b", "Resize handle").element());
  // b starts at offset 4 and is 4 wide, so it already ends at the board's edge and cannot grow.
  // Its width is checked before the mouse is released, as the limit holds during the drag, too.
  await mouse.moveBy(2 * COLUMN, -ROW);
  expect(boxOf("b")?.width).toBe(492);
  await mouse.release();
  expect(spansOf("b")).toMatchObject({ columnSpan: 4, rowSpan: 1 });

  // a is at its least width, so the step to the left changes nothing and the one to the right
  // gives 3. Had the first one counted, the result would be 2.
  await pressKeys(handleOf("a", "Resize handle"), " {ArrowLeft}{ArrowRight} ");
  expect(spansOf("a")).toMatchObject({ columnSpan: 3, rowSpan: 3 });
});

test("removing a widget lifts the one below, and hands the focus on", async () => {
  await drawBoard();
  const top = boxOf("a")?.y;
  await handleOf("a", "More").click();
  await page.getByRole("menuitem", { name: "Remove" }).click();
  // c rises into the gap that a leaves, while d stays below b in the right half.
  await expect.poll(lastStored).toBe("c0 b4 d4");
  // The board is drawn a moment after it was stored.
  await expect.poll(() => boxOf("c")?.y).toBe(top);
  await expect.poll(heard).toContain("Removed a");
  await expect.element(handleOf("c")).toHaveFocus();
});

test("a widget held at the lower edge scrolls the page, and lands where it is shown", async () => {
  await drawBoard({ ids: "abcdef", height: 500 });
  const area = page.getByTestId("page").element();
  const mouse = await takeHold(handleOf("b").element());
  // Brings the pointer close to the lower edge of the 500 px high area and keeps it there until
  // the page has scrolled to its end.
  await mouse.moveBy(0, 445);
  await expect.poll(() => area.scrollTop + area.clientHeight).toBe(area.scrollHeight);
  // What the page has scrolled counts towards the way: if it were 156 px, the pointer would need
  // 448 - 156 = 292 px for four rows. b then lies on f, and d and f move up.
  await mouse.moveBy(0, 4 * ROW - area.scrollTop);
  // Adding the scroll offset gives a place within the content, which can be compared even if the
  // page scrolls in between.
  const shown = (boxOf("b")?.y ?? 0) + area.scrollTop;
  await mouse.release();
  expect(lastStored()).toBe("a0 d4 c0 f4 e0 b4");
  expect((boxOf("b")?.y ?? 0) + area.scrollTop).toBe(shown);
});

test("the mouse brings a widget from the palette onto an empty board", async () => {
  await drawBoard({ ids: "", paletteOpen: true });
  await expect.element(page.getByText("Nothing here")).toBeVisible();
  const offer = page.getByRole("button", { name: "Drag widget: a" });
  await expect.element(offer).toBeVisible();
  const [from, board] = [offer, page.getByTestId("page")].map((one) => one.element().getBoundingClientRect());
  const mouse = await takeHold(offer.element());
  // The way from the offer's corner to the board's, then two columns to the right, which gives
  // offset 2 in the stored entry.
  await mouse.moveBy((board?.x ?? 0) - (from?.x ?? 0) + 2 * COLUMN, (board?.y ?? 0) - (from?.y ?? 0) + 5);
  await mouse.release();
  expect(stored.mock.lastCall?.[0]).toEqual([{ id: "a", columnSpan: 4, rowSpan: 2, columnOffset: { 8: 2 } }]);
  await expect.element(page.getByRole("complementary")).not.toBeInTheDocument();
  await expect.poll(heard).toContain("Widget added");
});

test("the keyboard takes a widget from the palette, gives it back, and adds it", async () => {
  await drawBoard({ paletteOpen: true });
  const offer = page.getByRole("button", { name: "Drag widget: e" });
  await expect.element(offer).toBeVisible();
  await pressKeys(offer, " {ArrowLeft}");
  await expect.poll(heard).toContain("Widget e inserted at row 2, column 5");
  // Escape takes the widget off the board again and returns the focus to its offer, from where the
  // next keys start.
  await userEvent.keyboard("{Escape}");
  await expect.element(page.getByRole("complementary").getByRole("button", { name: /: e$/ })).toHaveFocus();
  expect(stored).not.toHaveBeenCalled();

  // One step up from row 2 puts e into row 1 at offset 4, and b and d move down below it.
  await userEvent.keyboard(" {ArrowLeft}{ArrowUp} ");
  expect(lastStored()).toBe("a0 e4 c0 b4 d4");
  await expect.element(handleOf("e")).toHaveFocus();
  await expect.element(page.getByRole("complementary")).not.toBeInTheDocument();
});

test("a long press begins editing where it stands, and presses nothing; one that wanders does not", async () => {
  await render(<Example enableLongPressEdit />, { wrapper: GalleryStage });
  const inside = page.getByRole("button", { name: "Inside a" }).element();
  // Compared at the end: entering edit mode must not shift the widgets.
  const before = boxOf("d");
  holdTimers();
  let mouse = await takeHold(inside);
  // 11 px is too far for a long press, so the widget is not made inert, and the release is an
  // ordinary press of the button.
  await mouse.moveBy(11, 0);
  await vi.advanceTimersByTimeAsync(600);
  await nextFrames();
  expect(inside.closest("[inert]")).toBeNull();
  await mouse.release();
  expect(pressed).toHaveBeenCalledOnce();

  mouse = await takeHold(inside);
  // 10 px is still within bounds, and editing begins after 500 ms. The release that follows must
  // not press the button, so the count stays at one.
  await mouse.moveBy(10, 0);
  await vi.advanceTimersByTimeAsync(500);
  await mouse.release();
  await vi.advanceTimersByTimeAsync(500);
  vi.useRealTimers();
  await expect.element(handleOf("a")).toBeVisible();
  expect(pressed).toHaveBeenCalledOnce();
  // The button is still the same element, so the widget was not mounted anew when editing began.
  expect(inside.isConnected).toBe(true);
  expect(boxOf("d")).toEqual(before);
});
