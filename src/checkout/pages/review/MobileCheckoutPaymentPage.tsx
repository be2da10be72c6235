/*
 * Shows the phone's payment step, with what is already paid above the ways to pay and the payment
 * actions in the dock; going back leads to the review step, and the shared frame supplies the
 * dialogs.
 */
import { useTranslation } from "react-i18next";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { PaymentActionsCard } from "../payment/PaymentActionsCard.tsx";
import { PaymentPanel } from "../payment/PaymentPanel.tsx";
import { PaymentsSummaryCard } from "./PaymentsSummaryCard.tsx";
import { PhoneSalePage } from "./PhoneSalePage.tsx";

export function MobileCheckoutPaymentPage() {
  const { t } = useTranslation();
  return (
    <PhoneSalePage
      href={ROUTES.CHECKOUT_PAYMENT}
      backHref={ROUTES.CHECKOUT_REVIEW}
      title={t("Payment")}
      dock={<PaymentActionsCard mobile />}
    >
      <PaymentsSummaryCard />
      <PaymentPanel />
    </PhoneSalePage>
  );
}
