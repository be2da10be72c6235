// A business as large as they come, for measurements.
import { CATALOGUE_TYPE, PRICE_STRATEGY } from "../../../contracts/catalogue.ts";
import { TAG_PURPOSE } from "../../../contracts/customers.ts";
import { MEMBER_ACCESS_LEVEL } from "../../../contracts/members.ts";
import type { PAYMENT_METHOD } from "../../../contracts/payments.ts";
import type { Customer } from "../../../contracts/records/Customer.ts";
import type { Member } from "../../../contracts/records/Member.ts";
import type { PaymentMember } from "../../../contracts/records/Payment.ts";
import type { Product } from "../../../contracts/records/Product.ts";
import type { Service } from "../../../contracts/records/Service.ts";
import { refreshEveryLastBooking } from "../../customers/lastBooking.ts";
import type { RecordStore } from "../../RecordStore.ts";
import { shelfOf } from "../../shelfOf.ts";
import { createBooking } from "../createBooking.ts";
import { CUSTOMER_TAGS, createCustomer } from "../createCustomer.ts";
import { createRandom, type Random } from "../createRandom.ts";
import { createSale, type SoldItem, toSoldProduct } from "../createSale.ts";
import { BUSY_ACCOUNT } from "../DEMO_ACCOUNTS.ts";
import { openOn } from "../demo/DEMO_BUSINESS.ts";
import { DAY, dateOf, dayOf, HOUR, MINUTE, SEED_TIME_ZONE, timeOn } from "../localTime.ts";

/**
 * These sizes also bound the random draws and the generated ids below, so customers, services and
 * products are drawn from 0 up to the size less one.
 */
const CUSTOMERS = 20_000;
const PAYMENTS = 50_000;
/**
 * This has to fit the month that seedBusyMonth fills. With 24 members and three stretches a day, a
 * month of 28 days has 3 * 24 * 28 = 2,016 places, so 2,000 bookings fit in any month. A larger
 * number would run past the last stretch and fall back to the first.
 */
const BOOKINGS = 2_000;
const SERVICES = 1_000;
const PRODUCTS = 1_000;
const MEMBERS = 24;

const businessId = "busy";
const branchId = "central";
const currency = "myr";
/**
 * Spread into the branch, customers, bookings and payments, so that they all point to the same
 * business and branch.
 */
const owned = { businessId, branchId };

export const BUSY_OWNER: Member = {
  userId: "owner",
  businessId,
  userFirstName: "Busy",
  userLastName: "Owner",
  userEmail: BUSY_ACCOUNT.email,
  orgAccessLevel: MEMBER_ACCESS_LEVEL.admin,
  accAccess: true,
  state: "active",
};

/**
 * Ids run from member-1 to member-24. The owner is kept out of this list, so bookings and sales go
 * to these members alone.
 */
const STAFF: Member[] = Array.from({ length: MEMBERS }, (_, index) => ({
  userId: `member-${index + 1}`,
  businessId,
  userFirstName: "Member",
  userLastName: String(index + 1),
  userEmail: `busy.${index + 1}@orvella.example`,
  orgAccessLevel: MEMBER_ACCESS_LEVEL.member,
  branches: [{ branchId, branchName: "Central", accessLevel: MEMBER_ACCESS_LEVEL.member, serviceTeam: true }],
}));

/**
 * Writes the business with its branch, members, catalogue, tags, customers and payments, but no
 * bookings. Those come from seedBusyMonth, which looks its customers up in the store and therefore
 * has to run after this.
 */
