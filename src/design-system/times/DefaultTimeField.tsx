/*
 * Draws a labelled time field with two ways to set the time: segments to type into, and wheels in
 * a popover or a drawer. Both work on the one state from useTimeFieldState, so a turn of a wheel
 * shows in the segments at once, and the reverse. The same state decides whether the field looks
 * invalid or disabled, and the props for accessibility go from it to the label, the group and the
 * error.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { IconButton } from "../buttons/IconButton.tsx";
import { useContainerSize } from "../buttons/useContainerSize.ts";
import { Field } from "../fields/Field.tsx";
import type { FieldSize } from "../fields/FieldSize.ts";
import { InputContainer } from "../fields/InputContainer.tsx";
import { ValueContainer } from "../fields/ValueContainer.tsx";
import { ResponsivePopover } from "../popovers/ResponsivePopover.tsx";
import { TimeSegments } from "./TimeSegments.tsx";
import { TimeWheelPicker } from "./TimeWheelPicker.tsx";
import styles from "./timeField.module.css";
import { type TimeFieldStateProps, useTimeFieldState } from "./useTimeFieldState.ts";

/**
 * The label and the error are declared anew, since here they may be any node.
 */
export type DefaultTimeFieldProps = Omit<TimeFieldStateProps, "label" | "errorMessage" | "description"> & {
  label?: ReactNode;
  optional?: boolean | undefined;
  /** Marks the time as invalid. One outside its limits is called so by the field itself. */
  errorMessage?: ReactNode;
  $size?: FieldSize | undefined;
  fullWidth?: boolean | undefined;
  /** Opens the wheels in a drawer. */
  isMobile?: boolean | undefined;
};

/** A time of day, typed or turned on wheels. */
export function DefaultTimeField(props: DefaultTimeFieldProps) {
  const { label, optional, errorMessage, $size = "large", fullWidth = false, isMobile = false } = props;
  const { t } = useTranslation();
  const { containerRef, containerSize } = useContainerSize();
  // A message from the owner is enough to make the time invalid. A plain false becomes undefined
  // as well, so isInvalid={false} cannot switch off the check of minValue and the like.
  const time = useTimeFieldState({
    ...props,
    // Undefined leaves it to the limits of the time.
    isInvalid: props.isInvalid || Boolean(errorMessage) || undefined,
    errorMessage,
  });
  const { labelProps, fieldProps, errorMessageProps, ref, state, hourCycle } = time;
  // The owner's message goes before the general "InvalidTime", which appears only when the state
  // is invalid and no message was given. The popover is as wide as the input but at least 300px:
  // an input of 240px gives 300, one of 420px gives 420.
  return (
    <Field
      label={label}
      optional={optional}
      labelProps={labelProps}
      errorMessage={errorMessage || (state.isInvalid && t("InvalidTime"))}
      errorMessageProps={errorMessageProps}
      fullWidth={fullWidth}
      className={styles.field}
      $size={$size}
    >
      <InputContainer
        ref={containerRef}
        $size={$size}
        $invalid={state.isInvalid}
        $readMode={state.isDisabled}
      >
        <ValueContainer>
          <div {...fieldProps} ref={ref} className={styles.segments}>
            <TimeSegments state={state} />
          </div>
          <ResponsivePopover
            trigger={
              <IconButton
                iconName="time"
                $size="small"
                aria-label={t("ChooseTime")}
                isDisabled={state.isDisabled || state.isReadOnly}
              />
            }
            header={label}
            placement="bottom end"
            offset={20}
            crossOffset={14}
            width={Math.max(300, containerSize.width)}
            isMobile={isMobile}
            drawerHeight={0.7}
          >
            <TimeWheelPicker state={state} hourCycle={hourCycle} />
          </ResponsivePopover>
        </ValueContainer>
      </InputContainer>
    </Field>
  );
}
