/*
 * Alternates between a scanner and its result, using the scanned text as the single state. While
 * it is empty a scanner is mounted; clearing it mounts a fresh one.
 */
import { useState } from "react";
import { isNativeRuntime } from "../../../core/device/phoneShell.ts";
import { NativeQrScanner } from "./NativeQrScanner.tsx";
import { QrCameraScanner } from "./QrCameraScanner.tsx";
import { QrScanResultView } from "./QrScanResultView.tsx";

export interface QrScannerViewProps {
  onClose: () => void;
}

export function QrScannerView({ onClose }: QrScannerViewProps) {
  const [scannedText, setScannedText] = useState("");
  if (scannedText) {
    return (
      <QrScanResultView scannedText={scannedText} onClose={onClose} onRestart={() => setScannedText("")} />
    );
  }
  // Both scanners take the same props, so the runtime alone decides.
  const Scanner = isNativeRuntime() ? NativeQrScanner : QrCameraScanner;
  return <Scanner onScan={setScannedText} onClose={onClose} />;
}
