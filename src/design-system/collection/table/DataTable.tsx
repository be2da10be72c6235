/*
 * Draws records as a table, with the body left to a component that draws only what is in view. The
 * records and the page's columns each pass through a hook first, and the row keys, items and shown
 * columns that come back feed the header, body and grid attributes alike. The scrolling element is
 * shared too: paging, the body and column dragging all work from it. With no items, a placeholder
 * or an empty state takes the place of the body, depending on whether loading is still going on.
 */
import clsx from "clsx";
import { type ReactNode, useMemo, useState } from "react";
import { Loader } from "../../loader/Loader.tsx";
import type { GetItemKey } from "../logic/itemKeys.ts";
import { useCollectionItems } from "../store/useCollectionItems.ts";
import { BUILT_IN_COLUMN, isBuiltInColumn } from "./BUILT_IN_COLUMN.ts";
import type { ColumnDefinition } from "./ColumnDefinition.ts";
import { columnWidthCss } from "./columnWidths.ts";
import { DataTableHeader } from "./header/DataTableHeader.tsx";
import { LateColumnDragging } from "./header/LateColumnDragging.tsx";
import type { ShownColumn } from "./layOutColumns.ts";
import { NextPageStatus } from "./NextPageStatus.tsx";
import { NoItems } from "./NoItems.tsx";
import { pressRows } from "./pressRows.ts";
import { TableContentContext } from "./TableContentContext.ts";
import styles from "./table.module.css";
import { useCellTravel } from "./useCellTravel.ts";
import { useColumnSizeVars } from "./useColumnSizeVars.ts";
import { type NextPages, useNextPages } from "./useNextPages.ts";
import { useTableColumns } from "./useTableColumns.ts";
import { VirtualTableBody } from "./VirtualTableBody.tsx";

export interface DataTableProps<Item> extends NextPages {
  /** The same list for as long as it says the same. */
  columns: readonly ColumnDefinition<Item>[];
  data: readonly Item[];
  getItemKey: GetItemKey<Item>;
  isLoading?: boolean;
  /** Why the records could not be read, or not anew. */
  error?: unknown;
  emptyState?: ReactNode;
  enableRowSelection?: boolean;
  /** Opens the record whose row is clicked. */
  onItemPress?: ((item: Item) => void) | undefined;
  showDragOverlay?: boolean;
  borderTop?: boolean;
  onDragStart?(columnId: string): void;
  /** A table that does not scroll by itself shows all its rows. */
  disableVerticalScroll?: boolean;
  disableHorizontalScroll?: boolean;
  disableOverscroll?: boolean;
}

/** The records of the nearest table store's collection in rows. */
export function DataTable<Item>(props: DataTableProps<Item>) {
  const {
    columns,
    data,
    getItemKey,
    isLoading = false,
    error,
    enableRowSelection = true,
    onItemPress,
    showDragOverlay = true,
  } = props;
  // From here on, rows are counted, drawn and pressed by `items` and `rowKeys`, not by `data`, so
  // an index must be looked up in these.
  const { items, rowKeys } = useCollectionItems({ items: data, getItemKey, columns, isLoading, error });
  const { shownColumns, moveColumn } = useTableColumns(columns, enableRowSelection);
  const columnSizeVars = useColumnSizeVars(shownColumns);
  // Kept in state rather than in a ref: it is null in the first render, and setting it renders
  // again, which hands the element to the hook and children that need it.
  const [container, setContainer] = useState<HTMLElement | null>(null);
  // The entries after the spread win over any of the same name from `useCellTravel`. Without
  // `onItemPress` there is no click handler at all.
  const grid = {
    ...useCellTravel({ rowKeys, columns: shownColumns }),
    "aria-multiselectable": enableRowSelection,
    onClick: onItemPress && pressRows(items, onItemPress),
  };
  useNextPages(container, props);
  // What moves the columns stays out of the way of the first records.
  const [hasLoaded, setLoaded] = useState(false);
  // Set while rendering, which React allows for a component's own state if a condition stops the
  // loop. It is not set back, so a later reload leaves the dragging mounted.
  if (!hasLoaded && !isLoading) setLoaded(true);
  // Memoised because a new object would draw the context's readers again with each render of the
  // table.
  const content = useMemo(() => ({ rowKeys, columns }), [rowKeys, columns]);

  // The row count includes the header, so 20 items give 21, in step with the rows, whose numbering
  // starts at 2. While more pages exist the total is unknown, which ARIA writes as -1.
  return (
    <>
      <div
        ref={setContainer}
        className={clsx(
          styles.container,
          props.disableVerticalScroll && styles.wholeHeight,
          props.disableHorizontalScroll && styles.wholeWidth,
          props.disableOverscroll && styles.noOverscroll,
        )}
      >
        <div className={styles.width} style={columnSizeVars}>
          <table
            {...grid}
            aria-rowcount={props.hasNextPage ? -1 : items.length + 1}
            aria-colcount={shownColumns.length}
            aria-busy={isLoading}
            className={clsx(styles.table, onItemPress && styles.pressable)}
          >
            <TableContentContext value={content}>
              <DataTableHeader columns={shownColumns} onMove={moveColumn} borderTop={props.borderTop} />
            </TableContentContext>
            {items.length > 0 && (
              <VirtualTableBody
                items={items}
                rowKeys={rowKeys}
                columns={shownColumns}
                container={container}
              />
            )}
          </table>
          {items.length === 0 && isLoading && <TablePlaceholder columns={shownColumns} />}
        </div>
        {items.length === 0 && !isLoading && (
          <div className={styles.empty}>{props.emptyState ?? <NoItems />}</div>
        )}
        <NextPageStatus {...props} />
      </div>
      {hasLoaded && (
        <LateColumnDragging
          table={container}
          columns={shownColumns}
          onMove={moveColumn}
          onDragStart={props.onDragStart}
          showDragOverlay={showDragOverlay}
        />
      )}
    </>
  );
}

/**
 * Must stand inside the element that carries `columnSizeVars`, since its widths are CSS
 * expressions over those variables: the column "name" gives `calc(var(--col-name-size) * 1px)`.
 * Built-in columns get no width here; the one for selecting is passed on as `hasCheckbox`.
 */
const TablePlaceholder = ({ columns }: { columns: readonly ShownColumn[] }) => (
  <Loader
    variant="table-skeleton-2"
    columnWidths={columns.filter(({ id }) => !isBuiltInColumn(id)).map(({ id }) => columnWidthCss(id))}
    hasCheckbox={columns.some(({ id }) => id === BUILT_IN_COLUMN.SELECT)}
    hasAction
  />
);
