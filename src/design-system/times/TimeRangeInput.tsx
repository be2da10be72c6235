/*
 * Draws two time inputs and a popover of free times that together edit one range, which the caller
 * holds. A typed time goes through change, which puts it on a day, adjusts the end where needed
 * and reports a whole new range. The popover is handed onChange itself, so a free time passes by
 * these adjustments. The caller has to give back what was reported, isEndSet included, or the next
 * change starts from the old range.
 */
import { now, type ZonedDateTime } from "@internationalized/date";
import type { ReactNode } from "react";
import type { TimeValue } from "react-aria/useTimeField";
import { useTranslation } from "react-i18next";
import { parseDuration } from "../../core/time/durations.ts";
import { timestampToZonedDateTime, toTimestamp } from "../../core/time/timeValues.ts";
import { useTimeZone } from "../../core/time/useTimeZone.ts";
import { useContainerSize } from "../buttons/useContainerSize.ts";
import { Field, type FieldLooks } from "../fields/Field.tsx";
import { InputContainer } from "../fields/InputContainer.tsx";
import { Icon } from "../icons/Icon.tsx";
import { placeOnDay } from "./placeOnDay.ts";
import { SuggestedSlotPopover } from "./SuggestedSlotPopover.tsx";
import { TimePopoverInput } from "./TimePopoverInput.tsx";
import type { SuggestedSlot, TimeRange } from "./TimeRange.ts";

export type TimeRangeInputProps = Pick<FieldLooks, "label" | "optional" | "errorMessage" | "fullWidth"> & {
  value: TimeRange;
  onChange?: ((value: TimeRange) => void) | undefined;
  /** Free times to choose from. */
  options?: readonly SuggestedSlot[] | undefined;
  isSlotLoading?: boolean | undefined;
  isSlotFailed?: boolean | undefined;
  renderOption: (slot: SuggestedSlot) => ReactNode;
  /** An ISO 8601 duration. A new start moves the end by it, until somebody sets the end. */
  expectedDuration?: string | undefined;
  isInvalid?: boolean | undefined;
  isDisabled?: boolean | undefined;
  /** Opens the free times in a drawer. */
  isMobile?: boolean | undefined;
};

/** When something starts and ends. */
export function TimeRangeInput(props: TimeRangeInputProps) {
  const { value, onChange, options = [], expectedDuration, errorMessage, fullWidth = false } = props;
  const { t } = useTranslation();
  const { timeZone } = useTimeZone();
  const { containerRef, containerSize } = useContainerSize();
  const start = readTime(value.startTime, timeZone);
  const end = readTime(value.endTime, timeZone);

  // A field that is emptied passes null, which clears that time and leaves the other one as it is.
  function change(field: keyof TimeRange, time: TimeValue | null) {
    // An end that is typed first belongs to the day of the start.
    const changed = time && placeOnDay(time, start ?? end ?? now(timeZone));
    // Once true it is carried into every later range made here. Emptying the end counts as setting
    // it too, so a later start does not fill it again.
    const isEndSet = value.isEndSet || field === "endTime";
    const next: TimeRange = {
      startTime: value.startTime,
      endTime: value.endTime,
      [field]: changed && toTimestamp(changed),
      ...(isEndSet && { isEndSet }),
    };
    // With PT1H, a start moved to 09:30 gives an end of 10:30. A typed end never comes in here,
    // because it has just made isEndSet true. In the other branch, 23:00 to 01:00 with the end
    // retyped as 23:30 first lands on the next day, 24.5 hours on, and is taken back to 23:30 of
    // the same day. A range that already spanned a day is left alone.
    if (changed && expectedDuration && !isEndSet) {
      next.endTime = toTimestamp(changed.add(parseDuration(expectedDuration)));
    } else if (next.endTime !== null && spansDay(next, timeZone) && !spansDay(value, timeZone)) {
      // No date is shown: an end that lay behind midnight comes back, or the range would hide a whole day.
      next.endTime = toTimestamp(timestampToZonedDateTime(next.endTime, timeZone).subtract({ days: 1 }));
    }
    if (next.startTime !== value.startTime || next.endTime !== value.endTime) onChange?.(next);
  }

  return (
    <Field label={props.label} optional={props.optional} errorMessage={errorMessage} fullWidth={fullWidth}>
      <InputContainer ref={containerRef} $invalid={props.isInvalid || Boolean(errorMessage)}>
        <TimePopoverInput
          aria-label={t("StartTime")}
          isDisabled={props.isDisabled}
          value={start}
          onChange={(time) => change("startTime", time)}
        />
        <Icon iconName="forward" size="small" />
        <TimePopoverInput
          aria-label={t("EndTime")}
          isDisabled={props.isDisabled}
          value={end}
          onChange={(time) => change("endTime", time)}
        />
        {!props.isDisabled && (
          <SuggestedSlotPopover
            slots={options}
            isSlotLoading={props.isSlotLoading}
            isSlotFailed={props.isSlotFailed}
            renderOption={props.renderOption}
            onChange={onChange}
            isMobile={props.isMobile}
            width={containerSize.width}
          />
        )}
      </InputContainer>
    </Field>
  );
}

/**
 * Compares with null, because 0 is a valid timestamp.
 */
const readTime = (timestamp: number | null, timeZone: string): ZonedDateTime | null =>
  timestamp === null ? null : timestampToZonedDateTime(timestamp, timeZone);

/**
 * Adds a calendar day in the zone and not 86400 seconds, since a day on which the clocks change is
 * shorter or longer. Exactly one day counts as spanning; a range without a start or an end does
 * not.
 */
function spansDay({ startTime, endTime }: TimeRange, timeZone: string): boolean {
  const start = readTime(startTime, timeZone);
  return start !== null && endTime !== null && endTime >= toTimestamp(start.add({ days: 1 }));
}
