/*
 * Checks what list pages and the kit's own tables find again in storage after a reload. Each test
 * arranges a store, lets its waiting writes go out or puts a record in place itself, and then
 * opens a store with the same table id to see what comes back. List pages are polled until they
 * have hydrated, while a kit table is read at once. The waiting writes are shared by all stores of
 * the module, so they are flushed between tests.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { pretendPhoneShell } from "../../../testing/pretendPhoneShell.ts";
import { createCollectionStore } from "./createCollectionStore.ts";
import { writeTableStates } from "./createTableStorage.ts";
import { createTableStore } from "./createTableStore.ts";
import { getInitialTableColumnState } from "./getInitialTableColumnState.ts";

beforeEach(() => localStorage.clear());
// Flushing comes before clearing. The other way round, a waiting write would put its record back
// for the next test.
afterEach(() => {
  writeTableStates();
  vi.useRealTimers();
  localStorage.clear();
});

const KEY = "tessaro-table-services";
const columnDef = [{ id: "name", size: 120 }, { id: "note", maxSize: 150 }, { id: "price" }];

/**
 * `first` is the state before hydration has been waited for, `read` gives the current one. Opening
 * the same id again stands for a reload.
 */
async function openList(version = 2) {
  const initProps = { t_tableId: "services", ...getInitialTableColumnState({ columnDef }) };
  const store = createCollectionStore(initProps, { version });
  const first = store.getState();
  await expect.poll(store.persist.hasHydrated).toBe(true);
  return { first, read: store.getState };
}

test("a reload brings back the list as it was arranged, but no selection; a raised version the defaults", async () => {
  const { read } = await openList();
  read().t_onColumnOrderChange(["price", "name", "note"]);
  read().t_onColumnSizingChange((sizes) => ({ ...sizes, price: 90 }));
  read().ec_onFilterQueryChange({
    operation: "and",
    tokens: [{ propertyKey: "status", operator: "=", value: "active" }],
  });
  read().setViewMode("card");
  read().setCardGridSize("compact");
  read().t_onRowSelectionChange({ massage: true });
  // Writes now what would otherwise wait for up to 200 ms.
  writeTableStates();

  const reloaded = await openList();
  // The defaults are there first, with 200 for a price column that has neither `size` nor
  // `maxSize`. The kept 90 comes with hydration.
  expect(reloaded.first.t_columnSizing).toEqual({ name: 120, note: 150, price: 200 });
  expect(reloaded.read()).toMatchObject({
    t_columnOrder: ["price", "name", "note"],
    t_columnSizing: { name: 120, note: 150, price: 90 },
    ec_filterQuery: { tokens: [{ value: "active" }] },
    viewMode: "card",
    cardGridSize: "compact",
  });
  expect(reloaded.read().t_rowSelection).toEqual({});

  const raised = await openList(3);
  expect(raised.read()).toMatchObject({
    t_columnOrder: ["name", "note", "price"],
    ec_filterQuery: { tokens: [] },
    viewMode: "table",
  });
});

test("what a link sets at once counts before what was kept, and a damaged field brings nothing down", async () => {
  // `t_sorting` should be an array, so this field alone is dropped, and `viewMode` beside it still
  // counts.
  localStorage.setItem(
    KEY,
    JSON.stringify({ state: { ec_filterText: "old", t_sorting: "name", viewMode: "list" }, version: 2 }),
  );
  const store = createCollectionStore({ t_tableId: "services" }, { version: 2 });
  // Set before hydration has ended, so the merge must not lay the kept "old" over it.
  store.getState().ec_onFilterTextChange("from the link");
  await expect.poll(store.persist.hasHydrated).toBe(true);
  expect(store.getState()).toMatchObject({ ec_filterText: "from the link", t_sorting: [], viewMode: "list" });
});

test("a slow storage is not written over before it was read", async () => {
  const shell = pretendPhoneShell();
  shell.stored.set(KEY, JSON.stringify({ state: { ec_filterText: "kept" }, version: 2 }));
  const store = createCollectionStore({ t_tableId: "services" }, { version: 2 });
  // A change before the first read asks for a write of the defaults. The flush after it would
  // bring such a write out if it had been queued.
  store.getState().setIsSettingsOpen(true);
  writeTableStates();
  await expect.poll(store.persist.hasHydrated).toBe(true);
  expect(store.getState().ec_filterText).toBe("kept");
  expect(JSON.parse(shell.stored.get(KEY) ?? "").state).toEqual({ ec_filterText: "kept" });
  shell.leave();
});

test("a table of the kit is there at once with its pins; dragging writes once, at the latest when the page hides", () => {
  vi.useFakeTimers();
  const write = vi.spyOn(Storage.prototype, "setItem");
  const table = createTableStore({ t_tableId: "stock" });
  table.getState().t_onColumnPinningChange("name", "left");
  // The pin and the 60 widths replace one another under a single key, and the first change starts
  // the timer, so one write follows after 200 ms.
  for (let width = 100; width < 160; width++) table.getState().t_onColumnSizingChange({ name: width });
  expect(write).not.toHaveBeenCalled();
  vi.advanceTimersByTime(200);
  expect(write).toHaveBeenCalledOnce();
  table.getState().t_onColumnVisibilityChange("price", false);
  // No time is advanced here, so only the event can bring out the hidden column.
  document.dispatchEvent(new Event("visibilitychange"));
  write.mockRestore();

  const readAgain = (t_cachedStorageVersion?: number) =>
    createTableStore({ t_tableId: "stock", t_cachedStorageVersion }).getState();
  expect(readAgain()).toMatchObject({
    t_columnPinning: { left: ["name"], right: [] },
    t_columnVisibility: { price: false },
    t_columnSizing: null,
  });
  // The record was written as version 1, and any other number, even 1.1, makes it count as none.
  expect(readAgain(1.1).t_columnPinning.left).toEqual([]);
});
