/*
 * Checks the menu store and the library behind it without drawing anything. The store tests call
 * its actions as the page would and read the outcome through selectActiveTab; the save test plays
 * the server with a variable that the writer updates. The library test builds a small catalogue
 * and compares the ids on offer.
 */
import { expect, test, vi } from "vitest";
import type { MenuLayoutItem, PosMenuLayout } from "../../../../contracts/records/PosSettings.ts";
import { createEditPosMenuStore, type LayoutEdit, selectActiveTab } from "./createEditPosMenuStore.ts";
import { type LibraryView, listLibrary, offerTiles } from "./menuLibrary.ts";

const TILE = { id: "cut", type: "Service" } as const;
/**
 * The tabs come without items, so the store has to add the empty lists.
 */
const layoutOf = (...ids: string[]): PosMenuLayout => ({ tabs: ids.map((tabId) => ({ tabId })) });

test.each([
  ["ABC", "B", "C"],
  ["ABC", "C", "B"],
  ["A", "A", undefined],
])("of the tabs %s, deleting %s leaves %s active", (tabs, deleted, active) => {
  const { getState } = createEditPosMenuStore(layoutOf(...tabs));
  getState().onDeleteTab(deleted);
  // A tile is added after the deletion to show that the new active tab takes it; with no tab left,
  // nothing happens.
  getState().onCatalogueItemAdd(TILE);
  expect(selectActiveTab(getState())).toEqual(active && { tabId: active, items: [TILE] });
});

test("a new reading is followed until something is edited, and an edit made during a save outlasts it", async () => {
  const { getState } = createEditPosMenuStore(layoutOf("A"));
  getState().onInitSettings(layoutOf("B"));
  getState().onCatalogueItemAdd(TILE);
  getState().onInitSettings(layoutOf("C"));
  expect(selectActiveTab(getState())).toEqual({ tabId: "B", items: [TILE] });

  let stored = layoutOf("B");
  const write = vi.fn(async (edit: LayoutEdit) => {
    stored = edit(stored);
    return stored;
  });
  // Both calls start before either is awaited, so the second meets a save under way and answers
  // false.
  const presses = [getState().onLayoutSettingsSaved(write), getState().onLayoutSettingsSaved(write)];
  // The writer has already applied the edit by now, so the stored tab keeps the tile while the
  // store loses it.
  getState().onCatalogueItemRemoved(TILE.id);
  expect(await Promise.all(presses)).toEqual([true, false]);
  expect(write).toHaveBeenCalledOnce();
  expect(selectActiveTab(getState())?.items).toEqual([]);
  expect(stored.tabs).toEqual([{ tabId: "B", items: [TILE] }]);

  // Someone else adds a tab between the saves; the second save must remove the tile from B and
  // leave that tab alone.
  stored = { tabs: [...(stored.tabs ?? []), { tabId: "a colleague's", items: [TILE] }] };
  await getState().onLayoutSettingsSaved(write);
  expect(stored.tabs).toEqual([
    { tabId: "B", items: [] },
    { tabId: "a colleague's", items: [TILE] },
  ]);
});

test("the library offers what is on sale and not in the tab, by kind, name and description", () => {
  const library = listLibrary({
    services: [
      { serviceId: "cut", name: "Haircut", status: "active" },
      { serviceId: "old", name: "Perm", status: "inactive" },
    ],
    products: [{ productId: "oil", name: "Oil", description: "For HAIR", status: "inactive" }],
    packages: [],
    discounts: [],
    vouchers: [],
  });
  const offer = (view: LibraryView, text: string, inTab?: MenuLayoutItem[]) =>
    offerTiles(library, view, text, inTab).map(({ id }) => id);
  // The inactive service is missing, while the inactive product is offered.
  expect(offer("All", "")).toEqual(["cut", "oil"]);
  expect(offer("All", "Hair ", [TILE])).toEqual(["oil"]);
  expect(offer("Service", "hair")).toEqual(["cut"]);
});
