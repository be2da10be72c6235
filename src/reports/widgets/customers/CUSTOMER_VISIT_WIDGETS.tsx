// All that can stand on the board of the report on visits.
import { parseDate } from "@internationalized/date";
import { useTranslation } from "react-i18next";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useDateLanguage } from "../../../core/time/useDateLanguage.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { BarChart } from "../../../design-system/charts/BarChart.tsx";
import { LineChart } from "../../../design-system/charts/LineChart.tsx";
import { tokenVar } from "../../../design-system/tokens/tokenVar.ts";
import { writeHour } from "../../records/appointments/writeHour.ts";
import type { CountPoint } from "../../records/customers/CountPoint.ts";
import { summariseVisits } from "../../records/customers/visitFigures.ts";
import { createReportWidgets } from "../board/createReportWidgets.tsx";
import { Highlights } from "../figures/Highlights.tsx";
import { ReportChart } from "../figures/ReportChart.tsx";
import { useCustomerVisitReportContext } from "./CustomerVisitReportProvider.tsx";

/**
 * The record's keys are the ids that devices store, while titles are text keys, and the two need
 * not agree: CustomersVisitsOverTimeChart is titled "CustomerVisitsOverTime". Wording can change
 * without touching an id. The highlights start at four rows and may shrink to two; the charts
 * start at their fewest.
 */
export const CUSTOMER_VISIT_WIDGETS = createReportWidgets({
  CustomersVisitsHighlights: {
    icon: "list",
    title: "CustomersVisitsHighlight",
    description: "CustomersVisitsHighlightsDesc",
    size: [2, 4, 2],
    content: CustomersVisitsHighlights,
  },
  CustomersVisitsOverTimeChart: {
    icon: "list",
    title: "CustomerVisitsOverTime",
    description: "CustomerVisitsOverTimeDesc",
    size: [2, 2, 2],
    content: CustomersVisitsOverTimeChart,
  },
  CustomersVisitsPatternChart: {
    icon: "list",
    title: "CustomersVisitsPatternChart",
    description: "CustomersVisitsPatternChartDesc",
    card: { title: "PopularVisitHours", description: "PopularVisitHoursDesc" },
    size: [2, 2, 2],
    content: CustomersVisitsPatternChart,
  },
  CustomersRewardsChart: {
    icon: "list",
    title: "CustomersRewardsChart",
    description: "CustomersRewardsChartDesc",
    size: [2, 2, 2],
    content: CustomersRewardsChart,
  },
  CustomersBalanceChart: {
    icon: "list",
    title: "CustomersBalanceChart",
    description: "CustomersBalanceTrendsDesc",
    size: [2, 2, 2],
    content: CustomersBalanceChart,
  },
});

/**
 * All four numbers come from one summary of the report's figures and are handed on as text. A
 * balance of 120 is written "120" and one of 120.5 "120.50", without a currency.
 */
function CustomersVisitsHighlights() {
  const { t } = useTranslation();
  const summary = summariseVisits(useCustomerVisitReportContext());
  return (
    <Highlights
      items={[
        {
          label: t("TotalVisits"),
          value: String(summary.totalVisits),
          explanation: t("TotalVisitsExplanation"),
        },
        { label: t("UniqueCustomers"), value: String(summary.uniqueCustomers) },
        {
          label: t("TotalRewardPoints"),
          value: String(summary.totalRewardPoints),
          explanation: t("TotalRewardPointsExplanation"),
        },
        {
          label: t("TotalBalance"),
          // Never more than cents, and those whole.
          value: summary.totalBalance.toFixed(Number.isInteger(summary.totalBalance) ? 0 : 2),
          explanation: t("TotalBalanceExplanation"),
        },
      ]}
    />
  );
}

