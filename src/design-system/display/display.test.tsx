/*
 * Checks the display parts in a real browser, so that focus, layout and computed colours are real
 * ones. The tests draw a node inside GalleryStage, find elements mostly by role, name or text, and
 * then read mock calls, texts or measured boxes. Where a part depends on its props, `rerender`
 * draws it again with new ones, as a mock handler changes nothing by itself.
 */
import type { ReactNode } from "react";
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { ActionItem } from "./actions/ActionItem.tsx";
import { CountBadge } from "./CountBadge.tsx";
import { ChartCard } from "./cards/ChartCard.tsx";
import { CollapsibleCard } from "./cards/CollapsibleCard.tsx";
import { StatCard } from "./cards/StatCard.tsx";
import { FilterToggleButton } from "./FilterToggleButton.tsx";
import type { PageBodyProps } from "./pageBodies/drawPageBody.tsx";
import { ScrollableForm } from "./pageBodies/ScrollableForm.tsx";
import { UsageBar } from "./UsageBar.tsx";
import { IdBadge } from "./values/IdBadge.tsx";
import { LabelledValue } from "./values/LabelledValue.tsx";

const draw = (node: ReactNode) => render(node, { wrapper: GalleryStage });

test("a folded value opens by a press on its label, and by key; what stands beside the label keeps its press", async () => {
  const onHelp = vi.fn();
  const help = (
    <button type="button" onClick={onHelp}>
      Help
    </button>
  );
  const { getByText, getByRole } = await draw(
    <LabelledValue label="Address" hotspot={help} collapsible isCollapsedByDefault>
      Jalan Telawi
    </LabelledValue>,
  );
  // This press comes first for two reasons: it must leave the value folded, and it puts the focus
  // on Help, from where one Tab reaches the toggle.
  await getByRole("button", { name: "Help" }).click();
  expect(onHelp).toHaveBeenCalledOnce();
  expect(getByText("Jalan Telawi").query()).toBeNull();
  const { x, y } = getByText("Address").element().getBoundingClientRect();
  // The topmost element 5 px inside the label has to be the toggle itself, or a press on the words
  // would not open the value.
  expect(document.elementFromPoint(x + 5, y + 5)).toBe(getByRole("button", { name: "Address" }).element());
  await userEvent.keyboard("{Tab}{Enter}");
  await expect.element(getByText("Jalan Telawi")).toBeVisible();
  await expect.element(getByRole("button", { name: "Address", expanded: true })).toHaveFocus();
});

test("a press on an identifier copies exactly that", async () => {
  // Stands in for the real clipboard, which may refuse to be written to in a test run.
  const write = vi.spyOn(navigator.clipboard, "writeText").mockResolvedValue();
  const { getByRole, getByText } = await draw(<IdBadge id="PAY-20417" />);
  await getByRole("button", { name: "PAY-20417" }).click();
  await expect.element(getByText("Copied !")).toBeVisible();
  // Compares the whole list of calls, so a second write or an extra argument fails too.
  expect(write.mock.calls).toEqual([["PAY-20417"]]);
  // The spy sits on a global object and would otherwise outlast this test.
  write.mockRestore();
});

test.each(["default", "simple", "notion", "card"] as const)(
  "an action of the %s look is pressed by mouse and by key, unless it is out of use",
  async (variant) => {
    const onClick = vi.fn();
    const item = (isDisabled: boolean) => (
      <ActionItem variant={variant} title="Merge" isDisabled={isDisabled} onClick={onClick} />
    );
    const { getByRole, rerender } = await draw(item(false));
    const button = getByRole("button", { name: "Merge" });
    await button.click();
    // Goes to whatever has the focus, which the click before left on the button.
    await userEvent.keyboard("{Enter}");
    expect(onClick).toHaveBeenCalledTimes(2);
    await rerender(item(true));
    // Without `force` the click would wait for the button to become enabled, and time out.
    await button.click({ force: true });
    expect(onClick).toHaveBeenCalledTimes(2);
  },
);

test("a new action says so in the words of its owner", async () => {
  const { getByRole, container } = await draw([
    <ActionItem key="1" title="Merge" type="new" getBadgeText={() => "Fresh"} />,
    <ActionItem key="2" title="Merge" type="beta" />,
  ]);
  const texts = getByRole("button")
    .elements()
    .map((element) => element.textContent);
  expect(texts).toEqual(["MergeFresh", "Mergebeta"]);
  // Only one of the two actions may carry the star, so the type decides about the icon as well as
  // the text.
  expect(container.querySelectorAll('[href$="#star"]')).toHaveLength(1);
});

