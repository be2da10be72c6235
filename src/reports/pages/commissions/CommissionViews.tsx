/*
 * Shows the tabs and, below them, the summary cards with the table of the open tab, or a message
 * or placeholder while there are no figures. Changing tabs only sets activeTab in the shared
 * store. The rows of all three tables are already in the context, so a switch needs no new
 * reading.
 */
import { useTranslation } from "react-i18next";
import { useStore } from "zustand";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { InfoPopover } from "../../../design-system/display/InfoPopover.tsx";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import { Tabs } from "../../../design-system/tabs/Tabs.tsx";
import { FigureCards } from "../../widgets/snapshots/FigureCards.tsx";
import { ReportTable } from "../../widgets/snapshots/ReportTable.tsx";
import { useReportCurrency } from "../../widgets/snapshots/useReportCurrency.ts";
import styles from "./commissions.module.css";
import { useCommissionReport } from "./useCommissionReport.ts";
import { writeCount } from "./writeCount.ts";

/**
 * The ids are the store's activeTab values. The switch in ViewTable and the provider's lookups use
 * the same ones, so an id has to change in all of these places together.
 */
const COMMISSION_REPORT_TAB = [
  { id: "by-members", i18nLabel: "byMember" },
  { id: "by-payment", i18nLabel: "byPayment" },
  { id: "by-catalogue-items", i18nLabel: "byCatalogueItems" },
] as const;

/** One period in three tables, below the figures of all. */
export function CommissionViews() {
  const { t } = useTranslation();
  const { commsStore, figures } = useCommissionReport();
  const { activeTab, onActiveTabUpdated } = useStore(commsStore);
  // An answer is looked at before the error, so figures that are there stay on screen even when an
  // error is reported beside them. The placeholder is left for the case of neither.
  const { hasAnswer, error } = figures.reading;
  return (
    <>
      <div className={styles.tabs}>
        <Tabs
          variant="underline"
          items={COMMISSION_REPORT_TAB}
          selectedItem={activeTab}
          onItemSelected={onActiveTabUpdated}
        />
      </div>
      {hasAnswer ? (
        <>
          <CommissionSummaryCard />
          <ViewTable />
        </>
      ) : error ? (
        <EmptyState>{t("ReportWithoutFigures")}</EmptyState>
      ) : (
        <Skeleton skeletonMinHeight={400} />
      )}
    </>
  );
}

/** The same in every view. */
function CommissionSummaryCard() {
  const { t } = useTranslation();
  const currency = useReportCurrency();
  // The cards take the by-member totals rather than those of the open tab, so switching tabs
  // cannot change them.
  const { totalComms, totalSales, totalSalesCount } = useCommissionReport().figures.byMember.totals;
  const explanation = (
    <InfoPopover title={t("totalSales")} description={t("TotalSalesByMembersExplanation")} maxWidth="300px" />
  );
  return (
    <FigureCards
      cards={[
        [
          { label: t("totalComms"), value: formatMoney(totalComms, currency) },
          { label: t("totalSales"), value: formatMoney(totalSales, currency), explanation },
          { label: t("totalSalesCount"), value: writeCount(totalSalesCount) },
        ],
      ]}
    />
  );
}

function ViewTable() {
  const report = useCommissionReport();
  const { byMember, byPayment, byItem } = report.figures;
  const activeTab = useStore(report.commsStore, (state) => state.activeTab);
  // All three cases draw the same component in the same place. The differing keys make React mount
  // a fresh table per tab; without them the state inside one table would carry over to the next,
  // whose rows and columns are of another kind. getItemKey has to name the field that identifies a
  // row of that kind.
  switch (activeTab) {
    case "by-members":
      return (
        <ReportTable
          key="by-members"
          tableId="commReportByMember"
          data={byMember.rows}
          columns={report.byMembersColumnDefinitions}
          getItemKey={({ memberId }) => memberId}
        />
      );
    case "by-payment":
      return (
        <ReportTable
          key="by-payment"
          tableId="memberCommsByPayment"
          // What the report is about stands behind the two dozen columns of a payment.
          pinnedColumnId="totalComms"
          data={byPayment.rows}
          columns={report.byPaymentColumnDefinitions}
          getItemKey={({ paymentId }) => paymentId}
        />
      );
    case "by-catalogue-items":
      return (
        <ReportTable
          key="by-catalogue-items"
          tableId="commReportByItems"
          data={byItem.rows}
          columns={report.byCatalogueItemsColumnDefinitions}
          getItemKey={({ id }) => id}
        />
      );
  }
}
