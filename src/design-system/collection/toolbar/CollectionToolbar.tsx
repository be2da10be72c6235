import clsx from "clsx";
import type { ReactNode } from "react";
import type { TessaroFilterProps } from "../../filter/FilterContext.ts";
import { TessaroFilter } from "../../filter/TessaroFilter.tsx";
import styles from "./CollectionToolbar.module.css";

export interface CollectionToolbarProps {
  /** "full-size-large" for list pages, "mobile" for phones, anything else inside other things. */
  variant?: string;
  /** A search box, mostly. */
  leftSlot?: ReactNode;
  actions?: ReactNode;
  /** These two are not shown on phones. */
  viewTabsSlot?: ReactNode;
  filterProps?: TessaroFilterProps;
}

/** Stands above a collection, with what is done to the whole of it. */
export function CollectionToolbar(props: CollectionToolbarProps) {
  const { variant, leftSlot, actions, viewTabsSlot, filterProps } = props;
  const isMobile = variant === "mobile";
  const isPage = variant === "full-size-large";
  return (
    <div
      className={clsx(
        styles.toolbar,
        (isMobile || isPage) && styles.inset,
        isPage && styles.page,
        isMobile && styles.phone,
      )}
    >
      {!isMobile && viewTabsSlot}
      <div className={styles.row}>
        {hasContent(leftSlot) && <div className={styles.left}>{leftSlot}</div>}
        <div className={styles.actions}>{actions}</div>
      </div>
      {!isMobile && filterProps && <TessaroFilter {...filterProps} />}
    </div>
  );
}

const hasContent = (slot: ReactNode) => Boolean(slot) && !(Array.isArray(slot) && slot.length === 0);
