/*
 * Shows a snapshot of the customers' money and lets the person have a new one made. The chosen id
 * is kept here: the picker and a finished generation both set it, useSnapshots reads by it, and
 * the cards, rows and files are derived from the data that comes back. One looks object goes to
 * the columns, the figures and the PDF, so that they agree on language, currency and the hiding of
 * contacts.
 */
import { useMemo, useState } from "react";
import { useTranslation } from "react-i18next";
import type { Snapshot } from "../../../../../contracts/records/Snapshot.ts";
import { MANUAL_SNAPSHOT, SNAPSHOT_PURPOSE } from "../../../../../contracts/snapshots.ts";
import { ROUTES } from "../../../../core/addresses/ROUTES.ts";
import { useAppStore } from "../../../../core/session/AppContext.ts";
import { DATE_FORMAT } from "../../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { useShouldHideCustomerContacts } from "../../../../customers/records/useShouldHideCustomerContacts.ts";
import { Button } from "../../../../design-system/buttons/Button.tsx";
import { createFailureToast } from "../../../../design-system/toasts/createFailureToast.ts";
import { Toast } from "../../../../design-system/toasts/Toast.tsx";
import { snapshotTimeToDate } from "../../../records/snapshots/snapshotTime.ts";
import { useSnapshotGeneration } from "../../../records/snapshots/useSnapshotGeneration.ts";
import { useSnapshots } from "../../../records/snapshots/useSnapshots.ts";
import { describeFigures } from "../../../widgets/snapshots/describeFigures.ts";
import { useReportCurrency } from "../../../widgets/snapshots/useReportCurrency.ts";
import { MonthSnapshotSelect } from "../MonthSnapshotSelect.tsx";
import { describeReading } from "../SnapshotReading.ts";
import { SnapshotReportPage } from "../SnapshotReportPage.tsx";
import {
  describeCustomerFinancialPdf,
  getCustomerFinancialSnapshotColumns,
  listExportedCustomers,
  listShownCustomers,
} from "./describeCustomerFinances.tsx";

export function CustomersFinancialSnapshotsPage() {
  const { t } = useTranslation();
  const currency = useReportCurrency();
  const hideContacts = useShouldHideCustomerContacts().shouldHideContacts;
  // Lives in the component, so the choice is forgotten when the person leaves the page.
  const [snapshotId, setSnapshotId] = useState<string | null>(null);
  // The rest holds the listing and reading queries, which describeReading takes together with data
  // further down.
  const { snapshots, selected, data, ...queries } = useSnapshots(SNAPSHOT_PURPOSE.CUSTOMERS, snapshotId);
  const generation = useGeneration(setSnapshotId);

  // Stays the same object until one of its parts changes. Built afresh in each render, it would
  // defeat the memo of the columns below.
  const looks = useMemo(() => ({ t, currency, hideContacts }), [t, currency, hideContacts]);
  const columns = useMemo(() => getCustomerFinancialSnapshotColumns(looks), [looks]);
  // The screen and the files get different lists. A customer whose only figure is 120 spent this
  // year is in rows but not in exportedRows. Without data both lists are empty.
  const rows = useMemo(() => listShownCustomers(data?.data ?? []), [data]);
  const exportedRows = useMemo(() => listExportedCustomers(data?.data ?? []), [data]);
  const { summary } = data ?? {};
  // The figures come from the summary stored with the snapshot and are not added up from the rows,
  // so the filters above do not alter them. Each inner list is one group of cards: the counts,
  // then the money.
  const cards = [
    describeFigures(
      summary,
      { totalCustomers: "count", totalCustomersWithCredits: "count", totalCustomersWithBalance: "count" },
      looks,
    ),
    describeFigures(summary, { totalUnredeemedCreditsAmount: "money", totalUnpaidBalance: "money" }, looks),
  ];
  return (
    <SnapshotReportPage
      href={ROUTES.REPORTS_CUSTOMERS_FINANCIAL_SNAPSHOTS}
      header={{
        title: t("CustomerFinancialSnapshots"),
        description: t("CustomerFinancialSnapshotsDesc"),
        breadcrumbs: {
          items: [
            { label: t("Reports"), href: ROUTES.REPORTS },
            { label: t("Financial Snapshots"), href: ROUTES.REPORTS_CUSTOMERS_FINANCIAL_SNAPSHOTS },
          ],
        },
      }}
      reading={describeReading({ data, ...queries })}
      picker={
        <MonthSnapshotSelect
          snapshots={snapshots}
          snapshotId={snapshotId}
          onChange={setSnapshotId}
          hasTimes
        />
      }
      action={
        <Button $isLoading={generation.isGeneratingSnapshot} onPress={() => void generation.generate()}>
          {t("GenerateSnapshot")}
        </Button>
      }
      notice={selected && <GenerationNotice snapshot={selected} />}
      cards={cards}
      columns={columns}
      rows={rows}
      exportedRows={exportedRows}
      table={{ tableId: "tessaro-report-customer-financial-snapshot-table", getItemKey: getCustomerKey }}
      csvName="customer-financial-snapshot"
      pdf={{
        fileName: "CustomerFinancialSnapshot.pdf",
        // Flattens the two groups into one list, counts first, and uses the same rows as the CSV.
        describe: () => describeCustomerFinancialPdf(cards.flat(), exportedRows, looks),
      }}
    />
  );
}

const getCustomerKey = ({ customerId = "" }: { customerId?: string }) => customerId;

/** The new snapshot is the chosen one. */
function useGeneration(onGenerated: (snapshotId: string) => void) {
  const { t } = useTranslation();
  const addToast = useAppStore((state) => state.addGlobalToast);
  const { generateSnapshot, isGeneratingSnapshot } = useSnapshotGeneration();
  async function generate() {
    try {
      // The id is passed on only once the snapshot has been made. If that fails, the earlier
      // choice stands and a toast tells why, so generate does not reject and its promise can be
      // dropped by the button.
      onGenerated((await generateSnapshot()).snapshotId);
    } catch (failure) {
      addToast(createFailureToast(failure, { title: t("SnapshotNotMade") }));
    }
  }
  return { generate, isGeneratingSnapshot };
}

function GenerationNotice({ snapshot }: { snapshot: Snapshot }) {
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  const date = snapshotTimeToDate(snapshot);
  // Without a time there is nothing to put in the sentence, so the banner is left out.
  if (!date) return null;
  const dateTime = formatTime({ date, format: DATE_FORMAT.SHORT_FRIENDLY_DATE_TIME });
  // Any request type other than the manual one, a missing one included, is worded as automatic.
  const isManual = snapshot.requestType === MANUAL_SNAPSHOT;
  return (
    <Toast variant="banner" toastId="snapshot-generation-info" color="information" iconName="info" hideClose>
      {t(isManual ? "SnapshotGeneratedManuallyOn" : "SnapshotGeneratedAutomaticallyOn", { dateTime })}
    </Toast>
  );
}
