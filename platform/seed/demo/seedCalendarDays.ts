// What a calendar shows besides the plain appointments of the rota, on every day around the first start.
import { ATTENDANCE_STATUS, BOOKING_STATUS, BOOKING_TYPE, EVENT_TYPE } from "../../../contracts/bookings.ts";
import { PAYMENT_STATUS } from "../../../contracts/payments.ts";
import type { Booking } from "../../../contracts/records/Booking.ts";
import type { CustomAttributeDefinition } from "../../../contracts/records/CustomAttributeDefinition.ts";
import type { Service } from "../../../contracts/records/Service.ts";
import { overlaps } from "../../bookings/listOccupied.ts";
import { toSeconds } from "../../bookings/toSeconds.ts";
import { scopeOfMessages } from "../../customers/moveActivity.ts";
import type { RecordStore } from "../../RecordStore.ts";
import { bookingAttributesOf } from "../../services/bookingAttributeCalls.ts";
import { found } from "../../services/found.ts";
import { shelfOf } from "../../shelfOf.ts";
import { createBooking } from "../createBooking.ts";
import { createRandom } from "../createRandom.ts";
import { createDeposit } from "../createSale.ts";
import { DAY, dateOf, dayOf, HOUR, MINUTE, SEED_TIME_ZONE, timeOn, weekdayOf } from "../localTime.ts";
import { BANGSAR, CURRENCY, DEMO_BUSINESS_ID } from "./DEMO_BUSINESS.ts";
import { DEMO_SERVICES } from "./DEMO_SERVICES.ts";
import { nameMember } from "./describeVisit.ts";
import { toRegularId } from "./planDay.ts";
import { ROTA } from "./ROTA.ts";

/**
 * Fills the calendar of one branch with blockers, a booking shared by two members, a late one with
 * a deposit and, near today, some rarer kinds. For each day a set of helpers is opened that share
 * one random sequence and one count of ids. Free times are looked up in the store, so each entry
 * is stored before the next search, and the ordinary appointments have to be there beforehand, as
 * do the regular customers. Once all days are done, confirmations from the customers' messages are
 * attached to the bookings they belong to.
 */
const businessId = DEMO_BUSINESS_ID;

/** In days before and after today. */
const NEAR = 14;

const ATTRIBUTES: CustomAttributeDefinition[] = [
  {
    attributeId: "occasion",
    label: "Occasion",
    emoji: "🎉",
    fieldType: "select",
    options: ["Wedding", "Birthday", "Hari Raya", "Graduation"],
    showInSummary: true,
  },
  { attributeId: "quiet", label: "Prefers no small talk", fieldType: "boolean", showInSummary: true },
  { attributeId: "look", label: "Picture of the look", fieldType: "url" },
  { attributeId: "parking", label: "Parking bay", fieldType: "text", status: "inactive" },
];

/**
 * Writes the whole configuration, so it has to run before anything adds further attributes, or
 * those would be lost.
 */
export function seedBookingAttributes(store: RecordStore): void {
  // "active" is only the default: it stands before the spread, so the parking bay keeps its own
  // "inactive".
  const bookingAttributesConfig = ATTRIBUTES.map((attribute) => ({ status: "active", ...attribute }));
  bookingAttributesOf(store).put(businessId, businessId, { bookingAttributesConfig });
}