export function seedBusyBusiness(store: RecordStore, now: number): void {
  shelfOf(store, "businesses").put(businessId, businessId, {
    businessId,
    name: "Busy Salons",
    shortcode: "busysalons",
    country: "MY",
    currency,
    timeZone: SEED_TIME_ZONE,
    admins: [{ userId: BUSY_OWNER.userId }],
    orvellaVersion: "tessaro",
  });
  // Open every day from 08:00 to 22:00, which holds every start that seedBusyMonth can draw, from
  // 09:00 to 18:45.
  const weeklyOpeningHours = openOn([0, 1, 2, 3, 4, 5, 6], [{ start: "08:00", end: "22:00" }]);
  const branch = { ...owned, name: "Central", weeklyOpeningHours, schedulingSettings: { slots: MEMBERS } };
  shelfOf(store, "branches").put(businessId, branchId, branch);
  // The owner comes first, at position 0. The last argument of put is a position here and for the
  // catalogue and tags, but a time for customers, payments and bookings.
  for (const [at, member] of [BUSY_OWNER, ...STAFF].entries()) {
    shelfOf(store, "members").put(businessId, member.userId, member, at);
  }
  for (let index = 0; index < SERVICES; index += 1) {
    shelfOf(store, "services").put(businessId, toServiceId(index), createService(index), index);
  }
  for (let index = 0; index < PRODUCTS; index += 1) {
    shelfOf(store, "products").put(businessId, toProductId(index), createProduct(index), index);
  }
  for (const [at, { tagId, label }] of CUSTOMER_TAGS.entries()) {
    const tag = { tagId, label, text: { en: label }, purpose: TAG_PURPOSE.CUSTOMERS, businessId };
    shelfOf(store, "tags").put(businessId, tagId, { ...tag, updatedAt: now }, at);
  }
  // Customers come before payments, because each payment picks its customer from the list returned
  // here.
  const customers = seedCustomers(store, now);
  seedPayments(store, now, customers);
}

/** A member has up to three customers a day, each in one of these stretches: quarters of an hour after 09:00. */
const QUARTERS = [
  [0, 13],
  [14, 27],
  [28, 39],
] as const;

const SERVICE_COLORS = ["#89CFF0", "#F7C5CC", "#C7E8CA", "#FBE7A1", "#D7C4F2", "#FFD3B0"];

/** The calendar shows whole months, so the present one is filled. */
export function seedBusyMonth(store: RecordStore, now: number): void {
  // The slices below rely on a date written as year, month and day with fixed widths: the year
  // ends at 4, the month is at 5 to 7 and the day starts at 8. On the 17th, the first day is
  // today's day number - 17 + 1.
  const date = dateOf(dayOf(now));
  const firstDay = dayOf(now) - Number(date.slice(8)) + 1;
  // Date.UTC counts months from 0, so the month number taken from the text means the following
  // month, and day 0 of that is the last day of the wanted one. For February this passes 2, which
  // is March, and gives 28 or 29.
  const length = new Date(Date.UTC(Number(date.slice(0, 4)), Number(date.slice(5, 7)), 0)).getUTCDate();
  // Year and month are in the seed, and in the booking ids too, so running this again within a
  // month draws the same starts, customers and services under the same ids.
  const random = createRandom(`busy ${date.slice(0, 7)}`);
  for (let index = 0; index < BOOKINGS; index += 1) {
    // The index walks through the days first, then the members, then the stretches. In a month of
    // 30 days, index 1,000 gives turn 33 and day offset 10; 33 is member index 9, thus member-10,
    // in the second stretch.
    const turn = Math.floor(index / length);
    const [first, last] = QUARTERS[Math.floor(turn / MEMBERS)] ?? QUARTERS[0];
    // Minutes after midnight, on a quarter of an hour. The latest is 9 * 60 + 15 * 39 = 1,125,
    // which is 18:45.
    const start = timeOn(firstDay + (index % length), 9 * 60 + 15 * random.integer(first, last));
    const customer = shelfOf(store, "customers").get(
      businessId,
      toCustomerId(random.integer(0, CUSTOMERS - 1)),
    );
    // Without the customer there is nothing to book, as when the customers have not been seeded. A
    // skipped round makes fewer draws, so the bookings after it come out differently.
    if (customer === undefined) continue;
    // Built again from its index instead of read from the store. This matches the stored service
    // because createService depends on nothing but the index.
    const service = createService(random.integer(0, SERVICES - 1));
    // Bookings last two to five quarters, 30 to 75 minutes. The time of booking is 1 to 168 hours
    // before the start or before now, whichever is earlier, so it never lies in the future or
    // after the start.
    const booking = createBooking({
      ...owned,
      bookingId: `${date.slice(0, 7)}-${index + 1}`,
      bookedAt: Math.min(start, now) - random.integer(1, 7 * 24) * HOUR,
      bookedOnline: random.chance(0.3),
      start,
      end: start + random.integer(2, 5) * 15 * MINUTE,
      customer,
      member: toPaymentMember(STAFF[turn % MEMBERS]),
      service,
      price: service.price?.amount ?? 0,
      currency,
    });
    shelfOf(store, "bookings").put(businessId, booking.bookingId, booking, start);
  }
  // Called once after the loop, when all bookings of the month are in the store.
  refreshEveryLastBooking(store, businessId);
}

