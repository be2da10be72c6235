/*
 * Offers a deposit dialog and the way to the checkout for a stored booking. Each press first
 * passes through hold from useSaveFirst: with unsaved edits it only brings up the notice, and an
 * unfinished field stops it as well. Otherwise the deposit button opens its dialog over the page,
 * while the checkout button leaves the page.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import { buildTessaroCheckoutLink } from "../../../core/addresses/buildTessaroCheckoutLink.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import type { ButtonSize } from "../../../design-system/buttons/ButtonProps.ts";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { type FormAround, useSaveFirst } from "../form/useSaveFirst.tsx";
import styles from "./payments.module.css";
import { QuickAddDepositModal } from "./QuickAddDepositModal.tsx";

/** Outside a form there is nothing to save first. */
export interface PaymentActionsProps extends Partial<FormAround> {
  booking: Booking;
  size?: ButtonSize;
  /** Gets the booking with its new deposit. The cached lists have it already. */
  onBookingUpdated?: ((booking: Booking) => void) | undefined;
  /** Called before the way to the checkout. */
  onLeave?: () => void;
}

/** The two ways to take money for a booking. */
export function PaymentActions(props: PaymentActionsProps) {
  // While the form around is saving, both buttons are disabled, as the booking they act on is just
  // being replaced. Without a form, isSaving is undefined and they stay enabled.
  const { booking, size, onBookingUpdated, onLeave, isEdited, isSaving: isDisabled } = props;
  const { t } = useTranslation();
  const navigate = useNavigate();
  const [isDepositOpen, setDepositOpen] = useState(false);
  // The ref is handed over whole, because hold reads it at the press and not while drawing.
  const { hold, notice } = useSaveFirst(isEdited);

  // onLeave runs before the navigation, so a dialog around the buttons can close itself first. The
  // checkout finds the booking by the ids in the link.
  function checkOut() {
    onLeave?.();
    void navigate(buildTessaroCheckoutLink({ bookingId: booking.bookingId, branchId: booking.branchId }));
  }
  return (
    <div className={styles.actions}>
      {notice}
      <Button
        $size={size}
        iconName="deposit"
        isDisabled={isDisabled}
        onPress={hold(() => setDepositOpen(true))}
      >
        {t("QuickAddDeposit")}
      </Button>
      <SolidButton
        $size={size}
        $color="brand"
        iconName="checkout"
        isDisabled={isDisabled}
        onPress={hold(checkOut)}
      >
        {t("Checkout")}
      </SolidButton>
      <QuickAddDepositModal
        isOpen={isDepositOpen}
        setOpen={setDepositOpen}
        booking={booking}
        onDepositCreated={(created) => onBookingUpdated?.(created.booking)}
      />
    </div>
  );
}
