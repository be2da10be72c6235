/*
 * Draws one booking as a card in one of three sizes. Times, services and heading are worked out
 * first and shared by all sizes; then the compact size returns its own short layout, and the other
 * two share a longer one, to which the comfortable size adds further facts. Missing values are
 * dropped before joining, so that no stray separators appear.
 */
import type { CSSProperties } from "react";
import { useTranslation } from "react-i18next";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { formatDurationText, isSpecialDuration } from "../../../core/time/durations.ts";
import { useDateLanguage } from "../../../core/time/useDateLanguage.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { CARD_GRID_SIZE } from "../../../design-system/collection/logic/CARD_GRID_SIZE.ts";
import { CopyButton } from "../../../design-system/popovers/CopyButton.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { getAppointmentPageTitle, listNames } from "../../records/bookingPageRules.ts";
import { BookingAttributesRow } from "../../widgets/display/BookingAttributesRow.tsx";
import { BookingCustomersRow } from "../../widgets/display/BookingCustomersRow.tsx";
import { BookingStaffRow } from "../../widgets/display/BookingStaffRow.tsx";
import { BookingTileBadges } from "../../widgets/display/BookingTileBadges.tsx";
import { DateText } from "../../widgets/display/DateText.tsx";
import { MarkedRow } from "../../widgets/display/MarkedRow.tsx";
import { TimeText } from "../../widgets/display/TimeText.tsx";
import styles from "./AppointmentTableCard.module.css";

export interface AppointmentTableCardProps {
  booking: Booking;
  size: CARD_GRID_SIZE;
}

/** A booking at a glance. A blocker has no services, and shows what it is called in their place. */
export function AppointmentTableCard({ booking, size }: AppointmentTableCardProps) {
  const { bookingId, startTime, endTime, cart, customers } = booking;
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  // A missing timestamp gives an empty text, which joinKnown then leaves out. A timestamp of 0
  // counts as missing too.
  const write = (timestamp: number | undefined, format: DATE_FORMAT) =>
    timestamp ? formatTime({ timestamp, format }) : "";
  // With both times known this reads "start - end"; with only one known, that one stands alone
  // without the dash.
  const period = joinKnown(
    [startTime, endTime].map((time) => write(time, DATE_FORMAT.TWELVE_HOUR)),
    " - ",
  );
  // A label "Cut" with the variant "Long" becomes "Cut (Long)". Without a cart or items the result
  // is undefined, which the heading turns into an empty list.
  const services = cart?.items?.map(({ label, variantName }) =>
    variantName ? `${label} (${variantName})` : label,
  );
  // The fallback needs || and not ??, because joining no services gives an empty text, not
  // undefined.
  const heading = (
    <Text $preset="h5" $clampTextRow={2}>
      {joinKnown(services ?? [], ", ") || getAppointmentPageTitle(booking, t)}
    </Text>
  );
  // Hands the colour of the first item to the stylesheet as a custom property; later items have no
  // say. The cast is needed because React's style type does not know custom property names.
  const accent = { "--accent": cart?.items?.[0]?.colorCode } as CSSProperties;

  // Date and period share one line here, and the customers are plain names cut to one row, with
  // "-" when there are none. Staff and the copyable id are left to the larger sizes.
  if (size === CARD_GRID_SIZE.COMPACT) {
    return (
      <div className={styles.card} style={accent}>
        <div className={styles.facts}>
          <DateText>{joinKnown([write(startTime, DATE_FORMAT.FRIENDLY_DATE_MONTH), period], " · ")}</DateText>
          {heading}
          <Text $colorTheme="subtle" $clampTextRow={1}>
            {listNames(customers).join(", ") || "-"}
          </Text>
        </div>
        <BookingTileBadges event={booking} variant="compact" />
      </div>
    );
  }
  return (
    <div className={styles.card} style={accent}>
      <div className={styles.facts}>
        <div className={styles.when}>
          <DateText>{write(startTime, DATE_FORMAT.FRIENDLY_DATE)}</DateText>
          <TimeText>{period}</TimeText>
        </div>
        <BookingTileBadges event={booking} />
        {heading}
        <BookingCustomersRow event={booking} />
        <BookingStaffRow event={booking} />
        {size === CARD_GRID_SIZE.COMFORTABLE && <FurtherFacts booking={booking} />}
      </div>
      <div className={styles.foot}>
        <CopyButton copyValue={bookingId} label={bookingId} iconName="id" renderAdditionalCopyIcon />
      </div>
    </div>
  );
}

/**
 * A component of its own, so its hooks run only for comfortable cards.
 */
function FurtherFacts({ booking }: { booking: Booking }) {
  const { t } = useTranslation();
  const locale = useDateLanguage();
  // Undefined when the booking has no reminder. That, a zero and a special duration all show as
  // "-", so only ordinary durations reach the formatter.
  const duration = booking.reminder?.remindBefore;
  return (
    <>
      <MarkedRow iconName="reminder">
        <Text>
          {duration && !isSpecialDuration(duration) ? formatDurationText({ duration, t, locale }) : "-"}
        </Text>
      </MarkedRow>
      <MarkedRow iconName="note">
        <Text $clampTextRow={2}>{booking.note || "-"}</Text>
      </MarkedRow>
      <BookingAttributesRow event={booking} />
    </>
  );
}

/**
 * Drops undefined and empty parts before joining: "a", "" and "b" with " - " give "a - b". Being a
 * const, it is set only once the module has run, which is soon enough because it is called during
 * rendering.
 */
const joinKnown = (parts: (string | undefined)[], between: string) => parts.filter(Boolean).join(between);
