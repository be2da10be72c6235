/*
 * Lays out a number input for a table cell, with a unit in front if there is one and minus and
 * plus buttons on request. Value, error state and button behaviour come from useNumberField, whose
 * groups of props are spread on the elements. What is added here is focus, selection and looks.
 */
import clsx from "clsx";
import { useEffect, useRef } from "react";
import { mergeRefs } from "react-aria/mergeRefs";
import { IconButton } from "../buttons/IconButton.tsx";
import { ValueShadow } from "../fields/ValueShadow.tsx";
import { acceptNumbers } from "./acceptNumbers.ts";
import type { NumberFieldProps } from "./NumberFieldProps.ts";
import styles from "./numbers.module.css";
import { useNumberField } from "./useNumberField.ts";

export type NumberCellProps = NumberFieldProps & {
  /** `false` leaves the frame to the cell. */
  cellOutline?: boolean | undefined;
};

/** Both number fields of table cells, which they fill. */
export function NumberCell({ hasSteppers, ...props }: NumberCellProps & { hasSteppers?: boolean }) {
  const { cellOutline = true, autoFocus, ref } = props;
  // Needed for autoFocus, whether or not the caller passes a ref; mergeRefs hands the same element
  // to this one, the caller's and that of acceptNumbers.
  const input = useRef<HTMLInputElement>(null);
  const number = useNumberField(props);
  // Focusing also runs the input's onFocus, so the number is selected and the first key replaces
  // it.
  useEffect(() => {
    if (autoFocus) input.current?.focus();
  }, [autoFocus]);

  // The hook's props are spread first, so the className, ref and onFocus written after them win.
  // Without the outline, an invalid cell still gets its mark.
  return (
    <div
      {...number.groupProps}
      className={clsx(styles.cell, cellOutline && styles.outlined, number.isInvalid && styles.invalid)}
      style={props.style}
    >
      {number.shadowTextFront && (
        <ValueShadow className={styles.cellUnit}>{number.shadowTextFront}</ValueShadow>
      )}
      <input
        {...number.inputProps}
        ref={mergeRefs(input, ref, acceptNumbers(props.currency))}
        // What is typed replaces the number: a 5 typed beside a 1 would make 15.
        onFocus={({ target }) => target.select()}
        className={clsx(styles.cellInput, props.rightAlligned && styles.right)}
        style={props.numInputStyle}
      />
      {hasSteppers && (
        <>
          <IconButton {...number.decrementButtonProps} iconName="minus" $size="small" />
          <IconButton {...number.incrementButtonProps} iconName="plus" $size="small" />
        </>
      )}
    </div>
  );
}
