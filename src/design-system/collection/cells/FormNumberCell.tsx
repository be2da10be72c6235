/*
 * Binds a stepper number field to the form through createFormCell, with the plain number as its
 * read-only look.
 */
import { TableCellStepperNumberField } from "../../numbers/TableCellStepperNumberField.tsx";
import { createFormCell } from "./createFormCell.tsx";
import { FieldCell } from "./FieldCell.tsx";
import { ReadonlyNumberCell } from "./NumberCell.tsx";

export const FormNumberCell = createFormCell({
  Readonly: ReadonlyNumberCell,
  // Null stands in the form for an emptied field, which keeps it apart from 0.
  Editable: ({ field, isInvalid, "aria-label": label }) => (
    <FieldCell isInvalid={isInvalid}>
      <TableCellStepperNumberField
        {...field}
        onEmptied={() => field.onChange(null)}
        isInvalid={isInvalid}
        aria-label={label}
        cellOutline={false}
      />
    </FieldCell>
  ),
});
