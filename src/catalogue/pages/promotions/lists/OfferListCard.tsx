/*
 * Draws the card of a discount or voucher in its list. It looks the type up in the shared options
 * to find a label and, if asked, an icon, then leaves the layout to CatalogueCardContent.
 */
import { useTranslation } from "react-i18next";
import type { Offer } from "../../../../../contracts/records/Voucher.ts";
import { DISCOUNT_TYPE_OPTIONS } from "../../../records/offerOptions.ts";
import { CatalogueCardCell } from "../../../widgets/CatalogueCardCell.tsx";
import {
  CatalogueCardContent,
  type CatalogueCardContentProps,
} from "../../../widgets/CatalogueCardContent.tsx";

export interface OfferListCardProps extends Pick<CatalogueCardContentProps, "options"> {
  offer: Offer;
  /** Each type has an icon of its own. */
  hasTypeIcon?: boolean;
}

export function OfferListCard({ offer, options, hasTypeIcon }: OfferListCardProps) {
  const { t } = useTranslation();
  const { name, imageUrl, colorCode, status, description, tags, type } = offer;
  // A type that is not among the options leaves row undefined; the card then shows the raw type in
  // place of a label.
  const row = DISCOUNT_TYPE_OPTIONS.find(({ value }) => value === type);
  const icon = hasTypeIcon ? row : undefined;
  // The key is needed because the cell is passed on inside an array.
  const typeCell = (
    <CatalogueCardCell key="type" iconName={icon?.iconName ?? "category"} iconColor={icon?.color}>
      {row ? t(row.i18nLabel) : type}
    </CatalogueCardCell>
  );
  // The type cell is dropped for an offer with no type, or when the type column is explicitly
  // hidden. A visibility that was never set counts as visible.
  return (
    <CatalogueCardContent
      imageUrl={imageUrl}
      colorCode={colorCode}
      status={status}
      description={description}
      tags={tags}
      options={options}
      name={name || "-"}
      cells={type && options?.columnVisibility?.type !== false ? [typeCell] : []}
    />
  );
}
