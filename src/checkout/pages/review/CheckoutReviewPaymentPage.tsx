/*
 * Lays out the wide-screen step in which a sale is checked and paid. The left panel shows the
 * customer, cart lines, discounts, reward points, totals and payments made; the right one offers
 * the payment methods with the actions at its foot. The panels exchange no props: both work on the
 * checkout store, so a payment added on the right shows up in the summary on the left. The
 * announcement and the payment dialogs sit outside both panels.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { SplitPanel } from "../../../design-system/frames/SplitPanel.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { CHECKOUT_SPLIT_LAYOUTS } from "../../records/CHECKOUT_SPLIT_LAYOUTS.ts";
import { getSpentPoints } from "../../records/payment/storedValueUse.ts";
import { CheckoutSettingsDropdown } from "../CheckoutSettingsDropdown.tsx";
import { CartAnnouncement } from "../cart/CartAnnouncement.tsx";
import { CartCustomerCard } from "../cart/CartCustomerCard.tsx";
import { CartItemList } from "../cart/CartItemList.tsx";
import { DiscountProgramList } from "../cart/DiscountProgramList.tsx";
import { PaymentActionsCard } from "../payment/PaymentActionsCard.tsx";
import { PaymentModalHost } from "../payment/PaymentModalHost.tsx";
import { PaymentPanel } from "../payment/PaymentPanel.tsx";
import { SummaryRow } from "../payment/SummaryRow.tsx";
import { isCartLocked } from "../store/CheckoutData.ts";
import { useCheckoutStore } from "../store/useCheckoutStore.ts";
import { PaymentsSummaryCard } from "./PaymentsSummaryCard.tsx";
import { ReviewCartSummary } from "./ReviewCartSummary.tsx";
import styles from "./review.module.css";

/** The bill on one side, the ways to pay it on the other. */
export function CheckoutReviewPaymentPage() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  // While the cart is locked the left column is inert: it stays readable but takes no clicks or
  // focus, so lines, discounts and payments cannot be changed there. The right panel is left out
  // of this, as the payment controls live in it, and so is the header.
  const isLocked = useCheckoutStore(isCartLocked);
  return (
    <PageLayout
      href={ROUTES.CHECKOUT_REVIEW_PAYMENT}
      headerSlot={
        <PageHeader
          title={t("Review")}
          onNavigateBack={() => void navigate(ROUTES.CHECKOUT_MENU)}
          controlsSlot={<CheckoutSettingsDropdown />}
        />
      }
    >
      <SplitPanel
        {...CHECKOUT_SPLIT_LAYOUTS.reviewPayment}
        leftPanel={
          <div className={styles.column} inert={isLocked}>
            <div className={styles.scroller}>
              <CartCustomerCard />
              <div className={styles.lines}>
                <CartItemList showButton />
              </div>
              <DiscountProgramList />
              <RewardPointsCard />
              <ReviewCartSummary />
            </div>
            <div className={styles.payments}>
              <PaymentsSummaryCard />
            </div>
          </div>
        }
        rightPanel={
          <div className={styles.column}>
            <div className={styles.scroller}>
              <PaymentPanel />
            </div>
            <div className={styles.foot}>
              <PaymentActionsCard />
            </div>
          </div>
        }
      />
      <CartAnnouncement />
      <PaymentModalHost />
    </PageLayout>
  );
}

/**
 * Shows the points the sale earns and those it spends. The two figures have different origins: the
 * earned points are read from the evaluated cart, the spent ones are worked out from the cart
 * itself.
 */
function RewardPointsCard() {
  const { t } = useTranslation();
  const cart = useCheckoutStore((state) => state.currentCart);
  // Points belong to a customer, so a sale without a customer id gets no card at all. With a
  // customer, a missing earned figure counts as 0.
  if (!cart.customer?.customerId) return null;
  return (
    <div className={styles.card}>
      <SummaryRow label={t("RewardPtsCollected")} value={cart.evaluatedCart.rewardPtsCollected ?? 0} />
      <SummaryRow label={t("RewardPtsSpent")} value={getSpentPoints(cart)} />
    </div>
  );
}
