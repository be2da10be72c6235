/*
 * Draws one saved printer as a pressable card with a connect button inside. It keeps no connection
 * state: the flags come from the list, and the two presses go back to it, `onPress` for the card
 * and `onToggle` for the button. A printer without a name shows a dash, and the label row is left
 * out when there is none.
 */
import { useTranslation } from "react-i18next";
import type { PrinterProfile } from "../../core/device/PrinterProfile.ts";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { Badge } from "../../design-system/badges/Badge.tsx";
import { STATUS_BADGE_PRESETS } from "../../design-system/badges/STATUS_BADGE_PRESETS.ts";
import { PressArea } from "../../design-system/behaviour/PressArea.tsx";
import { Button } from "../../design-system/buttons/Button.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import { namePrinter } from "../widgets/printers/printerTexts.ts";
import styles from "./devices.module.css";

export interface PrinterDeviceCardProps {
  profile: PrinterProfile;
  isConnected: boolean;
  /**
   * Disables the button, so a second toggle cannot start while this printer is connecting.
   */
  isConnecting: boolean;
  onToggle: () => void;
  onPress: () => void;
}

export function PrinterDeviceCard({
  profile,
  isConnected,
  isConnecting,
  onToggle,
  onPress,
}: PrinterDeviceCardProps) {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  // Connected wins over connecting. The text is also the button's `aria-label`, because on a small
  // screen only the icon is drawn.
  const action = isConnected ? t("Disconnect") : t(isConnecting ? "Connecting" : "Connect");
  return (
    <PressArea
      className={styles.card}
      aria-label={t("EditFieldd", { field: namePrinter(t, profile) })}
      onPress={onPress}
    >
      <div className={styles.names}>
        <Text $preset="h5" $clampTextRow={1}>
          {profile.name || "-"}
        </Text>
        {profile.label && (
          <Text $preset="subtitle" $clampTextRow={1}>
            {profile.label}
          </Text>
        )}
      </div>
      {isConnected && <Badge {...STATUS_BADGE_PRESETS.active} />}
      <Button
        $color={isConnected ? "danger" : "neutral"}
        iconName={isConnected ? "unlink" : "connect"}
        aria-label={action}
        isDisabled={isConnecting}
        onPress={onToggle}
      >
        {!isSmallScreen && action}
      </Button>
    </PressArea>
  );
}
