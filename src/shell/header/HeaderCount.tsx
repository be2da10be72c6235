import { useTranslation } from "react-i18next";
import type { TextPreset } from "../../design-system/typography/textAttributes.ts";
import { CountPopover } from "./CountPopover.tsx";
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
  if (Object.keys(collectionCount).length === 0) return null;
  return (
    <CountPopover
      {...collectionCount}
      isLoading={isCollectionCountLoading}
      description={t("CollectionCountExplanation")}
      textPreset={textPreset}
    />
  );
}
