// What the branch has sold, and how full it is.
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { getCurrencySymbol } from "../../../../rules/currencies.ts";
import { formatMoney, roundAmount } from "../../../core/money/formatMoney.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import type { ChartX } from "../../../design-system/charts/ChartX.ts";
import { LineChart } from "../../../design-system/charts/LineChart.tsx";
import type { LineChartProps } from "../../../design-system/charts/LineChartProps.ts";
import { OnceInView } from "../../../design-system/charts/OnceInView.tsx";
import { ChartCard, type ChartCardProps } from "../../../design-system/display/cards/ChartCard.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { ExplanationPopover } from "../../../design-system/display/ExplanationPopover.tsx";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import { PillTabs } from "../../../design-system/tabs/PillTabs.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import { useBranchCapacity } from "../../records/branchCapacity.ts";
import { useDashboard } from "../../records/DashboardContext.ts";
import type { Reading } from "../../records/Reading.ts";
import { useDashboardPayments } from "../../records/useDashboardPayments.ts";
import { Answered, ReadingTrouble } from "../Answered.tsx";
import styles from "./BranchCharts.module.css";
import { shortenAmount } from "./shortenAmount.ts";

/**
 * How many days back each period reaches. The keys double as the ids of the tabs and as the type
 * Period, so a new period needs an entry here and one in PERIODS.
 */
const DAYS = { "1d": 1, "7d": 7, "30d": 30 };
type Period = keyof typeof DAYS;

/**
 * In the order of the tabs. The const assertion keeps the ids as literals instead of plain
 * strings, so a picked id fits Period.
 */
const PERIODS = [
  { id: "1d", i18nLabel: "PeriodOneDay" },
  { id: "7d", i18nLabel: "PeriodSevenDays" },
  { id: "30d", i18nLabel: "PeriodThirtyDays" },
] as const;

/**
 * Sales and collection over the chosen period. The payments reading is taken once for all periods,
 * and a change of tab merely cuts it anew: with 30 days, "7d" keeps the last 7, at indexes 23 to
 * 29. With fewer days than asked for, slice returns all there are. Data that is still undefined
 * stays so, which lets the card tell "no answer yet" from "no days".
 */
export function RevenueChart() {
  const { t } = useTranslation();
  const [period, setPeriod] = useState<Period>("7d");
  const payments = useDashboardPayments();
  const currency = useBusinessCurrency();
  return (
    <PeriodChartCard
      card={{ title: t("BranchRevenue.title"), iconName: "sales" }}
      period={period}
      setPeriod={setPeriod}
      reading={{ ...payments, data: payments.data?.days.slice(-DAYS[period]) }}
      lines={[
        { dataKey: "sales", name: t("BranchRevenue.sales") },
        { dataKey: "collection", name: t("BranchRevenue.collection") },
      ]}
      yTickFormatter={(amount) => `${getCurrencySymbol(currency)} ${shortenAmount(amount)}`}
      tooltipValueFormatter={(amount) => formatMoney(amount, currency)}
    />
  );
}

/**
 * Total and occupied slots over the chosen period. Unlike the revenue, the number of days goes
 * into the hook, so the hook itself decides what to read when the tab changes.
 */
export function CapacityChart() {
  const { t } = useTranslation();
  const [period, setPeriod] = useState<Period>("7d");
  // Takes the place of a plain title, so that the heading can carry its explanation.
  const titleSlot = (
    <ExplanationPopover placement="bottom" explanation={t("BranchCapacityExplanation")}>
      <Text $preset="h4">{t("BranchCapacity")}</Text>
    </ExplanationPopover>
  );
  // Axis and tooltip round differently: 7.256 hours is 7 on the axis and 7.26 in the tooltip.
  // Number() drops trailing zeros after toFixed, so 7.5 isn't written 7.50.
  return (
    <PeriodChartCard
      card={{ titleSlot, iconName: "capacity" }}
      period={period}
      setPeriod={setPeriod}
      reading={useBranchCapacity(DAYS[period])}
      lines={[
        { dataKey: "totalCapacity", name: t("TotalSlots") },
        { dataKey: "occupied", name: t("OccupiedSlots") },
      ]}
      yTickFormatter={(hours) => String(Math.round(hours))}
      tooltipValueFormatter={(hours) => String(Number(hours.toFixed(2)))}
    />
  );
}

