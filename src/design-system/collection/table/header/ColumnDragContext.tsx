import { type CollisionDetection, closestCenter, DndContext, type Modifier } from "@dnd-kit/core";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { ColumnDrag } from "../../store/TableState.ts";
import { useColumnDragSensors } from "./useColumnDragSensors.ts";

export interface ColumnDragContextProps {
  onDragStart(columnId: string): void;
  /** `over` is null when the column stays where it was. */
  onDragEnd(drag: ColumnDrag): void;
  children: ReactNode;
}

/** Lets headers be drawn to another place. */
export function ColumnDragContext({ onDragStart, onDragEnd, children }: ColumnDragContextProps) {
  const { t } = useTranslation();
  const { sensors } = useColumnDragSensors();
  return (
    <DndContext
      sensors={sensors}
      collisionDetection={findColumnAtPointer}
      modifiers={MODIFIERS}
      accessibility={{
        screenReaderInstructions: { draggable: t("ColumnHeaderKeys") },
        announcements: SILENCE,
      }}
      onDragStart={({ active }) => onDragStart(String(active.id))}
      onDragEnd={onDragEnd}
      onDragCancel={({ active }) => onDragEnd({ active, over: null })}
    >
      {children}
    </DndContext>
  );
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

/** Only a mouse or a finger draws headers; the keyboard's moves need no words. */
const SILENCE = {
  onDragStart: () => undefined,
  onDragOver: () => undefined,
  onDragEnd: () => undefined,
  onDragCancel: () => undefined,
};
