/*
 * Tests the frame components and their hooks in a real browser, because the results hang on
 * layout, scrolling and the size of the window. Expected widths are worked out from a window of
 * 1200 px or a box of 1000 px. The panel tests share one locator and one drag helper, and the
 * split panel is also checked through what it leaves in local storage.
 */
import { useRef } from "react";
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render, renderHook } from "vitest-browser-react";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { ExpandableSection } from "./ExpandableSection.tsx";
import { FrameRow } from "./FrameRow.tsx";
import { NavigationCard } from "./NavigationCard.tsx";
import { SplitPanel, type SplitPanelProps } from "./SplitPanel.tsx";
import { useScrolledDown } from "./useScrolledDown.ts";
import { useVirtualKeyboardVisible } from "./useVirtualKeyboardVisible.ts";

// Some tests resize the window, so each one starts from the same size again.
beforeEach(() => page.viewport(1200, 800));
// Takes back the spy on `navigator.maxTouchPoints`, among others.
afterEach(() => vi.restoreAllMocks());

/**
 * A locator looks the element up at each use, so this one serves every test, before and after a
 * render.
 */
const divider = page.getByRole("separator");

/** By mouse, from where the divider is to this many px from the left edge of the page. */
async function dragDividerTo(x: number) {
  // The target position counts from the corner of the body, so the body's own left edge is taken
  // off: with a body that starts at 8, an `x` of 700 becomes 692.
  await userEvent.dragAndDrop(divider, page.elementLocator(document.body), {
    sourcePosition: { x: 3, y: 300 },
    targetPosition: { x: x - document.body.getBoundingClientRect().left, y: 5 },
  });
}

test("a side panel follows the divider within its limits, and tells its width once it is let go", async () => {
  const onSidePanelResize = vi.fn();
  // Counts how often the page beside the panel is drawn. One call at the end shows that no resize
  // drew it again.
  const onDrawn = vi.fn();
  const Page = () => {
    onDrawn();
    return "Calendar";
  };
  await render(
    <FrameRow sidePanel="Help" sidePanelWidth={400} onSidePanelResize={onSidePanelResize}>
      <Page />
    </FrameRow>,
    { wrapper: GalleryStage },
  );
  const width = () => divider.element().parentElement?.offsetWidth;
  expect(width()).toBe(400);
  // A divider at 700 in a window of 1200 px leaves 500 for the panel.
  await dragDividerTo(700);
  expect(width()).toBe(500);
  await userEvent.click(divider);
  divider.element().focus();
  // One key press moves the divider 16 px to the right: 500 - 16 = 484.
  await userEvent.keyboard("{ArrowRight}");
  expect(width()).toBe(484);
  // This would give 1100, but the default maximum of 720 holds.
  await dragDividerTo(100);
  expect(width()).toBe(720);
  // One report for each of the three moves, and none for the click in between.
  expect(onSidePanelResize.mock.calls).toEqual([[500], [484], [720]]);
  expect(onDrawn).toHaveBeenCalledOnce();
  // The written width is still 720, but `maxWidth` now allows only 820 - 450 = 370.
  await page.viewport(820, 800);
  expect(width()).toBe(370);
});

/**
 * The box is 1000 px wide, so a ratio of 0.6 reads as 600 px. The panels come after the spread, so
 * a test can change all but them.
 */
const split = (props: Partial<SplitPanelProps>) => (
  <div style={{ width: 1000, height: 600 }}>
    <SplitPanel persistKey="test" {...props} leftPanel={<p>Menu</p>} rightPanel={<p>Cart</p>} />
  </div>
);
const widthOf = (text: string) => Math.round(page.getByText(text).element().getBoundingClientRect().width);
/**
 * The key is the prefix that `SplitPanel` adds, followed by the `persistKey` "test".
 */
const stored = () => Number(localStorage.getItem("tessaro-split-test"));

test("two panels share their room as the divider says, which the device remembers", async () => {
  // A number, but not one from 0 to 1, so the panel falls back to 0.6 and also writes that over
  // the stored value.
  localStorage.setItem("tessaro-split-test", "1.5");
  const onRatioChange = vi.fn();
  const first = await render(split({ onRatioChange }), { wrapper: GalleryStage });
  expect([widthOf("Menu"), stored()]).toEqual([600, 0.6]);
  // The right panel keeps its least 200 px, so the left one stops at 800.
  await dragDividerTo(950);
  await expect.poll(() => widthOf("Menu")).toBe(800);
  await divider.element().focus();
  // One step to the left: 800 - 16 = 784, or 0.784 of 1000.
  await userEvent.keyboard("{ArrowLeft}");
  await expect.poll(() => widthOf("Menu")).toBe(784);
  expect(onRatioChange).toHaveBeenLastCalledWith(0.784);
  // After this, the next render can learn the ratio only from local storage.
  await first.unmount();

  const { rerender } = await render(split({}), { wrapper: GalleryStage });
  expect([widthOf("Menu"), stored()]).toEqual([784, 0.784]);
  await rerender(split({ isRightCollapsed: true }));
  await expect.poll(() => widthOf("Menu")).toBe(1000);
  expect(divider.query()).toBeNull();
  // The empty state needs both sides collapsed; one alone does not bring it up.
  await rerender(split({ isLeftCollapsed: true, isRightCollapsed: true, emptyState: "Nothing to show" }));
  await expect.element(page.getByText("Nothing to show")).toBeVisible();
});

