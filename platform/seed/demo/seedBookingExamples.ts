// Two bookings that show all that a booking's page can: every kind of attribute, and every action of a history.
import { ATTENDANCE_STATUS, BOOKING_STATUS, BOOKING_TYPE } from "../../../contracts/bookings.ts";
import type { Booking, BookingAuditEntry } from "../../../contracts/records/Booking.ts";
import type { CustomAttributeDefinition } from "../../../contracts/records/CustomAttributeDefinition.ts";
import type { CustomAttributeValue } from "../../../contracts/records/CustomAttributeValue.ts";
import type { RecordStore } from "../../RecordStore.ts";
import { bookingAttributesOf } from "../../services/bookingAttributeCalls.ts";
import { found } from "../../services/found.ts";
import { shelfOf } from "../../shelfOf.ts";
import { DAY, dayOf, HOUR, MINUTE, timeOn } from "../localTime.ts";
import { CONSENT_ATTRIBUTE, toStored } from "./customers/seedAttributes.ts";
import { BANGSAR, DEMO_BUSINESS_ID } from "./DEMO_BUSINESS.ts";

/**
 * Adds further attributes to those that the business has for bookings, then rewrites two stored
 * bookings under their own ids. The attributes are merged first, because the upcoming booking
 * takes the type and label of each value from the merged list. The past booking only gets a new
 * history and attendance. Both are searched for in the store, so the bookings must have been
 * seeded before, among them a coming one with an `occasion` and a cancelled one at this branch.
 */
const businessId = DEMO_BUSINESS_ID;

/**
 * The ids are the keys under which `fillAttributes` keeps its values. An attribute added here
 * without a value there would be defined but stay absent from the example.
 */
const FURTHER_ATTRIBUTES: CustomAttributeDefinition[] = [
  { attributeId: "event-day", label: "Day of the occasion", fieldType: "date" },
  { attributeId: "company", label: "People coming along", fieldType: "number" },
  {
    attributeId: "drinks",
    label: "Drinks",
    fieldType: "multiSelect",
    options: ["Teh tarik", "Kopi", "Green tea", "Water"],
  },
  { attributeId: "formula", label: "Colour formula", fieldType: "text" },
  { attributeId: "quote", label: "Price agreed to", fieldType: "signature" },
  CONSENT_ATTRIBUTE,
];

/**
 * Joined into one data URL, which serves both the price agreed to and the signature on the consent
 * form.
 */
const SIGNATURE = [
  "data:image/png;base64,",
  "iVBORw0KGgoAAAANSUhEUgAAAPAAAABQAQMAAAAdh2o/AAAABlBMVEX///8QEDAl/1LzAAAAAXRSTlMAQObYZgAAAU5JREFUeNrt",
  "lT1SwzAQhVejwh1qKQBdgTIFg6+SI6QjRSbRkbgBouIYiOEAiE6FJ+JtsEMsxxuGlPh5xs0n7672z0ST/p22ItVZxNWLE7H2Er5Q",
  "Ir6icAa+pLmEZ7Q4A9/i+TtewLygOWL/NZ6dxpWMjSuxDfscAvsS13FfAaLrAV52mbvjIzBlmkMckRrNDu7Zf4K5Hg6MY4dXpJqe",
  "cc+YHTxwHi2ZOMSPjHGpYD6z+8l5h/mLd0cq6NxQD7NvBazePKFza3dQUOAEvxU+0c+BKtevN/AGePOEIy6RKZqJk5qo3iKZlla7",
  "uxVY55yDTrTGgaZoZEi9ZgSWP2A6x2IMGO+qYHOAHT/E+jva5ZERpLJBhtiMzze/bsaxa7tgZLf44zG1UtwkcXwOYttHI4LhSlgv",
  "CMsKQwa2FrDxKklbs6nF3ZTlrWri9FuadFpfnpRmi6QYC6cAAAAASUVORK5CYII=",
].join("");

