/*
 * Draws a date as separate segments in a fixed order and tells the owner what is wrong with it.
 * DateField only counts drops and uses the count as a key, while DateSegments holds the typing
 * state. The fault is worked out from the segments at every render, but goes to onFault only after
 * focus has left the field.
 */
import { Fragment, useEffect, useRef, useState } from "react";
import { type AriaDateFieldProps, type DateValue, useDateField } from "react-aria/useDateField";
import { type DateSegment, type DateSegmentType, useDateFieldState } from "react-stately/useDateFieldState";
import { useLocalePreferences } from "../../core/preferences/useLocalePreferences.ts";
import { createGregorianCalendar } from "../calendars/createGregorianCalendar.ts";
import { UNFINISHED, useUnfinishedDrop } from "../fields/unfinishedFields.ts";
import { DateTimeSegment } from "../times/DateTimeSegment.tsx";
import styles from "./dateInput.module.css";
import { FIRST_YEAR, useTypedDate } from "./useTypedDate.ts";

/**
 * Sets the order on screen and also decides which segments findFault looks at.
 */
const ORDER: readonly DateSegmentType[] = ["year", "month", "day"];

export type DateFault = "DateIncomplete" | "DateYearTooEarly";

export type DateFieldProps = AriaDateFieldProps<DateValue> & {
  /** Hears what is wrong with the text once the field has been left, and when nothing is any more. */
  onFault: (fault: DateFault | undefined) => void;
};

/** A date that is typed as year/month/day, whatever the order of the language. */
export function DateField(props: DateFieldProps) {
  // A new key mounts DateSegments afresh, which throws away half-typed segments along with the
  // state that holds them.
  const [drops, setDrops] = useState(0);
  return <DateSegments key={drops} {...props} onDrop={() => setDrops(drops + 1)} />;
}

function DateSegments({ onFault, onDrop, ...props }: DateFieldProps & { onDrop: () => void }) {
  const { locale } = useLocalePreferences();
  const ref = useRef<HTMLSpanElement>(null);
  // The result of useTypedDate is spread after the props, so where both have a field, its version
  // counts.
  const state = useDateFieldState({
    ...props,
    ...useTypedDate(props),
    locale,
    createCalendar: createGregorianCalendar,
    hideTimeZone: true,
    shouldForceLeadingZeros: true,
  });
  const [isLeft, setLeft] = useState(false);
  // Takes the place of the caller's handler below, so it has to call that one itself.
  const onFocusChange = (isFocused: boolean) => {
    if (!isFocused) setLeft(true);
    props.onFocusChange?.(isFocused);
  };
  const { fieldProps } = useDateField({ ...props, onFocusChange }, state, ref);
  const fault = findFault(state.segments);
  // Once the date is in order the mark is cleared, so a later mistake is not reported before the
  // field is left again.
  if (isLeft && !fault) setLeft(false);
  const shownFault = isLeft ? fault : undefined;
  // Runs on mount and whenever the fault or the callback changes. An onFault that is a new
  // function at each render would therefore be called after each render.
  useEffect(() => onFault(shownFault), [onFault, shownFault]);
  useUnfinishedDrop(ref, onDrop);
  // The unfinished mark follows fault rather than shownFault, so a half-typed date carries it even
  // while the focus is still inside.
  return (
    <span {...fieldProps} {...(fault && UNFINISHED)} ref={ref} className={styles.date}>
      {ORDER.map((type) => {
        // The state lists segments in the order of the language, so each is looked up by type. Its
        // literal separators are never drawn; the slashes come from here.
        const segment = state.segments.find((candidate) => candidate.type === type);
        return (
          segment && (
            <Fragment key={type}>
              {type !== "year" && <span aria-hidden>/</span>}
              <DateTimeSegment segment={segment} state={state} />
            </Fragment>
          )
        );
      })}
    </span>
  );
}

/**
 * An empty date is no fault. A year and a month without a day give "DateIncomplete", and a full
 * date gives "DateYearTooEarly" only if its year is below FIRST_YEAR; that year itself is
 * accepted.
 */
function findFault(segments: DateSegment[]): DateFault | undefined {
  const typed = segments.filter(({ type, isPlaceholder }) => ORDER.includes(type) && !isPlaceholder);
  if (typed.length === 0) return undefined;
  if (typed.length < ORDER.length) return "DateIncomplete";
  const year = typed.find(({ type }) => type === "year")?.value ?? FIRST_YEAR;
  return year < FIRST_YEAR ? "DateYearTooEarly" : undefined;
}
