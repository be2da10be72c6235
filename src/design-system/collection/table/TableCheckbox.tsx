import type { KeyboardEventHandler } from "react";
import styles from "./TableCheckbox.module.css";

export interface TableCheckboxProps {
  isSelected: boolean;
  isIndeterminate?: boolean;
  onChange(isSelected: boolean): void;
  onKeyDown?: KeyboardEventHandler;
  "aria-label"?: string;
}

/** Looks like the kit's checkbox, but is one element: a table draws dozens of them with every scroll. */
export function TableCheckbox(props: TableCheckboxProps) {
  const { isSelected, isIndeterminate = false, onChange, "aria-label": label = "checkbox row" } = props;
  return (
    <input
      type="checkbox"
      aria-label={label}
      className={styles.checkbox}
      checked={isSelected}
      ref={(input) => {
        if (input) input.indeterminate = isIndeterminate;
      }}
      onKeyDown={props.onKeyDown}
      onChange={({ target }) => onChange(target.checked)}
    />
  );
}
