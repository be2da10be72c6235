/*
 * Draws a select as a small native button with an arrow, and its popup beside it. The state comes
 * from useSelectParts, and useButtonPress turns the trigger's props into those of a DOM button.
 */
import clsx from "clsx";
import { useButtonPress } from "../buttons/useButtonPress.ts";
import { Icon } from "../icons/Icon.tsx";
import styles from "./compactSelect.module.css";
import { hideLabel } from "./hideLabel.ts";
import type { SelectItem } from "./SelectItem.ts";
import { SelectPopup } from "./SelectPopup.tsx";
import type { SelectProps } from "./SelectProps.ts";
import { useSelectParts } from "./useSelectParts.tsx";

/** A select that stands in a heading, such as the month above a calendar. */
export function CompactSelect<Item extends SelectItem>(props: SelectProps<Item>) {
  // The label is hidden, as only the value or the placeholder is drawn.
  const { triggerProps, ...select } = useSelectParts(hideLabel(props), false);
  const { selectedOptionLabel, placeHolder, isOpen, valueProps } = triggerProps;
  // The ref returned here must go on the button together with buttonProps, as it is what ties the
  // press handling to the element.
  const { ref, buttonProps } = useButtonPress(triggerProps);
  return (
    <>
      <button {...buttonProps} ref={ref} className={styles.trigger} style={props.style}>
        <span {...valueProps} className={styles.value}>
          {selectedOptionLabel ?? placeHolder}
        </span>
        <span className={clsx(styles.arrow, isOpen && styles.open)}>
          <Icon iconName="chevronDown" size="xsmall" color="subtle" />
        </span>
      </button>
      <SelectPopup {...props} select={select} size="medium" />
    </>
  );
}
