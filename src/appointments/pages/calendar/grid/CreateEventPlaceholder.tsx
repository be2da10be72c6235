/*
 * Marks the hour around a press on the grid and opens a menu there to choose what to create. The
 * press is kept in the store; its column is found again by day and member, and its height is
 * turned into a time. The hour around that time is then turned back into a position on the same
 * scale. A choice passes the press on with its type, and closing empties the store value, which
 * removes mark and menu together.
 */
import { useEffect, useRef } from "react";
import { useTranslation } from "react-i18next";
import { useDateLanguage } from "../../../../core/time/useDateLanguage.ts";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { useDoubleClickGuard } from "../../../../design-system/behaviour/useDoubleClickGuard.ts";
import { LateMenuList } from "../../../../design-system/popovers/LateMenuList.tsx";
import { MenuPopover } from "../../../../design-system/popovers/MenuPopover.tsx";
import { writeTime } from "../../../records/calendar/eventTiles.ts";
import {
  coordinateToTimestamp,
  findHourAround,
  type GridScale,
  getTileHeight,
  getTileTop,
} from "../../../records/calendar/gridGeometry.ts";
import { useCalendarActions, useCalendarStore } from "../AppointmentsCalendarContext.ts";
import { listNewEventActions } from "../listNewEventActions.ts";
import type { GridColumn } from "./GridColumn.ts";
import styles from "./grid.module.css";

export interface CreateEventPlaceholderProps {
  columns: readonly GridColumn[];
  scale: GridScale;
}

/** The hour around a press on an empty spot, with the choice between appointment and blocker. */
export function CreateEventPlaceholder({ columns, scale }: CreateEventPlaceholderProps) {
  const { t } = useTranslation();
  const { timeZone, evalutedTimeFormat: timeFormat } = useTimeZone();
  const language = useDateLanguage();
  const click = useCalendarStore((state) => state.createEventTypePopoverDetails);
  const { onCreateEventClicked, onUpdateCreateEventTypePopoverDetails } = useCalendarActions();
  const ref = useRef<HTMLDivElement>(null);
  // It runs once after mounting, ahead of the first press. React takes what prepare returns as the
  // clean-up, so that must be nothing or a function.
  useEffect(LateMenuList.prepare, []);
  // The hooks must stay above the early return below, so that they run in the same order with and
  // without a press.
  useDoubleClickGuard(click !== null);
  // Day and member must both agree. A column without a member matches a press without one, as both
  // sides are undefined. With no press the first test already fails, and the place is -1.
  const place = columns.findIndex(
    ({ date, member }) => click?.date?.compare(date) === 0 && member?.userId === click.member?.userId,
  );
  if (!click || place === -1) return null;

  // A press without a height counts as one at the top of the column.
  const hour = findHourAround(
    coordinateToTimestamp({ ...scale, date: click.date, coorY: click.coorY ?? 0 }),
    timeZone,
  );
  // In the column for everybody the mark takes half the width. With five columns and place 2 it
  // starts at 40% and is 10% wide, where a member's column would give 20%.
  const share = columns[place]?.memberId === "all" ? 50 : 100;
  // The popover is always given as open, so any change it reports is taken as closing, whatever
  // value it passes.
  const close = () => onUpdateCreateEventTypePopoverDetails(null);
  return (
    <>
      <div
        ref={ref}
        className={styles.placeholder}
        style={{
          top: getTileTop({ ...scale, ...hour }),
          height: getTileHeight({ ...scale, ...hour }),
          left: `${(100 * place) / columns.length}%`,
          width: `${share / columns.length}%`,
        }}
      >
        {[hour.startTime, hour.endTime]
          .map((time) => writeTime(time, { timeZone, timeFormat, language }))
          .join(" - ")}
      </div>
      <MenuPopover isOpen setOpen={close} triggerRef={ref} placement="top end">
        <LateMenuList
          autoFocus
          aria-label={t("Create")}
          $size="small"
          items={listNewEventActions((type) => onCreateEventClicked({ ...click, type }))}
          onClose={close}
        />
      </MenuPopover>
    </>
  );
}
