// What happens in the demo business on one day. The same day always brings the same.

import type { PAYMENT_METHOD } from "../../../contracts/payments.ts";
import type { OpeningSlot, WeekdayNumber } from "../../../contracts/records/Branch.ts";
import type { CatalogueVariant } from "../../../contracts/records/CatalogueItem.ts";
import type { CataloguePackage } from "../../../contracts/records/CataloguePackage.ts";
import type { Product } from "../../../contracts/records/Product.ts";
import type { Service } from "../../../contracts/records/Service.ts";
import { createRandom, type Random } from "../createRandom.ts";
import { dateOf, HOUR, MINUTE, timeOn, weekdayOf } from "../localTime.ts";
import { DEMO_BRANCHES, GURNEY, TERMINAL } from "./DEMO_BUSINESS.ts";
import { DEMO_PACKAGES } from "./DEMO_PACKAGES.ts";
import { DEMO_PRODUCTS } from "./DEMO_PRODUCTS.ts";
import { DEMO_SERVICES } from "./DEMO_SERVICES.ts";
import { ROTA, type Shift } from "./ROTA.ts";

/** Customers of old; a new one comes along every day or so. */
export const REGULARS = 170;
/** Nobody books further ahead than this, in days. */
export const BOOKED_AHEAD = 21;

export interface Visit {
  /** Names the booking and the payment; people read it on the receipt. */
  number: string;
  branchId: string;
  /** The member who serves. */
  userId: string;
  method: PAYMENT_METHOD;
  discountRate: number;
  /**
   * Bought along with the service at an appointment, or by itself at the counter.
   */
  product?: Product;
}

export interface Appointment extends Visit {
  customerId: string;
  isNewCustomer: boolean;
  bookedAt: number;
  bookedOnline: boolean;
  /** Paid on the website when booking. */
  deposit: number;
  /** Until then the booking waits for the business to accept a payment by hand. */
  acceptedAt?: number;
  /**
   * Falls in the second half of the time between booking and start, so it does not come before an
   * acceptance.
   */
  cancelledAt?: number;
  start: number;
  end: number;
  service: Service;
  variant?: CatalogueVariant;
  price: number;
  isMissed: boolean;
}

/** Somebody comes in, buys and leaves. */
export interface CounterSale extends Visit {
  at: number;
  customerId?: string;
  catalogue?: CataloguePackage;
  /**
   * A planned counter sale has one of `product`, `catalogue` and `topUp`.
   */
  topUp?: number;
}

interface DayPlan {
  appointments: Appointment[];
  counterSales: CounterSale[];
}

/**
 * Each branch draws from its own random sequence, seeded with its id and the date, so one branch's
 * plan does not disturb another's. Within a branch the draws follow one another, first for the
 * shifts and then for the counter: one draw more or less shifts all that come after it.
 */
export function planDay(day: number): DayPlan {
  const weekday = weekdayOf(day);
  const plans = DEMO_BRANCHES.map(({ branchId, weeklyOpeningHours }, index) => {
    const random = createRandom(`${branchId} ${dateOf(day)}`);
    // A branch without hours on this weekday has no slots, and so neither appointments nor counter
    // sales.
    const slots = weeklyOpeningHours?.[String(weekday) as WeekdayNumber]?.slots ?? [];
    const shifts = ROTA.filter((shift) => shift.branchId === branchId && shift.weekdays.includes(weekday));
    let visits = 0;
    // The date without its century, the branch's position and a running count. For the date
    // 2031-04-09, the seventh visit at the second branch is 310409207. Shifts and counter share
    // the count, which keeps numbers apart within a day.
    const nextNumber = () =>
      `${dateOf(day).replaceAll("-", "").slice(2)}${index + 1}${String(++visits).padStart(2, "0")}`;
    return {
      appointments: shifts.flatMap((shift) =>
        slots.flatMap((slot) => planShift(random, day, shift, slot, nextNumber)),
      ),
      counterSales: slots.flatMap((slot) => planCounter(random, day, shifts, slot, nextNumber)),
    };
  });
  return {
    appointments: plans.flatMap(({ appointments }) => appointments),
    counterSales: plans.flatMap(({ counterSales }) => counterSales),
  };
}

/** Minutes between two customers. */
const PAUSES = [0, 30, 45, 60, 90, 120];
const QUIET_PAUSES = [60, 90, 120, 150, 180];
/** With less time than this before closing nobody new is taken; every shift has work that is done by then. */
const SHORTEST_STAY = 45;

/**
 * Walks forward through the time that the shift and the opening slot have in common, so the
 * appointments planned in one call do not overlap. If the two have no time in common, the loop
 * does not run and the list is empty.
 */
function planShift(
  random: Random,
  day: number,
  shift: Shift,
  slot: OpeningSlot,
  nextNumber: () => string,
): Appointment[] {
  const services = DEMO_SERVICES.filter(({ tags }) => shift.work.some((work) => tags?.includes(work)));
  // The slot's times are text and the shift's are hours; both become minutes of the day. A slot
  // until "20:00" and a shift until 18 give min(1200, 1080) = 1080.
  const closing = Math.min(toMinutes(slot.end), shift.to * 60);
  const pauses = shift.branchId === GURNEY ? QUIET_PAUSES : PAUSES;
  const appointments: Appointment[] = [];
  let minute = Math.max(toMinutes(slot.start), shift.from * 60) + random.pick([0, 15, 30]);
  while (minute + SHORTEST_STAY <= closing) {
    // Only work that ends by closing is offered. With closing at 1080 the last start tried is
    // 1035, so the shift's work must include a service of 45 minutes or less, or there would be
    // nothing to pick from.
    const service = random.pick(services.filter((candidate) => minute + toLength(candidate) <= closing));
    const length = toLength(service);
    appointments.push(planAppointment(random, shift, service, timeOn(day, minute), length, nextNumber()));
    // A start at 600 with a length of 60 and a pause of 30 puts the next customer at 690.
    minute += length + random.pick(pauses);
  }
  return appointments;
}

