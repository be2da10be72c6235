/*
 * Renders one field with a start and an end date, and a calendar that picks both. The
 * react-stately state holds the pair and the open flag, and the react-aria hook deals out props to
 * the two DateFields, the button and the calendar. Faults come back from the two fields separately
 * and are merged into one message. A start after the end is let through as a value and explained
 * beneath the field.
 */
import { today } from "@internationalized/date";
import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from "react";
import {
  type AriaDateRangePickerProps,
  type DateValue,
  useDateRangePicker,
} from "react-aria/useDateRangePicker";
import { useTranslation } from "react-i18next";
import { useDateRangePickerState } from "react-stately/useDateRangePickerState";
import { useTimeZone } from "../../core/time/useTimeZone.ts";
import { IconButton } from "../buttons/IconButton.tsx";
import { RangeCalendar } from "../calendars/RangeCalendar.tsx";
import { Field, type FieldLooks } from "../fields/Field.tsx";
import { InputContainer } from "../fields/InputContainer.tsx";
import { ValueContainer } from "../fields/ValueContainer.tsx";
import { type DateFault, DateField } from "./DateField.tsx";
import { DatePickerPanel } from "./DatePickerPanel.tsx";
import styles from "./dateInput.module.css";
import { focusFirstSegment } from "./focusFirstSegment.ts";

export type DateRangePickerProps = Omit<AriaDateRangePickerProps<DateValue>, keyof FieldLooks> &
  FieldLooks & {
    /**
     * Goes to both the panel, which is widened, and the calendar, so that the two agree.
     */
    showTwoCalendar?: boolean | undefined;
    /** Stands above the calendar. */
    moreInputPlaceholder?: ReactNode;
    /** Puts the focus into the field. */
    inputRef?: Ref<{ focus: () => void }> | undefined;
  };

/** Two dates that are typed, or picked from a calendar together. */
export function DateRangePicker(props: DateRangePickerProps) {
  const { $size = "large", showTwoCalendar, moreInputPlaceholder, inputRef } = props;
  const { t } = useTranslation();
  const { timeZone } = useTimeZone();
  const fieldRef = useRef<HTMLDivElement>(null);
  // Kept apart from the end's fault, because the fields report independently. In a shared state,
  // one field becoming complete could wipe out the other's fault.
  const [startFault, setStartFault] = useState<DateFault>();
  const [endFault, setEndFault] = useState<DateFault>();
  // One message at a time: with both dates unfinished the start's is shown, and the end's follows
  // once the start is settled.
  const fault = startFault ?? endFault;
  const errorMessage = fault ? t(fault) : props.errorMessage;
  // Placeholder first, so that the caller can override it; granularity last, so that it stays at
  // days. A reversed range cannot be included here, as it is read from the state that these
  // options create.
  const options: AriaDateRangePickerProps<DateValue> = {
    placeholderValue: today(timeZone),
    ...props,
    granularity: "day",
    isInvalid: props.isInvalid || Boolean(errorMessage) || undefined,
  };
  const state = useDateRangePickerState(options);
  const picker = useDateRangePicker(options, state, fieldRef);
  // Either half can be missing while the range is being filled in, hence the checks before
  // comparing.
  const { start, end } = state.value;
  // From 20 May to 19 May compares above zero and is reversed. The same day twice compares as zero
  // and is a valid range of one day.
  const isReversed = start && end && start.compare(end) > 0;
  // The ref is read when `focus` is called, not when the handle is made.
  useImperativeHandle(inputRef, () => ({ focus: () => focusFirstSegment(fieldRef.current) }));
  // A fault or the caller's message comes before the one about the order of the dates.
  return (
    <Field
      {...props}
      $size={$size}
      errorMessage={errorMessage || (isReversed && t("StartDateMustBeBeforeEndDate"))}
      labelProps={picker.labelProps}
      errorMessageProps={picker.errorMessageProps}
    >
      <InputContainer
        {...picker.groupProps}
        ref={fieldRef}
        $size={$size}
        $invalid={state.isInvalid}
        $readMode={props.isDisabled ?? false}
      >
        <ValueContainer>
          <span className={styles.dates}>
            <DateField {...picker.startFieldProps} onFault={setStartFault} />
            <span aria-hidden>-</span>
            <DateField {...picker.endFieldProps} onFault={setEndFault} />
          </span>
          <IconButton
            {...picker.buttonProps}
            iconName="bookings"
            $size="small"
            aria-label={t("ChooseDates")}
          />
        </ValueContainer>
      </InputContainer>
      {state.isOpen && (
        <DatePickerPanel
          dialogProps={picker.dialogProps}
          fieldRef={fieldRef}
          close={state.close}
          hasTwoMonths={showTwoCalendar}
        >
          {moreInputPlaceholder}
          <RangeCalendar {...picker.calendarProps} size="small" expand showTwoCalendar={showTwoCalendar} />
        </DatePickerPanel>
      )}
    </Field>
  );
}
