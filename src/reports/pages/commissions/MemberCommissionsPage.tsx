/*
 * Puts together the commission report page: a header with date selector and actions, and below it
 * banners, filters and views. The provider has to stand around the content, since the parts inside
 * take their data from its context. A new date goes into the store and comes back as the period,
 * from which the provider gets new figures. Whether the filters are shown is kept only in this
 * page's state and starts as true on each visit.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useStore } from "zustand";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import { useEachDay } from "../../../core/time/useEachDay.ts";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { renewRange } from "../../../design-system/dates/DateRangeValue.ts";
import { DotIndicator } from "../../../design-system/display/DotIndicator.tsx";
import { FilterToggleButton } from "../../../design-system/display/FilterToggleButton.tsx";
import { ScrollableContainerWithGap } from "../../../design-system/display/pageBodies/ScrollableContainerWithGap.tsx";
import { MoreMenu } from "../../../design-system/popovers/MoreMenu.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { createDaysRange, getReportWindow, type ReportDateRange } from "../../records/reportPeriod.ts";
import { ReportBanners } from "../../widgets/board/ReportBanners.tsx";
import { PeriodSelector } from "../../widgets/frame/ReportDateSelector.tsx";
import { CommissionFilters } from "./CommissionFilters.tsx";
import { CommissionReportProvider } from "./CommissionReportProvider.tsx";
import { CommissionViews } from "./CommissionViews.tsx";
import styles from "./commissions.module.css";
import { useCommissionReport } from "./useCommissionReport.ts";

export const MemberCommissionsPage = () => (
  <CommissionReportProvider>
    <CommissionsContent />
  </CommissionReportProvider>
);

/** What the members have earned on paid sales. */
function CommissionsContent() {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { reading } = useCommissionReport().figures;
  // Without this right the header gets neither dates nor actions, as spreading false adds no
  // props. The provider passes the same right on to the reading of the figures.
  const { canView } = useCanUserAccessThisPage({ href: ROUTES.REPORTS_MEMBER_COMMISSION });
  const [showsFilters, setShowsFilters] = useState(true);
  return (
    <PageLayout
      href={ROUTES.REPORTS_MEMBER_COMMISSION}
      headerSlot={
        <PageHeader
          variant="analytics"
          title={t("MemberCommissions")}
          breadcrumbs={{
            items: [
              { label: t("Reports"), href: ROUTES.REPORTS },
              { label: t("MemberCommissions"), href: ROUTES.REPORTS_MEMBER_COMMISSION },
            ],
          }}
          {...(canView && {
            dateRange: <CommissionReportDateSelector />,
            actionsSlot: <CommissionActions showsFilters={showsFilters} setShowsFilters={setShowsFilters} />,
          })}
        />
      }
    >
      <ScrollableContainerWithGap $isMobile={isSmallScreen} className={styles.page}>
        <ReportBanners reading={reading} />
        {showsFilters && <CommissionFilters />}
        <CommissionViews />
      </ScrollableContainerWithGap>
    </PageLayout>
  );
}

/** The selector of every report, for the period that this one keeps on the device. */
function CommissionReportDateSelector() {
  const { commsStore, period } = useCommissionReport();
  const { timeZone, dateMode, onSingleDateUpdated, onDateRangeUpdated, onDateModeUpdated } =
    useStore(commsStore);
  const days = createDaysRange(period, timeZone);
  // The device keeps the days. How they were chosen, as by "Last month", shows until the page is left.
  const [chosen, setChosen] = useState(days);
  const window = getReportWindow(chosen);
  // The choice counts only while it covers exactly the period of the store. If the mode is
  // switched to "day" after "Last month" was chosen, the period is a single day, the two differ,
  // and the selector shows the plain days instead of a label that no longer fits.
  const isChosen = window.fromDateTime === period.fromDateTime && window.toDateTime === period.toDateTime;
  // Keeps the range in two forms: as chosen, so that a relative one can be renewed later, and as
  // first and last day for the store. In day mode the store takes the first day only.
  function setDate(range: ReportDateRange) {
    setChosen(range);
    const { start, end } = createDaysRange(getReportWindow(range), timeZone);
    if (dateMode === "day") onSingleDateUpdated(start);
    else onDateRangeUpdated(start, end);
  }
  // Moves a relative range on with the calendar: "Today" chosen yesterday becomes the new day, in
  // the store as well. Fixed dates stay as they are, and so does a period that no longer matches
  // the choice, which would otherwise be overwritten.
  useEachDay(() => {
    if (isChosen && chosen.type === "relative") setDate(renewRange(chosen, timeZone));
  });
  return (
    <PeriodSelector
      date={isChosen ? chosen : days}
      setDate={setDate}
      dateMode={dateMode}
      setDateMode={onDateModeUpdated}
    />
  );
}

/**
 * The flag belongs to CommissionsContent, which draws the filters; the actions only show and
 * change it.
 */
interface CommissionActionsProps {
  showsFilters: boolean;
  setShowsFilters: (shows: boolean) => void;
}

function CommissionActions({ showsFilters, setShowsFilters }: CommissionActionsProps) {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const report = useCommissionReport();
  const { reading } = report.figures;
  const { types } = useStore(report.commsStore, (state) => state.filters);
  // For a viewer limited to her own figures the list holds her own id, which is no choice of hers
  // and must not light the indicator. The filtered list is used so that a stored member who has
  // left the team does not count either.
  const hasFilters = types.length > 0 || (report.filteredMembers.length > 0 && !report.canOnlySeeSelfReports);
  return (
    <div className={styles.actions}>
      <IconButton
        extraTouchPadding
        iconName="reload"
        aria-label={t("Reload")}
        $isLoading={reading.loading}
        onPress={() => void reading.refetch()}
      />
      {!isSmallScreen && (
        <FilterToggleButton
          label={t("ShowFilters")}
          isOpen={showsFilters}
          setOpen={setShowsFilters}
          hasFilters={hasFilters}
        />
      )}
      <span className={styles.menu}>
        <MoreMenu
          placement="bottom end"
          $isLoading={report.pdfLoading}
          items={[
            {
              id: "showFilter",
              i18nLabel: showsFilters ? "HideFilters" : "ShowFilters",
              iconName: "filter",
              hidden: !isSmallScreen,
              // On small screens this entry takes the place of the toggle button, and the dot at
              // the menu that of the button's own sign for active filters.
              onClick: () => setShowsFilters(!showsFilters),
            },
            {
              id: "exportAsCsv",
              i18nLabel: "ExportAsCsv",
              iconName: "table",
              // Until the team is known, the report is about everybody.
              disabled: !(reading.hasAnswer && report.hasRows),
              // Exports the open tab alone, so it needs at least one row there.
              onClick: () => void report.exportCurrentView(),
            },
            {
              id: "exportAsPdf",
              i18nLabel: "DownloadPDF",
              iconName: "download",
              disabled: !reading.hasAnswer,
              loading: report.pdfLoading,
              // Needs an answer but no rows, so a period without commissions can be downloaded
              // too. The promise is not awaited; pdfLoading shows the progress on this entry and
              // on the menu.
              onClick: () => void report.downloadPDF(),
            },
          ]}
        />
        {isSmallScreen && hasFilters && <DotIndicator className={styles.dot} />}
      </span>
    </div>
  );
}
