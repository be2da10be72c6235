/*
 * Draws sales and collection as bars over the report's period, with a checkbox for each series.
 * The rows come from the shared sales data, and the checkboxes and the chart both read one list of
 * hidden keys, so they can't disagree. Without rows the checkboxes are left out and the chart is
 * told that it is empty.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { BarChart } from "../../../design-system/charts/BarChart.tsx";
import { Checkbox } from "../../../design-system/choices/Checkbox.tsx";
import { tokenVar } from "../../../design-system/tokens/tokenVar.ts";
import { Text } from "../../../design-system/typography/Text.tsx";
import { listSeriesRows } from "../../records/sales/listSeriesRows.ts";
import { ReportChart } from "../figures/ReportChart.tsx";
import { useSalesData } from "./SalesDataContext.ts";
import styles from "./SalesOverTimeChart.module.css";

/**
 * Each key does two jobs: it names the field that is read from a row, and it is what the list of
 * hidden series holds. The labels are text keys and are translated when drawn.
 */
const SERIES = [
  { key: "sales", label: "Sales", color: tokenVar("color.solid.brand") },
  { key: "collection", label: "Collection", color: tokenVar("color.solid.teal") },
] as const;

export function SalesOverTimeChart() {
  const { t } = useTranslation();
  const sales = useSalesData();
  // Holds what is hidden instead of what is shown, so the empty list at the start means that both
  // series are visible.
  const [hidden, setHidden] = useState<readonly string[]>([]);
  const { currency, timeZone } = sales.words;
  const rows = listSeriesRows(sales, timeZone);
  // Hiding "sales" turns [] into ["sales"], and showing it again filters it out. A new array is
  // made each time, since React skips a state that is the same object.
  const toggle = (key: string, isShown: boolean) =>
    setHidden(isShown ? hidden.filter((other) => other !== key) : [...hidden, key]);
  return (
    <>
      {rows.length > 0 && (
        <div className={styles.series}>
          {SERIES.map(({ key, label, color }) => (
            <Checkbox
              key={key}
              isSelected={!hidden.includes(key)}
              onChange={(isShown) => toggle(key, isShown)}
            >
              <Text style={{ color }}>{t(label)}</Text>
            </Checkbox>
          ))}
        </div>
      )}
      <ReportChart isEmpty={rows.length === 0}>
        <BarChart
          height="100%"
          series={SERIES.filter(({ key }) => !hidden.includes(key)).map(({ key, label, color }) => ({
            title: t(label),
            color,
            data: rows.map((row) => ({ x: row.label, y: row[key] })),
          }))}
          xDomain={rows.map(({ label }) => label)}
          xTitle={t(sales.effectiveGranularity === "monthly" ? "Month" : "Date")}
          yTitle={t("Sales")}
          i18nStrings={{ yTickFormatter: (amount) => formatMoney(amount, currency) }}
        />
      </ReportChart>
    </>
  );
}
