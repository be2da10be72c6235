/*
 * Draws the phone's header and keeps for itself whether the search is open. An open search
 * replaces the way back, title, count, actions and search button, and closing it brings them back.
 * Error banner and date range lie below the row and stay in either state. The page's
 * `isSearchBoxExpanded` and `onSearchBoxExpand` are not read here.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { LateBreadcrumbSelect } from "../../design-system/breadcrumbs/LateBreadcrumbSelect.tsx";
import { IconButton } from "../../design-system/buttons/IconButton.tsx";
import { Icon } from "../../design-system/icons/Icon.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import { HeaderCount } from "./HeaderCount.tsx";
import { HeaderSearch } from "./HeaderSearch.tsx";
import type { PageHeaderProps } from "./PageHeaderProps.ts";
import { SmallHeaderLead } from "./SmallHeaderLead.tsx";
import styles from "./SmallPageHeader.module.css";

/** The header on phones: one row, which an open search has to itself. */
export function SmallPageHeader(props: PageHeaderProps) {
  const { title, iconName, iconSlot, searchBoxProps } = props;
  const { t } = useTranslation();
  // The value counts only at the first drawing; a text that the page sets later does not open the
  // search. "open" and "openedByHand" look alike, but only the second takes the focus, so a page
  // that arrives with a text does not call up the keyboard.
  const [search, setSearch] = useState<"closed" | "open" | "openedByHand">(
    searchBoxProps?.value ? "open" : "closed",
  );
  // Both conditions matter: if the page stops passing `searchBoxProps`, the title row returns even
  // though the state still says open. The actions wait for a title, so a header without one shows
  // none.
  return (
    <header className={styles.header}>
      <div className={styles.row}>
        {searchBoxProps && search !== "closed" ? (
          <HeaderSearch
            searchBoxProps={searchBoxProps}
            autoFocus={search === "openedByHand"}
            onCollapse={() => setSearch("closed")}
          />
        ) : (
          <>
            <SmallHeaderLead onNavigateBack={props.onNavigateBack} />
            <div className={styles.title}>
              {iconSlot ?? <Icon iconName={iconName} size="small" />}
              <div className={styles.texts}>
                <Heading {...props} />
                <HeaderCount {...props} textPreset="h5" />
              </div>
            </div>
            {title && props.actionsSlot}
            {searchBoxProps && (
              <IconButton
                extraTouchPadding
                iconName="search"
                aria-label={t("Search")}
                onPress={() => setSearch("openedByHand")}
              />
            )}
          </>
        )}
      </div>
      {(props.errorBanner || props.dateRange) && (
        <div className={styles.below}>
          {props.errorBanner}
          {props.dateRange}
        </div>
      )}
    </header>
  );
}

/** There is no room for breadcrumbs, but the title can lead to the page's neighbours as the last of them does. */
function Heading({ title, breadcrumbs }: PageHeaderProps) {
  // `at(-1)` gives undefined for an empty list, and the empty object then leaves `options`
  // undefined, as it does without breadcrumbs. With options the title becomes a select and is not
  // clamped; a plain one is cut after two lines.
  const { options } = breadcrumbs?.items.at(-1) ?? {};
  // An element is passed on untouched, so it gets neither the heading role nor the select.
  if (typeof title !== "string") return title;
  return (
    <Text $preset="h5" $clampTextRow={options ? undefined : 2} role="heading" aria-level={1}>
      {options ? <LateBreadcrumbSelect options={options} label={title} /> : title}
    </Text>
  );
}
