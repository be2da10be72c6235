import clsx from "clsx";
import type { MouseEvent } from "react";
import { mergeProps } from "react-aria/mergeProps";
import { TimeSegments } from "./TimeSegments.tsx";
import styles from "./timeField.module.css";
import { type TimeFieldStateProps, useTimeFieldState } from "./useTimeFieldState.ts";

/** A time that is typed into the cell of a table. Its presses are not those of the cell. */
export function TableCellTimeField(props: TimeFieldStateProps) {
  const { fieldProps, ref, state } = useTimeFieldState(props);
  const onClick = (event: MouseEvent) => event.stopPropagation();
  return (
    <div {...mergeProps(fieldProps, { onClick })} ref={ref} className={clsx(styles.segments, styles.cell)}>
      <TimeSegments state={state} />
    </div>
  );
}
