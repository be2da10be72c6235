/*
 * Asks before a booking is deleted, then runs the cancellation. Opening mounts the inner dialog,
 * which keeps the booking and the first state of the box from that moment. The answer comes back
 * from `TwoAnswersDialog` to `remove`, which awaits the mutation and passes its result to the
 * callback. Blockers take the same path with other words and without a notice to customers.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { EVENT_TYPE } from "../../../../contracts/bookings.ts";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import { logger } from "../../../core/logging/logger.ts";
import { hasRecurrenceRule } from "../../../core/time/recurrenceTimes.ts";
import { Checkbox } from "../../../design-system/choices/Checkbox.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useBookingMutations } from "../../records/useBookingMutations.ts";
import type { BookingDialogProps } from "./BookingDialogProps.ts";
import { TwoAnswersDialog } from "./TwoAnswersDialog.tsx";

export interface DeleteBookingModalProps extends BookingDialogProps {
  selectedBooking: Booking | null | undefined;
  /** Whether the box is ticked at first. */
  notifyCustomer?: boolean;
  /** Gets the cancelled booking, which every list shows as such already. */
  onBookingDeletedCallback?: (booking: Booking) => void;
}

/** Cancels an appointment, or removes a blocker. */
export const DeleteBookingModal = (props: DeleteBookingModalProps) =>
  props.isOpen && <OpenDialog {...props} />;

function OpenDialog(props: DeleteBookingModalProps) {
  const { setOpen, onBookingDeletedCallback } = props;
  // Should a colleague change it meanwhile, the person has decided about this one.
  const [booking] = useState(props.selectedBooking);
  // A missing booking yields empty ids, and any empty id disables the delete button.
  const { bookingId = "", businessId = "", branchId = "", type, rrule } = booking ?? {};
  const { t } = useTranslation();
  const { cancelBooking } = useBookingMutations();
  // The prop sets just the starting value; later changes to it do not move the tick while the
  // dialog is open.
  const [isTicked, setTicked] = useState(props.notifyCustomer ?? false);
  const isBlocker = type === EVENT_TYPE.Blocker;
  const blockerDesc = hasRecurrenceRule(rrule) ? "DeleteRepeatingBlockerDesc" : "DeleteBlockerDesc";

  async function remove() {
    // A blocker shows no box, yet `isTicked` may have started as true from the prop, so the type
    // is checked here as well.
    const notifyCustomer = isTicked && !isBlocker;
    try {
      // The ids follow the spread so that they replace optional fields with plain strings.
      const visit = { ...booking, bookingId, businessId, branchId };
      const cancelled = await cancelBooking({ ...visit, notifyCustomer });
      onBookingDeletedCallback?.(cancelled);
    } catch (failure) {
      logger.error("Error deleting booking:", failure);
      // Thrown on because `TwoAnswersDialog` closes when the promise resolves. Swallowed here, a
      // failure would look like a finished deletion.
      throw failure;
    }
  }
  // "Cancel" answers `false`, so `remove` is skipped and the dialog closes. "Delete" returns its
  // promise, which keeps the dialog busy until the mutation settles.
  return (
    <TwoAnswersDialog
      isOpen
      setIsOpen={setOpen}
      onOptionClicked={(proceeds) => proceeds && remove()}
      header={t("DeleteFieldWithIdd", { field: t(isBlocker ? "blocker" : "appointment"), id: bookingId })}
      no={{ answer: false, label: t("Cancel") }}
      yes={{
        answer: true,
        label: t("Delete"),
        color: "danger",
        isDisabled: !(bookingId && businessId && branchId),
      }}
    >
      <Text>
        {t(isBlocker ? blockerDesc : "DeleteBookingDesc")}{" "}
        {Boolean(booking?.payments?.length) && t("NotifyCustomerMessageRejectDesc")}
      </Text>
      {!isBlocker && (
        <Checkbox isSelected={isTicked} onChange={setTicked}>
          {t("NotifyCustomer")}
        </Checkbox>
      )}
    </TwoAnswersDialog>
  );
}
