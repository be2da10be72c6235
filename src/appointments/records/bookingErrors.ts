import i18next from "i18next";
import { BOOKING_RULE } from "../../../contracts/bookings.ts";
import { ServiceRefusal } from "../../core/services/takeAnswer.ts";

/** A rule's name is also the key of its text. */
export const BOOKING_ERROR_CODES: Readonly<Record<string, BOOKING_RULE>> = Object.fromEntries(
  Object.entries(BOOKING_RULE).map(([rule, code]) => [code, rule as BOOKING_RULE]),
);

export const getBookingErrorMessage = (code: string | number | null | undefined): string =>
  i18next.t(BOOKING_ERROR_CODES[Number(code)] ?? "UNKNOWN_ERROR");

/** The code of a write that was refused for a scheduling rule; undefined for any other failure. */
export function findBrokenRule(failure: unknown): number | undefined {
  const code = failure instanceof ServiceRefusal ? Number(failure.code) : Number.NaN;
  return code >= BOOKING_RULE.INVALID && code <= BOOKING_RULE.BRANCH_OUT_OF_HOURS ? code : undefined;
}
