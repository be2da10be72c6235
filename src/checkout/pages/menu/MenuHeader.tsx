import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { CheckoutSettingsDropdown } from "../CheckoutSettingsDropdown.tsx";
import { CHECKOUT_SEARCH_CONTEXT } from "../store/CheckoutData.ts";
import { useCheckoutActions, useCheckoutStore } from "../store/useCheckoutStore.ts";

const { CATALOGUE } = CHECKOUT_SEARCH_CONTEXT;

export function MenuHeader() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const actions = useCheckoutActions();
  const { searchText, isSearchBoxExpanded } = useCheckoutStore((state) => state.searchStates.catalogue);
  const [box, setBox] = useState({ typed: searchText, searchText });
  // "Clear filters" empties the box too.
  if (box.searchText !== searchText) setBox({ typed: searchText && box.typed, searchText });

  function reset() {
    setBox({ typed: "", searchText });
    actions.onSearchBoxReset(CATALOGUE);
  }

  return (
    <PageHeader
      title={t("Menu")}
      onNavigateBack={() => void navigate(ROUTES.CHECKOUT_CARTS)}
      controlsSlot={<CheckoutSettingsDropdown />}
      isSearchBoxExpanded={isSearchBoxExpanded}
      onSearchBoxExpand={() => {
        // A closed box must not go on hiding tiles.
        if (isSearchBoxExpanded) reset();
        actions.onSearchBoxExpanded(CATALOGUE);
      }}
      searchBoxProps={{
        "aria-label": t("SearchCatalogues"),
        placeholder: t("SearchFieldd", { field: t("Catalogue") }),
        value: box.typed,
        debounceTime: 300,
        onChange: (typed) => setBox({ typed, searchText }),
        onDebouncedChange: (text) => actions.onSearchTextChanged(CATALOGUE, text),
        onResetSearch: reset,
      }}
    />
  );
}
