import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { SplitPanel } from "../../../design-system/frames/SplitPanel.tsx";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { CHECKOUT_SPLIT_LAYOUTS } from "../../records/CHECKOUT_SPLIT_LAYOUTS.ts";
import { CheckoutModalHost } from "../CheckoutModalHost.tsx";
import { CartAnnouncement } from "../cart/CartAnnouncement.tsx";
import { CartCustomerCard } from "../cart/CartCustomerCard.tsx";
import { CartItemList } from "../cart/CartItemList.tsx";
import { CheckoutHeaderCards } from "../cart/CheckoutHeaderCards.tsx";
import { DiscountProgramList } from "../cart/DiscountProgramList.tsx";
import { useCheckoutStore } from "../store/useCheckoutStore.ts";
import { useCartShelving } from "../useDrafts.ts";
import { MenuCatalogue } from "./MenuCatalogue.tsx";
import { MenuHeader } from "./MenuHeader.tsx";
import styles from "./menu.module.css";
import { useMenuDeeplinks } from "./useMenuDeeplinks.ts";

/** The tiles on one side and the cart on the other. */
export function CheckoutMenuPage() {
  useMenuDeeplinks();
  return (
    <PageLayout href={ROUTES.CHECKOUT_MENU} headerSlot={<MenuHeader />}>
      <SplitPanel
        {...CHECKOUT_SPLIT_LAYOUTS.menu}
        leftPanel={<MenuCatalogue />}
        rightPanel={
          <div className={styles.cart}>
            <div className={styles.cartContent}>
              <CheckoutHeaderCards />
              <CartCustomerCard />
              <CartItemList />
              <DiscountProgramList />
            </div>
            <MenuFooter />
          </div>
        }
      />
      <CartAnnouncement />
      <CheckoutModalHost />
    </PageLayout>
  );
}

function MenuFooter() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const currency = useBusinessCurrency();
  const { shelfCart, isShelving } = useCartShelving();
  const payable = useCheckoutStore((state) => state.currentCart.evaluatedCart.totalPayableAmount);
  return (
    <div className={styles.footer}>
      <Button $size="large" $isLoading={isShelving} onPress={() => void shelfCart()}>
        {t("SaveForLater")}
      </Button>
      <SolidButton
        $size="large"
        $color="brand"
        $expand
        onPress={() => void navigate(ROUTES.CHECKOUT_REVIEW_PAYMENT)}
      >
        {t("ContinueCheckout", { amount: formatMoney(payable, currency) })}
      </SolidButton>
    </div>
  );
}
