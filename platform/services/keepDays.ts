// Days are kept as an instant: 00:00 on the business's clock. The days of a business's own fields have a fixed zone.
// So are the times of visits and expenses, which were agreed by that clock, too.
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

/**
 * Birthdays, the first and last days of what is offered and held, visits and expenses stay where they are on the clock
 * of another time zone. Payments keep their instant.
 */
export function keepDays(store: RecordStore, businessId: string, { from, to, now }: ZoneChange): void {
  if (from === to) return;

  /** No time at all, and 0, stand for no day. */
  function keep<Time extends number | null | undefined>(time: Time): Time | number {
    if (!time) return time;
    return (
      toCalendarDateTime(fromAbsolute(time * 1000, from))
        .toDate(to)
        .getTime() / 1000
    );
  }

  /** What counts from its purchase on begins at a moment, not with a day. */
  function keepStart(time: number | undefined): number | undefined {
    const { hour, minute, second } = fromAbsolute((time ?? 0) * 1000, from);
    return hour + minute + second === 0 ? keep(time) : time;
  }

  /** Nobody is reminded twice because of it, and nobody is left out. */
  function keepReminder({ remindAt, ...reminder }: NonNullable<Booking["reminder"]>) {
    const kept = keep(remindAt);
    if (!remindAt || !kept) return { ...reminder, remindAt };
    const isSent = remindAt <= now;
    if (isSent === kept <= now) return { ...reminder, remindAt: kept };
    return { ...reminder, remindAt: isSent ? remindAt : now + 1 };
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
  const bookings = shelfOf(store, "bookings");
  for (const booking of bookings.list(businessId)) {
    const { bookingId, reminder, customers: guests } = booking;
    const startTime = keep(booking.startTime);
    const kept: Booking = {
      ...booking,
      startTime,
      endTime: keep(booking.endTime),
      timeZone: to,
      reminder: reminder && keepReminder(reminder),
      customers: guests?.map((guest) => ({ ...guest, birthday: keep(guest.birthday) })),
    };
    bookings.put(businessId, bookingId, kept, startTime);
  }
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
  for (const kind of ["vouchers", "deleted-vouchers"]) {
    const vouchers = store.shelf<Voucher>(kind);
    for (const voucher of vouchers.list(businessId)) {
      vouchers.put(businessId, voucher.voucherId, keepOffered(voucher));
    }
  }
}
