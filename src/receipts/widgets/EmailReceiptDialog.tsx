/*
 * Asks for an e-mail address and has the services send a payment's receipt to it. The form exists
 * only while the dialog is open, so its text, complaint and failure are gone after closing. The
 * done button and the form's submit run the same function: success reports the address and closes
 * the dialog, while a failure leaves it open with the typed text for another try.
 */
import { useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { isEmailAddress } from "../../../rules/isEmailAddress.ts";
import { logger } from "../../core/logging/logger.ts";
import { isAnswerLost } from "../../core/services/lostAnswers.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { MobilePaddingDialog } from "../../design-system/display/formHelpers/MobilePaddingDialog.tsx";
import { TextField } from "../../design-system/fields/TextField.tsx";
import { SubmitForm } from "../../design-system/forms/SubmitForm.tsx";
import { Overlay } from "../../design-system/overlays/Overlay.tsx";
import { FailureBanner } from "../../design-system/toasts/FailureBanner.tsx";
import { callEmailPaymentReceipt } from "../../payments/records/paymentCalls.ts";

interface EmailReceiptValues {
  emailAddress: string;
  paymentId?: string | undefined;
  businessId?: string | undefined;
  branchId?: string | undefined;
}

export interface EmailReceiptDialogProps {
  isOpen: boolean;
  setOpen: (isOpen: boolean) => void;
  initialValues: EmailReceiptValues;
  onSuccess: (values: EmailReceiptValues) => void;
}

/** Closes once the services have taken the mail, and begins anew each time that it opens. */
export const EmailReceiptDialog = (props: EmailReceiptDialogProps) =>
  props.isOpen && <OpenDialog {...props} />;

function OpenDialog({ setOpen, initialValues, onSuccess }: EmailReceiptDialogProps) {
  const { t } = useTranslation();
  const { business } = useAppContext();
  // The business of the session steps in only if the initial values leave theirs undefined.
  const { paymentId, businessId = business?.businessId } = initialValues;
  const [emailAddress, setEmailAddress] = useState(initialValues.emailAddress);
  // An address filled in beforehand is judged at once. An empty field gets no complaint until a
  // send is tried, since leaving it empty does not count as touching it.
  const [isTouched, setTouched] = useState(emailAddress !== "");
  const [isSending, setSending] = useState(false);
  const [failure, setFailure] = useState<unknown>();
  // Two presses can fall between two drawings.
  const isBusy = useRef(false);
  const isValid = isEmailAddress(emailAddress);
  const complaint = t(emailAddress ? "EmailAddressInvalid" : "EmailAddressRequired");

  async function send() {
    // Comes before the checks, so that a refused send still shows what is wrong with the address.
    setTouched(true);
    // Submitting the form does not go through the done button, so what disables the button is
    // checked again here.
    if (isBusy.current || !isValid || !paymentId || !businessId) return;
    isBusy.current = true;
    setSending(true);
    // Takes away the banner of the last try, which would otherwise stand there while the new one
    // runs.
    setFailure(undefined);
    try {
      await callEmailPaymentReceipt({ businessId, paymentId, emails: emailAddress });
      // Passes on the initial values with the address that was really used; a business taken from
      // the session is not added.
      onSuccess({ ...initialValues, emailAddress });
      setOpen(false);
    } catch (reason) {
      // The dialog stays open from here on, as setOpen(false) is reached only after a success.
      logger.error("Failed to e-mail the receipt", reason);
      // Nothing can be read to learn whether it went, so sending again is the person's choice.
      setFailure(isAnswerLost(reason) ? new Error(t("ReceiptMayHaveBeenSent")) : reason);
    } finally {
      // Released after a failure as well, or no second try would get past the check at the top.
      isBusy.current = false;
      setSending(false);
    }
  }

  return (
    <Overlay
      isOpen
      setOpen={setOpen}
      header={t("EmailReceipt")}
      drawerHeight={0.6}
      isDismissable={!isSending}
      cancelAction={{ label: t("Cancel"), isDisabled: isSending }}
      doneAction={{
        label: t("Save"),
        isDisabled: !isValid || !paymentId,
        isLoading: isSending,
        // The promise can be dropped because send catches a failed call itself and shows it in the
        // banner.
        onPress: () => void send(),
      }}
    >
      <MobilePaddingDialog>
        <SubmitForm onSubmit={() => void send()}>
          <TextField
            isRequired
            autoFocus
            name="emailAddress"
            type="email"
            autoComplete="off"
            label={t("EmailAddress")}
            placeholder="name@example.com"
            value={emailAddress}
            onChange={(typed) => setEmailAddress(typed.trim())}
            onBlur={() => setTouched(isTouched || emailAddress !== "")}
            errorMessage={isTouched && !isValid ? complaint : undefined}
          />
          <FailureBanner failure={failure} />
        </SubmitForm>
      </MobilePaddingDialog>
    </Overlay>
  );
}
