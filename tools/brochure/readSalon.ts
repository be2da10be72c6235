// One Saturday afternoon in the demo business, as the pictures for prospects show it.
import { BOOKING_STATUS } from "../../contracts/bookings.ts";
import type { Payment } from "../../contracts/records/Payment.ts";
import { createPlatform } from "../../platform/createPlatform.ts";
import { BANGSAR, DEMO_BRANCHES, DEMO_BUSINESS_ID } from "../../platform/seed/demo/DEMO_BUSINESS.ts";
import { DAY, dayOf, timeOn } from "../../platform/seed/localTime.ts";
import { shelfOf } from "../../platform/shelfOf.ts";

/** 14 March 2026, 15:20: always the same, so that only a change of the business changes the pictures. */
const NOW = Date.UTC(2026, 2, 14, 7, 20) / 1000;

/**
 * Follows from what `readSalon` returns, so a field added there reaches the scenes without a
 * second declaration.
 */
export type Salon = ReturnType<typeof readSalon>;

/**
 * Reads everything from a platform of its own whose clock stands at `NOW`, and hands the scenes
 * plain numbers, names and records. Amounts and times are worked out here once, so the scenes
 * never ask the store.
 */
export function readSalon() {
  const platform = createPlatform({ now: () => NOW });
  const { store } = platform;
  // From midnight to one second before the next, in seconds.
  const today = { from: timeOn(dayOf(NOW)), to: timeOn(dayOf(NOW) + 1) - 1 };
  // The later `from` overrides that of `today`. Six days back and today make the seven days that
  // `salesByDay` needs.
  const payments = shelfOf(store, "payments").list(DEMO_BUSINESS_ID, {
    ...today,
    from: today.from - 6 * DAY,
  });
  // Sums only the payments loaded above, so no total reaches back further than those seven days.
  // No match gives 0.
  const salesOf = (isMeant: (payment: Payment) => boolean) =>
    payments.filter(isMeant).reduce((sum, { totalNetAmount = 0 }) => sum + totalNetAmount, 0);

  // Day 0 of `salesByDay` is six days before `NOW` and day 6 is today. Only confirmed bookings of
  // the one branch are taken, while payments, services and customers are those of the whole
  // business.
  const salon = {
    now: toMinutes(NOW),
    bookings: shelfOf(store, "bookings")
      .list(DEMO_BUSINESS_ID, { ...today, branchId: BANGSAR })
      .filter(({ status }) => status === BOOKING_STATUS.CONFIRMED)
      .map(({ startTime = 0, endTime = 0, staffs, customers, cart }) => ({
        start: toMinutes(startTime),
        end: toMinutes(endTime),
        staff: staffs?.[0]?.name ?? "",
        customer: customers?.[0]?.name ?? "",
        service: cart?.items?.[0]?.label ?? "",
        color: cart?.items?.[0]?.colorCode ?? "",
      })),
    payments,
    /** Of the branch; the last one is today. */
    salesByDay: Array.from({ length: 7 }, (_, day) =>
      salesOf(
        ({ branchId, createdAt = 0 }) => branchId === BANGSAR && dayOf(createdAt) === dayOf(NOW) - 6 + day,
      ),
    ),
    salesByBranch: DEMO_BRANCHES.map(({ branchId, name = "" }) => ({
      name,
      sales: salesOf((payment) => payment.branchId === branchId),
    })),
    services: shelfOf(store, "services").list(DEMO_BUSINESS_ID),
    customers: shelfOf(store, "customers").list(DEMO_BUSINESS_ID),
  };
  // Comes after the last read from the store; the sums are finished numbers by then.
  platform.close();
  return salon;
}

/** After midnight. */
const toMinutes = (time: number) => (time - timeOn(dayOf(time))) / 60;
