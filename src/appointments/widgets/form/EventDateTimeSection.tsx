import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { Select } from "../../../design-system/selects/Select.tsx";
import { NO_DURATION, sumCartDuration } from "../../records/bookingServices.ts";
import { getReminderOptions } from "../../records/getReminderOptions.ts";
import { useAvailableSlots } from "../../records/useAvailableSlots.ts";
import { DateField } from "./DateField.tsx";
import styles from "./form.module.css";
import { SlotField } from "./SlotField.tsx";
import { useBookingField, useBookingForm } from "./useBookingForm.ts";

/** When an appointment is, and when its customer is reminded. */
export function EventDateTimeSection() {
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  const [bookingId, branchId, dateStr, items, customers, staffIds, remindAt] = useWatch({
    control: useBookingForm().control,
    name: ["bookingId", "branchId", "dateStr", "cart.items", "customers", "staffIds", "reminder.remindAt"],
  });
  const slotRequested = customers?.length;
  const free = useAvailableSlots({ bookingId, branchId, dateStr, items, slotRequested, staffIds });
  const reminder = useBookingField("reminder.remindBefore");
  const duration = sumCartDuration(items);
  const timestamp = formatTime({ timestamp: remindAt, format: DATE_FORMAT.FRIENDLY_DATE_TIME });
  return (
    <>
      <div className={styles.dateAndTime}>
        <DateField />
        <SlotField
          options={free.slotOptions}
          isSlotLoading={free.isSlotLoading}
          expectedDuration={duration === NO_DURATION ? undefined : duration}
        />
      </div>
      <Select
        label={t("Reminder")}
        placeholder={t("NoReminder")}
        items={getReminderOptions({ t })}
        isDisabled={reminder.isDisabled}
        selectedKey={reminder.value ?? null}
        onSelectionChange={reminder.onChange}
        description={remindAt ? t("ReminderScheduledAt", { timestamp }) : undefined}
      />
    </>
  );
}
