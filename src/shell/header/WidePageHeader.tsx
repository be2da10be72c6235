/*
 * Builds every part of the header once, then lets the rows of the chosen form decide which of them
 * show and where. The page holds the search's open state and flips it through `onSearchBoxExpand`;
 * only whether an opened search takes the focus is remembered here. Parts that are empty drop out,
 * and a row with none left is not drawn.
 */
import clsx from "clsx";
import { Fragment, type ReactNode, useState } from "react";
import { useAuth } from "../../core/auth/AuthContext.ts";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { Breadcrumbs } from "../../design-system/breadcrumbs/Breadcrumbs.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import { GuestControls } from "./controls/GuestControls.tsx";
import { QuickControls } from "./controls/QuickControls.tsx";
import { QuickControlsRow } from "./controls/QuickControlsRow.tsx";
import { HEADER_FORMS, type HeaderForm, type HeaderPart } from "./HEADER_FORMS.ts";
import { HeaderSearch } from "./HeaderSearch.tsx";
import { HeaderTitle } from "./HeaderTitle.tsx";
import type { PageHeaderProps } from "./PageHeaderProps.ts";
import styles from "./WidePageHeader.module.css";

/** The header on medium and large screens, in the form of its variant. */
export function WidePageHeader(props: PageHeaderProps) {
  const { variant = "default", title, description, breadcrumbs, onNavigateBack, searchBoxProps } = props;
  const { isSearchBoxExpanded = false, onSearchBoxExpand } = props;
  const { isLargeScreen } = useTessaroScreenBreakpoint();
  // Whoever opens the search wants to type; one that was open before the page takes no focus.
  const [hasBeenClosed, setHasBeenClosed] = useState(!isSearchBoxExpanded);
  // Setting state while drawing makes React draw again at once, before the children; the check of
  // `hasBeenClosed` ends that after one round. A search open at first starts with false and takes
  // no focus. Once it has been closed this turns true for good, and the next opening takes the
  // focus.
  if (!isSearchBoxExpanded && !hasBeenClosed) setHasBeenClosed(true);
  const form: HeaderForm = HEADER_FORMS[variant];
  const { rows, isSearchOpen = false } = form;
  // Compared with false, so that any other state, such as one not yet known, keeps the member's
  // controls.
  const isSignedOut = useAuth().isAuthenticated === false;
  // All three are given the same props below, so a change to those must suit each of them.
  const Controls = isSignedOut ? GuestControls : isLargeScreen ? QuickControlsRow : QuickControls;

  // A part that the form does not name is built but never shown, such as `dateRange` in the
  // default form. The title line also stands without a title when there is a way back. Where the
  // search always shows, `searchBoxProps` decides whether there is one; elsewhere the page's flag
  // does, even without those props.
  const parts: Record<HeaderPart, ReactNode> = {
    breadcrumbs: breadcrumbs && <Breadcrumbs {...breadcrumbs} />,
    title: (title || onNavigateBack) && <HeaderTitle {...props} {...form} />,
    description: description && <Text $colorTheme="subtle">{description}</Text>,
    search: (isSearchOpen ? searchBoxProps : isSearchBoxExpanded) && (
      <HeaderSearch
        searchBoxProps={searchBoxProps}
        isUnderlined={isLargeScreen}
        autoFocus={hasBeenClosed && !isSearchOpen}
        onCollapse={isSearchOpen ? undefined : onSearchBoxExpand}
      />
    ),
    controls: (
      <div className={styles.controls}>
        <Controls
          isSearchBoxExpanded={isSearchOpen || isSearchBoxExpanded}
          onSearchBoxExpand={onSearchBoxExpand}
          controlsSlot={variant === "default" && props.controlsSlot}
        />
      </div>
    ),
    actions: props.actionsSlot,
    dateRange: props.dateRange,
    errorBanner: props.errorBanner,
  };
  // Leaves empty parts out of the list altogether, so that its length tells whether a side has
  // anything to show. The fragment carries the key without adding an element to the layout.
  const draw = (side: readonly HeaderPart[]) =>
    side.flatMap((part) => (parts[part] ? <Fragment key={part}>{parts[part]}</Fragment> : []));

  return (
    <header className={clsx(styles.header, isLargeScreen && styles.large)}>
      {rows.map((row) => {
        // With neither description nor actions both lists of the default form's second row are
        // empty, and the row goes. A row with `controls` stays, as that part is never empty.
        const start = draw(row.start);
        const end = draw(row.end ?? []);
        // The first part serves as the key, so no two rows of a form may begin with the same one,
        // and `start` may not be empty.
        return (
          start.length + end.length > 0 && (
            <div key={row.start[0]} className={clsx(styles.row, row.isStrip && styles.strip)}>
              {start.length > 0 && <div className={styles.start}>{start}</div>}
              {end.length > 0 && <div className={styles.end}>{end}</div>}
            </div>
          )
        );
      })}
    </header>
  );
}
