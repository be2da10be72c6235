/*
 * Joins a search box and its results, and holds the two things they share: the typed text and the
 * element that scrolls. Typing changes the text, the text drives the search hook, and the hook's
 * whole result goes down to the results.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { PickList } from "../../../design-system/search/PickList.tsx";
import { useCustomerSearch } from "../../records/useCustomerSearch.ts";
import type { CustomerSummary } from "../../records/useCustomers.ts";
import { CustomerSearchResults } from "./CustomerSearchResults.tsx";

export interface CustomerSearchListProps {
  onCustomerSelected: (customer: CustomerSummary) => void;
  onCreateCustomerPressed: () => void;
}

/** Finds a customer by name, phone number or e-mail, or among the recent ones. Fills its parent. */
export function CustomerSearchList({ onCustomerSelected, onCreateCustomerPressed }: CustomerSearchListProps) {
  const { t } = useTranslation();
  const [text, setText] = useState("");
  // State and not a ref object, because the rows need a new render once the element exists. It is
  // null on the first one.
  const [list, setList] = useState<HTMLElement | null>(null);
  const search = useCustomerSearch(text);

  return (
    <PickList
      label={t("SearchCustomers")}
      placeholder={t("SearchCustomers")}
      text={text}
      onTextChange={setText}
      listRef={setList}
      actions={
        <SolidButton
          $size="small"
          iconName="add"
          aria-label={t("CreateNewCustomer")}
          onPress={onCreateCustomerPressed}
        />
      }
    >
      <CustomerSearchResults
        search={search}
        text={text}
        list={list}
        onClear={() => setText("")}
        onSelect={(customer) => {
          // The search hook hears of the choice first, since the owner's callback may close the
          // dialog around this list.
          search.onCustomerSelected(customer);
          onCustomerSelected(customer);
        }}
      />
    </PickList>
  );
}
