import type { ColumnDrag } from "../../store/TableState.ts";
import type { ShownColumn } from "../layOutColumns.ts";
import type { ResizeColumn } from "./ColumnResizer.tsx";

/** What the headers of a table work on. */
export interface HeaderRow {
  columns: readonly ShownColumn[];
  onResize: ResizeColumn;
  /** `over` is null when the column stays where it was. */
  onMove(drag: ColumnDrag): void;
  onDragStart?(columnId: string): void;
  showDragOverlay?: boolean;
}

export const isMovable = ({ definition }: ShownColumn) => definition.meta?.customisableHeader !== false;
