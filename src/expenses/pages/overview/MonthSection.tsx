/*
 * Draws a month's label, total and estimate above its chart of days, with the ways to move to
 * another month. Larger screens have arrow buttons; small ones have a swipe across the chart and a
 * strip of months. Whichever is used, the change goes to the choice handed in, and the page comes
 * back with new figures. Figures and error are independent: after a failed new reading the old
 * figures stay beneath the message.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { TimeFormat } from "../../../core/time/TimeFormat.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { AreaChart } from "../../../design-system/charts/AreaChart.tsx";
import { LabelledValue } from "../../../design-system/display/values/LabelledValue.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import { type Swipe, useSwipe } from "../../../design-system/media/useSwipe.ts";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import type { DayPoint } from "../../records/months.ts";
import { MonthStrip } from "./MonthStrip.tsx";
import styles from "./overview.module.css";
import type { MonthChoice } from "./useMonthChoice.ts";

export interface MonthSectionProps {
  choice: MonthChoice;
  label: string;
  /** Undefined until they have been read. No total is shown then, for 0 would say that nothing was spent. */
  figures: { points: DayPoint[]; total: number; estimate?: number | undefined } | undefined;
  error: Error | null;
  refetch(): unknown;
  actions?: ReactNode;
}

/** What a month cost, in all and day by day, and the way to the other months. */
export function MonthSection({ choice, label, figures, error, refetch, actions }: MonthSectionProps) {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { format, toZonedDateTime } = useTimeZone();
  const currency = useBusinessCurrency();
  const { month, today, turn, canTurn } = choice;
  // Chart and skeleton share this height, so the content below does not jump when the figures
  // arrive.
  const height = isSmallScreen ? 180 : 280;
  const writeMoney = (amount: number) => formatMoney(amount, currency);
  // Days count from 1 and points from 0, so on the 10th the active index is 9; outside the running
  // month it stays undefined. The tooltip sets the day on the month's start in the business's time
  // zone, which holds even when a change of clocks makes a day longer or shorter. After an error
  // without figures, neither chart nor skeleton is drawn.
  const chart = figures ? (
    <AreaChart
      data={figures.points}
      height={height}
      activeIndex={today && today - 1}
      xTickInterval={isSmallScreen ? 3 : "preserveStartEnd"}
      seriesNames={{ actual: t("TotalSpent"), projected: t("ForecastedTotal") }}
      tooltipValueFormatter={writeMoney}
      tooltipLabelFormatter={(day) =>
        format(toZonedDateTime(month.fromDateTime).set({ day: Number(day) }), {
          format: TimeFormat.DATE_ONLY,
        })
      }
    />
  ) : (
    !error && <Skeleton skeletonMinHeight={height} />
  );
  // The estimate is compared with undefined, so an estimate of 0 is still written. Missing figures
  // give "-" in place of a total, and count as being fetched only as long as there is no error.
  return (
    <Stack $size="S_150">
      <div className={styles.head}>
        <div className={styles.total}>
          <LabelledValue
            variant="emphasis"
            label={label}
            isFetching={!figures && !error}
            subtitle={
              figures?.estimate !== undefined &&
              `${writeMoney(figures.estimate)} ${t("EstimatedByEndOfMonth")}`
            }
          >
            <Text $preset="h2">{figures ? writeMoney(figures.total) : "-"}</Text>
          </LabelledValue>
        </div>
        <div className={styles.buttons}>
          {!isSmallScreen && (
            <>
              <IconButton
                iconName="chevronLeft"
                buttonName={t("PreviousMonth")}
                isDisabled={!canTurn(-1)}
                onPress={() => turn(-1)}
              />
              <IconButton
                iconName="chevronRight"
                buttonName={t("NextMonth")}
                isDisabled={!canTurn(1)}
                onPress={() => turn(1)}
              />
            </>
          )}
          {actions}
        </div>
      </div>
      <ReadingFailure failure={error} onRetry={refetch} />
      {isSmallScreen ? (
        <>
          <SwipeArea onSwipe={turn}>{chart}</SwipeArea>
          <MonthStrip
            items={choice.monthItems}
            selectedItem={month.id}
            onItemSelected={choice.setSelectedMonth}
          />
        </>
      ) : (
        chart
      )}
    </Stack>
  );
}

/** A finger that moves slowly, or not far, is reading the chart. */
const turnsMonth = ({ pointerType, distance, milliseconds }: Swipe) =>
  pointerType === "touch" && distance >= 150 && milliseconds <= 500;

/**
 * turnsMonth decides which gestures reach onSwipe: 150 pixels in 500 milliseconds by touch pass,
 * 149 pixels or 501 milliseconds do not, nor does a mouse. A swipe to the left leads to the next
 * month. At either end of the list a swipe changes nothing, because turn then selects the same
 * month again.
 */
function SwipeArea({ onSwipe, children }: { onSwipe(step: 1 | -1): void; children: ReactNode }) {
  const { swipeProps } = useSwipe(onSwipe, turnsMonth);
  return (
    <div className={styles.swipe} {...swipeProps}>
      {children}
    </div>
  );
}
