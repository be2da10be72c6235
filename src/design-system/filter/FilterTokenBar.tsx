/*
 * Lays out sorting, filters, the button to add one and a reset in one row, all sharing the state
 * of one provider. Reset goes straight to the page's onChange with a fresh copy of the empty
 * query, and leaves the sorting alone.
 */
import { useTranslation } from "react-i18next";
import { Button } from "../buttons/Button.tsx";
import { EMPTY_FILTER_QUERY } from "../collection/logic/FilterQuery.ts";
import type { TessaroFilterProps } from "./FilterContext.ts";
import { FilterPropertyList } from "./FilterPropertyList.tsx";
import { FilterSortingChip } from "./FilterSortingChip.tsx";
import { FilterTokenChips } from "./FilterTokenChips.tsx";
import styles from "./filter.module.css";
import { TessaroFilterProvider } from "./TessaroFilterProvider.tsx";

/** The filters under the toolbar of a list. */
export function FilterTokenBar(props: TessaroFilterProps) {
  const { t } = useTranslation();
  // Only an explicit false hides the bar; left out, isOpen counts as open.
  if (props.isOpen === false) return null;
  return (
    <TessaroFilterProvider {...props}>
      <div className={styles.bar}>
        <FilterSortingChip />
        <FilterTokenChips />
        <FilterPropertyList />
        <Button $size="small" onPress={() => props.onChange({ ...EMPTY_FILTER_QUERY })}>
          {t("Reset")}
        </Button>
      </div>
    </TessaroFilterProvider>
  );
}
