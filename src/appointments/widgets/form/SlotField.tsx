import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { addDuration } from "../../../core/time/durations.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { TimeSlotSelect, type TimeSlotSelectProps } from "../../../design-system/times/TimeSlotSelect.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import type { BookingSlot } from "../../records/BookingFormValues.ts";
import { useBookingField } from "./useBookingForm.ts";

export type SlotFieldProps = Pick<TimeSlotSelectProps, "options" | "isSlotLoading" | "expectedDuration">;

const NO_SLOT: BookingSlot = { startTime: null, endTime: null };

/** Start and end. A new start keeps the length until the end is set. An end on a later day is spelled out. */
export function SlotField({ expectedDuration, ...suggestions }: SlotFieldProps) {
  const { t } = useTranslation();
  const { timeZone, startOfDay, endOfDay, toTimestamp } = useTimeZone();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { value, onChange, errorMessage, ref, isDisabled } = useBookingField("slot", "Time");
  const slot = value ?? NO_SLOT;

  function change(typed: BookingSlot) {
    const { startTime, endTime } = typed;
    // Whoever ends something at 12:00 AM means the midnight after its start.
    const isMidnight = startTime && endTime && endTime < startTime && endTime === startOfDay(startTime);
    onChange(
      isMidnight ? { ...typed, endTime: toTimestamp(addDuration(endTime, { days: 1 }, timeZone)) } : typed,
    );
  }
  const offerFocus = (field: HTMLElement | null) =>
    ref({ focus: () => field?.querySelector<HTMLElement>("button")?.focus() });
  return (
    <div ref={offerFocus}>
      <TimeSlotSelect
        {...suggestions}
        expectedDuration={measureSlot(slot) ?? expectedDuration}
        fullWidth
        isDisabled={isDisabled}
        label={t("Time")}
        isMobile={isSmallScreen}
        value={slot}
        onChange={change}
        errorMessage={errorMessage}
      />
      {slot.startTime && slot.endTime && slot.endTime > endOfDay(slot.startTime) + 1 ? (
        <Text $preset="subtitle">{t("EndsOnLaterDay")}</Text>
      ) : null}
    </div>
  );
}

const measureSlot = ({ startTime, endTime }: BookingSlot): string | undefined =>
  startTime && endTime && endTime > startTime ? `PT${endTime - startTime}S` : undefined;
