/*
 * Joins the toolkit's state and accessibility props for a time field with the person's language
 * and clock. The caller must put the returned ref on the element that gets fieldProps, as
 * useTimeField works with that element.
 */
import { useRef } from "react";
import { type AriaTimeFieldProps, type TimeValue, useTimeField } from "react-aria/useTimeField";
import { useTimeFieldState as useToolkitState } from "react-stately/useTimeFieldState";
import { useLocalePreferences } from "../../core/preferences/useLocalePreferences.ts";
import { useTimeZone } from "../../core/time/useTimeZone.ts";
import { DEFAULT_HOUR_CYCLE, type HourCycle } from "./HourCycle.ts";

export type TimeFieldStateProps = AriaTimeFieldProps<TimeValue> & {
  /** Without it, the clock that the person chose. */
  hourCycle?: HourCycle | undefined;
};

/** The state of a time that is typed or turned, part by part. */
export function useTimeFieldState(props: TimeFieldStateProps) {
  const { locale } = useLocalePreferences();
  const { evalutedTimeFormat } = useTimeZone();
  // An hourCycle from the props wins over the person's choice; any format but "24" falls back to
  // the default.
  const hourCycle = props.hourCycle ?? (evalutedTimeFormat === "24" ? 24 : DEFAULT_HOUR_CYCLE);
  const ref = useRef<HTMLDivElement>(null);
  // The hourCycle comes after the spread, so that an undefined one in the props cannot replace it.
  const options = { ...props, hourCycle, hideTimeZone: true };
  const state = useToolkitState({ ...options, locale });
  const { labelProps, fieldProps, errorMessageProps } = useTimeField(options, state, ref);
  return { labelProps, fieldProps, errorMessageProps, ref, state, hourCycle };
}
