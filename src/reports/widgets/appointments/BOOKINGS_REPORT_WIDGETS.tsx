// All that can stand on the board of the appointments report.
import { useTranslation } from "react-i18next";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { UserAvatar } from "../../../design-system/avatars/UserAvatar.tsx";
import { BarChart } from "../../../design-system/charts/BarChart.tsx";
import { LineChart } from "../../../design-system/charts/LineChart.tsx";
import { PieChart } from "../../../design-system/charts/PieChart.tsx";
import { InfoPopover } from "../../../design-system/display/InfoPopover.tsx";
import { tokenVar } from "../../../design-system/tokens/tokenVar.ts";
import * as described from "../../records/appointments/describeBookingsReport.ts";
import { countByDay, countByHour, type Ranked } from "../../records/appointments/rankBookings.ts";
import { writeHour } from "../../records/appointments/writeHour.ts";
import { readCell } from "../../records/DescribedTable.ts";
import { createReportWidgets } from "../board/createReportWidgets.tsx";
import { FiguresTable } from "../figures/FiguresTable.tsx";
import { Highlights } from "../figures/Highlights.tsx";
import { ReportChart } from "../figures/ReportChart.tsx";
import { useBookingsReportData } from "./BookingsReportContext.ts";

/**
 * The contents are function declarations further down, which are hoisted and so can be named here
 * already. They take no props: each reads what it needs from the report's context, so a widget
 * must be rendered inside that context. Where a card is given, it carries texts that differ from
 * the widget's own title and description.
 */
export const BOOKINGS_REPORT_WIDGETS = createReportWidgets({
  BookingsSummary: {
    icon: "table",
    title: "BookingsSummary",
    card: { title: "AppointmentsSummary" },
    size: [2, 4, 2],
    content: BookingsSummary,
  },
  BookingsHighlights: {
    icon: "list",
    title: "BookingsHighlights",
    description: "BookingsHighlightsDesc",
    card: { title: "AppointmentsHighlights", description: "AppointmentsHighlightsDesc" },
    size: [2, 4, 2],
    content: BookingsHighlights,
  },
  BookingsByMember: {
    icon: "table",
    title: "AppointmentsByMember",
    description: "AppointmentsByMemberDesc",
    card: { title: "AppointmentsByMember" },
    size: [2, 4, 2],
    content: BookingsByMember,
  },
  BookingsByChannel: {
    icon: "pieChart",
    title: "AppointmentsByChannel",
    description: "AppointmentsByChannelDesc",
    size: [2, 4, 3],
    content: BookingsByChannel,
  },
  BookedServicesChart: {
    icon: "barChart",
    title: "AppointmentServicesChart",
    description: "AppointmentServicesChartDesc",
    size: [2, 4, 3],
    content: BookedServicesChart,
  },
  BookingsOverTimeChart: {
    icon: "lineChart",
    title: "AppointmentsOverTimeChart",
    description: "AppointmentsOverTimeChartDesc",
    size: [2, 4, 3],
    content: BookingsOverTimeChart,
  },
  TopClientsByBookingsChart: {
    icon: "barChart",
    title: "TopClientsByBookings",
    description: "TopClientsByBookingsDesc",
    card: { title: "TopClientsByAppointments", description: "TopClientsByAppointmentsDesc" },
    size: [2, 4, 3],
    content: TopClientsByBookingsChart,
    titleEnd: IncludesCancelled,
  },
  PopularSessionTimesChart: {
    icon: "barChart",
    title: "PopularSessionTimes",
    description: "PopularSessionTimesDesc",
    size: [2, 4, 3],
    content: PopularSessionTimesChart,
  },
});

/**
 * The table comes from describeSummary, so the wording and the figures are settled there and this
 * widget just shows them.
 */
function BookingsSummary() {
  const report = useBookingsReportData();
  return <FiguresTable table={described.describeSummary(report, report.words)} />;
}

function BookingsHighlights() {
  const { t } = useTranslation();
  const report = useBookingsReportData();
  // Rows are pairs of label and value. The top customer's row is recognised by its translated
  // label, so describeHighlights has to use the same text key, or the explanation silently
  // disappears.
  const items = described.describeHighlights(report, report.words).rows.map(([label, value]) => ({
    label: readCell(label),
    value: readCell(value),
    explanation: label === t("TopCustomer") ? t("TopCustomerExplanation") : undefined,
  }));
  return <Highlights items={items} hasLongEnd />;
}

