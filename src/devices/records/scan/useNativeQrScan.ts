import { useNavigate } from "react-router";
import { isNativeRuntime } from "../../../core/device/phoneShell.ts";
import { logger } from "../../../core/logging/logger.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";

/** Scans with the phone shell's scanner and acts on the code at once; in a browser it opens the scan drawer. */
export function useNativeQrScan(): () => Promise<void> {
  const { appStore } = useAppContext();
  const navigate = useNavigate();
  return async () => {
    if (!isNativeRuntime()) return appStore.getState().setOpenedModal("QR_SCAN_DRAWER", true);
    try {
      const { createScanActions, scanWithShell } = await import("./scanActions.ts");
      const text = await scanWithShell();
      if (text) createScanActions(appStore, navigate).handleResult(text);
    } catch (failure) {
      logger.error("[NativeQrScan] Scan error:", failure);
    }
  };
}
