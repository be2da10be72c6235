/*
 * Lays out the facts of one booking or blocker as a run of rows, without a wrapper, so the caller
 * decides on the frame and the spacing. Texts prepared in the tile are shown as they are, and the
 * rest is read from the tile's event.
 */
import { useTranslation } from "react-i18next";
import { BOOKING_TYPE } from "../../../../contracts/bookings.ts";
import { formatDurationText } from "../../../core/time/durations.ts";
import { useDateLanguage } from "../../../core/time/useDateLanguage.ts";
import { IdBadge } from "../../../design-system/display/values/IdBadge.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import type { EventTileProps } from "../../records/calendar/eventTiles.ts";
import { BookingAttributesRow } from "../../widgets/display/BookingAttributesRow.tsx";
import { BookingCustomersRow } from "../../widgets/display/BookingCustomersRow.tsx";
import { BookingStaffRow } from "../../widgets/display/BookingStaffRow.tsx";
import { BookingTileBadges } from "../../widgets/display/BookingTileBadges.tsx";
import { MarkedRow } from "../../widgets/display/MarkedRow.tsx";
import { TimeText } from "../../widgets/display/TimeText.tsx";
import styles from "./cards.module.css";

export interface BookingFactsProps {
  tile: EventTileProps;
}

/** The rows of the quick view and of a card in the month's list. */
export function BookingFacts({ tile }: BookingFactsProps) {
  // The heading is the names of the services, or `bigTitleName` when there are none. A blocker
  // gets neither the customers' row nor the staff row, but a personal blocker lists its staff by
  // name, so two people read as "A, B".
  const { event, isBlocker, timeStr, allServicesName, bigTitleName } = tile;
  const { t } = useTranslation();
  const locale = useDateLanguage();
  // A missing reminder or an empty note is shown as "-", so both rows keep their place. Badges and
  // attributes receive the whole event and work out their own content.
  return (
    <>
      <TimeText>{timeStr}</TimeText>
      <BookingTileBadges event={event} />
      <Text $preset="h4" $clampTextRow={2}>
        {allServicesName || bigTitleName}
      </Text>
      {!isBlocker && <BookingCustomersRow event={event} />}
      {!isBlocker && <BookingStaffRow event={event} />}
      {event.subType === BOOKING_TYPE.PersonalBlocker && (
        <Text $colorTheme="subtle">{event.staffs?.map(({ name }) => name).join(", ")}</Text>
      )}
      <MarkedRow iconName="id">
        <IdBadge id={event.bookingId} />
      </MarkedRow>
      <MarkedRow iconName="reminder">
        <Text>{formatDurationText({ duration: event.reminder?.remindBefore, t, locale }) || "-"}</Text>
      </MarkedRow>
      <MarkedRow iconName="note">
        <Text className={styles.note}>{event.note || "-"}</Text>
      </MarkedRow>
      <BookingAttributesRow event={event} />
    </>
  );
}
