/*
 * Gathers the handlers and permissions for one booking of the calendar. Most handlers work through
 * the shared store: they put the booking into focus and raise the flag of a dialog. Editing
 * selects the booking instead, and the details leave the calendar for a page of their own.
 */
import { useTranslation } from "react-i18next";
import { useLocation, useNavigate } from "react-router";
import { EVENT_TYPE } from "../../../../contracts/bookings.ts";
import { buildAppointmentDetailsLink } from "../../../core/addresses/appointmentLinks.ts";
import { buildReferrerState } from "../../../core/addresses/referrer.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import type { BegunBooking, DeviceBooking } from "../../records/BookingFormValues.ts";
import { CALENDAR_MODAL } from "../../records/calendar/CALENDAR_MODAL.ts";
import { getAppointmentFormData } from "../../records/readBookingForm.ts";
import { useBookingPermissions } from "../../records/useBookingAccess.ts";
import { useCalendarActions } from "./AppointmentsCalendarContext.ts";

/** What can be done with a booking of the calendar. A dialog finds its booking in the store's focus. */
export function useCalendarEventActions(event: DeviceBooking) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { pathname } = useLocation();
  const { timeZone } = useTimeZone();
  const { canEdit, canDelete } = useBookingPermissions(event);
  const actions = useCalendarActions();
  const isAppointment = event.type === EVENT_TYPE.Appointment;

  // Returns a handler and does nothing yet, so it can be called for each dialog while drawing.
  const show = (modal: CALENDAR_MODAL) => () => {
    actions.onEventFocused(event);
    // The quick view would lie above the dialog.
    actions.setIsDisplayingEventPopover(false);
    // Comes last, when the focus already holds the booking that the dialog will look for.
    actions.onDisplayedModalsChanged(modal, true);
  };

  return {
    canEdit,
    canDelete,
    showCheckout: isAppointment,
    showShare: isAppointment,
    showContact: isAppointment,
    onCheckoutAppointment: show(CALENDAR_MODAL.CHECKOUT_BOOKING),
    onDeleteAppointment: show(CALENDAR_MODAL.DELETE_BOOKING),
    onShareAppointment: show(CALENDAR_MODAL.SHARE_BOOKING),
    onContactCustomer: show(CALENDAR_MODAL.CONTACT),
    onConfirmBooking: show(CALENDAR_MODAL.MERCHANT_APPROVE),
    onRejectBooking: show(CALENDAR_MODAL.MERCHANT_REJECT),
    // The booking moves from the focus to the selection, which is also what makes the month's cell
    // hide its tile.
    onEditAppointment() {
      actions.onEventSelected(event);
      actions.onEventFocused(null);
    },
    onDuplicateAppointment: () => actions.onEventDuplicate(event),
    onMoreDetailsClicked() {
      // The form values are read in the calendar's time zone. For a series they serve both as
      // `values` and as `before`; a single booking passes no `params`, and its id in the link has
      // to do.
      const values = getAppointmentFormData({ booking: event, timeZone });
      // The page is told which day of a series is open.
      const params: BegunBooking | undefined = event.rrule ? { values, before: values } : undefined;
      void navigate(buildAppointmentDetailsLink({ id: event.bookingId, type: event.type }), {
        state: { ...buildReferrerState(pathname, t("Appointments")), params },
      });
    },
  };
}