export function seedCalendarDays(store: RecordStore, now: number): void {
  // Both ends count, which makes 29 days with today in the middle.
  for (let day = dayOf(now) - NEAR; day <= dayOf(now) + NEAR; day += 1) {
    const { team, block, book, findFree } = openDay(store, now, day);
    // The extras are laid out for two members, so the rota should have at least two at this branch
    // on every day of the week.
    const [first = "", second = ""] = team;
    // Looks for half an hour from 12:00 on. The blocker is stored at once, so the searches that
    // follow avoid it.
    for (const userId of [first, second]) block(userId, findFree([userId], 12 * 60, 30), "Lunch");

    // Needs an hour from 15:00 on in which both members are free. `book` only returns the booking;
    // it is `put` that stores it, with the additions.
    const together = book([first, second], findFree([first, second], 15 * 60, 60), 2);
    const occasion = { fieldType: "select", label: "Occasion", emoji: "🎉", value: "Wedding" } as const;
    put(store, {
      ...together,
      note: "Mother and daughter; seat them side by side.",
      requestedStaffIds: [first],
      customAttributes: { occasion, quiet: false },
    });

    // No search here: 23:00 lies beyond the 21:00 at which `findFree` stops, and the hour still
    // ends with the day.
    const late = book([second], timeOn(day, 23 * 60));
    put(store, { ...takeDeposit(store, late, 50, PAYMENT_STATUS.PAID), title: "After hours" });

    const daysAhead = day - dayOf(now);
    // Covers tomorrow and the three days after it, so the bookings that wait for a payment all lie
    // ahead.
    if (daysAhead >= 1 && daysAhead <= 4) {
      const waiting = book([first], findFree([first], 10 * 60, 60), 1, true);
      // The status comes after the spread, because the booking returned by `takeDeposit` still
      // carries the one it was created with.
      put(store, {
        ...takeDeposit(store, waiting, 30, PAYMENT_STATUS.PENDING),
        status: BOOKING_STATUS.PENDING_CUSTOM_PAYMENT,
      });
    }
    if (daysAhead === 0) {
      const old = book([second], findFree([second], 17 * 60, 60));
      // Keeps just the id and duration of each item and gives it a general label; its other fields
      // are dropped.
      const items = old.cart?.items?.map(({ id, duration }) => ({ id, duration, label: "Service" }));
      put(store, { ...old, source: "old", cart: { ...old.cart, items } });
    }
  }
  // Runs after the loop, so that the bookings of all days are there to be linked.
  linkMessages(store, now);
}

/**
 * The date seeds the random sequence, so a day brings the same services and customers as long as
 * its helpers are called in the same order.
 */
function openDay(store: RecordStore, now: number, day: number) {
  const random = createRandom(`calendar ${dateOf(day)}`);
  const number = dateOf(day).replaceAll("-", "").slice(2);
  const shifts = ROTA.filter(
    ({ branchId, weekdays }) => branchId === BANGSAR && weekdays.includes(weekdayOf(day)),
  );
  // `book` gives every booking one hour, so longer services are left out, and so are those without
  // a price in figures.
  const services = DEMO_SERVICES.filter(
    (service) =>
      service.tags?.includes("hair") && findPrice(service) && Number(toSeconds(service.duration)) <= HOUR,
  );
  let count = 0;
  // The 9 stands where the rota's numbers have the branch's position, so the two do not clash with
  // fewer than nine branches. The first entry for the date 2031-04-09 is 310409901.
  const nextId = () => `${number}9${String(++count).padStart(2, "0")}`;

  return {
    team: shifts.map(({ userId }) => userId),

    /** The first time from then on at which they are all free; on a full day they are booked over. */
    findFree(userIds: string[], fromMinute: number, minutes: number): number {
      // Read from the store on every call, so that entries put a moment ago count as well.
      // Bookings of any status take up time here, cancelled ones too.
      const taken = shelfOf(store, "bookings")
        .list(businessId, { from: timeOn(day), to: timeOn(day + 1) })
        .filter(({ staffIds }) => staffIds?.some((userId) => userIds.includes(userId)))
        .map(({ startTime: start = 0, endTime: end = 0 }) => ({ start, end }));
      // Tries every quarter of an hour, with the end no later than five hours after `fromMinute`
      // and no later than 21:00. Lunch from 12:00 can start at 16:30 at the latest, an hour from
      // 17:00 on at 20:00.
      for (let minute = fromMinute; minute + minutes <= Math.min(fromMinute + 300, 21 * 60); minute += 15) {
        const time = { start: timeOn(day, minute), end: timeOn(day, minute + minutes) };
        if (!taken.some((other) => overlaps(other, time))) return time.start;
      }
      return timeOn(day, fromMinute);
    },

    block(userId: string, startTime: number, title: string): void {
      // Counted from the earlier of now and the start, so that even a blocker two weeks ahead was
      // entered in the past.
      const createdAt = Math.min(now, startTime) - 7 * DAY;
      put(store, {
        bookingId: nextId(),
        businessId,
        branchId: BANGSAR,
        title,
        timeZone: SEED_TIME_ZONE,
        type: EVENT_TYPE.Blocker,
        subType: BOOKING_TYPE.PersonalBlocker,
        status: BOOKING_STATUS.CONFIRMED,
        startTime,
        endTime: startTime + 30 * MINUTE,
        totalDuration: "PT30M",
        staffs: [{ staffId: userId, name: nameMember(userId) }],
        staffIds: [userId],
        audit: [{ action: "ADD", updatedBy: userId, updatedAt: createdAt }],
        createdAt,
        updatedAt: createdAt,
        updatedBy: userId,
      });
    },

    book(userIds: string[], start: number, customerCount = 1, bookedOnline = false): Booking {
      const service = random.pick(services);
      // An online booking was made 1 to 20 hours before now or before its start, whichever is
      // earlier, and any other 50 to 200 hours before.
      const bookedAt =
        Math.min(now, start) - (bookedOnline ? random.integer(1, 20) : random.integer(50, 200)) * HOUR;
      // Gives customer-101 to customer-161, and for a second member the one after, so the highest
      // is customer-162 and lies within the 170 regulars.
      const firstCustomer = random.integer(100, 160);
      // One booking is made for each member and they are merged below. The id is left blank until
      // then, so that the merged booking uses up a single number.
      const [booking, ...others] = userIds.map((userId, index) =>
        createBooking({
          bookingId: "",
          businessId,
          branchId: BANGSAR,
          bookedAt,
          bookedOnline,
          start,
          end: start + HOUR,
          service,
          price: findPrice(service),
          currency: CURRENCY,
          customer: found(shelfOf(store, "customers").get(businessId, toRegularId(firstCustomer + index))),
          member: { userId, name: nameMember(userId) },
        }),
      );
      const all = [found(booking), ...others];
      // Each member's booking brings a customer of its own; only as many as asked for are kept.
      const customers = all.flatMap((one) => one.customers ?? []).slice(0, customerCount);
      // The first member's booking supplies all that is not listed here, such as the service.
      // Attendance is set only if the hour was over before now.
      return {
        ...found(booking),
        bookingId: nextId(),
        customers,
        customerIds: customers.flatMap(({ customerId }) => customerId ?? []),
        staffs: all.flatMap(({ staffs }) => staffs ?? []),
        staffIds: userIds,
        attendanceStatus: start + HOUR < now ? ATTENDANCE_STATUS.ATTENDED : undefined,
      };
    },
  };
}

