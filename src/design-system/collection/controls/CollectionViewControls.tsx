/*
 * Puts a select-all checkbox beside the button that changes a collection's form. Both are
 * controlled from outside: the counts and the form come in as props, and presses go out through
 * callbacks. The checkbox is left out without a selection, without records and in the table form.
 */
import { useTranslation } from "react-i18next";
import { Checkbox } from "../../choices/Checkbox.tsx";
import { Stack } from "../../layout/Stack.tsx";
import { VIEW_MODE } from "../logic/VIEW_MODE.ts";
import { ViewModeToggle, type ViewModeToggleProps } from "./ViewModeToggle.tsx";

export interface CollectionViewControlsProps extends ViewModeToggleProps {
  selection?: CollectionSelection;
}

interface CollectionSelection {
  selectedCount: number;
  totalCount: number;
  onSelectAll(): void;
  onDeselectAll(): void;
}

/** Switches the form of a collection and, where no table does it, selects all its records. */
export const CollectionViewControls = ({ selection, ...toggle }: CollectionViewControlsProps) => (
  <Stack $direction="horizontal" $size="S_200" $align>
    {selection && selection.totalCount > 0 && toggle.viewMode !== VIEW_MODE.TABLE && (
      <SelectAllCheckbox {...selection} />
    )}
    <ViewModeToggle {...toggle} />
  </Stack>
);

/**
 * Rendered only for a totalCount above 0, so equal counts mean that all records are selected and
 * not that there are none.
 */
function SelectAllCheckbox(selection: CollectionSelection) {
  const { selectedCount, totalCount, onSelectAll, onDeselectAll } = selection;
  const { t } = useTranslation();
  // With 3 of 10 selected the box is selected and indeterminate at once; at 0 it is neither, at 10
  // only selected.
  return (
    <Checkbox
      aria-label={selectedCount === totalCount ? t("DeselectAll") : t("SelectAll")}
      isSelected={selectedCount > 0}
      isIndeterminate={selectedCount > 0 && selectedCount < totalCount}
      onChange={(isSelected) => (isSelected ? onSelectAll() : onDeselectAll())}
    />
  );
}