export function seedBookingExamples(store: RecordStore, now: number): void {
  // `put` hands over the whole configuration, so the earlier attributes are read and placed in
  // front. A second run on the same store would append the further ones again.
  const earlier = bookingAttributesOf(store).get(businessId, businessId)?.bookingAttributesConfig ?? [];
  const attributes = [...earlier, ...FURTHER_ATTRIBUTES.map((attribute) => toStored(store, attribute))];
  bookingAttributesOf(store).put(businessId, businessId, { bookingAttributesConfig: attributes });

  const bookings = shelfOf(store, "bookings");
  const put = (booking: Booking) => bookings.put(businessId, booking.bookingId, booking, booking.startTime);
  // Only a booking that already has an occasion qualifies, which picks one of the shared bookings
  // of the calendar days over a plain appointment.
  const coming = bookings.list(businessId, { branchId: BANGSAR, from: now });
  put(
    fillAttributes(found(coming.find(({ customAttributes }) => customAttributes?.occasion)), attributes, now),
  );

  // Ends a day before now and starts with the newest, so the example is a recent booking but not
  // one of the last hours.
  const past = bookings.list(businessId, { branchId: BANGSAR, to: now - DAY, newestFirst: true });
  // Asking for a customer's booking keeps personal blockers out.
  const cancelled = past.find(
    ({ status, subType }) => status === BOOKING_STATUS.CANCELLED && subType === BOOKING_TYPE.CustomerBooking,
  );
  put(tellLongStory(found(cancelled)));
}

function fillAttributes(booking: Booking, attributes: CustomAttributeDefinition[], now: number): Booking {
  const annotations = [
    { fieldId: "name", type: "text" as const, content: booking.customers?.[0]?.name ?? "" },
    { fieldId: "allergies", type: "text" as const, content: "None known" },
    { fieldId: "signature", type: "signature" as const, content: SIGNATURE },
  ];
  // Keyed by attribute id. A key without a definition is dropped below, just as a definition
  // without a key is, so the two lists may differ.
  const values: Record<string, CustomAttributeValue["value"]> = {
    occasion: "Wedding",
    quiet: true,
    look: "https://instagram.com/serimelati",
    "event-day": timeOn(dayOf(now) + 3),
    company: 2,
    drinks: ["Teh tarik", "Green tea"],
    formula: "6N + 7.3, 20 vol",
    quote: SIGNATURE,
    consent: {
      status: "completed",
      annotations,
      template: CONSENT_ATTRIBUTE.smartFormTemplate,
      updatedAt: booking.updatedAt,
    },
  };
  // Type, label and emoji are copied into the booking next to the value, in the order of the
  // definitions.
  const entries = attributes
    .filter(({ attributeId }) => attributeId in values)
    .map(({ attributeId, fieldType, label, emoji }) => [
      attributeId,
      { fieldType, label, emoji, value: values[attributeId] },
    ]);
  // Replaces the booking's earlier attributes as a whole; they are not merged.
  return { ...booking, title: "Bridal trial", customAttributes: Object.fromEntries(entries) };
}

/** Turned down, moved, accepted, confirmed by the customer, and called off after all. */
function tellLongStory(booking: Booking): Booking {
  const { createdAt = 0, startTime = 0, staffIds: [member] = [] } = booking;
  // The history tells of a move by one hour, while the booking's start stays as it is: for a start
  // at 15:00 the entry reads from 14:00 to 15:00.
  const moved = [{ attr: "startTime", old: String(startTime - HOUR), new: String(startTime) }];
  const steps: Omit<BookingAuditEntry, "updatedAt">[] = [
    { action: "ADD", updatedBy: "customer" },
    { action: "MERCHAT_REJECT", updatedBy: member },
    { action: "UPDATE", updatedBy: "customer", changes: moved },
    { action: "MERCHANT_CONFIRM", updatedBy: member },
    { action: "CONFIRM_ATTENDANCE", updatedBy: "customer" },
    { action: "CANCEL", updatedBy: "customer" },
  ];
  // The steps lie five minutes apart from the booking's creation on, so the sixth comes 25 minutes
  // after it. That last time also becomes the booking's `updatedAt`, which keeps record and
  // history in agreement.
  const audit = steps.map((step, index) => ({ ...step, updatedAt: createdAt + index * 5 * MINUTE }));
  const attendanceStatus = ATTENDANCE_STATUS.CONFIRMED_ATTENDING;
  return { ...booking, attendanceStatus, audit, updatedBy: "customer", updatedAt: audit.at(-1)?.updatedAt };
}
