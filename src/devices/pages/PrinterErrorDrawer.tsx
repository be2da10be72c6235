/*
 * Explains a printer error in an overlay, in one of two forms. When the browser lacks the
 * Bluetooth or USB feature, it lists which browsers have it, since trying again would not help.
 * For other errors it describes what happened and suggests checking the printer and retrying.
 */
import { useTranslation } from "react-i18next";
import { MobilePaddingDialog } from "../../design-system/display/formHelpers/MobilePaddingDialog.tsx";
import { PlainBulletList } from "../../design-system/display/PlainBulletList.tsx";
import { Stack } from "../../design-system/layout/Stack.tsx";
import { Overlay } from "../../design-system/overlays/Overlay.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import type { Printers } from "../records/Printers.ts";
import { describePrinterError, PRINTER_TEXTS } from "../widgets/printers/printerTexts.ts";

export interface PrinterErrorDrawerProps {
  printers: Printers;
}

/**
 * Shown as they stand, without translation, unlike the headings above them.
 */
const SUPPORTED = ["Chrome (Desktop & Android)", "Edge (Desktop)", "Opera (Desktop & Android)"];
const UNSUPPORTED = ["Safari (all platforms)", "Firefox (all platforms)", "All iOS browsers"];

/** Open for as long as these printers have an error. */
export function PrinterErrorDrawer({ printers }: PrinterErrorDrawerProps) {
  const { t } = useTranslation();
  // The error itself is the open state: closing the drawer calls `clearError`, and the drawer goes
  // once `error` is null.
  const { kind, error, clearError } = printers;
  // Picks the header, the body and the height together: 0.7 for the long lists, 0.4 for the short
  // message.
  const isUnsupported = error === "BLUETOOTH_NOT_SUPPORTED" || error === "USB_NOT_SUPPORTED";
  return (
    <Overlay
      isOpen={error !== null}
      setOpen={clearError}
      header={t(isUnsupported ? "DeviceAPINotSupported" : "Error")}
      drawerHeight={isUnsupported ? 0.7 : 0.4}
    >
      <MobilePaddingDialog>
        {isUnsupported ? (
          <Stack $size="S_100">
            <Text>{t(PRINTER_TEXTS[kind].unsupportedAtLength)}</Text>
            <Text $preset="h5">{t("SupportedBrowsersAndDevices")}:</Text>
            <PlainBulletList items={SUPPORTED} />
            <Text $preset="h5">{t("NotSupported")}:</Text>
            <PlainBulletList items={UNSUPPORTED} />
          </Stack>
        ) : (
          <Stack $size="S_100">
            <Text $preset="h5">{describePrinterError(t, printers)}</Text>
            <Text>{t("CheckPrinterAndRetry")}</Text>
          </Stack>
        )}
      </MobilePaddingDialog>
    </Overlay>
  );
}
