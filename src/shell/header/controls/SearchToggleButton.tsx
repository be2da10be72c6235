/*
 * Draws the search button of a header, but only while the search box is folded and the page gives
 * a way to open it.
 */
import { useTranslation } from "react-i18next";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import type { QuickControlsProps } from "./QuickControlsProps.ts";

export type SearchToggleButtonProps = Pick<QuickControlsProps, "isSearchBoxExpanded" | "onSearchBoxExpand">;

/** Opens the page's search, which closes itself. */
export function SearchToggleButton({ isSearchBoxExpanded, onSearchBoxExpand }: SearchToggleButtonProps) {
  const { t } = useTranslation();
  // A page without search passes no handler and so gets no button.
  if (isSearchBoxExpanded || !onSearchBoxExpand) return null;
  return (
    <IconButton extraTouchPadding iconName="search" aria-label={t("Search")} onPress={onSearchBoxExpand} />
  );
}
