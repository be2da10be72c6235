// Days are kept as an instant: 00:00 on the business's clock. The days of a business's own fields have a fixed zone.
import { fromAbsolute, toCalendarDateTime } from "@internationalized/date";
import type { CustomerCredit, CustomerVoucher } from "../../contracts/records/Redeemables.ts";
import type { Voucher } from "../../contracts/records/Voucher.ts";
import type { RecordStore } from "../RecordStore.ts";
import { shelfOf } from "../shelfOf.ts";

type Held = Pick<CustomerCredit | CustomerVoucher, "validFrom" | "expiredAt">;

/** Birthdays, and the first and last days of what is offered and held, stay the same days in another time zone. */
export function keepDays(store: RecordStore, businessId: string, from: string, to: string): void {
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
    const { birthday, credits, vouchers } = customer;
    customers.put(businessId, customer.customerId, {
      ...customer,
      birthday: keep(birthday),
      credits: credits?.map(keepHeld),
      vouchers: vouchers?.map((held) => ({ ...keepHeld(held), voucher: keepOffered(held.voucher) })),
    });
  }
  const bookings = shelfOf(store, "bookings");
  for (const booking of bookings.list(businessId, { mentions: '"birthday":' })) {
    const guests = booking.customers?.map((guest) => ({ ...guest, birthday: keep(guest.birthday) }));
    bookings.put(businessId, booking.bookingId, { ...booking, customers: guests });
  }
  for (const kind of ["vouchers", "deleted-vouchers"]) {
    const vouchers = store.shelf<Voucher>(kind);
    for (const voucher of vouchers.list(businessId)) {
      vouchers.put(businessId, voucher.voucherId, keepOffered(voucher));
    }
  }
}
