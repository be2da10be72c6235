// The three sources of a booking's history, each as items of one list.
import type { TFunction } from "i18next";
import type { ReactNode } from "react";
import type { BOOKING_OPERATION } from "../../../../contracts/bookings.ts";
import type { Booking, BookingAuditEntry } from "../../../../contracts/records/Booking.ts";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import { CustomerMessageItem } from "../../../customers/widgets/messages/CustomerMessageItem.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { formatPaymentId } from "../../../payments/records/paymentTexts.ts";
import {
  type AuditLookups,
  formatAuditValue,
  nameAuthor,
  translateCode,
} from "../../records/formatAuditValue.ts";

/**
 * The type doubles as the tab id under which BookingHistory shows the item.
 */
export interface TimelineItem {
  type: "audit" | "payment" | "comms";
  /** Unix seconds. */
  timestamp: number;
  /**
   * Optional because an item with its own renderer needs none.
   */
  title?: string;
  description?: ReactNode;
  /** Takes the place of title, time and description. */
  renderer?: ReactNode;
}

type WriteTitle = (t: TFunction, words: { who: string; field: string }) => string;

/**
 * An operation without an entry here does not appear in the history: its title comes out
 * undefined, and getBookingAuditTimelineItems drops the audit entry. Adding an entry is enough to
 * show it.
 */
const TITLES: Partial<Record<BOOKING_OPERATION, WriteTitle>> = {
  ADD: (t, words) => t("SomeoneCreatedFieldd", words),
  UPDATE: (t, words) => t("SomeoneUpdatedFieldd", words),
  CANCEL: (t, words) => t("SomeoneCancelledFieldd", words),
  // The titles from here on name the act instead of the booking's type, so they leave the field
  // word unused.
  CONFIRM_ATTENDANCE: (t, { who }) => t("SomeoneActt", { who, act: t("confirmedAttendance") }),
  MERCHANT_CONFIRM: (t, { who }) => t("SomeoneActt", { who, act: t("acceptedAppointment") }),
  MERCHAT_REJECT: (t, { who }) => t("SomeoneActt", { who, act: t("rejectedAppointment") }),
};

/**
 * Yields at most one item per audit entry. A booking without an audit list gives an empty array.
 */
export function getBookingAuditTimelineItems(source: AuditLookups & { booking: Booking }): TimelineItem[] {
  const { booking, ...lookups } = source;
  const { t } = lookups;
  // Lower case, because the word is placed inside a sentence; a booking without a type is called
  // by the general word for an event.
  const field = booking.type ? translateCode(t, booking.type).toLowerCase() : t("event");
  return (booking.audit ?? []).flatMap((audit) => {
    const title = TITLES[audit.action]?.(t, { who: nameAuthor(audit.updatedBy, lookups), field });
    if (title === undefined) return [];
    // For other actions this is false, which React draws as nothing.
    const description = audit.action === "UPDATE" && <BookingAuditChanges audit={audit} {...lookups} />;
    // An entry without a time counts as 0, so it stays in the list and sorts before everything
    // dated.
    return [{ type: "audit", timestamp: audit.updatedAt ?? 0, title, description }];
  });
}

export const getBookingPaymentTimelineItems = (source: {
  payments?: Payment[];
  t: TFunction;
}): TimelineItem[] =>
  (source.payments ?? []).flatMap(({ paymentId, createdAt }) => {
    const title = source.t("PaymentLinkedToBookingg", { paymentId: formatPaymentId(paymentId) });
    // Unlike audit entries and messages, a payment without a creation time is left out rather than
    // placed at 0.
    return createdAt ? [{ type: "payment", timestamp: createdAt, title }] : [];
  });

/**
 * Messages bring their own renderer, so their timestamp serves the sorting only.
 */
export const getBookingCommsTimelineItems = ({ booking }: { booking: Booking }): TimelineItem[] =>
  (booking.messages ?? []).map((message) => ({
    type: "comms",
    timestamp: message.updatedAt ?? 0,
    renderer: <CustomerMessageItem message={message} />,
  }));

function BookingAuditChanges({ audit, ...lookups }: AuditLookups & { audit: BookingAuditEntry }) {
  const { t } = lookups;
  // An update may carry no list of changes or an empty one; then nothing stands below its title.
  if (!audit.changes?.length) return null;
  return (
    <Stack $size="S_100">
      {audit.changes.map(({ attr, ...values }) => {
        // The attribute goes along because the value alone does not say how to write it. Whatever
        // comes out as empty text shows as a dash: a note changed from nothing to "Late" reads "-"
        // and "Late".
        const write = (value: unknown) => formatAuditValue({ ...lookups, attr, value }) || "-";
        const field = attr ? translateCode(t, attr) : "-";
        return (
          <Text key={attr} $preset="pSmall">
            {t("FieldChangedListItemm", { field, old: write(values.old), new: write(values.new) })}
          </Text>
        );
      })}
    </Stack>
  );
}
