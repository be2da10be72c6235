/*
 * Shows the payments related to a booking in an overlay, with the deposit and checkout buttons in
 * its footer. It passes no isEdited to PaymentActions, so those buttons are never held back for
 * unsaved edits. Going to the checkout closes the overlay first, through onLeave.
 */
import { useTranslation } from "react-i18next";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import { MobilePaddingDialog } from "../../../design-system/display/formHelpers/MobilePaddingDialog.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { FooterButtonsGroup } from "../../../design-system/overlays/FooterButtonsGroup.tsx";
import { Overlay } from "../../../design-system/overlays/Overlay.tsx";
import type { BookingDialogProps } from "../dialogs/BookingDialogProps.ts";
import { PaymentActions, type PaymentActionsProps } from "./PaymentActions.tsx";
import { RelatedPayments } from "./RelatedPayments.tsx";

export interface BookingPaymentsModalProps
  extends BookingDialogProps,
    Pick<PaymentActionsProps, "onBookingUpdated"> {
  /**
   * The host may render the dialog before it has a booking; nothing is drawn until then, even if
   * isOpen is set.
   */
  booking: Booking | null | undefined;
}

export function BookingPaymentsModal({
  booking,
  isOpen,
  setOpen,
  onBookingUpdated,
}: BookingPaymentsModalProps) {
  const { t } = useTranslation();
  // This has to stay below the hook, since React needs the same hooks on every render.
  if (!booking) return null;
  return (
    <Overlay
      isOpen={isOpen}
      setOpen={setOpen}
      header={t("RelatedFieldd", { field: t("Payments") })}
      containerStyle={{ maxWidth: 520 }}
      footer={
        <FooterButtonsGroup>
          <PaymentActions
            booking={booking}
            onBookingUpdated={onBookingUpdated}
            onLeave={() => setOpen(false)}
          />
        </FooterButtonsGroup>
      }
    >
      <MobilePaddingDialog>
        <Stack>
          <RelatedPayments booking={booking} />
        </Stack>
      </MobilePaddingDialog>
    </Overlay>
  );
}
