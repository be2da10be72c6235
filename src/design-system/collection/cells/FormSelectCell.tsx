import { Select } from "../../selects/Select.tsx";
import { createFormCell } from "./createFormCell.tsx";
import { FullCell } from "./FullCell.tsx";
import { ReadonlySingleSelectCell, type SingleSelectCellProps } from "./SingleSelectCell.tsx";

export const FormSelectCell = createFormCell<SingleSelectCellProps>({
  Readonly: ReadonlySingleSelectCell,
  Editable: ({ field, options, "aria-label": label }) => (
    <FullCell>
      <Select
        variant="cell"
        items={options}
        placeholder="-"
        aria-label={label}
        selectedKey={field.value}
        onSelectionChange={field.onChange}
        onBlur={field.onBlur}
      />
    </FullCell>
  ),
});
