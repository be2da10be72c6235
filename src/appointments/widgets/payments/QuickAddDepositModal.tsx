/*
 * Takes a deposit for a booking in a dialog of its own: guest, payment method, amount and note.
 * Pressing save validates the form, builds a payment from it and hands that to addDeposit with the
 * booking as the dialog last knew it. On success the host gets the result and the dialog closes;
 * on failure it stays open with its entries and a banner, ready for another try. One draft id and
 * a ref against double presses span all tries of one opening.
 */
import { useMutation, useQueryClient } from "@tanstack/react-query";
import { useRef, useState } from "react";
import { useController, useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { PAYMENT_METHOD } from "../../../../contracts/payments.ts";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import { getAvailablePaymentMethods } from "../../../checkout/records/paymentMethods.ts";
import { usePosSettings } from "../../../checkout/records/usePosSettings.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { MobilePaddingDialog } from "../../../design-system/display/formHelpers/MobilePaddingDialog.tsx";
import { TextAreaField } from "../../../design-system/fields/TextAreaField.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { NumberField } from "../../../design-system/numbers/NumberField.tsx";
import { LARGEST_AMOUNT } from "../../../design-system/numbers/numberTexts.ts";
import { Overlay } from "../../../design-system/overlays/Overlay.tsx";
import { Select } from "../../../design-system/selects/Select.tsx";
import { FailureBanner } from "../../../design-system/toasts/FailureBanner.tsx";
import { Toast } from "../../../design-system/toasts/Toast.tsx";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import { useNamePaymentMethod } from "../../../payments/records/useNamePaymentMethod.ts";
import { addDeposit, BookingChanged } from "../../records/addDeposit.ts";
import {
  buildBookingDepositPayment,
  type DepositFormValues,
} from "../../records/buildBookingDepositPayment.ts";
import type { BookingDialogProps } from "../dialogs/BookingDialogProps.ts";

export interface QuickAddDepositModalProps extends BookingDialogProps {
  /**
   * With null nothing is drawn, whatever isOpen says.
   */
  booking: Booking | null;
  /** Gets the booking with its new deposit. */
  onDepositCreated?: (answer: { payment: Payment; booking: Booking }) => void;
}

/**
 * The guest is an index into the booking's customers, so 0 is the first of them. The payment mode
 * starts as null, which the required rule refuses until one is chosen.
 */
const EMPTY: DepositFormValues = { guest: 0, paymentMode: null, depositAmount: 0, note: "" };

/** Records money for a booking without a sale. It closes only once that has worked. */
export const QuickAddDepositModal = ({ booking, ...props }: QuickAddDepositModalProps) =>
  props.isOpen && booking && <OpenDialog {...props} booking={booking} />;

/**
 * Mounted only while the dialog is open, so every opening starts with an empty form, a new draft
 * id and the booking as it is then.
 */
function OpenDialog({
  booking,
  setOpen,
  onDepositCreated,
}: QuickAddDepositModalProps & { booking: Booking }) {
  const { t } = useTranslation();
  const queryClient = useQueryClient();
  const { business, currUser: user } = useAppContext();
  const currentBranchId = useAppStore((state) => state.currBranch?.branchId);
  const { customPaymentMethods } = usePosSettings().posSettings ?? {};
  // A redemption takes no money, so there is nothing to come off a later bill.
  const methods = getAvailablePaymentMethods({ customPaymentMethods, hasCustomer: true }).filter(
    ({ referenceId }) => referenceId !== PAYMENT_METHOD.REDEMPTION,
  );
  // Turns a method's reference id into the label of the select; the id itself is what the form
  // keeps.
  const nameMethod = useNamePaymentMethod();
  const currency = useBusinessCurrency();
  const { timeZone } = useTimeZone();
  // Made once per opening, so another try after a failure carries the same id as the first, and
  // closing and opening again gives a new one.
  const [draftId] = useState(() => createRandomId());
  // What arrives behind the open dialog has not been seen.
  const [knownBooking, setKnownBooking] = useState(booking);
  // Kept as they were at opening, because the form stores only a position. If the customers
  // changed behind the dialog, index 1 could otherwise come to mean another person than the one
  // selected.
  const [guests] = useState(() => booking.customers ?? []);

  const { control, handleSubmit } = useForm({ defaultValues: EMPTY });
  const guest = useController({ control, name: "guest" });
  const method = useController({ control, name: "paymentMode", rules: { required: t("RequiredField") } });
  // handleSubmit calls its callback for a valid form only, so an amount below 0 or above
  // LARGEST_AMOUNT never reaches the mutation; the message shows at the field.
  const amount = useController({
    control,
    name: "depositAmount",
    rules: {
      min: { value: 0, message: t("AmountBelowZero") },
      max: { value: LARGEST_AMOUNT, message: t("AmountTooLarge") },
    },
  });
  const note = useController({ control, name: "note" });

  const save = useMutation({
    mutationFn(form: DepositFormValues) {
      // The booking's own branch goes first; the session's branch only fills in for a booking
      // without one.
      const branchId = booking.branchId ?? currentBranchId;
      // Undefined for a booking without customers, as index 0 then finds nothing.
      const customer = guests[form.guest];
      const payment =
        branchId && buildBookingDepositPayment({ form, booking, customer, business, branchId, user });
      // Throwing inside the mutation makes it fail like a refused request: onError runs and the
      // banner shows the error.
      if (!payment)
        throw new Error("Cannot create deposit: branchId is missing from both currBranch and booking");
      // This is knownBooking and not the prop, which may have been renewed while the dialog was
      // open.
      return addDeposit(queryClient, { booking: knownBooking, payment, timeZone, draftId });
    },
    // The host hears of the deposit before the dialog goes. The isSaving ref stays set, so no
    // further press can save again while it closes.
    onSuccess(created) {
      onDepositCreated?.(created);
      setOpen(false);
    },
    // If the booking had changed, the version that came with the failure becomes the known one,
    // and the next press goes by that. Any failure releases the ref, or the save button would do
    // nothing from then on. The ref is declared further down, but exists by the time this runs.
    onError(failure) {
      if (failure instanceof BookingChanged) setKnownBooking(failure.booking);
      isSaving.current = false;
    },
  });
  // The button turns busy only once the form has been checked, which leaves time for a second press.
  const isSaving = useRef(false);
  // Validation is asynchronous, so two quick presses can both get this far before isPending is
  // drawn. The first sets the ref at once, and the second finds it set and returns. State would
  // not do here, as it changes only with the next render.
  const submit = handleSubmit((form) => {
    if (isSaving.current) return;
    isSaving.current = true;
    save.mutate(form);
  });

  // While the save is pending, a request to close is ignored and Cancel is disabled, so the
  // outcome still finds the dialog open. The guest select appears only for two or more customers;
  // with one, index 0 stands.
  return (
    <Overlay
      isOpen
      setOpen={(isOpen) => save.isPending || setOpen(isOpen)}
      header={t("CreateNewField", { field: t("Deposit") })}
      containerStyle={{ maxWidth: 520 }}
      cancelAction={{ label: t("Cancel"), isDisabled: save.isPending }}
      doneAction={{ label: t("Save"), isLoading: save.isPending, onPress: () => void submit() }}
    >
      <MobilePaddingDialog>
        <Stack $size="S_200">
          <Toast toastId="deposit" variant="banner" color="brand" iconName="info" hideClose>
            {t("QuickAddDepositWarning")}
          </Toast>
          {guests.length > 1 && (
            <Select
              isRequired
              label={t("Customer")}
              items={guests.map(({ name }, value) => ({ value, label: name || t("Guest") }))}
              inputRef={guest.field.ref}
              selectedKey={guest.field.value}
              onSelectionChange={guest.field.onChange}
            />
          )}
          <Select
            isRequired
            label={t("PaymentMethod")}
            placeholder={t("SelectOne")}
            items={methods.map(({ referenceId: value }) => ({
              value,
              label: nameMethod({ paymentMethod: value }),
            }))}
            inputRef={method.field.ref}
            selectedKey={method.field.value}
            onSelectionChange={method.field.onChange}
            errorMessage={method.fieldState.error?.message}
          />
          <NumberField
            isRequired
            fullWidth
            label={t("Amount")}
            placeholder="1"
            currency={currency}
            ref={amount.field.ref}
            value={amount.field.value}
            onChange={amount.field.onChange}
            errorMessage={amount.fieldState.error?.message}
          />
          <TextAreaField
            optional
            fullWidth
            label={t("Note")}
            value={note.field.value}
            onChange={note.field.onChange}
          />
          <FailureBanner failure={save.error} />
        </Stack>
      </MobilePaddingDialog>
    </Overlay>
  );
}
