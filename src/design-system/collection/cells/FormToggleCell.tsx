/*
 * Binds a toggle button to the form through createFormCell.
 */
import { ToggleButton } from "../../choices/ToggleButton.tsx";
import { createFormCell } from "./createFormCell.tsx";
import { ReadonlyToggleCell } from "./ToggleCell.tsx";

export const FormToggleCell = createFormCell({
  Readonly: ReadonlyToggleCell,
  // Only true itself counts as on; a missing value is off.
  Editable: ({ field, "aria-label": label }) => (
    <ToggleButton aria-label={label} isSelected={field.value === true} onChange={field.onChange} />
  ),
});
