/*
 * Asks for confirmation before the ticked bookings are cancelled, warns about missing permissions
 * and offers to notify customers. On a yes, the bookings go one by one through a callback that
 * fills in business, branch and notification, and the combined outcome comes back. That outcome is
 * written to the collection's store twice: as a notification, and as the new selection. The dialog
 * therefore has to be rendered inside the collection's store provider.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { EVENT_TYPE } from "../../../../contracts/bookings.ts";
import { PERMISSION_LEVEL } from "../../../../contracts/permissions.ts";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { hasRecurrenceRule } from "../../../core/time/recurrenceTimes.ts";
import { Checkbox } from "../../../design-system/choices/Checkbox.tsx";
import { useCollectionStore } from "../../../design-system/collection/store/TableStoreContext.ts";
import { Toast } from "../../../design-system/toasts/Toast.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { getNonDeletableBookings } from "../../records/bookingAccess.ts";
import { cancelBookings, describeCancellation } from "../../records/cancelBookings.ts";
import { useBookingAccess } from "../../records/useBookingAccess.ts";
import { useBookingMutations } from "../../records/useBookingMutations.ts";
import { TwoAnswersDialog } from "../../widgets/dialogs/TwoAnswersDialog.tsx";

export interface CancelBookingsDialogProps {
  /** Those that were ticked when it opened. */
  bookings: readonly Booking[];
  /**
   * Called when the dialog wants to close. The dialog is open for as long as it is mounted, so the
   * parent has to unmount it here.
   */
  onClose: () => void;
}

/** Cancels the ticked appointments and removes the ticked blockers. What the service refuses stays ticked. */
export function CancelBookingsDialog({ bookings, onClose }: CancelBookingsDialogProps) {
  const { t } = useTranslation();
  const store = useCollectionStore();
  const access = useBookingAccess();
  const { cancelBooking, inOneGo } = useBookingMutations();
  const currentBranchId = useAppStore((state) => state.currBranch?.branchId);
  const [isTicked, setTicked] = useState(false);
  // Each entry is either a text or false, and the filter leaves the texts. Both can apply at once
  // and then share one banner. They only inform: the yes button stays available.
  const warnings = [
    access.allBookingPermissionLevel < PERMISSION_LEVEL.DELETE && t("LimitedBookingDeletionPermission"),
    getNonDeletableBookings({ ...access, selectedBookings: bookings }).hasNonDeletableBookings &&
      t("SomeBookingsNotDeleted"),
  ].filter(Boolean);

  // The booking's own branch comes before the current one, which only fills a gap. The tick box
  // counts for the whole selection, but a blocker is sent with notifyCustomer false even when the
  // box is ticked.
  function cancelOne(booking: Booking) {
    const { businessId = "", type } = booking;
    const branchId = booking.branchId || currentBranchId || "";
    const notifyCustomer = isTicked && type !== EVENT_TYPE.Blocker;
    return cancelBooking({ ...booking, businessId, branchId, notifyCustomer });
  }
  // The whole batch runs inside inOneGo, and the access rights go along with the bookings. The
  // store is read after the wait, so the actions come from its state at that time.
  async function cancelAll() {
    const outcome = await inOneGo(() => cancelBookings(bookings, access, cancelOne));
    const { onNotificationsAdd, t_onRowSelectionChange } = store.getState();
    // The outcome of the next try takes the place of a failure that still shows.
    onNotificationsAdd({ toastId: "booking-cancellation", ...describeCancellation(outcome, t) });
    // Replaces the whole selection. If b1 succeeds and b2 fails, the result is { b2: true }, ready
    // for another try; with no failures it is an empty object, which clears all ticks.
    t_onRowSelectionChange(Object.fromEntries(outcome.failures.map(({ bookingId }) => [bookingId, true])));
  }
  // A no gives false and starts nothing. The remarks on repeating bookings and on payments appear
  // as soon as one booking in the selection calls for them, and the tick box needs at least one
  // appointment, since a selection of blockers alone has nobody to notify.
  return (
    <TwoAnswersDialog
      isOpen
      setIsOpen={onClose}
      onOptionClicked={(proceeds) => proceeds && cancelAll()}
      header={t("ConfirmDeleteBookingsTitle")}
      no={{ answer: false, label: t("Cancel") }}
      yes={{ answer: true, label: t("Delete"), color: "danger" }}
    >
      <Text>
        {t("DeleteBookingsDescWithIds", { ids: bookings.map(({ bookingId }) => bookingId).join(", ") })}{" "}
        {bookings.some(({ rrule }) => hasRecurrenceRule(rrule)) && t("RepeatingBlockersDeleted")}{" "}
        {bookings.some(({ payments }) => payments?.length) && t("NotifyCustomerMessageRejectDesc")}
      </Text>
      {warnings.length > 0 && (
        <Toast
          toastId="booking-permission-warning"
          variant="banner"
          color="warning"
          iconName="error"
          hideClose
        >
          {warnings.join(" ")}
        </Toast>
      )}
      {bookings.some(({ type }) => type === EVENT_TYPE.Appointment) && (
        <Checkbox isSelected={isTicked} onChange={setTicked}>
          {t("NotifyCustomer")}
        </Checkbox>
      )}
    </TwoAnswersDialog>
  );
}
