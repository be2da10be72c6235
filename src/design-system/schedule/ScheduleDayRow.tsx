/*
 * Draws one weekday as a switch, a button that unfolds the row, and the list of its times. The row
 * keeps only its open state; each edit is turned into a new day by a function of WeeklySchedule.ts
 * and handed to onChange. Those functions also move the switch: adding or changing a time turns
 * the day on, and deleting the last one turns it off.
 */
import { toCalendarDateTime, today } from "@internationalized/date";
import { useId, useState } from "react";
import { useTranslation } from "react-i18next";
import { DATE_FORMAT } from "../../core/time/DATE_FORMAT.ts";
import { readTime } from "../../core/time/readTime.ts";
import { useTimeZone } from "../../core/time/useTimeZone.ts";
import { Fold } from "../behaviour/Fold.tsx";
import { Button } from "../buttons/Button.tsx";
import { Chevron } from "../buttons/Chevron.tsx";
import { ToggleButton } from "../choices/ToggleButton.tsx";
import { InlineText } from "../typography/InlineText.tsx";
import { ScheduleSlotRow } from "./ScheduleSlotRow.tsx";
import styles from "./schedule.module.css";
import { addSlot, changeSlot, deleteSlot, type ScheduleDay, switchDay } from "./WeeklySchedule.ts";

export type ScheduleDayRowProps = {
  name: string;
  day: ScheduleDay;
  onChange: (day: ScheduleDay) => void;
};

/** A weekday that is switched on and off, and opens to have its times changed. */
export function ScheduleDayRow({ name, day, onChange }: ScheduleDayRowProps) {
  const { t } = useTranslation();
  const [isOpen, setOpen] = useState(false);
  // Names the switch by the weekday alone. The button beside it is named by its whole content, so
  // a closed row reads "Monday 9:00 AM – 6:00 PM".
  const nameId = useId();
  const timesId = useId();
  // Worked out for an open row too, where it is not shown, because a hook has to run on every
  // render.
  const summary = useSummary(day);
  return (
    <div className={styles.day}>
      <div className={styles.head}>
        <ToggleButton
          aria-labelledby={nameId}
          isSelected={day.active}
          onChange={(active) => onChange(switchDay(day, active))}
        />
        <button
          type="button"
          aria-expanded={isOpen}
          aria-controls={isOpen ? timesId : undefined}
          className={styles.name}
          onClick={() => setOpen(!isOpen)}
        >
          <InlineText $preset="pLarge" id={nameId}>
            {name}
          </InlineText>
          {!isOpen && (
            <InlineText $colorTheme="subtle" className={styles.summary}>
              {summary}
            </InlineText>
          )}
          <Chevron isOpen={isOpen} />
        </button>
      </div>
      <Fold isOpen={isOpen} id={timesId} className={styles.times}>
        {Array.from(day.slots.entries(), ([index, slot]) => (
          <ScheduleSlotRow
            key={index}
            slot={slot}
            onChange={(next) => onChange(changeSlot(day, index, next))}
            onDelete={() => onChange(deleteSlot(day, index))}
          />
        ))}
        <Button
          $size="small"
          iconName="plus"
          buttonName={t("AddTimeSlot")}
          className={styles.add}
          onPress={() => onChange(addSlot(day))}
        />
      </Fold>
    </div>
  );
}

/** The times of a closed row, on the person's clock. */
function useSummary({ slots }: ScheduleDay): string {
  const { timeZone, evalutedTimeFormat, formatZonedDateTime } = useTimeZone();
  // Any setting other than "24" gives the twelve-hour clock.
  const format = evalutedTimeFormat === "24" ? DATE_FORMAT.TWENTY_FOUR_HOUR : DATE_FORMAT.TWELVE_HOUR;
  const write = (text: string) => {
    // Stored text may be no time at all. Such a side becomes a dash, so "noon" to "15:00" reads "-
    // – 3:00 PM".
    const time = readTime(text);
    // The formatter takes a date with a time, so the time is put on today's date in the person's
    // time zone.
    return time ? formatZonedDateTime({ date: toCalendarDateTime(today(timeZone), time), format }) : "-";
  };
  // A day without times gives an empty summary; several times are parted by commas.
  return slots.map(({ start, end }) => `${write(start)} – ${write(end)}`).join(", ");
}