function BookingsByMember() {
  const report = useBookingsReportData();
  // One mark for each key of the map, in the map's order, which the rows of the table have to
  // share. An id without a member gives undefined, which holds the place so that later avatars do
  // not move up a row.
  const marks = [...report.BookingsByMember.keys()].map((memberId) => {
    const member = report.words.members.find(({ userId }) => userId === memberId);
    return member && <UserAvatar key={memberId} size="small" user={member} />;
  });
  return <FiguresTable table={described.describeMembers(report, report.words)} marks={marks} />;
}

/**
 * Matched to the channels by position, so the order of listChannels decides which gets which
 * colour. There are two colours, and a third channel would have none.
 */
const CHANNEL_COLORS = [tokenVar("color.solid.brand"), tokenVar("color.solid.orange")];

function BookingsByChannel() {
  const report = useBookingsReportData();
  const slices = described.listChannels(report, report.words).map(({ name, count }, place) => ({
    title: name,
    value: count,
    color: CHANNEL_COLORS[place],
  }));
  // every is true for an empty list as well, so no channels and channels that all count 0 are both
  // treated as empty. A pie of zeros would have no slices to show.
  return (
    <ReportChart isEmpty={slices.every(({ value }) => value === 0)}>
      <PieChart height="100%" data={slices} />
    </ReportChart>
  );
}

/**
 * Hands ready ranked bars to RankedBars; which services appear, and in what order, is decided in
 * listTopServices.
 */
function BookedServicesChart() {
  const { t } = useTranslation();
  const report = useBookingsReportData();
  return <RankedBars xTitle={t("Services")} bars={described.listTopServices(report, report.words)} />;
}

function TopClientsByBookingsChart() {
  const { t } = useTranslation();
  const report = useBookingsReportData();
  return <RankedBars xTitle={t("Clients")} bars={described.listTopCustomers(report, report.words)} />;
}

/**
 * Stands at the end of the title of the top clients chart, as its titleEnd, to say that the chart
 * includes cancelled appointments.
 */
function IncludesCancelled() {
  const { t } = useTranslation();
  return (
    <InfoPopover description={t("TopClientsByAppointmentsIncludesCancelledExplanation")} maxWidth="300px" />
  );
}

function PopularSessionTimesChart() {
  const { t } = useTranslation();
  const { bookings, words } = useBookingsReportData();
  // Hours are counted in the report's time zone, not the device's, so the same booking falls into
  // the same bar wherever the report is opened. The hour is turned into text only after counting.
  const bars = countByHour(bookings, words.timeZone).map(({ hour, count }) => ({
    name: writeHour(hour, words.language),
    count,
  }));
  return <RankedBars xTitle={t("TimeOfDay")} bars={bars} />;
}

/**
 * Shared by the three bar charts of this board. The names serve as the horizontal domain in the
 * order given, so a caller sorts the bars before passing them. An empty list is shown as an empty
 * chart.
 */
function RankedBars({ xTitle, bars }: { xTitle: string; bars: readonly Ranked[] }) {
  const { t } = useTranslation();
  return (
    <ReportChart isEmpty={bars.length === 0}>
      <BarChart
        height="100%"
        series={[{ title: t("Appointments"), data: bars.map(({ name, count }) => ({ x: name, y: count })) }]}
        xDomain={bars.map(({ name }) => name)}
        xTitle={xTitle}
        yTitle={t("NumberOfAppointments")}
      />
    </ReportChart>
  );
}

function BookingsOverTimeChart() {
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  const { bookings, words } = useBookingsReportData();
  // Days are cut in the report's time zone as well. Each entry has a day, which the axis formats
  // as a timestamp, and the count of that day.
  const days = countByDay(bookings, words.timeZone);
  // Taken out for the vertical range below, which leaves a margin of one on both sides but does
  // not go under 0: counts of 3 and 8 give 2 to 9, and counts of 0 and 4 give 0 to 5.
  const counts = days.map(({ count }) => count);
  // Without days Math.min and Math.max return infinities and the range is meaningless, so isEmpty
  // has to be set in that case.
  return (
    <ReportChart isEmpty={days.length === 0}>
      <LineChart
        height="100%"
        data={days}
        xAxisDataKey="day"
        dataKey="count"
        xTitle={t("Date")}
        yTitle={t("NumberOfAppointments")}
        xTickFormatter={(day) =>
          formatTime({ timestamp: Number(day), format: DATE_FORMAT.FRIENDLY_DATE_MONTH })
        }
        yTickFormatter={String}
        domain={[Math.max(0, Math.min(...counts) - 1), Math.max(...counts) + 1]}
      />
    </ReportChart>
  );
}