/**
 * Customers signed up two hours apart, oldest first: the first 40,000 hours before now, the last 2
 * hours before. The result keeps that order and holds what put returned.
 */
function seedCustomers(store: RecordStore, now: number): Customer[] {
  return Array.from({ length: CUSTOMERS }, (_, index) => {
    const signedUpDate = now - (CUSTOMERS - index) * 2 * HOUR;
    const reference = `B${String(index + 1).padStart(5, "0")}`;
    const customer = createCustomer({ ...owned, customerId: toCustomerId(index), reference, signedUpDate });
    return shelfOf(store, "customers").put(businessId, customer.customerId, customer, signedUpDate);
  });
}

/**
 * PAYMENT_METHOD is imported as a type here, so the methods are plain strings. MIXED is left out,
 * yet a CASH sale still gets MIXED as its paymentMode from createSale.
 */
const METHODS: PAYMENT_METHOD[] = ["CARD", "E_WALLET", "CASH", "BANK_TRANSFER"];

/** Spread over the year up to now. */
function seedPayments(store: RecordStore, now: number, customers: Customer[]): void {
  // A fixed seed, and draws made in the order in which the properties below are written: customer,
  // member, number of items, items, method. Moving one of them changes the seeded payments.
  const random = createRandom("busy payments");
  // 365 days over 50,000 payments is one every 10.512 minutes. The first falls 365 days before now
  // and the last one interval before now.
  const interval = (365 * DAY) / PAYMENTS;
  for (let index = 0; index < PAYMENTS; index += 1) {
    const payment = createSale({
      ...owned,
      paymentId: `${businessId}|${String(index + 1).padStart(6, "0")}`,
      at: Math.floor(now - (PAYMENTS - index) * interval),
      currency,
      customer: random.pick(customers),
      member: toPaymentMember(random.pick(STAFF)),
      sold: Array.from({ length: random.integer(1, 3) }, () => pickItem(random)),
      method: random.pick(METHODS),
      discountRate: 0,
      taxRate: 8,
    });
    shelfOf(store, "payments").put(businessId, payment.paymentId, payment, payment.createdAt);
  }
}

/**
 * About three in ten items are products, the others services. Both are built again from a random
 * index, so their ids and prices match what seedBusyBusiness stored.
 */
function pickItem(random: Random): SoldItem {
  if (random.chance(0.3)) return toSoldProduct(createProduct(random.integer(0, PRODUCTS - 1)));
  const { serviceId, name, price } = createService(random.integer(0, SERVICES - 1));
  return {
    id: serviceId,
    name,
    classification: CATALOGUE_TYPE.SERVICE,
    unitPrice: price?.amount ?? 0,
    quantity: 1,
  };
}

/**
 * Has to depend on the index alone, since bookings and sales call it again for a service that is
 * already stored. Colours repeat after six: index 7 has the second one.
 */
function createService(index: number): Service {
  return {
    ...describeItem("Service", index),
    serviceId: toServiceId(index),
    duration: "PT60M",
    slotsPerBooking: 1,
    visibleOnline: true,
    colorCode: SERVICE_COLORS[index % SERVICE_COLORS.length],
  };
}

function createProduct(index: number): Product {
  return { ...describeItem("Product", index), productId: toProductId(index), stk_totalAmount: 100 };
}

/**
 * Prices climb in steps of 5 from 20 to 215 and start over after 40 items, so index 0 and index 40
 * both cost 20. The reference takes the first letter of the kind, as in S1 and P1, so a further
 * kind needs another initial to stay apart.
 */
function describeItem(kind: string, index: number) {
  return {
    businessId,
    status: "active" as const,
    name: `${kind} ${index + 1}`,
    reference: `${kind[0]}${index + 1}`,
    priceStrategy: PRICE_STRATEGY.fixed,
    price: { amount: 20 + (index % 40) * 5, currency },
  };
}

/**
 * Indexes count from 0 and ids from 1. Storing and looking up both go through these functions,
 * which keeps the ids the same on either side.
 */
const toCustomerId = (index: number) => `customer-${index + 1}`;
const toServiceId = (index: number) => `service-${index + 1}`;
const toProductId = (index: number) => `product-${index + 1}`;

/**
 * The owner stands in only when no member is given. In seedBusyMonth the remainder by MEMBERS
 * stays within STAFF, which has that very length.
 */
function toPaymentMember(member: Member = BUSY_OWNER): PaymentMember {
  return { userId: member.userId, name: `${member.userFirstName} ${member.userLastName}` };
}
