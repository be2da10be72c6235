import { useTranslation } from "react-i18next";
import { SearchBox, type SearchBoxProps } from "../../design-system/search/SearchBox.tsx";
import { StandaloneSearchBox } from "../../design-system/search/StandaloneSearchBox.tsx";
import styles from "./HeaderSearch.module.css";

export interface HeaderSearchProps {
  /** Without them the box keeps its text to itself. */
  searchBoxProps: SearchBoxProps | undefined;
  isUnderlined?: boolean;
  /** Somebody has just opened it, to type. */
  autoFocus?: boolean;
  /** Follows the page's `onResetSearch` where there was a text. */
  onCollapse: (() => void) | undefined;
}

export function HeaderSearch({ searchBoxProps, isUnderlined, autoFocus, onCollapse }: HeaderSearchProps) {
  const { t } = useTranslation();
  const look = { variant: "inline", $showUnderline: isUnderlined, onCollapseSearch: onCollapse } as const;
  return (
    <search className={styles.search}>
      {searchBoxProps ? (
        <SearchBox
          aria-label={t("Search")}
          placeholder={t("Search...")}
          autoFocus={autoFocus}
          {...searchBoxProps}
          {...look}
        />
      ) : (
        <StandaloneSearchBox {...look} />
      )}
    </search>
  );
}
