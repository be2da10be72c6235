// All that can stand on the board of the expense report.
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { ExpenseTotals } from "../../../../contracts/records/ExpenseReport.ts";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { useDateLanguage } from "../../../core/time/useDateLanguage.ts";
import { AreaChart } from "../../../design-system/charts/AreaChart.tsx";
import { BarChart } from "../../../design-system/charts/BarChart.tsx";
import { PieChart } from "../../../design-system/charts/PieChart.tsx";
import { StatCard, type StatCardProps } from "../../../design-system/display/cards/StatCard.tsx";
import { ColumnLayout } from "../../../design-system/display/layouts/ColumnLayout.tsx";
import { LabelledValue } from "../../../design-system/display/values/LabelledValue.tsx";
import type { IconName } from "../../../design-system/icons/ICON_REGISTRY.ts";
import { tokenVar } from "../../../design-system/tokens/tokenVar.ts";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import {
  formatPeriodChange,
  listCategorySlices,
  translateWeekday,
} from "../../records/expenses/expenseFigures.ts";
import { createReportWidgets, type ReportWidget } from "../board/createReportWidgets.tsx";
import { ReportChart } from "../figures/ReportChart.tsx";
import { useExpenseReportData } from "./ExpenseReportDataProvider.tsx";
import { RecentExpenses } from "./RecentExpenses.tsx";

/**
 * TILE and CHART have to stand above the table, which reads them while the module loads. The
 * components further down are function declarations and may be used before their place.
 */
const TILE: readonly [number, number, number] = [2, 2, 1];
const CHART: readonly [number, number, number] = [2, 5, 3];

/**
 * The contents take no data from here: they read useExpenseReportData themselves, so the board has
 * to be drawn inside ExpenseReportDataProvider. Titles and descriptions are translation keys, not
 * finished words.
 */
export const EXPENSE_REPORT_WIDGETS = createReportWidgets({
  StatTotalExpenses: describeTile({
    figure: "totalAmount",
    title: "TotalExpenses",
    iconName: "receipt",
    backgroundColor: tokenVar("color.brand.tertiaryTint"),
  }),
  StatTotalCount: describeTile({
    figure: "expenseCount",
    title: "TotalExpenseCount",
    iconName: "list",
    backgroundColor: tokenVar("color.solid.brand"),
    theme: "dark",
  }),
  StatAvgPerExpense: describeTile({
    figure: "avgPerExpense",
    title: "AvgPerExpense",
    iconName: "barChart",
    backgroundColor: tokenVar("color.brand.secondaryTint"),
  }),
  StatAvgDailySpend: describeTile({
    figure: "avgDailySpend",
    title: "AvgDailySpend",
    iconName: "calendar",
    backgroundColor: tokenVar("color.brand.greenTint"),
  }),
  ExpenseTrend: {
    icon: "barChart",
    title: "ExpenseTrend",
    description: "ExpenseTrendDesc",
    size: CHART,
    // Binds the series to a component that takes no props. It is made once, with the module, so
    // React sees the same component type on each render and doesn't mount the chart anew.
    content: () => <SpendingOverTime series="expenseTimeSeries" />,
    descriptionEnd: Granularity,
  },
  CumulativeSpend: {
    icon: "barChart",
    title: "CumulativeSpend",
    description: "CumulativeSpendDesc",
    size: CHART,
    content: () => <SpendingOverTime series="cumulativeTimeSeries" />,
  },
  ExpenseByCategoryPie: {
    icon: "pieChart",
    title: "ExpensesByCategory",
    description: "ExpensesByCategoryDesc",
    size: CHART,
    content: ExpensesByCategory,
  },
  TopCategories: {
    icon: "barChart",
    title: "TopExpenseCategories",
    description: "TopExpenseCategoriesDesc",
    size: CHART,
    content: TopCategories,
  },
  RecurringVsOnetime: {
    icon: "pieChart",
    title: "RecurringVsOneTime",
    description: "RecurringVsOneTimeDesc",
    size: CHART,
    content: RecurringVsOneTime,
  },
  DailySpendPattern: {
    icon: "barChart",
    title: "DailySpendPattern",
    description: "DailySpendPatternDesc",
    size: CHART,
    content: DailySpendPattern,
  },
  ExpensesList: {
    icon: "list",
    title: "RecentExpenses",
    description: "RecentExpensesDesc",
    size: [2, 6, 3],
    content: RecentExpenses,
  },
});

