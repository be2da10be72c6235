/*
 * Lists a table's own columns in their stored order and writes changes back to the table's store.
 * The stored order is first completed with newly defined columns, then reduced to those that can
 * be shown. Drags and key moves end in the same store action, which gets the completed order and
 * not the reduced one. Visibility takes a separate path and leaves the order alone.
 */
import { closestCenter, DndContext, type Modifier } from "@dnd-kit/core";
import { SortableContext, verticalListSortingStrategy } from "@dnd-kit/sortable";
import { completeColumnOrder } from "../logic/columnOrder.ts";
import { useTableState } from "../store/TableStoreContext.ts";
import { isBuiltInColumn } from "../table/BUILT_IN_COLUMN.ts";
import type { ColumnDefinition } from "../table/ColumnDefinition.ts";
import { SILENT_DRAG } from "../table/header/SILENT_DRAG.ts";
import { useColumnDragSensors } from "../table/header/useColumnDragSensors.ts";
import { nameColumn } from "../table/nameColumn.ts";
import { SortableColumnRow } from "./SortableColumnRow.tsx";
import styles from "./settings.module.css";

/** The columns of the nearest table, to be ticked and to be drawn to another place. */
export function SortableColumns({ columns }: { columns: readonly ColumnDefinition[] }) {
  const { sensors } = useColumnDragSensors();
  const storedOrder = useTableState((state) => state.t_columnOrder);
  // May lack a column or be missing altogether; only a stored false unticks a row.
  const visibility = useTableState((state) => state.t_columnVisibility);
  const setVisible = useTableState((state) => state.t_onColumnVisibilityChange);
  const endDrag = useTableState((state) => state.t_onColumnDragEnd);

  const own = columns.filter(({ id }) => !isBuiltInColumn(id));
  // With name, phone, gone, tier stored and name, birthday, phone, tier defined, this gives name,
  // birthday, phone, gone, tier.
  const order = completeColumnOrder(
    storedOrder,
    own.map(({ id }) => id),
  );
  // Ids without a definition drop out here, so gone gets no row but stays in order and keeps its
  // place there.
  const listed = order.flatMap((id) => own.find((column) => column.id === id) ?? []);
  /** To the place of the column that lies so many steps away. */
  const move = (place: number, steps: number) => {
    // Beyond either end there is no column: place 0 with -1 step reads listed[-1], which is
    // undefined, and nothing moves.
    const [active, over] = [listed[place], listed[place + steps]];
    if (active && over) endDrag({ active, over }, order);
  };
  return (
    <DndContext
      sensors={sensors}
      collisionDetection={closestCenter}
      modifiers={MODIFIERS}
      accessibility={SILENT_DRAG}
      onDragEnd={(drag) => endDrag(drag, order)}
    >
      <SortableContext items={listed} strategy={verticalListSortingStrategy}>
        <ul className={styles.columns}>
          {listed.map((column, place) => (
            <SortableColumnRow
              key={column.id}
              id={column.id}
              label={nameColumn(column)}
              iconName={column.meta?.headerIconName}
              headerEmoji={column.meta?.headerEmoji}
              isVisible={visibility?.[column.id] !== false}
              onVisibilityChange={(isVisible) => setVisible(column.id, isVisible)}
              place={`${place + 1}/${listed.length}`}
              onMove={(steps) => move(place, steps)}
            />
          ))}
        </ul>
      </SortableContext>
    </DndContext>
  );
}

/**
 * Without the sideways part a drawn row follows the pointer up and down only.
 */
const stayInColumn: Modifier = ({ transform }) => ({ ...transform, x: 0 });
/**
 * Kept outside the component so that renders share one array.
 */
const MODIFIERS = [stayInColumn];
