// What the demo business writes to its customers: by itself about their bookings, and by hand from templates.
import type { Booking } from "../../../../contracts/records/Booking.ts";
import type { ManualTemplate } from "../../../../contracts/records/ManualTemplate.ts";
import { scopeOfMessages } from "../../../customers/moveActivity.ts";
import type { RecordStore } from "../../../RecordStore.ts";
import { shelfOf } from "../../../shelfOf.ts";
import { DAY, SEED_TIME_ZONE } from "../../localTime.ts";
import { DEMO_BRANCHES, DEMO_BUSINESS_ID } from "../DEMO_BUSINESS.ts";

/**
 * Words in double braces are stored as they stand; nothing here fills them in. The place in this
 * list goes along as the last value when a template is put on its shelf, so moving an entry
 * changes that value.
 */
const TEMPLATES: ManualTemplate[] = [
  {
    templateId: "miss-you",
    templateType: "CUSTOMER",
    templateName: "We miss you",
    content:
      "<p>Hi <strong>{{customer_name}}</strong>, it has been a while! Come and see us at {{branch_name}}: your reward points ({{customer_reward_pts}}) are still waiting.</p>",
  },
  {
    templateId: "package-left",
    templateType: "CUSTOMER",
    templateName: "What is left of your package",
    content:
      "<p>Hi {{customer_name}}, you still have:</p><p>{{customer_active_package}}</p><p>Call {{branch_phone}} to book.</p>",
  },
  {
    templateId: "directions",
    templateType: "BOOKING",
    templateName: "How to find us",
    content:
      "<p>See you on {{booking_date}} at {{booking_start_time}}! We are at {{branch_address}}.</p><p>{{booking_link}}</p>",
  },
  {
    templateId: "thank-you",
    templateType: "RECEIPT",
    templateName: "Thank you",
    content: "<p>Thank you for your visit on {{receipt_date}}. Your total was {{receipt_total}}.</p>",
  },
];

/**
 * Puts the templates on the shelf of each branch, then writes a confirmation for the recent
 * bookings. The bookings have to be in the store before this runs, or no messages come of it.
 */
export function seedMessages(store: RecordStore, now: number): void {
  for (const { branchId } of DEMO_BRANCHES) {
    for (const [at, template] of TEMPLATES.entries()) {
      // Templates belong to a branch, not to the whole business, so each branch gets its own full
      // set under the same templateIds.
      const scope = `${DEMO_BUSINESS_ID}|${branchId}`;
      shelfOf(store, "manualTemplates").put(
        scope,
        template.templateId,
        { ...template, businessId: DEMO_BUSINESS_ID },
        at,
      );
    }
  }
  // Just the lower bound is set, 45 days back. No upper one keeps out bookings that lie ahead.
  const recent = shelfOf(store, "bookings").list(DEMO_BUSINESS_ID, { from: now - 45 * DAY });
  for (const booking of recent) confirm(store, booking);
}

/**
 * Built once for all messages. The time zone is given so that the text shows the salon's time
 * whatever zone the machine runs in.
 */
const writeTime = new Intl.DateTimeFormat("en-MY", {
  dateStyle: "full",
  timeStyle: "short",
  timeZone: SEED_TIME_ZONE,
});

function confirm(
  store: RecordStore,
  { bookingId, customers = [], cart, startTime = 0, createdAt }: Booking,
): void {
  // Everybody on the booking gets a message, and a booking without customers gets none. The
  // messageId is the same for all of them; the scope, made from the customerId, keeps them apart.
  for (const { customerId, name = "" } of customers) {
    const businessCommsId = `${DEMO_BUSINESS_ID}${customerId}`;
    const services = cart?.items?.map(({ label }) => label).join(", ");
    // Dated at the making of the booking, not at the appointment. The start time is in seconds and
    // Intl wants milliseconds, hence the factor of 1000.
    const message = {
      messageId: `confirmation-${bookingId}`,
      businessCommsId,
      bookingId,
      updatedAt: createdAt,
      content: `Hi ${name}, your appointment at Seri Melati is booked.\n_${services}, ${writeTime.format(startTime * 1000)}_\nSee you soon!`,
    };
    const scope = scopeOfMessages(DEMO_BUSINESS_ID, businessCommsId);
    shelfOf(store, "messages").put(scope, message.messageId, message, createdAt);
  }
}
