import { useTranslation } from "react-i18next";
import { FilterOptionList } from "../../design-system/filter/editors/FilterOptionList.tsx";
import type { FilterValueEditorProps } from "../../design-system/filter/FilteringProperty.ts";
import { ReadingFailure } from "../../design-system/toasts/ReadingFailure.tsx";
import { useVouchers } from "../records/useVouchers.ts";

/** Filters a list by any voucher of the business, also one that is no longer offered. */
export function VoucherFilterInput(props: FilterValueEditorProps) {
  const { t } = useTranslation();
  const { getVoucherOptions, optionStatus, error, refetch } = useVouchers({ filter: "none" });
  return (
    <FilterOptionList
      {...props}
      aria-label={t("Voucher")}
      options={getVoucherOptions()}
      searchLabel={t("SearchVoucher")}
      isLoading={optionStatus === "loading"}
    >
      <ReadingFailure failure={error} onRetry={refetch} />
    </FilterOptionList>
  );
}
