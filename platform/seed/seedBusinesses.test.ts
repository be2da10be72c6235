/*
 * Checks the seeded businesses by starting platforms under a fixed clock and reading their
 * shelves. A helper starts one, hands it to a callback and closes it; given the same database file
 * twice, it plays a restart at a later time. The tests compare restarts at different intervals,
 * hold payments against bookings, look for gaps in the calendar and count the large business's
 * records.
 */
import { rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, expect, test } from "vitest";
import { createPlatform } from "../createPlatform.ts";
import { toCents } from "../money.ts";
import type { Platform } from "../Platform.ts";
import { shelfOf } from "../shelfOf.ts";
import { BUSY_ACCOUNT } from "./DEMO_ACCOUNTS.ts";
import { DEMO_BUSINESS_ID } from "./demo/DEMO_BUSINESS.ts";
import { DAY, dayOf, HOUR, timeOn } from "./localTime.ts";

/** A Wednesday, three in the afternoon in Kuala Lumpur. */
const NOW = Date.UTC(2026, 6, 15, 7) / 1000;
const ACTIVITY = ["bookings", "payments", "customers", "products"] as const;

const files: string[] = [];
afterEach(() => {
  // splice empties the list while handing over its files, so the next test starts with none.
  // SQLite may leave "-wal" and "-shm" files beside a database; `force` passes over those that do
  // not exist.
  for (const file of files.splice(0))
    for (const end of ["", "-wal", "-shm"]) rmSync(file + end, { force: true });
});

function useFile(): string {
  // The process id keeps parallel test runs apart, and the length of the list keeps apart the
  // files of one test.
  const file = join(tmpdir(), `orvella-${process.pid}-${files.length}.sqlite`);
  files.push(file);
  return file;
}

/** Starts a platform at this time, looks at it and stops it. */
function visit<Seen>(now: number, look: (platform: Platform) => Seen, file?: string): Seen {
  const platform = createPlatform({ now: () => now, file });
  try {
    return look(platform);
  } finally {
    // Closes even when an expectation in `look` throws, so that the file is free for the next
    // visit and for deletion.
    platform.close();
  }
}

const list = <Kind extends (typeof ACTIVITY)[number]>({ store }: Platform, kind: Kind) =>
  shelfOf(store, kind).list(DEMO_BUSINESS_ID);
const listAll = (platform: Platform) => ACTIVITY.map((kind) => list(platform, kind));

test("the same clock finds the same business, and missed days are made up for", () => {
  const [often, rarely] = [useFile(), useFile()];
  const atFirst = visit(NOW, listAll, often);
  expect(visit(NOW, listAll, rarely)).toEqual(atFirst);

  // One file is started after 0.1, 4.5 and 7 days, the other after 7 days in a single step. Both
  // must end up with the same records, so growth may not depend on how often the platform starts.
  for (const days of [0.1, 4.5]) visit(NOW + days * DAY, () => {}, often);
  const afterAWeek = visit(NOW + 7 * DAY, listAll, rarely);
  expect(afterAWeek).toEqual(visit(NOW + 7 * DAY, listAll, often));
  expect(afterAWeek).not.toEqual(atFirst);
});

test("what a person changed is still so after the next start", () => {
  const file = useFile();
  const { moved, deleted } = visit(
    NOW,
    (platform) => {
      const bookings = shelfOf(platform.store, "bookings");
      // Looks one to three days ahead, so the bookings picked have not begun yet.
      const [first, second] = bookings.list(DEMO_BUSINESS_ID, { from: NOW + DAY, to: NOW + 3 * DAY });
      if (first === undefined || second === undefined) throw new Error("Nothing is booked");
      // Thirty days on is still in the future at the second start, a week later.
      const moved = { ...first, startTime: NOW + 30 * DAY, endTime: NOW + 30 * DAY + HOUR };
      bookings.put(DEMO_BUSINESS_ID, moved.bookingId, moved, moved.startTime);
      bookings.remove(DEMO_BUSINESS_ID, second.bookingId);
      shelfOf(platform.store, "members").remove(DEMO_BUSINESS_ID, "hafiz");
      return { moved, deleted: second.bookingId };
    },
    file,
  );
  visit(
    NOW + 7 * DAY,
    ({ store }) => {
      expect(shelfOf(store, "bookings").get(DEMO_BUSINESS_ID, moved.bookingId)).toEqual(moved);
      expect(shelfOf(store, "bookings").get(DEMO_BUSINESS_ID, deleted)).toBeUndefined();
      expect(shelfOf(store, "members").get(DEMO_BUSINESS_ID, "hafiz")).toBeUndefined();
    },
    file,
  );
});

