/*
 * Hands the page's counts to `CountPopover`, with a translated explanation. It draws nothing where
 * the surrounding `PageAccessContext` denies the view, so a page without access does not give away
 * its figures.
 */
import { useContext } from "react";
import { useTranslation } from "react-i18next";
import type { TextPreset } from "../../design-system/typography/textAttributes.ts";
import { CountPopover } from "./CountPopover.tsx";
import { PageAccessContext } from "./PageAccessContext.ts";
import type { PageHeaderProps } from "./PageHeaderProps.ts";

export type HeaderCountProps = Pick<PageHeaderProps, "collectionCount" | "isCollectionCountLoading"> & {
  textPreset?: TextPreset;
};

/** Stands beside the title of a page that has a list. */
export function HeaderCount({
  collectionCount = {},
  isCollectionCountLoading,
  textPreset,
}: HeaderCountProps) {
  const { t } = useTranslation();
  const canView = useContext(PageAccessContext);
  // An empty object means no count, even while loading. A zero still shows: `{ loaded: 0, total:
  // 12 }` has keys.
  if (!canView || Object.keys(collectionCount).length === 0) return null;
  return (
    <CountPopover
      {...collectionCount}
      isLoading={isCollectionCountLoading}
      description={t("CollectionCountExplanation")}
      textPreset={textPreset}
    />
  );
}
