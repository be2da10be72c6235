import clsx from "clsx";
import type { ComponentProps, CSSProperties } from "react";
import { OVERLAY_Z_INDEX } from "../tokens/OVERLAY_Z_INDEX.ts";
import styles from "./TextAreaCell.module.css";

export type TextAreaCellProps = Omit<ComponentProps<"textarea">, "ref"> & {
  /** `false` leaves the frame to the cell. */
  cellOutline?: boolean;
};

/** Edits the text of a table cell, which it fills. It takes the focus, unless `autoFocus` is false. */
export function TextAreaCell(props: TextAreaCellProps) {
  const { cellOutline = true, autoFocus = true, className, style, ...attributes } = props;
  const layer = { "--z-index-select-option-popover": OVERLAY_Z_INDEX.selectOptionPopover } as CSSProperties;
  return (
    <textarea
      {...attributes}
      ref={autoFocus ? focusAtEnd : undefined}
      className={clsx(styles.editor, cellOutline && styles.outlined, className)}
      style={{ ...layer, ...style }}
    />
  );
}

function focusAtEnd(editor: HTMLTextAreaElement | null): void {
  editor?.focus();
  editor?.setSelectionRange(editor.value.length, editor.value.length);
}
