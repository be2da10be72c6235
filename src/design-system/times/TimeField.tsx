/*
 * Chooses the bare segments for a table cell and otherwise the full field with label and wheels,
 * handing on all props but variant.
 */
import { DefaultTimeField, type DefaultTimeFieldProps } from "./DefaultTimeField.tsx";
import { TableCellTimeField } from "./TableCellTimeField.tsx";

export type TimeFieldProps = Omit<DefaultTimeFieldProps, "label"> & {
  variant?: "default" | "table-cell" | undefined;
  label?: string | undefined;
};

export function TimeField({ variant, ...props }: TimeFieldProps) {
  return variant === "table-cell" ? <TableCellTimeField {...props} /> : <DefaultTimeField {...props} />;
}
