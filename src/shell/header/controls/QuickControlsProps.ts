import type { ReactNode } from "react";

/** What a page's header hands on to the controls in it. */
export interface QuickControlsProps {
  isSearchBoxExpanded: boolean;
  onSearchBoxExpand?: (() => void) | undefined;
  /** The page's own controls. */
  controlsSlot?: ReactNode;
}
