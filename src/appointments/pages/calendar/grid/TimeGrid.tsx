/*
 * Lays out the scrolling time grid: a row of headers, a column of hours, and an area in which
 * columns, the placeholder for a new event and the dragged tile share one scale. Settings and
 * calculated hours come from the calendar store, and the caller decides what the columns stand for
 * and how their headers look. A finished drag is turned into a column's date and member plus an
 * offset in px, and handed to the calendar actions. useGridScroll holds the scroll position as an
 * hour instead of px, so that it survives a change of scale, and marks the tall tiles cut by the
 * upper edge.
 */
import { type CSSProperties, type ReactNode, useLayoutEffect, useMemo, useRef } from "react";
import { LANGUAGE } from "../../../../core/texts/LANGUAGE.ts";
import { useDateLanguage } from "../../../../core/time/useDateLanguage.ts";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { writeInstant } from "../../../../core/time/writeInstant.ts";
import { useStableCallback } from "../../../../design-system/behaviour/useStableCallback.ts";
import { Spacer } from "../../../../design-system/display/pageBodies/Spacer.tsx";
import type { CALENDAR_VIEW } from "../../../records/calendar/CALENDAR_VIEW.ts";
import { keyOfBooking } from "../../../records/calendar/expandRecurringEvent.ts";
import { dayNumberOf, dayNumberOfDate, snapDrag } from "../../../records/calendar/gridGeometry.ts";
import { useCalendarActions, useCalendarStore } from "../AppointmentsCalendarContext.ts";
import type { CalendarViewProps } from "../useCalendarDays.ts";
import { CalendarColumn } from "./CalendarColumn.tsx";
import { CreateEventPlaceholder } from "./CreateEventPlaceholder.tsx";
import { DragOverlayTile } from "./DragOverlayTile.tsx";
import type { GridColumn } from "./GridColumn.ts";
import styles from "./grid.module.css";

export interface TimeGridProps extends CalendarViewProps {
  view: CALENDAR_VIEW;
  columns: readonly GridColumn[];
  /** What stands above a column. */
  drawHeader(column: GridColumn): ReactNode;
}

/** In px. */
const TIME_COLUMN_WIDTH = 60;
/**
 * A greyed strip after closing is left out up to this height: closing at 23.95 with 60 px an hour
 * leaves 3 px, which is not drawn.
 */
const THINNEST_BAND = 4;

/** The grid of the week and the day view. The headers and the hours stay in sight while it scrolls. */
export function TimeGrid({ view, columns, drawHeader, days, size }: TimeGridProps) {
  const { timeZone, evalutedTimeFormat } = useTimeZone();
  const language = useDateLanguage();
  const { onEventDragEnd } = useCalendarActions();
  const calendarSettings = useCalendarStore((state) => state.calendarSettings);
  const drawn = useCalendarStore((state) => state.calculatedCalendarSettings);
  const { gridHeight, columnWidth, visibleTimeDisplayMode } = calendarSettings;
  const { calendarStartTimeHour, calendarEndTimeHour, activeStartTimeHour, activeEndTimeHour } = drawn;
  // One object is kept until a part of it changes, so the columns, the placeholder and the overlay
  // get the same reference from one drawing to the next.
  const scale = useMemo(
    () => ({ calendarSettings, calendarStartTimeHour, timeZone }),
    [calendarSettings, calendarStartTimeHour, timeZone],
  );
  // Columns share the free width but do not go below the setting. With 1060 px and 7 columns each
  // gets about 143 px if the setting is 120, and 200 px if it is 200, and then the grid scrolls
  // sideways.
  const width = Math.max(columnWidth, (size.width - TIME_COLUMN_WIDTH) / columns.length);
  const areaRef = useRef<HTMLDivElement>(null);
  // This is -1 when today is not among the columns, which makes the sideways target below 0. Where
  // several columns share today's date, the first one counts.
  const today = columns.findIndex(({ date }) => dayNumberOfDate(date) === dayNumberOf(days.now, timeZone));
  // The grid moves sideways just when today's column would end outside the view. With 400 px and
  // columns of 120 px, today at index 4 ends at 660, so left is 480; at index 1 it ends at 300, so
  // left stays 0. Member columns pass an empty period, which leaves the sideways position alone
  // when the date changes.
  const scroll = useGridScroll({
    openingHour: activeStartTimeHour,
    firstHour: calendarStartTimeHour,
    gridHeight,
    left: TIME_COLUMN_WIDTH + (today + 1) * width > size.width ? today * width : 0,
    period: columns[0]?.memberId ? "" : String(columns[0]?.date),
  });
  // The extra one includes the closing hour: 8 to 18 gives 11 labels.
  const hours = Array.from(
    { length: calendarEndTimeHour - calendarStartTimeHour + 1 },
    (_, row) => calendarStartTimeHour + row,
  );
  // The height from the end of the working hours to midnight. The strip hangs from the bottom of
  // the area and the morning strip starts at its top, so both fit when the grid spans 0 to 24.
  const evening = (24 - activeEndTimeHour) * gridHeight;
  // The minimum uses the width from the settings, not the stretched one, so the content can shrink
  // again with its container before it has to scroll.
  const sizes = {
    "--time-column": `${TIME_COLUMN_WIDTH}px`,
    minWidth: TIME_COLUMN_WIDTH + columns.length * columnWidth,
  };

  // The scroll handler and its ref belong on the outermost element, the one that scrolls. In the
  // drag callbacks place is an index into columns, and findEvent searches that one column by
  // booking key. A full-day booking snaps to 0 vertically, so it can be dragged sideways but not
  // to another time.
  return (
    <div {...scroll} className={styles.scroller} data-scroller data-view={view}>
      <div style={sizes as CSSProperties}>
        <div className={styles.head}>
          <div className={styles.corner} />
          {columns.map((column) => (
            <div key={keyOf(column)} className={styles.header}>
              {drawHeader(column)}
            </div>
          ))}
        </div>
        <div className={styles.body}>
          <div aria-hidden className={styles.hours}>
            {hours.map((hour) => (
              <div key={hour} style={{ height: gridHeight }}>
                {writeHour(hour, evalutedTimeFormat, language)}
              </div>
            ))}
          </div>
          <div
            ref={areaRef}
            className={styles.area}
            style={{
              height: drawn.calendarHeight,
              background: `${drawn.bigGridCSS}, ${drawn.smallerGridCSS}`,
            }}
          >
            {visibleTimeDisplayMode === "full-greyed" && (
              <>
                <div
                  className={styles.inactive}
                  style={{ top: 0, height: activeStartTimeHour * gridHeight }}
                />
                {evening > THINNEST_BAND && (
                  <div className={styles.inactive} style={{ bottom: 0, height: evening }} />
                )}
              </>
            )}
            {columns.map((column, place) => (
              <CalendarColumn
                key={keyOf(column)}
                column={column}
                place={place}
                width={width}
                scale={scale}
                days={days}
              />
            ))}
            <CreateEventPlaceholder columns={columns} scale={scale} />
            <DragOverlayTile
              areaRef={areaRef}
              columns={columns.length}
              rows={1}
              scale={scale}
              days={days}
              findEvent={(key, place) => columns[place]?.events.find((event) => keyOfBooking(event) === key)}
              snapY={({ startTime = 0, fullDay }, deltaY) =>
                fullDay ? 0 : snapDrag({ ...scale, startTime, deltaY })
              }
              onDrop={({ event, from, place, deltaY }) => {
                // A place without a column leaves date and staff undefined.
                const { date, member: staff } = columns[place] ?? {};
                // The sideways part is whole columns in px: from 1 to 3 at a width of 150 gives
                // 300.
                const delta = { x: (place - from) * width, y: deltaY };
                onEventDragEnd({ view, event, date, delta, staff, fromStaff: columns[from]?.member });
              }}
            />
          </div>
        </div>
        <Spacer />
      </div>
    </div>
  );
}

