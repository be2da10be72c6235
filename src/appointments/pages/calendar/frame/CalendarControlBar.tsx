import { DATE_FORMAT } from "../../../../core/time/DATE_FORMAT.ts";
import { Text } from "../../../../design-system/typography/Text.tsx";
import { CalendarDateNavigator } from "./CalendarDateNavigator.tsx";
import styles from "./frame.module.css";
import { usePeriodName } from "./usePeriodName.ts";

/** Names the period and moves it. */
export function CalendarControlBar() {
  const period = usePeriodName(DATE_FORMAT.FRIENDLY_DATE_W_DAY);
  return (
    <div className={styles.controlBar}>
      <Text $preset="h4" role="heading" aria-level={2} aria-live="polite">
        {period}
      </Text>
      <CalendarDateNavigator />
    </div>
  );
}
