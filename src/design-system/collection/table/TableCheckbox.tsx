import type { AriaAttributes } from "react";
import styles from "./TableCheckbox.module.css";

export interface TableCheckboxProps extends Pick<AriaAttributes, "aria-label" | "aria-describedby"> {
  isSelected: boolean;
  isIndeterminate?: boolean;
  onChange(isSelected: boolean): void;
}

/** Looks like the kit's checkbox, but is one element: a table draws dozens of them with every scroll. */
export const TableCheckbox = ({
  isSelected,
  isIndeterminate = false,
  onChange,
  ...labels
}: TableCheckboxProps) => (
  <input
    type="checkbox"
    aria-label="checkbox row"
    {...labels}
    className={styles.checkbox}
    checked={isSelected}
    ref={(input) => {
      if (input) input.indeterminate = isIndeterminate;
    }}
    onChange={({ target }) => onChange(target.checked)}
  />
);
