/*
 * Tries the collection's controls in a real browser. The first test keeps the form and the count
 * in a small page of its own; the second renders a whole collection view around a store and checks
 * both what is on screen and what the store holds. Its steps build on each other, since each move
 * starts from the order that the last one left.
 */
import { useState } from "react";
import { beforeEach, expect, test } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { dragByMouse } from "../../../testing/kitTestTools.ts";
import { endMovements } from "../../gallery/endMovements.ts";
import { GalleryStage } from "../../gallery/GalleryStage.tsx";
import { VIEW_MODE } from "../logic/VIEW_MODE.ts";
import { createCollectionStore } from "../store/createCollectionStore.ts";
import { TableStoreProvider } from "../store/TableStoreProvider.tsx";
import { CollectionView } from "../table/CollectionView.tsx";
import { CollectionViewControls } from "./CollectionViewControls.tsx";

// Keeps what one test stored in the browser from reaching the next.
beforeEach(() => localStorage.clear());

test("one button goes through the forms, and all records are selected where no table does it", async () => {
  function Page() {
    const [viewMode, setViewMode] = useState<VIEW_MODE>(VIEW_MODE.TABLE);
    // 3 of 10 starts the checkbox in its mixed state.
    const [selectedCount, setCount] = useState(3);
    const selection = {
      selectedCount,
      totalCount: 10,
      onSelectAll: () => setCount(10),
      onDeselectAll: () => setCount(0),
    };
    return (
      <CollectionViewControls viewMode={viewMode} onViewModeChange={setViewMode} selection={selection} />
    );
  }
  const { getByRole } = await render(<Page />, { wrapper: GalleryStage });
  const all = getByRole("checkbox");
  // The page does pass a selection, but the table form leaves the checkbox out.
  expect(all.query()).toBeNull();
  await getByRole("button", { name: "Card view" }).click();
  await expect.element(all).toBePartiallyChecked();
  await expect.element(all).toHaveAccessibleName("Select all");
  // A mixed box counts as selected, so the first press reports false and sets the count to 0; the
  // second sets it to 10.
  await all.click();
  await expect.element(all).not.toBeChecked();
  await all.click();
  await expect.element(all).toHaveAccessibleName("Deselect all");
  await getByRole("button", { name: "List view" }).click();
  await getByRole("button", { name: "Table view" }).click();
  await expect.element(getByRole("button", { name: "Card view" })).toBeVisible();
  expect(all.query()).toBeNull();
});

test("columns are shown, hidden and moved by hand and by key, also those that came after the order was kept", async () => {
  // The stored order names gone, which is not defined below, and lacks birthday, which is.
  const store = createCollectionStore(
    { t_tableId: "settings", t_initColumnOrder: ["name", "phone", "gone", "tier"] },
    { version: 1 },
  );
  store.getState().setIsSettingsOpen(true);
  // The built-in __select gets no row, hence four places and not five.
  const columns = ["__select", "name", "birthday", "phone", "tier"].map((id) => ({ id }));
  const { getByRole } = await render(
    <TableStoreProvider customStoreRef={{ current: store }}>
      <CollectionView
        columns={columns}
        data={[]}
        getItemKey={String}
        cardConfig={{ renderCard: () => null }}
        listConfig={{ renderRow: () => null }}
      />
    </TableStoreProvider>,
    { wrapper: GalleryStage },
  );
  // The name contains the place, so a handle has to be looked up by its new name after a move.
  const handle = (name: string) => getByRole("button", { name });
  const order = () => store.getState().t_columnOrder;
  await expect.element(getByRole("radiogroup", { name: "Card size" })).not.toBeInTheDocument();
  await expect.element(getByRole("radio", { name: "Card view" })).toBeInTheDocument();
  // A press would miss what is still on its way into view.
  endMovements();
  // force skips the browser driver's checks of whether the element can be pressed.
  await getByRole("radio", { name: "Card view" }).click({ force: true });
  await getByRole("radio", { name: "Compact" }).click({ force: true });
  expect(store.getState()).toMatchObject({ viewMode: "card", cardGridSize: "compact" });

  await dragByMouse(handle("Move phone (3/4)"), handle("Move name (1/4)"));
  // phone takes the place of name, and gone stays between birthday and tier although no row shows
  // it.
  await expect.poll(order).toEqual(["phone", "name", "birthday", "gone", "tier"]);
  handle("Move birthday (3/4)").element().focus();
  // From place 3 the first step down reaches 4 and the second finds no neighbour; two steps up
  // then end at 2.
  await userEvent.keyboard("{ArrowDown}{ArrowDown}{ArrowUp}{ArrowUp}");
  await expect.element(handle("Move birthday (2/4)")).toHaveFocus();
  expect(order()).toEqual(["phone", "birthday", "name", "gone", "tier"]);

  await getByRole("checkbox", { name: "tier" }).click({ force: true });
  // Only the column that was touched gets an entry.
  expect(store.getState().t_columnVisibility).toEqual({ tier: false });
  await expect.element(getByRole("checkbox", { name: "tier" })).not.toBeChecked();
});
