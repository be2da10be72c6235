/*
 * Holds a draft moment in local state, which the calendar changes and the button hands over as a
 * timestamp. The filter keeps its old value until the button is pressed.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import { timestampToZonedDateTime, toTimestamp } from "../../../core/time/timeValues.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { Calendar } from "../../calendars/Calendar.tsx";
import { readDateRange, readInstant } from "../../collection/logic/readDateRange.ts";
import type { FilterValueEditorProps } from "../FilteringProperty.ts";
import styles from "../filter.module.css";
import { ApplyFilterButton } from "./ApplyFilterButton.tsx";

/** Takes a day, and keeps the time of day that the filter had. */
export function DateFilterEditor({ tokenState, filteringProperty, onValueChange }: FilterValueEditorProps) {
  const { t } = useTranslation();
  const { timeZone } = useTimeZone();
  // The initializer runs on mount only, so a later change of the token does not reset the draft.
  const [moment, setMoment] = useState(() => {
    const { value } = tokenState;
    // A single instant is tried first, then the start of a range, then the present. An unreadable
    // or missing value therefore opens on today, with the current time of day.
    const start = readInstant(value) ?? readDateRange(value, timeZone)?.start ?? nowInSeconds();
    return timestampToZonedDateTime(start, timeZone);
  });
  return (
    <div className={styles.value}>
      <Calendar
        size="small"
        expand
        autoFocus
        aria-label={t(filteringProperty.propertyLabel)}
        value={moment}
        onChange={({ year, month, day }) => setMoment(moment.set({ year, month, day }))}
      />
      <ApplyFilterButton onPress={() => onValueChange(toTimestamp(moment))} />
    </div>
  );
}
