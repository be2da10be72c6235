/*
 * Tests the table slice on a bare store, without storage: the edits of cells, the deletion of rows
 * and the arranging of columns. Saves are promises that a test settles by hand, so it can look at
 * a cell while a save runs and let two saves overlap. Timers are faked because the status of a
 * saved cell falls back to idle after a while. Actions are started first and awaited only after
 * their save has been settled; awaiting earlier would hang.
 */
import i18next from "i18next";
import { produce } from "immer";
import { afterEach, beforeAll, beforeEach, expect, test, vi } from "vitest";
import * as z from "zod/mini";
import { createStore } from "zustand/vanilla";
import app from "../../../../public/locales/en/app.json" with { type: "json" };
import { createTableSlice } from "./createTableSlice.ts";
import type { CellDataSubmit, TableState, TableStoreProps } from "./TableState.ts";

// Loads the real English texts, since a test below expects "Failed to save" word for word.
beforeAll(async () => {
  await i18next.init({ lng: "en", defaultNS: "app", resources: { en: { app } } });
});
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/**
 * `produce` lets the slice's recipes assign to the state, and the labels the slice passes along
 * are dropped.
 */
const openTable = (initProps: TableStoreProps) =>
  createStore<TableState>()((set, get) => ({
    ...initProps,
    ...createTableSlice({ set: (recipe) => set(produce(recipe)), get, initProps }),
  }));

const price = { rowKey: "massage", columnId: "price" };

/** A page whose saves end when the test says so. */
function openSlowTable() {
  // One entry for each submit, in the order they were sent, so `saves[0]` is the oldest.
  const saves: { submit: CellDataSubmit; succeed(): void; fail(reason: unknown): void }[] = [];
  const table = openTable({
    t_onCellDataSubmitCallback: (submit) =>
      new Promise<void>((succeed, fail) => saves.push({ submit, succeed, fail })),
  });
  const readCell = () => table.getState().t_getCellState("massage", "price");
  return { table, saves, readCell };
}

test("a value that fails its schema stays in the open cell and is not sent", async () => {
  const save = vi.fn(async () => {});
  const schema = z.object({ price: z.number().check(z.minimum(0, "Too low")) });
  const table = openTable({ t_cellValidationSchema: schema, t_onCellDataSubmitCallback: save });
  const { t_onEditingCellIdChange, t_onCellDataSubmit, t_getCellState } = table.getState();
  t_onEditingCellIdChange(price);
  // -1 is below the minimum of 0, so the cell stays open and the typed value is kept as unsaved.
  await t_onCellDataSubmit({ ...price, cellData: -1 });
  expect(table.getState().t_editingCellId).toEqual(price);
  const unsaved = { ...price, cellData: -1 };
  expect(t_getCellState("massage", "price")).toEqual({ status: "invalid", errorMessage: "Too low", unsaved });
  // The schema has no field for "name", so the same -1 passes there and is sent. The mock's single
  // call is this one.
  await t_onCellDataSubmit({ ...price, columnId: "name", cellData: -1 });
  expect(save).toHaveBeenCalledExactlyOnceWith({ ...price, columnId: "name", cellData: -1 });
});

test("a failed save tells the reason and keeps what was typed", async () => {
  const { table, saves, readCell } = openSlowTable();
  table.getState().t_onEditingCellIdChange(price);
  const submit = { ...price, cellData: 90 };
  const saving = table.getState().t_onCellDataSubmit(submit);
  // Read before the save has ended: the editor closes at once and does not wait for the result.
  expect([table.getState().t_editingCellId, readCell().status]).toEqual([null, "submitting"]);
  saves[0]?.fail(new Error("Prices are locked"));
  await saving;
  expect(readCell()).toEqual({ status: "error", errorMessage: "Prices are locked", unsaved: submit });
  const again = table.getState().t_onCellDataSubmit(submit);
  // Rejected with a string and not an `Error`, so the general text stands in for the reason.
  saves[1]?.fail("offline");
  await again;
  expect(readCell().errorMessage).toBe("Failed to save");
});

