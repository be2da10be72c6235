/*
 * Brings together the day, the slot and the reminder of an appointment. It watches the form's
 * values, asks for available slots with them and hands the result to the slot field, so a change
 * of day, services, staff or customers leads to a new request. The reminder is worked out from the
 * form and the branch, and a choice is written back to the form.
 */
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useBranchOf } from "../../../core/session/useBranchOf.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { Select } from "../../../design-system/selects/Select.tsx";
import { NO_DURATION, sumCartDuration } from "../../records/bookingServices.ts";
import { findReminder, getReminderOptions } from "../../records/getReminderOptions.ts";
import { useAvailableSlots } from "../../records/useAvailableSlots.ts";
import { DateField } from "./DateField.tsx";
import styles from "./form.module.css";
import { SlotField } from "./SlotField.tsx";
import { useBookingField, useBookingForm } from "./useBookingForm.ts";

/** When an appointment is, and when its customer is reminded. */
export function EventDateTimeSection() {
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  const branchOf = useBranchOf();
  // Unpacked by position, so a name added to the list below needs its place here too.
  const [bookingId, type, branchId, dateStr, items, customers, staffIds, slot, chosen] = useWatch({
    control: useBookingForm().control,
    name: [
      "bookingId",
      "type",
      "branchId",
      "dateStr",
      "cart.items",
      "customers",
      "staffIds",
      "slot",
      "reminder",
    ],
  });
  // One place for each customer: three customers ask for three. Without a customer list it stays
  // undefined, while an empty list gives 0.
  const slotRequested = customers?.length;
  const free = useAvailableSlots({ bookingId, branchId, dateStr, items, slotRequested, staffIds, slot });
  // Only remindBefore is written; the select shows the value of the reminder found below, not this
  // field's own.
  const { onChange, isDisabled } = useBookingField("reminder.remindBefore");
  // The branch is part of the search, so another branch can lead to another reminder even if the
  // choice in the form is the same.
  const reminder = findReminder({ bookingId, type, reminder: chosen }, branchOf({ branchId }));
  const remindAt = reminder?.remindAt;
  // NO_DURATION marks a cart without a length and is turned into undefined before it reaches the
  // slot field.
  const duration = sumCartDuration(items);
  // Formatted in any case, but shown only if there is a time to remind at.
  const timestamp = formatTime({ timestamp: remindAt, format: DATE_FORMAT.FRIENDLY_DATE_TIME });
  return (
    <>
      <div className={styles.dateAndTime}>
        <DateField />
        <SlotField
          options={free.slotOptions}
          isSlotLoading={free.isSlotLoading}
          isSlotFailed={free.isSlotFailed}
          expectedDuration={duration === NO_DURATION ? undefined : duration}
        />
      </div>
      <Select
        label={t("Reminder")}
        placeholder={t("NoReminder")}
        items={getReminderOptions({ t })}
        isDisabled={isDisabled}
        selectedKey={reminder?.remindBefore ?? null}
        onSelectionChange={onChange}
        description={remindAt ? t("ReminderScheduledAt", { timestamp }) : undefined}
      />
    </>
  );
}
