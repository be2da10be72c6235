import type { TableStoreProps } from "../store/TableState.ts";
import { TableStoreProvider } from "../store/TableStoreProvider.tsx";
import { DataTable, type DataTableProps } from "../table/DataTable.tsx";

export interface OwnStoreTableProps<Item> extends DataTableProps<Item> {
  /** Tables of the same id share the layout that a person gave them. */
  tableId?: string;
  /** Another version than before brings the columns back as they are defined. */
  cachedStorageVersion?: number;
  /** The column that begins pinned at the right, in view however narrow the table is. */
  pinnedColumnId?: string | undefined;
  onCellDataSubmit?: TableStoreProps["t_onCellDataSubmitCallback"];
  onRowDelete?: TableStoreProps["t_onRowDeleteCallback"];
  cellValidationSchema?: TableStoreProps["t_cellValidationSchema"];
}

/** A table with a store of its own, which takes these things from the first drawing. */
export function OwnStoreTable<Item>(props: OwnStoreTableProps<Item>) {
  const { tableId, cachedStorageVersion, onCellDataSubmit, onRowDelete, cellValidationSchema, ...rest } =
    props;
  const { pinnedColumnId, ...table } = rest;
  const ids = table.columns.map(({ id }) => id);
  return (
    <TableStoreProvider
      storeInitProps={{
        t_tableId: tableId,
        t_cachedStorageVersion: cachedStorageVersion,
        t_onCellDataSubmitCallback: onCellDataSubmit,
        t_onRowDeleteCallback: onRowDelete,
        t_cellValidationSchema: cellValidationSchema,
        t_initColumnOrder: ids,
        t_initColumnPinning: { left: [], right: pinnedColumnId ? [pinnedColumnId] : [] },
        t_initColumnVisibility: Object.fromEntries(ids.map((id) => [id, true])),
      }}
    >
      <DataTable {...table} />
    </TableStoreProvider>
  );
}
