/*
 * Changes a business's time zone and compares what its stored times read on the local clock before
 * and after. Birthdays, expiry days, bookings and expenses must show the same reading, so their
 * stored seconds have to move. The start of a credit must stay the same second, and reminders must
 * neither repeat nor get lost. All tests share one platform, so each ends by returning to the zone
 * in which the next one writes its data.
 */
import { fromAbsolute, parseDateTime } from "@internationalized/date";
import { afterAll, expect, test } from "vitest";
import type { BookingsService } from "../../contracts/services/BookingsService.ts";
import type { BusinessService } from "../../contracts/services/BusinessService.ts";
import type { ExpenseCalls } from "../../contracts/services/ExpenseCalls.ts";
import { createPlatform } from "../createPlatform.ts";
import { openClient } from "../openClient.ts";
import { shelfOf } from "../shelfOf.ts";

/**
 * Noon on 10 June 2026 in Kuala Lumpur.
 */
const now = Date.UTC(2026, 5, 10, 4) / 1000;
const platform = createPlatform({ now: () => now });
afterAll(() => platform.close());

const businessId = "seri-melati";
const BOOKINGS = "/b/{businessId}/branch/{branchId}/bookings";
const START_ZONE = "Asia/Kuala_Lumpur";
/**
 * The second at which clocks in the start zone show this: 2026-06-01T00:00 is 16:00 UTC on 31 May.
 */
const at = (clock: string) => parseDateTime(clock).toDate(START_ZONE).getTime() / 1000;
const save = (timeZone: string) =>
  openClient<BusinessService>(platform, "business", "owner").PATCH("/business/{businessId}", {
    params: { path: { businessId } },
    body: { timeZone },
  });
/**
 * The way back from at, for any zone: 16 characters keep the date, hours and minutes and cut off
 * seconds and offset. A missing time reads as the epoch, so it fails the comparison instead of
 * throwing.
 */
const readIn = (timeZone: string, time?: number | null) =>
  fromAbsolute((time ?? 0) * 1000, timeZone)
    .toString()
    .slice(0, 16);

// Jakarta is an hour behind the start zone, Tokyo an hour ahead and New York about half a day
// behind, so times must move both ways. New York also changes its clocks with the seasons, so June
// and December need different shifts.
test.for(["Asia/Jakarta", "America/New_York", "Asia/Tokyo"])(
  "in %s all days are the same",
  async (timeZone) => {
    const { store } = platform;
    // The older one was born while Malaysia's clocks stood half an hour earlier.
    const [first, last, bought] = [at("2026-06-01T00:00"), at("2026-06-30T00:00"), at("2026-05-05T00:30")];
    const validity = { type: "exact-date", fixedStart: first, fixedEnd: last } as const;
    const voucher = { voucherId: "v", name: "10% off", type: "item-discount", validity } as const;
    const credit = { customerCreditId: "p", validFrom: bought, expiredAt: last };
    // The voucher starts on a day but has 0 as its expiry. That 0 must come back unchanged and not
    // be moved like a date.
    const held = { customerVoucherId: "h", voucher, count: 1, ori_count: 1, validFrom: first, expiredAt: 0 };
    const customers = shelfOf(store, "customers");
    for (const [customerId, day] of [
      ["old", "1975-03-09"],
      ["young", "1990-12-31"],
    ] as const) {
      const birthday = at(`${day}T00:00`);
      customers.put(businessId, customerId, { customerId, birthday, credits: [credit], vouchers: [held] });
    }
    // Starts at half past midnight. Left unmoved, it would read 23:30 on 4 May in Jakarta, a
    // different day.
    const visit = { bookingId: "b", startTime: bought, endTime: bought + 3600 };
    const guest = { birthday: at("1990-12-31T00:00") };
    // The log holds the start as text. It has to follow the booking, or it would name a time that
    // the booking no longer has.
    const audit = [
      { action: "UPDATE" as const, changes: [{ attr: "startTime", old: "", new: String(bought) }] },
    ];
    shelfOf(store, "bookings").put(businessId, "b", { ...visit, customers: [guest], audit }, bought);

    await save(timeZone);
    // A save whose answer was lost is sent again.
    await save(timeZone);
    const read = (time?: number | null) => readIn(timeZone, time);
    const [old, young] = ["old", "young"].map((id) => customers.get(businessId, id));
    // Read after both saves, so a second shift would show. For Jakarta the two birthdays need
    // different moves, half an hour in 1975 and a whole hour in 1990, so one fixed offset cannot
    // pass.
    expect([read(old?.birthday), read(young?.birthday)]).toEqual(["1975-03-09T00:00", "1990-12-31T00:00"]);
    // The credit's validFrom is compared in raw seconds because it must not move, while its expiry
    // is compared as a local day.
    expect(young?.credits?.map(({ validFrom, expiredAt }) => [validFrom, read(expiredAt)])).toEqual([
      [bought, "2026-06-30T00:00"],
    ]);
    const [kept] = young?.vouchers ?? [];
    expect([read(kept?.validFrom), kept?.expiredAt]).toEqual(["2026-06-01T00:00", 0]);
    expect(read(kept?.voucher.validity?.fixedEnd)).toBe("2026-06-30T00:00");
    const booking = shelfOf(store, "bookings").get(businessId, "b");
    const times = [booking?.startTime, booking?.endTime, booking?.customers?.[0]?.birthday];
    expect(times.map(read)).toEqual(["2026-05-05T00:30", "2026-05-05T01:30", "1990-12-31T00:00"]);
    const { startTime: from, startTime: to } = booking ?? {};
    expect(booking?.audit?.[0]?.changes).toEqual([{ attr: "startTime", old: "", new: String(from) }]);
    // Asks for a window that is just the new start time, so the booking must also be found under
    // its moved time, not only carry it in its fields.
    expect(shelfOf(store, "bookings").list(businessId, { from, to })).toContainEqual(booking);
    // The next zone's case writes its records anew with at, which counts in the start zone.
    await save(START_ZONE);
  },
);

