/*
 * Runs DataTable in a real browser on a real store, with only the save callback mocked.
 * `openTable` draws it 400 px high, so long lists scroll, and returns helpers that read and work
 * the table as a person would. The `drawn` spy records each drawing of a Number cell, which lets
 * tests tell what was drawn again. Tests of rushing rows hold the timers still, since what they
 * check lasts only until the list rests.
 */
import { beforeAll, beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import * as z from "zod/mini";
import { dragByMouse, holdTimers, reduceMotion } from "../../../testing/kitTestTools.ts";
import { GalleryStage } from "../../gallery/GalleryStage.tsx";
import { TextCell } from "../cells/TextCell.tsx";
import { createCollectionStore } from "../store/createCollectionStore.ts";
import { getInitialTableColumnState } from "../store/getInitialTableColumnState.ts";
import type { CellDataSubmit } from "../store/TableState.ts";
import { TableStoreProvider } from "../store/TableStoreProvider.tsx";
import type { CellContext, ColumnDefinition } from "./ColumnDefinition.ts";
import { DataTable, type DataTableProps } from "./DataTable.tsx";

interface Person {
  id: string;
  name: string;
  note: string;
}

/**
 * Called with the record's id at each drawing of its first cell. Tests clear it just before the
 * step whose drawings they count.
 */
const drawn = vi.fn();
const DrawnCell = ({ item }: CellContext<Person>) => {
  drawn(item.id);
  return item.id;
};

const columns: ColumnDefinition<Person>[] = [
  { id: "id", header: "Number", cell: DrawnCell },
  { id: "name", header: "Name", cell: TextCell },
  { id: "note", header: "Note", cell: TextCell, meta: { isEditable: true } },
];

/** Far more than fit beside each other. */
const MORE_COLUMNS = Array.from(
  { length: 20 },
  (_, index): ColumnDefinition<Person> => ({
    id: `more${index}`,
    header: `More ${index}`,
    // Names both column and record, so "19 of P30" can only be the cell of More 19 in the row of
    // P30.
    cell: ({ item }) => `${index} of ${item.id}`,
  }),
);

/**
 * Numbered from 0: twelve people end with P11.
 */
const makePeople = (count: number): Person[] =>
  Array.from({ length: count }, (_, index) => ({
    id: `P${index}`,
    name: `Person ${index}`,
    note: `Note ${index}`,
  }));

// Once for the whole run of this file, while storage, spy and window size are set anew before each
// test.
beforeAll(reduceMotion);
beforeEach(async () => {
  localStorage.clear();
  drawn.mockClear();
  await page.viewport(1280, 700);
});

/**
 * The store is made once per call and outlives redraws, so ticks, edits and sorting carry over
 * when a test changes the props.
 */
async function openTable(people: Person[], props: Partial<DataTableProps<Person>> = {}) {
  // Saves succeed unless a test makes one reject.
  const save = vi.fn(async (_: CellDataSubmit) => {});
  const store = createCollectionStore(
    {
      t_tableId: "people",
      ...getInitialTableColumnState({ columnDef: columns }),
      t_cellValidationSchema: z.object({ note: z.string().check(z.maxLength(20, "Too long")) }),
      t_onCellDataSubmitCallback: save,
    },
    { version: 1 },
  );
  // The given props come last, so they can replace the columns and the records too.
  const draw = (changes: Partial<DataTableProps<Person>>) => (
    <TableStoreProvider customStoreRef={{ current: store }}>
      <div style={{ height: 400 }}>
        <DataTable columns={columns} data={people} getItemKey={({ id }) => id} {...changes} />
      </div>
    </TableStoreProvider>
  );
  const screen = await render(draw(props), { wrapper: GalleryStage });
  await expect.element(screen.getByRole("grid")).toBeVisible();
  return {
    ...screen,
    store,
    save,
    // Starts from the defaults, not from the props before: whatever is not passed again is gone.
    change: (changes: Partial<DataTableProps<Person>>) => screen.rerender(draw(changes)),
    header: (name: string) => screen.getByRole("columnheader", { name }),
    // Columns without words in their header, such as that of the checkboxes, read as "".
    readHeaders: () =>
      screen
        .getByRole("columnheader")
        .elements()
        .map(({ textContent }) => textContent),
    // Skips the header row and reads the column right after the checkboxes, which is Number unless
    // a test moves it.
    readRows: () =>
      screen
        .getByRole("row")
        .elements()
        .slice(1)
        .map((row) => row.querySelector("[aria-colindex='2']")?.textContent),
    // Opens the menu of a column's header and picks from it, as both need a click of their own.
    choose: async (column: string, action: string) => {
      await userEvent.click(screen.getByRole("button", { name: column }));
      await userEvent.click(screen.getByRole("menuitem", { name: action }));
    },
  };
}

test("only the rows in view are drawn, and ticking one draws that row alone", async () => {
  const { getByRole, readRows, store } = await openTable(makePeople(5000));
  expect(readRows().length).toBeLessThan(20);
  drawn.mockClear();
  // The header is row 0, so row 3 is the third record, P2.
  await userEvent.click(getByRole("row").nth(3).getByRole("checkbox"));
  expect(Object.keys(store.getState().t_rowSelection)).toEqual(["P2"]);
  // One call in all: neither the other rows in view nor P2 itself a second time.
  expect(drawn.mock.calls).toEqual([["P2"]]);
  // The first checkbox is the header's. It ticks all 5,000 records, though fewer than 20 rows are
  // drawn.
  await userEvent.click(getByRole("checkbox").first());
  expect(Object.keys(store.getState().t_rowSelection)).toHaveLength(5000);
});

test("rows that rush by show their beginning, the one in work stays whole, and so are all once the list rests", async () => {
  const { getByRole, getByText } = await openTable(makePeople(5000));
  // Focus makes this the row in work, which has to outlast the scrolling below.
  await userEvent.click(getByText("Note 3"));
  const list = getByRole("grid").element().parentElement?.parentElement;
  // From here time passes only when the test says so, so the list cannot come to rest between two
  // scrolls.
  holdTimers();
  list?.scrollTo(0, 50_000);
  await expect.element(getByText("Note 1002")).toBeVisible();
  // Twice the distance shows records 1,000 further on, so a row is about 50 px high. This second
  // jump follows the first without rest, which makes the rows rush.
  list?.scrollTo(0, 100_000);
  await expect.element(getByText("P2002")).toBeVisible();
  // The id is there and the note is not: only the beginning of the row is drawn.
  await expect.element(getByText("Note 2002")).not.toBeInTheDocument();
  await expect.element(getByText("Note 3", { exact: true })).toHaveFocus();
  // A rest of 100 ms is enough for the rows to be completed.
  vi.advanceTimersByTime(100);
  await expect.element(getByText("Note 2002")).toBeVisible();
});

// Number and More 0 are pinned and show in both cases. Scrolled by five columns, More 1 to More 5
// have gone past, so More 6 and More 7 are the first in view.
test.each([
  [0, ["P2002", "0 of P2002"]],
  [5, ["P2002", "0 of P2002", "6 of P2002", "7 of P2002"]],
])(
  "rows that rush by %s columns to the right show the first in view, and keep their width",
  async (passed, texts) => {
    const { getByRole, header, choose } = await openTable(makePeople(5000), {
      columns: [...columns.slice(0, 1), ...MORE_COLUMNS],
    });
    await choose("Number", "Pin to left");
    await choose("More 0", "Pin to left");
    const list = getByRole("grid").element().parentElement?.parentElement;
    // "More 1" also matches More 10 to More 19, hence `first`. The width of one column times the
    // number passed gives the distance.
    const left = passed * header("More 1").first().element().getBoundingClientRect().width;
    const row = (id: string) => getByRole("row", { name: new RegExp(id) });
    const readCells = (id: string) => [...row(id).element().children];
    const readWidth = (id: string) =>
      readCells(id).reduce((sum, cell) => sum + cell.getBoundingClientRect().width, 0);
    // Measured on a whole row before any scrolling. The word boundary keeps P2 from matching P20
    // and the like.
    const width = readWidth("P2\\b");
    holdTimers();
    list?.scrollTo(left, 50_000);
    await expect.element(row("P1002")).toBeVisible();
    list?.scrollTo(left, 100_000);
    // Cells without text are dropped, so what remains are those that show something.
    await expect.poll(() => readCells("P2002").flatMap((cell) => cell.textContent || [])).toEqual(texts);
    // Allows less than half a pixel. A row that changed its width while rushing would make the
    // columns jump.
    expect(readWidth("P2002")).toBeCloseTo(width, 0);
  },
);

test("what is typed stays in its cell through scrolls, new records and another order, and goes to its record", async () => {
  const people = makePeople(500);
  const { getByRole, getByText, change, save, header } = await openTable(people);
  // The Edit button is reached by pointing at the cell first.
  await userEvent.hover(getByText("Note 3"));
  await userEvent.click(getByRole("button", { name: "Edit" }));
  const editor = getByRole("textbox", { name: "Note" });
  await userEvent.fill(editor, "Likes tea");
  const list = getByRole("grid").element().parentElement?.parentElement;
  // At about 50 px a row this leads to record 180, far enough for the edited row to leave the
  // view.
  list?.scrollTo(0, 9000);
  await expect.element(getByText("Note 180")).toBeVisible();
  list?.scrollTo(0, 0);
  await expect.element(getByText("Note 1", { exact: true })).toBeVisible();
  // A record in front moves P3 from fourth to fifth place, so an edit that was tied to a position
  // would now sit in P2.
  await change({ data: [{ id: "new", name: "New", note: "" }, ...people] });
  await expect.element(getByText("New")).toBeVisible();
  // Reversed, the list runs from P499 down; leaving out 480 keeps P19 to P0, with P3 still among
  // them.
  await change({ data: people.toReversed().slice(480) });
  await expect.element(getByText("Note 19")).toBeVisible();
  await expect.element(editor).toHaveFocus();
  await expect.element(editor).toHaveValue("Likes tea");
  // Losing sight of the cell, or getting new records, must not save a half-typed text.
  expect(save).not.toHaveBeenCalled();
  await userEvent.keyboard("{Enter}");
  // The key is still that of the record on which the typing began.
  expect(save.mock.calls).toEqual([[{ rowKey: "P3", columnId: "note", cellData: "Likes tea" }]]);
  await expect.element(header("Number")).toBeVisible();
});

test("a text that is refused stays open, and a failed save shows the service's reason", async () => {
  const { getByRole, getByText, save } = await openTable(makePeople(5));
  // By keyboard: to the cell, and into it.
  await userEvent.click(getByRole("row").nth(1).getByRole("checkbox"));
  // From the checkbox of P0, one down leads to P1, and three right pass Number and Name to reach
  // Note, which Enter opens.
  await userEvent.keyboard("{ArrowDown}{ArrowRight}{ArrowRight}{ArrowRight}{Enter}");
  const editor = getByRole("textbox", { name: "Note" });
  await expect.element(editor).toHaveValue("Note 1");
  // 24 characters, where the schema allows 20.
  await userEvent.fill(editor, "Much too long for a note");
  await userEvent.keyboard("{Enter}");
  await expect.element(getByText("Too long")).toBeVisible();
  await expect.element(editor).toBeVisible();
  expect(save).not.toHaveBeenCalled();

  // Only the next save fails; a further one would succeed.
  save.mockRejectedValueOnce(new Error("The service is closed"));
  await userEvent.fill(editor, "Short");
  await userEvent.keyboard("{Enter}");
  await expect.element(getByText("The service is closed")).toBeVisible();
  // The failed text stays visible in the closed cell, and focus returns there so that the keyboard
  // can go on.
  await expect.element(getByRole("gridcell", { name: /Short/ })).toHaveFocus();
  // Opens the cell again and gives the text up, which brings back the record's own value.
  await userEvent.keyboard("{Enter}{Escape}");
  await expect.element(getByText("Note 1")).toBeVisible();
  // The one call is the failed save; neither the refused text nor Escape led to another.
  expect(save).toHaveBeenCalledOnce();
});

test("by keyboard the headers are one stop and the records the next, and arrows reach what is not drawn yet", async () => {
  const { getByRole, getByText, choose } = await openTable(makePeople(500), {
    columns: [...columns, ...MORE_COLUMNS],
  });
  await choose("Number", "Pin to left");
  const cell = (name: string) => getByRole("gridcell", { name, exact: true });
  // Focus starts in the header row, so a single Tab has to pass all the other headers.
  getByRole("checkbox").first().element().focus();
  await userEvent.keyboard("{Tab}");
  await expect.element(cell("P0")).toHaveFocus();
  // Columns out of view are not drawn either, so the arrows below must bring them in.
  expect(getByText("19 of P2").query()).toBeNull();
  // Each key is pressed as often as its number says: 22 right from Number pass Name and Note and
  // end at More 19, and 30 down end at P30.
  await userEvent.keyboard("{ArrowRight>22/}{ArrowDown>30/}");
  await expect.element(cell("19 of P30")).toHaveFocus();
  await expect.element(cell("19 of P30")).toBeInViewport({ ratio: 1 });
  // One step fewer than on the way out, which ends at Name, beside the pinned column.
  await userEvent.keyboard("{ArrowLeft>21/}");
  await expect.element(cell("Person 30")).toHaveFocus();
  const pinned = cell("P30").element().getBoundingClientRect();
  // The focused cell must be scrolled clear of the pinned one, which would otherwise cover it.
  expect(cell("Person 30").element().getBoundingClientRect().left).toBeGreaterThanOrEqual(pinned.right);

  await userEvent.keyboard("{Shift>}{Tab}{/Shift}");
  // The way back leads to the header of the column in which the focus stood.
  await expect.element(getByRole("button", { name: "Name" })).toHaveFocus();
});

test("a header sorts, pins and hides its column", async () => {
  const { getByRole, header, readHeaders, readRows, choose, store } = await openTable(makePeople(12));
  await choose("Name", "Sort descending");
  // Numbers within names count as numbers: by plain text order Person 9 would come first.
  await expect.poll(() => readRows()[0]).toBe("P11");
  await expect.element(header("Name")).toHaveAttribute("aria-sort", "descending");
  expect(store.getState().t_sorting).toEqual([{ id: "name", desc: true, i18nLabel: "Name" }]);

  await choose("Note", "Pin to left");
  // The blank entries at both ends are columns without a title; a pinned column stands right after
  // the first.
  await expect.poll(readHeaders).toEqual(["", "Note", "Number", "Name", ""]);
  await choose("Note", "Unpin");
  await choose("Number", "Hide");
  await expect.poll(readHeaders).toEqual(["", "Name", "Note", ""]);
  await userEvent.click(getByRole("button", { name: "Show hidden columns" }));
  await userEvent.click(getByRole("menuitem", { name: "Number" }));
  // Number returns to its old place before Name, not to the end.
  await expect.poll(readHeaders).toEqual(["", "Number", "Name", "Note", ""]);
});

test("a header moves and sizes its column, by mouse and by keyboard", async () => {
  const { getByRole, header, readHeaders } = await openTable(makePeople(12));
  const button = getByRole("button", { name: "Number" });
  // What draws headers comes later than they, with a place for its words.
  await vi.dynamicImportSettled();
  // Waits for the live region of the drag library, as a drag that began earlier would move
  // nothing.
  await expect.poll(() => document.querySelector("[id^=DndLiveRegion]")).not.toBeNull();
  drawn.mockClear();
  // Dropped on Note, the column takes the place after it.
  await dragByMouse(button, header("Note"));
  await expect.poll(readHeaders).toEqual(["", "Name", "Note", "Number", ""]);

  button.element().focus();
  await userEvent.keyboard("{Shift>}{ArrowLeft}{/Shift}");
  await expect.poll(readHeaders).toEqual(["", "Name", "Number", "Note", ""]);
  // The header was moved in the row, yet its button has to keep the focus for the next key.
  await expect.element(button).toHaveFocus();
  const width = header("Number").element().clientWidth;
  // Cleared again, so that only drawings caused by the sizing count.
  drawn.mockClear();
  await userEvent.keyboard("{Shift>}{ArrowUp}{/Shift}");
  // One press widens the column by 20 px, and the check after it shows that no Number cell was
  // drawn again for that.
  await expect.poll(() => header("Number").element().clientWidth).toBe(width + 20);
  expect(drawn).not.toHaveBeenCalled();
  // The drag ended over the button that it began on.
  await expect.element(getByRole("menu")).not.toBeInTheDocument();
});

test("a list that goes on loads while its end is near, and after a failure when it is asked to", async () => {
  const fetchNextPage = vi.fn();
  const pages = { fetchNextPage, hasNextPage: true };
  // Three records leave the end in view, so only the running fetch holds the next page back.
  const { getByRole, change } = await openTable(makePeople(3), { ...pages, isFetching: true });
  expect(fetchNextPage).not.toHaveBeenCalled();
  // `isFetching` is not passed again and so is gone, which lets the table load at once.
  await change(pages);
  expect(fetchNextPage).toHaveBeenCalledOnce();
  await change({ ...pages, isFetchingNextPage: true });
  await expect.element(getByRole("progressbar")).toBeVisible();
  await change({ ...pages, isFetchNextPageError: true });
  await userEvent.click(getByRole("button", { name: "Try again" }));
  // Exactly two: the failure by itself asked for nothing, and the button asked once.
  expect(fetchNextPage).toHaveBeenCalledTimes(2);

  await change({ ...pages, data: makePeople(100) });
  // With 100 records the end is out of view again, so nothing more is loaded yet.
  expect(fetchNextPage).toHaveBeenCalledTimes(2);
  // A hundred rows of about 50 px make some 5,000 px, so this reaches the end of the list.
  await userEvent.wheel(getByRole("grid"), { delta: { y: 4800 } });
  // The mock brings no records and the end stays near, so more than one further call is allowed.
  await expect.poll(() => fetchNextPage.mock.calls.length).toBeGreaterThan(2);
});