test("payments add up and agree with the bookings that they pay for", () => {
  const [payments, bookings] = visit(NOW, (platform) => [
    list(platform, "payments"),
    list(platform, "bookings"),
  ]);
  const bookingById = new Map(bookings.map((booking) => [booking.bookingId, booking]));
  const paymentById = new Map(payments.map((payment) => [payment.paymentId, payment]));
  // Amounts are added as floating-point numbers, where 0.1 + 0.2 gives 0.30000000000000004. toBe
  // would refuse that, so sums pass through toCents before they are compared.
  const sum = (amounts: (number | undefined)[]) =>
    toCents(amounts.reduce<number>((total, amount) => total + (amount ?? 0), 0));

  for (const payment of payments.filter(({ purpose }) => purpose === "GENERAL")) {
    const {
      totalNetAmount = 0,
      totalDiscountAmount = 0,
      totalChargeAmount = 0,
      totalTaxAmount = 0,
      totalPreviousPaidAmount = 0,
    } = payment;
    expect(sum(payment.items?.map((item) => item.totalExcludingTax) ?? [])).toBe(totalNetAmount);
    // For example, net 100 less a discount of 10, plus charges of 5 and tax of 7.60, less 20 paid
    // before, must give 82.60. Rounding is added after that, to reach the payable amount.
    expect(
      toCents(
        totalNetAmount - totalDiscountAmount + totalChargeAmount + totalTaxAmount - totalPreviousPaidAmount,
      ),
    ).toBe(payment.totalIncludingTax);
    expect(sum([payment.totalIncludingTax, payment.rounding])).toBe(payment.totalPayableAmount);
    expect(sum(payment.payments?.map(({ total }) => total) ?? [])).toBe(payment.totalPayableAmount);
    for (const deposit of payment.previousPayments ?? []) {
      expect(paymentById.get(deposit.id)?.totalIncludingTax).toBe(deposit.total);
    }
  }
  const linked = payments.filter(({ bookingId }) => bookingId !== undefined);
  // Without this, the loop below would pass on an empty list.
  expect(linked.length).toBeGreaterThan(1000);
  for (const payment of linked) {
    const booking = bookingById.get(payment.bookingId ?? "");
    const link = booking?.payments?.find(({ id }) => id === payment.paymentId);
    expect(link).toMatchObject({ createdAt: payment.createdAt });
    // The booking's link carries a purpose only if the payment is PAID; with any other status it
    // must have none.
    expect(link?.purpose).toBe(payment.status === "PAID" ? payment.purpose : undefined);
    expect(payment).toMatchObject({
      branchId: booking?.branchId,
      customerId: booking?.customerIds?.[0],
      memberIds: booking?.staffIds,
    });
  }
});

test("the business is awake at any hour, with a past and a future", () => {
  const bookings = visit(NOW, (platform) => list(platform, "bookings")).filter(
    ({ type }) => type !== "Blocker",
  );
  for (const { startTime = 0, endTime = 0, attendanceStatus, status } of bookings) {
    // Guests pay within minutes of leaving.
    if (endTime < NOW - HOUR && status === "CONFIRMED") expect(attendanceStatus).toBeDefined();
    // Appointments under way, or over for less than an hour, fall under neither check.
    if (startTime > NOW) expect(attendanceStatus).toBeUndefined();
  }
  const kept = visit(NOW, (platform) => list(platform, "customers")).filter(
    ({ lastBookingDate }) => lastBookingDate,
  );
  const counting = bookings.filter(
    (booking) => booking.status !== "CANCELLED" && booking.attendanceStatus !== "NO_SHOW",
  );
  // Upcoming bookings count as well, so the latest lastBookingDate lies in the future. Cancelled
  // ones and no-shows do not count.
  const latest = Math.max(...counting.map(({ startTime = 0 }) => startTime));
  expect(Math.max(...kept.map(({ lastBookingDate = 0 }) => lastBookingDate))).toBe(latest);
  const midnight = timeOn(dayOf(NOW));
  // For each hour of today, the bookings that start at most four hours before or after it. Hour 0
  // thus reaches back to 20:00 of the evening before.
  const busyHours = Array.from({ length: 24 }, (_, hour) =>
    bookings.filter(({ startTime = 0 }) => Math.abs(startTime - midnight - hour * HOUR) <= 4 * HOUR),
  );
  expect(busyHours.filter((nearby) => nearby.length === 0)).toEqual([]);
  for (let day = -91; day <= 14; day += 1) {
    const start = midnight + day * DAY;
    expect(bookings.some(({ startTime = 0 }) => startTime >= start && startTime < start + DAY)).toBe(true);
  }
});

test("the busy business is as large as measurements need it", () => {
  // Already the first of March in Kuala Lumpur.
  const now = Date.UTC(2026, 1, 28, 17) / 1000;
  // In UTC it is still February, so a month taken from the UTC date would seed the wrong one and
  // fail the count for March.
  const platform = createPlatform({ now: () => now, withBusyBusiness: true });
  const count = (kind: "customers" | "payments" | "services" | "products") =>
    shelfOf(platform.store, kind).count("busy");
  expect([count("customers"), count("payments"), count("services") + count("products")]).toEqual([
    20_000, 50_000, 2_000,
  ]);
  // now is 01:00 on the first, so an hour less is midnight, and 31 days less a second ends with
  // the last second of March.
  const march = { from: now - HOUR, to: now - HOUR + 31 * DAY - 1, branchId: "central" };
  expect(shelfOf(platform.store, "bookings").count("busy", march)).toBe(2_000);
  expect(platform.identity.openSession(BUSY_ACCOUNT.email)).toBeDefined();
  platform.close();
});
