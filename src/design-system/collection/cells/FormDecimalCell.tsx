import { TableCellNumberField } from "../../numbers/TableCellNumberField.tsx";
import type { CellContext } from "../table/ColumnDefinition.ts";
import { createFormCell } from "./createFormCell.tsx";
import { FieldCell } from "./FieldCell.tsx";
import { ReadonlyNumberCell } from "./NumberCell.tsx";

const TWO_DIGITS = { maximumFractionDigits: 2 };

export const FormDecimalCell = createFormCell<CellContext & { unit?: string }>({
  Readonly: ReadonlyNumberCell,
  Editable: ({ field, isInvalid, unit, "aria-label": label }) => (
    <FieldCell isInvalid={isInvalid}>
      <TableCellNumberField
        {...field}
        onEmptied={() => field.onChange(null)}
        shadowTextFront={unit}
        formatOptions={TWO_DIGITS}
        isInvalid={isInvalid}
        aria-label={label}
        cellOutline={false}
      />
    </FieldCell>
  ),
});
