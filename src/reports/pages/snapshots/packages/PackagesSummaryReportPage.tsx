/*
 * Draws the table of packages, their total figures and the select for the snapshot, all from the
 * context of the packages' layout. The page reads nothing itself: it turns the shared documents
 * into columns, rows, cards and a PDF, and hands these to SnapshotReportPage. A choice in the
 * select goes to the context, and the new documents come back the same way.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import type { PackageReportEntry, Snapshot } from "../../../../../contracts/records/Snapshot.ts";
import { MANUAL_SNAPSHOT } from "../../../../../contracts/snapshots.ts";
import { ROUTES } from "../../../../core/addresses/ROUTES.ts";
import { useTessaroScreenBreakpoint } from "../../../../core/device/useTessaroScreenBreakpoint.ts";
import { DATE_FORMAT } from "../../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { EmptyState } from "../../../../design-system/display/EmptyState.tsx";
import { Select } from "../../../../design-system/selects/Select.tsx";
import { listPackages } from "../../../records/snapshots/packageHoldings.ts";
import { snapshotTimeToDate, sortByNewest } from "../../../records/snapshots/snapshotTime.ts";
import { useReportCurrency } from "../../../widgets/snapshots/useReportCurrency.ts";
import { SnapshotReportPage } from "../SnapshotReportPage.tsx";
import { describePackageStats, describePackagesPdf, getPackageSummaryColumns } from "./describePackages.tsx";
import { buildPackagesSummaryBreadcrumbs } from "./packagesReportAddresses.ts";
import { usePackagesReportContext } from "./packagesReportContext.ts";

/** Every package of which somebody still has something. */
export function PackagesSummaryReportPage() {
  const { t } = useTranslation();
  const currency = useReportCurrency();
  const { metadataList, reading, data } = usePackagesReportContext();
  // Kept as one object so that the columns, which depend on it, are rebuilt only when the language
  // function or the currency changes.
  const looks = useMemo(() => ({ t, currency }), [t, currency]);
  const columns = useMemo(() => getPackageSummaryColumns(looks), [looks]);
  const packages = useMemo(() => listPackages(data), [data]);
  // The totals stand in the first document and are not added up from the rows. Before anything is
  // read this is undefined, which both the cards and the PDF accept.
  const stats = data[0]?.totalStats;
  return (
    <SnapshotReportPage
      href={ROUTES.REPORTS_PACKAGES}
      header={{
        title: t("ReportsPackagesSummary"),
        description: `${t("ReportsPackagesSummaryDesc")} ${t("ReportsPackagesSummarySubDesc")}`,
        breadcrumbs: { items: buildPackagesSummaryBreadcrumbs(t) },
      }}
      reading={reading}
      picker={<SnapshotDateSelect />}
      emptyState={metadataList.length === 0 && <EmptyState title={t("NoSnapshotsAvailable")} />}
      cards={describePackageStats(stats, looks)}
      columns={columns}
      rows={packages}
      table={{ tableId: "tessaro-report-packages-summary-table", getItemKey: getPackageKey }}
      csvName="package-summary"
      pdf={{ fileName: "packageReport.pdf", describe: () => describePackagesPdf(stats, packages, looks) }}
    />
  );
}

const getPackageKey = ({ packageId = "" }: PackageReportEntry) => packageId;

/**
 * Takes its snapshots and the choice from the context, so it needs no props and must be drawn
 * beneath the layout.
 */
function SnapshotDateSelect() {
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { metadataList, selectedSnapshotId, onSelectedSnapshotIdChange } = usePackagesReportContext();
  // Without snapshots the page shows its empty state, and a select with no items would only stand
  // beside it.
  if (metadataList.length === 0) return null;
  // A snapshot goes by its date. Without a readable one it goes by its id, and failing that by the
  // word for unknown. One made by hand has its date set into a longer text, so it can be told from
  // a scheduled one of the same day.
  const nameSnapshot = (snapshot: Snapshot) => {
    const date = snapshotTimeToDate(snapshot);
    if (!date) return snapshot.snapshotId || t("Unknown");
    const label = formatTime({ date, format: DATE_FORMAT.LEGACY_DATE });
    return snapshot.requestType === MANUAL_SNAPSHOT ? t("SnapshotManual", { label }) : label;
  };
  return (
    <Select
      variant={isSmallScreen ? "small" : "default"}
      label={t("Snapshot")}
      placeholder={t("SelectSnapshot")}
      items={sortByNewest(metadataList).map((snapshot) => ({
        value: snapshot.snapshotId,
        label: nameSnapshot(snapshot),
      }))}
      selectedKey={selectedSnapshotId}
      onSelectionChange={onSelectedSnapshotIdChange}
    />
  );
}
