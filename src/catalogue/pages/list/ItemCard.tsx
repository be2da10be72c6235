/*
 * Turns a record and its facts into the content of a card. Facts are filtered before they are
 * drawn, so one that is dropped leaves no empty cell behind.
 */
import type { ReactNode } from "react";
import type { CatalogueItem } from "../../../../contracts/records/CatalogueItem.ts";
import { readHtmlAsLine } from "../../../core/values/htmlTexts.ts";
import type { CardOptions } from "../../../design-system/collection/table/CollectionForm.ts";
import type { IconName } from "../../../design-system/icons/ICON_REGISTRY.ts";
import { CatalogueCardCell } from "../../widgets/CatalogueCardCell.tsx";
import { CatalogueCardContent } from "../../widgets/CatalogueCardContent.tsx";

/**
 * Column ids must not repeat within `facts`, as they serve as React keys.
 */
export interface ItemCardProps {
  item: CatalogueItem;
  /**
   * Only an explicit false in `columnVisibility` hides a fact; a column it does not mention, or a
   * missing `columnVisibility`, counts as shown.
   */
  options: CardOptions;
  /** Each shows while it has something to say and its column is not hidden; 0 is something. */
  facts: [columnId: string, iconName: IconName, content: ReactNode][];
}

/** The card of a service, a product or a package. */
export const ItemCard = ({ item, options, facts }: ItemCardProps) => (
  <CatalogueCardContent
    name={item.name || "-"}
    imageUrl={item.imageUrls?.[0]}
    colorCode={item.colorCode}
    status={item.status}
    description={readHtmlAsLine(item.description)}
    tags={item.tagsFull}
    options={options}
    cells={facts
      .filter(
        ([columnId, , content]) =>
          (content || content === 0) && options.columnVisibility?.[columnId] !== false,
      )
      .map(([columnId, iconName, content]) => (
        <CatalogueCardCell key={columnId} iconName={iconName}>
          {content}
        </CatalogueCardCell>
      ))}
  />
);
