import { TableCellNumberField } from "../../numbers/TableCellNumberField.tsx";
import { createFormCell } from "./createFormCell.tsx";
import { FieldCell } from "./FieldCell.tsx";
import { ReadonlyNumberCell } from "./NumberCell.tsx";

const TWO_DIGITS = { maximumFractionDigits: 2 };

export const FormDecimalCell = createFormCell({
  Readonly: ReadonlyNumberCell,
  Editable: ({ field, isInvalid, "aria-label": label }) => (
    <FieldCell isInvalid={isInvalid}>
      <TableCellNumberField
        {...field}
        formatOptions={TWO_DIGITS}
        isInvalid={isInvalid}
        aria-label={label}
        cellOutline={false}
      />
    </FieldCell>
  ),
});
