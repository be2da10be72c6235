/*
 * Drives the collection store, its provider and its hooks together in a real browser. One harness
 * draws a list of names that can be edited over a small service kept in memory; the other runs the
 * hooks of a list page without drawing any records. Both make the store themselves and hand it
 * over through `customStoreRef`, so a test can act on the screen and read or change the state
 * behind it. The tests follow edits through refetches, lost records and overlapping saves, then
 * deletion of ticked records and export to a file.
 */
import { StrictMode } from "react";
import { afterEach, beforeAll, beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render, renderHook } from "vitest-browser-react";
import { ServiceRefusal } from "../../../core/services/takeAnswer.ts";
import { startTexts } from "../../../core/texts/startTexts.ts";
import { findEditedItem } from "../logic/itemKeys.ts";
import { readForExport } from "../logic/readForExport.ts";
import { createCollectionStore } from "./createCollectionStore.ts";
import type { CellDataSubmit } from "./TableState.ts";
import { TableStoreProvider } from "./TableStoreProvider.tsx";
import { useCellEditor } from "./useCellEditor.ts";
import { useCollectionActions } from "./useCollectionActions.ts";
import { useCollectionItems } from "./useCollectionItems.ts";
import { useTableCellEditing } from "./useTableCellEditing.ts";

interface Person {
  id: string;
  name: string;
}

const getItemKey = ({ id }: Person) => id;
const columns = [{ id: "name", header: "Name", meta: { exportCell: ({ name }: Person) => name } }];
/**
 * The first letter becomes the key, so "Aisyah Bala" gives the records A and B. Calling it again
 * makes new objects with equal keys, as a refetch does. Where a test ticks or edits records, the
 * names need different initials.
 */
const toPeople = (names: string): Person[] =>
  names.split(" ").map((name) => ({ id: name.slice(0, 1), name }));

beforeAll(startTexts);
// The stores here share the table id "people", from which their storage key is made, so nothing
// kept may pass from one test to the next.
beforeEach(() => localStorage.clear());
afterEach(() => vi.restoreAllMocks());

/** A list of names that can be changed where they stand, with the service that holds them. */
async function openPeople(names: string) {
  // `saved` lists the edits that reached the service, including those it fails afterwards.
  // `answer` is settled at first; a test puts a pending promise there to hold a save open.
  const service = { people: toPeople(names), saved: [] as CellDataSubmit[], answer: Promise.resolve() };
  const store = createCollectionStore(
    {
      t_tableId: "people",
      t_onCellDataSubmitCallback: async (submit) => {
        // The lookup comes before the push, so an edit of a record that is gone fails here and
        // leaves `saved` empty. It reads `service.people` at the time of the save, and so sees the
        // latest refetch.
        findEditedItem(service.people, getItemKey, submit.rowKey);
        service.saved.push(submit);
        await service.answer;
      },
    },
    { version: 1 },
  );
  // Each call makes a new ref object around the same store, so a rerender keeps all table state.
  // The button Elsewhere is there to take the focus away from an open input.
  const draw = (people: Person[]) => (
    <StrictMode>
      <TableStoreProvider customStoreRef={{ current: store }}>
        <People people={people} />
        <button type="button">Elsewhere</button>
      </TableStoreProvider>
    </StrictMode>
  );
  const { rerender } = await render(draw(service.people));
  return {
    service,
    store,
    async refetch(next: string) {
      // The service changes before the list is drawn again, so a save set off by the redraw
      // already meets the new records.
      service.people = toPeople(next);
      await rerender(draw(service.people));
    },
    edit: (name: string | RegExp) => userEvent.click(page.getByRole("button", { name })),
    // The text of an input is not part of `textContent`, so a row whose cell is open reads as an
    // empty string.
    readRows: () =>
      page
        .getByRole("listitem")
        .elements()
        .map(({ textContent }) => textContent),
  };
}

/**
 * Draws the items that the hook returns and not the `people` passed in: a record with unsaved text
 * stays among the items after it has left the list.
 */
function People({ people }: { people: Person[] }) {
  const { items } = useCollectionItems({ items: people, getItemKey, columns });
  return (
    <ul>
      {items.map(({ id, name }) => (
        <li key={id}>
          <NameCell rowKey={id} name={name} />
        </li>
      ))}
    </ul>
  );
}

