/*
 * Shows a scanned text together with the actions that suit it. `parseQrScanResult` classifies the
 * text, and its type chooses the heading and the main button. A text that is neither a booking nor
 * a link can still be copied. `useQrScanResultHandler` carries out the actions, while closing and
 * scanning again are left to the parent.
 */
import { useTranslation } from "react-i18next";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { Icon } from "../../../design-system/icons/Icon.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { parseQrScanResult, QR_SCAN_RESULT_TYPE } from "../../records/scan/parseQrScanResult.ts";
import { useQrScanResultHandler } from "../../records/scan/useQrScanResultHandler.ts";
import styles from "./scanner.module.css";

export interface QrScanResultViewProps {
  scannedText: string;
  onClose: () => void;
  /**
   * Goes back to scanning. The parent clears the scanned text, which unmounts this view.
   */
  onRestart: () => void;
}

export function QrScanResultView({ scannedText, onClose, onRestart }: QrScanResultViewProps) {
  const { t } = useTranslation();
  const { handleBookingNavigation, handleOpenUrl, handleCopyToClipboard } = useQrScanResultHandler();
  // The handlers receive this same result, so they act on the reading of the text that chose the
  // button.
  const result = parseQrScanResult(scannedText);
  const isBooking = result.type === QR_SCAN_RESULT_TYPE.BOOKING;
  const isUrl = result.type === QR_SCAN_RESULT_TYPE.URL;

  // Closes the scanner once the navigation has been handed over, so that it does not stay above
  // the appointment. Copying or opening a link leaves this view in place, with the text still at
  // hand.
  function openAppointment() {
    handleBookingNavigation(result);
    onClose();
  }

  return (
    <div className={styles.scanner}>
      <div role="status" className={styles.result}>
        <Icon iconName="appointment" />
        <div>
          {isBooking && <Text $preset="h5">{t("BookingQRDetected")}</Text>}
          {isUrl && <Text $preset="h5">{`🔗 ${t("URLDetected")}`}</Text>}
          <Text $preset="subtitle" $clampTextRow={4}>
            {scannedText}
          </Text>
        </div>
      </div>
      <div className={styles.buttons}>
        <Button
          iconName="copy"
          buttonName={t("Copy")}
          onPress={() => void handleCopyToClipboard(scannedText)}
        />
        <Button iconName="close" buttonName={t("Close")} onPress={onClose} />
        <Button iconName="plus" buttonName={t("ScanAgain")} onPress={onRestart} />
        {isBooking && (
          <SolidButton $color="brand" iconName="calendar" onPress={openAppointment}>
            {t("OpenAppointment")}
          </SolidButton>
        )}
        {isUrl && (
          <SolidButton $color="brand" iconName="external" onPress={() => handleOpenUrl(result)}>
            {t("OpenURL")}
          </SolidButton>
        )}
      </div>
    </div>
  );
}
