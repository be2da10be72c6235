// What the members did in the past sixty days, taken from the records that came of it.
import { BOOKING_STATUS } from "../../../../contracts/bookings.ts";
import { PAYMENT_STATUS } from "../../../../contracts/payments.ts";
import type { AuditEntry } from "../../../../contracts/records/AuditEntry.ts";
import { nameBooking } from "../../../audit/AUDITED_CALLS.ts";
import { fillAuditLog } from "../../../audit/auditLog.ts";
import type { RecordStore } from "../../../RecordStore.ts";
import { shelfOf } from "../../../shelfOf.ts";
import { DAY, dayOf, timeOn } from "../../localTime.ts";
import { DEMO_BUSINESS_ID as businessId } from "../DEMO_BUSINESS.ts";

const DAYS = 60;
/** Every one of them would take the start of each test a while. */
const RECORDS_A_DAY = 5;

/**
 * The entries come from payments, bookings, customers and services, and go to the log in one call.
 * Nothing here sorts them, so they arrive grouped by source and not by time.
 */
export function seedAuditLog(store: RecordStore, now: number): void {
  const since = now - DAYS * DAY;
  // The windows must not overlap, or a record on a boundary would be listed twice. Hence each ends
  // one second before the next begins, and the last one ends at now - 1.
  const days = Array.from({ length: DAYS }, (_, day) => ({
    from: since + day * DAY,
    to: since + (day + 1) * DAY - 1,
    limit: RECORDS_A_DAY,
  }));
  const entries = [
    ...days.flatMap((day) => [...listSales(store, day), ...listBookings(store, day)]),
    ...listSignUps(store, { from: since, to: now }),
    ...listCatalogueWork(store, now),
  ];
  // The shelves were searched by period, but an entry may carry another time: a sale from
  // yesterday's window can have an updatedAt outside the sixty days. An entry without a timestamp
  // counts as 0 and drops out here.
  fillAuditLog(
    store,
    businessId,
    entries.filter(({ timestamp = 0 }) => timestamp >= since && timestamp <= now),
  );
}

interface Period {
  from: number;
  to: number;
  limit?: number;
}

const listSales = (store: RecordStore, day: Period): AuditEntry[] =>
  shelfOf(store, "payments")
    .list(businessId, day)
    .flatMap(({ paymentId, memberIds, createdAt, updatedAt, status }) => {
      // Keeps what follows the first "|", so "a|b" gives "b". Without a "|", indexOf gives -1, the
      // slice starts at 0 and the whole id is the label.
      const resourceLabel = paymentId.slice(paymentId.indexOf("|") + 1);
      const sale = { userId: memberIds?.[0] ?? "priya", resourceId: paymentId, resourceLabel };
      const made = { ...sale, actionKey: "payment.create", timestamp: createdAt };
      // userId has to come after the spread, since it replaces the member who made the sale.
      const voided = { ...sale, actionKey: "payment.void", timestamp: updatedAt, userId: "weiling" };
      return status === PAYMENT_STATUS.CANCELLED ? [made, voided] : [made];
    });

/**
 * The first of the staff is named as the one who acted; an empty or absent list falls back to a
 * fixed member.
 */
const listBookings = (store: RecordStore, day: Period): AuditEntry[] =>
  shelfOf(store, "bookings")
    .list(businessId, day)
    .flatMap((booking) => {
      const { bookingId: resourceId, createdAt, updatedAt, status, staffIds = [], type } = booking;
      const about = { userId: staffIds[0] ?? "jiahui", resourceId, resourceLabel: nameBooking(booking) };
      // Returns before the status is looked at, so a cancelled blocker yields its creation and no
      // cancellation.
      if (type !== "Appointment") return [{ ...about, actionKey: "blocker.create", timestamp: createdAt }];
      const made = { ...about, actionKey: "booking.create", timestamp: createdAt };
      const cancelled = { ...about, actionKey: "booking.cancel", timestamp: updatedAt };
      return status === BOOKING_STATUS.CANCELLED ? [made, cancelled] : [made];
    });

/**
 * Unlike sales and bookings, sign-ups are asked for over the whole period at once and with no
 * limit per day.
 */
const listSignUps = (store: RecordStore, period: Period): AuditEntry[] =>
  shelfOf(store, "customers")
    .list(businessId, period)
    .map(({ customerId: resourceId, customerName: resourceLabel, signedUpDate: timestamp }) => ({
      userId: "jiahui",
      actionKey: "customer.create",
      resourceId,
      resourceLabel,
      timestamp,
    }));

/** Once a week, at ten in the morning, somebody looked through the prices. */
const listCatalogueWork = (store: RecordStore, now: number): AuditEntry[] =>
  shelfOf(store, "services")
    .list(businessId, { limit: 8 })
    .map(({ serviceId: resourceId, name: resourceLabel }, week) => ({
      userId: "weiling",
      actionKey: "service.update",
      resourceId,
      resourceLabel,
      timestamp: timeOn(dayOf(now) - 1 - week * 7, 10 * 60),
    }));
