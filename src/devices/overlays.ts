/*
 * Maps two overlay names to loaders that import each drawer's module only when called.
 */
import type { ShellOverlays } from "../shell/frame/overlays/ShellOverlays.ts";

export const overlays: ShellOverlays = {
  DEVICE_DRAWER: async () => (await import("./widgets/printers/DevicesDrawer.tsx")).DevicesDrawer,
  QR_SCAN_DRAWER: async () => (await import("./widgets/scan/QrScanDrawer.tsx")).QrScanDrawer,
};
