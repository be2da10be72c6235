/*
 * Puts the sales report together for printing, as a heading and a list of titled tables. A fixed
 * list says which widgets of the board bring a section in, which function draws its table and when
 * it is left out. describeSalesPdf filters that list by the board and the figures, then draws what
 * remains with the same functions and words for each section.
 */
import type { ReportPdf, ReportPdfSection } from "../ReportPdf.ts";
import {
  type DescribeSales,
  describeCollection,
  describeHighlights,
  describeLiabilities,
  describePayments,
  describeSalesByItem,
  describeSalesByMember,
  describeSalesByType,
  describeSalesOverTime,
  describeSummary,
  describeTopSpenders,
  printLiabilityChanges,
} from "./describeSales.ts";
import type { SalesFigures, SalesWords } from "./SalesFigures.ts";

interface Section extends Pick<ReportPdfSection, "weights" | "texts"> {
  /** It is printed when one of these stands on the board. */
  widgets: readonly string[];
  /**
   * A key for t, not yet a text.
   */
  title: string;
  describe: DescribeSales;
  /**
   * Asked after the board: it can take a section away but not bring one in.
   */
  isLeftOut?: (figures: SalesFigures) => boolean;
}

/**
 * The order here is the order on paper, whatever the board's is. Weights go by column and have to
 * change with the headers of the table. SalesByMember has none, as its columns are two or five,
 * depending on who may see commission. For the payments, texts lists the columns other than 3 and
 * 4, the two amounts.
 */
const SECTIONS: readonly Section[] = [
  {
    widgets: ["SalesHighlights"],
    title: "SalesHighlights",
    describe: describeHighlights,
    weights: [0.6, 0.3],
  },
  { widgets: ["salesSummary"], title: "SalesSummary", describe: describeSummary, weights: [0.6, 0.3] },
  {
    widgets: ["salesOverTimeChart", "salesOverTimeTable"],
    title: "SalesOverTime",
    describe: describeSalesOverTime,
  },
  {
    widgets: ["salesByCatalogueId"],
    title: "SalesByCatalogueId",
    describe: describeSalesByItem,
    weights: [0.6, 0.2, 0.2],
  },
  {
    widgets: ["salesByCatalogueTypes"],
    title: "SalesByCatalogueTypes",
    describe: describeSalesByType,
    weights: [0.5, 0.2, 0.3],
  },
  {
    widgets: ["cashReceivedByPaymentMethod"],
    title: "CollectionByPaymentMethod",
    describe: describeCollection,
    weights: [0.6, 0.3],
  },
  {
    widgets: ["customerBalanceChanges"],
    title: "ChangesinLiabilities",
    describe: describeLiabilities,
    weights: [0.6, 0.3],
  },
  { widgets: ["salesByMember"], title: "SalesByMember", describe: describeSalesByMember },
  {
    widgets: ["paymentList"],
    title: "Payments",
    describe: describePayments,
    weights: [0.15, 0.18, 0.12, 0.13, 0.13, 0.18, 0.11],
    texts: [0, 1, 2, 5, 6],
    // A long report does not list single payments.
    isLeftOut: ({ isLongPeriod }) => isLongPeriod === true,
  },
  {
    widgets: ["topSpendingCustomers"],
    title: "TopSpendingCustomers",
    describe: describeTopSpenders,
    weights: [0.6, 0.4],
    // Without customers there would be a title above an empty table.
    isLeftOut: ({ topSpendingCustomers = [] }) => topSpendingCustomers.length === 0,
  },
  {
    widgets: ["topCustomerLiabilityChanges"],
    title: "TopCustomerLiabilityChanges",
    describe: printLiabilityChanges,
    weights: [0.4, 0.2, 0.2, 0.2],
    isLeftOut: ({ topCustomerLiabilityChanges = [] }) => topCustomerLiabilityChanges.length === 0,
  },
];

export interface SalesPdfOptions {
  figures: SalesFigures;
  words: SalesWords;
  businessName: string;
  branchName: string;
  /** In words. */
  period: string;
  /** The ids on the board; all sections are printed when it is empty. */
  visibleWidgets?: readonly string[];
}

/**
 * Figures that are missing do not stop it: their sections are printed with empty or zero values,
 * unless isLeftOut drops them.
 */
export function describeSalesPdf(options: SalesPdfOptions): ReportPdf {
  const { figures, words, businessName, branchName, period, visibleWidgets = [] } = options;
  const { t } = words;
  const isOnBoard = ({ widgets }: Section) =>
    visibleWidgets.length === 0 || widgets.some((id) => visibleWidgets.includes(id));
  // A missing count is 0, so no list is shorter than it and the note stays away. With 1 payment
  // listed of 5, the note is printed.
  const { payments = [], noOfPayments = 0 } = figures;
  return {
    title: t("SalesReport"),
    lines: [`${t("BusinessName")}: ${businessName}`, `${t("Branch")}: ${branchName}`],
    period: `${t("Date")}: ${period}`,
    sections: SECTIONS.filter((section) => isOnBoard(section) && !section.isLeftOut?.(figures)).map(
      ({ title, describe, weights, texts }) => ({
        title: t(title),
        table: describe(figures, words),
        note:
          describe === describePayments && payments.length < noOfPayments ? t("Latest50Payments") : undefined,
        weights,
        texts,
      }),
    ),
  };
}
