import type { TFunction } from "i18next";
import { useMemo } from "react";
import type { HourCycle } from "./HourCycle.ts";

export type TimeWheelOption = { label: string; value: number };

/** The rows of the wheels. A clock of 12 hours begins each half of the day with 12, whose value is 0. */
export function useTimeWheelOptions(hourCycle: HourCycle, t: TFunction) {
  return useMemo(
    () => ({
      hour: countTo(hourCycle, (hour) => (hourCycle === 12 && hour === 0 ? 12 : hour)),
      minute: countTo(60),
      dayPeriod: [
        { label: t("AM"), value: 0 },
        { label: t("PM"), value: 12 },
      ],
    }),
    [hourCycle, t],
  );
}

const countTo = (end: number, write = (value: number) => value): TimeWheelOption[] =>
  Array.from({ length: end }, (_, value) => ({ label: String(write(value)).padStart(2, "0"), value }));
