import { useTranslation } from "react-i18next";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { CheckoutSettingsDropdown } from "../CheckoutSettingsDropdown.tsx";
import { useCheckoutStore } from "../store/useCheckoutStore.ts";
import { CompletedActionsPanel } from "./CompletedActionsPanel.tsx";
import styles from "./completed.module.css";
import { NoSubmittedPaymentCard } from "./NoSubmittedPaymentCard.tsx";
import { PaymentSuccessCard } from "./PaymentSuccessCard.tsx";

/** The receipt on one side, what can follow the sale on the other. */
export function CheckoutCompletedPage() {
  const { t } = useTranslation();
  const payment = useCheckoutStore((state) => state.currentCart.submittedPayment);
  const sale = payment && { payment };
  return (
    <PageLayout
      href={ROUTES.CHECKOUT_COMPLETED}
      headerSlot={<PageHeader title={t("Completed")} controlsSlot={<CheckoutSettingsDropdown />} />}
    >
      {sale ? (
        <div className={styles.column}>
          <PaymentSuccessCard payment={sale.payment} />
          <CompletedActionsPanel {...sale} />
        </div>
      ) : (
        <NoSubmittedPaymentCard />
      )}
    </PageLayout>
  );
}
