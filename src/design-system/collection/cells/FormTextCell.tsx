import { TextAreaCell } from "../../frames/TextAreaCell.tsx";
import { createFormCell } from "./createFormCell.tsx";
import { FullCell } from "./FullCell.tsx";
import { ReadonlyTextCell } from "./TextCell.tsx";

export const FormTextCell = createFormCell({
  Readonly: ReadonlyTextCell,
  Editable: ({ field, "aria-label": label }) => (
    <FullCell>
      <TextAreaCell
        {...field}
        value={field.value ?? ""}
        aria-label={label}
        autoFocus={false}
        cellOutline={false}
      />
    </FullCell>
  ),
});
