// Times of day by weekday, such as the opening hours of a branch, and what can be done to one day of them.
import type { OpeningSlot, WeekdayNumber, WeeklyOpeningHours } from "../../../contracts/records/Branch.ts";
import { readTime } from "../../core/time/readTime.ts";

/** Times on the clock: "HH:mm" or "HH:mm:ss". */
export type ScheduleSlot = Required<OpeningSlot>;
export type ScheduleDay = { active: boolean; slots: ScheduleSlot[] };

/** From "0", which is Sunday, to "6". */
export type WeeklySchedule = Record<WeekdayNumber, ScheduleDay>;

type StoredSchedule = WeeklyOpeningHours | null | undefined;

export function readDay(schedule: StoredSchedule, weekday: WeekdayNumber): ScheduleDay {
  const { active = false, slots = [] } = schedule?.[weekday] ?? {};
  return { active, slots: slots.filter(isComplete) };
}

/** The whole week, with another day in it. */
export const changeDay = (
  schedule: StoredSchedule,
  weekday: WeekdayNumber,
  day: ScheduleDay,
): WeeklySchedule => ({
  "0": readDay(schedule, "0"),
  "1": readDay(schedule, "1"),
  "2": readDay(schedule, "2"),
  "3": readDay(schedule, "3"),
  "4": readDay(schedule, "4"),
  "5": readDay(schedule, "5"),
  "6": readDay(schedule, "6"),
  [weekday]: day,
});

/** A day that is switched off loses its times; one without times opens from nine to six. */
export function switchDay({ slots }: ScheduleDay, active: boolean): ScheduleDay {
  if (!active) return { active, slots: [] };
  return { active, slots: slots.length > 0 ? slots : [{ start: "09:00:00", end: "18:00:00" }] };
}

/** The new time goes on where the last one ends. */
export function addSlot({ slots }: ScheduleDay): ScheduleDay {
  const start = readTime(slots.at(-1)?.end ?? "")?.toString() ?? "00:00:00";
  return { active: true, slots: [...slots, { start, end: "23:59:00" }] };
}

export const changeSlot = ({ slots }: ScheduleDay, index: number, slot: ScheduleSlot): ScheduleDay => ({
  active: true,
  slots: slots.with(index, slot),
});

export function deleteSlot({ active, slots }: ScheduleDay, index: number): ScheduleDay {
  const rest = slots.toSpliced(index, 1);
  return { active: active && rest.length > 0, slots: rest };
}

const isComplete = (slot: OpeningSlot): slot is ScheduleSlot => Boolean(slot.start && slot.end);