/**
 * A closed cell shows what was typed before what the record holds, followed by the error if there
 * is one: "Balan" with a failed save reads "Balan: This record no longer exists".
 */
function NameCell({ rowKey, name }: { rowKey: string; name: string }) {
  const cell = useTableCellEditing({ rowKey, columnId: "name" });
  if (cell.isEditing) return <NameEditor rowKey={rowKey} name={name} />;
  return (
    <button type="button" onClick={() => cell.onEditingCellIdToggled()}>
      {[cell.unsavedCellData ?? name, cell.cellErrorMessage].filter(Boolean).join(": ")}
    </button>
  );
}

/**
 * Leaving the input submits and Escape cancels. The draft comes from `useCellEditor`, which
 * decides whether there is anything to send.
 */
function NameEditor({ rowKey, name }: { rowKey: string; name: string }) {
  const { cellData, setCellData, submit, cancel } = useCellEditor({ rowKey, columnId: "name", value: name });
  return (
    <input
      // biome-ignore lint/a11y/noAutofocus: it stands where the person has just pressed
      autoFocus
      value={String(cellData)}
      onChange={({ target }) => setCellData(target.value)}
      onBlur={() => submit()}
      onKeyDown={({ key }) => key === "Escape" && cancel()}
    />
  );
}

test("what somebody types outlives a refetch and is saved to its record", async () => {
  const { service, refetch, edit } = await openPeople("Aisyah Bala Chong");
  await edit("Bala");
  await userEvent.fill(page.getByRole("textbox"), "Balan");
  // Zaid moves Bala from the second place to the third while its cell is open. An edit tied to the
  // place would now end up with Aisyah.
  await refetch("Zaid Aisyah Bala Chong");
  await expect.element(page.getByRole("textbox")).toHaveValue("Balan");
  await edit("Elsewhere");
  expect(service.saved).toEqual([{ rowKey: "B", columnId: "name", cellData: "Balan" }]);
});

test("a record that is gone says so and keeps the text until the person lets go of it", async () => {
  const { store, service, refetch, edit, readRows } = await openPeople("Aisyah Bala Chong");
  await edit("Bala");
  await userEvent.fill(page.getByRole("textbox"), "Balan");
  await refetch("Aisyah Chong");
  await edit("Elsewhere");
  // Polled because the save fails asynchronously. The lost record keeps its place between its
  // neighbours, although the list no longer has it.
  await expect.poll(readRows).toEqual(["Aisyah", "Balan: This record no longer exists", "Chong"]);
  await edit(/^Balan/);
  await expect.element(page.getByRole("textbox")).toHaveValue("Balan");
  // Cancelling removes the cell's state, whose status is "error" by now, and with the unsaved text
  // goes the only reason to show the row.
  await userEvent.keyboard("{Escape}");
  await expect.poll(readRows).toEqual(["Aisyah", "Chong"]);
  expect([service.saved, store.getState().t_cellStates]).toEqual([[], {}]);
});

// Covers three ways out of a cell: leaving it unchanged, Escape after typing, and a move of the
// open cell in the store.
test("a cell left as it was sends nothing, nor does Escape; opening another cell saves", async () => {
  const { service, store, edit, readRows } = await openPeople("Aisyah Bala");
  await edit("Aisyah");
  await edit("Elsewhere");
  await edit("Bala");
  await userEvent.fill(page.getByRole("textbox"), "Gone");
  await userEvent.keyboard("{Escape}");
  await expect.poll(readRows).toEqual(["Aisyah", "Bala"]);
  expect(service.saved).toEqual([]);

  await edit("Aisyah");
  await userEvent.fill(page.getByRole("textbox"), "Aini");
  // As a long press does, which takes no focus away.
  store.getState().t_onEditingCellIdChange({ rowKey: "B", columnId: "name" });
  // Waiting for the second cell's input makes sure the switch has been drawn before `saved` is
  // read.
  await expect.element(page.getByRole("textbox")).toHaveValue("Bala");
  expect(service.saved).toEqual([{ rowKey: "A", columnId: "name", cellData: "Aini" }]);
});

