/*
 * Renders the column headers inside a dnd-kit context, so that mouse and touch can reorder them. A
 * drag is first noted in the table's store, then kept to the row and the table's edges, and
 * finally reported through `onMove`, also when it is cancelled. Only movable columns are sortable
 * items; the others are drawn in their place as static headers.
 */
import { type CollisionDetection, closestCenter, DndContext, type Modifier } from "@dnd-kit/core";
import { horizontalListSortingStrategy, SortableContext } from "@dnd-kit/sortable";
import { createPortal } from "react-dom";
import { useTranslation } from "react-i18next";
import { findAppLayout } from "../../../overlays/appLayout.ts";
import { useTableState } from "../../store/TableStoreContext.ts";
import { ColumnDragOverlay } from "./ColumnDragOverlay.tsx";
import { DraggableColumnHeader } from "./DraggableColumnHeader.tsx";
import { type HeaderRow, isMovable } from "./HeaderRow.ts";
import { StaticColumnHeader } from "./StaticColumnHeader.tsx";
import { useColumnDragSensors } from "./useColumnDragSensors.ts";

/** Headers that can be drawn to another place. */
export function DraggableHeaders(row: HeaderRow) {
  const { columns, onResize, onMove, onDragStart, showDragOverlay } = row;
  const { t } = useTranslation();
  const { sensors } = useColumnDragSensors();
  const startDrag = useTableState((state) => state.t_onColumnDragStart);
  return (
    <DndContext
      sensors={sensors}
      collisionDetection={findColumnAtPointer}
      modifiers={MODIFIERS}
      accessibility={{
        // A row of headers has no place for other elements.
        container: findAppLayout(),
        screenReaderInstructions: { draggable: t("ColumnHeaderKeys") },
        announcements: SILENCE,
      }}
      onDragStart={({ active }) => {
        // Ids in dnd-kit may be numbers, hence the conversion. The store hears of the drag before
        // the caller does.
        startDrag(String(active.id));
        onDragStart?.(String(active.id));
      }}
      onDragEnd={onMove}
      onDragCancel={({ active }) => onMove({ active, over: null })}
    >
      <SortableContext
        items={columns.filter(isMovable).map(({ id }) => id)}
        strategy={horizontalListSortingStrategy}
      >
        {columns.map((column) => {
          // Must use the same test as the `items` above, as a sortable header has to be listed
          // there.
          const Header = isMovable(column) ? DraggableColumnHeader : StaticColumnHeader;
          return <Header key={column.id} column={column} onResize={onResize} />;
        })}
      </SortableContext>
      {showDragOverlay && createPortal(<ColumnDragOverlay columns={columns} />, findAppLayout())}
    </DndContext>
  );
}

/**
 * Drops the vertical part of the movement.
 */
const stayInRow: Modifier = ({ transform }) => ({ ...transform, y: 0 });

/** What is drawn stays within the table, whose edges scroll it on. */
const stayInTable: Modifier = ({ transform, draggingNodeRect: node, scrollableAncestorRects: [table] }) => {
  // Either rectangle can be missing before it is measured; the movement then passes unlimited.
  if (!node || !table) return transform;
  // With a table from 0 to 800 and a header from 300 to 420, x is kept between -300 and 380, so a
  // pull of 500 gives 380. If the header is wider than the table, the left limit wins.
  const x = Math.max(table.left - node.left, Math.min(transform.x, table.right - node.right));
  return { ...transform, x };
};

const MODIFIERS = [stayInRow, stayInTable];

/** Wide columns change places when the pointer reaches them, not when their middles meet. */
const findColumnAtPointer: CollisionDetection = (drag) => {
  const { pointerCoordinates: pointer, collisionRect } = drag;
  // A drag without a pointer is measured by its own rectangle.
  if (!pointer) return closestCenter(drag);
  const { width, height } = collisionRect;
  // Centres a box of the same size on the pointer: at x 400 with a width of 100 it runs from 350
  // to 450. The place where the header was gripped thus has no influence.
  const [left, top] = [pointer.x - width / 2, pointer.y - height / 2];
  return closestCenter({
    ...drag,
    collisionRect: { width, height, left, top, right: left + width, bottom: top + height },
  });
};

/** Only a mouse or a finger draws headers; the keyboard's moves need no words. */
const SILENCE = {
  onDragStart: () => undefined,
  onDragOver: () => undefined,
  onDragEnd: () => undefined,
  onDragCancel: () => undefined,
};