/**
 * The service's own price comes first, then that of its first variant. A price without an amount
 * gives 0, and `openDay` leaves such a service out.
 */
const findPrice = ({ price, variants }: Service): number => (price ?? variants?.[0]?.price)?.amount ?? 0;

/**
 * Stores the payment, dated like the booking's creation, but not the booking: the caller has to
 * store the copy that comes back, or the payment would have no link from its booking.
 */
function takeDeposit(store: RecordStore, booking: Booking, amount: number, status: PAYMENT_STATUS): Booking {
  const { bookingId, createdAt: at = 0, customerIds = [], staffIds: [userId = ""] = [] } = booking;
  const paymentId = `${businessId}|${bookingId}D`;
  const customer = shelfOf(store, "customers").get(businessId, customerIds[0] ?? "");
  const occasion = { paymentId, businessId, branchId: BANGSAR, at, currency: CURRENCY, customer, bookingId };
  const deposit = createDeposit({ ...occasion, member: { userId, name: nameMember(userId) } }, amount);
  shelfOf(store, "payments").put(businessId, paymentId, { ...deposit, status }, at);
  // Only a paid deposit has its purpose on the link. A pending one is linked without it and so
  // does not pass for money received.
  const purpose = status === PAYMENT_STATUS.PAID ? deposit.purpose : undefined;
  return { ...booking, payments: [{ id: paymentId, purpose, createdAt: at }] };
}

function put(store: RecordStore, booking: Booking): void {
  shelfOf(store, "bookings").put(businessId, booking.bookingId, booking, booking.startTime);
}

/** The confirmations that the customers' records hold show in the history of their bookings too. */
function linkMessages(store: RecordStore, now: number): void {
  const bookings = shelfOf(store, "bookings");
  // Goes through all the business's bookings in the stretch, not just those made here. A booking
  // without a confirmation stays as it is; for the others the message found becomes the whole
  // list.
  for (const booking of bookings.list(businessId, { from: now - NEAR * DAY, to: now + NEAR * DAY })) {
    const scope = scopeOfMessages(businessId, `${businessId}${booking.customerIds?.[0]}`);
    const message = shelfOf(store, "messages").get(scope, `confirmation-${booking.bookingId}`);
    if (message) bookings.put(businessId, booking.bookingId, { ...booking, messages: [message] });
  }
}
