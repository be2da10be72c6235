// The working state of one table. Rows are known by the key of their record, never by their place.
import type { StoreTools } from "../../forms/StoreTools.ts";
import type { ColumnSort } from "../logic/sortItems.ts";

export interface CellPlace {
  rowKey: string;
  columnId: string;
}

export type CellData = string | number | boolean | null;

/** An edit on its way from a cell to the page that saves it. */
export interface CellDataSubmit extends CellPlace {
  cellData: CellData;
}

export interface TableCellState {
  status: "idle" | "invalid" | "submitting" | "success" | "error";
  errorMessage?: string;
  /** What was typed, until the record shows it. */
  unsaved?: CellDataSubmit;
}

/** The schema of an object with an entry for each column that is checked. */
export interface CellValidationSchema {
  shape: Partial<Record<string, { safeParse(value: unknown): CellValidation }>>;
}

type CellValidation =
  { success: true } | { success: false; error: { issues: readonly { message?: string }[] } };

export interface ColumnPinning {
  left: string[];
  right: string[];
}

/** As a page or a table gives it; goes into the state as it is. */
export interface TableStoreProps {
  t_tableId?: string;
  t_initColumnSorting?: ColumnSort[];
  t_initColumnSizing?: Record<string, number>;
  t_initColumnOrder?: string[];
  t_initColumnVisibility?: Record<string, boolean>;
  t_initColumnPinning?: ColumnPinning;
  t_cellValidationSchema?: CellValidationSchema;
  /** Saves an edit. What it throws is told in the cell. */
  t_onCellDataSubmitCallback?(submit: CellDataSubmit): Promise<unknown>;
  t_onRowDeleteCallback?(row: Pick<CellPlace, "rowKey">): Promise<unknown>;
}

export type Updater<Value> = Value | ((previous: Value) => Value);

export interface ColumnDrag {
  active?: { id: string | number } | null;
  /** Nothing when the column was dropped outside the header. */
  over?: { id: string | number } | null;
}

export interface TableLayoutSlice {
  t_tableId: string;
  t_sorting: ColumnSort[];
  /** Row key to true. */
  t_rowSelection: Record<string, boolean>;
  /** Widths in px. */
  t_columnSizing: Record<string, number> | null;
  /** Null is the order in which the columns are defined. */
  t_columnOrder: string[] | null;
  /** False hides a column. */
  t_columnVisibility: Record<string, boolean> | null;
  t_columnPinning: ColumnPinning;
  /** The header whose menu is open. */
  t_focusedHeaderId: string | null;
  t_draggingColumnId: string | null;
  t_onSortingChange(sorting: Updater<ColumnSort[]>): void;
  t_onRowSelectionChange(selection: Updater<Record<string, boolean>>): void;
  t_onColumnSizingChange(sizing: Updater<Record<string, number>>): void;
  t_onColumnOrderChange(order: string[]): void;
  t_onColumnVisibilityChange(columnId: string, isVisible: boolean): void;
  /** False unpins. */
  t_onColumnPinningChange(columnId: string, side: "left" | "right" | false): void;
  t_onFocusedHeaderIdChange(headerId: string | null): void;
  t_onColumnDragStart(columnId: string): void;
  /** Gives the order as it now stands. The one shown holds columns that the stored one does not know yet. */
  t_onColumnDragEnd(drag: ColumnDrag, shownOrder?: string[] | null): string[];
}

export interface CellEditSlice {
  t_cellValidationSchema?: CellValidationSchema;
  /** The one cell that is open. */
  t_editingCellId: CellPlace | null;
  /** The latest save that is running. */
  t_isCellSubmitting: CellPlace | null;
  t_isRowDeleting: Pick<CellPlace, "rowKey"> | null;
  /** By `cellStateKey`; a cell without an entry is idle. */
  t_cellStates: Partial<Record<string, TableCellState>>;
  t_onEditingCellIdChange(cell: CellPlace | null): void;
  /** Leaves the cell and forgets what was typed. */
  t_onCellEditCancel(cell: CellPlace): void;
  t_setCellState(rowKey: string, columnId: string, state: TableCellState): void;
  t_getCellState(rowKey: string, columnId: string): TableCellState;
  t_clearCellState(rowKey: string, columnId: string): void;
  /** Never fails: how it went stands in the cell's state. */
  t_onCellDataSubmit(submit: CellDataSubmit): Promise<void>;
  t_onRowDelete(row: Pick<CellPlace, "rowKey">): Promise<void>;
}

export type TableState = TableStoreProps & TableLayoutSlice & CellEditSlice;

export interface TableSliceTools extends StoreTools<TableState> {
  initProps: TableStoreProps;
}
