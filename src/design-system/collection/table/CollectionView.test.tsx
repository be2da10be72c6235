/*
 * Draws a CollectionView over 500 rooms in a real browser, with a real store, and checks which
 * form it picks, that it returns to the top, and which clicks open a record. Each test gets its
 * own store from `openRooms` and works through what is on screen.
 */
import { beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { dragByMouse } from "../../../testing/kitTestTools.ts";
import { GalleryStage } from "../../gallery/GalleryStage.tsx";
import type { VIEW_MODE } from "../logic/VIEW_MODE.ts";
import { createCollectionStore } from "../store/createCollectionStore.ts";
import { TableStoreProvider } from "../store/TableStoreProvider.tsx";
import { CollectionView, type CollectionViewProps } from "./CollectionView.tsx";

beforeEach(async () => {
  // Keeps what one test left in the browser's storage from reaching the next.
  localStorage.clear();
  await page.viewport(1280, 700);
});

interface Room {
  id: string;
}

/**
 * The box is 500 px high, so 500 rooms must scroll. Given props come last and replace the
 * defaults, even with undefined, as the last case below does with `listConfig`.
 */
async function openRooms(viewMode: VIEW_MODE, props: Partial<CollectionViewProps<Room>> = {}) {
  const store = createCollectionStore({ t_tableId: "rooms", viewMode }, { version: 1 });
  const screen = await render(
    <TableStoreProvider customStoreRef={{ current: store }}>
      <div style={{ height: 500 }}>
        <CollectionView
          columns={[{ id: "id", header: "Room", cell: ({ item }) => item.id }]}
          data={Array.from({ length: 500 }, (_, index) => ({ id: `Room ${index}` }))}
          getItemKey={({ id }) => id}
          cardConfig={{ renderCard: ({ id }) => `Card of ${id}` }}
          listConfig={{ renderRow: ({ id }) => `Row of ${id}` }}
          {...props}
        />
      </div>
    </TableStoreProvider>,
    { wrapper: GalleryStage },
  );
  return { ...screen, store };
}

// The third and fifth cases ask for a form that is not on offer, cards switched off or a list
// without its configuration, and get the table.
test.each<[VIEW_MODE, Partial<CollectionViewProps<Room>>, shown: string]>([
  ["table", {}, "Room 0"],
  ["card", {}, "Card of Room 0"],
  ["card", { cardViewEnabled: false }, "Room 0"],
  ["list", {}, "Row of Room 0"],
  ["list", { listConfig: undefined }, "Room 0"],
])(
  "a collection that is set to %s, with %o, shows %s, and begins anew when it is arranged anew",
  async (viewMode, props, shown) => {
    const { getByText, getByRole, store, container } = await openRooms(viewMode, {
      ...props,
      hasNextPage: true,
    });
    await expect.element(getByText(shown, { exact: true })).toBeVisible();
    // The forms differ in structure, so the scrolling element is found by its content being at
    // least 1,000 px higher than itself.
    const scroller = [...container.querySelectorAll("div")].find(
      (box) => box.scrollHeight > box.clientHeight + 999,
    );
    scroller?.scrollTo(0, 4000);
    await expect.element(getByText(shown, { exact: true })).not.toBeInTheDocument();

    // Room 0 is first in this order too, so it shows again only if the list went back to its top.
    store.getState().t_onSortingChange([{ id: "id", desc: false }]);
    await expect.element(getByText(shown, { exact: true })).toBeVisible();
    await expect.element(getByText("Only the 500 records loaded so far are in this order.")).toBeVisible();
    store.getState().setIsSettingsOpen(true);
    // Without cards there is no settings drawer, so opening it shows no dialog.
    await expect
      .poll(() => getByRole("dialog").elements().length)
      .toBe(props.cardViewEnabled === false ? 0 : 1);
  },
);

test("a click on a row opens its record, but not one on a control, with Ctrl, or that marks text", async () => {
  const opened: string[] = [];
  const { getByText, getByRole } = await openRooms("table", {
    columns: [
      { id: "id", header: "Room", cell: ({ item }) => item.id },
      { id: "link", header: "Plan", cell: ({ item }) => <a href="#plan">Plan of {item.id}</a> },
    ],
    onItemPress: ({ id }) => opened.push(id),
    opensRows: true,
  });
  await getByText("Plan of Room 1", { exact: true }).click();
  await getByRole("checkbox", { name: "checkbox row" }).nth(2).click();
  const room = getByText("Room 3", { exact: true });
  await room.click({ modifiers: ["Control"] });
  await room.click({ button: "middle" });
  await dragByMouse(room, getByText("Plan of Room 3"));
  // Proves that the drag did mark text; otherwise the next check would say nothing about marking.
  expect(String(getSelection())).not.toBe("");
  expect(opened).toEqual([]);
  // The plain click comes last, to show that the handler was listening all along.
  await getByText("Room 5", { exact: true }).click();
  expect(opened).toEqual(["Room 5"]);
});
