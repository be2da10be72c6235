import type { WeeklyOpeningHours } from "../../../contracts/records/Branch.ts";
import { useField } from "../../design-system/forms/useField.ts";
import { WeeklyScheduleInput } from "../../design-system/schedule/WeeklyScheduleInput.tsx";

export interface WeeklyHoursFieldProps {
  /** Of the field in the form around it. */
  name: string;
  /** Names it to a screen reader. */
  label: string;
}

export function WeeklyHoursField({ name, label }: WeeklyHoursFieldProps) {
  const { value, onChange, isDisabled } = useField<Record<string, WeeklyOpeningHours | undefined>>(name);
  return (
    <section aria-label={label} inert={isDisabled}>
      <WeeklyScheduleInput value={value} onChange={onChange} />
    </section>
  );
}
