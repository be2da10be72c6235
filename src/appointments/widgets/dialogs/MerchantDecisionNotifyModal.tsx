/*
 * Asks whether the customer should be notified when the merchant confirms or rejects a booking. It
 * picks the words by `action` and leaves the open state, the waiting and the failures to
 * `TwoAnswersDialog`. Carrying out the decision is up to the caller's `onOptionClicked`.
 */
import { useTranslation } from "react-i18next";
import { BOOKING_OPERATION } from "../../../../contracts/bookings.ts";
import { Toast } from "../../../design-system/toasts/Toast.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import type { NotifyAnswer } from "./NotifyCustomerModal.tsx";
import { type QuestionProps, TwoAnswersDialog } from "./TwoAnswersDialog.tsx";

export interface MerchantDecisionNotifyModalProps extends QuestionProps<NotifyAnswer> {
  action: typeof BOOKING_OPERATION.MERCHANT_CONFIRM | typeof BOOKING_OPERATION.MERCHAT_REJECT;
}

/** Before a booking that waits for approval is accepted or rejected. */
export function MerchantDecisionNotifyModal({ action, ...question }: MerchantDecisionNotifyModalProps) {
  const { t } = useTranslation();
  const accepts = action === BOOKING_OPERATION.MERCHANT_CONFIRM;
  // The two answers differ in the notice alone. Backing out means closing the dialog, which calls
  // no handler.
  return (
    <TwoAnswersDialog
      {...question}
      header={t(accepts ? "ConfirmBooking" : "RejectBooking")}
      no={{ answer: "nonotify", label: t("NoNotify") }}
      yes={{ answer: "notify", label: t("Notify") }}
    >
      <Text>{t(accepts ? "YouAreConfirmingBooking" : "YouAreRejectingBooking")}</Text>
      <Toast toastId="decision" variant="banner" color="brand" iconName="info" hideClose>
        {t(accepts ? "NotifyCustomerMessageConfirmDesc" : "NotifyCustomerMessageRejectDesc")}
      </Toast>
    </TwoAnswersDialog>
  );
}