/**
 * Key is the union of the data keys of the lines, and the points must hold a number under each of
 * them.
 */
interface PeriodChartCardProps<Key extends string>
  extends Pick<LineChartProps, "yTickFormatter" | "tooltipValueFormatter"> {
  card: Pick<ChartCardProps, "title" | "titleSlot" | "iconName">;
  period: Period;
  setPeriod: (period: Period) => void;
  /**
   * NoInfer leaves it to lines to settle Key. Otherwise the fields of the points could widen it,
   * and a line naming a field that doesn't exist might pass the type check.
   */
  reading: Reading<Record<NoInfer<Key> | "timestamp", number>[]>;
  lines: { dataKey: Key; name: string }[];
}

/** Lines that grow at every visit would take a second from whoever only passes through. */
const STILL = { isAnimationActive: false };

const { FRIENDLY_TIME, FRIENDLY_DATE_MONTH, FRIENDLY_DATE_TIME, FRIENDLY_DATE } = DATE_FORMAT;

/**
 * Shared card of both charts: tabs in the header, the chart or its substitute in the body, trouble
 * in the footer. The chosen period lives in the caller, because the caller needs it to pick the
 * data.
 */
function PeriodChartCard<Key extends string>(props: PeriodChartCardProps<Key>) {
  // What remains in chart is lines and the two formatters, ready to be spread into LineChart.
  const { card, period, setPeriod, reading, ...chart } = props;
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  const { isSettled } = useDashboard();
  // Makes a formatter for one format. The x values are the timestamps of the points, turned back
  // into numbers before they are formatted in the zone of useTimeZone.
  const write = (format: DATE_FORMAT) => (x: ChartX) => formatTime({ timestamp: Number(x), format });

  // The order of the checks matters: data with nothing to show gets its empty state at once,
  // without waiting for the dashboard to settle, and the chart is never asked for.
  function drawChart(points: NonNullable<typeof reading.data>, height: number) {
    // One amount that isn't zero after rounding, in any line of any point, is enough to draw. A
    // tiny remainder of a sum, such as 0.0000001, counts as zero, and a negative amount counts as
    // data. No points at all also ends in the empty state.
    if (!points.some((point) => chart.lines.some(({ dataKey }) => roundAmount(point[dataKey]) !== 0))) {
      return <EmptyState title={t("NoDataAvailable")} style={{ height }} />;
    }
    // Drawing it fetches the library.
    if (!isSettled) return <Skeleton skeletonMinHeight={height} />;
    // lines follows the spread so that the copies without animation replace those in chart. A
    // single day is labelled by time on the axis and by date and time in the tooltip; longer
    // periods are labelled by date.
    return (
      <OnceInView height={height}>
        {" "}
        <LineChart
          {...chart}
          lines={chart.lines.map((line) => ({ ...line, lineProps: STILL }))}
          data={points}
          height={height}
          xAxisDataKey="timestamp"
          xTickFormatter={write(period === "1d" ? FRIENDLY_TIME : FRIENDLY_DATE_MONTH)}
          tooltipLabelFormatter={write(period === "1d" ? FRIENDLY_DATE_TIME : FRIENDLY_DATE)}
        />
      </OnceInView>
    );
  }

  // Data wins over failure: if a reading has failed but still holds data, the chart stays and the
  // trouble goes to the footer. Without data, Answered takes over the body.
  const { data } = reading;
  return (
    <ChartCard
      {...card}
      headerActions={
        <div className={styles.periods}>
          <PillTabs size="small" items={PERIODS} selectedItem={period} onItemSelected={setPeriod} />
        </div>
      }
      footer={data && reading.hasFailed && <ReadingTrouble reading={reading} />}
    >
      {(height) => (data ? drawChart(data, height) : <Answered reading={reading}>{() => null}</Answered>)}
    </ChartCard>
  );
}
