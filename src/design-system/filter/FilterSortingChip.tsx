/*
 * Draws the sorting of a list as a chip with a popover. It keeps no state: direction and column
 * come from the page through the filter context, and presses go back through the page's callbacks,
 * so the chip changes only when the page passes new sortingProps.
 */
import { useTranslation } from "react-i18next";
import { Button } from "../buttons/Button.tsx";
import { DropdownToggleButton } from "../buttons/DropdownToggleButton.tsx";
import { PopoverCard } from "../popovers/PopoverCard.tsx";
import { PopoverTrigger } from "../popovers/PopoverTrigger.tsx";
import { Text } from "../typography/Text.tsx";
import { useTessaroFilter } from "./FilterContext.ts";
import styles from "./filter.module.css";

/** Says what the list is sorted by, and opens to turn the order round or to take it back. */
export function FilterSortingChip() {
  const { t } = useTranslation();
  const { sortingProps } = useTessaroFilter();
  // Covers both a page without sorting and one whose sorting was removed. Past this line the id is
  // known to be a string, as onSortingRemoved needs.
  if (!sortingProps?.id) return null;
  const { id, desc, i18nLabel = "-", onSortingRemoved, onDirectionToggled } = sortingProps;
  // Without desc the order counts as ascending, in the icon as in the text of the button.
  const iconName = desc ? "sortDescending" : "sortAscending";
  return (
    <div className={styles.sorting}>
      <PopoverTrigger
        placement="bottom start"
        trigger={
          <DropdownToggleButton $size="small" iconName={iconName}>
            <span className={styles.chip}>{i18nLabel}</span>
          </DropdownToggleButton>
        }
      >
        <PopoverCard className={styles.editor}>
          <div className={styles.header}>
            <Text $preset="subtitle">{i18nLabel}</Text>
            <Button $size="small" iconName={iconName} onPress={onDirectionToggled}>
              {desc ? t("Descending") : t("Ascending")}
            </Button>
          </div>
          <Button $size="small" $color="danger" iconName="delete" onPress={() => onSortingRemoved?.(id)}>
            {t("RemoveSorting")}
          </Button>
        </PopoverCard>
      </PopoverTrigger>
    </div>
  );
}
