import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useGlobalToasts } from "../../../shell/frame/useGlobalToasts.ts";
import { formatPaymentId } from "../../records/paymentTexts.ts";
import type { PaymentOutcomes, PaymentRemoval } from "../../records/usePaymentWrites.ts";
import { ConfirmPaymentRemovalDialog } from "../../widgets/ConfirmPaymentRemovalDialog.tsx";
import { createRemovalFailureToast, REMOVAL_TOAST_ID } from "../../widgets/createRemovalFailureToast.ts";
import { usePaymentDetailsStore } from "./usePaymentDetails.ts";

const DONE = {
  void: { title: "PaymentVoided", text: "PaymentVoidedSuccessfully" },
  delete: { title: "PaymentDeleted", text: "PaymentDeletedSuccessfully" },
} as const;

/** Voids or deletes the page's payment. After a deletion it leads to the list. */
export function PaymentRemovalDialog({ payment }: { payment: Payment }) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { addToast, removeToast } = useGlobalToasts();
  const { deletionModal, setDeletionModal } = usePaymentDetailsStore((state) => state);
  // The payment's own page gives way as soon as it is deleted, so the address tells whether the person is still here.
  const { pathname } = window.location;

  function report(operation: PaymentRemoval, { failed }: PaymentOutcomes) {
    removeToast(REMOVAL_TOAST_ID);
    if (failed.length > 0) return addToast(createRemovalFailureToast(operation, failed));
    addToast({
      toastId: REMOVAL_TOAST_ID,
      color: "success",
      iconName: "successful",
      title: t(DONE[operation].title),
      children: t(DONE[operation].text, { paymentId: formatPaymentId(payment.paymentId) }),
      dismissOnRouteChange: false,
    });
    if (operation === "delete" && window.location.pathname === pathname) void navigate(ROUTES.PAYMENTS);
  }

  return (
    <ConfirmPaymentRemovalDialog
      operation={deletionModal}
      payments={[payment]}
      onClose={() => setDeletionModal(null)}
      onFinished={report}
    />
  );
}
