/*
 * Builds the columns shared by the discount and voucher lists, then lets toColumns finish them
 * with the list's tools.
 */
import type { Offer } from "../../../../../contracts/records/Voucher.ts";
import type { IconName } from "../../../../design-system/icons/ICON_REGISTRY.ts";
import type { ListTools } from "../../list/CatalogueList.ts";
import {
  type CatalogueColumn,
  colorColumn,
  descriptionColumn,
  nameColumn,
  referenceColumn,
  statusColumn,
  tagsColumn,
  toColumns,
} from "../../list/catalogueColumns.tsx";

/** Of discounts and of vouchers. Their descriptions are plain text, and their files leave a missing value empty. */
export function buildOfferColumns<Item extends Offer>(tools: ListTools<Item>, iconName: IconName) {
  // The spread comes first, so the plain read replaces the one descriptionColumn brings.
  const columns: CatalogueColumn<Item>[] = [
    nameColumn(tools, iconName),
    { ...descriptionColumn<Item>(), read: (offer) => offer.description },
    statusColumn(),
    tagsColumn((offer) => offer.tags),
    colorColumn(),
  ];
  // The reference column stays outside the mapping and so keeps its own export.
  return toColumns(tools, [
    referenceColumn(tools),
    ...columns.map((column) => ({
      ...column,
      // Null and undefined are exported as empty text, while 0 would still come out as "0".
      exportCell: (offer: Item) => String(column.read(offer) ?? ""),
    })),
  ]);
}
