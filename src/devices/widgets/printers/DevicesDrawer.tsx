/*
 * Shows the devices panel in a drawer with a translated header. The overlay's props go on to the
 * drawer, and the panel closes it through the same setOpen.
 */
import { useTranslation } from "react-i18next";
import { Drawer } from "../../../design-system/overlays/Drawer.tsx";
import { DrawerMobileContent } from "../../../design-system/overlays/DrawerMobileContent.tsx";
import type { ShellOverlayProps } from "../../../shell/frame/overlays/ShellOverlays.ts";
import { DevicesPanel } from "./DevicesPanel.tsx";

export function DevicesDrawer(props: ShellOverlayProps) {
  const { t } = useTranslation();
  return (
    <Drawer {...props} header={t("Devices")} drawerHeight={0.7}>
      <DrawerMobileContent>
        <DevicesPanel warningId="device-api-not-supported-drawer" onClose={() => props.setOpen(false)} />
      </DrawerMobileContent>
    </Drawer>
  );
}
