import clsx from "clsx";
import styles from "../../choices/Checkbox.module.css";

export interface TableCheckboxProps {
  isSelected: boolean;
  isIndeterminate?: boolean;
  onChange(isSelected: boolean): void;
}

/** The kit's checkbox without what only forms need: a table draws dozens of them with every scroll. */
export function TableCheckbox({ isSelected, isIndeterminate = false, onChange }: TableCheckboxProps) {
  return (
    <label className={clsx(styles.row, styles.bare)}>
      <input
        type="checkbox"
        aria-label="checkbox row"
        className={styles.input}
        checked={isSelected}
        ref={(input) => {
          if (input) input.indeterminate = isIndeterminate;
        }}
        onChange={({ target }) => onChange(target.checked)}
      />
      <svg
        aria-hidden
        viewBox="0 0 24 24"
        className={clsx(styles.square, isSelected && !isIndeterminate && styles.checked)}
      >
        <rect x="2.5" y="2.5" width="19" height="19" rx="7.5" />
        {isIndeterminate ? <path d="M7 12h10" /> : isSelected && <path d="m7.5 12.5 3 3 6-6.5" />}
      </svg>
    </label>
  );
}
