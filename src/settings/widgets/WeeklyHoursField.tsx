import { get, useFormState } from "react-hook-form";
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
  const { defaultValues } = useFormState({ name });
  /**
   * The input hands on the whole week. A day that was never stored is closed, and nobody has closed it: without any
   * day the branch is always open.
   */
  function change(week: WeeklySchedule) {
    const stored: WeeklyOpeningHours | undefined = get(defaultValues, name);
    const days = Object.entries(week).filter(
      ([weekday, { active }]) => active || (stored && weekday in stored),
    );
    onChange(stored || days.length > 0 ? Object.fromEntries(days) : undefined);
  }
  return (
    <section aria-label={label} inert={isDisabled}>
      <WeeklyScheduleInput value={value} onChange={change} />
    </section>
  );
}