/**
 * What sets one tile apart from another; describeTile adds the rest.
 */
interface Tile extends Pick<StatCardProps, "backgroundColor" | "theme"> {
  /**
   * Looked up under the same name in the current figures and in those of the previous period.
   */
  figure: keyof ExpenseTotals;
  title: string;
  iconName: IconName;
}

/**
 * The description's key is derived from the title: "AvgDailySpend" leads to "AvgDailySpendDesc". A
 * new tile therefore needs both keys among the translations.
 */
function describeTile(tile: Tile): ReportWidget {
  return {
    icon: tile.iconName,
    title: tile.title,
    description: `${tile.title}Desc`,
    size: TILE,
    content: () => <FigureTile {...tile} />,
    isCard: true,
  };
}

/**
 * The rest, which holds iconName and backgroundColor, goes to StatCard as it is. The theme is
 * taken out to give it a default.
 */
function FigureTile({ figure, title, theme = "light", ...look }: Tile) {
  const { t } = useTranslation();
  const currency = useBusinessCurrency();
  // The field is picked by the tile's figure: "expenseCount" reads expenseCount. Until there is an
  // answer the field is absent and the tile shows zero; the default steps in for undefined, not
  // for null.
  const { [figure]: value = 0, previousPeriod } = useExpenseReportData();
  // Without a previous period the second argument is undefined. Whenever the result is empty, the
  // label is the title alone, without brackets. The count is shown as a bare number, the other
  // figures as money.
  const change = formatPeriodChange(value, previousPeriod?.[figure]);
  return (
    <StatCard
      {...look}
      theme={theme}
      isSpacious
      value={figure === "expenseCount" ? value : formatMoney(value, currency)}
      label={change ? `${t(title)} (${change})` : t(title)}
    />
  );
}

/** Follows the chart's description. */
function Granularity(): ReactNode {
  // Before the answer arrives there is no meta, so this says "GroupedByDay" until the report calls
  // itself monthly.
  const { t } = useTranslation();
  const { meta } = useExpenseReportData();
  return `(${t(meta?.granularity === "monthly" ? "GroupedByMonth" : "GroupedByDay")})`;
}

/**
 * Both charts over time differ in nothing but the series they read. The series name is the field's
 * name in the report's data, so renaming one there means renaming it here.
 */
function SpendingOverTime({ series }: { series: "expenseTimeSeries" | "cumulativeTimeSeries" }) {
  const { t } = useTranslation();
  const writeMoney = useMoney();
  // An absent series counts as an empty one, so ReportChart shows its empty state instead of a
  // chart without points.
  const { [series]: points = [] } = useExpenseReportData();
  return (
    <ReportChart isEmpty={points.length === 0}>
      <AreaChart
        height="100%"
        data={points}
        xTickInterval="preserveStartEnd"
        tooltipValueFormatter={writeMoney}
        seriesNames={{ actual: t("Expenses") }}
      />
    </ReportChart>
  );
}

function ExpensesByCategory() {
  // byCategory is undefined until there is an answer, so listCategorySlices has to cope with that.
  // The call of useMoney below is a hook too, but it runs on each render, as ReportChart gets
  // isEmpty as a prop and nothing returns early.
  const slices = listCategorySlices(useExpenseReportData().byCategory);
  return (
    <ReportChart isEmpty={slices.length === 0}>
      <PieChart height="100%" data={slices} valueFormatter={useMoney()} />
    </ReportChart>
  );
}

