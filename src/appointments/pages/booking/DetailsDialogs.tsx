import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { BOOKING_OPERATION } from "../../../../contracts/bookings.ts";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { loadDialog } from "../../../design-system/overlays/loadDialog.tsx";
import { createFailureToast } from "../../../design-system/toasts/createFailureToast.ts";
import { listBookingContacts } from "../../records/listBookingContacts.ts";
import { useBookingMutations } from "../../records/useBookingMutations.ts";
import { ContactCustomerModal } from "../../widgets/dialogs/ContactCustomerModal.tsx";
import { DeleteBookingModal } from "../../widgets/dialogs/DeleteBookingModal.tsx";
import { MerchantDecisionNotifyModal } from "../../widgets/dialogs/MerchantDecisionNotifyModal.tsx";
import type { NotifyAnswer } from "../../widgets/dialogs/NotifyCustomerModal.tsx";
import { useBookingForm } from "../../widgets/form/useBookingForm.ts";

export type DetailsDialog = "share" | "delete" | "contact" | "merchantApprove" | "merchantReject";

export interface DetailsDialogsProps {
  booking: Booking;
  /** The one that is open. */
  dialog: DetailsDialog;
  onClose: () => void;
}

const ShareBookingModal = loadDialog(
  async () => (await import("../../widgets/share/ShareBookingModal.tsx")).ShareBookingModal,
);

export function DetailsDialogs({ booking, dialog, onClose }: DetailsDialogsProps) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { getValues } = useBookingForm();
  const shown = { isOpen: true, setOpen: onClose };
  switch (dialog) {
    case "share":
      return <ShareBookingModal {...shown} selectedBooking={booking} />;
    case "contact":
      return <ContactCustomerModal {...shown} customers={listBookingContacts(getValues(), t)} />;
    case "delete":
      return (
        <DeleteBookingModal
          {...shown}
          selectedBooking={booking}
          onBookingDeletedCallback={() => void navigate(ROUTES.APPOINTMENTS_TABLE)}
        />
      );
    default:
      return <Decision booking={booking} accepts={dialog === "merchantApprove"} onClose={onClose} />;
  }
}

function Decision({ booking, accepts, onClose }: Omit<DetailsDialogsProps, "dialog"> & { accepts: boolean }) {
  const { businessId = "", bookingId } = booking;
  const { t } = useTranslation();
  const currentBranchId = useAppStore((state) => state.currBranch?.branchId);
  const branchId = booking.branchId || currentBranchId || "";
  const addToast = useAppStore((state) => state.addGlobalToast);
  const { confirmBooking, rejectBooking } = useBookingMutations();

  async function decide(answer: NotifyAnswer) {
    const write = accepts ? confirmBooking : rejectBooking;
    try {
      await write({ businessId, branchId, bookingId, notifyCustomer: answer === "notify" });
    } catch (failure) {
      addToast(
        createFailureToast(failure, { title: t(accepts ? "BookingConfirmFailed" : "BookingRejectFailed") }),
      );
      throw failure;
    }
    addToast({
      toastId: createRandomId(),
      color: "success",
      title: t(accepts ? "BookingConfirmed" : "BookingRejected"),
      children: t(accepts ? "BookingConfirmedDesc" : "BookingRejectedDesc", { bookingId }),
    });
  }
  return (
    <MerchantDecisionNotifyModal
      isOpen
      setIsOpen={onClose}
      action={accepts ? BOOKING_OPERATION.MERCHANT_CONFIRM : BOOKING_OPERATION.MERCHAT_REJECT}
      onOptionClicked={decide}
    />
  );
}
