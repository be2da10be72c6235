/*
 * Shows one day as a column of time slots with the bookings of each beside it, and a button that
 * creates a new event in that slot. SlotView gets the slots from listSlots, using the resolution
 * and hours of the calendar store, and scrolls to the first working slot when it mounts.
 * SlotContent draws a single slot and sends presses to the calendar actions.
 */
import clsx from "clsx";
import { useLayoutEffect, useMemo, useRef } from "react";
import { useTranslation } from "react-i18next";
import { DATE_FORMAT } from "../../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { UserAvatar } from "../../../../design-system/avatars/UserAvatar.tsx";
import { Spacer } from "../../../../design-system/display/pageBodies/Spacer.tsx";
import { Icon } from "../../../../design-system/icons/Icon.tsx";
import { Text } from "../../../../design-system/typography/Text.tsx";
import { listSlots, type Slot, sortByStart } from "../../../records/calendar/calendarDays.ts";
import {
  useAppointmentsCalendarContext,
  useCalendarActions,
  useCalendarStore,
} from "../AppointmentsCalendarContext.ts";
import { colorOfTile, paintTile } from "../tileLooks.ts";
import type { CalendarViewProps } from "../useCalendarDays.ts";
import { useVisibleDate } from "../useVisibleDate.ts";
import styles from "./lists.module.css";

/** The day in equal slots, each with a tile for every member of every booking in it. It opens at the working hours. */
export function SlotView({ days }: CalendarViewProps) {
  const { timeZone } = useTimeZone();
  const date = useVisibleDate("day");
  const events = days.getDay(date);
  const resolution = useCalendarStore((state) => state.calendarSettings.agendaSlotResolution);
  const hours = useCalendarStore((state) => state.calculatedCalendarSettings);
  // Slots are made again when the date, the zone, the bookings or the settings change, and not for
  // a mere redraw.
  const slots = useMemo(
    () => listSlots({ date, timeZone, events: sortByStart(events), resolution, hours }),
    [date, timeZone, events, resolution, hours],
  );
  const ref = useRef<HTMLDivElement>(null);
  // The empty dependency list makes this run on mounting alone, so changing the date keeps the
  // place the user scrolled to. offsetTop counts from the nearest positioned ancestor, so it fits
  // scrollTop as long as that is the scroller.
  useLayoutEffect(() => {
    const first = ref.current?.querySelector<HTMLElement>("[data-working='true']");
    if (ref.current && first) ref.current.scrollTop = first.offsetTop;
  }, []);
  // The offset is part of the key because an hour occurs twice when clocks go back, with the same
  // hour and minute but another offset. The working mark rounds the opening down: with 8.5, the
  // slot at 8:00 already counts. It has no upper end, since just the first marked slot is looked
  // for.
  return (
    <div ref={ref} className={clsx(styles.scroller, styles.view)} data-scroller>
      {slots.map((slot) => (
        <div
          key={`${slot.slotStart.hour} ${slot.slotStart.minute} ${slot.slotStart.offset}`}
          className={styles.slotRow}
          data-working={slot.slotStart.hour >= Math.floor(hours.activeStartTimeHour)}
        >
          <SlotContent slot={slot} days={days} />
        </div>
      ))}
      <Spacer />
    </div>
  );
}

function SlotContent({ slot, days }: { slot: Slot } & Pick<CalendarViewProps, "days">) {
  const { t } = useTranslation();
  const { formatTime, toTimestamp } = useTimeZone();
  const { getMemberById } = useAppointmentsCalendarContext();
  const { onEventFocused, onCreateEventFromSlotClicked } = useCalendarActions();
  // A missing timestamp becomes an empty text, so a booking without an end still gets its line,
  // with nothing after the dash.
  const write = (timestamp?: number) =>
    timestamp ? formatTime({ timestamp, format: DATE_FORMAT.MINIMAL_TIME }) : "";
  // Kept apart because it is used twice, as the visible start and in the label of the add button.
  const start = write(toTimestamp(slot.slotStart));
  return (
    <>
      <div>
        <Text $preset="h4">{start}</Text>
        <Text $preset="subtitle" $colorTheme="subtle">
          {write(toTimestamp(slot.slotEnd))}
        </Text>
      </div>
      <div className={styles.slotTiles}>
        {slot.events.map(days.getTile).flatMap((tile) => {
          // getTile is handed to map as a bare function, so it must not depend on being called on
          // days.
          const { event, smallTitleName, allServicesName } = tile;
          // A booking with two members gives two tiles, and one with none, or without a list,
          // still gives one through the blank id. Without that fallback it would vanish from the
          // slot.
          return (event.staffIds?.length ? event.staffIds : [""]).map((staffId) => {
            const member = getMemberById(staffId);
            // The tiles of one booking share data-tile, so the member's id is added to the React
            // key to keep them distinct. The avatar's place stays empty when no member is found.
            // The pressed element goes along with the event, as several tiles may stand for the
            // same booking.
            return (
              <button
                key={`${tile.key} ${staffId}`}
                type="button"
                data-tile={tile.key}
                className={clsx(paintTile(tile), styles.slotTile)}
                style={colorOfTile(tile)}
                onClick={({ currentTarget }) => onEventFocused(event, null, currentTarget)}
              >
                <span className={styles.slotTitle}>{smallTitleName}</span>
                <span>{`${write(event.startTime)} - ${write(event.endTime)}`}</span>
                <span className={styles.slotServices}>{allServicesName}</span>
                <span className={styles.slotMember}>
                  {member && <UserAvatar user={member} size="small" />}
                </span>
              </button>
            );
          });
        })}
        <button
          type="button"
          aria-label={t("AddToColumn", { column: start })}
          className={clsx(styles.slotTile, styles.addTile)}
          onClick={() => onCreateEventFromSlotClicked(slot)}
        >
          <Icon iconName="plus" size="large" color="subtle" />
        </button>
      </div>
    </>
  );
}
