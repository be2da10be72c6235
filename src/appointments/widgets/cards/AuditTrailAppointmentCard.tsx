/*
 * Tells the latest entry of a booking's audit trail as a sentence with author, time and a link to
 * the booking. ACTIONS gives each kind of operation its text, icon and colour. For an update, the
 * changed attributes follow as a list of old and new values. The lookups are read once in the card
 * and handed down to every list item, which needs them to write values in words.
 */
import { Trans } from "react-i18next";
import { BOOKING_OPERATION } from "../../../../contracts/bookings.ts";
import { buildAppointmentDetailsLink } from "../../../core/addresses/appointmentLinks.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { PlainBulletList } from "../../../design-system/display/PlainBulletList.tsx";
import { Icon } from "../../../design-system/icons/Icon.tsx";
import { Link } from "../../../design-system/links/Link.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import {
  type AuditLookups,
  formatAuditValue,
  nameAuthor,
  translateCode,
} from "../../records/formatAuditValue.ts";
import { useAuditLookups } from "../../records/useAuditLookups.ts";
import type { AppointmentCardProps } from "./AppointmentCardProps.ts";
import styles from "./cards.module.css";

/**
 * The satisfies clause makes the type check fail when an operation has no entry here, while "as
 * const" keeps the exact keys and icon names. The keys must match the operation codes letter for
 * letter, as entries are found by them.
 */
const ACTIONS = {
  ADD: { i18nKey: "createdBookingWithId", iconName: "calendarAdd", color: "success" },
  UPDATE: { i18nKey: "updatedBookingWithId", iconName: "calendarAdd", color: "warning" },
  CANCEL: { i18nKey: "canceledBookingWithId", iconName: "calendarRemove", color: "danger" },
  MERCHANT_CONFIRM: { i18nKey: "confirmedBookingWithId", iconName: "calendarDot", color: "success" },
  MERCHAT_REJECT: { i18nKey: "rejectedBookingWithId", iconName: "calendarRemove", color: "danger" },
  CONFIRM_ATTENDANCE: { i18nKey: "confirmedAttendanceWithId", iconName: "calendar", color: "default" },
} as const satisfies Record<BOOKING_OPERATION, object>;

/** A name may hold anything; it must not be taken for one of the text's own tags. */
const AS_PLAIN_TEXT = { shouldUnescape: true, tOptions: { interpolation: { escapeValue: true } } };

/** Tells the booking's latest change. */
export function AuditTrailAppointmentCard({ booking }: Pick<AppointmentCardProps, "booking">) {
  // Called before the early return below, since hooks must run in the same order on every render.
  const lookups = useAuditLookups();
  const { formatTime } = useTimeZone();
  const { bookingId, audit } = booking;
  // Takes the last element, which relies on the trail being ordered from oldest to newest.
  const entry = audit?.at(-1);
  // Reached both when the booking has no trail and when the trail is empty.
  if (!entry) return null;
  // The check holds at run time for an operation that the table does not know. Such an entry gets
  // the plain calendar icon and "-" in place of a sentence, and still shows its time.
  const action = entry.action in ACTIONS ? ACTIONS[entry.action] : undefined;
  // Other operations may carry changes too, but their sentence says enough, so the list stays
  // empty and is not drawn.
  const changes = entry.action === BOOKING_OPERATION.UPDATE ? (entry.changes ?? []) : [];
  return (
    <div className={styles.card}>
      <div className={styles.entry}>
        <Icon iconName={action?.iconName ?? "calendar"} color={action?.color} size="small" />
        <div>
          <Text>
            {action ? (
              <Trans
                {...AS_PLAIN_TEXT}
                i18nKey={action.i18nKey}
                values={{ who: nameAuthor(entry.updatedBy, lookups), bookingId }}
                components={{
                  1: (
                    <Link variant="with-arrow" inline href={buildAppointmentDetailsLink({ id: bookingId })} />
                  ),
                }}
              />
            ) : (
              "-"
            )}
          </Text>
          <Text $preset="subtitle" $colorTheme="subtle">
            {formatTime({ timestamp: entry.updatedAt, format: DATE_FORMAT.FRIENDLY_DATE_TIME })}
          </Text>
        </div>
      </div>
      {changes.length > 0 && (
        <PlainBulletList
          items={changes.map((change) => (
            <AuditTrailChangeItem key={change.attr} change={change} {...lookups} />
          ))}
        />
      )}
    </div>
  );
}

/**
 * Takes the lookups as separate props, because the card spreads them onto each item. Old and new
 * are unknown, as an attribute may hold a value of any kind.
 */
interface AuditTrailChangeItemProps extends AuditLookups {
  change: { attr?: string; old?: unknown; new?: unknown };
}

/**
 * Writes one change as a line: the attribute, a colon, the old value, the translated "changedTo"
 * and the new value.
 */
function AuditTrailChangeItem({ change, ...lookups }: AuditTrailChangeItemProps) {
  // Read from lookups without being removed, since formatAuditValue is given the whole set, t
  // included.
  const { t } = lookups;
  const { attr } = change;
  // Both values are written under the same attr, so old and new are formatted by the same rule and
  // can be compared.
  const write = (value: unknown) => formatAuditValue({ ...lookups, attr, value });
  return (
    <Text $preset="pSmall">
      {`${attr ? translateCode(t, attr) : ""}: ${write(change.old)} ${t("changedTo")} ${write(change.new)}`}
    </Text>
  );
}
