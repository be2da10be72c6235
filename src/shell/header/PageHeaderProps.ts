import type { ReactNode } from "react";
import type { BreadcrumbsProps } from "../../design-system/breadcrumbs/Breadcrumbs.tsx";
import type { IconName } from "../../design-system/icons/ICON_REGISTRY.ts";
import type { SearchBoxProps } from "../../design-system/search/SearchBox.tsx";
import type { CollectionCount } from "./CountPopover.tsx";
import type { HeaderVariant } from "./HEADER_FORMS.ts";

export interface PageHeaderProps {
  /** The form on medium and large screens. */
  variant?: HeaderVariant | undefined;
  /** A text becomes the page's heading; an element is shown as it is. */
  title?: ReactNode;
  description?: ReactNode;
  iconName?: IconName | undefined;
  /** Any element in place of the icon. */
  iconSlot?: ReactNode;
  breadcrumbs?: BreadcrumbsProps | undefined;
  /** Where the back button leads. Without it only small screens have one, which goes to the page before. */
  onNavigateBack?: (() => void) | undefined;
  /** The page's own buttons. */
  actionsSlot?: ReactNode;
  /** More controls among those of the dashboard; default form. */
  controlsSlot?: ReactNode;
  searchBoxProps?: SearchBoxProps | undefined;
  /** These two are for medium and large screens; small ones open and close the search themselves. */
  isSearchBoxExpanded?: boolean | undefined;
  /** Opens the search, or closes it. */
  onSearchBoxExpand?: (() => void) | undefined;
  /** How many of the page's records there are. */
  collectionCount?: CollectionCount | undefined;
  isCollectionCountLoading?: boolean | undefined;
  /** Chooses the period of a page of figures. */
  dateRange?: ReactNode;
  errorBanner?: ReactNode;
}
