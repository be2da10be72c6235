/*
 * Turns focus leaving a cell's input, and the keys pressed in it, into a submit or a cancel of the
 * cell's editor.
 */
import type { FocusEvent, KeyboardEvent, ReactNode } from "react";
import type { useCellEditor } from "../store/useCellEditor.ts";
import styles from "./CellEditor.module.css";

export interface CellEditorProps {
  cell: Pick<ReturnType<typeof useCellEditor>, "submit" | "cancel">;
  children: ReactNode;
}

/** Around what a cell is edited with: leaving it and Enter save, Escape does not. */
export function CellEditor({ cell, children }: CellEditorProps) {
  const editor = {
    onBlur({ currentTarget, relatedTarget }: FocusEvent) {
      // Focus moving between elements inside the wrapper saves nothing; focus going nowhere gives
      // null, which counts as leaving.
      if (!currentTarget.contains(relatedTarget)) cell.submit();
    },
    // Listens while capturing, so Enter and Escape are taken before the input sees them, while
    // Shift+Enter passes through.
    onKeyDownCapture(event: KeyboardEvent) {
      if (event.key === "Escape") cell.cancel();
      else if (event.key === "Enter" && !event.shiftKey) cell.submit();
      else return;
      event.preventDefault();
      event.stopPropagation();
    },
  };
  return (
    <div className={styles.editor} {...editor}>
      {children}
    </div>
  );
}
