/*
 * Turns one row of a file into a booking for a customer and a service that the business has
 * already. The cells are read one after another, both names are resolved to a single record, and
 * the first thing that does not fit throws a Refusal before anything is written. Only then is the
 * visit compared with the stored bookings and handed to writeBooking. Lists that many rows need,
 * such as customers, services and earlier visits, are asked for through remember on the desk.
 * Times are in seconds throughout, durations in minutes.
 */
import { parseDateTime, toZoned } from "@internationalized/date";
import {
  ATTENDANCE_STATUS,
  BOOKING_OPERATION,
  BOOKING_STATUS,
  BOOKING_TYPE,
  EVENT_TYPE,
} from "../../contracts/bookings.ts";
import type { Booking } from "../../contracts/records/Booking.ts";
import type { Customer } from "../../contracts/records/Customer.ts";
import type { Service } from "../../contracts/records/Service.ts";
import { toCartItem, toGuest } from "../../rules/visitEntries.ts";
import { writeBooking } from "../bookings/writeBooking.ts";
import { Refusal } from "../Refusal.ts";
import { requireMember } from "../services/rights.ts";
import { shelfOf } from "../shelfOf.ts";
import { timeZoneOf } from "../timeZoneOf.ts";
import { alreadyThere } from "./alreadyThere.ts";
import { type ImportDesk, type ReadValue, remember } from "./ImportDesk.ts";
import { currencyOf, readNumber, readPrice, readText } from "./readValues.ts";

/**
 * The names by which a row is asked for its cells; an absent column reads as "".
 */
export type AppointmentField =
  "reference" | "customer" | "service" | "start" | "minutes" | "status" | "price";

/** What has been is written down as it was, whatever the opening hours say today. */
export function importAppointment(desk: ImportDesk, read: ReadValue<AppointmentField>): void {
  const { store, businessId, branchId, caller, now } = desk;
  const customer = findCustomer(desk, readText(read("customer"), "customer"));
  const service = findService(desk, readText(read("service"), "service"));
  const timeZone = timeZoneOf(store, businessId);
  const startTime = readStart(read("start"), timeZone);
  const minutes = readNumber(read("minutes"), "duration");
  if (minutes <= 0) throw new Refusal(400, `The duration "${minutes}" is not above 0`);
  // A blank cell takes the service's own price, which may be undefined. A written 0 is not blank
  // and goes through readPrice.
  const price = read("price") === "" ? service.price?.amount : readPrice(read("price"), currencyOf(desk));
  // "Completed" becomes confirmed and attended, "Cancelled" becomes cancelled, and any other word
  // or a blank is confirmed without attendance.
  const status = read("status").toLowerCase();
  const isCancelled = status === "cancelled";
  const visit = { customer, service, startTime, isCancelled, reference: read("reference") };
  // Last of all, or a row that is wrong would read as one that went in before.
  if (isBooked(desk, visit)) throw alreadyThere("This appointment");
  const writer = { store, businessId, branchId, member: requireMember(caller, businessId), now: now() };
  // The end and the duration both follow from the minutes: 30 gives startTime + 1800 and "PT30M".
  // The note holds the reference, because isBooked looks for it there when the file comes again.
  writeBooking(writer, {
    data: {
      type: EVENT_TYPE.Appointment,
      subType: BOOKING_TYPE.AdminBooking,
      status: isCancelled ? BOOKING_STATUS.CANCELLED : BOOKING_STATUS.CONFIRMED,
      attendanceStatus: status === "completed" ? ATTENDANCE_STATUS.ATTENDED : undefined,
      startTime,
      endTime: startTime + minutes * 60,
      totalDuration: `PT${minutes}M`,
      timeZone,
      note: visit.reference,
      customers: [{ ...toGuest(customer), isGuest: false }],
      customerIds: [customer.customerId],
      staffs: [],
      staffIds: [],
      cart: { items: [describeService(service, minutes, price)], itemIds: [service.serviceId] },
    },
    options: { operation: BOOKING_OPERATION.ADD, bypassWarning: true, notifyCustomer: false },
  });
}

interface ImportedVisit {
  customer: Customer;
  service: Service;
  startTime: number;
  isCancelled: boolean;
  reference: string;
}