function planAppointment(
  random: Random,
  shift: Shift,
  service: Service,
  start: number,
  length: number,
  number: string,
): Appointment {
  const variant = service.variants && random.pick(service.variants);
  // Wording in place of a price means that it is agreed on the day.
  const price = variant?.price?.amount ?? service.price?.amount ?? random.integer(5, 12) * 50;
  // Half an hour plus 0 to 503 whole hours before the start, so a booking is made at least 30
  // minutes ahead and stays within the 21 days.
  const bookedAt = start - HOUR / 2 - Math.floor(random.next() * BOOKED_AHEAD * 24) * HOUR;
  const bookedOnline = random.chance(0.35);
  // One in five online bookings, about 7% of all, waits for acceptance. These carry no deposit, so
  // a booking has either a deposit or an acceptance, or neither.
  const paysByHand = bookedOnline && random.chance(0.2);
  // Most travellers come once.
  const isNewCustomer = random.chance(shift.branchId === TERMINAL ? 0.04 : 0.02);
  // Half of this divides acceptance from cancellation. With 40 hours' notice, an acceptance comes
  // at most 20 hours after booking and a cancellation 20 hours after it or later.
  const notice = start - bookedAt;
  // The properties are worked out in the order written and several of them draw at random, so
  // moving one changes the plan of every day.
  return {
    ...planVisit(random, shift, number),
    customerId: isNewCustomer ? `customer-${number}` : pickRegular(random),
    isNewCustomer,
    bookedAt,
    bookedOnline,
    deposit: bookedOnline && !paysByHand && price >= 100 && random.chance(0.6) ? 30 : 0,
    acceptedAt: paysByHand ? bookedAt + Math.min(random.integer(4, 48) * HOUR, notice / 2) : undefined,
    cancelledAt: random.chance(0.06) ? bookedAt + Math.floor(notice * (0.5 + random.next() / 2)) : undefined,
    start,
    end: start + length * MINUTE,
    service,
    variant,
    price,
    isMissed: random.chance(0.04),
  };
}

/**
 * Plans one or two sales for each opening slot. The seller is picked from the day's shifts
 * whatever their hours, so a branch that is open needs somebody on the rota that day.
 */
function planCounter(
  random: Random,
  day: number,
  shifts: Shift[],
  slot: OpeningSlot,
  nextNumber: () => string,
): CounterSale[] {
  const [opening, closing] = [toMinutes(slot.start), toMinutes(slot.end)];
  return Array.from({ length: random.integer(1, 2) }, () => {
    const visit = planVisit(random, random.pick(shifts), nextNumber());
    const at = timeOn(day, random.integer(opening, closing - 1));
    // One sale in ten is a top-up. The package below then takes 12% of the other 90%, about 11% of
    // all, and the rest are products. Both set `product` to undefined, because `planVisit` may
    // have drawn one.
    if (random.chance(0.1))
      return {
        ...visit,
        product: undefined,
        at,
        customerId: pickRegular(random),
        topUp: random.pick([100, 200, 500]),
      };
    if (random.chance(0.12))
      return {
        ...visit,
        product: undefined,
        at,
        customerId: pickRegular(random),
        catalogue: random.pick(DEMO_PACKAGES),
      };
    // The product picked here replaces whatever `planVisit` drew, so the sale is not left empty.
    // About three in ten of these buyers stay anonymous.
    return {
      ...visit,
      at,
      customerId: random.chance(0.7) ? pickRegular(random) : undefined,
      product: random.pick(DEMO_PRODUCTS),
    };
  });
}

/**
 * Repeats act as weights: out of ten payments about three are by card and one by bank transfer.
 */
const METHODS: PAYMENT_METHOD[] = [
  "CARD",
  "CARD",
  "CARD",
  "E_WALLET",
  "E_WALLET",
  "E_WALLET",
  "CASH",
  "CASH",
  "BANK_TRANSFER",
  "MIXED",
];

function planVisit(random: Random, { userId, branchId }: Shift, number: string): Visit {
  return {
    number,
    branchId,
    userId,
    method: random.pick(METHODS),
    discountRate: random.chance(0.08) ? 10 : 0,
    product: random.chance(0.15) ? random.pick(DEMO_PRODUCTS) : undefined,
  };
}

/**
 * Counts from 1, so the regulars are customer-1 to customer-170. New customers carry their much
 * longer visit number instead, which keeps the two apart.
 */
export const toRegularId = (index: number) => `customer-${index + 1}`;

const pickRegular = (random: Random) => toRegularId(random.integer(0, REGULARS - 1));

/**
 * "09:30" gives 9 * 60 + 30 = 570. An absent time counts as midnight.
 */
function toMinutes(time = "00:00"): number {
  const [hours = 0, minutes = 0] = time.split(":").map(Number);
  return hours * 60 + minutes;
}

/**
 * Reads durations written in minutes alone: "PT90M" gives 90. Any other form, such as "PT1H30M",
 * and an absent duration count as 60.
 */
const toLength = ({ duration = "" }: Service) => Number(/^PT(\d+)M$/.exec(duration)?.[1] ?? 60);
