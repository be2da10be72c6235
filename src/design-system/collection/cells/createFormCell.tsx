/*
 * Builds cells that are bound to a react-hook-form form. The built cell picks the read-only or the
 * editable look by its column's meta, and FormCell registers the field and passes it to the
 * editable one.
 */
import type { ReactNode } from "react";
import { type ControllerRenderProps, useController } from "react-hook-form";
import type { CellContext } from "../table/ColumnDefinition.ts";
import { nameColumn } from "../table/nameColumn.ts";

type FormCellProps<Context> = Context & {
  field: ControllerRenderProps;
  isInvalid: boolean;
  "aria-label": string;
};

interface FormCellForms<Context> {
  /**
   * Gets the value from the table's context, while Editable works with field.value from the form.
   */
  Readonly(context: Context): ReactNode;
  Editable(props: FormCellProps<Context>): ReactNode;
}

/** A cell that edits its place in a list of the form around the table, if its column can be edited. */
export const createFormCell =
  <Context extends CellContext>(forms: FormCellForms<Context>) =>
  (context: Context) =>
    context.column.meta?.isEditable ? (
      <FormCell {...forms} context={context} />
    ) : (
      <forms.Readonly {...context} />
    );

/**
 * A component of its own so that useController runs only for columns that can be edited.
 */
function FormCell<Context extends CellContext>({
  Editable,
  context,
}: FormCellForms<Context> & { context: Context }) {
  const { column, rowIndex } = context;
  const list = column.meta?.fieldArrayName;
  // With the list "items", row 2 and column "price" the name is "items.2.price"; without a list it
  // is "2.price". The row index therefore has to match the record's place in the form.
  const { field, fieldState } = useController({ name: `${list ? `${list}.` : ""}${rowIndex}.${column.id}` });
  return (
    <Editable {...context} field={field} isInvalid={fieldState.invalid} aria-label={nameColumn(column)} />
  );
}
