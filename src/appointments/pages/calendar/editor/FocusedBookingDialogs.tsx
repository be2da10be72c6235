/*
 * Draws the dialogs that work on a single booking outside the editor, such as sharing, deleting,
 * paying and deciding on a request. The store says which dialog is open and which booking is
 * focused, so whoever opens one must set both. Every dialog gets its open flag and its closing
 * function from the same helper. Accepting and rejecting share one dialog, whose wording and write
 * depend on which flag is set.
 */
import { useTranslation } from "react-i18next";
import { BOOKING_OPERATION } from "../../../../../contracts/bookings.ts";
import { CALENDAR_MODAL } from "../../../records/calendar/CALENDAR_MODAL.ts";
import { listBookingContacts } from "../../../records/listBookingContacts.ts";
import { ContactCustomerModal } from "../../../widgets/dialogs/ContactCustomerModal.tsx";
import { DeleteBookingModal } from "../../../widgets/dialogs/DeleteBookingModal.tsx";
import { MerchantDecisionNotifyModal } from "../../../widgets/dialogs/MerchantDecisionNotifyModal.tsx";
import type { NotifyAnswer } from "../../../widgets/dialogs/NotifyCustomerModal.tsx";
import { BookingPaymentsModal } from "../../../widgets/payments/BookingPaymentsModal.tsx";
import { ShareBookingModal } from "../../../widgets/share/ShareBookingModal.tsx";
import {
  useAppointmentsCalendarContext,
  useCalendarActions,
  useCalendarStore,
} from "../AppointmentsCalendarContext.ts";

const { SHARE_BOOKING, DELETE_BOOKING, CONTACT, CHECKOUT_BOOKING, MERCHANT_APPROVE, MERCHANT_REJECT } =
  CALENDAR_MODAL;

/** The dialogs that act on the store's focused booking. Closing one lets go of it. */
export function FocusedBookingDialogs() {
  const { t } = useTranslation();
  const { backfillBookings } = useAppointmentsCalendarContext();
  const actions = useCalendarActions();
  const modals = useCalendarStore((state) => state.displayedModals);
  const booking = useCalendarStore((state) => state.focusedEvent);
  // Approval wins if both flags were set. With neither set, the shared dialog is bound to the
  // rejection, whose flag is then false.
  const accepts = modals[MERCHANT_APPROVE];

  const bind = (modal: CALENDAR_MODAL) => ({
    isOpen: modals[modal],
    // Takes no argument, so any call closes, even one with true. The focus is dropped together
    // with the flag, and the next dialog needs its booking focused anew.
    setOpen() {
      actions.onDisplayedModalsChanged(modal, false);
      actions.onEventFocused(null);
    },
  });
  // Turns the action's result into a promise that rejects on failure, so the dialog learns the
  // reason.
  async function decide(answer: NotifyAnswer) {
    const write = accepts ? actions.onMerchantConfirmBooking : actions.onMerchantRejectBooking;
    // Stands in when the write reports false without handing over a reason; the callback below
    // replaces it otherwise.
    let failure: unknown = new Error(t("UNKNOWN_ERROR"));
    const isSaved = await write(booking?.bookingId ?? "", answer === "notify", backfillBookings, (reason) => {
      failure = reason;
    });
    if (!isSaved) throw failure;
  }
  const decision = bind(accepts ? MERCHANT_APPROVE : MERCHANT_REJECT);
  return (
    <>
      <ShareBookingModal {...bind(SHARE_BOOKING)} selectedBooking={booking} />
      <DeleteBookingModal {...bind(DELETE_BOOKING)} selectedBooking={booking} />
      <ContactCustomerModal {...bind(CONTACT)} customers={listBookingContacts(booking, t)} />
      <BookingPaymentsModal
        {...bind(CHECKOUT_BOOKING)}
        booking={booking}
        onBookingUpdated={actions.onEventUpdated}
      />
      <MerchantDecisionNotifyModal
        isOpen={decision.isOpen}
        setIsOpen={decision.setOpen}
        action={accepts ? BOOKING_OPERATION.MERCHANT_CONFIRM : BOOKING_OPERATION.MERCHAT_REJECT}
        onOptionClicked={decide}
      />
    </>
  );
}
