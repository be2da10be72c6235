// One try to save a booking's form, for the calendar's editor and the appointment pages alike.
import { EVENT_TYPE } from "../../../contracts/bookings.ts";
import type { Booking, BookingWriteEnvelope } from "../../../contracts/records/Booking.ts";
import type { Branch, BypassWarningOption } from "../../../contracts/records/Branch.ts";
import { logger } from "../../core/logging/logger.ts";
import { describeFailure } from "../../core/services/describeFailure.ts";
import type { BookingFormValues } from "./BookingFormValues.ts";
import { findBrokenRule, getBookingErrorMessage } from "./bookingErrors.ts";
import type { BookingWriter } from "./bookingWriter.ts";

export type NotifyReason = "DateTime" | "Cart" | "Branch";

export type BookingSaveOutcome =
  /** Nothing was sent: ask whether to notify the customer, and save again with the answer. */
  | { step: "ask"; reason: NotifyReason }
  | { step: "saved"; booking: Booking }
  /** A scheduling rule is broken: ask whether to go on, and save again with `bypassWarning`. */
  | { step: "warn"; message: string }
  | { step: "failed"; message: string };

interface BookingSave {
  values: BookingFormValues;
  envelope: BookingWriteEnvelope;
  businessId: string;
  /** Its settings steer the two questions. The write goes to the values' own branch, if they name one. */
  branch: Branch;
  createBooking: BookingWriter["createBooking"];
}

/** Never rejects. */
export async function runBookingSave(save: BookingSave): Promise<BookingSaveOutcome> {
  const { values, envelope, businessId, branch, createBooking } = save;
  const isUndecided =
    envelope.data.type === EVENT_TYPE.Appointment && typeof values.notifyCustomer !== "boolean";
  const reason = isUndecided && checkCustomerNotificationPromptNeeded(values, undefined, branch);
  if (reason) return { step: "ask", reason };
  try {
    const branchId = values.branchId || branch.branchId;
    const booking = await createBooking({ businessId, branchId, input: envelope, draftId: values.draftId });
    return { step: "saved", booking };
  } catch (failure) {
    const rule = findBrokenRule(failure);
    if (rule === undefined) {
      logger.error("Error occurred", failure);
      return { step: "failed", message: describeFailure(failure) };
    }
    const isBypassed = envelope.options.bypassWarning || getBypassWarningOption(branch) === "alwaysProceed";
    return { step: isBypassed ? "failed" : "warn", message: getBookingErrorMessage(rule) };
  }
}

export const getBypassWarningOption = (branch: Branch | null | undefined): BypassWarningOption =>
  branch?.schedulingSettings?.bypassWarningOption || branch?.bypassWarningOption || "askEachTime";

/** Carts are compared as records: a newly built one is a change, whatever it holds. */
export function checkCustomerNotificationPromptNeeded(
  newValues: Partial<Booking> | null | undefined,
  previousValues: Partial<Booking> | null | undefined,
  branch: Branch | null | undefined,
): NotifyReason | undefined {
  const choice = branch?.schedulingSettings?.alwaysSendBookingConfirmation;
  if (choice === "alwaysSend" || choice === "neverSend") return undefined;
  if (!newValues || newValues.type === EVENT_TYPE.Blocker) return undefined;
  const differs = (field: keyof Booking) => (newValues[field] ?? null) !== (previousValues?.[field] ?? null);
  if (differs("startTime") || differs("endTime")) return "DateTime";
  if (differs("cart")) return "Cart";
  return differs("branchId") ? "Branch" : undefined;
}