// The default breakpoint is 768 and is compared with `<`, so 768 itself still counts as wide.
// Stacked panels have no divider and equal widths.
test("two panels stand one above the other in a window of 767 px, and side by side in one of 768 px", async () => {
  await page.viewport(768, 800);
  await render(split({}), { wrapper: GalleryStage });
  expect(divider.query()).not.toBeNull();
  await page.viewport(767, 800);
  await expect.poll(() => divider.query()).toBeNull();
  expect(widthOf("Menu")).toBe(widthOf("Cart"));
});

test("a section opens and closes by a press anywhere in its head, and by key", async () => {
  await render(<ExpandableSection title="Deposits">RM 50</ExpandableSection>, { wrapper: GalleryStage });
  const content = page.getByText("RM 50");
  const head = page.getByRole("button", { name: "Deposits", expanded: false });
  // The content of a closed section is not in the document at all, rather than hidden.
  expect(content.query()).toBeNull();
  // The press lands 300 px along the head, away from its short title. It also leaves the focus
  // there, so Enter works without a call to `focus`.
  await head.click({ position: { x: 300, y: 5 } });
  await expect.element(content).toBeVisible();
  await userEvent.keyboard("{Enter}");
  await expect.element(content).not.toBeInTheDocument();
});

test("an index card shows the sections that are searched for, and each leads to its own page", async () => {
  const navigate = vi.fn();
  const card = (props: { currSearchString?: string; illustration?: string }) => (
    <NavigationCard
      title="Bookings"
      href="/bookings"
      searchString={["calendar", "slots"]}
      sections={[
        { title: "Hours", description: "Open and closed", href: "/hours" },
        { title: "Café", href: "/cafe" },
        { title: "Deposits", href: "/deposits" },
      ]}
      navigate={navigate}
      {...props}
    />
  );
  const { rerender, container } = await render(card({ illustration: "/illustrations/member.svg" }), {
    wrapper: GalleryStage,
  });
  const links = () =>
    page
      .getByRole("link")
      .elements()
      .map((link) => link.getAttribute("href"));
  // Reads how many grid rows the card claims in its inline style: 6 with an illustration and three
  // sections, 2 when neither is left.
  const rows = () => container.querySelector<HTMLElement>("[style*=grid-row]")?.style.gridRow;
  expect([links().length, rows()]).toEqual([3, "span 6"]);
  await page.getByText("Hours").click();
  await page.getByText("Bookings").click();
  page.getByRole("button", { name: "Bookings" }).element().focus();
  await userEvent.keyboard("{Enter}");
  // The exact list also shows that a click on a section does not reach the card around it, which
  // would add a "/bookings".
  expect(navigate.mock.calls).toEqual([["/hours"], ["/bookings"], ["/bookings"]]);

  // "CAFE" finds "Café" despite case and accent, and "closed" is found in a description. "slot"
  // matches the card's own `searchString`, which keeps all its sections.
  for (const [search, found] of [
    ["CAFE", ["/cafe"]],
    ["closed", ["/hours"]],
    ["slot", ["/hours", "/cafe", "/deposits"]],
    ["stock", []],
  ] as const) {
    await rerender(card({ currSearchString: search }));
    expect(links()).toEqual(found);
  }
  expect(rows()).toBe("span 2");
});

test("a header hides only after the list went down far enough without a turn", async () => {
  const { container } = await render(
    <div style={{ height: 100, overflow: "auto" }}>
      <div style={{ height: 1000 }} />
    </div>,
  );
  const list = container.firstElementChild as HTMLElement;
  const { result } = await renderHook(() => useScrolledDown({ elementRef: useRef(list), threshold: 50 }));
  // 30 is too short, and the turn to 25 sets the count back to 0. From there 65 makes 40, and 75
  // makes 50, which meets the threshold. The step up to 70 ends it at once.
  for (const [offset, isScrolledDown] of [
    [30, false],
    [25, false],
    [65, false],
    [75, true],
    [70, false],
  ] as const) {
    // The listener is there before the scroll starts. Without this wait, an expected `false` could
    // pass on the state from the step before.
    const scrolled = new Promise((resolve) => list.addEventListener("scroll", resolve, { once: true }));
    list.scrollTop = offset;
    await scrolled;
    await expect.poll(() => result.current.isScrolledDown).toBe(isScrolledDown);
  }
});

test.each([
  [5, [true, false]],
  [0, []],
])(
  "a screen with %i touch points that loses 200 px and gets them back reports %o",
  async (touchPoints, reports) => {
    // This has to come before the hook is rendered, because its effect reads the touch points when
    // it first runs.
    vi.spyOn(navigator, "maxTouchPoints", "get").mockReturnValue(touchPoints);
    const onVisibilityChange = vi.fn();
    await renderHook(() => useVirtualKeyboardVisible({ onVisibilityChange }));
    let heardHeight: number | undefined;
    const hear = () => {
      heardHeight = window.visualViewport?.height;
    };
    // Added after the hook's own listener on the same target, so once a height is heard here, the
    // hook has dealt with it. This matters most where no report is expected.
    window.visualViewport?.addEventListener("resize", hear);
    onTestFinished(() => window.visualViewport?.removeEventListener("resize", hear));
    // From 800, the first step loses 100 px, less than the default threshold of 150, and reports
    // nothing. The second loses 200 and reports true, the third gets all back and reports false.
    for (const height of [700, 600, 800]) {
      await page.viewport(1200, height);
      await expect.poll(() => heardHeight).toBe(height);
    }
    await expect.poll(() => onVisibilityChange.mock.calls.flat()).toEqual(reports);
  },
);
