import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { formatPaymentId } from "../../records/paymentTexts.ts";
import { ConfirmPaymentRemovalDialog } from "../../widgets/ConfirmPaymentRemovalDialog.tsx";
import { usePaymentDetailsStore } from "./usePaymentDetails.ts";

const DONE = {
  void: { title: "PaymentVoided", text: "PaymentVoidedSuccessfully" },
  delete: { title: "PaymentDeleted", text: "PaymentDeletedSuccessfully" },
} as const;

/** Voids or deletes the page's payment. After a deletion it leads to the list. */
export function PaymentRemovalDialog({ payment }: { payment: Payment }) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { deletionModal, setDeletionModal } = usePaymentDetailsStore((state) => state);
  // The payment's own page gives way as soon as it is deleted, so the address tells whether the person is still here.
  const { pathname } = window.location;
  return (
    <ConfirmPaymentRemovalDialog
      operation={deletionModal}
      payments={[payment]}
      onClose={() => setDeletionModal(null)}
      describeSuccess={(operation) => ({
        title: t(DONE[operation].title),
        children: t(DONE[operation].text, { paymentId: formatPaymentId(payment.paymentId) }),
      })}
      onDeleted={() => {
        if (window.location.pathname === pathname) void navigate(ROUTES.PAYMENTS);
      }}
    />
  );
}
