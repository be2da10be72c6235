// What the members of the demo business have been told lately: about their bookings, and one of everything else.
import { BOOKING_OPERATION, BOOKING_TYPE } from "../../../contracts/bookings.ts";
import type { NotificationType } from "../../../contracts/notifications.ts";
import type { Booking, BookingAuditEntry } from "../../../contracts/records/Booking.ts";
import type { Member } from "../../../contracts/records/Member.ts";
import { isAdmin } from "../../../rules/administrators.ts";
import { notify } from "../../notifications.ts";
import type { RecordStore } from "../../RecordStore.ts";
import { shelfOf } from "../../shelfOf.ts";
import { DAY, HOUR } from "../localTime.ts";
import { DEMO_BUSINESS_ID } from "./DEMO_BUSINESS.ts";
import { DEMO_MEMBERS } from "./DEMO_MEMBERS.ts";

interface Occasion {
  type: NotificationType;
  at: number;
  booking?: Booking | undefined;
  createdBy?: string | undefined;
  errorMessage?: string;
}

/** How many of each kind are still listed. */
const FROM_BOOKINGS = {
  NEW_BOOKING: 4,
  BOOKING_PENDING_APPROVAL: 1,
  BOOKING_APPROVED: 1,
  CANCEL_BOOKING: 2,
} as const;

/** Kinds that the recorded months do not bring about. The hours say how long ago it was. */
const ABOUT_BOOKINGS: [hours: number, Omit<Occasion, "at">][] = [
  [5, { type: "EDITED_BOOKING", createdBy: "customer" }],
  [28, { type: "ERROR_WHATSAPP", errorMessage: "The number is not on WhatsApp." }],
  [51, { type: "BOOKING_PAYMENT_FAILED" }],
  [76, { type: "BOOKING_REJECTED" }],
];
const OTHERS: typeof ABOUT_BOOKINGS = [
  [170, { type: "ERROR_GENERIC", errorMessage: "the daily report was not sent" }],
  [340, { type: "TEST" }],
];

export function tellMembers(store: RecordStore, now: number): void {
  // Looks from 60 days back to 21 days ahead. Bookings without customers, such as the team
  // training, are dropped here.
  const bookings = shelfOf(store, "bookings")
    .list(DEMO_BUSINESS_ID, { from: now - 60 * DAY, to: now + 21 * DAY })
    .filter(({ customers }) => customers?.length);
  for (const member of DEMO_MEMBERS.filter(({ accAccess }) => accAccess)) {
    const own = bookings.filter((booking) => concerns(booking, member));
    // Each kind in ABOUT_BOOKINGS takes a different booking, counted from the end of the list: the
    // last for the first kind, the one before it for the second. A member with fewer than four
    // bookings leaves the remaining kinds without one, which tell allows for.
    const occasions = [
      ...listFromBookings(own),
      ...ABOUT_BOOKINGS.map(([hours, about], index) => ({
        ...about,
        at: now - hours * HOUR,
        booking: own.at(-1 - index),
      })),
      ...OTHERS.map(([hours, about]) => ({ ...about, at: now - hours * HOUR })),
    ];
    for (const occasion of occasions) tell(store, member, occasion, now);
  }
}

/**
 * A member is concerned by working on the booking, by being an admin for its branch, or by
 * belonging to that branch outside the service team. Comparing with true turns the undefined of a
 * member without branches into false.
 */
const concerns = ({ branchId, staffIds = [] }: Booking, member: Member) =>
  staffIds.includes(member.userId) ||
  isAdmin(member, branchId) ||
  member.branches?.some((branch) => branch.branchId === branchId && !branch.serviceTeam) === true;

function listFromBookings(bookings: Booking[]): Occasion[] {
  // Newest first, because the slice below keeps the first few of each kind. Entries for which
  // toOccasion returns undefined become an empty list and so disappear.
  const occasions = bookings
    .flatMap((booking) => (booking.audit ?? []).flatMap((entry) => toOccasion(booking, entry) ?? []))
    .sort((one, other) => other.at - one.at);
  return Object.entries(FROM_BOOKINGS).flatMap(([type, count]) =>
    occasions.filter((occasion) => occasion.type === type).slice(0, count),
  );
}

function toOccasion(booking: Booking, entry: BookingAuditEntry): Occasion | undefined {
  // An entry without a time counts as 0, so it sorts last and would be marked as read.
  const { action, updatedAt: at = 0, updatedBy: createdBy } = entry;
  const told = { at, booking, createdBy };
  switch (action) {
    case BOOKING_OPERATION.ADD: {
      const isOnline = booking.subType === BOOKING_TYPE.CustomerBooking;
      // A customer's own booking that the business confirmed is taken to have been waiting when it
      // came in, so its first entry becomes a request for approval. Without a confirmation it is
      // told as a new booking.
      const isAccepted = booking.audit?.some((later) => later.action === BOOKING_OPERATION.MERCHANT_CONFIRM);
      return { ...told, type: isOnline && isAccepted ? "BOOKING_PENDING_APPROVAL" : "NEW_BOOKING" };
    }
    case BOOKING_OPERATION.MERCHANT_CONFIRM:
      return { ...told, type: "BOOKING_APPROVED" };
    case BOOKING_OPERATION.CANCEL:
      return { ...told, type: "CANCEL_BOOKING" };
    default:
      return undefined;
  }
}

function tell(store: RecordStore, member: Member, occasion: Occasion, now: number): void {
  const { type, at, booking, createdBy, errorMessage } = occasion;
  // Stays undefined without a booking; spreading that below adds nothing, and only the
  // errorMessage is left.
  const aboutBooking = booking && {
    customers: booking.customers?.map(({ name }) => ({ customerName: name })),
    event: {
      bookingId: booking.bookingId,
      createdBy,
      cart: { items: booking.cart?.items?.map(({ label }) => ({ label })) },
    },
  };
  // What is more than a day old counts as read: the edit of 5 hours ago is still unread, the error
  // of 28 hours ago is not.
  notify(store, member, { type, read: at < now - DAY, data: { ...aboutBooking, errorMessage } }, at);
}
