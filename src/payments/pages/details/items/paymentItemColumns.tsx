// The columns of a payment's items, for both generations of records.

import type { TFunction } from "i18next";
import type { PaymentItem } from "../../../../../contracts/records/Payment.ts";
import { buildCatalogueDetailsLink } from "../../../../core/addresses/catalogueLinks.ts";
import { formatMoney } from "../../../../core/money/formatMoney.ts";
import { Badge } from "../../../../design-system/badges/Badge.tsx";
import { IconButton } from "../../../../design-system/buttons/IconButton.tsx";
import { LinkCell } from "../../../../design-system/collection/cells/LinkCell.tsx";
import type { ColumnDefinition } from "../../../../design-system/collection/table/ColumnDefinition.ts";
import type { ColumnSketch } from "../../../../design-system/collection/table/describeColumns.tsx";
import { describeColumns } from "../../../../design-system/collection/table/describeColumns.tsx";
import { Icon } from "../../../../design-system/icons/Icon.tsx";
import { ITEM_PURPOSE_BADGES } from "../../../records/paymentBadges.ts";
import { translateItemName, translateName } from "../../../records/paymentTexts.ts";
import type { PaymentItemRow } from "../createPaymentDetailsStore.ts";

type Sketch = ColumnSketch<PaymentItemRow>;

/**
 * currency goes to formatMoney for every amount. onItemOpen gets the whole row, whose index is how
 * the dialog finds the item.
 */
interface ItemColumnsInput {
  t: TFunction;
  currency: string;
  onItemOpen: (row: PaymentItemRow) => void;
}

/**
 * The columns for newer records. The first opens the item and is a finished definition; the rest
 * are sketches that describeColumns completes. The item's name opens the same dialog as the
 * button.
 */
export function getPaymentItemColumns({ t, currency, onItemOpen }: ItemColumnsInput) {
  // Fixed at 48 by equal size, minimum and maximum, and neither sortable nor open to header
  // customisation, since it holds only a button.
  const open: ColumnDefinition<PaymentItemRow> = {
    id: "id",
    size: 48,
    minSize: 48,
    maxSize: 48,
    enableSorting: false,
    meta: { customisableHeader: false },
    cell: ({ item }) => (
      <IconButton
        iconName="expand"
        $size="small"
        aria-label={t("ItemDetails")}
        onPress={() => onItemOpen(item)}
      />
    ),
  };
  const others = describeColumns<PaymentItemRow>([
    {
      id: "type",
      header: t("Item"),
      icon: "catalogue",
      size: 280,
      // text gives the plain wording of a cell and cell its rendering; both use translateItemName,
      // so they can't disagree on the name.
      text: ({ name }) => translateItemName(name),
      cell: ({ item }) => (
        <LinkCell
          label={translateItemName(item.name)}
          icon={<Icon iconName="package" size="xsmall" />}
          onPress={() => onItemOpen(item)}
        />
      ),
    },
    {
      id: "purpose",
      header: t("Purpose"),
      icon: "tag",
      size: 170,
      // The text is the raw purpose id, while the cell shows its badge. An item without a purpose
      // gets a dash.
      text: ({ purposeId }) => purposeId,
      cell: ({ item: { purposeId } }) => (purposeId ? <Badge {...ITEM_PURPOSE_BADGES[purposeId]} /> : "-"),
    },
    {
      id: "variant",
      header: t("Variant"),
      icon: "tag",
      size: 130,
      text: ({ variantName }) => variantName,
    },
    ...describePriceAndQuantity(t, currency),
    {
      id: "discounts",
      header: t("Discounts"),
      size: 130,
      icon: "discount",
      // Two discounts give "A, B". Without a discount list the optional chaining gives undefined,
      // not an empty string.
      text: ({ discounts }) =>
        discounts?.map(({ discountName }) => translateName(t, discountName)).join(", "),
    },
    {
      id: "subtotal",
      header: t("Subtotal"),
      icon: "total",
      size: 135,
      ...money(currency, (item) => item.subtotal),
    },
    {
      id: "total",
      header: t("Total"),
      icon: "total",
      size: 120,
      ...money(currency, (item) => item.totalExcludingTax),
    },
    {
      id: "totalDiscountAmount",
      header: t("TotalDiscountAmount"),
      icon: "discount",
      size: 250,
      ...money(currency, (item) => item.totalDiscountAmount),
    },
  ]);
  return [open, ...others];
}

