/*
 * Lets a person choose a report's period, either one day or a range. Two thin wrappers feed the
 * selector from the analytics context, and it can also be used with props of its own. It keeps no
 * state: each choice goes out through setDate or setDateMode and comes back as new props.
 */
import { toZoned } from "@internationalized/date";
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { Badge } from "../../../design-system/badges/Badge.tsx";
import { DatePickerInput } from "../../../design-system/dates/DatePickerInput.tsx";
import { RelativeDateRangePicker } from "../../../design-system/dates/RelativeDateRangePicker.tsx";
import { Tabs } from "../../../design-system/tabs/Tabs.tsx";
import { tokenVar } from "../../../design-system/tokens/tokenVar.ts";
import {
  createDayRange,
  getReportWindow,
  isLongPeriod,
  type ReportDateRange,
} from "../../records/reportPeriod.ts";
import { useAnalytics } from "./AnalyticsContext.ts";
import styles from "./ReportDateSelector.module.css";
import type { DateMode } from "./useReportDateRange.ts";

/**
 * The ids are the values of DateMode, as the tab's id goes straight to setDateMode.
 */
const MODES = [
  { id: "day", iconKey: "calendarDot", i18nLabel: "Day" },
  { id: "range", iconKey: "calendarSlots", i18nLabel: "Range" },
] as const;

/** Sets the period of the board that it stands in. */
export const ReportDateSelector = () => <PeriodSelector {...useAnalytics()} isGrouped />;

/** For a board that counts in the same way over any period. */
export const UngroupedDateSelector = () => <PeriodSelector {...useAnalytics()} />;

interface PeriodSelectorProps {
  date: ReportDateRange;
  setDate: (date: ReportDateRange) => void;
  dateMode: DateMode;
  setDateMode: (dateMode: DateMode) => void;
  /** The report has figures by day or, over a long period, by month. */
  isGrouped?: boolean;
}

/**
 * A day is handled as a range too: the picker shows its start, and a picked day becomes a range
 * through createDayRange in the time zone from useTimeZone. Clearing the picker gives no day, so
 * the period stays as it was. The chip needs a grouped report, a range and a large screen
 * together.
 */
export function PeriodSelector({ date, setDate, dateMode, setDateMode, isGrouped }: PeriodSelectorProps) {
  const { t } = useTranslation();
  const { timeZone } = useTimeZone();
  const { isSmallScreen, isLargeScreen } = useTessaroScreenBreakpoint();
  return (
    <div className={styles.selector}>
      <Tabs
        variant="collapse"
        aria-label={t("ReportPeriodKind")}
        items={MODES}
        selectedItem={dateMode}
        onItemSelected={setDateMode}
        triggerStyle={{ height: 40, marginLeft: `calc(-1 * ${tokenVar("space.100")})` }}
      />
      {dateMode === "range" ? (
        <RelativeDateRangePicker size="medium" value={date} onChange={setDate} />
      ) : (
        <div className={styles.day}>
          <DatePickerInput
            $size="medium"
            label={t("SelectDate")}
            value={date.start}
            onChange={(day) => day && setDate(createDayRange(toZoned(day, timeZone)))}
            isMobile={isSmallScreen}
          />
        </div>
      )}
      {isGrouped && dateMode === "range" && isLargeScreen && <GranularityChip date={date} />}
    </div>
  );
}

/**
 * Tells whether the figures are grouped by month or by day.
 */
function GranularityChip({ date }: { date: ReportDateRange }) {
  const { t } = useTranslation();
  // Worked out from the chosen period, so the chip is right away in step with the picker, without
  // waiting for the report. The expense widgets take theirs from the answer's meta instead, so the
  // limit in isLongPeriod has to agree with the grouping that the report uses.
  const isMonthly = isLongPeriod(getReportWindow(date));
  return (
    <span
      className={styles.chip}
      title={t(isMonthly ? "GranularityMonthlyTooltip" : "GranularityDailyTooltip")}
    >
      <Badge
        size="small"
        preset={isMonthly ? "warning" : "neutral"}
        iconName={isMonthly ? "month" : "calendarDot"}
        i18nLabel={isMonthly ? "GroupedByMonth" : "GroupedByDay"}
      />
    </span>
  );
}
