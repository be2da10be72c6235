// Days are kept as an instant: 00:00 on the business's clock, by which visits and expenses have their times, too. Only
// the days of a business's own fields have a fixed zone.
import { fromAbsolute, toCalendarDateTime } from "@internationalized/date";
import type { Booking } from "../../contracts/records/Booking.ts";
import type { CustomerCredit, CustomerVoucher } from "../../contracts/records/Redeemables.ts";
import type { Voucher } from "../../contracts/records/Voucher.ts";
import { archivedExpensesOf, expensesOf, templatesOf } from "../expenses/expenseShelves.ts";
import type { RecordStore } from "../RecordStore.ts";
import { shelfOf } from "../shelfOf.ts";

type Held = Pick<CustomerCredit | CustomerVoucher, "validFrom" | "expiredAt">;

interface ZoneChange {
  from: string;
  to: string;
  now: number;
}

/** The instant at which the clock of the new zone shows what that of the old one did. No time at all, and 0, stay. */
type Keep = <Time extends number | null | undefined>(time: Time) => Time | number;

/**
 * Birthdays, the first and last days of what is offered and held, visits and expenses stay where they are on the clock
 * of another time zone. Payments keep their instant.
 */
export function keepDays(store: RecordStore, businessId: string, { from, to, now }: ZoneChange): void {
  if (from === to) return;
  const keep: Keep = (time) =>
    time
      ? toCalendarDateTime(fromAbsolute(time * 1000, from))
          .toDate(to)
          .getTime() / 1000
      : time;

  /** What counts from its purchase on begins at a moment, not with a day. */
  function keepStart(time: number | undefined): number | undefined {
    const { hour, minute, second } = fromAbsolute((time ?? 0) * 1000, from);
    return hour + minute + second === 0 ? keep(time) : time;
  }

  const keepHeld = <Kind extends Held>(held: Kind): Kind => ({
    ...held,
    validFrom: keepStart(held.validFrom),
    expiredAt: keep(held.expiredAt),
  });

  function keepOffered({ validity, ...voucher }: Voucher): Voucher {
    const { fixedStart, fixedEnd } = validity ?? {};
    const kept = validity && { ...validity, fixedStart: keep(fixedStart), fixedEnd: keep(fixedEnd) };
    return { ...voucher, validity: kept };
  }

  const customers = shelfOf(store, "customers");
  for (const customer of customers.list(businessId)) {
    const { birthday, lastBookingDate, olderBookingDate, credits, vouchers } = customer;
    customers.put(businessId, customer.customerId, {
      ...customer,
      birthday: keep(birthday),
      lastBookingDate: keep(lastBookingDate),
      olderBookingDate: keep(olderBookingDate),
      credits: credits?.map(keepHeld),
      vouchers: vouchers?.map((held) => ({ ...keepHeld(held), voucher: keepOffered(held.voucher) })),
    });
  }
  for (const kind of ["vouchers", "deleted-vouchers"]) {
    const vouchers = store.shelf<Voucher>(kind);
    for (const voucher of vouchers.list(businessId)) {
      vouchers.put(businessId, voucher.voucherId, keepOffered(voucher));
    }
  }
  const bookings = shelfOf(store, "bookings");
  for (const booking of bookings.list(businessId)) {
    const kept = { ...keepBooking(booking, keep, now), timeZone: to };
    bookings.put(businessId, booking.bookingId, kept, kept.startTime);
  }
  keepExpenses(store, businessId, keep);
}

function keepBooking(booking: Booking, keep: Keep, now: number): Booking {
  const { reminder, customers, audit } = booking;
  const keepText = (time: unknown) => (Number(time) ? String(keep(Number(time))) : time);
  return {
    ...booking,
    startTime: keep(booking.startTime),
    endTime: keep(booking.endTime),
    reminder: reminder && { ...reminder, remindAt: keepReminder(reminder.remindAt, keep, now) },
    customers: customers?.map((guest) => ({ ...guest, birthday: keep(guest.birthday) })),
    audit: audit?.map((entry) => ({
      ...entry,
      changes: entry.changes?.map((change) =>
        change.attr === "startTime" || change.attr === "endTime"
          ? { ...change, old: keepText(change.old), new: keepText(change.new) }
          : change,
      ),
    })),
  };
}

/** Nobody is reminded twice because of it, and nobody is left out. */
function keepReminder(remindAt: number | undefined, keep: Keep, now: number): number | undefined {
  const kept = keep(remindAt);
  if (!remindAt || !kept) return remindAt;
  const isSent = remindAt <= now;
  if (isSent === kept <= now) return kept;
  return isSent ? remindAt : now + 1;
}

/** What has been booked of a repeating expense is not booked again. */
function keepExpenses(store: RecordStore, businessId: string, keep: Keep): void {
  for (const expenses of [expensesOf(store), archivedExpensesOf(store)]) {
    for (const expense of expenses.list(businessId)) {
      const date = keep(expense.date);
      expenses.put(businessId, expense.expenseId, { ...expense, date }, date);
    }
  }
  const templates = templatesOf(store);
  for (const template of templates.list(businessId)) {
    templates.put(businessId, template.templateId, { ...template, bookedUntil: keep(template.bookedUntil) });
  }
}