// Each row gives the text typed on reopening, whether the first save fails, and what is sent in
// all. The record still says Bala throughout, so the new text has to be compared with the save
// that is running: Bala differs from Balan and is sent, a second Balan is not, unless the first
// one failed.
test.each([
  ["the old text is put back", "Bala", false, ["Balan", "Bala"]],
  ["the new text is not sent twice", "Balan", false, ["Balan"]],
  ["a text that failed meanwhile is sent again", "Balan", true, ["Balan", "Balan"]],
])("in a cell opened while its save runs, %s", async (_, typed, isFailing, sent) => {
  const { service, store, edit } = await openPeople("Bala");
  const { promise, reject } = Promise.withResolvers<void>();
  // Set before the first edit, so that its save is recorded and then hangs until the test rejects
  // it or ends.
  service.answer = promise;
  await edit("Bala");
  await userEvent.fill(page.getByRole("textbox"), "Balan");
  await edit("Elsewhere");
  // The closed cell is found under its unsaved text, since the record has not changed.
  await edit("Balan");
  await userEvent.fill(page.getByRole("textbox"), typed);
  if (isFailing) {
    reject(new Error("The connection was lost"));
    // The cell may be left only once the store knows of the failure; before that, the same text
    // would still count as being saved.
    await expect.poll(() => store.getState().t_getCellState("B", "name").status).toBe("error");
  }
  await edit("Elsewhere");
  expect(service.saved.map(({ cellData }) => cellData)).toEqual(sent);
});

interface Listed {
  items: Person[];
  isLoading?: boolean;
  error?: Error;
}

/** A list page's model over the given records. */
async function openActions(first: Person[], more = {}) {
  const store = createCollectionStore({ t_tableId: "people" }, { version: 1 });
  const { result, rerender, act } = await renderHook(
    ({ items, ...list }: Listed = { items: first }) => {
      // Loading and error reach only this hook. `useCollectionActions` gets the bare items and
      // cannot tell a list that is loading from an empty one.
      useCollectionItems({ items, getItemKey, columns, ...list });
      return useCollectionActions({
        store,
        items,
        getItemKey,
        columnsDef: columns,
        fieldLabelKey: "Customer",
        ...more,
      });
    },
    {
      initialProps: { items: first } as Listed,
      // Both hooks have to work on one store: the wrapper offers it through the context, and
      // `useCollectionActions` takes it as an argument.
      wrapper: ({ children }) => (
        <TableStoreProvider customStoreRef={{ current: store }}>{children}</TableStoreProvider>
      ),
    },
  );
  const readToasts = () => store.getState().notifications.map(({ color, title }) => [color, title]);
  return { store, result, rerender, act, readToasts };
}

test("deleting takes the ticked records, wherever the list has them now, and none that it lost", async () => {
  const { store, result, rerender, act, readToasts } = await openActions(toPeople("Aisyah Bala Chong Dewi"));
  await act(() => store.getState().t_onRowSelectionChange({ B: true, C: true, D: true }));
  // Neither the empty list of a running load nor that of a failed one may untick anything. Only
  // the settled list that follows drops Dewi, which it no longer has.
  await rerender({ items: [], isLoading: true });
  await rerender({ items: [], error: new Error("The connection was lost") });
  await rerender({ items: toPeople("Zaid Bala Chong") });
  expect(result.current.selectedItems.map(getItemKey)).toEqual(["B", "C"]);

  // The service's own message is shown, and the ticks outlive the refusal: the next attempt gets
  // the same two records.
  const refuse = () => Promise.reject(new ServiceRefusal(403, { message: "Chong has open payments" }));
  await act(() => result.current.onDeleteSelectedItems(refuse)());
  expect(store.getState().notifications[0]).toMatchObject({
    color: "danger",
    children: "Chong has open payments",
  });
  // Ticks another record while the deletion runs. Success may remove only the ticks of the deleted
  // records, so B, C and Z become Z alone.
  const remove = vi.fn(async () =>
    store.getState().t_onRowSelectionChange((ticked) => ({ ...ticked, Z: true })),
  );
  await act(() => result.current.onDeleteSelectedItems(remove)());
  expect(remove).toHaveBeenCalledExactlyOnceWith(toPeople("Bala Chong"));
  expect(readToasts().at(-1)).toEqual(["success", "Customer successfully deleted"]);
  expect(store.getState().t_rowSelection).toEqual({ Z: true });

  // Back in the list, a record that had left it is not ticked again.
  await rerender({ items: toPeople("Zaid Dewi") });
  expect(result.current.selectedItemNames).toEqual(["Zaid"]);

  // With the last ticked record gone there is nothing to delete, and nothing to announce.
  await rerender({ items: toPeople("Dewi") });
  const toasts = readToasts();
  await act(() => result.current.onDeleteSelectedItems(remove)());
  expect(remove).toHaveBeenCalledOnce();
  expect(readToasts()).toEqual(toasts);
});

