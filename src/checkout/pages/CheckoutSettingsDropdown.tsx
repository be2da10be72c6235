import { useTranslation } from "react-i18next";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { IconButton } from "../../design-system/buttons/IconButton.tsx";
import { MenuButton } from "../../design-system/popovers/MenuButton.tsx";
import { openBeside } from "./openBeside.ts";

const SETTINGS_PAGES = [
  { id: "display", i18nLabel: "Display", iconName: "eye", href: ROUTES.SETTINGS_CHECKOUT_DISPLAY },
  {
    id: "menuLayout",
    i18nLabel: "MenuLayout",
    iconName: "tiles",
    href: ROUTES.SETTINGS_CHECKOUT_MENU_LAYOUT,
  },
  { id: "receipt", i18nLabel: "Receipt", iconName: "receipt", href: ROUTES.SETTINGS_CHECKOUT_RECEIPT },
  { id: "charges", i18nLabel: "Charges", iconName: "charges", href: ROUTES.SETTINGS_CHECKOUT_CHARGES },
  {
    id: "paymentMethods",
    i18nLabel: "PaymentMethods",
    iconName: "payment",
    href: ROUTES.SETTINGS_CHECKOUT_PAYMENT_METHODS,
  },
] as const;

export function CheckoutSettingsDropdown() {
  const { t } = useTranslation();
  return (
    <MenuButton
      trigger={<IconButton iconName="settings" extraTouchPadding aria-label={t("CheckoutSettings")} />}
      minWidth={200}
      placement="bottom end"
      items={SETTINGS_PAGES.map(({ href, ...item }) => ({ ...item, onClick: () => openBeside(href) }))}
    />
  );
}
