import clsx from "clsx";
import { TimeSegments } from "./TimeSegments.tsx";
import styles from "./timeField.module.css";
import { type TimeFieldStateProps, useTimeFieldState } from "./useTimeFieldState.ts";

/** A time that is typed into the cell of a table. */
export function TableCellTimeField(props: TimeFieldStateProps) {
  const { fieldProps, ref, state } = useTimeFieldState(props);
  return (
    <div {...fieldProps} ref={ref} className={clsx(styles.segments, styles.cell)}>
      <TimeSegments state={state} />
    </div>
  );
}
