import clsx from "clsx";
import { useState } from "react";
import { useKeyboard } from "react-aria/useKeyboard";
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { SearchBox } from "../../../design-system/search/SearchBox.tsx";
import { useCustomerSearch } from "../../records/useCustomerSearch.ts";
import type { CustomerSummary } from "../../records/useCustomers.ts";
import styles from "./CustomerSearchList.module.css";
import { CustomerSearchResults } from "./CustomerSearchResults.tsx";

export interface CustomerSearchListProps {
  onCustomerSelected: (customer: CustomerSummary) => void;
  onCreateCustomerPressed: () => void;
}

/** Finds a customer by name, phone number or e-mail, or among the recent ones. Fills its parent. */
export function CustomerSearchList({ onCustomerSelected, onCreateCustomerPressed }: CustomerSearchListProps) {
  const { t } = useTranslation();
  const { isTouchScreen } = useTessaroScreenBreakpoint();
  const [text, setText] = useState("");
  const [isScrolled, setScrolled] = useState(false);
  const [list, setList] = useState<HTMLElement | null>(null);
  const search = useCustomerSearch(text);

  const { keyboardProps } = useKeyboard({
    onKeyDown(event) {
      const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
      if (!step) return;
      event.preventDefault();
      const rows = Array.from(list?.querySelectorAll("button") ?? []);
      rows[rows.findIndex((row) => row.matches(":focus")) + step]?.focus();
    },
  });

  return (
    <div {...keyboardProps} className={styles.search}>
      <SearchBox
        autoFocus={!isTouchScreen}
        aria-label={t("SearchCustomers")}
        placeholder={t("SearchCustomers")}
        value={text}
        onChange={setText}
        className={clsx(styles.box, isScrolled && styles.raised)}
        actions={
          <SolidButton
            $size="small"
            iconName="add"
            aria-label={t("CreateNewCustomer")}
            onPress={onCreateCustomerPressed}
          />
        }
      />
      <div
        ref={setList}
        className={styles.list}
        onScroll={({ currentTarget }) => setScrolled(currentTarget.scrollTop > 0)}
      >
        <CustomerSearchResults
          search={search}
          text={text}
          list={list}
          onClear={() => setText("")}
          onSelect={(customer) => {
            search.onCustomerSelected(customer);
            onCustomerSelected(customer);
          }}
        />
      </div>
    </div>
  );
}
