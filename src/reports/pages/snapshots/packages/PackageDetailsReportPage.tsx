/*
 * Shows who holds the package named in the address, within the snapshot that the packages context
 * provides. The holdings are listed from that snapshot, completed by useNamedHoldings, and then
 * feed the table, the cards and both files. The page has no picker of its own, so it relies on the
 * context for the choice and for the state of the reading.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useParams } from "react-router";
import type { PackageHolding } from "../../../../../contracts/records/Snapshot.ts";
import { ROUTES } from "../../../../core/addresses/ROUTES.ts";
import { DATE_FORMAT } from "../../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { useShouldHideCustomerContacts } from "../../../../customers/records/useShouldHideCustomerContacts.ts";
import { addUpHoldings, findPackageName, listHoldings } from "../../../records/snapshots/packageHoldings.ts";
import { snapshotTimeToDate } from "../../../records/snapshots/snapshotTime.ts";
import { useNamedHoldings } from "../../../records/snapshots/useNamedHoldings.ts";
import { useReportCurrency } from "../../../widgets/snapshots/useReportCurrency.ts";
import { SnapshotReportPage } from "../SnapshotReportPage.tsx";
import {
  describePackageDetailsPdf,
  describePackageStats,
  getPackageDetailsColumns,
} from "./describePackages.tsx";
import { buildPackageDetailsBreadcrumbs } from "./packagesReportAddresses.ts";
import { usePackagesReportContext } from "./packagesReportContext.ts";

/** Everybody who still has something of one package. */
export function PackageDetailsReportPage() {
  const { t } = useTranslation();
  const { packageId } = useParams();
  const { timeZone, formatTime } = useTimeZone();
  const currency = useReportCurrency();
  const hideContacts = useShouldHideCustomerContacts().shouldHideContacts;
  const { selected, reading, data } = usePackagesReportContext();

  // The memo hands the hook a new list only when the data or the package changes, not at each
  // render.
  const { holdings, isLoading } = useNamedHoldings(
    useMemo(() => listHoldings(data, packageId), [data, packageId]),
  );
  // Somebody may hold the package twice.
  const rows = useMemo(() => holdings.map((holding, place) => ({ ...holding, place })), [holdings]);
  // Each part has to be among the dependencies: without the time zone, for one, the columns would
  // keep the old zone after a change.
  const looks = useMemo(
    () => ({ t, currency, timeZone, hideContacts }),
    [t, currency, timeZone, hideContacts],
  );
  const columns = useMemo(() => getPackageDetailsColumns(looks), [looks]);
  const name = findPackageName(data, packageId);
  // Used for the header and the breadcrumbs. An empty name falls back to the general title just as
  // a missing one does.
  const title = name || t("PackageDetails");
  // Added up from the same holdings as the rows, so the cards and the table agree.
  const stats = addUpHoldings(holdings);
  // With no snapshot selected, or one without a time, this is empty, and so are snapshotDate and
  // the description in the header.
  const date = selected && snapshotTimeToDate(selected);
  const snapshotDate = date && formatTime({ date, format: DATE_FORMAT.LEGACY_DATE });
  return (
    <SnapshotReportPage<PackageHolding & { place: number }>
      href={ROUTES.REPORTS_PACKAGES}
      header={{
        title,
        description: snapshotDate && t("ReportsPackagesDetailsDesc", { snapshotDate }),
        breadcrumbs: { items: buildPackageDetailsBreadcrumbs(t, { packageId, name: title }) },
      }}
      controlsIn="actionsSlot"
      reading={reading}
      cards={describePackageStats(stats, looks)}
      columns={columns}
      rows={rows}
      isIncomplete={isLoading}
      table={{
        tableId: "tessaro-report-packages-details-table-v3",
        // Places count from 0 within the list, so they are unique where a customer is not: two
        // holdings of one person at the top get "0" and "1".
        getItemKey: ({ place }) => String(place),
      }}
      csvName="package-details"
      pdf={{
        fileName: `packageReport-${name}.pdf`,
        // Gets the holdings without their places, which serve only as keys for the table.
        describe: () => describePackageDetailsPdf({ name, stats, holdings }, looks),
      }}
    />
  );
}
