/*
 * Draws a booking as a card in one of four variants, chosen by AppointmentCard. Three of them are
 * built here from shared helpers for times, service names, badges and the link to the booking; the
 * audit trail has its own component. When onCardClick is given, the helpers call it with the
 * booking's id in place of following a link. The accent colour travels to the stylesheet as a
 * custom property.
 */
import clsx from "clsx";
import type { ComponentProps, CSSProperties } from "react";
import { useTranslation } from "react-i18next";
import { useLocation } from "react-router";
import { BOOKING_STATUS, EVENT_TYPE } from "../../../../contracts/bookings.ts";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import { buildAppointmentDetailsLink } from "../../../core/addresses/appointmentLinks.ts";
import { buildReferrerState } from "../../../core/addresses/referrer.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { useShouldHideCustomerContacts } from "../../../customers/records/useShouldHideCustomerContacts.ts";
import { PressArea } from "../../../design-system/behaviour/PressArea.tsx";
import { LinkButton } from "../../../design-system/buttons/LinkButton.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Link } from "../../../design-system/links/Link.tsx";
import { tokenVar } from "../../../design-system/tokens/tokenVar.ts";
import { Text } from "../../../design-system/typography/Text.tsx";
import { keepKnown, wasChangedLately } from "../../records/bookingBadges.ts";
import { BookingBadges } from "../display/BookingBadges.tsx";
import { MarkedRow } from "../display/MarkedRow.tsx";
import type { AppointmentCardProps } from "./AppointmentCardProps.ts";
import { AuditTrailAppointmentCard } from "./AuditTrailAppointmentCard.tsx";
import styles from "./cards.module.css";

const { FRIENDLY_DATE_MONTH, MINIMAL_TIME, LEGACY_DATE } = DATE_FORMAT;

/**
 * Each variant is a component of its own, so each may call different hooks without breaking
 * React's rule on their order.
 */
export function AppointmentCard(props: AppointmentCardProps) {
  switch (props.variant) {
    case "collapse-history":
      return <CollapsedAppointmentCard {...props} />;
    case "expanded":
      return <ExpandedAppointmentCard {...props} />;
    case "audit-trail":
      return <AuditTrailAppointmentCard booking={props.booking} />;
    // Also taken when no variant is given.
    default:
      return <DefaultAppointmentCard {...props} />;
  }
}

/**
 * Shows the day and period, the customer if asked for, the services and the badges. A blocker
 * shows its title, if it has one, in place of service names, and no customer even with
 * showCustomer set.
 */
function DefaultAppointmentCard(props: AppointmentCardProps) {
  const { booking, onCardClick, leftAccentColor } = props;
  const { t } = useTranslation();
  const { pathname } = useLocation();
  const { write, period } = useBookingTimes(booking);
  const isBlocker = booking.type === EVENT_TYPE.Blocker;
  // Built once, as the same content goes into either a plain or a pressable frame below.
  const content = (
    <>
      <div className={styles.spread}>
        <Text $preset="h5">
          {props.hideDay ? period : `${write(booking.startTime, FRIENDLY_DATE_MONTH)}, ${period}`}
        </Text>
        <ViewLink {...props} label={t("View")} state={buildReferrerState(pathname, t("Appointments"))} />
      </div>
      {props.showCustomer && !isBlocker && (
        <Text $preset="h5">{booking.customers?.[0]?.name || t("Guest")}</Text>
      )}
      <Text>{(isBlocker && booking.title) || nameServices(booking)}</Text>
      <div className={styles.foot}>
        <BookingBadges badges={listBadges(booking)} />
        <Aside>{booking.bookingId || "-"}</Aside>
      </div>
    </>
  );
  // Shared by both frames, so that a card looks the same apart from the pressable style.
  const looks = {
    className: clsx(styles.card, onCardClick && styles.pressable),
    style: accent(leftAccentColor),
  };
  // Without a handler the card must not act as a control; the link inside it is then the way to
  // the booking.
  if (!onCardClick) return <div {...looks}>{content}</div>;
  return (
    <PressArea {...looks} onPress={() => onCardClick(booking.bookingId)}>
      {content}
    </PressArea>
  );
}

/**
 * A short card for lists of past bookings. Its accent follows the booking's status unless the
 * caller passes a colour, whereas the other cards have no colour of their own to fall back on.
 */
function CollapsedAppointmentCard(props: AppointmentCardProps) {
  const { booking, leftAccentColor } = props;
  const { t } = useTranslation();
  const { write } = useBookingTimes(booking);
  return (
    <div className={styles.card} style={accent(leftAccentColor ?? getCollapsedCardStatusColor(booking))}>
      <div className={styles.spread}>
        <Stack $size="S_50">
          <div className={styles.facts}>
            <Aside>{write(booking.startTime, LEGACY_DATE)}</Aside>
            <Aside>{write(booking.startTime, MINIMAL_TIME)}</Aside>
            <Aside>{`#${booking.bookingId || "-"}`}</Aside>
          </div>
          <Text $clampTextRow={1}>{nameServices(booking)}</Text>
          <BookingBadges badges={keepKnown([wasChangedLately(booking) && "NEW", booking.status])} />
        </Stack>
        <ViewLink {...props} label={t("View")} />
      </div>
    </div>
  );
}

