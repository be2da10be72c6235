/*
 * Draws a button inside a `Field`, which gets the same props for its label, description and error.
 * `useButtonPress` turns those props into what the button element needs. The select decides what
 * is open, invalid or chosen; nothing is stored here.
 */
import clsx from "clsx";
import type { HTMLAttributes, ReactNode } from "react";
import type { ButtonProps } from "../buttons/ButtonProps.ts";
import { Chevron } from "../buttons/Chevron.tsx";
import { useButtonPress } from "../buttons/useButtonPress.ts";
import { Field, type FieldLooks, type FieldProps } from "../fields/Field.tsx";
import field from "../fields/field.module.css";
import { PlaceholderText } from "../fields/PlaceholderText.tsx";
import { ValueContainer } from "../fields/ValueContainer.tsx";
import { ValueText } from "../fields/ValueText.tsx";
import { Icon } from "../icons/Icon.tsx";
import styles from "./select.module.css";

/**
 * A custom `trigger` of a select receives these props too, so a change here reaches every such
 * function.
 */
export type SelectTriggerProps = ButtonProps &
  FieldLooks &
  Pick<FieldProps, "labelProps" | "descriptionProps" | "errorMessageProps"> & {
    isOpen: boolean;
    isInvalid: boolean;
    /** What the chosen option shows. */
    selectedOptionLabel?: ReactNode;
    /** Names the element that shows the choice. */
    valueProps: HTMLAttributes<HTMLElement>;
    /**
     * Shown only while `selectedOptionLabel` is null or undefined.
     */
    placeHolder?: ReactNode;
  };

/** Looks like a field, shows the choice and opens the list of options. */
export function SelectTrigger(props: SelectTriggerProps) {
  // The default applies to this variable alone and not to `props`, so `Field` is given `$size`
  // again after the spread.
  const { $size = "large", iconName, isOpen, isInvalid, selectedOptionLabel, placeHolder } = props;
  const { ref, buttonProps } = useButtonPress(props);
  return (
    <Field {...props} $size={$size}>
      <button
        {...buttonProps}
        ref={ref}
        className={clsx(field.box, field.press, field[$size], isInvalid && field.invalid)}
      >
        <ValueContainer>
          <Icon iconName={iconName} size={$size} downSize />
          <ValueText {...props.valueProps} $small={$size === "small"} className={styles.value}>
            {selectedOptionLabel ?? <PlaceholderText>{placeHolder}</PlaceholderText>}
          </ValueText>
          <Chevron isOpen={isOpen} $size={$size} />
        </ValueContainer>
      </button>
    </Field>
  );
}
