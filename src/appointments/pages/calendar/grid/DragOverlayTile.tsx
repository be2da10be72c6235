/*
 * Draws the floating copy of a tile during a drag, inside the grid area whose columns it is
 * measured against. useTileDrag supplies the drag state for the area, and without a drag nothing
 * is drawn. From the vertical offset in px the component works out the shifted times for the
 * label, while the box keeps the booking's own top and height and is moved by a transform.
 */
import clsx from "clsx";
import { useDateLanguage } from "../../../../core/time/useDateLanguage.ts";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { writeTime } from "../../../records/calendar/eventTiles.ts";
import { type GridScale, getTileHeight, getTileTop, HOUR } from "../../../records/calendar/gridGeometry.ts";
import { colorOfTile, paintTile } from "../tileLooks.ts";
import type { CalendarDays } from "../useCalendarDays.ts";
import { type DragArea, useTileDrag } from "../useTileDrag.ts";
import styles from "./grid.module.css";

export interface DragOverlayTileProps extends DragArea {
  scale: GridScale;
  days: CalendarDays;
}

/** Stands in for the tile that is dragged, and says at which time it would land. */
export function DragOverlayTile({ scale, days, ...area }: DragOverlayTileProps) {
  const { timeZone, evalutedTimeFormat: timeFormat } = useTimeZone();
  const language = useDateLanguage();
  const drag = useTileDrag(area);
  if (!drag) return null;
  // A booking without a start counts as starting at 0, for the label as well as for the position.
  const { startTime = 0, endTime } = drag.event;
  const tile = days.getTile(drag.event);
  // Px become hours by gridHeight, and the result is rounded to a multiple of 60 in the unit of
  // startTime. With a gridHeight of 80, a deltaY of 40 is half an HOUR.
  const shift = Math.round((drag.deltaY / scale.calendarSettings.gridHeight) * (HOUR / 60)) * 60;
  // A missing end passes through unshifted, because adding to undefined would give NaN.
  const times = [startTime, endTime].map((time) =>
    writeTime(time && time + shift, { timeZone, timeFormat, language }),
  );
  // The percentage in translate refers to the tile's own width, which is one column, so place 2
  // moves it by 200%, two columns to the right.
  return (
    <div
      data-drag-overlay
      className={clsx(paintTile(tile), styles.event, styles.overlay)}
      style={{
        ...colorOfTile(tile),
        top: getTileTop({ ...scale, startTime }),
        height: getTileHeight({ ...scale, startTime, endTime }),
        width: `${100 / area.columns}%`,
        transform: `translate(${100 * drag.place}%, ${drag.deltaY}px)`,
      }}
    >
      <span className={styles.texts}>
        <span className={styles.time}>{times.join(" - ")}</span>
        <span className={styles.name}>{tile.smallTitleName}</span>
        <span className={styles.services}>{tile.allServicesName}</span>
      </span>
    </div>
  );
}
