/*
 * Renders one record in a real table in the browser, reads its cells as texts and edits them as a
 * user would. openRow builds the table around a mocked save and returns the helpers that both
 * tests work with. The first test covers missing and broken values, the second saving, cancelling
 * and a refused save.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { GalleryStage } from "../../gallery/GalleryStage.tsx";
import type { CellDataSubmit } from "../store/TableState.ts";
import { TableStoreProvider } from "../store/TableStoreProvider.tsx";
import type { ColumnDefinition } from "../table/ColumnDefinition.ts";
import { DataTable } from "../table/DataTable.tsx";
import { LinkCell } from "./LinkCell.tsx";
import { NumberCell } from "./NumberCell.tsx";
import { SingleSelectCell } from "./SingleSelectCell.tsx";
import { TagsCell } from "./TagsCell.tsx";
import { TextCell } from "./TextCell.tsx";
import { TimeCell } from "./TimeCell.tsx";
import { ToggleCell } from "./ToggleCell.tsx";

// Storage outlives a single test, so it is emptied before each one.
beforeEach(async () => {
  localStorage.clear();
  await page.viewport(1600, 700);
});

const options = [
  { value: "hair", label: "Hair" },
  { value: "nails", label: "Nails" },
];
/**
 * Columns without this, such as Note, stay read-only.
 */
const meta = { isEditable: true };
const columns: ColumnDefinition[] = [
  { id: "note", header: "Note", cell: TextCell },
  { id: "price", header: "Price", cell: NumberCell, meta },
  { id: "opens", header: "Opens", cell: TimeCell, meta },
  {
    id: "kind",
    header: "Kind",
    // The options belong to the column and not to the record, so they are added to the context
    // here.
    cell: (context) => <SingleSelectCell {...context} options={options} />,
    meta,
  },
  { id: "online", header: "Online", cell: ToggleCell, meta },
  { id: "tags", header: "Tags", cell: TagsCell },
  { id: "page", header: "Page", cell: () => <LinkCell label="Open" href="/services/1" /> },
];

async function openRow(record: object) {
  // Resolves at once unless a test puts another promise in its place.
  const save = vi.fn(async (_: CellDataSubmit) => {});
  const { getByRole } = await render(
    <TableStoreProvider storeInitProps={{ t_onCellDataSubmitCallback: save }}>
      <DataTable columns={columns} data={[record]} getItemKey={() => "wash"} enableRowSelection={false} />
    </TableStoreProvider>,
    { wrapper: GalleryStage },
  );
  // Finds a cell by its column's place, which holds only because row selection is off and puts no
  // cell in front.
  const cell = (column: string) =>
    getByRole("gridcell").nth(columns.findIndex(({ header }) => header === column));
  await expect.element(cell("Note")).toBeVisible();
  return {
    save,
    cell,
    getByRole,
    readRow: () =>
      getByRole("gridcell")
        .elements()
        .map(({ textContent }) => textContent),
    // The button is looked up in the whole page, so this counts on a single "Edit" being there
    // after the hover.
    edit: async (column: string) => {
      await userEvent.hover(cell(column));
      await userEvent.click(getByRole("button", { name: "Edit" }));
    },
  };
}

test("values that are missing or broken are shown as such", async () => {
  const { readRow } = await openRow({ note: "", price: Number.NaN, kind: "feet" });
  // NaN reads as 0 and "feet" is not among the options, hence the dash. The switch has no text,
  // and the last entry is a cell beyond the seven columns.
  expect(readRow()).toEqual(["-", "0", "", "-", "", "", "Open", ""]);
});

test("values are changed where they stand, each in its own way", async () => {
  // 9:05 in Kuala Lumpur.
  const opens = 1_710_464_700;
  const tags = [{ tagId: "new", label: "New" }];
  const record = { note: "Cut", price: 45, opens, kind: "hair", online: true, tags };
  const { readRow, edit, getByRole, save, cell } = await openRow(record);
  expect(readRow()).toEqual(["Cut", "45", "9:05 AM", "Hair", "", "New", "Open", ""]);

  await edit("Price");
  await userEvent.click(getByRole("button", { name: "Increment" }));
  await userEvent.keyboard("{Enter}");
  // The arrow raises the hour from 9 to 10, which adds 3600 seconds to the timestamp.
  await edit("Opens");
  await userEvent.keyboard("{ArrowUp}{Enter}");
  // Closing the list without a choice has to save nothing and hand focus back to the cell.
  await edit("Kind");
  await userEvent.keyboard("{Escape}");
  await expect.element(cell("Kind")).toHaveFocus();
  await edit("Kind");
  // A choice needs no Enter, as it submits itself.
  await userEvent.click(getByRole("option", { name: "Nails" }));
  // Exactly three calls, so the cancelled edit of Kind left none.
  expect(save.mock.calls.map(([{ columnId, cellData }]) => [columnId, cellData])).toEqual([
    ["price", 46],
    ["opens", opens + 3600],
    ["kind", "nails"],
  ]);

  // Held open so that the switch can be seen turned before the save fails.
  const { promise, reject } = Promise.withResolvers<void>();
  save.mockReturnValueOnce(promise);
  // A locator searches anew at each use, so it finds the switch again only once it is back on.
  const online = cell("Online").getByRole("button", { pressed: true });
  await userEvent.click(online);
  await expect.element(cell("Online").getByRole("button", { pressed: false })).toBeVisible();
  reject(new Error("Refused"));
  await expect.element(online).toBeVisible();
});
