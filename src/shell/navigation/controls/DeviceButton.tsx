/*
 * Draws the printer button of the navigation, which follows the connected device in the app store
 * and opens the device drawer.
 */
import { useTranslation } from "react-i18next";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";

/** Coloured while a Bluetooth printer is connected. */
export function DeviceButton() {
  const { t } = useTranslation();
  // Reduced to a boolean, so other changes to the device record cause no redraw.
  const isConnected = useAppStore((state) => Boolean(state.connectedDevice?.id));
  const setOpenedModal = useAppStore((state) => state.setOpenedModal);
  return (
    <IconButton
      extraTouchPadding
      iconName="thermalPrinter"
      $color={isConnected ? "brand" : "neutral"}
      isActive={isConnected}
      aria-label={t("Devices")}
      onPress={() => setOpenedModal("DEVICE_DRAWER", true)}
    />
  );
}
