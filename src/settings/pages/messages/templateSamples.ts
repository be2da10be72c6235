// Made-up records that fill the preview of a template.
import type { Booking } from "../../../../contracts/records/Booking.ts";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";

/**
 * The birthday is in seconds, while `Date.UTC` gives milliseconds: 631152000000 / 1000 =
 * 631152000.
 */
export const SAMPLE_TEMPLATE_CUSTOMER = {
  customerName: "Nadia Rahman",
  customerEmail: "nadia@customer.example",
  customerPhoneNo: "+60120000000",
  birthday: Date.UTC(1990, 0, 1) / 1000,
  balance: 150,
  credit: 200,
};

/**
 * Made at each call and not once as a constant, so that the booking starts at the present moment.
 * Times are in seconds, and the end is one hour later: a start of 1000 gives 4600.
 */
export function createSampleBooking(): Booking {
  const { customerName: name, customerEmail: email, customerPhoneNo: phoneNo } = SAMPLE_TEMPLATE_CUSTOMER;
  const startTime = nowInSeconds();
  return {
    bookingId: "book-456",
    startTime,
    endTime: startTime + 3600,
    status: "CONFIRMED",
    customers: [{ name, email, phoneNo, isGuest: false }],
    staffs: [{ staffId: "staff-001", name: "Mei Lin" }],
    cart: { itemIds: ["service-001"] },
    note: "Sample booking note",
  };
}

/**
 * The single payment line of 168 covers the whole total, so the amounts agree. The packages are
 * four entries under two names, so repeated names occur in the sample.
 */
export const SAMPLE_TEMPLATE_PAYMENT: Payment = {
  paymentId: "pay-789",
  createdAt: 1749135634,
  status: "PAID",
  payments: [{ id: "line-001", paymentMethod: "PROFILE_CREDIT", total: 168 }],
  items: [{ name: "Haircut" }, { name: "Scalp treatment" }],
  totalIncludingTax: 168,
  customerMembershipSnapshot: {
    activePackages: ["Hair spa", "Facial", "Hair spa", "Facial"].map((packageName) => ({ packageName })),
  },
};
