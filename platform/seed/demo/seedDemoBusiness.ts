// The demo business as it was before its recorded months: people, places, catalogue and regular customers.
import { BOOKING_STATUS, BOOKING_TYPE, EVENT_TYPE } from "../../../contracts/bookings.ts";
import { TAG_PURPOSE } from "../../../contracts/customers.ts";
import type { Booking } from "../../../contracts/records/Booking.ts";
import type { RecordStore } from "../../RecordStore.ts";
import { shelfOf } from "../../shelfOf.ts";
import { COMMISSION_PATTERN } from "../COMMISSION_PATTERN.ts";
import { CUSTOMER_TAGS, createCustomer } from "../createCustomer.ts";
import { createRandom } from "../createRandom.ts";
import { DAY, dateOf, dayOf, SEED_TIME_ZONE, timeOn, weekdayOf } from "../localTime.ts";
import { BANGSAR, DEMO_BRANCHES, DEMO_BUSINESS, DEMO_BUSINESS_ID } from "./DEMO_BUSINESS.ts";
import { DEMO_MEMBERS } from "./DEMO_MEMBERS.ts";
import { DEMO_PACKAGES } from "./DEMO_PACKAGES.ts";
import { DEMO_PRODUCTS } from "./DEMO_PRODUCTS.ts";
import { DEMO_SERVICES, WORK } from "./DEMO_SERVICES.ts";
import { REGULARS, toRegularId } from "./planDay.ts";

/**
 * Has to run before seedReceipts, which reads the stored business to add its logo, and before
 * seedSavedCarts, which looks up services, products and customers. The loops pass their index as
 * the position, so the shelves keep the order of the source lists.
 */
export function seedDemoBusiness(store: RecordStore, now: number): void {
  const businessId = DEMO_BUSINESS_ID;
  shelfOf(store, "businesses").put(businessId, businessId, DEMO_BUSINESS);
  for (const [at, branch] of DEMO_BRANCHES.entries()) {
    shelfOf(store, "branches").put(businessId, branch.branchId, branch, at);
  }
  for (const [at, member] of DEMO_MEMBERS.entries()) {
    // Only a member who is still invited gets a date, one day ago; for the others the field is set
    // to undefined, over whatever the list holds.
    const invitedAt = member.state === "invited" ? now - DAY : undefined;
    shelfOf(store, "members").put(businessId, member.userId, { ...member, invitedAt }, at);
  }
  for (const [at, service] of DEMO_SERVICES.entries()) {
    shelfOf(store, "services").put(businessId, service.serviceId, service, at);
  }
  for (const [at, product] of DEMO_PRODUCTS.entries()) {
    shelfOf(store, "products").put(businessId, product.productId, product, at);
  }
  for (const [at, catalogue] of DEMO_PACKAGES.entries()) {
    shelfOf(store, "packages").put(businessId, catalogue.packageId, catalogue, at);
  }
  const pattern = { businessId, ...COMMISSION_PATTERN };
  shelfOf(store, "commissionPatterns").put(businessId, pattern.patternId, pattern);
  seedTags(store, now);
  seedRegulars(store, now);
  const training = createTraining(now);
  shelfOf(store, "bookings").put(businessId, training.bookingId, training, training.startTime);
}

/**
 * Both kinds of tag share one shelf and one run of positions; the purpose tells them apart. Each
 * updatedAt is one later than the one before and all lie in the past: ten tags would run from now
 * - 10 to now - 1.
 */
function seedTags(store: RecordStore, now: number): void {
  const tags = [
    ...CUSTOMER_TAGS.map((tag) => ({ ...tag, purpose: TAG_PURPOSE.CUSTOMERS })),
    ...Object.values(WORK).map((tag) => ({ ...tag, purpose: TAG_PURPOSE.CATALOGUES })),
  ];
  for (const [at, { tagId, label, purpose }] of tags.entries()) {
    shelfOf(store, "tags").put(
      DEMO_BUSINESS_ID,
      tagId,
      {
        tagId,
        label,
        text: { en: label },
        purpose,
        businessId: DEMO_BUSINESS_ID,
        businessPurposeId: `${DEMO_BUSINESS_ID}${purpose}`,
        updatedAt: now - tags.length + at,
      },
      at,
    );
  }
}

/** They signed up in the three years before. */
function seedRegulars(store: RecordStore, now: number): void {
  const random = createRandom("regulars");
  for (let index = 0; index < REGULARS; index += 1) {
    // The sign-up lies at least 100 days back, between 10:00 and 20:00. The id comes from the
    // toRegularId of planDay, so planned days and stored customers use the same ids. Index 0 gets
    // the reference C0001.
    const customer = createCustomer({
      customerId: toRegularId(index),
      businessId: DEMO_BUSINESS_ID,
      branchId: random.pick(DEMO_BRANCHES).branchId,
      reference: `C${String(index + 1).padStart(4, "0")}`,
      signedUpDate: timeOn(dayOf(now) - random.integer(100, 1100), random.integer(10 * 60, 20 * 60)),
    });
    shelfOf(store, "customers").put(DEMO_BUSINESS_ID, customer.customerId, customer, customer.signedUpDate);
  }
}

/** Every Monday, before the first customers. */
function createTraining(now: number): Booking {
  const today = dayOf(now);
  // Goes back to the Monday of this week and then 91 days, which is 13 whole weeks and so a Monday
  // again. On a Wednesday, weekday 3, (3 + 6) % 7 is 2 days back; on a Sunday, weekday 0, it is 6.
  const monday = today - ((weekdayOf(today) + 6) % 7) - 91;
  const start = timeOn(monday, 9 * 60);
  // One record stands for the whole series, and the rrule repeats it. Nine o'clock is written in
  // startTime and again in DTSTART, and the hour's length in endTime and totalDuration, so each
  // pair must change together. Having no customers, the training is passed over by tellMembers.
  return {
    bookingId: "training",
    businessId: DEMO_BUSINESS_ID,
    branchId: BANGSAR,
    type: EVENT_TYPE.Blocker,
    subType: BOOKING_TYPE.BranchBlocker,
    status: BOOKING_STATUS.CONFIRMED,
    title: "Team training",
    startTime: start,
    endTime: timeOn(monday, 10 * 60),
    totalDuration: "PT60M",
    timeZone: SEED_TIME_ZONE,
    // Rules carry the clock of the business, written as if it were UTC.
    rrule: `DTSTART:${dateOf(monday).replaceAll("-", "")}T090000Z\nRRULE:FREQ=WEEKLY;BYDAY=MO`,
    customers: [],
    customerIds: [],
    staffs: [],
    staffIds: [],
    createdAt: start,
    updatedAt: start,
    updatedBy: "weiling",
  };
}