/**
 * The columns for legacy records. The discount is worked out here from a rate and a fixed amount,
 * either of which may be missing: a unit price of 80 with a rate of 10 and an amount of 5 gives 80
 * × 10 / 100 + 5 = 13. The total comes from item.total, whereas the newer columns read
 * totalExcludingTax.
 */
export const getLegacyPaymentItemColumns = ({ t, currency }: ItemColumnsInput) =>
  describeColumns<PaymentItemRow>([
    { id: "type", header: t("Name"), icon: "id", size: 300, ...CATALOGUE_LINK },
    ...describePriceAndQuantity(t, currency),
    {
      id: "totalDiscountAmount",
      header: t("Discount"),
      icon: "discount",
      ...money(
        currency,
        ({ unitPrice = 0, discountRate = 0, discountAmount = 0 }) =>
          (unitPrice * discountRate) / 100 + discountAmount,
      ),
    },
    {
      id: "total",
      header: t("Total"),
      icon: "total",
      size: 120,
      ...money(currency, (item) => item.total),
    },
  ]);

/**
 * Needs no onItemOpen, because its rows lead to the catalogue rather than to the item dialog.
 */
export const getLegacyCommissionColumns = ({ t, currency }: Omit<ItemColumnsInput, "onItemOpen">) =>
  describeColumns<PaymentItemRow>([
    {
      id: "classification",
      header: t("CatalogueType"),
      icon: "catalogue",
      text: (item) => item.classification,
    },
    { id: "id", header: t("CatalogueId"), icon: "id", size: 300, ...CATALOGUE_LINK },
    { id: "total", header: t("Total"), icon: "total", ...money(currency, (item) => item.total) },
    {
      id: "commsValue",
      header: t("CommissionValue"),
      icon: "commission",
      size: 190,
      // The type decides how the same number reads: 12 is "12%" for a percentage and an amount of
      // money otherwise. A missing value counts as 0 in both cases.
      text: ({ commsType, commsValue = 0 }) =>
        commsType === "percentage" ? `${commsValue}%` : formatMoney(commsValue, currency),
    },
    {
      id: "totalComms",
      header: t("TotalCommission"),
      icon: "commission",
      size: 190,
      ...money(currency, (item) => item.totalComms),
    },
  ]);

/**
 * Shared by both legacy sets, which spread it into a column of their own id and header. They may
 * use it above its declaration only because they are functions called after the module has loaded.
 */
const CATALOGUE_LINK: Pick<Sketch, "text" | "cell"> = {
  text: ({ name }) => name,
  cell({ item: { id, name, classification } }) {
    // An empty or missing id is passed as a dash. If no address comes back, the cell falls back to
    // the plain name, or a dash without one.
    const href = buildCatalogueDetailsLink({ type: classification, id: id || "-" });
    return href ? <LinkCell label={name || "-"} href={href} /> : name || "-";
  },
};

/**
 * Spread into both generations of payment columns, so a change here shows in each.
 */
const describePriceAndQuantity = (t: TFunction, currency: string): Sketch[] => [
  {
    id: "unitPrice",
    header: t("unitPrice"),
    icon: "balance",
    size: 130,
    ...money(currency, (item) => item.unitPrice),
  },
  {
    id: "quantity",
    header: t("Quantity"),
    icon: "quantity",
    size: 120,
    // Unlike the money columns, a missing quantity stays undefined here and isn't turned into 0.
    value: ({ quantity }) => quantity,
    text: ({ quantity }) => quantity?.toString(),
  },
];

/**
 * Builds the value and text of a money column from one reader, so the number and its wording come
 * from the same field. value turns a missing amount into 0, while text hands it to formatMoney as
 * it is, so a missing amount isn't passed off as zero there.
 */
const money = (currency: string, read: (item: PaymentItem) => number | undefined) => ({
  value: (item: PaymentItem) => read(item) ?? 0,
  text: (item: PaymentItem) => formatMoney(read(item), currency),
});

/**
 * The index is fixed here, before the table can sort the rows, and must remain the place in
 * payment.items: the item dialog and the commission editor use it to find the item again. A
 * missing list gives no rows.
 */
export const toItemRows = (items: readonly PaymentItem[] = []): PaymentItemRow[] =>
  items.map((item, index) => ({ ...item, index }));

/**
 * Keyed by place, not by catalogue id, because a payment may hold the same catalogue item twice
 * and an id may be missing.
 */
export const getItemRowKey = ({ index }: PaymentItemRow) => String(index);
