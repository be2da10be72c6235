import { useTranslation } from "react-i18next";
import type { TimeFieldState } from "react-stately/useTimeFieldState";
import { InlineText } from "../typography/InlineText.tsx";
import { DEFAULT_HOUR_CYCLE, type HourCycle } from "./HourCycle.ts";
import { TimeWheelColumn } from "./TimeWheelColumn.tsx";
import styles from "./timeWheel.module.css";
import { useTimeWheelOptions } from "./useTimeWheelOptions.ts";

export type TimeWheelPickerProps = { state: TimeFieldState; hourCycle?: HourCycle };

/** A wheel for each part of a time, in the order of the language. */
export function TimeWheelPicker({ state, hourCycle = DEFAULT_HOUR_CYCLE }: TimeWheelPickerProps) {
  const { t } = useTranslation();
  const options = useTimeWheelOptions(hourCycle, t);
  return (
    <div className={styles.wheels}>
      {state.segments.map((segment) => {
        const { type, text } = segment;
        if (type === "hour" || type === "minute" || type === "dayPeriod") {
          return (
            <TimeWheelColumn
              key={type}
              segment={segment}
              state={state}
              items={options[type]}
              hourCycle={hourCycle}
            />
          );
        }
        // The toolkit puts invisible marks of the reading direction round a time.
        return (
          /[^\s\u2066\u2069]/.test(text) && (
            <InlineText key={text} $preset="h2">
              {text}
            </InlineText>
          )
        );
      })}
    </div>
  );
}
