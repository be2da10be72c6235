// The columns that the catalogue's lists have in common. A list spreads one and overrides what it wants otherwise.
import type { PRICE_STRATEGY } from "../../../../contracts/catalogue.ts";
import type { Price } from "../../../../contracts/records/Price.ts";
import type { Service } from "../../../../contracts/records/Service.ts";
import type { TagLabel } from "../../../../contracts/records/Tag.ts";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { formatDurationText, parseDuration } from "../../../core/time/durations.ts";
import { readHtmlAsLine } from "../../../core/values/htmlTexts.ts";
import { Badge } from "../../../design-system/badges/Badge.tsx";
import { ReadonlyColorCell } from "../../../design-system/collection/cells/ColorCell.tsx";
import { LinkCell } from "../../../design-system/collection/cells/LinkCell.tsx";
import { TagsCell } from "../../../design-system/collection/cells/TagsCell.tsx";
import type { ColumnDefinition } from "../../../design-system/collection/table/ColumnDefinition.ts";
import type { IconName } from "../../../design-system/icons/ICON_REGISTRY.ts";
import { findLowestPrice } from "../../records/variantPrices.ts";
import { findStatusBadge } from "../../widgets/CATALOGUE_STATUS_BADGES.ts";
import type { ListedRecord, ListTools } from "./CatalogueList.ts";

type Value = string | number | boolean | null | undefined;

/**
 * A column before it is translated. `toColumns` makes the table's own definition of it and fills
 * in whatever is left out from `read`.
 */
export interface CatalogueColumn<Item> {
  id: string;
  i18nHeader: string;
  iconName: IconName;
  /** What it is sorted by, and what it shows and exports unless that is said; "-" stands for nothing. */
  read(item: Item): Value;
  cell?: ColumnDefinition<Item>["cell"];
  exportCell?(item: Item): string | number;
}

/**
 * Numbers pass unchanged, so 0 stays 0. Null, undefined and an empty text become "-", while false
 * becomes "false".
 */
const orDash = (value: Value) => (typeof value === "number" ? value : String(value ?? "") || "-");

/**
 * The strategy's stored value is itself the translation key.
 */
export const nameStrategy = ({ t }: Pick<ListTools<unknown>, "t">, strategy: PRICE_STRATEGY | undefined) =>
  strategy ? t(strategy) : "-";

export const writeDuration = (
  { t, language }: Pick<ListTools<unknown>, "t" | "language">,
  duration: string | undefined,
) => formatDurationText({ duration, t, locale: language });

/** About how many seconds it lasts, to sort by: as texts, "PT1H" would stand before "PT30M". */
export function measureDuration(duration: string | undefined): number | undefined {
  // A part that the duration does not name counts as 0; undefined would turn the whole sum into
  // NaN.
  const {
    years = 0,
    months = 0,
    weeks = 0,
    days = 0,
    hours = 0,
    minutes = 0,
    seconds = 0,
  } = parseDuration(duration);
  // A year is taken as 365 days and a month as 30, good enough for an order but not for a date.
  // "PT1H30M" gives (1 * 60 + 30) * 60 = 5400. A sum of 0 becomes undefined, so it counts as no
  // value and not as the shortest one.
  return (
    (((years * 365 + months * 30 + weeks * 7 + days) * 24 + hours) * 60 + minutes) * 60 + seconds || undefined
  );
}

/**
 * The business's currency goes before the price's own, and nothing is converted. A missing price
 * is written as an amount of 0, so a caller that wants nothing there has to ask `hasPrice` first.
 */
export const writePrice = ({ currency }: Pick<ListTools<unknown>, "currency">, price: Price | undefined) =>
  formatMoney(price?.amount ?? 0, currency || price?.currency);

type VariedItem = Pick<Service, "price" | "priceStrategy" | "variants">;

/** Of an item that may have its prices on its variants: what it costs, or from where on. */
export function writeItemPrice(tools: Pick<ListTools<unknown>, "t" | "currency">, item: VariedItem) {
  const lowest = findLowestPrice(item);
  if (lowest === undefined) return writePrice(tools, item.price);
  // Keeps the item's other price fields and replaces the amount: with a lowest of 80 and an own
  // amount of 100, the text is built around 80.
  return tools.t("FromPrice", { price: writePrice(tools, { ...item.price, amount: lowest }) });
}

/**
 * Looks in the same order as `writeItemPrice`: the lowest price first, then the item's own. An
 * amount of 0 counts as a price.
 */
export const hasPrice = (item: VariedItem) =>
  typeof (findLowestPrice(item) ?? item.price?.amount) === "number";

/**
 * `read` becomes the sort value and also the fallback for cell and export. Headers are translated
 * here, so the columns have to be built again when `t` changes.
 */
