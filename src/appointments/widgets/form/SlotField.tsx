import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { addDuration } from "../../../core/time/durations.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { TimeSlotSelect, type TimeSlotSelectProps } from "../../../design-system/times/TimeSlotSelect.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import type { BookingSlot } from "../../records/BookingFormValues.ts";
import { useBookingField } from "./useBookingForm.ts";

export type SlotFieldProps = Pick<
  TimeSlotSelectProps,
  "options" | "isSlotLoading" | "isSlotFailed" | "expectedDuration"
>;

const NO_SLOT: BookingSlot = { startTime: null, endTime: null };

/** Start and end. A new start keeps the length until the end is set. An end on a later day is spelled out. */
export function SlotField({ expectedDuration, ...suggestions }: SlotFieldProps) {
  const { t } = useTranslation();
  const { timeZone, startOfDay, endOfDay, toTimestamp } = useTimeZone();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { value, onChange, errorMessage, ref, isDisabled } = useBookingField("slot", "Time");
  const slot = value ?? NO_SLOT;

  const endsLater = Boolean(slot.startTime && slot.endTime && slot.endTime > endOfDay(slot.startTime) + 1);

  /** An end before the start means the midnight after it, and a typed one also the hours that follow. */
  function placeEnd({ startTime, endTime }: BookingSlot): number | null {
    if (!startTime || !endTime) return endTime;
    const move = (time: number, days: number) => toTimestamp(addDuration(time, { days }, timeZone));
    const isTyped = startTime === slot.startTime;
    // Its keys arrive one by one: "1" was put on the next day, and the "14" that it becomes is not meant there.
    const isUnfinished = isTyped && endsLater && isShort(slot) && endTime > endOfDay(startTime);
    const sameDay = isUnfinished ? move(endTime, -1) : endTime;
    if (sameDay >= startTime) return sameDay;
    const nextDay = move(sameDay, 1);
    const isNextDay =
      sameDay === startOfDay(startTime) || (isTyped && isShort({ startTime, endTime: nextDay }));
    return isNextDay ? nextDay : sameDay;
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
        onChange={(typed) => onChange({ ...typed, endTime: placeEnd(typed) })}
        errorMessage={errorMessage}
      />
      {endsLater && <Text $preset="subtitle">{t("EndsOnLaterDay")}</Text>}
    </div>
  );
}

const HALF_DAY = 12 * 3600;

const isShort = ({ startTime, endTime }: BookingSlot) => (endTime ?? 0) - (startTime ?? 0) <= HALF_DAY;

const measureSlot = ({ startTime, endTime }: BookingSlot): string | undefined =>
  startTime && endTime && endTime > startTime ? `PT${endTime - startTime}S` : undefined;
