/*
 * Binds a decimal number field, with an optional currency, to the form through createFormCell, and
 * shows the plain number where the column cannot be edited.
 */
import { TableCellNumberField } from "../../numbers/TableCellNumberField.tsx";
import type { CellContext } from "../table/ColumnDefinition.ts";
import { createFormCell } from "./createFormCell.tsx";
import { FieldCell } from "./FieldCell.tsx";
import { ReadonlyNumberCell } from "./NumberCell.tsx";

/**
 * Kept outside the component so that every render hands over the same object.
 */
const TWO_DIGITS = { maximumFractionDigits: 2 };

export const FormDecimalCell = createFormCell<CellContext & { currency?: string | undefined }>({
  Readonly: ReadonlyNumberCell,
  // Emptying the field writes null to the form.
  Editable: ({ field, isInvalid, currency, "aria-label": label }) => (
    <FieldCell isInvalid={isInvalid}>
      <TableCellNumberField
        {...field}
        onEmptied={() => field.onChange(null)}
        currency={currency}
        formatOptions={TWO_DIGITS}
        isInvalid={isInvalid}
        aria-label={label}
        cellOutline={false}
      />
    </FieldCell>
  ),
});