test("the end of an older save leaves the state of a newer one alone", async () => {
  const { table, saves, readCell } = openSlowTable();
  const save = (cellData: number) => table.getState().t_onCellDataSubmit({ ...price, cellData });
  // Both saves run before either has ended, and the cell belongs to the second.
  const [first, second] = [save(1), save(2)];
  // The first save fails late. Its error must not replace the "submitting" of the second, nor the
  // 2 typed for it.
  saves[0]?.fail(new Error("Too late"));
  await first;
  expect(readCell()).toMatchObject({ status: "submitting", unsaved: { cellData: 2 } });
  saves[1]?.succeed();
  await second;
  // The third save succeeds 1000 ms after the second did, so a timer left over from the second
  // would end too early for it.
  vi.advanceTimersByTime(1000);
  const third = save(3);
  saves[2]?.succeed();
  await third;
  // The time of the second save is up, not that of the third.
  vi.advanceTimersByTime(1000);
  expect(readCell().status).toBe("success");
  // The third success has now stood for 1500 ms and is gone, while at 1000 ms it was still shown.
  vi.advanceTimersByTime(500);
  expect(readCell().status).toBe("idle");
});

test("saving one cell does not close another that was opened meanwhile", async () => {
  const { table, saves } = openSlowTable();
  const name = { rowKey: "facial", columnId: "name" };
  // Another cell is open while the price is saved, so closing has to compare the cell and not just
  // clear the open one.
  table.getState().t_onEditingCellIdChange(name);
  const saving = table.getState().t_onCellDataSubmit({ ...price, cellData: 5 });
  saves[0]?.succeed();
  await saving;
  expect(table.getState().t_editingCellId).toEqual(name);
});

test("a row is no longer being deleted when its deletion has failed", async () => {
  const table = openTable({ t_onRowDeleteCallback: () => Promise.reject(new Error("Refused")) });
  const deletion = table.getState().t_onRowDelete({ rowKey: "massage" });
  // The row is marked at once, before the callback's rejection is handled.
  expect(table.getState().t_isRowDeleting).toEqual({ rowKey: "massage" });
  // The failure also reaches the caller, who has to handle it.
  await expect(deletion).rejects.toThrow("Refused");
  expect(table.getState().t_isRowDeleting).toBeNull();
});

test("columns are dragged, pinned, hidden and sized", () => {
  const table = openTable({ t_initColumnOrder: ["a", "b", "c", "d"] });
  const read = table.getState;
  read().t_onColumnDragStart("b");
  // Dropped outside any column: the order is returned unchanged, and the drag is over all the
  // same.
  expect(read().t_onColumnDragEnd({ active: { id: "b" }, over: null })).toEqual(["a", "b", "c", "d"]);
  expect(read().t_draggingColumnId).toBeNull();
  // "b" takes the place of "d", and the columns between move one to the left.
  expect(read().t_onColumnDragEnd({ active: { id: "b" }, over: { id: "d" } })).toEqual(["a", "c", "d", "b"]);
  // "new" came after the order was stored.
  const shown = ["a", "new", "c", "d", "b"];
  // The stored order lacks "new", so the move has to start from the shown order. The result, with
  // "new" in it, becomes the stored one.
  expect(read().t_onColumnDragEnd({ active: { id: "new" }, over: { id: "b" } }, shown)).toEqual([
    "a",
    "c",
    "d",
    "b",
    "new",
  ]);
  read().t_onColumnPinningChange("a", "left");
  // Pinning to the right takes "a" off the left, so it never stands on both sides.
  read().t_onColumnPinningChange("a", "right");
  expect(read().t_columnPinning).toEqual({ left: [], right: ["a"] });
  read().t_onColumnVisibilityChange("c", false);
  read().t_onColumnSizingChange((sizes) => ({ ...sizes, d: 90 }));
  // Both began as null, so they hold only the columns that were changed.
  expect([read().t_columnVisibility, read().t_columnSizing]).toEqual([{ c: false }, { d: 90 }]);
});
