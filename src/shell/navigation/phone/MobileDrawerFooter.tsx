/*
 * Draws the foot of the drawer: the update and migration buttons, the controls, and ways to the
 * quick actions, the notifications and the scanner. It keeps no state of its own. Quick actions
 * and notifications are opened by name through the app store, so what they open is drawn elsewhere
 * and does not depend on this footer.
 */
import { useTranslation } from "react-i18next";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { CountBadge } from "../../../design-system/display/CountBadge.tsx";
import { useNativeQrScan } from "../../../devices/records/scan/useNativeQrScan.ts";
import { CompleteMigrationButton } from "../../header/controls/CompleteMigrationButton.tsx";
import { useQuickAddActions } from "../../overlays/useQuickAddActions.ts";
import { UpdateNowButton } from "../../updates/UpdateNowButton.tsx";
import { DeviceButton } from "../controls/DeviceButton.tsx";
import { LanguageButton } from "../controls/LanguageButton.tsx";
import { StaffDebugButton } from "../controls/StaffDebugButton.tsx";
import { ThemeToggleButton } from "../controls/ThemeToggleButton.tsx";
import styles from "./MobileBottomNav.module.css";

export interface MobileDrawerFooterProps {
  /**
   * The full number; the badge shortens it, 120 to 99+.
   */
  unreadCount: number;
}

export function MobileDrawerFooter({ unreadCount }: MobileDrawerFooterProps) {
  const { t } = useTranslation();
  const setOpenedModal = useAppStore((state) => state.setOpenedModal);
  const resetUnreadCount = useAppStore((state) => state.resetUnreadCount);
  // Drawing the footer gets the function ready; the scan starts with the press.
  const scan = useNativeQrScan();
  // Without a quick action the button is left out, as it would have nothing to offer.
  const hasQuickActions = useQuickAddActions().length > 0;
  return (
    <div className={styles.footer}>
      <UpdateNowButton />
      <CompleteMigrationButton />
      <div className={styles.controls}>
        <LanguageButton />
        <ThemeToggleButton />
        <DeviceButton />
        <StaffDebugButton />
      </div>
      {hasQuickActions && (
        <SolidButton
          $color="subtle"
          $size="small"
          iconName="add"
          onPress={() => setOpenedModal("QUICK_ADD_DRAWER", true)}
        >
          {t("QuickActions")}
        </SolidButton>
      )}
      <div className={styles.pair}>
        <SolidButton
          $color="subtle"
          $size="small"
          iconName="inbox"
          onPress={() => {
            // Opens by name and leaves the drawer of the menu alone; setOpenedModal takes the new
            // state as its second argument.
            setOpenedModal("NOTIFICATION_DRAWER", true);
            // Opening counts as having seen the notifications, so the count is reset at once. The
            // badge draws the prop, and changes when the parent passes a new unreadCount.
            resetUnreadCount();
          }}
        >
          {t("Notifications")}
          <CountBadge variant="inline" count={unreadCount} />
        </SolidButton>
        <SolidButton $color="subtle" $size="small" iconName="qr" onPress={() => void scan()}>
          {t("Scan")}
        </SolidButton>
      </div>
    </div>
  );
}
