/*
 * Draws one scan button that works in two ways. In the native app a press starts the native scan
 * and nothing else is drawn; in a browser the same button becomes the trigger of a popover with a
 * scanner view that loads on demand.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { isNativeRuntime } from "../../../core/device/phoneShell.ts";
import { loadOnDemand } from "../../../design-system/behaviour/loadOnDemand.tsx";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { PartNotLoaded } from "../../../design-system/loader/PartNotLoaded.tsx";
import { Spinner } from "../../../design-system/loader/Spinner.tsx";
import { PopoverCard } from "../../../design-system/popovers/PopoverCard.tsx";
import { PopoverTrigger } from "../../../design-system/popovers/PopoverTrigger.tsx";
import { useNativeQrScan } from "../../../devices/records/scan/useNativeQrScan.ts";
import styles from "./controls.module.css";

const QrScannerView = loadOnDemand(
  async () => (await import("../../../devices/widgets/scan/QrScannerView.tsx")).QrScannerView,
  { fallback: <Spinner />, Failure: PartNotLoaded },
);

export function QrScanButton() {
  const { t } = useTranslation();
  const [isOpen, setOpen] = useState(false);
  const scan = useNativeQrScan();
  // Built once for both branches below. The void marks that the promise of the scan is not awaited
  // here.
  const button = (
    <IconButton extraTouchPadding iconName="qr" aria-label={t("ScanQRCode")} onPress={() => void scan()} />
  );
  // This return must stay below the hooks, which React needs to run in the same order on each
  // render. The popover state goes unused on this path.
  if (isNativeRuntime()) return button;
  return (
    <PopoverTrigger placement="bottom start" isOpen={isOpen} onOpenChange={setOpen} trigger={button}>
      <PopoverCard className={styles.panel}>
        <QrScannerView onClose={() => setOpen(false)} />
      </PopoverCard>
    </PopoverTrigger>
  );
}
