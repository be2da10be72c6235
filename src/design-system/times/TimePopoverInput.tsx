import type { ZonedDateTime } from "@internationalized/date";
import type { TimeValue } from "react-aria/useTimeField";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { IconButton } from "../buttons/IconButton.tsx";
import { ResponsivePopover } from "../popovers/ResponsivePopover.tsx";
import { InlineText } from "../typography/InlineText.tsx";
import { TimeWheelPicker } from "./TimeWheelPicker.tsx";
import styles from "./timeRange.module.css";
import { useTimeFieldState } from "./useTimeFieldState.ts";

export type TimePopoverInputProps = {
  "aria-label": string;
  isDisabled?: boolean | undefined;
  value: ZonedDateTime | null;
  onChange: (time: TimeValue | null) => void;
};

/** A time as a text, which opens the wheels and parts that set it. */
export function TimePopoverInput(props: TimePopoverInputProps) {
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  // A state that nobody types into: one that is left by Escape falls back to the time that it began with.
  const { state } = useTimeFieldState(props);
  const text = state.segments.map((segment) => segment.text).join("");
  return (
    <ResponsivePopover
      trigger={
        <IconButton
          aria-label={`${props["aria-label"]} ${text}`}
          className={styles.time}
          isDisabled={props.isDisabled}
        >
          <InlineText $preset="pLarge" $colorTheme={state.value ? "default" : "subtle"}>
            {text}
          </InlineText>
        </IconButton>
      }
      aria-label={props["aria-label"]}
      header={props["aria-label"]}
      placement="bottom end"
      offset={20}
      crossOffset={14}
      width={400}
      isMobile={isSmallScreen}
    >
      <TimeWheels {...props} />
    </ResponsivePopover>
  );
}

function TimeWheels(props: TimePopoverInputProps) {
  const { isSmallScreen, isTouchScreen } = useTessaroScreenBreakpoint();
  const { state, fieldProps, ref, hourCycle } = useTimeFieldState(props);
  return (
    <div {...fieldProps} ref={ref}>
      {/* On a tablet the keyboard would cover the wheels. */}
      <TimeWheelPicker state={state} hourCycle={hourCycle} isTypable={isSmallScreen || !isTouchScreen} />
    </div>
  );
}
