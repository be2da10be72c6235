/*
 * Fits the attribute hook that the customers' records share to bookings, by giving it the booking
 * calls, their cache key and the subject.
 */
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { useAttributeConfig } from "../../customers/records/useAttributeConfig.ts";
import {
  callDeleteBookingAttribute,
  callGetBookingAttributeConfig,
  callPutBookingAttributeConfig,
} from "./bookingAttributeCalls.ts";

/** The fields that the business has added to its bookings. */
export const useBookingAttributeConfig = (businessId: string | undefined) =>
  useAttributeConfig(businessId, {
    subject: "booking",
    queryKey: QUERY_KEYS.bookings.attributeConfig(businessId),
    read: callGetBookingAttributeConfig,
    replace: callPutBookingAttributeConfig,
    remove: callDeleteBookingAttribute,
    // The list sits under a key of its own in the config, so the shared hook has to be told where.
    listOf: (config) => config.bookingAttributesConfig,
  });