/** A column goes as a whole, which is much less work than its tiles one by one. */
const keyOf = ({ date, memberId }: GridColumn) => memberId ?? date.toString();

function writeHour(hour: number, timeFormat: string, language: LANGUAGE): string {
  const pattern = language === LANGUAGE.CN ? "aah点" : "h aa";
  // The hour is written as an instant on the first day of the epoch and read in UTC, so the user's
  // time zone cannot shift it. Hour 13 becomes 46,800,000 ms, and hour 24 wraps to midnight.
  return writeInstant(hour * 3_600_000, "UTC", timeFormat === "12" ? pattern : "HH:00", language);
}

interface GridScroll {
  /**
   * Read for the first drawing alone; a later change does not move the grid.
   */
  openingHour: number;
  firstHour: number;
  gridHeight: number;
  /** Where another period begins sideways, in px. */
  left: number;
  /** Empty for columns that stay where they are from one period to the next. */
  period: string;
}

/** Opens at the working hours, and keeps the hour at the top when the settings change the scale. */
function useGridScroll({ openingHour, firstHour, gridHeight, left, period }: GridScroll) {
  const ref = useRef<HTMLDivElement>(null);
  // The hour at the upper edge, with fractions. As a ref it can follow each scroll event without a
  // new drawing.
  const topHour = useRef(openingHour);
  // Reads the latest left without being a reason for the effect to run, so resizing the window
  // does not throw the user back to today's column.
  const findLeft = useStableCallback(() => left);
  // Runs before the browser paints, so no jump is seen. With hour 9 on top and a first hour of 0,
  // a change of gridHeight from 60 to 100 moves scrollTop from 540 to 900.
  useLayoutEffect(() => {
    if (ref.current) ref.current.scrollTop = (topHour.current - firstHour) * gridHeight;
  }, [firstHour, gridHeight]);
  useLayoutEffect(() => {
    if (ref.current && period) ref.current.scrollLeft = findLeft() ?? 0;
  }, [period, findLeft]);
  // The edge is in px from the top of the area, the same measure as the tiles' own top.
  const markTiles = () => markCutTiles(ref.current, (topHour.current - firstHour) * gridHeight);
  // Without a dependency list this follows every drawing of the grid, since tiles may have come or
  // moved. It stands after the effects that set the scroll position.
  useLayoutEffect(markTiles);
  function onScroll() {
    if (!ref.current) return;
    // The reverse of the effect above: a first hour of 8, scrolled by 90 px at 60 px an hour,
    // gives 9.5.
    topHour.current = firstHour + ref.current.scrollTop / gridHeight;
    markTiles();
  }
  return { ref, onScroll };
}

/** Keeps the texts of tall tiles in view that begin above it. Done for all tiles, it would slow every drawing. */
function markCutTiles(scroller: HTMLElement | null, edge: number) {
  // The class is set by WeekEventTile from its height, so shorter tiles are not looked at.
  for (const tile of scroller?.querySelectorAll<HTMLElement>(`.${styles.tall}`) ?? []) {
    // Position and height are read from the inline style, which spares the browser a layout
    // measurement per tile. The tiles must therefore keep both there in px.
    const top = Number.parseFloat(tile.style.top);
    const bottom = top + Number.parseFloat(tile.style.height);
    // With the edge at 540, a tile from 500 to 620 is marked, and one that starts at 540 is not.
    // The attribute is written straight to the DOM, outside React's props.
    tile.toggleAttribute("data-cut", top < edge && bottom > edge);
  }
}
