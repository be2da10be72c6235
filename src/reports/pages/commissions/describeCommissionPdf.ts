/*
 * Turns the commission figures of one report tab into the title, summary lines and table of a
 * landscape PDF. describeCommissionPdf picks the entry of VIEWS for the tab, which sums sales and
 * service commissions over its own rows and formats the cells. The lines above the table are then
 * put together in one way for all tabs. Money passes through one formatter bound to the report's
 * currency, and counts go through writeCount.
 */
import type { TFunction } from "i18next";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { formatPaymentId, translateItemName } from "../../../payments/records/paymentTexts.ts";
import { sumCounted } from "../../records/commissions/buildCommissionsByPayment.ts";
import type { CommissionTotals } from "../../records/commissions/CommissionRows.ts";
import { sumFields } from "../../records/commissions/commissionTotals.ts";
import type { CommissionTab } from "../../records/commissions/createCommissionReportStore.ts";
import type { CommissionFigures } from "../../records/commissions/useCommissionFigures.ts";
import type { RecordsPdf, RecordsPdfColumn } from "../../records/RecordsPdf.ts";
import { writeCount } from "./writeCount.ts";

interface CommissionPdfInput {
  figures: CommissionFigures;
  tab: CommissionTab;
  /**
   * Read by the payment view alone, which hands it to sumCounted for each row. The other two views
   * sum their rows as they come.
   */
  filteredMembers: readonly string[];
  /** The business and the branch, as far as they are known. */
  owners: string[];
  /** The days that were paid for. */
  period: string;
  t: TFunction;
  currency: string;
}

/** The view of one tab on paper. */
export function describeCommissionPdf(input: CommissionPdfInput): RecordsPdf {
  const { tab, owners, period, t, currency } = input;
  const money = (amount: number) => formatMoney(amount, currency);
  const { title, totals, sales, services, columns, rows } = VIEWS[tab](input, money);
  const lines = [
    [t("Date"), period],
    [t("Total Commissions"), money(totals.totalComms)],
    [t("Total Sales Commissions"), money(sales)],
    [t("Total Service Commissions"), money(services)],
    [t("Total Sales"), money(totals.totalSales)],
    [t("Total Sales Count"), writeCount(totals.totalSalesCount)],
  ];
  return {
    orientation: "landscape",
    owners,
    title: `${t("MemberCommissions")} - ${title}`,
    lines: lines.map((line) => line.join(": ")),
    columns,
    rows,
  };
}

/**
 * What differs from tab to tab. The cells of a row must stand in the order of columns, as nothing
 * but the position ties them together.
 */
interface View {
  title: string;
  totals: CommissionTotals;
  sales: number;
  services: number;
  columns: RecordsPdfColumn[];
  rows: string[][];
}

/**
 * Typed as a Record over CommissionTab, so a new tab does not compile until it has a view here.
 * The helpers nameFigures and toNumbers are declared further down, which works because the views
 * run only when a PDF is described.
 */
const VIEWS: Record<CommissionTab, (input: CommissionPdfInput, money: (amount: number) => string) => View> = {
  "by-payment"({ figures: { byPayment }, filteredMembers, t }, money) {
    // Counted once and used twice: summed for the lines above the table, and read by position for
    // the cells. It has one entry for each payment row in the same order, so the fallback to 0
    // below only satisfies the type.
    const counted = byPayment.rows.map((row) => sumCounted(row, filteredMembers));
    return {
      title: t("By Payment"),
      totals: byPayment.totals,
      ...sumFields(counted, ["sales", "services"]),
      columns: [
        { header: t("Payment"), weight: 0.15 },
        { header: t("Customer"), weight: 0.15 },
        ...toNumbers(0.15, [
          t("Total Sales Comms"),
          t("Total Service Comms"),
          t("Total Comms"),
          t("Total Sales"),
        ]),
        { header: t("Payment Date"), weight: 0.15 },
      ],
      rows: byPayment.rows.map((row, place) => [
        formatPaymentId(row.paymentId),
        row.customerName || "-",
        money(counted[place]?.sales ?? 0),
        money(counted[place]?.services ?? 0),
        money(row.totalComms),
        money(row.adjustedTotal),
        row.paymentDate || "-",
      ]),
    };
  },
  "by-members"({ figures: { byMember }, t }, money) {
    // The field is totalServicesComms in member rows but totalServiceComms in item rows, so each
    // view maps its sums to sales and services by hand.
    const sums = sumFields(byMember.rows, ["totalSalesComms", "totalServicesComms"]);
    return {
      title: t("By Members"),
      totals: byMember.totals,
      sales: sums.totalSalesComms,
      services: sums.totalServicesComms,
      columns: [{ header: t("Member"), weight: 0.2 }, ...toNumbers(0.16, nameFigures(t))],
      rows: byMember.rows.map((row) => [
        row.name || "-",
        money(row.totalComms),
        money(row.totalServicesComms),
        money(row.totalSalesComms),
        money(row.totalSales),
        writeCount(row.totalSalesCount),
      ]),
    };
  },
  "by-catalogue-items"({ figures: { byItem }, t }, money) {
    // The weights of this table add up to 1: 0.25 for the name and five times 0.15 for the
    // figures. With members it is 0.2 and five times 0.16.
    const sums = sumFields(byItem.rows, ["totalSalesComms", "totalServiceComms"]);
    return {
      title: t("By Catalogue Items"),
      totals: byItem.totals,
      sales: sums.totalSalesComms,
      services: sums.totalServiceComms,
      columns: [{ header: t("CatalogueItem"), weight: 0.25 }, ...toNumbers(0.15, nameFigures(t))],
      rows: byItem.rows.map((row) => [
        translateItemName(row.name),
        money(row.totalComms),
        money(row.totalServiceComms),
        money(row.totalSalesComms),
        money(row.totalSales),
        writeCount(row.totalSalesCount),
      ]),
    };
  },
};

/**
 * Headers of the five figures shared by the member and item tables. Services come before sales
 * here, and the rows of both views follow that order.
 */
const nameFigures = (t: TFunction) => [
  t("Total Commissions"),
  t("TotalServiceComms"),
  t("TotalSalesComms"),
  t("Total Sales"),
  t("Total Sales Count"),
];

/**
 * Gives every header the same weight and marks its column as a number.
 */
const toNumbers = (weight: number, headers: readonly string[]): RecordsPdfColumn[] =>
  headers.map((header) => ({ header, weight, isNumber: true }));
