import type { Branch } from "../../../contracts/records/Branch.ts";
import { layOver } from "../../core/services/recordChanges.ts";
import { type BookingFormValues, NEW_BOOKING_ID } from "./BookingFormValues.ts";
import { callGetBooking } from "./bookingCalls.ts";
import { sanitiseForm } from "./bookingPayloads.ts";
import type { BookingWriter } from "./bookingWriter.ts";
import { getAppointmentFormData } from "./readBookingForm.ts";
import { type BookingSaveOutcome, getBypassWarningOption, runBookingSave } from "./runBookingSave.ts";

/** To the two questions of a save. */
export type SaveAnswers = Pick<BookingFormValues, "notifyCustomer" | "bypassWarning">;

interface BookingEdit extends SaveAnswers {
  values: BookingFormValues;
  /** The edited fields alone. */
  changes: Partial<BookingFormValues>;
  businessId: string;
  /** The booking's own, which says whether its customers are notified. */
  branch: Branch;
  /** The one that the member works in, which says whether a broken rule is asked about. */
  currBranch: Branch;
  timeZone: string;
  createBooking: BookingWriter["createBooking"];
}

/** Fields whose entries are edited one by one. */
export const BOOKING_ENTRY_FIELDS = ["customAttributes", "reminder"] as const;

/** One try to save a page's form. Changes go over the booking as it is stored at that moment. Never rejects. */
export function saveBookingEdit(edit: BookingEdit): Promise<BookingSaveOutcome> {
  const { values, changes, businessId, branch, timeZone, createBooking } = edit;
  const bypassWarningOption = getBypassWarningOption(edit.currBranch);
  const bypassWarning = edit.bypassWarning || bypassWarningOption === "alwaysProceed";
  const alwaysSends = branch.schedulingSettings?.alwaysSendBookingConfirmation === "alwaysSend";
  const notifyCustomer = edit.notifyCustomer ?? (alwaysSends || undefined);
  const toEnvelope = (whole: BookingFormValues) =>
    sanitiseForm({
      branchId: branch.branchId,
      ...whole,
      businessId,
      timeZone,
      notifyCustomer,
      bypassWarning,
    });
  const envelope = toEnvelope(values);

  return runBookingSave({
    values: { ...values, ...envelope.data, notifyCustomer },
    envelope,
    businessId,
    branch: { ...branch, schedulingSettings: { ...branch.schedulingSettings, bypassWarningOption } },
    async createBooking(draft) {
      const { bookingId } = values;
      if (bookingId === NEW_BOOKING_ID) return createBooking(draft);
      const booking = await callGetBooking({ ...draft, bookingId });
      const edited = layOver(getAppointmentFormData({ booking, timeZone }), changes, BOOKING_ENTRY_FIELDS);
      return createBooking({
        businessId,
        branchId: booking.branchId ?? draft.branchId,
        input: toEnvelope(edited),
      });
    },
  });
}
