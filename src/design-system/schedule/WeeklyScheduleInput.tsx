/*
 * Draws a row for each of the seven weekdays and turns a change in one of them into a whole new
 * week. It keeps no state: readDay takes each day out of the value, and changeDay builds the next
 * week around the edited day. The caller has to pass that week back as value for the change to
 * show.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { WeeklyOpeningHours } from "../../../contracts/records/Branch.ts";
import { Text } from "../typography/Text.tsx";
import { ScheduleDayRow } from "./ScheduleDayRow.tsx";
import styles from "./schedule.module.css";
import { changeDay, readDay, type WeeklySchedule } from "./WeeklySchedule.ts";

export type WeeklyScheduleInputProps = {
  /**
   * May be missing or hold only some days. An absent day reads as switched off, and a slot that
   * lacks its start or end is left out, also from the next reported week.
   */
  value: WeeklyOpeningHours | null | undefined;
  /** Gets the whole week. */
  onChange: (value: WeeklySchedule) => void;
  label?: ReactNode;
};

/**
 * The order here is the order of the rows, from Sunday on. The names are translation keys.
 */
const WEEKDAYS = [
  { weekday: "0", i18nName: "Sunday" },
  { weekday: "1", i18nName: "Monday" },
  { weekday: "2", i18nName: "Tuesday" },
  { weekday: "3", i18nName: "Wednesday" },
  { weekday: "4", i18nName: "Thursday" },
  { weekday: "5", i18nName: "Friday" },
  { weekday: "6", i18nName: "Saturday" },
] as const;

/** The times of each weekday, such as opening hours. */
export function WeeklyScheduleInput({ value, onChange, label }: WeeklyScheduleInputProps) {
  const { t } = useTranslation();
  return (
    <div className={styles.week}>
      {label && <Text $preset="h5">{label}</Text>}
      {WEEKDAYS.map(({ weekday, i18nName }) => (
        <ScheduleDayRow
          key={weekday}
          name={t(i18nName)}
          day={readDay(value, weekday)}
          onChange={(day) => onChange(changeDay(value, weekday, day))}
        />
      ))}
    </div>
  );
}
