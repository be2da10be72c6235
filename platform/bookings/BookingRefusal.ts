/*
 * Turns a broken booking rule into a refusal with status 400, and checks that a period's start and
 * end are there and in order before other code counts on them.
 */
import { BOOKING_RULE } from "../../contracts/bookings.ts";
import { Refusal } from "../Refusal.ts";
import type { Period } from "./listOccupied.ts";

/** The bookings service names the broken rule under `err`. */
export class BookingRefusal extends Refusal {
  constructor(rule: BOOKING_RULE, message: string) {
    super(400, message, BOOKING_RULE[rule]);
  }

  override get body() {
    return { err: { code: this.code }, message: this.message };
  }
}

export function requirePeriod(start: number | undefined, end: number | undefined): Period {
  // Written as a negation so that NaN is refused along with zero.
  if (typeof start !== "number" || !(start > 0)) {
    throw new BookingRefusal("INVALID_STARTTIME", "The start is missing");
  }
  if (typeof end !== "number" || !(end > start)) {
    throw new BookingRefusal("INVALID_ENDTIME", "The end has to lie after the start");
  }
  return { start, end };
}
