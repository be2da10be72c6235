/*
 * Turns the raw value of a table cell into a link to the filled form, or a dash. The value is read
 * once, and the result serves both the check and the link.
 */
import type { SmartFormTemplate } from "../../../../../contracts/records/SmartForm.ts";
import type { CellContext } from "../../../../design-system/collection/table/ColumnDefinition.ts";
import { readSmartFormValue } from "../../../records/forms/readSmartFormValue.ts";
import { isSmartFormFilled, SmartFormLink } from "./SmartFormLink.tsx";

export interface SmartFormTableCellProps {
  cellContext: Pick<CellContext, "value">;
  label: string;
  template: Partial<SmartFormTemplate> | undefined;
}

export function SmartFormTableCell({ cellContext, label, template }: SmartFormTableCellProps) {
  const value = readSmartFormValue(cellContext.value);
  return isSmartFormFilled(value) ? <SmartFormLink label={label} value={value} template={template} /> : "-";
}