test("the quick action of a figure does not press its card", async () => {
  const calls: string[] = [];
  const card = (quickActionIconName?: "add") => (
    <StatCard
      value={12}
      label="Bookings"
      quickActionIconName={quickActionIconName}
      onQuickAction={() => calls.push("quick")}
      onCardPress={() => calls.push("card")}
    />
  );
  const { getByRole, getByText, rerender } = await draw(card());
  // The handler alone draws no quick action while its icon is missing, so the one button here is
  // the card.
  expect(getByRole("button").elements()).toHaveLength(1);
  await rerender(card("add"));
  await getByRole("button", { name: "Open: Bookings" }).click();
  await getByText("12").click();
  // A quick press that also reached the card would give "quick", "card", "card".
  expect(calls).toEqual(["quick", "card"]);
});

test("a chart fills what its card leaves, and is never lower than 100 px", async () => {
  const heights: number[] = [];
  const card = (height: number) => (
    <div style={{ height }}>
      <ChartCard>
        {(room) => {
          // Each height handed out is kept, and the chart is drawn 10 px higher than that on
          // purpose. If the area grew with its chart, the heights would climb: 100, 110, 120 and
          // so on.
          heights.push(room);
          return <div style={{ height: room + 10 }} />;
        }}
      </ChartCard>
    </div>
  );
  const { rerender } = await draw(card(40));
  // A box of 40 px is lower than the least height, so 100 is the only value ever handed out.
  expect(new Set(heights)).toEqual(new Set([100]));
  await rerender(card(300));
  // Polled, because the new size is measured after the render. Of the 300 px the card takes 34 for
  // itself, which leaves 266.
  await expect.poll(() => heights.at(-1)).toBe(300 - 2 * 17);
});

test("a card folds away all but its title", async () => {
  const { getByRole, getByText } = await draw(<CollapsibleCard header="Hours">10 to 8</CollapsibleCard>);
  expect(getByText("10 to 8").query()).toBeNull();
  await getByRole("button", { name: "Hours" }).click();
  await expect.element(getByText("10 to 8")).toBeVisible();
});

// The share of the bar stops at 1, though the text goes on to 120%. Both 45 of 50 and 179 of 200
// read 90%, but their colours differ, as 0.895 is still below 0.9 before rounding. A limit of 0
// must give 0, not the NaN of 0 / 0.
test.each([
  [{ current: 45, limit: 50 }, "45 of 50 (90%) Used", 0.9, "rgb(229, 72, 77)"],
  [{ current: 120, limit: 100 }, "120 of 100 (120%) Used", 1, "rgb(229, 72, 77)"],
  [{ current: 179, limit: 200 }, "179 of 200 (90%) Used", 0.895, "rgb(255, 184, 46)"],
  [{ current: 0, limit: 0 }, "0 of 0 (0%) Used", 0, "rgb(67, 159, 110)"],
])("usage of %o reads %s", async (usage, text, share, color) => {
  const { getByRole } = await draw(<UsageBar label="Messages" {...usage} />);
  const bar = getByRole("progressbar", { name: text }).element();
  const fill = bar.firstElementChild ?? bar;
  // Two digits allow a difference below 0.005, enough to tell 0.895 from 0.9 only just, and to
  // forgive parts of a pixel.
  expect(fill.getBoundingClientRect().width / bar.getBoundingClientRect().width).toBeCloseTo(share, 2);
  expect(getComputedStyle(fill).backgroundColor).toBe(color);
});

// Zero shows no text, and 99 is the last count shown exactly.
test.each([
  [0, ""],
  [99, "99"],
  [100, "99+"],
])("a count of %d shows %j", async (count, text) => {
  const { container } = await draw(<CountBadge count={count} />);
  expect(container.textContent).toBe(text);
});

// `$paddedBottom` wins where it is given; otherwise `$isMobile` decides. So a phone with `false`
// ends with 0 px, and a page that is no phone's but has `true` ends with 94.
test.each<[PageBodyProps, end: number]>([
  [{ $isMobile: true }, 94],
  [{ $isMobile: true, $paddedBottom: false }, 0],
  [{ $paddedBottom: true }, 94],
  [{}, 0],
])("the body of a page with %o ends with %d px for the phone's bar", async (props, end) => {
  const { container } = await draw(<ScrollableForm {...props}>Name</ScrollableForm>);
  // The content is bare text, so the only div directly in the form is the spacer. No spacer counts
  // as 0.
  const height = container.querySelector("form > div")?.getBoundingClientRect().height ?? 0;
  expect(height).toBe(end);
});

test("the filters of a list are opened and closed by the same button, whose dot says that some are set", async () => {
  const setOpen = vi.fn();
  const button = (isOpen: boolean) => (
    <FilterToggleButton
      variant="collapse"
      label="Show filters"
      hasFilters
      isOpen={isOpen}
      setOpen={setOpen}
    />
  );
  const { getByRole, rerender } = await draw(button(false));
  await getByRole("button", { name: "Show filters" }).click();
  await rerender(button(true));
  await getByRole("button", { expanded: true }).click();
  // The button asks for the opposite of the `isOpen` it was given. Without the second render it
  // would ask for `true` twice.
  expect(setOpen.mock.calls).toEqual([[true], [false]]);
});
