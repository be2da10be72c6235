/*
 * Shows the phone's review step: customer, lines, discounts, totals and payments, stacked in one
 * column. The dock offers two ways on, saving the cart for later or going to the payment step. No
 * sale data is passed along on that route; the next page reads the same store.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { CartCustomerCard } from "../cart/CartCustomerCard.tsx";
import { CartItemList } from "../cart/CartItemList.tsx";
import { DiscountProgramList } from "../cart/DiscountProgramList.tsx";
import { useCartShelving } from "../useDrafts.ts";
import { PaymentsSummaryCard } from "./PaymentsSummaryCard.tsx";
import { PhoneSalePage } from "./PhoneSalePage.tsx";
import { ReviewCartSummary } from "./ReviewCartSummary.tsx";
import styles from "./review.module.css";

export function MobileCheckoutReviewPage() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  // The promise from shelfCart is discarded at the button, so progress is visible through
  // isShelving alone. Both come from one hook, which keeps the button's loading state tied to the
  // save it starts.
  const { shelfCart, isShelving } = useCartShelving();
  return (
    <PhoneSalePage
      href={ROUTES.CHECKOUT_REVIEW}
      backHref={ROUTES.CHECKOUT_MENU}
      title={t("OrderDetails")}
      dock={
        <div className={styles.buttons}>
          <Button iconName="save" $isLoading={isShelving} onPress={() => void shelfCart()}>
            {t("Save")}
          </Button>
          <SolidButton
            $color="brand"
            $expand
            iconName="forward"
            iconPlacement="right"
            onPress={() => void navigate(ROUTES.CHECKOUT_PAYMENT)}
          >
            {t("SelectPayment")}
          </SolidButton>
        </div>
      }
    >
      <CartCustomerCard />
      <div>
        <CartItemList showButton />
      </div>
      <DiscountProgramList />
      <ReviewCartSummary />
      <PaymentsSummaryCard />
    </PhoneSalePage>
  );
}
