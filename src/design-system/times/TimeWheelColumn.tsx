/*
 * Draws the rows of one wheel and ties them to the state of a time field. The time is read from
 * the state on each render and gives the row to show; attachWheel moves the rows and reports turns
 * as a number of rows, which onTurn adds to the time and writes back to the state. Keys take the
 * same way through turnBy. Since the movement happens outside React, the wheel has to be told of
 * the row again after each render.
 */
import clsx from "clsx";
import { type KeyboardEvent, useLayoutEffect, useRef } from "react";
import { useTranslation } from "react-i18next";
import type { DateSegment } from "react-stately/useDateFieldState";
import type { TimeFieldState } from "react-stately/useTimeFieldState";
import { useStableCallback } from "../behaviour/useStableCallback.ts";
import { attachWheel, WHEEL_COPIES, type Wheel } from "./attachWheel.ts";
import { DEFAULT_HOUR_CYCLE, type HourCycle } from "./HourCycle.ts";
import styles from "./timeWheel.module.css";
import type { TimeWheelOption } from "./useTimeWheelOptions.ts";
import { readWheelTime, setWheelTime, turnWheelTime } from "./wheelTime.ts";

export type TimeWheelColumnProps = {
  segment: DateSegment;
  state: TimeFieldState;
  items: readonly TimeWheelOption[];
  hourCycle?: HourCycle;
  /** For a wheel beside a part that can be typed: who uses keys or a screen reader needs only one of them. */
  isPointerOnly?: boolean | undefined;
};

const STEPS: Partial<Record<string, number>> = { ArrowUp: 1, ArrowDown: -1, PageUp: 5, PageDown: -5 };

/**
 * One entry for each copy, from -WHEEL_COPIES to WHEEL_COPIES. With 2 that is -2 to 2, five copies
 * with 0 in the middle.
 */
const ENDLESS_COPIES = Array.from({ length: 2 * WHEEL_COPIES + 1 }, (_, copy) => copy - WHEEL_COPIES);

/** The wheel of one part of a time. */
export function TimeWheelColumn(props: TimeWheelColumnProps) {
  const { segment, state, items, hourCycle = DEFAULT_HOUR_CYCLE } = props;
  const type = segment.type === "minute" || segment.type === "dayPeriod" ? segment.type : "hour";
  const { t } = useTranslation();
  const names = { hour: t("Hour"), minute: t("Minute"), dayPeriod: t("MorningOrAfternoon") };
  const view = useRef<HTMLDivElement>(null);
  const list = useRef<HTMLDivElement>(null);
  const wheel = useRef<Wheel>(null);

  const time = readWheelTime(state);
  // On a clock of 12 hours, 15:00 gives hour 3 and dayPeriod 12; on one of 24 the hour stays 15.
  // These match the values of the items.
  const values = { hour: time.hour % hourCycle, minute: time.minute, dayPeriod: time.hour < 12 ? 0 : 12 };
  const value = values[type];
  const row = items.findIndex((item) => item.value === value);

  // A quick hand turns twice before the first turn is drawn.
  const latest = useRef(time);
  const onTurn = useStableCallback((rows: number) => {
    latest.current = turnWheelTime(latest.current, type, rows);
    setWheelTime(state, latest.current);
  });

  const count = items.length;
  const isEndless = type !== "dayPeriod";
  // On a clock of 12 hours, the next copy of the hours is the other half of the day. Reporting it
  // at once lets the wheel of morning and afternoon follow during the turn.
  const reportsCopies = type === "hour" && hourCycle === 12;
  useLayoutEffect(() => {
    if (view.current === null || list.current === null) return;
    const attached = attachWheel(view.current, list.current, { count, isEndless, reportsCopies, onTurn });
    wheel.current = attached;
    return attached.detach;
  }, [count, isEndless, reportsCopies, onTurn]);
  // Has no dependencies on purpose: it runs after every render, and after the effect above, so a
  // newly attached wheel gets its row at once. It also brings latest back to what the state really
  // holds.
  useLayoutEffect(() => {
    latest.current = time;
    wheel.current?.show(row);
  });

  function onKeyDown(event: KeyboardEvent) {
    // Other keys, such as Tab, keep what the browser does with them.
    const steps = STEPS[event.key];
    if (steps === undefined) return;
    event.preventDefault();
    wheel.current?.turnBy(steps);
  }

  const keyProps = {
    role: "spinbutton",
    tabIndex: 0,
    "aria-label": names[type],
    "aria-valuenow": row,
    "aria-valuetext": items[row]?.label,
    onKeyDown,
  };

  return (
    <div ref={view} {...(props.isPointerOnly ? { "aria-hidden": true } : keyProps)} className={styles.column}>
      <div className={styles.window} aria-hidden>
        <div ref={list}>
          {(isEndless ? ENDLESS_COPIES : [0]).map((copy) =>
            items.map((item) => (
              <div
                key={`${copy} ${item.value}`}
                className={clsx(styles.row, item.value === value && styles.chosen)}
              >
                {item.label}
              </div>
            )),
          )}
        </div>
      </div>
    </div>
  );
}
