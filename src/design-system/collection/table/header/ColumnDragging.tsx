import { type CollisionDetection, closestCenter, DndContext, type Modifier } from "@dnd-kit/core";
import { horizontalListSortingStrategy, SortableContext } from "@dnd-kit/sortable";
import type { ColumnDrag } from "../../store/TableState.ts";
import { useTableState } from "../../store/TableStoreContext.ts";
import type { ShownColumn } from "../layOutColumns.ts";
import { ColumnDragOverlay } from "./ColumnDragOverlay.tsx";
import { isMovable } from "./isMovable.ts";
import { SILENT_DRAG } from "./SILENT_DRAG.ts";
import { useColumnDragSensors } from "./useColumnDragSensors.ts";
import { useHeaderDrag } from "./useHeaderDrag.ts";

export interface ColumnDraggingProps {
  /** The element that holds the headers. */
  table: HTMLElement;
  columns: readonly ShownColumn[];
  onDragStart?(columnId: string): void;
  /** `over` is null when the column stays where it was. */
  onMove(drag: ColumnDrag): void;
  showDragOverlay: boolean;
}

/**
 * Lets the headers of a table be drawn to another place. It stands beside the table and takes hold of what is drawn
 * there, so that it can come later.
 */
export function ColumnDragging(props: ColumnDraggingProps) {
  const { table, onDragStart, onMove, showDragOverlay } = props;
  const { sensors } = useColumnDragSensors();
  const startDrag = useTableState((state) => state.t_onColumnDragStart);
  const columns = props.columns.filter(isMovable);
  return (
    <DndContext
      sensors={sensors}
      collisionDetection={findColumnAtPointer}
      modifiers={MODIFIERS}
      accessibility={SILENT_DRAG}
      onDragStart={({ active }) => {
        startDrag(String(active.id));
        onDragStart?.(String(active.id));
      }}
      onDragEnd={onMove}
      onDragCancel={({ active }) => onMove({ active, over: null })}
    >
      <SortableContext items={[...columns]} strategy={horizontalListSortingStrategy}>
        {columns.map((column) => (
          <HeaderDrag key={column.id} table={table} column={column} />
        ))}
      </SortableContext>
      {showDragOverlay && <ColumnDragOverlay columns={columns} />}
    </DndContext>
  );
}

function HeaderDrag(header: Parameters<typeof useHeaderDrag>[0]) {
  useHeaderDrag(header);
  return null;
}

const stayInRow: Modifier = ({ transform }) => ({ ...transform, y: 0 });

/** What is drawn stays within the table, whose edges scroll it on. */
const stayInTable: Modifier = ({ transform, draggingNodeRect: node, scrollableAncestorRects: [table] }) => {
  if (!node || !table) return transform;
  const x = Math.max(table.left - node.left, Math.min(transform.x, table.right - node.right));
  return { ...transform, x };
};

const MODIFIERS = [stayInRow, stayInTable];

/** Wide columns change places when the pointer reaches them, not when their middles meet. */
const findColumnAtPointer: CollisionDetection = (drag) => {
  const { pointerCoordinates: pointer, collisionRect } = drag;
  if (!pointer) return closestCenter(drag);
  const { width, height } = collisionRect;
  const [left, top] = [pointer.x - width / 2, pointer.y - height / 2];
  return closestCenter({
    ...drag,
    collisionRect: { width, height, left, top, right: left + width, bottom: top + height },
  });
};
