/*
 * Draws the value editor of a customer filter. The typed text feeds the customer search, and the
 * options that come back fill the list. Choosing one hands its data to the search hook, reaching
 * the end of the list asks for more, and a failed reading is shown with a way to retry.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { FilterOptionList } from "../../../design-system/filter/editors/FilterOptionList.tsx";
import type { FilterValueEditorProps } from "../../../design-system/filter/FilteringProperty.ts";
import { Loader } from "../../../design-system/loader/Loader.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { useCustomerSearch } from "../../records/useCustomerSearch.ts";

/** One letter finds half of all customers. */
const SHORTEST_SEARCH = 2;

/** Filters a list by a customer: a recent one, or one that is searched for. */
export function CustomerFilterInput(props: FilterValueEditorProps) {
  const { t } = useTranslation();
  const [text, setText] = useState("");
  // Spaces count too: "A" has length 1 and is held back, "An" has 2 and is searched for.
  const isSearching = text.length >= SHORTEST_SEARCH;
  // The hook has to run on each render, so a text that is too short goes in as an empty one.
  const search = useCustomerSearch(isSearching ? text : "");
  const { customerOptions, isLoading, showRecentCustomers } = search;
  return (
    <FilterOptionList
      {...props}
      aria-label={t("Customer")}
      options={customerOptions}
      searchLabel={t("SearchCustomer")}
      onSearch={setText}
      onEndReached={search.loadMore}
      onChosen={({ data }) => search.onCustomerSelected(data)}
      isLoading={isLoading}
      caption={
        !isLoading && showRecentCustomers && customerOptions.length > 0 ? t("RecentCustomers") : undefined
      }
      noResultsMessage={isSearching ? undefined : t("TypeToSearch")}
    >
      {search.isFetchingNextPage && <Loader size="small" />}
      <ReadingFailure failure={search.error} onRetry={search.retry} />
    </FilterOptionList>
  );
}
