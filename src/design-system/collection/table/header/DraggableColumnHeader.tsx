import { useSortable } from "@dnd-kit/sortable";
import { CSS } from "@dnd-kit/utilities";
import clsx from "clsx";
import { ColumnHeader } from "./ColumnHeader.tsx";
import type { ColumnResizerProps } from "./ColumnResizer.tsx";
import styles from "./header.module.css";

/** A header that takes its column along when drawn to a side. */
export function DraggableColumnHeader({ column, onResize }: ColumnResizerProps) {
  const { setNodeRef, attributes, listeners, transform, transition, isDragging } = useSortable({
    id: column.id,
  });
  return (
    <ColumnHeader
      column={column}
      onResize={onResize}
      ref={setNodeRef}
      aria-describedby={attributes["aria-describedby"]}
      className={clsx(isDragging && styles.dragged)}
      style={{ transform: CSS.Translate.toString(transform), transition }}
      drag={{
        // Before the button sees them, which keeps presses to itself.
        onMouseDownCapture: (event: unknown) => listeners?.onMouseDown?.(event),
        onTouchStartCapture: (event: unknown) => listeners?.onTouchStart?.(event),
      }}
    />
  );
}
