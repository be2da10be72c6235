// The one way in which a booking's form is saved, from the calendar's editor and from the appointment pages.
import { replaceEqualDeep } from "@tanstack/react-query";
import { EVENT_TYPE } from "../../../contracts/bookings.ts";
import type { Booking } from "../../../contracts/records/Booking.ts";
import type { Branch, BypassWarningOption } from "../../../contracts/records/Branch.ts";
import { logger } from "../../core/logging/logger.ts";
import { describeFailure } from "../../core/services/describeFailure.ts";
import { layOver } from "../../core/services/recordChanges.ts";
import type { FormEdit } from "../../design-system/forms/useRecordForm.ts";
import { type BookingFormValues, isNewBooking } from "./BookingFormValues.ts";
import type { BookingUpsert } from "./bookingCalls.ts";
import { findBrokenRule, getBookingErrorMessage } from "./bookingErrors.ts";
import { buildBookingPayload, moveSlotToDate, type SaveAnswers } from "./bookingPayloads.ts";
import type { BookingWriter } from "./bookingWriter.ts";
import { getAppointmentFormData } from "./readBookingForm.ts";

export type BookingEdit = FormEdit<BookingFormValues> & SaveAnswers;

export type NotifyReason = "DateTime" | "Cart" | "Branch";

export type BookingSaveOutcome =
  /** Nothing was sent: ask whether to notify the customer, and save again with the answer. */
  | { step: "ask"; reason: NotifyReason }
  | { step: "saved"; booking: Booking }
  /** A scheduling rule is broken: ask whether to go on, and save again with `bypassWarning`. */
  | { step: "warn"; message: string }
  | { step: "failed"; message: string };

interface BookingSave extends BookingEdit {
  businessId: string;
  /** The booking's own, which says whether its customers are notified. */
  branch: Branch;
  /** The one that the member works in, which says whether a broken rule is asked about. */
  currBranch: Branch;
  timeZone: string;
  writer: Pick<BookingWriter, "createBooking" | "updateBooking">;
}

/** Fields whose entries are edited one by one. */
export const BOOKING_ENTRY_FIELDS = ["customAttributes", "reminder"] as const;

/** One try to save a form. Only what the person changed goes over a stored booking. Never rejects. */
export async function saveBookingEdit(save: BookingSave): Promise<BookingSaveOutcome> {
  const { values, branch } = save;
  const reason = save.notifyCustomer === undefined && checkCustomerNotificationPromptNeeded(values, branch);
  if (reason) return { step: "ask", reason };
  const bypassWarning = save.bypassWarning || getBypassWarningOption(save.currBranch) === "alwaysProceed";
  try {
    return { step: "saved", booking: await write({ ...save, bypassWarning }) };
  } catch (failure) {
    const rule = findBrokenRule(failure);
    if (rule !== undefined) {
      return { step: bypassWarning ? "failed" : "warn", message: getBookingErrorMessage(rule) };
    }
    logger.error("Error occurred", failure);
    return { step: "failed", message: describeFailure(failure) };
  }
}

function write(save: BookingSave): Promise<Booking> {
  const { values, before, businessId, branch, timeZone, bypassWarning, writer } = save;
  const { bookingId, draftId } = values;
  const alwaysSends = branch.schedulingSettings?.alwaysSendBookingConfirmation === "alwaysSend";
  const answers = { notifyCustomer: save.notifyCustomer ?? alwaysSends, bypassWarning };
  const build = (whole: BookingFormValues): BookingUpsert => {
    const branchId = whole.branchId || branch.branchId;
    return { businessId, branchId, input: buildBookingPayload({ ...whole, businessId, branchId }, answers) };
  };
  if (isNewBooking(values)) return writer.createBooking({ ...build(values), draftId });

  const changes = withoutCarriedTimes(save);
  const stored = { businessId, branchId: before.branchId || branch.branchId, bookingId };
  return writer.updateBooking(stored, (booking) => {
    const note = joinNotes(before.note, booking.note, changes.note);
    const edits = { ...changes, ...("note" in changes && { note }) };
    return build(layOver(getAppointmentFormData({ booking, timeZone }), edits, BOOKING_ENTRY_FIELDS));
  });
}

/** Two people may write on one visit at the same time. What a colleague has noted meanwhile comes first. */
function joinNotes(before = "", stored = "", typed = ""): string {
  if (stored === before || typed.includes(stored)) return typed;
  if (stored.includes(typed)) return stored;
  const added = typed.startsWith(before) ? typed.slice(before.length).trim() : typed;
  return `${stored}\n${added}`;
}

/** Times that only went along with the date are not the person's: the booking may have others by now. */
function withoutCarriedTimes({ values, changes, before, timeZone }: BookingSave): Partial<BookingFormValues> {
  const { slot, ...others } = changes;
  const carried = before.slot && values.dateStr && moveSlotToDate(before.slot, values.dateStr, timeZone);
  return replaceEqualDeep(carried, slot) === carried ? others : changes;
}

const getBypassWarningOption = (branch: Branch | null | undefined): BypassWarningOption =>
  branch?.schedulingSettings?.bypassWarningOption || branch?.bypassWarningOption || "askEachTime";

/** Undefined where nobody has to be asked: the branch has decided, or there is no customer. */
function checkCustomerNotificationPromptNeeded(
  { type, startTime, endTime, cart, branchId }: BookingFormValues,
  { schedulingSettings }: Branch,
): NotifyReason | undefined {
  const choice = schedulingSettings?.alwaysSendBookingConfirmation;
  if (choice === "alwaysSend" || choice === "neverSend" || type === EVENT_TYPE.Blocker) return undefined;
  if (startTime || endTime) return "DateTime";
  if (cart) return "Cart";
  return branchId ? "Branch" : undefined;
}
