/*
 * Binds a text area to the form through createFormCell, with the plain text as its read-only look.
 */
import { TextAreaCell } from "../../frames/TextAreaCell.tsx";
import { createFormCell } from "./createFormCell.tsx";
import { FieldCell } from "./FieldCell.tsx";
import { ReadonlyTextCell } from "./TextCell.tsx";

export const FormTextCell = createFormCell({
  Readonly: ReadonlyTextCell,
  // A missing value becomes an empty text, which keeps the text area controlled.
  Editable: ({ field, isInvalid, "aria-label": label }) => (
    <FieldCell isInvalid={isInvalid}>
      <TextAreaCell
        {...field}
        value={field.value ?? ""}
        aria-label={label}
        aria-invalid={isInvalid}
        autoFocus={false}
        cellOutline={false}
      />
    </FieldCell>
  ),
});
