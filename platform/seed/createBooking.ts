/*
 * Turns the plain facts of one booking into the nested record of a confirmed appointment. It reads
 * neither clock nor store, so the caller supplies all times and ids and saves the result. The
 * record holds one customer, one member and one cart item, each repeated in an id list beside it.
 * The time of booking and the one who booked run through the assignment, the audit entry and the
 * update fields, so these agree.
 */
import { BOOKING_OPERATION, BOOKING_STATUS, BOOKING_TYPE, EVENT_TYPE } from "../../contracts/bookings.ts";
import { CATALOGUE_TYPE } from "../../contracts/catalogue.ts";
import type { Booking } from "../../contracts/records/Booking.ts";
import type { CatalogueVariant } from "../../contracts/records/CatalogueItem.ts";
import type { Customer } from "../../contracts/records/Customer.ts";
import type { PaymentMember } from "../../contracts/records/Payment.ts";
import type { Service } from "../../contracts/records/Service.ts";
import { DAY, MINUTE, SEED_TIME_ZONE } from "./localTime.ts";

export interface NewBooking {
  bookingId: string;
  businessId: string;
  branchId: string;
  bookedAt: number;
  bookedOnline: boolean;
  start: number;
  /**
   * Has to come after the start and lie whole minutes from it, because the difference is written
   * out as the total duration: 75 minutes become PT75M.
   */
  end: number;
  customer: Customer;
  member: PaymentMember;
  service: Service;
  /**
   * Adds its id and name to the cart item, but neither its price nor a duration.
   */
  variant?: CatalogueVariant;
  /**
   * The amount that goes into the cart. The service's own price is not read, so the caller decides
   * what applies.
   */
  price: number;
  currency: string;
}

/** An appointment as it stands once it has been booked. */
export function createBooking({ bookingId, businessId, branchId, ...booking }: NewBooking): Booking {
  const { bookedAt, bookedOnline, start, end, customer, member, service, variant } = booking;
  // An online booking carries the fixed word "customer" here, not the customer's id; any other
  // carries the id of the member who serves.
  const bookedBy = bookedOnline ? "customer" : member.userId;
  return {
    bookingId,
    businessId,
    branchId,
    type: EVENT_TYPE.Appointment,
    subType: bookedOnline ? BOOKING_TYPE.CustomerBooking : BOOKING_TYPE.AdminBooking,
    status: BOOKING_STATUS.CONFIRMED,
    startTime: start,
    endTime: end,
    totalDuration: `PT${(end - start) / MINUTE}M`,
    timeZone: SEED_TIME_ZONE,
    title: "",
    note: "",
    reminder: { remindBefore: "P1D", remindAt: start - DAY },
    customers: [
      {
        customerId: customer.customerId,
        name: customer.customerName,
        email: customer.customerEmail,
        phoneNo: customer.customerPhoneNo ?? undefined,
        isGuest: false,
      },
    ],
    customerIds: [customer.customerId],
    staffs: [{ staffId: member.userId, name: member.name, assignedAt: bookedAt, assignedBy: bookedBy }],
    staffIds: [member.userId],
    cart: {
      items: [
        {
          id: service.serviceId,
          label: service.name,
          variantId: variant?.id,
          variantName: variant?.name,
          price: { amount: booking.price, currency: booking.currency },
          duration: service.duration,
          type: CATALOGUE_TYPE.SERVICE,
          slotCount: service.slotsPerBooking,
          quantity: 1,
          colorCode: service.colorCode,
        },
      ],
      itemIds: [service.serviceId],
    },
    payments: [],
    audit: [{ action: BOOKING_OPERATION.ADD, updatedBy: bookedBy, updatedAt: bookedAt, changes: [] }],
    createdAt: bookedAt,
    updatedAt: bookedAt,
    updatedBy: bookedBy,
  };
}
