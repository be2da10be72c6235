// How a snapshot of the customers' money reads: on the screen, in the spreadsheet and on paper.
import type { TFunction } from "i18next";
import type { CustomerFinancialRow } from "../../../../../contracts/records/Snapshot.ts";
import { formatMoney } from "../../../../core/money/formatMoney.ts";
import { numberOr } from "../../../../core/values/numbers.ts";
import { maskEmail } from "../../../../customers/records/contactMasks.ts";
import { describeColumns } from "../../../../design-system/collection/table/describeColumns.tsx";
import type { IconName } from "../../../../design-system/icons/ICON_REGISTRY.ts";
import type { RecordsPdf } from "../../../records/RecordsPdf.ts";
import { describeCustomer, showPhone } from "../../../widgets/snapshots/customerColumns.tsx";
import { writeFigures } from "../../../widgets/snapshots/describeFigures.ts";
import type { Figure } from "../../../widgets/snapshots/FigureCards.tsx";
import { describeCount, describeMoney } from "../../../widgets/snapshots/figureColumns.ts";

/**
 * What the columns and the PDF depend on besides the rows. The page passes one object to both.
 */
interface ContactLooks {
  t: TFunction;
  currency: string;
  hideContacts: boolean;
}

/**
 * These columns serve the table and the CSV alike, so a change to a column's text or order here
 * reaches both. The PDF has its own list of columns below.
 */
export function getCustomerFinancialSnapshotColumns({ t, currency, hideContacts }: ContactLooks) {
  // Leaves only the keys of figures, so that the helpers below cannot be given a name or a contact
  // by mistake.
  type Figures = Omit<
    CustomerFinancialRow,
    "customerId" | "customerName" | "customerPhoneNo" | "customerEmail"
  >;
  // The id both names the column and picks the field that is read, so the two cannot drift apart.
  const money = (id: keyof Figures, header: string, size: number) =>
    describeMoney<CustomerFinancialRow>({
      id,
      header,
      size,
      currency,
      icon: "balance",
      read: (row) => row[id],
    });
  const count = (id: keyof Figures, header: string, icon: IconName, size: number) =>
    describeCount<CustomerFinancialRow>({ id, header, icon, size, read: (row) => row[id] });
  return describeColumns<CustomerFinancialRow>([
    ...describeCustomer<CustomerFinancialRow>(t, hideContacts),
    {
      id: "customerEmail",
      header: t("CustomerEmail"),
      icon: "email",
      size: 260,
      // The mask is applied in the column's own text, so it does not depend on how a cell is
      // drawn.
      text: ({ customerEmail }) => (hideContacts ? maskEmail(customerEmail) : customerEmail),
    },
    money("totalSpentYearToDate", t("TotalSpentYearToDate"), 240),
    count("totalUnredeemedPackageItem", t("UnredeemedPackageItem"), "package", 270),
    money("totalUnredeemedPackageAmount", t("TotalUnredeemedPackageAmount"), 330),
    money("totalCredits", t("TotalCredits"), 160),
    money("totalBalance", t("TotalBalance"), 160),
    count("totalPoints", t("TotalPoints"), "rewardPts", 160),
  ]);
}

/**
 * One figure other than zero is enough, and a negative one counts too: a balance of -20 with zeros
 * elsewhere passes. The year's spending is left out on purpose of the list, as it is nothing the
 * customer still holds.
 */
const holdsSomething = (row: CustomerFinancialRow) =>
  [
    row.totalCredits,
    row.totalBalance,
    row.totalPoints,
    row.totalUnredeemedPackageAmount,
    row.totalUnredeemedPackageItem,
  ].some((figure) => numberOr(figure) !== 0);

export const listExportedCustomers = (rows: readonly CustomerFinancialRow[]) => rows.filter(holdsSomething);

/** The screen also has those who have only spent money this year. */
export const listShownCustomers = (rows: readonly CustomerFinancialRow[]) =>
  rows.filter((row) => holdsSomething(row) || numberOr(row.totalSpentYearToDate) !== 0);

/**
 * Cells are matched to columns by position alone, so a column added to one list needs its cell at
 * the same place in the other. The weights share out the width and add up to 1: 0.2 + 0.15 + 0.1 +
 * 0.1 + 0.15 + 0.1 + 0.1 + 0.1. The rows are written as given, so the caller has to filter them
 * first. Unlike the table, the paper has no column for the email.
 */
export function describeCustomerFinancialPdf(
  figures: readonly Figure[],
  rows: readonly CustomerFinancialRow[],
  { t, currency, hideContacts }: ContactLooks,
): RecordsPdf {
  // Binds the currency, so a cell needs only its amount. A missing amount goes to formatMoney as
  // it is, while the counts pass through numberOr before they become text.
  const money = (amount: number | undefined) => formatMoney(amount, currency);
  return {
    orientation: "landscape",
    title: t("CustomerFinancialSnapshots"),
    lines: writeFigures(figures),
    columns: [
      { header: t("Customer"), weight: 0.2 },
      { header: t("CustomerPhoneNo"), weight: 0.15 },
      { header: t("TotalSpentYTD"), weight: 0.1, isNumber: true },
      { header: t("UnredeemedPackageItem"), weight: 0.1, isNumber: true },
      { header: t("UnredeemedPackageValue"), weight: 0.15, isNumber: true },
      { header: t("Credits"), weight: 0.1, isNumber: true },
      { header: t("Balance"), weight: 0.1, isNumber: true },
      { header: t("Points"), weight: 0.1, isNumber: true },
    ],
    rows: rows.map((row) => [
      row.customerName || "-",
      showPhone(row, hideContacts),
      money(row.totalSpentYearToDate),
      String(numberOr(row.totalUnredeemedPackageItem)),
      money(row.totalUnredeemedPackageAmount),
      money(row.totalCredits),
      money(row.totalBalance),
      String(numberOr(row.totalPoints)),
    ]),
  };
}
