import { useTranslation } from "react-i18next";
import { useAppStore } from "../../../core/session/AppContext.ts";
import type { APP_MODAL } from "../../../core/session/store/APP_MODAL.ts";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { CountBadge } from "../../../design-system/display/CountBadge.tsx";
import { useNativeQrScan } from "../../../devices/records/scan/useNativeQrScan.ts";
import { CompleteMigrationButton } from "../../header/controls/CompleteMigrationButton.tsx";
import { UpdateNowButton } from "../../updates/UpdateNowButton.tsx";
import { DeviceButton } from "../controls/DeviceButton.tsx";
import { LanguageButton } from "../controls/LanguageButton.tsx";
import { StaffDebugButton } from "../controls/StaffDebugButton.tsx";
import { ThemeToggleButton } from "../controls/ThemeToggleButton.tsx";
import styles from "./MobileBottomNav.module.css";

export interface MobileDrawerFooterProps {
  /** What the shell can open: there is no button for anything else. */
  overlays: readonly APP_MODAL[];
  unreadCount: number;
}

export function MobileDrawerFooter({ overlays, unreadCount }: MobileDrawerFooterProps) {
  const { t } = useTranslation();
  const setOpenedModal = useAppStore((state) => state.setOpenedModal);
  const resetUnreadCount = useAppStore((state) => state.resetUnreadCount);
  const scan = useNativeQrScan();
  return (
    <div className={styles.footer}>
      <UpdateNowButton />
      {overlays.includes("MIGRATION_HELPER_MODAL") && <CompleteMigrationButton />}
      <div className={styles.controls}>
        {overlays.includes("LANGUAGE_DRAWER") && <LanguageButton />}
        <ThemeToggleButton />
        {overlays.includes("DEVICE_DRAWER") && <DeviceButton />}
        {overlays.includes("OVERWRITE_MODAL") && <StaffDebugButton />}
      </div>
      {overlays.includes("QUICK_ADD_DRAWER") && (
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
        {overlays.includes("NOTIFICATION_DRAWER") && (
          <SolidButton
            $color="subtle"
            $size="small"
            iconName="inbox"
            onPress={() => {
              setOpenedModal("NOTIFICATION_DRAWER", true);
              resetUnreadCount();
            }}
          >
            {t("Notifications")}
            <CountBadge variant="inline" count={unreadCount} />
          </SolidButton>
        )}
        {overlays.includes("QR_SCAN_DRAWER") && (
          <SolidButton $color="subtle" $size="small" iconName="qr" onPress={() => void scan()}>
            {t("Scan")}
          </SolidButton>
        )}
      </div>
    </div>
  );
}
