// The items of a credit, to read and to correct.
import type { TFunction } from "i18next";
import type { CustomerCreditItem } from "../../../../contracts/records/Redeemables.ts";
import { standsForMoney } from "../../../../rules/redeemables.ts";
import { FormDecimalCell } from "../../../design-system/collection/cells/FormDecimalCell.tsx";
import { FormNumberCell } from "../../../design-system/collection/cells/FormNumberCell.tsx";
import { ReadonlyNumberCell } from "../../../design-system/collection/cells/NumberCell.tsx";
import type { ColumnDefinition } from "../../../design-system/collection/table/ColumnDefinition.ts";
import { formatUnitPrice, nameCreditItem } from "../../records/redeemables/redeemableFacts.ts";

/**
 * Every column here is about one item of a credit.
 */
type ItemColumn = ColumnDefinition<CustomerCreditItem>;

/** What the item is. */
const buildNamingColumns = (t: TFunction, variantHeader: string): [ItemColumn, ...ItemColumn[]] => [
  { id: "name", header: t("Name"), cell: ({ item }) => nameCreditItem(item, t) },
  { id: "type", header: t("Type"), size: 120, cell: ({ item }) => (item.type ? t(item.type) : "-") },
  { id: "variantName", header: variantHeader, size: 140, cell: ({ item }) => item.variantName || "-" },
];

/** The counts come right after the name, as the preview has room for little more. */
export function buildStaticCreditItemColumns(t: TFunction, currency: string | undefined): ItemColumn[] {
  // The tuple type of buildNamingColumns promises at least one column, so `name` is never
  // undefined. Taking it apart allows the counts to be placed between the name and the type and
  // variant.
  const [name, ...kind] = buildNamingColumns(t, t("Variant"));
  return [
    { ...name, size: 150 },
    { id: "count", header: t("RemainingQuantity"), size: 120, cell: ReadonlyNumberCell },
    { id: "ori_count", header: t("TotalQuantity"), size: 110, cell: ReadonlyNumberCell },
    ...kind,
    {
      id: "unit_p_amount",
      header: t("UnitPrice"),
      size: 140,
      // The currency passed in goes along with the item, and may be undefined.
      cell: ({ item }) => formatUnitPrice(item, currency),
    },
  ];
}

interface EditedItems {
  currency: string | undefined;
  /** What stands for its money is no field. */
  isCreditPackage: boolean;
}

/**
 * Unlike the static columns, these keep the naming columns together and put the fields after them.
 * The cells for input need a surrounding form that holds the items.
 */
export function buildEditableCreditItemColumns(
  t: TFunction,
  { currency, isCreditPackage }: EditedItems,
): ItemColumn[] {
  // "items" is the array in the form that the cells write to, so it has to match the form's own
  // field name.
  const field = { minSize: 150, meta: { isEditable: true, fieldArrayName: "items" } };
  // Both must hold. In a credit that is no package, an item that stands for money can be edited
  // like any other.
  const isMoney = (item: CustomerCreditItem) => isCreditPackage && standsForMoney(item);
  // Shared by both counts, so that they are locked or open together. The choice is made for each
  // row, which lets one table mix the two.
  const countCell: ItemColumn["cell"] = (context) =>
    isMoney(context.item) ? <ReadonlyNumberCell {...context} /> : <FormNumberCell {...context} />;
  return [
    ...buildNamingColumns(t, t("Variants")),
    {
      ...field,
      id: "unit_p_amount",
      header: t("UnitPrice"),
      // An item's own currency wins over the general one. With "SGD" on the item and "MYR" passed
      // in, the field shows SGD; an empty currency on the item falls back to MYR.
      cell: (context) =>
        isMoney(context.item) ? (
          formatUnitPrice(context.item, currency)
        ) : (
          <FormDecimalCell {...context} currency={context.item.unit_p_curr || currency} />
        ),
    },
    { ...field, id: "count", header: t("Quantity"), cell: countCell },
    { ...field, id: "ori_count", header: t("TotalQuantity"), cell: countCell },
  ];
}
