// What ten years of work have left in the demo business's customer book: 400 people, some of them twice, with
// packages half used, debts, notes, pictures and a history in both forms.
import type { Customer } from "../../../../contracts/records/Customer.ts";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import { rememberCustomer } from "../../../customers/recentCustomers.ts";
import type { RecordStore } from "../../../RecordStore.ts";
import { shelfOf } from "../../../shelfOf.ts";
import { createCustomer } from "../../createCustomer.ts";
import { createRandom } from "../../createRandom.ts";
import { dayOf, timeOn } from "../../localTime.ts";
import { DEMO_BRANCHES, DEMO_BUSINESS_ID } from "../DEMO_BUSINESS.ts";
import { REGULARS, toRegularId } from "../planDay.ts";
import { createDouble } from "./createDouble.ts";
import { fillAttributes, seedAttributes } from "./seedAttributes.ts";
import { seedMedia } from "./seedMedia.ts";
import { seedMessages } from "./seedMessages.ts";
import { writeHistory } from "./writeHistory.ts";
import { writeNotes } from "./writeNotes.ts";
import { writeStoredValue } from "./writeStoredValue.ts";

/** Has seen and has got everything: whoever wants to look at all of it looks here. */
export const VETERAN = toRegularId(0);
/**
 * The whole book, counting the doubles and whoever is already on the shelf when seeding starts.
 */
const CUSTOMERS = 400;
const DOUBLES = 12;

/** People who write their names as they speak them. */
const NAMES = [
  "陈美玲",
  "李嘉欣",
  "黄伟杰",
  "林佩珊",
  "கவிதா சுப்ரமணியம்",
  "பிரியா நாயர்",
  "தீபா கிருஷ்ணன்",
  "نور عائشة",
  "Emily Clarke",
  "Charlotte Evans",
  "Oliver Bennett",
  "Sophie Turner",
];

/**
 * Given to the veteran alone: one address with all its fields, and one without a second line or a
 * country.
 */
const ADDRESSES: Customer["addresses"] = [
  {
    id: "home",
    name: "Home",
    address: {
      address1: "12, Jalan Telawi 3",
      address2: "Bangsar Baru",
      city: "Kuala Lumpur",
      postalCode: "59100",
      country: "Malaysia",
    },
  },
  {
    id: "work",
    name: "address",
    address: { address1: "Level 18, Menara Hap Seng", city: "Kuala Lumpur", postalCode: "50250" },
  },
];

/**
 * The order counts. The book is first filled up with lapsed customers, then each customer is
 * described, then some are doubled, so that a double is made from a described record. The
 * customers to remember are picked last, from a fresh list that has the doubles in it.
 */
export function seedCustomerBook(store: RecordStore, now: number): void {
  const shelf = shelfOf(store, "customers");
  // Later passes save a changed copy under the same customerId, and with the same signedUpDate
  // unless the copy changed it.
  const save = (customer: Customer) =>
    shelf.put(DEMO_BUSINESS_ID, customer.customerId, customer, customer.signedUpDate);
  seedAttributes(store, now);

  // Room is left for the doubles: with 150 people on the shelf, 400 - 12 - 150 = 238 lapsed ones
  // are made. With 388 or more there, the loop makes none.
  const others = CUSTOMERS - DOUBLES - shelf.count(DEMO_BUSINESS_ID);
  for (let index = 0; index < others; index += 1) save(createLapsed(index, now));
  // Grouping keeps the order of the list, so each customer's payments stay newest first.
  // writeHistory relies on this when it takes the first few.
  const payments = Map.groupBy(
    shelfOf(store, "payments").list(DEMO_BUSINESS_ID, { newestFirst: true }),
    ({ customerId }) => customerId,
  );
  for (const customer of shelf.list(DEMO_BUSINESS_ID)) save(describe(customer, payments, now));
  for (let index = 0; index < DOUBLES; index += 1) {
    // The first regulars stay as they are, for whoever looks for one.
    const original = shelf.get(DEMO_BUSINESS_ID, toRegularId(10 + index * 7));
    // Indexes 0 to 11 reach the regulars 10, 17, 24 and so on up to 87. A number that nobody has
    // is skipped, and the book is then one short of 400.
    if (original) save(createDouble(original, index, now));
  }

  for (const customer of latestOf(shelf.list(DEMO_BUSINESS_ID))) {
    rememberCustomer(store, DEMO_BUSINESS_ID, customer, customer.lastPaymentDate ?? 0);
  }
  seedMedia(store, now);
  seedMessages(store, now);
}

/** Has not come for longer than the recorded months. */
function createLapsed(index: number, now: number): Customer {
  // Numbers go on where those of the regulars end, so the ids don't collide. The first twelve
  // lapsed customers take their names from NAMES, the rest keep the one from createCustomer.
  const number = REGULARS + index;
  const customerId = toRegularId(number);
  const random = createRandom(`lapsed ${customerId}`);
  const signedUpDate = timeOn(dayOf(now) - random.integer(400, 3600), random.integer(10 * 60, 20 * 60));
  const customer = createCustomer({
    customerId,
    businessId: DEMO_BUSINESS_ID,
    branchId: random.pick(DEMO_BRANCHES).branchId,
    reference: `C${String(number + 1).padStart(4, "0")}`,
    signedUpDate,
  });
  // At most 250 days after a sign-up at least 400 days ago, which puts the last visit some 150
  // days back or more, well before the 92 days that growActivity fills.
  const lastBookingDate = signedUpDate + random.integer(0, 250) * 86_400;
  return {
    ...customer,
    customerName: NAMES[index] ?? customer.customerName,
    lastBookingDate,
    lastPaymentDate: lastBookingDate,
    totalSpentLifeTime: random.integer(2, 90) * 45,
  };
}

function describe(
  customer: Customer,
  payments: ReadonlyMap<string | undefined, Payment[]>,
  now: number,
): Customer {
  // One source of draws, seeded with the id, serves all the steps below. An added or moved draw
  // changes what every later step gets for this customer.
  const chance = createRandom(`book ${customer.customerId}`);
  // For the veteran every question of chance is answered with yes, so each optional part gets
  // written. Amounts, dates and picks still come from the seeded draws.
  const random = customer.customerId === VETERAN ? { ...chance, chance: () => true } : chance;
  const known = fillAttributes(writeNotes(customer, random, now), random, now);
  if (customer.customerId === VETERAN) known.addresses = ADDRESSES;
  // Lapsed customers have no group of payments and get an empty list, so their history holds no
  // sales.
  return writeHistory(
    writeStoredValue(known, random, now),
    payments.get(customer.customerId) ?? [],
    random,
    now,
  );
}

/**
 * Sorts the list it is given in place, latest payment first. Customers without a payment count as
 * 0 and sink to the end.
 */
const latestOf = (customers: Customer[]): Customer[] =>
  customers.sort((one, other) => (other.lastPaymentDate ?? 0) - (one.lastPaymentDate ?? 0)).slice(0, 12);
