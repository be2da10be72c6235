/*
 * Shows one list of printers per kind, a warning where a kind is not supported, and a button to
 * the device settings. The lists come from usePrinterLists, together with an edit action and the
 * props of the editor. A row's edit request goes to that action along with its list, and the edit
 * drawer is rendered while there are editor props.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Toast } from "../../../design-system/toasts/Toast.tsx";
import { EditPrinterDeviceDrawer } from "./EditPrinterDeviceDrawer.tsx";
import { PrinterDeviceList } from "./PrinterDeviceList.tsx";
import { usePrinterLists } from "./usePrinterLists.ts";

export interface DevicesPanelProps {
  /**
   * Id of the warning toast, given by the place that shows the panel.
   */
  warningId: string;
  /** Above the lists. */
  children?: ReactNode;
  onClose: () => void;
}

/** The printers at hand, in the header's popover and in the phone's drawer. */
export function DevicesPanel({ warningId, children, onClose }: DevicesPanelProps) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const setBottomNavOpen = useAppStore((state) => state.onIsBottomNavOpenUpdated);
  const { lists, edit, editor } = usePrinterLists();

  // Closes the panel and the bottom navigation as well, so that neither stays open over the
  // settings page.
  function openSettings() {
    onClose();
    setBottomNavOpen(false);
    void navigate(ROUTES.SETTINGS_DEVICE);
  }

  // One unsupported kind is enough for the warning, which is shown once; the lists of all kinds
  // still follow.
  return (
    <Stack $size="S_150">
      {lists.some(({ isApiSupported }) => !isApiSupported) && (
        <Toast toastId={warningId} variant="banner" color="warning" size="small" hideClose>
          {`${t("DeviceAPINotSupported")}. ${t("SupportedBrowsersAndDevices")}: Chrome, Edge, Opera (Desktop & Android)`}
        </Toast>
      )}
      {children}
      {lists.map((printers) => (
        <PrinterDeviceList
          key={printers.kind}
          printers={printers}
          onEdit={(profile) => edit(printers, profile)}
        />
      ))}
      <Button iconName="forward" iconPlacement="right" onPress={openSettings}>
        {t("DeviceSettings")}
      </Button>
      {editor && <EditPrinterDeviceDrawer {...editor} />}
    </Stack>
  );
}
