// How the packages that customers still hold read: on the screen, in the spreadsheet and on paper.
import type { TFunction } from "i18next";
import type {
  PackageHolding,
  PackageQuickStats,
  PackageReportEntry,
} from "../../../../../contracts/records/Snapshot.ts";
import { formatMoney } from "../../../../core/money/formatMoney.ts";
import { DATE_FORMAT } from "../../../../core/time/DATE_FORMAT.ts";
import { formatTimestamp } from "../../../../core/time/timeTexts.ts";
import { numberOr, roundedIntegerOr0 } from "../../../../core/values/numbers.ts";
import { DatePopoverCell } from "../../../../design-system/collection/cells/DatePopoverCell.tsx";
import { LinkCell } from "../../../../design-system/collection/cells/LinkCell.tsx";
import { describeColumns } from "../../../../design-system/collection/table/describeColumns.tsx";
import type { RecordsPdf } from "../../../records/RecordsPdf.ts";
import { sumHoldingItemCounts, sumHoldingItemValue } from "../../../records/snapshots/packageHoldings.ts";
import { describeCustomer, showPhone } from "../../../widgets/snapshots/customerColumns.tsx";
import { describeFigures } from "../../../widgets/snapshots/describeFigures.ts";
import { describeCount, describeMoney } from "../../../widgets/snapshots/figureColumns.ts";
import { buildPackageReportDetailsLink } from "./packagesReportAddresses.ts";

/**
 * What every description here needs besides the figures: the words and the currency.
 */
interface Looks {
  t: TFunction;
  currency: string;
}

/**
 * The holdings of one package also show dates and phone numbers, so they need the time zone and
 * whether contacts are hidden.
 */
interface HoldingLooks extends Looks {
  timeZone: string;
  hideContacts: boolean;
}

/** The card of both pages. */
export const describePackageStats = (stats: PackageQuickStats | undefined, looks: Looks) => [
  describeFigures(
    {
      TotalPackageCount: stats?.totalPackageCount,
      TotalCreditsCount: stats?.totalCreditsCount,
      TotalValue: stats?.totalValue,
      TotalUnredeemedValue: stats?.totalUnredeemedValue,
    },
    {
      TotalPackageCount: "count",
      TotalCreditsCount: "count",
      TotalValue: "money",
      TotalUnredeemedValue: "money",
    },
    looks,
  ),
];

/**
 * The id steps in only where the name is null or undefined. With the id "spa", a missing name
 * gives "spa", while an empty name gives "-", because ?? lets the empty string through and || then
 * catches it.
 */
const namePackage = ({ packageName, packageId }: PackageReportEntry) => (packageName ?? packageId) || "-";

/**
 * Columns for one row per package. The figures come from the entry's stats, which may be missing,
 * hence the optional reads throughout.
 */
export function getPackageSummaryColumns({ t, currency }: Looks) {
  // The id does three jobs: it names the column, the field of the stats and the translation of the
  // header. Renaming one of them means renaming all three.
  const money = (id: "totalValue" | "totalUnredeemedValue") => {
    const text = ({ stats }: PackageReportEntry) => formatMoney(stats?.[id], currency);
    // The bare number stands beside the formatted text, so that the column has an amount to work
    // with and not only words such as "RM 42.00".
    const value = ({ stats }: PackageReportEntry) => numberOr(stats?.[id]);
    return { id, header: t(id), icon: "total", minSize: 180, size: 250, value, text } as const;
  };
  return describeColumns<PackageReportEntry>([
    {
      id: "reference",
      header: t("PackageName"),
      icon: "package",
      minSize: 250,
      size: 320,
      text: namePackage,
      // The label is the same text the column gives elsewhere, so the link and the plain text
      // cannot differ. An entry without an id still gets an address, with a dash in the id's
      // place.
      cell: ({ item }) => (
        <LinkCell label={namePackage(item)} href={buildPackageReportDetailsLink(item.packageId)} />
      ),
    },
    {
      ...describeCount<PackageReportEntry>({
        id: "totalCreditsCount",
        header: t("totalCreditsCount"),
        icon: "customer",
        minSize: 180,
        size: 280,
        // May give undefined for an entry without stats; describeCount is left to deal with it.
        read: ({ stats }) => stats?.totalCreditsCount,
      }),
      // Has to stand after the spread, since the later property wins over one of the same name
      // from describeCount. The spreadsheet gets the bare integer as text.
      exported: ({ stats }) => String(roundedIntegerOr0(stats?.totalCreditsCount)),
    },
    money("totalValue"),
    money("totalUnredeemedValue"),
  ]);
}

/**
 * Prints the totals as lines above and one row per package below. The cells of a row match the
 * columns by position alone: name, credits, total value. A column added or moved in one list must
 * be added or moved in the other.
 */
