/*
 * Shows the label of the option that matches the value and edits it with a select that saves
 * through useCellChoice.
 */
import { useTranslation } from "react-i18next";
import { Select } from "../../selects/Select.tsx";
import type { SelectItem } from "../../selects/SelectItem.ts";
import type { CellContext } from "../table/ColumnDefinition.ts";
import { createTableCell } from "./createTableCell.tsx";
import { useCellChoice } from "./useCellChoice.ts";

export interface SingleSelectCellProps extends CellContext {
  options: readonly SelectItem[];
}

export function ReadonlySingleSelectCell({
  value,
  options,
}: Pick<SingleSelectCellProps, "value" | "options">) {
  // Compared strictly, so the number 1 does not find an option whose value is "1" and shows the
  // dash.
  const chosen = options.find((option) => option.value === value);
  if (!chosen) return "-";
  return chosen.i18nLabel ? <TranslatedLabel i18nLabel={chosen.i18nLabel} /> : (chosen.label ?? chosen.value);
}

/** Most labels are texts already, and to look one up takes as long as all the rest of the cell. */
function TranslatedLabel({ i18nLabel }: { i18nLabel: string }) {
  // A component of its own because a hook may not be called under a condition in the cell above.
  return useTranslation().t(i18nLabel);
}

/**
 * The options go to the select alone; the rest of the context tells useCellChoice which cell to
 * save.
 */
const EditableSingleSelectCell = ({ options, ...context }: SingleSelectCellProps) => (
  <Select items={options} {...useCellChoice(context)} />
);

export const SingleSelectCell = createTableCell({
  Readonly: ReadonlySingleSelectCell,
  Editable: EditableSingleSelectCell,
});
