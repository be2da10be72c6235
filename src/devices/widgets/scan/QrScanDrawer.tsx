/*
 * Puts the QR scanner in a drawer whose open state belongs to the caller. The scanner's `onClose`
 * becomes `setOpen(false)`, and the header and height given here override any in the passed props.
 */
import { useTranslation } from "react-i18next";
import { Drawer } from "../../../design-system/overlays/Drawer.tsx";
import { DrawerMobileContent } from "../../../design-system/overlays/DrawerMobileContent.tsx";
import type { ShellOverlayProps } from "../../../shell/frame/overlays/ShellOverlays.ts";
import { QrScannerView } from "./QrScannerView.tsx";

export function QrScanDrawer(props: ShellOverlayProps) {
  const { t } = useTranslation();
  return (
    <Drawer {...props} header={t("ScanQRCode")} drawerHeight={0.8}>
      <DrawerMobileContent>
        <QrScannerView onClose={() => props.setOpen(false)} />
      </DrawerMobileContent>
    </Drawer>
  );
}
