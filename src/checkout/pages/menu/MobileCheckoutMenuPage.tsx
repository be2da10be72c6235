/*
 * Lays out the sale's menu for a phone, with the customer and other header cards above the tiles
 * and a dock that leads on to the review page. The page keeps no cart of its own: the dock reads
 * the checkout store and shows itself once the cart there has a line.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { ActionDock } from "../../../design-system/docks/ActionDock.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { CheckoutModalHost } from "../CheckoutModalHost.tsx";
import { CartAnnouncement } from "../cart/CartAnnouncement.tsx";
import { CheckoutHeaderCards } from "../cart/CheckoutHeaderCards.tsx";
import { useCheckoutStore } from "../store/useCheckoutStore.ts";
import { MenuCatalogue } from "./MenuCatalogue.tsx";
import { MenuHeader } from "./MenuHeader.tsx";
import styles from "./menu.module.css";
import { useMenuDeeplinks } from "./useMenuDeeplinks.ts";

/** The tiles alone: a phone shows the cart on the review page. */
export function MobileCheckoutMenuPage() {
  // Called here too, so that an address naming a customer, a booking or a payment to copy also
  // starts its sale on a phone.
  useMenuDeeplinks();
  return (
    <PageLayout href={ROUTES.CHECKOUT_MENU} headerSlot={<MenuHeader />}>
      <div className={styles.saleCells}>
        <CheckoutHeaderCards includeCustomer />
      </div>
      <MenuCatalogue isPhone />
      <MobileMenuDock />
      <CartAnnouncement />
      <CheckoutModalHost />
    </PageLayout>
  );
}

function MobileMenuDock() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  // Counts lines, not units: one treatment with a quantity of 2 still reads as 1 item selected.
  const count = useCheckoutStore((state) => state.currentCart.items.length);
  return (
    <ActionDock
      isVisible={count > 0}
      actions={
        <SolidButton
          $size="small"
          $color="brand"
          iconName="forward"
          iconPlacement="right"
          onPress={() => void navigate(ROUTES.CHECKOUT_REVIEW)}
        >
          {t("ReviewCart")}
        </SolidButton>
      }
    >
      {t("NItemsSelected", { count })}
    </ActionDock>
  );
}
