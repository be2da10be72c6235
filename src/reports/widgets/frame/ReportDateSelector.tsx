import { toZoned } from "@internationalized/date";
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { Badge } from "../../../design-system/badges/Badge.tsx";
import { DatePickerInput } from "../../../design-system/dates/DatePickerInput.tsx";
import { RelativeDateRangePicker } from "../../../design-system/dates/RelativeDateRangePicker.tsx";
import { Tabs } from "../../../design-system/tabs/Tabs.tsx";
import { createDayRange, getReportWindow, isLongPeriod } from "../../records/reportPeriod.ts";
import { useAnalytics } from "./AnalyticsContext.ts";
import styles from "./ReportDateSelector.module.css";

const MODES = [
  { id: "day", iconKey: "calendarDot", i18nLabel: "Day" },
  { id: "range", iconKey: "calendarSlots", i18nLabel: "Range" },
] as const;

interface ReportDateSelectorProps {
  /** False for a report without figures by day or month. */
  isGrouped?: boolean;
}

/** Sets the period of the report that it stands in. */
export function ReportDateSelector({ isGrouped = true }: ReportDateSelectorProps) {
  const { t } = useTranslation();
  const { timeZone } = useTimeZone();
  const { isSmallScreen, isLargeScreen } = useTessaroScreenBreakpoint();
  const { date, setDate, dateMode, setDateMode } = useAnalytics();
  return (
    <div className={styles.selector}>
      <Tabs
        variant="collapse"
        aria-label={t("ReportPeriodKind")}
        items={MODES}
        selectedItem={dateMode}
        onItemSelected={setDateMode}
        triggerStyle={{ minWidth: 100 }}
      />
      {dateMode === "range" ? (
        <RelativeDateRangePicker size="small" value={date} onChange={setDate} />
      ) : (
        <div className={styles.day}>
          <DatePickerInput
            $size="small"
            label={t("SelectDate")}
            value={date.start}
            onChange={(day) => day && setDate(createDayRange(toZoned(day, timeZone)))}
            isMobile={isSmallScreen}
          />
        </div>
      )}
      {isGrouped && dateMode === "range" && isLargeScreen && <GranularityChip />}
    </div>
  );
}

function GranularityChip() {
  const { t } = useTranslation();
  const isMonthly = isLongPeriod(getReportWindow(useAnalytics().date));
  return (
    <span title={t(isMonthly ? "GranularityMonthlyTooltip" : "GranularityDailyTooltip")}>
      <Badge
        size="small"
        preset={isMonthly ? "warning" : "neutral"}
        iconName={isMonthly ? "month" : "calendarDot"}
        i18nLabel={isMonthly ? "GroupedByMonth" : "GroupedByDay"}
      />
    </span>
  );
}
