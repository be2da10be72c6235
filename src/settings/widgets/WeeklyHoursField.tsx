import type { WeeklyOpeningHours } from "../../../contracts/records/Branch.ts";
import { loadOnDemand } from "../../design-system/behaviour/loadOnDemand.tsx";
import { useField } from "../../design-system/forms/useField.ts";
import { PartNotLoaded } from "../../design-system/loader/PartNotLoaded.tsx";
import { Skeleton } from "../../design-system/loader/Skeleton.tsx";
import type { WeeklySchedule } from "../../design-system/schedule/WeeklySchedule.ts";

const WeeklyScheduleInput = loadOnDemand(
  async () => (await import("../../design-system/schedule/WeeklyScheduleInput.tsx")).WeeklyScheduleInput,
  { fallback: <Skeleton skeletonMinHeight={378} />, Failure: PartNotLoaded },
);

export interface WeeklyHoursFieldProps {
  /** Of the field in the form around it. */
  name: string;
  /** Names it to a screen reader. */
  label: string;
}

export function WeeklyHoursField({ name, label }: WeeklyHoursFieldProps) {
  const { value, onChange, isDisabled } = useField<Record<string, WeeklyOpeningHours | undefined>>(name);
  /** The input hands on the whole week. A day that was never stored is closed, and nobody has closed it. */
  function change(week: WeeklySchedule) {
    const days = Object.entries(week).filter(
      ([weekday, { active }]) => active || (value && weekday in value),
    );
    onChange(Object.fromEntries(days));
  }
  return (
    <section aria-label={label} inert={isDisabled}>
      <WeeklyScheduleInput value={value} onChange={change} />
    </section>
  );
}
