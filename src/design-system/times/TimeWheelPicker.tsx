import { useTranslation } from "react-i18next";
import type { TimeFieldState } from "react-stately/useTimeFieldState";
import { InlineText } from "../typography/InlineText.tsx";
import { DateTimeSegment } from "./DateTimeSegment.tsx";
import { DEFAULT_HOUR_CYCLE, type HourCycle } from "./HourCycle.ts";
import { TimeWheelColumn } from "./TimeWheelColumn.tsx";
import styles from "./timeWheel.module.css";
import { useTimeWheelOptions } from "./useTimeWheelOptions.ts";

export type TimeWheelPickerProps = {
  state: TimeFieldState;
  hourCycle?: HourCycle;
  /** Each part can also be typed, above its wheel. */
  isTypable?: boolean;
};

/** A wheel for each part of a time, in the order of the language. */
export function TimeWheelPicker(props: TimeWheelPickerProps) {
  const { state, hourCycle = DEFAULT_HOUR_CYCLE, isTypable } = props;
  const { t } = useTranslation();
  const options = useTimeWheelOptions(hourCycle, t);
  return (
    <div className={styles.wheels}>
      {state.segments.map((segment) => {
        const { type, text } = segment;
        if (type === "hour" || type === "minute" || type === "dayPeriod") {
          return (
            <div key={type} className={styles.part}>
              {isTypable && <DateTimeSegment segment={segment} state={state} className={styles.typed} />}
              <TimeWheelColumn
                segment={segment}
                state={state}
                items={options[type]}
                hourCycle={hourCycle}
                isPointerOnly={isTypable}
              />
            </div>
          );
        }
        // The toolkit puts invisible marks of the reading direction round a time.
        return (
          /[^\s\u2066\u2069]/.test(text) && (
            <InlineText key={text} $preset="h2" className={styles.literal}>
              {text}
            </InlineText>
          )
        );
      })}
    </div>
  );
}
