import { Fragment, useRef } from "react";
import { type AriaDateFieldProps, type DateValue, useDateField } from "react-aria/useDateField";
import { type DateSegmentType, useDateFieldState } from "react-stately/useDateFieldState";
import { useLocalePreferences } from "../../core/preferences/useLocalePreferences.ts";
import { createGregorianCalendar } from "../calendars/createGregorianCalendar.ts";
import { DateTimeSegment } from "../times/DateTimeSegment.tsx";
import styles from "./dateInput.module.css";

const ORDER: readonly DateSegmentType[] = ["year", "month", "day"];

/** A date that is typed as year/month/day, whatever the order of the language. */
export function DateField(props: AriaDateFieldProps<DateValue>) {
  const { locale } = useLocalePreferences();
  const ref = useRef<HTMLSpanElement>(null);
  const state = useDateFieldState({
    ...props,
    locale,
    createCalendar: createGregorianCalendar,
    hideTimeZone: true,
    shouldForceLeadingZeros: true,
  });
  const { fieldProps } = useDateField(props, state, ref);
  return (
    <span {...fieldProps} ref={ref} className={styles.date}>
      {ORDER.map((type) => {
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
