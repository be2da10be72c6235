import clsx from "clsx";
import { useRef } from "react";
import { mergeProps } from "react-aria/mergeProps";
import { useDateSegment } from "react-aria/useDateField";
import type { DateFieldState, DateSegment } from "react-stately/useDateFieldState";
import styles from "./segment.module.css";

export type DateTimeSegmentProps = {
  segment: DateSegment;
  state: DateFieldState;
  className?: string | undefined;
};

/** One part of a date or a time, to be typed over or stepped by arrow keys. A press switches morning and afternoon. */
export function DateTimeSegment({ segment, state, className }: DateTimeSegmentProps) {
  const ref = useRef<HTMLSpanElement>(null);
  const { segmentProps } = useDateSegment(segment, state, ref);
  const isDayPeriod = segment.type === "dayPeriod";
  const onClick = isDayPeriod ? () => state.decrement("dayPeriod") : undefined;
  return (
    <span
      {...mergeProps(segmentProps, { onClick })}
      ref={ref}
      className={clsx(
        styles.segment,
        isDayPeriod && styles.dayPeriod,
        segment.isPlaceholder && styles.placeholder,
        className,
      )}
    >
      {segment.isPlaceholder ? segment.placeholder : segment.text}
    </span>
  );
}
