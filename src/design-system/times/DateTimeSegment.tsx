import clsx from "clsx";
import { useEffect, useRef } from "react";
import { mergeProps } from "react-aria/mergeProps";
import { useDateSegment } from "react-aria/useDateField";
import { useTranslation } from "react-i18next";
import type { DateFieldState, DateSegment } from "react-stately/useDateFieldState";
import styles from "./segment.module.css";

export type DateTimeSegmentProps = {
  segment: DateSegment;
  state: DateFieldState;
  className?: string | undefined;
};

/** One part of a date or a time, to be typed over or stepped by arrow keys. A press switches morning and afternoon. */
export function DateTimeSegment({ segment, state, className }: DateTimeSegmentProps) {
  const { t } = useTranslation();
  const ref = useRef<HTMLSpanElement>(null);
  const { segmentProps } = useDateSegment(segment, state, ref);
  const isDayPeriod = segment.type === "dayPeriod";
  const onClick = isDayPeriod ? () => state.decrement("dayPeriod") : undefined;
  // The keyboards of phones name no key when one is pressed, and React's event of this name is another one.
  useEffect(() => {
    const element = ref.current;
    if (!isDayPeriod || !element) return;
    /** The toolkit reads first letters alone, and in Malay both halves of the day have the same: PG and PTG. */
    const readLetter = ({ data }: InputEvent) => {
      const letter = data?.at(-1)?.toUpperCase() ?? "";
      if (t("PM").indexOf(letter) > 0 && !t("AM").includes(letter)) state.setSegment("dayPeriod", 1);
    };
    element.addEventListener("beforeinput", readLetter);
    return () => element.removeEventListener("beforeinput", readLetter);
  });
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
