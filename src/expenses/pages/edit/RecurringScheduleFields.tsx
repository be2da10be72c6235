/*
 * Asks for the repeat rule of a new expense or of a template, and keeps it in the form's rrule
 * field. The selector gets a start time, the current rule and the form's default rule, and reports
 * a choice straight to the field. Children go below it in the same card.
 */
import { type ReactNode, useState } from "react";
import { useFormState, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { RecurrenceRuleSelect } from "../../../appointments/widgets/recurrence/RecurrenceRuleSelect.tsx";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { Card } from "../../../design-system/cards/Card.tsx";
import { useField } from "../../../design-system/forms/useField.ts";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { SectionHeader } from "../../../design-system/typography/SectionHeader.tsx";
import { type ExpenseFormValues, FIELD_NAMES } from "./expenseForms.ts";

export interface RecurringScheduleFieldsProps {
  hideNoneOption?: boolean;
  children?: ReactNode;
}

/** Rules begin on the date of the form around. A template has none, so its new rule begins now. */
export function RecurringScheduleFields({ hideNoneOption = false, children }: RecurringScheduleFieldsProps) {
  const { t } = useTranslation();
  const { timeZone } = useTimeZone();
  // The function is passed uncalled, so React runs it once, at mount. The fallback start then
  // stays fixed while the form is open, instead of moving with each render.
  const [openedAt] = useState(nowInSeconds);
  // With || a date of null or 0 falls back to openedAt as well as a missing one.
  const start = useWatch<ExpenseFormValues, "date">({ name: "date" }) || openedAt;
  // Taken from the defaults and not from the current value, so the stored rule remains known after
  // another one has been picked.
  const { defaultValues } = useFormState<ExpenseFormValues>({ name: "rrule" });
  const { value, onChange, ref, ...field } = useField<ExpenseFormValues, "rrule">("rrule", FIELD_NAMES.rrule);

  return (
    <Card
      header={
        <SectionHeader description={t("RecurringScheduleDesc")}>{t("RecurringSchedule")}</SectionHeader>
      }
    >
      <Stack>
        <RecurrenceRuleSelect
          {...field}
          inputRef={ref}
          fullWidth
          label={t("Recurring")}
          placeholder={t("SelectOne")}
          timeZone={timeZone}
          eventTimestamp={start}
          currentRrule={value}
          storedRrule={defaultValues?.rrule}
          hideNoneOption={hideNoneOption}
          onSelectionChange={onChange}
        />
        {children}
      </Stack>
    </Card>
  );
}
