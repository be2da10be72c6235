/*
 * Runs the tab bars in a real browser: choosing by mouse and keys, the collapsed list, and a bar
 * wider than its screen. Bar gives the first two tests a parent that keeps the selection, and the
 * last renders Tabs directly with a fixed one. Choices are checked twice, by what the page shows
 * and by the calls that the owner received.
 */
import { useState } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { Tabs, type TabsProps } from "./Tabs.tsx";

const ITEMS = [
  { id: "all", label: "All" },
  { id: "close", label: "Old text", i18nLabel: "Close" },
  { id: "paid", label: "Paid" },
];

/**
 * A selectedItem in the props replaces the state, even when it is undefined, which is how the
 * collapsed test shows a bar with nothing chosen. The handler comes after the spread, so the state
 * is updated before the caller's own handler runs.
 */
function Bar({ onItemSelected, ...props }: Partial<TabsProps<string>>) {
  const [selected, setSelected] = useState("all");
  return (
    <Tabs
      items={ITEMS}
      selectedItem={selected}
      {...props}
      onItemSelected={(id) => {
        setSelected(id);
        onItemSelected?.(id);
      }}
    />
  );
}

test.each(["button", "pill", "underline"] as const)(
  "%s tabs are chosen by mouse and by key, and are one stop for Tab",
  async (variant) => {
    const onItemSelected = vi.fn();
    const { getByRole } = await render(
      <>
        <Bar variant={variant} onItemSelected={onItemSelected} />
        <button type="button">After</button>
      </>,
      { wrapper: GalleryStage },
    );
    await getByRole("button", { name: "Paid" }).click();
    await expect.element(getByRole("button", { pressed: true })).toHaveTextContent("Paid");
    // The click left the focus on "Paid", so one step left reaches "Close", and Enter chooses it.
    // Moving alone reports nothing: the calls are "paid" and "close".
    await userEvent.keyboard("{ArrowLeft}{Enter}");
    await expect.element(getByRole("button", { pressed: true })).toHaveTextContent("Close");
    expect(onItemSelected.mock.calls).toEqual([["paid"], ["close"]]);
    await userEvent.keyboard("{Tab}");
    await expect.element(getByRole("button", { name: "After" })).toHaveFocus();
  },
);

test("collapsed tabs show the chosen one, and the others in a list that closes after the choice", async () => {
  const onItemSelected = vi.fn();
  const bar = (selectedItem?: string) => (
    <Bar variant="collapse" aria-label="View" selectedItem={selectedItem} onItemSelected={onItemSelected} />
  );
  const { getByRole, rerender } = await render(bar(), { wrapper: GalleryStage });
  const trigger = getByRole("button", { name: /View/ });
  await expect.element(trigger).toHaveTextContent("");
  await rerender(bar("close"));
  await expect.element(trigger).toHaveTextContent("Close");
  await trigger.click();
  await expect.element(getByRole("option", { name: "Close" })).toHaveAttribute("aria-selected", "true");
  await getByRole("option", { name: "Paid" }).click();
  expect(onItemSelected.mock.calls).toEqual([["paid"]]);
  await expect.element(getByRole("listbox")).not.toBeInTheDocument();
});

test("a bar that is too narrow shows the pressed tab, and leaves the page where it is", async () => {
  // With 8px of padding on both sides, a screen of 390px leaves the bar the space from 8 to 382,
  // the limits that expectInView checks.
  await page.viewport(390, 400);
  const items = Array.from({ length: 12 }, (_, index) => ({ id: `${index}`, label: `Branch ${index}` }));
  const { getByRole } = await render(
    <div style={{ padding: "1000px 8px 0" }}>
      <Tabs items={items} selectedItem="5" onItemSelected={() => {}} />
    </div>,
    { wrapper: GalleryStage },
  );
  const expectInView = () => {
    const { left, right } = getByRole("button", { pressed: true }).element().getBoundingClientRect();
    expect(left).toBeGreaterThanOrEqual(8);
    expect(right).toBeLessThanOrEqual(382);
  };
  expectInView();
  // The padding of 1000px puts the bar far below a screen 400px high. Scrolling the pressed tab
  // into view must move the bar alone, not the page.
  expect(scrollY).toBe(0);
  // The focus goes to something other than a tab here, and the pressed tab must still be in view
  // afterwards.
  await userEvent.keyboard("{Tab}{Tab}");
  expect(document.activeElement).not.toHaveAttribute("aria-pressed");
  expectInView();
});