/** In whatever branch, for a file is reviewed before one is chosen. A deleted visit is stored as a cancelled one. */
function isBooked(desk: ImportDesk, visit: ImportedVisit): boolean {
  const { customer, service, startTime, isCancelled, reference } = visit;
  const { store, businessId } = desk;
  const isSame = ({ customerIds, cart }: Booking) =>
    customerIds?.includes(customer.customerId) && cart?.itemIds?.includes(service.serviceId);
  // A live row is not held up by a cancelled booking at the same time, but a cancelled row is held
  // up by either. References decide only if both sides have one: "R-1" goes in beside "R-12",
  // while a row without a reference matches whatever is there.
  const isThere = shelfOf(store, "bookings")
    .list(businessId, { from: startTime, to: startTime })
    .some(
      (booking) =>
        isSame(booking) &&
        (isCancelled || booking.status !== BOOKING_STATUS.CANCELLED) &&
        (!reference || !booking.note?.trim() || hasWord(booking.note, reference)),
    );
  // It may have been moved since.
  const isKnown = (booking: Booking) => isSame(booking) && hasWord(booking.note ?? "", reference);
  // The check for "" matters, since replaceAll with an empty word would put the mark between all
  // characters and find it in nearly any text with punctuation.
  return isThere || (reference !== "" && listEarlier(desk).some(isKnown));
}

/** Without those of the same file, of which several may share a reference. */
function listEarlier(desk: ImportDesk): Booking[] {
  // Without a begunAt no creation time is too late, and a booking without createdAt counts as 0,
  // the earliest.
  const { store, businessId, begunAt = Number.POSITIVE_INFINITY } = desk;
  return remember(desk, "earlier visits", () =>
    shelfOf(store, "bookings")
      .list(businessId)
      .filter(
        ({ note, status, createdAt = 0 }) =>
          note && status !== BOOKING_STATUS.CANCELLED && createdAt < begunAt,
      ),
  );
}

/** The staff may have added to the note, and "R-1" is not in "R-12". */
const hasWord = (text: string, word: string) =>
  /(?<![\p{L}\p{N}])\uFFFC(?![\p{L}\p{N}])/u.test(text.replaceAll(word, "\uFFFC"));

const describeService = (service: Service, minutes: number, amount: number | undefined) => ({
  ...toCartItem(service),
  price: { ...service.price, amount },
  duration: `PT${minutes}M`,
});

/** "2024-03-15 10:00", on the clock of the business. */
function readStart(text: string, timeZone: string): number {
  // This tests the form alone, so "29/02/2024" stops here and "2023-02-29 10:00" goes on to the
  // parser, which throws.
  if (/^\d{4}-\d\d-\d\d \d\d:\d\d(:\d\d)?$/.test(text)) {
    try {
      // 10:00 in a zone eight hours ahead of UTC is 02:00 UTC, so "2024-03-15 10:00" gives
      // 1710468000.
      return (
        toZoned(parseDateTime(text.replace(" ", "T")), timeZone)
          .toDate()
          .getTime() / 1000
      );
    } catch {
      // There is no such day.
    }
  }
  throw new Refusal(400, `The date "${text}" is not written like 2024-03-15 10:00`);
}

function findCustomer(desk: ImportDesk, name: string): Customer {
  // Grouping keeps namesakes side by side, where a plain map would silently keep the last one and
  // takeOnly could not notice.
  const customers = remember(desk, "customers", () =>
    Map.groupBy(shelfOf(desk.store, "customers").list(desk.businessId), ({ customerName }) =>
      toKey(customerName),
    ),
  );
  return takeOnly(customers.get(toKey(name)), "customer", name);
}

function findService(desk: ImportDesk, name: string): Service {
  const services = remember(desk, "services", () =>
    Map.groupBy(shelfOf(desk.store, "services").list(desk.businessId), (service) => toKey(service.name)),
  );
  return takeOnly(services.get(toKey(name)), "service", name);
}

/**
 * Blanks inside a name still count here, unlike in the headings of a file.
 */
const toKey = (name = "") => name.trim().toLowerCase();

/** Of two with the same name nobody knows which is meant. */
function takeOnly<Named>([found, second]: Named[] = [], what: string, name: string): Named {
  if (found === undefined) throw new Refusal(404, `There is no ${what} called "${name}"`);
  if (second !== undefined) throw new Refusal(409, `There are several ${what}s called "${name}"`);
  return found;
}
