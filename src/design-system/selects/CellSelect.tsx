/*
 * Draws a select as a plain button that fills a table cell, with the popup beside it.
 * useSelectParts supplies both halves: triggerProps for the button, and the rest for the popup.
 */
import clsx from "clsx";
import type { Ref } from "react";
import { PlainButton } from "../buttons/PlainButton.tsx";
import { PlaceholderText } from "../fields/PlaceholderText.tsx";
import { hideLabel } from "./hideLabel.ts";
import type { SelectItem } from "./SelectItem.ts";
import { SelectPopup } from "./SelectPopup.tsx";
import type { SelectProps } from "./SelectProps.ts";
import styles from "./select.module.css";
import { useSelectParts } from "./useSelectParts.tsx";

export type CellSelectProps<Item extends SelectItem> = SelectProps<Item> & {
  /**
   * Used in place of inputRef when both are given.
   */
  buttonRef?: Ref<HTMLButtonElement> | undefined;
};

/** Fills the cell of a table. What names it is its column, so it shows no label. */
export function CellSelect<Item extends SelectItem>(props: CellSelectProps<Item>) {
  const { buttonRef, fixedWidth, style } = props;
  // The ref is merged in before the parts are made, so that the select works with the same button
  // as the caller.
  const { triggerProps, ...select } = useSelectParts(
    hideLabel({ ...props, inputRef: buttonRef ?? props.inputRef }),
    false,
  );
  // Takes out what is drawn or styled here, so that only the button's own props are spread onto
  // it.
  const { valueProps, selectedOptionLabel, placeHolder, isOpen, isInvalid, ...button } = triggerProps;
  return (
    <>
      <PlainButton
        {...button}
        isActive={isOpen}
        className={clsx(styles.cell, isInvalid && styles.invalid)}
        style={{ width: fixedWidth, ...style }}
      >
        <span {...valueProps} className={styles.value}>
          {selectedOptionLabel ?? <PlaceholderText>{placeHolder}</PlaceholderText>}
        </span>
      </PlainButton>
      <SelectPopup {...props} select={select} size="medium" />
    </>
  );
}
