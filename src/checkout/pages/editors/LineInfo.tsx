/*
 * Shows the catalogue facts of a cart line and, for a package, a table of what it contains. The
 * facts come from getCatalogueItemInfo, with the line's own name as the fallback when the
 * catalogue gives none. The table works out a currency per row, so one package may mix prices in
 * several currencies. Nothing here changes the line.
 */
import { useTranslation } from "react-i18next";
import type { PackageItem } from "../../../../contracts/records/CataloguePackage.ts";
import type { CartItem } from "../../../../contracts/records/CheckoutCart.ts";
import { getCurrencySymbol } from "../../../../rules/currencies.ts";
import { formatAmount } from "../../../core/money/formatMoney.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { Text } from "../../../design-system/typography/Text.tsx";
import { TextContext } from "../../../design-system/typography/TextContext.tsx";
import { translateItemName } from "../../../payments/records/paymentTexts.ts";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import { getCatalogueItemInfo } from "../../records/lineEditing.ts";
import { Facts } from "../Facts.tsx";
import styles from "./editors.module.css";

export interface LineInfoProps {
  line: CartItem;
}

/** What the catalogue says about the item. */
export function LineInfo({ line }: LineInfoProps) {
  const { formatTime } = useTimeZone();
  // May come back empty, hence the optional reads below: a line without catalogue info still shows
  // its name, and a dash as its description.
  const info = getCatalogueItemInfo(line);
  // A line that is no package gets an empty list, and the RedeemableItems fact then receives false
  // instead of a table with headings and no rows.
  const contents = line.orvellaPackage?.items ?? [];
  return (
    <Facts
      imageUrl={info?.imageUrl}
      facts={[
        { i18nLabel: "Name", value: translateItemName(info?.name ?? line.name) },
        {
          i18nLabel: "Description",
          value: info?.description ? <TextContext markup={info.description} /> : "-",
        },
        {
          i18nLabel: "Description2",
          value: info?.description2 && <TextContext markup={info.description2} />,
        },
        { i18nLabel: "Brand", value: info?.brand, isNarrow: true },
        { i18nLabel: "Category", value: info?.category, isNarrow: true },
        { i18nLabel: "StockCount", value: info?.stockCount },
        {
          i18nLabel: "LastUpdatedAt",
          value: formatTime({ timestamp: info?.updatedAt, format: DATE_FORMAT.FRIENDLY_DATE_TIME_2 }),
        },
        { i18nLabel: "RedeemableItems", value: contents.length > 0 && <PackageContents items={contents} /> },
      ]}
    />
  );
}

/**
 * Each text is both the React key of its column and its translation key, so the three must stay
 * distinct and in the order of the cells below.
 */
const COLUMNS = ["Item", "Quantity", "Value"] as const;

function PackageContents({ items }: { items: readonly PackageItem[] }) {
  const { t } = useTranslation();
  const businessCurrency = useBusinessCurrency();
  // An item without a currency of its own, or with an empty one, takes that of the business. The
  // index is kept as place and used as the row key, since one package may list the same item
  // twice: two equal entries at the start get the keys 0 and 1. That is enough here because the
  // rows hold no state.
  const rows = items.map((item, place) => ({
    ...item,
    currency: item.unit_p_curr || businessCurrency,
    place,
  }));
  // A count that is left out shows as 0, and the variant name takes a second text in the cell only
  // when there is one. Symbol and amount are given the same row currency, so they cannot disagree.
  return (
    <table className={styles.contents}>
      <thead>
        <tr>
          {COLUMNS.map((column) => (
            <th key={column}>
              <Text $preset="subtitle">{t(column)}</Text>
            </th>
          ))}
        </tr>
      </thead>
      <tbody>
        {rows.map(({ place, name, variantName, count = 0, unit_p_amount, currency }) => (
          <tr key={place}>
            <td>
              <Text>{name || "-"}</Text>
              {variantName && <Text $preset="subtitle">{variantName}</Text>}
            </td>
            <td>
              <Text>{count}</Text>
            </td>
            <td>
              <Text>{getCurrencySymbol(currency) + formatAmount(unit_p_amount, currency)}</Text>
            </td>
          </tr>
        ))}
      </tbody>
    </table>
  );
}
