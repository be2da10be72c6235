/*
 * Lays out the appointments report as plain data for printing. The figures come in already
 * counted, and the functions shared with the report's description turn them into tables. Each
 * table is paired here with a translated title and its column weights, in the order in which the
 * sections are printed. Nothing is fetched or drawn.
 */
import type { ReportPdf, ReportPdfSection } from "../ReportPdf.ts";
import type { BookingsReportData } from "./computeBookingsReportData.ts";
import {
  type BookingsReportWords,
  describeCounts,
  describeHighlights,
  describeMembers,
  describeSummary,
  describeTimes,
  listChannels,
  listTopCustomers,
  listTopServices,
} from "./describeBookingsReport.ts";

interface BookingsPdfOptions {
  data: BookingsReportData;
  words: BookingsReportWords;
  businessName: string;
  branchName: string;
  /** In words. */
  period: string;
}

/** Holds every section, whatever stands on the board. */
export function describeBookingsPdf(options: BookingsPdfOptions): ReportPdf {
  const { data, words, businessName, branchName, period } = options;
  const { t } = words;
  const number = t("NumberOfAppointments");
  // One call serves two sections, the days and the hours, so both rest on the same set of
  // bookings.
  const { days, hours } = describeTimes(data, words);
  // Each entry is title, table and weights. The weights go by position, so a table that gains a
  // column needs another weight here: the members' table has three, the others two.
  const sections: [string, ReportPdfSection["table"], number[]][] = [
    [t("AppointmentsHighlights"), describeHighlights(data, words), [0.6, 0.3]],
    [t("AppointmentsSummary"), describeSummary(data, words), [0.6, 0.3]],
    [
      t("AppointmentsByChannel"),
      describeCounts([t("Channel"), t("Total")], listChannels(data, words)),
      [0.6, 0.4],
    ],
    [t("AppointmentsByMember"), describeMembers(data, words), [0.6, 0.2, 0.2]],
    [
      t("BookedServicesChart"),
      describeCounts([t("Services"), number], listTopServices(data, words)),
      [0.6, 0.4],
    ],
    [t("AppointmentsOverTimeChart"), describeCounts([t("Date"), number], days), [0.6, 0.4]],
    [t("PopularSessionTimes"), describeCounts([t("TimeOfDay"), number], hours), [0.6, 0.4]],
    [
      t("TopClientsByAppointments"),
      describeCounts([t("ClientName"), number], listTopCustomers(data, words)),
      [0.6, 0.4],
    ],
  ];
  return {
    title: t("AppointmentsReport"),
    lines: [`${t("BusinessName")}: ${businessName}`, `${t("Branch")}: ${branchName}`],
    period: `${t("Date")}: ${period}`,
    sections: sections.map(([title, table, weights]) => ({ title, table, weights })),
  };
}
