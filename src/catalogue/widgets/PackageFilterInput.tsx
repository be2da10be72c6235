import { useTranslation } from "react-i18next";
import { FilterOptionList } from "../../design-system/filter/editors/FilterOptionList.tsx";
import type { FilterValueEditorProps } from "../../design-system/filter/FilteringProperty.ts";
import { ReadingFailure } from "../../design-system/toasts/ReadingFailure.tsx";
import { usePackages } from "../records/usePackages.ts";

/** Filters a list by any package of the business, also one that is no longer offered. */
export function PackageFilterInput(props: FilterValueEditorProps) {
  const { t } = useTranslation();
  const { packageOptions, optionStatus, error, refetch } = usePackages({ filter: "none" });
  return (
    <FilterOptionList
      {...props}
      aria-label={t("Package")}
      options={packageOptions}
      searchLabel={t("SearchPackage")}
      isLoading={optionStatus === "loading"}
    >
      <ReadingFailure failure={error} onRetry={refetch} />
    </FilterOptionList>
  );
}
