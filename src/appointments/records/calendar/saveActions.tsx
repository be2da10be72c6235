// The calendar's writes, and what the person is told of them.
import i18next from "i18next";
import { BOOKING_OPERATION } from "../../../../contracts/bookings.ts";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import { buildAppointmentDetailsLink } from "../../../core/addresses/appointmentLinks.ts";
import { logger } from "../../../core/logging/logger.ts";
import { describeFailure } from "../../../core/services/describeFailure.ts";
import type { ToastItem } from "../../../core/toasts/ToastItem.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { UnderlineLink } from "../../../design-system/links/UnderlineLink.tsx";
import type { BookingFormValues, DeviceBooking } from "../BookingFormValues.ts";
import { buildCalendarBookingPayload } from "../bookingPayloads.ts";
import type { BookingWriter } from "../bookingWriter.ts";
import { describeWrite, pointToSettings } from "../bookingWriteTexts.tsx";
import { type BookingSaveOutcome, runBookingSave } from "../runBookingSave.ts";
import { CALENDAR_MODAL } from "./CALENDAR_MODAL.ts";
import type { CalendarTools } from "./CalendarState.ts";
import { editorActions, withModals } from "./editorActions.ts";
import { expandRecurringEvent, hasRecurrenceRule } from "./expandRecurringEvent.ts";

type Backfill = (bookings: DeviceBooking[]) => void;

const DECISIONS = {
  confirmBooking: {
    label: "handleMerchantConfirmBooking/closeModal",
    i18nDone: "BookingConfirmed",
    i18nAction: "confirmation",
  },
  rejectBooking: {
    label: "handleMerchantRejectBooking/closeModal",
    i18nDone: "BookingRejected",
    i18nAction: "rejection",
  },
} as const;

export function saveActions(tools: CalendarTools, writer: BookingWriter) {
  const { get, change } = tools;
  const { resetEventForm } = editorActions(tools);

  function addNotification(toast: Pick<ToastItem, "color" | "title" | "children">) {
    const toastId = createRandomId();
    const onAction = () =>
      change("removeNotification", {
        notifications: get().notifications.filter((shown) => shown.toastId !== toastId),
      });
    change("addNotification", { notifications: [{ ...toast, toastId, onAction }, ...get().notifications] });
  }

  /** Never rejects. Only a saved booking closes the editor. */
  async function onEventFormSubmitClicked(
    values: BookingFormValues,
    backfillEvents: Backfill,
    timeZone = get().timeZone,
  ): Promise<BookingSaveOutcome> {
    const label = "handleOnEventFormSubmitClicked";
    const opened = get().addEventFormInitial;
    const outcome = await save(values);
    // Whoever has closed the editor during a slow save may be typing the next booking by now.
    const isStillOpen = get().addEventFormInitial === opened;
    const words = describeWrite(values);
    const failed = { color: "danger", title: i18next.t("BookingCreateFailureTitle", words) } as const;

    if (outcome.step === "ask") {
      change(`${label}/showNotificationPrompt`, {
        ...withModals(get(), { [CALENDAR_MODAL.PROMPT_NOTIFY_CUSTOMER]: true }),
        promptNotificationModalContent: outcome.reason,
      });
    } else if (outcome.step === "saved") {
      const isNew = values.operation === BOOKING_OPERATION.ADD;
      addNotification({
        color: "success",
        title: i18next.t("BookingCreateSuccessTitle", words),
        children: i18next.t(isNew ? "BookingCreateSuccessDesc" : "BookingUpdateSuccessDesc", words),
      });
      if (isStillOpen) resetEventForm();
      backfillEvents(listOccurrences(outcome.booking, timeZone));
    } else if (outcome.step === "warn" && isStillOpen) {
      change(`${label}/setWarningDialogError`, {
        ...withModals(get(), { [CALENDAR_MODAL.EVENT_CREATION_WARNING]: true }),
        warningDialogError: outcome.message,
      });
      addNotification({ ...failed, children: pointToSettings(values.branchId ?? get().branch?.branchId) });
    } else if (!isStillOpen) {
      // An open editor tells the failure itself, and a toast would cover its "Save".
      addNotification({ ...failed, children: outcome.message });
    }
    return outcome;
  }

  async function save(values: BookingFormValues): Promise<BookingSaveOutcome> {
    try {
      const { business, branch } = get();
      if (!business || !branch) throw new Error("A booking cannot be saved without a business and a branch");
      const { businessId } = business;
      const envelope = buildCalendarBookingPayload(values, businessId, branch);
      return await runBookingSave({
        values,
        envelope,
        businessId,
        branch,
        createBooking: writer.createBooking,
      });
    } catch (failure) {
      logger.error("Error occurred", failure);
      return { step: "failed", message: i18next.t("UNKNOWN_ERROR") };
    }
  }

  const listOccurrences = (recurringEvent: Booking, timeZone: string) =>
    hasRecurrenceRule(recurringEvent)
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
      const { label, i18nDone, i18nAction } = DECISIONS[decision];
      const businessId = get().business?.businessId;
      const branchId = get().focusedEvent?.branchId;
      if (!businessId || !branchId || !bookingId) return false;
      try {
        const saved = await writer[decision]({ businessId, branchId, bookingId, notifyCustomer });
        backfillEvents([saved]);
        change(label, {
          ...withModals(get(), { [CALENDAR_MODAL.EDIT_EVENT]: false }),
          addEventFormInitial: null,
          selectedEvent: null,
        });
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
