import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { useAppStore } from "../../core/session/AppContext.ts";
import { ActionItem } from "../../design-system/display/actions/ActionItem.tsx";
import { Drawer } from "../../design-system/overlays/Drawer.tsx";
import { DrawerMobileContent } from "../../design-system/overlays/DrawerMobileContent.tsx";
import type { ShellOverlayProps } from "../frame/overlays/ShellOverlays.ts";
import { QUICK_ADD_ACTIONS } from "./QUICK_ADD_ACTIONS.ts";

const DESTINATIONS = {
  addBooking: ROUTES.APPOINTMENTS_CREATE,
  addCustomer: ROUTES.CUSTOMER_CREATE,
  addCheckout: ROUTES.CHECKOUT,
};

export function QuickAddDrawer(props: ShellOverlayProps) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const setMenuOpen = useAppStore((state) => state.onIsBottomNavOpenUpdated);
  return (
    <Drawer {...props} header={t("QuickActions")} drawerHeight={0.7}>
      <DrawerMobileContent>
        {QUICK_ADD_ACTIONS.map(({ value, i18nLabel, iconName }) => (
          <ActionItem
            key={value}
            iconName={iconName}
            title={t(i18nLabel)}
            onClick={() => {
              void navigate(DESTINATIONS[value]);
              setMenuOpen(false);
              props.setOpen(false);
            }}
          />
        ))}
      </DrawerMobileContent>
    </Drawer>
  );
}
