/*
 * Draws `PageHeader` in a real browser inside the test menu, and checks it by roles and accessible
 * names. The viewport decides which header is drawn: tests start at phone size, and those for the
 * wide header change the size before they draw. Phones keep the search's state themselves, while
 * on wider screens a small page component in the test has to hold it.
 */
import { useState } from "react";
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { drawMenu, OWNER } from "../../testing/navigationTestTools.tsx";
import type { HeaderVariant } from "./HEADER_FORMS.ts";
import { PageHeader } from "./PageHeader.tsx";
import type { PageHeaderProps } from "./PageHeaderProps.ts";

// Runs before each test, so a width set by one does not carry over to the next.
beforeEach(() => page.viewport(390, 844));

/**
 * The default address is neither home nor a top-level page, so on a phone the header begins with a
 * back button.
 */
const draw = (props: PageHeaderProps, address = "/customers/details/7") =>
  drawMenu(<PageHeader {...props} />, OWNER, {}, address);

// One case for each branch of `SmallHeaderLead`. The slash at the end of the list's address must
// not keep it from matching its route.
test.each<[address: string, lead: string[]]>([
  ["/home", ["Account"]],
  ["/customers/list/", []],
  ["/customers/details/7", ["Back"]],
])("on a phone the header of %s begins with %j", async (address, lead) => {
  const { getByRole } = await draw({ title: "Aisyah" }, address);
  await expect.element(getByRole("heading", { name: "Aisyah" })).toBeVisible();
  const buttons = getByRole("button").elements();
  // `elements()` reads the page once without retrying, so the heading has to be awaited before.
  // The list holds every button, and a stray one would fail the test too.
  expect(buttons.map((button) => button.getAttribute("aria-label"))).toEqual(lead);
});

test("who opened a link has no page before it, and is led home", async () => {
  // No `onNavigateBack` is given, so the button takes its own way: with no earlier page counted in
  // the history it goes to the dashboard.
  const { getByRole, visits } = await draw({ title: "Aisyah" });
  await getByRole("button", { name: "Back" }).click();
  await expect.poll(() => visits).toEqual(["/home"]);
});

test("a phone's search takes the whole row, and gives it back when it is closed", async () => {
  const onResetSearch = vi.fn();
  const { getByRole } = await draw({ title: "Customers", searchBoxProps: { onResetSearch } });
  await getByRole("button", { name: "Search" }).click();
  // Focus comes only because the search was opened by hand; a search open from the start takes
  // none.
  await expect.element(getByRole("searchbox")).toHaveFocus();
  await userEvent.keyboard("aisyah");
  await expect.element(getByRole("searchbox")).toHaveValue("aisyah");
  // The title row is replaced, not covered, so the heading is gone from the document.
  expect(getByRole("heading").query()).toBeNull();
  await getByRole("button", { name: "Close" }).click();
  await expect.element(getByRole("heading", { name: "Customers" })).toBeVisible();
  // Closing resets once, as a text had been typed.
  expect(onResetSearch).toHaveBeenCalledOnce();
});

// The first `value` alone opens the search, without a click.
test("a search that holds a text is open from the start", async () => {
  const { getByRole } = await draw({ title: "Customers", searchBoxProps: { value: "aisyah" } });
  await expect.element(getByRole("searchbox")).toHaveValue("aisyah");
});

test.each([820, 1440])("at %i px the page opens its search, and closing it resets first", async (width) => {
  await page.viewport(width, 800);
  // Both callbacks write to one list, so that their order can be compared and not just their
  // number.
  const calls: string[] = [];
  function Page() {
    const [isOpen, setOpen] = useState(false);
    return (
      <PageHeader
        title="Customers"
        searchBoxProps={{ "aria-label": "search customers", onResetSearch: () => calls.push("reset") }}
        isSearchBoxExpanded={isOpen}
        onSearchBoxExpand={() => {
          calls.push("expand");
          // The same callback opens and closes, so the page has to flip its state rather than set
          // it to true.
          setOpen((wasOpen) => !wasOpen);
        }}
      />
    );
  }
  const { getByRole } = await drawMenu(<Page />, OWNER);
  await getByRole("button", { name: "Search" }).click();
  await expect.element(getByRole("searchbox", { name: "search customers" })).toHaveFocus();
  // Without a text there would be nothing to reset when the search closes.
  await userEvent.keyboard("a");
  await getByRole("button", { name: "Close" }).click();
  await expect.element(getByRole("button", { name: "Search" })).toBeVisible();
  // The first "expand" opens the search. Closing gives "reset" and then the second "expand", so
  // the page drops its text before the box goes away.
  expect(calls).toEqual(["expand", "reset", "expand"]);
});

const LONG_TITLE = "Sunting perbelanjaan berulang";

test.each<HeaderVariant>(["default", "analytics", "form", "settings"])(
  "in the %s form a long title shows whole on the first line, and the controls stay at the upper right",
  async (variant) => {
    // Narrow for the wide header, so that title and controls compete for the first line.
    await page.viewport(640, 800);
    const { getByRole } = await draw({
      variant,
      title: LONG_TITLE,
      iconName: "expense",
      // Its presence alone draws the back button, which takes more width from the title.
      onNavigateBack() {},
      breadcrumbs: { items: [{ label: "Perbelanjaan", href: "/expenses" }] },
      actionsSlot: <button type="button">Simpan</button>,
      onSearchBoxExpand() {},
    });
    const title = getByRole("heading", { name: LONG_TITLE }).element();
    // A cut text would be taller inside than its box.
    expect(title.scrollHeight).toBeLessThanOrEqual(title.clientHeight);
    const { top, right } = getByRole("button", { name: "Quick controls" }).element().getBoundingClientRect();
    // The right edge lies 24 px from that of the viewport: 640 - 24 = 616.
    expect([top, right]).toEqual([30, 616]);
    // The title must begin above 40 px (30 + 10). Had it wrapped below the controls, it would
    // begin lower.
    expect(title.getBoundingClientRect().top).toBeLessThan(top + 10);
  },
);

test("the count tells its figures apart, and does not show without any", async () => {
  const { getByRole, getByText } = await draw({
    title: "Customers",
    collectionCount: { loaded: 0, total: 12 },
  });
  // The name carries both figures, so a loaded count of 0 is shown and not taken for a missing
  // one.
  await getByRole("button", { name: "Count breakdown (0 / 12)" }).click();
  await expect.element(getByText("Loaded")).toBeVisible();
  expect(getByText("Selected").query()).toBeNull();

  // Loading alone must not bring up the count. On a phone it would be the heading's next sibling,
  // so null there means that it was not drawn.
  const other = await draw({ title: "Team", collectionCount: {}, isCollectionCountLoading: true });
  expect(other.getByRole("heading", { name: "Team" }).element().nextElementSibling).toBeNull();
});
