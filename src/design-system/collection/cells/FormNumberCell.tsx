import { TableCellStepperNumberField } from "../../numbers/TableCellStepperNumberField.tsx";
import { createFormCell } from "./createFormCell.tsx";
import { FullCell } from "./FullCell.tsx";
import { ReadonlyNumberCell } from "./NumberCell.tsx";

export const FormNumberCell = createFormCell({
  Readonly: ReadonlyNumberCell,
  Editable: ({ field, errorMessage, "aria-label": label }) => (
    <FullCell>
      <TableCellStepperNumberField
        {...field}
        errorMessage={errorMessage}
        aria-label={label}
        cellOutline={false}
      />
    </FullCell>
  ),
});
