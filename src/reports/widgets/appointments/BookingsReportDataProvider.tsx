/*
 * Reads the bookings of the chosen period, and the services and members needed to name what is in
 * them, and publishes all of it as one context value. The frame's date becomes a window, the
 * window drives the query, and the bookings that come back are computed into figures. Three
 * readings are merged into one answer flag, one error and one refetch, so that widgets deal with a
 * single report.
 */
import { type ReactNode, useMemo } from "react";
import { useTranslation } from "react-i18next";
import { SERVICE_LIST } from "../../../catalogue/records/useServices.ts";
import { useHeldList } from "../../../core/cache/useHeldList.ts";
import { useDateLanguage } from "../../../core/time/useDateLanguage.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { useMembers } from "../../../team/records/useMembers.ts";
import { computeBookingsReportData } from "../../records/appointments/computeBookingsReportData.ts";
import { useBookingsReportQuery } from "../../records/appointments/useBookingsReportQuery.ts";
import { getReportWindow } from "../../records/reportPeriod.ts";
import { useAnalytics } from "../frame/AnalyticsContext.ts";
import { BookingsReportContext } from "./BookingsReportContext.ts";

export function BookingsReportDataProvider({ children }: { children: ReactNode }) {
  const { date } = useAnalytics();
  const { t } = useTranslation();
  const language = useDateLanguage();
  const { timeZone } = useTimeZone();
  // Memoised, so that the query is handed the same window object until the date changes.
  const window = useMemo(() => getReportWindow(date), [date]);
  const { bookings, refetch: refetchBookings, ...reading } = useBookingsReportQuery(window);
  const { items: services, getById: getService, reading: serviceReading } = useHeldList(SERVICE_LIST);
  const { members, error: memberError, refetch: refetchMembers } = useMembers();

  const figures = useMemo(() => computeBookingsReportData(bookings), [bookings]);
  const words = useMemo(
    () => ({
      t,
      language,
      timeZone,
      members: members ?? [],
      getServiceName: (serviceId: string) => getService(serviceId)?.name,
    }),
    [t, language, timeZone, members, getService],
  );
  // Without the names, a service would pass for one that is gone.
  const hasAnswer = Boolean(reading.hasAnswer && services && members);
  // Only the bookings count as loading. While the services or members are still awaited, it is
  // hasAnswer that stays false.
  const { loading } = reading;
  // The first error found wins: bookings, then services, then members.
  const error = reading.error ?? serviceReading.error ?? memberError ?? undefined;
  const refetchServices = serviceReading.refetch;
  const report = useMemo(
    () => ({
      ...figures,
      bookings,
      words,
      hasAnswer,
      loading,
      error,
      // Rejects as soon as one of the three readings does.
      refetch: () => Promise.all([refetchBookings(), refetchServices(), refetchMembers()]),
    }),
    [figures, bookings, words, hasAnswer, loading, error, refetchBookings, refetchServices, refetchMembers],
  );
  return <BookingsReportContext value={report}>{children}</BookingsReportContext>;
}