const everybody = Array.from({ length: 250 }, (_, index) => ({
  id: String(index),
  name: `Customer ${index}`,
}));

/** Reads the files that the browser is handed. */
function catchFiles() {
  // Nothing is really downloaded: the click does nothing, and each blob is kept in order. `push`
  // returns the new length, which gives the addresses blob:1, blob:2 and so on.
  const files: Blob[] = [];
  vi.spyOn(HTMLAnchorElement.prototype, "click").mockImplementation(() => {});
  vi.spyOn(URL, "createObjectURL").mockImplementation((file) => `blob:${files.push(file as Blob)}`);
  return files;
}

test.each([
  [false, ["success", "Export completed (250 items)"]],
  [true, ["danger", "Export failed"]],
])(
  "of 250 records with 100 loaded all are exported, or none (second page fails: %s)",
  async (isFailing, outcome) => {
    const files = catchFiles();
    const progress: unknown[] = [];
    // Pages start at 0, 100 and 200. The last would go on at 300, which is not below 250, so it
    // gives no key and ends the reading; `slice` cuts it to 50 records.
    const readPage = async (from = "0") => {
      if (isFailing && from === "100") throw new Error("The connection was lost");
      const next = Number(from) + 100;
      const lastEvaluatedKey = next < 250 ? String(next) : undefined;
      return {
        result: everybody.slice(Number(from), next),
        totalCount: 250,
        pagination: { lastEvaluatedKey },
      };
    };
    const { store, result, act, readToasts } = await openActions(everybody.slice(0, 100), {
      allCount: 250,
      fetchAllForExport: (onProgress: () => void) => readForExport(readPage, onProgress),
    });
    // Notes each state of the running export's toast, taken to be the one that cannot be closed,
    // along with the number of toasts at that moment.
    store.subscribe(({ notifications }) => {
      progress.push(
        ...notifications
          .filter((toast) => toast.hideClose)
          .map((toast) => [notifications.length, toast.progress]),
      );
    });
    // Two calls at once, as from a double press, must lead to one export: one toast and one file.
    await act(async () => {
      await Promise.all([result.current.onExportAllItems(), result.current.onExportAllItems()]);
    });
    expect(readToasts()).toEqual([outcome]);
    // After 100, 200 and 250 of 250 records the progress is 40, 80 and 100 percent. A failing
    // second page stops it at 40.
    const seen = isFailing ? [0, 40] : [0, 40, 80, 100];
    expect(progress).toEqual(seen.map((percent) => [1, percent]));
    expect(files).toHaveLength(isFailing ? 0 : 1);
    const rows = (await files[0]?.text())?.split("\r\n") ?? [];
    // One header and 250 records, with no line break after the last. A failed export hands over no
    // file at all, not a partial one.
    expect(rows).toHaveLength(isFailing ? 0 : 251);
  },
);

test("a list that has grown beyond its total is exported to its end", async () => {
  const files = catchFiles();
  // The 200 loaded records equal the stated total, yet there is a next page. The export must go by
  // the latter and fetch the rest, or 50 records would be missing.
  const { result, act } = await openActions(everybody.slice(0, 200), {
    allCount: 200,
    hasNextPage: true,
    fetchAllForExport: async () => ({ items: everybody, isComplete: true }),
  });
  await act(() => result.current.onExportAllItems());
  expect((await files[0]?.text())?.split("\r\n")).toHaveLength(251);
});

test("a list filtered on the device is exported as it is shown", async () => {
  const files = catchFiles();
  const { store, result, act } = await openActions(toPeople("José Bala Josephine"), {
    enableLocalFiltering: true,
  });
  // "jose" finds José as well as Josephine, so neither case nor accents count. Bala is left out of
  // the file too.
  await act(() => store.getState().ec_onFilterTextChange("jose"));
  expect(result.current.textFilteredItems).toHaveLength(2);
  await act(() => result.current.onExportAllItems());
  expect(new TextDecoder().decode(await files[0]?.arrayBuffer())).toBe("Name\r\nJosé\r\nJosephine");
});
