import { type PointerEvent, useRef } from "react";
import { getColumnWidth } from "../columnWidths.ts";
import type { ShownColumn } from "../layOutColumns.ts";
import styles from "./header.module.css";

/** Nothing stands for the width that the column is defined with. */
export type ResizeColumn = (columnId: string, width?: number) => void;

export interface ColumnResizerProps {
  column: ShownColumn;
  onResize: ResizeColumn;
}

/** The right edge of a header: drawn to a side it changes the column's width, pressed twice it takes that back. */
export function ColumnResizer({ column: { id, definition }, onResize }: ColumnResizerProps) {
  const start = useRef({ pointer: 0, width: 0 });

  const begin = ({ currentTarget, pointerId, clientX }: PointerEvent) => {
    currentTarget.setPointerCapture(pointerId);
    start.current = { pointer: clientX, width: currentTarget.parentElement?.offsetWidth ?? 0 };
  };
  const move = ({ currentTarget, pointerId, clientX }: PointerEvent) => {
    if (!currentTarget.hasPointerCapture(pointerId)) return;
    const width = Math.round(start.current.width + clientX - start.current.pointer);
    onResize(id, getColumnWidth(definition, { [id]: width }));
  };
  return (
    <div
      aria-hidden
      className={styles.resizer}
      onPointerDown={begin}
      onPointerMove={move}
      onDoubleClick={() => onResize(id)}
    />
  );
}
