/*
 * Lists a booking's customers with a name and phone number fit for display; without a booking the
 * list is empty.
 */
import type { TFunction } from "i18next";
import type { Booking } from "../../../contracts/records/Booking.ts";

export const listBookingContacts = (booking: Booking | null | undefined, t: TFunction) =>
  (booking?.customers ?? []).map(({ customerId, name, phoneNo, phone }) => ({
    customerId,
    name: name || t("Unknown"),
    phoneNumber: phoneNo || phone || "",
  }));
