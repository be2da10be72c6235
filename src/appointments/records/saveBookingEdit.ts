// The one way in which a booking's form is saved, from the calendar's editor and from the appointment pages.
import i18next from "i18next";
import { ATTENDANCE_STATUS, BOOKING_STATUS, EVENT_TYPE } from "../../../contracts/bookings.ts";
import type { Booking } from "../../../contracts/records/Booking.ts";
import type { Branch } from "../../../contracts/records/Branch.ts";
import { logger } from "../../core/logging/logger.ts";
import { describeFailure } from "../../core/services/describeFailure.ts";
import { isNotFound } from "../../core/services/takeAnswer.ts";
import { nowInSeconds } from "../../core/time/nowInSeconds.ts";
import type { FormEdit } from "../../design-system/forms/useRecordForm.ts";
import { type BegunBooking, type BookingFormValues, isNewBooking } from "./BookingFormValues.ts";
import type { BookingUpsert } from "./bookingCalls.ts";
import { findBrokenRule, getBookingErrorMessage } from "./bookingErrors.ts";
import { buildBookingPayload, resolveEventSlotTimes, type SaveAnswers } from "./bookingPayloads.ts";
import { type BookingWriter, isSameVisit } from "./bookingWriter.ts";
import { getBypassWarningOption } from "./getBypassWarningOption.ts";
import { findReminder } from "./getReminderOptions.ts";
import { layOverBooking } from "./layOverBooking.ts";
import { getAppointmentFormData } from "./readBookingForm.ts";

const { CANCELLED, CONFIRMED } = BOOKING_STATUS;
const { NO_SHOW } = ATTENDANCE_STATUS;

/** The status of `before` is what the form showed when the first field was edited. */
export interface BookingEdit extends BegunBooking, SaveAnswers {
  findBefore?: FormEdit<BookingFormValues>["findBefore"];
}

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
  /** The booking's own, which says whether its customers are notified, and whether a broken rule is asked about. */
  branch: Branch;
  timeZone: string;
  writer: Pick<BookingWriter, "createBooking" | "updateBooking">;
}

/** One try to save a form. Only what the person changed goes over a stored booking. Never rejects. */
export async function saveBookingEdit(save: BookingSave): Promise<BookingSaveOutcome> {
  const bypassWarning = save.bypassWarning || getBypassWarningOption(save.branch) === "alwaysProceed";
  try {
    const reason = save.notifyCustomer === undefined && checkCustomerNotificationPromptNeeded(save);
    if (reason) return { step: "ask", reason };
    return { step: "saved", booking: await write({ ...save, bypassWarning }) };
  } catch (failure) {
    const rule = findBrokenRule(failure);
    if (rule !== undefined) {
      return { step: bypassWarning ? "failed" : "warn", message: getBookingErrorMessage(rule) };
    }
    logger.error("Error occurred", failure);
    // A blocker that somebody has deleted is gone for good.
    const isGone = isNotFound(failure);
    return { step: "failed", message: isGone ? i18next.t("RecordNoLongerExists") : describeFailure(failure) };
  }
}

function write(save: BookingSave): Promise<Booking> {
  const { values, before, businessId, branch, timeZone, bypassWarning, writer } = save;
  const { bookingId, draftId } = values;
  const alwaysSends = branch.schedulingSettings?.alwaysSendBookingConfirmation === "alwaysSend";
  const answers = { notifyCustomer: save.notifyCustomer ?? alwaysSends, bypassWarning };
  const build = (whole: BookingFormValues): BookingUpsert => {
    const branchId = whole.branchId || branch.branchId;
    const input = buildBookingPayload({ ...whole, businessId, branchId, timeZone }, answers);
    return { businessId, branchId, input };
  };
  if (isNewBooking(values)) {
    return writer.createBooking({ ...build({ ...values, reminder: findReminder(values, branch) }), draftId });
  }

  const stored = { businessId, branchId: before.branchId || branch.branchId, bookingId };
  return writer.updateBooking(stored, (booking) => {
    const known = getAppointmentFormData({ booking, timeZone });
    const begun = { values, before: save.findBefore?.(known) ?? before };
    const wanted = layOverBooking(known, begun, timeZone);
    const isCancelled = booking.status === CANCELLED;
    const upsert = build({
      ...wanted,
      status: isCancelled && bringsBack(save) ? CONFIRMED : wanted.status,
      attendanceStatus: findAttendance(save, booking, wanted),
    });
    // A note may still be added.
    const isCancelledMeanwhile = isCancelled && before.status !== CANCELLED;
    if (isCancelledMeanwhile && !isSameVisit(build(known).input.data, upsert.input.data)) {
      throw new Error(i18next.t("AppointmentCancelledMeanwhile"));
    }
    return upsert;
  });
}

/** Whoever gives a cancelled visit another time, for example, means it to take place. A note alone does not. */
const bringsBack = ({ before, values }: BegunBooking) =>
  before.status === CANCELLED &&
  !isSameVisit(buildBookingPayload(before).data, buildBookingPayload(values).data);

/** A visit that was missed, and is moved to a time that is not over yet, has not been missed there. */
function findAttendance({ before, values }: BegunBooking, booking: Booking, wanted: BookingFormValues) {
  const { attendanceStatus } = wanted;
  const { startTime, endTime } = resolveEventSlotTimes(wanted);
  const isMovedAhead = startTime !== booking.startTime && endTime > nowInSeconds();
  const isEdited = values.attendanceStatus !== before.attendanceStatus;
  return isMovedAhead && !isEdited && attendanceStatus === NO_SHOW ? undefined : attendanceStatus;
}

/** Undefined where nobody has to be asked: the branch has decided, there is no customer, or nobody comes. */
function checkCustomerNotificationPromptNeeded({ values, before, branch }: BookingSave) {
  const { type, status, startTime, endTime, cart, branchId } = values;
  const choice = branch.schedulingSettings?.alwaysSendBookingConfirmation;
  if (choice === "alwaysSend" || choice === "neverSend" || type === EVENT_TYPE.Blocker) return undefined;
  if (status === CANCELLED && !bringsBack({ before, values })) return undefined;
  if (startTime || endTime) return "DateTime";
  if (cart) return "Cart";
  return branchId ? "Branch" : undefined;
}