/**
 * Lists the booking's facts in labelled rows. A customer without a name is shown by email, or else
 * by phone number, and that contact passes through maskContactIfNeeded first so that hidden
 * contacts do not appear in place of a name.
 */
function ExpandedAppointmentCard(props: AppointmentCardProps) {
  const { booking, leftAccentColor } = props;
  const { t } = useTranslation();
  const { write, period } = useBookingTimes(booking);
  const { maskContactIfNeeded } = useShouldHideCustomerContacts();
  // Later customers of the same booking are not shown on the card.
  const customer = booking.customers?.[0];
  return (
    <div className={styles.card} style={accent(leftAccentColor)}>
      <Text $preset="h4">{period}</Text>
      <div className={styles.spread}>
        <Text $colorTheme="subtle">{write(booking.startTime, LEGACY_DATE)}</Text>
        <ViewLink {...props} label={t("ViewDetails")} />
      </div>
      <Fact iconName="id" label={t("BookingID")} value={booking.bookingId} />
      <Fact iconName="product" label={t("Services")} value={nameServices(booking)} />
      {customer && (
        <Fact
          iconName="profile"
          label={t("Customer")}
          value={customer.name || maskContactIfNeeded(customer.email || customer.phoneNo)}
        />
      )}
      <div className={styles.foot}>
        <BookingBadges badges={listBadges(booking)} />
        {Boolean(booking.createdAt) && (
          <Aside>{`${t("Created")} ${write(booking.createdAt, LEGACY_DATE)}`}</Aside>
        )}
      </div>
    </div>
  );
}

/**
 * Gives the collapsed card a colour for its status: success for confirmed, danger for cancelled,
 * warning for pending, and brand for the rest.
 */
function getCollapsedCardStatusColor({ status }: Booking): string {
  if (status === BOOKING_STATUS.CONFIRMED) return tokenVar("color.background.success.default");
  if (status === BOOKING_STATUS.CANCELLED) return tokenVar("color.background.danger.default");
  // Matches a part of the status, so every status with "PENDING" in its name gets the warning
  // colour. A missing status falls through to the last line.
  if (status?.includes("PENDING")) return tokenVar("color.background.warning.default");
  return tokenVar("color.background.brand.default");
}

/**
 * Leads to the booking, either through the caller's handler or by a link to its page. Only the
 * default card passes a state, which tells the details page where the person came from.
 */
function ViewLink(props: AppointmentCardProps & { label: string; state?: unknown }) {
  const { booking, showViewLink = true, onCardClick, label, state } = props;
  // The link shows unless it is switched off with false. Without an id there is nothing to open,
  // so nothing is drawn.
  if (!showViewLink || !booking.bookingId) return null;
  // A handler takes the place of navigation, so a button is drawn and not a link.
  if (onCardClick) {
    return (
      <LinkButton $linkVariant="with-arrow" $removePaddings onPress={() => onCardClick(booking.bookingId)}>
        {label}
      </LinkButton>
    );
  }
  return (
    <Link variant="with-arrow" href={buildAppointmentDetailsLink({ id: booking.bookingId })} state={state}>
      {label}
    </Link>
  );
}

/**
 * The icon names are taken from MarkedRow's own props, so the two cannot drift apart.
 */
type FactProps = Pick<ComponentProps<typeof MarkedRow>, "iconName"> & { label: string; value: string };

/**
 * An empty value is drawn as "-", so the row keeps its place in the card.
 */
const Fact = ({ iconName, label, value }: FactProps) => (
  <MarkedRow iconName={iconName}>
    <div>
      <Aside>{label}</Aside>
      <Text>{value || "-"}</Text>
    </div>
  </MarkedRow>
);

const Aside = ({ children }: { children: string }) => (
  <Text $preset="subtitle" $colorTheme="subtle">
    {children}
  </Text>
);

/**
 * Hands out a writer bound to the member's time zone hook, and the period made with it from start
 * and end. The cards use the writer for whatever else they date.
 */
function useBookingTimes({ startTime, endTime }: Booking) {
  const { formatTime } = useTimeZone();
  // The timestamp may be undefined, as bookings need not carry every time; formatTime decides what
  // is written then.
  const write = (timestamp: number | undefined, format: DATE_FORMAT) => formatTime({ timestamp, format });
  return { write, period: `${write(startTime, MINIMAL_TIME)} - ${write(endTime, MINIMAL_TIME)}` };
}

/**
 * Items labelled "Cut" and "Wash" give "Cut, Wash". The "-" stands for a missing cart or item
 * list; a list with no items gives an empty text.
 */
const nameServices = ({ cart }: Booking) => cart?.items?.map(({ label = "" }) => label).join(", ") ?? "-";

/**
 * "NEW" comes first, and only for a booking changed lately; otherwise that place holds false. The
 * statuses follow in fixed order, and keepKnown picks from the list what can be shown as badges.
 */
const listBadges = (booking: Booking) =>
  keepKnown([wasChangedLately(booking) && "NEW", booking.status, booking.subType, booking.attendanceStatus]);

/**
 * React's style type knows no custom properties, hence the cast. An undefined colour sets no
 * property, which leaves the choice to the stylesheet.
 */
const accent = (color: string | undefined) => ({ "--accent": color }) as CSSProperties;
