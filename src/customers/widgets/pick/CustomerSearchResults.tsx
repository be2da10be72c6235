/*
 * Decides what stands under the search box: placeholders, one of two empty messages, or the rows
 * with whatever goes around them. The order of the checks matters, as each return relies on the
 * earlier cases being ruled out.
 */
import { useTranslation } from "react-i18next";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import { FailureBanner } from "../../../design-system/toasts/FailureBanner.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import type { useCustomerSearch } from "../../records/useCustomerSearch.ts";
import type { CustomerSummary } from "../../records/useCustomers.ts";
import styles from "./CustomerSearchList.module.css";
import { CUSTOMER_ROW_HEIGHT, CustomerSearchRows } from "./CustomerSearchRows.tsx";

export interface CustomerSearchResultsProps {
  search: ReturnType<typeof useCustomerSearch>;
  /** As typed. */
  text: string;
  /** What scrolls. */
  list: HTMLElement | null;
  onClear: () => void;
  onSelect: (customer: CustomerSummary) => void;
}

/**
 * These serve as React keys too, so they have to differ from each other.
 */
const ROWS_TO_COME = ["1", "2", "3", "4", "5", "6"];

export function CustomerSearchResults({ search, text, list, onClear, onSelect }: CustomerSearchResultsProps) {
  const { t } = useTranslation();
  const { customers, isError, isEmpty, isLoading, isFetchingNextPage } = search;

  // Asked before emptiness, so that placeholders show during loading whatever isEmpty says.
  if (isLoading) {
    return ROWS_TO_COME.map((row) => <Skeleton key={row} skeletonMinHeight={CUSTOMER_ROW_HEIGHT} />);
  }
  // A text of nothing but spaces counts as no text: there is no filter to quote and no button to
  // clear it.
  if (isEmpty && text.trim() === "") {
    return <EmptyState>{t("NoFieldFoundd", { field: t("Customers") })}</EmptyState>;
  }
  if (isEmpty) {
    const clear = (
      <Button $size="small" onPress={onClear}>
        {t("ClearSearch")}
      </Button>
    );
    return (
      <EmptyState actions={clear}>
        {t("NoFieldFoundWithFilterr", { field: t("customer"), filter: text })}
      </EmptyState>
    );
  }
  // A failure leaves the rows that are already there in place and puts the banner beneath them.
  // While isError holds, reaching the end asks for nothing, so a failed page is not requested
  // again by scrolling. During the fetch of a next page, a placeholder row takes the banner's
  // place.
  return (
    <>
      {search.showRecentCustomers && customers.length > 0 && (
        <Text $preset="pSmall" $colorTheme="subtle" className={styles.caption}>
          {t("RecentCustomers")}
        </Text>
      )}
      <CustomerSearchRows
        customers={customers}
        list={list}
        onSelect={onSelect}
        onEndReached={isError ? undefined : search.loadMore}
      />
      {isFetchingNextPage && <Skeleton skeletonMinHeight={CUSTOMER_ROW_HEIGHT} />}
      <FailureBanner
        failure={isError && !isFetchingNextPage && search.error}
        actions={
          <Button $size="small" onPress={() => void search.retry()}>
            {t("TryAgain")}
          </Button>
        }
      />
    </>
  );
}
