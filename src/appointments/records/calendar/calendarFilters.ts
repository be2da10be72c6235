// Which bookings the calendar shows. Filtering happens on the device, on what is fetched already.
import { BOOKING_STATUS } from "../../../../contracts/bookings.ts";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import { foldText } from "../../../../rules/foldText.ts";
import type { FilterQuery, FilterToken } from "../../../design-system/collection/logic/FilterQuery.ts";
import { type BookingAccess, getVisibleBookings } from "../bookingAccess.ts";

export const DEFAULT_CALENDAR_FILTER_QUERY: FilterQuery = {
  operation: "and",
  tokens: [
    { propertyKey: "status", operator: "!=", value: BOOKING_STATUS.CANCELLED, valueLabel: "Cancelled" },
  ],
};

/**
 * Keyed by a token's propertyKey; tokens with other keys have no effect. A missing field answers
 * undefined, which counts as no match, so a booking without staff fails "= A" and passes "!= A".
 */
const MATCHERS: Record<string, (booking: Booking, value: string) => boolean | undefined> = {
  members: ({ staffIds }, value) => staffIds?.includes(value),
  type: ({ type }, value) => type === value,
  subType: ({ subType }, value) => subType === value,
  serviceId: ({ cart }, value) => cart?.itemIds?.includes(value),
  status: ({ status }, value) => status === value,
  customerName: ({ customers }, value) =>
    customers?.some(({ name }) => name && foldText(name).includes(foldText(value).trim())),
};

/** Only the first token of each property counts, and all properties have to pass. */
export function applyCalendarFilters<Listed extends Booking>(
  input: BookingAccess & { filters: FilterQuery; events: Listed[] },
): Listed[] {
  const tests = Object.entries(MATCHERS).flatMap(([key, matches]) => {
    const token = input.filters.tokens.find(({ propertyKey }) => propertyKey === key);
    // A list matches if one of its values does; reversed, none of them may match.
    const values = listValues(token);
    const isReversed = token?.operator === "!=" || token?.operator === "!:";
    // A token without a value yet adds no test, so a half-built filter hides nothing.
    if (values.length === 0) return [];
    // Comparing with isReversed flips the answer: for status "!=" CANCELLED, a cancelled booking
    // gives true !== true and is dropped.
    return (booking: Booking) => values.some((value) => matches(booking, value)) !== isReversed;
  });
  // Access is applied first, so no filter can bring back a booking that getVisibleBookings has
  // left out.
  return getVisibleBookings(input).filter((booking) => tests.every((passes) => passes(booking)));
}

/** Stored tokens may hold a list. */
const listValues = (token: FilterToken | undefined): string[] =>
  [token?.value ?? []].flat().map(String).filter(Boolean);
