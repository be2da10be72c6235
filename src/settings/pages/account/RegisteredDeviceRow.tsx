/*
 * Draws one registered device as a list item with its icon, name, kind, last activity and, where
 * possible, a delete button. Deleting goes through a mutation that belongs to this row, so the
 * spinner and the guard against a second press concern this device alone. A failure is logged and
 * shown as a toast, while a success changes nothing here: the row goes on showing whatever device
 * its parent passes.
 */
import { useMutation } from "@tanstack/react-query";
import { useTranslation } from "react-i18next";
import { logger } from "../../../core/logging/logger.ts";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { Badge } from "../../../design-system/badges/Badge.tsx";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { Icon } from "../../../design-system/icons/Icon.tsx";
import { createFailureToast } from "../../../design-system/toasts/createFailureToast.ts";
import { Text } from "../../../design-system/typography/Text.tsx";
import { nameDevice, type RegisteredDevice } from "../../records/registeredDevices.ts";
import { useNotificationSettings } from "../../records/useNotificationSettings.ts";
import styles from "./account.module.css";

export interface RegisteredDeviceRowProps {
  device: RegisteredDevice;
}

export function RegisteredDeviceRow({ device }: RegisteredDeviceRowProps) {
  const { subscriptionId, platform, deviceType, lastActive } = device;
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  const addToast = useAppStore((state) => state.addGlobalToast);
  const removal = useMutation({
    mutationFn: useNotificationSettings().deleteOneSignalSubscription,
    onError(failure) {
      logger.error("[OneSignal] Failed to delete device", failure);
      addToast(createFailureToast(failure));
    },
  });
  // Used twice, as the visible name and inside the label of the delete button, so that screen
  // readers can tell the buttons of several rows apart.
  const name = nameDevice(device, t);
  // The delete button needs a `subscriptionId`, the one thing the mutation sends, so a device
  // without it cannot be removed from here. While a removal is pending, `onPress` stops at
  // `removal.isPending`. The icon is "desktop" for the web platform or for macos: a native app on
  // macos gets "desktop", a native app on another type gets "device".
  return (
    <li className={styles.device}>
      <span className={styles.deviceIcon}>
        <Icon iconName={platform === "web" || deviceType === "macos" ? "desktop" : "device"} size="small" />
      </span>
      <div>
        <div className={styles.deviceName}>
          <Text $preset="pLarge">{name}</Text>
          <Text $preset="pSmall" $colorTheme="subtle">
            {t(platform === "native" ? "App" : "DeviceBrowser")}
          </Text>
          {device.isCurrentDevice && <Badge size="small" preset="brand" i18nLabel="ThisDevice" />}
        </div>
        <Text $preset="pSmall" $colorTheme="subtle">
          {t("LastActive")} {formatTime({ timestamp: lastActive, format: DATE_FORMAT.FRIENDLY_DATE_TIME })}
        </Text>
      </div>
      {subscriptionId && (
        <IconButton
          iconName="delete"
          $color="danger"
          aria-label={t("RemoveDevice", { name })}
          $isLoading={removal.isPending}
          onPress={() => removal.isPending || removal.mutate(subscriptionId)}
        />
      )}
    </li>
  );
}
