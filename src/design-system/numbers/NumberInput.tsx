/*
 * Draws a number field: a Field with label and error message round a box that holds the slots, the
 * shadow texts, the input and, with hasSteppers, a minus and a plus button. It calculates nothing
 * itself: useNumberField takes the props and gives back those for the label, the box, the input
 * and both buttons. The function from acceptNumbers hangs on the input as part of its ref, so it
 * can refuse a text before the onChange of useNumberField hears of it.
 */
import clsx from "clsx";
import { useEffect, useId, useRef } from "react";
import { mergeProps } from "react-aria/mergeProps";
import { mergeRefs } from "react-aria/mergeRefs";
import { IconButton } from "../buttons/IconButton.tsx";
import { Field } from "../fields/Field.tsx";
import type { FieldSize } from "../fields/FieldSize.ts";
import { InputContainer } from "../fields/InputContainer.tsx";
import { InputValue } from "../fields/InputValue.tsx";
import { ValueContainer } from "../fields/ValueContainer.tsx";
import { ValueShadow } from "../fields/ValueShadow.tsx";
import { acceptNumbers } from "./acceptNumbers.ts";
import type { NumberFieldProps } from "./NumberFieldProps.ts";
import styles from "./numbers.module.css";
import { useNumberField } from "./useNumberField.ts";

type NumberInputLooks = {
  size: FieldSize;
  /**
   * Adds one class to the box and one to the number. The size still counts beside them.
   */
  isBig?: boolean;
  /** Draws minus and plus round the number. */
  hasSteppers?: boolean;
};

/** The number fields of forms are all this one in its different looks. */
export function NumberInput({ size, isBig, hasSteppers, ...props }: NumberFieldProps & NumberInputLooks) {
  // These are read here but stay in props, which go whole to useNumberField and Field.
  const { label, isDisabled = false, rightAlligned, autoFocus, ref } = props;
  // An own ref, because the owner may give none. mergeRefs below fills both.
  const input = useRef<HTMLInputElement>(null);
  const number = useNumberField(props);
  const errorId = useId();
  // The buttons are one size below the field: medium in a large one, otherwise small.
  const stepper = { $size: size === "large" ? "medium" : "small" } as const;
  // Focus set here also runs selectZero, so a 0 is selected from the start.
  useEffect(() => {
    if (autoFocus) input.current?.focus();
  }, [autoFocus]);
  /** Typed behind "0.00", 50 would come to one cent. */
  function selectZero() {
    if (props.value === 0) input.current?.select();
  }

  return (
    <Field {...props} $size={size} labelProps={number.labelProps} errorMessageProps={{ id: errorId }}>
      <InputContainer
        {...number.groupProps}
        $size={size}
        $invalid={number.isInvalid}
        $readMode={isDisabled}
        className={isBig ? styles.bigBox : undefined}
      >
        <ValueContainer>
          {hasSteppers && <IconButton {...number.decrementButtonProps} {...stepper} iconName="minus" />}
          {props.leftSlot}
          {number.shadowTextFront && <ValueShadow>{number.shadowTextFront}</ValueShadow>}
          <InputValue
            {...mergeProps(number.inputProps, { onFocus: selectZero })}
            aria-label={label ? undefined : number.inputProps["aria-label"]}
            aria-describedby={props.errorMessage ? errorId : props["aria-describedby"]}
            ref={mergeRefs(input, ref, acceptNumbers(props.currency))}
            $size={size}
            $rightAligned={rightAlligned}
            className={clsx(isBig && styles.figure, hasSteppers && !rightAlligned && styles.centred)}
            style={props.numInputStyle}
          />
          {props.shadowTextBack && <ValueShadow>{props.shadowTextBack}</ValueShadow>}
          {props.rightSlot}
          {hasSteppers && <IconButton {...number.incrementButtonProps} {...stepper} iconName="plus" />}
        </ValueContainer>
      </InputContainer>
    </Field>
  );
}