test("another time zone neither books an expense twice nor reminds a customer twice or never", async () => {
  const { store } = platform;
  // Nine in the morning of the current day, three hours before the platform's clock, and on the
  // day of the month that the rule repeats.
  const date = at("2026-06-10T09:00");
  const created = await openClient<ExpenseCalls>(platform, "finance", "owner").PUT(
    "/b/{businessId}/expenses/{expenseId}",
    {
      params: { path: { businessId, expenseId: "create" } },
      body: {
        data: { businessId, expenseId: "create", categoryId: "c", description: "Our rent", amount: 9, date },
        options: {
          operation: "CREATE",
          recurringTemplate: { rrule: "DTSTART:20260610T090000Z\nRRULE:FREQ=MONTHLY;BYMONTHDAY=10" },
        },
      },
    },
  );
  expect(created.error).toBeUndefined();
  const bookings = shelfOf(store, "bookings");
  // Exactly a day ahead, so one day before it is now. The two reminders below are set a minute to
  // either side of that: one already past, one still to come.
  const startTime = now + 86_400;
  const remindBefore = "P1D";
  for (const [bookingId, remindAt] of [
    ["reminded", now - 60],
    ["waits", now + 60],
  ] as const) {
    const visit = { bookingId, startTime, endTime: startTime + 3600, reminder: { remindBefore, remindAt } };
    bookings.put(businessId, bookingId, visit, startTime);
  }
  // A missing booking or reminder reads as 0 and so counts as reminded, which would make the check
  // on the waiting one fail.
  const isReminded = (bookingId: string) =>
    (bookings.get(businessId, bookingId)?.reminder?.remindAt ?? 0) <= now;

  // The second change starts from Jakarta, not from the start zone, so errors of two moves in a
  // row would add up.
  for (const timeZone of ["Asia/Jakarta", "Asia/Tokyo"]) {
    await save(timeZone);
    // Sends the whole stored booking back with a note. Such an update after the move must not set
    // the past reminder to a future time again.
    const data = { ...bookings.get(businessId, "reminded"), note: "Likes tea" };
    const options = { operation: "UPDATE" as const };
    const address = { params: { path: { businessId, branchId: "bangsar" } }, body: { data, options } };
    const noted = await openClient<BookingsService>(platform, "bookings", "owner").PUT(BOOKINGS, address);
    expect(noted.data?.booking?.note).toBe("Likes tea");
    const { data: expenses } = await openClient<ExpenseCalls>(platform, "finance", "owner").POST(
      "/b/{businessId}/expenses",
      { params: { path: { businessId } }, body: { businessId } },
    );
    const rents = expenses?.result.filter(({ description }) => description === "Our rent");
    // Exactly one rent is expected, still at nine on the local clock; a second one booked by the
    // recurring rule would lengthen the list.
    expect(rents?.map((rent) => readIn(timeZone, rent.date))).toEqual(["2026-06-10T09:00"]);
    expect([isReminded("reminded"), isReminded("waits")]).toEqual([true, false]);
  }
  await save(START_ZONE);
});
