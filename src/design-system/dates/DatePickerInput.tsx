/*
 * Renders a field for one date, with a calendar that opens from it. The react-stately state holds
 * the value and whether the calendar is open, and the react-aria hook turns it into props for the
 * label, the segments, the button and the calendar. Typing and picking thus change the same value.
 * What is half typed lives in DateField, outside that state, and comes back as a fault through
 * `onFault`. Clearing or picking remounts DateField to drop such leftovers.
 */
import { today } from "@internationalized/date";
import { type Ref, useEffect, useImperativeHandle, useRef, useState } from "react";
import { type AriaDatePickerProps, type DateValue, useDatePicker } from "react-aria/useDatePicker";
import { useTranslation } from "react-i18next";
import { useDatePickerState } from "react-stately/useDatePickerState";
import { useTimeZone } from "../../core/time/useTimeZone.ts";
import { IconButton } from "../buttons/IconButton.tsx";
import { LateCalendar } from "../calendars/LateCalendar.tsx";
import { Field, type FieldLooks } from "../fields/Field.tsx";
import { InputContainer } from "../fields/InputContainer.tsx";
import { ValueContainer } from "../fields/ValueContainer.tsx";
import { type DateFault, DateField } from "./DateField.tsx";
import { DatePickerPanel } from "./DatePickerPanel.tsx";
import styles from "./dateInput.module.css";
import { focusFirstSegment } from "./focusFirstSegment.ts";

export type DatePickerInputProps = Omit<AriaDatePickerProps<DateValue>, keyof FieldLooks> &
  FieldLooks & {
    /** Offers to clear the date. Without `onClear` it is reported as null. */
    clearable?: boolean | undefined;
    /**
     * Called instead of setting the value to null, so the owner has to change a controlled value
     * itself.
     */
    onClear?: (() => void) | undefined;
    /** Opens the calendar in a drawer. */
    isMobile?: boolean | undefined;
    /**
     * This and `maxYear` are handed to the calendar, not to DateField.
     */
    minYear?: number | undefined;
    maxYear?: number | undefined;
    /** Puts the focus into the field. */
    inputRef?: Ref<{ focus: () => void }> | undefined;
  };

/** A date that is typed or picked from a calendar. */
export function DatePickerInput(props: DatePickerInputProps) {
  const { $size = "large", clearable, onClear, isMobile, minYear, maxYear, inputRef } = props;
  const { t } = useTranslation();
  const { timeZone } = useTimeZone();
  const fieldRef = useRef<HTMLDivElement>(null);
  // A translation key from DateField. It takes precedence over the caller's `errorMessage` and
  // marks the field invalid.
  const [fault, setFault] = useState<DateFault>();
  const errorMessage = fault ? t(fault) : props.errorMessage;
  /** Raised to wipe out what is half typed. */
  const [fieldKey, setFieldKey] = useState(0);
  // The order matters: the caller may replace the placeholder, but not the granularity, as that
  // comes after the spread. Today is taken in the zone from `useTimeZone`, which can be a
  // different day from the device's. Where nothing is wrong `isInvalid` is undefined, not false.
  const options: AriaDatePickerProps<DateValue> = {
    placeholderValue: today(timeZone),
    ...props,
    granularity: "day",
    isInvalid: props.isInvalid || Boolean(errorMessage) || undefined,
  };
  const state = useDatePickerState(options);
  const picker = useDatePicker(options, state, fieldRef);
  // Runs once after mounting, ahead of the opening that first renders the calendar.
  useEffect(() => LateCalendar.prepare(), []);
  useImperativeHandle(inputRef, () => ({ focus: () => focusFirstSegment(fieldRef.current) }));

  // Setting null is not enough by itself. With 1990 and 05 typed but no day, the value is still
  // null, so nothing would change and the segments would stay. The new key makes React mount a
  // fresh DateField.
  function clear() {
    setFieldKey(fieldKey + 1);
    if (onClear) onClear();
    else state.setValue(null);
  }

  // Clear also appears for a fault without a value, since half a date would otherwise have no
  // button to remove it.
  return (
    <Field
      {...props}
      $size={$size}
      errorMessage={errorMessage}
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
            <DateField key={fieldKey} {...picker.fieldProps} onFault={setFault} />
          </span>
          {clearable && (state.value || fault) && !props.isDisabled && !props.isReadOnly && (
            <IconButton
              iconName="close"
              $size="small"
              $color="subtle"
              aria-label={t("Clear")}
              onPress={clear}
            />
          )}
          <IconButton
            {...picker.buttonProps}
            iconName="bookings"
            $size="small"
            aria-label={t("ChooseDate")}
          />
        </ValueContainer>
      </InputContainer>
      {state.isOpen && (
        <DatePickerPanel
          dialogProps={picker.dialogProps}
          fieldRef={fieldRef}
          close={state.close}
          isMobile={isMobile}
        >
          <LateCalendar
            {...picker.calendarProps}
            onChange={(date) => {
              // A picked day replaces what was half typed, even where it equals the value already
              // held.
              setFieldKey(fieldKey + 1);
              picker.calendarProps.onChange?.(date);
            }}
            size="medium"
            clearable={clearable}
            onClear={() => {
              // Clearing does not close the calendar, least of all when `onClear` leaves the value
              // as it is.
              clear();
              state.close();
            }}
            minYear={minYear}
            maxYear={maxYear}
          />
        </DatePickerPanel>
      )}
    </Field>
  );
}
