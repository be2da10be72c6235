/*
 * Checks list pages as a person meets them, in a real browser: filtering on a phone, the place of
 * the toolbar's actions, and a branch's list with its menus and its request. The last test leaves
 * the page out and drives `useListQuery` by itself through three prepared answers. The page tests
 * act through roles and visible texts, so a changed label in a gallery breaks them.
 */
import { QueryClientProvider } from "@tanstack/react-query";
import { beforeEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render, renderHook } from "vitest-browser-react";
import type { ListAnswer } from "../../../../contracts/lists.ts";
import { createTestClient } from "../../../testing/createTestClient.ts";
import { Button } from "../../buttons/Button.tsx";
import { GalleryStage } from "../../gallery/GalleryStage.tsx";
import { CollectionToolbar } from "../toolbar/CollectionToolbar.tsx";
import { Visits } from "./BranchList.gallery.tsx";
import { Customers } from "./ListPage.gallery.tsx";
import { useListQuery } from "./useListQuery.ts";

// What one test leaves in the browser's storage would otherwise still be there when the next one
// draws its list.
beforeEach(() => localStorage.clear());

test("on a phone a list is filtered in a dialog, and has all its records back after a reset", async () => {
  await page.viewport(390, 844);
  const { getByRole, getByText } = await render(<Customers />, { wrapper: GalleryStage });
  // Without `exact`, a name would also match as part of a longer one.
  const button = (name: string) => getByRole("button", { name, exact: true });
  const silver = getByText("Siti Ismail");
  await expect.element(silver).toBeVisible();

  await button("Show filters").click();
  await button("Add filter").click();
  await getByRole("option", { name: "Membership" }).click();
  await getByRole("option", { name: "gold" }).click();
  // Waits until the filter is in force before the dialog is closed.
  await expect.element(button("Membership = gold")).toBeVisible();
  await button("Done").click();
  await expect.element(getByText("Hafiz Tan")).toBeVisible();
  // Siti Ismail is no gold member, so her absence shows that the filter reached the records and
  // not just the dialog.
  await expect.element(silver).not.toBeInTheDocument();

  await button("Show filters").click();
  await button("Reset").click();
  await expect.element(button("Membership = gold")).not.toBeInTheDocument();
  await button("Done").click();
  await expect.element(silver).toBeVisible();
});

test("the actions stand at the end, whether or not something stands before them", async () => {
  await page.viewport(1280, 700);
  const { getByRole, rerender } = await render(
    <CollectionToolbar leftSlot="" actions={<Button>Create</Button>} />,
    { wrapper: GalleryStage },
  );
  const create = getByRole("button", { name: "Create" });
  const end = create.element().getBoundingClientRect().right;
  // The window is 1280 wide, so the button has to end within 80 pixels of its right edge.
  expect(end).toBeGreaterThan(1200);
  await rerender(<CollectionToolbar leftSlot="120 customers" actions={<Button>Create</Button>} />);
  // The locator finds the button anew after the rerender, and its right edge must be the very same
  // number with text at the left as with an empty slot.
  expect(create.element().getBoundingClientRect().right).toBe(end);
});