export function describePackagesPdf(
  stats: PackageQuickStats | undefined,
  packages: readonly PackageReportEntry[],
  { t, currency }: Looks,
): RecordsPdf {
  return {
    orientation: "portrait",
    title: t("ReportsPackagesSummary"),
    lines: [
      `${t("Package Count")}: ${numberOr(stats?.totalPackageCount)}`,
      `${t("Unredeemed Package Items Count")}: ${numberOr(stats?.totalCreditsCount)}`,
      `${t("Total Value")}: ${formatMoney(stats?.totalValue, currency)}`,
      `${t("Total Unredeemed Value")}: ${formatMoney(stats?.totalUnredeemedValue, currency)}`,
    ],
    columns: [
      { header: t("PackageName"), weight: 0.4 },
      { header: t("Credits Count"), weight: 0.35, isNumber: true },
      { header: t("Total Value"), weight: 0.35, isNumber: true },
    ],
    rows: packages.map((entry) => [
      namePackage(entry),
      String(numberOr(entry.stats?.totalCreditsCount)),
      formatMoney(entry.stats?.totalValue, currency),
    ]),
  };
}

/**
 * Used by the table's text and by the PDF, so a date falls on the same day in both, namely the day
 * in the given time zone.
 */
const showDate = (timestamp: number | undefined, timeZone: string) =>
  formatTimestamp({ timestamp, timeZone, format: DATE_FORMAT.LEGACY_DATE });

/**
 * Columns for one row per holding. A customer who holds the package twice therefore takes two
 * rows.
 */
export function getPackageDetailsColumns({ t, currency, timeZone, hideContacts }: HoldingLooks) {
  // Builds both date columns. The id is also the field of the holding that is read, so it can only
  // be one of the two named in the type.
  const date = (id: "purchasedAt" | "expiredAt", header: string) => ({
    id,
    header,
    icon: "calendar" as const,
    size: 170,
    // The raw timestamp and not its text, because written dates do not sort in the order of time.
    value: (holding: PackageHolding) => holding[id],
    text: (holding: PackageHolding) => showDate(holding[id], timeZone),
    // A missing timestamp shows a dash, and so does 0, which counts as no date here.
    cell: ({ item }: { item: PackageHolding }) => (item[id] ? <DatePopoverCell value={item[id]} /> : "-"),
  });
  // The customer's columns come first and are spread, as describeCustomer gives several of them.
  // It is told whether contacts are hidden, so the phone numbers follow the permission.
  return describeColumns<PackageHolding>([
    ...describeCustomer<PackageHolding>(t, hideContacts),
    describeCount({
      id: "unredeemedPackageCount",
      header: t("UnredeemedPackageCount"),
      icon: "product",
      size: 260,
      read: sumHoldingItemCounts,
    }),
    describeMoney({
      id: "unredeemedPackageValue",
      header: t("UnredeemedPackageValue"),
      icon: "balance",
      size: 260,
      currency,
      read: sumHoldingItemValue,
    }),
    date("purchasedAt", t("PurchasedAt")),
    date("expiredAt", t("ExpiredAt")),
  ]);
}

/**
 * The paper counterpart of the table of holdings. It uses the same two sums for items and value,
 * and the same rule for hidden contacts, so a number masked on the screen is not printed in full.
 * Each row has six cells in the order of the six columns, whose weights add up to 1: 0.21 + 0.19 +
 * 0.15 + 0.17 + 0.14 + 0.14.
 */
export function describePackageDetailsPdf(
  { name, stats, holdings }: { name: string; stats: PackageQuickStats; holdings: readonly PackageHolding[] },
  { t, currency, timeZone, hideContacts }: HoldingLooks,
): RecordsPdf {
  const value = formatMoney(stats.totalValue, currency);
  return {
    orientation: "portrait",
    title: t("ReportsPackagesDetails"),
    lines: [
      `${t("Package Name")} : ${name}`,
      // This page is about one package, whoever holds it.
      `${t("Total Package Count")} : 1`,
      `${t("Total Redeemable Items Count")} : ${numberOr(stats.totalCreditsCount)}`,
      `${t("Total Value")} : ${value}`,
      `${t("Total Unredeemed Value")} : ${value}`,
    ],
    columns: [
      { header: t("Customer"), weight: 0.21 },
      { header: t("CustomerPhoneNo"), weight: 0.19 },
      // Narrower, and a date or an amount would be cut.
      { header: t("UnredeemedPackageCount"), weight: 0.15, isNumber: true },
      { header: t("UnredeemedPackageValue"), weight: 0.17, isNumber: true },
      { header: t("PurchasedAt"), weight: 0.14 },
      { header: t("ExpiredAt"), weight: 0.14 },
    ],
    rows: holdings.map((holding) => [
      holding.customerName || "-",
      showPhone(holding, hideContacts),
      String(sumHoldingItemCounts(holding)),
      formatMoney(sumHoldingItemValue(holding), currency),
      showDate(holding.purchasedAt, timeZone),
      showDate(holding.expiredAt, timeZone),
    ]),
  };
}
