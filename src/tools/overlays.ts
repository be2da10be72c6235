import type { ShellOverlays } from "../shell/frame/overlays/ShellOverlays.ts";

export const overlays: ShellOverlays = {
  OVERWRITE_MODAL: async () => (await import("./widgets/staff/AdminOverwriteModal.tsx")).AdminOverwriteModal,
};