test("a branch's list sends dates as its window, shows no other branch's rows, and offers what it describes", async () => {
  await page.viewport(1280, 700);
  const { getByRole, getByText } = await render(<Visits />, { wrapper: GalleryStage });
  const button = (name: string) => getByRole("button", { name, exact: true });
  // Opens a menu, notes its items and closes it again. Disabled items get " (off)", so one
  // comparison covers both text and state. Waiting for the menu to be gone keeps the next click
  // from meeting it.
  async function readMenu(trigger: string) {
    await button(trigger).click();
    await expect.element(getByRole("menu")).toBeVisible();
    const items = getByRole("menuitem").elements();
    const texts = items.map((item) => `${item.textContent}${item.ariaDisabled ? " (off)" : ""}`);
    await userEvent.keyboard("{Escape}");
    await expect.element(getByRole("menu")).not.toBeInTheDocument();
    return texts;
  }
  // Clicks the whole label where the text stands in one, otherwise the text itself.
  const tick = (text: string) =>
    userEvent.click(getByText(text).element().closest("label") ?? getByText(text));
  const tickRow = (name: string) => getByRole("row", { name, exact: false }).getByRole("checkbox").click();

  await tickRow("Bangsar 2");
  // `query` gives null where nothing matches, whereas `element` would throw.
  expect(getByRole("searchbox").query()).toBeNull();
  expect(await readMenu("Create")).toEqual(["New visit", "New break"]);
  expect(await readMenu("More")).toEqual([
    "Download selected (off)",
    "Download all (off)",
    "Delete",
    "Cancelled from today on",
  ]);
  // Adds a second row to the selection. Deletion was offered for "Bangsar 2" alone and is off for
  // the two together, so it depends on which records are selected.
  await tickRow("Bangsar 1");
  await tick("May export");
  expect((await readMenu("More")).slice(0, 3)).toEqual(["Download selected", "Download all", "Delete (off)"]);

  await tick("Other branch");
  // Looks once, without waiting: the former branch's rows must be gone already, not merely
  // replaced when the new ones arrive.
  expect(getByText("Bangsar 1").query()).toBeNull();
  await expect.element(getByText("Gurney 1")).toBeVisible();
  await button("Show filters").click();
  await button("Add filter").click();
  await expect.element(getByRole("option")).toHaveTextContent("Date");
  await userEvent.keyboard("{Escape}");

  await button("More").click();
  await getByRole("menuitem", { name: "Cancelled from today on" }).click();
  // The page prints its request as text. The pattern allows a single filter, on "status", because
  // the array has to close right after the first object; the date appears beside it as
  // `fromDateTime`.
  await expect.element(getByText(/"filters":\[\{"key":"status"[^}]*\}\],"fromDateTime":\d+/)).toBeVisible();
  // Asked repeatedly, since the rows follow the request only after a while.
  await expect
    .poll(() =>
      getByText(/^Gurney \d/)
        .elements()
        .map((cell) => cell.textContent),
    )
    .toEqual(["Gurney 4", "Gurney 6"]);
  await expect.element(button("Status = CANCELLED")).toBeVisible();
});

test("a list goes on by whatever its service names the next page, and a page may come without records", async () => {
  // Three answers in a row: a text as the next key, then no `result` but an object as the key, and
  // last an empty object, which ends the list.
  const pages: object[] = [
    { result: ["Aisyah"], pagination: { lastEvaluatedKey: "row 1" }, totalCount: 2 },
    { pagination: { lastEvaluatedKey: { createdAt: 7 } } },
    { result: ["Hafiz"], pagination: { lastEvaluatedKey: {} } },
  ];
  const keys: unknown[] = [];
  // Notes the key it is asked with and answers by the number of calls so far, so the first call
  // gets `pages[0]`.
  const readPage = async ({ lastEvaluatedKey }: { lastEvaluatedKey?: unknown }) => {
    keys.push(lastEvaluatedKey);
    return pages[keys.length - 1] as ListAnswer<string>;
  };
  const queryClient = createTestClient();
  const { result } = await renderHook(
    () => useListQuery({ queryKey: ["names", "nofilter"], readPage, enabled: true }),
    { wrapper: ({ children }) => <QueryClientProvider client={queryClient}>{children}</QueryClientProvider> },
  );
  // Each round waits for its read to be done before asking for the next page: after 1 read comes
  // the second, after 2 the third.
  for (const count of [1, 2]) {
    await expect.poll(() => [keys.length, result.current.hasNextPage]).toEqual([count, true]);
    void result.current.fetchNextPage?.();
  }
  await expect.poll(() => result.current.hasNextPage).toBe(false);
  // Only the first answer names a total, and `allCount` is still 2 after the third.
  expect(result.current).toMatchObject({ data: ["Aisyah", "Hafiz"], allCount: 2 });
  // Keys reach the service as it gave them, text or object, and the first read has none. There is
  // no fourth entry, so the empty object was never sent.
  expect(keys).toEqual([undefined, "row 1", { createdAt: 7 }]);
});
