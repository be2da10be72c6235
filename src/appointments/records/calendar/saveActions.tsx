// The calendar's writes, and what the person is told of them.
import i18next from "i18next";
import { EVENT_TYPE } from "../../../../contracts/bookings.ts";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import type { Branch } from "../../../../contracts/records/Branch.ts";
import { buildAppointmentDetailsLink } from "../../../core/addresses/appointmentLinks.ts";
import { logger } from "../../../core/logging/logger.ts";
import { describeFailure } from "../../../core/services/describeFailure.ts";
import { hasRecurrenceRule } from "../../../core/time/recurrenceTimes.ts";
import type { ToastItem } from "../../../core/toasts/ToastItem.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { UnderlineLink } from "../../../design-system/links/UnderlineLink.tsx";
import { type DeviceBooking, isNewBooking } from "../BookingFormValues.ts";
import type { BookingWriter } from "../bookingWriter.ts";
import { type BookingEdit, type BookingSaveOutcome, saveBookingEdit } from "../saveBookingEdit.ts";
import { CALENDAR_MODAL } from "./CALENDAR_MODAL.ts";
import type { CalendarTools } from "./CalendarState.ts";
import { editorActions, withModals } from "./editorActions.ts";
import { expandRecurringEvent } from "./expandRecurringEvent.ts";

/**
 * Saves what the booking editor submits and the decisions to confirm or reject a booking, and
 * turns each outcome into calendar state: a toast, a dialog or a closed editor. A submitted form
 * goes through `save` to saveBookingEdit, and the `step` of the outcome chooses what is shown. A
 * decision calls the writer directly and reports success as a boolean. Both paths hand the stored
 * booking to the caller's backfill function, and both put their toasts at the head of one shared
 * list.
 */
interface CalendarEdit extends BookingEdit {
  /** The booking's own, which need not be the calendar's. */
  branch?: Branch | null | undefined;
}

/**
 * Called only after a successful write, with the stored booking or its occurrences. Its result is
 * not awaited.
 */
type Backfill = (bookings: DeviceBooking[]) => void;

/**
 * The keys double as method names of the writer, since `decide` calls `writer[decision]`; the two
 * must be renamed together. The values are translation keys.
 */
const DECISIONS = {
  confirmBooking: {
    i18nDone: "BookingConfirmed",
    i18nAction: "confirmation",
  },
  rejectBooking: {
    i18nDone: "BookingRejected",
    i18nAction: "rejection",
  },
} as const;

