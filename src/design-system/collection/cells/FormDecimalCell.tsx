import { TableCellNumberField } from "../../numbers/TableCellNumberField.tsx";
import { createFormCell } from "./createFormCell.tsx";
import { FullCell } from "./FullCell.tsx";
import { ReadonlyNumberCell } from "./NumberCell.tsx";

const TWO_DIGITS = { maximumFractionDigits: 2 };

export const FormDecimalCell = createFormCell({
  Readonly: ReadonlyNumberCell,
  Editable: ({ field, "aria-label": label }) => (
    <FullCell>
      <TableCellNumberField {...field} formatOptions={TWO_DIGITS} aria-label={label} cellOutline={false} />
    </FullCell>
  ),
});
