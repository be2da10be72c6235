/*
 * Tests saved views and toasts on a store put together from the default state of a list page.
 * Actions run through Immer, and a mock in place of the persist callback records each change of
 * the views that is handed on. The tests call the actions in the order a user would and read the
 * state anew after each step, since a state once read does not change.
 */
import { produce } from "immer";
import { expect, test, vi } from "vitest";
import { createStore } from "zustand/vanilla";
import type { CollectionState } from "./CollectionState.ts";
import { getDefaultTableEnhancedCollectionStoreState } from "./getDefaultTableEnhancedCollectionStoreState.ts";

/**
 * The props go in first, so the slices' own values win where both set a key.
 */
function openCollection() {
  const persist = vi.fn();
  const initProps = { t_tableId: "services", viewMode: "list", cv_onViewsPersist: persist } as const;
  const store = createStore<CollectionState>()((set, get) => ({
    ...initProps,
    ...getDefaultTableEnhancedCollectionStoreState({
      set: (recipe) => set(produce(recipe)),
      get,
      initProps,
    }),
  }));
  return { read: store.getState, persist };
}

const readNames = ({ cv_views }: CollectionState) => cv_views.map(({ name }) => name);

test("a view brings back the layout and filters that it was saved with", () => {
  const { read, persist } = openCollection();
  read().cv_saveCurrentView();
  // No view has been made yet, so there is nothing to save over.
  expect(persist).not.toHaveBeenCalled();

  const tokens = [{ propertyKey: "status", operator: "=", value: "active" }];
  read().ec_onFilterQueryChange({ operation: "or", tokens });
  read().setCardGridSize("compact");
  read().cv_saveAsNewView("Weekly");
  // Empties the array that was handed in. The view must still hold its token when it is selected
  // below.
  tokens.pop();
  const weekly = read().cv_activeViewId;

  // Selecting null brings the defaults, "table" among them, and not the "list" the store was
  // opened with.
  read().cv_selectView(null);
  expect(read()).toMatchObject({
    ec_filterQuery: { operation: "and", tokens: [] },
    viewMode: "table",
    cardGridSize: "default",
    t_columnOrder: null,
  });
  read().cv_selectView(weekly);
  expect(read()).toMatchObject({
    ec_filterQuery: { operation: "or", tokens: [{ value: "active" }] },
    viewMode: "list",
    cardGridSize: "compact",
  });

  read().setViewMode("card");
  // The same views are set again while "card" is shown. The active view holds "list", so the
  // difference has to be noticed.
  read().cv_setViews(read().cv_views, weekly);
  expect(read().cv_hasUnsavedChanges).toBe(true);
  read().cv_revertView();
  expect([read().viewMode, read().cv_hasUnsavedChanges]).toEqual(["list", false]);
});

test("views are copied, named, put in order and deleted, and each change is handed on", () => {
  const { read, persist } = openCollection();
  read().cv_saveAsNewView("Weekly");
  const weekly = read().cv_activeViewId ?? "";
  read().cv_duplicateView(weekly);
  // An unknown id adds no view and hands nothing on.
  read().cv_duplicateView("unknown");
  expect([readNames(read()), read().cv_activeViewId]).toEqual([["Weekly", "Weekly (copy)"], weekly]);
  const copy = read().cv_views[1]?.viewId ?? "";
  read().cv_renameView(copy, "Monthly");
  // The unknown id is skipped and leaves no gap, so the numbers are 0 and 1.
  read().cv_reorderViews([copy, "unknown", weekly]);
  expect(read().cv_views).toMatchObject([
    { name: "Monthly", sortOrder: 0 },
    { name: "Weekly", sortOrder: 1 },
  ]);
  read().setViewMode("card");
  // Deleting the active view leaves none active, but the layout on screen stays.
  read().cv_deleteView(weekly);
  expect([readNames(read()), read().cv_activeViewId, read().viewMode]).toEqual([["Monthly"], null, "card"]);
  // Views missing from the given order are dropped, so an empty one removes the last view.
  read().cv_reorderViews([]);
  // Save, duplicate, rename, reorder, delete and reorder make six.
  expect(persist).toHaveBeenCalledTimes(6);
  expect(persist).toHaveBeenLastCalledWith({ views: [], activeViewId: null });
});

// The newer toast keeps the position of the older, so "50 %" still stands before "Saved".
test("a toast takes the place of the one with its id", () => {
  const { read } = openCollection();
  for (const [toastId, title] of [
    ["export", "0 %"],
    ["saved", "Saved"],
    ["export", "50 %"],
  ] as const) {
    read().onNotificationsAdd({ toastId, title });
  }
  expect(read().notifications.map(({ title }) => title)).toEqual(["50 %", "Saved"]);
  read().onNotificationsDismissed("export");
  expect(read().notifications).toHaveLength(1);
});