function CustomersVisitsOverTimeChart() {
  const { t } = useTranslation();
  const { monthlyVisitAggregation, monthlyUniqueCustomersAggregation } = useCustomerVisitReportContext();
  // The two lists are joined by place, not by month, so they must hold the same months in the same
  // order. Where the second list is shorter, the rest gets 0: visits of 10 and 12 beside a single
  // count of 7 give the rows 10 and 7, then 12 and 0.
  const rows = monthlyVisitAggregation.map(({ x, y }, place) => ({
    month: x,
    totalVisits: y,
    uniqueCustomers: monthlyUniqueCustomersAggregation[place]?.y ?? 0,
  }));
  return (
    <ReportChart isEmpty={rows.length === 0}>
      <LineChart
        height="100%"
        data={rows}
        xAxisDataKey="month"
        xTitle={t("Month")}
        yTitle={t("Count")}
        lines={[
          { dataKey: "totalVisits", name: t("TotalVisits"), color: tokenVar("color.solid.brand") },
          { dataKey: "uniqueCustomers", name: t("UniqueCustomers"), color: tokenVar("color.solid.orange") },
        ]}
      />
    </ReportChart>
  );
}

/**
 * Draws the average number of visits by hour. The hours on the axis are those in the figures, in
 * their order; an hour that is absent there gets no place.
 */
function CustomersVisitsPatternChart() {
  const { t } = useTranslation();
  const language = useDateLanguage();
  const { avgHourlyVisitAggregation: hours } = useCustomerVisitReportContext();
  return (
    <ReportChart isEmpty={hours.length === 0}>
      <BarChart
        height="100%"
        series={[{ title: t("TotalVisits"), data: hours }]}
        xDomain={hours.map(({ x }) => x)}
        xTitle={t("HourOfDay")}
        yTitle={t("TotalVisits")}
        i18nStrings={{
          // The axis value is made a number first, as writeHour is given an hour to put into the
          // language of dates.
          xTickFormatter: (hour) => writeHour(Number(hour), language, " "),
          // Averages can be fractions, but the axis shows whole visits: a tick at 2.4 reads "2".
          // The bars keep the exact values.
          yTickFormatter: (count) => String(Math.round(count)),
        }}
      />
    </ReportChart>
  );
}

/**
 * Shares its drawing with the balance below; the two differ only in their points and in the title
 * of the vertical axis.
 */
function CustomersRewardsChart() {
  const { t } = useTranslation();
  const { rewardsAggregationArray } = useCustomerVisitReportContext();
  return <HeldOverTime points={rewardsAggregationArray} yTitle={t("Rewards")} />;
}

function CustomersBalanceChart() {
  const { t } = useTranslation();
  const { balanceAggregationArray } = useCustomerVisitReportContext();
  return <HeldOverTime points={balanceAggregationArray} yTitle={t("TotalBalance")} />;
}

/**
 * Draws one amount over time. A label that begins like 2024-03-05 is cut to its first ten
 * characters, because parseDate accepts a plain date and throws if a time follows; the date is
 * then written in the friendly format. Any other label is shown unchanged.
 */
function HeldOverTime({ points, yTitle }: { points: readonly CountPoint[]; yTitle: string }) {
  const { t } = useTranslation();
  const { formatZonedDateTime } = useTimeZone();
  // These set the ends of the vertical axis, which runs from the lowest amount to the highest and
  // not from 0: amounts of 480, 500 and 495 give 480 to 500, so small changes stay visible.
  // Without points Math.min and Math.max give Infinity and -Infinity, and it is in just that case
  // that isEmpty is set.
  const amounts = points.map(({ y }) => y);
  return (
    <ReportChart isEmpty={points.length === 0}>
      <LineChart
        height="100%"
        data={points}
        xAxisDataKey="x"
        dataKey="y"
        xTitle={t("Date")}
        yTitle={yTitle}
        xTickFormatter={(day) =>
          /^\d{4}-\d\d-\d\d/.test(String(day))
            ? formatZonedDateTime({
                date: parseDate(String(day).slice(0, 10)),
                format: DATE_FORMAT.FRIENDLY_DATE_MONTH,
              })
            : String(day)
        }
        yTickFormatter={String}
        domain={[Math.min(...amounts), Math.max(...amounts)]}
      />
    </ReportChart>
  );
}