const TOP_CATEGORIES = 10;

function TopCategories() {
  const { t } = useTranslation();
  // Keeps the first ten in the order that listCategorySlices gives; nothing is sorted here. Of 14
  // categories the last four are left out and not summed up in a bar of their own.
  const slices = listCategorySlices(useExpenseReportData().byCategory).slice(0, TOP_CATEGORIES);
  return (
    <AmountBars
      title={t("Amount")}
      xTitle={t("Category")}
      bars={slices.map(({ title, value }) => ({ x: title, y: value }))}
    />
  );
}

function DailySpendPattern() {
  const { t } = useTranslation();
  const language = useDateLanguage();
  const { dayOfWeekPattern = [] } = useExpenseReportData();
  // The bars keep the order of the report, and a weekday that the report leaves out gets no bar.
  // The names follow the date language, the axis titles the translation.
  return (
    <AmountBars
      title={t("AvgSpend")}
      xTitle={t("DayOfWeek")}
      bars={dayOfWeekPattern.map(({ day, avgAmount }) => ({
        x: translateWeekday(day, language),
        y: avgAmount,
      }))}
    />
  );
}

/**
 * The titles arrive translated. The x of a bar is both its label and its place on the axis, so it
 * should differ from bar to bar.
 */
interface AmountBarsProps {
  title: string;
  xTitle: string;
  bars: readonly { x: string; y: number }[];
}

/**
 * Takes amounts alone, as the axis and its ticks are written in the business's currency. With the
 * title "Amount" and the currency "eur" the axis reads "Amount (EUR)".
 */
function AmountBars({ title, xTitle, bars }: AmountBarsProps) {
  const currency = useBusinessCurrency();
  // xDomain is taken from the same list as the data, which keeps the axis in the order of the
  // bars.
  return (
    <ReportChart isEmpty={bars.length === 0}>
      <BarChart
        height="100%"
        series={[{ title, data: bars }]}
        xDomain={bars.map(({ x }) => x)}
        xTitle={xTitle}
        yTitle={`${title} (${currency.toUpperCase()})`}
        i18nStrings={{ yTickFormatter: useMoney() }}
      />
    </ReportChart>
  );
}

function RecurringVsOneTime() {
  const { t } = useTranslation();
  const {
    recurringAmount = 0,
    recurringCount = 0,
    oneTimeAmount = 0,
    oneTimeCount = 0,
  } = useExpenseReportData();
  // Both kinds stay in this list for the counts below the chart, even when one has no amount.
  const kinds = [
    { title: t("Recurring"), value: recurringAmount, count: recurringCount, color: "#5470c6" },
    { title: t("OneTime"), value: oneTimeAmount, count: oneTimeCount, color: "#91cc75" },
  ];
  // A kind without an amount gets no slice. With 0 recurring and 50 one-time the pie has one
  // slice, while both counts are still listed; with 0 and 0 the empty state takes the chart's
  // place above the counts.
  const slices = kinds.filter(({ value }) => value > 0);
  return (
    <>
      <ReportChart isEmpty={slices.length === 0}>
        <PieChart height="100%" data={slices} valueFormatter={useMoney()} />
      </ReportChart>
      <ColumnLayout columns={2} minColumnWidth={120} $variant="text-grid">
        {kinds.map(({ title, count }) => (
          <LabelledValue key={title} label={`${title} (${t("Count")})`}>
            {count}
          </LabelledValue>
        ))}
      </ColumnLayout>
    </>
  );
}

/**
 * A hook, because the currency is read from the business; call it unconditionally while rendering.
 * It returns a new function each time, so don't use the result as a dependency without a memo.
 */
function useMoney() {
  const currency = useBusinessCurrency();
  return (amount: number) => formatMoney(amount, currency);
}