export function toColumns<Item>({ t }: ListTools<Item>, columns: CatalogueColumn<Item>[]) {
  return columns.map(
    ({ id, i18nHeader, iconName, read, cell, exportCell }): ColumnDefinition<Item> => ({
      id,
      header: t(i18nHeader),
      accessorFn: read,
      cell: cell ?? (({ item }) => orDash(read(item))),
      meta: { headerIconName: iconName, exportCell: exportCell ?? ((item) => orDash(read(item))) },
    }),
  );
}

export const referenceColumn = <Item extends ListedRecord>({
  idOf,
  linkOf,
}: ListTools<Item>): CatalogueColumn<Item> => ({
  id: "reference",
  i18nHeader: "Reference",
  iconName: "id",
  // Records without a reference have no value to sort by, even though cell and file show their id
  // in its place.
  read: (item) => item.reference,
  cell: ({ item }) => <LinkCell href={linkOf(item)} label={item.reference || idOf(item) || "-"} />,
  exportCell: (item) => item.reference || idOf(item) || "-",
});

export const nameColumn = <Item extends ListedRecord>(
  { linkOf }: ListTools<Item>,
  iconName: IconName,
): CatalogueColumn<Item> => ({
  id: "name",
  i18nHeader: "Name",
  iconName,
  read: (item) => item.name,
  cell: ({ item }) => <LinkCell href={linkOf(item)} label={item.name || "-"} />,
});

/** Shown without its markup, exported as it is stored. */
export const descriptionColumn = <Item extends ListedRecord>(
  read: (item: Item) => string | undefined = (item) => item.description,
): CatalogueColumn<Item> => ({
  id: "description",
  i18nHeader: "Description",
  iconName: "note",
  // The `read` called here is the parameter of `descriptionColumn`, not the property being
  // defined, so nothing calls itself.
  read: (item) => readHtmlAsLine(read(item)),
  exportCell: (item) => read(item) || "-",
});

export const statusColumn = <Item extends ListedRecord>(): CatalogueColumn<Item> => ({
  id: "status",
  i18nHeader: "Status",
  iconName: "status",
  read: (item) => item.status,
  cell({ item }) {
    // A status without a badge shows "-", but the file still gets the stored status through
    // `read`.
    const badge = findStatusBadge(item.status);
    return badge ? <Badge {...badge} /> : "-";
  },
});

/**
 * Missing tags give undefined and an empty list gives an empty text. `orDash` turns both into "-";
 * a caller using `??` tells them apart.
 */
export const joinLabels = (tags: readonly TagLabel[] | undefined) =>
  tags?.map(({ label }) => label).join(", ");

export const tagsColumn = <Item,>(read: (item: Item) => TagLabel[] | undefined): CatalogueColumn<Item> => ({
  id: "tags",
  i18nHeader: "Tags",
  iconName: "label",
  read: (item) => joinLabels(read(item)),
  cell: ({ item }) => <TagsCell value={read(item)} />,
});

export const colorColumn = <Item extends { colorCode?: string }>(): CatalogueColumn<Item> => ({
  id: "colorCode",
  i18nHeader: "ColorCode",
  iconName: "color",
  read: (item) => item.colorCode,
  cell: ReadonlyColorCell,
});

export const strategyColumn = <Item extends { priceStrategy?: PRICE_STRATEGY }>(
  tools: ListTools<Item>,
): CatalogueColumn<Item> => ({
  id: "priceStrategy",
  i18nHeader: "PriceStrategy",
  iconName: "strategy",
  // Sorting and export use the stored value; only the cell is translated.
  read: (item) => item.priceStrategy,
  cell: ({ item }) => nameStrategy(tools, item.priceStrategy),
});

export const priceColumn = <Item,>(
  tools: ListTools<Item>,
  read: (item: Item) => Price | undefined,
): CatalogueColumn<Item> => ({
  id: "price",
  i18nHeader: "Price",
  iconName: "balance",
  // A missing price sorts as 0, in line with the amount that cell and file write for it.
  read: (item) => read(item)?.amount ?? 0,
  cell: ({ item }) => writePrice(tools, read(item)),
  exportCell: (item) => writePrice(tools, read(item)),
});

export const itemPriceColumn = <Item extends VariedItem>(tools: ListTools<Item>): CatalogueColumn<Item> => ({
  ...priceColumn(tools, (item) => item.price),
  // Replaces all three functions of the spread column together, so that sorting, screen and file
  // agree. An item with a lowest price of 80 and an own amount of 100 sorts at 80 and reads as
  // starting from 80.
  read: (item) => findLowestPrice(item) ?? item.price?.amount ?? 0,
  cell: ({ item }) => writeItemPrice(tools, item),
  exportCell: (item) => writeItemPrice(tools, item),
});
