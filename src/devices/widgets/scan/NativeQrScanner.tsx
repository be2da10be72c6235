/*
 * Starts a native scan when mounted and passes the outcome to the same callbacks that the browser
 * scanner uses. A text goes to `onScan`, and an empty one closes the scanner. A rejected scan is
 * logged and leaves an error message beside the close button.
 */
import { useEffect, useEffectEvent, useState } from "react";
import { useTranslation } from "react-i18next";
import { logger } from "../../../core/logging/logger.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { scanWithShell } from "../../records/scan/scanActions.ts";
import type { QrCameraScannerProps } from "./QrCameraScanner.tsx";
import styles from "./scanner.module.css";

/** Starts the phone shell's own scanner, which covers the screen. */
export function NativeQrScanner({ onScan, onClose }: QrCameraScannerProps) {
  const { t } = useTranslation();
  const [hasFailed, setFailed] = useState(false);
  // An effect event calls the latest `onScan` and `onClose` without being a dependency, so new
  // callbacks from the parent do not start another scan.
  const finish = useEffectEvent((text: string) => (text ? onScan(text) : onClose()));

  useEffect(() => {
    // Set to false on unmount, so that a text arriving later does not reach the parent.
    let isShown = true;
    scanWithShell().then(
      (text) => isShown && finish(text),
      (failure) => {
        logger.error("[NativeScanner] Scan error:", failure);
        setFailed(true);
      },
    );
    return () => {
      isShown = false;
    };
  }, []);

  return (
    <div className={styles.scanner}>
      {hasFailed && (
        <Text role="alert" $colorTheme="danger" className={styles.error}>
          {t("CameraError")}
        </Text>
      )}
      <div className={styles.buttons}>
        <Button iconName="close" buttonName={t("Close")} onPress={onClose} />
      </div>
    </div>
  );
}
