/*
 * Finds the column whose id the table's store holds as the dragged one and shows its label inside
 * dnd-kit's overlay.
 */
import { DragOverlay } from "@dnd-kit/core";
import { useTableState } from "../../store/TableStoreContext.ts";
import type { ShownColumn } from "../layOutColumns.ts";
import { HeaderLabel } from "./HeaderLabel.tsx";
import styles from "./header.module.css";

/** The copy of a header that follows the pointer. */
export function ColumnDragOverlay({ columns }: { columns: readonly ShownColumn[] }) {
  const draggedId = useTableState((state) => state.t_draggingColumnId);
  // Undefined when no given column has that id; the overlay then stays mounted but empty.
  const dragged = columns.find(({ id }) => id === draggedId);
  return (
    <DragOverlay>
      {dragged && (
        <div className={styles.overlay}>
          <HeaderLabel column={dragged.definition} />
        </div>
      )}
    </DragOverlay>
  );
}
