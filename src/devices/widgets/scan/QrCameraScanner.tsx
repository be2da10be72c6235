/*
 * Shows the camera picture with buttons to switch the camera, use the torch and close.
 * `useCameraScan` does the scanning: it receives the chosen settings and callbacks and returns the
 * ref for the video element. The buttons for camera and torch just change state, which reaches the
 * hook on the next render.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { logger } from "../../../core/logging/logger.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useCameraScan } from "../../records/scan/useCameraScan.ts";
import styles from "./scanner.module.css";

export interface QrCameraScannerProps {
  onScan: (text: string) => void;
  onClose: () => void;
}

/**
 * The keys are the error names browsers use for a refused permission and a missing camera. Other
 * names get the general "CameraError".
 */
const CAMERA_ERRORS = { NotAllowedError: "CameraPermissionDenied", NotFoundError: "NoCameraFound" } as const;

export function QrCameraScanner({ onScan, onClose }: QrCameraScannerProps) {
  const { t } = useTranslation();
  // "environment" is the camera that faces away from the person, "user" the one that faces them.
  const [facing, setFacing] = useState<"environment" | "user">("environment");
  const [isTorchOn, setTorchOn] = useState(false);
  const [errorText, setErrorText] = useState("");
  const videoRef = useCameraScan({
    facing,
    isTorchOn,
    onScan,
    onCameraError(failure) {
      logger.error("Camera Error:", failure);
      // `Object()` lets this work for whatever was thrown: `Object(undefined)` gives `{}`, its
      // `name` is undefined, and the lookup falls back to "CameraError".
      const { name }: { name: keyof typeof CAMERA_ERRORS } = Object(failure);
      setErrorText(t(CAMERA_ERRORS[name] ?? "CameraError"));
    },
  });

  function toggleCamera() {
    // Nothing else clears the message, so it would otherwise stay on screen after the switch.
    setErrorText("");
    setFacing(facing === "user" ? "environment" : "user");
  }

  return (
    <div className={styles.scanner}>
      <video ref={videoRef} muted playsInline className={styles.video} aria-label={t("ScanQRCode")} />
      {errorText && (
        <Text role="alert" $colorTheme="danger" className={styles.error}>
          {errorText}
        </Text>
      )}
      <div className={styles.buttons}>
        <Button iconName="cameraRotate" buttonName={t("SwitchCamera")} onPress={toggleCamera} />
        <Button iconName="close" buttonName={t("Close")} onPress={onClose} />
        <Button
          iconName={isTorchOn ? "lightningSlash" : "lightning"}
          buttonName={t("Torch")}
          aria-pressed={isTorchOn}
          onPress={() => setTorchOn(!isTorchOn)}
        />
      </div>
    </div>
  );
}
