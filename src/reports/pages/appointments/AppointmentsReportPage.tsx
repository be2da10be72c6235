/*
 * Sets up the report on bookings by handing a shared page its layout, data provider, widgets and
 * PDF. The page receives both the provider and the hook that reads from it, and the hook depends
 * on that context for its figures and words. From there the same data goes to the widgets and to
 * the description of the PDF.
 */
import { seesAllBookings } from "../../../appointments/records/bookingAccess.ts";
import { useBookingAccess } from "../../../appointments/records/useBookingAccess.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { hasViewLevel } from "../../../core/permissions/permissionLevelUtils.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { describeBookingsPdf } from "../../records/appointments/describeBookingsPdf.ts";
import { writePeriod } from "../../records/writePeriod.ts";
import { BOOKINGS_REPORT_WIDGETS } from "../../widgets/appointments/BOOKINGS_REPORT_WIDGETS.tsx";
import { useBookingsReportData } from "../../widgets/appointments/BookingsReportContext.ts";
import { BookingsReportDataProvider } from "../../widgets/appointments/BookingsReportDataProvider.tsx";
import { createDefaultLayout } from "../../widgets/board/createDefaultLayout.ts";
import type { Report } from "../../widgets/board/Report.ts";
import { ReportPage } from "../../widgets/board/ReportPage.tsx";
import { useAnalytics } from "../../widgets/frame/AnalyticsContext.ts";
import { UngroupedDateSelector } from "../../widgets/frame/ReportDateSelector.tsx";

/**
 * The layout constant stands further down, which works because the component reads it when it is
 * drawn, after the module has been evaluated.
 */
export const AppointmentsReportPage = () => (
  <ReportPage
    href={ROUTES.REPORTS_APPOINTMENTS}
    title="AppointmentAnalytics"
    crumb="Appointments"
    collectionId="bookings"
    getDefaultLayout={getBookingsReportDefaultLayout}
    defaultDateRange="past-month"
    provider={BookingsReportDataProvider}
    useReport={useAppointmentsReport}
    period={UngroupedDateSelector}
    hasAddButton
  />
);

/**
 * Keyed by widget name, with one entry for each of three board sizes. The large entries have a
 * third number.
 */
const getBookingsReportDefaultLayout = createDefaultLayout({
  BookingsHighlights: { small: [2, 3], medium: [4, 2], large: [8, 2, 0] },
  BookingsSummary: { small: [2, 3], medium: [2, 4], large: [4, 4, 0] },
  BookingsByChannel: { small: [2, 3], medium: [2, 4], large: [4, 4, 4] },
  BookedServicesChart: { small: [2, 4], medium: [4, 4], large: [4, 4, 0] },
  BookingsOverTimeChart: { small: [2, 4], medium: [4, 4], large: [4, 4, 4] },
  TopClientsByBookingsChart: { small: [2, 4], medium: [4, 4], large: [4, 4, 0] },
  PopularSessionTimesChart: { small: [2, 4], medium: [4, 4], large: [4, 4, 4] },
  BookingsByMember: { small: [2, 4], medium: [4, 4], large: [4, 4, 0] },
});

function useAppointmentsReport(): Report {
  const report = useBookingsReportData();
  const { date, dateMode } = useAnalytics();
  // The dashes fill the heading data of the PDF while no business or branch is known.
  const businessName = useAppContext().business?.name ?? "-";
  const branchName = useAppStore((state) => state.currBranch?.name) ?? "-";
  const { words } = report;
  const access = useBookingAccess();
  // True for someone who may view their own bookings but not everyone's. Someone with neither
  // right gets no note from here.
  const seesOwnAlone = !seesAllBookings(access) && hasViewLevel(access.ownBookingPermissionLevel);
  return {
    reading: report,
    note: seesOwnAlone ? words.t("OwnFiguresOnly") : undefined,
    widgets: BOOKINGS_REPORT_WIDGETS,
    pdf: {
      fileName: "BookingReport-A4.pdf",
      dialogTitle: words.t("BookingReports"),
      // A function, so the PDF is described only on request, with the figures and period of the
      // render it came from.
      describe: () =>
        describeBookingsPdf({
          data: report,
          words,
          businessName,
          branchName,
          period: writePeriod(date, dateMode, words.t),
        }),
    },
  };
}
