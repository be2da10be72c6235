// How a snapshot of the stock reads: on the screen, in the spreadsheet and on paper.
import type { TFunction } from "i18next";
import { CATALOGUE_TYPE } from "../../../../../contracts/catalogue.ts";
import type { ProductStockRow, ProductStockSummary } from "../../../../../contracts/records/Snapshot.ts";
import { buildCatalogueDetailsLink } from "../../../../core/addresses/catalogueLinks.ts";
import { formatMoney } from "../../../../core/money/formatMoney.ts";
import { numberOr } from "../../../../core/values/numbers.ts";
import { LinkCell } from "../../../../design-system/collection/cells/LinkCell.tsx";
import { describeColumns } from "../../../../design-system/collection/table/describeColumns.tsx";
import type { RecordsPdf } from "../../../records/RecordsPdf.ts";
import {
  describeFigures,
  type FigureKinds,
  writeFigures,
} from "../../../widgets/snapshots/describeFigures.ts";
import type { Figure } from "../../../widgets/snapshots/FigureCards.tsx";
import { describeCount, describeMoney } from "../../../widgets/snapshots/figureColumns.ts";

/**
 * The words and the currency that cards, columns and PDF are written with.
 */
interface Looks {
  t: TFunction;
  currency: string;
}

/**
 * Each object is one card: its keys are fields of the summary, and the kind says whether the
 * number is written as a count or as money. The order here is the order of the cards and, as the
 * page flattens them, also of the lines in the PDF.
 */
const CARDS: FigureKinds<ProductStockSummary>[] = [
  { totalProducts: "count", totalStockCount: "count" },
  { totalStockValues: "money", totalCostBalance: "money", totalPriceBalance: "money" },
  { totalInStockQuantity: "count", totalInStockCost: "money" },
  { totalOutStockQuantity: "count", totalOutStockSales: "money" },
];

/**
 * Gives one list of figures per card. The summary is undefined until a snapshot has been read and
 * is passed on as it is, so the number of cards stays at four.
 */
export const describeProductStockCards = (summary: ProductStockSummary | undefined, looks: Looks) =>
  CARDS.map((kinds) => describeFigures(summary, kinds, looks));

/**
 * Columns for one row per product, used for the table and the spreadsheet. The texts are given to
 * the columns as stored; only the product's link puts in a dash of its own.
 */
export function getProductStockColumns({ t, currency }: Looks) {
  // Saves repeating the look of four money columns. The id is both the column's name and the field
  // of the row, and the type limits it to fields that hold amounts.
  const money = (id: "price" | "cost" | "priceBalance" | "costBalance", header: string) =>
    describeMoney<ProductStockRow>({
      id,
      header,
      currency,
      icon: "balance",
      size: 170,
      // Reads the stored balance and does not multiply price by stock, so the figures stay those
      // of the moment the snapshot was made.
      read: (row) => row[id],
    });
  // The same for the three counts, where the id again picks the field.
  const count = (id: "stockCount" | "totalInStock" | "totalOutStock", header: string) =>
    describeCount<ProductStockRow>({ id, header, icon: "product", size: 170, read: (row) => row[id] });
  return describeColumns<ProductStockRow>([
    {
      id: "productName",
      header: t("Product"),
      icon: "product",
      size: 280,
      text: ({ productName }) => productName,
      // The name is today's text in the snapshot, but the link goes by the product's id, so it
      // does not depend on the name. Without a name the dash still gives something to click.
      cell: ({ item: { productId: id, productName } }) => (
        <LinkCell
          label={productName || "-"}
          href={buildCatalogueDetailsLink({ type: CATALOGUE_TYPE.PRODUCT, id })}
        />
      ),
    },
    count("stockCount", t("StockCount")),
    { id: "sku", header: t("sku"), icon: "id", size: 130, text: ({ sku }) => sku },
    { id: "category", header: t("Category"), icon: "stack", size: 170, text: ({ category }) => category },
    { id: "brand", header: t("Brand"), icon: "tag", size: 170, text: ({ brand }) => brand },
    money("price", t("Price")),
    money("cost", t("Cost")),
    money("priceBalance", t("PriceBalance")),
    money("costBalance", t("CostBalance")),
    count("totalInStock", t("TotalInStock")),
    count("totalOutStock", t("TotalOutStock")),
  ]);
}

/**
 * Prints the figures it is handed and does not work them out again, so the paper agrees with the
 * cards. Each row has eleven cells that match the eleven columns by position alone, so both lists
 * must change together. The legend explains the two narrow columns, whose headers are cut down to
 * "In" and "Out".
 */
export function describeProductStockPdf(
  figures: readonly Figure[],
  rows: readonly ProductStockRow[],
  { t, currency }: Looks,
): RecordsPdf {
  // Cells are text, so a count is turned into a string here, after numberOr has dealt with a
  // missing one.
  const count = (value: number | undefined) => String(numberOr(value));
  const money = (amount: number | undefined) => formatMoney(amount, currency);
  return {
    orientation: "landscape",
    title: t("ProductStockSnapshot"),
    lines: writeFigures(figures),
    legend: [`(${t("In")}: ${t("totalInStockQuantity")})`, `(${t("Out")}: ${t("totalOutStockQuantity")})`],
    columns: [
      { header: t("productName"), weight: 0.25 },
      { header: t("stockCount"), weight: 0.05, isNumber: true },
      { header: t("sku"), weight: 0.1 },
      { header: t("category"), weight: 0.1 },
      { header: t("brand"), weight: 0.1 },
      { header: t("price"), weight: 0.09, isNumber: true },
      { header: t("cost"), weight: 0.09, isNumber: true },
      { header: t("priceBalance"), weight: 0.09, isNumber: true },
      { header: t("costBalance"), weight: 0.09, isNumber: true },
      { header: t("In"), weight: 0.05, isNumber: true },
      { header: t("Out"), weight: 0.05, isNumber: true },
    ],
    rows: rows.map((row) => [
      row.productName || "-",
      count(row.stockCount),
      row.sku || "-",
      row.category || "-",
      row.brand || "-",
      money(row.price),
      money(row.cost),
      money(row.priceBalance),
      money(row.costBalance),
      count(row.totalInStock),
      count(row.totalOutStock),
    ]),
  };
}
