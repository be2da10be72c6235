import clsx from "clsx";
import { type MouseEvent, useId } from "react";
import { useToggleState } from "react-stately/useToggleState";
import { Text } from "../typography/Text.tsx";
import { type TextLooks, textAttributes } from "../typography/textAttributes.ts";
import { ToggleButton, type ToggleButtonProps } from "./ToggleButton.tsx";
import styles from "./ToggleRow.module.css";

export type ToggleRowProps = Omit<ToggleButtonProps, "state"> & {
  label: string;
  description?: string;
  /** Puts the switch at the other end of the row, behind its words. */
  isAtEnd?: boolean;
  /** Of the label. */
  $preset?: TextLooks["$preset"];
};

/** A switch with its words beside it, which switch it, too. */
export function ToggleRow({ label, description, isAtEnd, $preset = "pLarge", ...toggle }: ToggleRowProps) {
  const switchId = useId();
  const labelId = useId();
  const state = useToggleState(toggle);
  const className = clsx(styles.label, toggle.isDisabled && styles.disabled);

  function press(event: MouseEvent) {
    // The browser would hand the click on to the switch, which takes it in some browsers only.
    event.preventDefault();
    if (!toggle.isDisabled) state.toggle();
  }

  return (
    <div className={clsx(styles.row, isAtEnd && styles.atEnd)}>
      <ToggleButton {...toggle} state={state} id={switchId} aria-labelledby={labelId} />
      <div>
        <label id={labelId} htmlFor={switchId} {...textAttributes({ $preset, className, onClick: press })}>
          {label}
        </label>
        {description && (
          <Text $preset="pSmall" $colorTheme="subtle">
            {description}
          </Text>
        )}
      </div>
    </div>
  );
}
