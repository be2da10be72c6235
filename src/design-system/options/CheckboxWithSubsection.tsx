/*
 * Shows a subsection below a check box for as long as the box is ticked. Box and subsection read
 * the same state, so they cannot disagree.
 */
import type { ReactNode } from "react";
import { useControlledState } from "react-stately/useControlledState";
import { Checkbox, type CheckboxProps } from "../choices/Checkbox.tsx";
import { Stack } from "../layout/Stack.tsx";
import styles from "./options.module.css";

export type CheckboxWithSubsectionProps = CheckboxProps & {
  /** Further fields, there as long as the box is ticked. */
  subsection: ReactNode;
};

export function CheckboxWithSubsection({ subsection, ...props }: CheckboxWithSubsectionProps) {
  // Without isSelected the tick is kept here, and starts from defaultSelected.
  const [isSelected, setSelected] = useControlledState(
    props.isSelected,
    props.defaultSelected ?? false,
    props.onChange,
  );
  // The subsection is removed, not hidden, so fields that keep their own state lose it with the
  // tick.
  return (
    <Stack $size="S_300">
      <Checkbox {...props} isSelected={isSelected} onChange={setSelected} />
      {isSelected && <div className={styles.subsection}>{subsection}</div>}
    </Stack>
  );
}
