/*
 * Lists the bookings of one selected day as cards, with buttons to create an appointment or a
 * blocker on that day. The day's bookings are looked up in `days`, sorted and turned into tiles,
 * and each card builds its own menu. The same heading, failure notice and list go either into a
 * drawer on a small screen or into an aside next to the month. Closing and creating go through the
 * calendar's actions, so the component keeps no state of its own.
 */
import { toCalendarDate, type ZonedDateTime } from "@internationalized/date";
import clsx from "clsx";
import { useTranslation } from "react-i18next";
import { EVENT_TYPE } from "../../../../../contracts/bookings.ts";
import { useTessaroScreenBreakpoint } from "../../../../core/device/useTessaroScreenBreakpoint.ts";
import { useAppContext } from "../../../../core/session/AppContext.ts";
import { DATE_FORMAT } from "../../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { Button } from "../../../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../../../design-system/buttons/SolidButton.tsx";
import { EmptyState } from "../../../../design-system/display/EmptyState.tsx";
import { Overlay } from "../../../../design-system/overlays/Overlay.tsx";
import { MoreMenu } from "../../../../design-system/popovers/MoreMenu.tsx";
import { ReadingFailure } from "../../../../design-system/toasts/ReadingFailure.tsx";
import { SectionHeader } from "../../../../design-system/typography/SectionHeader.tsx";
import { CALENDAR_MODAL } from "../../../records/calendar/CALENDAR_MODAL.ts";
import { sortByStart } from "../../../records/calendar/calendarDays.ts";
import type { EventTileProps } from "../../../records/calendar/eventTiles.ts";
import { dayNumberOfDate } from "../../../records/calendar/gridGeometry.ts";
import { useBookingAttributeConfig } from "../../../records/useBookingAttributeConfig.ts";
import {
  useAppointmentsCalendarContext,
  useCalendarActions,
  useCalendarStore,
} from "../AppointmentsCalendarContext.ts";
import { BookingFacts } from "../BookingFacts.tsx";
import cardStyles from "../cards.module.css";
import { VirtualRows } from "../lists/VirtualRows.tsx";
import { edgeOfTile } from "../tileLooks.ts";
import { useBookingMenu } from "../useBookingMenu.ts";
import type { CalendarDays } from "../useCalendarDays.ts";
import styles from "./month.module.css";

export interface MonthEventsListProps {
  date: ZonedDateTime;
  days: CalendarDays;
}

/** The selected day's bookings: beside the month, or in a drawer on phones. */
export function MonthEventsList({ date, days }: MonthEventsListProps) {
  const { t } = useTranslation();
  const { formatZonedDateTime, toTimestamp } = useTimeZone();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { isIncomplete } = useAppointmentsCalendarContext();
  const fields = useBookingAttributeConfig(useAppContext().business?.businessId);
  const { onDisplayedModalsChanged, onCreateEventClicked } = useCalendarActions();
  // The hooks stand above the return below, since React needs the same ones in the same order at
  // each drawing, also when the day is out of range. A date exactly at either end of the range is
  // still shown.
  const { fromDateTime, toDateTime } = useCalendarStore((state) => state.evaluatedVisibleVariables);
  // The day stays selected in other months, whose bookings say nothing about it.
  if (toTimestamp(date) < fromDateTime || toTimestamp(date) > toDateTime) return null;

  // `getTile` can be passed on by itself: it uses no `this` and ignores the index that `map` adds.
  const tiles = sortByStart(days.getDay(toCalendarDate(date))).map(days.getTile);
  // Lowers the flag and leaves the date selected, so the cell in the grid keeps its mark.
  const close = () => onDisplayedModalsChanged(CALENDAR_MODAL.MONTH_EVENTS, false);
  const create = (type: typeof EVENT_TYPE.Appointment | typeof EVENT_TYPE.Blocker) => ({
    label: t("CreateFieldd", { field: t(type) }),
    onPress: () => onCreateEventClicked({ date, type }),
  });
  const [appointment, blocker] = [create(EVENT_TYPE.Appointment), create(EVENT_TYPE.Blocker)];
  // Shared by both layouts. `as const` keeps the preset as the literal "h4" instead of any string.
  const heading = {
    $preset: "h4",
    description: formatZonedDateTime({ date, format: DATE_FORMAT.FRIENDLY_DATE_W_DAY }),
    children: t("Events"),
  } as const;

  // The key differs from day to day, so React mounts the rows anew and no state of the previous
  // day's list, such as a scroll position, is carried over. An empty day is called empty only when
  // the bookings are complete; until then nothing is drawn here.
  const list =
    tiles.length > 0 ? (
      <VirtualRows key={dayNumberOfDate(date)} rows={tiles} rowHeight={340} className={styles.dayEvents}>
        {(tile) => <MonthEventCard tile={tile} />}
      </VirtualRows>
    ) : (
      !isIncomplete && <EmptyState title={t("NoAppointments")}>{t("NoAppointmentsForThisDate")}</EmptyState>
    );
  const failure = <ReadingFailure failure={fields.error} onRetry={fields.refetch} />;
  // The aside shows these below any list. The drawer shows them just for an empty day, as its done
  // action already creates an appointment.
  const buttons = (
    <div className={styles.create}>
      <SolidButton $size="small" $color="brand" onPress={appointment.onPress}>
        {appointment.label}
      </SolidButton>
      <Button $size="small" $color="brand" onPress={blocker.onPress}>
        {blocker.label}
      </Button>
    </div>
  );

  // The drawer is open for as long as it is mounted. `close` ignores what `setOpen` hands it, so
  // any call lowers the flag.
  if (isSmallScreen) {
    return (
      <Overlay
        isOpen
        setOpen={close}
        header={<SectionHeader {...heading} />}
        cancelAction={{ label: t("Close") }}
        doneAction={appointment}
      >
        {failure}
        {list}
        {tiles.length === 0 && buttons}
      </Overlay>
    );
  }
  return (
    <aside className={styles.list} aria-label={t("Events")}>
      <SectionHeader
        {...heading}
        actions={
          <SolidButton
            $size="small"
            $color="subtle"
            iconName="chevronRight"
            aria-label={t("Close")}
            onPress={close}
          />
        }
      />
      {failure}
      {list}
      {buttons}
    </aside>
  );
}

/**
 * A component of its own because the menu comes from a hook, which cannot be called in a loop over
 * a changing number of bookings.
 */
function MonthEventCard({ tile }: { tile: EventTileProps }) {
  const { details, contact, edit, checkout, share, copy, remove } = useBookingMenu(tile.event);
  // The edge has the booking's full colour: unlike a tile in the grid, it does not fade once the
  // booking has begun.
  return (
    <div className={clsx(cardStyles.card, cardStyles.facts, styles.card)} style={edgeOfTile(tile)}>
      <BookingFacts tile={tile} />
      <MoreMenu
        $size="small"
        className={styles.menu}
        items={[details, contact, edit, checkout, share, copy, remove]}
      />
    </div>
  );
}
