import type { Booking } from "../../../../contracts/records/Booking.ts";
import { listNames } from "../../../appointments/records/bookingPageRules.ts";

/**
 * What is booked by now, and with whom, unless it is what the cart was made from. A visit that only lasts longer costs the
 * same.
 */
export function describeNewVisit(known: Booking, booking: Booking): string | undefined {
  if (listBooked(known) === listBooked(booking)) return undefined;
  const services = booking.cart?.items?.map(({ label = "-", variantName }) =>
    variantName ? `${label} (${variantName})` : label,
  );
  return [...(services ?? []), ...listNames(booking.staffs)].join(", ") || "-";
}

/** In any order. */
function listBooked({ cart, staffs }: Booking): string {
  const services = cart?.items?.map(({ id, variantId }) => `${id} ${variantId ?? ""}`) ?? [];
  return JSON.stringify([services.sort(), staffs?.map(({ staffId }) => staffId).sort() ?? []]);
}
