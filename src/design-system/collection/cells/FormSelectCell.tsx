/*
 * Binds a select to the form through createFormCell, with the chosen option's label as its
 * read-only look.
 */
import { Select } from "../../selects/Select.tsx";
import { createFormCell } from "./createFormCell.tsx";
import { FieldCell } from "./FieldCell.tsx";
import { ReadonlySingleSelectCell, type SingleSelectCellProps } from "./SingleSelectCell.tsx";

export const FormSelectCell = createFormCell<SingleSelectCellProps>({
  Readonly: ReadonlySingleSelectCell,
  // The field is not spread as a whole, because the select takes the value as selectedKey and the
  // change as onSelectionChange.
  Editable: ({ field, options, isInvalid, "aria-label": label }) => (
    <FieldCell isInvalid={isInvalid}>
      <Select
        variant="cell"
        items={options}
        placeholder="-"
        aria-label={label}
        isInvalid={isInvalid}
        selectedKey={field.value}
        onSelectionChange={field.onChange}
        onBlur={field.onBlur}
      />
    </FieldCell>
  ),
});