export function saveActions(tools: CalendarTools, writer: BookingWriter) {
  const { get, change } = tools;
  const { resetEventForm, onEventUpdated } = editorActions(tools);

  function addNotification(toast: Pick<ToastItem, "color" | "title" | "children">) {
    const toastId = createRandomId();
    // Reads the list again when the toast is closed, so toasts that were added in the meantime
    // stay.
    const onAction = () =>
      change("removeNotification", {
        notifications: get().notifications.filter((shown) => shown.toastId !== toastId),
      });
    change("addNotification", { notifications: [{ ...toast, toastId, onAction }, ...get().notifications] });
  }

  /** Never rejects. Only a saved booking closes the editor. */
  async function onEventFormSubmitClicked(
    edit: CalendarEdit,
    backfillEvents: Backfill,
    timeZone = get().timeZone,
  ): Promise<BookingSaveOutcome> {
    const label = "handleOnEventFormSubmitClicked";
    // The identity of this object stands for the opened editor. It has to be read before the save
    // is awaited, or the comparison afterwards would prove nothing.
    const opened = get().addEventFormInitial;
    const outcome = await save(edit, timeZone);
    // Whoever has closed the editor during a slow save may be typing the next booking by now.
    const isStillOpen = get().addEventFormInitial === opened;
    const isNew = isNewBooking(edit.values);
    const words = {
      eventType: i18next.t(edit.values.type === EVENT_TYPE.Appointment ? "Booking" : "Blocker"),
      actionType: i18next.t(isNew ? "created" : "updated"),
      bookingId: edit.values.bookingId,
    };

    // Comes before the checks of `isStillOpen`, so the question is put also when the editor has
    // been closed during the save.
    if (outcome.step === "ask") {
      change(`${label}/showNotificationPrompt`, {
        ...withModals(get(), { [CALENDAR_MODAL.PROMPT_NOTIFY_CUSTOMER]: true }),
        promptNotificationModalContent: outcome.reason,
      });
    } else if (outcome.step === "saved") {
      addNotification({
        color: "success",
        title: i18next.t("BookingCreateSuccessTitle", words),
        children: i18next.t(isNew ? "BookingCreateSuccessDesc" : "BookingUpdateSuccessDesc", words),
      });
      if (isStillOpen) resetEventForm();
      // A repeating blocker is handed on as its single occurrences, because the calendar lists
      // days and not rules.
      backfillEvents(listOccurrences(outcome.booking, timeZone));
    } else if (!isStillOpen) {
      // An open editor tells the failure itself, and a toast would cover its "Save".
      const title = i18next.t("BookingCreateFailureTitle", words);
      addNotification({ color: "danger", title, children: outcome.message });
    } else if (outcome.step === "warn") {
      // Reached only while the editor is open. A "failed" outcome with an open editor matches no
      // branch here and is just returned, for the caller to show.
      change(`${label}/setWarningDialogError`, {
        ...withModals(get(), { [CALENDAR_MODAL.EVENT_CREATION_WARNING]: true }),
        warningDialogError: outcome.message,
      });
    }
    return outcome;
  }

  async function save(edit: CalendarEdit, timeZone: string): Promise<BookingSaveOutcome> {
    const { business } = get();
    // The edit's own branch goes first; the calendar's is the fallback.
    const branch = edit.branch ?? get().branch;
    // Nothing is sent without a business and a branch. The missing context is reported as a failed
    // outcome rather than thrown, so the caller has one path for both.
    if (!business || !branch) return { step: "failed", message: i18next.t("UNKNOWN_ERROR") };
    // The edit is spread first, so the values named after it win over fields of the same name.
    return saveBookingEdit({ ...edit, businessId: business.businessId, branch, timeZone, writer });
  }

  // The range is read from the state after the save. If the person has moved on meanwhile, the
  // occurrences are those of the period now shown.
  const listOccurrences = (recurringEvent: Booking, timeZone: string) =>
    hasRecurrenceRule(recurringEvent.rrule)
      ? expandRecurringEvent({ ...get().evaluatedVisibleVariables, recurringEvent, timeZone })
      : [recurringEvent];

  /** On the focused booking; true when the decision was saved. */
  const decide =
    (decision: keyof typeof DECISIONS) =>
    async (
      bookingId: string,
      notifyCustomer: boolean,
      backfillEvents: Backfill,
      onFailure?: (failure: unknown) => void,
    ): Promise<boolean> => {
      const { i18nDone, i18nAction } = DECISIONS[decision];
      const businessId = get().business?.businessId;
      const branchId = get().focusedEvent?.branchId;
      // Ends without a toast and without `onFailure`, as no request was made. The branch is that
      // of the focused booking, not the calendar's.
      if (!businessId || !branchId || !bookingId) return false;
      try {
        const saved = await writer[decision]({ businessId, branchId, bookingId, notifyCustomer });
        backfillEvents([saved]);
        onEventUpdated(saved);
        const href = buildAppointmentDetailsLink({ id: bookingId, type: saved.type });
        addNotification({
          color: "success",
          title: i18next.t(i18nDone),
          children: <UnderlineLink href={href}>{bookingId}</UnderlineLink>,
        });
        return true;
      } catch (failure) {
        logger.error("Error occurred", failure);
        onFailure?.(failure);
        // Both decisions share one failure title; only the word for the action differs,
        // "confirmation" or "rejection" as translation keys.
        const words = { eventType: i18next.t("Booking"), actionType: i18next.t(i18nAction) };
        addNotification({
          color: "danger",
          title: i18next.t("BookingCreateFailureTitle", words),
          children: describeFailure(failure),
        });
        return false;
      }
    };

  return {
    addNotification,
    onEventFormSubmitClicked,
    onMerchantConfirmBooking: decide("confirmBooking"),
    onMerchantRejectBooking: decide("rejectBooking"),
  };
}
